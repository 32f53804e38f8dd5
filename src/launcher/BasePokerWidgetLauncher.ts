/*
 * Gives the launcher its design: a table of themes and the kit's components. The tablet and phone
 * forms of a colour come from one module, which is imported only when one of its functions is
 * called.
 */
import { registerKit } from "#kit/registration";
import * as ThemeKey from "#registry/codes/ThemeKey";
import * as ParamType from "#registry/ParamType";
import { type FetchTheme, PokerWidgetLauncher } from "./PokerWidgetLauncher";

/** The design of the widgets: their components and themes. */
export class BasePokerWidgetLauncher extends PokerWidgetLauncher {
  /**
   * `null` keeps a theme's key in the map though there is nothing to fetch for it.
   */
  protected override readonly themes = new Map<string, FetchTheme | null>([
    [ThemeKey.UI_TABLET_DARK, null],
    [ThemeKey.UI_TABLET_BLUE, async () => (await import("#themes/blue/index")).tablet],
    [ThemeKey.UI_TABLET_BLUE_WHITE, async () => (await import("#themes/blue-white/index")).tablet],
    [ThemeKey.UI_TABLET_BLACK, async () => (await import("#themes/black/index")).tablet],
    [ThemeKey.UI_PHONE_DARK, null],
    [ThemeKey.UI_PHONE_BLUE, async () => (await import("#themes/blue/index")).phone],
    [ThemeKey.UI_PHONE_BLUE_WHITE, async () => (await import("#themes/blue-white/index")).phone],
    [ThemeKey.UI_PHONE_BLACK, async () => (await import("#themes/black/index")).phone],
  ]);

  /**
   * The kit's views are registered as parameter defaults, the class name as a parameter of its
   * own.
   */
  override initPokerWidgetEmbedded(): void {
    super.initPokerWidgetEmbedded();
    this.registerParam(ParamType.rootContentClassName, "root-content base");
    registerKit((key, view) => this.registerParamDefault(key, view));
  }
}
