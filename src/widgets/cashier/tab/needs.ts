import type { FlagOf } from "#framework/requests/calls";
import { deepEqual } from "#framework/utils";
import type { PokerWidgetBaseController as Tab } from "#framework/widget/PokerWidgetBaseController";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import type { Prerequisite } from "#shell/waiting/Prerequisites";
import * as SharedData from "#shell/waiting/SharedData";
import type { PokerWidgetCashierModel } from "../data/models";
import { cashout, deposit, type Twin } from "../twins";

export interface Need extends Prerequisite {
  /** It changes while the player plays, so each start of a tab asks for it. */
  isAlwaysAsked?: boolean;
}

const cashier = (tab: Tab) => tab.getScopeModel(ModelType.POKER_WIDGET_CASHIER_MODEL).fields;
const client = (tab: Tab) => tab.getWidgetsScopeModel(ModelType.POKER_WIDGET_CLIENT_MODEL);
const money = (tab: Tab) => tab.getWidgetsScopeModel(ModelType.POKER_WIDGET_CURRENCIES_MODEL);

/** Data of all widgets, which count only while no newer ones are on their way. */
function shared(data: Prerequisite, isLoading: (tab: Tab) => boolean): Need {
  return { ...data, isThere: (tab) => data.isThere(tab) && !isLoading(tab) };
}

/** Data that the cashier's own controller loads into this field of its model. */
function own(
  field: keyof PokerWidgetCashierModel["fields"],
  flag: FlagOf<PokerWidgetCashierModel>,
  [request, success, failed]: [string, string, string],
): Need {
  return {
    isThere: (tab) => Boolean(cashier(tab)[field]) && !cashier(tab)[flag],
    ask: (tab) => tab.sendScopeNotification(request),
    arrived: [success],
    failed,
    getScope: (tab) => tab.getScopeName(),
  };
}

const methodsOf = ({ fields, notices }: Twin) =>
  own(fields.list, fields.listRequested, [notices.listRequest, notices.listSuccess, notices.listFailed]);

const always = (need: Need): Need => ({ ...need, isAlwaysAsked: true });

/** All that a tab may wait for: how it is asked for, when it is there, and how it fails. */
export const needs = {
  userDetails: shared(SharedData.userDetails, (tab) => client(tab).getUserDetailsRequested()),
  lobbyOptions: shared(SharedData.lobbyOptions, (tab) => client(tab).getLobbyOptionsRequested()),
  countries: shared(SharedData.countries, (tab) => client(tab).getCountriesRequested()),
  currencies: shared(SharedData.currencies, (tab) => money(tab).getCurrenciesRequested()),
  exchangeRates: {
    ...shared(SharedData.exchangeRates, (tab) => money(tab).getExchangeRatesRequested()),
    failed: NotificationType.WA_GET_EXCHANGE_RATES_FAILED,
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

  balance: always(
    own("balance", "balanceRequested", [
      NotificationType.PW_GET_BALANCE_REQUEST,
      NotificationType.PW_GET_BALANCE_SUCCESS,
      NotificationType.PW_GET_BALANCE_FAILED,
    ]),
  ),
  tickets: always(
    own("tickets", "ticketsRequested", [
      NotificationType.PW_GET_TICKETS_REQUEST,
      NotificationType.PW_GET_TICKETS_SUCCESS,
      NotificationType.PW_GET_TICKETS_FAILED,
    ]),
  ),
  levels: always(
    own("levels", "levelsRequested", [
      NotificationType.PW_GET_LEVELS_REQUEST,
      NotificationType.PW_GET_LEVELS_SUCCESS,
      NotificationType.PW_GET_LEVELS_FAILED,
    ]),
  ),
  transferInfo: own("transferInfo", "transferInfoRequested", [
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
