/*
 * Shows pictures in their three loading states and a text cut to the height of its box.
 */
import { Example, Kit } from "../kit";

/**
 * Repeated so that the text is too long for the box, 280 by 72 pixels, and has to be cut.
 */
const text =
  "Play ten hands a day during the spring series and collect a ticket for the final, where the first hundred places are paid. ".repeat(
    2,
  );

/**
 * The SVG has to be encoded: a bare # in its colours would end the data address and begin a
 * fragment.
 */
const picture = `data:image/svg+xml,${encodeURIComponent(
  "<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 10 10'><path fill='#2b7a5b' d='M0 0h10v10H0z'/><path fill='#e8c56b' d='M5 2l3 3-3 3-3-3z'/></svg>",
)}`;

export default function Display() {
  return (
    <>
      <Example title="picture: loaded, loading, failed">
        <Kit name="IMAGE_LOADER_COMPONENT" className="picture" src={picture} />
        <Kit
          name="IMAGE_LOADER_COMPONENT"
          className="picture"
          pendingComponent={<div class="poker-widget-spinner" />}
        />
        <Kit
          name="IMAGE_LOADER_COMPONENT"
          className="picture"
          src="data:image/png,"
          errorComponent={<Kit name="ICON" value="picture" />}
        />
      </Example>
      <Example title="text cut to whole lines">
        <div style="position: relative; width: 280px; height: 72px">
          <Kit name="CALCULATE_LINE_CLAMP_COMPONENT">{text}</Kit>
        </div>
      </Example>
    </>
  );
}
