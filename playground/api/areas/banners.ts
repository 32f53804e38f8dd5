/*
 * Answers with the places where banners appear and the banners they show. The banners and places
 * are fixed tables; bannerPlaces joins them on each call, because picture addresses depend on the
 * caller's origin and dates on the current time. A single place is picked from that same full
 * answer, so both routes agree.
 */
import * as BannerResourceType from "#registry/codes/BannerResourceType";
import type { Call, Routes } from "../call";
import { serverTime } from "../dates";
import { refuse, resource } from "../documents";
import { brokenUrl, clipUrl, type PictureOptions, pictureUrl } from "../pictures/address";

const link = (page: string) => ({ isLink: true, linkUrl: `https://example.com/${page}` });

const deepLink = (deepLinkPageType: string, deepLinkOptions = {}) => ({
  isDeepLink: true,
  deepLinkPageType,
  deepLinkOptions,
});

/**
 * Counts in days from now: dated(-2, 5) began two days ago and ends in five, and dated(-40, -10)
 * is over since ten days.
 */
const dated = (first: number, last: number) => ({
  useStamp: true,
  startStamp: serverTime(first),
  endStamp: serverTime(last),
});

/** By their ids. */
function listBanners(origin: string) {
  const picture = (name: string, motif: PictureOptions["motif"], line: string) => ({
    name,
    bannerImageUrl: pictureUrl(origin, "banner", name, { motif, line, action: "Play now" }),
  });
  const video = { resourceType: BannerResourceType.VIDEO };
  // Nothing here is filtered by state. Banner 5 has ended and banner 6 is inactive, yet both are
  // sent with lobby_top, so whoever shows the banners has to sort them out.
  return {
    1: {
      ...picture("Sunday Lantern", "trophy", "€50,000 guaranteed"),
      isLink: true,
      linkUrl: "example.com/lantern",
      priority: 9,
    },
    2: {
      ...picture("Warm-up week", "chips", "Fifty hands, two rewards"),
      ...deepLink("openPromoItem", { promotionId: 1 }),
      priority: 4,
    },
    3: {
      name: "Play with care",
      isText: true,
      text: "Set your own limits before you sit down. They hold at every table, and you can lower them any time.",
      ...link("care"),
      isIframe: true,
      priority: 2,
    },
    4: {
      ...picture("Spin season", "wheel", "All week"),
      ...deepLink("showSpins"),
      ...dated(-2, 5),
      priority: 1,
    },
    5: { ...picture("Summer Series", "crown", "Thanks for playing"), ...dated(-40, -10) },
    6: { ...picture("Coming soon", "rocket", "Not announced yet"), active: false },
    7: { name: "Wheel of the day", ...video, bannerImageUrl: clipUrl(origin, "wheel.webm"), priority: 12 },
    8: {
      name: "Jackpot",
      resourceType: BannerResourceType.GIF,
      bannerImageUrl: clipUrl(origin, "jackpot.gif"),
      gifFirstFrame: clipUrl(origin, "jackpot-first-frame.jpg"),
      duration: 3,
    },
    9: { name: "Lost video", ...video, bannerImageUrl: brokenUrl(origin), priority: 11 },
    10: { name: "Lost picture", bannerImageUrl: brokenUrl(origin) },
    11: { ...picture("Bad link", "dice", "Leads nowhere"), isLink: true, linkUrl: "javascript:alert(1)" },
  };
}

/**
 * Taken from the keys of the table, so the compiler rejects a place that names a banner which
 * doesn't exist.
 */
type BannerId = keyof ReturnType<typeof listBanners>;

/**
 * The settings of a place replace these one by one. The place "several", for example, shows two
 * banners at once and doubles the width from 564 to 1128, but keeps the height of 160.
 */
const usualPlace = {
  width: 564,
  height: 160,
  gutter: 8,
  renderCount: 1,
  autoplay: true,
  autoplayHoverPause: true,
  rotatePeriod: 5,
  speedAnimation: 0.4,
  loop: true,
  controls: true,
  nav: true,
  mouseDrag: true,
  touchDrag: true,
};

/** Their ids count from 1. */
const places: [code: string, banners: BannerId[], settings?: object][] = [
  ["html5cashier_status", [1, 2]],
  ["html5cashier_deposit", [2]],
  ["html5cashier_cashout", [3]],
  ["lobby_top", [1, 2, 3, 4, 5, 6]],
  ["random", [1, 2, 3, 4], { rotateOrder: 1, rotatePeriod: 2 }],
  ["priority", [1, 2, 3, 4], { rotateOrder: 2, rotatePeriod: 2, lazyLoad: true }],
  ["several", [1, 2, 4, 8], { renderCount: 2, edgePadding: 60, width: 1128 }],
  ["rewind", [1, 2, 4, 11], { rewind: true, autoplay: false }],
  ["clips", [7, 1, 8], { rotatePeriod: 1 }],
  ["video", [7]],
  ["broken", [9, 1, 10], { rotatePeriod: 30 }],
  ["low", [3, 1, 2, 4], { height: 80 }],
];

/** The places as the web API answers them and as the native client hands them over. */
function bannerPlaces({ origin, operator }: Call) {
  // The banner is spread last, so active and resourceType are only defaults: banner 6 turns itself
  // off, and banner 7 becomes a video.
  const images = Object.entries(listBanners(origin)).map(([id, banner]) =>
    resource("banner-image", id, {
      ownerId: 1,
      active: true,
      resourceType: BannerResourceType.IMAGE,
      ...banner,
    }),
  );
  // Later spreads win: the usual settings, then the place's own, then the operator's choice, which
  // thus applies to every place. Going through ids rather than images keeps the order of the
  // table, so "low" begins with banner 3.
  const data = places.map(([code, ids, settings], index) =>
    resource(
      "banner-place",
      index + 1,
      { code, ...usualPlace, ...settings, ...operator.choices.bannerPlace },
      { bannerImages: ids.flatMap((id) => images.filter((image) => image.id === String(id))) },
    ),
  );
  // Includes the whole set of banners, also those that no requested place shows.
  return { data, included: images };
}

export const bannerRoutes: Routes = {
  "GET brs/places": bannerPlaces,
  "GET brs/places/:id": (call, id) => {
    // Ids follow the position in the table, so a place inserted in the middle shifts the ids after
    // it.
    const { data, included } = bannerPlaces(call);
    return {
      data: [data.find((place) => place.id === id) ?? refuse("There is no such banner place.")],
      included,
    };
  },
};
