import { vi } from "vitest";
import type { BaseController } from "#framework/BaseController";
import type { BaseModel } from "#framework/BaseModel";
import { createFacade, listenTo } from "#framework/testing";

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
  return {
    facade,
    host,
    /** The host's messages so far, as [type, body]. */
    messages: () => host.send.mock.calls,
    notify: (notice: string, body?: unknown) => facade.sendNotification(`${SCOPE}--${notice}`, body),
    listen: (notice: string, scope = SCOPE) => listenTo(facade, `${scope}--${notice}`),
    getModel: <M extends BaseModel>(name: string) => facade.getModel<M>(`${SCOPE}--${name}`)!,
    getController: <C extends BaseController>(name: string) => facade.getController<C>(`${SCOPE}--${name}`)!,
  };
}
