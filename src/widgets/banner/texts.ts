/*
 * Gives the banner's two texts in each of its languages, keyed by language code and then by text
 * key.
 */
import type { LocaleTable } from "#registry/notices";

/**
 * Both parameters are strings, so swapped texts would pass the type check: "Read more" comes
 * first, the number second. A translation keeps `{0}` unchanged, or the number has no place to go.
 */
const inLanguage = (readMore: string, number: string) => ({
  "pw-read-more": readMore,
  "pw-banner-number": number,
});

export const texts: LocaleTable = {
  en: inLanguage("Read More", "Banner {0}"),
  ru: inLanguage("Подробнее", "Баннер {0}"),
  it: inLanguage("Scopri di più", "Banner {0}"),
  de: inLanguage("Mehr erfahren", "Banner {0}"),
  cs: inLanguage("Číst dál", "Banner {0}"),
  pt: inLanguage("Saber mais", "Banner {0}"),
  es: inLanguage("Leer más", "Banner {0}"),
  fr: inLanguage("En savoir plus", "Bannière {0}"),
  ja: inLanguage("続きを読む", "バナー {0}"),
  zh: inLanguage("阅读更多", "横幅 {0}"),
  "zh-hant": inLanguage("閱讀更多", "橫幅 {0}"),
  vi: inLanguage("Đọc thêm", "Biểu ngữ {0}"),
  sk: inLanguage("Čítať ďalej", "Banner {0}"),
  sr: inLanguage("Pročitaj više", "Baner {0}"),
  uk: inLanguage("Докладніше", "Банер {0}"),
  nl: inLanguage("Lees meer", "Banner {0}"),
  th: inLanguage("อ่านเพิ่มเติม", "แบนเนอร์ {0}"),
  id: inLanguage("Baca selengkapnya", "Spanduk {0}"),
};
