/*
 * Shows the support chat widget in the playground with different providers. A set-up picks its
 * provider through the widget's config or through the operator's options, while the buttons send
 * messages to the widget through the client.
 */
import type { Client, SetUp, WidgetDemo } from "../client/demo";

/**
 * Builds a set-up that differs only in its provider: service("tawk") gives { config: {
 * "widget-support-chat": { provider: "tawk" } } }.
 */
const service = (provider: string): SetUp => ({ config: { "widget-support-chat": { provider } } });

/**
 * Returns a function, so nothing is sent until a button's handler gets its client. Without an
 * argument, as for "open", data stays undefined.
 */
const tell = (type: string, data?: unknown) => (client: Client) =>
  client.send(type, { widgetType: "support-chat", data });

export default {
  title: "Support chat",
  group: "Help",
  usable: ".WidgetSupportChatRootContainer:not(.spinner-showed)",
  shipped: "script#ze-snippet",
  common: {
    skin: {
      "widget-support-chat": {
        livechat168AppUrl: "https://app.chat168.example/",
        livechat168EmbedUrl: "https://embed.chat168.example/",
      },
    },
  },
  setUps: {
    "Zendesk classic": {},
    "Zendesk messenger": { operator: { customOptions: { isZendeskWebWidgetClassic: false } } },
    Freshdesk: service("freshdesk"),
    Facebook: service("facebook"),
    LiveChat: service("livechat"),
    "LiveChat 168": service("livechat-168"),
    "Tawk.to": service("tawk"),
    Usedesk: service("usedesk"),
    "Unknown key": { operator: { customOptions: { zendeskWebWidgetKey: "unknown" } } },
    "No key": { operator: { customOptions: { zendeskWebWidgetKey: "" } } },
  },
  buttons: {
    Open: tell("open"),
    "Usedesk: open": tell("open-usedesk-chat"),
    "Usedesk: message": tell("send-message-usedesk-chat", "My table froze"),
    "Usedesk: fields": tell("send-additional-fields-usedesk-chat", [{ id: 1, value: "Table 12" }]),
  },
  check: { foreign: ".stand-in-chat" },
} satisfies WidgetDemo;
