/*
 * Shows the confirmation of protected operations for players with different methods, one set-up
 * allowing every operation code and another shortening the wait for a code.
 */
import * as TfaOperationType from "#registry/codes/TfaOperationType";
import type { WidgetDemo } from "../client/demo";

/**
 * Also the check for "No method yet", so a change here alters both.
 */
const usable = ".pw-tfa-operations:not(.spinner-showed) .pw-ta-button";

export default {
  title: "Protected operations",
  group: "Access",
  usable,
  setUps: {
    "By SMS, all operations": {
      player: "lena.queen",
      skin: { "widget-tfa-operations": { allowedOperations: Object.values(TfaOperationType) } },
    },
    "By e-mail, short wait": { player: "ines_allin", operator: { secondsToNextCode: 3 } },
    "By app": { player: "TightTomas" },
    "No method yet": {},
  },
  check: { setUps: { "No method yet": usable } },
} satisfies WidgetDemo;
