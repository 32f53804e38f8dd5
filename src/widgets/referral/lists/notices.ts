/*
 * Gives the two lists the same nine keys for their notifications, so that code holding a list's
 * name can look up the right constant without knowing the list. The types below turn the same
 * table round: from a constant to the body that is sent with it. A further list needs an entry
 * here under its `ListName`, or the `satisfies` check fails.
 */
import * as NotificationType from "#registry/NotificationType";
import type { ListQuery } from "#shell/lists/query";
import type { ListName } from "./state";

/** What the view and the controller of each list say to each other. */
export const listNotices = {
  invitedPlayers: {
    changeSearch: NotificationType.W_REFERRAL_INVITED_PLAYERS_PAGE_CHANGE_SEARCH,
    sendSearch: NotificationType.W_REFERRAL_INVITED_PLAYERS_PAGE_SEARCH_SEND,
    changeDateStart: NotificationType.W_REFERRAL_INVITED_PLAYERS_PAGE_CHANGE_DATE_START,
    changeDateEnd: NotificationType.W_REFERRAL_INVITED_PLAYERS_PAGE_CHANGE_DATE_END,
    toggleSort: NotificationType.W_REFERRAL_INVITED_PLAYERS_PAGE_TOGGLE_SORT,
    changePage: NotificationType.W_REFERRAL_INVITED_PLAYERS_PAGE_CHANGE_ACTIVE_PAGE,
    request: NotificationType.W_REFERRAL_INVITED_PLAYERS_REQUEST,
    success: NotificationType.W_REFERRAL_INVITED_PLAYERS_SUCCESS,
    failed: NotificationType.W_REFERRAL_INVITED_PLAYERS_FAILED,
  },
  payouts: {
    changeSearch: NotificationType.W_REFERRAL_PAYOUTS_PAGE_CHANGE_SEARCH,
    sendSearch: NotificationType.W_REFERRAL_PAYOUTS_PAGE_SEARCH_SEND,
    changeDateStart: NotificationType.W_REFERRAL_PAYOUTS_PAGE_CHANGE_DATE_START,
    changeDateEnd: NotificationType.W_REFERRAL_PAYOUTS_PAGE_CHANGE_DATE_END,
    toggleSort: NotificationType.W_REFERRAL_PAYOUTS_PAGE_TOGGLE_SORT,
    changePage: NotificationType.W_REFERRAL_PAYOUTS_PAGE_CHANGE_ACTIVE_PAGE,
    request: NotificationType.W_REFERRAL_PAYOUTS_REQUEST,
    success: NotificationType.W_REFERRAL_PAYOUTS_SUCCESS,
    failed: NotificationType.W_REFERRAL_PAYOUTS_FAILED,
  },
} as const satisfies Record<ListName, object>;

/**
 * A union of both entries, so indexing it with one key gives the constants of both lists at once.
 */
type ListNotices = (typeof listNotices)[ListName];

/**
 * The keys `sendSearch`, `success` and `failed` get no body type here. A date may be null, which
 * stands for a cleared end.
 */
export type ListNoticeBodies = Record<ListNotices["changeSearch" | "toggleSort"], string> &
  Record<ListNotices["changeDateStart" | "changeDateEnd"], Date | null> &
  Record<ListNotices["changePage"], number> &
  Record<ListNotices["request"], ListQuery>;
