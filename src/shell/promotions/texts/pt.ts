/*
 * Portuguese texts for promotion statuses and for requests that failed or stayed unconfirmed,
 * checked against the English keys.
 */
import type { PromotionTexts } from "./en";

/**
 * The wording is European Portuguese, as "A decorrer" shows, so new texts need that variant to
 * match.
 */
export default {
  "pw-promo-status-promo_finished": "Concluída",
  "pw-promo-status-promo_active": "Ativa",
  "pw-promo-status-promo_blocked": "Bloqueada",
  "pw-promo-status-promo_cancelled": "Cancelada",
  "pw-promo-status-promo_running": "A decorrer",
  "pw-promo-status-promo_completed": "Terminada",
  "pw-promo-status-promo_planned": "Em breve",
  "pw-promo-status-promo_paused": "Em pausa",
  "pw-promo-request-failed": "Não foi possível concluir o pedido. Tente novamente.",
  "pw-promo-unconfirmed":
    "Não foi possível confirmar o pedido. Verifique a promoção antes de tentar novamente.",
} satisfies PromotionTexts;
