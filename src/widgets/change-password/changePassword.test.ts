import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { createWidget } from "#shell/testing";
import Initializer from "./index";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test("the host hears late of a new password, but never of one that has been replaced since", async () => {
  const widget = createWidget(Initializer, ["changePassword"], {
    "change-password--closeParentComponent": true,
  });
  widget.initializer.createWidgetEntry({ widgetType: "change-password", widgetKey: "0" });
  const send = (notice: string, body?: unknown) =>
    widget.facade.sendNotification(`PokerWidgets--change-password--0--${notice}`, body);
  send("WIDGET_ROOT_MOUNTED", {});
  widget.loadDetails({ nick: "mira" });
  const save = (currentPassword: string, newPassword: string) => {
    const entries = { currentPassword, newPassword, confirmPassword: newPassword };
    for (const [key, value] of Object.entries(entries))
      send("W_CHANGE_PASSWORD_FORM_CHANGE_VALUE", { key, value });
    send("W_CHANGE_PASSWORD_SAVE");
  };
  const told = () =>
    widget.messages().flatMap(([type, body]) => (type === "on-complete" ? [body.data.newPassword] : [type]));
  const done = { data: { attributes: { success: true } } };

  save("old", "first");
  const answerFirst = widget.hold();
  await vi.advanceTimersByTimeAsync(60_000);
  expect(widget.shownErrors).toEqual([{ text: "w-change-password-unconfirmed" }]);
  save("first", "second");
  const answerSecond = widget.hold();
  await vi.advanceTimersByTimeAsync(60_000);
  await answerSecond(done);
  await answerFirst(done);
  expect(told()).toEqual(["second"]);
});
