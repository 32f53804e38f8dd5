import type { ComponentChildren } from "preact";
import type { ModelListener } from "#framework/BaseModel";
import { BaseContainer } from "#framework/view/BaseContainer";

/** The kit's own base of views that mirror models; it draws in `renderView`, and again whenever its owner does. */
export class Container<Props = object, State = object> extends BaseContainer<Props, State> {
  override shouldComponentUpdate(_props: object, _state: object, _context: unknown): boolean {
    return true;
  }

  /** A component may be older than a widget's models: one that is missing is no fault here. */
  override subscribeModel(name: string, event: string, handler: ModelListener): void {
    if (this.hasModel(name)) super.subscribeModel(name, event, handler);
  }

  renderView(): ComponentChildren {
    return null;
  }

  override render(): ComponentChildren {
    return this.renderView();
  }
}
