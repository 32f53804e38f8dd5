import { modelWith } from "#framework/modelWith";
import * as ModelType from "#registry/ModelType";
import type { Id } from "#services/helper/serverValues";
import type { AffiliateBonusCodeData, CountryInfoData } from "#services/records";
import type { LobbyOptions, PlayerLevel } from "#web-api/lobby";
import type { BalanceInfo, UserDetails } from "#web-api/userRecords";

const fields = {
  auth: "",
  guest: true,
  playerId: 0,
  webApiUrl: "",
  channel: "",
  countries: null as CountryInfoData[] | null,
  affiliateBonusCode: null as AffiliateBonusCodeData[] | null,
  userDetails: null as UserDetails | null,
  /** As the host sent it. */
  loginProvider: null as unknown,
  /** The currency codes of the balance, in the server's order. */
  currencies: null as string[] | null,
  /** By currency code. */
  balance: null as Record<string, BalanceInfo> | null,
  lobbyOptions: null as LobbyOptions | null,
  clientMoneyTypeList: [] as number[],
  clientCurrencyList: [] as string[],
  preferredCurrencyId: null as Id | null,
  preferredMoneyType: null as number | null,
  preferredCurrencyIsoCode: null as string | null,
  levels: null as PlayerLevel[] | null,
  userCountryCode: null as string | null,
  userCountryId: null as Id | null,
  userDetailsRequested: false,
  balanceRequested: false,
  countriesRequested: false,
  affiliateBonusCodeRequested: false,
  lobbyOptionsRequested: false,
  levelsRequested: false,
  /** Further fields for the addresses of outside pages. */
  additionalExternalURLParams: {} as Record<string, unknown>,
  rakebackUnpaidCurrencies: [] as string[],
  hasRakebackUnpaidInfo: false,
  affiliateProfitUnpaidCurrencies: [] as string[],
  hasAffiliateProfitUnpaid: false,
  /** The page around a widget may scroll. */
  useOverflow: true,
  captcha: "",
};

/** What all widgets know of the player and of the login. Only the client controller writes it. */
export class PokerWidgetClientModel extends modelWith(ModelType.POKER_WIDGET_CLIENT_MODEL, fields) {
  getPreferredCurrency(): string | null {
    return this.getPreferredCurrencyIsoCode();
  }
}
