/*
 * Shows the verification widget for players in different states, with its default fields, with
 * every field of the catalogue, or with a code to confirm.
 */
import { catalogue } from "#widgets/user-verification/fields";
import type { WidgetDemo } from "../client/demo";

const ready = ".poker-widget-user-verification:not(.spinner-showed)";
/**
 * A comma separates whole selectors, so each half repeats the prefix. Without it, the second would
 * match a .message anywhere, even while the spinner shows.
 */
const usable = `${ready} .upload-button, ${ready} .message`;

export default {
  title: "Verification",
  group: "Access",
  usable,
  common: { player: "OttoFolds" },
  setUps: {
    Passport: {},
    "All fields": { skin: { "widget-user-verification": { verificationFields: Object.keys(catalogue) } } },
    "With a code": {
      player: "newcomer77",
      skin: { "widget-user-verification": { use2FA: true, resendWaitTime: 3 } },
      operator: { verifiesByCode: true },
    },
    "One code a minute": {
      player: "newcomer77",
      skin: { "widget-user-verification": { use2FA: true } },
      operator: { verifiesByCode: true, secondsToNextCode: 60 },
    },
    Verified: { player: "river_mira" },
  },
  check: { refuses: "All fields", setUps: { "All fields": usable } },
} satisfies WidgetDemo;
