/*
 * Turns request notices from the screen into the web operations activationSendCode and
 * activationValidateCode, and has each outcome sent back as a success or failed notice that the
 * screen controller handles. The nick in the model is shared with that controller: init fills it
 * from the scope param, and a later WA_CHANGE_PARAMS replaces it. The activated and close notices
 * end here as messages to the host.
 */
import type { Notice } from "#framework/notices";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import * as WidgetMessageType from "#registry/WidgetMessageType";
import { UserRequestsController } from "#shell/form/UserRequestsController";
import type { PokerWidgetUserActivationModel } from "./models";

/** Has the code or the e-mail sent, has the code checked, and tells the host. */
export class PokerWidgetUserActivationController extends UserRequestsController<PokerWidgetUserActivationModel> {
  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_USER_ACTIVATION_CONTROLLER);
    this.addScopeHandler(
      NotificationType.WA_CHANGE_PARAMS as Notice<{ nick?: string } | undefined>,
      (params) => {
        const nick = params?.nick;
        // A notice without a body, without a nick or with the present nick must stop here: the
        // reset below would also hit a validation that is still on its way for that same nick.
        if (nick === undefined || nick === this.model.getNick()) return;
        this.model.setNick(nick);
        this.resetData();
      },
    );
    this.addRequest(NotificationType.WA_USER_ACT_SEND_CODE_REQUEST, {
      operation: "activationSendCode",
      flag: "sendCodeRequested",
      success: NotificationType.WA_USER_ACT_SEND_CODE_SUCCESS,
      failed: NotificationType.WA_USER_ACT_SEND_CODE_FAILED,
    });
    // Uses the same operation as the request above, but its own flag and outcome notices, so that
    // the screen can answer with an alert instead of moving on to the code step.
    this.addRequest(NotificationType.WA_USER_ACT_RESEND_EMAIL_REQUEST, {
      operation: "activationSendCode",
      flag: "resendEmailRequested",
      success: NotificationType.WA_USER_ACT_RESEND_EMAIL_SUCCESS,
      failed: NotificationType.WA_USER_ACT_RESEND_EMAIL_FAILED,
      isChange: () => true,
    });
    this.addRequest(NotificationType.WA_USER_ACT_VALIDATE_CODE_REQUEST, {
      operation: "activationValidateCode",
      flag: "validateCodeRequested",
      success: NotificationType.WA_USER_ACT_VALIDATE_CODE_SUCCESS,
      failed: NotificationType.WA_USER_ACT_VALIDATE_CODE_FAILED,
      isChange: () => true,
    });
    this.addScopeHandler(NotificationType.WA_USER_ACT_SEND_ACTIVATED, () =>
      this.tellHost(WidgetMessageType.ON_USER_ACTIVATED),
    );
    this.addScopeHandler(NotificationType.WA_USER_ACT_SEND_CLOSE, () =>
      this.tellHost(WidgetMessageType.ON_CLOSE),
    );
  }

  override init(): unknown {
    // Set before the base init, so that whatever runs in there already finds the nick in the
    // model.
    this.model.setNick(this.getScopeParam(ParamType.nick));
    return super.init();
  }

  protected get model() {
    return this.getScopeModel(ModelType.POKER_WIDGET_USER_ACTIVATION_MODEL);
  }
}
