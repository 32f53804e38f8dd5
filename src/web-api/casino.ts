/*
 * Fetches the casino's games, categories, providers and settings, opens game sessions, and reads
 * the replies into records. Failures reach the caller in two ways. Categories and providers go
 * through listAttributes, which throws on an error or when there is no list. Sportsbook games and
 * settings return the parsed errors in place of a result, so their callers have to look at what
 * they got.
 */
import { ApiError } from "#framework/errors";
import { serviceGroup } from "#services/serviceGroup";
import { BaseDataParser } from "./BaseDataParser";
import { BaseWebService, type OnFailure, type OnSuccess } from "./BaseWebService";
import { withCallbacks, withPromise } from "./operations";
import { type Attributes, fillRecord, type ReplyDocument, readRecord, recordsOf } from "./replyDocument";

interface SessionData {
  locale?: string;
  deviceType?: string | number;
  currency?: string | number;
}

type GameId = string | number | null | undefined;

/** Game lists, and the sessions in which a game opens; a session's keys reach the caller as sent. */
export class CasinoWebService extends BaseWebService {
  getGameList = withCallbacks("GET v2/casino/games");
  categoryList = withPromise("GET v2/casino/categories");
  providersList = withPromise("GET v2/casino/providers");
  getSportsbookGames = withPromise("GET v2/casino/sportsbook-games");
  getSettings = withPromise("GET v2/casino/settings");

  openRealGame = withCallbacks("POST v2/casino/games/<game>/session", {
    fields: ["locale", "deviceType", "currency"],
    camelizeKeys: false,
  });
  /**
   * A demo takes no currency and is opened without authorization.
   */
  openDemoGame = withCallbacks("POST v2/casino/games/<game>/session-demo", {
    fields: ["locale", "deviceType"],
    camelizeKeys: false,
    useAuth: false,
  });

  openSportsbookGame(
    gameId: GameId,
    { locale, deviceType, currency }: SessionData,
    onSuccess?: OnSuccess,
    onFailure?: OnFailure,
  ): Promise<ReplyDocument> {
    // The path is the same for the whole sportsbook, so the game is named in the data. With `||` a
    // currency or game id that is null, 0 or empty becomes undefined, just as if it had not been
    // given.
    const data = { locale, deviceType, currency: currency || undefined, gameId: gameId || undefined };
    return this.sendRequest("v2/casino/games/sportsbook/session", data, onSuccess, onFailure, {
      camelizeKeys: false,
    });
  }

  openDemoSportsbookGame(
    gameId: GameId,
    { locale, deviceType }: SessionData,
    onSuccess?: OnSuccess,
    onFailure?: OnFailure,
  ): Promise<ReplyDocument> {
    // A currency in the caller's session data is not passed on, as in the other demo call.
    const data = { locale, deviceType, gameId: gameId || undefined };
    return this.sendRequest("v2/casino/games/sportsbook/session-demo", data, onSuccess, onFailure, {
      camelizeKeys: false,
    });
  }
}

export interface BetLimits {
  minBet?: number;
  maxBet?: number;
}

/**
 * Seat counts for a table that doesn't give them.
 */
const noTable = { availableSeats: 0, takenSeats: 0 };

export type LiveTable = typeof noTable & {
  dealerImage?: string;
  dealerName?: string;
  languages?: string[];
  /** By currency code. */
  limits?: Record<string, BetLimits>;
};

const noGame = {
  id: "",
  title: "",
  /** The provider's code. */
  provider: "",
  categories: [] as (string | number)[],
  isNew: false,
  hasDemo: false,
};

export type CasinoGame = Attributes &
  typeof noGame & {
    image?: string;
    launchOptions?: { strategy?: string };
    table?: LiveTable;
  };

/** How a session's game is opened; those after `allow` are for the sportsbook's renderer. */
export interface SessionLaunchOptions {
  strategy?: string;
  "game-url"?: string;
  allow?: string;
  "js-url"?: string;
  "brand-id"?: string;
  "jwt-token"?: string;
  theme?: string;
}

/**
 * The hyphens are those of the reply: the calls that open sessions turn off camelizeKeys. Without
 * that setting the key "launch-options" would not be found.
 */
export interface GameSession {
  "launch-options"?: SessionLaunchOptions;
  errors?: unknown;
}

const noCategory = {
  key: "",
  name: "",
  isActive: false,
  isSystem: false,
  isHidden: false,
  openFirstGame: false,
};
export type CasinoCategory = typeof noCategory;

const noProvider = { code: "", name: "", isHidden: false };
export type CasinoProvider = Attributes & typeof noProvider & { image?: string };

export class CasinoDataParser extends BaseDataParser {
  parseGameListData(document: ReplyDocument): { list: CasinoGame[] } {
    // A game without a table gets undefined rather than a table with 0 seats, so a full table can
    // be told from none.
    const list = recordsOf(document, noGame).map((game) => ({
      ...game,
      table: game.table ? readRecord(noTable, game.table) : undefined,
    }));
    return { list };
  }

  parseSportsbookGamesData(document: ReplyDocument) {
    return document.errors ? this.parseErrorsData(document) : this.parseGameListData(document);
  }

  /** A refused call must not pass for an empty list. */
  private listAttributes(document: ReplyDocument): Attributes[] {
    // Errors are thrown before the shape is looked at, so the caller learns the real reason and
    // not just that a list is absent.
    this.parseAndThrowErrors(document);
    // A single resource or absent data is refused too, whereas an empty array passes and gives an
    // empty list. Resources without attributes drop out.
    if (!Array.isArray(document.data)) throw new ApiError("The reply holds no list");
    return document.data.flatMap(({ attributes }) => (attributes ? [attributes] : []));
  }

  parseCategoryListData(document: ReplyDocument): CasinoCategory[] {
    // A category's key is read from the attribute alias.
    return this.listAttributes(document).map((category) =>
      fillRecord(noCategory, category, { key: "alias" }),
    );
  }

  parseProvidersListData(document: ReplyDocument): { list: string[]; info: Record<string, CasinoProvider> } {
    const providers = this.listAttributes(document).map((provider) => readRecord(noProvider, provider));
    // The list keeps the order of the reply. Of two providers with one code, info holds the later,
    // and the list names the code twice.
    return {
      list: providers.map(({ code }) => code),
      info: Object.fromEntries(providers.map((provider) => [provider.code, provider])),
    };
  }

  parseSettingsData(document: ReplyDocument) {
    // Must come before parseSuccessData, so that a failed call isn't read as settings made of
    // defaults, with no allowed users and maintenance off.
    if (document.errors) return this.parseErrorsData(document);
    const noSettings = { allowedUsers: [] as unknown[], maintenanceMode: false };
    const { allowedUsers, maintenanceMode } = fillRecord(noSettings, this.parseSuccessData(document));
    // Makes numbers of ids sent as text: ["12", 7] becomes [12, 7]. Text that is no number turns
    // into NaN, which equals nothing.
    return { settings: { allowedUsers: allowedUsers.map(Number), maintenanceMode } };
  }

  parseCreateSessionData = this.parseCheckedData;
}

export const casino = serviceGroup({
  casinoWebService: CasinoWebService,
  casinoDataParser: CasinoDataParser,
});
