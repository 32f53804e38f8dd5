/*
 * Runs the whole widget against a fake host and answers its requests by hand, in order to check
 * what happens to late, repeated and mismatched answers. The tests send notices as the view or
 * host would, then look at the calls, alerts, shown errors and messages. Texts are compared by
 * key, as the harness doesn't translate them.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { createWidget } from "#shell/testing";
import UserActivationInitializer from "./index";
import { UserActivationType } from "./models";

beforeEach(() => {
  // The clock stands still unless it is moved, so waits and timers don't depend on the speed of
  // the machine.
  vi.useFakeTimers();
});

afterEach(() => {
  vi.useRealTimers();
});

test("a quick finger has the e-mail sent once; one that was lost before a reopening is told as unclear", async () => {
  const widget = createWidget(UserActivationInitializer, ["activationSendCode"]);
  widget.client.setLobbyOptions({ userActivationType: UserActivationType.EMAIL } as never);
  const { send } = widget.open();
  send("WA_OK");
  await widget.answer({});
  send("WA_OK");
  expect(widget.calls).toHaveLength(1);

  widget.client.setPlayerId(0);
  send("WA_OK");
  // The widget is shown anew while the request is still open, which makes the coming failure a
  // past one.
  send("PW_ON_SHOW");
  await widget.answer(new Error("lost"));
  expect(widget.shownErrors).toEqual([{ text: "pw-change-unconfirmed" }]);
});

test("a host that names the same nick again, or none, leaves the code on its way alone", async () => {
  const widget = createWidget(UserActivationInitializer, ["activationValidateCode"]);
  const { send } = widget.open();
  widget.client.setPlayerId(0);
  send("WA_CHANGE_PARAMS", { nick: "newcomer77" });
  send("WA_USER_ACT_VALIDATE_CODE");
  send("WA_CHANGE_PARAMS", { nick: "newcomer77" });
  send("WA_CHANGE_PARAMS");
  await widget.answer({});
  // The close message is the proof: a past answer would have sent only the activation.
  expect(widget.messages().map(([type]) => type)).toEqual(["on-user-activated", "on-close"]);
});

// The three replies take different ways through the screen controller: success, success with a
// message, and failure.
test.each([
  { reply: {}, alerts: [{ text: "pw-user-act-activated" }], errors: [] },
  { reply: { message: "Wrong code" }, alerts: [], errors: [{ text: "Wrong code" }] },
  { reply: { errors: ["Too late"] }, alerts: [], errors: [{ text: "Too late" }] },
])(
  "an answer for another nick than the one on the screen is only told: $reply",
  async ({ reply, ...told }) => {
    const widget = createWidget(UserActivationInitializer, ["activationValidateCode"]);
    const alerts = widget.listen("POKER_WIDGET_SHOW_ALERT");
    const { send, getModel } = widget.open();
    widget.client.setPlayerId(0);
    getModel("POKER_WIDGET_USER_ACTIVATION_MODEL").setNick("river_mira");
    send("WA_USER_ACT_VALIDATE_CODE");
    // From here the first request belongs to a nick that is no longer on the screen, and a second
    // one is sent for the new nick.
    send("WA_CHANGE_PARAMS", { nick: "newcomer77" });
    send("WA_USER_ACT_VALIDATE_CODE");
    await widget.answer(reply);
    expect(widget.messages()).toEqual([]);
    expect({ alerts, errors: widget.shownErrors }).toEqual(told);
    // The second answer matches the present nick, so now the host is told and the widget closes.
    await widget.answer({});
    expect(widget.messages().map(([type]) => type)).toEqual(["on-user-activated", "on-close"]);
  },
);

test("with a new code, what was wrong with the former one goes", async () => {
  const widget = createWidget(UserActivationInitializer, ["activationSendCode", "activationValidateCode"]);
  const { send, getModel } = widget.open();
  const screen = getModel("POKER_WIDGET_USER_ACTIVATION_SCREEN_MODEL");
  send("WA_USER_ACT_VALIDATE_CODE");
  // The first answer is a failure for the present request, so its text lands in the screen model
  // and not in an alert.
  await widget.answer({ errors: [{ detail: "Too many tries" }] });
  expect(screen.getShowError()).toBe(true);
  send("WA_USER_ACT_SEND_CODE");
  await widget.answer({});
  expect(screen.fields).toMatchObject({ screenState: "validate-code", errors: [], showError: false });
});
