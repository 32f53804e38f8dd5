/*
 * Runs the display name form from typing to saved. A change notice stores the text and locks the
 * form against incoming details; save trims and checks the text and sends the request notice. The
 * data controller's answer comes back as a success or failed notice, which either frees the form
 * and asks for fresh user details or puts an error at the field. The flags lockForm and isSaved
 * decide together whether details may overwrite the field.
 */
import type { RequestResult } from "#framework/requests/calls";
import { showFailure } from "#framework/requests/showFailure";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import { textOfFailure } from "#shell/form/textOfFailure";
import { ScreenController } from "#shell/waiting/ScreenController";
import * as SharedData from "#shell/waiting/SharedData";

/** Keeps the name that the player types, and has it saved. What a name may be is for the operator to say. */
export class PokerWidgetChangeDisplayNameScreenController extends ScreenController {
  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_CHANGE_DISPLAY_NAME_SCREEN_CONTROLLER);
    this.addScopeHandler(NotificationType.PW_CDN_DISPLAY_NAME_CHANGE, (displayName) =>
      this.screenModel.update({ displayName, lockForm: true }),
    );
    // save is an arrow field, set as soon as super() returns, so it exists here and keeps its
    // this.
    this.addScopeHandler(NotificationType.PW_CDN_SAVE, this.save);
    this.addScopeHandler(NotificationType.PW_CDN_SEND_FORM_SUCCESS, ({ sent, isPast }) => {
      // The lock is lifted before details are asked for, so that they can fill the field. A past
      // result leaves the form as it is, but details are still asked for and completion is still
      // announced.
      if (!isPast) this.screenModel.update({ lockForm: false, isSaved: true, errors: {} });
      SharedData.userDetails.ask(this);
      this.sendScopeNotification(NotificationType.PW_CDN_COMPLETE, sent);
    });
    this.addScopeHandler(NotificationType.PW_CDN_SEND_FORM_FAILED, (result) =>
      this.updateErrorsFromResponse(result),
    );
    this.addScopeHandler(NotificationType.WA_OK, () =>
      this.sendScopeNotification(NotificationType.PW_CDN_SAVE),
    );
    this.addScopeHandler(NotificationType.WA_CLOSE, () => {
      if (this.getScopeParam(ParamType.closable))
        this.sendScopeNotification(NotificationType.PW_CDN_SEND_CLOSE);
    });
  }

  override get screenModel() {
    return this.getScopeModel(ModelType.POKER_WIDGET_CHANGE_DISPLAY_NAME_SCREEN_MODEL);
  }

  protected override getPrerequisites() {
    return [SharedData.userDetails];
  }

  override initWidget(): void {
    if (!this.clientModel.getGuest()) this.requestWithFreshDetails();
  }

  override resetWidget(): void {
    super.resetWidget();
    // isShown is read before the reset and carried over it; the other fields go back to their
    // defaults.
    this.screenModel.reset({ isShown: this.screenModel.getIsShown() });
    this.getScopeController(ControllerType.POKER_WIDGET_CHANGE_DISPLAY_NAME_CONTROLLER).resetData();
  }

  protected override checkScreenReady(): void {
    // The field is filled before the base class judges readiness.
    if (!this.screenModel.getLockForm()) this.updateFormFromUserDetails();
    super.checkScreenReady();
  }

  protected updateFormFromUserDetails(): void {
    const displayName = this.clientModel.getUserDetails()?.displayName;
    // Details with "Mira" put "Mira" in the field. Details without a name empty it, unless a save
    // has succeeded since the last reset: then the saved text stays.
    if (displayName || !this.screenModel.getIsSaved())
      this.screenModel.update({ displayName: displayName ?? "" });
  }

  protected updateErrorsFromResponse(result: RequestResult): void {
    const textKey = textOfFailure(result, "pw-cdn-request-failed");
    const errors = showFailure(this, result, textKey, { shown: ["displayName"] });
    if (errors) this.screenModel.setErrors(errors);
  }

  /** For a skin with rules of its own: what is wrong with the name. */
  protected validationDisplayName(_displayName: string): string[] {
    // An empty list accepts the name; otherwise save joins the strings, one per line, into the
    // field's error.
    return [];
  }

  private save = (): void => {
    // "  Mira " is sent as "Mira", and a name of blanks alone ends here without a request.
    const displayName = this.screenModel.getDisplayName().trim();
    if (!displayName) return;
    const errors = this.getScopeParam(ParamType.needValidationDisplayName)
      ? this.validationDisplayName(displayName)
      : [];
    this.screenModel.setErrors(errors.length ? { displayName: errors.join("\n") } : {});
    if (!errors.length)
      this.sendScopeNotification(NotificationType.PW_CDN_SEND_FORM_REQUEST, { displayName });
  };
}
