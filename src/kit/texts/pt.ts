/*
 * Supplies the kit's texts in Portuguese, in its European form, under the keys that the English
 * table defines. The validation and sort order codes are used as keys directly, next to the plain
 * string ones.
 */
import * as SortOrder from "#registry/codes/SortOrder";
import * as ValidationErrorType from "#registry/codes/ValidationErrorType";
import type { KitTexts } from "./en";

/**
 * The wording is that of Portugal, as in "palavra-passe" and the example prefix +351, and the
 * messages use the formal imperative ("Preencha", "Introduza"). `common-previous` and
 * `common-next` are plurals, unlike the texts for a single page. Placeholders are outside the type
 * check: with 3 for `{0}` and 8 for `{1}`, `common-part-of` reads "3 de 8", and swapping the
 * numbers would still compile.
 */
const texts: KitTexts = {
  "common-required": "*",
  "common-in-progress": "{0}: em curso",
  "common-part-of": "{0} de {1}",
  "common-list-cell-head": "{0}:",
  "common-show-password": "Mostrar a palavra-passe",
  "common-close": "Fechar",
  "common-refresh": "Atualizar",
  "common-clear": "Limpar",
  "common-language": "Idioma",
  "common-previous": "Anteriores",
  "common-next": "Seguintes",
  "common-first-page": "Primeira página",
  "common-prev-page": "Página anterior",
  "common-next-page": "Página seguinte",
  "common-last-page": "Última página",
  "submit-bug": "Comunicar um problema",

  [ValidationErrorType.FIELD_REQUIRED]: "Preencha o campo «{0}».",
  [ValidationErrorType.COUNTRY_CODE_MISSING]:
    "Introduza o número com o indicativo do país, por exemplo +351.",
  [ValidationErrorType.NO_DATE]: "Introduza uma data válida, por exemplo {1}.",
  [ValidationErrorType.CONFIRM_MISMATCH]: "Os dois valores introduzidos não coincidem.",
  [ValidationErrorType.CAPTCHA_NOT_PASSED]: "Confirme que não é um robô.",
  [ValidationErrorType.BANK_ACCOUNT_MISMATCH]: "Os números das contas bancárias não coincidem.",
  [ValidationErrorType.RULES_NOT_CONFIRMED]: "Aceite as condições.",

  [SortOrder.NONE]: "Sem ordenação",
  [SortOrder.ASCENDING]: "Crescente",
  [SortOrder.DESCENDING]: "Decrescente",

  calendar: "Calendário",
  "calendar-month": "Mês",
  "calendar-year": "Ano",
  "calendar-back": "Recuar",
  "calendar-forward": "Avançar",

  "crop-frame": "Parte visível da imagem",

  "timer-time-left": "Tempo restante",
  "timer-progress": "Progresso",

  "slider-minimum": "Mínimo",
  "slider-maximum": "Máximo",

  "filter-remove": "Remover {0}",

  "date-range-select-start-date": "De",
  "date-range-select-end-date": "Até",
  "date-range-select-type": "Escrever as datas",
  "date-range-select-pick": "Escolher as datas no calendário",
  "date-range-select-reset-action": "Repor",
  "date-range-select-apply-action": "Aplicar",
};

export default texts;
