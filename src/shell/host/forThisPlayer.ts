import { getPlayerId } from "#framework/requests/playerChanges";
import type { ScopeController } from "#framework/scope/ScopeController";

export type Widget = Pick<ScopeController, "getWidgetsScopeModel"> & { isRemoved?: boolean };

/** The action, which does nothing once the player has logged out or changed, or the widget is closed. */
export function forThisPlayer(widget: Widget, action: () => void): () => void {
  const playerId = getPlayerId(widget);
  return () => {
    if (!widget.isRemoved && getPlayerId(widget) === playerId) action();
  };
}

/** Safari opens no window straight upon an answer, but it does from a timer, up to a second after the tap. */
export function openFromTimer(widget: Widget, open: () => void): void {
  setTimeout(forThisPlayer(widget, open));
}
