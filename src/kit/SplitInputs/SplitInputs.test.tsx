/*
 * Types, pastes and taps in the split code input in a real browser and checks three things: the
 * text of each group, where the focus and caret end up, and what the callbacks were told. Real key
 * presses and insertions matter here, because the component relies on the browser's own selection,
 * focus events and input data. The callback mocks are shared by the tests and cleared before each
 * one.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { createKitPage, type KitPage } from "../testing";

let page: KitPage;
const onChange = vi.fn();
const onEntryEnd = vi.fn();

beforeEach(() => {
  page = createKitPage();
  onChange.mockClear();
  onEntryEnd.mockClear();
});

afterEach(() => {
  page.remove();
});

const inputs = () => [...page.element.querySelectorAll("input")];
const entry = () => inputs().map(({ value }) => value);
/** The focused group and its caret. */
const focus = () => {
  const active = document.activeElement as HTMLInputElement;
  return [inputs().indexOf(active), active.selectionStart];
};
const reports = () => onChange.mock.calls.map(([value]) => value);

/**
 * The button behind the code gives the Tab key somewhere to go. The wait is needed because the
 * inputs may not be there as soon as the page is shown.
 */
async function show(props: object = {}): Promise<void> {
  const SplitInputs = page.get("SPLIT_INPUTS");
  await page.show([
    <SplitInputs key="code" {...{ onChange, onEntryEnd }} {...props} />,
    <button key="send" type="button" />,
  ]);
  await vi.waitFor(() => expect(inputs()).not.toEqual([]));
}

test("a code is typed through its groups and back", async () => {
  await show();
  expect(focus()[0]).toBe(0);
  await userEvent.keyboard("12");
  expect([entry(), focus()]).toEqual([
    ["1", "2", "", ""],
    [2, 0],
  ]);
  await userEvent.keyboard("{Backspace}");
  // The third group was empty, so this Backspace only steps back behind the "2" and deletes
  // nothing.
  expect(focus()).toEqual([1, 1]);
  // One by one these delete the "2", step back to the first group, delete the "1", and do nothing,
  // as there is no group before the first.
  await userEvent.keyboard("{Backspace}{Backspace}{Backspace}{Backspace}");
  expect([entry(), focus()]).toEqual([
    ["", "", "", ""],
    [0, 0],
  ]);

  await userEvent.keyboard("123");
  expect(onEntryEnd).not.toHaveBeenCalled();
  await userEvent.keyboard("4");
  expect(onEntryEnd).toHaveBeenCalledOnce();
  expect(onChange).toHaveBeenLastCalledWith("1234");
});

test("a full code is typed over, whole or from the digit that is wrong", async () => {
  await show({ value: "1234" });
  // The first group already has the focus from mounting, and focusing it again would fire no focus
  // event. Leaving it first makes sure its digit gets selected and is typed over.
  (document.activeElement as HTMLElement).blur();
  inputs()[0]!.focus();
  await userEvent.keyboard("5678");
  expect(entry()).toEqual(["5", "6", "7", "8"]);
  await userEvent.click(inputs()[1]!);
  await userEvent.keyboard("0");
  expect(entry()).toEqual(["5", "0", "7", "8"]);
});

test("a pasted code spreads over the groups, with the caret behind it", async () => {
  await show();
  // Inserted as a single input event, as a paste would be. The space and the dash are dropped, and
  // the "5" finds no place in four groups.
  document.execCommand("insertText", false, " 12-345");
  await vi.waitFor(() => expect(entry()).toEqual(["1", "2", "3", "4"]));
  expect(focus()).toEqual([3, 1]);
  // One report for each character, as if the code had been typed by hand.
  expect(reports()).toEqual(["1", "12", "123", "1234"]);
  // The text went into the first group, and only input into the last one can end the entry.
  expect(onEntryEnd).not.toHaveBeenCalled();
});

test.each([
  ["over a tapped digit", 2, "{Shift}"],
  ["behind the first digit", 0, "{ArrowRight}"],
  ["behind the last digit", 3, "{ArrowRight}"],
])("a whole code takes the place of a refused one, also when it is pasted %s", async (_, cell, keys) => {
  // The tap selects the group's digit. Shift leaves that selection alone, while the right arrow
  // collapses it to a caret behind the digit, so the insertion either replaces the digit or
  // follows it.
  await show({ value: "9999" });
  await userEvent.click(inputs()[cell]!);
  await userEvent.keyboard(keys);
  document.execCommand("insertText", false, "4711");
  await vi.waitFor(() => expect(entry()).toEqual(["4", "7", "1", "1"]));
  expect([focus(), onChange.mock.lastCall]).toEqual([[3, 1], ["4711"]]);

  // A plain event carries no inserted data, so the component has to work from the input's whole
  // text. With the third group that is "0815" first and then "14711", where the code follows the
  // digit already there.
  const enter = (text: string) => {
    inputs()[cell]!.value = text;
    inputs()[cell]!.dispatchEvent(new Event("input", { bubbles: true }));
  };
  // As a phone fills it in.
  enter("0815");
  await vi.waitFor(() => expect(entry()).toEqual(["0", "8", "1", "5"]));
  // As an older web view pastes it behind the digit that is there.
  enter(`${entry()[cell]}4711`);
  await vi.waitFor(() => expect(entry()).toEqual(["4", "7", "1", "1"]));
});

test.each([{ value: "12" }, { value: "1-2" }, { value: "1-2-_-_", returnMask: true }])(
  "shows what it has reported: %j",
  async (props) => {
    // Three spellings of one entry: bare characters, characters with a separator, and the full
    // mask layout with its open places.
    await show(props);
    expect(entry()).toEqual(["1", "2", "", ""]);
  },
);

test("a gap is filled before the entry ends, and groups that were left are marked", async () => {
  await show({ value: "1-_-3-_", returnMask: true });
  // The first group would be valid but has the focus, which suppresses its mark. The second was
  // skipped, the third is filled, and the last is still to come.
  expect(inputs().map(({ className }) => /(in)?valid/.exec(className)?.[0])).toEqual([
    undefined,
    "invalid",
    "valid",
    undefined,
  ]);
  await userEvent.click(inputs()[3]!);
  await userEvent.keyboard("4");
  expect(onEntryEnd).not.toHaveBeenCalled();
  // The last group is full now, but the second is still open, so the focus goes there and the
  // entry doesn't end.
  expect(focus()[0]).toBe(1);
  expect(reports()).toEqual(["1-_-3-4"]);
});

test("the player starts where characters are missing, and the Tab key leads out of the code", async () => {
  await show({ mask: "(___) ___-____", showSplitChar: true, showSplitTextAsChar: true });
  // The mask's texts are "(", ") " and "-", drawn before, between and between the three groups.
  expect(page.find(".SplitInputs").textContent).toBe("() -");
  await userEvent.click(inputs()[2]!);
  // Nothing is filled in yet, so a tap on the third group leads back to the first.
  expect(focus()[0]).toBe(0);
  await userEvent.keyboard("{Tab}");
  // Only the first open group can be reached by Tab, so the next stop is the button.
  expect(document.activeElement?.tagName).toBe("BUTTON");
});
