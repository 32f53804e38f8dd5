import { withFields } from "#framework/modelWith";
import { screensModel } from "#framework/widget/WidgetScreensModel";
import * as ModelType from "#registry/ModelType";
import type { ScreenRecord } from "#registry/notices";

const fields = {
  /** How many views of each widget are on the page, by the widget's scope. */
  activeWidgets: {} as Record<string, number>,
  /** Every view renders again when this time changes. */
  forceRenderTime: 0,
  allowFullScreen: false,
  currentWidgetsPage: null as string | null,
};

/** The screens of the whole page, and what is visible on it. */
export class PokerWidgetScreensModel extends withFields(
  screensModel(ModelType.POKER_WIDGET_SCREENS_MODEL),
  fields,
  { changedInPlace: ["activeWidgets"] },
) {
  removeScreenByWidgetScope(widgetScope: string): ScreenRecord[] {
    return this.removeScreenByProperty("widgetScope", widgetScope);
  }

  hasActiveWidgets(scopeName: string): boolean {
    return Boolean(this.getActiveWidgets()[scopeName]);
  }

  /** Two requests within a millisecond are two renderings, too. */
  forceRender(): void {
    this.setForceRenderTime(Math.max(Date.now(), this.getForceRenderTime() + 1));
  }

  /** Gives the new number of views. */
  countView(scopeName: string, change: 1 | -1): number {
    const { [scopeName]: count = 0, ...others } = this.getActiveWidgets();
    const newCount = Math.max(count + change, 0);
    this.setActiveWidgets({ ...others, [scopeName]: newCount });
    return newCount;
  }
}
