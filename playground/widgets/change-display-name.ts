/*
 * Describes the display name demo, shown either as a popup or through explicit entries.
 */
import type { WidgetDemo } from "../client/demo";

/**
 * Two entries need different keys, "a" and "b", to stand side by side.
 */
const form = (widgetKey: string) => ({ widgetKey });

export default {
  title: "Display name",
  group: "Profile",
  usable: ".poker-widget-change-display-name:not(.spinner-showed) input",
  setUps: {
    Popup: { player: "ana_nuts" },
    "Only one change": { skin: { "widget-change-display-name": { onlyOneChangeIsAvailable: true } } },
    "Form design": { entries: [form("a")] },
    "Form design, twice": { entries: [form("a"), form("b")] },
  },
  check: { refuses: "Popup", setUps: { "Form design": ".one-form input" } },
} satisfies WidgetDemo;
