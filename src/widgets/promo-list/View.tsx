/*
 * Draws the promotions page from two mirrored models and turns what the player does into scope
 * notifications; it changes no model itself. A tab, a search text, a pull or a join goes out as a
 * notification, the screen controller updates its model, and the next drawing shows the result.
 * The drawing puts a title or the tabs first, then the list or a spinner, then the search. The
 * scroll panel is the one thing kept on the instance, because the cards switch its scrolling off
 * and on.
 */
import type { VNode } from "preact";
import type { PropsOf } from "#framework/view/components";
import { type Mirrored, mirror, mirrorWidgets } from "#framework/view/mirror";
import type { ScrollPanel } from "#kit/Scroll/ScrollPanel";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ContainerType from "#registry/ContainerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import { PromoContainer } from "#shell/promotions/PromoContainer";
import type { Promotion } from "#web-api/promotionRecords";
import type { WidgetPromoListItemContainer as Card } from "./Card";
import { PromoListWidgetMode } from "./codes";
import type { WidgetPromoListRootModel } from "./models";
import "./styles.css";

/**
 * The listed names are the screen model's fields that the drawing reads. The full promotions and
 * the join codes aren't among them, as the cards come from the filtered list.
 */
const mirrors = {
  rootModel: mirror<WidgetPromoListRootModel>(ModelType.WIDGET_ROOT_MODEL),
  widgetPromoListScreenModel: mirror(ModelType.WIDGET_PROMO_LIST_SCREEN_MODEL, [
    "screenReady",
    "tabs",
    "currentTab",
    "filteredPromotions",
    "pullDownActive",
    "searchText",
    "promotionsConfirmMembershipRequested",
  ]),
  pokerWidgetClientModel: mirrorWidgets(ModelType.POKER_WIDGET_CLIENT_MODEL, ["guest"]),
};

type Screen = Mirrored<typeof mirrors>["widgetPromoListScreenModel"];

/** The promotions as cards, between their tabs and the search. */
export class WidgetPromoListRootContainer extends PromoContainer<
  object,
  Mirrored<typeof mirrors, "rootModel" | "widgetPromoListScreenModel">
> {
  static override defaultProps = {
    ...PromoContainer.defaultProps,
    t: ContainerType.WIDGET_PROMO_LIST_ROOT_CONTAINER,
    baseClassName: "WidgetPromoListRootContainer",
  };

  /**
   * Stays null until the panel hands itself over, so its users have to allow for null.
   */
  private scrollPanel: ScrollPanel | null = null;

  override models() {
    return mirrors;
  }

  /**
   * As a field it keeps its `this` and its identity from one drawing to the next, which a function
   * written inside renderList would not.
   */
  private setScrollPanel = (panel: ScrollPanel | null): void => {
    this.scrollPanel = panel;
  };

  /** The same functions at every drawing, so that a letter typed into the search redraws no card. */
  private readonly cardHandlers = {
    onDetailsClick: ({ id }: Promotion) =>
      this.sendScopeNotification(NotificationType.PROMO_LIST_SHOW_PROMO_DETAILS, id),
    onJoinClick: ({ id }: Promotion) =>
      this.sendScopeNotification(NotificationType.PROMO_LIST_JOIN_PROMO, id),
    // The panel is looked up at the moment of the call, so handlers made before the panel exists
    // still reach it. Without a panel or an engine the call does nothing.
    onDisableScroll: () => this.scrollPanel?.scroll?.engine?.disable(),
    onEnableScroll: () => this.scrollPanel?.scroll?.engine?.enable(),
  };

  protected isJoinedMode(): boolean {
    return this.state.rootModel?.mode === PromoListWidgetMode.JOINED_PROMOTIONS;
  }

  /**
   * In joined mode the search is off whatever the setting says, which fits the filter: there it
   * goes by the ids and ignores the search text.
   */
  protected allowSearch(): boolean {
    return !this.isJoinedMode() && this.getParentScopeParam(ParamType.displayPromoFilterBlock);
  }

  /**
   * The spinner follows from the joins under way: with [1, 2] in that list, card 2 shows it and
   * card 3 doesn't. The theme is spread last, so an entry of the same name in it would win.
   */
  protected getListItemProps(info: Promotion, screen: Screen): PropsOf<typeof Card> {
    return {
      className: this.part("list_item"),
      scopeName: this.getScopeName(),
      info,
      guest: this.state.pokerWidgetClientModel.guest,
      showSpinner: screen.promotionsConfirmMembershipRequested.includes(info.id),
      ...this.cardHandlers,
      ...this.getComponentTheme("list_item"),
    };
  }

  protected renderTitle(): VNode {
    return (
      <div className={this.part("title")}>
        <h1 className={this.part("title__text")}>
          {this.getLocalizedText("pw-promo-list-joined-promotions-mode-title")}
        </h1>
      </div>
    );
  }

  /**
   * The search text picks the words: with "abc" typed nothing was found, with an empty text there
   * is simply nothing to show, even if only the current tab is empty.
   */
  protected renderEmpty({ searchText }: Screen): VNode {
    return this.createContainerByPrototype(ContainerType.EMPTY_PAGE, {
      icon: searchText ? "search" : "trophy",
      title: this.getLocalizedText(searchText ? "common-nothing-found" : "pw-promo-list-empty"),
      text: this.getLocalizedText(searchText ? "pw-promo-list-not-found-text" : "pw-promo-list-empty-text"),
    });
  }

  protected renderList(screen: Screen): VNode {
    const Scroll = this.getPrototypeComponent(BaseContainerType.ScrollPanel);
    const Item = this.getScopePrototypeComponent<typeof Card>(ContainerType.WIDGET_PROMO_LIST_ITEM_CONTAINER);
    // The key is the promotion's id, so that a card keeps its own state when the filter drops its
    // neighbours.
    const cards = screen.filteredPromotions.map((info) => (
      <Item key={info.id} {...this.getListItemProps(info, screen)} />
    ));
    return (
      <div className={this.part("list")}>
        <Scroll
          componentRef={this.setScrollPanel}
          pullDownToRefresh
          pullDownActive={screen.pullDownActive}
          onPullDown={() =>
            this.sendScopeNotification(NotificationType.PROMO_LIST_GET_PROMOTIONS, { pullDownActive: true })
          }
        >
          {cards.length ? (
            <ul className={this.part("row_list_wrapper")}>{cards}</ul>
          ) : (
            this.renderEmpty(screen)
          )}
        </Scroll>
      </div>
    );
  }

  /**
   * The text is missing as long as the screen model is, and the panel then gets an empty one.
   */
  protected renderSearch(value = ""): VNode {
    return this.createContainerByPrototype(ContainerType.SEARCH_PANEL, {
      ownerClassName: this.props.baseClassName ?? "",
      getOwnerTheme: (part) => this.getComponentTheme(part),
      label: this.getLocalizedText("pw-promo-list-search"),
      value,
      onChange: (text) => this.sendScopeNotification(NotificationType.PROMO_CHANGE_SEARCH_STRING, text),
    });
  }

  private changeTab = (tab: string) =>
    this.sendScopeNotification(NotificationType.PROMO_LIST_CHANGE_TAB, tab);

  /**
   * The screen model may be missing at first, so its fields are read only once it is ready. The
   * joined title needs nothing from it and shows beside the spinner, while the tabs have to wait.
   */
  override render(): VNode {
    const screen = this.state.widgetPromoListScreenModel;
    const isReady = screen?.screenReady;
    return this.renderPage(
      !isReady,
      <>
        {this.isJoinedMode()
          ? this.renderTitle()
          : isReady && this.renderTabs(screen.tabs, screen.currentTab, this.changeTab)}
        {isReady ? this.renderList(screen) : <div key="spinner" className="poker-widget-spinner" />}
        {this.allowSearch() && this.renderSearch(screen?.searchText)}
      </>,
    );
  }
}
