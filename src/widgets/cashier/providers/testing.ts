/*
 * Sets up the payment providers for tests, inside a shell with the cashier's scope and models, and
 * with the texts and the player filled in by hand. Importing it also installs hooks that run the
 * tests of the importing file on fake timers and clean up afterwards. createProviders registers
 * the shell's parts first, then the cashier's scope, and returns a handle that adds this scope to
 * the names of notices and models. A test calls serveScripts before the code under test loads a
 * script, and moves time on with pass.
 */
import { afterEach, beforeEach, vi } from "vitest";
import { BaseModel } from "#framework/BaseModel";
import type { Models } from "#framework/parts";
import { PokerWidgetBaseInitializer } from "#framework/widget/PokerWidgetBaseInitializer";
import type { Texts } from "#registry/notices";
import { fill } from "#services/formats/text";
import { loadScriptPromise } from "#services/helper/loading";
import { CacheHelper } from "#services/storage/CacheHelper";
import { PokerWidgetClientModel } from "#shell/client/PokerWidgetClientModel";
import { createShell } from "#shell/testing";
import { PokerWidgetCashierController } from "../data/dataController";
import { PokerWidgetCashierModel } from "../data/models";
import { cashoutMethodsPages, depositMethodsPages } from "../methodPages";
import {
  PokerWidgetCashierCashoutScreenModel,
  PokerWidgetCashierDepositScreenModel,
} from "../payment/models";
import { OutsidePagesController } from "../payment/OutsidePages";
import { settings } from "../settings";
import { PokerWidgetCashierScreenModel } from "../window/models";
import { createProviderServices, providers } from "./index";

const SCOPE = "PokerWidgets--cashier";

beforeEach(() => {
  vi.useFakeTimers();
});

// Resetting the mocks also discards what serveScripts has set, so a test that needs scripts has to
// call it itself.
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.resetAllMocks();
});

/**
 * The asynchronous variant also lets promises settle between timers, so await it; the default of
 * one millisecond suits work that merely waits on promises.
 */
export const pass = (milliseconds = 1) => vi.advanceTimersByTimeAsync(milliseconds);

/** Lets every script load and bring these globals. The test's file must mock the loader. */
export function serveScripts(globals: Record<string, unknown>) {
  // vi.mocked changes the type and nothing else: with the real loader this line would throw.
  return vi.mocked(loadScriptPromise).mockImplementation(async () => {
    // The globals appear at the load, not before, so a test can catch code that reads them too
    // early.
    for (const [name, value] of Object.entries(globals)) vi.stubGlobal(name, value);
    return {} as HTMLScriptElement;
  });
}

interface Surroundings {
  /** Without them a text is its key and its arguments. */
  texts?: Texts;
}

/** The providers in a cashier that has its data and its window, but of the tabs only the models. */
export function createProviders({ texts }: Surroundings = {}) {
  const shell = createShell({
    models: [PokerWidgetClientModel],
    params: {
      cacheHelper: new CacheHelper(),
      mobileDetect: { phone: () => false, mobile: () => false },
    },
  });
  const { facade, listen } = shell;
  const addModel = (name: string, operations: object) =>
    facade.registerModel(name, Object.assign(new BaseModel(name), operations));
  // A key that the given texts lack is shown as it is.
  addModel("PokerWidgets--POKER_WIDGET_LOCALIZATION_MODEL", {
    getLocale: () => "de",
    getLocalizedText: (key: string, args = {}) =>
      texts ? fill(texts[key] ?? key, args) : [key, ...Object.values(args)].join(" "),
  });
  const client = shell.getModel("POKER_WIDGET_CLIENT_MODEL");
  client.update({ guest: false, playerId: 7, auth: "secret-token", captcha: "solved" });

  const services = createProviderServices(SCOPE);
  class Initializer extends PokerWidgetBaseInitializer {
    override initPokerWidgetDefault(scope: string): void {
      // Later entries win, so the three values at the end replace any of the same name in the
      // settings and services.
      this.registerScopeParts(scope, {
        defaults: {
          ...settings,
          ...{ depositMethodsPages, cashoutMethodsPages },
          ...services,
          allowBamboraCashierIframe: true,
          bamboraCashierScriptUrl: "https://piq.test/cashier.js",
          hostedFieldsScriptUrl: "https://piq.test/fields.js",
        },
        models: {
          POKER_WIDGET_CASHIER_MODEL: PokerWidgetCashierModel,
          POKER_WIDGET_CASHIER_SCREEN_MODEL: PokerWidgetCashierScreenModel,
          POKER_WIDGET_CASHIER_DEPOSIT_SCREEN_MODEL: PokerWidgetCashierDepositScreenModel,
          POKER_WIDGET_CASHIER_CASHOUT_SCREEN_MODEL: PokerWidgetCashierCashoutScreenModel,
        },
        controllers: {
          POKER_WIDGET_CASHIER_CONTROLLER: PokerWidgetCashierController,
          POKER_WIDGET_CASHIER_OUTSIDE_PAGES_CONTROLLER: OutsidePagesController,
        },
      });
      this.registerScopeParts(scope, providers.logic);
    }
  }
  const initializer = new Initializer(SCOPE, "INITIALIZER");
  facade.registerController(initializer.getType(), initializer);

  // Grows as errors are shown, and the handle returns this same array. The notice is listened to
  // outside the cashier's scope.
  const errors: { text: string }[] = [];
  facade.addNotificationListener("PokerWidgets--POKER_WIDGET_SHOW_ERROR", (error) =>
    errors.push({ text: (error as { text: string }).text }),
  );
  return {
    facade,
    client,
    utils: services.bamboraUtils,
    errors,
    alerts: listen("POKER_WIDGET_SHOW_ALERT"),
    listenToShell: listen,
    // listenToShell is the same function without the cashier's scope filled in.
    listen: (notice: string) => listen(notice, SCOPE),
    on: (notice: string, listener: (body: never) => void) =>
      facade.addNotificationListener(`${SCOPE}--${notice}`, listener as () => void),
    send: (notice: string, body?: unknown) => facade.sendNotification(`${SCOPE}--${notice}`, body),
    getModel: <Name extends keyof Models>(name: Name) =>
      facade.getModel(`${SCOPE}--${name}`) as unknown as Models[Name],
    changePlayer(id = 8) {
      // The model changes before the notice goes out, so that listeners read the new id. The
      // default of 8 differs from the player 7 set above.
      client.setPlayerId(id);
      shell.notify("POKER_WIDGET_PLAYER_ID_CHANGED", id);
    },
  };
}
