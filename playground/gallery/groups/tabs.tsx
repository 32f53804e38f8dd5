/*
 * Shows rows of tabs in their variants and colours, then with icons, and in three ways of fitting
 * eight tabs. `Row` keeps the chosen position in `Live` and marks the matching item. The row with
 * icons is built directly, so its first tab stays selected whatever is pressed.
 */
import type { PropsOf } from "#framework/view/components";
import { Example, Kit, Live } from "../kit";

/**
 * `count` takes names from the front and can't give more than these eight. The row with icons uses
 * the first three.
 */
const names = ["All", "Cash games", "Tournaments", "Spin", "Casino", "Sports", "Live", "Poker school"];

/** A row whose tabs can be chosen. */
function Row({ count = 3, ...props }: { count?: number } & PropsOf<"TAB_BUTTONS_ROW">) {
  // The setter itself is the click handler, so it stores the first argument it is given. That must
  // be the item's value, a number, or no tab matches under `===`.
  return (
    <Live start={0}>
      {(selected, onButtonClick) => (
        <Kit
          name="TAB_BUTTONS_ROW"
          items={names
            .slice(0, count)
            .map((text, value) => ({ key: value, value, text, selected: value === selected }))}
          {...{ onButtonClick, ...props }}
        />
      )}
    </Live>
  );
}

export default function Tabs() {
  return (
    <>
      {["flat", "text", "small_flat", "bottom_nav"].map((variant) => (
        <Example key={variant} title={variant}>
          {["dark", "blue"].map((color) => (
            <Row key={color} variant={variant} color={color} />
          ))}
        </Example>
      ))}
      <Example title="with icons">
        <Kit
          name="TAB_BUTTONS_ROW"
          variant="flat"
          useIcon
          items={["spade", "trophy", "star"].map((icon, key) => ({
            key,
            icon,
            text: names[key],
            selected: !key,
          }))}
        />
      </Example>
      <Example title="turned over">
        <Row variant="flat" count={8} renderCount={3} minRenderCount={2} />
      </Example>
      <Example title="scrolled">
        <Row variant="flat" count={8} useScroll showScrollbars={false} />
      </Example>
      <Example title="all at once, toggled">
        <Row variant="flat" count={8} unlimited toggleButtons />
      </Example>
    </>
  );
}
