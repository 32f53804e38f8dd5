import * as ParamType from "#registry/ParamType";
import { AffiliatesWebService } from "#web-api/affiliates";
import { AvatarsWebService, ClubsWebService } from "#web-api/avatars";
import { BannersWebService } from "#web-api/banners";
import { CasinoWebService } from "#web-api/casino";
import { CountryWebService } from "#web-api/countries";
import { LevelWebService, LobbyWebService } from "#web-api/lobby";
import { MoneyWebService } from "#web-api/money";
import { SymfonyWebService } from "#web-api/monitoring";
import { PaymentsWebService } from "#web-api/payments";
import { PromotionsWebService } from "#web-api/promotions";
import { CommonWebService } from "#web-api/schemes";
import { InternalStoreWebService } from "#web-api/store";
import { TournamentWebService } from "#web-api/tournaments";
import { TfaWebService } from "#web-api/twoFactor";
import { UserWebService } from "#web-api/users";
import { WidgetCommonFilterHelper } from "./helpers/WidgetCommonFilterHelper";
import { WidgetCommonHelper } from "./helpers/WidgetCommonHelper";

/** One of each in the scope of all widgets. */
export const services: [key: string, Service: new (scope: string) => object][] = [
  [ParamType.widgetCommonHelper, WidgetCommonHelper],
  [ParamType.widgetCommonFilterHelper, WidgetCommonFilterHelper],

  [ParamType.affiliatesWebService, AffiliatesWebService],
  [ParamType.avatarsWebService, AvatarsWebService],
  [ParamType.bannersWebService, BannersWebService],
  [ParamType.casinoWebService, CasinoWebService],
  [ParamType.clubsWebService, ClubsWebService],
  [ParamType.commonWebService, CommonWebService],
  [ParamType.countryWebService, CountryWebService],
  [ParamType.internalStoreWebService, InternalStoreWebService],
  [ParamType.levelsWebService, LevelWebService],
  [ParamType.lobbyWebService, LobbyWebService],
  [ParamType.moneyWebService, MoneyWebService],
  [ParamType.paymentsWebService, PaymentsWebService],
  [ParamType.promotionsWebService, PromotionsWebService],
  [ParamType.symfonyWebService, SymfonyWebService],
  [ParamType.tfaWebService, TfaWebService],
  [ParamType.tournamentWebService, TournamentWebService],
  [ParamType.userWebService, UserWebService],
];
