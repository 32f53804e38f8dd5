import type { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import * as NotificationType from "#registry/NotificationType";

/** Puts the error screen in the widget's place. It goes when the player refreshes, or when the widget gets ready. */
export function showScreenError(
  widget: PokerWidgetBaseController,
  onRefresh: () => void,
  onClose?: () => void,
): void {
  widget.sendWidgetsScopeNotification(NotificationType.POKER_WIDGET_SHOW_ERROR, {
    text: widget.getLocalizedText("pw-screen-error-message"),
    screen: { widgetScope: widget.getScopeName(), onRefresh, onClose },
  });
}

export function hideScreenError(widget: PokerWidgetBaseController): void {
  widget.sendWidgetsScopeNotification(NotificationType.PW_HIDE_SCREEN_ERROR, widget.getScopeName());
}
