/*
 * Runs the whole widget against a fake server and checks what leaves it: calls, host messages,
 * alerts and shown errors. Each test opens its own widget, sends notices as the view would, and
 * answers the pending calls by hand, which makes late and overlapping answers possible. The order
 * of send and answer is therefore the substance of each test.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { createWidget } from "#shell/testing";
import ForgotPasswordInitializer from "./index";

// The clock stands still unless a test advances it, so two sends in a row happen at the same
// instant.
beforeEach(() => {
  vi.useFakeTimers();
});

afterEach(() => {
  vi.useRealTimers();
});

test("a quick finger has the link sent once; a late answer closes nothing when another address is typed", async () => {
  const widget = createWidget(ForgotPasswordInitializer, ["forgotPassword"]);
  const { send } = widget.open();
  const closings = () => widget.messages().filter(([type]) => type === "on-complete").length;
  send("PW_FP_EMAIL_CHANGE", "mira@example.com");
  send("WA_OK");
  await widget.answer({});
  // No time has passed since the first press, so this one must not produce a second call.
  send("WA_OK");
  expect([widget.calls.length, closings()]).toEqual([1, 1]);

  await vi.advanceTimersByTimeAsync(1000);
  send("WA_OK");
  await vi.advanceTimersByTimeAsync(60_000);
  // The second request is still unanswered when the address changes; its answer then belongs to
  // the former address, and the count of completions stays at 1.
  send("PW_FP_EMAIL_CHANGE", "otto@example.com");
  await widget.answer({});
  expect(closings()).toBe(1);
});

test.each([
  [{}, { alerts: [{ text: "pw-fp-check-email" }], errors: [] }],
  [{ errors: [{ detail: "Unknown address" }] }, { alerts: [], errors: [{ text: "Unknown address" }] }],
  [new Error("lost"), { alerts: [], errors: [{ text: "pw-change-unconfirmed" }] }],
])(
  "who reopens it to correct the address is told of the former one, and isn't held up: %s",
  async (reply, told) => {
    const widget = createWidget(ForgotPasswordInitializer, ["forgotPassword"]);
    const alerts = widget.listen("POKER_WIDGET_SHOW_ALERT");
    widget.client.setPlayerId(0);
    const { send } = widget.open();
    // Two requests are opened, the first with a misspelt address. The first answer below goes to
    // that one: it may raise an alert or an error but must send the host nothing. Only the second
    // answer completes the widget.
    for (const address of ["mira@exmaple.com", "mira@example.com"]) {
      send("PW_ON_SHOW");
      send("PW_FP_EMAIL_CHANGE", address);
      send("WA_OK");
    }
    await widget.answer(reply);
    expect({ alerts, errors: widget.shownErrors }).toEqual(told);
    expect(widget.messages()).toEqual([]);
    await widget.answer({});
    expect(widget.messages().map(([type]) => type)).toEqual(["on-complete"]);
  },
);

// Without a country, a number needs its international prefix: "00351912345678" becomes
// "+351912345678", while a national number, or a plus followed by 0, is refused. An undefined
// value means that no call is made and an error is shown.
test.each([
  ["912 345 678", undefined],
  ["0912 345 678", undefined],
  ["+0912 345 678", undefined],
  ["+351 912 345 678", "+351912345678"],
  ["00351912345678", "+351912345678"],
])("without a country, the number %j is sent as %j", (phone, value) => {
  const widget = createWidget(ForgotPasswordInitializer, ["forgotPassword"], {
    "forgot-password--passwordRestoreType": "phone",
  });
  const { send, getModel } = widget.open();
  send("PW_FP_PHONE_CHANGE", phone);
  send("WA_OK");
  expect(widget.calls).toEqual(value ? [["forgotPassword", { value, type: "phone" }]] : []);
  expect(getModel("POKER_WIDGET_FORGOT_PASSWORD_SCREEN_MODEL").getShowError()).toBe(!value);
});

test("with the next try, an old refusal of the code or the new password goes", async () => {
  const widget = createWidget(ForgotPasswordInitializer, ["forgotPassword", "forgotPasswordValidateCodes"], {
    "forgot-password--passwordRestoreType": "phone",
  });
  const { send, getModel } = widget.open();
  const screen = () => getModel("POKER_WIDGET_FORGOT_PASSWORD_SCREEN_MODEL").fields;
  const refuse = (field: string) =>
    widget.answer({ errors: [{ detail: "No", source: { pointer: `/data/attributes/${field}` } }] });
  send("PW_FP_PHONE_CHANGE", "+447700900123");
  send("PW_FP_FORGOT_PASSWORD");
  await widget.answer({});
  send("PW_FP_VALIDATE_CODE");
  // Each round refuses the pending request and tries again. A refused code keeps the code step, a
  // refused password leads to the password step, and the last round shows that a repeated refusal
  // stays there.
  for (const [field, state] of [
    ["code", "validate-codes"],
    ["password", "change-password"],
    ["password", "change-password"],
  ] as const) {
    await refuse(field);
    expect(screen().state).toBe(state);
    send("PW_FP_VALIDATE_CODE");
    expect(screen()).toMatchObject({ errors: [], showError: false });
  }
});
