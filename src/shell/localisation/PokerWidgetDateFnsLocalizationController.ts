import type { Locale } from "date-fns";
import { Facade } from "#framework/Facade";
import { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import * as ControllerType from "#registry/ControllerType";
import * as NotificationType from "#registry/NotificationType";

declare module "#framework/ParamsManager" {
  interface ParamValues {
    /** What the calendar needs to speak the player's language; fetched only when a calendar is shown. */
    loadCalendarLocale(): Promise<Locale>;
  }
}

const loadEnglish = async () => (await import("date-fns/locale/en-US")).enUS;

/** Other languages write dates as English does, with names of their own. */
const locales: Record<string, () => Promise<Locale>> = {
  de: async () => (await import("date-fns/locale/de")).de,
  es: async () => (await import("date-fns/locale/es")).es,
  it: async () => (await import("date-fns/locale/it")).it,
  cs: async () => (await import("date-fns/locale/cs")).cs,
  pt: async () => (await import("date-fns/locale/pt")).pt,
  ru: async () => (await import("date-fns/locale/ru")).ru,
};

/** Gives the calendar its language: the forms of the date library, with the names that the widgets' texts have. */
export class PokerWidgetDateFnsLocalizationController extends PokerWidgetBaseController {
  private localeKey: string | undefined;

  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_DATE_FNS_LOCALIZATION_CONTROLLER);
    this.addScopeHandler(NotificationType.PW_LOAD_DATE_FNS_LOCALE, (localeKey) => {
      this.localeKey = localeKey;
    });
  }

  override init(): unknown {
    Facade.instance.registerParam("loadCalendarLocale", this.loadCalendarLocale);
    return super.init();
  }

  private loadCalendarLocale = async (): Promise<Locale> => {
    const locale = await (locales[this.localeKey ?? ""] ?? loadEnglish)();
    const isFull = (width = "wide") => width === "wide";
    return {
      ...locale,
      localize: {
        ...locale.localize,
        month: (month, options) =>
          this.getLocalizedText(`Date.${isFull(options?.width) ? "full-month" : "month"}.${month + 1}`),
        day: (day, options) =>
          this.getLocalizedText(`Date.weekday.${isFull(options?.width) ? "full." : ""}${day}`),
      },
    };
  };
}
