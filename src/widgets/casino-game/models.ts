import { modelWith, withFields } from "#framework/modelWith";
import { WidgetRootModel } from "#framework/widget/WidgetRootModel";
import * as ModelType from "#registry/ModelType";
import type { SessionRequest } from "#shell/games/sessions";
import type { GameSession } from "#web-api/casino";

export interface GameInfo extends SessionRequest {
  parentScopeName: string | null;
}

/** The id of the element that a game runs in. */
export const getGameContainerId = (widgetKey: string, { id, key }: GameInfo) =>
  `casino-game-${widgetKey}-${id || key}`;

export class WidgetCasinoGameRootModel extends withFields(WidgetRootModel, {
  gameId: 0 as string | number,
  gameKey: null as string | null,
  /** No game starts while it is empty. */
  currency: "" as string | number,
  isDemo: false,
  /** Counts when neither `strategy` nor the session names one. */
  defaultStrategy: "",
  /** Holds over the session's. */
  strategy: "",
  /** The widget that is told of the closing, in the host's place. */
  parentScopeName: null as string | null,
  baseWidth: 0,
}) {}

export class WidgetCasinoGameScreenModel extends modelWith(
  ModelType.WIDGET_CASINO_GAME_SCREEN_MODEL,
  {
    isShown: false,
    screenReady: false,
    screenError: false,
    /** The last start failed. */
    hasError: false,
    /** From the choice of a game until its start has ended. */
    pendingGameInfo: null as GameInfo | null,
    /** The game that starts, runs or has failed. */
    currentGameInfo: null as GameInfo | null,
    sessionData: null as GameSession | null,
  },
  { async: false },
) {}
