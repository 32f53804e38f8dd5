import * as ClubMoneyType from "#registry/codes/ClubMoneyType";
import * as IdentityProviderType from "#registry/codes/IdentityProviderType";
import * as LimitExceededType from "#registry/codes/LimitExceededType";
import * as LocaleType from "#registry/codes/LocaleType";
import * as MoneyTransactionType from "#registry/codes/MoneyTransactionType";
import * as MoneyType from "#registry/codes/MoneyType";
import * as OsType from "#registry/codes/OsType";
import * as PromoRewardReleaseStatus from "#registry/codes/PromoRewardReleaseStatus";
import * as PromoStatus from "#registry/codes/PromoStatus";
import * as TfaType from "#registry/codes/TfaType";
import * as TransactionPendedState from "#registry/codes/TransactionPendedState";
import * as TransactionType from "#registry/codes/TransactionType";
import * as ParamType from "#registry/ParamType";
import * as TfaPageType from "#registry/TfaPageType";
import * as WidgetType from "#registry/WidgetType";
import { CacheHelper } from "#services/CacheHelper";
import { CacheStorage } from "#services/CacheStorage";
import { Cookie } from "#services/Cookie";
import { CountriesHelper } from "#services/CountriesHelper";
import { CurrencyFlag } from "#services/CurrencyFlag";
import { CurrencyHelper } from "#services/CurrencyHelper";
import { DataFormatter } from "#services/DataFormatter";
import { DateTimeFormatter } from "#services/DateTimeFormatter";
import { FormHelper } from "#services/FormHelper";
import { HelperModel } from "#services/HelperModel";
import { MoneyFormatter } from "#services/MoneyFormatter";
import { NumberFormatter } from "#services/NumberFormatter";
import { ParamParser } from "#services/ParamParser";
import { StorageHelper } from "#services/StorageHelper";
import { Store } from "#services/Store";
import { Watcher } from "#services/Watcher";
import { AffiliateBonusCodesDataParser } from "#web-api/affiliates";
import { AvatarsDataParser, ClubsDataParser } from "#web-api/avatars";
import { BannersDataParser } from "#web-api/banners";
import { CasinoDataParser } from "#web-api/casino";
import { CountriesDataParser } from "#web-api/countries";
import { LevelsDataParser, LobbyDataParser } from "#web-api/lobby";
import { CurrenciesDataParser } from "#web-api/money";
import { SymfonyDataParser } from "#web-api/monitoring";
import { PaymentsDataParser } from "#web-api/payments";
import { PromotionsDataParser } from "#web-api/promotions";
import { TournamentDataParser } from "#web-api/tournaments";
import { TfaDataParser } from "#web-api/twoFactor";
import { UsersDataParser } from "#web-api/users";

/** One of each, shared by all widgets. A service may read those above it when it is constructed. */
export const services: [key: string, Service: new () => object][] = [
  [ParamType.cacheHelper, CacheHelper],
  [ParamType.cookie, Cookie],
  [ParamType.store, Store],
  [ParamType.cacheStorage, CacheStorage],
  [ParamType.storageHelper, StorageHelper],
  [ParamType.watcher, Watcher],
  [ParamType.helperModel, HelperModel],
  [ParamType.paramParser, ParamParser],
  [ParamType.numberFormatter, NumberFormatter],
  [ParamType.currencyHelper, CurrencyHelper],
  [ParamType.moneyFormatter, MoneyFormatter],
  [ParamType.dateTimeFormatter, DateTimeFormatter],
  [ParamType.dataFormatter, DataFormatter],
  [ParamType.countriesHelper, CountriesHelper],
  [ParamType.formHelper, FormHelper],

  [ParamType.affiliateBonusCodesDataParser, AffiliateBonusCodesDataParser],
  [ParamType.avatarsDataParser, AvatarsDataParser],
  [ParamType.bannersDataParser, BannersDataParser],
  [ParamType.casinoDataParser, CasinoDataParser],
  [ParamType.clubsDataParser, ClubsDataParser],
  [ParamType.countriesDataParser, CountriesDataParser],
  [ParamType.currenciesDataParser, CurrenciesDataParser],
  [ParamType.levelsDataParser, LevelsDataParser],
  [ParamType.lobbyDataParser, LobbyDataParser],
  [ParamType.paymentsDataParser, PaymentsDataParser],
  [ParamType.promotionsDataParser, PromotionsDataParser],
  [ParamType.symfonyDataParser, SymfonyDataParser],
  [ParamType.tfaDataParser, TfaDataParser],
  [ParamType.tournamentDataParser, TournamentDataParser],
  [ParamType.usersDataParser, UsersDataParser],
];

/** Code tables that widgets and services read by name. */
export const codeTables = {
  [ParamType.pokerWidgetTypeEnum]: WidgetType,
  [ParamType.moneyTypeEnum]: MoneyType,
  [ParamType.clubMoneyTypeEnum]: ClubMoneyType,
  [ParamType.localeCodeEnum]: LocaleType,
  [ParamType.transactionTypeEnum]: TransactionType,
  [ParamType.moneyTransactionTypeEnum]: MoneyTransactionType,
  [ParamType.depositLimitErrorCodeEnum]: LimitExceededType,
  [ParamType.tfaTypeEnum]: TfaType,
  [ParamType.pokerWidgetTfaPageEnum]: TfaPageType,
  [ParamType.moneyTransactionPendedStateEnum]: TransactionPendedState,
  [ParamType.currencyFlagEnum]: CurrencyFlag,
  [ParamType.promotionStateEnum]: PromoStatus,
  [ParamType.promotionRewardStateEnum]: PromoRewardReleaseStatus,
  [ParamType.identityProviderEnum]: IdentityProviderType,
  [ParamType.OSTypeEnum]: OsType,
};
