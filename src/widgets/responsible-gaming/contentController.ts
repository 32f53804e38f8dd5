/*
 * Carries a limit page through its cycle of loading, editing and saving. Loaded records become
 * server limits, kept by type in one content model; from these the subclass derives its own edited
 * values, which notices then change. A save turns the edited values into a new limit, lets the
 * page ask the player, sends it, and loads again whatever the outcome. Subclasses supply the type,
 * the page name and the conversions, while the order of the steps stays here.
 */
import { GuardedChanges } from "#framework/requests/GuardedChanges";
import { GuardedRequests } from "#framework/requests/GuardedRequests";
import { showFailure } from "#framework/requests/showFailure";
import { deepEqual } from "#framework/utils";
import { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import { textOfFailure } from "#shell/form/textOfFailure";
import { Questions } from "#shell/host/Questions";
import type { RequestOptions } from "#web-api/BaseWebService";
import { unlessRefused } from "#web-api/readAttributes";
import type { ReplyDocument } from "#web-api/replyDocument";
import { recordsOf } from "#web-api/replyDocument";
import type { LimitValues, NewLimit, ServerLimit } from "./models";
import type { LimitsOptions } from "./names";
import * as Period from "./Period";

/** A limit as the server sends it. */
export interface LimitRecord {
  dateFrom?: string;
  dateTo?: string;
  amount?: number | string;
  allowedAmount?: number | string;
  futureAmount?: number | string;
  currency?: string;
  period?: number | string;
  duration?: number;
}

/** No amount is no limit, but 0 is one. */
const readAmount = (sent: number | string = "") => (sent === "" ? undefined : Number(sent));

/**
 * The base of the limit pages: loads the player's limits of one type, keeps what the player edits, and saves it.
 * All loaded pages hear the same notices; only the page of the current tab acts.
 */
export abstract class WidgetResponsibleGamingContentController extends PokerWidgetBaseController {
  private readonly requests = new GuardedRequests(this, () => this.contentModel);
  private readonly changes = new GuardedChanges(this, () => this.contentModel);
  private readonly questions = new Questions(this);

  constructor(scopeName: string, name: string) {
    super(scopeName, name);
    this.setWidgetsScopeNoteHandler(NotificationType.POKER_WIDGET_PLAYER_ID_CHANGED, () =>
      this.requests.reset(),
    );
    // Unlike init, this hands the promise of the load back to the notice's sender side, so a
    // failure isn't swallowed here.
    this.addScopeHandler(NotificationType.RESPONSIBLE_GAMING_UPDATE_LIMITS, () => {
      this.questions.stopWaiting();
      return this.updateLimitsFromServer();
    });
    this.addScopeHandler(NotificationType.RESPONSIBLE_GAMING_SAVE_LIMIT, () => this.saveLimit());
    this.addScopeHandler(NotificationType.RESPONSIBLE_GAMING_TOGGLE_LIMIT_VALUE, ({ key }) =>
      this.toggleLimitValue(key),
    );
    this.addScopeHandler(NotificationType.RESPONSIBLE_GAMING_CHANGE_LIMIT_VALUE, ({ key, value }) => {
      // Without a list the optional call gives undefined, which isn't false, so the change goes
      // through; only a list that lacks the value stops it.
      if (this.getAllowedLimitValues(key)?.includes(value) !== false) this.changeLimitValue(key, value);
    });
  }

  /**
   * The screen is filled from the stored limits before loading, because changeLimitValue does
   * nothing while the model has no values. A failed load leaves those in place and doesn't fail
   * the init.
   */
  override async init(): Promise<void> {
    this.updateLimitsOnScreen();
    await this.updateLimitsFromServer().catch(() => {});
  }

  // What each page answers

  protected abstract getPageName(): string;

  /**
   * Also the key of the page's list in the stored limits and the id of its question, so two pages
   * with the same type would share both.
   */
  protected abstract getTypeLimit(): string;

  /** The page's own values, as its stored limits give them. */
  protected abstract getNewCustomLimits(): LimitValues;

  /** While false there is nothing to save. */
  protected getCustomLimitsActive(): boolean {
    return false;
  }

  /**
   * The unit is up to the page: the deposit page gives cash, the exclusion page minutes.
   */
  protected getCustomLimitsValue(): number | null {
    return null;
  }

  protected getPeriod(): string | null {
    return null;
  }

  protected getRequestDataGetLimits(): object {
    return {};
  }

  protected getRequestDataChangeLimits(limit: NewLimit): object {
    return limit;
  }

  /** Null: any value will do. */
  protected getAllowedLimitValues(_key: keyof LimitValues): unknown[] | null {
    return null;
  }

  /**
   * On false nothing is sent, and the limits are loaded again.
   */
  protected async isConfirmed(_limit: NewLimit): Promise<boolean> {
    return true;
  }

  /** The operator has taken this limit; the loaded ones tell later from when on it holds. */
  protected handleSaved(_limit: NewLimit): void {}

  protected getConvertedPeriod({ period, duration, dateFrom = "", dateTo = "" }: LimitRecord): string {
    // A 0 counts as absent, so the dates decide then: period 7 is a week at once, while 0 with
    // dates a week apart comes to the same. Without dates either, the result is NONE. A duration
    // is taken as days here; a page that gets minutes must override this.
    const days = period || duration;
    const periods = this.getPeriodEnum();
    return days ? periods.getPeriodByDays(days) : periods.getPeriodByDates(dateFrom, dateTo);
  }

  // What all pages share

  private get contentModel() {
    return this.getScopeModel(ModelType.WIDGET_RESPONSIBLE_GAMING_CONTENT_MODEL);
  }

  private get clientModel() {
    return this.getWidgetsScopeModel(ModelType.POKER_WIDGET_CLIENT_MODEL);
  }

  /** A root may bring periods of its own. */
  protected getPeriodEnum(): typeof Period {
    return this.getParam<typeof Period>(ParamType.periodEnum) ?? Period;
  }

  protected getResponsibleGamingWebService() {
    return this.getScopeParam(ParamType.responsibleGamingWebService);
  }

  protected getCustomLimits(): LimitValues {
    return this.contentModel.getCustomLimits() ?? {};
  }

  protected getServerLimits(): Record<string, ServerLimit[]> {
    return this.contentModel.getServerLimits() ?? {};
  }

  /** The limit of the page's own type that is in force. */
  protected getCurrentLimit(): ServerLimit | undefined {
    // Undefined both before the first load and for an empty list. Only the first record of the
    // type counts.
    return this.getServerLimits()[this.getTypeLimit()]?.[0];
  }

  protected getMoneyType(): number {
    return this.getScopeModel(ModelType.WIDGET_RESPONSIBLE_GAMING_SCREEN_MODEL).getMoneyType();
  }

  protected isCurrentPageOpened(): boolean {
    return (
      this.getScopeModel(ModelType.WIDGET_RESPONSIBLE_GAMING_SCREEN_MODEL).getCurrentTab() ===
      this.getPageName()
    );
  }

  protected getLimitsOpt(options?: RequestOptions): LimitsOptions {
    // The type comes after the options, so a caller can't replace it by accident.
    return { ...options, limitType: this.getTypeLimit() };
  }

  protected getServerPlayerLimits(data: object, options?: RequestOptions): Promise<ReplyDocument> {
    return this.getResponsibleGamingWebService().getServerPlayerLimits(data, this.getLimitsOpt(options));
  }

  protected changeServerPlayerLimits(data: object, options?: RequestOptions): Promise<ReplyDocument> {
    return this.getResponsibleGamingWebService().changeServerPlayerLimits(data, this.getLimitsOpt(options));
  }

  // Loading

  /** Fails when the limits can't be had. */
  protected async updateLimitsFromServer(): Promise<void> {
    // Other pages hear the same notice and must not load for a tab that isn't shown; a guest has
    // no limits to load.
    if (!this.isCurrentPageOpened() || this.clientModel.getGuest()) return;
    await this.requests.send({
      kind: "limits",
      whenBusy: "replace",
      call: () => this.getServerPlayerLimits(this.getRequestDataGetLimits()),
      read: (reply): LimitRecord[] => recordsOf(reply, { period: 0, duration: 0 }),
      // An empty reply stores nothing, so the limits and the edited values stay as they are.
      success: ({ data }) => data.length && this.storeLimits(data),
      // Passing the failure on leaves it to the caller: init ignores it, and the reload after a
      // save shows it.
      failed: ({ error }) => Promise.reject(error),
    });
  }

  protected storeLimits(records: LimitRecord[]): void {
    const list = records.map((record) => ({
      startDate: record.dateFrom,
      endDate: record.dateTo,
      amount: readAmount(record.amount),
      allowedAmount: readAmount(record.allowedAmount),
      futureAmount: readAmount(record.futureAmount),
      currency: record.currency,
      period: this.getConvertedPeriod(record),
    }));
    const stored = this.getServerLimits();
    // The model holds the lists of all types, so the others are copied along and only the page's
    // own is replaced.
    const limits = { ...stored, [this.getTypeLimit()]: list };
    if (!deepEqual(limits, stored)) this.contentModel.setServerLimits(limits);
    // Needed even when the limits are equal: it puts edits that weren't saved back to what the
    // server holds.
    this.updateLimitsOnScreen();
  }

  protected updateLimitsOnScreen(): void {
    // The page's own values come last and win over what was edited, while keys of other pages are
    // kept. On the deposit page this resets DEPOSIT_AMOUNT but leaves SELF_EXCLUDE_PERIOD alone.
    this.contentModel.setCustomLimits({ ...this.getCustomLimits(), ...this.getNewCustomLimits() });
  }

  // Editing and saving

  protected toggleLimitValue(key: keyof LimitValues): void {
    // A key without a value yet counts as off, so its first toggle turns it on.
    this.changeLimitValue(key, !this.getCustomLimits()[key]);
  }

  protected changeLimitValue(key: keyof LimitValues, value: unknown): void {
    const values = this.contentModel.getCustomLimits();
    // Every loaded page gets the notice, but only the open one may write. An unchanged value isn't
    // set again.
    if (this.isCurrentPageOpened() && values && values[key] !== value)
      this.contentModel.setCustomLimits({ ...values, [key]: value });
  }

  protected getNewLimit(): NewLimit | null {
    if (!this.getCustomLimitsActive()) return null;
    return {
      type: this.getTypeLimit(),
      active: true,
      value: this.getCustomLimitsValue(),
      period: this.getPeriod(),
    };
  }

  private async saveLimit(): Promise<void> {
    // The limit is fixed before the question, so what the player confirms is what is sent, even if
    // a value changes meanwhile.
    const limit = this.isCurrentPageOpened() && this.getNewLimit();
    if (!limit || this.contentModel.getChangeLimitsRequested()) return;
    // A second save while the question is open still gets this far, but its own confirm never
    // ends, so it sends nothing.
    const isConfirmed = await this.isConfirmed(limit);
    const reload = () => this.updateLimitsFromServer().catch((error) => this.showError(error));
    // Loading again takes back the edit that the player declined.
    if (!isConfirmed) return reload();
    await this.changes.send({
      flag: "changeLimitsRequested",
      call: () => this.changeServerPlayerLimits(this.getRequestDataChangeLimits(limit)),
      read: unlessRefused,
      success: () => {
        // Must come before the reload, so that the page can show the saved limit even if that
        // reload fails.
        this.handleSaved(limit);
        return reload();
      },
      failed: (result) => {
        showFailure(this, result, textOfFailure(result, "w-rg-save-failed"));
        // After a failed save the screen goes back to the limits that hold, instead of showing the
        // one that was not taken.
        return reload();
      },
    });
  }

  /** Never ends while the same question is open already, or when another player answers. */
  protected confirm(content: string): Promise<boolean> {
    // The question is known by the limit type, so a page has at most one open. Both buttons settle
    // the promise; nothing here rejects it.
    return new Promise((answer) =>
      this.questions.ask(this.getTypeLimit(), {
        content,
        confirmText: this.getLocalizedText("pw-confirm-ok"),
        cancelText: this.getLocalizedText("pw-confirm-cancel"),
        confirm: () => answer(true),
        cancel: () => answer(false),
      }),
    );
  }
}
