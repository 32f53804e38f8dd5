/*
 * Holds the vocabulary between the host and the widgets as two lookup tables, one for each
 * direction. For a message from the host, `messages` gives either a relay, which says what notice
 * to send and how widely, or an operation that the shell carries out itself. For a notice from a
 * widget, `requests` gives the type of the message to the host. Nothing is sent from here; the
 * tables only describe it.
 */
import * as NotificationType from "#registry/NotificationType";
import * as WidgetMessageType from "#registry/WidgetMessageType";

/** What the shell does itself. */
interface OwnOperation {
  /**
   * An entry of this kind has no `notice`, and a relay has no `operation`, so the field that is
   * present tells the two apart.
   */
  operation: "answerConfirm" | "answerStorage" | "setProps";
}

/**
 * For a message about `cashier` with key 7, "widgets" means the scope PokerWidgets, "type" means
 * PokerWidgets--cashier, and "entry" means PokerWidgets--cashier--7.
 */
export interface Relay {
  notice: string;
  /** All widgets, every widget of the type that the message names, or the one of that type and key. */
  to: "widgets" | "type" | "entry";
  /** Only what the message holds as `data` goes on. */
  unwrap?: boolean;
}

/**
 * The message goes on whole, so listeners find `data` inside it, beside any widget type and key.
 */
const toWidgets = (notice: string): Relay => ({ notice, to: "widgets" });
/**
 * Unwraps as well: `{ widgetType: "cashier", widgetKey: 7, data: { page: "history" } }` arrives as
 * `{ page: "history" }`. The key plays no part, so all cashiers hear it.
 */
const toType = (notice: string): Relay => ({ notice, to: "type", unwrap: true });
/**
 * Does not unwrap, unlike `toType`: the one widget addressed gets the whole message and has to
 * take `data` out of it.
 */
const toEntry = (notice: string): Relay => ({ notice, to: "entry" });

/**
 * A new message from the host needs an entry here, and the helper chosen fixes both its reach and
 * its shape. `CHANGE_CURRENCY_FOR_SHOW` is written out because no helper both reaches all widgets
 * and unwraps. Look types up in the `messages` map rather than in this object: the type is text
 * from outside, and "constructor" would find an inherited function here but gives undefined there.
 */
const targets: Record<string, Relay | OwnOperation> = {
  [WidgetMessageType.CONFIRM]: { operation: "answerConfirm" },
  [WidgetMessageType.STORAGE_ITEM]: { operation: "answerStorage" },
  [WidgetMessageType.SET_PROPS]: { operation: "setProps" },

  [WidgetMessageType.CHANGE_LOCALE]: toWidgets(NotificationType.POKER_WIDGET_CHANGE_LOCALE),
  [WidgetMessageType.CHANGE_CONVERTERS]: toWidgets(NotificationType.PW_CHANGE_CONVERTERS),
  [WidgetMessageType.CHANGE_AUTH]: toWidgets(NotificationType.POKER_WIDGET_CHANGE_AUTH),
  [WidgetMessageType.CHANGE_PLAYER_ID]: toWidgets(NotificationType.POKER_WIDGET_CHANGE_PLAYER_ID),
  [WidgetMessageType.CHANGE_WEB_API_URL]: toWidgets(NotificationType.POKER_WIDGET_CHANGE_WEB_API_URL),
  [WidgetMessageType.UPDATE_USER_DETAILS]: toWidgets(NotificationType.POKER_WIDGET_UPDATE_USER_DETAILS),
  [WidgetMessageType.CHANGE_LOGIN_PROVIDER]: toWidgets(NotificationType.POKER_WIDGET_CHANGE_LOGIN_PROVIDER),
  [WidgetMessageType.CHANGE_CAPTCHA]: toWidgets(NotificationType.PW_CHANGE_CAPTCHA),
  [WidgetMessageType.CHANGE_THEME]: toWidgets(NotificationType.PW_CHANGE_THEME),
  [WidgetMessageType.CHANGE_CURRENCY_FOR_SHOW]: {
    notice: NotificationType.POKER_WIDGET_CHANGE_CURRENCY_FOR_SHOW,
    to: "widgets",
    unwrap: true,
  },
  [WidgetMessageType.CLIPBOARD_TEXT]: toWidgets(NotificationType.PW_CLIPBOARD_TEXT),
  [WidgetMessageType.FILE_SELECTED]: toWidgets(NotificationType.PW_FILE_SELECTED),
  [WidgetMessageType.BANNER_PLACES_CHANGED]: toWidgets(NotificationType.POKER_WIDGET_BANNER_PLACES_CHANGED),
  [WidgetMessageType.INTERNAL_STORE_HIDE_PAYMENT]: toWidgets(
    NotificationType.INTERNAL_STORE_HIDE_PAYMENT_SELECT,
  ),

  [WidgetMessageType.CHANGE_CASINO_GAME]: toWidgets(NotificationType.POKER_WIDGET_CHANGE_CASINO_GAME),
  [WidgetMessageType.CHANGE_CASINO_SELECTED_CATEGORIES]: toWidgets(
    NotificationType.POKER_WIDGET_CHANGE_SELECTED_CATEGORIES,
  ),
  [WidgetMessageType.CHANGE_CASINO_PAGE]: toWidgets(NotificationType.POKER_WIDGET_CHANGE_CASINO_PAGE),
  [WidgetMessageType.CHANGE_CASINO_CURRENCY]: toWidgets(NotificationType.POKER_WIDGET_CHANGE_CASINO_CURRENCY),
  [WidgetMessageType.CLOSE_ACTIVE_MINI_GAME]: toWidgets(NotificationType.PW_MG_CLOSE_ACTIVE_GAME),

  [WidgetMessageType.OK]: toType(NotificationType.WA_OK),
  [WidgetMessageType.OPEN]: toType(NotificationType.WA_OPEN),
  [WidgetMessageType.CLOSE]: toType(NotificationType.WA_CLOSE),
  [WidgetMessageType.CHANGE_PARAMS]: toType(NotificationType.WA_CHANGE_PARAMS),
  [WidgetMessageType.REFRESH]: toType(NotificationType.PW_REFRESH),
  [WidgetMessageType.UPDATE_TICKETS]: toType(NotificationType.UPDATE_TICKETS),
  [WidgetMessageType.CHANGE_PAGE]: toType(NotificationType.PW_CHANGE_PAGE),
  [WidgetMessageType.CHANGE_TRANSFER_NICK]: toType(NotificationType.PW_CASHIER_TRANSFER_EXTERNAL_CHANGE_NICK),

  [WidgetMessageType.CHANGE_SPORTSBOOK_GAME]: toEntry(NotificationType.POKER_WIDGET_CHANGE_SPORTSBOOK_GAME),
  [WidgetMessageType.OPEN_USEDESK_CHAT]: toEntry(NotificationType.SUPPORT_CHAT_USEDESK_OPEN),
  [WidgetMessageType.SEND_MESSAGE_USEDESK_CHAT]: toEntry(NotificationType.SUPPORT_CHAT_USEDESK_SEND_MESSAGE),
  [WidgetMessageType.SEND_ADDITIONAL_FIELDS_USEDESK_CHAT]: toEntry(
    NotificationType.SUPPORT_CHAT_USEDESK_SET_ADDITIONAL_FIELDS,
  ),
};

/** Everything that the host can say; other messages mean nothing here. */
export const messages = new Map(Object.entries(targets));

/** The notices of widgets that go on to the host as they are. */
export const requests: Record<string, string> = {
  [NotificationType.POKER_WIDGET_ON_READY]: WidgetMessageType.ON_READY,
  [NotificationType.POKER_WIDGET_SHOW_ALERT]: WidgetMessageType.ON_ALERT,
  [NotificationType.POKER_WIDGET_SHOW_NOTIFICATION]: WidgetMessageType.ON_NOTIFICATION,
  [NotificationType.POKER_WIDGET_UNAUTHORIZED_ERROR]: WidgetMessageType.UNAUTHORIZED_ERROR,
  [NotificationType.PW_GET_CLIPBOARD_TEXT]: WidgetMessageType.GET_CLIPBOARD_TEXT,
  [NotificationType.PW_BACK]: WidgetMessageType.ON_BACK,
};
