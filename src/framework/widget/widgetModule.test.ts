/*
 * Runs a toy widget module on a facade and checks its effects in the registries, the notifications
 * and the calls to a mocked host. Each test starts with the module registered on a new facade;
 * those that need an open widget create an entry, whose scope is the module's scope plus the
 * widget's key. Notifications and commands reach a widget by that scope as a prefix, while the
 * same name without it is heard at page level.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import * as CommandType from "#registry/CommandType";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import type { Facade } from "../Facade";
import { modelWith, withFields } from "../modelWith";
import { createFacade, listenTo } from "../testing";
import { PokerWidgetBaseController } from "./PokerWidgetBaseController";
import { PokerWidgetBaseInitializer } from "./PokerWidgetBaseInitializer";
import { WidgetRootController } from "./WidgetRootController";
import { WidgetRootModel } from "./WidgetRootModel";
import type { WidgetScreensModel } from "./WidgetScreensModel";

const MODULE = "PokerWidgets--toy";
const ENTRY = "PokerWidgets--toy--1";

declare module "#framework/parts" {
  interface Models {
    TOY_MODEL: ToyModel;
  }
  interface Controllers {
    TOY_CONTROLLER: ToyController;
  }
}

declare module "#registry/notices" {
  interface NoticeBodies {
    TOY_SET: string;
  }
}

/**
 * Starts as shown and not ready, which is the state in which WidgetInitCmd fills a widget.
 */
class ToyModel extends modelWith(
  "TOY_MODEL",
  { text: "", isShown: true, screenReady: false },
  { async: false },
) {}

class ToyController extends PokerWidgetBaseController {
  constructor(scope: string) {
    super(scope, "TOY_CONTROLLER");
    this.addScopeHandler("TOY_SET", (text: string) => this.screenModel.setText(text));
  }

  override get screenModel() {
    return this.getScopeModel("TOY_MODEL");
  }

  /**
   * There is no hasBegun or resetWidget here, so the commands' optional calls to them do nothing.
   */
  initWidget() {
    this.setWidgetScreenReady(true);
  }
}

/**
 * The fields named here are the props the widget takes besides its type and key. The cast lets
 * size hold a number later, though it starts as null.
 */
class ToyRootModel extends withFields(WidgetRootModel, { color: "red", size: null as number | null }) {}

class ToyInitializer extends PokerWidgetBaseInitializer {
  readonly hooks: string[] = [];

  constructor(scope: string) {
    super(`${scope}--toy`, "TOY_INITIALIZER");
  }

  override initPokerWidgetDefault(scope: string) {
    // The hook runs before initModuleParams, so a limit set by the host replaces this 1.
    this.registerScopeParamDefault(scope, "limit", 1);
    this.registerScopeModel(scope, "TOY_MODEL", ToyModel);
  }

  override initEntryWidgetDefault(scope: string) {
    // Brings in the screens model and controller, without which the entry would have no list of
    // screens.
    super.initEntryWidgetDefault(scope);
    // Puts the two short names into the entry's parameters, where the init and reset commands look
    // up the model and the controller.
    this.registerWidgetScreen(scope, { view: "Toy", model: "TOY_MODEL", controller: "TOY_CONTROLLER" });
    this.registerScopeParts(scope, {
      models: { TOY_MODEL: ToyModel, [ModelType.WIDGET_ROOT_MODEL]: ToyRootModel },
      controllers: {
        TOY_CONTROLLER: ToyController,
        [ControllerType.WIDGET_ROOT_CONTROLLER]: WidgetRootController,
      },
    });
  }
}

let facade: Facade;
let host: { send: ReturnType<typeof vi.fn> };
let toy: ToyInitializer;

beforeEach(() => {
  vi.useFakeTimers();
  host = { send: vi.fn() };
  // The limit of 9 is meant for this module. The other two keys are near misses: one has a longer
  // bracket part, the other a type that merely starts with "toy".
  facade = createFacade({
    pokerWidgets: host,
    "PokerWidgets--widget-toy[limit]": 9,
    "PokerWidgets--widget-toy[scope&limit=1&x][nick]": 8,
    "PokerWidgets--widget-toys[limit]": 7,
  });
  toy = new ToyInitializer("PokerWidgets");
  // No test calls init() itself: the module's parameters and models are in place once it is
  // registered.
  facade.registerController(toy.getType(), toy);
});

afterEach(() => {
  vi.useRealTimers();
});

/**
 * Collects the names from the models, controllers, commands and parameters, so that a leftover in
 * one of the four shows up.
 */
function namesIn(scope: string): string[] {
  const registries = [facade.getModels(), facade.getControllers(), facade.getCommands()];
  const params = facade.getParamsManager().getEntries();
  return [...registries, params]
    .flatMap((registry) => [...registry.keys()])
    .filter((name) => name.startsWith(scope));
}

test("a module takes over the host's settings for its own type", () => {
  expect(facade.getParam(`${MODULE}--limit`)).toBe(9);
  expect(facade.getModel<ToyModel>(`${MODULE}--TOY_MODEL`)?.getText()).toBe("");
});

test("an open widget lives in a scope of its own, and nothing of it is left when it closes", () => {
  const before = namesIn("");
  toy.createWidgetEntry({ widgetType: "toy", widgetKey: "1" });
  // Key 10 begins with key 1, so closing widget 1 by a bare prefix would take this one along.
  toy.createWidgetEntry({ widgetType: "toy", widgetKey: "10" });
  facade.sendNotification(`${ENTRY}--TOY_SET`, "hello");

  expect(facade.getModel<ToyModel>(`${ENTRY}--TOY_MODEL`)?.getText()).toBe("hello");
  expect(facade.getModel<ToyModel>(`${ENTRY}0--TOY_MODEL`)?.getText()).toBe("");
  // Widget 1 is still open, and a second entry under its key is refused.
  expect(() => toy.createWidgetEntry({ widgetType: "toy", widgetKey: "1" })).toThrow("exist!");

  toy.destroyWidgetEntry({ widgetType: "toy", widgetKey: "1" });
  // The trailing separator keeps the names of widget 10 out of the match.
  expect(namesIn(`${ENTRY}--`)).toEqual([]);
  expect(namesIn(`${ENTRY}0--`)).not.toEqual([]);
  toy.destroyWidgetEntry({ widgetType: "toy", widgetKey: "10" });
  expect(namesIn("")).toEqual(before);
});

test("the init command fills a widget that is shown and not ready, once, and the page hears of it", async () => {
  toy.createWidgetEntry({ widgetType: "toy", widgetKey: "1" });
  // Mounting without props fills the root model from the defaults, and the ready notification
  // takes the widget's type and key from there.
  facade.getController<WidgetRootController>(`${ENTRY}--${ControllerType.WIDGET_ROOT_CONTROLLER}`)?.onMount();
  const notices = listenTo(facade, NotificationType.WIDGET_READY_STATE_CHANGED);

  await facade.executeCommand(`${ENTRY}--${CommandType.WIDGET_INIT_CMD}`);
  // The first run has set screenReady, so this one stops at the command's condition and sends no
  // second notice.
  await facade.executeCommand(`${ENTRY}--${CommandType.WIDGET_INIT_CMD}`);
  await facade.executeCommand(`${ENTRY}--${CommandType.WIDGET_RESET_CMD}`);

  expect(notices).toEqual([{ ready: true, widgetType: "toy", widgetKey: "1" }]);
});

test("props fall back to their defaults, and only later changes are told", () => {
  toy.createWidgetEntry({ widgetType: "toy", widgetKey: "1" });
  const root = facade.getController<WidgetRootController>(
    `${ENTRY}--${ControllerType.WIDGET_ROOT_CONTROLLER}`,
  )!;
  const changes = listenTo(facade, `${ENTRY}--${NotificationType.WIDGET_PROPS_CHANGED}`);
  const reports = listenTo(facade, NotificationType.WIDGET_PROPS_CHANGED);

  // Mounting updates the model without a callback, so these props are not reported as changes. The
  // constructor prop is dropped because the model has no field of that name.
  root.onMount({ color: "blue", widgetKey: "other", constructor: 1 });
  expect(root.model.getData()).toEqual({ widgetType: "toy", widgetKey: "other", color: "blue", size: null });
  expect(changes).toEqual([]);

  root.setProps({ color: "green", size: 3, unknown: 1 });
  // The color is green already, so no change is left and the callback is not called.
  root.setProps({ color: "green" });
  // Goes through all declared props: widgetKey returns from "other" to its default "1", while
  // color and size have no default and keep their values.
  root.updateProps({});

  // The controller reads its address from the scope names, so it stays "1" even while the
  // widgetKey prop is "other".
  const address = { widgetType: "toy", widgetKey: "1" };
  expect(changes).toEqual([{ color: "green", size: 3 }, { widgetKey: "1" }]);
  expect(reports).toEqual(changes.map((widgetProps) => ({ ...address, widgetProps })));
  expect(host.send).toHaveBeenLastCalledWith("props-changed", { ...address, data: { widgetKey: "1" } });
});

test("a unique screen is listed once and takes the newest data", () => {
  toy.createWidgetEntry({ widgetType: "toy", widgetKey: "1" });
  const model = facade.getModel<WidgetScreensModel>(`${ENTRY}--${ModelType.WIDGET_SCREENS_MODEL}`)!;
  const added = listenTo(facade, `${ENTRY}--${NotificationType.WIDGET_SCREEN_ADDED}`);
  const removed = listenTo(facade, `${ENTRY}--${NotificationType.WIDGET_SCREENS_REMOVED}`);
  const send = (name: string, body: object) => facade.sendNotification(`${ENTRY}--${name}`, body);

  // The first "a" is listed with id 1, the second changes nothing and is not announced, and "b"
  // replaces the data under the same id.
  for (const text of ["a", "a", "b"]) {
    send(NotificationType.WIDGET_ADD_SCREEN, {
      prototype: "Error",
      unique: true,
      scopeName: ENTRY,
      data: { text },
    });
  }
  send(NotificationType.WIDGET_ADD_SCREEN, { prototype: "Prompt", scopeName: ENTRY });
  // One notice each for "a", "b" and the prompt.
  expect(added).toHaveLength(3);
  expect(model.getScreens().map(({ id, data }) => [id, data])).toEqual([
    [1, { text: "b" }],
    [2, {}],
  ]);

  send(NotificationType.WIDGET_REMOVE_SCREEN, { id: 9 });
  // The criteria work one after the other: the id removes screen 1, then the scope name removes
  // screen 2, which still stands.
  send(NotificationType.WIDGET_REMOVE_SCREEN, { id: 1, scopeName: ENTRY });
  expect(model.getScreens()).toEqual([]);
  // Id 9 matched nothing and sent no notice. The second request reports what its last criterion
  // removed, so screen 1 is not in it.
  expect(removed).toEqual([[expect.objectContaining({ id: 2 })]]);
});

test("whatever belongs to a widget needs a scope", () => {
  // The message names the class being constructed, not the base class that makes the check.
  expect(() => new ToyModel("")).toThrow('Scope name is not defined in "ToyModel"!');
  expect(() => new ToyController("")).toThrow('Scope name is not defined in "ToyController"!');
});
