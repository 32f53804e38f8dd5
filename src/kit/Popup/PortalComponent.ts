import type { ComponentChildren } from "preact";
import { createPortal } from "preact/compat";
import { Component } from "#framework/view/Component";

/** Draws its content into another element of the page, above the widget's own. */
export class PortalComponent extends Component<{ target?: Element | null }> {
  override renderView(): ComponentChildren {
    const { target, children } = this.props;
    return target ? createPortal(children, target) : null;
  }
}
