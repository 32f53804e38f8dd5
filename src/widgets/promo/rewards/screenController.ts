import { ApiError } from "#framework/errors";
import type { RequestResult } from "#framework/requests/calls";
import { GuardedChanges } from "#framework/requests/GuardedChanges";
import { GuardedRequests } from "#framework/requests/GuardedRequests";
import { whenOtherPlayerComes } from "#framework/requests/playerChanges";
import type { Timer } from "#framework/timing";
import { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import * as ControllerType from "#registry/ControllerType";
import * as ApiErrorStatus from "#registry/codes/ApiErrorStatus";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import type { Id } from "#services/helper/serverValues";
import { getLiveRequests, type TrackedRequest } from "#shell/client/trackedRequests";
import { showPromoFailure, showUnconfirmed } from "#shell/promotions/requests";
import { TapGuard } from "#shell/promotions/TapGuard";
import { type MonitoringStatus, monitoring } from "#web-api/monitoring";
import { promotions } from "#web-api/promotions";
import { isRefused } from "#web-api/readAttributes";
import { type ReplyDocument, resourcesOf } from "#web-api/replyDocument";
import { PromoRewardAction, TrackedRequestType } from "../codes";
import { createRewardRows } from "./rows";

const CHECK = "check";

const isStillProcessing = (reply: ReplyDocument) => resourcesOf(reply)[0]?.type === "AsyncTracking";

/** Keeps the reward cards, accepts and cancels rewards, and follows the server until it is done with them. */
export class WidgetPromoRewardsScreenController extends PokerWidgetBaseController {
  private readonly requests = new GuardedRequests(this, () => this.model);
  private readonly changes = new GuardedChanges(this, () => this.model);
  private readonly taps = new TapGuard(this, (ids) => this.model.setRewardAcceptanceRequested(ids));
  /** From a reward whose action got no answer to the state it had: the next promotion shows what became of it. */
  private readonly unconfirmed = new Map<Id, number>();
  /** The next check of each tracked request. */
  private readonly timers = new Map<TrackedRequest["id"], Timer>();

  constructor(scopeName: string) {
    super(scopeName, ControllerType.WIDGET_PROMO_REWARDS_SCREEN_CONTROLLER);
    whenOtherPlayerComes(this, () => this.unconfirmed.clear());
    this.addScopeHandler(NotificationType.PROMO_GET_PROMOTION_CHANGED, () => {
      this.endPull();
      this.updateRewards();
      this.tellUndone();
    });
    this.addScopeHandler(NotificationType.PROMO_REWARDS_REFRESH, ({ pullDownActive }) => {
      if (pullDownActive) this.model.setPullDownActive(true);
      this.sendScopeNotification(NotificationType.PROMO_GET_PROMOTION);
    });
    this.addScopeHandler(NotificationType.PROMO_REWARD_ACCEPT, (id) =>
      this.rewardAction(id, PromoRewardAction.ACCEPT),
    );
    this.addScopeHandler(NotificationType.PROMO_REWARD_CANCEL, (id) =>
      this.rewardAction(id, PromoRewardAction.CANCEL),
    );
  }

  override dispose(): void {
    this.clearTimers();
    super.dispose();
  }

  private get model() {
    return this.getScopeModel(ModelType.WIDGET_PROMO_REWARDS_SCREEN_MODEL);
  }

  // The cards

  /** An action under way outlives this unless another player has come, and so does its mark. */
  resetRewards(): void {
    this.clearTimers();
    this.requests.reset();
    this.model.reset({ rewardAcceptanceRequested: this.taps.list() });
  }

  endPull(): void {
    this.model.setPullDownActive(false);
  }

  protected updateRewards(): void {
    const promotion = this.getScopeModel(ModelType.WIDGET_PROMO_SCREEN_MODEL).getPromotion();
    const tracked = this.getTrackedRequests();
    const pendingIds = tracked.map(({ entityId }) => entityId);
    const rewards = promotion ? createRewardRows(promotion, pendingIds) : [];
    this.model.setRewards(rewards);
    for (const request of tracked) {
      const isShown = rewards.some(({ detailedInfo }) => detailedInfo.memberRewardId === request.entityId);
      if (isShown) this.startPeriodicRewardActionRequestCheck(request);
    }
  }

  private getState(id: Id): number | undefined {
    return this.model.getRewards().find(({ detailedInfo }) => detailedInfo.memberRewardId === id)
      ?.rewardStatus;
  }

  // Accepting and cancelling

  protected rewardAction(id: Id, action: string): void {
    if (this.taps.list().includes(id)) return;
    const state = this.getState(id);
    const outcome = this.changes.send({
      kind: "action",
      key: id,
      call: () => this.sendAction(id, action),
      read: (answer) => answer,
      success: ({ data: { reply, continuesAt } }) =>
        continuesAt ? this.follow(id, continuesAt) : this.onRewardActionSuccess(id, reply),
      failed: () => {
        if (state !== undefined) this.unconfirmed.set(id, state);
        return this.reload();
      },
    });
    this.taps.holdFor(id, outcome);
  }

  /** A server that needs longer says where to ask how far it is. */
  private async sendAction(id: Id, action: string): Promise<{ reply: ReplyDocument; continuesAt?: string }> {
    try {
      return { reply: await promotions.promotionsWebService.promotionRewardAction(id, action) };
    } catch (error) {
      if (!(error instanceof ApiError) || error.status !== ApiErrorStatus.PROCESS_NOT_FINISHED) throw error;
      return { reply: {}, continuesAt: String(error.source) };
    }
  }

  /** Until the reward's new state is here, its old buttons must take no tap. */
  protected async onRewardActionSuccess(_id: Id, reply: ReplyDocument): Promise<void> {
    if (!isStillProcessing(reply) && isRefused(reply)) showPromoFailure(this, { success: true, data: reply });
    await this.reload();
  }

  private reload(): Promise<void> {
    return this.getScopeController(ControllerType.WIDGET_PROMO_SCREEN_CONTROLLER).reload();
  }

  /** A reward that is as it was: the action without an answer has changed nothing. */
  private tellUndone(): void {
    const isUndone = [...this.unconfirmed].some(([id, state]) => this.getState(id) === state);
    this.unconfirmed.clear();
    if (isUndone) showPromoFailure(this, { success: false });
  }

  /** Without the promotion nobody sees what became of the actions under way, good ones included. */
  tellFailedReload(result: RequestResult): void {
    if (this.taps.list().length) showUnconfirmed(this);
    else showPromoFailure(this, result);
    this.unconfirmed.clear();
  }

  // Following the server

  protected requestPromoRewardStatus(path: string): Promise<ReplyDocument> {
    return monitoring.symfonyWebService.monitoringStatus(path);
  }

  private getTrackedRequests(): TrackedRequest[] {
    const all = this.getWidgetsScopeModel(ModelType.POKER_WIDGET_COMMON_MODEL).getTrackedRequests();
    return all.filter(({ requestType }) => requestType === TrackedRequestType.PROMO_REWARD_ACTION);
  }

  /** Such an action is under way: neither done nor refused nor lost, even when nothing is heard of it at first. */
  private follow(entityId: Id, id: string): void {
    const request = { id, entityId, requestType: TrackedRequestType.PROMO_REWARD_ACTION, time: Date.now() };
    this.updateTrackedRewardStatus(request);
    this.track(entityId, { id });
  }

  /** The server may go on under another id, which then takes the former one's place. */
  private track(entityId: Id, { id = "", ...status }: MonitoringStatus): void {
    this.sendWidgetsScopeNotification(NotificationType.ADD_TRACKED_REQUEST, {
      entityId,
      requestType: TrackedRequestType.PROMO_REWARD_ACTION,
      statusResult: { id, ...status },
    });
    this.updateRewards();
  }

  private untrack({ id }: TrackedRequest): void {
    this.sendWidgetsScopeNotification(NotificationType.REMOVE_TRACKED_REQUEST, { id });
  }

  protected startPeriodicRewardActionRequestCheck(request: TrackedRequest, since = request.time): void {
    if (this.timers.has(request.id) || this.requests.isRunning(CHECK, request.id)) return;
    const due = since + 1000 * this.getParentScopeParam(ParamType.checkRewardActionInterval);
    const timer = setTimeout(() => this.updateTrackedRewardStatus(request), Math.max(due - Date.now(), 0));
    this.timers.set(request.id, timer);
  }

  protected updateTrackedRewardStatus(request: TrackedRequest): Promise<void> {
    const { entityId } = request;
    this.timers.delete(request.id);
    return this.requests.send({
      kind: CHECK,
      key: request.id,
      call: () => this.requestPromoRewardStatus(String(request.id)),
      read: (reply) => (reply.data || reply.errors ? reply : undefined),
      success: ({ data }) => {
        if (isStillProcessing(data))
          return this.track(entityId, monitoring.symfonyDataParser.parseMonitoringStatus(data));
        this.untrack(request);
        return this.taps.holdFor(entityId, this.onRewardActionSuccess(entityId, data));
      },
      failed: () => this.onCheckFailed(request),
    });
  }

  /** The server is most likely still at work, so the player is not troubled with a lost check. */
  private onCheckFailed(request: TrackedRequest): void {
    const lifeTime = this.getWidgetsScopeParam(ParamType.trackedRequestLifeTime);
    if (getLiveRequests([request], lifeTime).length) {
      this.startPeriodicRewardActionRequestCheck(request, Date.now());
      return;
    }
    this.untrack(request);
    this.taps.holdFor(request.entityId, this.reload());
  }

  private clearTimers(): void {
    for (const timer of this.timers.values()) clearTimeout(timer);
    this.timers.clear();
  }
}
