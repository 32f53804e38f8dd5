// What the form widget and a widget that embeds it tell each other.

/** Lets a field follow another one. */
export interface Dependency {
  /** The field that is followed. */
  name: string;
  /** What of the follower takes the result: its "value", or an attribute. */
  place?: string | null;
  /** What of the followed field is read: its "value", or an attribute. */
  origin?: string | null;
  /** With `value`, makes the result a comparison. */
  condition?: string | null;
  value?: unknown;
  /** The address of a lookup; the followed field's value takes the place of each "{name}" in it. */
  fetchMethod?: string;
}

/** A field as the server describes it. Dependencies may read and write any attribute. */
export interface FieldDescriptor {
  name: string;
  type?: string;
  subtype?: string;
  value?: unknown;
  label?: string;
  placeholder?: string;
  description?: string;
  required?: boolean;
  /** Asks for a second field, in which the player repeats this one. */
  confirm?: boolean;
  /** On that second field: the name of the first. */
  confirmField?: string;
  unUse?: boolean;
  disabled?: boolean;
  hidden?: boolean;
  resourceType?: string;
  multiOptions?: { value: string | number; label: string; selected?: unknown }[];
  depends?: Dependency[];
  dontResetDependsValue?: boolean;
  mask?: string;
  maskChar?: string;
  maskPlaceholder?: string;
  /** JSON text. */
  maskFormatChars?: string;
  telMask?: number | string;
  returnMaskSplit?: boolean;
  showSplitChar?: boolean;
  showSplitTextAsChar?: boolean;
  splitTextUnLimitLength?: boolean;
  /** The key of the page's address, or the cookie, that holds the first value. */
  origin?: string;
  [attribute: string]: unknown;
}

/** Both by field name. They keep the fields of earlier acts. */
export interface FormContent {
  parameters: Record<string, FieldDescriptor>;
  values: Record<string, unknown>;
}

/** Means the fields whose attribute `parameter` is `parameterValue`. */
export interface FieldSelector {
  parameter: string;
  parameterValue: unknown;
}

export interface DefaultValue extends FieldSelector {
  value?: unknown;
  /** Takes the place even of a value that the field has. */
  important?: boolean;
}

export interface ForcedParameters extends FieldSelector {
  parameters: Partial<FieldDescriptor>;
}

export interface FormProps {
  /** Where the first scheme is, below the web API's address. */
  baseAction: string | null;
  reCaptchaSiteKey: string | null;
  defaultValues: DefaultValue[] | null;
  forceParameters: ForcedParameters[] | null;
  login: string | null;
  auth: string | null;
  authRequested: boolean;
  disablePasswordConfirmation: boolean;
  /** The resources that the answer to a send is to bring along. */
  include: string;
  /** Sends `auth` also when the form has a token of its own. */
  alwaysSendAuth: boolean;
}

/** Follows each scheme, and the end of the flow. */
export interface FormReport extends FormContent {
  formState?: string;
  formName?: string;
  formToken: string | null;
  allowedLogin: boolean;
  player: { promotions?: Record<string, unknown>[] } | null;
}

/** Goes with each call that sends an act, for who may be gone before the report. */
export interface SentForm extends FormContent {
  /** Whom the answer has made a player, if it ends the flow. */
  player: Promise<FormReport["player"]>;
}
