/*
 * Lists the messages that can be sent by hand to a widget page, grouped for the panel, with sample
 * data for each. A row holds a function instead of fixed data, so the sample can carry the current
 * player, language or widget. The message panel calls that function with the session's context,
 * shows the result as editable JSON and sends what the text then says. Nothing is sent from here.
 */
import * as WidgetMessageType from "#registry/WidgetMessageType";

/**
 * What the samples take from the current session. The message panel also turns the whole object
 * into JSON for the keys of its editors, so a change in any field here starts every editor afresh,
 * and a value that JSON drops would go unnoticed.
 */
export interface MessageContext {
  widgetType: string;
  locale: string;
  /**
   * Goes out nested under `data`, unlike the locale, which stands at the top of its message.
   */
  themeKey: string;
  playerId: number;
  /**
   * Sent under the name `auth`.
   */
  token: string;
  webApiUrl: string;
}

/**
 * The result is unknown because shapes differ: most rows give a record, but some give a bare
 * string, number or list. With the locale "de", the CHANGE_LOCALE row gives { locale: "de" };
 * toWidget({ page: "history" }) gives that record under `data`, beside the widget's type and the
 * key "0". Whatever a row returns must survive JSON, as it is shown and edited in that form.
 */
type Row = [type: string, data: (context: MessageContext) => unknown];

/** To the open widget; what the widget itself reads stands in `data`. */
const toWidget =
  (data: unknown = {}) =>
  ({ widgetType }: MessageContext) => ({ widgetType, widgetKey: "0", data });

/**
 * A short name for the table below; the types themselves come from the registry that the host uses
 * too.
 */
const message = WidgetMessageType;

/** All messages of the native client, each with data to start from. */
export const hostMessages: { group: string; rows: Row[] }[] = [
  {
    group: "Window",
    rows: [
      [message.OK, toWidget()],
      [message.CLOSE, toWidget()],
      [message.REFRESH, toWidget()],
      [message.OPEN, toWidget()],
      [message.CHANGE_PAGE, toWidget({ page: "history" })],
      [message.CHANGE_PARAMS, toWidget({ nick: "river_mira", mode: 1 })],
      [message.SET_PROPS, ({ widgetType }) => ({ widgetType, widgetKey: "0", widgetProps: {} })],
    ],
  },
  {
    group: "Player",
    rows: [
      [message.CHANGE_AUTH, ({ token }) => ({ auth: token })],
      [message.CHANGE_PLAYER_ID, ({ playerId }) => ({ playerId })],
      [message.UPDATE_USER_DETAILS, () => ({})],
      [message.CHANGE_LOGIN_PROVIDER, () => ({ loginProvider: "facebook" })],
      [message.CHANGE_CAPTCHA, () => "captcha-answer"],
      [message.CHANGE_WEB_API_URL, ({ webApiUrl }) => ({ webApiUrl })],
    ],
  },
  {
    group: "Look and language",
    rows: [
      [message.CHANGE_LOCALE, ({ locale }) => ({ locale })],
      [message.CHANGE_THEME, ({ themeKey }) => ({ data: { themeKey } })],
      [message.CHANGE_CONVERTERS, () => ({ converters: { "mt-money-01": "Euro" } })],
      [message.CHANGE_CURRENCY_FOR_SHOW, () => ({ data: { currency: "USD" } })],
    ],
  },
  {
    group: "Answers",
    rows: [
      [message.CONFIRM, () => ({ value: 1 })],
      [message.CLIPBOARD_TEXT, () => ({ text: "pasted" })],
      [
        message.FILE_SELECTED,
        () => ({ id: 1, fileName: "passport.png", image: "data:image/png;base64,iVBORw0KGgo=" }),
      ],
      [message.STORAGE_ITEM, () => ({ key: "cashier-tab", value: '"history"' })],
    ],
  },
  {
    group: "Cashier",
    rows: [
      [message.UPDATE_TICKETS, toWidget()],
      [message.CHANGE_TRANSFER_NICK, toWidget({ nick: "OttoFolds" })],
      [message.INTERNAL_STORE_HIDE_PAYMENT, () => ({})],
    ],
  },
  {
    group: "Games and banners",
    rows: [
      [message.CHANGE_CASINO_GAME, () => ({ id: 1, title: "Foggy Harbour" })],
      [message.CHANGE_CASINO_SELECTED_CATEGORIES, () => ["slots"]],
      [message.CHANGE_CASINO_CURRENCY, () => "EUR"],
      [message.CHANGE_CASINO_PAGE, () => ({ page: "pwcp-game-list" })],
      [message.CHANGE_SPORTSBOOK_GAME, toWidget({ id: 1 })],
      [message.CLOSE_ACTIVE_MINI_GAME, () => 5001],
      [message.BANNER_PLACES_CHANGED, () => ({})],
    ],
  },
  {
    group: "Support chat",
    rows: [
      [message.OPEN_USEDESK_CHAT, toWidget()],
      [message.SEND_MESSAGE_USEDESK_CHAT, toWidget("Hello!")],
      [message.SEND_ADDITIONAL_FIELDS_USEDESK_CHAT, toWidget({ level: "Captain" })],
    ],
  },
];
