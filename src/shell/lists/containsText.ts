import { foldText } from "#services/formats/foldText";

/** The parts of a Persian compound stand joined, apart, or with a mark between them that has no width. */
const GAPS = /(\p{Script=Arabic})[\s\u200c]+(?=\p{Script=Arabic}|$)/gu;

/** Arabic keyboards have other letters for the Persian "ی" and "ک". */
const foldPersian = (text: string) =>
  foldText(text).replace(GAPS, "$1").replace(/[يى]/g, "ی").replaceAll("ك", "ک");

/** Whether a search finds a title, by any part of it. An empty search finds all. */
export const containsText = (title: string, search: string): boolean =>
  foldPersian(title).includes(foldPersian(search));
