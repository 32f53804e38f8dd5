/*
 * Checks how initializers set up and take down parts: the order of a start-up, the reuse of
 * classes for several scopes, the removal of one scope, and the hooks that a widget module runs on
 * each platform. Initializers put what they construct into the facade, so the tests look there
 * afterwards, or at the steps that replaced hooks have noted. Each test gets a new facade, so
 * nothing registered in one is found in the next.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import * as NotificationType from "#registry/NotificationType";
import { BaseCmd } from "./BaseCmd";
import { BaseController } from "./BaseController";
import { BaseInitializer } from "./BaseInitializer";
import { BaseModel } from "./BaseModel";
import type { Facade } from "./Facade";
import { ScopeCmd } from "./scope/ScopeCmd";
import { createFacade } from "./testing";
import { PokerWidgetBaseInitializer } from "./widget/PokerWidgetBaseInitializer";

let facade: Facade;

// An initializer asks for `registerParamUtil` in its constructor, so the facade has to be there
// first.
beforeEach(() => {
  facade = createFacade();
});

afterEach(() => {
  vi.unstubAllGlobals();
});

test("a complete start-up registers commands, helpers, models and controllers, in this order", async () => {
  const steps: string[] = [];
  const step = (name: string) => {
    steps.push(name);
  };
  class Starting extends BaseController {
    override init() {
      // Noted while the controller is being registered, so three times true means that the other
      // kinds were already in place.
      step(
        `controller finds ${[facade.hasCommand("command"), facade.getParam("helper") !== undefined, facade.hasModel("model")]}`,
      );
    }
  }
  class Initializer extends BaseInitializer {
    override initDefault = async () => step("default");
    override initPhone = async () => step("phone");
    override initTablet = async () => step("tablet");
    override initWebDefault = async () => step("web");
    override initForDevice = async () => step("device");
    /**
     * The calls run from controller to command, the reverse of the order expected below:
     * `asyncInit` sets the order, not the sequence of these calls.
     */
    override beforeRegistration = () => {
      step("before registration");
      this.registerController("controller", Starting);
      // Without a scope a model's class is constructed with no arguments, so its name is bound
      // beforehand.
      this.registerModel("model", BaseModel.bind(null, "model") as unknown as typeof BaseModel);
      this.registerHelper("helper", BaseCmd);
      this.registerCommand("command", BaseCmd);
    };
  }

  await new Initializer("initializer").asyncInit();

  // "tablet" is missing because one design hook at most runs, here the phone's.
  expect(steps).toEqual([
    "default",
    "phone",
    "web",
    "device",
    "before registration",
    "controller finds true,true,true",
  ]);
});

test("classes of one scope can be constructed again for another", () => {
  const initializer = new BaseInitializer("initializer");
  initializer.registerScopeCommand("source", "X", ScopeCmd);
  initializer.registerScopeCommand("elsewhere", "X", ScopeCmd);

  // Takes the class of "source" and names it for "first"; the one of "elsewhere" belongs to
  // neither scope and is passed over. Naming a source also keeps the classes for the next call.
  initializer.initCommands([], "first", "source");
  // The ready "second--X" gives way to the instance constructed under that name, while "extra" is
  // free and comes last.
  initializer.initCommands([new BaseCmd("second--X"), new BaseCmd("extra")], "second", "source");

  expect([...facade.getCommands().keys()]).toEqual(["first--X", "second--X", "extra"]);
  // The module is the source scope, not the scope that the command was constructed for.
  expect(facade.getCommand("first--X")?.moduleName).toBe("source");
});

test("a scope goes with everything in it; its namesakes and its controllers' ears are spared", () => {
  const initializer = new BaseInitializer("initializer");
  const heard: unknown[] = [];
  const controller = new BaseController("A--1");
  controller.addHandler(NotificationType.MODEL_UNREGISTERED, (name) => heard.push(name));
  facade.registerController("A--1", controller);
  // "A--10" begins with the same text as "A--1" but is another scope, so comparing beginnings
  // alone would remove too much.
  for (const name of ["A--1--c", "A--10--c"]) facade.registerModel(name, new BaseModel(name));
  facade.registerParam("A--1--key", 1);
  facade.registerParam("target", 2);
  facade.addAliasParam("A--1--alias", "target");

  initializer.destroyScope("A--1");

  expect(facade.hasController("A--1")).toBe(false);
  expect([...facade.getModels().keys()]).toEqual(["A--10--c"]);
  expect(facade.getParam("A--1--key")).toBeUndefined();
  // The alias outlives the scope and still leads to "target", which lies outside it.
  expect(facade.getParam("A--1--alias")).toBe(2);
  // Nothing is heard because controllers are removed before models; the other way round, the
  // handler would be told of "A--1--c".
  expect(heard).toEqual([]);
});

/**
 * Read from the prototype, so a hook added there is watched without a change here.
 */
const allHooks = Object.getOwnPropertyNames(PokerWidgetBaseInitializer.prototype).filter((name) =>
  /^(afterInit|init)Poker/.test(name),
);

// The third row sets design and device apart: drawn for a tablet but running on a phone, it
// expects both `WidgetDesktop` and `WidgetSiteMobile`.
test.each([
  ["qt", "phone", true, "WidgetDefault WidgetMobile WidgetEmbedded QtDefault WidgetQtMobile"],
  ["qt", "tablet", false, "WidgetDefault WidgetDesktop WidgetEmbedded QtDefault WidgetQt"],
  ["site", "tablet", true, "WidgetDefault WidgetDesktop WidgetEmbedded WidgetSiteDefault WidgetSiteMobile"],
  ["html5", "phone", false, "WidgetDefault WidgetMobile WidgetHtml5Default WidgetHtml5Mobile"],
])(
  "on the platform %s, drawn for a %s, a module's hooks run in their order",
  (platform, designType, isPhone, expected) => {
    vi.stubGlobal("__PLATFORM__", platform);
    // Takes the place of the facade from `beforeEach`, with this row's design and device.
    facade = createFacade({ designType, mobileDetect: { phone: () => isPhone } });
    const module = new PokerWidgetBaseInitializer("PokerWidgets", "module");
    const run: string[] = [];
    // An own property hides the prototype's method, so each hook only notes its name. This must
    // come before the registration, which runs the hooks.
    for (const hook of allHooks) Object.assign(module, { [hook]: () => run.push(hook) });

    facade.registerController("module", module);

    const hooks = expected.split(" ").map((hook) => `initPoker${hook}`);
    // Comparing the whole list also shows that no other hook ran.
    expect(run).toEqual([...hooks, "afterInitPokerWidgetDefault"]);
  },
);
