import type { CoreServices } from "#services/registerServices";
import { BaseDataParser } from "./BaseDataParser";
import { BaseWebService } from "./BaseWebService";
import { withCallbacks } from "./operations";
import { type Attributes, type ReplyDocument, resourcesOf, wholeNumber } from "./replyDocument";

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

export interface PlayerLevel extends Attributes {
  /** As the player's details name it. */
  id: number;
}

export class LevelsDataParser extends BaseDataParser {
  parseLevels(document: ReplyDocument): PlayerLevel[] {
    return resourcesOf(document).map(({ id, attributes }) => ({ id: wholeNumber(id), ...attributes }));
  }
}

export interface LobbyOptions extends Attributes {
  /** The operator's own settings: addresses of its pages, keys of its support chats. */
  customOptions: Attributes;
}

export class LobbyDataParser extends BaseDataParser {
  parseLobbyOptionsData(document: ReplyDocument): LobbyOptions {
    return { customOptions: {}, ...this.parseSuccessData(document) };
  }
}

export const lobby: CoreServices = {
  levelsWebService: LevelWebService,
  levelsDataParser: LevelsDataParser,
  lobbyWebService: LobbyWebService,
  lobbyDataParser: LobbyDataParser,
};
