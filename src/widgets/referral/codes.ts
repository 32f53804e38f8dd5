/*
 * Names the tabs, the invitation statuses and the columns of both lists in one place, so that the
 * widget's other modules share the same values.
 */
import { codeTable } from "#registry/codeTable";

export const WidgetReferralTabType = {
  INVITE_PLAYERS: "invite-players",
  INVITED_PLAYERS: "invited-players",
  PAYOUTS: "payouts",
} as const;

/** "All" is only a choice of the filter; the server knows the numbers. */
const statuses = { ALL: "All", INVITED: 0, REGISTERED: 1, DECLINED: 2 } as const;

export const WidgetReferralInvitedUserStatusType = { ...statuses, ...codeTable("st", statuses) };

/**
 * The string is the filter's "All", the numbers are statuses. INVITED is 0, so a truthiness test
 * would mistake it for no status.
 */
export type InvitationStatus = string | number;

export const WidgetReferralInvitedPlayersColumnType = {
  NAME: "name",
  EMAIL: "email",
  INVITE_CREATED_DATE: "inviteCreatedDate",
  STATUS: "status",
  REFERRAL_REGISTERED_DATE: "referralRegisteredDate",
  NICKNAME: "nickname",
  ACTION: "action",
} as const;

export const WidgetReferralPayoutsColumnType = {
  ID: "id",
  DATE: "date",
  TYPE: "type",
  MONEY_TYPE: "money-type",
  REFERRAL: "referral",
  REVENUE_PERCENT: "revenue-percent",
  AMOUNT: "amount",
} as const;
