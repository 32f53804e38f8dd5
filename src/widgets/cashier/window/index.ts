/*
 * Bundles the window's model, controller and view as one part of the cashier. Model and controller
 * are keyed by registry constants, the view by the name of its class, so renaming the class
 * renames its key too.
 */
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import type { CashierPart } from "../CashierPart";
import { PokerWidgetCashierScreenModel } from "./models";
import { PokerWidgetCashierScreenController } from "./screenController";
import { PokerWidgetCashierContainer } from "./View";

export const cashierWindow: CashierPart = {
  logic: {
    models: { [ModelType.POKER_WIDGET_CASHIER_SCREEN_MODEL]: PokerWidgetCashierScreenModel },
    controllers: {
      [ControllerType.POKER_WIDGET_CASHIER_SCREEN_CONTROLLER]: PokerWidgetCashierScreenController,
    },
  },
  views: { PokerWidgetCashierContainer },
};
