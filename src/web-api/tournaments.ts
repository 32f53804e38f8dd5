/*
 * Asks for the winners of spin tournaments without the player's token, and turns the reply
 * document into records, links and paging.
 */
import { serviceGroup } from "#services/serviceGroup";
import { BaseDataParser } from "./BaseDataParser";
import { BaseWebService } from "./BaseWebService";
import { withCallbacks } from "./operations";
import { pageInfoOf, type ReplyDocument, recordsOf } from "./replyDocument";

export class TournamentWebService extends BaseWebService {
  getSpinTopWinners = withCallbacks("GET tournaments/spin/winners", { useAuth: false });
}

/** Amounts are in the smallest units of the money type. */
const noWinner = {
  id: "",
  nick: "",
  /** The time of the win in UTC: "2024-07-03 09:05:00". */
  stamp: "",
  prize: 0,
  spinPrizePool: 0,
  buyIn: 0,
  entryFee: 0,
  moneyType: 0,
};
export type SpinWinner = typeof noWinner;

export class TournamentDataParser extends BaseDataParser {
  parseSpinWinnersData(document: ReplyDocument) {
    // `noWinner` settles the kind of each field: a `prize` sent as "500" becomes 500, and one sent
    // as null becomes 0. A resource without attributes yields no winner.
    return { data: recordsOf(document, noWinner), links: document.links, meta: pageInfoOf(document) };
  }
}

export const tournaments = serviceGroup({
  tournamentWebService: TournamentWebService,
  tournamentDataParser: TournamentDataParser,
});
