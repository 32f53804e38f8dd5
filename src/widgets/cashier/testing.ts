/*
 * Sets up a running cashier for tests, with real models and controllers but without views or a
 * server. `openCashier` builds the shell, registers the helpers and the player's state, lets that
 * settle, then adds the cashier and sends the ready and show notices. Calls to the web services
 * end in `createOperator`, which records them and replies from a table or holds them back until
 * the test answers. The waiting is done on fake timers, so `useFakeTimers` has to be called in the
 * suite before a cashier is opened.
 */
import { afterEach, beforeEach, vi } from "vitest";
import { BaseInitializer } from "#framework/BaseInitializer";
import type { TextArguments } from "#framework/FacadeAccess";
import type { Models } from "#framework/parts";
import { TAP_TIME } from "#framework/requests/GuardedChanges";
import * as CommandType from "#registry/CommandType";
import { MONEY_01 as EUR, MONEY_02 as USD } from "#registry/codes/MoneyType";
import * as Permission from "#registry/codes/UserPermissionType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import type { ConfirmRequest } from "#registry/notices";
import { HelperModel } from "#services/helper/HelperModel";
import { CacheHelper } from "#services/storage/CacheHelper";
import { Store } from "#services/storage/Store";
import {
  PokerWidgetCommonProxyModel,
  PokerWidgetCurrenciesProxyModel,
  PokerWidgetLocalizationProxyModel,
} from "#services/watching/proxyModels";
import { Watcher } from "#services/watching/Watcher";
import { registerClientState } from "#shell/client/index";
import { WidgetChangeStateCmd } from "#shell/state/WidgetChangeStateCmd";
import { createShell } from "#shell/testing";
import CashierInitializer from "./index";
import { findTab } from "./tab/tabs";

const WIDGETS = "PokerWidgets";
/**
 * Names inside the cashier carry this prefix, so a notice goes out as "PokerWidgets--cashier--"
 * followed by its type.
 */
const CASHIER = `${WIDGETS}--cashier`;

export { EUR, USD };

/** A reply with a resource for each record. */
export const listOf = (...records: object[]) => ({
  data: records.map((attributes, index) => ({ id: String(index + 1), type: "record", attributes })),
});
export const oneOf = (attributes: object) => ({ data: listOf(attributes).data[0] });

/**
 * `rights(3, 5)` gives two records, with `permissionId` 3 and 5; without arguments the list is
 * empty and grants nothing.
 */
export const rights = (...ids: number[]) => listOf(...ids.map((permissionId) => ({ permissionId })));

/**
 * With the field "nick" the error points to "data/attributes/nick". Without a field `source` is
 * undefined, and the error belongs to no input.
 */
export const refusal = (title: string, field?: string) => ({
  errors: [{ title, detail: `${title} in detail`, source: field && { pointer: `data/attributes/${field}` } }],
});

export const euroToDollar = (exchangeRate: number) =>
  listOf({ currencyFrom: "EUR", currencyTo: "USD", exchangeRate, precision: 2 });

/**
 * `precisionForShow` follows `precision` unless it is given: 0 alone makes both 0. `allowP2P` is
 * true because the transfer screen offers no currency without it.
 */
export const currency = (
  isoCode: string,
  moneyType: number,
  precision = 2,
  precisionForShow = precision,
) => ({
  isoCode,
  moneyType,
  precision,
  precisionForShow,
  allowP2P: true,
});

/** By operation. One that has none here waits for `answer`. */
const usualReplies: Record<string, object | undefined> = {
  getUserPermissions: rights(...Object.values(Permission).filter((id) => typeof id === "number")),
  getUserDetails: oneOf({ id: 7, playerLevel: 1 }),
  getBalance: listOf({ currency: "EUR", available: 5000, inPlay: 0 }),
  getTickets: listOf(),
  getLevels: listOf({ level: "Deckhand" }),
  getOptions: oneOf({}),
  getCurrencies: listOf(currency("EUR", EUR), currency("USD", USD)),
  getExchangeRates: euroToDollar(150),
  getTransferInfo: listOf({ currencies: ["EUR", "USD"] }),
};

/**
 * Each name becomes a setting such as "userWebService", and all of them share one recording
 * service.
 */
const services = ["user", "levels", "lobby", "money", "country", "payments", "promotions"];

interface Surroundings {
  /**
   * Laid over the usual replies by operation. An operation set to undefined loses its usual reply,
   * so its calls wait for `answer`.
   */
  replies?: typeof usualReplies;
  /** What a skin sets. */
  settings?: Record<string, unknown>;
  /**
   * The tab that the widget's storage returns; without it the storage answers null.
   */
  storedTab?: string;
}

/** Lets answers arrive, and the models tell their changes. */
export const settle = () => vi.advanceTimersByTimeAsync(200);

/** Until the next tap is no second one of the same finger. */
export const untilNextTap = () => vi.advanceTimersByTimeAsync(TAP_TIME);

/**
 * Registers hooks, so it belongs at the top of a test file or in a `describe`, not inside a test.
 * Real timers return after each test, which keeps the fake clock out of the next one.
 */
export function useFakeTimers(): void {
  beforeEach(() => void vi.useFakeTimers());
  afterEach(() => void vi.useRealTimers());
}

/**
 * Plays the server for one cashier. `calls` keeps every call in order, while `waiting` holds just
 * those that have no reply yet, each with the function that ends it.
 */
function createOperator(replies: typeof usualReplies) {
  const calls: { operation: string; args: unknown[] }[] = [];
  const waiting: { operation: string; end(reply: object): void }[] = [];
  const call =
    (operation: string) =>
    (...args: unknown[]) => {
      calls.push({ operation, args });
      return new Promise((resolve, reject) => {
        // An Error as the outcome rejects the call, as a broken connection would; any other object
        // is its reply, refusals included.
        const end = (outcome: object) => (outcome instanceof Error ? reject(outcome) : resolve(outcome));
        // Looked up at the time of the call, so a test can change `replies` on the opened cashier
        // and affect the calls that follow.
        const prepared = replies[operation];
        if (prepared) end(prepared);
        else waiting.push({ operation, end });
      });
    };
  // The proxy answers names in camel case, such as `getBalance`, with a recording function. Others
  // give undefined; that matters for `then`, since a service with such a function would be taken
  // for a promise when awaited.
  return {
    service: new Proxy(
      {},
      { get: (_, name) => (/^[a-z]+[A-Z]/.test(String(name)) ? call(String(name)) : undefined) },
    ),
    /** The first argument of each call of an operation. */
    sent: (name: string) => calls.filter(({ operation }) => operation === name).map(({ args }) => args[0]),
    /** Ends the oldest waiting call of an operation. */
    async answer(name: string, reply: object) {
      const index = waiting.findIndex(({ operation }) => operation === name);
      // Fails at once when no call is open, so that a test notices a request that was never sent
      // or had a prepared reply.
      if (index < 0) throw new Error(`Nobody waits for ${name}`);
      // The call leaves the list before it ends, so the next `answer` for the same operation
      // reaches the next oldest one.
      waiting.splice(index, 1)[0]!.end(reply);
      await settle();
    },
  };
}

/** The cashier without its views, on the shell's own state of the player. Texts are their keys and arguments. */
export async function openCashier({ settings = {}, storedTab, ...surroundings }: Surroundings = {}) {
  // A fresh object for each cashier, so changes made by one test don't leak into the usual
  // replies.
  const replies = { ...usualReplies, ...surroundings.replies };
  const { service, sent, answer } = createOperator(replies);
  const shell = createShell({
    settings: {
      auth: "token",
      playerId: 7,
      showOtherCurrencies: true,
      ...Object.fromEntries(services.map((name) => [`${name}WebService`, service])),
    },
    params: {
      paymentsWebService: service,
      promotionsWebService: service,
      helperModel: new HelperModel(),
      storageHelper: { getTrackedRequests: () => [] },
    },
  });
  const { facade, notify, listen } = shell;
  facade.registerParam("cacheHelper", new CacheHelper());
  facade.registerParam("watcher", new Watcher());
  facade.registerParam("store", new Store());
  // Makes texts predictable: "pw-x" with `{ 0: "5" }` becomes "pw-x 5". Keys that end in ".format"
  // give "{0}" instead, so that a format leaves its value as it is.
  const getLocalizedText = (key: string, args?: TextArguments) =>
    key.endsWith(".format") ? "{0}" : [key, ...Object.values(args ?? {})].join(" ");
  facade.registerModel(`${WIDGETS}--POKER_WIDGET_LOCALIZATION_MODEL`, {
    getLocalizedText,
    getLocale: () => "en",
    getLocaleKey: () => "en",
    on() {},
  } as never);

  // An object rather than a plain variable, because both storage commands and the returned cashier
  // share it; a test sees what was stored in `storage.tab`.
  const storage = { tab: storedTab as unknown };
  // Keeps a real command object and replaces just its `execute`, so the storage commands work on
  // `storage`.
  const addCommand = (name: string, execute: (body: { value: unknown }) => unknown) =>
    facade.registerCommand(
      `${WIDGETS}--${name}`,
      Object.assign(new WidgetChangeStateCmd(WIDGETS, name), { execute }),
    );
  addCommand(CommandType.WIDGET_STORAGE_GET_CMD, async () => storage.tab ?? null);
  addCommand(CommandType.WIDGET_STORAGE_SET_CMD, async ({ value }) => Object.assign(storage, { tab: value }));

  const core = new BaseInitializer("core");
  registerClientState(core, WIDGETS);
  core.registerScopeCommand(WIDGETS, CommandType.WIDGET_CHANGE_STATE_CMD, WidgetChangeStateCmd);
  core.initCommands([], WIDGETS);
  core.initModels([], WIDGETS);
  core.initControllers([], WIDGETS);
  facade.registerModel("COMMON_MODEL", new PokerWidgetCommonProxyModel());
  facade.registerModel("LOCALIZATION_MODEL", new PokerWidgetLocalizationProxyModel());
  facade.registerModel("CURRENCIES_MODEL", new PokerWidgetCurrenciesProxyModel());
  // Lets the player's state load before the cashier is created on top of it.
  await settle();

  const initializer = new CashierInitializer(WIDGETS);
  facade.registerController(initializer.getType(), initializer);
  // Has to happen before the ready notice below, on which the transfer controller reads the
  // recipient that is set for it.
  for (const [name, value] of Object.entries(settings)) facade.registerParam(`${CASHIER}--${name}`, value);

  const send = (notice: string, body?: unknown) => facade.sendNotification(`${CASHIER}--${notice}`, body);
  const fieldsOf = <Name extends keyof Models>(name: Name) =>
    (facade.getModel(`${CASHIER}--${name}`) as unknown as { fields: unknown })
      .fields as Models[Name] extends { fields: infer Fields } ? Fields : never;
  // Starts listening right away but reads the texts at each call, so the result covers what was
  // heard up to then.
  const textsOf = (notice: string) => {
    const bodies = listen(notice) as { text: string }[];
    return () => bodies.map(({ text }) => text);
  };
  const cashier = {
    ...shell,
    replies,
    storage,
    sent,
    answer,
    send,
    fieldsOf,
    heard: (notice: string) => listen(notice, CASHIER),
    errors: textsOf(NotificationType.POKER_WIDGET_SHOW_ERROR),
    alerts: textsOf(NotificationType.POKER_WIDGET_SHOW_ALERT),
    confirms: listen(NotificationType.POKER_WIDGET_SHOW_CONFIRM) as Required<ConfirmRequest>[],
    /** As the window's view does it: the former page goes, the new one comes. */
    async goTo(tab: string) {
      // Read before the change is sent, because afterwards `currentTab` may already name the new
      // tab. With no current tab, or a frame variant, there is no row and no unmounted notice
      // follows.
      const former = findTab(fieldsOf(ModelType.POKER_WIDGET_CASHIER_SCREEN_MODEL).currentTab);
      send(NotificationType.PW_CASHIER_CHANGE_TAB, tab);
      if (former) send(former.notices.unmounted);
      // Needs a tab with a row of its own; a frame variant has none and makes this line throw.
      send(findTab(tab)!.notices.shown);
      await settle();
    },
    // Sends the id first and the token second, then waits for both to take effect. Player 8 gets
    // "token of 8" unless the test names another.
    async changePlayer(playerId: number, auth = `token of ${playerId}`) {
      notify(NotificationType.POKER_WIDGET_CHANGE_PLAYER_ID, { playerId });
      notify(NotificationType.POKER_WIDGET_CHANGE_AUTH, { auth });
      await settle();
    },
  };
  // Ready comes before show, and both follow the registration of the controller, which would
  // otherwise miss them.
  notify(NotificationType.POKER_WIDGET_ON_READY);
  send(NotificationType.PW_ON_SHOW);
  await settle();
  return cashier;
}

export type Cashier = Awaited<ReturnType<typeof openCashier>>;
