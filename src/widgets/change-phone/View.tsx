import type { ComponentChildren, VNode } from "preact";
import { classNames } from "#framework/view/classNames";
import { PermanentWidgetContainer } from "#framework/widget/PermanentWidgetContainer";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import * as ScreenType from "#registry/ScreenType";
import type { CountryInfoData } from "#services/records";
import { ChangePhoneState } from "./models";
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

/** The form: the current number, the new one, and in the second step the codes. */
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

  // What may be done

  private get screen() {
    return this.state.pokerWidgetChangePhoneScreenModel;
  }

  private isValidateCodesState(): boolean {
    return this.screen.state === ChangePhoneState.VALIDATE_CODES;
  }

  private allowSpinner(): boolean {
    const { changePhoneRequested, validateCodesRequested } = this.state.pokerWidgetChangePhoneModel;
    return !this.screen.screenReady || changePhoneRequested || validateCodesRequested;
  }

  private allowEdit(): boolean {
    return !this.allowSpinner();
  }

  private isPopup(): boolean {
    return this.getScopeParam(ParamType.screenType) === ScreenType.POPUP;
  }

  private hasResendTime(): boolean {
    return this.state.pokerWidgetChangePhoneTimerModel.resendWaitTime > 0;
  }

  private enableSendCodes(): boolean {
    const isWaiting = this.isValidateCodesState() && this.hasResendTime();
    const { changePhoneRequested } = this.state.pokerWidgetChangePhoneModel;
    return Boolean(this.screen.newNumber) && !changePhoneRequested && !isWaiting;
  }

  private enableValidateCodes(): boolean {
    const { newPhoneCode, oldPhoneCode, currentNumber } = this.screen;
    return Boolean(newPhoneCode && (oldPhoneCode || !currentNumber));
  }

  // Fields

  private renderField({ name, label, error, isReadOnly }: Field, control: ComponentChildren): VNode {
    const text = this.getLocalizedText("pw-change-phone-label-template", { 0: this.getLocalizedText(label) });
    return (
      // biome-ignore lint/a11y/noLabelWithoutControl: the control is one of the kit's
      <label className={classNames("field-block", name, error && "has-error", isReadOnly && "not-editable")}>
        <div className="field-label">
          <div className="field-label-content">
            <div className="field-label-text">
              <span>{text}</span>
            </div>
          </div>
        </div>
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

  private renderInputField(field: Field, value: string, notice?: string): VNode {
    const InputField = this.getPrototypeComponent(BaseContainerType.InputField);
    const change = (event: Event) =>
      this.sendScopeNotification(notice!, (event.target as HTMLInputElement).value);
    return this.renderField(
      { ...field, name: `input-text-field ${field.name}`, isReadOnly: !notice },
      <InputField
        value={value}
        maxLength={notice && this.getScopeParam(ParamType.codeLength)}
        autocomplete={notice && "one-time-code"}
        tabIndex={0}
        disable={!this.allowEdit()}
        readOnly={!notice}
        onChange={notice ? change : undefined}
      />,
    );
  }

  private renderCurrentPhoneNumber(): VNode {
    const { currentNumber, errors } = this.screen;
    return this.renderInputField(
      { name: "current-number", label: "pw-change-phone-old-number", error: errors?.currentNumber },
      currentNumber || this.getLocalizedText("pw-change-phone-empty-field"),
    );
  }

  private renderCountrySelector(): VNode {
    const countries = this.state.pokerWidgetClientModel?.countries ?? [];
    const allowed = countries.filter(({ registrationEnabled }) => registrationEnabled);
    const SelectBox = this.getPrototypeComponent(BaseContainerType.SelectBox_deprecated);
    const change = (event: Event) => {
      const id = Number.parseInt((event.target as HTMLSelectElement).value, 10);
      this.sendScopeNotification(NotificationType.WA_CH_PH_CHANGE_COUNTRY_ID, Number.isNaN(id) ? "" : id);
    };
    return this.renderField(
      { name: "selectbox-field country", label: "pw-change-phone-country" },
      <SelectBox
        value={this.screen.countryId}
        items={["", ...allowed.map(({ id }) => id)]}
        formatItemText={(id: number | "") =>
          this.getParam(ParamType.countriesHelper).getCountryById(countries, id || 0)?.name ?? ""
        }
        tabIndex={0}
        disable={!this.allowEdit()}
        onChange={change}
      />,
    );
  }

  private renderNewPhoneNumber(): VNode {
    const { newNumber, countryId, errors } = this.screen;
    const isReadOnly = this.isValidateCodesState();
    const countries = this.state.pokerWidgetClientModel?.countries ?? [];
    const TelephoneInput = this.getPrototypeComponent(BaseContainerType.TelephoneInput);
    const change = (text: string) =>
      this.sendScopeNotification(NotificationType.WA_CH_PH_CHANGE_NEW_PHONE_NUMBER, text);
    const content = isReadOnly
      ? { value: newNumber.replace(/[^\d+]/g, "") }
      : { value: newNumber, country: countryId || undefined, onChange: change };
    return this.renderField(
      {
        name: "input-text-field telephone-input new-number",
        label: "pw-change-phone-new-number",
        error: errors?.phoneNumber,
        isReadOnly,
      },
      <TelephoneInput
        autoFocus
        tabIndex={0}
        disabled={!this.allowEdit()}
        readOnly={isReadOnly}
        countriesData={this.getParam(ParamType.countriesHelper).getCountriesData(countries)}
        {...content}
      />,
    );
  }

  private renderCodes(): ComponentChildren {
    if (!this.isValidateCodesState()) return null;
    const { currentNumber, oldPhoneCode, newPhoneCode, errors } = this.screen;
    return [
      <div key="before" className="sections-divider" />,
      currentNumber &&
        this.renderInputField(
          {
            name: "small current-number-verify-code",
            label: "pw-change-phone-old-phone-code",
            error: errors?.oldPhoneCode,
          },
          oldPhoneCode,
          NotificationType.WA_CH_PH_CHANGE_OLD_PHONE_CODE,
        ),
      this.renderInputField(
        {
          name: "small new-number-verify-code",
          label: "pw-change-phone-new-phone-code",
          error: errors?.newPhoneCode,
        },
        newPhoneCode,
        NotificationType.WA_CH_PH_CHANGE_NEW_PHONE_CODE,
      ),
      <div key="after" className="sections-divider" />,
    ];
  }

  // Buttons

  private getSendButtonText(): string {
    if (!this.isValidateCodesState()) return this.getLocalizedText("pw-change-phone-send-codes");
    const resend = this.getLocalizedText("pw-change-phone-resend-codes");
    if (!this.hasResendTime()) return resend;
    const { resendWaitTime } = this.state.pokerWidgetChangePhoneTimerModel;
    const time = this.getParam(ParamType.dataFormatter).formatTime(resendWaitTime);
    const wait = this.getLocalizedText("pw-change-phone-resend-wait-time", { 0: time });
    return this.getLocalizedText("pw-change-phone-resend-button-wait-template", { 0: resend, 1: wait });
  }

  private renderButton(name: string, text: string, notice: string, isEnabled = true): VNode {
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

  private renderButtons(): VNode {
    const confirm = this.getLocalizedText("pw-change-phone-confirm");
    const cancel = this.getLocalizedText("pw-change-phone-cancel");
    return (
      <div className="buttons-holder">
        {this.renderButton(
          "send-codes",
          this.getSendButtonText(),
          NotificationType.WA_CH_PH_SEND_NEW_PHONE,
          this.enableSendCodes(),
        )}
        {this.renderButton(
          "confirm",
          confirm,
          NotificationType.WA_CH_PH_SEND_CODES,
          this.enableValidateCodes(),
        )}
        {this.isPopup() && this.renderButton("cancel", cancel, NotificationType.WA_CH_PH_CANCEL)}
      </div>
    );
  }

  private renderContent(): VNode {
    const ScrollPanel = this.getPrototypeComponent(BaseContainerType.ScrollPanel);
    return (
      <div className="poker-widget-change-phone-content">
        <ScrollPanel>
          {this.isPopup() && <div className="title">{this.getLocalizedText("pw-change-phone-title")}</div>}
          <div className="change-phone-fields">
            {this.renderCurrentPhoneNumber()}
            {this.getScopeParam(ParamType.useCountySelector) && this.renderCountrySelector()}
            {this.renderNewPhoneNumber()}
            {this.renderCodes()}
          </div>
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
