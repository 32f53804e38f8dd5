/*
 * Stands in for the localization model with fixed English texts; a key without a text is shown as
 * the key itself.
 */
import { AbstractModel } from "#framework/AbstractModel";
import texts from "#kit/texts/en";
import { fill } from "#services/formats/text";

/** The components' own texts, in English. */
export class GalleryTexts extends AbstractModel {
  getLocale = () => "en";
  getDefaultLocale = () => "en";
  getLocalizedText = (key: string, values?: object) =>
    fill((texts as Record<string, string>)[key] ?? key, values);
}
