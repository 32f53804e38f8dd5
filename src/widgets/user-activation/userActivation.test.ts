import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { createWidget } from "#shell/testing";
import UserActivationInitializer from "./index";
import { UserActivationType } from "./models";

beforeEach(() => {
  vi.useFakeTimers();
});

afterEach(() => {
  vi.useRealTimers();
});

test("a quick finger has the e-mail sent once", async () => {
  const widget = createWidget(UserActivationInitializer, ["activationSendCode"]);
  widget.client.setLobbyOptions({ userActivationType: UserActivationType.EMAIL } as never);
  const { send } = widget.open();
  send("WA_OK");
  await widget.answer({});
  send("WA_OK");
  expect(widget.calls).toHaveLength(1);
});

test.each([
  { reply: {}, host: ["on-user-activated"], errors: [] },
  { reply: { message: "Wrong code" }, host: [], errors: [{ text: "Wrong code" }] },
])("a late answer for a former nick is told as what it is: $reply", async ({ reply, host, errors }) => {
  const widget = createWidget(UserActivationInitializer, ["activationValidateCode"]);
  const { send, getModel } = widget.open();
  getModel("POKER_WIDGET_USER_ACTIVATION_MODEL").setNick("river_mira");
  send("WA_USER_ACT_VALIDATE_CODE");
  await vi.advanceTimersByTimeAsync(60_000);
  widget.shownErrors.length = 0;
  send("WA_CHANGE_PARAMS", { nick: "newcomer77" });
  await widget.answer(reply);
  expect(widget.messages().map(([type]) => type)).toEqual(host);
  expect(widget.shownErrors).toEqual(errors);
});
