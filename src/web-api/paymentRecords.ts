import type { Id } from "#services/helper/serverValues";
import type { Attributes } from "./replyDocument";

export const plainField = { required: false, read_only: false, copy_button: false };

/** A field that the player fills in, as the server describes it. */
export type PaymentField = Attributes &
  typeof plainField & {
    /** Group and name, as the server's errors point at the field. */
    pointer: string;
  };

export type PaymentFields = Record<string, PaymentField | Record<string, PaymentField>>;

export interface PaymentPreset {
  id: string;
  label: string;
  logo: string;
  inputs?: Record<string, { id: string; value: unknown }>;
  parameters?: object;
}

export const noLimits = {
  type: 0,
  limit: 0,
  daily: 0,
  weekly: 0,
  monthly: 0,
  feeRate: 0,
  minFee: 0,
  lockPeriod: 0,
  leftToWagering: 0,
};
export type PaymentLimits = typeof noLimits & { id: string };

/** The attributes that the server sends, and what the reply relates to them. */
export interface PaymentMethod extends Attributes {
  id: string;
  /** The server's method, also for an entry that was made of one of its presets. */
  originalId: string;
  /** By ISO code. */
  limits: Record<string, PaymentLimits>;
  redirect: { location: unknown } | null;
  dependedValues: Record<string, unknown>;
  form: Attributes | null;
  bankDetails: Attributes | null;
  presets: Record<string, PaymentPreset>;
  isPreset: boolean;
  isFromPreset: boolean;
  fromPreset: Partial<PaymentPreset>;
  parameters?: PaymentFields;
  moneyTypes?: string[];
}

export interface TransactionPlayer {
  id: Id;
  nick: string;
}

export const noTransaction = {
  id: 0 as Id,
  /** A `MoneyTransactionType`. */
  type: 0,
  /** A `TransactionPendedState`. */
  pended: 0,
  /** In minor units of the currency, which is an ISO code; below 0 for money that leaves. */
  value: 0,
  currency: "",
  paramNotes: "",
  playerId: 0 as Id,
  /** The other player of a transfer. */
  paramPlayerId: 0 as Id,
};

export type Transaction = typeof noTransaction & {
  /** In UTC, although it reads as a local date. */
  stamp: Date | null;
  /** By id; null for one whose details were not sent. */
  players: Partial<Record<string, TransactionPlayer | null>>;
};
