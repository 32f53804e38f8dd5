import type { Notice } from "#framework/notices";
import { GuardedRequests } from "#framework/requests/GuardedRequests";
import { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import * as WidgetMessageType from "#registry/WidgetMessageType";
import { promiseReply } from "#web-api/operations";
import { unlessRefused } from "#web-api/readAttributes";

/** Has the code or the e-mail sent, has the code checked, and tells the host. */
export class PokerWidgetUserActivationController extends PokerWidgetBaseController {
  readonly requests = new GuardedRequests(this, () => this.model);

  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_USER_ACTIVATION_CONTROLLER);
    this.addScopeHandler(
      NotificationType.WA_CHANGE_PARAMS as Notice<{ nick?: string } | undefined>,
      (params) => this.model.update({ nick: params?.nick }),
    );
    this.addScopeHandler(NotificationType.WA_USER_ACT_SEND_CODE_REQUEST, this.sendCode);
    this.addScopeHandler(NotificationType.WA_USER_ACT_RESEND_EMAIL_REQUEST, this.resendEmail);
    this.addScopeHandler(NotificationType.WA_USER_ACT_VALIDATE_CODE_REQUEST, this.validateCode);
    this.addScopeHandler(NotificationType.WA_USER_ACT_SEND_ACTIVATED, () =>
      this.tellHost(WidgetMessageType.ON_USER_ACTIVATED),
    );
    this.addScopeHandler(NotificationType.WA_USER_ACT_SEND_CLOSE, () =>
      this.tellHost(WidgetMessageType.ON_CLOSE),
    );
  }

  override init(): unknown {
    this.model.setNick(this.getScopeParam(ParamType.nick));
    return super.init();
  }

  private get model() {
    return this.getScopeModel(ModelType.POKER_WIDGET_USER_ACTIVATION_MODEL);
  }

  private ask(operation: "activationSendCode" | "activationValidateCode", data: object) {
    const users = this.getWidgetsScopeParam(ParamType.userWebService);
    return {
      call: () => promiseReply((...answers) => users[operation](data, ...answers)),
      read: unlessRefused,
    };
  }

  private sendCode = (data: object): Promise<void> =>
    this.requests.send({
      flag: "sendCodeRequested",
      ...this.ask("activationSendCode", data),
      success: NotificationType.WA_USER_ACT_SEND_CODE_SUCCESS,
      failed: NotificationType.WA_USER_ACT_SEND_CODE_FAILED,
    });

  private resendEmail = (data: object): Promise<void> =>
    this.requests.send({
      flag: "resendEmailRequested",
      ...this.ask("activationSendCode", data),
      success: NotificationType.WA_USER_ACT_RESEND_EMAIL_SUCCESS,
      failed: NotificationType.WA_USER_ACT_RESEND_EMAIL_FAILED,
    });

  private validateCode = (data: object): Promise<void> =>
    this.requests.send({
      flag: "validateCodeRequested",
      ...this.ask("activationValidateCode", data),
      success: NotificationType.WA_USER_ACT_VALIDATE_CODE_SUCCESS,
      failed: NotificationType.WA_USER_ACT_VALIDATE_CODE_FAILED,
    });
}
