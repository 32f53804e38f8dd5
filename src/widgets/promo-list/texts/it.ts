/*
 * Supplies the Italian captions of the promotion list as a default export, laying the list's own
 * entries over the shared Italian promotion texts.
 */
import promotionTexts from "#shell/promotions/texts/it";
import type { PromoListTexts } from "./en";

/**
 * Entries after the spread win over shared ones with the same key, so a caption can be changed for
 * this list without touching the shared texts.
 */
export default {
  ...promotionTexts,
  "plt-all": "Tutte",
  "plt-active": "Attive",
  "plt-completed": "Concluse",
  "pw-promo-list-joined-promotions-mode-title": "Partecipi a queste promozioni",
  "pw-promo-list-search": "Cerca promozioni",
  "pw-promo-list-details-button": "Dettagli",
  "pw-promo-list-join-button": "Partecipa",
  "pw-promo-list-join-for-button": "Partecipa per {0}",
  "pw-promo-list-joined": "Partecipi a «{0}».",
  "pw-promo-list-join-confirmation": "Vuoi partecipare a questa promozione?",
  "pw-promo-list-join-code-confirmation": "Inserisci il codice per partecipare",
  "pw-promo-list-join-code": "Codice",
  "pw-promo-list-empty": "Ancora nessuna promozione",
  "pw-promo-list-empty-text": "Trascina in basso per aggiornare.",
  "pw-promo-list-not-found-text": "Prova con un altro nome.",
} satisfies PromoListTexts;
