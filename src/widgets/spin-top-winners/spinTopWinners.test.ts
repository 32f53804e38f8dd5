/*
 * Opens the widget with a fixed clock and answers its requests by hand, to check how times read,
 * how pages are joined and what a failure leaves behind.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { ApiError } from "#framework/errors";
import { createGameWidget, listOf } from "#shell/games/testing";
import Initializer from "./index";
import type { PokerWidgetSpinTopWinnersScreenModel } from "./models";
import { getTimeText } from "./times";

const scope = "PokerWidgets--spin-top-winners";
/**
 * Each letter becomes a winner with that id, so "ab" stands for two winners. The page count is
 * always 2, which makes page 2 the last.
 */
const page = (currentPage: number, ids: string) => ({
  ...listOf(...[...ids].map((id) => ({ id }))),
  meta: { currentPage, pageCount: 2 },
});

// Months count from 0, so this is 1 July 2024, 00:05:09 UTC.
beforeEach(() => void vi.useFakeTimers({ now: Date.UTC(2024, 6, 1, 0, 5, 9) }));
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllEnvs();
});

/**
 * Showing the widget is what sends its first request, so each test starts with page 1 waiting for
 * an answer.
 */
function open() {
  const widget = createGameWidget(Initializer);
  const send = (name: string) => widget.facade.sendNotification(`${scope}--${name}`);
  send("PW_ON_SHOW");
  const model = widget.facade.getModel<PokerWidgetSpinTopWinnersScreenModel>(
    `${scope}--POKER_WIDGET_SPIN_TOP_WINNERS_SCREEN_MODEL`,
  )!;
  return { ...widget, send, model, next: () => send("PW_LOAD_SPIN_TOP_WINNERS_NEXT_PAGE") };
}

// Stamps are in UTC and Tokyo is nine hours ahead. 22:05 on 30 June is 07:05 on 1 July there,
// which is the current day, so the date is left out. The win of 3 June gets its date, and text
// that is no date gives an empty string.
test.each([
  ["2024-06-30 22:05:00", "07:05"],
  ["2024-06-03 00:05:00", "09:05 3/6/2024"],
  ["yesterday", ""],
])("in Tokyo a win of %j reads %j", (stamp, text) => {
  vi.stubEnv("TZ", "Asia/Tokyo");
  expect(getTimeText(stamp)).toBe(text);
});

test("pages come one at a time, look back from the same moment, and list nobody twice", async () => {
  // A minute passes before page 2 is asked for, yet the filter still starts one day before the
  // first request, at 00:05:09. Two notices in a row leave one request waiting, and a notice after
  // the last page leaves none.
  const { answer, waiting, next, model } = open();
  await answer(page(1, "ab"));
  vi.advanceTimersByTime(60_000);
  next();
  next();
  const filter =
    '{"stamp":[{"value":"2024-06-30 00:05:09","operator":">="}],"prize":[{"value":0,"operator":">"}]}';
  expect(waiting()).toEqual([["getSpinTopWinners", { page: 2, filter }]]);
  await answer(page(2, "bc"));
  next();
  expect(waiting()).toEqual([]);
  expect(model.getTournamentMember().map(({ id }) => id)).toEqual(["a", "b", "c"]);
});

// The first three are replies that came but refuse, the last two are errors. An error that carries
// a reply shows that reply's message; a plain one falls back to the widget's own text, which
// appears here as its key.
test.each([
  [{ errors: ["Too many"] }, "Too many"],
  [{ errors: [{ message: "Closed", detail: "Until noon" }] }, "Closed"],
  [{ message: "Closed" }, "Closed"],
  [new ApiError("No connection", "network-error", null, { message: "Closed" }), "Closed"],
  [new Error("No connection"), "pw-spin-top-winners-request-failed"],
])("shown again, it keeps its winners through %j", async (reply, text) => {
  const { answer, send, model, shownErrors } = open();
  await answer(page(1, "ab"));
  send("PW_ON_SHOW");
  await answer(reply);
  expect(shownErrors).toEqual([{ text }]);
  expect(model.fields).toMatchObject({ screenReady: true, currentPage: 1 });
});
