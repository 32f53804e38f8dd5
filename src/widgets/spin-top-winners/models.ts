import { modelWith } from "#framework/modelWith";
import * as ModelType from "#registry/ModelType";
import type { SpinWinner } from "#web-api/tournaments";

export class PokerWidgetSpinTopWinnersModel extends modelWith(ModelType.POKER_WIDGET_SPIN_TOP_WINNERS_MODEL, {
  spinTopWinnersRequested: false,
}) {}

export class PokerWidgetSpinTopWinnersScreenModel extends modelWith(
  ModelType.POKER_WIDGET_SPIN_TOP_WINNERS_SCREEN_MODEL,
  {
    screenReady: false,
    isShown: false,
    /** The winners of all pages so far. */
    tournamentMember: [] as SpinWinner[],
    /** The last one that came. */
    currentPage: 0,
    pageCount: 1,
    /** When the first page was asked for; all pages look back from then. */
    currentTime: 0,
  },
  { async: false },
) {}
