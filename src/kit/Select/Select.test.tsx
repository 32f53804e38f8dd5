/*
 * Drives the select with mouse, keys and hand-made events, and checks what it reports, whether its
 * list is drawn and where the focus ends. In most tests `Choice` is the owner: a report goes to
 * the spy, then into its state, and comes back as `selected` on the items, so the text shown after
 * a choice has made that whole round. `showChoice` draws this owner between two fields, which give
 * Tab and outside clicks somewhere to go. The list is in the document only while it is open, so
 * the helpers look it up anew at each call.
 */
import { Component } from "preact";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { page as browserPage, userEvent } from "vitest/browser";
import { wait } from "#framework/timing";
import type { AnyView } from "#framework/view/components";
import { createKitPage, type KitPage } from "../testing";

const KEYS = { prev: ["left", "top"], next: ["right", "bottom"], select: "enter", close: "esc" };
/**
 * The order counts, as the tests step through it by arrow keys. Malta and Mali share their first
 * letters, so that a search can leave two items, with Malta as the first.
 */
const NAMES = ["Chad", "Cuba", "Malta", "Mali", "Peru"];

let page: KitPage;

beforeEach(() => {
  page = createKitPage({ selectBoxHotKeys: KEYS });
});

afterEach(() => {
  page.remove();
});

interface ChoiceProps {
  view: AnyView;
  onSelectItem: (value: string) => void;
  multiSelect?: boolean;
  names?: string[];
  [option: string]: unknown;
}

/** Keeps the choice, as owners of a select do. Nobody can go to Cuba. */
class Choice extends Component<ChoiceProps, { chosen: string[] }> {
  override state = { chosen: [] as string[] };

  private choose = (value: string) => {
    this.props.onSelectItem(value);
    // With `multiSelect` values are added in the order of the taps and never taken out; otherwise
    // the new value replaces the old one.
    this.setState(({ chosen }) => ({ chosen: this.props.multiSelect ? [...chosen, value] : [value] }));
  };

  override render() {
    const { view: Select, names = NAMES, ...props } = this.props;
    const items = names.map((name) => ({
      key: name,
      value: name,
      text: name,
      disabled: name === "Cuba",
      selected: this.state.chosen.includes(name),
    }));
    // `props` still holds the spy as `onSelectItem`, so `choose` must come after it; otherwise the
    // state would never learn of a choice. `tabIndex` comes first and can be overridden.
    return <Select tabIndex={0} {...props} items={items} onSelectItem={this.choose} />;
  }
}

/** The choice stands between two other fields. */
async function showChoice(props: object = {}) {
  const onSelectItem = vi.fn();
  await page.show(
    <>
      <input className="before" />
      <Choice
        view={page.get("SELECT")}
        onSelectItem={onSelectItem}
        emptyFindText="Nothing found"
        {...props}
      />
      <input className="after" />
    </>,
  );
  // Waits for the select to be drawn, so that a test can look for its parts at once.
  await vi.waitFor(() => page.find(".Select"));
  return onSelectItem;
}

/**
 * Null means that the list is closed.
 */
const getList = () => page.element.querySelector("[role=listbox]");
const getTexts = () => [...page.element.querySelectorAll("[role=option]")].map((item) => item.textContent);
const getItem = (text: string) =>
  [...page.element.querySelectorAll("[role=option]")].find((item) => item.textContent === text)!;

test("a list opens, reports the tapped item and closes; a press elsewhere only closes it", async () => {
  const onSelectItem = await showChoice({ placeholder: "Where to?" });
  const button = page.find(".Select__button");
  expect(button.textContent).toBe("Where to?");

  await userEvent.click(button);
  await vi.waitFor(() => expect(getTexts()).toEqual(NAMES));
  // `force` clicks without first waiting for the item to be enabled, which Cuba never will be.
  await userEvent.click(getItem("Cuba"), { force: true });
  expect(onSelectItem).not.toHaveBeenCalled();
  await userEvent.click(getItem("Malta"));
  expect(onSelectItem).toHaveBeenCalledExactlyOnceWith("Malta");
  expect(getList()).toBeNull();
  expect(button.textContent).toBe("Malta");

  // The second round presses the button itself, which must close the list and not open it again at
  // once.
  for (const selector of [".after", ".Select__button"]) {
    await userEvent.click(button);
    expect(getList()).not.toBeNull();
    await userEvent.click(page.find(selector));
    expect(getList()).toBeNull();
  }
  // As a screen reader taps it.
  page.find("[role=combobox]").click();
  // `click()` sends no pointer events before it, so the opening can't depend on a press.
  await vi.waitFor(() => expect(getList()).not.toBeNull());
  expect(onSelectItem).toHaveBeenCalledOnce();
});

test("several items can be chosen while the list stays open", async () => {
  const onSelectItem = await showChoice({ multiSelect: true });
  await userEvent.click(page.find(".Select__button"));
  await userEvent.click(getItem("Peru"));
  await userEvent.click(getItem("Chad"));
  // Peru was tapped first, but the button names the choices in the order of the list.
  expect(page.find(".Select__button").textContent).toBe("Chad, Peru");
  // The arrow goes on from Chad, the item tapped last, and passes over the disabled Cuba to Malta.
  await userEvent.keyboard("{ArrowDown}{Enter}{Escape}");
  expect(onSelectItem).toHaveBeenLastCalledWith("Malta");
  expect(getList()).toBeNull();
});

test("the keys choose at once, and only those that do something end at the select", async () => {
  const onSelectItem = await showChoice();
  const leftKeys = vi.fn();
  // Hears the keys that bubble out of the select; those that it uses must not get here.
  page.element.addEventListener("keydown", ({ key }) => leftKeys(key));
  await userEvent.click(page.find(".before"));
  await userEvent.keyboard("{Tab}{ArrowUp}{ArrowDown}{ArrowDown}{ArrowDown}{ArrowUp}");
  // Five arrows give four reports. The first ArrowUp has nothing to go back to, then the way leads
  // down over Chad, Malta and Mali, past Cuba, and up to Malta again.
  expect(onSelectItem.mock.calls.flat()).toEqual(["Chad", "Malta", "Mali", "Malta"]);
  expect(getItem("Malta").getAttribute("aria-selected")).toBe("true");

  await userEvent.keyboard("{Enter}");
  expect(getList()).toBeNull();
  await userEvent.keyboard("{Enter}{Escape}");
  expect(getList()).toBeNull();
  // Forgets the keys heard so far, so that what counts is an Escape pressed while the list is
  // closed: the select has no use for it and lets it through.
  leftKeys.mockClear();
  await userEvent.keyboard("{Escape}");
  expect(leftKeys).toHaveBeenCalledExactlyOnceWith("Escape");
});

test("a click closes a list that Space has opened, and the focus takes it along when it goes", async () => {
  const onSelectItem = await showChoice();
  await userEvent.click(page.find(".before"));
  // The blank after `{Tab}` is the Space key.
  await userEvent.keyboard("{Tab} ");
  expect(getList()).not.toBeNull();
  await userEvent.click(page.find(".Select__button"));
  expect(getList()).toBeNull();
  await userEvent.keyboard(" ");
  expect(getList()).not.toBeNull();
  // Tab must both close the list and move on to the next field, without reporting a choice.
  await userEvent.keyboard("{Tab}");
  expect(getList()).toBeNull();
  expect(document.activeElement).toBe(page.find(".after"));
  expect(onSelectItem).not.toHaveBeenCalled();
});

test("a choice that must be confirmed counts with Enter only", async () => {
  const onSelectItem = await showChoice({ confirmsChoice: true });
  await userEvent.click(page.find(".before"));
  await userEvent.keyboard("{Tab}{ArrowDown}{ArrowDown}{Tab}");
  expect(onSelectItem).not.toHaveBeenCalled();
  // Shift and Tab lead back from the field after the select. Two steps down reach Malta only if
  // they start from the top again; from the Malta marked before, they would end at Peru.
  await userEvent.keyboard("{Shift>}{Tab}{/Shift}{ArrowDown}{ArrowDown}{Enter}");
  expect(onSelectItem).toHaveBeenCalledExactlyOnceWith("Malta");
  expect(getList()).toBeNull();
});

test("a search chooses by tap or by key", async () => {
  const onSelectItem = await showChoice({ useSearch: true });
  const input = page.find<HTMLInputElement>(".Select input");
  await userEvent.click(input);
  expect(getTexts()).toEqual(NAMES);
  await userEvent.keyboard("MAL");
  // Capitals in the search make no difference.
  expect(getTexts()).toEqual(["Malta", "Mali"]);
  await userEvent.click(getItem("Mali"));
  expect(onSelectItem).toHaveBeenCalledExactlyOnceWith("Mali");
  expect(getList()).toBeNull();
  await userEvent.click(input);
  // The field now holds the text of the choice, but that doesn't count as a search: all names are
  // offered, not just Mali.
  expect(getTexts()).toEqual(NAMES);
  expect(input.value).toBe("Mali");

  await userEvent.keyboard("c{ArrowDown}");
  // In a search the arrow only marks an item. The report waits for Enter, unlike in a select
  // without a search, where each step chooses.
  expect(onSelectItem).toHaveBeenCalledOnce();
  await userEvent.keyboard("{Enter}");
  expect(onSelectItem).toHaveBeenLastCalledWith("Chad");
  expect(input.value).toBe("Chad");
});

test("a search that takes the focus by itself can be typed into", async () => {
  const onSelectItem = await showChoice({ useSearch: true, autoFocus: true });
  // Nothing is clicked here, so the test must wait for the focus before it types.
  await vi.waitFor(() => expect(document.activeElement).toBe(page.find(".Select input")));
  await userEvent.keyboard("per{Enter}");
  expect(onSelectItem).toHaveBeenCalledExactlyOnceWith("Peru");
});

test("a text that the browser fills in is the choice of that name, if it can be chosen", async () => {
  const onSelectItem = await showChoice({ useSearch: true });
  const input = page.find<HTMLInputElement>(".Select input");
  // Sets the whole text at once and sends an input event without a key press, as happens when a
  // browser fills in a form.
  const fillIn = (text: string) => {
    input.value = text;
    input.dispatchEvent(new Event("input", { bubbles: true }));
  };
  fillIn("Malta");
  await vi.waitFor(() => expect(onSelectItem).toHaveBeenCalledExactlyOnceWith("Malta"));
  expect([getList(), input.value]).toEqual([null, "Malta"]);
  // Cuba is a whole name too, but it is disabled, so the text stays a search with its one find in
  // the list.
  fillIn("Cuba");
  await vi.waitFor(() => expect(getTexts()).toEqual(["Cuba"]));
  expect(onSelectItem).toHaveBeenCalledOnce();
});

test("a first key opens a closed list, also where it is a choice by itself", async () => {
  // "1" is a whole name and also the start of "12". Chosen at the first key, it would keep the
  // player from ever typing the second.
  const onSelectItem = await showChoice({ useSearch: true, names: ["1", "12", "2"] });
  await userEvent.click(page.find(".Select input"));
  await userEvent.keyboard("{Escape}1");
  expect(getTexts()).toEqual(["1", "12"]);
  expect(onSelectItem).not.toHaveBeenCalled();
});

test("Enter takes what is typed, unless the player has gone on to another", async () => {
  await showChoice({ useSearch: true });
  const input = page.find<HTMLInputElement>(".Select input");
  await userEvent.click(input);
  // The rounds build on each other without a click between them, so typing alone must open the
  // list again. "li" finds Mali by its end, "ma" takes the first find, and two steps down go on to
  // the second. The last round starts from that Mali and must keep it.
  for (const [keys, choice] of [
    ["peru", "Peru"],
    ["li", "Mali"],
    ["ma", "Malta"],
    ["ma{ArrowDown}{ArrowDown}", "Mali"],
    ["{Backspace}", "Mali"],
  ]) {
    await userEvent.keyboard(`${keys}{Enter}`);
    expect(getList()).toBeNull();
    // The keys serve as the message, so that a failure tells which round it was.
    expect(input.value, keys).toBe(choice);
  }
  // Here each round clicks into the field, which has kept the focus since the last Enter.
  for (const [keys, choice] of [
    ["peru", "Peru"],
    ["chad", "Chad"],
  ]) {
    await userEvent.click(input);
    await userEvent.keyboard(`${keys}{Enter}`);
    expect(input.value).toBe(choice);
  }
});

test("a whole name is chosen however the player goes on, and a part of one isn't", async () => {
  const onSelectItem = await showChoice({ useSearch: true });
  const input = page.find<HTMLInputElement>(".Select input");
  const endings = [
    () => userEvent.keyboard("{Tab}"),
    () => userEvent.click(page.find(".before")),
    // As a phone's keyboard goes by "Done".
    () => input.blur(),
  ];
  for (const [index, end] of endings.entries()) {
    const name = ["Peru", "Mali", "Chad"][index]!;
    // For the first ending, "peru" chooses Peru. "malt" is only a part of a name and "cuba" can't
    // be chosen, so both times the field must return to Peru. Nine rounds thus give three reports.
    for (const typed of [name.toLowerCase(), "malt", "cuba"]) {
      await userEvent.click(input);
      await userEvent.keyboard(typed);
      await end();
      await vi.waitFor(() => expect([getList(), input.value]).toEqual([null, name]));
    }
  }
  expect(onSelectItem.mock.calls.flat()).toEqual(["Peru", "Mali", "Chad"]);

  // Nothing new may come under the finger before the press has hit its aim.
  await userEvent.click(input);
  await userEvent.keyboard("peru");
  // The events are sent by hand so that the test can look between press and release. The blur
  // alone must not report anything yet; the mouseup brings the fourth report.
  page.find(".before").dispatchEvent(new PointerEvent("pointerdown", { bubbles: true }));
  input.blur();
  expect(onSelectItem).toHaveBeenCalledTimes(3);
  page.find(".before").dispatchEvent(new MouseEvent("mouseup", { bubbles: true }));
  await vi.waitFor(() => expect(input.value).toBe("Peru"));

  // An iPhone sends nothing more for a tap on what can't be tapped.
  await userEvent.click(input);
  await userEvent.keyboard("mali");
  page.find(".before").dispatchEvent(new PointerEvent("pointerdown", { bubbles: true }));
  input.blur();
  // No mouseup follows this press, so the choice must come without one.
  await vi.waitFor(() => expect(input.value).toBe("Mali"));

  // What was given up stays so, also when the player comes by again.
  await userEvent.click(input);
  await userEvent.keyboard("chad{Escape}{Tab}");
  await userEvent.click(input);
  await userEvent.keyboard("{Tab}");
  // Three reports came from the loop, then Peru and Mali. Chad was given up by Escape and adds
  // none, neither at the first Tab nor at the second.
  expect(onSelectItem).toHaveBeenCalledTimes(5);
});

test("an owner may take any text for a choice; a real choice still shows all the others", async () => {
  class FreeChoice extends Component<{ view: AnyView }, { text: string }> {
    override state = { text: "Malta" };

    /**
     * Serves both callbacks, so typed text becomes the value in the same way as a tapped item. An
     * item is selected only while the text equals its name exactly.
     */
    private change = (text: string) => this.setState({ text });

    override render() {
      const { text } = this.state;
      const items = NAMES.map((name) => ({ key: name, value: name, text: name, selected: name === text }));
      const Select = this.props.view;
      return (
        <Select useSearch {...{ items }} value={text} onSelectItem={this.change} onTextChange={this.change} />
      );
    }
  }
  await page.show(<FreeChoice view={page.get("SELECT")} />);
  const input = await vi.waitFor(() => page.find<HTMLInputElement>(".Select input"));
  await userEvent.click(input);
  // Malta is the value and also a real item, so it doesn't narrow the list.
  expect(getTexts()).toEqual(NAMES);
  await userEvent.keyboard("ma{Enter}");
  expect(getList()).toBeNull();
  // Enter keeps "ma" as it stands, where `Choice` would have ended with Malta.
  expect(input.value).toBe("ma");
  await userEvent.click(input);
  // "ma" names no item, so on the next opening it still works as a search.
  expect(getTexts()).toEqual(["Malta", "Mali"]);
  // With nothing to offer, the list leaves what is below it free.
  await userEvent.keyboard("x");
  // This owner gives no `emptyFindText`; with one, the list would stay open to show it.
  expect(getList()).toBeNull();
  await userEvent.keyboard("{Backspace}");
  // All names are back, so the text is empty: the "x" had replaced "ma" and was not added to it.
  expect(getTexts()).toEqual(NAMES);
});

test("a list stands in columns only while all of them fit beside each other", async () => {
  const Select = page.get("SELECT");
  // 14 and 15 stand on both sides of the border where a second column begins. With 250 items the
  // columns no longer fit beside each other, and the list goes back to one.
  for (const [count, columnCount] of [
    [14, "1"],
    [15, "2"],
    [250, "1"],
  ] as const) {
    const items = Array.from({ length: count }, (_, key) => ({ key, text: `Choice ${key}` }));
    // The key makes a new select for each count, so that no open list is left from the round
    // before.
    await page.show(<Select key={count} {...{ items }} popupUseTargetWidth />);
    await userEvent.click(await vi.waitFor(() => page.find(".Select__button")));
    const popup = page.find(`.Select__popup.columns-${columnCount}`);
    if (columnCount === "1") expect(popup.offsetWidth).toBe(page.find(".Select").offsetWidth);
  }
});

test("choices without a text have a name", async () => {
  const Select = page.get("SELECT");
  // With `useText` off the item shows just its icon, so its text has to reach assistive technology
  // as a label, on the item as well as on the select.
  const items = [
    { key: "en", text: "English", selected: true, useText: false, useIcon: true, icon: "flag_icon_gb" },
  ];
  await page.show(<Select {...{ items }} useText={false} />);
  const select = await vi.waitFor(() => page.find("[role=combobox]"));
  await userEvent.click(page.find(".Select__button"));
  for (const element of [select, page.find("[role=option]")]) {
    expect(element.getAttribute("aria-label")).toBe("English");
  }
});

test("by touch, a screen reader hears the choice and comes to the list next", async () => {
  const [Field, Select] = [page.get("FORM_FIELD"), page.get("SELECT")];
  const items = NAMES.map((text) => ({ key: text, text, selected: text === "Malta" }));
  // The name comes from a form field around the select, from its own label, or from the choice
  // alone. Different keys keep the three cases from sharing elements.
  for (const [named, name] of [
    [<Field key="field" label="Country" children={<Select {...{ items }} />} />, "Country Malta"],
    [<Select key="own" label="Country" {...{ items }} />, "Country Malta"],
    [<Select key="none" {...{ items }} />, "Malta"],
  ] as const) {
    await page.show(<div className="around">{named}</div>);
    // `exact` matters for the last case, since "Malta" is also a part of "Country Malta".
    const select = browserPage.getByRole("combobox", { name, exact: true });
    await expect.element(select).toBeInTheDocument();
    const element = select.element() as HTMLElement;
    element.click();
    // `aria-owns` places the list right after the content of the element that carries it. That
    // element must hold the select, or be it, for the list to come next.
    await vi.waitFor(() => expect(page.find(`[aria-owns="${getList()!.id}"]`).contains(element)).toBe(true));
    element.click();
    // Once the list is closed, its id leads nowhere, so the attribute must go as well.
    await vi.waitFor(() => expect(page.element.querySelector("[aria-owns]")).toBeNull());
  }
});

test("a search stays as it is when the player looks at another window", async () => {
  await showChoice({ useSearch: true });
  const input = page.find<HTMLInputElement>(".Select input");
  // The field of a window that has lost the focus is still its active element.
  const leaveAndReturn = async () => {
    // Sends the focus events without moving the focus, so `document.activeElement` remains the
    // field. The wait lets work run that was put off until after the events.
    for (const type of ["focusout", "focusin"]) input.dispatchEvent(new FocusEvent(type, { bubbles: true }));
    await wait(0);
  };
  await userEvent.click(input);
  await userEvent.keyboard("ma");
  await leaveAndReturn();
  expect(getTexts()).toEqual(["Malta", "Mali"]);
  await userEvent.click(getItem("Mali"));
  await leaveAndReturn();
  // After a choice, the return of the focus must not open the list again.
  expect(getList()).toBeNull();
});

test("a search closes by Escape, Tab and a press elsewhere, and keeps the choice", async () => {
  const onTextChange = vi.fn();
  const onSelectItem = await showChoice({ useSearch: true, onTextChange });
  const input = page.find<HTMLInputElement>(".Select input");
  const endings = [
    () => userEvent.keyboard("{Escape}"),
    () => userEvent.keyboard("{Tab}"),
    () => userEvent.click(page.find(".before")),
  ];
  for (const end of endings) {
    await userEvent.click(input);
    await userEvent.keyboard("zzz");
    expect(getTexts()).toEqual(["Nothing found"]);
    // The note stands in the list as an option, but a tap on it neither chooses nor closes.
    await userEvent.click(getItem("Nothing found"), { force: true });
    expect(getList()).not.toBeNull();
    await end();
    expect(getList()).toBeNull();
    // Nothing was chosen before, so each ending empties the field again.
    expect(input.value).toBe("");
  }
  expect(document.activeElement).toBe(page.find(".before"));
  // The last text reported is the typed one: emptying the field on closing must not pass for
  // typing.
  expect(onTextChange).toHaveBeenLastCalledWith("zzz");
  expect(onSelectItem).not.toHaveBeenCalled();
});
