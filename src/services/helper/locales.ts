import { Facade } from "#framework/Facade";
import * as LocaleType from "#registry/codes/localeCodes";
import * as ModelType from "#registry/ModelType";
import * as ParamType from "#registry/ParamType";
import type { LocalizationLookup } from "../lookups";

/**
 * Where players expect another flag than that of the country with the most speakers. Live tables name some languages
 * by their country: "br" isn't Breton there.
 */
const usualCountries: Record<string, string> = {
  ar: "sa",
  br: "br",
  ee: "ee",
  en: "gb",
  in: "in",
  kr: "kr",
  pt: "pt",
  se: "se",
};

const datePickerLocales: Record<string, string> = {
  [LocaleType.EN]: "en-US",
  [LocaleType.DE]: "de",
  [LocaleType.ES]: "es",
  [LocaleType.IT]: "it",
  [LocaleType.CS]: "cs",
  [LocaleType.PT]: "pt",
  [LocaleType.RU]: "ru",
};

/** The country whose flag stands for a language. */
export function convertLocaleToCountry(locale: string): string {
  return usualCountries[locale] ?? findRegion(locale)?.toLowerCase() ?? locale;
}

function findRegion(locale: string): string | undefined {
  try {
    return new Intl.Locale(locale).maximize().region;
  } catch {
    return undefined;
  }
}

export function getDatePickerLocales(): Record<string, string> {
  return datePickerLocales;
}

export function getDatePickerLocale(locale?: string): string | undefined {
  const localization = Facade.instance.getModel<LocalizationLookup>(ModelType.LOCALIZATION_MODEL);
  const names = findLanguageNames(locale ?? localization?.getLocale() ?? "");
  return [...names, localization?.getDefaultLocale() ?? ""]
    .map((name) => datePickerLocales[name])
    .find(Boolean);
}

/** In some browsers' dates of these, the day stands between year and month, where nobody looks for it. */
const turned = /^(kk-CN|ky|nqo|ug)\b/;

const hasDates = (locale?: string) =>
  locale !== undefined && Intl.DateTimeFormat.supportedLocalesOf(locale).length > 0 && !turned.test(locale);

/**
 * The locale that dates are written and typed in: the one that the host asks for, or else the browser's. For a language
 * that the browser doesn't know, the player's next one serves, unless that has 7 May read as 5 July.
 */
export function getDateLocale(): string {
  const wanted =
    readLocale(Facade.instance.getParam(ParamType.dateTimeLocale)) ??
    readLocale(globalThis.navigator?.language) ??
    LocaleType.EN;
  if (hasDates(wanted)) return wanted;
  const next = globalThis.navigator?.languages?.map(readLocale).find(hasDates) ?? "en";
  return /^en(-US)?$/.test(next) ? "en-GB" : next;
}

/** Systems write "en_GB", and name locales such as "C", which every formatter refuses. */
function readLocale(name?: string | null): string | undefined {
  try {
    return Intl.getCanonicalLocales(name?.replace(/_/g, "-"))[0];
  } catch {
    return undefined;
  }
}

/** The languages that the player prefers, the best first. */
export function getBrowserLocales({ languageCodeOnly = false } = {}): string[] {
  const locales = (navigator.languages ?? [navigator.language]).map((locale) => locale.trim());
  return [...new Set(languageCodeOnly ? locales.map((locale) => locale.split(/[-_]/)[0]!) : locales)];
}

/** A language's names from the most exact one on: "sr-Latn-RS", "sr-Latn", "sr". */
export function findLanguageNames(locale: string): string[] {
  const parts = locale.split(/(?=[-_])/);
  return parts.map((_, index) => parts.slice(0, parts.length - index).join(""));
}

/** The language to start with: the requested one if it is allowed; "auto" takes the browser's best allowed one. */
export function resolveLocale({
  lang = Facade.instance.getParam(ParamType.lang),
}: {
  lang?: string;
} = {}): string {
  const allowed = Facade.instance.getParam(ParamType.allowedLocales) ?? [];
  const wanted = lang === "auto" ? getBrowserLocales().flatMap(findLanguageNames) : [lang ?? ""];
  const locale =
    wanted.find((candidate) => !candidate || allowed.includes(candidate)) ??
    Facade.instance.getParam(ParamType.baseLocale) ??
    "";
  const known = [...allowed, ...Object.values(LocaleType)];
  return known.includes(locale) ? locale : LocaleType.EN;
}
