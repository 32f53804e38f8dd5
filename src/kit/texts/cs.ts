/*
 * Supplies the kit's texts in Czech as one flat table. Plain string keys stand beside keys
 * computed from the validation and sort order codes, so a code itself serves as the key of its
 * text.
 */
import * as SortOrder from "#registry/codes/SortOrder";
import * as ValidationErrorType from "#registry/codes/ValidationErrorType";
import type { KitTexts } from "./en";

/**
 * The annotation ties the keys to those of the English table, but each value is just a string, so
 * the compiler doesn't notice a lost placeholder. With 2 for `{0}` and 5 for `{1}`,
 * `common-part-of` reads "2 z 5". In `filter-remove` the name follows a colon, where it needs no
 * Czech case ending. The messages address the user formally ("Vyplňte", "Zadejte").
 */
const texts: KitTexts = {
  "common-required": "*",
  "common-in-progress": "{0}: probíhá",
  "common-part-of": "{0} z {1}",
  "common-list-cell-head": "{0}:",
  "common-show-password": "Zobrazit heslo",
  "common-close": "Zavřít",
  "common-refresh": "Obnovit",
  "common-clear": "Vymazat",
  "common-language": "Jazyk",
  "common-previous": "Předchozí",
  "common-next": "Další",
  "common-first-page": "První stránka",
  "common-prev-page": "Předchozí stránka",
  "common-next-page": "Další stránka",
  "common-last-page": "Poslední stránka",
  "submit-bug": "Nahlásit problém",

  [ValidationErrorType.FIELD_REQUIRED]: "Vyplňte pole „{0}“.",
  [ValidationErrorType.COUNTRY_CODE_MISSING]: "Zadejte číslo i s předvolbou země, například +420.",
  [ValidationErrorType.NO_DATE]: "Zadejte platné datum, například {1}.",
  [ValidationErrorType.CONFIRM_MISMATCH]: "Zadané hodnoty se neshodují.",
  [ValidationErrorType.CAPTCHA_NOT_PASSED]: "Potvrďte, že nejste robot.",
  [ValidationErrorType.BANK_ACCOUNT_MISMATCH]: "Čísla bankovních účtů se neshodují.",
  [ValidationErrorType.RULES_NOT_CONFIRMED]: "Přijměte podmínky.",

  [SortOrder.NONE]: "Neseřazeno",
  [SortOrder.ASCENDING]: "Vzestupně",
  [SortOrder.DESCENDING]: "Sestupně",

  calendar: "Kalendář",
  "calendar-month": "Měsíc",
  "calendar-year": "Rok",
  "calendar-back": "Zpět",
  "calendar-forward": "Vpřed",

  "crop-frame": "Viditelná část obrázku",

  "timer-time-left": "Zbývající čas",
  "timer-progress": "Průběh",

  "slider-minimum": "Minimum",
  "slider-maximum": "Maximum",

  "filter-remove": "Odebrat: {0}",

  "date-range-select-start-date": "Od",
  "date-range-select-end-date": "Do",
  "date-range-select-type": "Zadat období",
  "date-range-select-pick": "Vybrat období v kalendáři",
  "date-range-select-reset-action": "Resetovat",
  "date-range-select-apply-action": "Použít",
};

export default texts;
