/*
 * Announces a widget's view when it mounts and again when it unmounts. The base class does its own
 * work first in both hooks. The announcing functions need no more than scope access, so views with
 * another base can use them too.
 */
import * as NotificationType from "#registry/NotificationType";
import type { ScopeAccess } from "../ScopeAccess";
import * as ScopeUtil from "../ScopeUtil";
import { PokerWidgetBaseContainer } from "./PokerWidgetBaseContainer";

/** The base of the view of a widget without entries: the shell and the launcher learn that it is on the screen. */
export class PermanentWidgetContainer<Props = object, State = object> extends PokerWidgetBaseContainer<
  Props,
  State
> {
  override onComponentMounted(): void {
    super.onComponentMounted();
    announceMounted(this);
  }

  override onComponentUnmounting(): void {
    super.onComponentUnmounting();
    announceUnmounted(this);
  }
}

export function announceMounted(view: ScopeAccess): void {
  const scope = view.getScopeName();
  view.sendWidgetsScopeNotification(NotificationType.PW_WIDGET_MOUNTED, scope);
  // The first notification carries the full scope, this one only its leaf name, with `permanent`
  // to mark a widget without entries.
  view.sendNotification(NotificationType.WIDGET_MOUNTED, {
    widgetType: ScopeUtil.getLeafName(scope),
    permanent: true,
  });
}

export function announceUnmounted(view: ScopeAccess): void {
  const scope = view.getScopeName();
  view.sendWidgetsScopeNotification(NotificationType.PW_WIDGET_UNMOUNTED, scope);
  view.sendNotification(NotificationType.WIDGET_UNMOUNTED, { widgetType: ScopeUtil.getLeafName(scope) });
}
