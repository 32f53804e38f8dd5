/*
 * Tells the type checker which classes, notice bodies and parameter values belong to this widget's
 * registry names, by merging entries into interfaces of shared modules. It holds declarations
 * alone and does nothing at run time. The imports also make it a module, which is what lets the
 * declare blocks extend those modules instead of declaring new ones.
 */
import type { RequestResult } from "#framework/requests/calls";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import type { SaveResult } from "#shell/profile/SaveController";
import type { PokerWidgetChangeDisplayNameController } from "./dataController";
import type { PokerWidgetChangeDisplayNameModel, PokerWidgetChangeDisplayNameScreenModel } from "./models";
import type { PokerWidgetChangeDisplayNameScreenController } from "./screenController";

declare module "#framework/parts" {
  interface Models {
    [ModelType.POKER_WIDGET_CHANGE_DISPLAY_NAME_MODEL]: PokerWidgetChangeDisplayNameModel;
    [ModelType.POKER_WIDGET_CHANGE_DISPLAY_NAME_SCREEN_MODEL]: PokerWidgetChangeDisplayNameScreenModel;
  }
  interface Controllers {
    [ControllerType.POKER_WIDGET_CHANGE_DISPLAY_NAME_CONTROLLER]: PokerWidgetChangeDisplayNameController;
    [ControllerType.POKER_WIDGET_CHANGE_DISPLAY_NAME_SCREEN_CONTROLLER]: PokerWidgetChangeDisplayNameScreenController;
  }
}

declare module "#registry/notices" {
  interface NoticeBodies {
    [NotificationType.PW_CDN_DISPLAY_NAME_CHANGE]: string;
    /**
     * This is the name as save sends it: trimmed and not empty.
     */
    [NotificationType.PW_CDN_SEND_FORM_REQUEST]: { displayName: string };
    /**
     * The body is the sent part of the success notice, passed on unchanged.
     */
    [NotificationType.PW_CDN_COMPLETE]: { displayName: string };
    [NotificationType.PW_CDN_SEND_FORM_SUCCESS]: SaveResult<{ displayName: string }>;
    [NotificationType.PW_CDN_SEND_FORM_FAILED]: RequestResult;
  }
}

declare module "#framework/ParamsManager" {
  interface ParamValues {
    /**
     * Read by save to decide whether validationDisplayName is asked.
     */
    [ParamType.needValidationDisplayName]: boolean;
  }
}
