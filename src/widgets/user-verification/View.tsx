import type { ComponentChildren, VNode } from "preact";
import { createRef } from "preact";
import { classNames } from "#framework/view/classNames";
import type { FileInputFieldProps } from "#framework/view/FileInputField";
import type { Mirrored } from "#framework/view/mirror";
import { mirror, mirrorWidgets } from "#framework/view/mirror";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import type { Field } from "#shell/form/FieldsContainer";
import { textOf } from "#shell/form/FieldsContainer";
import { FormContainer } from "#shell/form/FormContainer";
import type { Entries, FieldKey, FieldValue, FileKey } from "./fields";
import { catalogue, fileKeys, getFieldValue, noEntries, toDay } from "./fields";
import type { VerificationError } from "./models";
import { VerificationState } from "./models";

const mirrors = {
  pokerWidgetUserVerificationScreenModel: mirror(ModelType.POKER_WIDGET_USER_VERIFICATION_SCREEN_MODEL, [
    ...(Object.keys(noEntries).filter((name) => !/(Data|Image)$/.test(name)) as (keyof Entries)[]),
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

type State = Mirrored<typeof mirrors>;

const resendTexts = {
  resend: "pw-user-ver-resend-codes",
  waitTime: "pw-user-ver-resend-wait-time",
  template: "pw-user-ver-resend-button-wait-template",
};

/** The fields that the skin asks for, then the code. Once the documents are sent, the form is only for reading. */
export class PokerWidgetUserVerificationContainer extends FormContainer<State> {
  protected readonly pageClassName = "poker-widget-user-verification";
  protected override readonly buttonClassName = "poker-widget-user-verification-button";
  private readonly end = createRef<HTMLDivElement>();

  override models() {
    return mirrors;
  }

  override componentDidUpdate(
    _props: object,
    { pokerWidgetUserVerificationScreenModel: previous }: State,
  ): void {
    if (this.isValidateCodeState() && previous.state !== this.screen.state)
      this.end.current?.scrollIntoView({ block: "nearest" });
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

  // What is shown, and what may be done

  protected isValidateCodeState(): boolean {
    return this.screen.state === VerificationState.VALIDATE_CODE;
  }

  protected isVerificationComplete(): boolean {
    return this.screen.state === VerificationState.COMPLETE;
  }

  /** Details that were read before the documents arrived may come after, and not know of them. */
  protected allowMessage(): boolean {
    return this.screen.verified || this.screen.verifyRequest || this.isVerificationComplete();
  }

  protected allowCancelRequestButton(): boolean {
    return this.getScopeParam(ParamType.use2FA);
  }

  protected override allowSpinner(): boolean {
    const { verifyRequested, validateCodeRequested } = this.state.pokerWidgetUserVerificationModel;
    const isFileRead = fileKeys.some((key) => this.screen[`${key}Read`]);
    return !this.screen.screenReady || isFileRead || verifyRequested || validateCodeRequested;
  }

  protected override allowEdit(): boolean {
    return super.allowEdit() && this.screen.state === VerificationState.SEND_FORM && !this.allowMessage();
  }

  protected enableSendCodes(): boolean {
    const isWaiting = this.isValidateCodeState() && this.resendWaitTime > 0;
    const lacksRules = this.keys.includes("rulesConfirm") && !this.getFieldValue("rulesConfirm");
    return !isWaiting && !lacksRules && !this.allowMessage();
  }

  protected enableConfirm(): boolean {
    return Boolean(this.screen.phoneCode) && !this.isVerificationComplete();
  }

  protected getFieldValue(key: FieldKey): FieldValue {
    return getFieldValue(this.screen, key);
  }

  protected disabledField(key: FieldKey): boolean {
    return key in this.screen.defaultValues;
  }

  protected isFieldRequired(key: string): boolean {
    const setting = key === "confirmBankAccountNumber" ? "bankAccountNumber" : key;
    return key === "phoneCode" || Boolean(this.getScopeParam<boolean>(`${setting}Required`));
  }

  // Texts

  protected getLabelText(key: string): string {
    return this.getLocalizedText(`pw-user-ver-field-${key}`);
  }

  protected getTextError({ key, text, type = "" }: VerificationError): string {
    return text ?? this.getLocalizedText(type, { 0: this.getLabelText(key) });
  }

  protected getMessageText(): string {
    return this.getLocalizedText(
      this.screen.verified ? "pw-user-ver-verified-message" : "pw-user-ver-request-sent-message",
    );
  }

  // Fields

  protected getField(key: string): Field {
    return {
      className: `ver-form-field ${key}-field`,
      label: this.getLocalizedText("pw-user-ver-field-label-format", { 0: this.getLabelText(key) }),
      requiredMark: this.isFieldRequired(key) ? this.getLocalizedText("pw-user-ver-required") : undefined,
    };
  }

  private change(key: FieldKey | "phoneCode", value: FieldValue): void {
    this.sendScopeNotification(NotificationType.WA_USER_VER_CHANGE_VALUE, { key, value });
  }

  protected renderTextField(key: FieldKey): VNode {
    return this.renderInputField(
      { ...this.getField(key), isReadOnly: this.disabledField(key) },
      {
        value: String(this.getFieldValue(key)),
        required: this.isFieldRequired(key),
        autoFocus: key === "passportNum",
        autocomplete: catalogue[key].autocomplete,
        inputMode: catalogue[key].inputMode,
        onChange: (event) => this.change(key, textOf(event)),
      },
    );
  }

  protected renderDateField(key: FieldKey): VNode {
    const DatePicker = this.getPrototypeComponent(BaseContainerType.DatePickerComponent);
    const field = { ...this.getField(key), isGroup: true, isReadOnly: this.disabledField(key) };
    return this.renderField(
      field,
      <DatePicker
        label={field.label}
        value={toDay(this.getFieldValue(key))}
        maxDate={toDay(new Date())}
        tabIndex={0}
        readOnly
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
    const name = String(this.getFieldValue(key));
    return this.renderField(
      { ...this.getField(key), isGroup: true },
      <FileInput
        scopeName={this.getWidgetsScopeName()}
        fileInputKey={`user-verification-file-input-${key}`}
        label={this.getLabelText(key)}
        value={name}
        fileName={name || undefined}
        buttonText={this.getLocalizedText("pw-user-ver-upload")}
        emptyFileText={this.getLocalizedText("pw-user-ver-empty-file")}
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

  /** For a skin that takes other formats or sizes. */
  protected otherFileInputProps(
    _key: FileKey,
  ): Pick<FileInputFieldProps, "acceptFormats" | "maxFileSize" | "tabIndex"> {
    return {};
  }

  protected renderCheckField(key: FieldKey): VNode {
    const checked = Boolean(this.getFieldValue(key));
    const props = { checked, onTouchTap: () => this.change(key, !checked) };
    return this.renderCheckBox(this.getLabelText(key), props, `${key}-field inverted-checkbox`);
  }

  protected renderCountrySelector(key: FieldKey): VNode {
    const countries = this.state.pokerWidgetClientModel.countries ?? [];
    return this.renderCountryField({ ...this.getField(key), className: "country" }, countries, {
      value: String(this.getFieldValue(key)),
      onChange: (id) => this.sendScopeNotification(NotificationType.WA_USER_VER_CHANGE_COUNTRY, id),
    });
  }

  protected renderFieldByKey(key: FieldKey): VNode {
    const { kind } = catalogue[key];
    if (kind === "date") return this.renderDateField(key);
    if (kind === "file") return this.renderFileField(key as FileKey);
    if (kind === "check") return this.renderCheckField(key);
    return kind === "country" ? this.renderCountrySelector(key) : this.renderTextField(key);
  }

  protected renderCodeBlock(): ComponentChildren {
    const field = this.renderCodeField(
      { ...this.getField("phoneCode"), className: "code-phoneCode" },
      {
        value: this.screen.phoneCode,
        disable: false,
        onChange: (event) => this.change("phoneCode", textOf(event)),
      },
    );
    return [
      <div key="divider" className="sections-divider" />,
      this.renderValidateCodeBlock(field, this.renderConfirmButton(true)),
    ];
  }

  // Buttons

  protected renderConfirmButton(isMain = false): VNode {
    const more = { isEnabled: this.enableConfirm(), isMain };
    return this.renderNoticeButton(
      "confirm-button",
      "pw-user-ver-confirm",
      NotificationType.WA_USER_VER_VALIDATE_CODE,
      more,
    );
  }

  protected renderButtons(): VNode {
    const isSent = this.isValidateCodeState();
    return this.renderButtonRow(
      this.renderNoticeButton("send-codes", "pw-user-ver-send", NotificationType.WA_USER_VER_SEND_FORM, {
        ...(isSent && { text: this.getResendText(resendTexts, this.resendWaitTime) }),
        isEnabled: this.enableSendCodes(),
        isMain: !isSent,
      }),
      this.allowCancelRequestButton() &&
        this.renderNoticeButton(
          "cancel-request-button",
          "pw-user-ver-cancel-request",
          NotificationType.WA_USER_VER_CANCEL_REQUEST,
          { isEnabled: isSent },
        ),
      this.renderConfirmButton(),
      this.allowCancelButton() &&
        this.renderNoticeButton("close-button", "pw-user-ver-close", NotificationType.WA_USER_VER_SEND_CLOSE),
    );
  }

  // The page

  protected override getClassName(): string {
    return classNames(super.getClassName(), this.screen.state);
  }

  protected renderForm(): ComponentChildren {
    const [error] = this.screen.showError ? this.screen.errors : [];
    return [
      this.allowTitle() && this.renderTitle("pw-user-ver-title"),
      this.allowMessage() ? (
        <p key="message" className="message" role="status">
          {this.getMessageText()}
        </p>
      ) : (
        this.renderErrorLine(error && this.getTextError(error))
      ),
      this.keys.map((key) => this.renderFieldByKey(key)),
      this.isValidateCodeState() && this.renderCodeBlock(),
      <div key="end" ref={this.end} />,
      this.renderButtons(),
    ];
  }
}
