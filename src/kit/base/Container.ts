import type { ComponentChildren } from "preact";
import { BaseContainer } from "#framework/view/BaseContainer";

/** The kit's own base of views that mirror models; it draws in `renderView`, and again whenever its owner does. */
export class Container<Props = object, State = object> extends BaseContainer<Props, State> {
  override shouldComponentUpdate(_props: object, _state: object, _context: unknown): boolean {
    return true;
  }

  renderView(): ComponentChildren {
    return null;
  }

  override render(): ComponentChildren {
    return this.renderView();
  }
}
