import * as ModelType from "#registry/ModelType";
import { tabModel } from "../tab/models";

export class PokerWidgetCashierTransferScreenModel extends tabModel(
  ModelType.POKER_WIDGET_CASHIER_TRANSFER_SCREEN_MODEL,
  {
    currentMoneyType: null as number | null,
    /** Those of the player's that may be sent to others. */
    transferMoneyTypes: [] as number[],
    /** For a skin's field; the server only takes the nick. */
    playerId: "",
    nick: "",
    amount: "",
    notes: "",
    tfaCode: "",
    showTfaCode: false,
    /** The recipient that the host has named. An emptied form returns to it. */
    externalNick: "",
    errors: {} as Record<string, string>,
  },
) {}
