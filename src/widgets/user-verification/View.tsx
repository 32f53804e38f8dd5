import type { ComponentChildren, VNode } from "preact";
import { createRef } from "preact";
import type { FormError } from "#framework/requests/readFieldErrors";
import { classNames } from "#framework/view/classNames";
import type { PropsOf } from "#framework/view/components";
import type { FileInputFieldProps } from "#framework/view/FileInputField";
import type { Mirrored } from "#framework/view/mirror";
import { mirror, mirrorWidgets } from "#framework/view/mirror";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import type { CountryProps, Field, FormButton } from "#shell/form/FieldsContainer";
import { textOf } from "#shell/form/FieldsContainer";
import { FormContainer } from "#shell/form/FormContainer";
import type { Entries, FieldKey, FieldValue, FileKey } from "./fields";
import { catalogue, fileKeys, getFieldValue, noEntries, toDay } from "./fields";
import { VerificationState } from "./models";
import "./styles.css";

/** A file's content is large, and nothing draws it. */
const shownEntries = Object.keys(noEntries).filter(
  (name) => !/(Data|Image)$/.test(name),
) as (keyof Entries)[];

const mirrors = {
  pokerWidgetUserVerificationScreenModel: mirror(ModelType.POKER_WIDGET_USER_VERIFICATION_SCREEN_MODEL, [
    ...shownEntries,
    "screenReady",
    "state",
    "verified",
    "verifyRequest",
    "phoneCode",
    "errors",
    "showError",
  ]),
  pokerWidgetUserVerificationModel: mirror(ModelType.POKER_WIDGET_USER_VERIFICATION_MODEL),
  pokerWidgetUserVerificationTimerModel: mirror(ModelType.POKER_WIDGET_USER_VERIFICATION_TIMER_MODEL),
  pokerWidgetClientModel: mirrorWidgets(ModelType.POKER_WIDGET_CLIENT_MODEL, ["countries"]),
};

type VerificationViewState = Mirrored<typeof mirrors>;

type EntryKey = FieldKey | "phoneCode";

const resendTexts = {
  resend: "pw-user-ver-resend-codes",
  waitTime: "pw-user-ver-resend-wait-time",
  template: "pw-user-ver-resend-button-wait-template",
};

/** The fields that the skin asks for, then the code. Once the documents are sent, the form is only for reading. */
export class PokerWidgetUserVerificationContainer extends FormContainer<VerificationViewState> {
  protected readonly pageClassName = "poker-widget-user-verification";
  protected override readonly buttonClassName = "poker-widget-user-verification-button";
  private readonly message = createRef<HTMLParagraphElement>();
  private readonly end = createRef<HTMLDivElement>();

  override models() {
    return mirrors;
  }

  protected get screen() {
    return this.state.pokerWidgetUserVerificationScreenModel;
  }

  protected get keys(): FieldKey[] {
    return this.getScopeParam(ParamType.verificationFields);
  }

  protected get resendWaitTime(): number {
    return this.state.pokerWidgetUserVerificationTimerModel.resendWaitTime;
  }

  override onComponentMounted(): void {
    super.onComponentMounted();
    this.subscribeScopeModelChange(
      ModelType.POKER_WIDGET_USER_VERIFICATION_SCREEN_MODEL,
      this.showRefusedField,
    );
  }

  /** When the same field is refused once more, the state doesn't change. */
  private showRefusedField = ({ showError }: { showError?: boolean }): void => {
    const field = `[aria-describedby~="${this.errorLineId}"]`;
    if (showError) this.forceUpdate(() => document.querySelector(field)?.scrollIntoView({ block: "center" }));
  };

  /** In a long form the code comes below the screen, and the word that all is sent above it. */
  override componentDidUpdate(
    _props: object,
    { pokerWidgetUserVerificationScreenModel: previous }: VerificationViewState,
  ): void {
    if (previous.state === this.screen.state) return;
    const news = this.isValidateCodeState() ? this.end : this.message;
    news.current?.scrollIntoView({ block: "nearest" });
  }

  // How far the player is

  protected isReady(): boolean {
    return this.screen.screenReady;
  }

  protected isValidateCodeState(): boolean {
    return this.screen.state === VerificationState.VALIDATE_CODE;
  }

  protected isVerificationComplete(): boolean {
    return this.screen.state === VerificationState.COMPLETE;
  }

  protected isVerified(): boolean {
    return this.screen.verified;
  }

  /** Details that were read before the documents arrived may come after, and not know of them. */
  protected isVerifyRequest(): boolean {
    return (this.screen.verifyRequest || this.isVerificationComplete()) && !this.isVerified();
  }

  protected hasResendTime(): boolean {
    return this.resendWaitTime > 0;
  }

  protected isFileRead(): boolean {
    return fileKeys.some((key) => this.screen[`${key}Read`]);
  }

  protected verifyRequested(): boolean {
    return this.state.pokerWidgetUserVerificationModel.verifyRequested;
  }

  protected validateCodeRequested(): boolean {
    return this.state.pokerWidgetUserVerificationModel.validateCodeRequested;
  }

  // What is shown

  protected override isBusy(): boolean {
    return this.verifyRequested() || this.validateCodeRequested();
  }

  protected override allowSpinner(): boolean {
    return !this.isReady() || this.isFileRead() || this.isBusy();
  }

  protected allowMessage(): boolean {
    return this.isVerified() || this.isVerifyRequest();
  }

  protected allowErrors(): boolean {
    return !this.isVerified() && !this.isVerifyRequest();
  }

  protected allowFields(): boolean {
    return true;
  }

  protected override isCodeStep(): boolean {
    return this.isValidateCodeState();
  }

  protected allowValidateCodeFields(): boolean {
    return this.isValidateCodeState();
  }

  protected allowButtons(): boolean {
    return true;
  }

  protected allowHaveCodeButton(): boolean {
    return this.getScopeParam(ParamType.use2FA) && !this.isValidateCodeState() && !this.allowMessage();
  }

  protected allowCancelRequestButton(): boolean {
    return this.getScopeParam(ParamType.use2FA);
  }

  protected allowConfirmButton(): boolean {
    return true;
  }

  protected allowCloseButton(): boolean {
    return this.isPopup();
  }

  // What may be done

  protected enableVerification(): boolean {
    return this.isReady() && !this.verifyRequested() && !this.isVerificationComplete();
  }

  protected override allowEdit(): boolean {
    const isSent = this.isValidateCodeState() || this.isVerifyRequest() || this.isVerified();
    return super.allowEdit() && this.enableVerification() && !isSent;
  }

  protected enableSendCodes(): boolean {
    const isWaiting = this.isValidateCodeState() && this.hasResendTime();
    const lacksRules = this.keys.includes("rulesConfirm") && !this.getFieldValue("rulesConfirm");
    return !isWaiting && !lacksRules && !this.isVerified() && !this.isVerifyRequest();
  }

  protected enableConfirm(): boolean {
    return Boolean(this.screen.phoneCode) && !this.isVerificationComplete();
  }

  protected enableCancelRequest(): boolean {
    return this.isValidateCodeState();
  }

  // Texts

  protected getTextError({ key, text, type = "" }: FormError): string {
    return text ?? this.getLocalizedText(type, { 0: this.getLabelText(key) });
  }

  protected getMessageText(): string {
    return this.getLocalizedText(
      this.isVerified() ? "pw-user-ver-verified-message" : "pw-user-ver-request-sent-message",
    );
  }

  protected getSendButtonText(): string {
    return this.isValidateCodeState()
      ? this.getResendText(resendTexts, this.resendWaitTime)
      : this.getLocalizedText("pw-user-ver-send");
  }

  // What a field holds

  protected getFieldValue(key: FieldKey): FieldValue {
    return getFieldValue(this.screen, key);
  }

  protected getCountry(): string {
    return String(this.getFieldValue("countryId"));
  }

  protected disabledField(key: FieldKey): boolean {
    return key in this.screen.defaultValues;
  }

  protected isFieldRequired(key: EntryKey): boolean {
    if (this.allowMessage()) return false;
    const setting = key === "confirmBankAccountNumber" ? "bankAccountNumber" : key;
    return key === "phoneCode" || Boolean(this.getScopeParam<boolean>(`${setting}Required`));
  }

  protected isAutoFocus(key: FieldKey): boolean {
    return key === "passportNum";
  }

  protected getLabelText(key: string): string {
    return this.getLocalizedText(`pw-user-ver-field-${key}`);
  }

  // What a skin may add to a field

  protected allowFieldLabel(_key: EntryKey): boolean {
    return true;
  }

  protected renderLabelDescription(_key: EntryKey): ComponentChildren {
    return null;
  }

  protected getFieldValueClassNames(_key: EntryKey): string {
    return "field-value";
  }

  /** Follows the control. */
  protected getFieldChildren(_key: EntryKey): ComponentChildren {
    return null;
  }

  protected getPlaceholderText(_key: FieldKey): string {
    return "";
  }

  protected getInputOptions(_key: FieldKey): PropsOf<"InputField"> {
    return {};
  }

  protected getSelectBoxOptions(_key: FieldKey): Partial<CountryProps> {
    return {};
  }

  /** Tells behind the label which files are taken. */
  protected getFormatText(_key: FileKey): string {
    return "";
  }

  protected getAcceptFormats(_key: FileKey): string[] | undefined {
    return undefined;
  }

  protected getMaxFileSize(_key: FileKey): number | undefined {
    return undefined;
  }

  protected getFileTabIndex(_key: FileKey): number | undefined {
    return undefined;
  }

  protected otherFileInputProps(_key: FileKey): FileInputFieldProps {
    return {};
  }

  /** A way to draw the field that goes before that of its kind. */
  protected getCustomRenderByKey(key: FieldKey): (() => VNode) | undefined {
    return key === "rulesConfirm" ? () => this.renderCheckField(key, "inverted-checkbox") : undefined;
  }

  // The kinds of fields

  protected getField(key: EntryKey): Field {
    return {
      className: `ver-form-field ${key}-field`,
      label: this.getLocalizedText("pw-user-ver-field-label-format", { 0: this.getLabelText(key) }),
      hideLabel: !this.allowFieldLabel(key),
      requiredMark: this.isFieldRequired(key) ? this.getLocalizedText("pw-user-ver-required") : undefined,
      errorId: this.getShownError()?.key === key ? this.errorLineId : undefined,
      description: this.renderLabelDescription(key),
      valueClassName: this.getFieldValueClassNames(key),
      appendix: this.getFieldChildren(key),
    };
  }

  private change(key: EntryKey, value: FieldValue): void {
    this.sendScopeNotification(NotificationType.WA_USER_VER_CHANGE_VALUE, { key, value });
  }

  protected renderTextField(key: FieldKey): VNode {
    return this.renderInputField(
      { ...this.getField(key), isReadOnly: this.disabledField(key) },
      {
        value: String(this.getFieldValue(key)),
        placeholder: this.getPlaceholderText(key),
        required: this.isFieldRequired(key),
        autoFocus: this.isAutoFocus(key),
        autocomplete: catalogue[key].autocomplete,
        inputMode: catalogue[key].inputMode,
        onChange: (event) => this.change(key, textOf(event)),
        ...this.getInputOptions(key),
      },
    );
  }

  protected renderDateField(key: FieldKey): VNode {
    const DatePicker = this.getPrototypeComponent(BaseContainerType.DatePickerComponent);
    const field = { ...this.getField(key), isGroup: true, isReadOnly: this.disabledField(key) };
    return this.renderField(
      field,
      <DatePicker
        name={key}
        label={field.label}
        value={toDay(this.getFieldValue(key))}
        tabIndex={0}
        readOnly={!this.getParam(ParamType.isTouchScreen)}
        popperPlacement="bottom-start"
        disabled={!this.allowEdit() || field.isReadOnly}
        onChangeValue={(date: Date | null) => this.change(key, date ?? "")}
      />,
    );
  }

  protected renderFileField(key: FileKey): VNode {
    const FileInput = this.getWidgetsScopePrototypeComponent(
      BaseContainerType.PokerWidgetFileInputFieldContainer,
    );
    const field = this.getField(key);
    const name = String(this.getFieldValue(key));
    return this.renderField(
      { ...field, label: `${field.label} ${this.getFormatText(key)}`.trim(), isGroup: true },
      <FileInput
        scopeName={this.getWidgetsScopeName()}
        fileInputKey={`user-verification-file-input-${key}`}
        label={this.getLabelText(key)}
        value={name}
        fileName={name || undefined}
        buttonText={this.getLocalizedText("pw-user-ver-upload")}
        emptyFileText={this.getLocalizedText("pw-user-ver-empty-file")}
        acceptFormats={this.getAcceptFormats(key)}
        maxFileSize={this.getMaxFileSize(key)}
        tabIndex={this.getFileTabIndex(key)}
        disabled={!this.allowEdit()}
        onChange={({ fileName }) => this.change(key, fileName)}
        onStartReadFile={(value) =>
          this.sendScopeNotification(NotificationType.WA_USER_VER_START_READ_FILE, { key, value })
        }
        onCompleteReadFile={(value) =>
          this.sendScopeNotification(NotificationType.WA_USER_VER_COMPLETE_READ_FILE, { key, value })
        }
        onReadFileError={(value) =>
          this.sendScopeNotification(NotificationType.WA_USER_VER_READ_FILE_ERROR, { key, value })
        }
        {...this.otherFileInputProps(key)}
      />,
    );
  }

  protected renderCheckField(key: FieldKey, className = "ver-form-field"): VNode {
    const checked = Boolean(this.getFieldValue(key));
    const props = { checked, onTouchTap: () => this.change(key, !checked) };
    return this.renderCheckBox(this.getLabelText(key), props, `${key}-field ${className}`);
  }

  protected renderCountrySelector(key: FieldKey): VNode {
    const countries = this.state.pokerWidgetClientModel.countries ?? [];
    return this.renderCountryField({ ...this.getField(key), className: "country" }, countries, {
      value: this.getCountry(),
      onChange: (id) => this.sendScopeNotification(NotificationType.WA_USER_VER_CHANGE_COUNTRY, id),
      ...this.getSelectBoxOptions(key),
    });
  }

  protected renderPhoneCodeField(): VNode {
    return this.renderCodeField(
      { ...this.getField("phoneCode"), className: "code-phoneCode", error: this.getErrorText() },
      {
        value: this.screen.phoneCode,
        readOnly: false,
        autoFocus: true,
        onChange: (event) => this.change("phoneCode", textOf(event)),
      },
    );
  }

  protected renderFieldByKey(key: FieldKey): VNode {
    const renderCustom = this.getCustomRenderByKey(key);
    if (renderCustom) return renderCustom();
    const { kind } = catalogue[key];
    if (kind === "date") return this.renderDateField(key);
    if (kind === "file") return this.renderFileField(key as FileKey);
    if (kind === "check") return this.renderCheckField(key);
    return kind === "country" ? this.renderCountrySelector(key) : this.renderTextField(key);
  }

  // Buttons

  protected renderSendButton(): VNode {
    return this.renderNoticeButton("send-codes", "pw-user-ver-send", NotificationType.WA_USER_VER_SEND_FORM, {
      text: this.getSendButtonText(),
      wrapperClassName: this.isValidateCodeState() ? "resend-button" : undefined,
      isEnabled: this.enableSendCodes(),
      isMain: !this.isValidateCodeState(),
      isWorking: this.verifyRequested(),
      isElsewhere: this.allowMessage(),
    });
  }

  protected renderCancelRequestButton(): VNode {
    return this.renderNoticeButton(
      "cancel-request-button",
      "pw-user-ver-cancel-request",
      NotificationType.WA_USER_VER_CANCEL_REQUEST,
      { isEnabled: this.enableCancelRequest(), isElsewhere: !this.enableCancelRequest() },
    );
  }

  protected renderConfirmButton(more?: Partial<FormButton>): VNode {
    return this.renderNoticeButton(
      "confirm-button",
      "pw-user-ver-confirm",
      NotificationType.WA_USER_VER_VALIDATE_CODE,
      {
        isEnabled: this.enableConfirm(),
        isMain: true,
        isWorking: this.validateCodeRequested(),
        ...more,
      },
    );
  }

  protected renderButtons(): VNode {
    return this.renderButtonRow(
      this.renderSendButton(),
      this.allowHaveCodeButton() && this.renderHaveCodeButton({ isEnabled: this.allowEdit() }),
      this.allowCancelRequestButton() && this.renderCancelRequestButton(),
      this.allowConfirmButton() && this.renderConfirmButton({ isElsewhere: true }),
      this.allowCloseButton() &&
        this.renderNoticeButton("close-button", "pw-user-ver-close", NotificationType.WA_USER_VER_SEND_CLOSE),
    );
  }

  // The page

  private getShownError(): FormError | undefined {
    return this.screen.showError ? this.screen.errors[0] : undefined;
  }

  protected getErrorText(): string | undefined {
    const error = this.getShownError();
    return error && this.getTextError(error);
  }

  protected renderErrors(): VNode {
    return this.renderErrorLine(this.getErrorText());
  }

  protected renderMessage(): VNode {
    return (
      <p className="message" role="status" ref={this.message}>
        {this.getMessageText()}
      </p>
    );
  }

  protected renderCodeBlock(): ComponentChildren {
    return [
      <div key="divider" className="sections-divider" />,
      this.renderDescription(this.getLocalizedText("pw-user-ver-code-description")),
      this.renderValidateCodeBlock(this.renderPhoneCodeField(), this.renderConfirmButton()),
    ];
  }

  /** When there is nothing more to do, only what was given stays in sight. */
  private getShownKeys(): FieldKey[] {
    return this.allowMessage() ? this.keys.filter((key) => this.getFieldValue(key)) : this.keys;
  }

  protected renderFields(): ComponentChildren {
    return [
      this.getShownKeys().map((key) => this.renderFieldByKey(key)),
      this.allowValidateCodeFields() && this.renderCodeBlock(),
      <div key="end" ref={this.end} />,
    ];
  }

  protected override getClassName(): string {
    return classNames(super.getClassName(), this.screen.state);
  }

  protected renderForm(): ComponentChildren {
    return [
      this.allowTitle() && this.renderTitle("pw-user-ver-title"),
      this.allowMessage() && this.renderMessage(),
      this.allowFields() && this.renderFields(),
      this.allowErrors() && !this.isCodeStep() && this.renderErrors(),
      this.allowButtons() && this.renderButtons(),
    ];
  }
}
