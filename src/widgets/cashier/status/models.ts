/*
 * Gives the status tab a tabModel with no fields added.
 */
import * as ModelType from "#registry/ModelType";
import { tabModel } from "../tab/models";

export class PokerWidgetCashierStatusScreenModel extends tabModel(
  ModelType.POKER_WIDGET_CASHIER_STATUS_SCREEN_MODEL,
  {},
) {}
