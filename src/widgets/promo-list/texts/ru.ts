/*
 * Supplies the Russian captions of the promotion list as a default export, laying the list's own
 * entries over the shared Russian promotion texts.
 */
import promotionTexts from "#shell/promotions/texts/ru";
import type { PromoListTexts } from "./en";

/**
 * The quotation marks around {0} in the joined caption belong to the text, so the value put there
 * should come without quotes of its own.
 */
export default {
  ...promotionTexts,
  "plt-all": "Все",
  "plt-active": "Активные",
  "plt-completed": "Завершённые",
  "pw-promo-list-joined-promotions-mode-title": "Вы участвуете в этих акциях",
  "pw-promo-list-search": "Поиск акций",
  "pw-promo-list-details-button": "Подробнее",
  "pw-promo-list-join-button": "Участвовать",
  "pw-promo-list-join-for-button": "Участвовать за {0}",
  "pw-promo-list-joined": "Вы участвуете в акции «{0}».",
  "pw-promo-list-join-confirmation": "Хотите участвовать в этой акции?",
  "pw-promo-list-join-code-confirmation": "Введите код для участия",
  "pw-promo-list-join-code": "Код",
  "pw-promo-list-empty": "Здесь пока нет акций",
  "pw-promo-list-empty-text": "Потяните вниз, чтобы обновить.",
  "pw-promo-list-not-found-text": "Попробуйте другое название.",
} satisfies PromoListTexts;
