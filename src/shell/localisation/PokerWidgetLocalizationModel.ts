import type { TextArguments } from "#framework/FacadeAccess";
import { modelWith } from "#framework/modelWith";
import * as ModelType from "#registry/ModelType";
import type { Texts } from "#registry/notices";
import { fill } from "#services/formats/text";

const fields = {
  /** The language whose texts fill the gaps of the others. */
  defaultLocaleKey: "",
  localeKey: "",
  localeTexts: {} as Record<string, Texts>,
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
) {
  getLocale(): string {
    return this.getLocaleKey();
  }

  getDefaultLocale(): string {
    return this.getDefaultLocaleKey();
  }

  /** New texts win over those that the language has already. */
  addTexts(locale: string, texts: Texts): void {
    const localeTexts = this.getLocaleTexts();
    this.setLocaleTexts({ ...localeTexts, [locale]: { ...localeTexts[locale], ...texts } });
  }

  /** A key without any text stands for itself. */
  getLocalizedText(key: string, args?: TextArguments): string {
    const { [this.getLocaleKey()]: current, [this.getDefaultLocaleKey()]: fallback } = this.getLocaleTexts();
    const text = findText(this.getConverters(), key) ?? findText(current, key) ?? findText(fallback, key);
    return fill(text ?? key, args);
  }
}

/** Keys may come from the server; one that is named like an operation of every object has no text. */
function findText(texts: Texts | undefined, key: string): string | undefined {
  const text: unknown = texts?.[key];
  return typeof text === "string" ? text : undefined;
}
