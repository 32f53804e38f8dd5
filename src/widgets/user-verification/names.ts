/*
 * Tells the compiler which types belong to this widget's keys in the shared registries: its
 * models, its controllers, the bodies of its notices and two of its parameters. The interfaces
 * merge with those that the named modules declare, so handlers and getters get their types from
 * the key alone. It adds no behaviour at run time.
 */
import type { RequestResult } from "#framework/requests/calls";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import type { Id } from "#services/helper/serverValues";
import type { ReplyDocument } from "#web-api/replyDocument";
import type { PokerWidgetUserVerificationController } from "./dataController";
import type { FieldKey, FieldValue, FileKey } from "./fields";
import type {
  PokerWidgetUserVerificationModel,
  PokerWidgetUserVerificationScreenModel,
  PokerWidgetUserVerificationTimerModel,
} from "./models";
import type { PokerWidgetUserVerificationScreenController } from "./screenController";
import type { PokerWidgetUserVerificationTimerController } from "./timerController";

declare module "#framework/parts" {
  interface Models {
    [ModelType.POKER_WIDGET_USER_VERIFICATION_MODEL]: PokerWidgetUserVerificationModel;
    [ModelType.POKER_WIDGET_USER_VERIFICATION_SCREEN_MODEL]: PokerWidgetUserVerificationScreenModel;
    [ModelType.POKER_WIDGET_USER_VERIFICATION_TIMER_MODEL]: PokerWidgetUserVerificationTimerModel;
  }
  interface Controllers {
    [ControllerType.POKER_WIDGET_USER_VERIFICATION_CONTROLLER]: PokerWidgetUserVerificationController;
    [ControllerType.POKER_WIDGET_USER_VERIFICATION_SCREEN_CONTROLLER]: PokerWidgetUserVerificationScreenController;
    [ControllerType.POKER_WIDGET_USER_VERIFICATION_TIMER_CONTROLLER]: PokerWidgetUserVerificationTimerController;
  }
}

declare module "#registry/notices" {
  interface NoticeBodies {
    /**
     * The phone code is changed through the same notice as the fields, though it is not a FieldKey
     * and so can't be listed in verificationFields.
     */
    [NotificationType.WA_USER_VER_CHANGE_VALUE]: { key: FieldKey | "phoneCode"; value: FieldValue };
    [NotificationType.WA_USER_VER_CHANGE_COUNTRY]: Id;
    [NotificationType.WA_USER_VER_START_READ_FILE]: { key: FileKey; value: File };
    [NotificationType.WA_USER_VER_COMPLETE_READ_FILE]: { key: FileKey; value: string };
    [NotificationType.WA_USER_VER_READ_FILE_ERROR]: { key: FileKey; value: { text: string } };
    /**
     * The body is kept loose because a skin may add properties of its own to it.
     */
    [NotificationType.WA_USER_VER_VERIFY_REQUEST]: object;
    [NotificationType.WA_USER_VER_VALIDATE_CODE_REQUEST]: { phoneCode: string };
    /**
     * The reply's document is typed here because a successful reply may still carry a message,
     * which is then shown and keeps the step from completing.
     */
    [NotificationType.WA_USER_VER_VALIDATE_CODE_SUCCESS]: RequestResult<ReplyDocument>;
    [NotificationType.WA_USER_VER_VERIFY_FAILED]: RequestResult;
    [NotificationType.WA_USER_VER_VALIDATE_CODE_FAILED]: RequestResult;
  }
}

declare module "#framework/ParamsManager" {
  // Patterns and required flags are missing from this list: their names are put together from a
  // field's key, so the screen controller states their types where it reads them.
  interface ParamValues {
    [ParamType.verificationFields]: FieldKey[];
    [ParamType.use2FA]: boolean;
  }
}
