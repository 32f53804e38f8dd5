/*
 * Supplies the Czech captions of the promotion list as a default export, laying the list's own
 * entries over the shared Czech promotion texts.
 */
import promotionTexts from "#shell/promotions/texts/cs";
import type { PromoListTexts } from "./en";

/**
 * The satisfies check reports a caption that the English key set has and this object lacks, while
 * the export keeps its own inferred type.
 */
export default {
  ...promotionTexts,
  "plt-all": "Všechny",
  "plt-active": "Aktivní",
  "plt-completed": "Dokončené",
  "pw-promo-list-joined-promotions-mode-title": "Těchto akcí se účastníte",
  "pw-promo-list-search": "Hledat akce",
  "pw-promo-list-details-button": "Podrobnosti",
  "pw-promo-list-join-button": "Zapojit se",
  "pw-promo-list-join-for-button": "Zapojit se za {0}",
  "pw-promo-list-joined": "Účastníte se akce „{0}“.",
  "pw-promo-list-join-confirmation": "Chcete se do této akce zapojit?",
  "pw-promo-list-join-code-confirmation": "Pro zapojení zadejte kód",
  "pw-promo-list-join-code": "Kód",
  "pw-promo-list-empty": "Zatím tu nejsou žádné akce",
  "pw-promo-list-empty-text": "Stažením dolů seznam obnovíte.",
  "pw-promo-list-not-found-text": "Zkuste jiný název.",
} satisfies PromoListTexts;
