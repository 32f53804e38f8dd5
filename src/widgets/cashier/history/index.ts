/*
 * Registers the history screen with the cashier: its model and controller come with the first
 * load, while the three views wait behind one shared dynamic import.
 */
import { lazyView } from "#kit/base/lazyView";
import { Spinner } from "#kit/Spinner/Spinner";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import type { CashierPart } from "../CashierPart";
import { PokerWidgetCashierHistoryScreenModel } from "./models";
import { PokerWidgetCashierHistoryScreenController } from "./screenController";

/**
 * A module is evaluated once however often it is imported, so whichever view is needed first also
 * brings the code of the other two.
 */
const load = () => import("./View");

export const history: CashierPart = {
  logic: {
    models: { [ModelType.POKER_WIDGET_CASHIER_HISTORY_SCREEN_MODEL]: PokerWidgetCashierHistoryScreenModel },
    controllers: {
      [ControllerType.POKER_WIDGET_CASHIER_HISTORY_SCREEN_CONTROLLER]:
        PokerWidgetCashierHistoryScreenController,
    },
  },
  views: {
    PokerWidgetCashierHistoryContainer: lazyView(load, "PokerWidgetCashierHistoryContainer", {
      placeholder: Spinner,
    }),
    PokerWidgetsTransactionViewContainer: lazyView(load, "PokerWidgetsTransactionViewContainer"),
    PokerWidgetsTransactionViewPopupContainer: lazyView(load, "PokerWidgetsTransactionViewPopupContainer"),
  },
};
