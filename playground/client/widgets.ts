import { getPageModule } from "#launcher/widgetModules";
import * as WidgetType from "#registry/WidgetType";

const grouped: Record<string, string[]> = {
  Profile: [
    WidgetType.CHANGE_PHONE,
    WidgetType.CHANGE_ADDRESS,
    WidgetType.CHANGE_DISPLAY_NAME,
    WidgetType.CHANGE_PASSWORD,
    WidgetType.CHANGE_AVATAR,
  ],
  Money: [WidgetType.CASHIER],
  Access: [
    WidgetType.REGISTRATION_FORM,
    WidgetType.FORM,
    WidgetType.FORGOT_PASSWORD,
    WidgetType.USER_ACTIVATION,
    WidgetType.USER_VERIFICATION,
    WidgetType.TFA_SETTINGS,
    WidgetType.TFA_OPERATIONS,
  ],
  Promotions: [WidgetType.PROMO_LIST, WidgetType.PROMO, WidgetType.BANNER, WidgetType.REFERRAL],
  Games: [
    WidgetType.CASINO_GAME_LIST,
    WidgetType.CASINO_GAME,
    WidgetType.MINI_GAMES,
    WidgetType.SPORTSBOOK_GAME_LIST,
    WidgetType.SPIN_TOP_WINNERS,
  ],
  Help: [WidgetType.SUPPORT_CHAT],
};

const known = new Set(Object.values(grouped).flat());
const others = Object.values<unknown>(WidgetType).filter(
  (type): type is string => typeof type === "string" && !known.has(type) && Boolean(getPageModule(type)),
);

/** Every widget that a page can show; parts of other widgets have no page. */
export const widgetGroups: Record<string, string[]> = { ...grouped, Others: others };

export const widgetName = (type: string) => type.replaceAll("-", " ").replace("tfa", "TFA");

const modules = import.meta.glob("../../src/widgets/*/index.ts");

export const isBuilt = (type: string) => `../../src/${getPageModule(type)}/index.ts` in modules;
