type ValueOf<Table> = Table[keyof Table];

/** A tab that ends in "-iframe" shows the operator's own page in place of ours. */
export const CashierTab = {
  STATUS: "status",
  DEPOSIT: "deposit",
  DEPOSIT_IFRAME: "deposit-iframe",
  CASHOUT: "cashout",
  CASHOUT_IFRAME: "cashout-iframe",
  TRANSFER: "transfer",
  EXCHANGE: "exchange",
  EXCHANGE_IFRAME: "exchange-iframe",
  HISTORY: "history",
  HISTORY_IFRAME: "history-iframe",
  REDEEM_CODES: "redeem-codes",
} as const;
export type CashierTab = ValueOf<typeof CashierTab>;

export const PaymentType = { DEPOSIT: "deposit", WITHDRAWAL: "withdrawal" } as const;
export type PaymentType = ValueOf<typeof PaymentType>;

/** The ids of the methods and gateways that get a treatment of their own. */
export const PaymentMethodKey = {
  DEFAULT: "default",
  ALGOCHARGE: "algocharge",
  ASTRO_PAY: "astro-pay",
  BITCOIN: "bitcoin",
  LITECOIN: "litecoin",
  DOGECOIN: "dogecoin",
  BAMBORA: "bambora",
  APCOPAY: "apcopay",
} as const;

export const LinkTarget = { BLANK: "_blank", SELF: "_self" } as const;

/** What a provider's page reports in a window message. */
export const PaymentPageEvent = {
  PAYMENT_CONFIRMED: "paymentConfirmed",
  PAYMENT_DECLINED: "paymentDeclined",
} as const;

/** The server's codes are those of letters: 65 is "A". */
export const TicketStatus = {
  UNKNOWN: 95,
  STATUS_T: 84,
  ACTIVE: 65,
  STATUS_C: 67,
  STATUS_M: 77,
  STATUS_E: 69,
} as const;

export const BamboraCardField = {
  ENC_CREDIT_CARD_NUMBER: "encCreditcardNumber",
  CUSTOM_EXPIRY_DATE: "customExpiryDate",
  ENV_CVV: "encCvv",
  CARD_HOLDER: "cardHolder",
} as const;

export const isCardField = (name: string) => Object.values<string>(BamboraCardField).includes(name);

export const BamboraTxState = { WAITING_APPROVAL: "WAITING_APPROVAL", SUCCESSFUL: "SUCCESSFUL" } as const;

/** The ISO codes that the cashier knows by name. */
export const CurrencyCode = {
  PLAY: "PLAY",
  CGP: "CGP",
  CUSTOM1: "CUSTOM1",
  USD: "USD",
  RUB: "RUB",
  EUR: "EUR",
  TRY: "TRY",
  INR: "INR",
  MYR: "MYR",
  THB: "THB",
  VND: "VND",
  IDR: "IDR",
  PHP: "PHP",
  MNT: "MNT",
  CMP: "CMP",
} as const;
