import type { ComponentChildren, VNode } from "preact";
import { classNames } from "#framework/view/classNames";
import { PermanentWidgetContainer } from "#framework/widget/PermanentWidgetContainer";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import * as ScreenType from "#registry/ScreenType";
import type { CountryInfoData } from "#services/records";
import { ChangePhoneState, hasCodes, toPlainNumber } from "./models";
import "./styles.css";

interface ChangePhoneViewState {
  pokerWidgetChangePhoneScreenModel: {
    screenReady: boolean;
    currentNumber: string;
    newNumber: string;
    oldPhoneCode: string;
    newPhoneCode: string;
    state: string | null;
    countryId: number | "";
    errors: Record<string, string> | null;
  };
  pokerWidgetChangePhoneModel: { changePhoneRequested: boolean; validateCodesRequested: boolean };
  pokerWidgetChangePhoneTimerModel: { resendWaitTime: number };
  pokerWidgetClientModel: { countries: CountryInfoData[] | null } | null;
}

interface Field {
  /** Its further classes. */
  name: string;
  label: string;
  error?: string;
  isReadOnly?: boolean;
}

/**
 * The form: the current number, the new one, and in the second step the codes. Each block and each condition is an
 * operation of its own, so that a skin moves or hides a block by overriding one.
 */
export class PokerWidgetChangePhoneContainer extends PermanentWidgetContainer<object, ChangePhoneViewState> {
  override models() {
    return {
      pokerWidgetChangePhoneScreenModel: {
        model: ModelType.POKER_WIDGET_CHANGE_PHONE_SCREEN_MODEL,
        scope: true,
        fields: [
          "screenReady",
          "currentNumber",
          "newNumber",
          "oldPhoneCode",
          "newPhoneCode",
          "state",
          "countryId",
          "errors",
        ],
      },
      pokerWidgetChangePhoneModel: {
        model: ModelType.POKER_WIDGET_CHANGE_PHONE_MODEL,
        scope: true,
        fields: ["changePhoneRequested", "validateCodesRequested"],
      },
      pokerWidgetChangePhoneTimerModel: {
        model: ModelType.POKER_WIDGET_CHANGE_PHONE_TIMER_MODEL,
        scope: true,
        fields: ["resendWaitTime"],
      },
      pokerWidgetClientModel: {
        model: ModelType.POKER_WIDGET_CLIENT_MODEL,
        scope: this.getWidgetsScopeName(),
        fields: ["countries"],
      },
    };
  }

  protected get screen() {
    return this.state.pokerWidgetChangePhoneScreenModel;
  }

  protected get countries(): CountryInfoData[] {
    return this.state.pokerWidgetClientModel?.countries ?? [];
  }

  // What is shown

  protected isChangePhoneState(): boolean {
    return this.screen.state === ChangePhoneState.PHONE_CHANGE;
  }

  protected isValidateCodesState(): boolean {
    return this.screen.state === ChangePhoneState.VALIDATE_CODES;
  }

  protected isReady(): boolean {
    return this.screen.screenReady;
  }

  protected isPopup(): boolean {
    return this.getScopeParam(ParamType.screenType) === ScreenType.POPUP;
  }

  protected allowSpinner(): boolean {
    const { changePhoneRequested, validateCodesRequested } = this.state.pokerWidgetChangePhoneModel;
    return !this.isReady() || changePhoneRequested || validateCodesRequested;
  }

  protected allowTitle(): boolean {
    return this.isPopup();
  }

  protected allowUseLabel(): boolean {
    return true;
  }

  protected allowCountrySelector(): boolean {
    return Boolean(this.getScopeParam(ParamType.useCountySelector));
  }

  protected allowOldPhoneCode(): boolean {
    return Boolean(this.screen.currentNumber) && this.isValidateCodesState();
  }

  protected allowNewPhoneCode(): boolean {
    return this.isValidateCodesState();
  }

  protected allowValidateCodes(): boolean {
    return true;
  }

  protected allowCancelButton(): boolean {
    return this.isPopup();
  }

  // What may be done

  protected allowEdit(): boolean {
    return !this.allowSpinner();
  }

  protected editableNewNumber(): boolean {
    return this.isChangePhoneState();
  }

  protected hasResendTime(): boolean {
    return this.state.pokerWidgetChangePhoneTimerModel.resendWaitTime > 0;
  }

  protected enableSendCodes(): boolean {
    const isWaiting = this.isValidateCodesState() && this.hasResendTime();
    const { changePhoneRequested } = this.state.pokerWidgetChangePhoneModel;
    return Boolean(this.screen.newNumber) && !changePhoneRequested && !isWaiting;
  }

  protected enableValidateCodes(): boolean {
    return hasCodes(this.screen);
  }

  // Kinds of fields

  protected renderField({ name, label, error, isReadOnly }: Field, control: ComponentChildren): VNode {
    const text = this.getLocalizedText("pw-change-phone-label-template", { 0: this.getLocalizedText(label) });
    return (
      // biome-ignore lint/a11y/noLabelWithoutControl: the control is one of the kit's
      <label className={classNames("field-block", name, error && "has-error", isReadOnly && "not-editable")}>
        {this.allowUseLabel() && (
          <div className="field-label">
            <div className="field-label-content">
              <div className="field-label-text">
                <span>{text}</span>
              </div>
            </div>
          </div>
        )}
        <div className="field-value">
          <div className="field-value-content">{control}</div>
        </div>
        {error && (
          <div className="field-error" role="alert">
            <div className="field-error-content">
              <div className="field-error-text">
                <div className="field-error-text-content">
                  <span>{error}</span>
                </div>
              </div>
            </div>
          </div>
        )}
      </label>
    );
  }

  protected renderInputField(field: Field, props: object): VNode {
    const InputField = this.getPrototypeComponent(BaseContainerType.InputField);
    return this.renderField(
      { ...field, name: `input-text-field ${field.name}` },
      <InputField tabIndex={0} disable={!this.allowEdit()} readOnly={field.isReadOnly} {...props} />,
    );
  }

  protected renderCodeField(code: "oldPhoneCode" | "newPhoneCode", field: Field, notice: string): VNode {
    return this.renderInputField(
      { ...field, name: `small ${field.name}`, error: this.screen.errors?.[code] },
      {
        value: this.screen[code],
        maxLength: this.getScopeParam(ParamType.codeLength),
        autocomplete: "one-time-code",
        onChange: (event: Event) =>
          this.sendScopeNotification(notice, (event.target as HTMLInputElement).value),
      },
    );
  }

  protected renderTelephoneInputField(field: Field, props: object): VNode {
    const TelephoneInput = this.getPrototypeComponent(BaseContainerType.TelephoneInput);
    return this.renderField(
      { ...field, name: `input-text-field telephone-input ${field.name}` },
      <TelephoneInput
        autoFocus
        tabIndex={0}
        disabled={!this.allowEdit()}
        readOnly={field.isReadOnly}
        countriesData={this.getParam(ParamType.countriesHelper).getCountriesData(this.countries)}
        {...props}
      />,
    );
  }

  protected renderSelectBox(field: Field, props: object): VNode {
    const SelectBox = this.getPrototypeComponent(BaseContainerType.SelectBox_deprecated);
    return this.renderField(
      { ...field, name: `selectbox-field ${field.name}` },
      <SelectBox tabIndex={0} disable={!this.allowEdit()} {...props} />,
    );
  }

  // Fields

  protected renderCurrentPhoneNumber(): VNode {
    const { currentNumber, errors } = this.screen;
    return this.renderInputField(
      {
        name: "current-number",
        label: "pw-change-phone-old-number",
        error: errors?.currentNumber,
        isReadOnly: true,
      },
      { value: currentNumber || this.getLocalizedText("pw-change-phone-empty-field") },
    );
  }

  protected getFormatCountryText(id: number | ""): string {
    return this.getParam(ParamType.countriesHelper).getCountryById(this.countries, id || 0)?.name ?? "";
  }

  protected renderCountrySelector(): VNode {
    const allowed = this.countries.filter(({ registrationEnabled }) => registrationEnabled);
    const onChange = (event: Event) => {
      const id = Number.parseInt((event.target as HTMLSelectElement).value, 10);
      this.sendScopeNotification(NotificationType.WA_CH_PH_CHANGE_COUNTRY_ID, Number.isNaN(id) ? "" : id);
    };
    return this.renderSelectBox(
      { name: "country", label: "pw-change-phone-country" },
      {
        value: this.screen.countryId,
        items: ["", ...allowed.map(({ id }) => id)],
        formatItemText: (id: number | "") => this.getFormatCountryText(id),
        onChange,
      },
    );
  }

  protected renderNewPhoneNumber(): VNode {
    const { newNumber, countryId, errors } = this.screen;
    const isReadOnly = !this.editableNewNumber();
    const onChange = (text: string) =>
      this.sendScopeNotification(NotificationType.WA_CH_PH_CHANGE_NEW_PHONE_NUMBER, text);
    return this.renderTelephoneInputField(
      { name: "new-number", label: "pw-change-phone-new-number", error: errors?.phoneNumber, isReadOnly },
      isReadOnly
        ? { value: toPlainNumber(newNumber) }
        : { value: newNumber, country: countryId || undefined, onChange },
    );
  }

  protected renderOldPhoneCode(): VNode {
    const field = { name: "current-number-verify-code", label: "pw-change-phone-old-phone-code" };
    return this.renderCodeField("oldPhoneCode", field, NotificationType.WA_CH_PH_CHANGE_OLD_PHONE_CODE);
  }

  protected renderNewPhoneCode(): VNode {
    const field = { name: "new-number-verify-code", label: "pw-change-phone-new-phone-code" };
    return this.renderCodeField("newPhoneCode", field, NotificationType.WA_CH_PH_CHANGE_NEW_PHONE_CODE);
  }

  protected renderFields(): VNode {
    const showsCodes = this.allowOldPhoneCode() || this.allowNewPhoneCode();
    return (
      <div className="change-phone-fields">
        {this.renderCurrentPhoneNumber()}
        {this.allowCountrySelector() && this.renderCountrySelector()}
        {this.renderNewPhoneNumber()}
        {showsCodes && <div className="sections-divider" />}
        {this.allowOldPhoneCode() && this.renderOldPhoneCode()}
        {this.allowNewPhoneCode() && this.renderNewPhoneCode()}
        {showsCodes && <div className="sections-divider" />}
      </div>
    );
  }

  // Buttons

  protected getSendButtonText(): string {
    if (this.isChangePhoneState()) return this.getLocalizedText("pw-change-phone-send-codes");
    const resend = this.getLocalizedText("pw-change-phone-resend-codes");
    if (!this.hasResendTime()) return resend;
    const { resendWaitTime } = this.state.pokerWidgetChangePhoneTimerModel;
    const time = this.getParam(ParamType.dataFormatter).formatTime(resendWaitTime);
    const wait = this.getLocalizedText("pw-change-phone-resend-wait-time", { 0: time });
    return this.getLocalizedText("pw-change-phone-resend-button-wait-template", { 0: resend, 1: wait });
  }

  protected renderButton(name: string, text: string, notice: string, isEnabled = true): VNode {
    const Button = this.getPrototypeComponent(BaseContainerType.SimpleButton_deprecated);
    return (
      <div className="button-wrapper">
        <Button
          className={`poker-widget-change-phone-button ${name}`}
          tabIndex={0}
          disable={!isEnabled}
          onTouchTap={() => this.sendScopeNotification(notice)}
        >
          {text}
        </Button>
      </div>
    );
  }

  protected renderButtons(): VNode {
    const send = this.getSendButtonText();
    const confirm = this.getLocalizedText("pw-change-phone-confirm");
    const cancel = this.getLocalizedText("pw-change-phone-cancel");
    return (
      <div className="buttons-holder">
        {this.renderButton(
          "send-codes",
          send,
          NotificationType.WA_CH_PH_SEND_NEW_PHONE,
          this.enableSendCodes(),
        )}
        {this.allowValidateCodes() &&
          this.renderButton(
            "confirm",
            confirm,
            NotificationType.WA_CH_PH_SEND_CODES,
            this.enableValidateCodes(),
          )}
        {this.allowCancelButton() && this.renderButton("cancel", cancel, NotificationType.WA_CH_PH_CANCEL)}
      </div>
    );
  }

  // The page

  protected renderContent(): VNode {
    const ScrollPanel = this.getPrototypeComponent(BaseContainerType.ScrollPanel);
    return (
      <div className="poker-widget-change-phone-content">
        <ScrollPanel>
          {this.allowTitle() && <div className="title">{this.getLocalizedText("pw-change-phone-title")}</div>}
          {this.renderFields()}
          {this.renderButtons()}
          {this.allowSpinner() && <div className="poker-widget-spinner" />}
        </ScrollPanel>
      </div>
    );
  }

  override render(): VNode {
    const Page = this.getWidgetsScopePrototypeComponent(BaseContainerType.PokerWidgetPageContainer);
    const className = classNames(
      "poker-widget-change-phone",
      this.allowSpinner() && "spinner-showed",
      this.isValidateCodesState() && "validate-codes",
    );
    return (
      <Page
        className={className}
        scopeName={this.getScopeName()}
        width={this.getScopeParam(ParamType.baseWidth)}
        height={this.getScopeParam(ParamType.baseHeight)}
      >
        {this.renderContent()}
      </Page>
    );
  }
}
