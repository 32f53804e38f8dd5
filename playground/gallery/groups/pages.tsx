/*
 * Draws page-level pieces one under another: a title bar, a block that opens, empty pages, a
 * spinner, a skeleton and a block whose content fails. `Kit` finds each of these by its registered
 * name, so no component is imported directly. The sheet keeps no state, and the actions in the
 * title bar have handlers that do nothing.
 */
import type { PanelAction } from "#kit/NavigationPanel/ActionsBar";
import { Example, Kit } from "../kit";

/**
 * The icon also serves as the key, so two actions in one list need different icons.
 */
const action = (icon: string, label: string): PanelAction => ({
  type: "button",
  key: icon,
  icon,
  label,
  handler: () => {},
});
/**
 * The divs have no content, so without a height of their own they would collapse to nothing. The
 * width is the key and must not repeat.
 */
const lines = ["60%", "100%", "85%"].map((width) => (
  <div key={width} style={{ width, height: "1rem", marginTop: "0.5rem" }} />
));

/**
 * Throws on each render, so it has to stay inside the error boundary. Outside it, the error would
 * climb on through the page.
 */
function Broken(): never {
  throw new Error("An example of content that fails to draw");
}

export default function Pages() {
  return (
    <>
      <Example title="title bar">
        <div style="width: 100%">
          <Kit
            name="NAVIGATION_PANEL"
            title="Change phone number"
            firstActions={[action("navigation_back", "Back")]}
            lastActions={[action("refresh", "Refresh"), action("close_popup", "Close")]}
          />
        </div>
      </Example>
      <Example title="block that opens">
        <div style="width: 100%">
          <Kit name="TOGGLED_CONTENT" buttonTextClose="Show the filters" buttonTextOpen="Hide the filters">
            <p>Content of any height, moved in and out.</p>
          </Kit>
        </div>
      </Example>
      <Example title="nothing to show">
        <div style="width: 100%">
          <Kit
            name="EMPTY_PAGE"
            icon="search"
            title="No tournaments"
            text="Try another day or a lower buy-in."
          />
        </div>
      </Example>
      <Example title="a whole page with nothing to show">
        <div style="width: 100%">
          <Kit name="EMPTY_PAGE" variant="big" icon="search" title="No games" text="Try another name." />
        </div>
      </Example>
      <Example title="spinner">
        <Kit name="SPINNER" />
      </Example>
      <Example title="loading">
        <div style="width: 100%">
          <Kit name="SKELETON">{lines}</Kit>
        </div>
      </Example>
      <Example title="content that failed">
        <div style="width: 100%">
          <Kit name="ERROR_BOUNDARY_CONTAINER">
            <Broken />
          </Kit>
        </div>
      </Example>
    </>
  );
}
