/*
 * Shows the rewards screen model as a scrollable list of cards and passes what the player does on
 * as scope notifications. It changes no data itself: a tap or a pull goes out as a notification,
 * and the result comes back through the mirrored model, which draws the list anew.
 */
import type { ComponentChildren, VNode } from "preact";
import { rootClassNames } from "#framework/view/classNames";
import { type Mirrored, mirror } from "#framework/view/mirror";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ContainerType from "#registry/ContainerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import type { Id } from "#services/helper/serverValues";
import { PromoContainer } from "#shell/promotions/PromoContainer";
import type { WidgetPromoRewardListItemContainer as Card, RewardClick } from "./Card";
import type { RewardRow } from "./rows";
import "./styles.css";

const mirrors = { widgetPromoRewardsScreenModel: mirror(ModelType.WIDGET_PROMO_REWARDS_SCREEN_MODEL) };

/** The reward cards, in a list that a pull loads anew. */
export class WidgetPromoRewardsContainer extends PromoContainer<
  object,
  Mirrored<typeof mirrors, keyof typeof mirrors>
> {
  static override defaultProps = {
    ...PromoContainer.defaultProps,
    t: ContainerType.WIDGET_PROMO_REWARDS_CONTAINER,
    baseClassName: "WidgetPromoRewardsContainer",
  };

  override models() {
    return mirrors;
  }

  /**
   * Arrow fields keep `this` when handed to a card and stay the same function on every render.
   * Only the member's id is sent on, since the action concerns that member and not the whole
   * reward.
   */
  private accept = ({ memberRewardId }: RewardClick) =>
    this.sendScopeNotification(NotificationType.PROMO_REWARD_ACCEPT, memberRewardId);

  private cancel = ({ memberRewardId }: RewardClick) =>
    this.sendScopeNotification(NotificationType.PROMO_REWARD_CANCEL, memberRewardId);

  /**
   * The flag tells a pull from other refreshes; the model then shows the pull as active until it
   * is reset there.
   */
  private refresh = () =>
    this.sendScopeNotification(NotificationType.PROMO_REWARDS_REFRESH, { pullDownActive: true });

  protected renderCard(info: RewardRow, requested: Id[]): VNode {
    // The card is created by its registered type, and its class is imported as a type only, so
    // this module doesn't load it.
    return this.createScopeContainerByPrototype<typeof Card>(
      ContainerType.WIDGET_PROMO_REWARD_LIST_ITEM_CONTAINER,
      {
        key: info.key,
        className: this.part("list_item"),
        scopeName: this.getScopeName(),
        info,
        actionRequested: requested.includes(info.detailedInfo.memberRewardId),
        onAcceptRewardClick: this.accept,
        onCancelRewardClick: this.cancel,
        ...this.getComponentTheme("list_item"),
      },
    );
  }

  override render(): ComponentChildren {
    // Without a mirrored model there is nothing to draw yet.
    const model = this.state.widgetPromoRewardsScreenModel;
    if (!model) return null;
    const { rewards, pullDownActive, rewardAcceptanceRequested: requested } = model;
    const Scroll = this.getPrototypeComponent(BaseContainerType.ScrollPanel);
    return (
      <div className={rootClassNames(this.props)}>
        <div className={this.part("content")}>
          <Scroll pullDownToRefresh pullDownActive={pullDownActive} onPullDown={this.refresh} useResizeSensor>
            <ul className={this.part("list")}>{rewards.map((info) => this.renderCard(info, requested))}</ul>
          </Scroll>
        </div>
      </div>
    );
  }
}
