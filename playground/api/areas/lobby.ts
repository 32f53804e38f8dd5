/*
 * Serves the player levels and the options the lobby starts with. Both are fixed, apart from the
 * server addresses and what the operator's choices replace.
 */
import type { Routes } from "../call";
import { resource } from "../documents";

/**
 * The ranges join without a gap: each level starts at the amount where the one before it ends.
 */
const levels = [
  { id: 1, level: "Deckhand", amountFrom: 0, amountTo: 500 },
  { id: 2, level: "Helmsman", amountFrom: 500, amountTo: 2500 },
  { id: "captain", level: "Captain", amountFrom: 2500, amountTo: 10_000 },
];

/**
 * The choices come in at two depths. lobbyOptions can replace the activation type, but a
 * customOptions inside it would be lost, since that key is written afterwards. Single custom
 * options are replaced through choices.customOptions, which is spread last.
 */
export const lobbyRoutes: Routes = {
  "GET levels": () => ({ data: levels.map(({ id, ...level }) => resource("level", id, level)) }),

  "GET lobby/options": ({ origin, outside, operator: { choices } }) => ({
    data: resource("lobby-options", 1, {
      userActivationType: "phone",
      ...choices.lobbyOptions,
      customOptions: {
        termsUseUrl: `${outside}/pages/terms`,
        depositUrl: `${outside}/pages/deposit`,
        withdrawalUrl: `${outside}/pages/withdrawal`,
        historyUrl: `${outside}/pages/history`,
        exchangeTabUrl: `${outside}/pages/exchange`,
        referralCampaignAccessUrl: `${outside}/pages/referrals?from=client&lang=en`,
        bamboraCashierEnvironment: "test",
        symfonyApiUrl: `${origin}/api/monitoring`,
        zendeskWebWidgetKey: "harbour-poker",
        freshdeskWebWidgetHost: "https://chat.freshdesk.example",
        freshdeskWebWidgetToken: "fresh-token",
        freshdeskWebWidgetWidgetUuid: "fresh-widget",
        facebookChatWebWidgetKey: "100200300",
        livechatWebWidgetKey: "4005006",
        liveChat168WebWidgetKey: "web-168",
        tawkToPropertyId: "harbour",
        usedeskWebWidgetKey: "700_800",
        clientTrustedHosts: [],
        ...choices.customOptions,
      },
    }),
  }),
};
