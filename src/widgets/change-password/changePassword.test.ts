/*
 * Checks what player and host are told when answers to a password change come late, out of order,
 * after the widget is closed or not at all. Time is faked, so a minute's wait costs nothing. Each
 * test builds a widget, sends the notices that the form would send and delivers the held answers
 * in an order of its choosing.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { TAP_TIME } from "#framework/requests/GuardedChanges";
import type { FormScreenModel } from "#shell/profile/oneForm";
import { createWidget } from "#shell/testing";
import Initializer from "./index";
import { names } from "./models";

/**
 * The entry's scope name: widgets scope, widget type and widget key, matching the type and key in
 * at below.
 */
const ENTRY = "PokerWidgets--change-password--0";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const done = { data: { attributes: { success: true } } };

function createPasswords() {
  const widget = createWidget(Initializer, ["changePassword"], {
    "change-password--closeParentComponent": true,
  });
  const at = { widgetType: "change-password", widgetKey: "0" };
  const send = (notice: string, body?: unknown) =>
    widget.facade.sendNotification(`${ENTRY}--${notice}`, body);
  return {
    ...widget,
    send,
    isBusy: () =>
      (widget.facade.getModel(`${ENTRY}--${names.model}`) as FormScreenModel).fields
        .changePasswordFormRequested,
    open() {
      widget.initializer.createWidgetEntry(at);
      send("WIDGET_ROOT_MOUNTED", {});
      widget.loadDetails({ nick: "mira" });
    },
    close: () => widget.initializer.destroyWidgetEntry(at),
    // Types the three values, with the repeat equal to the new password so that the mismatch check
    // passes, then saves. The returned function delivers the reply later.
    save(currentPassword: string, newPassword: string) {
      const entries = { currentPassword, newPassword, confirmPassword: newPassword };
      for (const [key, value] of Object.entries(entries))
        send("W_CHANGE_PASSWORD_FORM_CHANGE_VALUE", { key, value });
      send("W_CHANGE_PASSWORD_SAVE");
      return widget.hold();
    },
    // Messages other than on-complete are listed by their type, so an unexpected one makes the
    // comparison fail.
    told: () =>
      widget
        .messages()
        .flatMap(([type, body]) => (type === "on-complete" ? [body.data.newPassword] : [type])),
  };
}

test("after a good answer the form is free at once, though a second tap sends nothing", async () => {
  const { open, save, send, calls, isBusy } = createPasswords();
  open();
  const answer = save("old", "new");
  expect(isBusy()).toBe(true);
  await answer(done);
  // No time has passed since the answer, so this tap is swallowed although the flag is already
  // down.
  send("W_CHANGE_PASSWORD_SAVE");
  expect([isBusy(), calls.length]).toEqual([false, 1]);
});

test("the host hears late of a new password, but never of one that has been replaced since", async () => {
  const { open, save, shownErrors, told } = createPasswords();
  open();
  const answerFirst = save("old", "first");
  // After a minute the first save counts as unconfirmed; the extra TAP_TIME lets the next save
  // through.
  await vi.advanceTimersByTimeAsync(60_000 + TAP_TIME);
  expect(shownErrors).toEqual([{ text: "w-change-password-unconfirmed" }]);
  const answerSecond = save("first", "second");
  await vi.advanceTimersByTimeAsync(60_000);
  await answerSecond(done);
  // The older answer arrives last and must not be told, or the host would keep a password that no
  // longer works.
  await answerFirst(done);
  expect(told()).toEqual(["second"]);
});

test("the answer for a closed widget reaches the host, unless it is outdated or somebody else's", async () => {
  const { open, close, save, client, told } = createPasswords();
  open();
  const answerFirst = save("old", "first");
  close();
  open();
  const answerSecond = save("first", "second");
  close();
  await answerSecond(done);
  await answerFirst(done);
  expect(told()).toEqual(["second"]);

  open();
  const answerThird = save("second", "third");
  close();
  // Another player is now logged in, so the third password must not reach the host.
  client.setPlayerId(8);
  await answerThird(done);
  expect(told()).toEqual(["second"]);
});

const refusal = { errors: [{ detail: "Too short" }] };

// A refusal shows the operator's own words. A lost connection leaves the outcome unknown, hence
// the unconfirmed text. After a change of player nothing is shown.
test.each([
  { reply: refusal, playerId: 7, told: ["Too short"] },
  { reply: new Error("lost"), playerId: 7, told: ["w-change-password-unconfirmed"] },
  { reply: refusal, playerId: 8, told: [] },
])("player $playerId hears why a closed widget has failed: $told", async ({ reply, playerId, told }) => {
  const { open, close, save, client, shownErrors } = createPasswords();
  open();
  const answer = save("old", "new");
  close();
  client.setPlayerId(playerId);
  await answer(reply);
  expect(shownErrors).toEqual(told.map((text) => ({ text })));
});

test("a loss is told once, before or after the widget is closed", async () => {
  const { open, close, save, shownErrors } = createPasswords();
  for (const isOpen of [true, false]) {
    open();
    const answer = save("old", "new");
    if (!isOpen) close();
    await vi.advanceTimersByTimeAsync(60_000);
    if (isOpen) close();
    await answer(new Error("lost"));
    // splice(0) empties the list as it reads it, so the second round counts just its own errors.
    expect(shownErrors.splice(0)).toEqual([{ text: "w-change-password-unconfirmed" }]);
  }
});
