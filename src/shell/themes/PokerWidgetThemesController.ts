import { Facade } from "#framework/Facade";
import { findStyle, type PartStyle, type ThemeData } from "#framework/view/findStyle";
import { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import * as ContainerType from "#registry/ContainerType";
import * as ControllerType from "#registry/ControllerType";
import * as LoaderStatus from "#registry/codes/LoaderStatus";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import { defaults } from "../defaults";
import type { PokerWidgetThemesModel } from "./PokerWidgetThemesModel";
import type { ThemeParser, ThemeRecord } from "./ThemeParser";

declare module "#framework/ParamsManager" {
  interface ParamValues {
    /** There from the first theme of a poker table on. */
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

interface ThemeSelection extends ThemeChoice {
  /** The theme is here, although a later choice may be shown in its place. */
  success?(): void;
  /** Without it the player is told. */
  failed?(error: { message: string }): void;
}

interface ThemeLoad {
  themeKey: string;
  /** The look of a poker table, not of the widgets. */
  isGame?: boolean;
  success?(loaded: { themeKey: string; theme: unknown }): void;
  failed?(error: unknown): void;
}

/** Loads themes when they are needed and applies the one that was asked for last. */
export class PokerWidgetThemesController extends PokerWidgetBaseController {
  /** Settles when the page's first theme is applied or has failed. */
  themeLoaded: Promise<void> = Promise.resolve();

  /** Who waits for a theme, by its key. */
  private readonly waiting = new Map<string, ThemeLoad[]>();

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
    this.themeLoaded = new Promise((resolve) => {
      const failed = (error: { message: string }) => {
        this.showFailure(error);
        resolve();
      };
      this.selectUITheme({ themeKey, success: resolve, failed });
    });
    return super.init();
  }

  private get model(): PokerWidgetThemesModel {
    return this.getScopeModel(ModelType.POKER_WIDGET_THEMES_MODEL);
  }

  private followHost({ variant, color, themeKey }: Partial<ThemeChoice>): void {
    this.model.update({ variant: variant || undefined, color: color || undefined });
    if (themeKey) this.selectUITheme({ themeKey, variant, color });
  }

  // Choosing

  selectUITheme({ success, failed = this.showFailure, ...choice }: ThemeSelection): void {
    const { model } = this;
    const { themeKey } = choice;
    /** Tells whether this was still the last choice; the end of an earlier one must not call off a later one. */
    const endSelection = () => {
      const isWanted = model.getLoadingThemeKey() === themeKey;
      if (isWanted) model.setLoadingThemeKey(null);
      return isWanted;
    };
    const fail = (error: unknown) => {
      console.error(error);
      endSelection();
      failed({ message: this.getLocalizedText("pw-theme-failed") });
    };
    const apply = () => {
      try {
        if (endSelection()) this.changeUITheme(choice);
      } catch (error) {
        return fail(error);
      }
      success?.();
    };
    model.setLoadingThemeKey(themeKey);
    this.loadUiTheme({ themeKey, success: apply, failed: fail });
  }

  private showFailure = ({ message }: { message: string }): void => {
    this.sendScopeNotification(NotificationType.POKER_WIDGET_SHOW_ERROR, { text: message });
  };

  /** Shows a theme that has been loaded. */
  changeUITheme({ themeKey, variant, color }: ThemeChoice): void {
    const { model } = this;
    const theme = model.getThemeByKey(themeKey) as ThemeData;
    const look = this.findLook(theme);
    if (look.themeKey) throw new Error(`${themeKey} has no look to start with: ${look.themeKey}`);
    model.batch(() => {
      model.setThemeKey(themeKey);
      model.setThemeVariant(variant || look.variant || model.getThemeVariant());
      model.setThemeColor(color || look.color || model.getThemeColor());
      model.setTheme(theme);
      model.setThemeVersion(model.getThemeVersion() + 1);
    });
  }

  /** What the theme begins with. A name that it doesn't have, such as one of a website's own address, counts as none. */
  private findLook(theme: ThemeData): PartStyle {
    const find = (variant?: string | null, color?: string | null) =>
      findStyle(theme, { type: "root", variant, color }, ContainerType.POKER_WIDGET_ROOT_CONTAINER);
    const look = find(this.getScopeParam(ParamType.variant), this.getScopeParam(ParamType.color));
    return look.themeKey ? find(defaults.variant, defaults.color) : look;
  }

  // Loading

  loadUiTheme(load: ThemeLoad): void {
    this.loadTheme({ ...load, isGame: false });
  }

  /** Whoever asks for a theme that is on its way waits for the same load; a failed one may be asked for again. */
  loadTheme(load: ThemeLoad): void {
    const { themeKey, isGame = false } = load;
    const state = this.model.getThemeState(themeKey);
    this.waiting.set(themeKey, [...(this.waiting.get(themeKey) ?? []), load]);
    if (state === LoaderStatus.LOADED) this.answer(themeKey, state);
    else if (state !== LoaderStatus.LOAD) this.requestTheme(themeKey, isGame);
  }

  private requestTheme(themeKey: string, isGame: boolean): void {
    this.model.setThemeState(themeKey, LoaderStatus.LOAD);
    const success = (theme: LoadedTheme) => this.addTheme(themeKey, theme, { isGame });
    const failed = (error: unknown) => this.answer(themeKey, LoaderStatus.ERROR, error);
    const request = () =>
      this.sendNotification(NotificationType.LOAD_THEME_REQUEST, { themeKey, isGame, success, failed });
    if (isGame && !this.getParam(ParamType.themeParser)) this.fetchParser().then(request, failed);
    else request();
  }

  private async fetchParser(): Promise<void> {
    const { ThemeParser } = await import("./ThemeParser");
    Facade.instance.registerParamDefault(ParamType.themeParser, new ThemeParser());
  }

  addTheme(themeKey: string, theme: LoadedTheme, { isGame = false } = {}): void {
    const data = isGame ? this.parseGameTheme(theme) : this.parseUITheme(theme);
    this.model.setThemes({ ...this.model.getThemes(), [themeKey]: data });
    this.answer(themeKey, LoaderStatus.LOADED);
  }

  parseUITheme(theme: LoadedTheme): unknown {
    return theme.getData();
  }

  parseGameTheme(theme: LoadedTheme): unknown {
    return this.getParam(ParamType.themeParser).parse([theme.getData() as ThemeRecord[]]);
  }

  /** The last to ask hears first, so of two choices of one theme the later one is shown. */
  private answer(themeKey: string, state: string, error?: unknown): void {
    this.model.setThemeState(themeKey, state);
    const loads = this.waiting.get(themeKey) ?? [];
    // Whoever asks again on hearing of a failure begins a new list.
    if (state === LoaderStatus.ERROR) this.waiting.delete(themeKey);
    for (let load = loads.pop(); load; load = loads.pop()) {
      if (state === LoaderStatus.ERROR) load.failed?.(error);
      else load.success?.({ themeKey, theme: this.model.getThemeByKey(themeKey) });
    }
  }
}
