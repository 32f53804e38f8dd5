/*
 * Draws the page of one promotion from two mirrored models. Until the screen model is ready and
 * holds a promotion, render shows a spinner; after that it stacks the header, the tab strip and
 * the rewards. Clicks do not change the page directly: a chosen tab, or a link opened under the QT
 * wrapper, goes out as a notification, and the page follows what the models hold.
 */
import type { VNode } from "preact";
import { type Mirrored, mirror } from "#framework/view/mirror";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ContainerType from "#registry/ContainerType";
import * as PlatformType from "#registry/codes/PlatformType";
import * as PromoStatus from "#registry/codes/PromoStatus";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import { amounts } from "#services/currencies/amounts";
import { PromoContainer } from "#shell/promotions/PromoContainer";
import { ServerText } from "#shell/views/ServerText";
import type { Promotion } from "#web-api/promotionRecords";
import { PromoTab } from "./codes";
import type { WidgetPromoRewardsContainer as Rewards } from "./rewards/View";
import "./styles.css";

/**
 * The property names here are the ones render looks up in this.state, and Mirrored derives the
 * state type from them. A model field that render starts to use has to be listed here too.
 */
const mirrors = {
  widgetPromoScreenModel: mirror(ModelType.WIDGET_PROMO_SCREEN_MODEL, [
    "screenReady",
    "tabs",
    "currentTab",
    "promotion",
  ]),
  widgetPromoRewardsScreenModel: mirror(ModelType.WIDGET_PROMO_REWARDS_SCREEN_MODEL, ["rewards"]),
};

/** One promotion: when it runs, how far the player is, what it is about, and its rewards. */
export class WidgetPromoRootContainer extends PromoContainer<
  object,
  Mirrored<typeof mirrors, keyof typeof mirrors>
> {
  static override defaultProps = {
    ...PromoContainer.defaultProps,
    t: ContainerType.WIDGET_PROMO_ROOT_CONTAINER,
    baseClassName: "WidgetPromoRootContainer",
  };

  override models() {
    return mirrors;
  }

  /**
   * An arrow property keeps this bound when the function is handed to renderTabs. It does not set
   * currentTab; the highlighted tab comes from the screen model.
   */
  private changeTab = (tab: string) => this.sendScopeNotification(NotificationType.PROMO_CHANGE_TAB, tab);

  /** In the client's web view the linked page would take this one's place, with no way back. */
  private openLink = (url: string) => this.sendWidgetsScopeNotification(NotificationType.OPEN_LINK, { url });

  /**
   * With an end date the line shows the whole period, whatever the state. Without one, a start
   * date appears just for a planned promotion that has startStamp; otherwise there is no line at
   * all.
   */
  protected renderDates({ state, startStamp, endStamp, scheduleStartStamp }: Promotion): VNode | null {
    // A long period breaks between its dates, not within one.
    const write = (date?: Date | null) =>
      amounts.dataFormatter.formatConvertUTCDate(date).replace(/ /g, "\u00a0");
    // This runs even when both stamps are absent, so the formatter has to return a string for an
    // empty date, or replace would throw.
    const start = write(startStamp ?? scheduleStartStamp);
    if (endStamp) {
      // The keys match the numbered markers of the template: 0 is the start, 1 the end.
      const dates = { 0: start, 1: write(endStamp) };
      return this.renderLine(
        "period",
        "pw-promo-period",
        this.getLocalizedText("pw-promo-period-template", dates),
      );
    }
    const isAhead = startStamp && state === PromoStatus.PLANNED;
    return isAhead ? this.renderLine("start_date", "pw-promo-start-date", start) : null;
  }

  protected renderDescription(description: string): VNode {
    const Scroll = this.getPrototypeComponent(BaseContainerType.ScrollPanel);
    // Under any other wrapper ServerText gets no handler, and links are left to its own behaviour.
    const isNative = this.getWidgetsScopeParam(ParamType.wrapper) === PlatformType.QT;
    return (
      <Scroll className={this.part("description")}>
        <div className={this.part("description__text")}>
          <ServerText html={description} onOpenLink={isNative ? this.openLink : undefined} />
        </div>
      </Scroll>
    );
  }

  protected renderHeader(promotion: Promotion): VNode {
    // promotionMemberState may be absent; a missing or otherwise falsy progress leaves out the bar
    // but keeps the status.
    const progress = promotion.promotionMemberState?.progress;
    return (
      <div className={this.part("header")}>
        <div className={this.part("header_top_group")}>
          {this.renderDates(promotion)}
          <div className={this.part("status_group")}>
            {this.renderStatus("promo_status", this.getStatusKey(promotion))}
            {progress ? this.renderProgressBar(progress, "promo_progress") : null}
          </div>
        </div>
        {this.renderDescription(promotion.description)}
      </div>
    );
  }

  protected renderRewards(): VNode {
    // The container is found by its registered id, and its class is imported for typing alone.
    // Passing this view's scope name lets both work with the same scope's models.
    return this.createScopeContainerByPrototype<typeof Rewards>(
      ContainerType.WIDGET_PROMO_REWARDS_CONTAINER,
      {
        key: "reward",
        className: this.part("rewards"),
        scopeName: this.getScopeName(),
        ...this.getComponentTheme("rewards"),
      },
    );
  }

  override render(): VNode {
    const screen = this.state.widgetPromoScreenModel;
    if (!screen?.screenReady || !screen.promotion)
      return this.renderPage(true, <div className="poker-widget-spinner" />);
    const { promotion, tabs, currentTab } = screen;
    // The rewards model may not be in the state yet, and that counts as having no rewards.
    const hasRewards = Boolean(this.state.widgetPromoRewardsScreenModel?.rewards.length);
    const content = (
      <>
        {this.renderHeader(promotion)}
        {tabs.length > 1 && this.renderTabs(tabs, currentTab, this.changeTab)}
        {hasRewards && currentTab === PromoTab.REWARDS && this.renderRewards()}
      </>
    );
    return this.renderPage(false, content, hasRewards && "show-rewards");
  }
}
