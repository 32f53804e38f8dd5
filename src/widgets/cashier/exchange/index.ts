/*
 * Describes the exchange tab to the cashier as a part with a model, a controller and a view. The
 * model and the controller are imported at once, while the view's code is fetched when it is first
 * needed, with a spinner in its place until then.
 */
import { fetchWith, lazyView } from "#kit/base/lazyView";
import { Spinner } from "#kit/Spinner/Spinner";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import type { CashierPart } from "../CashierPart";
import { PokerWidgetCashierExchangeScreenModel } from "./models";
import { PokerWidgetCashierExchangeScreenController } from "./screenController";

export const exchange: CashierPart = {
  logic: {
    models: { [ModelType.POKER_WIDGET_CASHIER_EXCHANGE_SCREEN_MODEL]: PokerWidgetCashierExchangeScreenModel },
    controllers: {
      [ControllerType.POKER_WIDGET_CASHIER_EXCHANGE_SCREEN_CONTROLLER]:
        PokerWidgetCashierExchangeScreenController,
    },
  },
  views: {
    PokerWidgetCashierExchangeContainer: lazyView(
      () => fetchWith(import("./View"), ["MenuItem_deprecated"]),
      "PokerWidgetCashierExchangeContainer",
      { placeholder: Spinner },
    ),
  },
};
