/*
 * Adds this widget's names to the framework's shared type maps by declaration merging, so that a
 * lookup by model or controller name, a notice body and a parameter value are all typed. It has no
 * run-time effect of its own. The classes are imported as types only, so this creates no import
 * cycle with the controllers that depend on these maps.
 */
import type { RequestResult } from "#framework/requests/calls";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import type { Id } from "#services/helper/serverValues";
import type { PokerWidgetForgotPasswordController } from "./dataController";
import type {
  PokerWidgetForgotPasswordModel,
  PokerWidgetForgotPasswordScreenModel,
  PokerWidgetForgotPasswordTimerModel,
} from "./models";
import type { PokerWidgetForgotPasswordScreenController } from "./screenController";
import type { PokerWidgetForgotPasswordTimerController } from "./timerController";

/**
 * Each key has to match the name under which index.ts registers the class; the compiler doesn't
 * compare the two, so a mismatch would give a lookup the wrong type.
 */
declare module "#framework/parts" {
  interface Models {
    [ModelType.POKER_WIDGET_FORGOT_PASSWORD_MODEL]: PokerWidgetForgotPasswordModel;
    [ModelType.POKER_WIDGET_FORGOT_PASSWORD_SCREEN_MODEL]: PokerWidgetForgotPasswordScreenModel;
    [ModelType.POKER_WIDGET_FORGOT_PASSWORD_TIMER_MODEL]: PokerWidgetForgotPasswordTimerModel;
  }
  interface Controllers {
    [ControllerType.POKER_WIDGET_FORGOT_PASSWORD_CONTROLLER]: PokerWidgetForgotPasswordController;
    [ControllerType.POKER_WIDGET_FORGOT_PASSWORD_SCREEN_CONTROLLER]: PokerWidgetForgotPasswordScreenController;
    [ControllerType.POKER_WIDGET_FORGOT_PASSWORD_TIMER_CONTROLLER]: PokerWidgetForgotPasswordTimerController;
  }
}

/**
 * Senders and handlers of a notice are both checked against these bodies, so changing a shape here
 * shows up on either side.
 */
declare module "#registry/notices" {
  interface NoticeBodies {
    [NotificationType.PW_FP_EMAIL_CHANGE]: string;
    [NotificationType.PW_FP_PHONE_CHANGE]: string;
    [NotificationType.PW_FP_CODE_CHANGE]: string;
    [NotificationType.PW_FP_PASSWORD_CHANGE]: string;
    [NotificationType.PW_FP_CONFIRM_PASSWORD_CHANGE]: string;
    [NotificationType.PW_FP_COUNTRY_ID_CHANGE]: Id;
    [NotificationType.PW_FP_SEND_FORM_REQUEST]: { value: string; type: string };
    /**
     * The optional password separates two uses of one request: with the code alone it only asks
     * about the code, and with a password present it counts as a change.
     */
    [NotificationType.PW_FP_VALIDATE_CODE_REQUEST]: {
      code: string;
      password?: string;
      confirmPassword?: string;
    };
    [NotificationType.PW_FP_SEND_FORM_SUCCESS]: RequestResult;
    [NotificationType.PW_FP_SEND_FORM_FAILED]: RequestResult;
    [NotificationType.PW_FP_VALIDATE_CODE_SUCCESS]: RequestResult;
    [NotificationType.PW_FP_VALIDATE_CODE_FAILED]: RequestResult;
    [NotificationType.PW_FP_FORGOT_PASSWORD_COMPLETED]: { type: string | null; email: string; phone: string };
  }
}

declare module "#framework/ParamsManager" {
  interface ParamValues {
    [ParamType.passwordRestoreType]: string;
    [ParamType.useCountrySelector]: boolean;
    /**
     * Text is allowed beside numbers, so readers convert the mode before comparing it.
     */
    [ParamType.mode]: number | string;
  }
}
