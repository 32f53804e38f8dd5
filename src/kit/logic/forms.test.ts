/*
 * Checks how a single field is validated, how its value becomes the text that is sent, and how
 * labels, placeholders and selected choices are found, then repeats the first two for a whole form
 * through FormComponentHelper. The single functions take a field that carries its own value; the
 * helper takes a list of names, with parameters and values in separate maps, and joins them by
 * name. Fixtures are spread into new objects wherever a case changes something, so one case
 * doesn't affect another.
 */
import { expect, test } from "vitest";
import * as AttrSubTypeType from "#registry/codes/AttrSubTypeType";
import * as FieldType from "#registry/codes/FieldType";
import * as ValidationErrorType from "#registry/codes/ValidationErrorType";
import { unknownCountry } from "#services/records";
import { FormComponentHelper } from "./FormComponentHelper";
import { getErrorLabel, getFieldPlaceholder, selectItems } from "./formFields";
import { dateToSend, type FormField, findFieldError, isSent, valueToSend } from "./formRules";
import { phoneNumberToSend } from "./telephone";

const {
  FIELD_REQUIRED,
  CAPTCHA_NOT_PASSED,
  CONFIRM_MISMATCH,
  COUNTRY_CODE_MISSING,
  NO_DATE,
  RULES_NOT_CONFIRMED,
} = ValidationErrorType;
const required = { name: "field", required: true };
/**
 * Three of the four places are filled. The mask character left in the value shows that it is half
 * typed.
 */
const masked = { ...required, mask: "__-__", maskChar: "_", value: "12-_4" };
/**
 * Seven places, six before the hyphen and one behind it. The values used with it leave the hyphen
 * out, so "1234567" is full and "123" leaves four places open.
 */
const cells = { ...required, subtype: AttrSubTypeType.SPLIT_INPUTS, mask: "______-_", maskChar: "_" };
/**
 * confirmField names a key of this map. A key that it lacks, such as "missing", compares as
 * nothing.
 */
const fields = {
  password: { name: "password", value: "a" },
  account: { name: "account", value: "DE89 1234" },
  card: { name: "card", mask: "9999-9999", value: "1234-5678" },
  phone: { name: "phone", type: FieldType.TEL, value: "+7 (916) 123-45-67" },
  nick: { name: "nick", value: "Nora K" },
  pin: { name: "pin", type: FieldType.PASSWORD, value: "12 34" },
};

// Some titles read on from the row above, such as "the same as a password", so a row can't be
// moved alone. Neighbours often differ in one property: a single blank fails as text but passes as
// a password, and false gives another error once the subtype is RULES_CONFIRMATION.
test.each<[string, FormField, string | null]>([
  ["empty", { ...required, value: "" }, FIELD_REQUIRED],
  ["only blanks", { ...required, value: " " }, FIELD_REQUIRED],
  ["the same as a password", { ...required, type: FieldType.PASSWORD, value: " " }, null],
  ["0 in a required field", { ...required, value: 0 }, FIELD_REQUIRED],
  ["a box that isn't ticked", { ...required, value: false }, FIELD_REQUIRED],
  [
    "one that accepts terms",
    { ...required, value: false, subtype: AttrSubTypeType.RULES_CONFIRMATION },
    RULES_NOT_CONFIRMED,
  ],
  ["filled", { ...required, value: "x" }, null],
  ["unused", { ...required, unUse: true }, null],
  ["a captcha without an answer", { name: "captcha", type: FieldType.CAPTCHA }, CAPTCHA_NOT_PASSED],
  ["a mask that is partly filled", masked, FIELD_REQUIRED],
  ["the same in a field that may stay empty", { ...masked, required: false }, null],
  ["a phone number that is shorter than others", { ...required, type: FieldType.TEL, value: "+7 (91" }, null],
  [
    "one that is typed as at home, without a country",
    { name: "phone", type: FieldType.TEL, value: "+07700900555" },
    COUNTRY_CODE_MISSING,
  ],
  ["cells that are partly filled", { ...cells, value: "123" }, FIELD_REQUIRED],
  ["cells that are full", { ...cells, value: "1234567" }, null],
  ["a time without AM or PM", { name: "from", type: "time", value: { typed: "" } }, FIELD_REQUIRED],
  ["a text in place of a date", { name: "born", type: FieldType.DATE, value: { typed: "3/16/90" } }, NO_DATE],
  ["a repeated value, with a blank behind it", { ...required, confirmField: "password", value: "a " }, null],
  [
    "another value than the one to repeat",
    { ...required, confirmField: "password", value: "b" },
    CONFIRM_MISMATCH,
  ],
  ["a number without its blanks", { ...required, confirmField: "account", value: "DE891234" }, null],
  ["one without those of its mask", { ...required, confirmField: "card", value: "12345678" }, null],
  [
    "one that came with blanks",
    { name: "again", type: FieldType.TEL, confirmField: "phone", value: "+79161234567" },
    null,
  ],
  ["a name without its blank", { ...required, confirmField: "nick", value: "NoraK" }, CONFIRM_MISMATCH],
  [
    "a password without its blank",
    { name: "again", type: FieldType.PASSWORD, confirmField: "pin", value: "1234" },
    CONFIRM_MISMATCH,
  ],
  ["nothing repeated of nothing", { ...required, confirmField: "missing" }, null],
])("a field's error: %s", (_, field, error) => {
  expect(findFieldError(field, fields)).toBe(error);
});

test("a form may accept masks that are partly filled", () => {
  // Without the option this same field gives FIELD_REQUIRED in the table above. The map may be
  // empty because the field has no confirmField.
  expect(findFieldError(masked, {}, { allowIncomplete: true })).toBeNull();
});

/**
 * The eleven dots take the dial code and ten more digits: 7, 916, 123, 45, 67. The id is what
 * telMask refers to further down.
 */
const russia = { ...unknownCountry, id: 5, dialCode: 7, phoneFormat: "+. (...) ...-..-.." };

// With a country, a value that holds nothing beyond the dial code counts as empty; without one,
// "+7" is kept. A plus sign is passed on but not added, so the number 79161234567 comes out as
// bare digits.
test.each([
  ["+7 (916) 123-45-67", russia, "+79161234567"],
  ["+7 (___) ___-__-__", russia, ""],
  ["+7", null, "+7"],
  ["+", null, ""],
  [79161234567, russia, "79161234567"],
  [null, russia, ""],
])("the phone number %j is sent as %j", (value, country, sent) => {
  expect(phoneNumberToSend(value, country)).toBe(sent);
});

test("what a form sends", () => {
  const options = {
    getCountry: (id: unknown) => (id === 5 ? russia : null),
    locale: "cs",
    sendSystemNotifications: false,
    allowSendNotificationLanguage: true,
  };
  // The value differs from the locale in the options, so the result shows which of the two was
  // sent.
  const language = { name: "language", subtype: AttrSubTypeType.NOTIFICATION_LANG, value: "en" };
  const system = {
    name: "system",
    type: FieldType.HIDDEN,
    subtype: AttrSubTypeType.SEND_SYSTEM_NOTIFICATIONS,
    value: true,
  };
  expect(valueToSend(language, options)).toBe("cs");
  expect(valueToSend(system, options)).toBe(false);
  const consent = { ...options, sendSystemNotifications: true };
  const box = { ...system, type: FieldType.CHECKBOX, value: false };
  const choice = { ...system, type: FieldType.RADIO, value: "no" };
  // A visible box or radio button sends the player's own choice, even against the option. The
  // hidden copy holds false as well, so its true can come from nowhere but
  // sendSystemNotifications.
  const offers = [box, choice, { ...box, hidden: true }];
  expect(offers.map((field) => valueToSend(field, consent))).toEqual([false, "no", true]);
  // The empty result proves that the country was looked up by telMask: with no country, "+7" would
  // be sent as it is.
  expect(valueToSend({ name: "phone", type: FieldType.TEL, telMask: 5, value: "+7" }, options)).toBe("");
  // Blanks at the ends go and the one inside stays. A password, two cases further on, keeps even
  // the outer ones, since they may belong to it.
  expect(valueToSend({ name: "nick", value: " Nora K " }, options)).toBe("Nora K");
  expect(valueToSend({ name: "licence", mask: "****", value: "AB " }, options)).toBe("AB");
  expect(valueToSend({ name: "secret", type: FieldType.PASSWORD, value: " a " }, options)).toBe(" a ");
  expect(isSent(language, options)).toBe(true);
  expect(isSent(language, { ...options, allowSendNotificationLanguage: false })).toBe(false);
  // Months count from 0 in a Date, so 10 is November. The date is midnight local time; formatting
  // it in UTC would give the day before in zones east of it.
  expect([dateToSend(new Date(2015, 10, 3)), dateToSend(null)]).toEqual(["2015-11-03", ""]);
});

test("labels and placeholders come from the field or from its text keys", () => {
  // Returns the key inside the text, so that an expected value tells which key was asked for.
  const getText = (key: string) => `text of ${key}`;
  const field = { name: "nick", labelKey: "nick-name" };
  expect(getErrorLabel(field, getText)).toBe("text of nick-name");
  // An errorKey goes before the labelKey, and in the next case a ready label does, too, without
  // any lookup.
  expect(getErrorLabel({ ...field, errorKey: "nick-error" }, getText)).toBe("text of nick-error");
  expect(getErrorLabel({ ...field, label: "Nick" }, getText)).toBe("Nick");
  expect(getFieldPlaceholder(field, getText)).toBe("text of nick-placeholder");
  expect(getFieldPlaceholder({ ...field, usePlaceholder: false }, getText)).toBeUndefined();
});

test("a select marks the choices that its value names, number or text apart", () => {
  const items = [{ value: 1 }, { value: 2 }];
  const selected = (value: unknown) => selectItems({ name: "s", items, value }).map((item) => item.selected);
  // One value or a list of them may be given. The comparison is strict: "1" doesn't select the
  // item whose value is 1.
  expect([selected([2]), selected(1), selected("1")]).toEqual([
    [false, true],
    [true, false],
    [false, false],
  ]);
});

test("a form in three maps is checked and collected", () => {
  const helper = new FormComponentHelper();
  // "town" has a value but no parameters, "unknown" has neither, and "unused" is switched off
  // although it is required and filled.
  const names = ["nick", "town", "birthday", "unknown", "unused"];
  const parameters = {
    nick: { name: "nick", required: true },
    birthday: { name: "birthday", type: FieldType.DATE },
    unused: { name: "unused", required: true, unUse: true },
  };
  const values = { nick: " ", town: " Leeds ", birthday: new Date(2000, 0, 2), unused: "x" };
  expect(helper.getFormErrors(names, parameters, values)).toEqual({ nick: FIELD_REQUIRED });
  // A field with an error is still collected, here as the empty text. toEqual passes over
  // properties that are undefined, so this doesn't tell a missing "unknown" from an undefined one.
  expect(helper.getFormData(names, parameters, values)).toEqual({
    nick: "",
    town: "Leeds",
    birthday: "2000-01-02",
  });
  // A text in a date field isn't parsed or rewritten; it goes out as it came.
  expect(helper.getFormData(["birthday"], parameters, { birthday: "2.1.2000" })).toEqual({
    birthday: "2.1.2000",
  });
});

test("a form in three maps demands a required confirmation, also of a field that is empty", () => {
  // There is no name inside these parameters, and none at all for "password"; the key has to be
  // enough.
  const parameters = { again: { required: true, confirmField: "password" } };
  const check = (password: string, again: string) =>
    new FormComponentHelper().getFormErrors(["password", "again"], parameters, { password, again }).again;
  // Two empty texts do match, yet the required check wins. Once both are "a", the field has no
  // entry among the errors.
  expect([check("", ""), check("a", "b"), check("a", "a")]).toEqual([
    FIELD_REQUIRED,
    CONFIRM_MISMATCH,
    undefined,
  ]);
});
