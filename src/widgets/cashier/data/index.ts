/*
 * Hands over the cashier's model and controller classes, each under its registry type, so that
 * they can be found by key; it makes no instance.
 */
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import type { CashierPart } from "../CashierPart";
import { PokerWidgetCashierController } from "./dataController";
import { PokerWidgetCashierModel } from "./models";

export const data: CashierPart = {
  logic: {
    models: { [ModelType.POKER_WIDGET_CASHIER_MODEL]: PokerWidgetCashierModel },
    controllers: { [ControllerType.POKER_WIDGET_CASHIER_CONTROLLER]: PokerWidgetCashierController },
  },
};
