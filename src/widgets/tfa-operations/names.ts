/*
 * Ties registry keys to types by declaration merging and leaves nothing at run time, since it
 * holds only type imports and `declare module` blocks. The first block links keys to model and
 * controller classes, the second links notices to the bodies they carry. That is why handlers in
 * the controllers can destructure a notice's body without annotating it.
 */
import type { RequestResult, Success } from "#framework/requests/calls";
import type * as ControllerType from "#registry/ControllerType";
import type * as ModelType from "#registry/ModelType";
import type * as NotificationType from "#registry/NotificationType";
import type { CodeCheck, SentCode } from "#shell/two-factor/calls";
import type { SaveBody, TfaOperation, TfaOperations } from "#shell/two-factor/operations";
import type { PokerWidgetTfaOperationsController } from "./dataController";
import type {
  PokerWidgetTfaOperationsModel,
  PokerWidgetTfaOperationsScreenModel,
  PokerWidgetTfaOperationsTimerModel,
  Step,
} from "./models";
import type { PokerWidgetTfaOperationsScreenController } from "./screenController";
import type { PokerWidgetTfaOperationsTimerController } from "./timerController";

/**
 * The imports above make this file a module, which merging needs: without them the block would
 * declare a new ambient module and not extend the existing one.
 */
declare module "#framework/parts" {
  interface Models {
    [ModelType.POKER_WIDGET_TFA_OPERATIONS_MODEL]: PokerWidgetTfaOperationsModel;
    [ModelType.POKER_WIDGET_TFA_OPERATIONS_SCREEN_MODEL]: PokerWidgetTfaOperationsScreenModel;
    [ModelType.POKER_WIDGET_TFA_OPERATIONS_TIMER_MODEL]: PokerWidgetTfaOperationsTimerModel;
  }
  interface Controllers {
    [ControllerType.POKER_WIDGET_TFA_OPERATIONS_CONTROLLER]: PokerWidgetTfaOperationsController;
    [ControllerType.POKER_WIDGET_TFA_OPERATIONS_SCREEN_CONTROLLER]: PokerWidgetTfaOperationsScreenController;
    [ControllerType.POKER_WIDGET_TFA_OPERATIONS_TIMER_CONTROLLER]: PokerWidgetTfaOperationsTimerController;
  }
}

declare module "#registry/notices" {
  interface NoticeBodies {
    [NotificationType.PW_TA_GET_TFA_TYPE_SUCCESS]: Success<{ type: number }>;
    /**
     * The bare operation, such as "login", with no object around it.
     */
    [NotificationType.PW_TA_TOGGLE_OPERATION]: TfaOperation;
    [NotificationType.PW_TA_CHANGE_WIDGET_STATE]: Step;
    [NotificationType.PW_TA_SEND_CODE_REQUEST]: { type: number };
    [NotificationType.PW_TA_SEND_CODE_SUCCESS]: Success<SentCode>;
    [NotificationType.PW_TA_SEND_CODE_FAILED]: RequestResult;
    /**
     * Text, because leading zeros count: "007123" as a number would become 7123.
     */
    [NotificationType.PW_TA_CODE_CHANGE]: string;
    [NotificationType.PW_TA_CHECK_CODE_REQUEST]: { code: string; type: number };
    [NotificationType.PW_TA_CHECK_CODE_SUCCESS]: Success<CodeCheck>;
    [NotificationType.PW_TA_CHECK_CODE_FAILED]: RequestResult;
    [NotificationType.PW_TA_CHANGE_TFA_OPERATIONS_REQUEST]: SaveBody;
    [NotificationType.PW_TA_CHANGE_TFA_OPERATIONS_SUCCESS]: Success<TfaOperations>;
    [NotificationType.PW_TA_CHANGE_TFA_OPERATIONS_FAILED]: RequestResult;
    /**
     * Wraps the record in `operations`, whereas the save's success notice has it under `data`.
     */
    [NotificationType.PW_TA_TFA_OPERATIONS_CHANGED]: { operations: TfaOperations };
  }
}
