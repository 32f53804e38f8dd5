/*
 * Draws the fields of the verification form, picking the way to draw each one from its kind in the
 * catalogue. Values come from mirrored models, and the controls write nothing themselves: they
 * send scope notices, and the new value comes back through the mirrored state. The small methods
 * in the middle return neutral defaults that a subclass can override to change labels, options or
 * file limits. What a subclass returns for input, country or file options is spread last and so
 * wins over the props set here.
 */
import type { ComponentChildren, VNode } from "preact";
import type { PropsOf } from "#framework/view/components";
import type { FileInputFieldProps } from "#framework/view/FileInputField";
import type { Mirrored } from "#framework/view/mirror";
import { mirror, mirrorWidgets } from "#framework/view/mirror";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import type { CountryProps, Field } from "#shell/form/FieldsContainer";
import { textOf } from "#shell/form/FieldsContainer";
import { FormContainer } from "#shell/form/FormContainer";
import type { Entries, FieldKey, FieldValue, FileKey } from "./fields";
import { catalogue, getFieldValue, noEntries, toDay } from "./fields";

/** A file's content is large, and nothing draws it. */
const shownEntries = Object.keys(noEntries).filter(
  (name) => !/(Data|Image)$/.test(name),
) as (keyof Entries)[];

/**
 * The screen model is mirrored by a list of names so that entries ending in Data or Image stay out
 * of the view's state. A field that a subclass wants to read through screen has to be in this
 * list.
 */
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

export type VerificationViewState = Mirrored<typeof mirrors>;

/**
 * The phone code is typed into the same form but handled apart from the catalogue's keys, so
 * methods that look into the catalogue take a FieldKey only.
 */
type EntryKey = FieldKey | "phoneCode";

/** Draws any field of the catalogue by its key. */
export abstract class VerificationFieldsContainer extends FormContainer<VerificationViewState> {
  override models() {
    return mirrors;
  }

  protected get screen() {
    return this.state.pokerWidgetUserVerificationScreenModel;
  }

  // What a field holds

  protected getFieldValue(key: FieldKey): FieldValue {
    return getFieldValue(this.screen, key);
  }

  protected getCountry(): string {
    return String(this.getFieldValue("countryId"));
  }

  protected disabledField(key: FieldKey): boolean {
    // The presence of the key is what counts, not its value: a default that is an empty string
    // locks the field as well.
    return key in this.screen.defaultValues;
  }

  protected isFieldRequired(key: EntryKey): boolean {
    // The repeated account number has no setting of its own and follows the first: for
    // confirmBankAccountNumber the param read is bankAccountNumberRequired. The phone code is
    // required whatever the params say, and an unset param means not required.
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

  /**
   * Spread after the standard props of a text field, so an override can replace any of them,
   * onChange included.
   */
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

  /**
   * Undefined, here and for the size and tab index below, sets no value of this class's own and
   * leaves the matter to the file input.
   */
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
    // Asked before the kind is looked at, so an override can redraw any field. An override that
    // still wants this checkbox has to call super for the keys it doesn't handle.
    return key === "rulesConfirm" ? () => this.renderCheckField(key, "inverted-checkbox") : undefined;
  }

  // The kinds of fields

  protected getField(key: EntryKey): Field {
    // Gathers what surrounds a control, whatever its kind. For passportNum the class is
    // "ver-form-field passportNum-field", and the label is the field's text put through the label
    // format. Callers spread the result and replace single parts, such as the class of the country
    // field.
    return {
      className: `ver-form-field ${key}-field`,
      label: this.getLocalizedText("pw-user-ver-field-label-format", { 0: this.getLabelText(key) }),
      hideLabel: !this.allowFieldLabel(key),
      requiredMark: this.isFieldRequired(key) ? this.getLocalizedText("pw-user-ver-required") : undefined,
      description: this.renderLabelDescription(key),
      valueClassName: this.getFieldValueClassNames(key),
      appendix: this.getFieldChildren(key),
    };
  }

  private change(key: EntryKey, value: FieldValue): void {
    // Text, date, file name and checkbox changes all leave through this one notice, with the key
    // telling them apart.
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
    // Looked up when drawing and not imported, so the component registered under this type is the
    // one used.
    const DatePicker = this.getPrototypeComponent(BaseContainerType.DatePickerComponent);
    // The field is kept in a variable because the picker needs its label and its read-only state
    // again. The picker is disabled if the form can't be edited or if the field has a default. A
    // cleared date arrives as null and is passed on as an empty string, and today is the latest
    // day on offer.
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
    const field = this.getField(key);
    // The field's value is the file's name, not its content. With no file chosen the name is
    // empty, and fileName is then passed as undefined.
    const name = String(this.getFieldValue(key));
    // The format text is empty by default, which would leave a space at the end of the label; trim
    // takes it off. Choosing a file changes the name, while the start, the end and an error of the
    // reading are each sent as notices with the same key, so that the receiver can tell which file
    // they concern.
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
    // The new value is the opposite of the one drawn, so the box flips only once the changed value
    // has come back and the field is drawn again.
    const props = { checked, onTouchTap: () => this.change(key, !checked) };
    return this.renderCheckBox(this.getLabelText(key), props, `${key}-field ${className}`);
  }

  protected renderCountrySelector(key: FieldKey): VNode {
    // The list may not be there yet when the form is first drawn; an empty one lets the field
    // appear without options.
    const countries = this.state.pokerWidgetClientModel.countries ?? [];
    return this.renderCountryField({ ...this.getField(key), className: "country" }, countries, {
      value: this.getCountry(),
      // A new country has a notice of its own, which carries just the id, and doesn't go through
      // change.
      onChange: (id) => this.sendScopeNotification(NotificationType.WA_USER_VER_CHANGE_COUNTRY, id),
      ...this.getSelectBoxOptions(key),
    });
  }

  /**
   * Reads the code straight from the screen model, as getFieldValue takes only the catalogue's
   * keys. The class given here replaces the usual pair of class names.
   */
  protected renderPhoneCodeField(): VNode {
    return this.renderCodeField(
      { ...this.getField("phoneCode"), className: "code-phoneCode" },
      {
        value: this.screen.phoneCode,
        disable: false,
        onChange: (event) => this.change("phoneCode", textOf(event)),
      },
    );
  }

  /**
   * The entry point for drawing a field by key. A custom way comes first, then the kind decides,
   * and a kind not named here is drawn as a text field. So a new kind in the catalogue needs a
   * branch of its own, or it silently becomes a text input.
   */
  protected renderFieldByKey(key: FieldKey): VNode {
    const renderCustom = this.getCustomRenderByKey(key);
    if (renderCustom) return renderCustom();
    const { kind } = catalogue[key];
    if (kind === "date") return this.renderDateField(key);
    // The compiler can't tell from the kind that the key is a file's, hence the cast; it holds as
    // long as the catalogue gives this kind to file keys only.
    if (kind === "file") return this.renderFileField(key as FileKey);
    if (kind === "check") return this.renderCheckField(key);
    return kind === "country" ? this.renderCountrySelector(key) : this.renderTextField(key);
  }
}
