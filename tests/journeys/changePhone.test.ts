/*
 * Drives the change-phone widget in a real page, from opening to the confirmed number. The helpers
 * at the top open the form, fill it and press its first button; the tests then compare three
 * things: what the page shows, which calls reached the server's side, and which commands the
 * widget gave its host. Faults and holds are laid on a call before the click that makes it. All
 * tests share the one journey, so a helper acts on whatever page that journey has open.
 */
import { expect, test } from "vitest";
import { useJourney } from "./support/journey";

const journey = useJourney();
const oldNumber = "+447700900123";
const newNumber = "+447700900555";
const sendCall = "POST v2/users/me/change/phone";

/**
 * The options come last in the spread, so a test can replace a default: the account without a
 * number passes the frame "desktop" in place of "phone".
 */
const openPhone = (options: object = {}) =>
  journey.openWidget({ widgetType: "change-phone", frame: "phone", ...options });
const enterNumber = async () => {
  await journey.page.getByLabel("Country").selectOption("United Kingdom");
  await journey.fill("New number", newNumber);
};
/**
 * Resolves with the click and not with the answer, so callers wait for the next step or message
 * themselves.
 */
const sendCodes = () => journey.page.getByRole("button", { name: "Send codes" }).click();
/**
 * Lists the numbers in the order they were sent, which shows both what was sent and how often.
 * Confirmations are not among them: the first test confirms twice and still expects two entries.
 */
const sentNumbers = () => journey.api.callsOf(sendCall).map(({ fields }) => fields.phoneNumber);

test("a player moves to a new phone number with the codes of both numbers", async () => {
  await openPhone();
  const { page } = journey;
  // The test has not clicked the field, so the focus has to come from opening the widget. It is
  // polled because it may arrive a little later than the form.
  await expect
    .poll(() => page.getByLabel("New number").evaluate((field) => field.matches(":focus")))
    .toBe(true);
  await enterNumber();
  // These keys go to whatever has the focus, so the field must still have it. They turn the final
  // 555 into 556, and the first codes go to a wrong number on purpose.
  await page.keyboard.press("Backspace");
  await page.keyboard.press("6");
  await sendCodes();
  await journey.tap("Start over");
  // Pressing through the field focuses it first, and the bare key after it relies on that. Ending
  // at 555 again proves that starting over kept the number 556 instead of clearing it.
  await page.getByLabel("New number").press("Backspace");
  await page.keyboard.press("5");
  await sendCodes();

  // Just one of the two codes is wrong, so a right code for the current number must not carry the
  // change alone. After the refusal only the wrong one is filled again, which needs the other to
  // have stayed.
  await journey.fill("Code sent to your new number", "000000");
  await journey.fill("Code sent to your current number", journey.sentCode(oldNumber));
  await page.getByRole("button", { name: "Confirm" }).click();
  await page.getByText("This code is not valid.").waitFor();

  await journey.fill("Code sent to your new number", journey.sentCode(newNumber));
  // The hold must be there before the click. While the confirmation waits, the player's token is
  // replaced and the host passes on the new one, so the answer reaches a widget whose login has
  // changed since it asked. The change must still be reported.
  const confirming = journey.api.faults.hold({ call: `${sendCall}/confirm` });
  await page.getByRole("button", { name: "Confirm" }).click();
  await confirming.arrived;
  const { operator } = journey.api;
  await journey.send("change-auth", { auth: operator.replaceToken(operator.findPlayer("river_mira")!) });
  confirming.release();
  const { data } = await journey.waitForCommand(/on-phone-number-changed/);
  // The host gets the number spaced for reading, while the operator and the sent calls have it as
  // +447700900555.
  expect(data.phoneNumber).toBe("+44 7700 900555");
  expect(sentNumbers()).toEqual(["+447700900556", newNumber]);
  expect(journey.api.operator.findPlayer("river_mira")?.details.phoneNumber).toBe(newNumber);
  // The widget is back at its first step: the new number has become the current one, and the field
  // for the next is empty.
  await page.getByRole("button", { name: "Send codes" }).waitFor();
  await expect.poll(() => page.getByLabel("Current number").inputValue()).toBe(newNumber);
  expect(await page.getByLabel("New number").inputValue()).toBe("");
});

test("among texts that run right to left, a number keeps its plus sign in front", async () => {
  await openPhone();
  await enterNumber();
  await sendCodes();
  await journey.page.getByText(newNumber).waitFor();
  await journey.changeLocale("he");
  // Measures where the first and the last character are drawn. The offsets are counted in the
  // whole text but set on the first child, so the number must lie in a single text node. For
  // +447700900555 they are 0 and 12.
  const [plus, end] = await journey.page.getByText(newNumber).evaluate((line) => {
    const range = document.createRange();
    return [0, line.textContent.length - 1].map((letter) => {
      // A start set behind the range's end moves the end along, so one range can serve for both
      // characters: it covers 0 to 1, then 12 to 13.
      range.setStart(line.firstChild!, letter);
      range.setEnd(line.firstChild!, letter + 1);
      return range.getBoundingClientRect().x;
    });
  });
  // In a right-to-left line a leading plus sign would by itself be drawn to the right of the
  // digits.
  expect(plus).toBeLessThan(end!);
});

test("an account without a number takes a first one; a refused number and a lost connection cost no step", async () => {
  await openPhone({ player: "OttoFolds", frame: "desktop" });
  const { page, api } = journey;
  // No country is chosen here, as the number brings its own code with the plus sign.
  await journey.fill("New number", newNumber);

  const source = { pointer: "/data/attributes/phone-number" };
  // The pointer ties the refusal to the number's field. The text must show in the page, and the
  // form must stay ready for the next try.
  api.faults.add({ call: sendCall, errors: [{ detail: "This number is taken.", source }] });
  await sendCodes();
  await page.getByText("This number is taken.").waitFor();

  api.faults.add({ call: sendCall, failure: "no-answer" });
  await sendCodes();
  await journey.waitForCommand(/Something went wrong/);

  await sendCodes();
  // The code of the lost answer went out, too; the newest is there when its field is.
  const code = page.getByLabel("Code sent to your new number");
  await code.waitFor();
  await journey.fill("Code sent to your new number", journey.sentCode(newNumber));
  // There is no current number to prove, so one code is enough.
  expect(await page.getByLabel("Code sent to your current number").count()).toBe(0);
  // This answer is lost as well, but Confirm is pressed just once: the widget has to find its own
  // way to reporting the change.
  api.faults.add({ call: `${sendCall}/confirm`, failure: "no-answer" });
  await page.getByRole("button", { name: "Confirm" }).click();
  await journey.waitForCommand(/on-phone-number-changed/);

  await page.getByRole("button", { name: "Cancel" }).click();
  await journey.waitForCommand(/on-close/);
});

test("a number typed as at home is that of the country chosen last, and is sent once", async () => {
  await openPhone();
  const { page, api } = journey;
  await journey.fill("New number", "07700 900555");
  // The number is read anew with each choice: 07700 900555 loses its leading zero and gets +44.
  // The detour through Spain must leave no trace in the result.
  for (const country of ["United Kingdom", "Spain", "United Kingdom"])
    await page.getByLabel("Country").selectOption(country);
  await expect.poll(() => page.getByLabel("New number").inputValue()).toBe("+44 7700 900555");

  // With the first call still open, a second click and the host's "ok" both try to send again. One
  // entry in the list means that neither got through.
  const sending = api.faults.hold({ call: sendCall });
  await journey.clickTwice(page.getByRole("button", { name: "Send codes" }));
  await journey.send("ok", { widgetType: "change-phone" });
  sending.release();
  await page.getByLabel("Code sent to your new number").waitFor();
  expect(sentNumbers()).toEqual([newNumber]);
});

test("numbers are read by what the server says of their country, which may be little or too much", async () => {
  await openPhone();
  const number = journey.page.getByLabel("New number");
  const shown = [];
  // Typing key by key sends each digit through the formatting, as a player would. The second
  // Dominican number comes out ungrouped, unlike the first. The Kazakh ones, one with a leading 8
  // and one without its first 7, must end up the same.
  for (const [country, typed] of [
    ["Spain", "612 345 678"],
    ["Dominican Republic", "809 555 1234"],
    ["Dominican Republic", "829 555 1234"],
    ["Kazakhstan", "8 701 234 56 78"],
    ["Kazakhstan", "01 234 56 78"],
  ] as const) {
    await journey.page.getByLabel("Country").selectOption(country);
    await number.fill("");
    await number.pressSequentially(typed);
    shown.push(await number.inputValue());
  }
  expect(shown).toEqual([
    "+34612345678",
    "+1-809-555-1234",
    "+18295551234",
    "+7 (701) 234-56-78",
    "+7 (701) 234-56-78",
  ]);
});

test("the error and the countries follow another language, and what was chosen and typed stays", async () => {
  await openPhone();
  await journey.fill("New number", "7700 900555");
  await sendCodes();
  await journey.shows("Please enter the number with its country code");
  await journey.changeLocale("de");
  await journey.shows("Bitte gib die Nummer mit ihrer Ländervorwahl ein");
  const { page } = journey;
  // The choice completes the number that was refused, 7700 900555 becoming +44 7700 900555, and
  // the error has to go with it.
  await page.getByLabel("Land").selectOption("Vereinigtes Königreich");
  await journey.changeLocale("en");
  await expect.poll(() => page.locator("option:checked").textContent()).toBe("United Kingdom");
  expect(await page.getByLabel("New number").inputValue()).toBe("+44 7700 900555");
  expect(await page.getByText("country code").count()).toBe(0);
});

test("the client's own texts show at once, in every language, and what was typed stays", async () => {
  await openPhone();
  await enterNumber();
  // The host's own text must win in both languages, while labels it did not replace follow the
  // language.
  await journey.send("change-converters", { converters: { "pw-change-phone-new-number": "Your mobile" } });
  await journey.shows("Your mobile");
  await journey.changeLocale("de");
  await journey.shows("Aktuelle Nummer");
  await journey.shows("Your mobile");

  // With the host's texts withdrawn, the built-in German label returns; finding the field by it is
  // the check.
  await journey.send("change-converters", { converters: {} });
  expect(await journey.page.getByLabel("Neue Nummer").inputValue()).toBe("+44 7700 900555");
});
