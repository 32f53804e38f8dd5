/*
 * Puts a select box into a frame of `div` elements and draws any children after it, still inside
 * the frame. `className` stays on the frame, while the other settings go on to the box.
 */
import type { ComponentChildren } from "preact";
import { BaseComponent } from "#framework/view/BaseComponent";
import { classNames } from "#framework/view/classNames";
import * as BaseContainerType from "#registry/BaseContainerType";
import type { SelectBoxProps } from "./SelectBox_deprecated";

/** The list of choices in a form's frame. */
export class SelectField_deprecated extends BaseComponent<SelectBoxProps> {
  override render(): ComponentChildren {
    const { className, disable, children, items, value, placeholder, tabIndex, autoFocus, onChange } =
      this.props;
    // Settings are passed on by name, so a new one in `SelectBoxProps` reaches the box only when
    // it is added here too.
    const { label, autocomplete, readOnly, formatItemText, formatItemValue, isDisabledItem } = this.props;
    // Taken from the registry by its key; only the box's props type is imported directly.
    const SelectBox = this.getPrototypeComponent(BaseContainerType.SelectBox_deprecated);
    return (
      <div className={classNames("select-field", className, disable && "disabled")}>
        <div className="select-field-content">
          <SelectBox
            {...{ items, value, placeholder, disable, tabIndex, autoFocus, onChange }}
            {...{ label, autocomplete, readOnly, formatItemText, formatItemValue, isDisabledItem }}
          />
        </div>
        {children}
      </div>
    );
  }
}
