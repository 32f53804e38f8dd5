import type { ComponentChildren } from "preact";
import { View } from "./View";

/** The base of views that draw in `renderView`. */
export class Component<Props = object, State = object> extends View<Props, State> {
  renderView(): ComponentChildren {
    return null;
  }

  override render(): ComponentChildren {
    return this.renderView();
  }
}
