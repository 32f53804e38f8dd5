/*
 * Draws the control for each field of the form and reports what the player does with it.
 * renderField picks a drawing by the field's type; the drawing reads the field's settings and its
 * value from the screen model and, except for documents, hands the control to renderFormField to
 * be framed. Nothing is stored here: changes leave as notifications, and a control shows its new
 * value once the model has it. Subclasses can override the small getters to adjust single fields.
 */
import type { VNode } from "preact";
import { bindCache } from "#framework/bindCache";
import { classNames } from "#framework/view/classNames";
import type { PropsOf } from "#framework/view/components";
import { RadioGroup } from "#kit/Checkbox/RadioGroup";
import { getPasswordIcon, PasswordInput } from "#kit/forms/PasswordInput";
import type { InputProps } from "#kit/Input/Input";
import { getInputContent, getInputType } from "#kit/logic/formFields";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ContainerType from "#registry/ContainerType";
import * as FieldType from "#registry/codes/FieldType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import { getAutocomplete, getSelectItems, hasCells, readFormatChars } from "./controls";
import { FrameView } from "./FrameView";
import type { ValueChange } from "./screenController";
import { ResourceType } from "./vocabulary";

/** Every other type is an input. */
const drawings = new Map([
  [FieldType.BOOLEAN, "renderCheckBoxField"],
  [FieldType.CHECKBOX, "renderCheckBoxField"],
  [FieldType.CAPTCHA, "renderCaptchaField"],
  [FieldType.SELECT, "renderSelectBoxField"],
  [FieldType.RADIO, "renderRadioField"],
  [FieldType.DATE, "renderInputField"],
  [FieldType.FILE, "renderFileField"],
  [FieldType.DOCUMENT, "renderDocumentField"],
] as [type: unknown, drawing: Drawing][]);

/**
 * These are names of methods of the class below, looked up as strings at run time, so a renamed
 * method has to be renamed here and in the map. renderSplitInputs is missing because no type leads
 * to it: renderField chooses it by the field's cells.
 */
type Drawing = `render${"CheckBox" | "Captcha" | "SelectBox" | "Radio" | "Input" | "File" | "Document"}Field`;

/** The part of the form's view that draws a control for each type of field. */
export abstract class ControlsView extends FrameView {
  protected renderField(key: string): VNode | null {
    const field = this.getField(key);
    if (field.hidden) return null;
    // The map comes first and cells are asked about only for types it doesn't hold. That is why
    // DATE is listed although it is drawn as an input: a date is never split into cells. Calling
    // through "this" lets a subclass's own drawing take effect.
    return this[drawings.get(field.type) ?? (hasCells(field) ? "renderSplitInputs" : "renderInputField")](
      key,
    );
  }

  // What a skin may decide for a field; nothing leaves it to the control

  protected getModeInputField(_key: string): string | undefined {
    // The key is passed so that a skin can answer for one field and leave the rest undefined.
    return undefined;
  }

  protected getPatternInputField(_key: string): string | undefined {
    return undefined;
  }

  protected getMaxLength(_key: string): number | undefined {
    return undefined;
  }

  protected getAcceptFormats(_key: string): string[] | undefined {
    return undefined;
  }

  protected getMaxFileSize(_key: string): number | undefined {
    return undefined;
  }

  protected getTypeSplitInput(_key: string): string {
    return "text";
  }

  protected useSplitInputsLabel(_key: string): boolean {
    return false;
  }

  protected maxColumnItems(_key: string): number {
    return -1;
  }

  protected getDatePickerProps(): PropsOf<"DatePickerComponent"> {
    return { popperPlacement: "auto" };
  }

  protected getViewPasswordIcon(isShown: boolean): string {
    return getPasswordIcon(isShown);
  }

  // Changes

  private changeValue(key: string, value: unknown, e?: ValueChange["e"]): void {
    // The drawings bind the key in advance, and the control adds the value and, where it has one,
    // the event or mask report.
    this.sendScopeNotification(NotificationType.W_FORM_CHANGE_VALUE, { key, value, e });
  }

  private reportMask(key: string, report: ValueChange["e"]): void {
    // A mask report brings no new value, so the current one is sent again along with it.
    this.changeValue(key, this.screen.values[key], report);
  }

  private toggle(key: string): void {
    // Turns round what the model holds, not what the box shows. A value not yet set counts as off,
    // so the first click gives true.
    this.changeValue(key, !this.screen.values[key]);
  }

  private clear(key: string): void {
    this.changeValue(key, "");
  }

  private chooseFile(key: string, { fileName = "" }: { fileName?: string }): void {
    // The field's value is only the file's name, "" if none is given. The content travels
    // separately, through completeReadFile.
    this.changeValue(key, fileName);
  }

  private isFirst(key: string): boolean {
    // Decides which control takes the focus when it is drawn, so at most one field of a form does.
    return key === this.screen.formFields[0];
  }

  // Inputs

  protected getTypeInputField(key: string): string {
    const { name, type } = this.getField(key);
    // A hidden type is passed through as it is; the kit's choice of input type is only for fields
    // that can be seen.
    return type === FieldType.HIDDEN ? type : getInputType({ name, type });
  }

  /** The kind of the kit's input. */
  protected getComponentTypeInputField(key: string): InputProps["componentType"] {
    const { type, mask } = this.getField(key);
    // These three types win over a mask. A phone field with a mask stays a phone input, though the
    // mask still reaches it through getComponentTypeOptions.
    if (type === FieldType.DATE || type === FieldType.TEL || type === FieldType.TIME_INPUT) return type;
    return mask ? "mask" : "input";
  }

  protected getComponentTypeOptions(key: string) {
    const { type, telMask, mask, maskPlaceholder, maskFormatChars } = this.getField(key);
    const { countries } = this.state.pokerWidgetClientModel;
    // Spreading false, undefined or "" adds nothing, so a setting the field lacks is absent
    // instead of undefined and can't overwrite a prop set before it.
    return {
      ...(type === FieldType.TEL && {
        country: telMask,
        countriesData: this.getParam(ParamType.countriesHelper).getCountriesData(countries),
      }),
      ...(mask && { mask }),
      ...(maskPlaceholder && { placeholder: maskPlaceholder }),
      ...(maskFormatChars && { formatChars: readFormatChars(maskFormatChars) }),
    };
  }

  protected renderInputField(key: string): VNode {
    const Input = this.getPrototypeComponent(ContainerType.INPUT);
    const field = this.getField(key);
    const type = this.getTypeInputField(key);
    const autocomplete = getAutocomplete(field);
    const content = {
      ...getInputContent({ name: key, type: field.type, value: this.screen.values[key] }),
      componentType: this.getComponentTypeInputField(key),
    } as InputProps;
    // Later entries win. The type worked out above replaces any in the content, a mask's
    // placeholder replaces the field's own, and the theme has the last word.
    const props = {
      ...content,
      type,
      name: key,
      autocomplete,
      // Logins, passwords and codes are no prose for a keyboard to improve.
      spellCheck: autocomplete ? false : undefined,
      onChange: bindCache(this, this.changeValue, key),
      onMaskReport: bindCache(this, this.reportMask, key),
      autoFocus: this.isFirst(key),
      placeholder: field.placeholder ?? "",
      tabIndex: 0,
      disabled: Boolean(field.disabled),
      maxLength: this.getMaxLength(key),
      inputMode: this.getModeInputField(key),
      pattern: this.getPatternInputField(key),
      datePickerProps: this.getDatePickerProps(),
      ...this.getComponentTypeOptions(key),
      ...this.getComponentTheme("inputFormField"),
    };
    // Asks for the resolved input type, not the field's, so whatever getInputType turns into a
    // password gets the button too, provided the widget's setting allows it.
    const hasToggle = type === FieldType.PASSWORD && this.getParam(ParamType.useViewPasswordButton);
    const input = hasToggle ? (
      <PasswordInput
        inputProps={props}
        buttonClassName={`${this.props.baseClassName}__view-password`}
        getIcon={bindCache(this, this.getViewPasswordIcon)}
      />
    ) : (
      <Input {...props} />
    );
    // Gives skins a handle on one field and on one kind of input: the key "email" yields
    // "email-field".
    const className = classNames(
      "input_form_field",
      `${key}-field`,
      hasToggle && "showViewPassword",
      `type_${type}`,
    );
    return this.renderFormField(key, input, { className });
  }

  protected renderSplitInputs(key: string): VNode {
    const SplitInputs = this.getPrototypeComponent(ContainerType.SPLIT_INPUTS);
    const field = this.getField(key);
    // An empty maskChar also falls back to "_", and a missing value becomes "" instead of the text
    // "undefined". The theme under the field's own key comes after the general one, so it can
    // override it for a single field.
    const cells = (
      <SplitInputs
        key={`${key}-split-component`}
        className={`${this.props.baseClassName}__${key}-split-component`}
        mask={field.mask}
        maskChar={field.maskChar || "_"}
        value={String(this.screen.values[key] ?? "")}
        type={this.getTypeSplitInput(key)}
        autoFocus={this.isFirst(key)}
        returnMask={Boolean(field.telMask || field.returnMaskSplit)}
        showSplitChar={field.showSplitChar}
        showSplitTextAsChar={field.showSplitTextAsChar}
        unLimitLength={field.splitTextUnLimitLength}
        onChange={bindCache(this, this.changeValue, key)}
        onMaskReport={bindCache(this, this.reportMask, key)}
        {...this.getComponentTheme("split_inputs")}
        {...this.getComponentTheme(key)}
      />
    );
    // Either is enough to show the label: the general rule, or the hook for split inputs alone.
    const useLabel = this.useLabel(key) || this.useSplitInputsLabel(key);
    return this.renderFormField(key, cells, { className: "split_inputs_form_field", useLabel });
  }

  // Choices

  protected renderCheckBox(variant: "checkbox" | "radio", props: PropsOf<"CHECKBOX">): VNode {
    const Checkbox = this.getPrototypeComponent(ContainerType.CHECKBOX);
    const theme = this.getComponentTheme(`${variant}FormField`);
    // The caller's props come after the defaults, so tabIndex can be overridden, and the theme
    // comes after both.
    return (
      <Checkbox
        className={`checkbox_form_field__${variant}`}
        variant={variant}
        tabIndex={0}
        {...props}
        {...theme}
      />
    );
  }

  protected renderCheckBoxField(key: string): VNode {
    const disabled = Boolean(this.getField(key).disabled);
    // Box and label share this handler, so a click on either does the same.
    const onTouchTap = bindCache(this, this.toggle, key);
    const checked = Boolean(this.screen.values[key]);
    const box = this.renderCheckBox("checkbox", {
      checked,
      disabled,
      onTouchTap,
      autoFocus: this.isFirst(key),
    });
    // A label that holds a link to the rules doesn't react to clicks itself; otherwise opening the
    // rules would also tick the box.
    return this.renderFormField(key, box, {
      className: `checkbox_form_field ${key}-field`,
      disabled,
      isLabelClicked: !this.hasRulesLink(key),
      labelHandler: onTouchTap,
    });
  }

  protected renderRadioField(key: string): VNode {
    const FormField = this.getPrototypeComponent(ContainerType.FORM_FIELD);
    // The group needs a name to be announced by, so the key stands in when the field has no label.
    const { multiOptions, disabled, required, label: name = key } = this.getField(key);
    // Each option is a small form field of its own, inside the one that frames the group. The
    // comparison with the current value is strict: an option 1 isn't checked by the value "1".
    // Without multiOptions the group is empty.
    const options = multiOptions?.map(({ value, label }) => {
      const onTouchTap = (event: Event) => this.changeValue(key, value, event);
      return (
        <FormField
          key={`${key}_${value}`}
          className={`${this.props.baseClassName}__form_field radio_form_field ${key}-field-item`}
          label={this.renderLabel(label, required)}
          disabled={disabled}
          isLabelClicked
          labelHandler={onTouchTap}
        >
          {this.renderCheckBox("radio", { checked: value === this.screen.values[key], disabled, onTouchTap })}
        </FormField>
      );
    });
    const group = <RadioGroup label={name}>{options}</RadioGroup>;
    return this.renderFormField(key, group, { className: "radio_button_form_field", disabled });
  }

  protected getSelectBoxValuesByKey(key: string) {
    // Spread into one object so that a field can draw its items from either model. If both have a
    // field of the same name, the one from the currencies model counts.
    const lists = { ...this.state.pokerWidgetClientModel, ...this.state.pokerWidgetCurrenciesModel };
    const emptyText = this.getLocalizedText("w-form-no-choice");
    return getSelectItems(this.getField(key), this.screen.values[key], lists, emptyText);
  }

  protected renderSelectBoxField(key: string): VNode {
    const Select = this.getPrototypeComponent(ContainerType.SELECT);
    const { placeholder = "", disabled, resourceType } = this.getField(key);
    // Only country lists get a search. The class with the key is given to the popup as well as to
    // the field, so a skin can style the open list by field.
    const select = (
      <Select
        popupClassName={`${key}-field`}
        popupUseTargetWidth
        switchPlace
        items={this.getSelectBoxValuesByKey(key)}
        onSelectItem={bindCache(this, this.changeValue, key)}
        useCheckbox={false}
        useSearch={resourceType === ResourceType.COUNTRY}
        emptyFindText={this.getLocalizedText("common-nothing-found")}
        maxColumnItems={this.maxColumnItems(key)}
        tabIndex={0}
        {...{ placeholder, disabled }}
        {...this.getComponentTheme("selectFormField")}
      />
    );
    return this.renderFormField(key, select, { className: `select_form_field ${key}-field` });
  }

  // Files, captchas and documents

  private startReadFile(key: string, value: File): void {
    // Start, completion and refusal of a read each have their own notification, apart from the
    // change of value. The start carries the File itself, the completion a string, the refusal an
    // object with its text.
    this.sendScopeNotification(NotificationType.W_FORM_START_READ_FILE, { key, value });
  }

  private completeReadFile(key: string, value: string): void {
    this.sendScopeNotification(NotificationType.W_FORM_COMPLETE_READ_FILE, { key, value });
  }

  private refuseFile(key: string, value: { text: string }): void {
    this.sendScopeNotification(NotificationType.W_FORM_READ_FILE_ERROR, { key, value });
  }

  protected renderFileField(key: string): VNode {
    const FileInput = this.getWidgetsScopePrototypeComponent(
      BaseContainerType.PokerWidgetFileInputFieldContainer,
    );
    // An empty value gives no file name at all, not "", while the value itself is passed on
    // unchanged.
    const value = this.screen.values[key];
    const input = (
      <FileInput
        key={`${key}-file`}
        scopeName={this.getWidgetsScopeName()}
        fileInputKey={`w-form-file-input-${key}`}
        value={value}
        fileName={value ? String(value) : undefined}
        label={this.getField(key).label}
        buttonText={this.getLocalizedText("w-form-upload")}
        emptyFileText={this.getLocalizedText("w-form-empty-file")}
        tabIndex={0}
        acceptFormats={this.getAcceptFormats(key)}
        maxFileSize={this.getMaxFileSize(key)}
        onChange={bindCache(this, this.chooseFile, key)}
        onStartReadFile={bindCache(this, this.startReadFile, key)}
        onCompleteReadFile={bindCache(this, this.completeReadFile, key)}
        onReadFileError={bindCache(this, this.refuseFile, key)}
      />
    );
    return this.renderFormField(key, input, { className: `file_form_field ${key}-field` });
  }

  protected renderCaptchaField(key: string): VNode {
    const Captcha = this.getPrototypeComponent(ContainerType.RECAPTCHA);
    // Solving it stores the answer as the field's value, which is what marks it as solved. When
    // that answer expires the value is emptied, so the captcha counts as unsolved again. A site
    // key of null is turned into undefined for the component.
    const captcha = (
      <Captcha
        elementID={this.inScope(`${key}-captcha`)}
        sitekey={this.state.widgetRootModel.reCaptchaSiteKey ?? undefined}
        locale={this.state.pokerWidgetLocalizationModel.localeKey}
        isSolved={Boolean(this.screen.values[key])}
        verifyCallback={bindCache(this, this.changeValue, key)}
        expiredCallback={bindCache(this, this.clear, key)}
      />
    );
    return this.renderFormField(key, captcha, { className: `input_form_field ${key}-field` });
  }

  protected renderDocumentField(key: string): VNode {
    const { baseClassName } = this.props;
    // A document has no label or frame of its own, so renderFormField is left out. The value is
    // put in as text: any markup in it would appear as written, not be rendered.
    return (
      <div className={`${baseClassName}__document_area ${key}`}>
        <div className={`${baseClassName}__document_text`}>{String(this.screen.values[key] ?? "")}</div>
      </div>
    );
  }
}
