/*
 * Holds one row for each plain cashier tab and derives the lookups around it: the row of a tab,
 * the plain tab behind a frame variant, and the view that belongs to either. The `tabs` table is
 * the single source, and `rows`, `toPlainTab` and `pages` all read from it, so a new row or frame
 * reaches them without further change. Deposit and cashout take their notices from `../twins`,
 * while the other rows spell theirs out.
 */
import type { FlagOf } from "#framework/requests/calls";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import type { PokerWidgetCommonModel } from "#shell/client/PokerWidgetCommonModel";
import { cashout, deposit } from "../twins";
import { CashierTab } from "../vocabulary";

interface TabNotices {
  /** From its view. */
  shown: string;
  unmounted: string;
  /** From the host's buttons; a tab without a main action has no `ok`. */
  refresh: string;
  ok?: string;
}

interface TabRow {
  /** The key of its view. */
  page: string;
  permission: FlagOf<PokerWidgetCommonModel>;
  notices: TabNotices;
  /** The tab that takes its place while the setting is on. */
  frame?: { tab: CashierTab; setting: string };
}

const tabs: Record<string, TabRow> = {
  [CashierTab.STATUS]: {
    page: "PokerWidgetCashierStatusContainer",
    permission: "systemCashierStatusShow",
    notices: {
      shown: NotificationType.PW_CASHIER_STATUS_SHOWN,
      unmounted: NotificationType.W_CASHIER_TAB_STATUS_UNMOUNTED,
      refresh: NotificationType.PW_CASHIER_STATUS_REFRESH,
    },
  },
  [CashierTab.DEPOSIT]: {
    page: "PokerWidgetCashierDepositContainer",
    permission: "systemCashierDepositShow",
    notices: deposit.notices,
    frame: { tab: CashierTab.DEPOSIT_IFRAME, setting: ParamType.openDepositInIFrame },
  },
  [CashierTab.CASHOUT]: {
    page: "PokerWidgetCashierCashoutContainer",
    permission: "systemCashierCashoutShow",
    notices: cashout.notices,
    frame: { tab: CashierTab.CASHOUT_IFRAME, setting: ParamType.openCashoutInIFrame },
  },
  [CashierTab.TRANSFER]: {
    page: "PokerWidgetCashierTransferContainer",
    permission: "systemCashierTransferShow",
    notices: {
      shown: NotificationType.PW_CASHIER_TRANSFER_SHOWN,
      unmounted: NotificationType.W_CASHIER_TAB_TRANSFER_UNMOUNTED,
      refresh: NotificationType.PW_CASHIER_TRANSFER_REFRESH,
      ok: NotificationType.PW_CASHIER_TRANSFER_OK,
    },
  },
  [CashierTab.EXCHANGE]: {
    page: "PokerWidgetCashierExchangeContainer",
    permission: "systemCashierExchangeShow",
    notices: {
      shown: NotificationType.PW_CASHIER_EXCHANGE_SHOWN,
      unmounted: NotificationType.W_CASHIER_TAB_EXCHANGE_UNMOUNTED,
      refresh: NotificationType.PW_CASHIER_EXCHANGE_REFRESH,
      ok: NotificationType.PW_CASHIER_EXCHANGE_OK,
    },
    frame: { tab: CashierTab.EXCHANGE_IFRAME, setting: ParamType.openCashierExchangeInIFrame },
  },
  [CashierTab.HISTORY]: {
    page: "PokerWidgetCashierHistoryContainer",
    permission: "systemCashierHistoryShow",
    notices: {
      shown: NotificationType.PW_CASHIER_HISTORY_SHOWN,
      unmounted: NotificationType.W_CASHIER_TAB_HISTORY_UNMOUNTED,
      refresh: NotificationType.PW_CASHIER_HISTORY_REFRESH,
    },
    frame: { tab: CashierTab.HISTORY_IFRAME, setting: ParamType.openCashierHistoryInIFrame },
  },
  [CashierTab.REDEEM_CODES]: {
    page: "PokerWidgetRedeemCodesContainer",
    permission: "systemCashierRedeemCodesShow",
    notices: {
      shown: NotificationType.PW_CASHIER_REDEEM_CODES_SHOWN,
      unmounted: NotificationType.W_CASHIER_TAB_REDEEM_CODES_UNMOUNTED,
      refresh: NotificationType.PW_CASHIER_REDEEM_CODES_REFRESH,
      ok: NotificationType.PW_CASHIER_REDEEM_CODES_OK,
    },
  },
};

/**
 * A Map takes `null` as a key, so a caller without a current tab simply gets undefined. It also
 * finds nothing for names such as "constructor", which a lookup on the plain object would inherit.
 */
const rows = new Map<string | null, TabRow>(Object.entries(tabs));

/** A frame variant has no row, and so no notices: the operator's page looks after itself. */
export const findTab = (tab: string | null): TabRow | undefined => rows.get(tab);

/** "deposit" for "deposit-iframe"; any other tab stands for itself. */
export function toPlainTab(tab: string): string {
  // Searches the rows for the one whose frame carries this name. A plain or unknown tab matches no
  // frame and comes back unchanged, so calling this twice does no harm.
  return Object.keys(tabs).find((plain) => findTab(plain)?.frame?.tab === tab) ?? tab;
}

/**
 * One view serves the frame variants of deposit, cashout, exchange and history.
 */
const FRAME_PAGE = "PokerWidgetCashierPaymentIFrameContainer";

/**
 * Gives the view for a tab, frame variants included. A row with a frame yields two entries: the
 * deposit tab leads to its own container and its iframe variant to `FRAME_PAGE`. A row without
 * one, such as transfer, yields just the first.
 */
export const pages: Record<string, string> = Object.fromEntries(
  Object.entries(tabs).flatMap(([tab, { page, frame }]) => [
    [tab, page],
    ...(frame ? [[frame.tab, FRAME_PAGE]] : []),
  ]),
);
