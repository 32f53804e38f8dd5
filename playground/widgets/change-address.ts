/*
 * Describes the address form demo with empty, foreign and filled records, the last also with
 * editing of filled fields allowed.
 */
import type { WidgetDemo } from "../client/demo";

export default {
  title: "Address",
  group: "Profile",
  usable: ".poker-widget-change-address:not(.spinner-showed) input",
  setUps: {
    "Empty record": { player: "ana_nuts" },
    "Foreign number": { player: "expat_finn" },
    Filled: {},
    "Filled and editable": { skin: { "widget-change-address": { allowEditingOfFilledFields: true } } },
  },
  check: { refuses: "Empty record" },
} satisfies WidgetDemo;
