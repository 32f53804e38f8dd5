/*
 * Describes the demo of a single promotion, where the number chooses the case to be shown.
 */
import type { SetUp, WidgetDemo } from "../client/demo";

/**
 * "Guest" and "Rewards to accept" use the same promotion, 1, so they differ only in the player.
 */
const promotion = (promoId: number): SetUp => ({ config: { "widget-promo": { promoId } } });

export default {
  title: "Promotion",
  group: "Promotions",
  usable: ".WidgetPromoRootContainer__header",
  setUps: {
    "Rewards to accept": promotion(1),
    "Every state": promotion(6),
    "Pasted terms": promotion(5),
    Planned: promotion(4),
    Guest: { ...promotion(1), player: null },
    "Two tabs": {
      ...promotion(1),
      skin: { "widget-promo": { promoTabs: ["prt-rewards", "prt-description"] } },
    },
  },
  check: {
    setUps: {
      "Every state": ".WidgetPromoRewardListItemContainer",
      "Pasted terms": ".markup-line",
    },
  },
} satisfies WidgetDemo;
