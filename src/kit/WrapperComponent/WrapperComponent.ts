import type { ComponentChildren } from "preact";
import { BaseComponent } from "#framework/view/BaseComponent";

/** Tells its owner when its content comes on the screen and when it goes. */
export class WrapperComponent extends BaseComponent<{ onMounted?: () => void; onUnmounted?: () => void }> {
  override onComponentMounted(): void {
    this.props.onMounted?.();
  }

  override onComponentUnmounting(): void {
    this.props.onUnmounted?.();
  }

  override render(): ComponentChildren {
    return this.props.children;
  }
}
