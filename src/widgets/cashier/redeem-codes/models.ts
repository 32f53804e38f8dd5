/*
 * Holds the code as typed, not trimmed, and the error texts by field name.
 */
import * as ModelType from "#registry/ModelType";
import { tabModel } from "../tab/models";

export class PokerWidgetCashierRedeemCodesScreenModel extends tabModel(
  ModelType.POKER_WIDGET_CASHIER_REDEEM_CODES_SCREEN_MODEL,
  {
    joinCode: "",
    errors: {} as Record<string, string>,
  },
) {}
