/** All that the cashier relies on in the providers' scripts. */

export interface Checkout {
  close(): void;
}

interface RbkMoneyOptions {
  invoiceID: string;
  invoiceAccessToken: string;
  name: string;
  description: string;
  popupMode: boolean;
  opened(): void;
  finished(): void;
  closed(): void;
}

export interface RazorpayResponse {
  razorpay_payment_id: string;
  razorpay_signature?: string;
}

interface RazorpayOptions {
  handler(response: RazorpayResponse): void;
  modal: { ondismiss(): void };
}

/** By field name; `errors` is there when a field is invalid. */
export interface HostedValues extends Record<string, unknown> {
  errors?: Record<string, unknown>;
}

export type HostedFieldType = "CREDITCARD_NUMBER" | "CVV" | "EXPIRY_MM_YYYY" | "TEXT";

export interface HostedFieldsOptions {
  merchantId: string;
  renderMode: "single";
  hostedfieldsurl: string;
  fields: object[];
  styles: string;
  service: string;
  callback(): (values: HostedValues) => void;
  onLoadCallback(): () => void;
  autoFocusNext: boolean;
  /** The selector of the element to draw into. */
  el: string;
}

export interface HostedFieldsClient {
  FieldTypes: Record<HostedFieldType, unknown>;
  Field: new (
    type: unknown,
    id: string,
    name: string,
    label: string,
    helpKey: string,
    error: string,
    visible: boolean,
    required: boolean,
    noAttributeValueFormatting: boolean,
    autocomplete: string,
  ) => object;
  reset(): void;
  setup(options: HostedFieldsOptions): void;
  /** The values come later, through the `callback` of the set-up. */
  get(): void;
}

export interface ProviderScripts {
  RbkmoneyCheckout: { configure(options: RbkMoneyOptions): Checkout & { open(): void } };
  Instamojo: Checkout & { open(paymentLink: string): void };
  Razorpay: new (
    options: RazorpayOptions,
  ) => Checkout & {
    open(): void;
    on(event: "fault.close", listener: () => void): void;
  };
  _PaymentIQCashier: new (
    selector: string,
    options: object,
    onLoaded: (api: { on(callbacks: object): void }) => void,
  ) => unknown;
  _PaymentIQCashierReset(): void;
  HostedFields: HostedFieldsClient;
}

/** Each is there once its script has run. */
export const scripts = globalThis as Partial<ProviderScripts>;
