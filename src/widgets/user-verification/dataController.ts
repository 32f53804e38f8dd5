import { GuardedRequests } from "#framework/requests/GuardedRequests";
import { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import * as WidgetMessageType from "#registry/WidgetMessageType";
import { promiseReply } from "#web-api/operations";
import { unlessRefused } from "#web-api/readAttributes";

/** Sends the documents and the code to the operator. */
export class PokerWidgetUserVerificationController extends PokerWidgetBaseController {
  readonly requests = new GuardedRequests(this, () =>
    this.getScopeModel(ModelType.POKER_WIDGET_USER_VERIFICATION_MODEL),
  );

  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_USER_VERIFICATION_CONTROLLER);
    this.addScopeHandler(NotificationType.WA_USER_VER_VERIFY_REQUEST, this.verify);
    this.addScopeHandler(NotificationType.WA_USER_VER_VALIDATE_CODE_REQUEST, this.validateCode);
    this.addScopeHandler(NotificationType.WA_USER_VER_SEND_CLOSE, () =>
      this.tellHost(WidgetMessageType.ON_CLOSE),
    );
  }

  private get users() {
    return this.getWidgetsScopeParam(ParamType.userWebService);
  }

  private verify = (data: object): Promise<void> =>
    this.requests.send({
      flag: "verifyRequested",
      call: () => promiseReply((...answers) => this.users.verifyUser(data, ...answers)),
      read: unlessRefused,
      success: NotificationType.WA_USER_VER_VERIFY_SUCCESS,
      failed: NotificationType.WA_USER_VER_VERIFY_FAILED,
    });

  private validateCode = (data: object): Promise<void> =>
    this.requests.send({
      flag: "validateCodeRequested",
      call: () => promiseReply((...answers) => this.users.verifyUserValidateCodes(data, ...answers)),
      read: unlessRefused,
      success: NotificationType.WA_USER_VER_VALIDATE_CODE_SUCCESS,
      failed: NotificationType.WA_USER_VER_VALIDATE_CODE_FAILED,
    });
}
