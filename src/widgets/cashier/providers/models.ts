import { modelWith } from "#framework/modelWith";
import * as ModelType from "#registry/ModelType";
import type { PaymentType } from "../vocabulary";

const checkoutFields = {
  /** A checkout is running; a further one is ignored meanwhile. */
  checkout: false,
  scriptLoaded: false,
};

export class PokerWidgetRBKMoneyModel extends modelWith(
  ModelType.POKER_WIDGET_RBK_MONEY_MODEL,
  checkoutFields,
) {}

export class PokerWidgetRazorpayModel extends modelWith(
  ModelType.POKER_WIDGET_RAZORPAY_MODEL,
  checkoutFields,
) {}

/** What a refresh or the choice of another method forgets. */
export const noMethod = {
  ready: false,
  /** The method couldn't be prepared. */
  error: false,
  /** The PSP's name. */
  method: null as string | null,
  paymentType: null as PaymentType | null,
  endpoint: null as string | null,
  amount: 0 as string | number,
  currency: "",
  /** In minor units of the bill's currency. */
  billAmount: 0,
  billCurrency: "",
  merchantId: "",
  sessionId: "",
  userId: "",
  labelId: "",
};

export class PokerWidgetBamboraPaymentModel extends modelWith(ModelType.POKER_WIDGET_BAMBORA_PAYMENT_MODEL, {
  ...noMethod,
  encryptScriptLoaded: false,
  cashierScriptLoaded: false,
  /** From the submit until its outcome is handled, the wait for the card fields included. */
  processRequested: false,
  creditCardShowLoader: false,
  bamboraCashierIframeOpened: false,
}) {}
