import type { LocaleTable, Texts } from "#registry/notices";

/** One text in the skin's languages, and in whichever others it has. */
type Translations = Record<"en" | "ru" | "it" | "de" | "cs" | "pt", string> & Texts;

/** For a widget with a few texts in many languages, which are easier to keep key by key. */
export function byLanguage(texts: Record<string, Translations>): LocaleTable {
  const table: Record<string, Texts> = {};
  for (const [key, translations] of Object.entries(texts)) {
    for (const [locale, text] of Object.entries(translations))
      table[locale] = { ...table[locale], [key]: text };
  }
  return table;
}
