/*
 * Handles the notifications that add or remove a tracked request, and fills the list from the
 * storage when a player is loaded. Each change starts from the held list without its outdated
 * entries, then goes to the model, to the storage and last to the listeners. If nothing has
 * changed or expired, none of these steps happens.
 */
import type { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import { addTrackedRequest, getLiveRequests, type TrackedRequest } from "./trackedRequests";

/** Keeps the player's tracked requests, in the common model and in the storage. */
export class RequestTracker {
  constructor(private readonly client: PokerWidgetBaseController) {}

  listen(): void {
    this.client.addScopeHandler(NotificationType.ADD_TRACKED_REQUEST, (notice) =>
      this.change((requests) => addTrackedRequest(requests, notice)),
    );
    this.client.addScopeHandler(NotificationType.REMOVE_TRACKED_REQUEST, ({ id }) =>
      this.change((requests) => {
        const rest = requests.filter((request) => request.id !== id);
        // Returning the same array tells change that nothing was removed; a filtered copy would
        // look like a change.
        return rest.length === requests.length ? requests : rest;
      }),
    );
  }

  private get commonModel() {
    return this.client.getScopeModel(ModelType.POKER_WIDGET_COMMON_MODEL);
  }

  private getLive(requests: TrackedRequest[]): TrackedRequest[] {
    return getLiveRequests(requests, this.client.getScopeParam(ParamType.trackedRequestLifeTime) ?? 0);
  }

  private change(change: (live: TrackedRequest[]) => TrackedRequest[]): void {
    const held = this.commonModel.getTrackedRequests();
    const live = this.getLive(held);
    const changed = change(live);
    // The first test sees whether the callback did anything, the second whether an entry has
    // expired. So even the removal of an unknown id is stored and announced if an old entry fell
    // out on the way.
    if (changed === live && live.length === held.length) return;
    this.commonModel.setTrackedRequests(changed, true);
    this.store(changed);
    this.client.sendScopeNotification(NotificationType.TRACKED_REQUESTS_CHANGED, changed);
  }

  private store(requests: TrackedRequest[]): void {
    const playerId = this.client.getScopeModel(ModelType.POKER_WIDGET_CLIENT_MODEL).getPlayerId();
    // Without a player there is no id to store under; the list then lives in the model only.
    if (playerId <= 0) return;
    // A storage that fails is logged and no more, so that change can still notify its listeners.
    try {
      this.client.getParam(ParamType.storageHelper).setTrackedRequests(requests, playerId);
    } catch (error) {
      console.error(error);
    }
  }

  /** They outlive a restart of the page for a while. */
  load(playerId: number): void {
    let live: TrackedRequest[] = [];
    try {
      const storage = this.client.getParam(ParamType.storageHelper);
      const stored = playerId > 0 ? storage.getTrackedRequests<TrackedRequest>(playerId) : [];
      live = this.getLive(stored);
      // store writes under the id in the client model, not under this parameter, so the model must
      // already hold the same player.
      if (live.length < stored.length) this.store(live);
    } catch (error) {
      console.error(error);
    }
    // This also runs after a failed read, with an empty list, so the former player's requests
    // don't stay in the model.
    this.commonModel.setTrackedRequests(live, true);
  }
}
