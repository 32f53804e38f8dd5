/*
 * Draws one tile of the casino grid: picture, live table details, play and demo buttons, title and
 * marks. The game and its flags come in as props, while the selected currency is mirrored from the
 * list model to choose the bet limits. Playing goes back through the callbacks of the grid;
 * pointing at a tile is announced in the scope as a pick.
 */
import type { ComponentChildren, VNode } from "preact";
import { classNames } from "#framework/view/classNames";
import { type Mirrored, mirror } from "#framework/view/mirror";
import { PokerWidgetBaseContainer } from "#framework/widget/PokerWidgetBaseContainer";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ContainerType from "#registry/ContainerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import { convertLocaleToCountry } from "#services/helper/locales";
import type { BetLimits, CasinoGame, LiveTable } from "#web-api/casino";
import "#shell/games/tiles.css";
import "./GameTile.css";
import "./marks.css";

const ITEM = "casino-game-list-item";

/**
 * The grid puts the same class on its placeholders, so a style changed for it affects tiles that
 * are not drawn yet as well.
 */
export const TILE_CLASS = `${ITEM}-component`;

/**
 * A title of 30 characters still counts as short; 31 gets the class for long ones.
 */
const LONG_TITLE = 30;

interface TileProps {
  game: CasinoGame;
  isSelected?: boolean;
  showSpinner?: boolean;
  onPlay?: (game: CasinoGame) => void;
  onDemo?: (game: CasinoGame) => void;
}

/** A table may limit bets on one side alone. */
function writeBets({ minBet, maxBet }: BetLimits = {}): string {
  // Limits of 5 and 100 give "5 - 100", a minimum alone "≥ 5", a maximum alone "≤ 100". A numeric
  // 0 counts as no limit, and with neither the text is empty, which makes the caller leave the
  // block out.
  if (minBet && maxBet) return `${minBet} - ${maxBet}`;
  if (minBet) return `≥ ${minBet}`;
  return maxBet ? `≤ ${maxBet}` : "";
}

/**
 * Mirrored by the tile itself, because the grid reuses its elements and does not compare the
 * currency.
 */
const mirrors = { list: mirror(ModelType.POKER_WIDGET_CASINO_GAME_LIST_MODEL, ["selectedCurrency"]) };

/** One game of the grid. Its actions are always there for the keyboard; the stylesheet says when they are seen. */
export class PokerWidgetCasinoGameListItemContainer extends PokerWidgetBaseContainer<
  TileProps,
  Mirrored<typeof mirrors>
> {
  override models() {
    return mirrors;
  }

  private pick = () => this.sendScopeNotification(NotificationType.PW_PICK_CASINO_GAME, this.props.game.id);
  /**
   * The empty id means that no game is picked.
   */
  private unpick = () => this.sendScopeNotification(NotificationType.PW_PICK_CASINO_GAME, "");
  private play = () => this.props.onPlay?.(this.props.game);
  private playDemo = () => this.props.onDemo?.(this.props.game);

  protected renderPicture(): VNode {
    // One picture serves both for the wait and for a failed load; an element is just a
    // description, so it can be used in both places.
    const missing = <div className="casino-default-image" />;
    return this.createContainerByPrototype(ContainerType.IMAGE_LOADER_COMPONENT, {
      className: "ico tile-picture",
      src: this.props.game.image,
      preloaderComponent: <div className="poker-widget-spinner image" />,
      pendingComponent: missing,
      errorComponent: missing,
    });
  }

  // A live table

  protected renderDealerPicture(src: string): VNode {
    return this.createContainerByPrototype(ContainerType.IMAGE_LOADER_COMPONENT, {
      className: `${ITEM}-table-info-dealer-image`,
      src,
      errorComponent: <div className="casino-dealer-default-image" />,
    });
  }

  protected renderLimitsAndSeats({ limits, takenSeats, availableSeats }: LiveTable): VNode {
    // Limits are kept by currency. If the table has none, or none for this currency, the lookup
    // gives undefined and writeBets falls back to an empty object.
    const bets = writeBets(limits?.[this.state.list.selectedCurrency]);
    return (
      <div className="table-info-limits-and-seats-wrapper">
        {bets && (
          <div className="table-info-limits">
            <bdi>{bets}</bdi>
          </div>
        )}
        {availableSeats > 0 && (
          <div className="table-info-seats">
            <bdi>{`${takenSeats} / ${availableSeats}`}</bdi>
          </div>
        )}
      </div>
    );
  }

  /**
   * The language code is the key among its neighbours, so a table must not list a code twice. The
   * flag is a country's, hence the conversion from the locale.
   */
  protected renderLanguage(code: string): VNode {
    return this.createContainerByPrototype(ContainerType.ICON, {
      key: code,
      className: `table-info-language table-info-language-${code}`,
      value: `flag_icon_${convertLocaleToCountry(code)}`,
      label: code,
    });
  }

  protected renderTableInfo(table: LiveTable): VNode {
    const { dealerImage, dealerName, languages } = table;
    return (
      <div className={`${ITEM}-table-info`}>
        {dealerImage && this.renderDealerPicture(dealerImage)}
        <div className="table-info-wrapper">
          {this.renderLimitsAndSeats(table)}
          <div className={`${ITEM}-table-info-dealer-name`}>{dealerName}</div>
          {languages?.length ? (
            <div className="table-info-languages">{languages.map((code) => this.renderLanguage(code))}</div>
          ) : null}
        </div>
      </div>
    );
  }

  // Actions and title

  private renderAction(action: "play" | "demo", onTouchTap: () => void): VNode {
    // The action name completes the text id, so a further action needs a text of its own under the
    // same prefix.
    const text = this.getLocalizedText(`pw-casino-game-list-${action}`);
    // Adds the title, since a screen reader would otherwise meet the same "play" on each tile.
    const aria = { "aria-label": `${text}: ${this.props.game.title ?? ""}` };
    const props = { className: `${ITEM}-${action}`, tabIndex: 0, aria, onTouchTap };
    return this.createContainerByPrototype(BaseContainerType.Button_deprecated, props, text);
  }

  /** On a touch screen, one tap brings them up and the next presses one. */
  protected renderControls(): VNode {
    // The class marks the controls for touch handling; the buttons themselves are drawn in either
    // case.
    const isTouchScreen = this.getParam(ParamType.isTouchScreen);
    return (
      <div className={classNames(`${ITEM}-controls`, isTouchScreen && "takes-each-click")}>
        {this.renderAction("play", this.play)}
        {this.props.game.hasDemo && this.renderAction("demo", this.playDemo)}
      </div>
    );
  }

  protected renderInfo(): VNode {
    const { title, categories } = this.props.game;
    // A game without a title counts as length 0, so it is never long.
    const isLong = (title?.length ?? 0) > LONG_TITLE;
    return (
      <div className={`${ITEM}-info`}>
        <div className={`${ITEM}-info-content`}>
          <div className={`${ITEM}-info-ico-wrapper`}>
            {categories.map((key) => (
              <div key={key} className={`${ITEM}-info-ico ${ITEM}-info-ico-${key}`} />
            ))}
          </div>
          <div className={classNames(`${ITEM}-info-title`, isLong && "more_30_letters")}>{title}</div>
        </div>
      </div>
    );
  }

  /**
   * A touch picks the tile just as the mouse does, but there is no matching touch event to unpick
   * it, so it stays picked after the finger lifts and its controls can be tapped. The spinner is
   * drawn over the content and does not replace it.
   */
  override render(): ComponentChildren {
    const { game, isSelected, showSpinner } = this.props;
    return this.createContainerByPrototype(
      BaseContainerType.Panel,
      {
        className: classNames(TILE_CLASS, isSelected && "selected"),
        onMouseEnter: this.pick,
        onTouchStart: this.pick,
        onMouseLeave: this.unpick,
      },
      <div className="content">
        {this.renderPicture()}
        {game.table && this.renderTableInfo(game.table)}
        {this.renderControls()}
        {this.renderInfo()}
        {game.isNew && <div className="new-label">{this.getLocalizedText("pw-casino-game-list-new")}</div>}
        {showSpinner && <div className="poker-widget-spinner game" />}
      </div>,
    );
  }
}
