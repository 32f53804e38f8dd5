/*
 * Describes the phone change demo, varying the player, the operator's delay between codes and the
 * widget's own resend wait.
 */
import type { WidgetDemo } from "../client/demo";

export default {
  title: "Change phone",
  group: "Profile",
  usable: ".poker-widget-change-phone:not(.spinner-showed) input",
  setUps: {
    "Another number": {},
    "First number": { player: "OttoFolds" },
    "One code a minute": { player: "OttoFolds", operator: { secondsToNextCode: 60 } },
    "No country list, short wait": {
      skin: { "widget-change-phone": { useCountySelector: false, resendWaitTime: 5 } },
    },
  },
} satisfies WidgetDemo;
