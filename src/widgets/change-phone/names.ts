/*
 * Ties the widget's registry keys to their types by adding entries to interfaces that the
 * framework and the registry declare. Lookups of models and controllers, notification handlers and
 * parameters can then be checked by the compiler. Everything here is types, so nothing of it
 * exists at run time.
 */
import type { RequestResult } from "#framework/requests/calls";
import type * as ControllerType from "#registry/ControllerType";
import type * as ModelType from "#registry/ModelType";
import type * as NotificationType from "#registry/NotificationType";
import type * as ParamType from "#registry/ParamType";
import type { Id } from "#services/helper/serverValues";
import type { Codes, PhoneChange, PokerWidgetChangePhoneController } from "./dataController";
import type {
  PokerWidgetChangePhoneModel,
  PokerWidgetChangePhoneScreenModel,
  PokerWidgetChangePhoneTimerModel,
} from "./models";
import type { PokerWidgetChangePhoneScreenController } from "./screenController";
import type { PokerWidgetChangePhoneTimerController } from "./timerController";

/**
 * The imports above make this file a module, so the block extends "#framework/parts" instead of
 * declaring it anew.
 */
declare module "#framework/parts" {
  interface Models {
    [ModelType.POKER_WIDGET_CHANGE_PHONE_MODEL]: PokerWidgetChangePhoneModel;
    [ModelType.POKER_WIDGET_CHANGE_PHONE_SCREEN_MODEL]: PokerWidgetChangePhoneScreenModel;
    [ModelType.POKER_WIDGET_CHANGE_PHONE_TIMER_MODEL]: PokerWidgetChangePhoneTimerModel;
  }
  interface Controllers {
    [ControllerType.POKER_WIDGET_CHANGE_PHONE_CONTROLLER]: PokerWidgetChangePhoneController;
    [ControllerType.POKER_WIDGET_CHANGE_PHONE_SCREEN_CONTROLLER]: PokerWidgetChangePhoneScreenController;
    [ControllerType.POKER_WIDGET_CHANGE_PHONE_TIMER_CONTROLLER]: PokerWidgetChangePhoneTimerController;
  }
}

declare module "#registry/notices" {
  // Lists the notifications that carry a body; those sent without one, such as WA_CH_PH_CANCEL,
  // have no entry.
  interface NoticeBodies {
    [NotificationType.WA_CH_PH_CHANGE_OLD_PHONE_NUMBER]: string;
    [NotificationType.WA_CH_PH_CHANGE_NEW_PHONE_NUMBER]: string;
    [NotificationType.WA_CH_PH_CHANGE_OLD_PHONE_CODE]: string;
    [NotificationType.WA_CH_PH_CHANGE_NEW_PHONE_CODE]: string;
    [NotificationType.WA_CH_PH_CHANGE_COUNTRY_ID]: Id;
    /**
     * The number in dialled form, as in "+447700900555".
     */
    [NotificationType.WA_CH_PH_SEND_NEW_PHONE_REQUEST]: { phoneNumber: string };
    [NotificationType.WA_CH_PH_SEND_NEW_PHONE_FAILED]: RequestResult;
    [NotificationType.WA_CH_PH_SEND_CODES_REQUEST]: Codes;
    [NotificationType.WA_CH_PH_SEND_CODES_SUCCESS]: PhoneChange;
    [NotificationType.WA_CH_PH_SEND_CODES_FAILED]: RequestResult;
    /**
     * Here the number is as the player typed it, or as the operator saved it if that is a
     * different one.
     */
    [NotificationType.WA_CH_PH_SEND_PHONE_CHANGED]: { phoneNumber: string };
  }
}

declare module "#framework/ParamsManager" {
  interface ParamValues {
    [ParamType.useCountySelector]: boolean;
  }
}
