/*
 * Adds this widget's models, controllers and notice bodies to the shared registries by declaration
 * merging, so that lookups by key and notice handlers get exact types. Everything here is
 * type-only and leaves nothing behind at run time.
 */
import type { RequestResult, Success } from "#framework/requests/calls";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import type { ReplyDocument } from "#web-api/replyDocument";
import type { PokerWidgetUserActivationController } from "./dataController";
import type {
  PokerWidgetUserActivationModel,
  PokerWidgetUserActivationScreenModel,
  PokerWidgetUserActivationTimerModel,
} from "./models";
import type { PokerWidgetUserActivationScreenController } from "./screenController";
import type { PokerWidgetUserActivationTimerController } from "./timerController";

/**
 * With these entries a call such as getScopeModel with the timer model's key is typed as the timer
 * model, with no cast at the call.
 */
declare module "#framework/parts" {
  interface Models {
    [ModelType.POKER_WIDGET_USER_ACTIVATION_MODEL]: PokerWidgetUserActivationModel;
    [ModelType.POKER_WIDGET_USER_ACTIVATION_SCREEN_MODEL]: PokerWidgetUserActivationScreenModel;
    [ModelType.POKER_WIDGET_USER_ACTIVATION_TIMER_MODEL]: PokerWidgetUserActivationTimerModel;
  }
  interface Controllers {
    [ControllerType.POKER_WIDGET_USER_ACTIVATION_CONTROLLER]: PokerWidgetUserActivationController;
    [ControllerType.POKER_WIDGET_USER_ACTIVATION_SCREEN_CONTROLLER]: PokerWidgetUserActivationScreenController;
    [ControllerType.POKER_WIDGET_USER_ACTIVATION_TIMER_CONTROLLER]: PokerWidgetUserActivationTimerController;
  }
}

declare module "#registry/notices" {
  interface NoticeBodies {
    /**
     * The key is limited to phoneCode because the screen controller writes it straight into the
     * screen model as a field name.
     */
    [NotificationType.WA_USER_ACT_CHANGE_VALUE]: { key: "phoneCode"; value: string };
    [NotificationType.WA_USER_ACT_SEND_CODE_REQUEST]: { identity: string };
    [NotificationType.WA_USER_ACT_RESEND_EMAIL_REQUEST]: { identity: string };
    /**
     * The nick travels with the code, so that the answer can later be matched to the account it
     * was asked for.
     */
    [NotificationType.WA_USER_ACT_VALIDATE_CODE_REQUEST]: { phoneCode: string; nick: string };
    [NotificationType.WA_USER_ACT_SEND_CODE_SUCCESS]: RequestResult<ReplyDocument>;
    /**
     * sent repeats what the request carried. The screen controller compares its nick with the
     * present one before it reports an activation.
     */
    [NotificationType.WA_USER_ACT_VALIDATE_CODE_SUCCESS]: Success<ReplyDocument> & { sent: { nick: string } };
    [NotificationType.WA_USER_ACT_SEND_CODE_FAILED]: RequestResult;
    [NotificationType.WA_USER_ACT_RESEND_EMAIL_FAILED]: RequestResult;
    [NotificationType.WA_USER_ACT_VALIDATE_CODE_FAILED]: RequestResult;
  }
}
