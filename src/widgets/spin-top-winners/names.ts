/*
 * Gives the widget's registered names their types, so that looking up a model or controller, or
 * handling a notice, is checked by the compiler. All imports are of types, so the module does
 * nothing at run time.
 */
import type { RequestResult } from "#framework/requests/calls";
import type * as ControllerType from "#registry/ControllerType";
import type * as ModelType from "#registry/ModelType";
import type * as NotificationType from "#registry/NotificationType";
import type { ReplyDocument } from "#web-api/replyDocument";
import type { PokerWidgetSpinTopWinnersController, WinnersQuery } from "./dataController";
import type { PokerWidgetSpinTopWinnersModel, PokerWidgetSpinTopWinnersScreenModel } from "./models";
import type { PokerWidgetSpinTopWinnersScreenController } from "./screenController";

declare module "#framework/parts" {
  interface Models {
    [ModelType.POKER_WIDGET_SPIN_TOP_WINNERS_MODEL]: PokerWidgetSpinTopWinnersModel;
    [ModelType.POKER_WIDGET_SPIN_TOP_WINNERS_SCREEN_MODEL]: PokerWidgetSpinTopWinnersScreenModel;
  }
  interface Controllers {
    [ControllerType.POKER_WIDGET_SPIN_TOP_WINNERS_CONTROLLER]: PokerWidgetSpinTopWinnersController;
    [ControllerType.POKER_WIDGET_SPIN_TOP_WINNERS_SCREEN_CONTROLLER]: PokerWidgetSpinTopWinnersScreenController;
  }
}

declare module "#registry/notices" {
  interface NoticeBodies {
    /**
     * The screen controller's query and the data controller's handler are both held to this type,
     * so a change to the query shows up at either end.
     */
    [NotificationType.PW_GET_SPIN_TOP_WINNERS_REQUEST]: WinnersQuery;
    [NotificationType.PW_GET_SPIN_TOP_WINNERS_SUCCESS]: { data: ReplyDocument };
    /**
     * Carries the whole result, because the reason may lie in a refused reply or in an error.
     */
    [NotificationType.PW_GET_SPIN_TOP_WINNERS_FAILED]: RequestResult;
  }
}
