/*
 * Provides the wrapping that filters of the history share and builds select boxes inside it. The
 * view passes itself in, as its methods fetch the texts, create the select field and send the
 * chosen value as a notification.
 */
import type { ComponentChildren, VNode } from "preact";
import type { PokerWidgetBaseContainer } from "#framework/widget/PokerWidgetBaseContainer";
import * as BaseContainerType from "#registry/BaseContainerType";
import { textOf } from "#shell/form/FieldsContainer";

type Choice = string | number;

interface SelectFilter {
  className: string;
  /** Of the empty choice. */
  textKey: string;
  /**
   * Falls back to textKey, so one key can serve for both label and placeholder.
   */
  labelKey?: string;
  value: Choice | null;
  items: Choice[];
  getText(item: Choice): string;
  notice: string;
}

export const FilterBlock = ({ className, children }: { className: string; children: ComponentChildren }) => (
  <div className={`filter-block ${className}`}>
    <div className="filter-value">
      <div className="filter-value-content">{children}</div>
    </div>
  </div>
);

export function renderSelectFilter(
  view: PokerWidgetBaseContainer,
  { className, textKey, labelKey = textKey, value, items, getText, notice }: SelectFilter,
): VNode {
  const placeholder = view.getLocalizedText(textKey);
  const select = view.createContainerByPrototype(BaseContainerType.SelectField_deprecated, {
    className: "filter-component",
    label: view.getLocalizedText(labelKey),
    placeholder,
    value,
    items,
    // The empty item takes the choice back and reads like the placeholder; getText must not see
    // it, as it expects a real choice.
    formatItemText: (item) => (item === "" ? placeholder : getText(item as Choice)),
    onChange: (event) => view.sendScopeNotification(notice, textOf(event)),
  });
  return <FilterBlock className={`selectbox-filter ${className}`}>{select}</FilterBlock>;
}
