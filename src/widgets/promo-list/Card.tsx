/*
 * Draws a promotion as a card with two faces and turns it by tap or key. A turn takes three steps,
 * each started by the setState callback of the one before: flip gets the back drawn, turn toggles
 * the face, passFocus moves the focus. While the text on the back scrolls, two flags outside the
 * state hold the surrounding list and block turning. Joining and opening the details are left to
 * the owner through callbacks, and the result comes back as new props.
 */
import { type ComponentChildren, createRef, type VNode } from "preact";
import { rootClassNames } from "#framework/view/classNames";
import type { Mirrored } from "#framework/view/mirror";
import { sayStatus } from "#kit/base/sayStatus";
import type { ScrollEngine } from "#kit/Scroll/ScrollEngine";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ContainerType from "#registry/ContainerType";
import * as PromoStatus from "#registry/codes/PromoStatus";
import * as StatusKey from "#registry/codes/PromoStatusKey";
import * as MemberStatus from "#registry/codes/PromotionMemberStatus";
import { moneyMirrors, PromoContainer } from "#shell/promotions/PromoContainer";
import type { Promotion } from "#web-api/promotionRecords";
import "./card.css";

interface CardProps {
  info?: Promotion | null;
  guest?: boolean;
  /** The player is joining this promotion right now. */
  showSpinner?: boolean;
  /**
   * The callbacks are optional; without one, a tap on its button asks nothing of the owner.
   */
  onDetailsClick?: (info: Promotion) => void;
  onJoinClick?: (info: Promotion) => void;
  /** The list is to stand still while the card's own text scrolls. */
  onDisableScroll?: () => void;
  onEnableScroll?: () => void;
}

type CardState = Mirrored<typeof moneyMirrors> & {
  isFlipped: boolean;
  /** From the first turn on: a long list stands sooner without the backs. */
  hasBack: boolean;
};

/**
 * Statuses whose progress appears in the header of the back. The front is stricter and shows it
 * for a running promotion only.
 */
const withProgress = [
  StatusKey.PROMO_RUNNING,
  StatusKey.PROMO_COMPLETED,
  StatusKey.PROMO_PLANNED,
  StatusKey.PROMO_FINISHED,
];

/**
 * In these states the back has no details button.
 */
const withoutDetails: unknown[] = [PromoStatus.DRAFT, PromoStatus.PLANNED, PromoStatus.DELETED];

/**
 * Without a promotion or a member state the answer is false, so componentDidUpdate can pass the
 * previous props unchecked.
 */
const isMember = (info?: Promotion | null) => info?.promotionMemberState?.status === MemberStatus.ACTIVE;

/** A promotion's picture, which turns over to its terms and buttons. */
export class WidgetPromoListItemContainer extends PromoContainer<CardProps, CardState> {
  static override defaultProps = {
    ...PromoContainer.defaultProps,
    t: ContainerType.WIDGET_PROMO_LIST_ITEM_CONTAINER,
    baseClassName: "WidgetPromoListItemContainer",
    info: null,
    guest: false,
  };

  private readonly wrapper = createRef<HTMLLIElement>();
  /**
   * True from onDisableScroll until the matching onEnableScroll, so the owner gets these calls in
   * pairs. Like isScrolling it is no state, since nothing drawn depends on it.
   */
  private holdsList = false;
  private isScrolling = false;

  override models() {
    return moneyMirrors;
  }

  override createInitialState(): CardState {
    return { ...super.createInitialState(), isFlipped: false, hasBack: false };
  }

  override onComponentUnmounting(): void {
    super.onComponentUnmounting();
    // A card removed in the middle of a scroll would otherwise leave the list standing still.
    this.releaseList();
  }

  /** Joining only changes the card's buttons. */
  override componentDidUpdate(previous: CardProps): void {
    const { info, showSpinner } = this.props;
    // Speaks only when the membership turns active while the spinner shows. A card that already
    // had an active member before the update stays silent.
    if (showSpinner && isMember(info) && !isMember(previous.info))
      sayStatus(this.getLocalizedText("pw-promo-list-joined", { 0: info?.name }));
  }

  // Turning

  protected flip(info: Promotion): void {
    // A tap that belongs to scrolling the text must not turn the card.
    if (this.isScrolling) return;
    // Counts only the turn to the back; isFlipped still holds the old face here.
    if (!this.state.isFlipped) this.sendClickEvent("main", info.id);
    // The turn waits for the callback, when the back has been drawn. On later turns hasBack is
    // already true and only the callback matters.
    this.setState({ hasBack: true }, this.turn);
  }

  private turn = (): void => {
    // A back that is new has to lie there, turned away, before it can move.
    this.wrapper.current?.getBoundingClientRect();
    // Toggles from the latest state, so two turns in quick succession cancel out instead of both
    // aiming at the same face.
    this.setState(({ isFlipped }) => ({ isFlipped: !isFlipped }), this.passFocus);
  };

  /** The face that turns away can't keep the focus. */
  private passFocus = (): void => {
    const wrapper = this.wrapper.current;
    // Focus outside this card is left where it is, or a turn would steal it.
    if (!wrapper?.contains(document.activeElement)) return;
    // After the callback isFlipped names the new face: its header when the back shows, the whole
    // front otherwise.
    const turner = this.state.isFlipped ? `.${this.part("header")}` : ".front";
    wrapper.querySelector<HTMLElement>(turner)?.focus({ preventScroll: true });
  };

  // Scrolling the text

  private holdList = ({ maxScrollY }: ScrollEngine): void => {
    // The engine's maxScrollY is below zero only if the text is longer than its window: at -40 the
    // list is held, at 0 it stays free. The flag keeps repeated calls from telling the owner
    // twice.
    if (this.holdsList || maxScrollY >= 0) return;
    this.holdsList = true;
    this.props.onDisableScroll?.();
  };

  private onScroll = (engine: ScrollEngine): void => {
    this.holdList(engine);
    this.isScrolling = true;
  };

  /**
   * Ends both a finished and a cancelled scroll, and unmounting as well. The owner is told only if
   * the list was held, but isScrolling is cleared in any case, so turning works again.
   */
  private releaseList = (): void => {
    if (this.holdsList) this.props.onEnableScroll?.();
    this.holdsList = this.isScrolling = false;
  };

  // Both faces

  protected renderProgress(progress: number, hasSteps: boolean): VNode {
    return (
      <div className={this.part("progress_block")}>
        {hasSteps && (
          <div className={this.part("progress_steps")}>
            <div className={this.part("progress_steps__text")}>{this.formatProgress(progress)}</div>
          </div>
        )}
        {this.renderProgressBar(progress)}
      </div>
    );
  }

  /** A part of a face that turns the card, by tap or by key. */
  private renderTurner(info: Promotion, className: string, children: ComponentChildren): VNode {
    const aria = { "aria-expanded": this.state.isFlipped };
    // The tabIndex lets the keyboard reach the turner, and passFocus relies on it to focus the
    // header or the front.
    const props = { className, aria, tabIndex: 0, onTouchTap: () => this.flip(info) };
    return this.createContainerByPrototype(BaseContainerType.Button_deprecated, props, children);
  }

  // The front

  protected renderState(info: Promotion, status: string): VNode | null {
    if (info.state === PromoStatus.NONE || status === StatusKey.PROMO_ACTIVE) return null;
    // May turn out false, undefined or 0, and then the status is written as text. A member at 35
    // in a running promotion sees the bar; a guest, or a member at 0, sees the text.
    const progress =
      status === StatusKey.PROMO_RUNNING && !this.props.guest && info.promotionMemberState?.progress;
    return (
      <div className={this.part("state", status, PromoStatus.toString(info.state))}>
        {progress ? (
          <div className={this.part("state__text")}>{this.renderProgress(progress, true)}</div>
        ) : (
          this.renderStatus("state__text", status)
        )}
      </div>
    );
  }

  protected renderCompletedMark(): VNode {
    return (
      <div className="completed-icon-block">
        <div className="completed-icon-content">
          {this.createContainerByPrototype(ContainerType.ICON, { className: "icon", value: "check" })}
        </div>
      </div>
    );
  }

  protected renderFront(info: Promotion, status: string): VNode {
    const content = (
      <>
        <div className={this.part("middle_block")} role="img" aria-label={info.name}>
          {this.renderPicture(info.image, info.name)}
          {status === StatusKey.PROMO_FINISHED && this.renderCompletedMark()}
        </div>
        <div className={this.part("front_footer")}>{this.renderState(info, status)}</div>
      </>
    );
    // The entire front is one turner, whereas on the back the header and the text turn the card
    // and the buttons below don't.
    return this.renderTurner(info, this.part("content", "front"), content);
  }

  // The back

  protected renderHeader(info: Promotion, status: string): VNode {
    // Missing progress counts as 0. The steps are written only strictly between the ends: 45 shows
    // text and bar, 0 and 100 the bar alone.
    const progress = info.promotionMemberState?.progress || 0;
    const content = (
      <>
        {info.state !== PromoStatus.NONE && this.renderStatus("status-name", status)}
        <div className={this.part("name")}>
          <bdi>{info.name}</bdi>
        </div>
        {withProgress.includes(status) && this.renderProgress(progress, progress > 0 && progress < 100)}
      </>
    );
    return this.renderTurner(info, this.part("header", status), content);
  }

  protected renderText(info: Promotion): VNode {
    const Panel = this.getPrototypeComponent(BaseContainerType.Panel);
    const Scroll = this.getPrototypeComponent(BaseContainerType.ScrollPanel);
    const block = `${this.props.baseClassName}_back_middle_block`;
    // The tap goes through flip like the others, so it is ignored while the text scrolls. Holding
    // starts before the scroll does, so the list doesn't move along with the first bit of it.
    return (
      <Panel className={block} onTouchTap={() => this.flip(info)}>
        <Scroll
          onBeforeScrollStart={this.holdList}
          onScroll={this.onScroll}
          onScrollEnd={this.releaseList}
          onScrollCancel={this.releaseList}
        >
          <div className={`${block}_items`}>
            <div className={this.part("title")}>{info.title}</div>
            <div className={this.part("subtitle")}>{info.subtitle}</div>
          </div>
        </Scroll>
      </Panel>
    );
  }

  protected allowJoin({ membershipNeedConfirmation, promotionMemberState }: Promotion): boolean {
    // Once the status is no longer unconfirmed, the join button goes and the details button takes
    // its full form.
    return membershipNeedConfirmation && promotionMemberState?.status === MemberStatus.UNCONFIRMED;
  }

  protected renderJoinButton(info: Promotion): VNode {
    const { price, priceMoneyType } = info;
    const cost = this.formatPrice(price, priceMoneyType);
    // The price is named only if it could be formatted. A price of 0 gives the plain text and a
    // button that works; a price of 5 without a readable cost gives the plain text too, but
    // disabled.
    const textKey = price > 0 && cost ? "pw-promo-list-join-for-button" : "pw-promo-list-join-button";
    return this.renderAction("join_action", {
      text: this.getLocalizedText(textKey, { 0: cost }),
      // Nobody pays a price that they can't read.
      disabled: price > 0 && !cost,
      isWorking: this.props.showSpinner,
      onTouchTap: () => this.props.onJoinClick?.(info),
    });
  }

  /** After joining it comes to the place of the button that did it, where a second tap may follow. */
  protected renderDetailsButton(info: Promotion): VNode {
    // Beside the join button it shrinks to its icon and stays usable. Alone it shows its text, and
    // it is disabled until the spinner of the joining is gone.
    const mayJoin = this.allowJoin(info);
    return this.renderAction("details_action", {
      text: this.getLocalizedText("pw-promo-list-details-button"),
      useText: !mayJoin,
      disabled: !mayJoin && this.props.showSpinner,
      icon: "promo_details",
      useIcon: true,
      // The click is reported before the owner is called, whose handler may lead away from the
      // card.
      onTouchTap: () => {
        this.sendClickEvent("details", info.id);
        this.props.onDetailsClick?.(info);
      },
    });
  }

  protected renderBack(info: Promotion, status: string): VNode {
    // Decides the button and the class of the row together, so the layout fits the number of
    // buttons.
    const mayJoin = this.allowJoin(info);
    return (
      <div className={this.part("content", "back")}>
        {this.renderHeader(info, status)}
        {this.renderText(info)}
        <div className={this.part("back_footer")}>
          <div className={this.part("actions", mayJoin && this.part("with_join_btn"))}>
            {mayJoin && this.renderJoinButton(info)}
            {!withoutDetails.includes(info.state) && this.renderDetailsButton(info)}
          </div>
        </div>
      </div>
    );
  }

  override render(): ComponentChildren {
    const { info } = this.props;
    if (!info) return null;
    const Panel = this.getPrototypeComponent(BaseContainerType.Panel);
    // Worked out once and handed to both faces, so they can't disagree about the status.
    const status = this.getStatusKey(info);
    // The ref sits on the element around both faces, because turn measures it and passFocus
    // searches it for either one. Nothing sets hasBack to false again, so a back once drawn stays
    // while the card turns to its front.
    return (
      <li ref={this.wrapper} className={this.part("wrapper")}>
        <Panel className={rootClassNames(this.props, status, this.state.isFlipped && "isFlipped")}>
          {this.state.hasBack && this.renderBack(info, status)}
          {this.renderFront(info, status)}
        </Panel>
      </li>
    );
  }
}
