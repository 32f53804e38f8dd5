/*
 * Says per PSP which fields the player fills in for a deposit or a withdrawal, which segment its
 * payments have in their path, and which special rules it follows. createRequestBody reads the
 * fixed amount and the coin flag from the table, and getPathSegment and isVoucher look up a row by
 * the PSP's name. A PSP may lack a row, so lookups allow for undefined. Rows are composed from a
 * few shared option objects, so a change to one of these reaches many forms at once.
 */
import * as FieldType from "#registry/codes/FieldType";
import { BamboraCardField, PaymentMethodKey, type PaymentType } from "../../vocabulary";
import {
  onlyDigit,
  type ParameterOptions,
  phoneNumberWithPay4FunGoMask,
  phoneNumberWithPlus,
} from "./parameters";

/** The payment service providers (PSPs) behind PaymentIQ. The last two are whole method ids: its own cashier. */
export const BamboraMethodType = {
  AIRCASH: "aircash",
  AIRCASH_VOUCHER_DEPOSIT: "aircashVoucherDeposit",
  AIRCASH_WALLET_DEPOSIT: "aircashWalletDeposit",
  APCO: "apco",
  ASTROPAYCARD: "AstroPayCard",
  BANKDOMESTIC: "bankdomestic",
  BANKINTERNATIONAL: "bankintl",
  BANK_DEPOSIT: "bankdeposit",
  COINSPAID: "coinspaid",
  CREDITCARD: "creditcard",
  CRYPTOCURRENCY: "cryptocurrency",
  DIRECTA_24: "directa24",
  GAMERSBANK: "gamersbank",
  HELP_2_PAY: "help2pay",
  INPAY: "inpay",
  INTERAC: "interac",
  JETON: "jeton",
  LUQAPAY: "luqapay",
  MI_FINITY: "mifinity",
  MUCHBETTER: "muchbetter",
  NEOSURF_VOUCHER: "neosurfvoucher",
  NETELLER: "neteller",
  PARAMOUNT_INTERAC: "paramountinterac",
  PAYMENTCENTER: "paymentcenter",
  PAYNETEASY: "payneteasy",
  PAYSAFECARD: "paysafecard",
  PAY_4_FUN: "pay4fun",
  PAY_4_FUN_GO: "pay4fungo",
  SIRENPAY: "sirenpay",
  SKRILL: "skrill",
  SKRILL_QCO: "skrillqco",
  STICPAY: "sticpay",
  VENUS_POINT: "venuspoint",
  BAMBORA: "bambora",
  BAMBORA_WALLET: "bambora-bamborawallet",
} as const;

/** Where a field's choices or its first value come from, when the settings or the player decide them. */
export type FieldSource = "help2Pay" | "pay4FunGo" | "apco" | "skrillQCO" | "accountTypes" | "email";

/** By name, in the order of the form. */
type Fields = Record<string, ParameterOptions & { source?: FieldSource }>;

/**
 * The fields stand directly on the row, beside the flags. A row may have one payment type alone:
 * bankdomestic lists fields for a withdrawal and none for a deposit.
 */
interface Psp extends Partial<Record<PaymentType, Fields>> {
  /** In the path of a payment, where it isn't the name in lower case. */
  segment?: string | Record<PaymentType, string>;
  /** The card is typed into PaymentIQ's own fields. */
  isCard?: boolean;
  /** PaymentIQ wants to be told the coin. */
  isCrypto?: boolean;
  /** Makes it a voucher: that is worth what it says, so nobody types an amount, and this one is sent. */
  fixedAmount?: string;
  allowedCountries?: string[];
}

/**
 * No options of its own, so the field takes the defaults. The same object sits in many rows: copy
 * it before changing it at run time, or the other fields that use it change too.
 */
const text = {};
const optional = { required: false };
/**
 * It isn't required, because findMissingParameter would report an empty one, which the player has
 * no way to fill in.
 */
const hidden = { type: FieldType.HIDDEN, required: false };
/**
 * Applied in createRequestBody to the value as text, so the form keeps what was typed. An empty
 * result is sent as it is; the raw value steps in for null or undefined alone.
 */
const digits = { processBeforeSent: onlyDigit };
/**
 * The row of aircash uses this constant in shorthand, so its name is the field's name there as
 * well: renaming it by hand would rename the field.
 */
const phoneNumber = { processBeforeSent: phoneNumberWithPlus };

/**
 * Both types get the same object, not a copy.
 */
const bothWays = (fields: Fields) => ({ deposit: fields, withdrawal: fields });

/**
 * The expiry date takes a way of its own into the request: a Date goes into the attributes as
 * month and two-digit year, and without one the form's expiryMonth and expiryYear are sent as
 * numbers.
 */
const cardFields: Fields = {
  [BamboraCardField.ENC_CREDIT_CARD_NUMBER]: text,
  [BamboraCardField.CUSTOM_EXPIRY_DATE]: {
    type: FieldType.DATE,
    dateFormat: "MM/yy",
    showMonthYearPicker: true,
  },
  [BamboraCardField.ENV_CVV]: text,
  [BamboraCardField.CARD_HOLDER]: text,
};
const card = { isCard: true, ...bothWays(cardFields) };
/**
 * These PSPs share one segment, so a payment through payneteasy has creditcard in its path, while
 * the request's psp attribute still says payneteasy.
 */
const cardGateway = {
  isCard: true,
  segment: "creditcard",
  ...bothWays({ ...cardFields, creditcardNumber: hidden, cvv: hidden }),
};

const Name = BamboraMethodType;

/** What sets each PSP apart. One without a row asks for nothing but the amount. */
export const psps: Record<string, Psp> = {
  [Name.CREDITCARD]: card,
  [Name.SIRENPAY]: card,
  [Name.PAYMENTCENTER]: cardGateway,
  [Name.PAYNETEASY]: cardGateway,
  [Name.GAMERSBANK]: cardGateway,

  [Name.BANK_DEPOSIT]: { segment: "bank" },
  [Name.BANKDOMESTIC]: { withdrawal: { accountNumber: text, beneficiaryName: text } },
  [Name.BANKINTERNATIONAL]: {
    withdrawal: {
      bic: text,
      accountNumber: text,
      beneficiaryName: optional,
      beneficiaryStreet: optional,
      beneficiaryZip: optional,
      beneficiaryCity: optional,
      beneficiaryState: optional,
      beneficiaryCountry: optional,
      bankName: optional,
      branchName: optional,
      branchAddress: optional,
      branchCode: optional,
    },
  },
  [Name.DIRECTA_24]: {
    segment: { deposit: "bank", withdrawal: "astropaybank" },
    allowedCountries: "br ar mx uy cl co pe bo ve cn in al bd".split(" "),
    deposit: { countryId: { type: true }, service: text, nationalId: text },
    withdrawal: {
      nationalId: text,
      nationalIdType: optional,
      bankCode: text,
      bankBranch: text,
      bankAccount: text,
      accountType: { source: "accountTypes" },
    },
  },
  [Name.HELP_2_PAY]: {
    segment: { deposit: "bank", withdrawal: "bankdomestic" },
    deposit: { service: { source: "help2Pay" } },
    withdrawal: { accountNumber: text, beneficiaryName: text, bankName: { source: "help2Pay" } },
  },
  [Name.INPAY]: { segment: "bankiban", withdrawal: { bic: text, iban: text, beneficiaryName: text } },
  [Name.INTERAC]: bothWays({ email: text, mobile: digits }),
  [Name.LUQAPAY]: {
    segment: "bestpay",
    deposit: { service: text },
    withdrawal: { accountNumber: phoneNumber, swiftCode: text },
  },
  [Name.PARAMOUNT_INTERAC]: {
    segment: "paramount",
    withdrawal: { securityQuestion: text, securityAnswer: text },
  },

  [Name.AIRCASH]: { segment: "aircashwallet", withdrawal: { phoneNumber } },
  [Name.AIRCASH_WALLET_DEPOSIT]: { segment: "aircashwallet" },
  [Name.APCO]: bothWays({ service: { source: "apco", required: false } }),
  [Name.JETON]: {
    deposit: { jeton_wallets: text },
    withdrawal: { customerNumber: text, jeton_withdraw_wallets: text },
  },
  [Name.MI_FINITY]: { withdrawal: { destinationAccount: text } },
  [Name.MUCHBETTER]: bothWays({ phoneNumber: digits }),
  [Name.NETELLER]: bothWays({ account: text }),
  [Name.PAY_4_FUN]: bothWays({ email: { source: "email" } }),
  [Name.PAY_4_FUN_GO]: {
    withdrawal: {
      service: { source: "pay4FunGo" },
      email: text,
      phone: {
        type: FieldType.TEL,
        mask: "+__-__-_________",
        processBeforeSent: phoneNumberWithPay4FunGoMask,
      },
      cpf: text,
    },
  },
  [Name.SKRILL]: bothWays({ email: text }),
  [Name.SKRILL_QCO]: bothWays({ service: { source: "skrillQCO" } }),
  [Name.STICPAY]: { segment: { deposit: "webredirect", withdrawal: "sticpay" } },
  [Name.VENUS_POINT]: bothWays({ username: text, password: { type: FieldType.PASSWORD } }),

  [Name.AIRCASH_VOUCHER_DEPOSIT]: {
    segment: "aircashvoucher",
    fixedAmount: "1",
    deposit: { couponCode: text },
  },
  [Name.NEOSURF_VOUCHER]: { deposit: { voucherNumber: text }, withdrawal: { email: text } },
  [Name.PAYSAFECARD]: { withdrawal: { email: text, firstName: optional, lastName: optional } },

  [Name.COINSPAID]: { segment: "cryptocurrency", isCrypto: true },
  [Name.CRYPTOCURRENCY]: { isCrypto: true },
};

/**
 * isVoucher takes such an id apart at its hyphens, so neither part may contain one.
 */
export const toMethodId = (pspName: string) => `${PaymentMethodKey.BAMBORA}-${pspName}`;

/**
 * Looks at the second part of the id: bambora-aircashVoucherDeposit finds a row with a fixedAmount
 * and is a voucher. bambora-neosurfvoucher is none, in spite of its name, because its row has no
 * such amount. An id without a hyphen or without a row is none either.
 */
export const isVoucher = (methodId: string) => psps[methodId.split("-")[1] ?? ""]?.fixedAmount !== undefined;

export const toLabelKey = (methodId: string, name: string) => `pw-cashier-${methodId}-${name}-field`;

/**
 * directa24 gives bank for a deposit and astropaybank for a withdrawal; AstroPayCard has no row
 * and becomes astropaycard. The row is found by the exact spelling, and lower case comes in just
 * for the fallback.
 */
export function getPathSegment(pspName: string, paymentType: PaymentType): string {
  const segment = psps[pspName]?.segment ?? pspName.toLowerCase();
  return typeof segment === "string" ? segment : segment[paymentType];
}
