import type { VNode } from "preact";
import { Facade } from "#framework/Facade";
import type { PokerWidgetBaseContainer } from "#framework/widget/PokerWidgetBaseContainer";
import type { BasePokerWidgets } from "#host/BasePokerWidgets";
import * as CasinoLaunchStrategy from "#registry/codes/CasinoLaunchStrategy";
import * as ParamType from "#registry/ParamType";
import * as WidgetType from "#registry/WidgetType";

/**
 * The view of a game that runs inside another widget. Drawn with other properties, it starts anew. The owner gets
 * `CASINO_GAME_CLOSE` and takes it away when it was left, runs in a window of its own, or couldn't start.
 */
export function embedGame(owner: PokerWidgetBaseContainer, widgetKey: string, props: object): VNode {
  const bridge = Facade.instance.getParam(ParamType.pokerWidgets) as BasePokerWidgets;
  const parentScopeName = owner.getScopeName();
  const widgetProps = { defaultStrategy: CasinoLaunchStrategy.IFRAME, parentScopeName, ...props };
  // An operator's id may have two hyphens in a row, which would part the key in the names of the hub.
  return bridge.render(WidgetType.CASINO_GAME, {
    widgetKey: widgetKey.replace(/-(?=-)/g, "-_"),
    widgetProps,
  });
}
