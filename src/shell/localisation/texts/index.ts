import type { LocaleTable } from "#registry/notices";
import en, { type ShellTexts } from "./en";

/** The same in every language: languages under their own names, and forms that are read by position. */
const everywhere = {
  "LOCALE.en": "English",
  "LOCALE.ru": "Русский",
  "LOCALE.it": "Italiano",
  "LOCALE.de": "Deutsch",
  "LOCALE.cs": "Čeština",
  "LOCALE.pt": "Português",

  /** The web API reads dates in this form. */
  "Date.server-template": "{yyyy}-{m}-{d} {hh}:{mm}:{ss}",
  "Clock.template": "{hh}:{mm}:{ss}",
  "gmt-format": "{hh}:{mm}",
  "hours12.format": "{h} {noon}",
  "Time.template.divider": " ",

  "mt-money-default.format": "{0}",
  "mt-tour.format": "{0}",
  "Currency.exchange-rate": "{from} {fromISO} = {to} {toISO}",
};

const language = (load: () => Promise<{ default: ShellTexts }>) => async () => ({
  ...everywhere,
  ...(await load()).default,
});

/** The texts of the shell and of the kit, and those that all widgets use. */
export const shellTexts: LocaleTable = {
  // The base language comes with the module: it fills the gaps of the others, and many starts need no other.
  en: [everywhere, en],
  ru: language(() => import("./ru")),
  it: language(() => import("./it")),
  de: language(() => import("./de")),
  cs: language(() => import("./cs")),
  pt: language(() => import("./pt")),
};
