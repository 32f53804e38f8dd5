/*
 * Russian texts for promotion statuses and for requests that failed or stayed unconfirmed.
 */
import type { PromotionTexts } from "./en";

/**
 * The statuses are feminine forms such as "Активна", agreeing with "акция", the word the last text
 * uses for a promotion.
 */
export default {
  "pw-promo-status-promo_finished": "Выполнена",
  "pw-promo-status-promo_active": "Активна",
  "pw-promo-status-promo_blocked": "Заблокирована",
  "pw-promo-status-promo_cancelled": "Отменена",
  "pw-promo-status-promo_running": "Идёт сейчас",
  "pw-promo-status-promo_completed": "Завершена",
  "pw-promo-status-promo_planned": "Скоро",
  "pw-promo-status-promo_paused": "Приостановлена",
  "pw-promo-request-failed": "Не удалось выполнить запрос. Попробуйте ещё раз.",
  "pw-promo-unconfirmed":
    "Не удалось узнать, выполнен ли запрос. Прежде чем пробовать снова, проверьте акцию.",
} satisfies PromotionTexts;
