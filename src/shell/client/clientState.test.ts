/*
 * Runs the registered client commands, models and controllers on a facade with fake services, and
 * checks how they react to notifications, replies and passing time. A service call stays open
 * until the test releases it with answer, which lets a test choose what happens while a reply is
 * on its way. The clock is faked, so retries, time limits and lifetimes move only when a test
 * advances it. The shared variables are filled anew before each test. The tests of currency
 * sorting and of the look-ups work directly on the functions and the model.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { BaseCmd } from "#framework/BaseCmd";
import { BaseInitializer } from "#framework/BaseInitializer";
import type { Facade } from "#framework/Facade";
import { createFacade, listenTo } from "#framework/testing";
import { MONEY_01 } from "#registry/codes/MoneyType";
import { CurrencyInfoData } from "#services/currencies/CurrencyInfoData";
import { HelperModel } from "#services/helper/HelperModel";
import { CacheHelper } from "#services/storage/CacheHelper";
import { registerClientState } from "./index";
import type { PokerWidgetClientController } from "./PokerWidgetClientController";
import type { PokerWidgetClientModel } from "./PokerWidgetClientModel";
import type { PokerWidgetCommonModel } from "./PokerWidgetCommonModel";
import { PokerWidgetCurrenciesModel } from "./PokerWidgetCurrenciesModel";
import { getPlayerCurrencies, sortCurrencies } from "./playerCurrencies";

const SCOPE = "PokerWidgets";

let facade: Facade;
let stateChanges: unknown[];
let stored: Record<number, unknown[]>;
/**
 * The open calls by operation, oldest first. A length therefore counts the calls still waiting,
 * not all that were made, and an operation never called has no entry.
 */
let answers: Record<string, ((reply: object) => void)[]>;
/**
 * The localization stub reads this at each call, so a test can change the language midway.
 */
let localeKey: string;

/** A service whose operations wait for `answer`. */
function createService(...operations: string[]) {
  return Object.fromEntries(
    operations.map((name) => [
      name,
      () =>
        new Promise<object>((resolve) => {
          answers[name] = [...(answers[name] ?? []), resolve];
        }),
    ]),
  );
}

/**
 * Answers the oldest open call. If none is waiting, this throws and the test fails, so each use
 * also proves that the call was made. Advancing by 0 ms lets the promises and due timers that
 * follow the reply run.
 */
async function answer(operation: string, reply: object): Promise<void> {
  answers[operation]!.shift()!(reply);
  await vi.advanceTimersByTimeAsync(0);
}

const send = (name: string, body?: unknown) => facade.sendNotification(`${SCOPE}--${name}`, body);
const listen = (name: string) => listenTo(facade, `${SCOPE}--${name}`);
const client = () => facade.getModel<PokerWidgetClientModel>(`${SCOPE}--POKER_WIDGET_CLIENT_MODEL`)!;
const common = () => facade.getModel<PokerWidgetCommonModel>(`${SCOPE}--POKER_WIDGET_COMMON_MODEL`)!;

beforeEach(() => {
  // The fake clock has to come first: the times of the stored requests below are reckoned from the
  // same Date.now() that the tested code reads.
  vi.useFakeTimers();
  answers = {};
  localeKey = "en";
  stateChanges = [];
  // With the lifetime of 900,000 registered below, request 1 at an age of 1,000 is still live and
  // request 2 at 1,000,000 is outdated.
  stored = {
    7: [
      { id: 1, time: Date.now() - 1000 },
      { id: 2, time: Date.now() - 1_000_000 },
    ],
  };
  facade = createFacade({
    watcher: { computedValues: () => 1, unwatch() {} },
    storageHelper: {
      getTrackedRequests: (id: number) => stored[id] ?? [],
      setTrackedRequests: (list: unknown[], id: number) => {
        stored[id] = list;
      },
    },
    helperModel: new HelperModel(),
    cacheHelper: new CacheHelper(),
    [`${SCOPE}--userWebService`]: createService("getUserDetails", "getBalance", "getUserPermissions"),
    [`${SCOPE}--countryWebService`]: createService("getCountries"),
    [`${SCOPE}--moneyWebService`]: createService("getCurrencies", "getExchangeRates"),
    [`${SCOPE}--trackedRequestLifeTime`]: 900_000,
    [`${SCOPE}--auth`]: "first token",
    [`${SCOPE}--playerId`]: 7,
  });
  const localization = { getLocaleKey: () => localeKey, getLocalizedText: (key: string) => key };
  facade.registerModel(`${SCOPE}--POKER_WIDGET_LOCALIZATION_MODEL`, localization as never);
  // Takes the place of the real command and only records what it is given, so the tests can
  // compare the state changes in order.
  class ChangeStateCmd extends BaseCmd {
    override async execute(change: unknown) {
      stateChanges.push(change);
    }
  }
  facade.registerCommand(`${SCOPE}--WIDGET_CHANGE_STATE_CMD`, new ChangeStateCmd());
  const initializer = new BaseInitializer("initializer");
  registerClientState(initializer, SCOPE);
  initializer.initCommands([], SCOPE);
  initializer.initModels([], SCOPE);
  initializer.initControllers([], SCOPE);
});

afterEach(() => {
  vi.useRealTimers();
});

/**
 * Leaves out the bonus on purpose of nothing but brevity; the model is expected to fill in 0 and
 * to add up the total.
 */
const balance = (available: number) => ({
  data: [{ attributes: { currency: "EUR", available, inPlay: 0 } }],
});

test("a start with a token and a player changes the state twice and brings back what is tracked", () => {
  // The same player, as some hosts send the id.
  send("POKER_WIDGET_CHANGE_PLAYER_ID", { playerId: "7" });
  // The token was registered before the start, yet it is told as a change of its own, still with
  // player 0. The player follows as a second change whose former state is this one.
  const first = { playerId: 0, auth: "first token" };
  const player = { playerId: 7, auth: "first token" };
  expect(stateChanges).toMatchObject([
    { prevState: { playerId: 0, auth: "" }, currentState: first },
    { prevState: first, currentState: player },
  ]);
  expect(client().getGuest()).toBe(false);
  expect(client().getAdditionalExternalURLParams()).toEqual({ playerId: 7 });
  // Request 2 has outlived its lifetime. It is missing from the model, and the shortened list has
  // been written back to the storage as well.
  expect(common().getTrackedRequests()).toEqual([expect.objectContaining({ id: 1 })]);
  expect(stored[7]).toHaveLength(1);
  // Separators are removed wherever they stand, so the id becomes the number 100008.
  send("POKER_WIDGET_CHANGE_PLAYER_ID", { playerId: "1,00,008" });
  expect(client().getAdditionalExternalURLParams()).toEqual({ playerId: 100008 });
});

test("a new player never sees the balance that was asked for the former one", async () => {
  const changed = listen("PW_BALANCE_CHANGED");
  send("PW_GET_BALANCE_REQUEST");
  send("PW_GET_BALANCE_REQUEST");
  // The second request came while the first was open and didn't cause another call.
  expect(answers.getBalance).toHaveLength(1);

  send("POKER_WIDGET_CHANGE_PLAYER_ID", { playerId: 8 });
  // The new id alone asks for nothing: the one open call is still that of the former player. Only
  // the new token brings the second call.
  expect(answers.getBalance).toHaveLength(1);
  send("POKER_WIDGET_CHANGE_AUTH", { auth: "second token" });
  await vi.advanceTimersByTimeAsync(0);
  expect(answers.getBalance).toHaveLength(2);
  // This releases the older call, made for player 7. Its 100 must be dropped although player 8 is
  // waiting for a balance.
  await answer("getBalance", balance(100));
  expect(client().getBalance()).toBeNull();

  // Now the call made for player 8 is answered: 5 available, 0 in play and 0 bonus give a total of
  // 5.
  await answer("getBalance", balance(5));
  expect(client().getBalance()).toEqual({ EUR: { available: 5, inPlay: 0, bonus: 0, total: 5 } });
  expect(client().getCurrencies()).toEqual(["EUR"]);
  expect(changed).toHaveLength(2);
});

test("whoever has logged out is asked for nothing more, in whatever order the host says so", async () => {
  const lost = { errors: [{ status: 500 }] };
  const details = () => answers.getUserDetails?.length ?? 0;
  send("PW_GET_BALANCE_REQUEST");
  send("WA_GET_USER_DETAILS_REQUEST");
  await vi.advanceTimersByTimeAsync(0);
  const permissions = facade.executeCommand(`${SCOPE}--WIDGET_UPDATE_USER_PERMISSIONS_CMD`);
  // The expectation is attached before the reply comes; otherwise the rejection would have no
  // handler at the moment it happens.
  const refused = expect(permissions).rejects.toThrow();
  // A failure of this kind is normally tried again, so logging out right after it shows whether
  // the planned attempt is given up.
  await answer("getUserDetails", lost);
  send("POKER_WIDGET_CHANGE_AUTH", { auth: "" });
  send("POKER_WIDGET_CHANGE_PLAYER_ID", { playerId: 0 });
  // This reply arrives after the logout. The command has to reject, and the permission in it must
  // not show up in the common model.
  await answer("getUserPermissions", { data: [{ attributes: { permissionId: 116 } }] });
  await refused;
  // Ten seconds leave room for several attempts a second apart. The balance call from the start is
  // still open, hence the 1 below, while nothing new was asked for the other two.
  await vi.advanceTimersByTimeAsync(10_000);
  expect([answers.getBalance!.length, details(), answers.getUserPermissions!.length]).toEqual([1, 0, 0]);
  expect(common().getSystemCashierCashoutShow()).toBe(false);
});

test("the details tell the country and what is unpaid, and go with the player", async () => {
  const countries = facade.executeCommand(`${SCOPE}--WIDGET_UPDATE_COUNTRIES_CMD`, {});
  // Runs while the first command is waiting, and shares its call.
  facade.executeCommand(`${SCOPE}--WIDGET_UPDATE_COUNTRIES_CMD`, {});
  await vi.advanceTimersByTimeAsync(0);
  expect(answers.getCountries).toHaveLength(1);
  const rows = [
    { countryId: 3, name: "Malta", isoCode: "MT" },
    { countryId: 4, name: "Österreich", isoCode: "AT" },
  ];
  await answer("getCountries", { data: rows.map((attributes) => ({ attributes })) });
  expect(await countries).toMatchObject([{ id: 3 }, { id: 4 }]);

  const newPlayers = listen("PW_PLAYER_ID_CHANGED");
  // The amount is optional, since the last reply in this test leaves it out.
  const rakeback = (currency: string, rakebackUnpaid?: number) => ({
    type: "rakeback-info",
    attributes: { currency, rakebackUnpaid },
  });
  const reply = {
    data: { type: "player", attributes: { id: 7, country: "Malta" } },
    included: [rakeback("EUR", 0), rakeback("USD", 5)],
  };
  // The same details come twice, but the player is announced once only, as newPlayers shows below.
  for (const _ of [1, 2]) {
    send("WA_GET_USER_DETAILS_REQUEST");
    await vi.advanceTimersByTimeAsync(0);
    await answer("getUserDetails", reply);
  }
  // The details name the country only as "Malta"; the code is found through the list of countries
  // loaded above.
  expect(client().getUserCountryCode()).toBe("MT");
  // An amount of 0 isn't unpaid, so EUR is left out and USD with 5 remains.
  expect(client().getRakebackUnpaidCurrencies()).toEqual(["USD"]);
  expect(client().getHasRakebackUnpaidInfo()).toBe(true);
  expect(newPlayers).toEqual([7]);

  send("WA_GET_USER_DETAILS_REQUEST");
  await vi.advanceTimersByTimeAsync(0);
  // The id is the text "4" while the list holds the number 4, and "Austria" isn't the name in the
  // list. Finding AT therefore depends on the id and on comparing it across types.
  await answer("getUserDetails", {
    data: { attributes: { id: 7, countryId: "4", country: "Austria" } },
    included: [rakeback("EUR")],
  });
  expect(client().getUserCountryCode()).toBe("AT");
  // A missing amount counts as nothing unpaid, and the USD of the earlier reply is gone, too.
  expect(client().getHasRakebackUnpaidInfo()).toBe(false);

  // Id 0 means that nobody is logged in: the details, the country and the id in the external
  // parameters all have to go.
  send("POKER_WIDGET_CHANGE_PLAYER_ID", { playerId: 0 });
  expect(client().getUserDetails()).toBeNull();
  expect(client().getUserCountryCode()).toBeNull();
  expect(client().getGuest()).toBe(true);
  expect(client().getAdditionalExternalURLParams()).toEqual({});
});

test("once the wait for the details has ended, only a new wish asks for them", async () => {
  vi.spyOn(console, "error").mockImplementation(() => {});
  const unanswered = () => answers.getUserDetails!.length;
  send("WA_GET_USER_DETAILS_REQUEST");
  // The failure comes at 59.5 seconds; the 500 ms after it complete the minute after which the
  // wait is over.
  await vi.advanceTimersByTimeAsync(59_500);
  await answer("getUserDetails", { errors: [{ title: "down" }] });
  await vi.advanceTimersByTimeAsync(500);
  expect(client().getUserDetailsRequested()).toBe(false);
  send("WA_GET_USER_DETAILS_REQUEST");
  await vi.advanceTimersByTimeAsync(5000);
  // Only the call of the new request is open. If the ended wait still made its own attempts, there
  // would be a second one.
  expect(unanswered()).toBe(1);
});

test("details that fail are asked for five times, then the failure is told; a refused token is final", async () => {
  vi.spyOn(console, "error").mockImplementation(() => {});
  const failures = listen("WA_GET_USER_DETAILS_FAILED");
  send("WA_GET_USER_DETAILS_REQUEST");
  // Each turn gives the next attempt a second to start and then lets it fail. As answer throws
  // without an open call, the loop proves that five attempts were made; the single failure is
  // expected after them.
  for (const _ of [1, 2, 3, 4, 5]) {
    await vi.advanceTimersByTimeAsync(1000);
    await answer("getUserDetails", { errors: [{ title: "down" }] });
  }
  expect(failures).toMatchObject([{ success: false, data: "down" }]);
  expect(client().getUserDetailsRequested()).toBe(false);

  send("WA_GET_USER_DETAILS_REQUEST");
  await vi.advanceTimersByTimeAsync(0);
  // One reply is enough here: a status of 401, even as text, is told as a failure without another
  // attempt.
  await answer("getUserDetails", { errors: [{ title: "Log in", status: "401" }] });
  expect(failures[1]).toMatchObject({ success: false, data: "Log in" });
});

// A reply without data counts as a failure, and so does an empty list that comes with errors.
test.each([
  ["USER_DETAILS", "getUserDetails", {}],
  ["COUNTRIES", "getCountries", {}],
  ["COUNTRIES", "getCountries", { data: [], errors: { server: "down" } }],
])("the request for %s fails when %s answers %j", async (kind, operation, reply) => {
  vi.spyOn(console, "error").mockImplementation(() => {});
  const successes = listen(`WA_GET_${kind}_SUCCESS`);
  const failures = listen(`WA_GET_${kind}_FAILED`);
  send(`WA_GET_${kind}_REQUEST`);
  await vi.advanceTimersByTimeAsync(0);
  // No time passes beyond this, so the failure has to be told right away and not after further
  // attempts.
  await answer(operation, reply);
  expect([successes.length, failures.length]).toEqual([0, 1]);
});

test("permissions are loaded once for a player, and again for the next one, also in between", async () => {
  const load = () => facade.executeCommand<number[]>(`${SCOPE}--WIDGET_UPDATE_USER_PERMISSIONS_CMD`);
  const permissions = (...ids: number[]) => ({
    data: ids.map((permissionId) => ({ attributes: { permissionId } })),
  });
  // Both callers start before any reply and are served by the same load.
  const results = [load(), load()];
  await vi.advanceTimersByTimeAsync(0);
  // The player changes while the call for the former one is open.
  send("POKER_WIDGET_CHANGE_PLAYER_ID", { playerId: 8 });
  // Belongs to player 7. If it were used, both results would be [116].
  await answer("getUserPermissions", permissions(116));
  // Gives the load time to ask again for player 8, whose permissions then reach both waiting
  // callers.
  await vi.advanceTimersByTimeAsync(100);
  await answer("getUserPermissions", permissions(115, 118));

  expect(await Promise.all(results)).toEqual([
    [115, 118],
    [115, 118],
  ]);
  expect(common().getSystemCashierDepositShow()).toBe(true);
  expect(common().getSystemCashierCashoutShow()).toBe(false);
  expect(common().getSystemCashierStatusShow()).toBe(true);

  // The reset clears the list itself as well as the flags derived from it.
  facade.getController<PokerWidgetClientController>(`${SCOPE}--POKER_WIDGET_CLIENT_CONTROLLER`)!.reset();
  expect(common().getPermissions()).toBeNull();
  expect(common().getSystemCashierDepositShow()).toBe(false);
});

test("a tracked request is kept once, and told only when the list changes", () => {
  const changes = listen("TRACKED_REQUESTS_CHANGED");
  // Removal goes by the id in statusResult, which is 9, and not by entityId.
  const request = { entityId: 5, requestType: "reward", statusResult: { id: 9, progress: 1 } };
  send("ADD_TRACKED_REQUEST", request);
  send("ADD_TRACKED_REQUEST", request);
  send("REMOVE_TRACKED_REQUEST", { id: 404 });
  send("REMOVE_TRACKED_REQUEST", { id: 9 });
  // The stored request 1 is already held, so the first addition makes two and the removal of 9
  // leaves one. The repeated addition and the unknown id 404 are not announced.
  expect(changes.map((list) => (list as unknown[]).length)).toEqual([2, 1]);
});

test("currencies come in the language of the moment, and rates wait for them", async () => {
  const texts = listen("PW_ADD_CONVERTERS");
  const reply = (name: string) => ({
    data: [{ id: "1", attributes: { isoCode: "EUR", moneyType: MONEY_01, name } }],
  });
  const rate = { currencyFrom: "EUR", currencyTo: "EUR", exchangeRate: 1 };
  // Choosing a currency to show is enough to have the rates loaded; no request for them is sent
  // here.
  send("POKER_WIDGET_CHANGE_CURRENCY_FOR_SHOW", { currency: "EUR" });
  await vi.advanceTimersByTimeAsync(0);
  await answer("getExchangeRates", { data: [{ id: "5", attributes: rate }] });
  const currencies = () =>
    facade.getModel<PokerWidgetCurrenciesModel>(`${SCOPE}--POKER_WIDGET_CURRENCIES_MODEL`)!;
  // The rates have come, but no currency is known yet, so the built list is empty, though no
  // longer null.
  expect(currencies().getCurrencyExchangeRates()).toEqual([]);

  send("WA_GET_CURRENCIES");
  // The change of language asks for the currencies again while the first call is still open.
  send("POKER_WIDGET_LOCALE_CHANGED", "en");
  // The reply in the former language adds no texts; only the one after it does, so texts holds a
  // single entry.
  await answer("getCurrencies", reply("euro"));
  await answer("getCurrencies", reply("евро"));
  expect(texts).toEqual([expect.objectContaining({ "mt-money-01": "евро", "mt-money-01.format": "{0}" })]);
  // The rate that came first can be found once its currencies are known, and its id has turned
  // from the text "5" into a number.
  expect(currencies().getExchangeRateByIsoCodes("EUR", "EUR")?.id).toBe(5);
});

test("countries that don't come within half a minute are told as lost, and still serve when they come", async () => {
  const heard = [listen("WA_GET_COUNTRIES_FAILED"), listen("WA_COUNTRIES_CHANGED")];
  vi.spyOn(console, "error").mockImplementationOnce(() => {});
  send("WA_GET_COUNTRIES_REQUEST");
  // At 30 seconds the failure is told and the request counts as ended, although the call itself is
  // still open.
  await vi.advanceTimersByTimeAsync(30_000);
  expect([heard.map(({ length }) => length), client().getCountriesRequested()]).toEqual([[1, 0], false]);
  // The late reply is still taken. Its empty list is a valid answer, unlike a reply without data,
  // and is announced as a change.
  await answer("getCountries", { data: [] });
  expect([heard.map(({ length }) => length), client().getCountries()]).toEqual([[1, 1], []]);
});

test.each([
  ["in the new one", "Österreich"],
  ["in the former one where the second call is lost", "Austria"],
])("countries that were asked for before the language changed come %s", async (_, name) => {
  const country = (name: string) => ({ data: [{ attributes: { countryId: 4, name } }] });
  send("WA_GET_COUNTRIES_REQUEST");
  await vi.advanceTimersByTimeAsync(0);
  // The key has to change before the notification, because the handlers may read the language at
  // once.
  localeKey = "de";
  send("POKER_WIDGET_LOCALE_CHANGED", "en");
  await answer("getCountries", country("Austria"));
  // Answers the call made after the change of language. An empty reply stands for a lost one, and
  // then the list in the former language is kept rather than none.
  await answer("getCountries", name === "Austria" ? {} : country(name));
  expect(client().getCountries()).toMatchObject([{ name }]);
});

test("exchange rates are loaded again when they are old, and when the clock was set back", async () => {
  const rates = { data: [{ id: "5", attributes: { currencyFrom: "EUR", currencyTo: "EUR" } }] };
  // The lifetime is given in seconds: the 31,000 ms added below are just beyond 30.
  facade.registerParam(`${SCOPE}--exchangeRatesCacheLifeTime`, 30);
  // Tells whether the command asked the service. An open call is answered at once, so the next run
  // starts with an empty queue and can be judged by its length.
  const isLoaded = async () => {
    facade.executeCommand(`${SCOPE}--WIDGET_UPDATE_EXCHANGE_RATES_CMD`);
    await vi.advanceTimersByTimeAsync(0);
    const isAsked = answers.getExchangeRates!.length > 0;
    if (isAsked) await answer("getExchangeRates", rates);
    return isAsked;
  };
  // The two runs follow each other without time passing, so the second is served by the rates of
  // the first.
  expect([await isLoaded(), await isLoaded()]).toEqual([true, false]);
  vi.setSystemTime(Date.now() + 31_000);
  expect(await isLoaded()).toBe(true);
  // The clock now stands before the time of the last load, which makes the age negative. A plain
  // check for more than 30 seconds would take the rates for fresh.
  vi.setSystemTime(Date.now() - 3_600_000);
  expect(await isLoaded()).toBe(true);
});

test("the console tells which currencies are left out as unknown, and which share a money type", async () => {
  // Earlier tests leave their spy on the console, so its recorded calls are cleared before the new
  // ones are counted.
  const told = vi
    .spyOn(console, "error")
    .mockClear()
    .mockImplementation(() => {});
  send("WA_GET_CURRENCIES");
  // The second entry has an unknown money type and the third has no ISO code, so both are left
  // out. SEK shares its money type with EUR; it is reported but stays in the list.
  const sent = [
    { isoCode: "EUR", moneyType: MONEY_01 },
    { isoCode: "USD", moneyType: 1 },
    { moneyType: MONEY_01 },
    { isoCode: "SEK", moneyType: MONEY_01 },
  ];
  await answer("getCurrencies", { data: sent.map((attributes, id) => ({ id: String(id + 1), attributes })) });
  const model = facade.getModel<PokerWidgetCurrenciesModel>(`${SCOPE}--POKER_WIDGET_CURRENCIES_MODEL`)!;
  expect(model.getCurrencyList()!.map(({ isoCode }) => isoCode)).toEqual(["EUR", "SEK"]);
  // Takes the first quoted text of each message, which is the ISO code; for the entry without one
  // it is empty.
  const names = told.mock.calls.map(([text]) => /"(.*?)"/.exec(text)![1]);
  expect(names).toEqual(["USD", "", "SEK"]);
});

/**
 * Ids are numbers as well as texts here, as both have to work as keys.
 */
const currencies = [
  { id: 1, isoCode: "EUR", moneyType: 10 },
  { id: "dollar", isoCode: "USD", moneyType: 20 },
  { id: "pound", isoCode: "GBP", moneyType: 30 },
].map((fields) => Object.assign(new CurrencyInfoData(), fields));

test("the player's currencies start with the preferred and the default one", () => {
  // "XXX" is offered but isn't in the currency list, so it must be missing from the result.
  const source = {
    currencyList: currencies,
    defaultCurrency: "EUR",
    offered: ["EUR", "XXX"],
    showOtherCurrencies: false,
  };
  expect(getPlayerCurrencies({ ...source, preferredCurrencyId: "dollar" })).toEqual({
    clientCurrencyList: ["USD", "EUR"],
    clientMoneyTypeList: [20, 10],
    preferredCurrencyId: "dollar",
    preferredMoneyType: 20,
    preferredCurrencyIsoCode: "USD",
  });
  // Nothing is offered, but the other currencies are to be shown: the default GBP moves to the
  // front and the rest keep the order of the list.
  const all = { ...source, offered: [], showOtherCurrencies: true, defaultCurrency: "GBP" };
  expect(getPlayerCurrencies(all).clientCurrencyList).toEqual(["GBP", "EUR", "USD"]);
  // A default that isn't among the given currencies is not added.
  expect(sortCurrencies(["EUR", "USD"], "JPY", null)).toEqual(["EUR", "USD"]);
});

test("currencies and rates are found by each of their keys, whichever came first", () => {
  const model = new PokerWidgetCurrenciesModel(SCOPE);
  expect(model.getCurrencyIdsByIsoCode()).toEqual({});
  const rate = {
    id: 1,
    currencyFrom: "EUR",
    currencyTo: "USD",
    exchangeRate: 11,
    createDate: "",
    precision: 1,
  };
  // The rate to the unknown "XXX" stands first, so the usable one has position 1 here but 0 in the
  // built list. The indexes must hold the latter.
  model.setCurrencyExchangeRatesApiResult([{ ...rate, currencyTo: "XXX" }, rate]);
  model.rebuild(null);
  expect(model.getCurrencyExchangeRates()).toEqual([]);

  model.setCurrencyList(currencies);
  model.rebuild("USD");
  expect(model.getExchangeRateByMoneyTypes(10, 20)?.exchangeRate).toBe(11);
  // Only EUR to USD was given, and the opposite direction isn't derived from it.
  expect(model.getExchangeRateByIsoCodes("USD", "EUR")).toBeNull();
  expect(model.getCurrencyByIsoCode("GBP")?.id).toBe("pound");
  expect(model.getIsoCodeByMoneyType(20)).toBe("USD");
  // Plain objects inherit a property of this name, which must not pass for a currency.
  expect(model.getCurrencyById("constructor")).toBeNull();
  expect(model.getMainCurrency()).toBe("USD");
});

// Neither kind of id equals the host's 7, so a comparison of the two would see a new player each
// time.
test.each([
  [5001, 5002],
  ["7f3a", "8c1d"],
])(
  "a new token changes no player, though the server knows them as %j and not by the host's id",
  async (id, nextId) => {
    // The two lists follow different notifications: comings holds what is told when the player
    // changes, names what is told once the details have come.
    const comings = listen("POKER_WIDGET_PLAYER_ID_CHANGED");
    const names = listen("PW_PLAYER_ID_CHANGED");
    const load = async (id: number | string) => {
      send("WA_GET_USER_DETAILS_REQUEST");
      await vi.advanceTimersByTimeAsync(100);
      await answer("getUserDetails", { data: { attributes: { id } } });
    };
    await load(id);
    send("POKER_WIDGET_CHANGE_AUTH", { auth: "second token" });
    await load(id);
    // The new token brought the same server id again, so no change is told, and names holds the
    // host's 7 instead of the server's id.
    expect([comings, names]).toEqual([[], [7]]);

    // The former player's token still serves when the host has named the next one.
    send("POKER_WIDGET_CHANGE_PLAYER_ID", { playerId: 8 });
    await load(id);
    send("POKER_WIDGET_CHANGE_AUTH", { auth: "third token" });
    expect(comings).toEqual([8, 8]);
    // From here on the server's id for player 8 is known. Neither these details nor the fourth
    // token may add to comings, which stays at two entries.
    await load(nextId);
    send("POKER_WIDGET_CHANGE_AUTH", { auth: "fourth token" });
    expect([comings, names]).toEqual([
      [8, 8],
      [7, 8, 8],
    ]);
  },
);
