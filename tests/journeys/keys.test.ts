/*
 * Works three widgets by keyboard, so that a step that needs a mouse fails here. Some helpers walk
 * the focus with Tab until it stands on the wanted element, then type or press there; another
 * checks where the focus went by itself after a step. A key goes to whatever the step before has
 * left focused, so the order of the steps matters. Outcomes are read from the widget's commands
 * and from the player's record.
 */
import type { Locator } from "playwright";
import { expect, test } from "vitest";
import { TAP_TIME } from "#framework/requests/GuardedChanges";
import * as TfaType from "#registry/codes/TfaType";
import { useJourney } from "./support/journey";

const journey = useJourney();
/**
 * Looked up on each call, so that the balance before and after a payment is the one of that
 * moment.
 */
const player = () => journey.api.operator.findPlayer("river_mira")!;
const button = (name: string | RegExp) => journey.page.getByRole("button", { name });
const field = (name: string | RegExp) => journey.page.getByRole("textbox", { name });

/**
 * isVisible answers at once instead of waiting, which suits a loop that presses on when the answer
 * is no.
 */
const hasFocus = (place: Locator) => place.and(journey.page.locator(":focus")).isVisible();

/** Each step leaves the focus somewhere in the widget. */
async function press(keys: string) {
  // The names are split at blanks, so the blank key itself has to be written as "Space".
  for (const key of keys.split(" ")) {
    await journey.page.keyboard.press(key);
    await journey.settle();
    await expect.poll(() => journey.page.evaluate(() => document.activeElement!.tagName)).not.toBe("BODY");
  }
}

async function goTo(place: Locator, key = "Tab") {
  // The focus is checked ahead of the first key, so a place that has it already costs none. After
  // 40 keys in vain the next check fails the test, which would otherwise go round for ever.
  for (let steps = 0; !(await hasFocus(place)); steps++) {
    expect(steps, `${place} can't be reached`).toBeLessThan(40);
    await journey.page.keyboard.press(key);
  }
}

async function type(place: Locator, text: string) {
  await goTo(place);
  await journey.page.keyboard.type(text);
}

async function pressAt(place: Locator, key = "Enter") {
  await goTo(place);
  await press(key);
}

/** Where the player can go on without another key, once the form waits for nothing. */
const landsOn = (place: Locator) =>
  expect.poll(() => hasFocus(place.and(journey.page.locator(":not([readonly])")))).toBe(true);

test("a deposit by card", async () => {
  await journey.open({ widgetType: "cashier", setUp: "Deposit" });
  await pressAt(button("Express"));
  await landsOn(button("Express"));
  // The name has to match exactly, since "Card" would also find methods such as "Gift card".
  await goTo(journey.page.getByRole("button", { name: "Card", exact: true }), "Shift+Tab");
  await press("Space");
  await goTo(journey.page.getByRole("combobox", { name: "Credited in" }));
  await journey.page.keyboard.type("EUR");
  await type(field("Amount"), "25");
  await press("Enter");
  await landsOn(field("Card number"));
  await journey.page.keyboard.type("4000123412341234");
  await type(field("Name on the card"), "Mira");
  await type(field("Valid until"), "1230");
  const before = player().balance.EUR!.available;
  await goTo(button("Deposit now"));
  // Held for 1.5 seconds.
  for (let repeats = 0; repeats < 50; repeats++) {
    // A further "down" without an "up" between counts as the repeat of a held key: one press and
    // 49 repeats.
    await journey.page.keyboard.down("Enter");
    await journey.page.waitForTimeout(30);
  }
  await press("Enter");
  await journey.waitForCommand(/made-deposit/);
  // 25 euros are 2500 in the balance, and a second payment out of the held key would have added
  // another 2500.
  expect(player().balance.EUR!.available).toBe(before + 2500);
});

test("a registration", async () => {
  await journey.open({ widgetType: "registration-form", frame: "phone" });
  await landsOn(field(/Nickname/));
  await journey.page.keyboard.type("new_nora");
  await type(field(/E-mail/), "nora@example.com");
  await type(field("Password"), "ace-of-clubs");
  await type(field(/Repeat|Confirm/), "ace-of-clubs");
  await press("Enter");
  await journey.shows("About you");
  await landsOn(field(/First name/));
  await journey.page.keyboard.type("Nora");
  const country = journey.page.getByRole("combobox", { name: /Country/ });
  await goTo(country);
  await journey.page.keyboard.type("germ");
  await press("Enter");
  await pressAt(journey.page.getByRole("link", { name: "I accept the terms of use" }));
  await journey.waitForCommand(/open-link.*pages\/terms/);
  await pressAt(journey.page.getByRole("checkbox", { name: /I accept/ }), "Space");
  // So soon after "Next", it would count as a second tap there.
  await journey.page.waitForTimeout(TAP_TIME);
  await pressAt(button("Create account"));
  await journey.waitForCommand(/on-register/);
});

test("two-factor protection, on and off", async () => {
  await journey.open({ widgetType: "tfa-settings", frame: "phone" });
  await goTo(journey.page.getByRole("radio").first());
  await pressAt(journey.page.getByRole("radio", { name: /SMS/ }), "Space");
  await pressAt(button("Continue"));
  await landsOn(button("Send code"));
  await press("Enter");
  await landsOn(field(/code/i));
  await journey.page.keyboard.type(journey.sentCode("+447700900123"));
  await press("Enter");
  await journey.shows("The code is right.");
  await press("Enter");
  const toggle = journey.page.getByRole("switch", { checked: true });
  await landsOn(toggle);
  // Switching the protection off takes a new code too, so the steps from "Send code" on come a
  // second time.
  await press("Space");
  await landsOn(button("Send code"));
  await press("Enter");
  await landsOn(field(/code/i));
  await journey.page.keyboard.type(journey.sentCode("+447700900123"));
  await press("Enter");
  await landsOn(journey.page.getByRole("radio").first());
  expect(player().tfaType).toBe(TfaType.UNKNOWN);
});
