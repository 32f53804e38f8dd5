import { Facade } from "#framework/Facade";
import { PokerWidgetBaseModel } from "#framework/widget/PokerWidgetBaseModel";

interface ScreenState {
  getIsShown?(): boolean;
  getScreenReady?(): boolean;
}

/** The scope of a widget that is on the screen and still waits for what it needs. */
export function findWaitingWidget(scopes: string[]): string | undefined {
  for (const model of Facade.instance.getModels().values()) {
    if (!(model instanceof PokerWidgetBaseModel) || !scopes.includes(model.getScopeName())) continue;
    const screen = model as PokerWidgetBaseModel & ScreenState;
    if (screen.getIsShown?.() && screen.getScreenReady?.() === false) return model.getScopeName();
  }
  return undefined;
}
