import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import * as WidgetMessageType from "#registry/WidgetMessageType";
import { UserRequestsController } from "#shell/form/UserRequestsController";
import { findInRecord } from "#shell/profile/playerRecord";
import { unlessRefused } from "#web-api/readAttributes";
import { fillRecord } from "#web-api/replyDocument";
import { noDetails } from "#web-api/userRecords";
import type { PokerWidgetUserVerificationModel } from "./models";

/** Sends the documents and the code to the operator. */
export class PokerWidgetUserVerificationController extends UserRequestsController<PokerWidgetUserVerificationModel> {
  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_USER_VERIFICATION_CONTROLLER);
    this.addScopeHandler(NotificationType.WA_USER_VER_VERIFY_REQUEST, this.sendDocuments);
    this.addRequest(NotificationType.WA_USER_VER_VALIDATE_CODE_REQUEST, {
      operation: "verifyUserValidateCodes",
      flag: "validateCodeRequested",
      success: NotificationType.WA_USER_VER_VALIDATE_CODE_SUCCESS,
      failed: NotificationType.WA_USER_VER_VALIDATE_CODE_FAILED,
      isChange: () => true,
    });
    this.addScopeHandler(NotificationType.WA_USER_VER_SEND_CLOSE, () =>
      this.tellHost(WidgetMessageType.ON_CLOSE),
    );
  }

  protected get model() {
    return this.getScopeModel(ModelType.POKER_WIDGET_USER_VERIFICATION_MODEL);
  }

  /** Where a code has to follow, the record doesn't tell how far the player has come. */
  private sendDocuments = (data: object): Promise<void> => {
    const needsCode = this.getScopeParam(ParamType.use2FA);
    return this.changes.send({
      flag: "verifyRequested",
      isSlow: true,
      call: () => this.getWidgetsScopeParam(ParamType.userWebService).verifyUser(data),
      read: (reply): object | undefined => unlessRefused(reply),
      lookUp: findInRecord(this, (record) => {
        const { verified, verifyRequest } = fillRecord(noDetails, record);
        return !needsCode && (verified || verifyRequest);
      }),
      success: (result) => this.sendScopeNotification(NotificationType.WA_USER_VER_VERIFY_SUCCESS, result),
      failed: (result) => this.sendScopeNotification(NotificationType.WA_USER_VER_VERIFY_FAILED, result),
    });
  };
}
