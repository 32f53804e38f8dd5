/*
 * Describes the referral demo: campaigns, sharing, and tabs opened first through skin settings.
 */
import type { WidgetDemo } from "../client/demo";

/** The settings belong to each open widget; the native client's has the key 0. */
const skinWith = (settings: Record<string, unknown>) => ({ "widget-referral--0": settings });

/**
 * Used with and without campaigns, so sharing can be compared in both.
 */
const sharing = skinWith({ fbSharing: true, waSharing: true });

/**
 * Matches a row in either layout, table or list, so the checks do not depend on which one is
 * drawn.
 */
const row = ".referral-table :is(.Table__body_row, .list-row)";

export default {
  title: "Refer a friend",
  group: "Promotions",
  usable: `.referral-form input, ${row}, .referral-message_info`,
  setUps: {
    Campaigns: {},
    "Share buttons": { skin: sharing },
    "Friends first": { skin: skinWith({ defaultPage: "invited-players" }) },
    "Payouts first": { skin: skinWith({ defaultPage: "payouts" }) },
    "No campaigns": { player: "newcomer77", skin: sharing },
  },
  check: {
    setUps: {
      "Friends first": row,
      "Payouts first": row,
      "No campaigns": ".referral-message_info",
    },
  },
} satisfies WidgetDemo;
