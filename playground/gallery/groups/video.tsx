/*
 * Shows one clip twice: with controls, and looping by itself, muted because browsers hold back
 * autoplay with sound.
 */
import { clipUrl } from "../../api/pictures/address";
import { States } from "../kit";

export default function Videos() {
  return (
    <States
      name="VIDEO"
      sources={[{ src: clipUrl("", "wheel.webm") }]}
      states={{
        "with controls": { controls: true },
        "by itself, again and again": { autoPlay: true, muted: true, loop: true },
      }}
    />
  );
}
