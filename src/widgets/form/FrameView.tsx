/*
 * Draws what surrounds a form's controls: label, required mark, error and buttons. A subclass
 * builds the control of a field and hands it to `renderFormField`, which adds the rest from the
 * field's descriptor and from the mirrored models under `this.state`. The class changes none of
 * those models itself. A tap on a button goes out as a notification, and its effect is seen when a
 * changed model leads to the next drawing. Skins override the small protected methods, which is
 * why the larger ones ask these instead of reading the descriptor directly.
 */
import type { ComponentChildren, VNode } from "preact";
import { bindCache } from "#framework/bindCache";
import { classNames } from "#framework/view/classNames";
import type { PropsOf } from "#framework/view/components";
import { type Mirrored, mirror, mirrorWidgets } from "#framework/view/mirror";
import { WidgetBaseRootContainer } from "#framework/widget/WidgetBaseRootContainer";
import { lazyView } from "#kit/base/lazyView";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ContainerType from "#registry/ContainerType";
import * as AnalyticsEventAction from "#registry/codes/AnalyticsEventAction";
import * as AnalyticsEventCategory from "#registry/codes/AnalyticsEventCategory";
import * as AnalyticsEventLabel from "#registry/codes/AnalyticsEventLabel";
import * as AnalyticsHitType from "#registry/codes/AnalyticsHitType";
import * as AttrSubTypeType from "#registry/codes/AttrSubTypeType";
import type { FieldDescriptor } from "#registry/codes/formContract";
import * as PlatformType from "#registry/codes/PlatformType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import { addWaitTime } from "#shell/form/waitTime";
import type { WidgetFormRootModel } from "./models";
import { ButtonType, FormButtonKeyType } from "./vocabulary";

/**
 * The keys are the names under `this.state`, and the type of that state is derived from this
 * table. A model that a method here wants to read has to be added first, and where a list of
 * fields is given, the field as well.
 */
const mirrors = {
  widgetFormScreenModel: mirror(ModelType.WIDGET_FORM_SCREEN_MODEL),
  widgetFormModel: mirror(ModelType.WIDGET_FORM_MODEL, ["formSendButtonRequested", "sendCodeRequested"]),
  widgetRootModel: mirror<WidgetFormRootModel>(ModelType.WIDGET_ROOT_MODEL),
  widgetFormTimerModel: mirror(ModelType.WIDGET_FORM_TIMER_MODEL),
  pokerWidgetLocalizationModel: mirrorWidgets(ModelType.POKER_WIDGET_LOCALIZATION_MODEL, ["localeKey"]),
  pokerWidgetClientModel: mirrorWidgets(ModelType.POKER_WIDGET_CLIENT_MODEL, [
    "countries",
    "affiliateBonusCode",
    "lobbyOptions",
  ]),
  pokerWidgetCurrenciesModel: mirrorWidgets(ModelType.POKER_WIDGET_CURRENCIES_MODEL, ["currencyList"]),
};

/** Most labels hold no markup, and a form of only those does without the sanitizer. */
const ServerText = lazyView(() => import("#shell/views/ServerText"), "ServerText");

const waitTexts = { waitTime: "w-form-resend-wait-time", template: "w-form-resend-button-wait-template" };

/** The part of the form's view that all fields share: the frame with label and error, and the buttons. */
export abstract class FrameView extends WidgetBaseRootContainer<object, Mirrored<typeof mirrors>> {
  override models() {
    return mirrors;
  }

  protected get screen() {
    return this.state.widgetFormScreenModel;
  }

  /**
   * A key that the scheme doesn't describe gets a descriptor with nothing but its name, so callers
   * can take it apart without a check.
   */
  protected getField(key: string): FieldDescriptor {
    return this.screen.parameters[key] ?? { name: key };
  }

  // Labels

  protected useLabel(_key: string): boolean {
    return true;
  }

  /**
   * The order decides. A rules box with a link wins over all else, then the fixed text for
   * `password_confirm`, then the pattern for a repeated field: with the label "Email" it puts
   * "Email" in place 0 of `w-form-confirm`. An empty label counts as none and gives way to the
   * key.
   */
  protected getLabel(key: string): VNode | string {
    const { label, confirmField } = this.getField(key);
    const text = label || key;
    if (this.hasRulesLink(key)) return this.renderRulesLink(text);
    if (key === "password_confirm") return this.getLocalizedText("w-form-password-confirm");
    if (confirmField) return this.getLocalizedText("w-form-confirm", { 0: text });
    return key === "agreement" ? this.getLabelAgreement(text) : text;
  }

  protected getLabelAgreement(label: string): VNode | string {
    return label;
  }

  protected hasRulesLink(key: string): boolean {
    const isRulesBox = this.getField(key).subtype === AttrSubTypeType.RULES_CONFIRMATION;
    return isRulesBox && Boolean(this.getScopeParam(ParamType.useLinkFromRulesConfirmationCheckBox));
  }

  protected renderRulesLink(text: string): VNode {
    const Panel = this.getPrototypeComponent(BaseContainerType.Panel);
    return (
      <Panel
        key="rulesConfirmationLink"
        className="rulesConfirmationLink"
        role="link"
        tabIndex={0}
        onTouchTap={this.openRules}
      >
        {text}
      </Panel>
    );
  }

  /**
   * Held in a field as an arrow function, because the panel gets it as a handler and calls it
   * without the view.
   */
  private openRules = (): void => {
    const url = this.state.pokerWidgetClientModel.lobbyOptions?.customOptions.termsUseUrl;
    // The test comes before `String`, which would turn a missing address into the text
    // "undefined".
    this.openLink(url ? String(url) : null);
  };

  private openLink = (url: string | null): void =>
    this.sendWidgetsScopeNotification(NotificationType.OPEN_LINK, { url });

  /** In the native client a link would put its page in the form's place, with no way back. */
  protected renderText(text: VNode | string): VNode {
    if (typeof text !== "string") return text;
    // Text with neither a tag nor an entity can be drawn as it is: "Name" becomes a plain span,
    // while "Terms &amp; rules" has an ampersand and needs `ServerText`.
    if (!/[<&]/.test(text)) return <span key="text">{text}</span>;
    const isInClient = this.getWidgetsScopeParam(ParamType.wrapper) === PlatformType.QT;
    return <ServerText key="text" html={text} onOpenLink={isInClient ? this.openLink : undefined} />;
  }

  /** The mark is for the eye; the control itself says that it is required. */
  protected renderLabel(label: VNode | string, isRequired?: boolean): ComponentChildren {
    if (!label) return null;
    const mark = (
      <span key="required" className="required" aria-hidden="true">
        {this.getLocalizedText("w-form-required")}
      </span>
    );
    // The parts are returned as an array, so each has a key of its own. For a field that isn't
    // required the first entry is false or undefined, which Preact leaves out.
    return [isRequired && mark, this.renderText(label)];
  }

  // Frames

  protected getError(key: string): string | undefined {
    return this.screen.errors[key];
  }

  /**
   * An error may be known before it's time to show it, so both the flag of the whole form and a
   * text for this field are needed.
   */
  protected showsError(key: string): boolean {
    return this.screen.showError && Boolean(this.getError(key));
  }

  /** A button of the scheme that is named like the field stands beside its control. */
  protected renderFormField(
    key: string,
    control: ComponentChildren,
    { className, ...props }: PropsOf<"FORM_FIELD">,
  ): VNode {
    const FormField = this.getPrototypeComponent(ContainerType.FORM_FIELD);
    const { required, label } = this.getField(key);
    const hasButton = this.screen.formButtons.includes(key);
    const showError = this.showsError(key);
    // `props` is spread last, so a caller can replace `required`, `showError` or `useLabel` for
    // its kind of field. `controlLabel` takes the bare label, as the drawn one may be a node with
    // a mark in it. The error is drawn here in the frame, and `showErrorInControl` is off so that
    // it isn't asked for twice.
    return (
      <FormField
        key={key}
        className={classNames(
          `${this.props.baseClassName}__form_field`,
          className,
          key,
          hasButton && "hasButton",
        )}
        label={this.renderLabel(this.getLabel(key), required)}
        useLabel={this.useLabel(key)}
        controlLabel={label || key}
        error={showError && this.renderText(this.getError(key)!)}
        showErrorInControl={false}
        {...{ showError, required, ...props }}
      >
        {control}
        {hasButton && this.renderButtonItem(key)}
      </FormField>
    );
  }

  // Buttons

  protected renderButton(key: string, className: string, props: PropsOf<"SIMPLE_BUTTON">): VNode {
    const Button = this.getPrototypeComponent(ContainerType.SIMPLE_BUTTON);
    // The button's own theme is laid over that of `sendForm`, and both over the caller's props.
    // The class name follows after all of these, so a theme can't remove it.
    const theme = { ...this.getComponentTheme("sendForm"), ...this.getComponentTheme(key) };
    return (
      <Button
        key={key}
        tabIndex={0}
        {...props}
        {...theme}
        className={classNames("widget-form-button", className)}
      />
    );
  }

  /**
   * Zero stands for a button without a timer as well as for one whose time is up; neither holds
   * the button back.
   */
  private getSecondsLeft(key: string): number {
    return this.state.widgetFormTimerModel.buttonsResendTimers[key]?.resendWaitTime ?? 0;
  }

  protected getButtonClassName(_key: string): string {
    return "send-form";
  }

  protected getButtonText(key: string): string {
    // An empty `value` falls back to the key here, whereas the label sent to analytics keeps an
    // empty one.
    return addWaitTime(this, this.screen.buttons[key]?.value || key, waitTexts, this.getSecondsLeft(key));
  }

  protected getButtonDisabled(key: string): boolean {
    const isBusy = this.state.widgetFormModel.formSendButtonRequested.includes(key);
    // One reason is enough. A button that the scheme allows and that isn't being sent still stays
    // disabled while, say, 12 seconds are left, and opens at 0.
    return Boolean(this.screen.buttons[key]?.disabled) || isBusy || this.getSecondsLeft(key) > 0;
  }

  protected renderButtonItem(key: string): VNode {
    const isMain = this.screen.buttons[key]?.type === ButtonType.SEND_FORM;
    // A button whose type isn't `SEND_FORM`, or that the scheme doesn't describe, is marked as a
    // side action.
    return this.renderButton(key, classNames(this.getButtonClassName(key), !isMain && "side-action"), {
      text: this.getButtonText(key),
      disabled: this.getButtonDisabled(key),
      onTouchTap: bindCache(this, this.clickButton, key),
    });
  }

  private clickButton(key: string): void {
    // The event is counted for each tap, before the form has decided whether anything can be sent.
    this.sendWidgetsScopeNotification(NotificationType.PW_ANALYTIC_SEND_EVENT, {
      hitType: AnalyticsHitType.EVENT,
      eventCategory: AnalyticsEventCategory.FORM,
      eventAction: AnalyticsEventAction.SUBMIT,
      eventLabel: `${AnalyticsEventLabel.REGISTRATION_EVENT}: ${this.screen.buttons[key]?.value ?? key}`,
    });
    this.sendScopeNotification(NotificationType.W_FORM_CLICK_BUTTON, key);
  }

  protected renderSendCodesButton(): VNode {
    const secondsLeft = this.getSecondsLeft(FormButtonKeyType.SEND_CODE_TIMER_KEY);
    // This button has a fixed timer key of its own rather than a field's, so its wait doesn't
    // touch the form's other buttons. While a code is being requested it's disabled too, even with
    // no seconds left.
    return this.renderButton("sendCodeActivation", "send-codes side-action", {
      text: addWaitTime(this, this.getLocalizedText("w-form-resend-codes"), waitTexts, secondsLeft),
      disabled: secondsLeft > 0 || this.state.widgetFormModel.sendCodeRequested,
      onTouchTap: this.sendCode,
    });
  }

  private sendCode = (): void => this.sendScopeNotification(NotificationType.W_FORM_SEND_CODE);
}
