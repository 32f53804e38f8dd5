import * as BannerResourceType from "#registry/codes/BannerResourceType";
import type { Call, Routes } from "../call";
import { refuse, resource } from "../documents";
import { pictureUrl } from "../pictures/address";

const images = [
  { id: 1, name: "Sunday Lantern", isLink: true, linkUrl: "https://example.com/lantern", priority: 3 },
  {
    id: 2,
    name: "Warm-up week",
    isDeepLink: true,
    deepLinkPageType: "openPromoItem",
    deepLinkOptions: { promoId: 1 },
    priority: 2,
  },
  {
    id: 3,
    name: "Play with care",
    isText: true,
    text: "Set your own limits before you sit down.",
    priority: 1,
  },
];

const places = [
  { id: 1, code: "html5cashier_status", imageIds: [1, 2] },
  { id: 2, code: "html5cashier_deposit", imageIds: [2] },
  { id: 3, code: "html5cashier_cashout", imageIds: [3] },
  { id: 4, code: "lobby_top", imageIds: [1, 2, 3] },
];

/** The places as the web API answers them and as the native client hands them over. */
export function bannerPlaces(origin: string, wanted = places) {
  const imageResources = images.map(({ id, ...image }) =>
    resource("banner-image", id, {
      ownerId: 1,
      active: true,
      resourceType: BannerResourceType.IMAGE,
      bannerImageUrl: pictureUrl(origin, "banner", image.name, { action: "Play now" }),
      ...image,
    }),
  );
  return {
    data: wanted.map(({ id, code, imageIds }) =>
      resource(
        "banner-place",
        id,
        {
          code,
          width: 564,
          height: 160,
          gutter: 8,
          renderCount: 1,
          autoplay: true,
          rotatePeriod: 5,
          speedAnimation: 0.4,
          loop: true,
          controls: true,
          nav: true,
          mouseDrag: true,
          touchDrag: true,
        },
        { bannerImages: imageResources.filter((image) => imageIds.includes(Number(image.id))) },
      ),
    ),
    included: imageResources,
  };
}

export const bannerRoutes: Routes = {
  "GET brs/places": ({ origin }: Call) => bannerPlaces(origin),
  "GET brs/places/:id": ({ origin }, id) => {
    const place =
      places.find((candidate) => String(candidate.id) === id) ?? refuse("There is no such banner place.");
    return bannerPlaces(origin, [place]);
  },
};
