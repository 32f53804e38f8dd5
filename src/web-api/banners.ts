/*
 * Fetches the banner places with their images and remembers the latest reply for an hour.
 * GetBannerPlacesCmd asks the web service, has the parser check and read the reply, and sorts the
 * images before it hands out the places. What it remembers is the promise, not the result, so
 * calls made while a request is under way join it. The parser follows the relations in the reply
 * to put the images into their places, and files each place by id and by code.
 */
import { ScopeCmd } from "#framework/scope/ScopeCmd";
import * as BannerResourceType from "#registry/codes/BannerResourceType";
import { serviceGroup } from "#services/serviceGroup";
import { BaseDataParser } from "./BaseDataParser";
import { BaseWebService } from "./BaseWebService";
import { withPromise } from "./operations";
import {
  type Attributes,
  fillRecord,
  type ReplyDocument,
  readRecord,
  recordsOf,
  relationReader,
  resourcesOf,
} from "./replyDocument";

export class BannersWebService extends BaseWebService {
  getBannerPlaces = withPromise("GET brs/places");
  getBannerPlaceById = withPromise("GET brs/places/<place>");
}

/** A banner that says nothing about itself. */
const plainBanner = {
  name: "",
  ownerId: 0,
  priority: 0,
  isLink: false,
  linkUrl: "",
  isText: false,
  text: "",
  active: false,
  useStamp: false,
  startStamp: null as string | null,
  endStamp: null as string | null,
  bannerImageUrl: "",
  deepLinkOptions: {} as Attributes,
  deepLinkPageType: null as string | null,
  isDeepLink: false,
  isIframe: false,
  resourceType: BannerResourceType.IMAGE as string,
  videoAutoplay: true,
  videoControls: false,
  videoMuted: true,
  gifFirstFrame: null as string | null,
  duration: 0,
};

export type BannerImage = Omit<typeof plainBanner, "duration"> & {
  id: string;
  /** Seconds; null when the place decides. */
  duration: number | null;
};

const plainPlace = {
  code: "",
  autoplay: false,
  autoplayHoverPause: false,
  autoplayRandomRepeat: false,
  controls: false,
  fullHeight: false,
  lazyLoad: false,
  mouseDrag: false,
  nav: false,
  touchDrag: false,
};

export type BannerPlace = Attributes & typeof plainPlace & { id: string; bannerImages: BannerImage[] };

export interface BannerPlaces {
  byId: Record<string, BannerPlace>;
  /**
   * Keeps the order of the reply. byId can't: an object lists keys such as "10" and "9" in numeric
   * order.
   */
  list: string[];
  /** By code. */
  map: Record<string, BannerPlace>;
}

export class BannersDataParser extends BaseDataParser {
  parseBannerPlacesData(document: ReplyDocument) {
    const list = recordsOf(document, plainPlace);
    // The map holds copies, so setting a field on a place there leaves the one in the list alone.
    return { list, map: Object.fromEntries(list.map((place) => [place.code, { ...place }])) };
  }

  /** Also reads what the host hands over, once its keys are in camel case. */
  parseBannerPlaceInfoData(document: ReplyDocument): BannerPlaces {
    const readRelated = relationReader(document);
    const places = resourcesOf(document).map((resource) => ({
      ...readRecord(plainPlace, resource.attributes),
      id: resource.id,
      bannerImages: readRelated(resource, "bannerImages").map(({ id, attributes }) => {
        const banner = fillRecord(plainBanner, attributes);
        // A duration of 0 becomes null, while 15 stays 15. The id comes after the spread, as it is
        // the resource's own.
        return { ...banner, id, duration: banner.duration || null };
      }),
    }));
    return {
      byId: Object.fromEntries(places.map((place) => [place.id, place])),
      list: places.map(({ id }) => id),
      map: Object.fromEntries(places.map((place) => [place.code, place])),
    };
  }
}

interface PlaceRequest {
  placeId?: string | number | null;
  placeCode?: string | null;
  playerId?: number;
}

const HOUR = 3_600_000;

/** One request serves all banners of a player; whoever asks meanwhile waits for the same reply. */
export class GetBannerPlacesCmd extends ScopeCmd {
  /**
   * There is room for one player: a request for another replaces this entry, even if its hour
   * isn't over.
   */
  private latest?: { playerId?: number; expires: number; places: Promise<BannerPlaces> };

  /**
   * Only playerId is looked at. The reply holds the places together, so requests by placeId and by
   * placeCode share it and the caller picks its own place.
   */
  override execute({ playerId }: PlaceRequest): Promise<BannerPlaces> {
    const { latest } = this;
    if (latest && latest.playerId === playerId && Date.now() < latest.expires) return latest.places;

    const places = this.load();
    // The hour runs from the start of the request, not from the arrival of its reply. The entry is
    // set before anything is awaited, so the next call already finds it.
    this.latest = { playerId, expires: Date.now() + HOUR, places };
    // Forgets a failed request so that the next call tries again. The comparison spares a newer
    // entry that has taken its place meanwhile, for another player or after clearCache. Callers
    // still see the failure, since they get the original promise and not the one that catch
    // returns.
    places.catch(() => {
      if (this.latest?.places === places) this.latest = undefined;
    });
    return places;
  }

  /** The operator has changed the places: the next to ask gets new ones. */
  clearCache(): void {
    // Those who already wait for a request still get its reply.
    this.latest = undefined;
  }

  private async load(): Promise<BannerPlaces> {
    const parser = banners.bannersDataParser;
    const reply = await banners.bannersWebService.getBannerPlaces({ include: "banner-image" });
    // Has to come before the reading: an error thrown here rejects the promise, and execute drops
    // it instead of keeping a useless reply for an hour.
    parser.parseAndThrowErrors(reply);
    const places = parser.parseBannerPlaceInfoData(reply);
    // byId and map share their place objects, so sorting these arrays in place orders the images
    // in both.
    for (const { bannerImages } of Object.values(places.byId)) bannerImages.sort(this.sortBannerImages);
    return places;
  }

  /**
   * Higher priorities come first, and equal ones keep their order, as sort is stable. It is passed
   * to sort without its object, so it must not use `this`.
   */
  sortBannerImages(one: BannerImage, other: BannerImage): number {
    return other.priority - one.priority;
  }
}

export const banners = serviceGroup({
  bannersWebService: BannersWebService,
  bannersDataParser: BannersDataParser,
});
