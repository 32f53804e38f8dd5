/*
 * Shows the image cropper with a fixed square ratio, with a free one and with no picture. The two
 * buttons turn the first cropper by calling its methods through a ref, not by changing a property.
 */
import { createRef } from "preact";
import type { CropImageComponent } from "#kit/CropImageComponent/CropImageComponent";
import { Example, Kit } from "../kit";

/**
 * The drawing is part of the address, so nothing is requested. It must be encoded, because the `#`
 * of a colour would otherwise begin the fragment and cut the drawing off.
 */
const picture = `data:image/svg+xml,${encodeURIComponent(
  `<svg xmlns="http://www.w3.org/2000/svg" width="600" height="400"><rect width="600" height="400" fill="#1f6f54"/>
  <circle cx="300" cy="200" r="150" fill="#e8c56b"/><path d="M300 90l110 110-110 110-110-110z" fill="#a3262a"/></svg>`,
)}`;

export default function Pictures() {
  // The handlers read `current` when pressed, and a press does nothing while the ref is empty.
  const crop = createRef<CropImageComponent>();
  return (
    <>
      <Example title="a square part, also turned">
        <Kit name="CropImageComponent" src={picture} ratio={1} allowRotation ref={crop} />
        <Kit name="SIMPLE_BUTTON" text="To the left" onTouchTap={() => crop.current?.rotateToLeft()} />
        <Kit name="SIMPLE_BUTTON" text="To the right" onTouchTap={() => crop.current?.rotateToRight()} />
      </Example>
      <Example title="any part">
        <Kit name="CropImageComponent" src={picture} />
      </Example>
      <Example title="without a picture">
        <Kit name="CropImageComponent" />
      </Example>
    </>
  );
}
