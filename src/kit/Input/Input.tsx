/*
 * Chooses the field that fits componentType and translates the common props into those this field
 * expects. What the field reports comes back through handleChange, which gives the owner the text
 * first and the event second; a date goes to the owner directly. Focus is kept in the state only
 * where the drawing depends on it. The inner field arrives through setField, which keeps it for
 * closing the calendar and hands it on to the owner.
 */
import type { ComponentChildren, VNode } from "preact";
import { ModelEventType } from "#framework/BaseModel";
import { rootClassNames } from "#framework/view/classNames";
import type { AnyView, PropsOf } from "#framework/view/components";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ContainerType from "#registry/ContainerType";
import * as ModelType from "#registry/ModelType";
import type { CountryInfoData } from "#services/records";
import { Container } from "../base/Container";
import type { FieldEvent } from "../base/NativeField";
import type { DatePickerComponent, DatePickerProps } from "../DatePicker/DatePickerComponent";
import type { InputFieldProps } from "../InputField/InputField";
import type { Mask, MaskReporting } from "../logic/mask";
import "./Input.css";

interface CommonInputProps
  extends Omit<InputFieldProps, "value" | "onChange" | "disable" | "focused" | "componentRef">,
    Partial<Mask>,
    MaskReporting {
  additionalClassName?: string;
  /** Shown in place of the value while the field is not focused. */
  blurText?: string | null;
  /** With null the field's own focus decides on `blurText`. */
  focused?: boolean | null;
  country?: string | number | null;
  countriesData?: Record<string, CountryInfoData> | null;
  datePickerProps?: PropsOf<"DatePickerComponent">;
  componentRef?: (field: unknown) => void;
}

export interface TextInputProps extends CommonInputProps {
  componentType?: "input" | "number" | "mask" | "tel" | "time";
  value?: string | number | null;
  /**
   * The event is null when the change came from no key, as when a telephone number follows its
   * country.
   */
  onChange?: (text: string, event?: FieldEvent | null) => void;
}

export interface DateInputProps
  extends CommonInputProps,
    Pick<
      DatePickerProps,
      "value" | "onType" | "useNative" | "startDate" | "endDate" | "minDate" | "maxDate"
    > {
  componentType: "date";
  onChange?: (date: Date | null) => void;
}

export type InputProps = TextInputProps | DateInputProps;

/**
 * Kinds without an entry, "input" and "number", are drawn by InputField.
 */
const fieldTypes: Record<string, string | undefined> = {
  mask: BaseContainerType.InputMaskComponent,
  tel: BaseContainerType.TelephoneInput,
  time: BaseContainerType.TimeInputField,
  date: BaseContainerType.DatePickerComponent,
};

/** The field that widgets ask for: text, number, masked text, telephone number, time or date. */
export class Input extends Container<InputProps, { focused: boolean }> {
  /**
   * As `focused` starts out false and not null, a blurText stays in view until the owner passes
   * true, or null to leave it to the field's own focus.
   */
  static override defaultProps = {
    ...Container.defaultProps,
    t: ContainerType.INPUT,
    baseClassName: "Input",
    variant: "default",
    color: "light",
    componentType: "input",
    value: "",
    maskChar: "_",
    alwaysShowMask: true,
    useWrapper: true,
    focused: false,
  };

  private field: unknown;

  override createInitialState() {
    return { focused: false };
  }

  override onComponentMounted(): void {
    super.onComponentMounted();
    const screens = ModelType.SCREENS_MODEL;
    // Only a date field has a calendar to close, and the subscription needs a registered screens
    // model.
    if (this.props.componentType !== "date" || !this.hasModel(screens)) return;
    this.subscribeModel(screens, ModelEventType.HIDE_COMPONENTS_POPOVERS, this.closeCalendar);
  }

  private setField = (field: unknown): void => {
    this.field = field;
    this.props.componentRef?.(field);
  };

  private closeCalendar = (): void => {
    // The cast holds because only a date field subscribes; the field may be null while none is
    // drawn.
    (this.field as DatePickerComponent | null)?.setOpen(false);
  };

  // Focus

  private tracksFocus(): boolean {
    // Without a tabIndex the field counts as -1 and isn't tracked for the focus trap. Number()
    // also takes a text such as "0". Where neither reason applies, focusing causes no redraw.
    const { activeFocusTrap, tabIndex = -1, blurText } = this.props;
    return Boolean(activeFocusTrap && Number(tabIndex) > -1) || blurText != null;
  }

  private isFocused(): boolean {
    // The state can be true on account of blurText alone, so the trap is asked again.
    return this.state.focused && Boolean(this.props.activeFocusTrap);
  }

  private handleFocus = (event: FocusEvent): void => {
    if (this.tracksFocus()) this.setState({ focused: true });
    this.props.onFocus?.(event);
  };

  private handleBlur = (event: FocusEvent): void => {
    if (this.tracksFocus()) this.setState({ focused: false });
    this.props.onBlur?.(event);
  };

  // Changes

  /** Some fields report their value first, others only the event. */
  private handleChange = (change: string | FieldEvent, event?: FieldEvent | null): void => {
    // Narrows the props to the kinds that report text; a date takes the way through onChangeValue.
    if (this.props.componentType === "date") return;
    const { onChange, componentType } = this.props;
    // Null counts as an event here, so a value reported with null goes on unchanged. Only a lone
    // event leads to reading its target.
    if (event !== undefined || typeof change === "string") {
      onChange?.(change as string, event);
      return;
    }
    const text = (change.target as HTMLInputElement | null)?.value ?? "";
    // A number field that reports only its event has its non-digits removed: "12a3" becomes "123".
    onChange?.(componentType === "number" ? text.replace(/\D/g, "") : text, change);
  };

  // Drawing

  private showsBlurText(): boolean {
    const { blurText, focused } = this.props;
    // Null or undefined in `focused` falls through to the state, while false is an answer of its
    // own.
    return blurText != null && !(focused ?? this.state.focused);
  }

  private getClassName(...states: (string | false | undefined)[]): string {
    const { baseClassName, additionalClassName, disabled } = this.props;
    return rootClassNames(
      this.props,
      additionalClassName,
      disabled && `${baseClassName}_disabled`,
      ...states,
    );
  }

  private getFieldProps(): object {
    const { componentType, value, disabled, inputMode, datePickerProps, onChange } = this.props;
    // Takes out what is already worked into the class name or meant for this component alone, so
    // that it doesn't reach the field a second time.
    const { className: _, additionalClassName, blurText, variant, color, t, ...props } = this.props;
    const className = this.getClassName(this.isFocused() && "focused", this.showsBlurText() && "hide_text");
    // The entries after the spread replace the owner's props of the same name; the theme comes
    // last and wins over them. An undefined inputMode leaves a masked field free to choose by its
    // mask.
    const fieldProps = {
      ...props,
      baseClassName: className,
      componentRef: this.setField,
      disable: disabled,
      focused: this.isFocused(),
      inputMode: inputMode ?? (componentType === "number" ? "numeric" : undefined),
      onChange: onChange && this.handleChange,
      onFocus: this.handleFocus,
      onBlur: this.handleBlur,
      ...this.getComponentTheme("input_field"),
    };
    if (componentType !== "date") return fieldProps;
    // The picker's own props override the common ones, but not the date and its callback, which
    // follow them. Clearing onChange keeps handleChange out, so the owner gets the Date itself.
    return {
      ...fieldProps,
      ...datePickerProps,
      inputClassName: className,
      selected: value,
      value: "",
      onChangeValue: onChange,
      onChange: undefined,
    };
  }

  private renderBlurText(): VNode {
    return (
      <span key="blur_text" className={this.getClassName("blur_text")}>
        {this.props.blurText}
      </span>
    );
  }

  override renderView(): ComponentChildren {
    const type = fieldTypes[this.props.componentType ?? ""] ?? BaseContainerType.InputField;
    // The fixed keys keep the field's element in place while the blur text comes and goes beside
    // it; a replaced element would lose the focus.
    return [
      this.showsBlurText() && this.renderBlurText(),
      this.createContainerByPrototype<AnyView>(type, { key: "input", ...this.getFieldProps() }),
    ];
  }
}
