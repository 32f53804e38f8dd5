import type { FieldDescriptor } from "#registry/codes/formContract";

export const FormScreenStateType = {
  SEND_FORM: "send-form",
  VALIDATE_CODE: "validate-code",
  REGISTRATION_COMPLETE: "registration-complete",
} as const;

export const DependsConditionType = { EQUALLY: "equally", UNEQUAL: "unequal" } as const;

/** The shared lists that a field may choose from. */
export const ResourceType = {
  COUNTRY: "country",
  CURRENCY: "currency",
  AFFILIATE_BONUS_CODE: "affiliateBonusCode",
  LOBBY_OPTIONS: "lobbyOptions",
} as const;

export const ButtonType = { SEND_FORM: "sendForm" } as const;

export const ParameterPlaceType = {
  CLIENT_ATTRIBUTES: "clientAttributes",
  FORM_ATTRIBUTES: "formAttributes",
} as const;

export const ParameterOriginType = { CLIENT_ID: "clientId", TOKEN: "token" } as const;

export const SendingType = { GET: "GET", POST: "POST", HEADERS: "HEADERS" } as const;

export const FormButtonKeyType = {
  SEND_CODE_TIMER_KEY: "sendCodeTimerKey",
  DEFAULT_SEND_BUTTON: "defaultSendButton",
} as const;

export const TimerStartModeType = { ON_PAGE_LOAD: "onPageLoad", ON_PUSH: "onPush" } as const;

/** One field of a button's own request, and where its value comes from. */
export interface ButtonParameter {
  name: string;
  /** One of `ParameterPlaceType`, or the name of a field. */
  place: string;
  origin?: string;
  sendingType?: string;
}

export interface ButtonDescriptor {
  name: string;
  type?: string;
  /** Its caption. */
  value?: string;
  disabled?: boolean;
  /** A whole address. */
  action?: string;
  method?: string;
  parameters?: ButtonParameter[];
  /** In seconds. */
  resendWaitTime?: number;
  timerStartMode?: string;
}

/** @public */
export const FormAttrType = {
  ACTION: "action",
  METHOD: "method",
  NAME: "name",
  TITLE: "title",
  DESCRIPTION: "description",
  CONFIRM: "confirm",
  UN_CONFIRM: "unConfirm",
  TOKEN: "token",
  FIELD_FOCUS: "fieldFocus",
} as const;

/**
 * `action` is a path below the web API's address. `confirm` is the caption of the send button that a scheme without
 * buttons gets, `unConfirm` that of the close button.
 */
type FormAttributes = Partial<Record<(typeof FormAttrType)[keyof typeof FormAttrType], string | null>>;

/** One act of a form. */
export interface Scheme {
  name?: string;
  state?: string;
  currentAct?: number;
  totalActs?: number;
  attributes?: FormAttributes | null;
  parameters?: FieldDescriptor[] | null;
  buttons?: ButtonDescriptor[] | null;
}

export interface SchemeRecord {
  attributes?: Scheme;
  links?: Partial<Record<"self" | "prev", { href?: string }[]>> | null;
}
