// Everyday mistakes that must not compile. Nothing here runs: `npm run types` is the test.
import { expectTypeOf } from "vitest";
import * as NotificationType from "#registry/NotificationType";
import type { BaseInitializer } from "./BaseInitializer";
import { modelWith, withFields } from "./modelWith";
import type { Notice } from "./notices";
import { type Mirrored, mirror, mirrorParent } from "./view/mirror";
import type { PokerWidgetBaseController } from "./widget/PokerWidgetBaseController";
import { WidgetRootController } from "./widget/WidgetRootController";
import { WidgetRootModel } from "./widget/WidgetRootModel";

class DiceModel extends modelWith("DICE_MODEL", { eyes: 1, isRolling: false }) {}
class DiceRootModel extends withFields(WidgetRootModel, { color: "red" }) {}

declare module "./parts" {
  interface Models {
    DICE_MODEL: DiceModel;
  }
}
declare module "#registry/notices" {
  interface NoticeBodies {
    DICE_ROLLED: number;
  }
}
declare module "./ParamsManager" {
  interface ParamValues {
    diceSides: number;
  }
}

declare const controller: PokerWidgetBaseController;
declare const initializer: BaseInitializer;

// Lookups

const dice = controller.getScopeModel("DICE_MODEL");
const root = controller.getScopeModel<DiceRootModel>("WIDGET_ROOT_MODEL")!;
expectTypeOf(dice).toEqualTypeOf<DiceModel>();
// @ts-expect-error: no such model
controller.getScopeModel("DYCE_MODEL");
// @ts-expect-error: no such controller, whatever the caller hopes for
controller.getScopeController("DICE_MODEL") satisfies WidgetRootController | undefined;
// @ts-expect-error: no such setting
controller.getScopeParam("dyceSides");

// Fields

expectTypeOf<keyof DiceRootModel["fields"]>().toEqualTypeOf<"widgetType" | "widgetKey" | "color">();
root.update({ widgetKey: "1", color: "blue" });
// @ts-expect-error: no such field
root.update({ colour: "blue" });
// @ts-expect-error: a wrong value
dice.reset({ eyes: "six" });
// @ts-expect-error: nobody would hear of it
dice.fields.eyes = 6;

// Registration

initializer.registerScopeParts("A", {
  defaults: { diceSides: 6, DiceContainer: () => null },
  models: { DICE_MODEL: DiceModel, WIDGET_ROOT_MODEL: DiceRootModel },
});
// @ts-expect-error: no such setting
initializer.registerScopeParts("A", { defaults: { dyceSides: 6 } });
// @ts-expect-error: a wrong value
initializer.registerScopeParts("A", { defaults: { diceSides: "6" } });
// @ts-expect-error: the same for a single setting
initializer.registerScopeParam("A", "diceSides", "6");
// @ts-expect-error: another model's class
initializer.registerScopeParts("A", { models: { DICE_MODEL: DiceRootModel } });
// @ts-expect-error: another controller's class
initializer.registerScopeParts("A", { controllers: { WIDGET_SCREENS_CONTROLLER: WidgetRootController } });

// Notices

const CHANGE_TAB = "CHANGE_TAB" as Notice<"rules" | "history">;
controller.addScopeHandler(CHANGE_TAB, (tab) => expectTypeOf(tab).toEqualTypeOf<"rules" | "history">());
controller.addScopeHandler("UNDECLARED", (body) => expectTypeOf(body).toBeUnknown());
// @ts-expect-error: a wrong body
controller.sendScopeNotification("DICE_ROLLED", "six");
// @ts-expect-error: no body
controller.sendScopeNotification("DICE_ROLLED");
// @ts-expect-error: the same for a name of the registry in a table
controller.sendScopeNotification({ notice: NotificationType.PW_HIDE_SCREEN_ERROR }.notice);
controller.sendScopeNotification("UNDECLARED");
// @ts-expect-error: another widget's body
controller.sendScopeNotification(CHANGE_TAB, 1);

// Mirrors

const mirrors = {
  all: mirror("DICE_MODEL"),
  some: mirrorParent("DICE_MODEL", ["eyes"]),
  root: mirror<DiceRootModel>("WIDGET_ROOT_MODEL"),
};
declare const state: Mirrored<typeof mirrors, "root">;
expectTypeOf([state.all.isRolling, state.some.eyes] as const).toEqualTypeOf<readonly [boolean, number]>();
expectTypeOf(state.root?.color).toEqualTypeOf<string | undefined>();
// @ts-expect-error: not mirrored
state.some.isRolling;
// @ts-expect-error: no such field
mirror("DICE_MODEL", ["ayes"]);
// @ts-expect-error: no such model
mirror("DYCE_MODEL");
