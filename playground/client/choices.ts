import * as WidgetType from "#registry/WidgetType";
import type { SetUp } from "./demo";
import type { Frame } from "./devices";
import { USUAL_PLAYER } from "./start";
import { findSetUp, setUpNames } from "./widgets";

export const frames: Frame[] = ["phone", "tablet", "desktop"];
export const themes = { black: "Black", blue: "Blue", blue_white: "Blue-white" };
export const locales = {
  en: "English",
  ru: "Русский",
  it: "Italiano",
  de: "Deutsch",
  cs: "Čeština",
  pt: "Português",
  he: "Right to left",
};

/** What the client shows. The page's address holds it, so that a link opens the same view. */
export interface Choices {
  widget: string;
  /** Empty for the widget's first. */
  setUp: string;
  /** A player's nick, or "guest". */
  player: string;
  theme: string;
  locale: string;
  frame: Frame;
  /** "1": the device lies on its side. */
  landscape: string;
  /** "1": the framed page alone, for screenshots. */
  bare: string;
}

const defaults: Choices = {
  widget: WidgetType.CASHIER,
  setUp: "",
  player: USUAL_PLAYER,
  theme: "black",
  locale: "en",
  frame: "phone",
  landscape: "",
  bare: "",
};

export function readChoices(): Choices {
  const asked: Partial<Choices> = Object.fromEntries(new URLSearchParams(location.search));
  const { widget, setUp } = { ...defaults, ...asked };
  return { ...defaults, ...chooseSetUp(widget, setUp), ...asked, setUp: chooseSetUp(widget, setUp).setUp };
}

/** The player whom the address names. */
export function readLoggedIn(): string | undefined {
  const player = new URLSearchParams(location.search).get("player");
  return player && player !== "guest" ? player : undefined;
}

/** Whoever has logged in opens the widget, unless it is one for guests, or a set-up with its own player is asked for. */
export function chooseSetUp(widget: string, name = "", changes: SetUp = {}, loggedIn?: string) {
  const setUp = setUpNames(widget).includes(name) ? name : "";
  const { player } = findSetUp(widget, setUp || undefined, changes);
  if (player === null) return { widget, setUp, player: "guest" };
  const asked = setUp ? player : changes.player;
  return { widget, setUp, player: asked ?? loggedIn ?? player ?? USUAL_PLAYER };
}

export function writeChoices(choices: Choices) {
  const usual = { ...defaults, player: chooseSetUp(choices.widget, choices.setUp).player };
  const changed = Object.entries(choices).filter(([name, value]) => value !== usual[name as keyof Choices]);
  const query = new URLSearchParams(changed);
  const address = query.size ? `?${query}` : location.pathname;
  const { widget, setUp } = readChoices();
  // Back leads to what was open before, not through its themes and languages.
  if (widget === choices.widget && setUp === choices.setUp) history.replaceState(null, "", address);
  else history.pushState(null, "", address);
}
