import { isObject } from "#framework/utils";
import { DESKTOP, PHONE, TABLET } from "#registry/codes/DesignType";
import * as ParamType from "#registry/ParamType";
import { readId } from "./helper/serverValues";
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
  ParamType.telegram,
  // Properties of the mini games
  "hideHeader",
  "hideClose",
  "hideGameClose",
];

/** Tables and tournaments have numbers. A player's is read later, where that of another player is read, too. */
const ids = [ParamType.clubId, ParamType.promoId, ParamType.gameId, ParamType.playerId];

const integers = [
  ParamType.tableId,
  ParamType.entryId,
  ParamType.seatIdx,
  ParamType.tournamentId,
  ParamType.moneyType,
  ParamType.mode,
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
  ParamType.promotionIds,
];

const parsers = new Map<string, Parse>([
  ...booleans.map((key) => [key, values.parseBoolean] as const),
  ...ids.map((key) => [key, (text: unknown) => (text === "" ? null : readId(text))] as const),
  ...integers.map((key) => [key, values.parseInteger] as const),
  ...decimals.map((key) => [key, values.parseFloat] as const),
  ...lists.map((key) => [key, (text: unknown) => [text]] as const),
  [ParamType.defaultValues, parseJSON],
]);

/** Under these names some widgets take a text where others take a number. */
const textsOfWidgets = ["widget-casino-game[gameId]", "widget-promo-list[mode]"];

/** Settings that hold for one design only, or for one place of a widget, lie in a record of their own. */
const designTypes: string[] = [DESKTOP, PHONE, TABLET];

/** Gives parameters that come from outside their types. */
export class ParamParser {
  /**
   * An address says everything in texts, and a client may pass them on; what comes with a type keeps it. A text that
   * is no number where one is needed is no value, as null is, and so is the id -1.
   */
  parse(key: string, value: unknown, moduleKey?: string): unknown {
    // Some languages write a list with gaps as a record.
    if (lists.includes(key) && isObject(value)) return Object.values(value);
    const parsed = typeof value === "string" ? this.getParseFuncByParam(key, moduleKey)(value) : value;
    return Number.isNaN(parsed) || (parsed === -1 && ids.includes(key)) ? null : parsed;
  }

  getParseFuncByParam(key: string, moduleKey?: string): Parse {
    const isText = textsOfWidgets.includes(`${moduleKey}[${key}]`);
    return (!isText && parsers.get(key)) || values.parseString;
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

function parseJSON(text: unknown): unknown {
  try {
    return values.parseJSON(text);
  } catch (error) {
    console.error(error);
    return null;
  }
}
