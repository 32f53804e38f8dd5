import type { PokerWidgetBaseInitializer } from "#framework/widget/PokerWidgetBaseInitializer";
import * as WidgetType from "#registry/WidgetType";
import { importCode } from "#services/page/importCode";

type InitializerClass = new (scopeName: string) => PokerWidgetBaseInitializer;

/** By widget type. */
type Folders = Map<string, string>;

/** Modules of widgets that come and go: each is fetched when the first widget of its type opens. */
export const entryModules: Folders = new Map([
  [WidgetType.BANNER, "widgets/banner"],
  [WidgetType.CASINO_GAME, "widgets/casino-game"],
  // The form on a page. The popup of the same widget type starts with the page.
  [WidgetType.CHANGE_DISPLAY_NAME, "widgets/change-display-name-form"],
  [WidgetType.CHANGE_PASSWORD, "widgets/change-password"],
  [WidgetType.FORM, "widgets/form"],
  [WidgetType.MINI_GAMES, "widgets/mini-games"],
  [WidgetType.PROMO, "widgets/promo"],
  [WidgetType.PROMO_LIST, "widgets/promo-list"],
  [WidgetType.REFERRAL, "widgets/referral"],
  [WidgetType.REGISTRATION_FORM, "widgets/registration-form"],
  [WidgetType.SPORTSBOOK_GAME_LIST, "widgets/sportsbook-game-list"],
  [WidgetType.SUPPORT_CHAT, "widgets/support-chat"],
]);

/** Pages that a widget of the named type fetches one by one into its own entry. */
export const pageModules = new Map<string, Folders>([
  [
    WidgetType.RESPONSIBLE_GAMING,
    new Map([
      [WidgetType.RESPONSIBLE_GAMING_CASH_GAMES, "widgets/responsible-gaming/cash-games"],
      [WidgetType.RESPONSIBLE_GAMING_TOURNAMENTS, "widgets/responsible-gaming/tournaments"],
      [WidgetType.RESPONSIBLE_GAMING_DEPOSIT, "widgets/responsible-gaming/deposit"],
      [WidgetType.RESPONSIBLE_GAMING_DURATION, "widgets/responsible-gaming/duration"],
      [WidgetType.RESPONSIBLE_GAMING_EXCLUDE, "widgets/responsible-gaming/exclude"],
      [WidgetType.RESPONSIBLE_GAMING_COOLING, "widgets/responsible-gaming/cooling"],
      [WidgetType.RESPONSIBLE_GAMING_WAGER, "widgets/responsible-gaming/wager"],
      [WidgetType.RESPONSIBLE_GAMING_LOSS, "widgets/responsible-gaming/loss"],
    ]),
  ],
]);

export const CORE = "shell";

/** The module that starts with the page, when the page is opened for one of the permanent widgets. */
export function getStartupModule(widgetType: string): string | null {
  return WidgetType.isPermanentWidget(widgetType) ? `widgets/${widgetType}` : null;
}

/** The module of the widget that a page is opened for, whether it starts with the page or with an entry. */
export const getPageModule = (widgetType: string) =>
  getStartupModule(widgetType) ?? entryModules.get(widgetType);

type ModuleFile = { default: InitializerClass };

const files = import.meta.glob<ModuleFile>([
  "../shell/index.ts",
  "../widgets/*/index.ts",
  "../widgets/responsible-gaming/*/index.ts",
]);

/** For whoever adds a widget: one that is in none of the lists would leave its page blank without a word. */
export function reportUnlisted(widgetType: string): void {
  if (!import.meta.env.DEV || WidgetType.isPermanentWidget(widgetType)) return;
  if (!files[`../widgets/${widgetType}/index.ts`]) return;
  console.error(`Nobody opens "${widgetType}": it is in neither widgetsWithoutEntry nor entryModules.`);
}

/** Gives the module's initializer, fetched at the first call. */
export async function fetchModule(folder: string): Promise<InitializerClass> {
  const fetch = files[`../${folder}/index.ts`];
  if (!fetch) throw new Error(`There is no module "${folder}"`);
  return (await importCode(fetch)).default;
}
