/*
 * Opens a promotion widget for tests, with web services whose calls stay pending until the test
 * answers them. Each call is recorded with its arguments; the test finds it through callsOf and
 * settles it with answer. Models and services are registered before the widget entry is created
 * and mounted, so that they are there from its first request on.
 */
import { vi } from "vitest";
import type { Models } from "#framework/parts";
import type { WidgetRootController } from "#framework/widget/WidgetRootController";
import { PokerWidgetCommonModel } from "../client/PokerWidgetCommonModel";
import { PokerWidgetCurrenciesModel } from "../client/PokerWidgetCurrenciesModel";
import { createWidget } from "../testing";

interface Call {
  operation: string;
  args: unknown[];
  answer(reply: object | Error): Promise<void>;
}

const operations = ["getPromotions", "getPromotion", "promotionConfirmMembership", "promotionRewardAction"];

/** An open promotion widget that has all shared data, and whose calls the test answers in any order. Needs fake timers. */
export function openPromoWidget(Initializer: Parameters<typeof createWidget>[0], props = {}) {
  const widget = createWidget(Initializer, [], { trackedRequestLifeTime: 12_000 });
  const { facade, client } = widget;
  for (const model of [
    new PokerWidgetCommonModel("PokerWidgets"),
    new PokerWidgetCurrenciesModel("PokerWidgets"),
  ])
    facade.registerModel(model.getType()!, model);
  widget.getModel("POKER_WIDGET_CURRENCIES_MODEL").setCurrencyList([]);
  client.update({ lobbyOptions: {}, userDetails: {} } as never);

  const calls: Call[] = [];
  const record =
    (operation: string) =>
    (...args: unknown[]) =>
      new Promise((resolve, reject) => {
        // An Error rejects the call and any other reply resolves it; a second answer to the same
        // call changes nothing.
        const answer: Call["answer"] = async (reply) => {
          (reply instanceof Error ? reject : resolve)(reply);
          // Lets the code that awaited the reply run on before the test checks its outcome.
          await vi.advanceTimersByTimeAsync(0);
        };
        calls.push({ operation, args, answer });
      });
  facade.registerParam(
    "promotionsWebService",
    Object.fromEntries(operations.map((name) => [name, record(name)])),
  );
  facade.registerParam("symfonyWebService", { monitoringStatus: record("monitoringStatus") });

  const { initializer } = widget;
  // The 0 at the end must match the widgetKey below, since controllers, models and notices are all
  // addressed through this scope.
  const scope = `${initializer.getScopeName()}--0`;
  const address = { widgetType: "", widgetKey: "0" };
  initializer.createWidgetEntry(address);
  facade.getController<WidgetRootController>(`${scope}--WIDGET_ROOT_CONTROLLER`)?.onMount(props);
  return {
    ...widget,
    callsOf: (operation: string) => calls.filter((call) => call.operation === operation),
    send: (name: string, body?: unknown) => facade.sendNotification(`${scope}--${name}`, body),
    getOwnModel: <Name extends keyof Models>(name: Name) =>
      facade.getModel(`${scope}--${name}`) as unknown as Models[Name],
    close: () => initializer.destroyWidgetEntry(address),
  };
}
