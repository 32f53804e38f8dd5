import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import type { Model } from "../Facade";
import type { ScopeController } from "../scope/ScopeController";

interface ClientState extends Model {
  getPlayerId(): number;
}

/** 0 or less while nobody is logged in. */
export function getPlayerId(controller: ScopeController): number {
  const client = controller.getWidgetsScopeModel<ClientState>(ModelType.POKER_WIDGET_CLIENT_MODEL);
  return client?.getPlayerId() ?? 0;
}

/** Runs when somebody has logged in, be it the player who had just logged out. */
export function whenPlayerComes(controller: ScopeController, act: (playerId: number) => void): void {
  for (const notice of [
    NotificationType.POKER_WIDGET_PLAYER_ID_CHANGED,
    // The host may give only the token; then the player's details are the first to say who it is.
    NotificationType.PW_PLAYER_ID_CHANGED,
  ])
    controller.listen(controller.inScope(notice, controller.getWidgetsScopeName()), (id) => {
      if (Number(id) > 0) act(Number(id));
    });
}

/** For what belongs to a player: whoever logs out may come back to it, and only somebody else must not find it. */
export function whenOtherPlayerComes(controller: ScopeController, act: () => void): void {
  let latest = getPlayerId(controller);
  whenPlayerComes(controller, (playerId) => {
    if (playerId === latest) return;
    latest = playerId;
    act();
  });
}
