import type { FlagOf } from "#framework/requests/calls";
import { deepEqual } from "#framework/utils";
import type { PokerWidgetBaseController as Tab } from "#framework/widget/PokerWidgetBaseController";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import type { Prerequisite } from "#shell/waiting/Prerequisites";
import * as SharedData from "#shell/waiting/SharedData";
import { type PokerWidgetCashierModel, USER_DETAILS } from "../data/models";
import { cashout, deposit, type Twin } from "../twins";

export interface Need extends Prerequisite {
  /** For what changes while the player plays: whether to ask anew, although it is there and serves meanwhile. */
  isOld?(tab: Tab): boolean;
}

const cashier = (tab: Tab) => tab.getScopeModel(ModelType.POKER_WIDGET_CASHIER_MODEL);
const client = (tab: Tab) => tab.getWidgetsScopeModel(ModelType.POKER_WIDGET_CLIENT_MODEL);

/** What the cashier's own controller asks for under this flag. */
function own(
  flag: FlagOf<PokerWidgetCashierModel>,
  [request, success, failed]: [string, string, string],
): Need {
  return {
    isThere: (tab) => cashier(tab).hasAnswer(flag),
    isOld: (tab) => !cashier(tab).hasNewAnswer(flag),
    ask: (tab) => tab.sendScopeNotification(request),
    arrived: [success],
    failed,
    getScope: (tab) => tab.getScopeName(),
  };
}

const methodsOf = ({ fields, notices }: Twin) =>
  own(fields.listRequested, [notices.listRequest, notices.listSuccess, notices.listFailed]);

const balance = own("balanceRequested", [
  NotificationType.PW_GET_BALANCE_REQUEST,
  NotificationType.PW_GET_BALANCE_SUCCESS,
  NotificationType.PW_GET_BALANCE_FAILED,
]);

const RATES_IF_ANY = "ratesIfAny";

/** All that a tab may wait for: how it is asked for, when it is there, and how it fails. */
export const needs = {
  userDetails: SharedData.userDetails,
  /** What the player has earned by now is a part of their details. */
  earnings: { ...SharedData.userDetails, isOld: (tab) => !cashier(tab).hasNewAnswer(USER_DETAILS) },
  lobbyOptions: SharedData.lobbyOptions,
  countries: SharedData.countries,
  currencies: SharedData.currencies,
  /** Who asks for these gets new ones only when the former ones may have changed. */
  exchangeRates: {
    ...SharedData.exchangeRates,
    isOld: () => true,
    failed: NotificationType.WA_GET_EXCHANGE_RATES_FAILED,
  },
  /** Most payments need none, so a failure serves them, too. */
  ratesIfAny: {
    ...SharedData.exchangeRates,
    isThere: (tab) => SharedData.exchangeRates.isThere(tab) || cashier(tab).hasAnswer(RATES_IF_ANY),
    isOld: () => true,
    ask: (tab) =>
      Promise.resolve(SharedData.exchangeRates.ask(tab)).catch(() => cashier(tab).noteAnswer(RATES_IF_ANY)),
  },
  /** They follow from details and currencies a moment later; until then the player would seem to have none. */
  playerCurrencies: {
    isThere: (tab) => {
      const controller = tab.getWidgetsScopeController(ControllerType.POKER_WIDGET_CLIENT_CONTROLLER);
      return deepEqual(
        controller.computeClientMoneyTypes().clientMoneyTypeList,
        client(tab).getClientMoneyTypeList(),
      );
    },
    ask: () => {},
    arrived: [NotificationType.PW_CURRENCIES_CHANGED],
  },

  balance,
  /** Where players read it. A form that only needs one to have come isn't taken away when a later one fails. */
  shownBalance: { ...balance, isThere: (tab) => cashier(tab).getBalance() !== null },
  tickets: own("ticketsRequested", [
    NotificationType.PW_GET_TICKETS_REQUEST,
    NotificationType.PW_GET_TICKETS_SUCCESS,
    NotificationType.PW_GET_TICKETS_FAILED,
  ]),
  levels: own("levelsRequested", [
    NotificationType.PW_GET_LEVELS_REQUEST,
    NotificationType.PW_GET_LEVELS_SUCCESS,
    NotificationType.PW_GET_LEVELS_FAILED,
  ]),
  transferInfo: own("transferInfoRequested", [
    NotificationType.PW_CASHIER_GET_TRANSFER_INFO_REQUEST,
    NotificationType.PW_CASHIER_GET_TRANSFER_INFO_SUCCESS,
    NotificationType.PW_CASHIER_GET_TRANSFER_INFO_FAILED,
  ]),
  depositMethods: methodsOf(deposit),
  cashoutMethods: methodsOf(cashout),
} satisfies Record<string, Need>;

export type NeedName = keyof typeof needs;

/** What every tab needs that shows the player's money. */
export const accountNeeds: NeedName[] = ["userDetails", "currencies", "playerCurrencies", "lobbyOptions"];
