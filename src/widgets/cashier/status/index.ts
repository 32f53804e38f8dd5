/*
 * Describes the status tab as a part of the cashier. Model and controller are imported directly,
 * while the views wait behind a dynamic import.
 */
import { lazyView } from "#kit/base/lazyView";
import { Spinner } from "#kit/Spinner/Spinner";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import type { CashierPart } from "../CashierPart";
import { PokerWidgetCashierStatusScreenModel } from "./models";
import { PokerWidgetCashierStatusScreenController } from "./screenController";

/**
 * One module serves both views, so View.tsx must export each name passed to lazyView; that is why
 * it passes TicketItemContainer on.
 */
const load = () => import("./View");

export const status: CashierPart = {
  logic: {
    models: { [ModelType.POKER_WIDGET_CASHIER_STATUS_SCREEN_MODEL]: PokerWidgetCashierStatusScreenModel },
    controllers: {
      [ControllerType.POKER_WIDGET_CASHIER_STATUS_SCREEN_CONTROLLER]:
        PokerWidgetCashierStatusScreenController,
    },
  },
  views: {
    PokerWidgetCashierStatusContainer: lazyView(load, "PokerWidgetCashierStatusContainer", {
      placeholder: Spinner,
    }),
    TicketItemContainer: lazyView(load, "TicketItemContainer"),
  },
};
