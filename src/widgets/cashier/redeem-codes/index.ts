/*
 * Plugs the redeem-code tab into the cashier. The model and the controller are imported at once
 * and registered under their type keys, while the view comes by a dynamic import, with a spinner
 * as its placeholder.
 */
import { lazyView } from "#kit/base/lazyView";
import { Spinner } from "#kit/Spinner/Spinner";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import type { CashierPart } from "../CashierPart";
import { PokerWidgetCashierRedeemCodesScreenModel } from "./models";
import { PokerWidgetCashierRedeemCodesScreenController } from "./screenController";

/**
 * The string given to `lazyView` is the name under which `./View` exports the class.
 */
export const redeemCodes: CashierPart = {
  logic: {
    models: {
      [ModelType.POKER_WIDGET_CASHIER_REDEEM_CODES_SCREEN_MODEL]: PokerWidgetCashierRedeemCodesScreenModel,
    },
    controllers: {
      [ControllerType.POKER_WIDGET_CASHIER_REDEEM_CODES_SCREEN_CONTROLLER]:
        PokerWidgetCashierRedeemCodesScreenController,
    },
  },
  views: {
    PokerWidgetRedeemCodesContainer: lazyView(() => import("./View"), "PokerWidgetRedeemCodesContainer", {
      placeholder: Spinner,
    }),
  },
};
