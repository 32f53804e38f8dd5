/*
 * Renders a native `select` through `NativeField` from items of any type, with callbacks that turn
 * an item into its text and its value. The choice belongs to the owner: it comes in as `value`,
 * and a change goes out only through `onChange`. The component keeps no state of its own.
 */
import type { VNode } from "preact";
import { BaseComponent } from "#framework/view/BaseComponent";
import { classNames } from "#framework/view/classNames";
import type { Labelled } from "../base/FieldContext";
import { NativeField } from "../base/NativeField";
import "./SelectBox.css";

export interface SelectBoxProps<Item = unknown> extends Labelled {
  items?: Item[];
  value?: string | number | null;
  placeholder?: string;
  autocomplete?: string;
  disable?: boolean;
  /** Keeps its choice, and the focus. */
  readOnly?: boolean;
  tabIndex?: number;
  autoFocus?: boolean;
  /**
   * Gets the event, not the item. A native select's own value is a string, even where
   * `formatItemValue` gives a number.
   */
  onChange?: (event: Event) => void;
  formatItemText?: (item: Item) => string;
  formatItemValue?: (item: Item) => string | number;
  isDisabledItem?: (item: Item) => boolean;
}

/** The platform's own list of choices. */
export class SelectBox_deprecated extends BaseComponent<SelectBoxProps> {
  /**
   * An arrow field, because `render` hands it to `map` bare and it still needs `this`.
   */
  private renderItem = (item: unknown, index: number): VNode | null => {
    // Without the two formatters an item is its own text and value through `String`, which suits
    // lists of strings or numbers.
    const {
      value,
      placeholder,
      formatItemText = String,
      formatItemValue = String,
      isDisabledItem,
    } = this.props;
    // While nothing is chosen, the placeholder stands for the empty choice.
    if (!formatItemValue(item) && !value && placeholder) return null;
    return (
      <option
        key={index}
        className="select-box-option"
        value={formatItemValue(item)}
        disabled={isDisabledItem?.(item)}
      >
        {formatItemText(item)}
      </option>
    );
  };

  /**
   * The placeholder's option is disabled and hidden, so it can show as the current choice while
   * `value` is empty but can't be picked from the open list.
   */
  override render(): VNode {
    const { className, items = [], value, placeholder, disable, tabIndex, autoFocus, onChange } = this.props;
    const { label, autocomplete, readOnly } = this.props;
    return (
      <div className="select-box-wrapper">
        <NativeField
          tag="select"
          className={classNames("select-box", className, disable && "disabled", !value && "no-selected")}
          value={value || ""}
          disabled={disable}
          {...{ label, autocomplete, tabIndex, autoFocus }}
          title={placeholder}
          aria-readonly={readOnly || undefined}
          onInput={readOnly ? undefined : onChange}
        >
          {placeholder && (
            <option key="none" className="select-box-option none" value="" disabled hidden>
              {placeholder}
            </option>
          )}
          {items.map(this.renderItem)}
        </NativeField>
      </div>
    );
  }
}
