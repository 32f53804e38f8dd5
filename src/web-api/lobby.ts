/*
 * Asks for the player levels and the lobby's options and reads both replies over a set of
 * defaults. Attributes beyond those defaults are kept, which is why the exported types join
 * `Attributes` with the type of the defaults.
 */
import type { Id } from "#services/helper/serverValues";
import type { CoreServices } from "#services/registerServices";
import { BaseDataParser } from "./BaseDataParser";
import { BaseWebService } from "./BaseWebService";
import { withCallbacks } from "./operations";
import { type Attributes, attributesOf, type ReplyDocument, readRecord, resourcesOf } from "./replyDocument";

declare module "#framework/ParamsManager" {
  interface ParamValues {
    levelsWebService: LevelWebService;
    levelsDataParser: LevelsDataParser;
    lobbyWebService: LobbyWebService;
    lobbyDataParser: LobbyDataParser;
  }
}

export class LevelWebService extends BaseWebService {
  getLevels = withCallbacks("GET levels");
}

export class LobbyWebService extends BaseWebService {
  getOptions = withCallbacks("GET lobby/options");
}

/** The player's details name a level by its id. */
const noLevel = { id: 0 as Id, level: "", amountTo: 0 };
export type PlayerLevel = Attributes & typeof noLevel;

export class LevelsDataParser extends BaseDataParser {
  parseLevels(document: ReplyDocument): PlayerLevel[] {
    // `attributesOf` brings the resource's id along, so a level sent as resource "3" with no `id`
    // attribute gets the number 3.
    return resourcesOf(document).map((level) => readRecord(noLevel, attributesOf(level)));
  }
}

const noOptions = {
  /** The operator's own settings: addresses of its pages, keys of its support chats. */
  customOptions: {} as Attributes,
};
export type LobbyOptions = Attributes & typeof noOptions;

export class LobbyDataParser extends BaseDataParser {
  parseLobbyOptionsData(document: ReplyDocument): LobbyOptions {
    // For a reply with errors `parseSuccessData` gives an empty object and doesn't throw, so the
    // caller then gets the defaults alone, with `customOptions` as an empty object.
    return readRecord(noOptions, this.parseSuccessData(document));
  }
}

export const lobby: CoreServices = {
  levelsWebService: LevelWebService,
  levelsDataParser: LevelsDataParser,
  lobbyWebService: LobbyWebService,
  lobbyDataParser: LobbyDataParser,
};
