import * as DesignType from "#registry/codes/DesignType";
import * as LocaleType from "#registry/codes/LocaleType";
import * as ThemeKey from "#registry/codes/ThemeKey";
import * as ParamType from "#registry/ParamType";

/** The settings of all widgets, as long as nobody says otherwise. */
export const defaults = {
  // The player
  [ParamType.auth]: "",
  [ParamType.playerId]: 0,
  [ParamType.clubId]: null as number | null,
  [ParamType.trackedRequestLifeTime]: 900_000, // milliseconds

  // The operator's web API
  [ParamType.webApiUrl]: "",
  [ParamType.channel]: "clients",
  [ParamType.captcha]: "",
  [ParamType.includeAffiliateProfit]: true,

  // Money
  [ParamType.mainCurrency]: null as string | null,
  [ParamType.currencies]: [] as string[],
  [ParamType.currencyForShow]: "",
  [ParamType.exchangeRatesCacheLifeTime]: 30, // seconds
  [ParamType.periodicGetExchangeRatesDelay]: 600, // seconds

  // Casino; "-1" stands for all
  [ParamType.casinoCategories]: "-1",
  [ParamType.casinoCurrency]: "-1",

  // Language
  [ParamType.locale]: null as string | null,
  [ParamType.lang]: LocaleType.EN,
  [ParamType.baseLocale]: LocaleType.EN,

  // Look
  [ParamType.wrapper]: __PLATFORM__,
  [ParamType.design]: DesignType.DESKTOP,
  [ParamType.uiThemeKey]: ThemeKey.UI_TABLET_DARK,
  [ParamType.variant]: "default",
  [ParamType.color]: "dark",

  // Page
  [ParamType.isEmbedded]: false,
  [ParamType.rootRendering]: true,
  [ParamType.rootID]: "rootUI",
  [ParamType.useCustomContextMenu]: false,
  [ParamType.periodicInterval]: 0.5, // seconds
  [ParamType.pokerWidgetConfig]: {} as Record<string, unknown>,
};
