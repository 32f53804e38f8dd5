/*
 * Bundles the transfer tab for the cashier: its model and controller are imported directly, while
 * the view is loaded on demand with a spinner in its place. The key under `views` must equal the
 * `page` of the transfer row in `tab/tabs.ts`, which refers to it by that string.
 */
import { lazyView } from "#kit/base/lazyView";
import { Spinner } from "#kit/Spinner/Spinner";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import type { CashierPart } from "../CashierPart";
import { PokerWidgetCashierTransferScreenModel } from "./models";
import { PokerWidgetCashierTransferScreenController } from "./screenController";

export const transfer: CashierPart = {
  logic: {
    models: { [ModelType.POKER_WIDGET_CASHIER_TRANSFER_SCREEN_MODEL]: PokerWidgetCashierTransferScreenModel },
    controllers: {
      [ControllerType.POKER_WIDGET_CASHIER_TRANSFER_SCREEN_CONTROLLER]:
        PokerWidgetCashierTransferScreenController,
    },
  },
  views: {
    PokerWidgetCashierTransferContainer: lazyView(
      () => import("./View"),
      "PokerWidgetCashierTransferContainer",
      { placeholder: Spinner },
    ),
  },
};
