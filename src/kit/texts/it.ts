/*
 * Supplies the kit's texts in Italian under the keys that the English table defines. Texts for
 * validation errors and sort orders are keyed by their codes, the others by plain strings.
 */
import * as SortOrder from "#registry/codes/SortOrder";
import * as ValidationErrorType from "#registry/codes/ValidationErrorType";
import type { KitTexts } from "./en";

/**
 * `common-previous` and `common-next` are plurals ("Precedenti", "Successivi"), while the page
 * keys name a single page, so the two groups can't stand in for each other. The messages use the
 * informal imperative ("Compila", "Inserisci"). The type checks that a key exists but not what its
 * text contains: `FIELD_REQUIRED` must keep `{0}` and `NO_DATE` must keep `{1}`, or the inserted
 * name or example date silently disappears.
 */
const texts: KitTexts = {
  "common-required": "*",
  "common-in-progress": "{0}: in corso",
  "common-part-of": "{0} di {1}",
  "common-list-cell-head": "{0}:",
  "common-show-password": "Mostra la password",
  "common-close": "Chiudi",
  "common-refresh": "Aggiorna",
  "common-clear": "Cancella",
  "common-language": "Lingua",
  "common-previous": "Precedenti",
  "common-next": "Successivi",
  "common-first-page": "Prima pagina",
  "common-prev-page": "Pagina precedente",
  "common-next-page": "Pagina successiva",
  "common-last-page": "Ultima pagina",
  "submit-bug": "Segnala un problema",

  [ValidationErrorType.FIELD_REQUIRED]: "Compila il campo «{0}».",
  [ValidationErrorType.COUNTRY_CODE_MISSING]:
    "Inserisci il numero con il prefisso internazionale, ad esempio +39.",
  [ValidationErrorType.NO_DATE]: "Inserisci una data valida, ad esempio {1}.",
  [ValidationErrorType.CONFIRM_MISMATCH]: "I due valori inseriti non coincidono.",
  [ValidationErrorType.CAPTCHA_NOT_PASSED]: "Conferma di non essere un robot.",
  [ValidationErrorType.BANK_ACCOUNT_MISMATCH]: "I numeri di conto bancario non coincidono.",
  [ValidationErrorType.RULES_NOT_CONFIRMED]: "Accetta le condizioni.",

  [SortOrder.NONE]: "Non ordinato",
  [SortOrder.ASCENDING]: "Crescente",
  [SortOrder.DESCENDING]: "Decrescente",

  calendar: "Calendario",
  "calendar-month": "Mese",
  "calendar-year": "Anno",
  "calendar-back": "Indietro",
  "calendar-forward": "Avanti",

  "crop-frame": "Parte visibile dell'immagine",

  "timer-time-left": "Tempo rimanente",
  "timer-progress": "Avanzamento",

  "slider-minimum": "Minimo",
  "slider-maximum": "Massimo",

  "filter-remove": "Rimuovi {0}",

  "date-range-select-start-date": "Dal",
  "date-range-select-end-date": "Al",
  "date-range-select-type": "Scrivi le date",
  "date-range-select-pick": "Scegli le date nel calendario",
  "date-range-select-reset-action": "Reimposta",
  "date-range-select-apply-action": "Applica",
};

export default texts;
