/*
 * Italian texts for promotion statuses and for requests that failed or stayed unconfirmed.
 */
import type { PromotionTexts } from "./en";

/**
 * Because satisfies only checks the object, a key that English lacks is an error here, just as a
 * missing one is.
 */
export default {
  "pw-promo-status-promo_finished": "Completata",
  "pw-promo-status-promo_active": "Attiva",
  "pw-promo-status-promo_blocked": "Bloccata",
  "pw-promo-status-promo_cancelled": "Annullata",
  "pw-promo-status-promo_running": "In corso",
  "pw-promo-status-promo_completed": "Terminata",
  "pw-promo-status-promo_planned": "In arrivo",
  "pw-promo-status-promo_paused": "In pausa",
  "pw-promo-request-failed": "La richiesta non è andata a buon fine. Riprova.",
  "pw-promo-unconfirmed": "Impossibile confermare la richiesta. Controlla la promozione prima di riprovare.",
} satisfies PromotionTexts;
