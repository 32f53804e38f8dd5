/*
 * Czech texts for promotion statuses and for requests that failed or stayed unconfirmed.
 */
import type { PromotionTexts } from "./en";

/**
 * The check with satisfies demands the same keys as in English, so a missing or extra one fails to
 * compile.
 */
export default {
  "pw-promo-status-promo_finished": "Splněno",
  "pw-promo-status-promo_active": "Aktivní",
  "pw-promo-status-promo_blocked": "Zablokováno",
  "pw-promo-status-promo_cancelled": "Zrušeno",
  "pw-promo-status-promo_running": "Probíhá",
  "pw-promo-status-promo_completed": "Skončilo",
  "pw-promo-status-promo_planned": "Již brzy",
  "pw-promo-status-promo_paused": "Pozastaveno",
  "pw-promo-request-failed": "Požadavek se nepodařilo vyřídit. Zkuste to znovu.",
  "pw-promo-unconfirmed": "Nevíme, zda požadavek proběhl. Než to zkusíte znovu, zkontrolujte akci.",
} satisfies PromotionTexts;
