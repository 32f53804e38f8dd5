/*
 * Checks the kit's basic controls in a real browser: the text field, check marks, the list of
 * choices and the block that opens. Each test makes its own page, draws a component with `show`,
 * acts as a player would and looks at the elements or at the owner's handlers. A second `show`
 * plays the owner that changes its properties.
 */
import { Component } from "preact";
import { afterEach, expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { wait } from "#framework/timing";
import { createKitPage, type KitPage } from "../testing";
import { NativeField } from "./NativeField";

let page: KitPage;

// Removes whichever page the variable holds, so a test has to set it before it draws.
afterEach(() => {
  page.remove();
});

/** Takes digits only, and a comma for a point. */
class Digits extends Component<object, { value: string }> {
  override state = { value: "12" };

  override render() {
    return (
      <NativeField
        tag="input"
        value={this.state.value}
        onInput={({ currentTarget: { value } }) => {
          // A refused text leaves the state alone, so nothing is drawn again, and the field has to
          // put the old value back by itself.
          if (/^[\d.,]*$/.test(value)) this.setState({ value: value.replace(",", ".") });
        }}
      />
    );
  }
}

test("a native field keeps to its owner's value, and the caret to its place", async () => {
  page = createKitPage();
  await page.show(<Digits />);
  const input = page.find<HTMLInputElement>("input");
  await userEvent.click(input);
  input.setSelectionRange(1, 1);
  // From "12" with the caret at 1: "3" gives "132". "x" is refused, and the caret returns from 3
  // to 2. The comma comes back as a point, "13.2", and "4" lands behind it, with the caret at 4.
  await userEvent.keyboard("3x,4");
  expect(input.value).toBe("13.42");
  expect(input.selectionStart).toBe(4);
});

test("a field that is to have the focus takes it once, as soon as it can", async () => {
  page = createKitPage();
  const show = (disabled: boolean) =>
    page.show(
      <>
        <NativeField tag="input" autoFocus disabled={disabled} />
        <button type="button">Next</button>
      </>,
    );
  await show(true);
  expect(document.activeElement).not.toBe(page.find("input"));
  await show(false);
  expect(document.activeElement).toBe(page.find("input"));
  // The wish for focus was used up by the drawing before, so the next one must leave the button
  // focused.
  page.find("button").focus();
  await show(false);
  expect(document.activeElement).toBe(page.find("button"));
});

test("a check mark asks its owner, by tap and by space, unless it is disabled", async () => {
  page = createKitPage();
  for (const key of ["CHECKBOX", "SimpleCheckBox_deprecated"]) {
    const Checkbox = page.get(key);
    const onTouchTap = vi.fn();
    // The key makes Preact mount a new component in each round, with its own wish for focus.
    await page.show(<Checkbox key={key} tabIndex={0} autoFocus onTouchTap={onTouchTap} />);
    const mark = page.find("[role=checkbox]");
    // The space below goes to whatever has the focus, so the test waits for the mark to get it.
    await vi.waitFor(() => expect(document.activeElement).toBe(mark));
    await userEvent.keyboard(" ");
    await userEvent.click(mark);
    expect(onTouchTap).toHaveBeenCalledTimes(2);

    await page.show(<Checkbox key={key} tabIndex={0} onTouchTap={onTouchTap} disabled disable />);
    // `force` skips the check that the element is enabled, which would hold the click up.
    await userEvent.click(mark, { force: true });
    await userEvent.keyboard(" ");
    expect(onTouchTap).toHaveBeenCalledTimes(2);
  }
});

test("a list of choices shows its placeholder until something is chosen", async () => {
  page = createKitPage();
  const SelectField = page.get("SelectField_deprecated");
  const items = ["", "Malta", "Peru"];
  const onChange = vi.fn();
  await page.show(<SelectField items={[]} placeholder="Country" />);
  const list = page.find<HTMLSelectElement>("select");
  expect(list.selectedOptions[0]?.text).toBe("Country");
  await page.show(<SelectField items={items} placeholder="Country" onChange={onChange} />);
  // The empty item takes the placeholder's text and adds no fourth option.
  expect([...list.options].map(({ text }) => text)).toEqual(["Country", "Malta", "Peru"]);
  expect(list.selectedOptions[0]?.text).toBe("Country");

  await userEvent.selectOptions(list, "Peru");
  expect(onChange).toHaveBeenCalledOnce();
  // The handler passes no new `value`, so the choice goes back to the placeholder.
  expect(list.selectedOptions[0]?.text).toBe("Country");
  await page.show(<SelectField items={items} placeholder="Country" value="Peru" />);
  expect(list.selectedOptions[0]?.text).toBe("Peru");
});

test("a block opens by its button, or as its owner says", async () => {
  page = createKitPage();
  const Toggled = page.get("TOGGLED_CONTENT");
  const toggleHandler = vi.fn();
  await page.show(<Toggled>content</Toggled>);
  const block = page.find(".ToggledContent_toggled_block");
  expect(block.offsetHeight).toBe(0);
  page.find(".SimpleButton").click();
  await wait(0);
  expect(page.find(".SimpleButton").textContent).toBe("Close");
  const [movement] = block.getAnimations();
  // Paused at a fixed time, the movement can be measured half way, however fast the machine is.
  movement!.pause();
  movement!.currentTime = 200;
  const halfOpen = block.offsetHeight;
  movement!.finish();
  expect(halfOpen).toBeGreaterThan(0);
  expect(halfOpen).toBeLessThan(block.offsetHeight);

  await page.show(
    <Toggled propsCollapsed collapsed={false} toggleHandler={toggleHandler}>
      content
    </Toggled>,
  );
  await userEvent.click(page.find(".SimpleButton"));
  expect(toggleHandler).toHaveBeenCalledOnce();
  expect(page.find(".ToggledContent").className).toContain("collapsed");
});
