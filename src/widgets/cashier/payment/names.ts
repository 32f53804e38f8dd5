/*
 * Ties the names of the payment tabs' models, controllers and notices to their types by merging
 * into interfaces that other modules declare. The imports and declarations here are types alone,
 * so nothing of this runs. What a sender puts into a notice and what a listener reads from it meet
 * in these entries, so a changed body has to be changed here as well before the compiler can point
 * to the code that still uses the former one.
 */
import type * as ControllerType from "#registry/ControllerType";
import type * as ModelType from "#registry/ModelType";
import type * as NotificationType from "#registry/NotificationType";
import type { Twin } from "../twins";
import type { PaymentType } from "../vocabulary";
import type { PokerWidgetCashierPaymentIFrameScreenController } from "./frameTab/screenController";
import type {
  PokerWidgetCashierCashoutScreenModel,
  PokerWidgetCashierDepositScreenModel,
  PokerWidgetCashierPaymentFormScreenModel,
  PokerWidgetCashierPaymentIFrameScreenModel,
} from "./models";
import type { OutsidePagesController } from "./OutsidePages";
import type {
  PokerWidgetCashierIFrameScreenController,
  PokerWidgetCashierPaymentFormScreenController,
} from "./popups/controllers";
import type { PaymentForm, SelfSentForm, SentPayment } from "./records";
import type {
  PokerWidgetCashierCashoutScreenController,
  PokerWidgetCashierDepositScreenController,
} from "./screenController";

declare module "#framework/parts" {
  // The constants used as keys need literal types, because an interface takes no computed key that
  // is merely a string.
  interface Models {
    [ModelType.POKER_WIDGET_CASHIER_DEPOSIT_SCREEN_MODEL]: PokerWidgetCashierDepositScreenModel;
    [ModelType.POKER_WIDGET_CASHIER_CASHOUT_SCREEN_MODEL]: PokerWidgetCashierCashoutScreenModel;
    [ModelType.POKER_WIDGET_CASHIER_PAYMENT_FORM_SCREEN_MODEL]: PokerWidgetCashierPaymentFormScreenModel;
    [ModelType.POKER_WIDGET_CASHIER_PAYMENT_I_FRAME_SCREEN_MODEL]: PokerWidgetCashierPaymentIFrameScreenModel;
  }
  interface Controllers {
    [ControllerType.POKER_WIDGET_CASHIER_OUTSIDE_PAGES_CONTROLLER]: OutsidePagesController;
    [ControllerType.POKER_WIDGET_CASHIER_DEPOSIT_SCREEN_CONTROLLER]: PokerWidgetCashierDepositScreenController;
    [ControllerType.POKER_WIDGET_CASHIER_CASHOUT_SCREEN_CONTROLLER]: PokerWidgetCashierCashoutScreenController;
    [ControllerType.POKER_WIDGET_CASHIER_I_FRAME_SCREEN_CONTROLLER]: PokerWidgetCashierIFrameScreenController;
    [ControllerType.POKER_WIDGET_CASHIER_PAYMENT_FORM_SCREEN_CONTROLLER]: PokerWidgetCashierPaymentFormScreenController;
    [ControllerType.POKER_WIDGET_CASHIER_PAYMENT_I_FRAME_SCREEN_CONTROLLER]: PokerWidgetCashierPaymentIFrameScreenController;
  }
}

/** What both twins' notices of these names carry. */
interface TwinBodies {
  /**
   * A notice may come without a body, so a listener has to cope with `undefined` as well as with
   * both booleans.
   */
  checkScreenReady: boolean | undefined;
  changeMethod: string;
  redirect: string;
  changeCurrentCurrency: string;
  changeBillCurrency: string;
  changeField: { paymentMethodId: string; key: string; value: unknown };
  changeAmount: { paymentMethodId: string; value: string };
  doPayment: string;
  autoSendForm: { formData: PaymentForm };
  sendFormSelf: SelfSentForm;
  clearFormData: { hasFailed: boolean } | undefined;
}

/**
 * The `as` clause replaces a name from above with the twins' own notice name. Where that is a
 * union of two names, both become keys with the same body. A name that is added above must exist
 * in `notices` of the twins too, or this line doesn't compile.
 */
type TwinNotices = { [Name in keyof TwinBodies as Twin["notices"][Name]]: TwinBodies[Name] };

declare module "#registry/notices" {
  interface NoticeBodies extends TwinNotices {
    [NotificationType.PW_CASHIER_PAYMENT_METHOD_CHANGED]: {
      paymentMethodId: string | null;
      paymentType: PaymentType;
    };
    [NotificationType.PW_CASHIER_SEND_FORM_DATA]: { formData: PaymentForm };
    /**
     * `sent` may be missing: then the frame isn't tied to a payment whose form could be compared
     * or emptied later.
     */
    [NotificationType.PW_CASHIER_SHOW_IFRAME_PAYMENT_SCREEN]: { src: string; sent?: SentPayment };
    [NotificationType.PW_CASHIER_SHOW_AUTO_SENDING_FORM_IFRAME_SCREEN]: {
      formData: PaymentForm;
      redirect?: boolean;
    };
    [NotificationType.PW_CASHIER_SHOW_PAYMENT_FORM_SCREEN]: {
      formData: PaymentForm;
      paymentType: PaymentType;
    };
    /** Of the payment's form, if that is still as it was sent; of whatever is there without a body. */
    [NotificationType.PW_CASHIER_CLEAR_INPUT_VALUES]: { sent?: SentPayment } | undefined;
    [NotificationType.PW_CASHIER_HIDE_IFRAME_PAYMENT_SCREEN]: { id?: number; prototype?: string } | undefined;
    [NotificationType.PW_CASHIER_HIDE_AUTO_SENDING_FORM_IFRAME_SCREEN]:
      | { id?: number; prototype?: string }
      | undefined;
    [NotificationType.PW_CASHIER_HIDE_PAYMENT_FORM_SCREEN]: { id?: number; prototype?: string } | undefined;
    /**
     * The pair matches an entry of `values` in the payment form's model: element name and chosen
     * text.
     */
    [NotificationType.PW_CASHIER_PAYMENT_CHANGE_FORM_VALUE]: { name: string; value: string };
  }
}
