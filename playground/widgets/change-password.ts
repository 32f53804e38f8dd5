/*
 * Describes the password form demo, once as usual and once with its title and placeholders shown.
 */
import type { WidgetDemo } from "../client/demo";

export default {
  title: "Password",
  group: "Profile",
  usable: ".one-form input",
  setUps: {
    Usual: {},
    "With title and hints": {
      skin: { "widget-change-password": { hideTitle: false, usePlaceholder: true } },
    },
  },
  check: { refuses: "Usual" },
} satisfies WidgetDemo;
