/*
 * Supplies the Portuguese captions of the promotion list as a default export, laying the list's
 * own entries over the shared Portuguese promotion texts.
 */
import promotionTexts from "#shell/promotions/texts/pt";
import type { PromoListTexts } from "./en";

/**
 * PromoListTexts comes in through a type import, which is erased on build, so the check adds no
 * runtime dependency on the English texts.
 */
export default {
  ...promotionTexts,
  "plt-all": "Todas",
  "plt-active": "Ativas",
  "plt-completed": "Concluídas",
  "pw-promo-list-joined-promotions-mode-title": "Aderiu a estas promoções",
  "pw-promo-list-search": "Pesquisar promoções",
  "pw-promo-list-details-button": "Detalhes",
  "pw-promo-list-join-button": "Aderir",
  "pw-promo-list-join-for-button": "Aderir por {0}",
  "pw-promo-list-joined": "Aderiu a «{0}».",
  "pw-promo-list-join-confirmation": "Quer aderir a esta promoção?",
  "pw-promo-list-join-code-confirmation": "Introduza o código para aderir",
  "pw-promo-list-join-code": "Código",
  "pw-promo-list-empty": "Ainda não há promoções aqui",
  "pw-promo-list-empty-text": "Puxe para baixo para atualizar.",
  "pw-promo-list-not-found-text": "Experimente outro nome.",
} satisfies PromoListTexts;
