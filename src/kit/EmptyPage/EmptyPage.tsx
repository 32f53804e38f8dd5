/*
 * Draws an icon, a title and a text within a themed root element; each keeps its place in the
 * markup whatever the owner passes, and the icon is made through the container registry instead of
 * being written out here.
 */
import type { ComponentChildren } from "preact";
import { Component } from "#framework/view/Component";
import { rootClassNames } from "#framework/view/classNames";
import * as ContainerType from "#registry/ContainerType";
import "./EmptyPage.css";

interface EmptyPageProps {
  icon?: string;
  title?: ComponentChildren;
  text?: ComponentChildren;
}

/** What a list or a page shows when there is nothing in it. */
export class EmptyPage extends Component<EmptyPageProps> {
  static override defaultProps = {
    ...Component.defaultProps,
    t: ContainerType.EMPTY_PAGE,
    baseClassName: "EmptyPage",
    className: "",
    variant: "default",
    icon: "",
    title: "",
    text: "",
  };

  override renderView(): ComponentChildren {
    const { baseClassName, icon, title, text } = this.props;
    // The theme is spread last, so its icon settings win over the value and the class name given
    // here.
    const iconProps = {
      value: icon,
      className: `${baseClassName}__icon`,
      ...this.getComponentTheme("icons"),
    };
    return (
      <div className={rootClassNames(this.props)}>
        <div className={`${baseClassName}__content`}>
          {this.createContainerByPrototype(ContainerType.ICON, iconProps)}
          <div className={`${baseClassName}__title`}>{title}</div>
          <div className={`${baseClassName}__text`}>{text}</div>
        </div>
      </div>
    );
  }
}
