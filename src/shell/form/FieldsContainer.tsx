import type { ComponentChildren, VNode } from "preact";
import { classNames } from "#framework/view/classNames";
import type { PropsOf } from "#framework/view/components";
import { PokerWidgetBaseContainer } from "#framework/widget/PokerWidgetBaseContainer";
import type { ButtonProps } from "#kit/Button/Button_deprecated";
import { toCode } from "#kit/logic/toCode";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ParamType from "#registry/ParamType";
import { type Id, readId } from "#services/helper/serverValues";
import type { CountryInfoData } from "#services/records";
import { CODE_FIELD } from "./codeField";
import { FieldBlock, type FieldBlockProps } from "./FieldBlock";
import { addWaitTime, type WaitTexts } from "./waitTime";
import "./busyForm.css";
import "./form.css";

export type Field = Omit<FieldBlockProps, "children">;

export interface FormButton {
  className: string;
  text: ComponentChildren;
  onTap(): void;
  isEnabled?: boolean;
  /** The one filled button of a step. It rests while the step loads, and works while the step is busy. */
  isMain?: boolean;
  /** What it has sent is on its way. Where several buttons of a step send something, each one tells. */
  isWorking?: ButtonProps["isWorking"];
  /** It belongs to another step. It keeps its place for skins, but isn't shown. */
  isElsewhere?: boolean;
  autoFocus?: boolean;
  wrapperClassName?: string;
}

/** The text keys of a button that sends a code again. */
interface ResendTexts extends WaitTexts {
  resend: string;
}

export type CountryProps = Omit<PropsOf<"SelectBox_deprecated">, "onChange"> & {
  onChange(id: Id): void;
};

/** Until there is a country, the field shows only what is typed: a plus sign makes it a number that can be called. */
const anyNumber = { mask: " ".repeat(15), maskChar: " ", alwaysShowMask: false };

/** What a text field holds after the player's input. */
export const textOf = (event: Event) => (event.target as HTMLInputElement).value;

/**
 * The base of views made of labelled fields and a row of buttons: a page, a tab or a step of a widget. The components
 * come by their keys, and each kind of part is an operation, so that a skin can bring its own.
 */
export class FieldsContainer<Props = object, State = object> extends PokerWidgetBaseContainer<Props, State> {
  /** The class that all buttons of the widget have. */
  protected readonly buttonClassName?: string;

  /** What the player has sent is on its way: the fields rest, and the button that sent it shows that it works. */
  protected isBusy(): boolean {
    return false;
  }

  /** Whether there is anything to wait for. */
  protected allowSpinner(): boolean {
    return this.isBusy();
  }

  /** Fields that wait are read-only: a disabled one would lose the focus, and a phone its keyboard. */
  protected allowEdit(): boolean {
    return !this.allowSpinner();
  }

  protected allowUseLabel(): boolean {
    return true;
  }

  // Fields

  protected renderField(field: Field, control: ComponentChildren, kind?: string): VNode {
    return (
      <FieldBlock hideLabel={!this.allowUseLabel()} {...field} className={classNames(kind, field.className)}>
        {control}
      </FieldBlock>
    );
  }

  protected renderInputField(field: Field, props: PropsOf<"InputField">): VNode {
    const InputField = this.getPrototypeComponent(BaseContainerType.InputField);
    const input = <InputField tabIndex={0} readOnly={field.isReadOnly || !this.allowEdit()} {...props} />;
    return this.renderField(field, input, "input-text-field");
  }

  /** Takes the code that a phone offers from a message. */
  protected renderCodeField(field: Field, { onChange, ...props }: PropsOf<"InputField">): VNode {
    const maxLength = this.getScopeParam(ParamType.codeLength);
    return this.renderInputField(
      { ...field, className: classNames(CODE_FIELD, field.className) },
      {
        inputMode: "numeric",
        autocomplete: "one-time-code",
        onChange: (event) => {
          const { currentTarget: input } = event;
          input.value = toCode(input.value, maxLength);
          onChange?.(event);
        },
        ...props,
      },
    );
  }

  /**
   * What a code was sent to stands above it as a line of text, which wraps where a field would cut it. Between texts
   * that run right to left, a number's plus sign would end up behind it.
   */
  protected renderSentTo(field: Field, address: string): VNode {
    return this.renderField({ ...field, isGroup: true, isReadOnly: true }, <bdi>{address}</bdi>, "sent-to");
  }

  protected renderValidateCodeBlock(field: VNode, button: VNode): VNode {
    return (
      <div className="validate-code-block">
        <div className="validate-code-block-content">
          {field}
          {button}
        </div>
      </div>
    );
  }

  protected renderTelephoneInputField(
    field: Field,
    countries: CountryInfoData[],
    props: PropsOf<"TelephoneInput">,
  ): VNode {
    const TelephoneInput = this.getPrototypeComponent(BaseContainerType.TelephoneInput);
    const input = (
      <TelephoneInput
        tabIndex={0}
        readOnly={field.isReadOnly || !this.allowEdit()}
        countriesData={this.getParam(ParamType.countriesHelper).getCountriesData(countries)}
        {...(!props.country && !field.isReadOnly && anyNumber)}
        {...props}
      />
    );
    return this.renderField(field, input, "telephone-input-text-field");
  }

  protected renderSelectBox(field: Field, props: PropsOf<"SelectBox_deprecated">): VNode {
    const SelectBox = this.getPrototypeComponent(BaseContainerType.SelectBox_deprecated);
    const select = <SelectBox tabIndex={0} readOnly={!this.allowEdit()} {...props} />;
    return this.renderField(field, select, "selectbox-field");
  }

  /** The ids of the countries that are open for registration and of the chosen one, after an empty choice. */
  protected getCountries(countries: CountryInfoData[], chosen?: CountryProps["value"]): Id[] {
    const offered = countries.filter(
      ({ id, registrationEnabled }) => registrationEnabled || id === readId(chosen),
    );
    return ["", ...offered.map(({ id }) => id)];
  }

  protected getFormatCountryText(id: Id, countries: CountryInfoData[]): string {
    return this.getParam(ParamType.countriesHelper).getCountryById(countries, id)?.name ?? "";
  }

  protected renderCountryField(
    field: Field,
    countries: CountryInfoData[],
    { onChange, ...props }: CountryProps,
  ): VNode {
    return this.renderSelectBox(field, {
      items: this.getCountries(countries, props.value),
      formatItemText: (id) => this.getFormatCountryText(readId(id), countries),
      onChange: (event) => onChange(readId(textOf(event))),
      ...props,
    });
  }

  /** A tap on the text counts as one on the box. */
  protected renderCheckBox(
    label: string,
    props: PropsOf<"SimpleCheckBox_deprecated">,
    className?: string,
  ): VNode {
    const CheckBox = this.getPrototypeComponent(BaseContainerType.SimpleCheckBox_deprecated);
    const { disable = !this.allowEdit(), onTouchTap } = props;
    return (
      <div className={classNames("check-row", className)}>
        <CheckBox tabIndex={0} label={label} {...props} disable={disable} />
        <span className="check-row-text" aria-hidden="true" onClick={disable ? undefined : onTouchTap}>
          {label}
        </span>
      </div>
    );
  }

  /** Fields whose errors stand in the form's one line have it as their `errorId`. */
  protected get errorLineId(): string {
    return this.inScope("errors");
  }

  /** One line for the errors of a whole form. It belongs below the fields, which then keep their places. */
  protected renderErrorLine(text?: string | false): VNode {
    return (
      <div id={this.errorLineId} className={classNames("errors", text && "active")} role="alert">
        {text}
      </div>
    );
  }

  // Buttons

  protected renderButton({
    className,
    text,
    onTap,
    isEnabled = true,
    isMain,
    isWorking = isMain && this.isBusy(),
    isElsewhere,
    autoFocus,
    wrapperClassName,
  }: FormButton): VNode {
    const Button = this.getPrototypeComponent(BaseContainerType.SimpleButton_deprecated);
    return (
      <div className={classNames("button-wrapper", isMain && "main", wrapperClassName)} hidden={isElsewhere}>
        <Button
          className={classNames("form-button", className, isMain && "main-action")}
          tabIndex={0}
          autoFocus={autoFocus}
          disable={!isEnabled || (isMain && this.allowSpinner())}
          isWorking={isWorking}
          onTouchTap={() => onTap()}
        >
          {text}
        </Button>
      </div>
    );
  }

  protected renderTextButton(
    name: string,
    textKey: string,
    onTap: () => void,
    more?: Partial<FormButton>,
  ): VNode {
    const className = classNames(this.buttonClassName, name);
    return this.renderButton({ className, text: this.getLocalizedText(textKey), onTap, ...more });
  }

  /** A button that only sends a notice. */
  protected renderNoticeButton(
    name: string,
    textKey: string,
    notice: string,
    more?: Partial<FormButton>,
  ): VNode {
    return this.renderTextButton(name, textKey, () => this.sendScopeNotification(notice), more);
  }

  protected renderButtonRow(...buttons: ComponentChildren[]): VNode {
    return <div className="buttons-holder">{buttons}</div>;
  }

  /** "Send again", and in how long while the player has to wait. */
  protected getResendText(texts: ResendTexts, secondsLeft: number): string {
    return addWaitTime(this, this.getLocalizedText(texts.resend), texts, secondsLeft);
  }

  /** Lies over what isn't there yet. A busy form has its button for that. */
  protected renderLoading(): ComponentChildren {
    return this.allowSpinner() && !this.isBusy() && this.renderSpinner();
  }

  /** Lies over the nearest positioned block, so nothing moves when it comes and goes. */
  protected renderSpinner(): VNode {
    return <div className="poker-widget-spinner form-spinner" />;
  }
}
