import type { Attributes } from "./replyDocument";

/** A field that the player fills in, as the server describes it. */
export interface PaymentField extends Attributes {
  /** Group and name, as the server's errors point at the field. */
  pointer: string;
}

export type PaymentFields = Record<string, PaymentField | Record<string, PaymentField>>;

export interface PaymentPreset {
  id: string;
  label: string;
  logo: string;
  inputs?: Record<string, { id: string; value: unknown }>;
  parameters?: object;
}

export interface PaymentLimits {
  id: string;
  type: number;
  limit: number;
  daily: number;
  weekly: number;
  monthly: number;
  feeRate: number;
  minFee: number;
  lockPeriod: number;
  leftToWagering: number;
}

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
  id: number;
  nick: string;
}

export type Transaction = {
  id: number | string;
  /** In UTC, although it reads as a local date. */
  stamp: Date | null;
  /** A `MoneyTransactionType`. */
  type: number;
  /** A `TransactionPendedState`. */
  pended: number;
  /** In minor units of the currency, which is an ISO code; below 0 for money that leaves. */
  value: number;
  currency: string;
  paramNotes?: string;
  playerId: number;
  /** The other player of a transfer. */
  paramPlayerId: number;
  /** By id; null for one whose details were not sent. */
  players: Partial<Record<string, TransactionPlayer | null>>;
};
