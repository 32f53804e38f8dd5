import type { PaymentMethod } from "#web-api/paymentRecords";

/** A field of a method's form, as the server describes it. */
export interface Parameter {
  /** What the value is sent as. */
  name: string;
  /** What the value and its error are kept under: the name, behind its group's if it has one. */
  pointer?: string;
  type?: string;
  value?: unknown;
  label?: string;
  required?: boolean;
  read_only?: boolean;
  copy_button?: boolean;
  /** Set by the view alone. */
  autoFocus?: boolean;
  pattern?: string;
  mask?: string;
  multiOptions?: Record<string, string>;
  dependencies?: { depends_on?: string; show_on_value?: unknown };
  dateFormat?: string;
  showMonthYearPicker?: boolean;
  max?: string | Date;
}

type ByCurrency<Value> = Record<string, Value | undefined>;

/** What the payment tabs read of a method. */
export type Method = Pick<
  PaymentMethod,
  "id" | "originalId" | "limits" | "presets" | "moneyTypes" | "isPreset" | "isFromPreset" | "fromPreset"
> & {
  label?: string;
  logo?: string;
  description?: string;
  /** In place of a form: the method is only explained. */
  textInfo?: string;
  allowedCountries?: string[];
  minAmount?: ByCurrency<number>;
  parameters?: Record<string, Parameter>;
  /** By a field's name and its value: the values that other fields get then. */
  dependedValues?: Record<string, Record<string, Record<string, unknown> | undefined> | undefined>;
  /** Choosing the method opens this page. */
  redirectUrl?: string;
  /** Submitting the method opens this page. */
  redirect?: { location?: string } | null;
  jsTag?: string;
  iframeSrc?: string;
  disableDepositProcess?: boolean;
  /** By country and id. */
  banks?: Record<string, Record<string, { name: string; logo?: string }> | undefined>;
  address?: string | ByCurrency<string>;
  qrCode?: string | ByCurrency<string>;
};

export type Values = Record<string, unknown>;

/** What the player has entered in a field. */
export type Entry = [key: string, value: unknown];

export interface PaymentError {
  code?: string;
  title?: string;
  detail?: string;
  source?: { pointer?: string };
}

/** By key. Under `hostedFields` stand, by their own names, those that PaymentIQ's card fields show themselves. */
export type FieldErrors = Record<string, PaymentError | undefined>;

export interface PaymentFormElement {
  name: string;
  type?: string;
  label?: string;
  value?: string | null;
  required?: boolean;
  errors?: string[];
  multiOptions?: Record<string, string>;
  copy_button?: boolean;
  src?: string;
  href?: string;
}

/**
 * A payment that went out. It goes along with all that comes of it: results, forms, pages and checkouts. Views hand on
 * copies, so numbers tell one from another.
 */
export interface SentPayment {
  /** As the player has read it. */
  readonly amountText: string;
  /** What the player was about: no other payment has the same. */
  readonly wish: number;
}

/** A form that carries a payment on: posted to a provider, or shown to the player first. */
export interface PaymentForm {
  action?: string;
  method?: string;
  enctype?: string;
  target?: string;
  autosubmit?: boolean;
  title?: string;
  description?: string;
  elements?: Record<string, PaymentFormElement> | PaymentFormElement[];
  errors?: PaymentError[];
  usePortal?: boolean;
  /** A provider's own document. */
  html?: string;
  /** The payment that it carries on. */
  sent?: SentPayment;
  /** It brings the operator what Razorpay's checkout gave. */
  razorpayOptions?: object;
}

/** A page outside on which a payment goes on, offered as a link: its address, or its form. */
export interface OfferedPage extends PaymentForm {
  /** The address is still to be told who the player is. */
  isForPlayer?: boolean;
}

/** What a payment ends in; its `resultType` says which of the members count. */
export interface PaymentResult extends PaymentForm {
  resultType?: string;
  success?: boolean;
  location?: string;
  transactionId?: string | number;
  src?: string;
}

/** A form that the cashier sends by a request of its own. */
export interface SelfSentForm {
  formData: PaymentForm;
  requestData: Values;
  /** With the result that the reply holds. A past one may only be told. */
  onSuccess(result: Values, isPast?: true): void;
  /** Without errors when there was no reply, or none that could be read. */
  onFailed(errors: PaymentError[], isPast?: true): void;
}

/** The model keeps the methods as the server sent them; here they are taken at its word. */
export const methodsOf = (methods: Record<string, PaymentMethod>) =>
  methods as Record<string, Method | undefined>;
