/*
 * Adds the providers' models, controllers, notices, services and views to the type maps of the
 * framework and the registry, so that a lookup by name gives the right type. It has no effect at
 * run time: the imports are types only, so naming the views here doesn't load their files early.
 */
import type * as BaseContainerType from "#registry/BaseContainerType";
import type * as ControllerType from "#registry/ControllerType";
import type * as ModelType from "#registry/ModelType";
import type * as NotificationType from "#registry/NotificationType";
import type * as ParamType from "#registry/ParamType";
import type { Attributes } from "#web-api/replyDocument";
import type { CardPlace } from "./card/CardFields";
import type { PokerWidgetCreditCardContainer } from "./card/View";
import type {
  PokerWidgetInstamojoController,
  PokerWidgetRazorpayController,
  PokerWidgetRBKMoneyController,
} from "./checkouts/controllers";
import type {
  PokerWidgetBamboraPaymentModel,
  PokerWidgetRazorpayModel,
  PokerWidgetRBKMoneyModel,
} from "./models";
import type { PokerWidgetBamboraCashierContainer } from "./overlay/View";
import type { BamboraUtils } from "./payment-iq/BamboraUtils";
import type { BamboraWebService } from "./payment-iq/BamboraWebService";
import type { PokerWidgetBamboraPaymentController } from "./payment-iq/PaymentController";
import type { PaymentOrder } from "./payment-iq/request";

/**
 * An entry here creates nothing; the class must also be listed in `providers` to exist at run
 * time.
 */
declare module "#framework/parts" {
  interface Models {
    [ModelType.POKER_WIDGET_RBK_MONEY_MODEL]: PokerWidgetRBKMoneyModel;
    [ModelType.POKER_WIDGET_RAZORPAY_MODEL]: PokerWidgetRazorpayModel;
    [ModelType.POKER_WIDGET_BAMBORA_PAYMENT_MODEL]: PokerWidgetBamboraPaymentModel;
  }
  interface Controllers {
    [ControllerType.POKER_WIDGET_RBK_MONEY_CONTROLLER]: PokerWidgetRBKMoneyController;
    [ControllerType.POKER_WIDGET_INSTAMOJO_CONTROLLER]: PokerWidgetInstamojoController;
    [ControllerType.POKER_WIDGET_RAZORPAY_CONTROLLER]: PokerWidgetRazorpayController;
    [ControllerType.POKER_WIDGET_BAMBORA_PAYMENT_CONTROLLER]: PokerWidgetBamboraPaymentController;
  }
}

/**
 * Ties each notice to the type of its body, for those who send it and those who handle it.
 */
declare module "#registry/notices" {
  interface NoticeBodies {
    /** All three carry a deposit's result. */
    [NotificationType.PW_RBK_MONEY_CHECKOUT]: Attributes;
    [NotificationType.PW_INSTAMOJO_CHECKOUT]: Attributes;
    [NotificationType.PW_RAZORPAY_CHECKOUT]: Attributes;
    [NotificationType.PW_CASHIER_PROCESS_BAMBORA]: PaymentOrder;
    [NotificationType.PW_CASHIER_SET_HOSTED_FIELDS_ERRORS]: Attributes;
    [NotificationType.PW_CREDIT_CARD_MOUNTED]: CardPlace;
  }
}

/**
 * The values themselves come from `createProviderServices`, under the same two names.
 */
declare module "#framework/ParamsManager" {
  interface ParamValues {
    [ParamType.bamboraUtils]: BamboraUtils;
    [ParamType.bamboraWebService]: BamboraWebService;
  }
}

/**
 * These are `typeof` the classes, since the map holds the components themselves, while the maps of
 * models and controllers hold instances.
 */
declare module "#framework/view/components" {
  interface Components {
    [BaseContainerType.PokerWidgetCreditCardContainer]: typeof PokerWidgetCreditCardContainer;
    PokerWidgetBamboraCashierContainer: typeof PokerWidgetBamboraCashierContainer;
  }
}
