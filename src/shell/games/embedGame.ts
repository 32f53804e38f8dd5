import type { VNode } from "preact";
import { Facade } from "#framework/Facade";
import type { BasePokerWidgets } from "#host/BasePokerWidgets";
import * as CasinoLaunchStrategy from "#registry/codes/CasinoLaunchStrategy";
import * as ParamType from "#registry/ParamType";
import * as WidgetType from "#registry/WidgetType";

/** The view of a game that runs inside another widget. Drawn with other properties, it starts anew. */
export function embedGame(widgetKey: string, props: object): VNode {
  const bridge = Facade.instance.getParam(ParamType.pokerWidgets) as BasePokerWidgets;
  const widgetProps = { defaultStrategy: CasinoLaunchStrategy.IFRAME, ...props };
  return bridge.render(WidgetType.CASINO_GAME, { widgetKey, widgetProps });
}
