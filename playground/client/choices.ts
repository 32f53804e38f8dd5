import * as ThemeKey from "#registry/codes/ThemeKey";
import * as WidgetType from "#registry/WidgetType";
import type { Frame } from "./start";

export const frames: Frame[] = ["phone", "tablet", "desktop"];
export const themes = { black: "Black", blue: "Blue", blue_white: "Blue-white" };
export const locales = {
  en: "English",
  ru: "Русский",
  it: "Italiano",
  de: "Deutsch",
  cs: "Čeština",
  pt: "Português",
};

/** What the client shows. The page's address holds it, so that a link opens the same view. */
export interface Choices {
  widget: string;
  /** A player's nick, or "guest". */
  player: string;
  theme: string;
  locale: string;
  frame: Frame;
  /** "1": the framed page alone, for screenshots. */
  bare: string;
}

const defaults: Choices = {
  widget: WidgetType.CHANGE_PHONE,
  player: "river_mira",
  theme: "black",
  locale: "en",
  frame: "phone",
  bare: "",
};

export function readChoices(): Choices {
  return { ...defaults, ...Object.fromEntries(new URLSearchParams(location.search)) };
}

export function writeChoices(choices: Choices) {
  const changed = Object.entries(choices).filter(
    ([name, value]) => value !== defaults[name as keyof Choices],
  );
  const query = new URLSearchParams(changed);
  history.replaceState(null, "", query.size ? `?${query}` : location.pathname);
}

export function themeKey({ theme, frame }: Choices): string {
  const name = `UI_${frame === "phone" ? "PHONE" : "TABLET"}_${theme.toUpperCase()}`;
  return (ThemeKey as Record<string, string>)[name] ?? name;
}
