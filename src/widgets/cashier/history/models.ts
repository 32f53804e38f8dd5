import * as ModelType from "#registry/ModelType";
import type { Transaction } from "#web-api/paymentRecords";
import type { PageInfo } from "#web-api/replyDocument";
import type { TransactionId } from "../data/models";
import { NO_CHOICE } from "../settings";
import { tabModel } from "../tab/models";

export class PokerWidgetCashierHistoryScreenModel extends tabModel(
  ModelType.POKER_WIDGET_CASHIER_HISTORY_SCREEN_MODEL,
  {
    /** Those that the filter offers. */
    historyMoneyTypes: [] as number[],
    /** The empty text stands for all. */
    moneyType: null as number | "" | null,
    transactionType: null as string | number | null,
    startDate: null as Date | null,
    endDate: null as Date | null,
    minDate: null as Date | null,
    /** There may be transactions that the filters, or the usual dates, leave out. */
    isNarrowed: false,
    pageInfo: null as PageInfo | null,
    /** By number; only the page that came last. */
    pages: null as Record<number, Transaction[]> | null,
    /** From 1; 0 while there is none. */
    activePage: 0,
    activePageRequested: false,
    sortField: NO_CHOICE as string | number,
    sortOrder: NO_CHOICE as string | number,

    // On a phone
    /** What a closed row shows. */
    currentColumn: null as string | null,
    filterVisible: false,
    expandedAccordionItems: [] as TransactionId[],
  },
) {
  addExpandedAccordionItem(id: TransactionId): void {
    this.setExpandedAccordionItems([...this.getExpandedAccordionItems(), id]);
  }

  removeExpandedAccordionItem(id: TransactionId): void {
    this.setExpandedAccordionItems(this.getExpandedAccordionItems().filter((other) => other !== id));
  }

  toggleExpandedAccordionAccordionItem(id: TransactionId): void {
    if (this.getExpandedAccordionItems().includes(id)) this.removeExpandedAccordionItem(id);
    else this.addExpandedAccordionItem(id);
  }
}
