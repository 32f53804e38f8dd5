import { modelWith } from "#framework/modelWith";
import type { ThemeData } from "#framework/view/findStyle";
import * as LoaderStatus from "#registry/codes/LoaderStatus";
import * as ModelType from "#registry/ModelType";

const fields = {
  /** What the host has last asked for. */
  variant: "",
  color: "",

  /** The theme that is shown, and what a component takes that asks for no look of its own. */
  themeKey: "",
  themeVariant: "",
  themeColor: "",
  theme: null as ThemeData | null,
  /** Rises with each theme that is applied. */
  themeVersion: 0,

  /** Every theme that has been loaded, by its key. */
  themes: {} as Record<string, unknown>,
  /** The `LoaderStatus` of every theme that has been asked for. */
  themeStates: {} as Record<string, string>,
  /** The theme that is to be shown as soon as it is here. */
  loadingThemeKey: null as string | null,
};

/** The look of the widgets. */
export class PokerWidgetThemesModel extends modelWith(ModelType.POKER_WIDGET_THEMES_MODEL, fields, {
  changedInPlace: ["theme", "themes", "themeStates"],
}) {
  getThemeByKey(themeKey: string): unknown {
    return this.getThemes()[themeKey] ?? null;
  }

  getThemeState(themeKey: string): string {
    return this.getThemeStates()[themeKey] ?? LoaderStatus.NONE;
  }

  setThemeState(themeKey: string, state: string): void {
    this.setThemeStates({ ...this.getThemeStates(), [themeKey]: state });
  }
}
