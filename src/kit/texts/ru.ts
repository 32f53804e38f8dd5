/*
 * Supplies the kit's texts in Russian under the keys that the English table defines, with the
 * validation and sort order codes serving as keys for their own texts.
 */
import * as SortOrder from "#registry/codes/SortOrder";
import * as ValidationErrorType from "#registry/codes/ValidationErrorType";
import type { KitTexts } from "./en";

/**
 * `common-previous` and `calendar-back` have the same text here, as do `common-next` and
 * `calendar-forward`, but they differ in other languages, so the keys can't be merged.
 * `filter-remove` sets the name after a colon, where it can stay in its base form; "Убрать {0}"
 * would call for a case ending. The messages address the user formally ("Заполните", "Введите").
 */
const texts: KitTexts = {
  "common-required": "*",
  "common-in-progress": "{0}: выполняется",
  "common-part-of": "{0} из {1}",
  "common-list-cell-head": "{0}:",
  "common-show-password": "Показать пароль",
  "common-close": "Закрыть",
  "common-refresh": "Обновить",
  "common-clear": "Очистить",
  "common-language": "Язык",
  "common-previous": "Назад",
  "common-next": "Вперёд",
  "common-first-page": "Первая страница",
  "common-prev-page": "Предыдущая страница",
  "common-next-page": "Следующая страница",
  "common-last-page": "Последняя страница",
  "submit-bug": "Сообщить о проблеме",

  [ValidationErrorType.FIELD_REQUIRED]: "Заполните поле «{0}».",
  [ValidationErrorType.COUNTRY_CODE_MISSING]: "Введите номер с кодом страны, например +7.",
  [ValidationErrorType.NO_DATE]: "Введите верную дату, например {1}.",
  [ValidationErrorType.CONFIRM_MISMATCH]: "Введённые значения не совпадают.",
  [ValidationErrorType.CAPTCHA_NOT_PASSED]: "Подтвердите, что вы не робот.",
  [ValidationErrorType.BANK_ACCOUNT_MISMATCH]: "Номера банковских счетов не совпадают.",
  [ValidationErrorType.RULES_NOT_CONFIRMED]: "Примите условия.",

  [SortOrder.NONE]: "Без сортировки",
  [SortOrder.ASCENDING]: "По возрастанию",
  [SortOrder.DESCENDING]: "По убыванию",

  calendar: "Календарь",
  "calendar-month": "Месяц",
  "calendar-year": "Год",
  "calendar-back": "Назад",
  "calendar-forward": "Вперёд",

  "crop-frame": "Видимая часть изображения",

  "timer-time-left": "Оставшееся время",
  "timer-progress": "Прогресс",

  "slider-minimum": "Минимум",
  "slider-maximum": "Максимум",

  "filter-remove": "Убрать: {0}",

  "date-range-select-start-date": "С",
  "date-range-select-end-date": "По",
  "date-range-select-type": "Ввести даты",
  "date-range-select-pick": "Выбрать даты в календаре",
  "date-range-select-reset-action": "Сбросить",
  "date-range-select-apply-action": "Применить",
};

export default texts;
