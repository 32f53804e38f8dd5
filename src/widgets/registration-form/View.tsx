import type { ComponentChildren, VNode } from "preact";
import { classNames } from "#framework/view/classNames";
import type { PropsOf } from "#framework/view/components";
import { type Mirrored, mirror, mirrorWidgets } from "#framework/view/mirror";
import { WidgetBaseRootContainer } from "#framework/widget/WidgetBaseRootContainer";
import * as ContainerType from "#registry/ContainerType";
import * as FormState from "#registry/codes/FormState";
import type { DefaultValue, ForcedParameters, FormProps } from "#registry/codes/formContract";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import * as WidgetType from "#registry/WidgetType";
import { renderWidgetPage } from "#shell/views/renderWidgetPage";
import { getBaseAction, getDefaultValues, lockedBonusCode } from "./form";
import "./styles.css";

const mirrors = {
  widgetRegistrationModel: mirror(ModelType.WIDGET_REGISTRATION_MODEL),
  pokerWidgetLocalizationModel: mirrorWidgets(ModelType.POKER_WIDGET_LOCALIZATION_MODEL, [
    "localeList",
    "localeKey",
  ]),
};

interface RegistrationProps {
  /** For the language selector. */
  customSelectProps?: PropsOf<"SELECT">;
}

/** The page around the form, with a choice of languages in its first act. */
export class WidgetRegistrationContainer extends WidgetBaseRootContainer<
  RegistrationProps,
  Mirrored<typeof mirrors>
> {
  static override defaultProps = {
    ...WidgetBaseRootContainer.defaultProps,
    t: ContainerType.WIDGET_REGISTRATION_CONTAINER,
    baseClassName: "test",
  };

  override models() {
    return mirrors;
  }

  protected get registration() {
    return this.state.widgetRegistrationModel;
  }

  // The form

  protected generateDefaultValues(): DefaultValue[] {
    return getDefaultValues(this.registration);
  }

  protected generateForceParameters(): ForcedParameters[] {
    const isLocked = this.getParentScopeParam(ParamType.readOnlyAffiliateCodeIfCodeFromGetParams);
    return isLocked && this.registration.affiliate ? [lockedBonusCode] : [];
  }

  protected getWidgetFormProps(): Partial<FormProps> | undefined {
    const { readyForRegistration, auth, authRequested, login, reCaptchaSiteKey } = this.registration;
    if (!readyForRegistration) return undefined;
    return {
      baseAction: getBaseAction(this.registration),
      auth,
      authRequested,
      login,
      reCaptchaSiteKey,
      defaultValues: this.generateDefaultValues(),
      forceParameters: this.generateForceParameters(),
      disablePasswordConfirmation: this.getParentScopeParam(ParamType.disablePasswordConfirmation),
      include: "promotion",
    };
  }

  protected renderAfterWidgetFormChildren(): VNode[] {
    return [];
  }

  protected renderWidgetFormContainer(): VNode | null {
    const widgetProps = this.getWidgetFormProps();
    if (!widgetProps) return null;
    const widgetKey = this.getScopeParam(ParamType.formWidgetKey);
    return (
      <div key="widget-form" className="widget-form">
        {window.pokerWidgets?.render(WidgetType.FORM, { widgetKey, widgetProps })}
        {this.renderAfterWidgetFormChildren()}
      </div>
    );
  }

  // The language

  /** Another language brings the first act anew, so later acts don't offer one. */
  protected showLanguageSelector(): boolean {
    return (
      this.getParentScopeParam(ParamType.supportChangeLocale) &&
      this.registration.registrationState === FormState.START
    );
  }

  protected getLanguageText(): boolean {
    return false;
  }

  protected useArrow(): boolean {
    return true;
  }

  protected getRegistrationCustomSelectProps() {
    return this.props.customSelectProps;
  }

  protected onLanguageSelectHandler = (locale: string): void =>
    this.sendWidgetsScopeNotification(NotificationType.POKER_WIDGET_CHANGE_LOCALE, { locale });

  protected renderLanguageSelector(): VNode {
    const Selector = this.getPrototypeComponent(ContainerType.LANGUAGE_SELECTOR_CONTAINER);
    const { localeList, localeKey } = this.state.pokerWidgetLocalizationModel;
    return (
      <Selector
        key="language"
        className={`${this.props.baseClassName}__button`}
        useArrow={this.useArrow()}
        useText={this.getLanguageText()}
        localeList={localeList}
        value={localeKey}
        onSelectHandler={this.onLanguageSelectHandler}
        customSelectProps={this.getRegistrationCustomSelectProps()}
        {...this.getComponentTheme("language")}
      />
    );
  }

  // The page

  protected allowSpinner(): boolean {
    return this.registration.authRequested;
  }

  protected renderContentChildren(): ComponentChildren {
    return [this.showLanguageSelector() && this.renderLanguageSelector(), this.renderWidgetFormContainer()];
  }

  protected renderContent(): VNode {
    return (
      <div className="widget-registration-content">
        {this.renderContentChildren()}
        {this.allowSpinner() && <div key="spinner" className="poker-widget-spinner" />}
      </div>
    );
  }

  override render(): VNode {
    return renderWidgetPage(
      this,
      classNames("widget-registration", this.allowSpinner() && "spinner-showed"),
      this.renderContent(),
    );
  }
}
