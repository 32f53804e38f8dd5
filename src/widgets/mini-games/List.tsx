/*
 * Shows the games to choose from as a grid of picture tiles. The list container mirrors part of
 * the screen model into its state and turns each game into a tile, marked as running or disabled.
 * A chosen tile calls back to the list, which only sends a notification; the tile's look changes
 * once the model's list of running games does.
 */
import type { VNode } from "preact";
import { classNames } from "#framework/view/classNames";
import { type Mirrored, mirror } from "#framework/view/mirror";
import { PokerWidgetBaseContainer } from "#framework/widget/PokerWidgetBaseContainer";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import { PictureTile } from "#shell/games/PictureTile";
import type { CasinoGame } from "#web-api/casino";

interface ItemProps {
  gameInfo: CasinoGame;
  active?: boolean;
  disabled?: boolean;
  onSelect?: (game: CasinoGame) => void;
}

/** Only the picture; the title is for those who can't see it, and for all where there is none. */
export class WidgetMiniGameListItem extends PictureTile<ItemProps> {
  protected getSubject() {
    return this.props.gameInfo;
  }

  protected choose(): void {
    const { gameInfo, active, disabled, onSelect } = this.props;
    // A running game can't be chosen again, nor can any game while tiles are disabled. The check
    // is made here because the class names alone stop no click.
    if (!active && !disabled) onSelect?.(gameInfo);
  }

  protected override getClassName(): string {
    return classNames(
      "pw-mini-game-list-item",
      this.props.active && "active",
      this.props.disabled && "disabled",
    );
  }

  protected override getAria(): object {
    // Boolean turns a missing flag into false, so that the tile still states that it is not
    // pressed instead of losing the attribute.
    return { "aria-label": this.props.gameInfo.title, "aria-pressed": Boolean(this.props.active) };
  }

  /**
   * Puts the title where the picture would be, so that the tile can still be recognised by eye.
   */
  protected override renderMissingPicture(): VNode {
    return (
      <div className="pw-mini-game-list-item-title">
        <span>{this.props.gameInfo.title}</span>
      </div>
    );
  }

  protected override renderContent(): VNode {
    return (
      <div className="pw-mini-game-list-item-content PictureTile__middle_block">
        {this.renderPicture("icon")}
      </div>
    );
  }
}

/**
 * Names the model fields that the list's state takes over. A render that needs another field must
 * have it added here.
 */
const mirrors = {
  screen: mirror(ModelType.WIDGET_MINI_GAMES_SCREEN_MODEL, ["gameList", "activeGames", "currency"]),
};

export class WidgetMiniGamesListContainer extends PokerWidgetBaseContainer<object, Mirrored<typeof mirrors>> {
  override models() {
    return mirrors;
  }

  /**
   * One function for all tiles; each tile passes its own game as the argument.
   */
  private select = (game: CasinoGame) => this.sendScopeNotification(NotificationType.PW_MG_SELECT_GAME, game);

  protected renderItem(gameInfo: CasinoGame): VNode {
    const { activeGames, currency } = this.state.screen;
    // The game's id is the key, so a tile stays with its game when the list's order changes.
    // Without a currency every tile is disabled, while a running game is still marked as active.
    return this.createScopeContainerByPrototype<typeof WidgetMiniGameListItem>(
      BaseContainerType.WidgetMiniGameListItem,
      {
        key: gameInfo.id,
        scopeName: this.getScopeName(),
        gameInfo,
        active: activeGames.includes(gameInfo.id),
        disabled: !currency,
        onSelect: this.select,
      },
    );
  }

  override render(): VNode {
    // The game list may be missing, and then the grid is rendered empty.
    const items = (
      <div className="tile-grid">{this.state.screen.gameList?.map((game) => this.renderItem(game))}</div>
    );
    return (
      <div className="pw-mini-games-list">
        <div className="pw-mini-games-list-content">
          {this.createContainerByPrototype(BaseContainerType.ScrollPanel, {}, items)}
        </div>
      </div>
    );
  }
}
