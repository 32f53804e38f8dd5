import { registerKit } from "#kit/registration";
import * as ThemeKey from "#registry/codes/ThemeKey";
import * as ParamType from "#registry/ParamType";
import { type FetchTheme, PokerWidgetLauncher } from "./PokerWidgetLauncher";

/** The design of the widgets: their components and themes. */
export class BasePokerWidgetLauncher extends PokerWidgetLauncher {
  protected override readonly themes = new Map<string, FetchTheme | null>([
    [ThemeKey.UI_TABLET_DARK, null],
    [ThemeKey.UI_TABLET_BLUE, () => import("#themes/blue/tablet")],
    [ThemeKey.UI_TABLET_BLUE_WHITE, () => import("#themes/blue-white/tablet")],
    [ThemeKey.UI_TABLET_BLACK, () => import("#themes/black/tablet")],
    [ThemeKey.UI_PHONE_DARK, null],
    [ThemeKey.UI_PHONE_BLUE, () => import("#themes/blue/phone")],
    [ThemeKey.UI_PHONE_BLUE_WHITE, () => import("#themes/blue-white/phone")],
    [ThemeKey.UI_PHONE_BLACK, () => import("#themes/black/phone")],
  ]);

  override initPokerWidgetEmbedded(): void {
    super.initPokerWidgetEmbedded();
    this.registerParam(ParamType.rootContentClassName, "root-content base");
    registerKit((key, view) => this.registerParamDefault(key, view));
  }
}
