/*
 * Draws the host element of the current game and a spinner from mirrored model fields. The game
 * itself isn't drawn here: once the element exists, a notification says so, and the launcher fills
 * it from outside Preact.
 */
import type { VNode } from "preact";
import { type Mirrored, mirror } from "#framework/view/mirror";
import { WidgetBaseRootContainerFull } from "#framework/widget/WidgetBaseRootContainerFull";
import * as ContainerType from "#registry/ContainerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import { SPORTSBOOK } from "#shell/games/sessions";
import { getGameContainerId, type WidgetCasinoGameRootModel } from "./models";
import "./styles.css";

const mirrors = {
  widgetRootModel: mirror<WidgetCasinoGameRootModel>(ModelType.WIDGET_ROOT_MODEL),
  widgetCasinoGameScreenModel: mirror(ModelType.WIDGET_CASINO_GAME_SCREEN_MODEL, [
    "screenReady",
    "pendingGameInfo",
    "currentGameInfo",
    "hasError",
  ]),
};

/** An empty element for the launcher to fill, and a spinner above it. */
export class WidgetCasinoGameRootContainer extends WidgetBaseRootContainerFull<
  object,
  Mirrored<typeof mirrors>
> {
  static override defaultProps = {
    ...WidgetBaseRootContainerFull.defaultProps,
    t: ContainerType.WIDGET_CASINO_GAME_ROOT_CONTAINER,
    baseClassName: "WidgetCasinoGameRootContainer",
  };

  override models() {
    return mirrors;
  }

  protected get screen() {
    return this.state.widgetCasinoGameScreenModel;
  }

  protected isReady(): boolean {
    return this.screen.screenReady;
  }

  /**
   * After an error the spinner stays, even when the screen is ready and no game is pending.
   */
  override allowSpinner(): boolean {
    return !this.isReady() || Boolean(this.screen.pendingGameInfo) || this.screen.hasError;
  }

  protected override getDesignWidth(): number {
    const isSportsbook = this.screen.currentGameInfo?.key === SPORTSBOOK;
    return isSportsbook
      ? this.getScopeParam(ParamType.baseWidthForSportbook)
      : this.state.widgetRootModel.baseWidth;
  }

  /**
   * As a field it remains the same function from render to render. An inline ref would be called
   * again on each render and announce the same element repeatedly.
   */
  private onHost = (element: HTMLElement | null): void => {
    if (element) this.sendScopeNotification(NotificationType.CASINO_GAME_HOST_DRAWN);
  };

  protected renderGame(): VNode | null {
    const game = this.screen.currentGameInfo;
    if (!game) return null;
    const id = getGameContainerId(this.state.widgetRootModel.widgetKey, game);
    // Another id means another key, so Preact builds a fresh element for the next game and doesn't
    // reuse one that the launcher has filled.
    return <div key={id} id={id} className="game takes-each-click" ref={this.onHost} />;
  }

  override renderContentChildren(): VNode[] {
    return [this.renderGame() ?? [], this.allowSpinner() ? this.renderSpinner() : []].flat();
  }
}
