import { vi } from "vitest";
import type { PokerWidgetBaseInitializer } from "#framework/widget/PokerWidgetBaseInitializer";
import { PokerWidgetClientModel } from "../client/PokerWidgetClientModel";
import { PokerWidgetCurrenciesModel } from "../client/PokerWidgetCurrenciesModel";
import { createShell } from "../testing";

const SCOPE = "PokerWidgets";

interface Call {
  operation: string;
  args: unknown[];
  end(reply: object | Error): void;
}

/** Has any operation. */
function createService(calls: Call[]) {
  const operate =
    (operation: string) =>
    (...args: unknown[]) =>
      new Promise((resolve, reject) => {
        calls.push({
          operation,
          args,
          end: (outcome) => (outcome instanceof Error ? reject(outcome) : resolve(outcome)),
        });
      });
  return new Proxy({}, { get: (_, operation: string) => operate(operation) });
}

/** A reply that lists these records. */
export const listOf = (...records: ({ id: string } & Record<string, unknown>)[]) => ({
  data: records.map(({ id, ...attributes }) => ({ id, attributes })),
});

/**
 * A game widget's module on a phone, with a player, the currencies, texts that are their keys, and an operator that
 * answers when the test says so. Settings are those of the widgets' scope. Needs fake timers.
 */
export function createGameWidget(
  Initializer: new (widgetsScope: string) => PokerWidgetBaseInitializer,
  settings: Record<string, unknown> = {},
) {
  const calls: Call[] = [];
  const service = createService(calls);
  const shell = createShell({
    models: [PokerWidgetClientModel, PokerWidgetCurrenciesModel],
    settings: { casinoWebService: service, tournamentWebService: service, ...settings },
    params: {
      helperModel: { parseQuery: () => ({}) },
      mobileDetect: { phone: () => true, mobile: () => true, isMobileOrTablet: () => true },
      countDaysSpinTopWinners: 1,
    },
  });
  const { facade } = shell;
  const texts = { getLocalizedText: (key: string) => key, getLocale: () => "en" };
  facade.registerModel(`${SCOPE}--POKER_WIDGET_LOCALIZATION_MODEL`, texts as never);
  const client = shell.getModel("POKER_WIDGET_CLIENT_MODEL");
  client.update({ guest: false, playerId: 7 });
  shell.getModel("POKER_WIDGET_CURRENCIES_MODEL").setCurrencyList([]);
  const initializer = new Initializer(SCOPE);
  facade.registerController(initializer.getType(), initializer);

  return {
    ...shell,
    initializer,
    client,
    /** The calls under way, as [operation, ...arguments]. */
    waiting: () => calls.map(({ operation, args }) => [operation, ...args]),
    /** Ends the oldest calls under way, one for each outcome. */
    async answer(...outcomes: (object | Error)[]) {
      for (const outcome of outcomes) calls.shift()!.end(outcome);
      await vi.advanceTimersByTimeAsync(0);
    },
  };
}
