/*
 * Gathers the cashier's default parameters in one object, keyed by `ParamType` and grouped by tab,
 * with the payment providers last. The casts widen what TypeScript would infer: a bare `null`
 * would leave no room for a method's id, and the currency map would admit only the currencies it
 * names. A currency without an entry in that map gives undefined, whatever its type says.
 * `NO_CHOICE` is a number among string codes, which is why the sorting defaults are typed as
 * either. Long lists are written as one string and split by `codes`.
 */
import * as CashierHistoryColumn from "#registry/codes/CashierHistoryColumn";
import * as SortOrder from "#registry/codes/SortOrder";
import * as ParamType from "#registry/ParamType";
import { CashierTab, CurrencyCode } from "./vocabulary";

/** In the history's filters and sorting: all types, no order. */
export const NO_CHOICE = -1;

/**
 * These make up the default list of tabs, in the order given there, and `STATUS` is also the
 * default page. Other tabs, such as `REDEEM_CODES`, are not in that list; a skin that wants one
 * names it in its own `cashierTabs`.
 */
const { STATUS, DEPOSIT, CASHOUT, TRANSFER, EXCHANGE, HISTORY } = CashierTab;

/**
 * Splits at every single space and keeps the order. A doubled space, or one at either end, would
 * add an empty code: "A  B" gives "A", "" and "B", and an empty list gives one empty code, not
 * none. Where a list runs over several joined strings, each piece but the last must therefore end
 * in one space; without the one after DANKORT, the list would hold DANKORTPOSTE_PAY in place of
 * two codes.
 */
const codes = (list: string) => list.split(" ");

/** What holds until a skin says otherwise. `docs/widgets/cashier.md` tells what each means. */
export const settings = {
  // The window
  [ParamType.cashierTabs]: [STATUS, DEPOSIT, CASHOUT, TRANSFER, EXCHANGE, HISTORY] as string[],
  [ParamType.defaultPage]: STATUS as string,
  [ParamType.openDepositInIFrame]: false,
  [ParamType.openCashoutInIFrame]: false,
  [ParamType.openCashierHistoryInIFrame]: false,
  [ParamType.showBannerInCashier]: true,
  [ParamType.useCurrencyForShow]: false,
  [ParamType.hideCurrenciesSelectionIfNoItems]: true,

  // Status
  [ParamType.playerPointsCurrency]: CurrencyCode.CGP as string,
  [ParamType.allowPlayerPoints]: false,
  [ParamType.allowMoneyBlock]: true,
  [ParamType.alwaysShowUnpaidRakeback]: false,
  [ParamType.alwaysShowAffiliateProfitUnpaid]: false,
  [ParamType.showInPlayColumn]: true,
  [ParamType.showBonusColumn]: false,

  // Deposit and cashout
  [ParamType.displayDepositPaymentsBlock]: true,
  [ParamType.displayCashoutPaymentsBlock]: true,
  [ParamType.displayDepositPaymentButtonsBlock]: true,
  [ParamType.displayCashoutPaymentButtonsBlock]: true,
  [ParamType.displayDepositCurrenciesBlock]: true,
  [ParamType.displayCashoutCurrenciesBlock]: true,
  [ParamType.displayDepositAmountBlock]: true,
  [ParamType.displayCashoutAmountBlock]: true,
  [ParamType.displayDepositInfoBlock]: true,
  [ParamType.displayCashoutInfoBlock]: true,
  [ParamType.defaultDepositMethodId]: null as string | null,
  [ParamType.defaultCashoutMethodId]: null as string | null,
  [ParamType.addRequiredMarkToPlaceholder]: false,
  [ParamType.showTfaAfterAllFieldsFilled]: false,

  // Transfer and exchange
  [ParamType.transferNick]: "",
  [ParamType.defaultTransferCurrency]: null as string | null,
  [ParamType.allowTransferAutoLimits]: false,
  [ParamType.maxExchangeInputValue]: 1e9,

  // History
  [ParamType.historyItemsPerPage]: 10,
  [ParamType.transactionTypes]: [NO_CHOICE, "tt-deposit", "tt-cashout", "tt-transfer", "tt-rakeback"],
  [ParamType.historyColumns]: codes("id date type from-player to-player status value comment action"),
  [ParamType.historyDefaultColumn]: null as string | null,
  [ParamType.historyEmptyColumn]: CashierHistoryColumn.TYPE as string,
  [ParamType.historyDefaultSortField]: NO_CHOICE as string | number,
  [ParamType.historyDefaultSortOrder]: NO_CHOICE as string | number,
  [ParamType.historyUnsortedFilterSortField]: CashierHistoryColumn.DATE as string,
  [ParamType.historyUnsortedFilterSortOrder]: SortOrder.DESCENDING as string,
  [ParamType.debounceHistoryFilterChangeDelay]: 1, // seconds
  [ParamType.historyShowLastNDay]: 3650,
  [ParamType.defaultHistoryCurrency]: null as string | null,
  [ParamType.allowTransactionCancellations]: true,

  // Providers
  [ParamType.rbkMoneyScriptUrl]: "https://checkout.rbk.money/checkout.js",
  [ParamType.instamojoScriptUrl]: "https://js.instamojo.com/v1/checkout.js",
  [ParamType.razorpayScriptUrl]: "https://checkout.razorpay.com/v1/checkout.js",
  /** These two come with the operator's contract; while one is empty, its script can't be loaded. */
  [ParamType.bamboraCashierScriptUrl]: "",
  [ParamType.hostedFieldsScriptUrl]: "",
  [ParamType.allowBamboraCashierIframe]: false,
  [ParamType.bamboraCashierIframeElementId]: "cashier-iframe",
  [ParamType.hostFieldsWrapperId]: "host-fields-wrapper-id",
  [ParamType.skrillQCOServices]: codes(
    "CREDITCARD VISA MASTERCARD MAESTRO VISA_ELECTRON AMERICAN_EXPRESS DINERS JCB CARTE_BLEUE DANKORT " +
      "POSTE_PAY CARTESI SKRILLDIGITALWALLET NETELLER PAYSAFECARD RESURS RAPIDTRANSFER GIROPAY DIRECTDEBIT " +
      "SOFORT IDEAL EPS POLI PRZELEWY24 EPAY TRUSTLY ALIPAY ASTROPAYONLINEBANKTRANSFER " +
      "ASTROPAYOFFLINEBANKTRANSFER ASTROPAYCASH UNIONPAY NORDEASOLO",
  ),
  [ParamType.apcoServices]: codes(
    "PAYKASA NT PAYSAFECARD ECOW ECOPAYZ PAYPAL ICARD SOFORT SKRILL GIROPAY IDEAL PROCESSINGCOM " +
      "ELEGROCRYPTO VENUSPOINT INOVAPAY INOVAPAYWALLET PAYDOO APG APGDIRECT WONDERLANDPAY XPATE XENTUM " +
      "STRAAL FLEXEPIN NEOSURF JNET",
  ),
  /** Banks by the currency of the bill. */
  [ParamType.help2PayServices]: {
    [CurrencyCode.MYR]: codes("MBB PBB CIMB HLB RHB AMB BIMB"),
    [CurrencyCode.THB]: codes("KKR BBL SCB KTB BOA GSB PPTP TMB CIMBT KNK"),
    [CurrencyCode.VND]: codes("TCB SACOM VCB ACB DAB VTB BIDV EXIM"),
    [CurrencyCode.IDR]: codes("BCA BNI BRI MDR CIMBN"),
    [CurrencyCode.PHP]: codes("BDO MTB"),
  } as Record<string, string[]>,
  [ParamType.pay4FunGoServices]: codes("EMAIL TELEFONE CPF"),
};
