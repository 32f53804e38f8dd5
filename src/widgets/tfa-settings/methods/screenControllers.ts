/*
 * Runs the code entry of a two-factor method, with one controller for each row of the table and
 * the differences read from that row. A page notice sets the flow, a check request sends the code,
 * and a valid answer leads on to the next page, a change of type or a save of the operations.
 * Requests and answers travel as scope notices, so no method here waits for a result. The method's
 * own model holds the code and the flow, while the shared settings model tells whether another
 * change is running.
 */
import type { RequestResult, Success } from "#framework/requests/calls";
import { showFailure } from "#framework/requests/showFailure";
import { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import * as ControllerType from "#registry/ControllerType";
import * as TfaType from "#registry/codes/TfaType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import * as TfaPageType from "#registry/TfaPageType";
import { textOfFailure } from "#shell/form/textOfFailure";
import type { CodeCheck } from "#shell/two-factor/calls";
import { isChanging, REQUEST_FAILED, type TypeChange } from "../models";
import { getFlow, TfaSettingsWidgetState } from "./flow";
import { app, type Delivery, email, sms, type TfaMethod } from "./table";

/** Leads through the code of one method, and to what a valid one is for: switching on, switching off, or a save. */
export class TfaMethodScreenController extends PokerWidgetBaseController {
  /** Counts the pages shown, so that a late answer can tell that the player has moved on. */
  private visit = 0;

  /**
   * The row given as `method` decides which notices this instance hears, so the three instances
   * can live in one scope without answering for each other.
   */
  constructor(
    scopeName: string,
    name: string,
    private readonly method: TfaMethod,
  ) {
    super(scopeName, name);
    // The handlers are arrow function fields. They are initialised as soon as super returns, so
    // they exist by now, and they keep `this` when they are passed on.
    this.addScopeHandler(NotificationType.PW_TS_INIT, this.clear);
    this.addScopeHandler(NotificationType.PW_TS_RESET, this.clear);
    this.addScopeHandler(NotificationType.PW_TS_INIT_PAGE, this.enterPage);

    // Typing hides the last error, which would otherwise stand beside a code it was not about.
    this.addScopeHandler(method.codeChange, (code) => this.model.update({ code, showError: false }));
    this.addScopeHandler(method.checkCode, this.checkCode);
    this.addScopeHandler(method.check.success, this.onCodeChecked);
    this.addScopeHandler(method.check.failed, this.onCheckFailed);
    this.addScopeHandler(method.change.success, this.onSwitched);
    this.addScopeHandler(method.change.failed, (result) =>
      showFailure(this, result, textOfFailure(result, REQUEST_FAILED)),
    );
    // The authenticator app has no delivery, so its controller never listens for sending or for a
    // changeType notice.
    if (method.delivery) this.addDeliveryHandlers(method.delivery);
  }

  private addDeliveryHandlers({ sendCode, send, changeType }: Delivery): void {
    this.addScopeHandler(sendCode, () => this.sendScopeNotification(send.request));
    this.addScopeHandler(send.success, () => this.model.setCodeWasSent(true));
    this.addScopeHandler(send.failed, (result) =>
      showFailure(this, result, REQUEST_FAILED, { prefer: "title" }),
    );
    // One notice serves both directions: true goes through switchOn with its checks, false asks
    // for the type UNKNOWN, which stands for no method.
    this.addScopeHandler(changeType, (isOn) => (isOn ? this.switchOn() : this.requestType(TfaType.UNKNOWN)));
  }

  private get model() {
    return this.getScopeModel(this.method.model);
  }

  private isChanging(): boolean {
    // The bare name is the imported function, not this method. It looks at the flags of all
    // methods, so a running SMS change also holds up the email controller.
    return isChanging(this.getScopeModel(ModelType.POKER_WIDGET_TFA_SETTINGS_MODEL).fields);
  }

  private clear = (): void => {
    // Counting up here makes a save begun before the reset count as belonging to an earlier visit.
    this.visit++;
    this.model.reset();
  };

  /** Within one flow the code stays. */
  private enterPage = (page: string): void => {
    // Counts even when the flow stays the same, as any change of page must outdate a pending save.
    this.visit++;
    const widgetState = getFlow(this.method, page);
    // Moving between two pages that both give ENABLE_TFA stops here and keeps the typed code. So
    // does a move between pages that give null.
    if (widgetState === this.model.getWidgetState()) return;
    const field = this.method.delivery?.contact.field;
    const details = this.getWidgetsScopeModel(ModelType.POKER_WIDGET_CLIENT_MODEL).getUserDetails();
    // Starts the new flow with a blank entry. For email this fills `email` from the user details,
    // or with an empty string if they are absent; for the app `field` is undefined and the spread
    // adds nothing.
    this.model.reset({ widgetState, ...(field && { [field]: details?.[field] ?? "" }) });
  };

  // The code

  private checkCode = (): void => {
    if (this.isChanging()) return;
    this.model.setShowError(false);
    this.sendScopeNotification(this.method.check.request, { code: this.model.getCode() });
  };

  private onCodeChecked = ({ data }: Success<CodeCheck>): void => {
    // A request can succeed and still bring a wrong code. That error is put under the key `code`,
    // the same key that onCheckFailed asks for.
    if (data.isValid) this.onValidCode();
    else this.showErrors({ code: this.getLocalizedText("pw-ts-code-invalid-error") });
  };

  /**
   * The flow kept in the model, not the current page, decides what follows. With null, no case
   * applies and only the timer is reset.
   */
  private onValidCode(): void {
    const { delivery, enablePages } = this.method;
    if (delivery) this.sendScopeNotification(delivery.resetTimer);
    switch (this.model.getWidgetState()) {
      case TfaSettingsWidgetState.ENABLE_TFA:
        // For SMS and email, index 2 is the completion page, and the switch is requested later
        // through changeType. For the app the code is already typed on its third page, so the
        // switch follows at once.
        if (delivery) this.sendScopeNotification(NotificationType.PW_TS_CHANGE_PAGE, enablePages[2]);
        else this.switchOn();
        break;
      case TfaSettingsWidgetState.DISABLE_TFA:
        if (delivery) this.sendScopeNotification(delivery.changeType, false);
        else this.requestType(TfaType.UNKNOWN);
        break;
      case TfaSettingsWidgetState.CHANGE_TFA_OPERATION:
        this.sendScopeNotification(NotificationType.PW_TS_CHANGE_TFA_OPERATIONS);
    }
  }

  private onCheckFailed = (result: RequestResult): void => {
    const errors = showFailure(this, result, REQUEST_FAILED, { shown: ["code"] });
    // Without errors to show beside the field, the model is left as it is.
    if (errors) this.showErrors(errors);
  };

  private showErrors(errors: Record<string, string>): void {
    this.model.update({ errors, showError: true });
  }

  // The switch

  private switchOn(): void {
    if (this.isChanging()) return;
    // With the param at its default of false, the type is requested directly. Otherwise the
    // operations are saved first and the type follows from the answer.
    if (this.getScopeParam(ParamType.setDefaultTfaOperations)) this.saveDefaultsAndSwitchOn();
    else this.requestType(this.method.type);
  }

  private saveDefaultsAndSwitchOn(): void {
    // Kept for the answer: if it was 3 here and the player has opened another page since,
    // this.visit is 4 and the type is not requested.
    const { visit } = this;
    this.sendScopeNotification(NotificationType.PW_TS_SET_DEFAULT_TFA_OPERATIONS, {
      success: ({ data, isPast }) => {
        // Sent whatever the visit, because the operations have been saved even if the player has
        // moved on.
        this.sendScopeNotification(NotificationType.PW_TS_UPDATE_TFA_OPERATIONS, data);
        const hasLeft = !this.getScopeModel(ModelType.POKER_WIDGET_TFA_SETTINGS_SCREEN_MODEL).getIsShown();
        // Who has gone to another widget since still counts on their protection.
        if (visit === this.visit && (!isPast || hasLeft)) this.requestType(this.method.type);
      },
    });
  }

  private requestType(type: number): void {
    this.sendScopeNotification(this.method.change.request, { type });
  }

  /** Goes by what was asked for, not by the page: the player may have left that meanwhile. */
  private onSwitched = ({ data: { type, askedType } }: Success<TypeChange>): void => {
    // The next page offers the opposite step: after switching off it is the enable page, after
    // switching on the disable page. If SMS was asked for and the answer names another type, no
    // page is opened and an error is shown.
    const page = type === TfaType.UNKNOWN ? TfaPageType.TFA_ENABLE_PAGE : TfaPageType.TFA_DISABLE;
    if (type === askedType) this.sendScopeNotification(NotificationType.PW_TS_CHANGE_PAGE, page);
    else this.showOutcome(this.getLocalizedText("pw-ts-code-change-type-error"));
  };
}

/**
 * The subclasses only fix the registered name and the table row, so that each can be created from
 * a scope name alone.
 */
export class PokerWidgetGoogleTfaSettingsScreenController extends TfaMethodScreenController {
  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_GOOGLE_TFA_SETTINGS_SCREEN_CONTROLLER, app);
  }
}

export class PokerWidgetEmailTfaSettingsScreenController extends TfaMethodScreenController {
  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_EMAIL_TFA_SETTINGS_SCREEN_CONTROLLER, email);
  }
}

export class PokerWidgetSmsTfaSettingsScreenController extends TfaMethodScreenController {
  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_SMS_TFA_SETTINGS_SCREEN_CONTROLLER, sms);
  }
}
