import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { createWidget } from "#shell/testing";
import ForgotPasswordInitializer from "./index";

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
  send("WA_OK");
  expect([widget.calls.length, closings()]).toEqual([1, 1]);

  await vi.advanceTimersByTimeAsync(1000);
  send("WA_OK");
  await vi.advanceTimersByTimeAsync(60_000);
  send("PW_FP_EMAIL_CHANGE", "otto@example.com");
  await widget.answer({});
  expect(closings()).toBe(1);
});
