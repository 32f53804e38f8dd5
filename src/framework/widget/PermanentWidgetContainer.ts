import * as NotificationType from "#registry/NotificationType";
import * as ScopeUtil from "../ScopeUtil";
import { PokerWidgetBaseContainer } from "./PokerWidgetBaseContainer";

/** The base of the view of a widget without entries: the shell and the launcher learn that it is on the screen. */
export class PermanentWidgetContainer<Props = object, State = object> extends PokerWidgetBaseContainer<
  Props,
  State
> {
  private getWidgetType(): string {
    return ScopeUtil.getLeafName(this.getScopeName());
  }

  override onComponentMounted(): void {
    super.onComponentMounted();
    this.sendWidgetsScopeNotification(NotificationType.PW_WIDGET_MOUNTED, this.getScopeName());
    const request = { widgetType: this.getWidgetType(), permanent: true };
    this.sendNotification(NotificationType.WIDGET_MOUNTED, request);
  }

  override onComponentUnmounting(): void {
    super.onComponentUnmounting();
    this.sendWidgetsScopeNotification(NotificationType.PW_WIDGET_UNMOUNTED, this.getScopeName());
    this.sendNotification(NotificationType.WIDGET_UNMOUNTED, { widgetType: this.getWidgetType() });
  }
}
