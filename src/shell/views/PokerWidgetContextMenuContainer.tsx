/*
 * Draws the context menu that the mirrored model holds and moves it to the pointer. Each mount and
 * update first draws the items and then sets the position, because the limits depend on the drawn
 * size. Closing goes the other way round: a click outside only sends a notification, and the menu
 * stays until the model's field is empty.
 */
import { createRef, type VNode } from "preact";
import { type Mirrored, mirror } from "#framework/view/mirror";
import { PokerWidgetBaseContainer } from "#framework/widget/PokerWidgetBaseContainer";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import type { ContextMenu } from "#registry/notices";

const mirrors = {
  pokerWidgetContextMenuModel: mirror(ModelType.POKER_WIDGET_CONTEXT_MENU_MODEL, ["contextMenu"]),
};

/** Copy and paste at the pointer, in place of the web view's own menu. */
export class PokerWidgetContextMenuContainer extends PokerWidgetBaseContainer<
  object,
  Mirrored<typeof mirrors>
> {
  private readonly element = createRef<HTMLDivElement>();

  override models() {
    return mirrors;
  }

  override onComponentMounted(): void {
    super.onComponentMounted();
    this.place();
  }

  override componentDidUpdate(): void {
    this.place();
  }

  private getMenu(): ContextMenu | null | undefined {
    return this.state.pokerWidgetContextMenuModel.contextMenu;
  }

  /** At the pointer, but not beyond the edges of the page. */
  private place(): void {
    // The position is written straight to the element's style. Keeping it in the state would cause
    // another update, and so another call of this method.
    const menu = this.getMenu();
    const element = this.element.current;
    if (!menu || !element?.parentElement) return;
    const parent = element.parentElement.getBoundingClientRect();
    // The pointer's place is made relative to the parent, then held back at the right edge. With a
    // parent 400 wide that starts at 100 and a menu 150 wide, a pointer at 420 gives min(320,
    // 250), so 250.
    const left = Math.min((menu.x || 0) - parent.left, parent.width - element.offsetWidth);
    const top = Math.min((menu.y || 0) - parent.top, parent.height - element.offsetHeight);
    Object.assign(element.style, { left: `${left}px`, top: `${top}px` });
  }

  private hide = (): void => {
    this.sendScopeNotification(NotificationType.PW_HIDE_CONTEXT_MENU);
  };

  private renderMenu({ items }: ContextMenu): VNode {
    const Panel = this.getPrototypeComponent(BaseContainerType.Panel);
    return (
      <Panel className="menu" onClickOutside={this.hide}>
        {items.map((item) => (
          <Panel key={item.text} className="item" onTouchTap={() => item.handler()}>
            <div className="item-content">{item.text}</div>
          </Panel>
        ))}
      </Panel>
    );
  }

  override render(): VNode {
    const menu = this.getMenu();
    // The outer element is there without a menu too, so the ref stays filled.
    return (
      <div ref={this.element} className="poker-widget-context-menu">
        {menu && this.renderMenu(menu)}
      </div>
    );
  }
}
