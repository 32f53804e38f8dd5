/*
 * Draws one reward as a list item and reports taps on it to its owner through callbacks; it sends
 * no request itself. The row in `info` decides almost everything: its status picks the buttons,
 * and its terms are turned into printable lines by `listLines`. The card's own state holds just
 * what the row can't know, namely whether the terms are open and which button was tapped last.
 * Whether an action is running comes from outside as `actionRequested`, so the buttons come back
 * when the owner says so.
 */
import type { ComponentChildren, VNode } from "preact";
import { rootClassNames } from "#framework/view/classNames";
import type { Mirrored } from "#framework/view/mirror";
import { sayStatus } from "#kit/base/sayStatus";
import * as ContainerType from "#registry/ContainerType";
import * as RewardStatus from "#registry/codes/PromoRewardReleaseStatus";
import { amounts } from "#services/currencies/amounts";
import type { Id } from "#services/helper/serverValues";
import { moneyMirrors, PromoContainer } from "#shell/promotions/PromoContainer";
import { isQueuedForAcceptance, rewardButtons } from "./buttons";
import { clearingLines, type Formats, infoLines, type Line, listLines } from "./lines";
import type { RewardRow } from "./rows";

/**
 * `id` names the reward and `memberRewardId` the player's share in it. Rewards with several
 * members share the first, so the second tells their cards apart.
 */
export interface RewardClick {
  id: Id;
  memberRewardId: Id;
}

interface CardProps {
  info?: RewardRow | null;
  /** The reward is being accepted or cancelled right now. */
  actionRequested?: boolean;
  onAcceptRewardClick?: (click: RewardClick) => void;
  onCancelRewardClick?: (click: RewardClick) => void;
}

type CardState = Mirrored<typeof moneyMirrors> & {
  expanded: boolean;
  /** The button that was tapped last, which shows that it works. */
  tapped?: string;
};

/** One reward: how far it is, what can be done with it, and on request its terms. */
export class WidgetPromoRewardListItemContainer extends PromoContainer<CardProps, CardState> {
  static override defaultProps = {
    ...PromoContainer.defaultProps,
    t: ContainerType.WIDGET_PROMO_REWARD_LIST_ITEM_CONTAINER,
    baseClassName: "WidgetPromoRewardListItemContainer",
    info: null,
  };

  override models() {
    return moneyMirrors;
  }

  override createInitialState(): CardState {
    return { ...super.createInitialState(), expanded: false };
  }

  /** A tap on a button changes the status alone. */
  override componentDidUpdate({ info: former }: CardProps): void {
    const { info } = this.props;
    // Speaks only on a card whose button was tapped, and only when the status differs, so a list
    // that loads anew stays quiet. Nothing here clears `tapped`, so later changes of the same card
    // are spoken too.
    if (!this.state.tapped || !info || info.rewardStatus === former?.rewardStatus) return;
    sayStatus(`${info.name}: ${this.getLocalizedText(RewardStatus.toString(info.rewardStatus))}`);
  }

  /**
   * Lends the component's formatting to the line rules, which thereby need no component of their
   * own.
   */
  protected getFormats(): Formats {
    return {
      money: (cash, moneyType) => this.formatMoney(cash, moneyType),
      rate: (funds, moneyType) => this.formatRate(funds, moneyType),
      time: (seconds) => amounts.dataFormatter.formatTime(seconds),
      text: (key, args) => this.getLocalizedText(key, args),
    };
  }

  protected renderMainInfo({ image, name, progress }: RewardRow, status: string): VNode {
    return (
      <div className={this.part("main_info")}>
        {image && this.renderPicture(image)}
        <div className={this.part("main_info_right")}>
          <div className={this.part("main_info_right_top")}>
            <h2 className={this.part("name")}>
              <bdi>{name}</bdi>
            </h2>
            {this.renderStatus("reward_status", status, status)}
          </div>
          {this.renderProgressBar(progress)}
          <div className={this.part("progress_text")}>{this.formatProgress(progress)}</div>
        </div>
      </div>
    );
  }

  protected renderDescription(description: string): VNode {
    return (
      <div className={this.part("description")}>
        <h3 className={this.part("title")}>
          {this.getLocalizedText("pw-promo-reward-list-item-how-to-get-title")}
        </h3>
        {description}
      </div>
    );
  }

  /** Each card has the same buttons, so their names tell the reward. */
  private nameButton(textKey: string, { name }: RewardRow) {
    const text = this.getLocalizedText(textKey);
    return { text, label: name ? `${text}: ${name}` : text };
  }

  /**
   * A queued reward gets both buttons whatever their status lists say, but disabled. Otherwise a
   * button shows only in its listed statuses: with `IN_PROGRESS` there is a cancel button and no
   * accept button.
   */
  protected renderButton(name: keyof typeof rewardButtons, info: RewardRow): VNode | null {
    const { key, text, handler, statuses } = rewardButtons[name];
    const { actionRequested = false } = this.props;
    const isQueued = isQueuedForAcceptance(info);
    if (!isQueued && !statuses.includes(info.rewardStatus)) return null;
    // While an action runs both buttons are disabled, but only the one tapped last shows that it
    // works.
    return this.renderAction(key, {
      ...this.nameButton(text, info),
      isWorking: actionRequested && key === this.state.tapped,
      disabled: isQueued || actionRequested,
      onTouchTap: () => {
        // Remembered before the handler runs, so that the right button is marked once
        // `actionRequested` arrives.
        this.setState({ tapped: key });
        this.props[handler]?.({ id: info.id, memberRewardId: info.detailedInfo.memberRewardId });
      },
    });
  }

  protected renderDetailsButton(info: RewardRow): VNode {
    const { expanded } = this.state;
    return this.renderAction("details", {
      ...this.nameButton("pw-promo-reward-details-button", info),
      isExpanded: expanded,
      icon: expanded ? "doubleArrowUp" : "doubleArrowDown",
      useIcon: true,
      onTouchTap: () => {
        // `expanded` is still the value from before the tap, so the event is sent on opening and
        // not on closing.
        if (!expanded) this.sendClickEvent("extra details", info.id);
        this.setState({ expanded: !expanded });
      },
    });
  }

  protected renderBlock(name: "info" | "clearing", lines: Line[]): VNode | null {
    if (!lines.length) return null;
    // The first column takes the odd line: 5 lines are split into 3 and 2. A single line leaves
    // the second column out.
    const half = Math.ceil(lines.length / 2);
    const renderColumn = (part: string, shown: Line[]) => (
      <div className={this.part(part, "column")}>
        {shown.map(({ key, label, value }) => this.renderLine(key, label, value))}
      </div>
    );
    return (
      <div className={this.part("block", name)}>
        <h3 className={this.part("title")}>
          {this.getLocalizedText(`pw-promo-reward-list-item-${name}-title`)}
        </h3>
        {renderColumn("first_column", lines.slice(0, half))}
        {lines.length > 1 && renderColumn("last_column", lines.slice(half))}
      </div>
    );
  }

  override render(): ComponentChildren {
    const { info } = this.props;
    if (!info) return null;
    const { expanded } = this.state;
    const status = RewardStatus.toString(info.rewardStatus);
    // Both lists are made for a collapsed card too, because the details button shows only if at
    // least one of them has a line.
    const terms = listLines(infoLines, info, this.getFormats());
    const clearing = listLines(clearingLines, info, this.getFormats());
    return (
      <li className={rootClassNames(this.props, status, expanded ? "expanded" : "collapsed")}>
        <div className={this.part("content")}>
          {this.renderMainInfo(info, status)}
          <div className={this.part("middle")}>
            {info.description && this.renderDescription(info.description)}
            <div className={this.part("actions")}>
              {this.renderButton("accept", info)}
              {terms.length + clearing.length > 0 && this.renderDetailsButton(info)}
              {this.renderButton("cancel", info)}
            </div>
          </div>
          {expanded && (
            <div className={this.part("hidden_group")}>
              {this.renderBlock("info", terms)}
              {this.renderBlock("clearing", clearing)}
            </div>
          )}
        </div>
      </li>
    );
  }
}
