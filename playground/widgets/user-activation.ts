/*
 * Shows the activation of a newcomer who isn't logged in, by code or by e-mail. Once the widget
 * reports success, the demo logs the player in and opens the cashier.
 */
import type { WidgetDemo } from "../client/demo";

export default {
  title: "Activation",
  group: "Access",
  usable: ".poker-widget-user-activation:not(.spinner-showed) .description",
  common: {
    player: null,
    config: { nick: "newcomer77" },
    skin: { "widget-user-activation": { resendWaitTime: 5 } },
  },
  setUps: {
    "By code": {},
    "By e-mail": { operator: { lobbyOptions: { userActivationType: "email" } } },
    "One code a minute": { operator: { secondsToNextCode: 60 } },
  },
  answers: {
    "on-user-activated": (client, _, { config }) => {
      // A missing nick would become the text "undefined" here.
      client.logIn(String(config?.nick));
      client.open("cashier");
    },
  },
} satisfies WidgetDemo;
