/*
 * Renders one embedded game with an optional header that holds the title and a close button. It
 * doesn't remove itself: closing only sends a notification with the game's id, and a second one
 * follows when the container is unmounted.
 */
import type { VNode } from "preact";
import { PokerWidgetBaseContainer } from "#framework/widget/PokerWidgetBaseContainer";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import { embedGame } from "#shell/games/embedGame";
import type { CasinoGame } from "#web-api/casino";
import { renderCloseButton } from "./renderCloseButton";

interface GameProps {
  gameId: string;
  /** Missing for a game that is no longer listed. */
  gameInfo?: CasinoGame;
  /**
   * Null while no currency is known; it is handed to the game as it is.
   */
  currency: string | null;
  showHeader?: boolean;
  showClose?: boolean;
}

/** A running game below its title. */
export class WidgetMiniGamesGameContainer extends PokerWidgetBaseContainer<GameProps> {
  /**
   * A static property replaces the inherited one as a whole, so the base's defaults have to be
   * spread in first.
   */
  static override defaultProps = {
    ...PokerWidgetBaseContainer.defaultProps,
    showHeader: true,
    showClose: true,
  };

  override onComponentUnmounting(): void {
    super.onComponentUnmounting();
    // Sent for any unmounting, not just after the close button, so a receiver can't take it for
    // the player's choice.
    this.sendScopeNotification(NotificationType.PW_MG_GAME_UNMOUNTED, this.props.gameId);
  }

  protected allowClose(): boolean {
    // Both the parent's view and the scope's setting must agree; either one can take the button
    // away.
    return Boolean(this.props.showClose) && this.getParentScopeParam(ParamType.closeGames);
  }

  /**
   * An arrow function, so that it keeps its this when it is passed on as a handler.
   */
  private close = () =>
    this.sendScopeNotification(NotificationType.PW_MG_CLOSE_ACTIVE_GAME, this.props.gameId);

  protected renderHeader(): VNode {
    return (
      <div className="header">
        <div className="title">{this.props.gameInfo?.title}</div>
        {this.allowClose() && renderCloseButton(this, "close-game-button", "pw-mg-close-game", this.close)}
      </div>
    );
  }

  protected renderGame(): VNode {
    const { gameId, currency } = this.props;
    const baseWidth = this.getScopeParam(ParamType.baseWidth);
    // The name contains the id so that games running side by side differ: id "7" gives
    // "mini-game-7".
    return embedGame(this, `mini-game-${gameId}`, { gameId, currency, isDemo: false, baseWidth });
  }

  override render(): VNode {
    // Without the header the close button is gone too, whatever showClose says.
    return (
      <div className="pw-mini-games-game">
        <div className="pw-mini-games-game-content">
          {this.props.showHeader && this.renderHeader()}
          <div className="game-area">{this.renderGame()}</div>
        </div>
      </div>
    );
  }
}
