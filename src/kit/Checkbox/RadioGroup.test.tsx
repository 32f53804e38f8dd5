/*
 * Checks in a real browser that a group of radio marks behaves as one control under the keyboard.
 * The same steps run for both kinds of check mark, one of them in a right-to-left layout, where
 * the horizontal arrows swap their meaning.
 */
import { Component } from "preact";
import { afterEach, beforeEach, expect, test } from "vitest";
import { userEvent } from "vitest/browser";
import { createKitPage, type KitPage } from "../testing";
import { RadioGroup } from "./RadioGroup";

let page: KitPage;

beforeEach(() => {
  page = createKitPage();
});

afterEach(() => {
  page.remove();
});

/**
 * Plays the owner: it alone remembers the choice and hands it back as `checked`. The two kinds of
 * mark name their disabling property differently, so "fax" gets both.
 */
class Choice extends Component<{ type: string; dir: "ltr" | "rtl" }, { chosen?: string }> {
  override render() {
    const Mark = page.get(this.props.type);
    return (
      <div dir={this.props.dir}>
        <input aria-label="before" />
        <RadioGroup label="Contact">
          {["mail", "fax", "phone", "chat"].map((name) => (
            <Mark
              key={name}
              {...{ variant: "radio", baseClassName: "radio-button-white", label: name, tabIndex: 0 }}
              {...{ disabled: name === "fax", disable: name === "fax" }}
              checked={name === this.state.chosen}
              onTouchTap={() => this.setState({ chosen: name })}
            />
          ))}
        </RadioGroup>
        <input aria-label="after" />
      </div>
    );
  }
}

test.each([
  ["CHECKBOX", "ltr", "{ArrowRight}", "{ArrowLeft}"],
  ["SimpleCheckBox_deprecated", "rtl", "{ArrowLeft}", "{ArrowRight}"],
] as const)(
  "a group of %s, %s, is one stop of Tab, and arrows go round in it",
  async (type, dir, on, back) => {
    await page.show(<Choice {...{ type, dir }} />);
    page.find("input").focus();
    // Each row holds the keys, the label then focused and the label then chosen, and starts where
    // the row before it ended. "fax" is disabled, so ArrowDown goes from "mail" to "phone"; two
    // steps onward pass "chat" and wrap round to "mail", and ArrowUp wraps back to "chat".
    const steps = [
      ["{Tab}", "mail", undefined],
      ["{Tab}", "after", undefined],
      ["{Shift>}{Tab}{/Shift}{ArrowDown}", "phone", "phone"],
      [on + on, "mail", "mail"],
      [`{ArrowUp}${back}`, "phone", "phone"],
      ["{Tab}", "after", "phone"],
      ["{Shift>}{Tab}{/Shift}", "phone", "phone"],
      ["{Shift>}{Tab}{/Shift}", "before", "phone"],
    ] as const;
    for (const [keys, focused, chosen] of steps) {
      await userEvent.keyboard(keys);
      const shown = [document.activeElement, page.element.querySelector("[aria-checked=true]")];
      expect(
        shown.map((element) => element?.ariaLabel),
        keys,
      ).toEqual([focused, chosen]);
    }
  },
);
