import { vi } from "vitest";
import type { BaseController } from "#framework/BaseController";
import type { BaseModel } from "#framework/BaseModel";
import type { NoticeBody } from "#framework/notices";
import type { Controllers, Models } from "#framework/parts";
import { createFacade, listenTo } from "#framework/testing";
import type { PokerWidgetBaseInitializer } from "#framework/widget/PokerWidgetBaseInitializer";
import { CountriesHelper } from "#services/helper/CountriesHelper";
import { PokerWidgetClientModel } from "./client/PokerWidgetClientModel";

const SCOPE = "PokerWidgets";

interface Parts {
  models?: (new (scope: string) => BaseModel)[];
  controllers?: (new (scope: string) => BaseController)[];
  /** Parameters of the widgets' scope. */
  settings?: Record<string, unknown>;
  /** Parameters of the page. */
  params?: Record<string, unknown>;
}

/** A hub with some parts of the shell, and a host that only listens. */
export function createShell({ models = [], controllers = [], settings = {}, params = {} }: Parts) {
  const host = { send: vi.fn() };
  const facade = createFacade({ pokerWidgets: host, ...params });
  for (const [key, value] of Object.entries(settings)) facade.registerParam(`${SCOPE}--${key}`, value);
  for (const Model of models) {
    const model = new Model(SCOPE);
    facade.registerModel(model.getType()!, model);
  }
  for (const Controller of controllers) {
    const controller = new Controller(SCOPE);
    facade.registerController(controller.getType(), controller);
  }
  const shownErrors: object[] = [];
  facade.addNotificationListener(`${SCOPE}--POKER_WIDGET_SHOW_ERROR`, (body) => {
    const { isOutcome: _, ...error } = body as NoticeBody<"POKER_WIDGET_SHOW_ERROR">;
    shownErrors.push(error);
  });
  return {
    facade,
    host,
    /** What the player is told, wherever that is shown. */
    shownErrors,
    /** The host's messages so far, as [type, body]. */
    messages: () => host.send.mock.calls,
    notify: (notice: string, body?: unknown) => facade.sendNotification(`${SCOPE}--${notice}`, body),
    listen: (notice: string, scope = SCOPE) => listenTo(facade, `${scope}--${notice}`),
    getModel: <Name extends keyof Models>(name: Name) =>
      facade.getModel(`${SCOPE}--${name}`) as unknown as Models[Name],
    getController: <Name extends keyof Controllers>(name: Name) =>
      facade.getController(`${SCOPE}--${name}`) as Controllers[Name],
  };
}

/**
 * A widget's module with a player, texts that are their keys, and an operator that answers when the test says so.
 * The operations are those of the user service that the widget calls. Needs fake timers.
 */
export function createWidget(
  Initializer: new (widgetsScope: string) => PokerWidgetBaseInitializer,
  operations: string[],
  settings: Record<string, unknown> = {},
) {
  const calls: [operation: string, body: object][] = [];
  const waiting: { resolve(reply: object): void; reject(error: Error): void }[] = [];
  const call = (operation: string) => (body: object) => {
    calls.push([operation, body]);
    return new Promise<object>((resolve, reject) => waiting.push({ resolve, reject }));
  };
  const userWebService = Object.fromEntries(operations.map((operation) => [operation, call(operation)]));
  const shell = createShell({
    models: [PokerWidgetClientModel],
    settings: {
      userWebService,
      tfaWebService: userWebService,
      avatarWebService: userWebService,
      ...settings,
    },
    params: { countriesHelper: new CountriesHelper(), helperModel: { parseQuery: () => ({}) } },
  });
  const { facade, notify } = shell;
  const texts = { getLocalizedText: (key: string) => key };
  facade.registerModel(`${SCOPE}--POKER_WIDGET_LOCALIZATION_MODEL`, texts as never);
  const client = shell.getModel("POKER_WIDGET_CLIENT_MODEL");
  client.update({ guest: false, playerId: 7 });
  const initializer = new Initializer(SCOPE);
  facade.registerController(initializer.getType(), initializer);

  /** Takes the oldest call under way out of its turn, and gives the way to end it. */
  const hold = () => {
    const { resolve, reject } = waiting.shift()!;
    return async (reply: object | Error) => {
      if (reply instanceof Error) reject(reply);
      else resolve(reply);
      await vi.advanceTimersByTimeAsync(0);
    };
  };

  return {
    ...shell,
    client,
    calls,
    initializer,
    hold,
    /** Ends the oldest call under way. */
    answer: (reply: object | Error) => hold()(reply),
    /** The player's details arrive, as they do after each request for them. */
    loadDetails(details: object) {
      client.setUserDetails(details as never);
      notify("WA_USER_DETAILS_CHANGED");
    },
    /** The widget comes on the screen. */
    open() {
      const scope = initializer.getScopeName();
      const send = (name: string, body?: unknown) => facade.sendNotification(`${scope}--${name}`, body);
      send("PW_ON_SHOW");
      return {
        send,
        getModel: <Name extends keyof Models>(name: Name) =>
          facade.getModel(`${scope}--${name}`) as unknown as Models[Name],
      };
    },
  };
}
