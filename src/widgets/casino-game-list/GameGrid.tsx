/*
 * Draws the casino game list: a scrolling grid of tiles, and below it a panel with the search
 * field and the provider choice. The list model is mirrored into state, and user actions go out as
 * scope notifications rather than changing that state here. For each game the grid reuses the
 * element drawn before unless its selection or spinner has changed. A visibility monitor around
 * each tile then decides between the full tile and an empty placeholder.
 */
import type { ComponentChildren, VNode } from "preact";
import { classNames } from "#framework/view/classNames";
import { type Mirrored, mirror } from "#framework/view/mirror";
import { ViewableMonitor } from "#framework/view/ViewableMonitor";
import { PokerWidgetBaseContainer } from "#framework/widget/PokerWidgetBaseContainer";
import type { SelectItem } from "#kit/logic/select";
import type { ScrollPanel } from "#kit/Scroll/ScrollPanel";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ContainerType from "#registry/ContainerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import type { CasinoGame } from "#web-api/casino";
import { ANY, type Choice } from "./filters";
import { type PokerWidgetCasinoGameListItemContainer, TILE_CLASS } from "./GameTile";
import { GridWindow } from "./GridWindow";

/**
 * Used both as the panel's class and as the root selector of the grid window and the tile
 * monitors. If the two came apart, visibility would no longer be measured against this panel.
 */
const SCROLL_CLASS = "casino-games-scroll-panel";

/** The next row is drawn before it comes into view, so that the Tab key finds it. */
const AHEAD = "150px 0px";

const mirrors = {
  list: mirror(ModelType.POKER_WIDGET_CASINO_GAME_LIST_MODEL, [
    "filteredGames",
    "screenReady",
    "selectedGameId",
    "searchText",
    "providersFilterList",
    "selectedProviders",
    "providersInfo",
    "createSessionGamesRequested",
    "changeLocationGamesRequested",
  ]),
};

type GridState = Mirrored<typeof mirrors>;

/**
 * What a tile's look depends on from the grid's side. It travels as the monitor's payload and is
 * also what the cached element is compared by.
 */
interface Entry {
  game: CasinoGame;
  isSelected: boolean;
  showSpinner: boolean;
}

/**
 * Compares ids in order, so new objects for the same games count as the same list, while a
 * reordering does not: a, b against b, a is a change and scrolls to the top.
 */
const areSameGames = (some: readonly CasinoGame[], others: readonly CasinoGame[]) =>
  some.length === others.length && some.every(({ id }, index) => id === others[index]?.id);

/** The games that pass the filter, and below them the search field and the choice of providers. */
export class PokerWidgetCasinoGameListContainer extends PokerWidgetBaseContainer<object, GridState> {
  static override defaultProps = {
    ...PokerWidgetBaseContainer.defaultProps,
    t: ContainerType.POKER_WIDGET_CASINO_GAME_LIST_CONTAINER,
    baseClassName: "poker-widget-casino-game-list",
    className: "",
    variant: "default",
    color: "dark",
  };

  private scrollPanel: ScrollPanel | null = null;
  /**
   * Keyed by the game object, not its id: a reloaded game is drawn afresh, and entries of dropped
   * games can be garbage collected.
   */
  private readonly drawn = new WeakMap<CasinoGame, Entry & { view: VNode }>();

  override models() {
    return mirrors;
  }

  /** Other games are looked at from their first. */
  override componentDidUpdate(_props: object, { list: before }: GridState): void {
    // There is no panel while the empty page is shown, hence the optional call.
    if (!areSameGames(before.filteredGames, this.state.list.filteredGames)) this.scrollPanel?.scrollToTop(0);
  }

  /**
   * A field rather than an inline function, so the panel gets the same callback on each render.
   */
  private setScrollPanel = (panel: ScrollPanel | null): void => {
    this.scrollPanel = panel;
  };

  // Games

  private play = (game: CasinoGame) => this.sendScopeNotification(NotificationType.PW_SELECT_GAME, game);

  private playDemo = (game: CasinoGame) =>
    this.sendScopeNotification(NotificationType.PW_SELECT_GAME_DEMO, game);

  /**
   * The tile gets the grid's scope name, so that its own notifications and model lookups happen in
   * the same scope.
   */
  protected renderViewableItem(entry: Entry): VNode {
    return this.createScopeContainerByPrototype<typeof PokerWidgetCasinoGameListItemContainer>(
      BaseContainerType.PokerWidgetCasinoGameListItemContainer,
      { ...entry, scopeName: this.getScopeName(), onPlay: this.play, onDemo: this.playDemo },
    );
  }

  /**
   * Carries the tile's class, so the placeholder can take the same styles as a tile while its
   * content is left out.
   */
  protected renderHiddenItem(): VNode {
    return <div className={TILE_CLASS} />;
  }

  /**
   * Passed as the monitor's child and called with its payload, which comes back untyped;
   * renderEntry puts an Entry there.
   */
  private renderItem = (isVisible: boolean, entry: unknown): VNode =>
    isVisible ? this.renderViewableItem(entry as Entry) : this.renderHiddenItem();

  /** An entry that has not changed is the same element as before, which costs nothing to draw again. */
  private renderEntry(game: CasinoGame): VNode {
    const { selectedGameId, createSessionGamesRequested, changeLocationGamesRequested } = this.state.list;
    const isSelected = game.id === selectedGameId;
    // Two separate waits share one spinner: a session being requested, and the page being left for
    // the game.
    const showSpinner =
      createSessionGamesRequested.includes(game.id) || changeLocationGamesRequested.includes(game.id);
    const before = this.drawn.get(game);
    // For a game not drawn yet the left side is undefined, which never equals a boolean, so the
    // right side can rely on an entry. When the selection moves from one game to another, just
    // those two get new elements. Anything else from the grid that a tile should show must join
    // this comparison, or the old element will stay.
    if (before?.isSelected === isSelected && before.showSpinner === showSpinner) return before.view;

    const entry = { game, isSelected, showSpinner };
    const view = (
      <ViewableMonitor rootSelector={`.${SCROLL_CLASS}`} rootMargin={AHEAD} payload={entry}>
        {this.renderItem}
      </ViewableMonitor>
    );
    this.drawn.set(game, { ...entry, view });
    return view;
  }

  protected renderGames(): VNode {
    const { filteredGames, screenReady } = this.state.list;
    // Until the screen is ready an empty list means that games may still come, so the empty page
    // waits and a bare panel is drawn instead.
    if (screenReady && !filteredGames.length) {
      const title = this.getLocalizedText("pw-casino-game-list-empty");
      return this.createContainerByPrototype(ContainerType.EMPTY_PAGE, { icon: "search", title });
    }
    return this.createContainerByPrototype(
      BaseContainerType.ScrollPanel,
      { className: SCROLL_CLASS, componentRef: this.setScrollPanel },
      <GridWindow
        className="items tile-grid"
        rootSelector={`.${SCROLL_CLASS}`}
        items={filteredGames}
        getKey={(game) => game.id}
        renderItem={(game) => this.renderEntry(game)}
      />,
    );
  }

  // Filters

  protected allowProviderFilter(): boolean {
    // Grouping by providers rules the filter out, even when the filter is switched on.
    return this.getScopeParam(ParamType.useProviderFilter) && !this.getScopeParam(ParamType.groupByProviders);
  }

  /**
   * The provider details may be absent or lack this code; the name is then empty instead of an
   * error.
   */
  private getProviderName(code: Choice): string {
    if (code === ANY) return this.getLocalizedText("pw-casino-game-list-provider-filter-any");
    return this.state.list.providersInfo?.[code]?.name ?? "";
  }

  /**
   * With several choices allowed, "any" ticks all the rows. With a single choice it ticks its own
   * row alone, as two ticked rows would make no sense there.
   */
  protected getProvidersFilterList(): SelectItem[] {
    const { providersFilterList, selectedProviders } = this.state.list;
    const isAll =
      selectedProviders.includes(ANY) && this.getScopeParam(ParamType.providerFilterMultiSelection);
    return providersFilterList.map((code) => ({
      key: code,
      value: code,
      text: this.getProviderName(code),
      selected: isAll || selectedProviders.includes(code),
    }));
  }

  /**
   * "Any" hides the other names: if it is selected beside two providers, the text is the "any"
   * label alone. Otherwise the names are joined, as in "First, Second".
   */
  protected getProviderFilterSelectContentText(): string {
    const { selectedProviders } = this.state.list;
    const named = selectedProviders.includes(ANY) ? [ANY] : selectedProviders;
    return named.map((code) => this.getProviderName(code)).join(", ");
  }

  private chooseProvider = (code: Choice) =>
    this.sendScopeNotification(NotificationType.PW_CASINO_CHANGE_PROVIDER, code);

  private search = (text: string) =>
    this.sendScopeNotification(NotificationType.PW_CASINO_CHANGE_SEARCH_STRING, text);

  protected renderProviderSelect(): VNode {
    return this.createContainerByPrototype(ContainerType.SELECT, {
      key: "provider_filter_select",
      className: `${this.props.baseClassName}__select provider_filter_select`,
      items: this.getProvidersFilterList(),
      multiSelect: this.getScopeParam(ParamType.providerFilterMultiSelection),
      // Called by the select when it needs the text, so it reads the selection of that moment.
      getContentText: () => this.getProviderFilterSelectContentText(),
      onSelectItem: this.chooseProvider,
      tabIndex: 0,
      switchPlace: true,
      ...this.getComponentTheme("selects"),
      ...this.getComponentTheme("provider_filter_select"),
    });
  }

  protected renderProviderFilter(): VNode {
    const field = {
      key: "provider_filter_form_field",
      className: `${this.props.baseClassName}__form_field provider_filter_form_field`,
      label: this.getLocalizedText("pw-casino-game-list-provider"),
      ...this.getComponentTheme("form_fields"),
      ...this.getComponentTheme("provider_filter_form_field"),
    };
    return this.createContainerByPrototype(ContainerType.FORM_FIELD, field, this.renderProviderSelect());
  }

  /**
   * The panel appears if at least one of the two filters is on. With search off it is still drawn
   * to hold the provider choice, and the flag tells it to do without the field.
   */
  protected renderBottomPanel(): ComponentChildren {
    const useSearch = this.getScopeParam(ParamType.useSearchFilter);
    if (!useSearch && !this.allowProviderFilter()) return null;
    return this.createContainerByPrototype(
      ContainerType.SEARCH_PANEL,
      {
        ownerClassName: this.props.baseClassName!,
        // Lets the shared panel take its theme parts from this widget instead of its own.
        getOwnerTheme: (part) => this.getComponentTheme(part),
        label: this.getLocalizedText("pw-casino-game-list-search"),
        value: this.state.list.searchText,
        onChange: this.search,
        useSearch,
      },
      this.allowProviderFilter() && this.renderProviderFilter(),
    );
  }

  override render(): VNode {
    const { baseClassName, className } = this.props;
    return (
      <div className={classNames(baseClassName, className)}>
        <div className={`${baseClassName}-content`}>
          <div className="games">{this.renderGames()}</div>
          {this.renderBottomPanel()}
        </div>
      </div>
    );
  }
}
