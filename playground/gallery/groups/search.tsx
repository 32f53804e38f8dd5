/*
 * Shows the search panel without a text, and with a text plus a further filter as its child.
 * `Live` holds the text, so typing changes what is shown but filters nothing.
 */
import type { ComponentChildren } from "preact";
import { Example, Kit, Live } from "../kit";

/**
 * The position becomes the value, so `!value` selects the first name only.
 */
const providers = ["Any", "Lighthouse Games", "Driftwood Studio"];

/**
 * `start` counts only at mounting; later changes to it are ignored.
 */
function Panel({ start, children }: { start: string; children?: ComponentChildren }) {
  return (
    <div style="width: 100%">
      <Live start={start}>
        {(value, change) => (
          <Kit name="SEARCH_PANEL" ownerClassName="games" label="Search" value={value} onChange={change}>
            {children}
          </Kit>
        )}
      </Live>
    </div>
  );
}

export default function Search() {
  return (
    <>
      <Example title="empty">
        <Panel start="" />
      </Example>
      <Example title="with a text and a further filter">
        <Panel start="roulette">
          <Kit name="FORM_FIELD" label="Provider">
            <Kit name="SELECT" items={providers.map((text, value) => ({ text, value, selected: !value }))} />
          </Kit>
        </Panel>
      </Example>
    </>
  );
}
