/*
 * Tests the history through the notifications its view sends: a cashier is opened with the shared
 * helpers, requests are answered by hand, and the screen model and the queries sent are examined.
 * Since the answers meet the requests in the order these were made, the order of the answer calls
 * is part of each scenario. The clock and localStorage are set anew before each test, so that
 * dates and stored filters don't carry over.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import {
  EUR,
  euroToDollar,
  listOf,
  oneOf,
  openCashier,
  refusal,
  settle,
  USD,
  untilNextTap,
  useFakeTimers,
} from "../testing";
import { chooseMoneyType, getEarliestDay, getTransactionCodes } from "./rules";

useFakeTimers();

/**
 * Stands in for localStorage and lets a test read what was saved.
 */
const stored = new Map<string, string>();

beforeEach(() => {
  stored.clear();
  // Noon on 20 May 2024, as months count from 0. The expected dates below are reckoned from this
  // day.
  vi.setSystemTime(new Date(2024, 4, 20, 12));
  vi.stubGlobal("localStorage", {
    getItem: (key: string) => stored.get(key) ?? null,
    setItem: stored.set.bind(stored),
  });
});
afterEach(() => void vi.unstubAllGlobals());

/**
 * A page with a single transaction that is still pending, so that it can be cancelled; three pages
 * in all leave room for turning.
 */
const pageOf = (id: number, currentPage = 1) => ({
  ...listOf({ id, pended: 1, stamp: "2024-05-19 10:00:00" }),
  meta: { currentPage, pageCount: 3 },
});

async function openHistory(surroundings?: Parameters<typeof openCashier>[0]) {
  const cashier = await openCashier(surroundings);
  await cashier.goTo("history");
  // Functions rather than values, since the fields must be read anew after each step of a test.
  const screen = () => cashier.fieldsOf(ModelType.POKER_WIDGET_CASHIER_HISTORY_SCREEN_MODEL);
  const queries = () => cashier.sent("getHistory") as { page: number; sort: string; filter: string }[];
  return { ...cashier, screen, queries, rows: () => screen().pages?.[screen().activePage] ?? [] };
}

// The first wish that is on offer wins: null and the unoffered 7 are passed over, and a wish given
// as text comes back as the number. An empty string is a valid wish for all types, except where
// nothing is offered. If no wish fits, the first money type offered is taken.
test.each([
  [[EUR, USD], [null, String(USD), EUR], USD],
  [[EUR, USD], [null, "", USD], ""],
  [[EUR, USD], [7, null, USD], USD],
  [[EUR, USD], [null, 7, null], EUR],
  [[], [""], null],
])("of the money types %j, the wishes %j choose %j", (offered, wishes, chosen) => {
  expect(chooseMoneyType(offered, wishes)).toBe(chosen);
});

test("all types are those on offer, and only a positive whole number of days limits the dates", () => {
  const offered = [-1, "tt-cashout", "tt-prize"];
  // Both "-1" and the empty string stand for all types and give the codes of the two real ones, in
  // the order offered; the -1 in the list adds no code.
  expect(["-1", "", "tt-prize"].map((type) => getTransactionCodes(type, offered))).toEqual([
    [87, 80],
    [87, 80],
    [80],
  ]);
  // Ten days before 20 May is 10 May, at midnight. Zero, a fraction and null set no limit.
  expect([10, 0, 1.5, null].map((days) => getEarliestDay(days))).toEqual([
    new Date(2024, 4, 10),
    null,
    null,
    null,
  ]);
});

test("only the answer to the present filters counts, be it a page or a failure", async () => {
  const { send, answer, screen, queries, rows } = await openHistory();
  expect(queries()).toMatchObject([
    { page: 1, sort: "-stamp", filter: expect.stringContaining('"currency":["EUR"]') },
  ]);
  // Unless chosen otherwise, the range runs from a month ago until today, without the time of day.
  expect(screen()).toMatchObject({ startDate: new Date(2024, 3, 20), endDate: new Date(2024, 4, 20) });
  // Together with the one from opening, three requests are now waiting, and only the last matches
  // the present filters.
  send(NotificationType.PW_CASHIER_HISTORY_CHANGE_MONEY_TYPE, String(USD));
  send(NotificationType.PW_CASHIER_HISTORY_CHANGE_MONEY_TYPE, "");
  await answer("getHistory", pageOf(1));
  await answer("getHistory", new Error("lost"));
  // Neither the outdated page nor the outdated failure has left a trace; the screen still waits.
  expect(screen()).toMatchObject({ pages: null, screenError: false, activePageRequested: true });
  await answer("getHistory", pageOf(3));
  expect(rows()).toMatchObject([{ id: 3 }]);

  // This failure belongs to the present filters, so it does count.
  send(NotificationType.PW_CASHIER_HISTORY_CHANGE_PAGE, 2);
  await answer("getHistory", refusal("No"));
  expect(screen()).toMatchObject({ screenError: true, activePageRequested: false });
});

test("the last day is today, also after midnight, until the player chooses another", async () => {
  const { send, screen, goTo } = await openHistory();
  // Sets the clock to five past midnight and turns the page, which is what makes the screen look
  // at the date again. The day serves as page number, too, so each call asks for a different page.
  const turnPageOn = (day: number) => {
    vi.setSystemTime(new Date(2024, 4, day, 0, 5));
    send(NotificationType.PW_CASHIER_HISTORY_CHANGE_PAGE, day);
    return screen().endDate;
  };
  // The end follows the new day while the start stays where it was.
  expect(turnPageOn(21)).toEqual(new Date(2024, 4, 21));
  expect(screen().startDate).toEqual(new Date(2024, 3, 20));
  // A chosen day other than today is kept past midnight.
  send(NotificationType.PW_CASHIER_HISTORY_CHANGE_END_DATE, { date: new Date(2024, 4, 19) });
  expect(turnPageOn(22)).toEqual(new Date(2024, 4, 19));
  // Choosing today's date, the 22nd, makes the end follow the day again, so it is the 23rd after
  // the next midnight.
  send(NotificationType.PW_CASHIER_HISTORY_CHANGE_END_DATE, { date: new Date(2024, 4, 22) });
  expect(turnPageOn(23)).toEqual(new Date(2024, 4, 23));
  // Coming back to the tab brings the date up to date as well, without a page being turned.
  await goTo("status");
  vi.setSystemTime(new Date(2024, 4, 24, 0, 5));
  await goTo("history");
  expect(screen().endDate).toEqual(new Date(2024, 4, 24));
});

test("sorting, new exchange rates and details keep the page; fresh currencies go back to the first", async () => {
  const { send, notify, screen, queries, replies } = await openHistory();
  send(NotificationType.PW_CASHIER_HISTORY_CHANGE_PAGE, 2);
  for (const _ of [1, 2]) send(NotificationType.PW_CASHIER_HISTORY_TOGGLE_SORT_FIELD, "status");
  // The first two queries come from opening the tab and from turning the page. The status column
  // is sorted by the field "pended", first ascending, then descending, and page 2 is kept.
  expect(queries().slice(2)).toMatchObject([
    { page: 2, sort: "pended" },
    { page: 2, sort: "-pended" },
  ]);
  replies.getExchangeRates = euroToDollar(160);
  notify(NotificationType.WA_GET_EXCHANGE_RATES_REQUEST);
  notify(NotificationType.WA_GET_USER_DETAILS_REQUEST);
  await settle();
  expect(screen().activePage).toBe(2);
  // Fresh currencies lead back to page 1, but the sorting survives.
  notify(NotificationType.WA_GET_CURRENCIES_REQUEST);
  await settle();
  expect(queries().at(-1)).toMatchObject({ page: 1, sort: "-pended" });
});

test("a history that was left before its view had come starts anew, without the former player's rows", async () => {
  const { send, answer, sent, goTo, fieldsOf, changePlayer } = await openCashier({ storedTab: "history" });
  const screen = () => fieldsOf(ModelType.POKER_WIDGET_CASHIER_HISTORY_SCREEN_MODEL);
  await answer("getHistory", pageOf(1));
  expect(screen().pages).toMatchObject({ 1: [{ id: 1 }] });
  // Leaves the tab and changes the player after rows have arrived, so that there is something that
  // must not be carried over.
  send(NotificationType.PW_CASHIER_CHANGE_TAB, "deposit");
  await changePlayer(8);
  await goTo("history");
  expect(screen().pages).toBeNull();
  await answer("getHistory", pageOf(2));
  // One request for each player, and no more.
  expect(sent("getHistory")).toHaveLength(2);
});

test("a typed date counts after a pause, whatever it passed, no earlier than allowed, and not once the tab is left", async () => {
  const { send, screen, queries, goTo } = await openHistory({ settings: { historyShowLastNDay: 40 } });
  const type = (date: Date) =>
    send(NotificationType.PW_CASHIER_HISTORY_CHANGE_END_DATE, { date, useNativeInput: true });
  // The first date lies before the start, as happens halfway through typing. It is replaced before
  // the pause ends and must not drag the start along.
  type(new Date(2024, 0, 10));
  type(new Date(2024, 4, 10));
  await settle();
  // Settling alone applies nothing: the only query so far is the one from opening.
  expect(queries()).toHaveLength(1);
  await vi.advanceTimersByTimeAsync(1000);
  expect(screen()).toMatchObject({ startDate: new Date(2024, 3, 20), endDate: new Date(2024, 4, 10) });
  type(new Date(2001, 0, 1));
  await vi.advanceTimersByTimeAsync(1000);
  // Forty days before 20 May. The typed day in 2001 is raised to it, and the start, which was 20
  // April, moves down so that it doesn't lie after the end.
  const earliest = new Date(2024, 3, 10);
  expect(screen()).toMatchObject({ startDate: earliest, endDate: earliest });
  expect(stored.get("7.PWCashierHistoryStartDate")).toBe(String(earliest.getTime()));
  // Typed, but the tab is left before the pause is over.
  type(new Date(2024, 4, 1));
  await goTo("status");
  await vi.advanceTimersByTimeAsync(1000);
  // One query from opening and one for each of the two dates that took effect; the last date sent
  // none.
  expect(queries()).toHaveLength(3);
});

test("the list may lack payments while one of several currencies, a type, or fewer days than usual are chosen", async () => {
  const { send, screen } = await openHistory();
  const chooseCurrency = (moneyType: string) =>
    send(NotificationType.PW_CASHIER_HISTORY_CHANGE_MONEY_TYPE, moneyType);
  const chooseType = (type: string) =>
    send(NotificationType.PW_CASHIER_HISTORY_CHANGE_TRANSACTION_TYPE, type);
  const chooseEnd = (day: number) =>
    send(NotificationType.PW_CASHIER_HISTORY_CHANGE_END_DATE, { date: new Date(2024, 4, day) });
  // The steps build on one another, so their order matters. At the start one of several currencies
  // is chosen, which already narrows the list; each filter is then set and taken back on its own.
  // An end on the 19th leaves out today, the 20th restores the usual range.
  const steps: [() => void, boolean][] = [
    [() => {}, true],
    [() => chooseCurrency(""), false],
    [() => chooseType("tt-deposit"), true],
    [() => chooseType("-1"), false],
    [() => chooseEnd(19), true],
    [() => chooseEnd(20), false],
    [() => chooseCurrency(String(EUR)), true],
  ];
  for (const [choose, isNarrowed] of steps) {
    choose();
    // The step's source text is the message, so that a failure tells which step it was.
    expect(screen().isNarrowed, String(choose)).toBe(isNarrowed);
  }
});

test("a player whose currencies are none to filter by sees the history of them all", async () => {
  // The one currency has all its uses switched off, so it isn't offered as a filter; the query
  // must name it nevertheless.
  const getCurrencies = listOf({
    isoCode: "EUR",
    moneyType: EUR,
    allowTableCreation: false,
    allowTournamentCreation: false,
    allowDeposit: false,
    allowP2P: false,
    useCasino: false,
  });
  const { answer, queries, rows } = await openHistory({ replies: { getCurrencies } });
  expect(queries()).toMatchObject([{ filter: expect.stringContaining('"currency":["EUR"]') }]);
  await answer("getHistory", pageOf(1));
  expect(rows()).toMatchObject([{ id: 1 }]);
});

test("a cashout is cancelled after one question, which counts once; a refusal is told and loads the page anew; a former player's yes sends nothing", async () => {
  const { send, answer, sent, confirms, errors, rows, queries, changePlayer } = await openHistory();
  await answer("getHistory", pageOf(5));
  // Takes the row as it is at the moment of the tap, since later steps replace it.
  const tapCancel = () => send(NotificationType.PW_CASHIER_HISTORY_CANCEL_TRANSACTION, rows()[0]);
  tapCancel();
  tapCancel();
  // The second tap came while the question was still open and asked nothing new.
  expect(confirms).toHaveLength(1);
  confirms[0]!.confirm();
  await answer("cancelTransaction", refusal("Too late"));
  expect(errors()).toEqual(["Too late in detail"]);
  // The refusal has caused a second query, which is answered here.
  await answer("getHistory", pageOf(5));
  await untilNextTap();
  // The first question has been answered already, so this second yes must not send anything. The
  // question after it is declined, and the third leads to the next request.
  confirms[0]!.confirm();
  tapCancel();
  confirms[1]!.cancel();
  tapCancel();
  confirms[2]!.confirm();
  await answer("cancelTransaction", {
    ...oneOf({ success: true }),
    included: [
      { type: "player", id: "7", attributes: { nick: "mira" } },
      { type: "money-transaction", id: "5", attributes: { id: 5, pended: 2 } },
    ],
  });
  // The answer carries just the id and the new state; the stamp shows that they are merged into
  // the row instead of replacing it.
  expect(rows()).toMatchObject([{ id: 5, pended: 2, stamp: new Date(2024, 4, 19, 10) }]);
  // Still the opening and the reload after the refusal: a successful cancellation needs no new
  // page.
  expect(queries()).toHaveLength(2);

  // Leaves a question open while the player changes; the late yes must not cancel anything.
  tapCancel();
  await changePlayer(8);
  confirms[3]!.confirm();
  // Two requests in all: the refused one and the one that succeeded.
  expect(sent("cancelTransaction")).toEqual([5, 5]);
  expect(rows()).toEqual([]);
});

test.each([
  [{ pended: 2 }, { pended: 2 }, []],
  [{ pended: 1 }, { pended: 1 }, ["pw-cashier-request-failed"]],
  [{ id: 6 }, { pended: 1 }, ["pw-cashier-request-failed"]],
])("a cancellation whose answer was lost is what the server's row says: %j", async (row, shown, told) => {
  const { send, answer, confirms, errors, rows } = await openHistory();
  await answer("getHistory", pageOf(5));
  send(NotificationType.PW_CASHIER_HISTORY_CANCEL_TRANSACTION, rows()[0]);
  confirms[0]!.confirm();
  await answer("cancelTransaction", new Error("Lost"));
  // Nothing is told yet, because a lost answer doesn't say whether the cancellation took place.
  // The reloaded page decides: a row with state 2 was cancelled and needs no message, one still in
  // state 1 was not.
  expect(errors()).toEqual([]);
  await answer("getHistory", { ...listOf({ id: 5, pended: 1, ...row }), meta: { currentPage: 1 } });
  expect(errors()).toEqual(told);
  expect(rows()).toMatchObject([{ id: 5, ...shown }]);
});

test("another player hears nothing of a former one's lost cancellation", async () => {
  const { send, answer, confirms, errors, rows, changePlayer } = await openHistory();
  await answer("getHistory", pageOf(5));
  send(NotificationType.PW_CASHIER_HISTORY_CANCEL_TRANSACTION, rows()[0]);
  confirms[0]!.confirm();
  await answer("cancelTransaction", new Error("Lost"));
  await changePlayer(8);
  // Two pages are answered, but just the second may appear: the row with id 5 must not show up for
  // the new player, nor may its unchanged state be reported as a failure.
  for (const page of [pageOf(5), pageOf(6)]) await answer("getHistory", page);
  expect([errors(), rows()]).toMatchObject([[], [{ id: 6 }]]);
});

test("a cashout that was paid before its cancellation came shows as complete", async () => {
  const { send, answer, confirms, rows } = await openHistory();
  await answer("getHistory", pageOf(5));
  send(NotificationType.PW_CASHIER_HISTORY_CANCEL_TRANSACTION, rows()[0]);
  confirms[0]!.confirm();
  // The answer reports success, yet the state in it is 0. The row must take over that state rather
  // than be assumed cancelled.
  const included = [{ type: "money-transaction", id: "5", attributes: { id: 5, pended: 0 } }];
  await answer("cancelTransaction", { ...oneOf({ success: true }), included });
  expect(rows()).toMatchObject([{ id: 5, pended: 0, stamp: new Date(2024, 4, 19, 10) }]);
});

// Success without a usable state: once the transaction is absent, once it is there without its
// "pended".
test.each([
  ["the transaction", []],
  ["its state", [{ type: "money-transaction", id: "5", attributes: { id: 5 } }]],
])("a cancellation whose answer lacks %s loads the page anew", async (_, included) => {
  const { send, answer, confirms, rows, queries } = await openHistory();
  await answer("getHistory", pageOf(5));
  send(NotificationType.PW_CASHIER_HISTORY_CANCEL_TRANSACTION, rows()[0]);
  confirms[0]!.confirm();
  await answer("cancelTransaction", { ...oneOf({ success: true }), included });
  // The second query is the reload. Until it is answered, the row keeps its former state instead
  // of a guessed one.
  expect(queries()).toHaveLength(2);
  expect(rows()).toMatchObject([{ id: 5, pended: 1 }]);
});
