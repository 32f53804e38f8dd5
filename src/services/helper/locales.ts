import { Facade } from "#framework/Facade";
import * as LocaleType from "#registry/codes/localeCodes";
import * as ModelType from "#registry/ModelType";
import * as ParamType from "#registry/ParamType";
import type { LocalizationLookup } from "../lookups";

/** The countries of languages whose code is another country's, or none. */
const countries: Record<string, string> = {
  ar: "sa",
  bn: "bd",
  cs: "cz",
  da: "dk",
  el: "gr",
  en: "gb",
  fa: "ir",
  he: "il",
  hi: "in",
  hy: "am",
  ja: "jp",
  ka: "ge",
  ko: "kr",
  ms: "my",
  "pt-BR": "br",
  sq: "al",
  sr: "rs",
  sv: "se",
  uk: "ua",
  vi: "vn",
  zh: "cn",
  "zh-hant": "tw",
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

/** Languages that have a code but can't be chosen for the widgets. */
const unsupportedLocales: string[] = [LocaleType.PT_BR, LocaleType.HY];

/** The country whose flag stands for a language. */
export function convertLocaleToCountry(locale: string): string {
  return countries[locale] ?? locale;
}

export function getDatePickerLocales(): Record<string, string> {
  return datePickerLocales;
}

export function getDatePickerLocale(locale?: string): string | undefined {
  const localization = Facade.instance.getModel<LocalizationLookup>(ModelType.LOCALIZATION_MODEL);
  return (
    datePickerLocales[locale ?? localization?.getLocale() ?? ""] ??
    datePickerLocales[localization?.getDefaultLocale() ?? ""]
  );
}

/** The locale that dates are written in. */
export function getDateLocale(): string {
  const locale = Facade.instance.getParam<string>(ParamType.dateTimeLocale) || navigator.language;
  try {
    Intl.getCanonicalLocales(locale);
    return locale;
  } catch {
    // WebKit passes on a system's name such as "C", which every formatter refuses.
    return "en";
  }
}

/** The languages that the player prefers, the best first. */
export function getBrowserLocales({ languageCodeOnly = false } = {}): string[] {
  const locales = (navigator.languages ?? [navigator.language]).map((locale) => locale.trim());
  return [...new Set(languageCodeOnly ? locales.map((locale) => locale.split(/[-_]/)[0]!) : locales)];
}

/** The language to start with: the requested one if it is allowed; "auto" takes the browser's best allowed one. */
export function resolveLocale({
  lang = Facade.instance.getParam(ParamType.lang),
}: {
  lang?: string;
} = {}): string {
  const allowed = Facade.instance.getParam(ParamType.allowedLocales) ?? [];
  const wanted = lang === "auto" ? getBrowserLocales({ languageCodeOnly: true }) : [lang ?? ""];
  const locale =
    wanted.find((candidate) => !candidate || allowed.includes(candidate)) ??
    Facade.instance.getParam(ParamType.baseLocale) ??
    "";
  return isSupported(locale) ? locale : LocaleType.EN;
}

function isSupported(locale: string): boolean {
  return Object.values<string>(LocaleType).includes(locale) && !unsupportedLocales.includes(locale);
}
