/*
 * Adds the status tab's model and controller to the framework's maps of types, under their
 * registry keys. Being types only, these entries register nothing at run time.
 */
import type * as ControllerType from "#registry/ControllerType";
import type * as ModelType from "#registry/ModelType";
import type { PokerWidgetCashierStatusScreenModel } from "./models";
import type { PokerWidgetCashierStatusScreenController } from "./screenController";

declare module "#framework/parts" {
  interface Models {
    [ModelType.POKER_WIDGET_CASHIER_STATUS_SCREEN_MODEL]: PokerWidgetCashierStatusScreenModel;
  }
  interface Controllers {
    [ControllerType.POKER_WIDGET_CASHIER_STATUS_SCREEN_CONTROLLER]: PokerWidgetCashierStatusScreenController;
  }
}
