import { DESKTOP, PHONE, TABLET } from "#registry/codes/DesignType";
import * as ParamType from "#registry/ParamType";
import * as values from "./helper/values";

declare module "#framework/ParamsManager" {
  interface ParamValues {
    paramParser: ParamParser;
  }
}

export interface ModuleParamPair {
  /** The way to the setting, such as "widget-cashier[phone][baseWidth]". */
  fullKey: string;
  key: string;
  value: unknown;
}

type Settings = Record<string, unknown>;
type Parse = (value: unknown) => unknown;

const booleans = [
  ParamType.restoreSessionByReloadOwner,
  ParamType.supportCasinoGames,
  ParamType.useServiceWorkers,
  ParamType.isDemo,
  ParamType.openMobileGameInNewWindow,
  ParamType.editableBonusCode,
  ParamType.allowMiniGames,
  ParamType.allowDisplayCurrencySetting,
  ParamType.supportPromo,
  ParamType.supportPromoList,
  ParamType.logAPIErrors,
  ParamType.prod,
  ParamType.showCashierAfterLoadingApp,
  ParamType.useCurrencyConversion,
  ParamType.takeEmptySeat,
  ParamType.supportMetaMaskLogin,
  ParamType.secondary,
  ParamType.debug,
  ParamType.remember,
  ParamType.analyticsTrackEvents,
  ParamType.useLobbyHands,
  ParamType.multiTablePlayer,
  ParamType.useNavigation,
  ParamType.useCloseNavigation,
  ParamType.throwEmojiCircleMenu,
  ParamType.aiAvatars,
  ParamType.devTools,
  ParamType.loadAppConfig,
  ParamType.multiTableOnPhone,
  ParamType.externalWrapper,
  ParamType.useExternalBalances,
  ParamType.performanceLogs,
  ParamType.showOtherCurrencies,
  ParamType.preloadAllAppModules,
  ParamType.displayNameRequired,
  ParamType.showLoginFormAfterLoadingApp,
  ParamType.showRegistrationFormAfterLoadingApp,
  ParamType.noRedirect,
];

const integers = [
  ParamType.clubId,
  ParamType.tableId,
  ParamType.entryId,
  ParamType.seatIdx,
  ParamType.tournamentId,
  ParamType.moneyType,
  ParamType.mode,
  ParamType.promoId,
  ParamType.playerId,
  ParamType.clientPingIntervalInSeconds,
  ParamType.checkConnectionPingIntervalInSeconds,
  ParamType.checkConnectionTimeoutInSeconds,
  ParamType.createConnectionTimeoutInSeconds,
  ParamType.reconnectionAttemptsNumber,
  ParamType.reconnectionAttemptIntervalInSeconds,
  ParamType.reconnectionRandomizationFactor,
  ParamType.reconnectionIntervalInSeconds,
  ParamType.analyticsSampleRate,
  ParamType.activeTableId,
  ParamType.gameId,
];

const decimals = [
  ParamType.defaultSpeedAnimation,
  ParamType.sentryTracesSampleRate,
  ParamType.sentryReplaysSessionSampleRate,
  ParamType.sentryReplaysOnErrorSampleRate,
];

const lists = [
  ParamType.accountOptionsList,
  ParamType.allowedLocales,
  ParamType.currenciesOrder,
  ParamType.iceServers,
];

const parsers = new Map<string, Parse>([
  ...booleans.map((key) => [key, values.parseBoolean] as const),
  ...integers.map((key) => [key, values.parseInteger] as const),
  ...decimals.map((key) => [key, values.parseFloat] as const),
  ...lists.map((key) => [key, parseArray] as const),
  [ParamType.defaultValues, parseJSON],
  [ParamType.pageParams, parsePageParams],
]);

/** Settings that hold for one design only, or for one place of a widget, lie in a record of their own. */
const designTypes: string[] = [DESKTOP, PHONE, TABLET];

/** Gives parameters that come from outside their types; those that it doesn't know are texts. */
export class ParamParser {
  parse(key: string, value: unknown, moduleKey?: string): unknown {
    return this.getParseFuncByParam(key, moduleKey)(value);
  }

  getParseFuncByParam(key: string, moduleKey?: string): Parse {
    const isNamedGame = key === ParamType.gameId && moduleKey === "widget-casino-game";
    return (!isNamedGame && parsers.get(key)) || values.parseString;
  }

  parseArrayOfNumbers(list: unknown[] | null | undefined): number[] {
    return (list ?? []).map(values.parseInteger);
  }

  /** Takes the settings of a widget module apart, each with the way to it. */
  createModuleParamPairs(moduleKey: string, settings: Settings | null | undefined): ModuleParamPair[] {
    return Object.entries(settings ?? {}).flatMap(([key, value]) => {
      const fullKey = `${moduleKey}[${key}]`;
      return designTypes.includes(key) || key.startsWith("scope")
        ? this.createModuleParamPairs(fullKey, value as Settings)
        : { fullKey, key, value };
    });
  }
}

function parseArray(value: unknown): unknown[] {
  return Array.isArray(value) ? value : [value];
}

/** The address and the native client give a text, a page around the widgets may give the record itself. */
function parseJSON(value: unknown): unknown {
  if (typeof value === "object") return value;
  try {
    return values.parseJSON(value);
  } catch (error) {
    console.error(error);
    return null;
  }
}

function parsePageParams(value: unknown): object {
  return typeof value === "object" ? { ...value } : {};
}
