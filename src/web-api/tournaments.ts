import { serviceGroup } from "#services/serviceGroup";
import { BaseDataParser } from "./BaseDataParser";
import { BaseWebService } from "./BaseWebService";
import { withCallbacks } from "./operations";
import { type ReplyDocument, resourcesOf } from "./replyDocument";

export class TournamentWebService extends BaseWebService {
  getSpinTopWinners = withCallbacks("GET tournaments/spin/winners", { useAuth: false });
}

/** Amounts are in the smallest units of the money type. */
export interface SpinWinner {
  id: string;
  nick: string;
  /** The time of the win in UTC: "2024-07-03 09:05:00". */
  stamp: string;
  prize: number;
  spinPrizePool: number;
  buyIn: number;
  entryFee: number;
  moneyType: number;
}

export class TournamentDataParser extends BaseDataParser {
  parseSpinWinnersData(document: ReplyDocument) {
    const data = resourcesOf<SpinWinner>(document).flatMap(({ id, type, attributes }) =>
      attributes ? { ...attributes, id, type } : [],
    );
    return { data, links: document.links, meta: document.meta };
  }
}

export const tournaments = serviceGroup({
  tournamentWebService: TournamentWebService,
  tournamentDataParser: TournamentDataParser,
});
