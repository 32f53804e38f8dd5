/** The pages of the client that a banner may lead to. The host gets any value as the server sent it. */
export const BannerDeepLinkPageType = {
  SHOW_PROMO: "showPromo",
  SHOW_TABLES: "showTables",
  SHOW_OTHER_PAGE: "showOtherPage",
  SHOW_TOURNAMENTS: "showTournaments",
  SHOW_SNG: "showSnG",
  SHOW_SPINS: "showSpins",
  SHOW_CASINO: "showCasino",
  SHOW_SPORTSBOOK: "showSportsbook",
  SHOW_CASHIER: "showCashier",
  OPEN_TABLE: "openTable",
  OPEN_TOURNAMENT: "openTournament",
  OPEN_PROMO_ITEM: "openPromoItem",
  USE_JSON: "useJson",
  SHOW_SUPPORT_CHAT: "showSupportChat",
} as const;

export const BannerRotateOrder = { SEQUENTIAL: 0, RANDOM: 1, PRIORITY: 2 } as const;
