/*
 * Puts together what the payment providers add to the cashier. Models and controllers are listed
 * as classes under their registry names, the two PaymentIQ services are created for a given scope,
 * and the views are fetched through dynamic imports.
 */
import { lazyView } from "#kit/base/lazyView";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as ParamType from "#registry/ParamType";
import type { CashierPart } from "../CashierPart";
import {
  PokerWidgetInstamojoController,
  PokerWidgetRazorpayController,
  PokerWidgetRBKMoneyController,
} from "./checkouts/controllers";
import { PokerWidgetBamboraPaymentModel, PokerWidgetRazorpayModel, PokerWidgetRBKMoneyModel } from "./models";
import { BamboraUtils } from "./payment-iq/BamboraUtils";
import { BamboraWebService } from "./payment-iq/BamboraWebService";
import { PokerWidgetBamboraPaymentController } from "./payment-iq/PaymentController";

/**
 * Each call creates new instances, so two calls for one scope don't share a service.
 */
export const createProviderServices = (scope: string) => ({
  [ParamType.bamboraUtils]: new BamboraUtils(scope),
  [ParamType.bamboraWebService]: new BamboraWebService(scope),
});

/**
 * Instamojo has a controller but no model, because its checkout never reports an end that a flag
 * could wait for. The text given to `lazyView` has to match the name that the imported module
 * exports.
 */
export const providers: CashierPart = {
  logic: {
    models: {
      [ModelType.POKER_WIDGET_RBK_MONEY_MODEL]: PokerWidgetRBKMoneyModel,
      [ModelType.POKER_WIDGET_RAZORPAY_MODEL]: PokerWidgetRazorpayModel,
      [ModelType.POKER_WIDGET_BAMBORA_PAYMENT_MODEL]: PokerWidgetBamboraPaymentModel,
    },
    controllers: {
      [ControllerType.POKER_WIDGET_RBK_MONEY_CONTROLLER]: PokerWidgetRBKMoneyController,
      [ControllerType.POKER_WIDGET_INSTAMOJO_CONTROLLER]: PokerWidgetInstamojoController,
      [ControllerType.POKER_WIDGET_RAZORPAY_CONTROLLER]: PokerWidgetRazorpayController,
      [ControllerType.POKER_WIDGET_BAMBORA_PAYMENT_CONTROLLER]: PokerWidgetBamboraPaymentController,
    },
  },
  views: {
    PokerWidgetCreditCardContainer: lazyView(() => import("./card/View"), "PokerWidgetCreditCardContainer"),
    PokerWidgetBamboraCashierContainer: lazyView(
      () => import("./overlay/View"),
      "PokerWidgetBamboraCashierContainer",
    ),
  },
};
