/*
 * German texts for promotion statuses and for requests that failed or stayed unconfirmed, checked
 * against the English keys.
 */
import type { PromotionTexts } from "./en";

/**
 * A failed request invites another try, but an unconfirmed one first sends the reader to the
 * promotion.
 */
export default {
  "pw-promo-status-promo_finished": "Abgeschlossen",
  "pw-promo-status-promo_active": "Aktiv",
  "pw-promo-status-promo_blocked": "Gesperrt",
  "pw-promo-status-promo_cancelled": "Abgebrochen",
  "pw-promo-status-promo_running": "Läuft",
  "pw-promo-status-promo_completed": "Beendet",
  "pw-promo-status-promo_planned": "Demnächst",
  "pw-promo-status-promo_paused": "Pausiert",
  "pw-promo-request-failed": "Etwas ist schiefgelaufen. Bitte versuche es noch einmal.",
  "pw-promo-unconfirmed":
    "Wir konnten deine Anfrage nicht bestätigen. Sieh dir die Aktion an, bevor du es noch einmal versuchst.",
} satisfies PromotionTexts;
