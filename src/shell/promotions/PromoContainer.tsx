/*
 * Gives the views of promotions and rewards their common pieces of page and their way of writing
 * money. Subclasses call the protected methods while they render; most pieces take their class
 * names from part and their look from component themes found by key. Amounts go through
 * withKnownMoney, which reads the preferred currency from the shared client model on each call. As
 * moneyMirrors names that same field, a view that uses it is drawn again when the currency changes
 * from unknown to known.
 */
import type { ComponentChildren, VNode } from "preact";
import { classNames, rootClassNames } from "#framework/view/classNames";
import type { PropsOf } from "#framework/view/components";
import { mirrorWidgets } from "#framework/view/mirror";
import { PokerWidgetBaseContainer } from "#framework/widget/PokerWidgetBaseContainer";
import * as ContainerType from "#registry/ContainerType";
import * as AnalyticsEventAction from "#registry/codes/AnalyticsEventAction";
import * as AnalyticsEventCategory from "#registry/codes/AnalyticsEventCategory";
import * as AnalyticsEventLabel from "#registry/codes/AnalyticsEventLabel";
import * as AnalyticsHitType from "#registry/codes/AnalyticsHitType";
import * as MoneyType from "#registry/codes/MoneyType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import { amounts, formatInFull } from "#services/currencies/amounts";
import { floor10 } from "#services/formats/decimalRounding";
import type { Id } from "#services/helper/serverValues";
import type { Promotion } from "#web-api/promotionRecords";
import { promotions } from "#web-api/promotions";
import { renderWidgetPage } from "../views/renderWidgetPage";
import "./promotions.css";

/** Has a view that writes amounts drawn again when the player's currency is known. */
export const moneyMirrors = {
  pokerWidgetClientModel: mirrorWidgets(ModelType.POKER_WIDGET_CLIENT_MODEL, ["preferredMoneyType"]),
};

/** The base of the views of promotions and rewards, with the pieces that they all draw alike. */
export class PromoContainer<Props = object, State = object> extends PokerWidgetBaseContainer<Props, State> {
  /**
   * Static props replace those of the base class, so its defaults are spread in first. A subclass
   * with defaults of its own has to do the same with these.
   */
  static override defaultProps = {
    ...PokerWidgetBaseContainer.defaultProps,
    className: "",
    variant: "default",
    color: "dark",
  };

  /**
   * With the baseClassName "promo", part("tabs", "promo-tabs") starts from "promo__tabs" and adds
   * "promo-tabs". The further names may be false, so a caller can write a condition in place, as
   * renderProgressBar does.
   */
  protected part(name: string, ...more: (string | false)[]): string {
    return classNames(`${this.props.baseClassName}__${name}`, ...more);
  }

  /** Empty for an amount in the player's preferred currency while nobody knows that; guests have none. */
  protected formatMoney(cash: number, moneyType = 0): string {
    return this.withKnownMoney(moneyType, (known) => amounts.dataFormatter.formatMoneyDigit(cash, known));
  }

  /** The same for what the player is about to pay. */
  protected formatPrice(cash: number, moneyType = 0): string {
    return this.withKnownMoney(moneyType, (known) => formatInFull(cash, known));
  }

  /** The same for what one unit of something is worth, in whole units. */
  protected formatRate(rate: number, moneyType = 0): string {
    return this.withKnownMoney(moneyType, (known) => amounts.dataFormatter.formatRate(rate, known));
  }

  /**
   * Settles the currency before any formatter runs. Only the preferred currency is looked up in
   * the client model; another money type is used as it is.
   */
  private withKnownMoney(moneyType: number, format: (moneyType: number) => string): string {
    const client = this.getWidgetsScopeModel(ModelType.POKER_WIDGET_CLIENT_MODEL);
    const known = moneyType === MoneyType.PREFERRED_CURRENCY ? client.getPreferredMoneyType() : moneyType;
    // The test is for null alone, because 0 is a money type too, and the default of the three
    // callers. A test for falsy values would blank those amounts.
    return known === null ? "" : format(known);
  }

  /**
   * The default turns a missing member state into an explicit null for the helper, which gets the
   * state both inside the promotion and beside it.
   */
  protected getStatusKey(promotion: Promotion): string {
    const { promotionMemberState = null } = promotion;
    return promotions.promoHelper.getPromoStatusKey({ promotion, promotionMemberState });
  }

  /**
   * The label joins the promotion page's label and what was clicked, with a colon between them.
   * The id travels apart in eventValue, so labels stay the same for all promotions.
   */
  protected sendClickEvent(what: string, id: Id): void {
    this.sendWidgetsScopeNotification(NotificationType.PW_ANALYTIC_SEND_EVENT, {
      hitType: AnalyticsHitType.EVENT,
      eventCategory: AnalyticsEventCategory.BADGE,
      eventAction: AnalyticsEventAction.CLICK,
      eventLabel: `${AnalyticsEventLabel.PROMO_PAGE}: ${what}`,
      eventValue: { id },
    });
  }

  /**
   * The spinner flag only adds a class to the root; the content is drawn either way. An absent or
   * false state adds none.
   */
  protected renderPage(hasSpinner: boolean, content: ComponentChildren, state?: string | false): VNode {
    return renderWidgetPage(
      this,
      rootClassNames(this.props, hasSpinner && "spinner-showed", state),
      <div className={this.part("content", "promo-page")}>{content}</div>,
    );
  }

  /** A tab's value is also the key of its caption. */
  protected renderTabs(tabs: string[], current: string | null, onButtonClick: (tab: string) => void): VNode {
    // With current null, or a value that is not among the tabs, no tab is selected. The theme is
    // spread last, so it can override any prop above it.
    const row = this.createContainerByPrototype(ContainerType.TAB_BUTTONS_ROW, {
      className: this.part("tabs_content"),
      items: tabs.map((value) => ({
        key: value,
        value,
        text: this.getLocalizedText(value),
        selected: value === current,
      })),
      renderCount: 10,
      minRenderCount: 10,
      onButtonClick,
      ...this.getComponentTheme("tabs"),
    });
    return <div className={this.part("tabs", "promo-tabs")}>{row}</div>;
  }

  /** The status of a promotion, or with its own text key that of a reward. */
  protected renderStatus(part: string, status: string, textKey = `pw-promo-status-${status}`): VNode | null {
    // An empty status draws nothing, not even an empty box. Otherwise the status is both a class
    // name and, by default, the end of the text key: "active" gives "pw-promo-status-active".
    if (!status) return null;
    return <div className={this.part(part, "promo-status", status)}>{this.getLocalizedText(textKey)}</div>;
  }

  /** Only what is complete is at 100%. */
  protected formatProgress(progress: number): string {
    // Rounds down to whole percent: 99.7 becomes 99, where usual rounding would claim 100.
    return this.getLocalizedText("common-percent", { 0: floor10(Number(progress), 0) });
  }

  /**
   * A paused timer serves as the bar: with a full time of 100, the time left is the percentage
   * itself. The key parameter adds a class and a second theme, which wins over the common
   * "progress" theme; the element's own key stays "progress".
   */
  protected renderProgressBar(progress: number, key = "progress"): VNode {
    return this.createContainerByPrototype(ContainerType.TIMER_CONTAINER, {
      key: "progress",
      // Many a website has styles for a class "progress".
      className: this.part("progress", "promo-progress", key !== "progress" && key),
      fullTime: 100,
      timeLeft: progress,
      paused: true,
      ...this.getComponentTheme("progress"),
      ...this.getComponentTheme(key),
    });
  }

  protected renderPicture(src: string | undefined, caption?: string): VNode {
    const standIn = (
      <div className="default-image">
        {this.createContainerByPrototype(ContainerType.ICON, { value: "trophy" })}
        {caption && <bdi>{caption}</bdi>}
      </div>
    );
    return this.createContainerByPrototype(ContainerType.IMAGE_LOADER_COMPONENT, {
      className: this.part("image", "promo-picture"),
      src,
      preloaderComponent: this.createContainerByPrototype(ContainerType.SPINNER, {}),
      pendingComponent: standIn,
      errorComponent: standIn,
    });
  }

  /**
   * The label is a text key, but the value is shown as given, so the caller formats it beforehand.
   */
  protected renderLine(key: string, labelKey: string, value: string): VNode {
    const field = {
      key,
      className: this.part("form_field", key),
      label: this.getLocalizedText(labelKey),
      ...this.getComponentTheme("form_fields"),
    };
    return this.createContainerByPrototype(ContainerType.FORM_FIELD, field, value);
  }

  /**
   * Later spreads win: the common "actions" theme, then the theme of this key, then the caller's
   * props. A className in props therefore replaces the one built here instead of adding to it.
   */
  protected renderAction(key: string, props: PropsOf<typeof ContainerType.SIMPLE_BUTTON>): VNode {
    return this.createContainerByPrototype(ContainerType.SIMPLE_BUTTON, {
      key,
      className: this.part("action", key),
      tabIndex: 0,
      ...this.getComponentTheme("actions"),
      ...this.getComponentTheme(key),
      ...props,
    });
  }
}
