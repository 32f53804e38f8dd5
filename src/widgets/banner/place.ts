import { pickBy } from "es-toolkit";
import { parseDate } from "#services/helper/serverValues";
import type { BannerImage, BannerPlace, BannerPlaces } from "#web-api/banners";
import { fillRecord } from "#web-api/replyDocument";
import { BannerRotateOrder } from "./codes";

/** An id goes before a code; of places with one code, that with the lowest id is taken. */
export function findBannerPlaceInfo(
  byId: BannerPlaces["byId"],
  id: string | number | null,
  code: string | null,
): BannerPlace | null {
  if (id) return byId[id] ?? null;
  return (code && Object.values(byId).find((place) => place.code === code)) || null;
}

const plainSettings = {
  width: 0,
  height: 0,
  gutter: 0,
  renderCount: 1,
  edgePadding: 0,
  slideBy: 1,
  rotateOrder: BannerRotateOrder.SEQUENTIAL as number,
  /** Seconds that a slide stays. */
  rotatePeriod: 5,
  /** Seconds that a change of slides takes. */
  speedAnimation: 5,
  center: false,
  loop: true,
  rewind: false,
  reverseDirection: false,
};

export type PlaceSettings = BannerPlace & typeof plainSettings;

/** The place with every setting filled in. A measure such as "100%" is no number, and tells as little as none. */
export const readSettings = (place: BannerPlace): PlaceSettings => ({
  ...place,
  ...plainSettings,
  ...pickBy(fillRecord(plainSettings, place), (value) => !Number.isNaN(value)),
});

/** Height by width. */
export function getProportion({ width, height, edgePadding }: PlaceSettings): number {
  return width ? height / (width + 2 * Math.max(edgePadding, 0)) : 0;
}

/** A dated banner shows on whole days, the first and the last included; without a last day, never. */
export function filterBannerSlider(
  { active, useStamp, startStamp, endStamp }: BannerImage,
  convertServerDate: (date: Date) => Date,
  now = Date.now(),
): boolean {
  if (!active || !useStamp) return active;
  const dayOf = (stamp: string | null) => convertServerDate(parseDate(stamp) ?? new Date(stamp || 0));
  const isStarted = dayOf(startStamp).setHours(0, 0, 0, 0) <= now;
  return isStarted && now < dayOf(endStamp).setHours(23, 59, 59, 0);
}
