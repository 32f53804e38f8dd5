/*
 * Describes the limits demo, whose usable selector waits for the view to drop its spinner class.
 */
import type { WidgetDemo } from "../client/demo";

export default {
  title: "Limits (stand-in root)",
  group: "Help",
  usable: ".limits:not(.spinner-showed) input",
  shipped: null,
  common: { skin: { supportResponsibleGaming: true } },
  setUps: { Player: {}, Guest: { player: null } },
} satisfies WidgetDemo;
