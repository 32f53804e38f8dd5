import { findStyle, type ThemeData } from "#framework/view/findStyle";
import { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import * as ContainerType from "#registry/ContainerType";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import type { PokerWidgetThemesModel } from "./PokerWidgetThemesModel";
import type { ThemeParser, ThemeRecord } from "./ThemeParser";

declare module "#framework/ParamsManager" {
  interface ParamValues {
    themeParser: ThemeParser;
  }
}

interface LoadedTheme {
  getData(): unknown;
}

interface ThemeChoice {
  themeKey: string;
  /** Without these the theme's own look is taken. */
  variant?: string;
  color?: string;
}

/** Loads themes when they are needed and applies the one that was asked for last. */
export class PokerWidgetThemesController extends PokerWidgetBaseController {
  /** Settles when the page's first theme is applied or has failed. */
  themeLoaded: Promise<void> = Promise.resolve();

  private readonly loads = new Map<string, Promise<unknown>>();
  private wanted: ThemeChoice | undefined;

  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_THEMES_CONTROLLER);
    this.addScopeHandler(NotificationType.PW_CHANGE_THEME, ({ data }) => this.followHost(data));
  }

  override init(): unknown {
    const themeKey = this.getScopeParam(ParamType.uiThemeKey) ?? "";
    this.model.update({
      themeKey,
      themeVariant: this.getScopeParam(ParamType.variant) ?? "",
      themeColor: this.getScopeParam(ParamType.color) ?? "",
    });
    this.themeLoaded = this.selectUITheme({ themeKey });
    return super.init();
  }

  private get model(): PokerWidgetThemesModel {
    return this.getScopeModel(ModelType.POKER_WIDGET_THEMES_MODEL);
  }

  private followHost({ variant, color, themeKey }: Partial<ThemeChoice>): Promise<void> | undefined {
    this.model.update({ variant: variant || undefined, color: color || undefined });
    return themeKey ? this.selectUITheme({ themeKey, variant, color }) : undefined;
  }

  private async selectUITheme(choice: ThemeChoice): Promise<void> {
    this.wanted = choice;
    try {
      const theme = (await this.loadTheme(choice.themeKey)) as ThemeData;
      if (this.wanted === choice) this.changeUITheme(choice, theme);
    } catch (error) {
      console.error(error);
      this.sendScopeNotification(NotificationType.POKER_WIDGET_SHOW_ERROR, { text: "Failed change theme!" });
    }
  }

  private changeUITheme({ themeKey, variant, color }: ThemeChoice, theme: ThemeData): void {
    const { model } = this;
    const look = findStyle(
      theme,
      {
        type: "root",
        variant: this.getScopeParam(ParamType.variant),
        color: this.getScopeParam(ParamType.color),
      },
      ContainerType.POKER_WIDGET_ROOT_CONTAINER,
    );
    if (look.themeKey) throw new Error(`${themeKey} has no look to start with: ${look.themeKey}`);
    model.batch(() => {
      model.setThemeKey(themeKey);
      model.setThemeVariant(variant || look.variant || model.getThemeVariant());
      model.setThemeColor(color || look.color || model.getThemeColor());
      model.setTheme(theme, true);
      model.setThemeVersion(model.getThemeVersion() + 1);
    });
  }

  /** Whoever asks for a theme that is on its way waits for the same load; a failed one may be asked for again. */
  async loadTheme(themeKey: string, { isGame = false } = {}): Promise<unknown> {
    const loaded = this.model.getThemes()[themeKey];
    if (loaded) return loaded;
    const load = this.loads.get(themeKey) ?? this.requestTheme(themeKey, isGame);
    this.loads.set(themeKey, load);
    try {
      return await load;
    } finally {
      this.loads.delete(themeKey);
    }
  }

  private async requestTheme(themeKey: string, isGame: boolean): Promise<unknown> {
    const theme = await new Promise<LoadedTheme>((success, failed) => {
      const request = { themeKey, isGame, success, failed };
      this.sendNotification(NotificationType.LOAD_THEME_REQUEST, request);
    });
    const data = theme.getData();
    const readable = isGame ? this.getParam("themeParser").parse([data as ThemeRecord[]]) : data;
    this.model.setThemes({ ...this.model.getThemes(), [themeKey]: readable });
    return readable;
  }
}
