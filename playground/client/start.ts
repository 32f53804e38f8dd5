import * as WidgetType from "#registry/WidgetType";

export type Frame = "phone" | "tablet" | "desktop";

/** How the native client opens the widget page. */
export interface Start {
  widgetType: string;
  /** Name, id and token; without them the widgets serve a guest. */
  player?: { id: number; token: string };
  locale?: string;
  frame?: Frame;
  /** Settings of single widgets by "widget-<type>", or any other the host may give. */
  config?: Record<string, unknown>;
}

/** Widgets that show one thing out of many: the one they show at first. */
const widgetSettings: Record<string, object> = {
  [WidgetType.PROMO]: { promoId: 1 },
  [WidgetType.CASINO_GAME]: { gameId: 1, currency: "EUR" },
  [WidgetType.BANNER]: { bannerPlaceId: 4 },
};

export function pageAddress({ widgetType, frame = "desktop" }: Start) {
  return `/index.html?${new URLSearchParams({ widgetType, widgetKey: "0", design: frame })}`;
}

/** The configuration that the page asks its host for. */
export function hostConfig({ widgetType, player, locale = "en", frame, config }: Start, origin: string) {
  return {
    auth: player?.token ?? "",
    playerId: player?.id ?? 0,
    webApiUrl: `${origin}/api`,
    locale,
    design: frame === "phone" ? "phone" : "desktop",
    [`widget-${widgetType}`]: widgetSettings[widgetType] ?? {},
    ...config,
  };
}
