/*
 * Describes the avatar demo, whose set-ups vary the player, the opening tab, operator approval and
 * a club, with checks for what three of them should show.
 */
import type { WidgetDemo } from "../client/demo";

/**
 * Serves both config and skin, which key their settings by widget in the same way.
 */
const settings = (values: object) => ({ "widget-change-avatar": values });

export default {
  title: "Avatar",
  group: "Profile",
  usable: ".poker-widget-change-avatar:not(.spinner-showed) .upload-button",
  setUps: {
    Player: { player: "expat_finn" },
    "With generated ones": {
      player: "ana_nuts",
      config: settings({ aiAvatars: true, defaultPage: "ai-avatars" }),
    },
    "Tab icons": {
      player: "expat_finn",
      config: settings({ defaultPage: "my-avatars" }),
      skin: settings({ changeAvatarDisplayIconWithTab: true }),
    },
    "Uploads need approval": { operator: { approvesAvatars: true } },
    "Presets only": { player: "lena.queen" },
    "Club logo": { config: { clubId: 31 } },
  },
  check: {
    setUps: {
      "With generated ones": "textarea",
      "Tab icons": ".my-avatar",
      "Presets only": ".predefined-avatar",
    },
  },
} satisfies WidgetDemo;
