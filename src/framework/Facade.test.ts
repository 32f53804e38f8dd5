/*
 * Drives the facade through its public methods with small controllers, models and commands, and
 * checks the order of its steps: when handlers are connected, when a member can be found, and when
 * a notice goes out. Failures of handlers are reported through a timer or a promise, so those
 * tests let the fake clock run before they look at the collected errors. Each test works on the
 * facade that `createFacade` gave it in `beforeEach`.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import * as NotificationType from "#registry/NotificationType";
import { BaseCmd } from "./BaseCmd";
import { BaseController } from "./BaseController";
import { BaseModel } from "./BaseModel";
import { CustomError } from "./errors";
import type { Facade } from "./Facade";
import { createFacade, listenTo } from "./testing";

let facade: Facade;

beforeEach(() => {
  vi.useFakeTimers();
  facade = createFacade();
});

afterEach(() => {
  vi.useRealTimers();
  // Gives `console.error` back after the test that silences it.
  vi.restoreAllMocks();
});

/**
 * Fills its handlers in the constructor, since `registerController` reads the handler map before
 * it calls `init`.
 */
class TestController extends BaseController {
  constructor(handlers: Record<string, (body: unknown) => unknown> = {}) {
    super("controller");
    for (const [name, handler] of Object.entries(handlers)) this.addHandler(name, handler);
  }
}

test("a handler's failure ends the delivery, spares the sender and is reported on the next turn", () => {
  const errors = listenTo(facade, NotificationType.INTERNAL_ERROR);
  const failure = new Error("no");
  const later = vi.fn();
  facade.addNotificationListener("notice", () => {
    throw failure;
  });
  // Listeners run in the order they were added, so this one comes after the failing one and is
  // never reached.
  facade.addNotificationListener("notice", later);

  facade.sendNotification("notice");
  expect(later).not.toHaveBeenCalled();
  // The report waits in a `setTimeout`, so nothing has arrived while the sender is still running.
  expect(errors).toEqual([]);

  vi.runAllTimers();
  expect(errors).toEqual([{ error: failure, errorType: 0 }]);
});

test("a failure while an internal error is delivered is logged once and not reported again", async () => {
  const log = vi.spyOn(console, "error").mockImplementation(() => {});
  const errors = listenTo(facade, NotificationType.INTERNAL_ERROR);
  // Two failures arise from one internal error: the nested `show` throws while the delivery is
  // under way, and then the handler's own promise rejects. Each is logged once, which makes two
  // log calls, and neither leads to a second INTERNAL_ERROR, which could otherwise go round for
  // ever.
  facade.registerController(
    "screen",
    new TestController({
      show: () => {
        throw new Error("the error screen is broken");
      },
      [NotificationType.INTERNAL_ERROR]: async () => {
        facade.sendNotification("show");
        throw new Error("so is its handler");
      },
    }),
  );

  facade.sendNotification(NotificationType.INTERNAL_ERROR, { error: new Error("first"), errorType: 0 });
  // The async variant also lets promises settle between timers; a rejected handler would otherwise
  // not have been dealt with yet.
  await vi.runAllTimersAsync();

  expect(errors).toHaveLength(1);
  expect(log).toHaveBeenCalledTimes(2);
});

test("a promise of a handler that fails is reported, unless the system raised the failure itself", async () => {
  const errors = listenTo(facade, NotificationType.INTERNAL_ERROR);
  const failure = new Error("late");
  facade.registerController(
    "controller",
    new TestController({
      plain: () => Promise.reject(failure),
      own: () => Promise.reject(new CustomError("shown by the widget")),
    }),
  );

  // Sent first, so that a wrongly reported `CustomError` would show up ahead of the expected
  // entry.
  facade.sendNotification("own");
  facade.sendNotification("plain");
  await vi.runAllTimersAsync();

  expect(errors).toEqual([{ error: failure, errorType: 0 }]);
});

test("a controller hears what it sends from its own init, and is stored only afterwards", () => {
  const heard = vi.fn();
  class Starting extends TestController {
    override init() {
      // During `init` the handlers are already connected but the name is still free, so the notice
      // below is heard although `hasController` says false.
      expect(facade.hasController("controller")).toBe(false);
      this.sendNotification("started", "body");
      return "result";
    }
  }

  expect(facade.registerController("controller", new Starting({ started: heard }))).toBe("result");
  expect(heard).toHaveBeenCalledWith("body");
  expect(facade.hasController("controller")).toBe(true);
  expect(() => facade.registerController("controller", new TestController())).toThrow(
    "Controller controller exist!",
  );
});

test("a controller whose init fails leaves no handler behind, so that it can be registered again", () => {
  const heard = vi.fn();
  let isBroken = true;
  class Fragile extends TestController {
    override init(): unknown {
      // By now `notice` is already connected, so the facade has to disconnect it before it passes
      // the error on. The name was not taken yet, which lets the second registration through.
      if (isBroken) throw new Error("not yet");
      return undefined;
    }
  }

  expect(() => facade.registerController("controller", new Fragile({ notice: heard }))).toThrow("not yet");
  isBroken = false;
  facade.registerController("controller", new Fragile({ notice: heard }));
  facade.sendNotification("notice");

  expect(heard).toHaveBeenCalledTimes(1);
});

test("a removed controller hears neither notifications nor models", () => {
  const onNotice = vi.fn();
  const onModel = vi.fn();
  // A synchronous model would call its listener within `setParam`, so the check below needs no
  // timer to be meaningful.
  const model = new BaseModel("model", {}, { async: false });
  facade.registerModel("model", model);
  const controller = new TestController({ notice: onNotice });
  facade.registerController("controller", controller);
  controller.subscribeModelChange("model", onModel);
  expect(() => controller.subscribeModelChange("nothing", onModel)).toThrow("Model nothing not found");

  // The subscription to the model lives in the model's own emitter, so disconnecting the
  // notification handlers alone would not end it.
  controller.remove();
  facade.sendNotification("notice");
  model.setParam("field", 1);

  expect(onNotice).not.toHaveBeenCalled();
  expect(onModel).not.toHaveBeenCalled();
});

test("a controller that another handler removes doesn't hear the rest of the delivery", () => {
  const heard = vi.fn();
  // Has to be added before the controller, so that it runs first. The emitter walks over a copy of
  // its listeners but skips those that have been taken off meanwhile.
  facade.addNotificationListener("close", () => facade.removeController("controller"));
  facade.registerController("controller", new TestController({ close: heard }));

  facade.sendNotification("close");
  expect(heard).not.toHaveBeenCalled();
});

test("a model is announced when it can be found, and again when it no longer can", () => {
  const found: boolean[] = [];
  for (const name of [NotificationType.MODEL_REGISTERED, NotificationType.MODEL_UNREGISTERED]) {
    // Looks the model up during the delivery: it is stored before the first notice and deleted
    // before the second.
    facade.addNotificationListener(name, (model) => found.push(facade.hasModel(model as string)));
  }

  facade.registerModel("model", new BaseModel("model"));
  facade.removeModel("model");
  // Finds no model and returns without a notice, so `found` keeps two entries.
  facade.removeModel("model");

  expect(found).toEqual([true, false]);
});

test("a model that replaces another keeps its values and goes unannounced", () => {
  facade.registerModel("model", new BaseModel("model", { a: 1, b: 2 }));
  // Listens only from here on, so the notice of the first registration isn't counted.
  const notices = listenTo(facade, NotificationType.MODEL_REGISTERED);
  const next = new BaseModel("model", { b: 3, c: 4 });

  expect(() => facade.registerModel("model", next)).toThrow("Model model exist!");
  facade.registerModel("model", next, { replaceMode: true });

  expect(facade.getModel("model")).toBe(next);
  // The old data are laid over the new: `b` is 2 and not 3, while `c` stays because the old model
  // had none.
  expect(next.getData()).toEqual({ a: 1, b: 2, c: 4 });
  expect(notices).toEqual([]);
});

test("removing all models spares those that are to be ignored, and announces the others", () => {
  for (const name of ["a", "b", "c"]) facade.registerModel(name, new BaseModel(name));
  const removed: string[] = [];
  facade.addNotificationListener(NotificationType.MODEL_UNREGISTERED, (name) => removed.push(name));
  facade.removeAllModels({ ignore: ["b"] });
  expect(removed).toEqual(["a", "c"]);
  expect([...facade.getModels().keys()]).toEqual(["b"]);
});

test("a controller of snapshots is handed each new model, but none that replaces another", () => {
  const subscribeToModel = vi.fn();
  // Must be registered before the models, as a model looks for this controller once, in its
  // `init`. Replace mode skips `init`, so the second model is not handed over.
  facade.registerController(
    "SNAPSHOTS_CONTROLLER",
    Object.assign(new BaseController(), { subscribeToModel }),
  );
  const model = new BaseModel("a");
  facade.registerModel("a", model);
  facade.registerModel("a", new BaseModel("a"), { replaceMode: true });
  expect(subscribeToModel.mock.calls).toEqual([[model]]);
});

test("commands run by name; an unknown one fails at once, one without a body of its own later", async () => {
  class Double extends BaseCmd {
    override async execute(value: number) {
      return value * 2;
    }
  }
  facade.registerCommand("double", new Double("double"));
  facade.registerCommand("empty", new BaseCmd("empty"));

  expect(await facade.executeCommand("double", 4)).toBe(8);
  // The unknown name throws before there is a promise, hence the wrapping function; the command
  // without its own `execute` gives a promise that rejects.
  expect(() => facade.executeCommand("triple")).toThrow('Command "triple" not registered.');
  await expect(facade.executeCommand("empty")).rejects.toThrow("Need override");
});
