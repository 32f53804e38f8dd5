/*
 * Runs the whole widget through its notifications and checks what leaves it: calls to the
 * operator, messages to the host, errors shown and the state of its models. Before each test a new
 * widget is opened on a fake clock, and the shared variables are pointed at it. A test brings the
 * user details, sends what the player would do, and answers the waiting calls one by one. Because
 * a call stays open until it is answered, a test can slip a reset or more typing in between.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { createWidget } from "#shell/testing";
import ChangePhoneInitializer from "./index";
import type { PokerWidgetChangePhoneScreenModel, PokerWidgetChangePhoneTimerModel } from "./models";

/**
 * Spaced as the field shows it. The operator is sent "+447700900555", while the host is told this
 * spelling.
 */
const newNumber = "+44 7700 900555";
/**
 * The end of the pointer decides where an error lands: at("phoneNumber", "Taken") comes back as
 * errors.phoneNumber = "Taken" on the screen model.
 */
const at = (field: string, detail: string) => ({ detail, source: { pointer: `/data/attributes/${field}` } });
const refused = { errors: [at("phoneNumber", "Taken")] };

let widget: ReturnType<typeof createWidget>;
let calls: typeof widget.calls;
let shownErrors: unknown[];
let answer: typeof widget.answer;
let send: (name: string, body?: unknown) => void;
let screen: PokerWidgetChangePhoneScreenModel;
let timer: PokerWidgetChangePhoneTimerModel;

const loadDetails = (phoneNumber: string | null) => widget.loadDetails({ phoneNumber });

/**
 * The empty answer accepts the number, and that moves the screen to the step for the codes.
 */
async function askForCodes() {
  send("WA_CH_PH_CHANGE_NEW_PHONE_NUMBER", newNumber);
  send("WA_CH_PH_SEND_NEW_PHONE");
  await answer({});
}

/** For an account without a number. */
async function enterCode() {
  // A null number becomes "" on the screen, so the new number's code is enough for the "ok" below.
  // The codes request is left unanswered for the test to deal with.
  loadDetails(null);
  await askForCodes();
  send("WA_CH_PH_CHANGE_NEW_PHONE_CODE", "222222");
  send("WA_OK");
}

beforeEach(() => {
  // Comes before the widget is created, so that any time it reads is the fake one.
  vi.useFakeTimers();
  widget = createWidget(ChangePhoneInitializer, [
    "changePhone",
    "changePhoneValidateCodes",
    "getUserDetails",
  ]);
  ({ calls, shownErrors, answer } = widget);
  // The screen waits for countries and user details. With the countries set here, loadDetails is
  // all a test needs to make it ready.
  widget.client.setCountries([]);
  const opened = widget.open();
  send = opened.send;
  screen = opened.getModel("POKER_WIDGET_CHANGE_PHONE_SCREEN_MODEL");
  timer = opened.getModel("POKER_WIDGET_CHANGE_PHONE_TIMER_MODEL");
});

afterEach(() => {
  vi.useRealTimers();
});

test("the host's ok leads through both steps, with both codes for an account that has a number", async () => {
  loadDetails("+447700900123");
  // No new number has been typed yet, so "ok" has nothing to submit.
  send("WA_OK");
  expect(calls).toEqual([]);

  send("WA_CH_PH_CHANGE_NEW_PHONE_NUMBER", newNumber);
  send("WA_OK");
  // Sent while the first request is still open; the check below finds a single changePhone call.
  send("WA_OK");
  await answer({});
  send("WA_CH_PH_CHANGE_NEW_PHONE_CODE", "222222");
  // This account has a number, so the new code alone doesn't submit; the old one has to be there
  // too.
  send("WA_OK");
  expect(calls).toEqual([["changePhone", { phoneNumber: "+447700900555" }]]);

  send("WA_CH_PH_CHANGE_OLD_PHONE_CODE", "111111");
  send("WA_OK");
  expect(calls[1]).toEqual(["changePhoneValidateCodes", { newPhoneCode: "222222", oldPhoneCode: "111111" }]);
  await answer({ data: { attributes: {} } });
  expect(widget.messages()).toEqual([
    ["on-phone-number-changed", { widgetType: "change-phone", data: { phoneNumber: newNumber } }],
  ]);
  // After a success the form is cleared and the screen stays unready until fresh details arrive.
  expect(screen.getScreenReady()).toBe(false);

  loadDetails("+447700900555");
  expect(screen.getData()).toMatchObject({
    screenReady: true,
    state: "change-phone",
    currentNumber: "+447700900555",
    newNumber: "",
  });
  expect(timer.getResendWaitTime()).toBe(0);
});

const confirmed = { data: { attributes: { phoneNumber: "+447700900555" } } };
const emptyForm = () => widget.facade.executeCommand("PokerWidgets--change-phone--WIDGET_RESET_CMD");

// In each row, "meanwhile" runs between sending the codes and the first answer, and "left" is the
// new number and country id expected at the end. In the first two rows the field no longer holds
// the number that was sent, so the form is left as it is: country 3, chosen after the reset,
// survives. In the last rows the answer is lost, and the second reply is the player's record,
// where another spelling of the same number counts as success.
test.each([
  {
    when: "after a new token",
    meanwhile: async () => {
      await emptyForm();
      send("WA_CH_PH_CHANGE_COUNTRY_ID", 3);
    },
    answers: [confirmed],
    left: ["", 3],
  },
  {
    when: "when the player is about another number",
    meanwhile: () => send("WA_CH_PH_CHANGE_NEW_PHONE_NUMBER", "+49 170"),
    answers: [confirmed],
    left: ["+49 170", 0],
  },
  ...["+447700900555", "447700900555", "+44 7700 900-555", "00447700900555"].map((phoneNumber) => ({
    when: `never, though the record has it as ${phoneNumber}`,
    meanwhile: undefined,
    answers: [new Error("lost"), { data: { attributes: { phoneNumber } } }],
    left: ["", 0],
  })),
])("the host hears of a new number whose answer comes $when", async ({ meanwhile, answers, left }) => {
  await enterCode();
  await meanwhile?.();
  for (const reply of answers) await answer(reply);
  expect(widget.messages().map(([, body]) => body.data)).toEqual([{ phoneNumber: newNumber }]);
  expect([screen.getNewNumber(), screen.getCountryId()]).toEqual(left);
  expect(shownErrors).toEqual([]);
});

// A reply that fits the typed number, be it in national form, masked or without a number, leaves
// the typed spelling in place. "+44 77** ***777" can't be the number ending in 555, so the host
// gets the operator's text instead.
test.each([
  ["+44 7700 900555", newNumber],
  ["07700/900555", newNumber],
  ["+44 77** ***555", newNumber],
  [undefined, newNumber],
  ["+447700900777", "+447700900777"],
  ["+44 77** ***777", "+44 77** ***777"],
])("where the operator answers that it has saved %s, the host hears of %s", async (saved, told) => {
  await enterCode();
  await answer({ data: { attributes: { phoneNumber: saved } } });
  expect(widget.messages().map(([, body]) => body.data)).toEqual([{ phoneNumber: told }]);
});

test("a refused code is told though a new token has taken its field away", async () => {
  await enterCode();
  await emptyForm();
  // The reset has brought back the first step, which has no code field to put the error at, so its
  // text is shown on its own.
  await answer({ errors: [at("new-phone-code", "Wrong code")] });
  expect(shownErrors).toEqual([{ text: "Wrong code" }]);
});

test("an account without a number needs the new number's code only", async () => {
  await enterCode();
  expect(calls[1]).toEqual(["changePhoneValidateCodes", { newPhoneCode: "222222" }]);
});

// Only an error that points to a field of the current step goes into "errors". One without a
// pointer, or for "captcha", is shown as text, and a failure without any details gets the general
// text.
test.each([
  { reply: refused, errors: { phoneNumber: "Taken" }, shown: [] },
  {
    reply: { errors: [{ detail: "Closed", source: {} }, at("captcha", "Missing"), ...refused.errors] },
    errors: { phoneNumber: "Taken" },
    shown: [{ text: "Closed" }, { text: "Missing" }],
  },
  {
    reply: new Error("offline"),
    errors: null,
    shown: [{ text: "pw-change-phone-request-failed" }],
  },
])("a refused number keeps the step and says why: $errors $shown", async ({ reply, errors, shown }) => {
  loadDetails(null);
  send("WA_CH_PH_CHANGE_NEW_PHONE_NUMBER", newNumber);
  send("WA_CH_PH_SEND_NEW_PHONE");
  await answer(reply);
  expect(screen.getData()).toMatchObject({ state: "change-phone", newNumber, errors });
  expect(shownErrors).toEqual(shown);
  // The second call proves that a failed request doesn't block the next one.
  send("WA_CH_PH_SEND_NEW_PHONE");
  expect(calls).toHaveLength(2);
});

test("the codes can be sent again when the wait is over by the clock", async () => {
  loadDetails(null);
  await askForCodes();
  // Moving the clock isn't enough: the remaining time is read after the periodic notification. At
  // 59.6 of 60 seconds about 0.4 is left, hence the comparison that allows for rounding.
  const tickAfter = (seconds: number) => {
    vi.advanceTimersByTime(seconds * 1000);
    widget.notify("POKER_WIDGET_ON_PERIODIC");
    return timer.getResendWaitTime();
  };
  expect(timer.getResendWaitTime()).toBe(60);
  expect(tickAfter(59.6)).toBeCloseTo(0.4);
  expect(tickAfter(0.4)).toBe(0);
  expect(timer.getSendCodesTime()).toBe(0);

  await askForCodes();
  // The clock goes back an hour after the codes were sent. Plain subtraction would give a wait of
  // 3660 seconds; it has to stay at 60 and run out 60 seconds later.
  vi.setSystemTime(Date.now() - 3_600_000);
  expect(tickAfter(0)).toBe(60);
  expect(tickAfter(60)).toBe(0);
});

test("what was asked before the player changed has no effect any more", async () => {
  loadDetails("+447700900123");
  send("WA_CH_PH_CHANGE_NEW_PHONE_NUMBER", newNumber);
  send("WA_CH_PH_SEND_NEW_PHONE");
  await widget.facade.executeCommand("PokerWidgets--change-phone--WIDGET_RESET_CMD");
  // An accepted number would normally open the second step. Unlike an answer to the codes, which
  // still reaches the host after a reset, this one is dropped.
  await answer({});
  expect(screen.getState()).toBe("change-phone");
});

// The first failure comes while the screen still waits for the details; by the second one they
// have been loaded.
test("a failure to load what the widget waits for is shown, later ones are not", () => {
  const fail = () => widget.notify("WA_GET_USER_DETAILS_FAILED");
  fail();
  expect(shownErrors).toHaveLength(1);
  loadDetails(null);
  fail();
  expect(shownErrors).toHaveLength(1);
});
