/*
 * Describes the password recovery demo, which runs without a player in all set-ups through common.
 */
import type { WidgetDemo } from "../client/demo";

/**
 * Shared by the three phone set-ups. "By e-mail" leaves it out and so keeps the widget's own
 * settings.
 */
const byPhone = { "widget-forgot-password": { passwordRestoreType: "phone", resendWaitTime: 3 } };

export default {
  title: "Forgot password",
  group: "Access",
  usable: ".poker-widget-forgot-password:not(.spinner-showed) input",
  common: { player: null },
  setUps: {
    "By phone": { skin: byPhone },
    "By e-mail": {},
    "One code a minute": { skin: byPhone, operator: { secondsToNextCode: 60 } },
    "Must change it": {
      skin: byPhone,
      config: { "widget-forgot-password": { mode: 1, nick: "river_mira" } },
    },
  },
  check: { refuses: "By phone", setUps: { "By e-mail": ".email-type input" } },
} satisfies WidgetDemo;
