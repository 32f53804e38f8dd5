/*
 * Prepares what a widget page needs to start, namely its address, configuration and theme key, and
 * then plays the host that answers its messages. A Start describes the opening; answerWidget takes
 * the same Start again when the page reports that it is ready.
 */
import * as ThemeKey from "#registry/codes/ThemeKey";
import * as WidgetMessageType from "#registry/WidgetMessageType";
import { outsideAddress } from "../origins";
import type { Client, SetUp, WidgetDemo } from "./demo";
import type { Frame } from "./devices";
import type { Command } from "./host";
import { widgets } from "./widgets";

/** How the native client opens the widget page. */
export interface Start {
  widgetType: string;
  setUp: SetUp;
  /** Without one the widgets serve a guest. */
  player?: { id: number; token: string };
  locale?: string;
  frame?: Frame;
  /** The page's own when left out. */
  theme?: string;
}

export const USUAL_PLAYER = "river_mira";

export function pageAddress({ widgetType, frame = "desktop" }: Start) {
  return `/index.html?${new URLSearchParams({ widgetType, widgetKey: "0", design: frame })}`;
}

/** The configuration that the page asks its host for. */
export function hostConfig({ setUp, player, locale = "en", frame }: Start, origin: string) {
  // A guest gets an empty token and the id 0. The set-up's own config is spread last, so it can
  // replace any value above it.
  return {
    auth: player?.token ?? "",
    playerId: player?.id ?? 0,
    webApiUrl: `${origin}/api`,
    locale,
    design: frame === "phone" ? "phone" : "desktop",
    ...setUp.config,
  };
}

export function fillAddresses(setUp: SetUp, origin: string): SetUp {
  // Replacing in the JSON text reaches placeholders at any depth and leaves the given set-up
  // untouched, but only values that JSON can hold survive.
  const text = JSON.stringify(setUp);
  return JSON.parse(
    text.replaceAll("{api}", `${origin}/api`).replaceAll("{outside}", outsideAddress(origin)),
  );
}

export function themeKey(theme: string, frame: Frame = "desktop"): string {
  // For example, "blue_white" on a phone gives UI_PHONE_BLUE_WHITE; every other frame counts as a
  // tablet. A name that ThemeKey lacks is returned as it is.
  const name = `UI_${frame === "phone" ? "PHONE" : "TABLET"}_${theme.toUpperCase()}`;
  return (ThemeKey as Record<string, string>)[name] ?? name;
}

const openCashier = (defaultPage: string) => (client: Client) =>
  client.open("cashier", { config: { "widget-cashier": { defaultPage } } });

/** Where the client leads a player, whichever widget asks for it. */
const usualAnswers: NonNullable<WidgetDemo["answers"]> = {
  [WidgetMessageType.ADD_MONEY]: openCashier("deposit"),
  [WidgetMessageType.OPEN_DEPOSIT_WINDOW]: openCashier("deposit"),
  [WidgetMessageType.OPEN_CASHOUT_WINDOW]: openCashier("cashout"),
  [WidgetMessageType.SHOW_ENABLE_TFA]: (client) => client.open("tfa-settings"),
  [WidgetMessageType.SHOW_REGISTRATION]: (client) => client.open("registration-form", { player: null }),
  [WidgetMessageType.SHOW_VERIFICATION]: (client) => client.open("user-verification"),
};

/** What the client does for this widget. Theme and properties are no settings: they follow "on-ready". */
export async function answerWidget(client: Client, start: Start, { type, data }: Omit<Command, "url">) {
  const { widgetType, setUp, theme, frame } = start;
  if (type === WidgetMessageType.ON_READY) {
    // Properties go out before the theme, each send being awaited.
    if (setUp.props) {
      await client.send(WidgetMessageType.SET_PROPS, {
        widgetType,
        widgetKey: "0",
        widgetProps: setUp.props,
      });
    }
    if (theme)
      await client.send(WidgetMessageType.CHANGE_THEME, { data: { themeKey: themeKey(theme, frame) } });
  }
  // The widget's own answer wins over the usual one. A message that neither knows is ignored.
  const answer = widgets[widgetType]?.answers?.[type] ?? usualAnswers[type];
  await answer?.(client, data, setUp);
}

export async function askOperator(origin: string, path: string, token = ""): Promise<unknown> {
  const url = new URL(`/api/${path}`, origin);
  if (token) url.searchParams.set("auth", token);
  // The status is not looked at: an error with a JSON body resolves like a success, and a body
  // that is not JSON rejects.
  return (await fetch(url)).json();
}
