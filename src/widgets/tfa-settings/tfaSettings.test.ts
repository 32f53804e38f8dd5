/*
 * Drives the whole settings widget through notifications and operator answers given by hand, and
 * checks what the player sees, what is posted and what the host is told. Each test opens a fresh
 * widget, brings it to a page and then decides when, and in which order, the pending calls are
 * answered. That order is the point of most cases: answers that come late, get lost or cross a
 * cancel must not undo newer knowledge. Fake timers stand in for the clock, so a minute of waiting
 * passes at once.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import { TAP_TIME } from "#framework/requests/GuardedChanges";
import * as TfaType from "#registry/codes/TfaType";
import { errorAt, openTfaWidget, reply } from "#shell/two-factor/testing";
import { twoFactor } from "#web-api/twoFactor";
import Initializer from "./index";

const VERIFY_PAGE = "poker-widget-tfa-operations-verify-code-page";
const details = { email: "mira@example.com", phoneNumber: "+447700900123" };
const valid = reply({ isValid: true });

/**
 * Replaced by each test before use, through open() or openTfaWidget(); the helpers below read it
 * when called, so they see the widget of the running test.
 */
let widget: ReturnType<typeof openTfaWidget>;
const screen = () => widget.getModel("POKER_WIDGET_TFA_SETTINGS_SCREEN_MODEL").fields;
const goTo = (page: string) => widget.send("PW_TS_CHANGE_PAGE", page);
/**
 * Names the posted operations in order. The requests of a load don't appear in it: after open()
 * and one code check the tests expect "checkTfaCode" alone.
 */
const posted = () => widget.posts().map(([operation]) => operation);
const told = () => widget.messages().map(([, body]) => body.data);

/**
 * The widget is ready only once it has the player's details, the type in force and the operations.
 * The two answers go out in the order of the requests, type first, so swapping them would hand
 * each request the wrong body.
 */
async function load(type: number, account: object = details) {
  widget.loadDetails(account);
  await widget.answer(reply({ type }));
  await widget.answer(reply({ login: false }));
}

async function open(type: number, settings = {}) {
  widget = openTfaWidget(Initializer, settings);
  await load(type);
}

/** Leaves the call that follows a valid code of the app unanswered. */
async function passAppCode(page: string) {
  goTo(page);
  widget.send("PW_TS_GOOGLE_CHECK_CODE");
  await widget.answer(valid);
}

beforeEach(() => {
  // The countdown and the one-minute limit depend on time, so the clock moves only when a test
  // advances it.
  vi.useFakeTimers();
});

afterEach(() => {
  vi.useRealTimers();
});

describe("getting ready", () => {
  // SMS needs a phone number and e-mail an address, while the app needs neither. With the e-mail
  // emptied, SMS and the app remain; with no details at all, only the app does.
  test.each([
    { account: details, offered: [TfaType.SMS, TfaType.EMAIL, TfaType.GOOGLE_AUTHENTICATOR] },
    { account: { ...details, email: "" }, offered: [TfaType.SMS, TfaType.GOOGLE_AUTHENTICATOR] },
    { account: {}, offered: [TfaType.GOOGLE_AUTHENTICATOR] },
  ])("offers the methods whose codes can arrive: $account", async ({ account, offered }) => {
    widget = openTfaWidget(Initializer);
    await load(TfaType.UNKNOWN, account);
    expect(screen()).toMatchObject({ screenReady: true, page: "tfa-enable-page", tfaTypes: offered });
  });

  // The edit and the page change happen before the second round of details. If either notice were
  // taken for a new load, the toggled login and the verify page would be lost, or a ready screen
  // would turn into an error.
  test("later news of the player's details, good or bad, leave page and edits alone", async () => {
    await open(TfaType.SMS);
    widget.send("PW_TS_TOGGLE_OPERATION", "login");
    goTo(VERIFY_PAGE);
    widget.loadDetails(details);
    widget.notify("WA_GET_USER_DETAILS_FAILED");
    expect(screen()).toMatchObject({
      screenReady: true,
      screenError: false,
      page: VERIFY_PAGE,
      operations: { login: true },
    });
  });
});

describe("a code", () => {
  // Going back to the address page stays inside the e-mail flow and keeps "0042"; going to the
  // page of choice leaves the flow and empties it. The wait outlives that: 45 seconds named by the
  // operator, less 5 that passed, leaves 40, and the SMS wait stays 0.
  test("and its countdown belong to one method; the code stays within its flow only", async () => {
    await open(TfaType.UNKNOWN);
    const entry = widget.getModel("POKER_WIDGET_EMAIL_TFA_SETTINGS_SCREEN_MODEL");
    const timer = widget.getModel("POKER_WIDGET_TFA_SETTINGS_TIMER_MODEL");
    goTo("tfa-enable-email-enter-code-page");
    widget.send("PW_TS_EMAIL_SEND_CODE");
    await widget.answer(reply({ timeToNextSend: 45 }));
    widget.send("PW_TS_EMAIL_CODE_CHANGE", "0042");
    goTo("tfa-enable-email-enter-address-page");
    expect(entry.fields).toMatchObject({ email: details.email, code: "0042", codeWasSent: true });

    goTo("tfa-enable-page");
    vi.advanceTimersByTime(5000);
    widget.notify("POKER_WIDGET_ON_PERIODIC");
    expect(entry.fields).toMatchObject({ code: "", codeWasSent: false });
    expect(timer.fields).toMatchObject({ resendEmailWaitTime: 40, resendSmsWaitTime: 0 });
  });

  // In the first three cases the player leaves the step before the answer arrives; in the last the
  // check was asked for on a page that is no code step. Only "checkTfaCode" may be posted, so
  // neither a save nor a switch follows the valid code.
  test.each([
    { from: VERIFY_PAGE, move: () => widget.send("PW_TS_REFRESH") },
    { from: VERIFY_PAGE, move: () => goTo("tfa-disable-google-complete-page") },
    { from: "tfa-enable-google-complete-page", move: () => goTo("tfa-enable-google-scan-qr-page") },
    { from: "tfa-disable", move: () => {} },
  ])("that is valid changes nothing outside the step that asked for it: %#", async ({ from, move }) => {
    await open(TfaType.GOOGLE_AUTHENTICATOR);
    goTo(from);
    widget.send("PW_TS_GOOGLE_CHECK_CODE");
    move();
    await widget.answer(valid);
    expect(posted()).toEqual(["checkTfaCode"]);
  });

  // The error carries both a title and a detail, which shows that sending prefers "Too often" to
  // "Wait". A failed switch, tested below, shows the detail instead.
  test("that can't be sent is told by the error's title", async () => {
    await open(TfaType.UNKNOWN);
    widget.send("PW_TS_SMS_SEND_CODE");
    await widget.answer({ errors: [errorAt("type", { title: "Too often", detail: "Wait" })] });
    expect(widget.shownErrors).toEqual([{ text: "Too often" }]);
  });
});

describe("a switch", () => {
  const page = "tfa-enable-google-complete-page";
  const WRONG_TYPE = "pw-ts-code-change-type-error";

  // The app was asked for in all three cases. An answer naming SMS is an error to the player, yet
  // the host hears of SMS, as that is now in force. An answer without a type, or with errors,
  // tells the host nothing.
  test.each([
    { answer: reply({ type: TfaType.SMS }), text: WRONG_TYPE, toHost: [{ tfaType: TfaType.SMS }] },
    { answer: reply({}), text: WRONG_TYPE, toHost: [] },
    { answer: { errors: [{ title: "No", detail: "Locked" }] }, text: "Locked", toHost: [] },
  ])("that goes wrong keeps the page: $answer", async ({ answer, text, toHost }) => {
    await open(TfaType.UNKNOWN);
    await passAppCode(page);
    await widget.answer(answer);
    expect(widget.shownErrors).toEqual([{ text }]);
    expect(told()).toEqual(toHost);
    expect(screen().page).toBe(page);
  });

  test.each([
    { type: TfaType.UNKNOWN, text: ["pw-change-unconfirmed"], toHost: [], next: page },
    {
      type: TfaType.GOOGLE_AUTHENTICATOR,
      text: [],
      toHost: [{ tfaType: TfaType.GOOGLE_AUTHENTICATOR }],
      next: "tfa-disable",
    },
  ])(
    "whose answer was lost counts if the operator has made it: $type",
    async ({ type, text, toHost, next }) => {
      await open(TfaType.UNKNOWN);
      await passAppCode(page);
      // The lost answer doesn't settle the matter: the widget asks for the type in force, and the
      // next reply answers that question. Only if it names the app does the switch count as made.
      await widget.answer(new Error("offline"));
      await widget.answer(reply({ type }));
      expect(widget.shownErrors.map((error) => (error as { text: string }).text)).toEqual(text);
      expect(told()).toEqual(toHost);
      expect(screen().page).toBe(next);
    },
  );

  test("whose answer is the operator's own is read by the skin's parser", async () => {
    const type = TfaType.GOOGLE_AUTHENTICATOR;
    await open(TfaType.UNKNOWN);
    vi.spyOn(twoFactor.tfaDataParser, "parseChangeTfaTypeData").mockReturnValue({ type });
    await passAppCode(page);
    // This body has no type of its own, so the app's type can reach the host only through the
    // mocked parser.
    await widget.answer(reply({ method: "app" }));
    expect(told()).toEqual([{ tfaType: type }]);
  });

  test("that was on its way at Cancel is told, and holds over the older load", async () => {
    await open(TfaType.UNKNOWN);
    await passAppCode(page);
    widget.send("PW_TS_REFRESH");
    await widget.answer(reply({ type: TfaType.GOOGLE_AUTHENTICATOR }));
    // This load still says that nothing is switched on. It was overtaken by the switch's answer,
    // so the page must be the one for switching off.
    await load(TfaType.UNKNOWN);
    expect(told()).toEqual([{ tfaType: TfaType.GOOGLE_AUTHENTICATOR }]);
    expect(screen()).toMatchObject({ screenReady: true, page: "tfa-disable" });
    expect(widget.shownErrors).toEqual([]);
  });

  test("that is answered after its minute changes nothing when it has been switched off since", async () => {
    await open(TfaType.UNKNOWN);
    await passAppCode(page);
    // The first switch is held back past its 60,000 ms, so the following reply goes to the
    // question about the type that comes after it. By the time the held answer arrives, the
    // protection has been switched off, and the stale app type must be neither shown nor told
    // again.
    const answerFirst = widget.hold();
    await vi.advanceTimersByTimeAsync(60_000);
    await widget.answer(reply({ type: TfaType.GOOGLE_AUTHENTICATOR }));
    await vi.advanceTimersByTimeAsync(TAP_TIME);
    await passAppCode("tfa-disable-google-complete-page");
    await widget.answer(reply({ type: TfaType.UNKNOWN }));
    await answerFirst(reply({ type: TfaType.GOOGLE_AUTHENTICATOR }));
    expect(told()).toEqual([{ tfaType: TfaType.GOOGLE_AUTHENTICATOR }, { tfaType: TfaType.UNKNOWN }]);
    expect(screen()).toMatchObject({ tfaType: TfaType.UNKNOWN, page: "tfa-enable-page" });
    expect(widget.shownErrors).toEqual([]);
  });

  test("of a former player is told to nobody", async () => {
    await open(TfaType.UNKNOWN);
    await passAppCode(page);
    // The answer below belongs to the player who asked for the switch, and the id has changed by
    // then, so the host must not take it for news of the new one.
    widget.notify("POKER_WIDGET_PLAYER_ID_CHANGED", 8);
    await widget.answer(reply({ type: TfaType.GOOGLE_AUTHENTICATOR }));
    expect(told()).toEqual([]);
  });

  // With this setting a valid code first saves the default operations, and the switch waits for
  // that save. Cancelling in between keeps the save, hence login is true over the loaded false,
  // but no switch is posted.
  test("doesn't follow default operations whose save was cancelled", async () => {
    await open(TfaType.UNKNOWN, { "tfa-settings--setDefaultTfaOperations": true });
    await passAppCode(page);
    // A second check while the save is on its way posts nothing, which is why "checkTfaCode" is
    // expected once.
    widget.send("PW_TS_GOOGLE_CHECK_CODE");
    widget.send("PW_TS_REFRESH");
    await widget.answer(reply({ login: true }));
    await load(TfaType.UNKNOWN);
    expect(posted()).toEqual(["checkTfaCode", "setTfaOperations"]);
    expect(screen()).toMatchObject({ screenReady: true, operations: { login: true } });
  });
});

// The load answers login: false, as every load() here does, but the save's own answer came after
// Cancel and is newer, so true has to stay.
test("a save that was on its way at Cancel is told, and holds over the older load", async () => {
  await open(TfaType.GOOGLE_AUTHENTICATOR);
  await passAppCode(VERIFY_PAGE);
  widget.send("PW_TS_REFRESH");
  await widget.answer(reply({ login: true }));
  await load(TfaType.GOOGLE_AUTHENTICATOR);
  expect(told()).toEqual([{ login: true }]);
  expect(screen()).toMatchObject({ screenReady: true, page: "tfa-disable", operations: { login: true } });
});

test("a save whose answer comes after its minute, while all is loaded anew, ends that load and shows in it", async () => {
  await open(TfaType.GOOGLE_AUTHENTICATOR);
  widget.send("PW_TS_TOGGLE_OPERATION", "login");
  await passAppCode(VERIFY_PAGE);
  const answerSave = widget.hold();
  await vi.advanceTimersByTimeAsync(60_000);
  await widget.answer(reply({ login: false }));
  widget.send("PW_TS_REFRESH");
  // Both requests of the new load are held, type first, so that the late save can be answered
  // while they are still open.
  const [answerType, answerOperations] = [widget.hold(), widget.hold()];
  await answerSave(reply({ login: true }));
  await widget.answer(reply({ login: true }));
  await answerType(reply({ type: TfaType.GOOGLE_AUTHENTICATOR }));
  // These operations come from the load that the save has ended. Had they been applied, login
  // would fall back to false.
  await answerOperations(reply({ login: false }));
  widget.loadDetails(details);
  expect(screen()).toMatchObject({ screenReady: true, operations: { login: true } });
});
