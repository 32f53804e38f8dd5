import type { VNode } from "preact";
import { BaseComponent } from "#framework/view/BaseComponent";
import * as BaseContainerType from "#registry/BaseContainerType";
import type { InputFieldProps } from "./InputField";

/** A time of day in the device's own input. Its text is "HH:MM" however it is shown, and empty until it is whole. */
export class TimeInputField extends BaseComponent<InputFieldProps> {
  override render(): VNode {
    return this.createContainerByPrototype(BaseContainerType.InputField, {
      ...this.props,
      type: "time",
      value: this.props.value?.slice(0, "HH:MM".length) ?? "",
    });
  }
}
