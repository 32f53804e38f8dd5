import { serviceGroup } from "#services/serviceGroup";
import { BaseDataParser } from "./BaseDataParser";
import { BaseWebService } from "./BaseWebService";
import { withCallbacks } from "./operations";
import { type ReplyDocument, resourcesOf } from "./replyDocument";

export class TournamentWebService extends BaseWebService {
  getSpinTopWinners = withCallbacks("GET tournaments/spin/winners", { useAuth: false });
}

export class TournamentDataParser extends BaseDataParser {
  parseSpinWinnersData(document: ReplyDocument) {
    const data = resourcesOf(document).map(({ id, type, attributes }) => ({ ...attributes, id, type }));
    return { data, links: document.links, meta: document.meta };
  }
}

export const tournaments = serviceGroup({
  tournamentWebService: TournamentWebService,
  tournamentDataParser: TournamentDataParser,
});
