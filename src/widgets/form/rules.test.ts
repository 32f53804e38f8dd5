/*
 * Pins down the form's rules on plain objects, without setting up a widget or a model. Descriptors
 * as a server might send them are read into a page, and that page is then handed on to the
 * functions that follow dependencies, build the data to send, sort errors or list the items of a
 * select. Many cases are about untidy input, such as an empty string in place of a list, and about
 * which of several sources for a value wins.
 */
import { describe, expect, test } from "vitest";
import type { Dependency, FieldDescriptor } from "#registry/codes/formContract";
import { getSelectItems, hasCells, readFormatChars } from "./controls";
import { follow } from "./dependencies";
import { readAddresses, readButtons, readFields, type Surroundings } from "./scheme";
import { getButtonSendParametersData, getFormData, sortErrors } from "./sending";

/**
 * Neutral surroundings: nothing is preset, forced or specially defaulted. A test overrides only
 * what it is about, through the `more` argument of `read`.
 */
const around: Surroundings = {
  defaultValues: null,
  forceParameters: null,
  disablePasswordConfirmation: false,
  getSpecialDefaultValue: () => undefined,
};

/**
 * The second argument of readFields is the page as it was before, here with no descriptors and
 * with `values` as what the player had already entered.
 */
const read = (parameters: FieldDescriptor[], more: Partial<Surroundings> = {}, values = {}) =>
  readFields({ parameters }, { parameters: {}, values, held: {} }, { ...around, ...more });

describe("a scheme", () => {
  // Applies to a field by its type, not by its name, so it reaches any field of type "string" in a
  // test.
  const preset = (important = false) => ({
    defaultValues: [{ parameter: "type", parameterValue: "string", value: "preset", important }],
  });
  // The flags are passed on untouched, so a text such as "0" can be tried as well as a boolean.
  const choices = (...selected: unknown[]) => ({
    type: "select",
    multiOptions: selected.map((selected, index) => ({ value: `option ${index}`, label: "", selected })),
  });

  // A row holds the expected value, the field, the surroundings and what was typed before.
  // Together the rows give the order of precedence: special default, important preset, the
  // scheme's own value, what was typed, ordinary preset, and last the empty value of the type. A
  // checkbox's false doesn't count as a value of its own, so the preset true wins. Of the options,
  // a marked first one is taken, while a mark on the second alone leaves the field empty.
  test.each<[unknown, Partial<FieldDescriptor>, Partial<Surroundings>, string?]>([
    ["", {}, {}],
    [false, { type: "checkbox" }, {}],
    [null, { type: "date" }, {}],
    ["given", { value: "given" }, preset(), "typed"],
    ["typed", {}, preset(), "typed"],
    ["preset", {}, preset()],
    [
      true,
      { type: "checkbox", value: false },
      { defaultValues: [{ parameter: "name", parameterValue: "a", value: true }] },
    ],
    ["preset", { value: "given" }, preset(true)],
    ["cookie", {}, { ...preset(true), getSpecialDefaultValue: () => "cookie" }],
    ["option 0", choices(true, true), {}],
    ["", choices(false, true), {}],
    ["", choices("0"), {}],
  ])("starts a field with %j (%#)", (expected, field, more, typed) => {
    expect(read([{ name: "a", type: "string", ...field }], more, { a: typed }).values.a).toBe(expected);
  });

  test.each(["", {}, [null]])("takes %j for no buttons, no options and no dependencies", (slip) => {
    // One button remains even where the scheme names none, so the form can still be sent.
    expect(readButtons({ buttons: slip as never }, "Send").formButtons).toHaveLength(1);
    const field = { name: "a", type: "select", required: true, multiOptions: slip, depends: slip };
    const page = read([field as never, null as never]);
    // The same page is passed as before and after, so nothing has changed and no dependency may
    // alter a value.
    expect(follow(page, page).values).toEqual({ a: "" });
    // The list of a required select begins with an empty string, which the filter drops before the
    // comparison.
    expect(getSelectItems(page.parameters.a!, "", {} as never, "").filter(Boolean)).toEqual([]);
  });

  test("takes a list with a gap, written as a record, for a list", () => {
    const options = { 0: { value: "CZ", label: "" }, 2: { value: "DE", label: "" } };
    const fields = { 0: { name: "a" }, 2: { name: "b", type: "select", multiOptions: options } };
    const { formFields, parameters } = read(fields as never);
    // The gap at 1 is closed up: two entries remain, in the order of their keys.
    expect(formFields).toEqual(["a", "b"]);
    expect(parameters.b?.multiOptions).toHaveLength(2);
  });

  test('locks no button whose flag reads "0"', () => {
    // The text "0" is truthy in JavaScript, so a plain truth test would lock this button.
    const buttons = [{ name: "send", disabled: "0" as never }];
    expect(readButtons({ buttons }, "").buttons.send?.disabled).toBe(false);
  });

  test("has fields repeated, without what is forced on them, and the password only where that is wanted", () => {
    const { formFields, parameters } = read(
      [
        { name: "password", confirm: true },
        { name: "mail", confirm: true },
      ],
      {
        disablePasswordConfirmation: true,
        forceParameters: [{ parameter: "name", parameterValue: "mail", parameters: { disabled: true } }],
      },
    );
    // The repetition follows its field directly and is named with "_confirm". Forcing `disabled`
    // on mail leaves mail_confirm open to typing.
    expect(formFields).toEqual(["password", "mail", "mail_confirm"]);
    expect([parameters.mail?.disabled, parameters.mail_confirm?.disabled]).toEqual([true, false]);
  });

  test("fetches the countries for a telephone number that is read by one", () => {
    const needs = (field: object) => read([{ name: "phone", type: "tel", ...field }]).needResources;
    const depends = [{ name: "countryId", place: "telMask" }];
    // Countries are needed if a mask is set already or if a dependency can set one later. An empty
    // record of dependencies asks for nothing.
    const found = [{}, { depends: {} }, { telMask: 3 }, { depends }].map(needs);
    expect(found).toEqual([[], [], ["country"], ["country"]]);
  });

  test("replaces all three addresses or none", () => {
    const links = { self: [{ href: "https://a/2?x=1" }], prev: [{ href: "https://a/1?x=1" }] };
    // The query "?x=1" is cut off, and the address that isn't given becomes null so that no old
    // one lingers.
    expect(readAddresses({ links })).toEqual({
      formAction: null,
      formUrl: "https://a/2",
      formPrevUrl: "https://a/1",
    });
    // An action takes precedence over the links, which are then ignored altogether.
    expect(readAddresses({ links, attributes: { attributes: { action: "go" } } })).toEqual({
      formAction: "go",
      formUrl: null,
      formPrevUrl: null,
    });
    // Empty rather than three nulls: an act that names no address leaves the earlier ones in
    // force.
    expect(readAddresses({ attributes: {} })).toEqual({});
  });
});

describe("dependencies", () => {
  /** What becomes of the page when `a` changes. */
  function change(fields: FieldDescriptor[], before: object, a: unknown) {
    const parameters = Object.fromEntries(fields.map((field) => [field.name, field]));
    const page = { parameters, values: { a: "", ...before }, held: {} };
    // The two pages differ only in the value of `a`, which is the one change that follow has to
    // work from.
    return follow(page, { ...page, values: { ...page.values, a } });
  }
  // Without a condition a dependency copies the source's value; with one it yields whether the
  // condition holds. Here `required` becomes true for "DE".
  const ifGerman: Dependency = { name: "a", place: "required", condition: "equally", value: "DE" };

  test("hold for a field's repetition, too, but for its value", () => {
    // The second dependency names no place, so it goes to the value. With a = 3, both fields get
    // the mask 3, but only phone gets the value 3.
    const depends = [{ name: "a", place: "telMask" }, { name: "a" }];
    const act = read([{ name: "a" }, { name: "phone", confirm: true, depends }]);
    const { parameters, values } = follow(act, { ...act, values: { ...act.values, a: 3 } });
    expect([parameters.phone_confirm?.telMask, values]).toEqual([3, { a: 3, phone: 3, phone_confirm: "" }]);
  });

  test("run along a chain, and end in a circle that never agrees", () => {
    // Listed against the direction of the chain, so the result can't hang on the order of the
    // fields.
    const chain = [
      { name: "c", depends: [{ name: "b" }] },
      { name: "b", depends: [{ name: "a" }] },
    ];
    expect(change(chain, {}, 7).values).toEqual({ a: 7, b: 7, c: 7 });
    // Makes `a` the opposite of `c`, while `c` follows `a` by way of `b`. No values satisfy that,
    // so the test asks only that follow comes to an end with a boolean.
    const contrary = { name: "a", depends: [{ name: "c", condition: "unequal", value: true }] };
    expect(change([...chain, contrary], {}, true).values.a).toBeTypeOf("boolean");
  });

  // In the third row `c` hasn't changed, yet its value is copied, because the changed `required`
  // resets the field. In the last row "IT" leaves `required` undefined, which counts as no change
  // from false, and the typed text stays.
  test.each([
    ["a changed attribute empties the value", "DE", {}, [true, ""]],
    ["unless the field says no", "DE", { dontResetDependsValue: true }, [true, "typed"]],
    ["or copies it", "DE", { depends: [{ name: "c" }, ifGerman] }, [true, "copied"]],
    ["or the value is as new", "DE", { depends: [{ name: "a" }, ifGerman] }, [true, "DE"]],
    ["what stays false empties nothing", "IT", {}, [undefined, "typed"]],
  ])("%s", (_, a, field, expected) => {
    const { parameters, values } = change(
      [{ name: "b", depends: [ifGerman], ...field }],
      { b: "typed", c: "copied" },
      a,
    );
    expect([parameters.b?.required, values.b]).toEqual(expected);
  });

  test("of several sources for one place, the one that has changed counts", () => {
    // Only `a` changes, so its "new" wins although `c` stands later in the list.
    const depends = ["a", "c"].map((name) => ({ name }));
    expect(change([{ name: "b", depends }], { b: "typed", c: "other" }, "new").values.b).toBe("new");
  });
});

test("a send carries files, the skin and texts for what is empty, and leaves out what isn't used", () => {
  const act = read([
    { name: "picked", type: "file" },
    { name: "takenBack", type: "file" },
    { name: "middleName", type: "text" },
    { name: "skin", subtype: "skinKey" },
    { name: "language", subtype: "notificationLang" },
    { name: "terms", unUse: true },
  ]);
  // A file's content lies under the field's name plus "Image", while the field itself holds the
  // file name. Content without a file name, as for takenBack, is sent as an empty text.
  const values = { ...act.values, picked: "id.png", pickedImage: "data:", takenBackImage: "data:" };
  // Neither language nor terms is expected; toEqual would also accept them as undefined.
  expect(getFormData({ ...act, values }, { getCountry: () => null, skinKey: "harbour" })).toEqual({
    picked: "data:",
    takenBack: "",
    middleName: "",
    skin: "harbour",
  });
});

test("a button's parameters come from client, form and fields, and their errors go back to the fields", () => {
  // `place` says where to look and `origin` what to take there; without an origin it is the
  // field's value. The button's method is POST, but the first parameter asks for GET and so lands
  // in urlData. An unknown place gives null, while a real false stays false.
  const { sendData, urlData, mapNameToPlace } = getButtonSendParametersData(
    [
      { name: "code", place: "formAttributes", origin: "token", sendingType: "GET" },
      { name: "client", place: "clientAttributes", origin: "clientId" },
      { name: "firstWish", place: "nick" },
      { name: "caption", place: "nick", origin: "label" },
      { name: "lost", place: "nowhere", origin: "label" },
      { name: "isLocked", place: "nick", origin: "disabled" },
    ],
    "POST",
    {
      ...read([{ name: "nick", label: "Nick", value: "nora", disabled: false }]),
      clientId: "c1",
      formToken: "t1",
    },
  );
  expect([urlData, sendData]).toEqual([
    { code: "t1" },
    { client: "c1", firstWish: "nora", caption: "Nick", lost: null, isLocked: false },
  ]);
  // The first pointer is in snake case and names a parameter, so first_wish leads by way of
  // firstWish to nick. The second names a field directly.
  const errors = ["a/first_wish", "a/lastName"].map((pointer) => ({ detail: "No", source: { pointer } }));
  const act = read([{ name: "nick" }, { name: "lastName" }]);
  expect(Object.keys(sortErrors({ errors }, act, mapNameToPlace).byField)).toEqual(["nick", "lastName"]);
});

test("the preferred currency is chosen from other currencies than any other, which has all where none is for tables", () => {
  // Bitcoin may be preferred but is only for exchange, which keeps it out of the preferred
  // currencies. It has no full name, so its code is shown. toMatchObject also compares the length
  // of arrays, so a surplus item would fail.
  const euro = { isoCode: "EUR", fullName: "Euro", allowAsPreferred: true };
  const bitcoin = { isoCode: "BTC", allowAsPreferred: true, onlyForExchange: true, allowTableCreation: true };
  const items = (name: string, currencyList: unknown = [euro, bitcoin]) =>
    getSelectItems(
      { name, resourceType: "currency", required: true },
      "EUR",
      {
        currencyList: currencyList as never,
        countries: null,
        affiliateBonusCode: null,
      },
      "None",
    );
  expect(items("preferredCurrencyIso")).toMatchObject(["", { text: "Euro", selected: true }]);
  expect(items("table")).toMatchObject(["", { text: "BTC", selected: false }]);
  // The euro isn't allowed for tables, but with no such currency in the list the restriction is
  // dropped.
  expect(items("table", [euro])).toMatchObject(["", { text: "Euro", selected: true }]);
});

test("a choice that comes back as a text is shown as chosen, and no choice is", () => {
  const multiOptions = [0, 3].map((value) => ({ value, label: `No. ${value}` }));
  const lists = { currencyList: null, countries: null, affiliateBonusCode: null };
  const chosen = (value: unknown) =>
    getSelectItems({ name: "level", required: true, multiOptions } as never, value, lists, "None").flatMap(
      (item) => {
        // The leading item is an empty string, from which both names are read as undefined, so it
        // adds nothing.
        const { selected, text } = item as { selected?: boolean; text?: string };
        return selected ? [text] : [];
      },
    );
  // The option 0 is the delicate one: a loose comparison would take "" for 0 and show a choice
  // nobody made.
  expect(["3", 3, 0, "", null].map(chosen)).toEqual([["No. 3"], ["No. 3"], ["No. 0"], [], []]);
});

test("slips in a mask leave a field that can be used", () => {
  // The unquoted text isn't valid JSON; the result is undefined instead of an exception.
  expect(readFormatChars("{9: digits}")).toBeUndefined();
  expect(hasCells({ name: "pin", subtype: "splitInputs" })).toBe(false);
});
