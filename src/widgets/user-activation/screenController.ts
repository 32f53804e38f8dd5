/*
 * Drives the activation screen: it turns the player's actions into request notices for the data
 * controller, and the answers into a new step, an alert or an error. The step, the typed code and
 * the errors live in the screen model, while the nick is read from the data model each time it is
 * needed. Before anything can be confirmed, the lobby options must say which kind of activation
 * applies. A finished activation is told to the host first and then closes the widget.
 */
import { reasonOf } from "#framework/errors";
import type { RequestResult } from "#framework/requests/calls";
import { readFirstError } from "#framework/requests/readFieldErrors";
import { showFailure } from "#framework/requests/showFailure";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import { textOfFailure, UNCONFIRMED } from "#shell/form/textOfFailure";
import { ScreenController } from "#shell/waiting/ScreenController";
import * as SharedData from "#shell/waiting/SharedData";
import { showScreenError } from "#shell/waiting/screenError";
import { UserActivationScreenState, UserActivationType } from "./models";

const { SEND_CODE, VALIDATE_CODE, ACTIVATION_COMPLETE } = UserActivationScreenState;
/**
 * A key into the widget's own texts, used when an answer gives no better reason.
 */
const REQUEST_FAILED = "pw-user-act-request-failed";
/**
 * One shared object goes into many updates, so its errors array must not be changed in place.
 */
const noErrors = { errors: [], showError: false };

/** Leads the player through the code, or offers the e-mail again. */
export class PokerWidgetUserActivationScreenController extends ScreenController {
  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_USER_ACTIVATION_SCREEN_CONTROLLER);

    this.addScopeHandler(NotificationType.WA_USER_ACT_SEND_CODE, () =>
      this.sendScopeNotification(NotificationType.WA_USER_ACT_SEND_CODE_REQUEST, { identity: this.nick }),
    );
    // An answer that counts as a success can still carry a message; then the message is shown and
    // the step stays as it is. Only an answer without one opens the code step.
    this.addScopeHandler(NotificationType.WA_USER_ACT_SEND_CODE_SUCCESS, ({ data }) => {
      if (data?.message) this.showOutcome(data.message);
      else this.screenModel.update({ screenState: VALIDATE_CODE, ...noErrors });
    });
    // The handler is an arrow function held in a field. Fields are set right after super returns,
    // so it exists here and keeps its this when passed on bare.
    this.addScopeHandler(NotificationType.WA_USER_ACT_SEND_CODE_FAILED, this.showSendFailure);

    this.addScopeHandler(NotificationType.WA_HAVE_CODE, () => this.screenModel.setScreenState(VALIDATE_CODE));

    this.addScopeHandler(NotificationType.WA_USER_ACT_RESEND_EMAIL, () =>
      this.sendScopeNotification(NotificationType.WA_USER_ACT_RESEND_EMAIL_REQUEST, { identity: this.nick }),
    );
    this.addScopeHandler(NotificationType.WA_USER_ACT_RESEND_EMAIL_SUCCESS, () =>
      this.showAlert("pw-user-act-send-email-success"),
    );
    this.addScopeHandler(NotificationType.WA_USER_ACT_RESEND_EMAIL_FAILED, this.showSendFailure);

    // Typing clears the error at once, since it belonged to the former value.
    this.addScopeHandler(NotificationType.WA_USER_ACT_CHANGE_VALUE, ({ key, value }) =>
      this.screenModel.update({ [key]: value, ...noErrors }),
    );
    this.addScopeHandler(NotificationType.WA_USER_ACT_VALIDATE_CODE, this.validateCode);
    // The order of these checks matters. An answer for another nick is only told in an alert, even
    // if it is past as well; otherwise the host would hear of an activation while a different
    // account is on the screen. A past answer for the present nick still reaches the host, but
    // leaves the step alone and doesn't close the widget.
    this.addScopeHandler(NotificationType.WA_USER_ACT_VALIDATE_CODE_SUCCESS, ({ data, sent, isPast }) => {
      if (data?.message) this.showOutcome(data.message);
      else if (sent.nick !== this.nick) this.showAlert("pw-user-act-activated", { 0: sent.nick });
      else if (isPast) this.sendScopeNotification(NotificationType.WA_USER_ACT_SEND_ACTIVATED);
      else this.activationComplete();
    });
    this.addScopeHandler(NotificationType.WA_USER_ACT_VALIDATE_CODE_FAILED, this.updateErrorsFromResponse);
    // The typed code is not part of this update, unlike with the clear notice below, which resets
    // it too.
    this.addScopeHandler(NotificationType.WA_USER_ACT_CANCEL_REQUEST, () =>
      this.screenModel.update({ screenState: SEND_CODE, ...noErrors }),
    );
    this.addScopeHandler(NotificationType.WA_USER_ACT_CLEAR, () => this.resetFields());

    this.addScopeHandler(NotificationType.WA_OK, this.confirm);
    this.addScopeHandler(NotificationType.WA_CLOSE, () =>
      this.sendScopeNotification(NotificationType.WA_USER_ACT_SEND_CLOSE),
    );
  }

  override get screenModel() {
    return this.getScopeModel(ModelType.POKER_WIDGET_USER_ACTIVATION_SCREEN_MODEL);
  }

  private get nick(): string {
    return this.getScopeModel(ModelType.POKER_WIDGET_USER_ACTIVATION_MODEL).getNick();
  }

  // Getting ready

  protected override getPrerequisites() {
    return [SharedData.lobbyOptions];
  }

  /** Options that name no kind of activation are as good as none. */
  protected override checkScreenReady(): void {
    // Until the prerequisites have arrived there is nothing to judge, and neither ready nor failed
    // is set.
    if (!this.prerequisites.areThere()) return;
    const named = this.clientModel.getLobbyOptions()?.userActivationType as string | undefined;
    // An empty or absent type falls back to the one known before. If the model holds "phone" and
    // new options name nothing, it stays "phone"; with null in the model, the screen shows an
    // error.
    const activationType = named || this.screenModel.getActivationType();
    this.screenModel.update({ activationType, screenError: !activationType });
    // The else branch calls the imported function, not the method of the same name below, and
    // gives it a retry that asks for the lobby options again.
    if (activationType) this.setWidgetScreenReady(true);
    else showScreenError(this, () => this.prerequisites.request(SharedData.lobbyOptions));
  }

  protected override showScreenError(): void {
    this.screenModel.setScreenError(true);
    super.showScreenError();
  }

  /**
   * Clears the screen's fields as well as the request data, which the data controller owns.
   */
  override resetWidget(): void {
    super.resetWidget();
    this.resetFields();
    this.getScopeController(ControllerType.POKER_WIDGET_USER_ACTIVATION_CONTROLLER).resetData();
  }

  /**
   * The three fields handed to reset survive it, as they tell about the widget and not about the
   * player's progress. The step, code and errors start afresh, and the kept activationType serves
   * as the fallback in checkScreenReady.
   */
  private resetFields(): void {
    const { isShown, screenReady, activationType } = this.screenModel.fields;
    this.screenModel.reset({ isShown, screenReady, activationType });
  }

  // The steps

  /** The host's "ok" does what the step's main button does. */
  private confirm = (): void => {
    const { screenState, screenReady, activationType, phoneCode } = this.screenModel.fields;
    // With an empty code nothing is sent. The fields were read once above, so a change of step
    // caused by this notice can't set off the sending below.
    if (screenState === VALIDATE_CODE && phoneCode)
      this.sendScopeNotification(NotificationType.WA_USER_ACT_VALIDATE_CODE);
    if (screenState !== SEND_CODE || !screenReady) return;
    // "email" leads to the resend notice; "phone" or any other kind asks for a code.
    const isByEmail = activationType === UserActivationType.EMAIL;
    this.sendScopeNotification(
      isByEmail ? NotificationType.WA_USER_ACT_RESEND_EMAIL : NotificationType.WA_USER_ACT_SEND_CODE,
    );
  };

  private validateCode = (): void => {
    // The former error goes before the request leaves, so it isn't on show while the new answer is
    // awaited.
    this.screenModel.update(noErrors);
    const data = { phoneCode: this.screenModel.getPhoneCode(), nick: this.nick };
    this.sendScopeNotification(NotificationType.WA_USER_ACT_VALIDATE_CODE_REQUEST, data);
  };

  private activationComplete(): void {
    this.screenModel.setScreenState(ACTIVATION_COMPLETE);
    // The host hears of the activation before the close; the tests expect the messages in this
    // order.
    this.sendScopeNotification(NotificationType.WA_USER_ACT_SEND_ACTIVATED);
    this.sendScopeNotification(NotificationType.WA_USER_ACT_SEND_CLOSE);
  }

  private showAlert(textKey: string, args = {}): void {
    const text = this.getLocalizedText(textKey, args);
    this.sendWidgetsScopeNotification(NotificationType.POKER_WIDGET_SHOW_ALERT, { text });
  }

  /**
   * Takes the first reason it can find: a text in the reply, then one in the error, then a fixed
   * text. An error on a past request leaves open whether the sending went through, so it is told
   * as unconfirmed and not as failed.
   */
  private showSendFailure = ({ data, error, isPast }: RequestResult): void =>
    this.showOutcome(
      readFirstError(data, ["message", "detail", "title"])?.text ??
        reasonOf(error) ??
        this.getLocalizedText(error && isPast ? UNCONFIRMED : REQUEST_FAILED),
    );

  private updateErrorsFromResponse = (result: RequestResult): void => {
    // A past answer must not mark the field, which may hold another code by now. Its text goes
    // through showFailure instead, unless the error gives a reason of its own.
    const error = result.isPast ? undefined : readFirstError(result.data);
    const reason = reasonOf(result.error);
    if (error) this.screenModel.update({ errors: [error], showError: true });
    else if (reason) this.showOutcome(reason);
    else showFailure(this, result, textOfFailure(result, REQUEST_FAILED));
  };
}
