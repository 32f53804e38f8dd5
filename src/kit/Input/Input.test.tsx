/*
 * Types, pastes and composes text in the kit's fields in a real browser and checks what the field
 * shows, where the caret stands and what the owner is told. Each test gets a fresh page, kept in
 * `page`. Most draw the field inside Owner, which hands each reported change back as the new
 * value; tests without an owner look at the reports alone. Waits stand where a field finishes its
 * work only after the event.
 */
import { Component } from "preact";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { cdp, userEvent } from "vitest/browser";
import { listenTo } from "#framework/testing";
import { wait } from "#framework/timing";
import type { AnyView } from "#framework/view/components";
import * as NotificationType from "#registry/NotificationType";
import { unknownCountry } from "#services/records";
import { createKitPage, type KitPage } from "../testing";

let page: KitPage;

beforeEach(() => {
  page = createKitPage();
});

afterEach(() => {
  page.remove();
});

/** Keeps the value as widgets do. */
class Owner extends Component<{ of: AnyView; value?: string; [prop: string]: unknown }, { value: string }> {
  /**
   * The value prop only gives the start; from then on the state holds what the field has reported.
   */
  override state = { value: this.props.value ?? "" };

  override render({ of: Field, ...props }: Owner["props"]) {
    // Fields report either the text itself or an event whose target holds it.
    const onChange = (change: string | { target: HTMLInputElement }) =>
      this.setState({ value: typeof change === "string" ? change : change.target.value });
    // Value and onChange come after the spread, so they win over the ones the test passed in.
    return <Field {...props} value={this.state.value} onChange={onChange} />;
  }
}

/**
 * Looks the element up at each call, so a field drawn anew is never confused with the one before.
 */
const input = () => page.find<HTMLInputElement>("input");
const caret = () => input().selectionStart;

test("a masked field keeps the caret while the player types, deletes and pastes", async () => {
  const props = { componentType: "mask", mask: "__/__ __", formatChars: { _: "[0-9]" } };
  await page.show(<Owner of={page.get("INPUT")} {...props} />);
  await userEvent.click(input());
  // The caret reaches the first free slot only some time after the click; keys sent earlier could
  // land elsewhere.
  await vi.waitFor(() => expect(caret()).toBe(0));
  // The slots take digits alone, so x is refused. 1 and 2 fill the first group and 3 goes behind
  // the slash, at index 3, which leaves the caret at 4.
  await userEvent.keyboard("12x3");
  expect(input().value).toBe("12/3_ __");
  expect(caret()).toBe(4);

  // Two steps left put the caret at 2, behind the digit 2. Deleting that digit pulls the 3 across
  // the slash into its slot.
  await userEvent.keyboard("{ArrowLeft}{ArrowLeft}{Backspace}");
  expect(input().value).toBe("13/__ __");
  expect(caret()).toBe(1);
  // The 9 pushes the 3 back over the slash, and the caret skips the slash to stand before the next
  // digit, at 3.
  await userEvent.keyboard("9");
  expect(input().value).toBe("19/3_ __");
  expect(caret()).toBe(3);

  // The selection covers both filled groups. The spaces in the pasted text don't have to match the
  // mask: its five digits are laid out anew, and the caret ends behind the 8, at index 7.
  input().setSelectionRange(0, 5);
  document.execCommand("insertText", false, "45 67 8");
  expect(input().value).toBe("45/67 8_");
  expect(caret()).toBe(7);
});

test("a keyboard that composes anew what stands before the caret writes no letter twice", async () => {
  await page.show(<Owner of={page.get("INPUT")} componentType="mask" mask="aaXaa" />);
  input().focus();
  // Each text is the whole word so far, not the letter added. The last is shorter than the one
  // before it, as after a deletion, so the fourth slot must become empty again.
  for (const text of ["a", "ab", "abXc", "abXcd", "abXc"]) {
    const selection = { selectionStart: text.length, selectionEnd: text.length };
    // The composition replaces all from the start to the caret. A field that took it for added
    // text would hold the first letters twice.
    const replacement = { replacementStart: 0, replacementEnd: caret()! };
    await cdp().send("Input.imeSetComposition", { text, ...selection, ...replacement });
  }
  expect(input().value).toBe("abXc_");
});

test("another mask lays out what is there", async () => {
  const Input = page.get("INPUT");
  const draw = (mask: string) => page.show(<Owner of={Input} componentType="mask" mask={mask} />);
  await draw("99-99");
  await userEvent.type(input(), "1234");
  // Only the four digits are carried over; the dash belongs to the old mask and the space to the
  // new one.
  await draw("999 999");
  expect(input().value).toBe("123 4__");
});

test.each([
  ["INPUT", { componentType: "mask", mask: "+44 ____ ______" }],
  ["InputMaskComponent", { mask: "+44 .... ......", formatChars: { ".": "[0-9]" } }],
])("%s with %j takes a number in each way of writing it", async (key, props) => {
  const value = () => input().value;
  // International with a plus, national with a leading zero, without the plus, without any prefix,
  // and with 00: all five end in the same text.
  for (const keys of ["+44 7700 900555", "07700 900555", "447700900555", "7700 900555", "0044 7700 900555"]) {
    // Takes the old field away, so that each way of writing begins with a new Owner and its first
    // value.
    await page.show(null);
    await page.show(<Owner of={page.get(key)} {...props} value="7700 900111" />);
    expect(value()).toBe("+44 7700 900111");
    input().select();
    await userEvent.keyboard("{Backspace}");
    await userEvent.keyboard(keys);
    // The keys stand on both sides so that a failure names the way of writing that broke.
    expect([keys, value()]).toEqual([keys, "+44 7700 900555"]);
    await userEvent.keyboard("6");
    // An eleventh digit has no slot among the ten, so the groups are given up: 14 characters and
    // one mask character fill the mask's length of 15. Deleting the digit brings the groups back.
    expect(value()).toBe("+4477009005556_");
    await userEvent.keyboard("{Backspace}");
    expect(value()).toBe("+44 7700 900555");
    await userEvent.keyboard("{Backspace}");
    expect(value()).toBe("+44 7700 90055_");
  }
  await page.show(null);
  await page.show(<Owner of={page.get(key)} {...props} />);
  // A number that starts with another country's code isn't pressed into the mask; it stands
  // without groups and without mask characters.
  await userEvent.type(input(), "+353 85 012 3456");
  expect(value()).toBe("+353850123456");
});

// Both masks begin like a telephone number's, but one has slots for letters and the other an empty
// mask character. What is typed simply fills the slots in order.
test.each([
  [{ mask: "+1 ?? ....", formatChars: { "?": "[A-Z]", ".": "[0-9]" } }, "AB12", "+1 AB 12__"],
  [{ mask: "+49 ### ####", formatChars: { "#": "[0-9]" }, maskChar: "" }, "1234", "+49 123 4"],
])("%j is no telephone number's mask", async (props, keys, text) => {
  await page.show(<Owner of={page.get("InputMaskComponent")} {...props} />);
  await userEvent.type(input(), keys);
  expect(input().value).toBe(text);
});

// Slots that take nothing but digits call for the numeric keyboard, whatever stands between them;
// one slot that takes letters is enough for text. A telephone mask gets "tel" even beside type
// "text", and an inputMode given by the owner wins over what the mask suggests.
test.each([
  [{ mask: "#####", formatChars: { "#": "[0-9]" } }, "numeric"],
  [{ mask: "A-##", formatChars: { A: "[01]", "#": "\\d" } }, "numeric"],
  [{ mask: "____" }, "text"],
  [{ mask: "A-##", formatChars: { A: "[XYZ]", "#": "[0-9]" } }, "text"],
  [{ mask: "+44 ____ ______", type: "text" }, "tel"],
  [{ mask: "99", inputMode: "text" }, "text"],
])("%j is typed with the keyboard %s", async (props, keyboard) => {
  await page.show(<Owner of={page.get("INPUT")} componentType="mask" {...props} />);
  expect(input().inputMode).toBe(keyboard);
});

/**
 * Inserts character by character at the caret of the focused field, so the field has to deal with
 * each one before the next arrives.
 */
const write = (text: string) => {
  for (const char of text) document.execCommand("insertText", false, char);
};

// Amounts, telephone numbers, codes and addresses are turned into plain characters; in the amount
// the thousands separator goes and the decimal separator becomes a dot. Names and passwords must
// stay exactly as typed, even where they mix digits of two scripts.
test.each([
  ["an amount", { inputMode: "decimal" }, "۱٬۲۵۰٫۵", "1250.5"],
  ["a telephone number", { componentType: "tel" }, "+٤٤٧٧٠٠", "+447700"],
  [
    "a masked code",
    { componentType: "mask", mask: "AA-99", formatChars: { A: "[A-Z]", 9: "\\d" } },
    "ＧＢ４２",
    "GB-42",
  ],
  ["a postal code", { autocomplete: "postal-code" }, "ＳＷ１", "SW1"],
  ["an e-mail address", { type: "email", autocomplete: "email" }, "ｍｉｎｇ＠ｍａｉｌ．ｔｗ", "ming@mail.tw"],
  ["a name", { autocomplete: "given-name" }, "علی ۲", "علی ۲"],
  ["a password", { type: "password" }, "۱۲۳４", "۱۲۳４"],
])("%s typed with another script's digits", async (_, props, typed, held) => {
  await page.show(<Owner of={page.get("INPUT")} {...props} />);
  input().focus();
  await wait(0);
  write(typed);
  expect(input().value).toBe(held);
});

// Text copied from a page can carry invisible marks of its direction, which count as characters.
// They must go even from a password, which is otherwise left as typed.
test.each([
  ["an e-mail address", { autocomplete: "email" }, "", "\u200emira@example.com\u200f", "mira@example.com"],
  ["a password", { type: "password" }, "", "\u2066s3cret\u2069", "s3cret"],
  [
    "a masked number",
    { componentType: "mask", mask: "11-99-99", formatChars: { 9: "\\d" } },
    "11-1",
    "\u200e\u200e12\u200f",
    "11-11-2_",
  ],
] as const)("%s pasted with marks of its direction", async (_, props, first, pasted, held) => {
  // In the masked case both 1s of the mask are literals, as formatChars names only the 9. The
  // slots therefore hold 1 from the first value, then 1 and 2 from the pasted text: "11-11-2_".
  await page.show(<Owner of={page.get("INPUT")} value={first} {...props} />);
  input().focus();
  await wait(0);
  document.execCommand("insertText", false, pasted);
  await wait(0);
  expect(input().value).toBe(held);
  // The caret stands behind the last character held, before the blank slot. Marks that were
  // dropped must not push it further.
  expect(caret()).toBe(held.replace("_", "").length);
});

test("digits are read where the caret stands, and composed ones when they are complete", async () => {
  await page.show(<Owner of={page.get("INPUT")} inputMode="numeric" value="19" />);
  input().focus();
  // The caret stands between 1 and 9, so the two digits go in there and the caret follows them to
  // 3 instead of jumping to the end.
  input().setSelectionRange(1, 1);
  write("۵۰");
  await wait(0);
  expect([input().value, caret()]).toEqual(["1509", 3]);

  // Imitates a keyboard in the middle of composing: the wide 9 stays as it is, since changing text
  // under an open composition would disturb it. Only the end of the composition turns it into a
  // plain digit.
  input().value = "150９9";
  input().dispatchEvent(new InputEvent("input", { bubbles: true, isComposing: true }));
  await wait(0);
  expect(input().value).toBe("150９9");
  input().dispatchEvent(new CompositionEvent("compositionend", { bubbles: true, data: "９" }));
  await wait(0);
  expect(input().value).toBe("15099");
});

// A user name or password must not be capitalised, corrected or checked for spelling. A given name
// keeps the keyboard's help except for the spelling check; null means that the attribute is
// absent.
test.each([
  ["username", ["none", "off", "false"]],
  ["current-password", ["none", "off", "false"]],
  ["given-name", [null, null, "false"]],
])("a keyboard's help with a %s: %j", async (autocomplete, help) => {
  await page.show(<Owner of={page.get("INPUT")} autocomplete={autocomplete} />);
  const attributes = ["autocapitalize", "autocorrect", "spellcheck"];
  expect(attributes.map((name) => input().getAttribute(name))).toEqual(help);
});

// A number field leaves the letter out of its report, a plain one passes the text on. The event
// comes second.
test.each([
  ["number", "12a3", "123"],
  ["input", "12a3", "12a3"],
])("a field of the kind %s reports its text first", async (componentType, typed, reported) => {
  const Input = page.get("INPUT");
  const onChange = vi.fn();
  await page.show(<Input componentType={componentType} onChange={onChange} />);
  input().focus();
  document.execCommand("insertText", false, typed);
  expect(onChange).toHaveBeenCalledWith(reported, expect.any(Event));
  await wait(0);
  // No owner hands the reported text back, so the field returns to the value it was given.
  expect(input().value).toBe("");
});

test("a telephone number typed as at home follows the country, any other stays; its owner holds what the field shows", async () => {
  const countriesData = {
    34: { ...unknownCountry, id: 34, dialCode: 34, phoneFormat: "+.. ... ... ..." },
    44: { ...unknownCountry, id: 44, dialCode: 44, phoneFormat: "+.. .... ......" },
  };
  const Telephone = page.get("TelephoneInput");
  let held = "";
  // Names onChange before its declaration, which works because nothing draws until both exist.
  const draw = (country: number | null) =>
    page.show(<Telephone value={held} {...{ country, countriesData, onChange }} />);
  let chosen: number | null = null;
  // Redraws at once with the reported text, as a real owner does, under the country chosen last.
  const onChange = vi.fn((text: string) => {
    held = text;
    void draw(chosen);
  });
  // The country is noted before the draw, because the draw itself can cause a change, and onChange
  // then draws with `chosen`. An empty number shows as a bare plus.
  const showUnder = async (country: number | null) => {
    chosen = country;
    await draw(country);
    await vi.waitFor(() => expect(input().value).toBe(held || "+"));
    return held;
  };
  /** As behind the Tab key, which selects all. */
  const typeAnew = async (keys: string) => {
    input().select();
    await userEvent.keyboard(keys);
  };

  expect(await showUnder(null)).toBe("");
  await typeAnew("07700 900555");
  expect(input().value).toBe("+07700900555");
  // The country turns the leading zero of the number typed at home into its code and sets the
  // groups.
  expect(await showUnder(44)).toBe("+44 7700 900555");
  // The null in the event's place tells the owner that the change came from the country and not
  // from a key.
  expect(onChange).toHaveBeenLastCalledWith("+44 7700 900555", null);
  // The ten digits after the code exceed the nine slots of this country's format, so they stand
  // without groups. They aren't lost: going back to 44 restores the number.
  expect(await showUnder(34)).toBe("+347700900555");
  expect(await showUnder(44)).toBe("+44 7700 900555");
  expect(await showUnder(null)).toBe("+447700900555");

  await showUnder(34);
  // Typed with a code of its own, the number doesn't take the code of the country set, 34, and
  // owner and field agree on it.
  await typeAnew("+44 7700 900555");
  expect([input().value, held]).toEqual(["+447700900555", "+447700900555"]);
  await userEvent.keyboard("{Backspace}6");
  expect(await showUnder(44)).toBe("+44 7700 900556");

  // A form holds a number as it has sent it.
  await typeAnew("07700 900555");
  // The owner now holds the same number without spaces. It still counts as typed here, so the next
  // country may change its code.
  held = "+447700900555";
  await draw(44);
  expect(await showUnder(34)).toBe("+347700900555");

  // Without a number the field shows the country's code and the blank slots of its format.
  await page.show(<Telephone value={null} disabled country={44} {...{ countriesData }} />);
  expect([input().disabled, input().value]).toEqual([true, "+44 ____ ______"]);
});

test("a number that wasn't typed here stays as its owner writes it, whatever country comes", async () => {
  const Telephone = page.get("TelephoneInput");
  const countriesData = { 43: { ...unknownCountry, dialCode: 43, phoneFormat: "+.. ... ......." } };
  const onChange = vi.fn();
  // The country's own numbers are laid out in groups, with 00 read as a plus and the bracketed
  // zero left out. Another country's number, one with a leading zero and one partly hidden by
  // asterisks keep their characters, apart from the plus put in front.
  for (const [value, shown] of [
    ["4915112345678", "+4915112345678"],
    ["015112345678", "+015112345678"],
    ["+43 (0)664 1234567", "+43 664 1234567"],
    ["00436641234567", "+43 664 1234567"],
    ["+43 66* ***4567", "+43 66* ***4567"],
  ]) {
    // The countries arrive only with the second draw, as when they load later than the form.
    await page.show(<Telephone {...{ value, onChange }} country={43} />);
    await page.show(<Telephone {...{ value, onChange, countriesData }} country={43} />);
    expect(input().value).toBe(shown);
  }
  // The new layout is for show alone; a report here would change a number nobody has touched.
  expect(onChange).not.toHaveBeenCalled();

  await userEvent.click(input());
  // The number with asterisks can't be continued, so the first key begins a new one behind the
  // country's code.
  await userEvent.keyboard("0");
  expect(onChange).toHaveBeenLastCalledWith("+43 0", expect.any(Event));
});

test("a number typed without a country, in a field that has been drawn anew since, follows the country", async () => {
  const Telephone = page.get("TelephoneInput");
  const countriesData = { 43: { ...unknownCountry, dialCode: 43, phoneFormat: "+.. ... ......." } };
  const onChange = vi.fn();
  // A plus before a zero is what typing without a country leaves behind. The new field has seen no
  // keys and can go by the value alone.
  const props = { value: "+06641234567", onChange, countriesData };
  await page.show(<Telephone {...props} />);
  await page.show(<Telephone {...props} country={43} />);
  expect(onChange).toHaveBeenLastCalledWith("+43 664 1234567", null);
});

test("pressing the clear button empties the field and leaves the focus in it", async () => {
  await page.show(<Owner of={page.get("INPUT")} value="abc" useClearButton tabIndex={0} />);
  // The field already has a value, so it is the focus that brings the button.
  expect(page.element.querySelector(".clear_input")).toBeNull();
  await userEvent.click(input());
  await userEvent.click(page.find(".clear_input"));
  expect(input().value).toBe("");
  expect(document.activeElement).toBe(input());
});

test("a field shows its value formatted until it is edited, and selects it all when asked to", async () => {
  const valueFormatForShow = (value: string) => `${value} USD`;
  const props = { value: "100", selectAllRange: true, valueFormatForShow };
  await page.show(<Owner of={page.get("InputField")} {...props} />);
  const shown = page.find(".value-wrapper");
  expect(shown.textContent).toBe("100 USD");
  await userEvent.click(input());
  // The formatted text stays in the page but takes up no room while the field is edited.
  expect(shown.offsetHeight).toBe(0);
  // The selection comes a little after the focus. Once it covers all three characters, the next
  // key replaces them.
  await vi.waitFor(() => expect(input().selectionEnd).toBe(3));
  await userEvent.keyboard("5");
  expect(input().value).toBe("5");
  input().blur();
  expect(shown.textContent).toBe("5 USD");

  input().focus();
  // Here a character arrives before the delayed selection. If the selection still came, the 8
  // would wipe out the text and leave one character instead of three.
  document.execCommand("insertText", false, "7");
  await wait(20);
  await userEvent.keyboard("8");
  expect(input().value).toHaveLength(3);

  // On a busy phone the next field is tapped before this one has selected its text.
  input().blur();
  input().focus();
  input().blur();
  await wait(20);
  // A selection that comes too late must not pull the focus back into a field already left.
  expect(document.activeElement).toBe(document.body);
});

test("the application's own keyboard gets the field in place of the focus", async () => {
  const shown = listenTo(page.facade, NotificationType.SHOW_CUSTOM_KEYBOARD);
  const hidden = listenTo(page.facade, NotificationType.HIDE_CUSTOM_KEYBOARD);
  const onFocus = vi.fn();
  await page.show(<Owner of={page.get("InputField")} value="1" useCustomKeyboard onFocus={onFocus} />);
  // The field gives its element an onChange method, through which the application's keyboard
  // reports what it has written.
  const element = input() as HTMLInputElement & { onChange(event: object): void };
  await userEvent.click(element);
  expect(shown).toEqual([element]);
  expect(document.activeElement).not.toBe(element);
  expect(onFocus).not.toHaveBeenCalled();

  element.value = "12";
  element.onChange({ target: element });
  await wait(0);
  expect(input().value).toBe("12");
  // Taking the field away while its keyboard is open must also send the keyboard away.
  await page.show(null);
  expect(hidden).toEqual([element]);
});

test("label and error belong to the control for assistive technology", async () => {
  const [Field, Input] = [page.get("FORM_FIELD"), page.get("INPUT")];
  // Owner stands between the form field and the input, so the link must reach a control that isn't
  // the direct child.
  await page.show(
    <Field label="Phone" showColon showError error="Too short">
      <Owner of={Input} />
    </Field>,
  );
  const label = page.find<HTMLLabelElement>("label");
  expect(label.textContent).toBe("Phone:");
  // The browser itself resolves `control`, so this holds only if the label really points to the
  // input.
  expect(label.control).toBe(input());
  expect(input().getAttribute("aria-invalid")).toBe("true");
  expect(document.getElementById(input().getAttribute("aria-describedby")!)?.textContent).toBe("Too short");
  await userEvent.click(label);
  expect(document.activeElement).toBe(input());

  // An error without showError isn't drawn.
  await page.show(<Field error="Too short">text</Field>);
  expect(page.element.textContent).not.toContain("Too short");
});

test("a refused select has the border of a refused input", async () => {
  const [Field, Input, Select] = [page.get("FORM_FIELD"), page.get("INPUT"), page.get("SELECT")];
  await page.show(
    [<Input />, <Select />].map((control) => (
      <Field showError error="Missing">
        {control}
      </Field>
    )),
  );
  // The expected colour is read from the error text itself, so the test holds under any theme. The
  // borders are polled because they may reach their colour only after a while.
  const colorOf = (box: string, side: "color" | "borderColor") => getComputedStyle(page.find(box))[side];
  const danger = colorOf(".FormField__error", "color");
  await expect.poll(() => colorOf(".Input", "borderColor")).toBe(danger);
  await expect.poll(() => colorOf(".Select__button", "borderColor")).toBe(danger);
});

test("a time is given as hours and minutes", async () => {
  const onChange = vi.fn();
  const Input = page.get("INPUT");
  // The seconds are cut from the value given.
  await page.show(<Input componentType="time" value="09:05:00" onChange={onChange} />);
  expect(input().value).toBe("09:05");
  await userEvent.fill(input(), "18:30");
  expect(onChange).toHaveBeenLastCalledWith("18:30", expect.any(Event));

  await page.show(null);
  await page.show(<Input componentType="time" onChange={onChange} />);
  input().focus();
  // With the hours alone there is no time to report, so leaving the field yields an object with
  // `typed` in place of a text.
  await userEvent.keyboard("08");
  input().blur();
  expect(onChange).toHaveBeenLastCalledWith({ typed: "" }, expect.any(Event));
});

// The owner is told once, on drawing, which character marks a blank slot. Laying out the empty
// mask isn't a change and must not be reported as one.
test.each([
  ["INPUT", { componentType: "mask", mask: "99-99" }, "_"],
  ["INPUT", { componentType: "mask", mask: "99-99", maskChar: "•" }, "•"],
  ["INPUT", { componentType: "tel" }, ""],
  ["SPLIT_INPUTS", { mask: "__-__" }, "_"],
])("%s with %j reports the mask character %j, and no change", async (key, props, maskChar) => {
  const Field = page.get(key);
  const [onMaskReport, onChange] = [vi.fn(), vi.fn()];
  await page.show(<Field {...props} {...{ onMaskReport, onChange }} />);
  expect(onMaskReport).toHaveBeenCalledExactlyOnceWith({ customEvent: true, maskChar });
  expect(onChange).not.toHaveBeenCalled();
});

test.each([
  ["INPUT", {}, "input"],
  ["INPUT", { componentType: "tel" }, "input"],
  ["INPUT", { componentType: "date" }, "input"],
  ["SELECT", {}, ".Select"],
  ["SELECT", { useSearch: true }, "input"],
])("the owner of %s with %j can give it the focus", async (key, props, selector) => {
  const Field = page.get(key);
  const componentRef = vi.fn();
  await page.show(<Field {...props} tabIndex={0} componentRef={componentRef} />);
  // The ref may be called more than once while drawing; the last call holds the current field.
  componentRef.mock.lastCall![0].focus();
  expect(document.activeElement).toBe(page.find(selector));
});
