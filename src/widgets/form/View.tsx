/*
 * Draws a form from the mirrored models: a header, the fields in a scroll panel, and the buttons.
 * For each key of the scheme, `renderFieldWrapper` asks `renderField` for the control; the
 * descriptor's type picks the method, and that method puts its control into the common frame of
 * `renderFormField`. Taps and typing go to `PlayerActions`, which only sends notifications, so the
 * view changes when the models do. `ActScroll` holds the wrappers and the scroll engine, and has
 * to be started on mounting and stopped on unmounting. Skins subclass the container and override
 * the small protected methods that the drawing consults.
 */
import { Component, type ComponentChildren, type VNode } from "preact";
import { bindCache } from "#framework/bindCache";
import { classNames } from "#framework/view/classNames";
import type { PropsOf } from "#framework/view/components";
import { isSameView } from "#framework/view/isSameView";
import { WidgetBaseRootContainer } from "#framework/widget/WidgetBaseRootContainer";
import { lazyView } from "#kit/base/lazyView";
import { RadioGroup } from "#kit/Checkbox/RadioGroup";
import { getPasswordIcon, PasswordInput } from "#kit/forms/PasswordInput";
import type { InputProps } from "#kit/Input/Input";
import { getInputContent, getInputType } from "#kit/logic/formFields";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ContainerType from "#registry/ContainerType";
import * as AttrSubTypeType from "#registry/codes/AttrSubTypeType";
import * as FieldType from "#registry/codes/FieldType";
import type { FieldDescriptor } from "#registry/codes/formContract";
import * as PlatformType from "#registry/codes/PlatformType";
import * as ParamType from "#registry/ParamType";
import { CODE_FIELD } from "#shell/form/codeField";
import { addWaitTime } from "#shell/form/waitTime";
import { renderWidgetPage } from "#shell/views/renderWidgetPage";
import { ActScroll } from "./ActScroll";
import { findRulesBoxes, getSendButton, isSendingLocked } from "./agreement";
import { getAutocomplete, getSelectItems, hasCells, isChosen, isSentCode, readFormatChars } from "./controls";
import { type FormViewState, mirrors } from "./mirrors";
import { fieldsOf, isAgreement } from "./models";
import { PlayerActions } from "./PlayerActions";
import { ButtonType, FormButtonKeyType, ResourceType } from "./vocabulary";
import "#shell/form/busyForm.css";
import "./styles.css";

/** Most labels hold no markup, and a form of only those does without the sanitizer. */
const ServerText = lazyView(() => import("#shell/views/ServerText"), "ServerText");

const waitTexts = { waitTime: "w-form-resend-wait-time", template: "w-form-resend-button-wait-template" };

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
 * Only names of methods in the class are allowed, so that `renderField` can call one by its name
 * on `this` and reach a skin's override. Split inputs are absent because cells, not a type, lead
 * to them.
 */
type Drawing = `render${"CheckBox" | "Captcha" | "SelectBox" | "Radio" | "Input" | "File" | "Document"}Field`;

/** A key changes one field; the others needn't be drawn again. */
class UnlessSame extends Component<{ children: ComponentChildren }> {
  /**
   * The children are new nodes at each drawing, so comparing them by identity would never save
   * anything; `isSameView` decides whether they differ.
   */
  override shouldComponentUpdate({ children }: UnlessSame["props"]): boolean {
    return !isSameView(children, this.props.children);
  }

  override render(): ComponentChildren {
    return this.props.children;
  }
}

/** One act of a form: its fields scroll between a header and buttons that stay. */
export class WidgetFormContainer extends WidgetBaseRootContainer<object, FormViewState> {
  /**
   * `baseClassName` heads the class names built below, as in `WidgetFormContainer__form_field`. A
   * subclass inherits these defaults and so keeps the names that the styles use, unless it sets
   * its own.
   */
  static override defaultProps = {
    ...WidgetBaseRootContainer.defaultProps,
    t: ContainerType.WIDGET_FORM_CONTAINER,
    baseClassName: "WidgetFormContainer",
    className: "",
    variant: "default",
    color: "dark",
  };

  protected readonly actions = new PlayerActions(this);
  /**
   * The callback goes through the method, not straight to the scroll, so that a skin's own
   * `scrollToFormElement` is used here as well.
   */
  private readonly scroll = new ActScroll(this, (key) => this.scrollToFormElement(key));

  override models() {
    return mirrors;
  }

  protected get screen() {
    return this.state.widgetFormScreenModel;
  }

  /**
   * The result is never undefined: an unknown key yields a descriptor with just its name, which is
   * then drawn as an ordinary input.
   */
  protected getField(key: string): FieldDescriptor {
    return this.screen.parameters[key] ?? { name: key };
  }

  override onComponentMounted(): void {
    super.onComponentMounted();
    this.scroll.follow();
    // Without a ready screen there is no act to show yet, so on mounting this is skipped.
    if (this.isReady()) this.scroll.showAct();
  }

  override onComponentUnmounting(): void {
    // Stopped before the base class takes the view down, in the reverse order of mounting.
    this.scroll.stop();
    super.onComponentUnmounting();
  }

  protected scrollToFormElement(key: string): void {
    this.scroll.scrollTo(key);
  }

  protected isAgreementForm(): boolean {
    return isAgreement(fieldsOf(this.screen));
  }

  // What a skin may decide for a field; nothing leaves it to the control

  protected getModeInputField(_key: string): string | undefined {
    // Undefined lets `renderInputField` choose, which gives "numeric" for a sent code. A skin's
    // answer wins over that.
    return undefined;
  }

  protected getPatternInputField(_key: string): string | undefined {
    return undefined;
  }

  /**
   * The limit takes two ways. An ordinary input gets it as its `maxLength`, a sent code without a
   * mask gets it in `changeCode`.
   */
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

  /**
   * Matters only to a skin that has turned `useLabel` off: split inputs show their label if either
   * of the two says so.
   */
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

  // Labels

  protected useLabel(_key: string): boolean {
    return true;
  }

  /**
   * From the most special to the most general, and the first match ends the search. A field that
   * repeats "Password" under a key other than `password_confirm` gets `w-form-confirm` with
   * "Password" filled in, and one with no label at all shows its key.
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

  /** The label of the rules box leads to the rules, if it has no links of its own. */
  protected hasRulesLink(key: string): boolean {
    const { subtype, label = "" } = this.getField(key);
    // An anchor inside the label is a link already, and a link around it would leave two targets
    // for one tap.
    if (subtype !== AttrSubTypeType.RULES_CONFIRMATION || /<a\s/i.test(label)) return false;
    const isWanted = this.getScopeParam(ParamType.useLinkFromRulesConfirmationCheckBox);
    // Both are needed: the skin's wish, and an address to open. Without an address the label stays
    // plain text, and a tap on it ticks the box instead.
    return Boolean(isWanted && this.actions.rulesAddress);
  }

  /**
   * A panel is no anchor, so the role and the tab index are what make it a link for a screen
   * reader and the keyboard. The text still goes through `renderText`, as it may hold markup.
   */
  protected renderRulesLink(text: string): VNode {
    const Panel = this.getPrototypeComponent(BaseContainerType.Panel);
    return (
      <Panel
        key="rulesConfirmationLink"
        className="rulesConfirmationLink"
        role="link"
        tabIndex={0}
        onTouchTap={this.actions.openRules}
      >
        {this.renderText(text)}
      </Panel>
    );
  }

  /** In the native client a link would put its page in the form's place, with no way back. */
  protected renderText(text: VNode | string): VNode {
    // A label that is a node already, such as the rules link, passes through unchanged.
    if (typeof text !== "string") return text;
    if (!/[<&]/.test(text)) return <span key="text">{text}</span>;
    // Only in the native client does `ServerText` get a handler for links, which reports the
    // address instead; elsewhere it is given none.
    const isInClient = this.getWidgetsScopeParam(ParamType.wrapper) === PlatformType.QT;
    return <ServerText key="text" html={text} onOpenLink={isInClient ? this.actions.openLink : undefined} />;
  }

  /** The mark is for the eye; the control itself says that it is required. */
  protected renderLabel(label: VNode | string, isRequired?: boolean): ComponentChildren {
    if (!label) return null;
    const mark = (
      <span key="required" className="required" aria-hidden="true">
        {this.getLocalizedText("w-form-required")}
      </span>
    );
    // Siblings in an array need keys, and both parts have one: "required" for the mark and "text"
    // for a plain label.
    return [isRequired && mark, this.renderText(label)];
  }

  // Frames

  protected getError(key: string): string | undefined {
    return this.screen.errors[key];
  }

  /**
   * The errors can be there while the form doesn't show them yet. The frame, the error text and
   * the class of the description all ask this method, so they agree.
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
    // Such a button is drawn here and left out of the row below the form by `renderButtons`; the
    // two tests have to stay opposites.
    const hasButton = this.screen.formButtons.includes(key);
    const showError = this.showsError(key);
    // The caller's `props` come last and so win, which is how split inputs replace `useLabel`.
    // `hintId` is set under the same condition as the description is drawn, otherwise it would
    // name an element that doesn't exist.
    return (
      <FormField
        key={key}
        className={classNames(`${this.props.baseClassName}__form_field`, className, hasButton && "hasButton")}
        label={this.renderLabel(this.getLabel(key), required)}
        useLabel={this.useLabel(key)}
        controlLabel={label || key}
        error={showError && this.renderText(this.getError(key)!)}
        showErrorInControl={false}
        hintId={this.hasDescription(key) ? this.getDescriptionId(key) : undefined}
        {...{ showError, required, ...props }}
      >
        {control}
        {hasButton && this.renderButtonItem(key)}
      </FormField>
    );
  }

  // A field's control

  protected renderField(key: string): VNode | null {
    const field = this.getField(key);
    // A hidden descriptor gives no control at all, and the wrapper then leaves out the description
    // too. A field of the type `HIDDEN` is another case: it is drawn, as an input of that type.
    if (field.hidden) return null;
    // The table is asked first, the cells only for a type that it lacks. That's why a date stands
    // in the table though it's an input: it never becomes split inputs.
    return this[drawings.get(field.type) ?? (hasCells(field) ? "renderSplitInputs" : "renderInputField")](
      key,
    );
  }

  /**
   * Keeps the focus from jumping: once the scroll knows of a field being typed in, a redrawn first
   * field no longer asks for it.
   */
  private isFirst(key: string): boolean {
    return key === this.screen.formFields[0] && !this.scroll.typedField;
  }

  // Inputs

  protected getTypeInputField(key: string): string {
    const { name, type } = this.getField(key);
    // The hidden type is passed on as it is; for the others the name counts as well as the type.
    return type === FieldType.HIDDEN ? type : getInputType({ name, type });
  }

  /** The kind of the kit's input. */
  protected getComponentTypeInputField(key: string): InputProps["componentType"] {
    const { type, mask } = this.getField(key);
    // These three types have controls of their own, so they are tested before the mask. A phone
    // field with a mask stays a phone field and gets the mask as an option.
    if (type === FieldType.DATE || type === FieldType.TEL || type === FieldType.TIME_INPUT) return type;
    return mask ? "mask" : "input";
  }

  /**
   * Options for the chosen kind of input. A condition that fails spreads false or an empty value,
   * which adds no property, so the props set before remain as they are.
   */
  protected getComponentTypeOptions(key: string) {
    const { type, telMask, mask, maskPlaceholder, maskFormatChars } = this.getField(key);
    // The list of countries is needed for phone fields only, where the helper turns it into the
    // data for the control.
    const { countries } = this.state.pokerWidgetClientModel;
    return {
      ...(type === FieldType.DATE && { onType: bindCache(this.actions, this.actions.changeValue, key) }),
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
    const isCode = isSentCode(field);
    const maxLength = this.getMaxLength(key);
    // The cast is needed because `componentType` is picked at run time, so the compiler can't
    // match it with its own set of props.
    const content = {
      ...getInputContent({ name: key, type: field.type, value: this.screen.values[key] }),
      componentType: this.getComponentTypeInputField(key),
    } as InputProps;
    // The order of the spreads matters: the options for the type replace what stands above them,
    // so a `maskPlaceholder` wins over the field's `placeholder`, and the theme has the last word.
    // A sent code gets no `maxLength` on the control, so that the whole text reaches `changeCode`,
    // which applies the limit; with no limit set that is Infinity.
    const props = {
      ...content,
      type,
      name: key,
      autocomplete: getAutocomplete(field),
      onChange:
        isCode && !field.mask
          ? bindCache(this.actions, this.actions.changeCode, key, maxLength ?? Infinity)
          : bindCache(this.actions, this.actions.changeValue, key),
      onMaskReport: bindCache(this.actions, this.actions.reportMask, key),
      autoFocus: this.isFirst(key),
      placeholder: field.placeholder ?? "",
      tabIndex: 0,
      disabled: Boolean(field.disabled),
      maxLength: isCode ? undefined : maxLength,
      inputMode: this.getModeInputField(key) ?? (isCode ? "numeric" : undefined),
      pattern: this.getPatternInputField(key),
      datePickerProps: this.getDatePickerProps(),
      ...this.getComponentTypeOptions(key),
      ...this.getComponentTheme("inputFormField"),
    };
    // Decided by the type of the finished input, not by that of the descriptor, and only where the
    // parameter asks for the button.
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
    // For a field `pin` drawn as a password with the toggle, this gives `input_form_field
    // pin-field showViewPassword type_password`, and `CODE_FIELD` besides if it is a sent code.
    const className = classNames(
      "input_form_field",
      `${key}-field`,
      hasToggle && "showViewPassword",
      `type_${type}`,
      isCode && CODE_FIELD,
    );
    return this.renderFormField(key, input, { className });
  }

  /**
   * For a field that is typed into separate cells. A missing value becomes an empty string, since
   * `String` alone would put "undefined" into them, and an empty `maskChar` gives way to the
   * underscore. The theme under the field's key is laid over the common one for split inputs.
   */
  protected renderSplitInputs(key: string): VNode {
    const SplitInputs = this.getPrototypeComponent(ContainerType.SPLIT_INPUTS);
    const field = this.getField(key);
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
        onChange={bindCache(this.actions, this.actions.changeValue, key)}
        onMaskReport={bindCache(this.actions, this.actions.reportMask, key)}
        {...this.getComponentTheme("split_inputs")}
        {...this.getComponentTheme(key)}
      />
    );
    // Passed explicitly, so it replaces the answer of `useLabel` that the frame would take.
    const useLabel = this.useLabel(key) || this.useSplitInputsLabel(key);
    return this.renderFormField(key, cells, { className: "split_inputs_form_field", useLabel });
  }

  // Choices

  protected renderCheckBox(variant: "checkbox" | "radio", props: PropsOf<"CHECKBOX">): VNode {
    // Boxes and radio buttons share one component and differ by the variant, which also names the
    // class and the theme, as in `radioFormField`.
    const Checkbox = this.getPrototypeComponent(ContainerType.CHECKBOX);
    const theme = this.getComponentTheme(`${variant}FormField`);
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
    const { subtype, disabled: isLocked } = this.getField(key);
    // While the agreement is unread its box can't be ticked, whatever the descriptor says. The
    // state changes when the scroll panel's checks find the text read.
    const isUnread = subtype === AttrSubTypeType.RULES_CONFIRMATION && this.screen.agreement === "unread";
    const disabled = Boolean(isLocked || isUnread);
    const onTouchTap = bindCache(this.actions, this.actions.toggle, key);
    const checked = Boolean(this.screen.values[key]);
    const box = this.renderCheckBox("checkbox", {
      checked,
      disabled,
      onTouchTap,
      autoFocus: this.isFirst(key),
    });
    // With a rules link in it, the label must not tick the box as well, so its click is given up
    // and only the box itself toggles. `disabled` goes to the frame too, because the label acts as
    // a second control.
    return this.renderFormField(key, box, {
      className: `checkbox_form_field ${key}-field`,
      disabled,
      isLabelClicked: !this.hasRulesLink(key),
      isControlFirst: true,
      labelHandler: onTouchTap,
    });
  }

  /**
   * Each option gets a frame of its own with its label, and the group is put into the field's
   * frame. A scheme without options gives an empty group and no failure.
   */
  protected renderRadioField(key: string): VNode {
    const FormField = this.getPrototypeComponent(ContainerType.FORM_FIELD);
    const { multiOptions, disabled, required, label: name = key } = this.getField(key);
    const options = multiOptions?.map(({ value, label }) => {
      // Shared by the label and the button of an option, so a tap on either sends the same value.
      // It's made anew at each drawing, as it depends on the option and not on the key alone.
      const onTouchTap = (event: Event) => this.actions.changeValue(key, value, event);
      return (
        <FormField
          key={`${key}_${value}`}
          className={`${this.props.baseClassName}__form_field radio_form_field ${key}-field-item`}
          label={this.renderLabel(label, required)}
          disabled={disabled}
          isLabelClicked
          labelHandler={onTouchTap}
        >
          {this.renderCheckBox("radio", {
            checked: isChosen(value, this.screen.values[key]),
            disabled,
            onTouchTap,
          })}
        </FormField>
      );
    });
    const group = <RadioGroup label={name}>{options}</RadioGroup>;
    return this.renderFormField(key, group, { className: "radio_button_form_field", disabled });
  }

  protected getSelectBoxValuesByKey(key: string) {
    // Both models are laid into one object, from which the items of a list such as countries or
    // currencies are taken. Where a name occurs in both, the currencies model wins.
    const lists = { ...this.state.pokerWidgetClientModel, ...this.state.pokerWidgetCurrenciesModel };
    const emptyText = this.getLocalizedText("w-form-no-choice");
    return getSelectItems(this.getField(key), this.screen.values[key], lists, emptyText);
  }

  protected renderSelectBoxField(key: string): VNode {
    const Select = this.getPrototypeComponent(ContainerType.SELECT);
    // Search is offered only for the list of countries.
    const { placeholder = "", disabled, resourceType } = this.getField(key);
    const select = (
      <Select
        popupClassName={`${key}-field`}
        popupUseTargetWidth
        switchPlace
        items={this.getSelectBoxValuesByKey(key)}
        onSelectItem={bindCache(this.actions, this.actions.changeValue, key)}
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

  protected renderFileField(key: string): VNode {
    // This component comes from the scope of the widgets and not from the form's, so it is also
    // told that scope's name. Its key for the input contains the field's key, which tells several
    // file fields of one form apart.
    const FileInput = this.getWidgetsScopePrototypeComponent(
      BaseContainerType.PokerWidgetFileInputFieldContainer,
    );
    const value = this.screen.values[key];
    // The value serves as the file name as well, and an empty one leaves the name undefined.
    // Choosing, starting, finishing and failing to read are separate calls, each bound to this
    // field's key.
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
        onChange={bindCache(this.actions, this.actions.chooseFile, key)}
        onStartReadFile={bindCache(this.actions, this.actions.startReadFile, key)}
        onCompleteReadFile={bindCache(this.actions, this.actions.completeReadFile, key)}
        onReadFileError={bindCache(this.actions, this.actions.refuseFile, key)}
      />
    );
    return this.renderFormField(key, input, { className: `file_form_field ${key}-field` });
  }

  /**
   * A solved captcha sends its answer as the field's value, and `isSolved` then follows from that
   * value. When the answer expires the value is emptied, so the field counts as unsolved again.
   */
  protected renderCaptchaField(key: string): VNode {
    const Captcha = this.getPrototypeComponent(ContainerType.RECAPTCHA);
    const captcha = (
      <Captcha
        elementID={this.inScope(`${key}-captcha`)}
        sitekey={this.state.widgetRootModel.reCaptchaSiteKey ?? undefined}
        locale={this.state.pokerWidgetLocalizationModel.localeKey}
        isSolved={Boolean(this.screen.values[key])}
        verifyCallback={bindCache(this.actions, this.actions.changeValue, key)}
        expiredCallback={bindCache(this.actions, this.actions.clear, key)}
      />
    );
    return this.renderFormField(key, captcha, { className: `input_form_field ${key}-field` });
  }

  /**
   * Stands without the common frame, so it shows neither label nor error. The value is put in as a
   * text node, and any markup in it would be seen as characters.
   */
  protected renderDocumentField(key: string): VNode {
    const { baseClassName } = this.props;
    return (
      <div className={`${baseClassName}__document_area`}>
        <div className={`${baseClassName}__document_text`}>{String(this.screen.values[key] ?? "")}</div>
      </div>
    );
  }

  // The fields

  /** What belongs to a field. In a step with nothing but a code it stands below the form's buttons. */
  protected renderCustomBlock(key: string): VNode | null {
    // Only a sent code has such a block, which offers to send the code again.
    if (!isSentCode(this.getField(key))) return null;
    return (
      <div key={key} className={`custom-container ${key}-custom-container`}>
        {this.renderSendCodesButton()}
      </div>
    );
  }

  /**
   * A field that repeats another one doesn't repeat its description.
   */
  private hasDescription(key: string): boolean {
    const { description, confirmField } = this.getField(key);
    return Boolean(description && !confirmField);
  }

  /**
   * The frame's `hintId` and the description's own id both come from here, which keeps the link
   * between control and hint intact.
   */
  private getDescriptionId(key: string): string {
    return this.inScope(`${key}-description`);
  }

  protected renderDescription(key: string): VNode | null {
    if (!this.hasDescription(key)) return null;
    // The description is marked while the field shows an error, so that styles can treat the two
    // together.
    const className = classNames(
      "description-container",
      `${key}-description-container`,
      this.showsError(key) && "onErrors",
    );
    return (
      <div id={this.getDescriptionId(key)} className={className}>
        {this.getField(key).description}
      </div>
    );
  }

  /** The box that accepts an agreement stays in sight while the text scrolls. */
  private isPinned(key: string): boolean {
    // Where a form has several rules boxes, only the first is pinned.
    return this.isAgreementForm() && key === findRulesBoxes(this.screen)[0];
  }

  /**
   * Only the `hidden` flag counts. A field of the type `HIDDEN` without that flag is included,
   * just as `renderField` draws it.
   */
  private get seenFields(): string[] {
    return this.screen.formFields.filter((key) => !this.getField(key).hidden);
  }

  /**
   * Decides where the button for sending codes goes. A step with a password and a code has two
   * fields, so the button stands under the code; with the code alone it moves below the form's
   * buttons. `render` tests the opposite, so it's never drawn in both places.
   */
  private isAmongOthers(): boolean {
    return this.seenFields.length > 1;
  }

  /**
   * The wrapper is kept even when the field is hidden, and the scroll gets its element under the
   * field's key. The inner container is keyed by the scheme's number: when that changes, Preact
   * builds the control anew, so nothing that a control holds itself passes into the next scheme,
   * even for a field of the same name.
   */
  protected renderFieldWrapper(key: string): VNode {
    const field = this.renderField(key);
    const className = classNames(
      "field-wrapper",
      `${key}-field-wrapper`,
      !field && "hiddenWrapper",
      this.getField(key).type === FieldType.HIDDEN && "unseen",
      this.isPinned(key) && "additionalStyle",
    );
    return (
      <div key={key} ref={bindCache(this.scroll, this.scroll.setWrapper, key)} className={className}>
        <div key={this.scroll.schemeNumber} className={`field-container ${key}-field-container`}>
          <UnlessSame>{field}</UnlessSame>
        </div>
        {field && this.isAmongOthers() && this.renderCustomBlock(key)}
        {field && this.renderDescription(key)}
      </div>
    );
  }

  protected renderFields(): VNode {
    const ScrollPanel = this.getPrototypeComponent(BaseContainerType.ScrollPanel);
    // Hidden fields are included too, so their wrappers stay in place when a field comes or goes.
    const fields = this.screen.formFields.map((key) => this.renderFieldWrapper(key));
    // The scroll panel is left out for a form without fields. The check for a read agreement also
    // runs when the panel changes its size, since that can bring the end of the text into view
    // without any scrolling.
    return (
      <div className="form-fields-wrapper">
        {fields.length > 0 && (
          <ScrollPanel
            options={{ fadeScrollbars: false }}
            onInitialize={this.scroll.setEngine}
            onScrollEnd={this.scroll.checkAgreementRead}
            onScrollWrapperResize={this.scroll.checkAgreementRead}
          >
            <div className="form-fields">{fields}</div>
          </ScrollPanel>
        )}
      </div>
    );
  }

  // Buttons

  protected renderButton(key: string, className: string, props: PropsOf<"SIMPLE_BUTTON">): VNode {
    const Button = this.getPrototypeComponent(ContainerType.SIMPLE_BUTTON);
    // The caller's props give way to the theme, but the class name doesn't, as it is set after
    // both. A theme under the button's own key refines the one for `sendForm`.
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
   * A timer that is missing and one that has run out both give 0, which is all that most callers
   * need. `renderSendCodesButton` has to tell them apart and looks at the timers itself.
   */
  private getSecondsLeft(key: string): number {
    return this.state.widgetFormTimerModel.buttonsResendTimers[key]?.resendWaitTime ?? 0;
  }

  protected getButtonClassName(_key: string): string {
    return "send-form";
  }

  protected getButtonText(key: string): string {
    return addWaitTime(this, this.screen.buttons[key]?.value || key, waitTexts, this.getSecondsLeft(key));
  }

  private isMainButton(key: string): boolean {
    return this.screen.buttons[key]?.type === ButtonType.SEND_FORM;
  }

  private isSending(key: string): boolean {
    return this.state.widgetFormModel.formSendButtonRequested.includes(key);
  }

  /**
   * Main buttons also rest while the form itself is requested, which side buttons don't. The last
   * two conditions concern this one button only: its own request and its own timer.
   */
  protected getButtonDisabled(key: string): boolean {
    const isResting = this.isMainButton(key) && this.state.widgetFormModel.formRequested;
    // For the form's send button the state of the whole screen decides, through `isSendingLocked`;
    // for any other one it's the flag in the scheme.
    const isLocked =
      key === getSendButton(this.screen)?.name
        ? isSendingLocked(this.screen)
        : Boolean(this.screen.buttons[key]?.disabled);
    return isLocked || isResting || this.isSending(key) || this.getSecondsLeft(key) > 0;
  }

  protected renderButtonItem(key: string): VNode {
    const isMain = this.isMainButton(key);
    const isWaiting = this.getSecondsLeft(key) > 0;
    // Waiting comes first: a main button with 30 seconds left looks quiet, and gets its main look
    // back at 0.
    const look = isWaiting ? "quiet-action" : isMain ? "main-action" : "side-action";
    return this.renderButton(key, classNames(this.getButtonClassName(key), look), {
      text: this.getButtonText(key),
      disabled: this.getButtonDisabled(key),
      isWorking: this.isSending(key),
      onTouchTap: bindCache(this.actions, this.actions.clickButton, key),
    });
  }

  protected renderSendCodesButton(): VNode {
    const timer = FormButtonKeyType.SEND_CODE_TIMER_KEY;
    const secondsLeft = this.getSecondsLeft(timer);
    // Asks whether a timer exists, not whether it still runs. After a first sending with 0 seconds
    // left the button is enabled again but goes on saying "send again", while without a timer it
    // has the first text.
    const isSent = timer in this.state.widgetFormTimerModel.buttonsResendTimers;
    const text = this.getLocalizedText(isSent ? "w-form-send-again" : "w-form-resend-codes");
    // Only the wait disables this button. A request that is under way is passed as `isWorking`,
    // the way `renderButtonItem` shows a sending.
    return this.renderButton("sendCodeActivation", "send-codes quiet-action", {
      text: addWaitTime(this, text, waitTexts, secondsLeft),
      disabled: secondsLeft > 0,
      isWorking: this.state.widgetFormModel.sendCodeRequested,
      onTouchTap: this.actions.sendCode,
    });
  }

  // The header

  protected allowCloseFormButton(): boolean {
    return true;
  }

  protected renderTitle(): VNode {
    const { formTitle, formUnConfirm, formPrevUrl } = this.screen;
    // A text from the scheme wins over the localized one, and an empty text counts as none.
    const close = {
      text: formUnConfirm || this.getLocalizedText("w-form-close"),
      onTouchTap: this.actions.close,
    };
    const back = { label: this.getLocalizedText("common-back"), onTouchTap: this.actions.goBack };
    // Going back is offered only if the scheme names a former step in `formPrevUrl`; closing
    // depends on the skin's `allowCloseFormButton`.
    return (
      <div className="form-title">
        {this.allowCloseFormButton() && this.renderButton("closeForm", "close-form", close)}
        {formPrevUrl && this.renderButton("prevForm", "prev-form", back)}
        <h1 className="form-caption">{formTitle}</h1>
      </div>
    );
  }

  protected renderHeader(): VNode {
    const { formTitle, formDescription } = this.screen;
    // The buttons for closing and going back are part of the title, so a form without a
    // `formTitle` has neither. The description doesn't depend on it.
    return (
      <div className="form-header">
        {formTitle && this.renderTitle()}
        {formDescription && <p className="form-description">{formDescription}</p>}
      </div>
    );
  }

  // The page

  protected renderButtons(): VNode {
    const { formButtons, formFields } = this.screen;
    // A button named like a field has been drawn beside that field. With the fields `email` and
    // `code` and the buttons `code` and `send`, only `send` is left for this row.
    const keys = formButtons.filter((key) => !formFields.includes(key));
    return <div className="buttons-holder">{keys.map((key) => this.renderButtonItem(key))}</div>;
  }

  protected isReady(): boolean {
    return this.screen.screenReady;
  }

  /** The fields go on while a button beside one of them works. */
  protected isBusy(): boolean {
    return this.screen.formButtons.some((key) => this.isMainButton(key) && this.isSending(key));
  }

  /**
   * True before the first screen is ready and again whenever a scheme is being requested, so the
   * spinner also covers the change from one step to the next.
   */
  protected isLoading(): boolean {
    return !this.isReady() || this.state.widgetFormModel.getSchemeRequested;
  }

  /**
   * Wider than `isLoading`: any button at work and a requested code count, too. It only sets a
   * class on the page, whereas the spinner block itself is drawn just while loading.
   */
  protected allowSpinner(): boolean {
    const { formSendButtonRequested, sendCodeRequested } = this.state.widgetFormModel;
    return this.isLoading() || formSendButtonRequested.length > 0 || sendCodeRequested;
  }

  protected renderSpinner(): VNode {
    return (
      <div className="spinner-block">
        <div className="poker-widget-spinner" />
      </div>
    );
  }

  /**
   * The busy mark and `aria-busy` come from the same test, so what the eye sees and what a screen
   * reader hears agree. The page stays drawn underneath while loading, and the spinner is added as
   * the last child.
   */
  override render(): VNode {
    const fields = this.seenFields;
    // One sent code among the seen fields is enough for the class, also where other fields stand
    // beside it; the place of the button for codes follows another rule.
    const isCodeStep = fields.some((key) => isSentCode(this.getField(key)));
    return renderWidgetPage(
      this,
      classNames("widget-form", this.allowSpinner() && "spinner-showed", isCodeStep && "code-step"),
      <div
        className={classNames("widget-form-content", this.isBusy() && "form-busy")}
        aria-busy={this.isBusy()}
      >
        {this.renderHeader()}
        {this.renderFields()}
        {this.renderButtons()}
        {!this.isAmongOthers() && fields.map((key) => this.renderCustomBlock(key))}
        {this.isLoading() && this.renderSpinner()}
      </div>,
    );
  }
}

/**
 * Changes only the text of a rules link and leaves all other labels to the base class.
 */
export class QZWidgetFormContainer extends WidgetFormContainer {
  /** A field's key would make an odd link. */
  protected override getLabel(key: string): VNode | string {
    // The base class would fall back to the key for a missing label; here the link then has an
    // empty text. When there is no link, the base class makes the same test again and goes on to
    // its other cases.
    return this.hasRulesLink(key)
      ? this.renderRulesLink(this.getField(key).label ?? "")
      : super.getLabel(key);
  }
}
