/*
 * Shows every icon of the kit with its name, then some flags. The icons come from the kit's own
 * record, so a new one appears here by itself.
 */
import { icons } from "#kit/icons/icons";
import { Example, Kit } from "../kit";

/**
 * Flags are listed by hand; "gb" becomes the icon flag_icon_gb.
 */
const flags = ["gb", "de", "cz", "br", "il"];

export default function Icons() {
  return (
    <>
      <Example title="icons">
        {Object.keys(icons).map((name) => (
          <div
            key={name}
            style="width: 6.5rem; text-align: center; font-size: var(--font-xs); overflow-wrap: anywhere"
          >
            <Kit name="ICON" value={name} />
            <div>{name}</div>
          </div>
        ))}
      </Example>
      <Example title="flags">
        {flags.map((country) => (
          <Kit key={country} name="ICON" value={`flag_icon_${country}`} />
        ))}
      </Example>
    </>
  );
}
