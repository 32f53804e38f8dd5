import type * as NotificationType from "./NotificationType";

type Values = Record<string, unknown>;

/** A widget as its views and the host name it. Widgets of one type are told apart by their keys. */
export interface WidgetRequest {
  widgetType: string;
  widgetKey?: string;
  widgetProps?: Values;
  /** Closing the last view leaves the widget alive. */
  keep?: boolean;
  /** The widget lives as long as the page. */
  permanent?: boolean;
}

/** A message of the host to one open widget. */
export interface WidgetMessage<Data = unknown> {
  widgetType: string;
  widgetKey?: string;
  data?: Data;
}

/** A screen (an error, a prompt, a payment page) that is to stand above a widget's content. */
export interface ScreenRequest {
  /** The container type of the screen's view. */
  prototype: string;
  /** Where the view sends its notices. */
  scopeName?: string;
  /** Where the view's component is registered; "" when it belongs to no scope. */
  containerScopeName?: string;
  /** Only this widget draws the screen. */
  widgetScope?: string;
  screenName?: string;
  type?: string;
  /** A second request with the same prototype only brings new data. */
  unique?: boolean;
  modal?: boolean;
  usePortal?: boolean;
  zIndex?: number;
  data?: Values;
  allowCloseButton?: boolean;
  onRefresh?(): void;
  onClose?(): void;
}

/** A screen in a list of screens. */
export interface ScreenRecord extends ScreenRequest {
  id: number;
  modal: boolean;
  data: Values;
}

/** Which screens to remove: those that match any of the given criteria. */
export type ScreenSelector = Partial<Pick<ScreenRecord, "id" | "prototype" | "scopeName" | "widgetScope">>;

/** What the widgets are told when the player or the token changed. */
export interface ClientStateChange {
  authChanged: boolean;
  playerIdChanged: boolean;
}

/** Why a widget is asked to start anew. A form does so for another player or when forced, not for a new token. */
export type RestartReason = Partial<ClientStateChange> & { force?: boolean };

/** Texts by their keys. */
export type Texts = Record<string, string>;

/** Texts by language; those of a language can also be fetched when it is needed. */
export type LocaleTable = Record<string, Texts | Texts[] | (() => Promise<Texts>)>;

export interface ErrorMessage {
  text: string;
  title?: string;
}

/** An error that takes a widget's place until the player tries again. */
export interface ScreenError {
  widgetScope: string;
  onRefresh(): void;
  /** For a widget that has a way out of its own, which the screen would cover. */
  onClose?(): void;
}

export interface ErrorScreenRequest extends ErrorMessage {
  showAppVersion?: boolean;
  parentScopeName: string;
  closeCallback?(): void;
}

/** A question to the player, which the host shows. */
export interface ConfirmRequest {
  title?: string;
  content?: string;
  confirmText?: string;
  cancelText?: string;
  className?: string;
  useCancelAction?: boolean;
  confirm?(): void;
  cancel?(): void;
}

/** A question that the player answers with a text. */
export interface PromptRequest {
  title?: string;
  mainInputLabel?: string;
  /** What stands in the field when the prompt opens. */
  mainInputValue?: string;
  confirmText?: string;
  cancelText?: string;
  widgetScope?: string;
  confirm(answer: { values: { main?: string } }): void;
  cancel?: (() => void) | null;
}

export interface ContextMenu {
  x: number;
  y: number;
  items: { text: string; handler(): void }[];
}

export interface FileRequest {
  fileInputKey: string;
  acceptFormats?: string[];
  maxSize?: number;
}

export interface SelectedFile {
  id: number;
  image?: string;
  file?: unknown;
  fileName?: string;
  error?: unknown;
}

export interface ThemeRequest {
  themeKey: string;
  isGame?: boolean;
  success(theme: unknown): void;
  failed(error: unknown): void;
}

export interface AnalyticsEvent {
  hitType?: string;
  eventCategory: string;
  eventAction: string;
  eventLabel?: string;
  eventValue?: unknown;
}

/** What each notice carries; `undefined` stands for nothing. A widget adds its own in its `names.ts`. */
export interface NoticeBodies {
  // Framework
  [NotificationType.INTERNAL_ERROR]: { error: unknown; errorType: number; detailedInfo?: string };
  [NotificationType.SHOW_ERROR]: { error: unknown; opt: object };
  /** The data as posted: anybody's, until the handler has looked at the sender. */
  [NotificationType.WINDOW_MESSAGE]: unknown;
  [NotificationType.MODEL_REGISTERED]: string;
  [NotificationType.MODEL_UNREGISTERED]: string;
  [NotificationType.RENDER_ROOT]: undefined;

  // Start-up
  [NotificationType.POKER_WIDGET_SET_CONFIG]: Values;
  [NotificationType.POKER_WIDGET_HOST_MESSAGE]: { messageType: string; data?: unknown };
  [NotificationType.POKER_WIDGET_INIT]: undefined;
  [NotificationType.POKER_WIDGET_ON_READY]: { version: string; clientId: unknown };
  [NotificationType.POKER_WIDGET_RENDER_ROOT_CHILDREN]: undefined;
  [NotificationType.POKER_WIDGET_MOUNTED]: undefined;
  [NotificationType.POKER_WIDGET_ON_PERIODIC]: undefined;

  // Life of a widget
  [NotificationType.WIDGET_MOUNTED]: WidgetRequest;
  [NotificationType.WIDGET_UNMOUNTED]: WidgetRequest;
  [NotificationType.WIDGET_UPDATE_PROPS]: WidgetRequest;
  [NotificationType.WIDGET_SET_PROPS]: WidgetRequest;
  /** Within the widget's scope the changed properties alone, outside of it a `WidgetRequest` with them. */
  [NotificationType.WIDGET_PROPS_CHANGED]: Values;
  [NotificationType.WIDGET_ROOT_MOUNTED]: Values | undefined;
  [NotificationType.WIDGET_ROOT_UNMOUNTED]: undefined;
  [NotificationType.WIDGET_READY_STATE_CHANGED]: { ready: boolean; widgetType: string; widgetKey?: string };
  [NotificationType.KEEP_WIDGET]: { scopeName: string };
  [NotificationType.STOP_KEEPING_WIDGET]: { scopeName: string };
  [NotificationType.LOAD_THEME_REQUEST]: ThemeRequest;
  /** The scope of the view that came or went. */
  [NotificationType.PW_WIDGET_MOUNTED]: string;
  [NotificationType.PW_WIDGET_UNMOUNTED]: string;
  [NotificationType.PW_ON_SHOW]: undefined;
  [NotificationType.PW_ON_HIDE]: undefined;

  // Screens
  [NotificationType.WIDGET_ADD_SCREEN]: ScreenRequest;
  [NotificationType.WIDGET_REMOVE_SCREEN]: ScreenSelector;
  [NotificationType.WIDGET_SCREEN_ADDED]: ScreenRequest;
  [NotificationType.WIDGET_SCREENS_REMOVED]: ScreenRecord[];
  [NotificationType.POKER_WIDGET_ADD_SCREEN]: ScreenRequest;
  [NotificationType.POKER_WIDGET_REMOVE_SCREEN]: ScreenSelector;
  [NotificationType.POKER_WIDGET_SCREEN_ADDED]: ScreenRequest;
  [NotificationType.POKER_WIDGET_SCREENS_REMOVED]: ScreenRecord[];
  [NotificationType.W_ERROR_SHOW_SCREEN]: ErrorScreenRequest;
  [NotificationType.W_ERROR_HIDE_SCREEN]: { id: number; scopeName: string; closeCallback?(): void };
  [NotificationType.PW_SHOW_PROMPT_SCREEN]: PromptRequest;
  [NotificationType.PW_HIDE_PROMPT_SCREEN]: ScreenSelector | undefined;
  [NotificationType.POKER_WIDGET_SHOW_CSS_TESTS]: undefined;
  [NotificationType.POKER_WIDGET_HIDE_CSS_TESTS]: undefined;
  [NotificationType.PW_SHOW_CONTEXT_MENU]: ContextMenu;
  [NotificationType.PW_HIDE_CONTEXT_MENU]: undefined;
  [NotificationType.PW_TOGGLE_FULL_SCREEN]: undefined;
  [NotificationType.POKER_WIDGET_FORCE_RENDER]: undefined;

  // Requests to the host
  [NotificationType.POKER_WIDGET_SHOW_ERROR]: ErrorMessage & {
    screen?: ScreenError;
    /** It tells what came of something that the player has done, and keeps no widget from getting ready. */
    isOutcome?: true;
  };
  /** The scope of the widget. */
  [NotificationType.PW_HIDE_SCREEN_ERROR]: string;
  [NotificationType.POKER_WIDGET_SHOW_ALERT]: { text: string };
  [NotificationType.POKER_WIDGET_SHOW_CONFIRM]: ConfirmRequest;
  [NotificationType.POKER_WIDGET_UNAUTHORIZED_ERROR]: undefined;
  [NotificationType.PW_BACK]: undefined;
  [NotificationType.PW_COPY_TO_CLIPBOARD]: string;
  [NotificationType.PW_GET_CLIPBOARD_TEXT]: undefined;
  [NotificationType.PW_CLIPBOARD_TEXT]: { text: string };
  [NotificationType.PW_SELECT_FILE]: FileRequest;
  [NotificationType.PW_FILE_SELECTED]: SelectedFile;
  /** The key of the file input. */
  [NotificationType.PW_DELETE_FILE]: string;
  [NotificationType.OPEN_LINK]: { url: string | null; target?: string };
  [NotificationType.OPEN_IFRAME]: { url: string; className?: string | null };
  [NotificationType.SHOW_APPLICATION_PAGE]: { deepLinkPageType?: string; deepLinkOptions?: Values };
  [NotificationType.W_NEED_USE_OVERFLOW]: { useOverflow: boolean };
  [NotificationType.SHOW_ALL_ERROR]: undefined;
  [NotificationType.PW_SHOW_DEV_TOOLS]: undefined;

  // Analytics
  [NotificationType.PW_ANALYTIC_SEND]: Values;
  [NotificationType.PW_ANALYTIC_SEND_EVENT]: AnalyticsEvent;
  [NotificationType.PW_ANALYTIC_SEND_TIMING]: {
    timing_name: string;
    timing_description: string;
    time: number;
  };
  [NotificationType.PW_ANALYTIC_SEND_TIMING_deprecated]: {
    timingVar: string;
    timingCategory: string;
    timingLabel: string;
    timingValue: number;
  };

  // Messages of the host
  [NotificationType.POKER_WIDGET_CHANGE_AUTH]: { auth: string };
  [NotificationType.POKER_WIDGET_CHANGE_PLAYER_ID]: { playerId: number };
  [NotificationType.POKER_WIDGET_CHANGE_WEB_API_URL]: { webApiUrl: string };
  [NotificationType.POKER_WIDGET_CHANGE_CURRENCY_FOR_SHOW]: { currency: string };
  [NotificationType.POKER_WIDGET_CHANGE_LOCALE]: { locale: string };
  [NotificationType.PW_CHANGE_CONVERTERS]: { converters: Texts | null };
  [NotificationType.PW_CHANGE_THEME]: { data: { variant?: string; color?: string; themeKey?: string } };
  [NotificationType.POKER_WIDGET_CHANGE_SPORTSBOOK_GAME]: WidgetMessage<{ id?: number }>;
  [NotificationType.PW_CHANGE_PAGE]: { page: string };
  [NotificationType.PW_CASHIER_TRANSFER_EXTERNAL_CHANGE_NICK]: { nick?: string };
  [NotificationType.SUPPORT_CHAT_USEDESK_OPEN]: WidgetMessage;
  [NotificationType.SUPPORT_CHAT_USEDESK_SEND_MESSAGE]: WidgetMessage;
  [NotificationType.SUPPORT_CHAT_USEDESK_SET_ADDITIONAL_FIELDS]: WidgetMessage;

  // Texts and currencies
  [NotificationType.POKER_WIDGET_ADD_LOCALES]: LocaleTable;
  [NotificationType.PW_ADD_CONVERTERS]: Texts;
  /** The previous locale. */
  [NotificationType.POKER_WIDGET_LOCALE_CHANGED]: string;
  /** The key of the locale in the library of dates. */
  [NotificationType.PW_LOAD_DATE_FNS_LOCALE]: string | undefined;
  [NotificationType.POKER_WIDGET_CURRENCIES_UPDATED]: undefined;
}
