/** Deposit and cashout are the same but for what stands here. A twin's name is its tab, and begins its texts and classes. */

import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";

/**
 * Shared code never spells out a deposit name but goes through this record. PaymentTabBase, for
 * example, reads state.cashier[twin.fields.methods], which is "depositMethods" here, and sends its
 * notices through twin.notices. The values in fields must therefore be keys of the cashier model,
 * and source and billAmount are plain names as well, to be looked up by whoever reads them. With
 * "as const" each value keeps its literal type, so such a lookup is checked by the compiler, and
 * an assignment to a property does not compile. A key added here needs its counterpart in cashout.
 */
export const deposit = {
  name: "deposit",
  paymentType: "deposit",
  /** The side of the exchange that the money leaves. */
  source: "billCurrency",
  billAmount: "spendAmount",
  screenModel: ModelType.POKER_WIDGET_CASHIER_DEPOSIT_SCREEN_MODEL,
  fields: {
    methods: "depositMethods",
    list: "depositMethodsList",
    details: "depositMethodsEx",
    text: "depositPaymentText",
    detailsRequested: "depositMethodRequested",
    requested: "depositRequested",
  },
  settings: {
    defaultMethod: ParamType.defaultDepositMethodId,
    pages: ParamType.depositMethodsPages,
    payments: ParamType.displayDepositPaymentsBlock,
    currencies: ParamType.displayDepositCurrenciesBlock,
    amount: ParamType.displayDepositAmountBlock,
    info: ParamType.displayDepositInfoBlock,
    buttons: ParamType.displayDepositPaymentButtonsBlock,
  },
  notices: {
    shown: NotificationType.PW_CASHIER_DEPOSIT_SHOWN,
    refresh: NotificationType.PW_CASHIER_DEPOSIT_REFRESH,
    init: NotificationType.PW_CASHIER_DEPOSIT_INIT,
    ok: NotificationType.PW_CASHIER_DEPOSIT_OK,
    checkScreenReady: NotificationType.PW_CASHIER_DEPOSIT_CHECK_SCREEN_READY,
    changeMethod: NotificationType.PW_CASHIER_DEPOSIT_CHANGE_PAYMENT_METHOD,
    redirect: NotificationType.PW_CASHIER_DEPOSIT_REDIRECT,
    changeCurrentCurrency: NotificationType.PW_CASHIER_DEPOSIT_CHANGE_CURRENT_CURRENCY,
    changeBillCurrency: NotificationType.PW_CASHIER_DEPOSIT_CHANGE_BILL_CURRENCY,
    changeField: NotificationType.PW_CASHIER_DEPOSIT_FIELD_VALUE_CHANGE,
    changeAmount: NotificationType.PW_CASHIER_DEPOSIT_AMOUNT_CHANGE,
    doPayment: NotificationType.PW_CASHIER_DEPOSIT_DO_PAYMENT,
    methodRequest: NotificationType.PW_CASHIER_DEPOSIT_GET_METHOD_REQUEST,
    methodChanged: NotificationType.PW_CASHIER_DEPOSIT_GET_METHOD_CHANGED,
    methodSuccess: NotificationType.PW_CASHIER_DEPOSIT_GET_METHOD_SUCCESS,
    methodFailed: NotificationType.PW_CASHIER_DEPOSIT_GET_METHOD_FAILED,
    request: NotificationType.PW_CASHIER_DEPOSIT_REQUEST,
    success: NotificationType.PW_CASHIER_DEPOSIT_SUCCESS,
    failed: NotificationType.PW_CASHIER_DEPOSIT_FAILED,
    autoSendForm: NotificationType.PW_CASHIER_DEPOSIT_AUTO_SEND_FORM,
    sendFormSelf: NotificationType.PW_CASHIER_DEPOSIT_SEND_FORM_SELF,
    clearFormData: NotificationType.PW_CASHIER_DEPOSIT_CLEAR_FORM_DATA,
    unmounted: NotificationType.W_CASHIER_TAB_DEPOSIT_UNMOUNTED,
    cancel: NotificationType.PW_CASHIER_CANCEL_DEPOSIT,
    changeStep: NotificationType.PW_CASHIER_CHANGE_DEPOSIT_STEP,
    clearMethodData: NotificationType.PW_CASHIER_CLEAR_DEPOSIT_METHOD_DATA,
    made: NotificationType.PW_CASHIER_MADE_DEPOSIT,
  },
} as const;

/**
 * Has the same keys as deposit, group by group, so that code can take either. The values do not
 * follow from each other by swapping one word: the paymentType is "withdrawal" while the name is
 * "cashout", so the two must not be used for one another, and the class and text prefixes come
 * from the name. The money leaves currentCurrency here, where a deposit has billCurrency, and the
 * bill's amount is receiveAmount instead of spendAmount. Some notices also differ in word order or
 * spelling, as made does with MADE_CASH_OUT, so a notification is found through its key and not by
 * building its name.
 */
export const cashout = {
  name: "cashout",
  paymentType: "withdrawal",
  source: "currentCurrency",
  billAmount: "receiveAmount",
  screenModel: ModelType.POKER_WIDGET_CASHIER_CASHOUT_SCREEN_MODEL,
  fields: {
    methods: "cashoutMethods",
    list: "cashoutMethodsList",
    details: "cashoutMethodsEx",
    text: "cashoutPaymentText",
    detailsRequested: "cashoutMethodRequested",
    requested: "cashoutRequested",
  },
  settings: {
    defaultMethod: ParamType.defaultCashoutMethodId,
    pages: ParamType.cashoutMethodsPages,
    payments: ParamType.displayCashoutPaymentsBlock,
    currencies: ParamType.displayCashoutCurrenciesBlock,
    amount: ParamType.displayCashoutAmountBlock,
    info: ParamType.displayCashoutInfoBlock,
    buttons: ParamType.displayCashoutPaymentButtonsBlock,
  },
  notices: {
    shown: NotificationType.PW_CASHIER_CASHOUT_SHOWN,
    refresh: NotificationType.PW_CASHIER_CASHOUT_REFRESH,
    init: NotificationType.PW_CASHIER_CASHOUT_INIT,
    ok: NotificationType.PW_CASHIER_CASHOUT_OK,
    checkScreenReady: NotificationType.PW_CASHIER_CASHOUT_CHECK_SCREEN_READY,
    changeMethod: NotificationType.PW_CASHIER_CASHOUT_CHANGE_PAYMENT_METHOD,
    redirect: NotificationType.PW_CASHIER_CASHOUT_REDIRECT,
    changeCurrentCurrency: NotificationType.PW_CASHIER_CASHOUT_CHANGE_CURRENT_CURRENCY,
    changeBillCurrency: NotificationType.PW_CASHIER_CASHOUT_CHANGE_BILL_CURRENCY,
    changeField: NotificationType.PW_CASHIER_CASHOUT_FIELD_VALUE_CHANGE,
    changeAmount: NotificationType.PW_CASHIER_CASHOUT_AMOUNT_CHANGE,
    doPayment: NotificationType.PW_CASHIER_CASHOUT_DO_PAYMENT,
    methodRequest: NotificationType.PW_CASHIER_CASHOUT_GET_METHOD_REQUEST,
    methodChanged: NotificationType.PW_CASHIER_CASHOUT_GET_METHOD_CHANGED,
    methodSuccess: NotificationType.PW_CASHIER_CASHOUT_GET_METHOD_SUCCESS,
    methodFailed: NotificationType.PW_CASHIER_CASHOUT_GET_METHOD_FAILED,
    request: NotificationType.PW_CASHIER_CASHOUT_REQUEST,
    success: NotificationType.PW_CASHIER_CASHOUT_SUCCESS,
    failed: NotificationType.PW_CASHIER_CASHOUT_FAILED,
    autoSendForm: NotificationType.PW_CASHIER_CASHOUT_AUTO_SEND_FORM,
    sendFormSelf: NotificationType.PW_CASHIER_CASHOUT_SEND_FORM_SELF,
    clearFormData: NotificationType.PW_CASHIER_CASHOUT_CLEAR_FORM_DATA,
    unmounted: NotificationType.W_CASHIER_TAB_CASHOUT_UNMOUNTED,
    cancel: NotificationType.PW_CASHIER_CANCEL_CASHOUT,
    changeStep: NotificationType.PW_CASHIER_CHANGE_CASHOUT_STEP,
    clearMethodData: NotificationType.PW_CASHIER_CLEAR_CASHOUT_METHOD_DATA,
    made: NotificationType.PW_CASHIER_MADE_CASH_OUT,
  },
} as const;

/**
 * A union of the two literal types: keys that both records have can be read without a check and
 * give both values, so the name is "deposit" or "cashout". A key that stands in only one of them
 * does not compile on a Twin until it is narrowed, which is how a forgotten counterpart shows up.
 */
export type Twin = typeof deposit | typeof cashout;

/**
 * Only the exact type "deposit" gives the deposit twin. Everything else falls to cashout:
 * "withdrawal", but also null and a type that neither record knows. The result is thus no proof
 * that a payment was a cashout, and a caller to whom that matters must look at the type itself.
 */
export const twinOf = (paymentType: string | null): Twin =>
  paymentType === deposit.paymentType ? deposit : cashout;
