import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as WidgetMessageType from "#registry/WidgetMessageType";
import { UserRequestsController } from "#shell/form/UserRequestsController";
import type { PokerWidgetUserVerificationModel } from "./models";

/** Sends the documents and the code to the operator. */
export class PokerWidgetUserVerificationController extends UserRequestsController<PokerWidgetUserVerificationModel> {
  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_USER_VERIFICATION_CONTROLLER);
    this.addRequest(NotificationType.WA_USER_VER_VERIFY_REQUEST, {
      operation: "verifyUser",
      flag: "verifyRequested",
      success: NotificationType.WA_USER_VER_VERIFY_SUCCESS,
      failed: NotificationType.WA_USER_VER_VERIFY_FAILED,
    });
    this.addRequest(NotificationType.WA_USER_VER_VALIDATE_CODE_REQUEST, {
      operation: "verifyUserValidateCodes",
      flag: "validateCodeRequested",
      success: NotificationType.WA_USER_VER_VALIDATE_CODE_SUCCESS,
      failed: NotificationType.WA_USER_VER_VALIDATE_CODE_FAILED,
    });
    this.addScopeHandler(NotificationType.WA_USER_VER_SEND_CLOSE, () =>
      this.tellHost(WidgetMessageType.ON_CLOSE),
    );
  }

  protected get model() {
    return this.getScopeModel(ModelType.POKER_WIDGET_USER_VERIFICATION_MODEL);
  }
}
