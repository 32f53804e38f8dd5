/*
 * Supplies the kit's texts in German, keyed by plain strings and by the validation and sort order
 * codes. The table has the key set of the English one, and its default export is a plain object
 * without any logic.
 */
import * as SortOrder from "#registry/codes/SortOrder";
import * as ValidationErrorType from "#registry/codes/ValidationErrorType";
import type { KitTexts } from "./en";

/**
 * Placeholders go by number and not by place, so a translation may move them: `filter-remove`
 * starts with `{0}` here, and "Bonus" gives "Bonus entfernen", while the English text ends with
 * it. The messages address the user as "du" ("fülle", "gib", "bestätige"), which new ones have to
 * match. The quotes around `{0}` are the typographic „ and “; a straight double quote would end
 * the string literal.
 */
const texts: KitTexts = {
  "common-required": "*",
  "common-in-progress": "{0}: läuft",
  "common-part-of": "{0} von {1}",
  "common-list-cell-head": "{0}:",
  "common-show-password": "Passwort anzeigen",
  "common-close": "Schließen",
  "common-refresh": "Aktualisieren",
  "common-clear": "Leeren",
  "common-language": "Sprache",
  "common-previous": "Vorherige",
  "common-next": "Nächste",
  "common-first-page": "Erste Seite",
  "common-prev-page": "Vorherige Seite",
  "common-next-page": "Nächste Seite",
  "common-last-page": "Letzte Seite",
  "submit-bug": "Problem melden",

  [ValidationErrorType.FIELD_REQUIRED]: "Bitte fülle „{0}“ aus.",
  [ValidationErrorType.COUNTRY_CODE_MISSING]:
    "Bitte gib die Nummer mit ihrer Ländervorwahl ein, zum Beispiel +49.",
  [ValidationErrorType.NO_DATE]: "Bitte gib ein gültiges Datum ein, etwa {1}.",
  [ValidationErrorType.CONFIRM_MISMATCH]: "Die beiden Eingaben stimmen nicht überein.",
  [ValidationErrorType.CAPTCHA_NOT_PASSED]: "Bitte bestätige, dass du kein Roboter bist.",
  [ValidationErrorType.BANK_ACCOUNT_MISMATCH]: "Die Kontonummern stimmen nicht überein.",
  [ValidationErrorType.RULES_NOT_CONFIRMED]: "Bitte akzeptiere die Bedingungen.",

  [SortOrder.NONE]: "Nicht sortiert",
  [SortOrder.ASCENDING]: "Aufsteigend",
  [SortOrder.DESCENDING]: "Absteigend",

  calendar: "Kalender",
  "calendar-month": "Monat",
  "calendar-year": "Jahr",
  "calendar-back": "Zurück",
  "calendar-forward": "Weiter",

  "crop-frame": "Sichtbarer Teil des Bildes",

  "timer-time-left": "Verbleibende Zeit",
  "timer-progress": "Fortschritt",

  "slider-minimum": "Minimum",
  "slider-maximum": "Maximum",

  "filter-remove": "{0} entfernen",

  "date-range-select-start-date": "Von",
  "date-range-select-end-date": "Bis",
  "date-range-select-type": "Zeitraum eingeben",
  "date-range-select-pick": "Zeitraum im Kalender wählen",
  "date-range-select-reset-action": "Zurücksetzen",
  "date-range-select-apply-action": "Anwenden",
};

export default texts;
