/*
 * Ties the widget's two server operations to the notices that start them and report their results,
 * and passes closing and completion on to the host. It also keeps the nick and mode up to date,
 * from the scope parameters at the start and from change notices later. Values typed by the player
 * stay in the screen model, which is read here only to name the account.
 */
import type { Notice } from "#framework/notices";
import * as ControllerType from "#registry/ControllerType";
import * as PlatformType from "#registry/codes/PlatformType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import * as WidgetMessageType from "#registry/WidgetMessageType";
import { UserRequestsController } from "#shell/form/UserRequestsController";
import type { PokerWidgetForgotPasswordModel } from "./models";
import { ForgotPasswordMode, PasswordRestoreType } from "./models";

interface Params {
  nick?: string;
  mode?: number | string;
}

/** Asks the operator for the restore, and tells the host how it ended. */
export class PokerWidgetForgotPasswordController extends UserRequestsController<PokerWidgetForgotPasswordModel> {
  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_FORGOT_PASSWORD_CONTROLLER);
    this.addScopeHandler(
      NotificationType.WA_CHANGE_PARAMS as Notice<Params | null | undefined>,
      this.takeParams,
    );
    this.addRequest(NotificationType.PW_FP_SEND_FORM_REQUEST, {
      operation: "forgotPassword",
      flag: "forgotPasswordRequested",
      success: NotificationType.PW_FP_SEND_FORM_SUCCESS,
      failed: NotificationType.PW_FP_SEND_FORM_FAILED,
      // The "in" test is needed because the payload can be of either request's shape, and only one
      // has a type.
      isChange: (data) => "type" in data && data.type === PasswordRestoreType.EMAIL,
    });
    this.addRequest(NotificationType.PW_FP_VALIDATE_CODE_REQUEST, {
      operation: "forgotPasswordValidateCodes",
      flag: "forgotPasswordValidateCodesRequested",
      success: NotificationType.PW_FP_VALIDATE_CODE_SUCCESS,
      failed: NotificationType.PW_FP_VALIDATE_CODE_FAILED,
      // Without one, the call only asks about the code.
      isChange: (data) => "password" in data,
    });
    this.addScopeHandler(NotificationType.PW_FP_SEND_CLOSE, () => this.tellHost(WidgetMessageType.ON_CLOSE));
    this.addScopeHandler(NotificationType.PW_FP_FORGOT_PASSWORD_COMPLETED, () => {
      // Inside the Qt wrapper a finished restore is reported as a close; elsewhere the host gets a
      // separate completion message.
      const isQt = this.getWidgetsScopeParam(ParamType.wrapper) === PlatformType.QT;
      this.tellHost(isQt ? WidgetMessageType.ON_CLOSE : WidgetMessageType.ON_COMPLETE);
    });
  }

  override init(): unknown {
    // Runs before the base init, so the model already holds the nick and mode when the rest
    // starts.
    this.takeParams({ nick: this.getScopeParam(ParamType.nick), mode: this.getScopeParam(ParamType.mode) });
    return super.init();
  }

  protected get model() {
    return this.getScopeModel(ModelType.POKER_WIDGET_FORGOT_PASSWORD_MODEL);
  }

  protected override getAccount() {
    const { email, phone } = this.getScopeModel(ModelType.POKER_WIDGET_FORGOT_PASSWORD_SCREEN_MODEL).fields;
    return email || phone;
  }

  /**
   * An arrow property keeps "this" when passed as a handler, and it is already assigned when the
   * constructor registers it.
   */
  private takeParams = (params?: Params | null): void => {
    const { nick, mode } = params ?? {};
    const { NONE, NEED_CHANGE_PASSWORD } = ForgotPasswordMode;
    this.model.update({ nick });
    // A missing mode leaves the current one alone. Number() accepts text too: "1" and 1 both
    // require a change, while 0, null or "abc" give NONE.
    if (mode !== undefined)
      this.model.setMode(Number(mode) === NEED_CHANGE_PASSWORD ? NEED_CHANGE_PASSWORD : NONE);
  };
}
