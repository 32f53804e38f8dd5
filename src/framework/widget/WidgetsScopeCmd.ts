/*
 * Lets a widget's command report an error text through a notification in the widgets' shared
 * scope.
 */
import * as NotificationType from "#registry/NotificationType";
import { ScopeCmd } from "../scope/ScopeCmd";

/** The base of every widget's commands. */
export class WidgetsScopeCmd extends ScopeCmd {
  showErrorScreen(text: string): void {
    this.sendWidgetsScopeNotification(NotificationType.POKER_WIDGET_SHOW_ERROR, { text });
  }
}
