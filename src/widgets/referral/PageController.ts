/*
 * Gives the referral tabs their common life cycle. When the tab-changed notification names a page,
 * that page notes the time, marks itself not ready and runs its own initialPage(). Once the
 * subclass calls setScreenReady(true), the time since then is reported. Loads and changes go
 * through two separate guards, which dropRequests() resets together.
 */
import { GuardedChanges } from "#framework/requests/GuardedChanges";
import { GuardedRequests } from "#framework/requests/GuardedRequests";
import { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as WidgetType from "#registry/WidgetType";
import { reportLoadTime } from "#services/reportTime";
import { isRefused } from "#web-api/readAttributes";
import type { ReplyDocument } from "#web-api/replyDocument";

/**
 * An empty list still counts as good, since an empty array is truthy; missing data or a refusal
 * does not.
 */
export const isGood = (reply: ReplyDocument) => Boolean(reply.data) && !isRefused(reply);

/** What the three tabs have in common: each starts anew whenever it is chosen, and reports how long that took. */
export abstract class PageController extends PokerWidgetBaseController {
  protected readonly loads = new GuardedRequests(this, () => this.model);
  protected readonly changes = new GuardedChanges(
    this,
    () => this.model,
    () => this.model.getInviteFormParameters(),
  );
  protected abstract readonly readyFlag:
    | "inviteFormScreenReady"
    | "invitedScreenReady"
    | "payoutsScreenReady";
  private showTime: number | undefined;

  constructor(scopeName: string, name: string) {
    super(scopeName, name);
    // Every page hears each tab change, so a page must first pick out its own name. The start time
    // survives setScreenReady(false), which returns before reporting.
    this.addScopeHandler(NotificationType.W_REFERRAL_TAB_CHANGED, (tab) => {
      if (tab !== this.getPageName()) return;
      this.showTime = performance.now();
      this.setScreenReady(false);
      this.initialPage();
    });
  }

  protected abstract getPageName(): string;

  protected abstract initialPage(): void;

  protected get model() {
    return this.getScopeModel(ModelType.WIDGET_REFERRAL_MODEL);
  }

  protected get clientModel() {
    return this.getWidgetsScopeModel(ModelType.POKER_WIDGET_CLIENT_MODEL);
  }

  /**
   * A client without authorisation is treated as a guest too.
   */
  protected isGuest(): boolean {
    return this.clientModel.getGuest() || !this.clientModel.getAuth();
  }

  /** The answers on their way belong to a former player. */
  dropRequests(): void {
    this.loads.reset();
    this.changes.reset();
  }

  /** Asks again with a new token. What is shown and typed stays until the answer comes. */
  abstract reload(): void;

  /**
   * Clearing the start time limits the report to one for each choice of the tab; a later reload
   * that sets the flag again reports nothing.
   */
  protected setScreenReady(isReady: boolean): void {
    this.model.update({ [this.readyFlag]: isReady });
    if (!isReady || this.showTime === undefined) return;
    reportLoadTime(this, `${WidgetType.REFERRAL}:${this.getPageName()}`, performance.now() - this.showTime);
    this.showTime = undefined;
  }

  protected showInfo(textKey: string): void {
    const text = this.getLocalizedText(textKey);
    this.sendWidgetsScopeNotification(NotificationType.POKER_WIDGET_SHOW_ALERT, { text });
  }
}
