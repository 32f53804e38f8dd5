import type { LocalizationModel } from "#framework/FacadeAccess";
import * as ModelType from "#registry/ModelType";
import type { PokerWidgetClientModel } from "../client/PokerWidgetClientModel";
import { BaseWidgetScopeHelper } from "./BaseWidgetScopeHelper";

declare module "#framework/ParamsManager" {
  interface ParamValues {
    widgetCommonFilterHelper: WidgetCommonFilterHelper;
  }
}

interface FilterElement<Value> {
  value?: Value;
  defaultValue?: Value;
}

/** In a filter of several values, the one that stands for all of them. */
const ALL = -1;

/** The rules of filters. */
export class WidgetCommonFilterHelper extends BaseWidgetScopeHelper {
  override getLocalizationModel(): LocalizationModel | undefined {
    return this.getWidgetsScopeModel<LocalizationModel>(ModelType.POKER_WIDGET_LOCALIZATION_MODEL);
  }

  getPokerWidgetClientModel(): PokerWidgetClientModel | undefined {
    return this.getWidgetsScopeModel(ModelType.POKER_WIDGET_CLIENT_MODEL);
  }

  getElementValue<Value>({ value, defaultValue }: FilterElement<Value>): Value | undefined {
    return value ?? defaultValue;
  }

  /**
   * The selection after a click. Choosing every single value chooses "all"; a click while "all" and others are
   * chosen takes the clicked value out.
   */
  changeMultiSelectValue(selection: number | number[], clicked: number, values: number | number[]): number[] {
    const selected = [selection].flat();
    const all = [values].flat();
    if (selected.includes(ALL)) {
      if (selected.length === 1) return [clicked];
      return clicked === ALL ? [] : all.filter((value) => value !== clicked && value !== ALL).sort();
    }
    const changed = selected.includes(clicked)
      ? selected.filter((value) => value !== clicked)
      : [...selected, clicked];
    const isEverything = changed.length === all.length - 1 || changed.includes(ALL);
    return isEverything && all.includes(ALL) ? [ALL] : changed.sort();
  }
}
