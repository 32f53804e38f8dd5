/*
 * Wraps its children in two nested elements, the outer one carrying the theme's classes.
 */
import type { VNode } from "preact";
import { BaseComponent } from "#framework/view/BaseComponent";
import { rootClassNames } from "#framework/view/classNames";
import * as ContainerType from "#registry/ContainerType";
import "./Skeleton.css";

/** Shapes that hold the place of content while it loads. */
export class Skeleton extends BaseComponent<{ animation?: boolean }> {
  static override defaultProps = {
    ...BaseComponent.defaultProps,
    t: ContainerType.SKELETON,
    baseClassName: "Skeleton",
    className: "",
    variant: "default",
    color: "dark",
    animation: true,
  };

  /**
   * `animation` does no more than add the class of that name to the root; with false the same
   * elements are drawn without it.
   */
  override render(): VNode {
    const { baseClassName, animation, children } = this.props;
    return (
      <div className={rootClassNames(this.props, animation && "animation")}>
        <div className={`${baseClassName}__content`}>{children}</div>
      </div>
    );
  }
}
