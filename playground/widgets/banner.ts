/*
 * Describes the banner demo: its set-ups pick a banner place by number, and its handlers supply
 * the places and open promotions. The same sender serves the widget's readiness and a change of
 * player.
 */
import { changeBannerPlaces, sendBannerPlaces } from "../client/banners";
import type { SetUp, WidgetDemo } from "../client/demo";

/**
 * The set-ups spread this and add entries or a player beside config.
 */
const place = (bannerPlaceId: number): SetUp => ({ config: { "widget-banner": { bannerPlaceId } } });

const byHeight = { bannerPlaceCode: "html5cashier_status", useHeightForCalculateResizeBanner: true };

export default {
  title: "Banner",
  group: "Promotions",
  usable: ".Carousel__slide",
  setUps: {
    "In turn": place(4),
    "At random": place(5),
    "By priority": place(6),
    "Several in view": place(7),
    Rewinding: place(8),
    "Video and GIF": place(9),
    "One video": place(10),
    "Broken files": place(11),
    "Text card": place(3),
    "Low text card": place(12),
    "Sized by height": { ...place(4), entries: [{ widgetKey: "cashier", widgetProps: byHeight }] },
    Guest: { ...place(4), player: null },
  },
  answers: {
    "on-ready": sendBannerPlaces,
    "show-application-page": (client, { pageType, opt = "{}" }) => {
      // Other page types are ignored. Here opt is a JSON text: '{"promotionId":7}' opens the promo
      // demo with promoId 7.
      if (pageType !== "openPromoItem") return;
      client.open("promo", { config: { "widget-promo": { promoId: JSON.parse(opt).promotionId } } });
    },
  },
  onPlayerChange: sendBannerPlaces,
  buttons: { "Places changed": changeBannerPlaces },
  check: { withoutServer: "stays-out-of-sight", setUps: { "Text card": ".isText" } },
} satisfies WidgetDemo;
