import type { VNode } from "preact";
import { BaseComponent } from "#framework/view/BaseComponent";
import * as BaseContainerType from "#registry/BaseContainerType";
import type { FieldEvent } from "../base/NativeField";
import { isNoDate, type NoDate } from "../logic/noDate";
import type { InputFieldProps } from "./InputField";

interface TimeInputProps extends Omit<InputFieldProps, "value" | "onChange"> {
  value?: string | NoDate;
  onChange?: (time: string | NoDate, event: FieldEvent) => void;
}

/** A time of day in the device's own input. Its text is "HH:MM" however it is shown. */
export class TimeInputField extends BaseComponent<TimeInputProps> {
  private report = (event: Event): void => {
    const { value, validity } = event.target as HTMLInputElement;
    this.props.onChange?.(validity.badInput ? { typed: value } : value, event as FieldEvent);
  };

  /** The device says nothing while a time isn't whole, such as one that lacks AM or PM. */
  private reportPart = (event: Event): void => {
    const { badInput } = (event.target as HTMLInputElement).validity;
    if (badInput !== isNoDate(this.props.value)) this.report(event);
  };

  private handleBlur = (event: FocusEvent): void => {
    this.reportPart(event);
    this.props.onBlur?.(event);
  };

  private handleKeyDown = (event: KeyboardEvent): void => {
    if (event.key === "Enter") this.reportPart(event);
    this.props.onKeyDown?.(event);
  };

  override render(): VNode {
    const { value, onChange } = this.props;
    return this.createContainerByPrototype(BaseContainerType.InputField, {
      ...this.props,
      type: "time",
      value: isNoDate(value) ? "" : (value?.slice(0, "HH:MM".length) ?? ""),
      onChange: onChange && this.report,
      onBlur: this.handleBlur,
      onKeyDown: this.handleKeyDown,
    });
  }
}
