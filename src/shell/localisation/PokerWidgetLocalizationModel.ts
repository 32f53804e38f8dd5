import type { TextArguments } from "#framework/FacadeAccess";
import { modelWith } from "#framework/modelWith";
import { hasOwn } from "#framework/utils";
import * as ModelType from "#registry/ModelType";
import type { Texts } from "#registry/notices";
import { fill } from "#services/formats/text";
import { findLanguageNames } from "#services/helper/locales";

const fields = {
  /** The language whose texts fill the gaps of the others. */
  defaultLocaleKey: "",
  localeKey: "",
  /** How many modules still fetch their first texts. */
  awaitedModules: 0,
  /** Texts that hold in every language, such as the names of the operator's currencies. */
  converters: {} as Texts,
  /** The languages that the player may choose. */
  localeList: [] as { value: string; label: string }[],
};

/** All texts that the widgets show, by their keys. */
export class PokerWidgetLocalizationModel extends modelWith(
  ModelType.POKER_WIDGET_LOCALIZATION_MODEL,
  fields,
  { changedInPlace: ["converters"] },
) {
  getLocale(): string {
    return this.getLocaleKey();
  }

  getDefaultLocale(): string {
    return this.getDefaultLocaleKey();
  }

  setDefaultLocale(locale: string): void {
    this.setDefaultLocaleKey(locale);
  }

  /** By language. It is no declared field, because its accessors take the language. */
  private get localeTexts(): Record<string, Texts> {
    return this.getParam("localeTexts") ?? {};
  }

  existLocale(locale: string): boolean {
    return hasOwn(this.localeTexts, locale);
  }

  getLocaleTexts(locale: string): Texts {
    return this.localeTexts[locale] ?? {};
  }

  getCurrentLocale(): Texts {
    return this.getLocaleTexts(this.getLocale());
  }

  /** Takes the place of all texts that the language has. */
  setLocale(locale: string, texts: Texts): void {
    this.setParam("localeTexts", { ...this.localeTexts, [locale]: texts });
  }

  /** New texts win over those that a language has already, and the later ones of a list over the earlier. */
  addLocales(table: Record<string, Texts | Texts[]>): void {
    const merged = { ...this.localeTexts };
    for (const [locale, texts] of Object.entries(table)) {
      merged[locale] = Object.assign({}, merged[locale], ...[texts].flat());
    }
    this.setParam("localeTexts", merged);
  }

  /** The languages whose texts serve a locale, each filling the gaps of those before: "de-AT", "de", "en". */
  findLanguages(locale: string): string[] {
    return [...findLanguageNames(locale), this.getDefaultLocale()];
  }

  /** A key without any text stands for itself. */
  getLocalizedText(key: string, args?: TextArguments): string {
    let text = findText(this.getConverters(), key);
    for (const language of this.findLanguages(this.getLocale()))
      text ??= findText(this.getLocaleTexts(language), key);
    return fill(text ?? key, args);
  }
}

/** Keys may come from the server; one that is named like an operation of every object has no text. */
function findText(texts: Texts, key: string): string | undefined {
  const text: unknown = texts[key];
  return typeof text === "string" ? text : undefined;
}
