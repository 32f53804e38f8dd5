/*
 * Decides which language the widgets speak and keeps the model supplied with texts, from the skin,
 * from the widgets and from files fetched on demand. Notices drive it: modules hand in their
 * tables, and a request for another language first fetches what is missing and then switches the
 * model. The language that is wanted and the one in the model can differ during a fetch, and
 * comparing them after the wait settles which request counts. Changes to texts, converters or
 * language clear the cached formats first.
 */
import { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import { inTime } from "#kit/base/lazyView";
import * as ControllerType from "#registry/ControllerType";
import * as CacheGroupType from "#registry/codes/CacheGroupType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import type { LocaleTable, Texts } from "#registry/notices";
import * as ParamType from "#registry/ParamType";
import * as WidgetMessageType from "#registry/WidgetMessageType";
import { findLanguageNames } from "#services/helper/locales";
import { FetchedTexts, type TextLoaders } from "./FetchedTexts";
import type { PokerWidgetLocalizationModel } from "./PokerWidgetLocalizationModel";

/** Chooses the player's language and gathers the texts of all modules. */
export class PokerWidgetLocalizationController extends PokerWidgetBaseController {
  /**
   * The latest language asked for. It runs ahead of the model's key while texts are being fetched.
   */
  private wantedLocale = "";

  private readonly fetchedTexts = new FetchedTexts((locale, texts) => this.addTexts(locale, texts));

  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_LOCALIZATION_CONTROLLER);
    this.addScopeHandler(NotificationType.POKER_WIDGET_CHANGE_LOCALE, ({ locale }) =>
      this.changeLocale(locale),
    );
    this.addScopeHandler(NotificationType.POKER_WIDGET_ADD_LOCALES, (table) => this.addLocales(table));
    // This notice replaces the whole set of converters and draws anew; the one below merges into
    // the present set and sends no notice to render.
    this.addScopeHandler(NotificationType.PW_CHANGE_CONVERTERS, ({ converters }) => {
      this.changeConverters(converters ?? {});
      this.sendScopeNotification(NotificationType.POKER_WIDGET_FORCE_RENDER);
    });
    this.addScopeHandler(NotificationType.PW_ADD_CONVERTERS, (converters) =>
      this.changeConverters({ ...this.model.getConverters(), ...converters }),
    );
  }

  override init(): unknown {
    const locale = this.findLanguage(this.getScopeParam(ParamType.locale));
    const lang = this.findLanguage(this.getScopeParam(ParamType.lang));
    // An explicit locale wins; resolveLocale is asked only if that is empty. The field must be set
    // before addLocales, which uses it to decide what to fetch.
    this.wantedLocale = locale || this.getParam(ParamType.helperModel).resolveLocale({ lang });
    this.clearTextCache();
    this.model.setDefaultLocale(this.getScopeParam(ParamType.baseLocale) ?? "");
    this.model.setLocaleKey(this.wantedLocale);
    // Not awaited: the skin's texts are plain objects by their type, and addLocales stores such
    // texts before its first wait.
    this.addLocales(this.skinTexts);
    return super.init();
  }

  private get model(): PokerWidgetLocalizationModel {
    return this.getScopeModel(ModelType.POKER_WIDGET_LOCALIZATION_MODEL);
  }

  /** Devices name a language with its region, as "de-AT", and most languages have texts without one only. */
  private findLanguage(locale?: string | null): string {
    const names = findLanguageNames(String(locale ?? ""));
    const isOffered = (name: string) => name in this.skinTexts || this.allowedLocales.includes(name);
    // The first offered name wins: if the names are "de-AT" and "de" and only "de" is offered,
    // it's "de". With none offered the last name is taken, so the result may be a language without
    // texts.
    return names.find(isOffered) ?? names[names.length - 1]!;
  }

  /** The widgets keep the former language until all texts of the new one are here. */
  private async changeLocale(given: string): Promise<void> {
    const locale = this.findLanguage(given);
    this.wantedLocale = locale;
    await this.fetchTexts();
    // Another request may have come during the wait. If "de" is asked for and then "es", the call
    // for "de" ends here and leaves the model alone.
    if (this.wantedLocale !== locale) return;

    const previous = this.model.getLocaleKey();
    this.clearTextCache();
    this.model.setLocaleKey(locale);
    // Asking for the current language again still clears the cache, but sends no notices.
    if (locale === previous) return;
    this.sendScopeNotification(NotificationType.POKER_WIDGET_LOCALE_CHANGED, previous);
    this.pokerWidgetSend(WidgetMessageType.CHANGE_LOCALE_KEY, { data: { localeKey: locale } });
    this.followTexts();
  }

  private async addLocales(table: LocaleTable): Promise<void> {
    const loaders: TextLoaders = {};
    for (const [locale, texts] of Object.entries(table)) {
      if (typeof texts === "function") loaders[locale] = texts;
      else this.addTexts(locale, texts);
    }
    this.followTexts();
    if (!Object.keys(loaders).length) return;

    this.fetchedTexts.add(loaders);
    // Loaders that don't serve the wanted language stay in fetchedTexts, where a later change of
    // language finds them.
    if (!this.model.findLanguages(this.wantedLocale).some((language) => language in loaders)) return;
    const texts = this.fetchTexts();
    this.model.setAwaitedModules(this.model.getAwaitedModules() + 1);
    const stopWaiting = () => this.model.setAwaitedModules(this.model.getAwaitedModules() - 1);
    // Exactly one of the two handlers runs, so each module counted up is counted down once,
    // whether inTime resolves or rejects.
    inTime(texts).then(stopWaiting, stopWaiting);
    try {
      await texts;
    } finally {
      // Also runs after a failed fetch, so the widgets are drawn with the texts at hand; the error
      // still goes on to the caller.
      this.followTexts();
      this.sendScopeNotification(NotificationType.POKER_WIDGET_FORCE_RENDER);
    }
  }

  private async fetchTexts(): Promise<void> {
    const locale = this.wantedLocale;
    try {
      await this.fetchedTexts.fetch(this.model.findLanguages(locale));
    } catch (error) {
      // After a failure the wish returns to the language in use, unless a newer request has
      // replaced it meanwhile.
      if (this.wantedLocale === locale) this.wantedLocale = this.model.getLocaleKey();
      throw error;
    }
  }

  private get skinTexts(): Record<string, Texts> {
    return this.getScopeParam(ParamType.skinTexts) ?? {};
  }

  /** The skin's texts hold over those of the widgets, whenever these come. */
  private addTexts(locale: string, texts: Texts | Texts[]): void {
    this.clearTextCache();
    // The skin's texts are put last in the list, after one or several sets from the widget, and
    // flat makes a single list of both forms.
    this.model.addLocales({ [locale]: [texts, this.skinTexts[locale] ?? {}].flat() });
  }

  private changeConverters(converters: Texts): void {
    this.clearTextCache();
    this.model.setConverters(converters);
  }

  /** Before every change: formatted amounts and times are made of texts, too. */
  private clearTextCache(): void {
    const groups = [CacheGroupType.CLOCK_FORMAT, CacheGroupType.MONEY_FORMAT];
    this.getParam(ParamType.cacheHelper).clearCacheByTypes(groups);
  }

  /** The list of languages and the calendar are made of texts. */
  private followTexts(): void {
    // Labels are looked up now, so they're built again whenever texts arrive.
    this.buildLocaleList();
    const dateLocale = this.getParam(ParamType.helperModel).getDatePickerLocale(this.model.getLocaleKey());
    this.sendScopeNotification(NotificationType.PW_LOAD_DATE_FNS_LOCALE, dateLocale);
  }

  private get allowedLocales(): string[] {
    return this.getScopeParam(ParamType.allowedLocales) ?? [];
  }

  private buildLocaleList(): void {
    // The list keeps the order of the allowed locales, and is empty if there are none.
    this.model.setLocaleList(
      this.allowedLocales.map((value) => ({ value, label: this.model.getLocalizedText(`LOCALE.${value}`) })),
    );
  }
}
