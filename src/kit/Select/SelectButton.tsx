/*
 * Draws the closed look of a select: an optional icon, an image, the text, an arrow and any extra
 * content, in that order. The select hands over its own props together with the text it has worked
 * out, so nothing is stored or chosen here. No tap handler is set either: the select's surrounding
 * Panel has it, along with the keys and the focus.
 */
import type { ComponentChildren, VNode } from "preact";
import { Component } from "#framework/view/Component";
import { classNames } from "#framework/view/classNames";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ContainerType from "#registry/ContainerType";
import type { Place } from "../logic/placement";

export interface SelectButtonProps {
  useText?: boolean;
  placeholder?: string;
  useIcon?: boolean;
  icon?: string;
  iconColor?: string;
  iconClassName?: string;
  useImage?: boolean;
  imageUrl?: string;
  imageClassName?: string;
  useArrow?: boolean;
  buttonContent?: ComponentChildren;
  tooltip?: string;
  tooltipPlace?: Place;
}

interface OwnProps extends SelectButtonProps {
  /**
   * What the select shows as chosen, or its `buttonText`. When it is empty, the placeholder takes
   * its place.
   */
  text: string;
}

/** Shows the choice of a select. A tap on it opens the list. */
export class SelectButton extends Component<OwnProps> {
  private renderIcon(): ComponentChildren {
    const { baseClassName, useIcon, icon, iconColor, iconClassName } = this.props;
    if (!useIcon) return null;
    return this.createContainerByPrototype(ContainerType.ICON, {
      className: classNames(`${baseClassName}__button_icon`, iconClassName),
      value: icon,
      color: iconColor,
      ...this.getComponentTheme("icons"),
    });
  }

  private renderImage(): ComponentChildren {
    const { baseClassName, useImage, imageUrl, imageClassName } = this.props;
    if (!useImage) return null;
    return this.createContainerByPrototype(ContainerType.IMAGE_LOADER_COMPONENT, {
      className: classNames(`${baseClassName}__button_image`, imageClassName),
      src: imageUrl,
      ...this.getComponentTheme("image"),
    });
  }

  /**
   * The button stays out of the tab order because the Panel around it takes the focus; a second
   * tab stop would part the focus from the element that has the combobox role. With `useText` off,
   * the placeholder is missing too, as both share one span.
   */
  override renderView(): VNode {
    const { baseClassName, useText, text, placeholder, useArrow, buttonContent } = this.props;
    const { tooltip, tooltipPlace } = this.props;
    const Button = this.getPrototypeComponent(BaseContainerType.Button_deprecated);
    return (
      <Button
        className={`${baseClassName}__button`}
        contentClassName={`${baseClassName}__button_content`}
        tabIndex={-1}
        silent
        {...{ tooltip, tooltipPlace }}
      >
        {this.renderIcon()}
        {this.renderImage()}
        {useText && <span className={`${baseClassName}__button_text`}>{text || placeholder}</span>}
        {useArrow && <div className={`${baseClassName}__button_arrow`} />}
        {buttonContent}
      </Button>
    );
  }
}
