import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import type { Model } from "../Facade";
import type { ScopeController } from "../scope/ScopeController";

interface ClientState extends Model {
  getPlayerId(): number;
}

type Listener = Pick<ScopeController, "getWidgetsScopeModel" | "getWidgetsScopeName" | "inScope" | "listen">;

/** 0 while nobody is logged in. */
export function getPlayerId(controller: Pick<ScopeController, "getWidgetsScopeModel">): number {
  const client = controller.getWidgetsScopeModel<ClientState>(ModelType.POKER_WIDGET_CLIENT_MODEL);
  return Math.max(Number(client?.getPlayerId() ?? 0), 0);
}

/** Runs when somebody has logged in, be it the player who had just logged out. */
export function whenPlayerComes(controller: Listener, act: (playerId: number) => void): void {
  const listen = (notice: string, isNews: (id: number) => boolean) =>
    controller.listen(controller.inScope(notice, controller.getWidgetsScopeName()), (body) => {
      const id = Number(body);
      if (id > 0 && isNews(id)) act(id);
    });
  listen(NotificationType.POKER_WIDGET_PLAYER_ID_CHANGED, () => true);
  // The host may give only the token; then the player's details are the first to say who it is.
  listen(NotificationType.PW_PLAYER_ID_CHANGED, (id) => id !== getPlayerId(controller));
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
