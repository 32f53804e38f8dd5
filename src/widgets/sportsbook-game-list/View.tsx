/*
 * Draws the sportsbook list and, in its place, the game that runs. The root container mirrors the
 * screen model into its state and picks from it between the embedded game, the spinner and the
 * tiles. It changes nothing in the model itself: a tile, a pull or a search text goes out as a
 * scope notification, the screen controller updates the model, and the new fields come back
 * through the mirror.
 */
import type { VNode } from "preact";
import { type Mirrored, mirror } from "#framework/view/mirror";
import { WidgetBaseRootContainerFull } from "#framework/widget/WidgetBaseRootContainerFull";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ContainerType from "#registry/ContainerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import { embedGame } from "#shell/games/embedGame";
import { PictureTile } from "#shell/games/PictureTile";
import { NO_CURRENCY, SPORTSBOOK } from "#shell/games/sessions";
import type { CasinoGame } from "#web-api/casino";
import { gameSelected, isChosen, NO_GAME } from "./models";
import "./styles.css";

type GameInfo = Pick<CasinoGame, "id" | "title" | "image">;

export class WidgetSportsbookGameListItemContainer extends PictureTile<{
  info?: GameInfo | null;
  onClick?: (info: GameInfo) => void;
}> {
  static override defaultProps = {
    ...PictureTile.defaultProps,
    t: ContainerType.WIDGET_SPORTSBOOK_GAME_LIST_ITEM_CONTAINER,
    baseClassName: "WidgetSportsbookGameListItemContainer",
  };

  /**
   * Without info there is no subject, so the tile has neither picture nor caption to show.
   */
  protected getSubject() {
    const { info } = this.props;
    return info ? { image: info.image, caption: info.title } : undefined;
  }

  protected choose(): void {
    // The assertion needs info to be set: a tile without it must not reach this call, or the
    // handler would destructure nothing.
    this.props.onClick?.(this.props.info!);
  }
}

/**
 * The key here is the name under which the model's fields appear in the state, which the screen
 * getter reads.
 */
const mirrors = { screenModel: mirror(ModelType.WIDGET_SPORTSBOOK_GAME_LIST_SCREEN_MODEL) };

/** The list of games until one is chosen, and then that game. */
export class WidgetSportsbookGameListRootContainer extends WidgetBaseRootContainerFull<
  object,
  Mirrored<typeof mirrors>
> {
  static override defaultProps = {
    ...WidgetBaseRootContainerFull.defaultProps,
    t: ContainerType.WIDGET_SPORTSBOOK_GAME_LIST_ROOT_CONTAINER,
    baseClassName: "WidgetSportsbookGameListRootContainer",
  };

  override models() {
    return mirrors;
  }

  protected get screen() {
    return this.state.screenModel;
  }

  override allowSpinner(): boolean {
    return !this.screen.screenReady;
  }

  protected allowSearch(): boolean {
    return this.getScopeParam(ParamType.useSearchFilter);
  }

  private choose = ({ id }: GameInfo) =>
    this.sendScopeNotification(NotificationType.SPORTSBOOK_GAME_CHANGE_CURRENT_ID, id);

  /**
   * The flag in the body makes the controller set pullDownActive on the model, which renderList
   * hands back to the scroll panel until the request has ended.
   */
  private refresh = () =>
    this.sendScopeNotification(NotificationType.SPORTSBOOK_GAME_LIST_GET_GAMES, { pullDownActive: true });

  private search = (text: string) =>
    this.sendScopeNotification(NotificationType.SPORTSBOOK_GAME_LIST_CHANGE_SEARCH_STRING, text);

  protected renderGame(): VNode {
    const { currentId } = this.screen;
    // An unchosen id leaves gameId out altogether instead of passing -1. So "football" gives the
    // name sportsbook-football with that gameId, while -1 gives sportsbook-0 and no gameId.
    const chosen = isChosen(currentId) ? { gameId: currentId } : undefined;
    return embedGame(this, `sportsbook-${chosen?.gameId ?? 0}`, {
      gameKey: SPORTSBOOK,
      currency: NO_CURRENCY,
      ...chosen,
    });
  }

  protected renderItem(info: GameInfo): VNode {
    return this.createScopeContainerByPrototype<typeof WidgetSportsbookGameListItemContainer>(
      ContainerType.WIDGET_SPORTSBOOK_GAME_LIST_ITEM_CONTAINER,
      {
        key: info.id,
        className: `${this.props.baseClassName}__list_item`,
        scopeName: this.getScopeName(),
        info,
        onClick: this.choose,
        ...this.getComponentTheme("list_item"),
      },
    );
  }

  /** An operator without a list has one sportsbook. */
  protected getItems(): GameInfo[] {
    const { games, filteredGames } = this.screen;
    // This tile carries the id "-1". Choosing it sends that text, which isChosen treats as no
    // game, so the controller turns autoPlay on and the sportsbook starts without a game id.
    const sportsbook = { id: String(NO_GAME), title: this.getLocalizedText("pw-sportsbook-game-list-whole") };
    // The unfiltered list decides here. If games exist but the search matches none, the result is
    // empty and not the single sportsbook.
    return games?.length ? filteredGames : [sportsbook];
  }

  protected renderItems(): VNode {
    const items = this.getItems();
    // Only a search without matches gets here, since an operator without games still has the one
    // tile.
    if (!items.length) {
      const title = this.getLocalizedText("pw-sportsbook-game-list-empty");
      return this.createContainerByPrototype(ContainerType.EMPTY_PAGE, { icon: "search", title });
    }
    return (
      <div className={`${this.props.baseClassName}__row_list_wrapper tile-grid`}>
        {items.map((game) => this.renderItem(game))}
      </div>
    );
  }

  protected renderList(): VNode {
    const scroll = {
      pullDownToRefresh: true,
      pullDownActive: this.screen.pullDownActive,
      onPullDown: this.refresh,
    };
    return (
      <div key="list" className={`${this.props.baseClassName}__list`}>
        {this.createContainerByPrototype(BaseContainerType.ScrollPanel, scroll, this.renderItems())}
      </div>
    );
  }

  protected renderBottomPanel(): VNode {
    return this.createContainerByPrototype(ContainerType.SEARCH_PANEL, {
      key: "bottom_panel",
      ownerClassName: this.props.baseClassName!,
      getOwnerTheme: (part) => this.getComponentTheme(part),
      label: this.getLocalizedText("pw-sportsbook-game-list-search"),
      value: this.screen.searchText,
      onChange: this.search,
    });
  }

  override renderContentChildren(): VNode[] {
    // A selected game comes before the spinner and the search panel, so it is drawn even while the
    // list is loading or after it has failed.
    if (gameSelected(this.screen)) return [this.renderGame()];
    const main = this.allowSpinner() ? this.renderSpinner() : this.renderList();
    return this.allowSearch() ? [main, this.renderBottomPanel()] : [main];
  }
}
