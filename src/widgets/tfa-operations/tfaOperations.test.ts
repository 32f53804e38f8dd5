/*
 * Runs the whole widget against scripted answers and checks what it posts, what it tells the host
 * and what the screen shows. The helpers take it to a given point: `load` supplies the two
 * prerequisites, `checkAppCode` goes on to a code under check, and `saveInVain` to a save that got
 * no answer in time. Timers are faked, so waiting a minute costs nothing. The later tests are
 * about order: answers that come after Cancel, or after their minute.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import * as TfaType from "#registry/codes/TfaType";
import { getCodeError } from "#shell/two-factor/models";
import { errorAt, openTfaWidget, reply } from "#shell/two-factor/testing";
import Initializer from "./index";

/**
 * The two records differ only in `login`. The operator knows just these two operations, so
 * "change-email" is allowed by the parameter but has no entry here.
 */
const stored = { withdrawal: true, login: false };
const saved = { withdrawal: true, login: true };

let widget: ReturnType<typeof openTfaWidget>;
/**
 * Reads the fields anew at each call, so an expectation sees the state after the latest notice.
 */
const screen = () => widget.getModel("POKER_WIDGET_TFA_OPERATIONS_SCREEN_MODEL").fields;

/**
 * The answers must be given in this order: the operations first, then the type.
 */
async function load(type: number) {
  await widget.answer(reply(stored));
  await widget.answer(reply({ type }));
}

async function checkAppCode() {
  await load(TfaType.GOOGLE_AUTHENTICATOR);
  widget.send("PW_TA_TOGGLE_OPERATION", "login");
  widget.send("PW_TA_SET_VERIFY_CODE_STATE");
  // The leading zeros show that the code travels as text, since the expected post holds "007123"
  // unchanged.
  widget.send("PW_TA_CODE_CHANGE", "007123");
  widget.send("PW_TA_CHECK_CODE");
}

/** The answer doesn't come within its minute, and the operator has nothing new by then. Gives a way to answer late. */
async function saveInVain() {
  await checkAppCode();
  await widget.answer(reply({ isValid: true }));
  // Holds the save's answer back, to be given later through the returned function.
  const answerSave = widget.hold();
  await vi.advanceTimersByTimeAsync(60_000);
  // After the minute the widget asks for the operator's record. The old one shows no sign of the
  // save, so it counts as unconfirmed.
  await widget.answer(reply(stored));
  return answerSave;
}

beforeEach(() => {
  vi.useFakeTimers();
  widget = openTfaWidget(Initializer, {
    "tfa-operations--allowedOperations": ["login", "change-email", "withdrawal"],
  });
});

afterEach(() => {
  vi.useRealTimers();
});

test("only allowed operations that the operator knows are listed, and edits leave the stored ones alone", async () => {
  await load(TfaType.SMS);
  // Only the first toggle may have an effect. The second names an operation that the record lacks,
  // so the result is `saved` and has no third entry.
  widget.send("PW_TA_TOGGLE_OPERATION", "login");
  widget.send("PW_TA_TOGGLE_OPERATION", "change-email");
  expect(screen().allowedOperations).toEqual(["login", "withdrawal"]);
  expect(screen().operations).toEqual(saved);
  // The data model must still hold the loaded value, or there would be nothing to go back to.
  expect(widget.getModel("POKER_WIDGET_TFA_OPERATIONS_MODEL").getTfaOperations()?.login).toBe(false);
});

test("a valid code saves all seven operations once, and the host hears the operator's record", async () => {
  await checkAppCode();
  // Sent twice on purpose, here during the check and below during the save. Neither may lead to
  // another post.
  widget.send("PW_TA_CHECK_CODE");
  await widget.answer(reply({ isValid: true }));
  widget.send("PW_TA_CHECK_CODE");
  await widget.answer(reply(saved));

  const [check, save, ...more] = widget.posts();
  expect(check).toEqual(["checkTfaCode", { code: "007123", type: TfaType.GOOGLE_AUTHENTICATOR }]);
  // Compared as text, which also fixes the order of the keys. The five operations that the
  // operator's record lacks go out as false.
  expect(JSON.stringify(save?.[1])).toBe(
    '{"login":true,"changeEmail":false,"withdrawal":true,"transferP2P":false,"loginBackOffice":false,"loginAffiliate":false,"changePassword":false}',
  );
  expect(more).toEqual([]);
  expect(widget.messages()).toEqual([
    ["on-tfa-operations-changed", { widgetType: "tfa-operations", data: saved }],
  ]);
  expect(screen()).toMatchObject({ widgetState: "none", code: "", operations: saved });
});

const FAILED = "pw-ta-request-failed";
// Each row gives an answer and where its text must appear: at the code field, as a message, or
// both. An error for `type` has no field here and so becomes a message, and a failure without any
// text falls back to FAILED.
test.each([
  { answer: reply({ isValid: false }), atField: "pw-ta-code-invalid-error" },
  { answer: reply({ isValid: "false" }), atField: "pw-ta-code-invalid-error" },
  { answer: { errors: [errorAt("code", { title: "Bad", detail: "Too short" })] }, atField: "Too short" },
  {
    answer: { errors: [errorAt("code", { detail: "Too short" }), { detail: "Locked" }] },
    atField: "Too short",
    message: "Locked",
  },
  { answer: { errors: [errorAt("type", { detail: "Unknown" })] }, message: "Unknown" },
  { answer: { errors: [] }, message: FAILED },
  { answer: {}, message: FAILED },
  { answer: new Error("offline"), message: FAILED },
])("a check that fails saves nothing and says why: $answer", async ({ answer, atField, message }) => {
  await checkAppCode();
  await widget.answer(answer);
  expect(screen()).toMatchObject({ widgetState: "verify-code", code: "007123" });
  expect(getCodeError(screen())).toBe(atField);
  expect(widget.shownErrors).toEqual(message ? [{ text: message }] : []);
  // The one post is the check itself, so no save followed.
  expect(widget.posts()).toHaveLength(1);
});

test("after Cancel a valid code saves nothing", async () => {
  await checkAppCode();
  // This is the notice that Cancel sends. The check's valid answer comes after it and must not
  // start the save.
  widget.send("PW_TA_REFRESH");
  await widget.answer(reply({ isValid: true }));
  expect(widget.posts()).toHaveLength(1);
});

test("a save that was on its way at Cancel is told, and holds over the older load", async () => {
  await checkAppCode();
  await widget.answer(reply({ isValid: true }));
  // Cancel comes while the save is under way, which can't be called back, so its answer still
  // counts. The load answered afterwards brings the older record and must not replace it.
  widget.send("PW_TA_REFRESH");
  await widget.answer(reply(saved));
  await load(TfaType.GOOGLE_AUTHENTICATOR);
  expect(widget.messages()).toHaveLength(1);
  expect(screen()).toMatchObject({ screenReady: true, operations: saved });
});

test("a save whose answer comes after its minute is told, and leaves the boxes ticked since alone", async () => {
  const answerSave = await saveInVain();
  expect(widget.shownErrors).toEqual([{ text: "pw-change-unconfirmed" }]);
  // An edit made between the timeout and the late answer. It must survive, though the host is
  // still told of the save.
  widget.send("PW_TA_TOGGLE_OPERATION", "withdrawal");
  await answerSave(reply(saved));
  await widget.answer(reply(saved));
  expect(widget.messages().map(([, body]) => body.data)).toEqual([saved]);
  expect(screen().operations).toEqual({ withdrawal: false, login: true });
});

test("a save whose answer comes after its minute shows in the list that Cancel has brought back", async () => {
  const answerSave = await saveInVain();
  widget.send("PW_TA_REFRESH");
  await load(TfaType.GOOGLE_AUTHENTICATOR);
  // Here nothing was edited after Cancel, so the late answer may update the list, unlike in the
  // test before.
  expect(screen().operations).toEqual(stored);
  await answerSave(reply(saved));
  await widget.answer(reply(saved));
  expect(screen().operations).toEqual(saved);
});

test("an answer without a type is a failed load", async () => {
  await widget.answer(reply(stored));
  await widget.answer(reply({}));
  expect(screen()).toMatchObject({ screenReady: false, screenError: true });
});
