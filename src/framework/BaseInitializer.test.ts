import { beforeEach, expect, test } from "vitest";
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

beforeEach(() => {
  facade = createFacade();
});

test("a complete start-up registers commands, helpers, models and controllers, in this order", async () => {
  const steps: string[] = [];
  const step = (name: string) => {
    steps.push(name);
  };
  class Starting extends BaseController {
    override init() {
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
    override beforeRegistration = () => {
      step("before registration");
      this.registerController("controller", Starting);
      this.registerModel("model", BaseModel.bind(null, "model") as unknown as typeof BaseModel);
      this.registerHelper("helper", BaseCmd);
      this.registerCommand("command", BaseCmd);
    };
  }

  await new Initializer("initializer").asyncInit();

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

  initializer.initCommands([], "first", "source");
  initializer.initCommands([new BaseCmd("second--X"), new BaseCmd("extra")], "second", "source");

  expect([...facade.getCommands().keys()]).toEqual(["first--X", "second--X", "extra"]);
  expect(facade.getCommand("first--X")?.moduleName).toBe("source");
});

test("a scope goes with everything in it; its namesakes and its controllers' ears are spared", () => {
  const initializer = new BaseInitializer("initializer");
  const heard: unknown[] = [];
  const controller = new BaseController("A--1");
  controller.addHandler(NotificationType.MODEL_UNREGISTERED, (name) => heard.push(name));
  facade.registerController("A--1", controller);
  for (const name of ["A--1--c", "A--10--c"]) facade.registerModel(name, new BaseModel(name));
  facade.registerParam("A--1--key", 1);
  facade.registerParam("target", 2);
  facade.addAliasParam("A--1--alias", "target");

  initializer.destroyScope("A--1");

  expect(facade.hasController("A--1")).toBe(false);
  expect([...facade.getModels().keys()]).toEqual(["A--10--c"]);
  expect(facade.getParam("A--1--key")).toBeUndefined();
  expect(facade.getParam("A--1--alias")).toBe(2);
  expect(heard).toEqual([]);
});

test.each([
  ["phone", true, ["Default", "Mobile", "Embedded", "QtDefault", "QtMobile", "after"]],
  ["tablet", false, ["Default", "Desktop", "Embedded", "QtDefault", "Qt", "after"]],
])("on a %s the module's hooks run in their order", (designType, isPhone, expected) => {
  facade = createFacade({ designType, mobileDetect: { phone: () => isPhone } });
  const hooks: string[] = [];
  class Module extends PokerWidgetBaseInitializer {
    override initPokerWidgetDefault = () => void hooks.push("Default");
    override initPokerWidgetMobile = () => void hooks.push("Mobile");
    override initPokerWidgetDesktop = () => void hooks.push("Desktop");
    override initPokerWidgetEmbedded = () => void hooks.push("Embedded");
    override initPokerQtDefault = () => void hooks.push("QtDefault");
    override initPokerWidgetQt = () => void hooks.push("Qt");
    override initPokerWidgetQtMobile = () => void hooks.push("QtMobile");
    override initPokerWidgetSiteDefault = () => void hooks.push("SiteDefault");
    override afterInitPokerWidgetDefault = () => void hooks.push("after");
  }

  facade.registerController("module", new Module("PokerWidgets", "module"));

  expect(hooks).toEqual(expected);
});
