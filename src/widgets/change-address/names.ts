/*
 * Tells the type checker which models, controllers, notice bodies and parameter values belong to
 * this widget's keys. The declarations merge into the framework's interfaces, so lookups by key
 * and notice handlers are typed without casts. It holds types only and does nothing at run time.
 */
import type { RequestResult } from "#framework/requests/calls";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import type { SaveResult } from "#shell/profile/SaveController";
import type { PokerWidgetChangeAddressController } from "./dataController";
import type {
  AddressField,
  PokerWidgetChangeAddressModel,
  PokerWidgetChangeAddressScreenModel,
} from "./models";
import type { PokerWidgetChangeAddressScreenController } from "./screenController";

/**
 * The interfaces merge by name, and a key that is declared twice must have the same type in both
 * places.
 */
declare module "#framework/parts" {
  interface Models {
    [ModelType.POKER_WIDGET_CHANGE_ADDRESS_MODEL]: PokerWidgetChangeAddressModel;
    [ModelType.POKER_WIDGET_CHANGE_ADDRESS_SCREEN_MODEL]: PokerWidgetChangeAddressScreenModel;
  }
  interface Controllers {
    [ControllerType.POKER_WIDGET_CHANGE_ADDRESS_CONTROLLER]: PokerWidgetChangeAddressController;
    [ControllerType.POKER_WIDGET_CHANGE_ADDRESS_SCREEN_CONTROLLER]: PokerWidgetChangeAddressScreenController;
  }
}

declare module "#registry/notices" {
  interface NoticeBodies {
    /**
     * With initiatedByClient true, the change also locks the form against being refilled from the
     * player's record.
     */
    [NotificationType.PW_CA_CHANGE_VALUE]: { key: AddressField; value: string; initiatedByClient: boolean };
    [NotificationType.PW_CA_SEND_FORM_REQUEST]: object;
    /**
     * The body is the data of the save's result, passed on by the screen controller, hence
     * possibly undefined.
     */
    [NotificationType.PW_CA_COMPLETE]: object | undefined;
    [NotificationType.PW_CA_SEND_FORM_SUCCESS]: SaveResult;
    [NotificationType.PW_CA_SEND_FORM_FAILED]: RequestResult;
  }
}

declare module "#framework/ParamsManager" {
  interface ParamValues {
    [ParamType.changeAddressFields]: AddressField[];
    [ParamType.allowEditingOfFilledFields]: boolean;
    [ParamType.hideButtonSave]: boolean;
  }
}
