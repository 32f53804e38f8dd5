import { errorsOf } from "#framework/errors";
import { deepEqual } from "#framework/utils";
import { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import { UNCONFIRMED } from "#shell/form/textOfFailure";
import type { RequestOptions } from "#web-api/BaseWebService";
import { isRefused } from "#web-api/readAttributes";
import type { ReplyDocument } from "#web-api/replyDocument";
import { resourcesOf } from "#web-api/replyDocument";
import type { LimitValues, NewLimit, ServerLimit } from "./models";
import type { LimitsOptions } from "./names";
import * as Period from "./Period";

export interface LimitRecord extends Omit<ServerLimit, "startDate" | "endDate" | "period"> {
  dateFrom?: string;
  dateTo?: string;
  period?: number | string;
  duration?: number;
}

const NO_REPLY = -1;

/**
 * The base of the limit pages: loads the player's limits of one type, keeps what the player edits, and saves it.
 * All loaded pages hear the same notices; only the page of the current tab acts.
 */
export abstract class WidgetResponsibleGamingContentController extends PokerWidgetBaseController {
  constructor(scopeName: string, name: string) {
    super(scopeName, name);
    this.addScopeHandler(NotificationType.RESPONSIBLE_GAMING_UPDATE_LIMITS, () =>
      this.updateLimitsFromServer(),
    );
    this.addScopeHandler(NotificationType.RESPONSIBLE_GAMING_SAVE_LIMIT, () => this.saveLimit());
    this.addScopeHandler(NotificationType.RESPONSIBLE_GAMING_TOGGLE_LIMIT_VALUE, ({ key }) =>
      this.toggleLimitValue(key),
    );
    this.addScopeHandler(NotificationType.RESPONSIBLE_GAMING_CHANGE_LIMIT_VALUE, ({ key, value }) => {
      if (this.getAllowedLimitValues(key)?.includes(value) !== false) this.changeLimitValue(key, value);
    });
  }

  override async init(): Promise<void> {
    this.updateLimitsOnScreen();
    await this.updateLimitsFromServer().catch(() => {});
  }

  // What each page answers

  protected abstract getPageName(): string;

  protected abstract getTypeLimit(): string;

  /** The page's own values, as its stored limits give them. */
  protected abstract getNewCustomLimits(): LimitValues;

  /** While false there is nothing to save. */
  protected getCustomLimitsActive(): boolean {
    return false;
  }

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

  protected async isConfirmed(_limit: NewLimit): Promise<boolean> {
    return true;
  }

  /** The operator has taken this limit; the loaded ones tell later from when on it holds. */
  protected handleSaved(_limit: NewLimit): void {}

  protected getConvertedPeriod({ period, duration, dateFrom = "", dateTo = "" }: LimitRecord): string {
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

  /** Tells whether widget and player are still those of this moment. */
  private watchPlayer(): () => boolean {
    const playerId = this.clientModel.getPlayerId();
    return () => !this.isRemoved && this.clientModel.getPlayerId() === playerId;
  }

  protected getLimitsOpt(options?: RequestOptions): LimitsOptions {
    return { ...options, limitType: this.getTypeLimit() };
  }

  protected getServerPlayerLimits(data: object, options?: RequestOptions): Promise<ReplyDocument> {
    return this.getResponsibleGamingWebService().getServerPlayerLimits(data, this.getLimitsOpt(options));
  }

  protected changeServerPlayerLimits(data: object, options?: RequestOptions): Promise<ReplyDocument> {
    return this.getResponsibleGamingWebService().changeServerPlayerLimits(data, this.getLimitsOpt(options));
  }

  // Loading

  protected async updateLimitsFromServer(): Promise<void> {
    if (!this.isCurrentPageOpened() || this.clientModel.getGuest()) return;
    const { contentModel } = this;
    const isSamePlayer = this.watchPlayer();
    const onBegin = (reply: ReplyDocument) =>
      contentModel.setLimitsReplyId(resourcesOf(reply)[0]?.id ?? NO_REPLY);
    try {
      const reply = await this.getServerPlayerLimits(this.getRequestDataGetLimits(), { onBegin });
      const records = resourcesOf<LimitRecord>(reply);
      if (isSamePlayer() && records[0]?.id === contentModel.getLimitsReplyId())
        this.storeLimits(records.map(({ attributes = {} }) => attributes));
    } finally {
      contentModel.setLimitsReplyId(NO_REPLY);
    }
  }

  protected storeLimits(records: LimitRecord[]): void {
    const list = records.map((record) => {
      const { dateFrom: startDate, dateTo: endDate, amount, allowedAmount, futureAmount, currency } = record;
      return {
        startDate,
        endDate,
        amount,
        allowedAmount,
        futureAmount,
        currency,
        period: this.getConvertedPeriod(record),
      };
    });
    const stored = this.getServerLimits();
    const limits = { ...stored, [this.getTypeLimit()]: list };
    if (!deepEqual(limits, stored)) this.contentModel.setServerLimits(limits);
    this.updateLimitsOnScreen();
  }

  protected updateLimitsOnScreen(): void {
    this.contentModel.setCustomLimits({ ...this.getCustomLimits(), ...this.getNewCustomLimits() });
  }

  // Editing and saving

  protected toggleLimitValue(key: keyof LimitValues): void {
    this.changeLimitValue(key, !this.getCustomLimits()[key]);
  }

  protected changeLimitValue(key: keyof LimitValues, value: unknown): void {
    const values = this.contentModel.getCustomLimits();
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
    const { contentModel } = this;
    const limit = this.isCurrentPageOpened() && this.getNewLimit();
    if (!limit || contentModel.getChangeLimitsRequested()) return;
    const isSamePlayer = this.watchPlayer();
    contentModel.setChangeLimitsRequested(true);
    const isAgreed = (await this.isConfirmed(limit)) && isSamePlayer();
    const failure = isAgreed ? await this.changeLimit(limit) : undefined;
    if (!isSamePlayer()) return;
    if (failure) this.showOutcome(failure);
    else if (isAgreed) this.handleSaved(limit);
    contentModel.setChangeLimitsRequested(false);
    await this.updateLimitsFromServer().catch((error) => isSamePlayer() && this.showError(error));
  }

  /** Gives what to tell the player when the limit may not hold: the operator's reason, or else a text of our own. */
  private async changeLimit(limit: NewLimit): Promise<string | undefined> {
    try {
      const reply = await this.changeServerPlayerLimits(this.getRequestDataChangeLimits(limit));
      const [error] = errorsOf(reply);
      if (!isRefused(reply)) return undefined;
      return error?.detail || error?.title || this.getLocalizedText("w-rg-save-failed");
    } catch {
      return this.getLocalizedText(UNCONFIRMED);
    }
  }

  protected confirm(content: string): Promise<boolean> {
    return new Promise((answer) =>
      this.sendWidgetsScopeNotification(NotificationType.POKER_WIDGET_SHOW_CONFIRM, {
        title: "",
        content,
        confirmText: this.getLocalizedText("pw-confirm-ok"),
        cancelText: this.getLocalizedText("pw-confirm-cancel"),
        confirm: () => answer(true),
        cancel: () => answer(false),
      }),
    );
  }
}
