/*
 * Describes the data that widgets share as prerequisites: how to see whether it is there, how to
 * ask for it, and which notices tell of its coming or failing. A widget's controller lists the
 * ones it needs, and Prerequisites does the asking and listening. The entries hold no state; they
 * read the shared models through the widget passed in. Prerequisites compares them by identity, so
 * use these very objects and no copies.
 */
import type { PokerWidgetBaseController as Widget } from "#framework/widget/PokerWidgetBaseController";
import * as CommandType from "#registry/CommandType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import type { Prerequisite } from "./Prerequisites";

/**
 * Looked up at each call, in the scope of all widgets, so that one widget's answer serves the
 * others too.
 */
const client = (widget: Widget) => widget.getWidgetsScopeModel(ModelType.POKER_WIDGET_CLIENT_MODEL);
const money = (widget: Widget) => widget.getWidgetsScopeModel(ModelType.POKER_WIDGET_CURRENCIES_MODEL);

export const userDetails: Prerequisite = {
  isThere: (widget) => Boolean(client(widget).getUserDetails()),
  ask: (widget) => widget.sendWidgetsScopeNotification(NotificationType.WA_GET_USER_DETAILS_REQUEST),
  arrived: [NotificationType.WA_USER_DETAILS_CHANGED],
  failed: NotificationType.WA_GET_USER_DETAILS_FAILED,
};

export const balance: Prerequisite = {
  isThere: (widget) => Boolean(client(widget).getBalance()),
  ask: (widget) => widget.sendWidgetsScopeNotification(NotificationType.PW_GET_BALANCE_REQUEST),
  arrived: [NotificationType.PW_BALANCE_CHANGED],
  failed: NotificationType.PW_GET_BALANCE_FAILED,
};

/**
 * No notices are named here, so only a promise given back by the command can tell a waiting widget
 * that the permissions came or failed.
 */
export const permissions: Prerequisite = {
  isThere: (widget) =>
    Boolean(widget.getWidgetsScopeModel(ModelType.POKER_WIDGET_COMMON_MODEL).getPermissions()),
  ask: (widget) => widget.executeWidgetsScopeCommand(CommandType.WIDGET_UPDATE_USER_PERMISSIONS_CMD),
};

export const countries: Prerequisite = {
  // An empty list counts as there, because an array is truthy; only a missing one is asked for.
  isThere: (widget) => Boolean(client(widget).getCountries()),
  ask: (widget) => widget.sendWidgetsScopeNotification(NotificationType.WA_GET_COUNTRIES_REQUEST),
  arrived: [NotificationType.WA_COUNTRIES_CHANGED],
  failed: NotificationType.WA_GET_COUNTRIES_FAILED,
};

export const affiliateBonusCodes: Prerequisite = {
  isThere: (widget) => Boolean(client(widget).getAffiliateBonusCode()),
  ask: (widget) => widget.sendWidgetsScopeNotification(NotificationType.WA_GET_AFFILIATE_BONUS_CODE_REQUEST),
  arrived: [NotificationType.WA_AFFILIATE_BONUS_CODES_CHANGED],
  failed: NotificationType.WA_GET_AFFILIATE_BONUS_CODE_FAILED,
};

export const lobbyOptions: Prerequisite = {
  isThere: (widget) => Boolean(client(widget).getLobbyOptions()),
  ask: (widget) => widget.sendWidgetsScopeNotification(NotificationType.WA_GET_LOBBY_OPTIONS_REQUEST),
  arrived: [NotificationType.WA_LOBBY_OPTIONS_CHANGED],
  failed: NotificationType.WA_GET_LOBBY_OPTIONS_FAILED,
};

/** The operator's currencies. Those of the player follow from them a moment later, which is one more arrival. */
export const currencies: Prerequisite = {
  isThere: (widget) => Boolean(money(widget).getCurrencyList()),
  // The request goes out once, yet two different notices count as arrival, so a widget may check
  // its readiness twice.
  ask: (widget) => widget.sendWidgetsScopeNotification(NotificationType.WA_GET_CURRENCIES),
  arrived: [NotificationType.WA_CURRENCIES_CHANGED, NotificationType.PW_CURRENCIES_CHANGED],
  failed: NotificationType.WA_GET_CURRENCIES_FAILED,
};

/**
 * Arrival has a notice but failure has none; a failed update shows only if the command gives a
 * promise that rejects.
 */
export const exchangeRates: Prerequisite = {
  isThere: (widget) => Boolean(money(widget).getCurrencyExchangeRatesApiResult()),
  ask: (widget) => widget.executeWidgetsScopeCommand(CommandType.WIDGET_UPDATE_EXCHANGE_RATES_CMD),
  arrived: [NotificationType.WA_GET_EXCHANGE_RATES_SUCCESS],
};
