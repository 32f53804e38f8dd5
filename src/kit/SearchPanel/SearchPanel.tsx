import type { ComponentChildren, VNode } from "preact";
import { Component } from "#framework/view/Component";
import { classNames } from "#framework/view/classNames";
import * as ContainerType from "#registry/ContainerType";
import "../forms/fields"; // so that panel and field arrive together
import "./SearchPanel.css";

export interface SearchPanelProps {
  /** The base class name of the list's view; the panel's elements are named as its parts. */
  ownerClassName: string;
  /** The theme's style for a part of the list's view. */
  getOwnerTheme?: (part: string) => object;
  /** The placeholder, and the field's name for assistive technology. */
  label: string;
  value: string;
  onChange: (text: string) => void;
  /** Without the search field, the panel holds only its children. */
  useSearch?: boolean;
}

/** The bar below a list: a search field, and further filters as its children. */
export class SearchPanel extends Component<SearchPanelProps> {
  static override defaultProps = {
    ...Component.defaultProps,
    t: ContainerType.SEARCH_PANEL,
    baseClassName: "SearchPanel",
    useSearch: true,
  };

  private handleChange = (text: unknown): void => {
    this.props.onChange(String(text));
  };

  protected renderInput(): VNode {
    const { ownerClassName, getOwnerTheme, label, value } = this.props;
    return this.createContainerByPrototype(ContainerType.INPUT, {
      key: "search_input",
      className: `${ownerClassName}__input search_input`,
      value,
      placeholder: label,
      inputMode: "search",
      autocomplete: "off",
      tabIndex: 0,
      withIcon: true,
      icon: "search",
      useClearButton: true,
      useClearButtonWithValue: true,
      onChange: this.handleChange,
      ...getOwnerTheme?.("inputs"),
      ...getOwnerTheme?.("search_input"),
    });
  }

  protected renderField(): VNode {
    const { ownerClassName, getOwnerTheme, label } = this.props;
    const field = {
      key: "search_form_field",
      className: `${ownerClassName}__form_field search_form_field`,
      label,
      controlLabel: label,
      useLabel: false,
      ...getOwnerTheme?.("form_fields"),
      ...getOwnerTheme?.("search_form_field"),
    };
    return this.createContainerByPrototype(ContainerType.FORM_FIELD, field, this.renderInput());
  }

  override renderView(): ComponentChildren {
    const { baseClassName, ownerClassName, className, useSearch, children } = this.props;
    return (
      // biome-ignore lint/a11y/useSemanticElements: older web views don't know the element "search"
      <div role="search" className={classNames(baseClassName, `${ownerClassName}__bottom_panel`, className)}>
        {useSearch && this.renderField()}
        {children}
      </div>
    );
  }
}
