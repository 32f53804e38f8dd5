/*
 * Saves the display name by handing the widget's model, operation and notices to the shared
 * SaveController. The screen controller sends the request notice with the trimmed name and listens
 * for success and failed.
 */
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import { SaveController } from "#shell/profile/SaveController";

export class PokerWidgetChangeDisplayNameController extends SaveController {
  constructor(scopeName: string) {
    // The flag repeats a field name that the model declares, so rename the two together.
    super(scopeName, ControllerType.POKER_WIDGET_CHANGE_DISPLAY_NAME_CONTROLLER, {
      model: ModelType.POKER_WIDGET_CHANGE_DISPLAY_NAME_MODEL,
      flag: "changeDisplayNameRequested",
      operation: "changeDisplayName",
      notices: {
        request: NotificationType.PW_CDN_SEND_FORM_REQUEST,
        success: NotificationType.PW_CDN_SEND_FORM_SUCCESS,
        failed: NotificationType.PW_CDN_SEND_FORM_FAILED,
        complete: NotificationType.PW_CDN_COMPLETE,
        close: NotificationType.PW_CDN_SEND_CLOSE,
      },
    });
  }
}
