/*
 * Works out the options that a game is launched with from its session, the widget's settings and
 * the game itself. The strategy is the hinge: it decides how much of the session is passed on,
 * whether the aggregator's script is needed and whether the renderer draws the game.
 */
import * as CasinoLaunchStrategy from "#registry/codes/CasinoLaunchStrategy";
import * as WidgetType from "#registry/WidgetType";
import type { SessionLaunchOptions } from "#web-api/casino";
import type { GameInfo } from "./models";

/** Written as the aggregator's script reads them. */
export interface LaunchParams {
  /** The id of the game's host element. */
  target_element: string;
  launch_options: LaunchOptions;
}

export interface LaunchOptions extends SessionLaunchOptions {
  lang?: string;
  game_url?: string;
  /** Of the window, where the game gets one. */
  name?: string;
  features?: string;
  onGameCallback?(event: string): void;
}

const ownStrategies: unknown[] = Object.values(CasinoLaunchStrategy);

/**
 * A strategy that is not among the registered values is left to the aggregator, and so is a
 * missing one.
 */
export const needsAggregator = ({ strategy }: LaunchOptions) => !ownStrategies.includes(strategy);

export const usesRenderer = (options?: SessionLaunchOptions) =>
  options?.strategy === CasinoLaunchStrategy.BETBY;

interface Circumstances extends Pick<LaunchOptions, "lang" | "onGameCallback"> {
  strategy: string;
  defaultStrategy: string;
}

export function getLaunchOptions(
  game: GameInfo,
  session: SessionLaunchOptions,
  { lang, strategy, defaultStrategy, onGameCallback }: Circumstances,
): LaunchOptions {
  // The first strategy that isn't empty wins: "" in the settings and "x" in the session give "x".
  const options = {
    lang,
    game_url: session["game-url"],
    strategy: strategy || session.strategy || defaultStrategy,
    allow: session.allow,
    ...(game.parentScopeName === WidgetType.MINI_GAMES && getMiniGameWindow(game)),
  };
  // The options are spread last, so that the chosen strategy replaces the session's.
  return usesRenderer(options) ? { ...session, ...options, onGameCallback } : options;
}

function getMiniGameWindow({ id }: GameInfo) {
  const bars = "location=no,menubar=no,resizable=yes,scrollbars=no,status=no,titlebar=no,toolbar=no";
  return {
    name: `${WidgetType.MINI_GAMES}${id}`,
    features: `width=${screen.width},height=${screen.height},${bars}`,
  };
}
