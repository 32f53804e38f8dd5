/*
 * Teaches the type checker which model, controller, notice body or setting belongs to which
 * registry key. It merges the form's entries into interfaces that other modules declare, so code
 * that goes by key gets the exact type without a cast. Since it holds only type imports and
 * declarations, it does nothing at run time.
 */
import type { ServerError } from "#framework/errors";
import type { RequestResult, Success } from "#framework/requests/calls";
import type * as ControllerType from "#registry/ControllerType";
import type { FormContent, FormReport, SentForm } from "#registry/codes/formContract";
import type * as ModelType from "#registry/ModelType";
import type * as NotificationType from "#registry/NotificationType";
import type * as ParamType from "#registry/ParamType";
import type { ReplyDocument } from "#web-api/replyDocument";
import type {
  ButtonRequest,
  FormFailure,
  FormRequest,
  SendOptions,
  WidgetFormController,
} from "./dataController";
import type { WidgetFormModel, WidgetFormScreenModel, WidgetFormTimerModel } from "./models";
import type { WidgetFormScreenController } from "./screenController";
import type { WidgetFormTimerController } from "./timerController";
import type { ValueChange } from "./valueChange";

/**
 * The root model and root controller have no entry here. The view's mirror of the root model
 * therefore gives WidgetFormRootModel as a type argument.
 */
declare module "#framework/parts" {
  interface Models {
    [ModelType.WIDGET_FORM_MODEL]: WidgetFormModel;
    [ModelType.WIDGET_FORM_SCREEN_MODEL]: WidgetFormScreenModel;
    [ModelType.WIDGET_FORM_TIMER_MODEL]: WidgetFormTimerModel;
  }
  interface Controllers {
    [ControllerType.WIDGET_FORM_CONTROLLER]: WidgetFormController;
    [ControllerType.WIDGET_FORM_SCREEN_CONTROLLER]: WidgetFormScreenController;
    [ControllerType.WIDGET_FORM_TIMER_CONTROLLER]: WidgetFormTimerController;
  }
}

declare module "#registry/notices" {
  // A body's type binds both sides: whoever sends the notice and whoever listens to it. A change
  // here has to suit both.
  interface NoticeBodies {
    [NotificationType.W_FORM_GET_SCHEME_SUCCESS]: Success<ReplyDocument>;
    [NotificationType.W_FORM_CHANGE_VALUE]: ValueChange;
    /**
     * The three notices about reading a file share a key, which ties the outcome to its start. The
     * value begins as the File and ends as a string, or as an object with the error's text.
     */
    [NotificationType.W_FORM_START_READ_FILE]: { key: string; value: File };
    [NotificationType.W_FORM_COMPLETE_READ_FILE]: { key: string; value: string };
    [NotificationType.W_FORM_READ_FILE_ERROR]: { key: string; value: { text: string } };
    [NotificationType.W_FORM_CLICK_BUTTON]: string;
    [NotificationType.W_FORM_START_RESEND_TIMER]: string;
    /**
     * May come without a body, so a listener has to cope with undefined options.
     */
    [NotificationType.W_FORM_SEND]: SendOptions | undefined;
    [NotificationType.W_FORM_FORM_REQUEST]: FormRequest;
    [NotificationType.W_FORM_SEND_BUTTON_REQUEST]: ButtonRequest;
    [NotificationType.W_FORM_FORM_FAILED]: FormFailure;
    /**
     * Carries what was sent next to the result, so a listener needn't read it from the form's
     * model, which clear() may have emptied by then.
     */
    [NotificationType.W_FORM_COMPLETE]: Success<FormReport["player"]> & { sent: FormContent };
    [NotificationType.W_FORM_SEND_CODE_REQUEST]: { identity: unknown };
    [NotificationType.W_FORM_SEND_CODE_SUCCESS]: Success<ReplyDocument>;
    [NotificationType.W_FORM_SEND_CODE_FAILED]: RequestResult;
    [NotificationType.W_FORM_CALLBACK_SENT]: SentForm;
    [NotificationType.W_FORM_CALLBACK_RESPONSE_FORM]: FormReport;
    [NotificationType.W_FORM_CALLBACK_ERROR_FROM_RESPONSE]: FormContent & {
      errors: Record<string, ServerError>;
    };
  }
}

declare module "#framework/ParamsManager" {
  interface ParamValues {
    [ParamType.reCaptchaSiteKey]: string | null;
    [ParamType.defaultSendSystemNotifications]: boolean;
    [ParamType.defaultSendInfoNotifications]: boolean;
    [ParamType.disableElementsForAgreementScreenInRegistration]: boolean;
    /**
     * Undefined where nothing has set it: WidgetFormInitializer registers no default for it, only
     * BaseWidgetFormInitializer does.
     */
    [ParamType.useLinkFromRulesConfirmationCheckBox]: boolean | undefined;
  }
}
