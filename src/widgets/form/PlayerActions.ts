/*
 * Turns what the player does into notifications, so that the view's controls need to know neither
 * their names nor their contents. Changes of the form go out in the form's scope; links and
 * analytics go out in the wider scope of the widgets. Nothing is stored here: a changed value
 * comes back to the view through its mirrored models.
 */
import { toCode } from "#kit/logic/toCode";
import * as AnalyticsEventAction from "#registry/codes/AnalyticsEventAction";
import * as AnalyticsEventCategory from "#registry/codes/AnalyticsEventCategory";
import * as AnalyticsEventLabel from "#registry/codes/AnalyticsEventLabel";
import * as AnalyticsHitType from "#registry/codes/AnalyticsHitType";
import * as NotificationType from "#registry/NotificationType";
import type { FormView } from "./mirrors";
import type { ValueChange } from "./valueChange";

/** Tells the controllers what the player does in the view. */
export class PlayerActions {
  constructor(private readonly view: FormView) {}

  /**
   * Read through the view at each call, so that a toggle starts from the present value and not
   * from that of an earlier drawing.
   */
  private get screen() {
    return this.view.state.widgetFormScreenModel;
  }

  // Fields

  changeValue(key: string, value: unknown, e?: ValueChange["e"]): void {
    this.view.sendScopeNotification(NotificationType.W_FORM_CHANGE_VALUE, { key, value, e });
  }

  /**
   * The text is reduced to a code before it's sent, so listeners get the same kind of change as
   * from a plain input.
   */
  changeCode(key: string, maxLength: number, text: string, e?: ValueChange["e"]): void {
    this.changeValue(key, toCode(text, maxLength), e);
  }

  /**
   * The value is left undefined on purpose: what the mask has to say is in the report, which
   * travels as `e`.
   */
  reportMask(key: string, report: ValueChange["e"]): void {
    this.changeValue(key, undefined, report);
  }

  /**
   * A box that has no value yet counts as unticked, so the first tap sends true.
   */
  toggle(key: string): void {
    this.changeValue(key, !this.screen.values[key]);
  }

  clear(key: string): void {
    this.changeValue(key, "");
  }

  /**
   * A choice without a file name empties the field.
   */
  chooseFile(key: string, { fileName = "" }: { fileName?: string }): void {
    this.changeValue(key, fileName);
  }

  /**
   * Reading has a notification for its start, its end and its failure. The start carries the
   * `File`, the end a string and the failure an object with the text, all under the name `value`.
   */
  startReadFile(key: string, value: File): void {
    this.view.sendScopeNotification(NotificationType.W_FORM_START_READ_FILE, { key, value });
  }

  completeReadFile(key: string, value: string): void {
    this.view.sendScopeNotification(NotificationType.W_FORM_COMPLETE_READ_FILE, { key, value });
  }

  refuseFile(key: string, value: { text: string }): void {
    this.view.sendScopeNotification(NotificationType.W_FORM_READ_FILE_ERROR, { key, value });
  }

  // Buttons and links

  clickButton(key: string): void {
    this.view.sendWidgetsScopeNotification(NotificationType.PW_ANALYTIC_SEND_EVENT, {
      hitType: AnalyticsHitType.EVENT,
      eventCategory: AnalyticsEventCategory.FORM,
      eventAction: AnalyticsEventAction.SUBMIT,
      eventLabel: `${AnalyticsEventLabel.REGISTRATION_EVENT}: ${this.screen.buttons[key]?.value ?? key}`,
    });
    this.view.sendScopeNotification(NotificationType.W_FORM_CLICK_BUTTON, key);
  }

  /**
   * This and the handlers below are arrow functions in fields, since the view passes them on as
   * they are, without binding.
   */
  sendCode = (): void => this.view.sendScopeNotification(NotificationType.W_FORM_SEND_CODE);

  close = (): void => this.view.sendScopeNotification(NotificationType.W_FORM_CALLBACK_CLOSE);

  goBack = (): void => this.view.sendScopeNotification(NotificationType.W_FORM_PREV);

  openLink = (url: string): void =>
    this.view.sendWidgetsScopeNotification(NotificationType.OPEN_LINK, { url });

  /** Empty where the operator names none. */
  get rulesAddress(): string {
    // The fallback stands inside `String`, so a missing address gives an empty string and not
    // "undefined". The view relies on that when it tests whether there is anything to link to.
    return String(this.view.state.pokerWidgetClientModel.lobbyOptions?.customOptions.termsUseUrl || "");
  }

  openRules = (): void => this.openLink(this.rulesAddress);
}
