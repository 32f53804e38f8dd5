/*
 * Describes the promotions list demo for a player and a guest, with set-ups for joined and
 * completed ones. Selecting a promotion hands its id to the promo demo, which opens on that
 * promotion.
 */
import type { WidgetDemo } from "../client/demo";

export default {
  title: "Promotions",
  group: "Promotions",
  usable: ".WidgetPromoListItemContainer",
  setUps: {
    All: {},
    Guest: { player: null },
    "Asks before joining": { skin: { "widget-promo-list": { needConfirmForJoin: true } } },
    Joined: { config: { "widget-promo-list": { widgetMode: "joined-promotions", promotionIds: [1, 11] } } },
    Completed: { config: { page: "plt-completed" } },
  },
  answers: {
    "on-promo-selected": (client, { id }) =>
      client.open("promo", { config: { "widget-promo": { promoId: id } } }),
  },
  check: { setUps: { Joined: ".WidgetPromoListItemContainer" } },
} satisfies WidgetDemo;
