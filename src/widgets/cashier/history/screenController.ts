/*
 * Turns the player's choices into a query for one page of transactions and shows the reply if it
 * still fits. The screen model holds the state: handlers change it, then the query is rebuilt from
 * it and sent as a notice. The same rebuilt query tells a current reply from a late one, so
 * whatever shapes the query has to live in the model or in the parameters. A changed filter leads
 * back to page 1, while plain sorting stays on the page. Filters are also stored, and the first
 * page can't be asked for until they have been read back into the model.
 */
import { debounce, mapValues } from "es-toolkit";
import { deepEqual } from "#framework/utils";
import { nextSorting, type Sorting } from "#kit/logic/table";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ControllerType from "#registry/ControllerType";
import * as FilterStorageKey from "#registry/codes/FilterStorageKey";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import { amounts } from "#services/currencies/amounts";
import { daysEqual, startOfDay } from "#services/helper/days";
import { Questions } from "#shell/host/Questions";
import { completeRange, type DateRange, moveRangeEnd, type RangeEnd } from "#shell/lists/dateRange";
import {
  type ListQuery,
  sortingInForce,
  toDateConditions,
  toFilterText,
  toSortText,
  transactionSortNames,
} from "#shell/lists/query";
import { StoredFilters } from "#shell/lists/StoredFilters";
import type { Transaction } from "#web-api/paymentRecords";
import type { HistoryQuery } from "../data/models";
import type { HistoryPage } from "../data/TransactionRequests";
import { NO_CHOICE } from "../settings";
import { accountNeeds } from "../tab/needs";
import { PokerWidgetCashierTabScreenBaseController } from "../tab/screenController";
import { CashierTab } from "../vocabulary";
import { chooseMoneyType, getEarliestDay, getTransactionCodes, hasHistory, mergeTransaction } from "./rules";

export interface DateChange {
  date?: Date | null;
  /** The device's own input reports every step on the way to a date. */
  useNativeInput?: boolean;
}

/**
 * Used both to fill the open ends of the range and to judge whether the range is narrowed, so the
 * two agree on what is usual.
 */
const DEFAULT_DAYS = 30;

/** Each sends a shown history back to its first page. New exchange rates and details of the player don't. */
const freshData = [
  NotificationType.WA_GET_CURRENCIES_SUCCESS,
  NotificationType.WA_GET_LOBBY_OPTIONS_SUCCESS,
  NotificationType.PW_CURRENCIES_CHANGED,
];

/** The player's transactions: filters, sorting, pages, details and cancelling. */
export class PokerWidgetCashierHistoryScreenController extends PokerWidgetCashierTabScreenBaseController {
  private readonly stored = new StoredFilters(this, {
    startDate: FilterStorageKey.PW_CASHIER_HISTORY_START_DATE,
    endDate: FilterStorageKey.PW_CASHIER_HISTORY_END_DATE,
  });

  /** Until then the last day is today, also after midnight. */
  private hasChosenEnd = false;

  private readonly questions = new Questions(this);

  /**
   * Each further step restarts the wait, and the last date given is the one that settles. The
   * parameter is in seconds and debounce takes milliseconds, so 1.5 becomes 1500. It is read once,
   * when the controller is built.
   */
  private readonly settleDateSoon = debounce(
    (end: RangeEnd, date: Date) => this.settleDate(end, date),
    this.getScopeParam(ParamType.debounceHistoryFilterChangeDelay) * 1000,
  );

  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_CASHIER_HISTORY_SCREEN_CONTROLLER, CashierTab.HISTORY);
    for (const notice of freshData) {
      this.setWidgetsScopeNoteHandler(notice, () => {
        // Before the screen is ready, onDataReady asks for the first page, so these notices have
        // nothing to renew yet.
        if (this.screenModel.getScreenReady() && this.prerequisites.areThere()) this.showFirstPage();
      });
    }
    this.listenToFilters();
    this.listenToSorting();
    this.listenToRows();
  }

  private listenToFilters(): void {
    this.addScopeHandler(NotificationType.PW_CASHIER_HISTORY_CHANGE_MONEY_TYPE, (value) => {
      // The empty text has to bypass the parsing, which would make NaN of it; "12" becomes 12.
      const moneyType = value === "" ? value : Number.parseInt(value, 10);
      this.screenModel.setMoneyType(moneyType);
      this.stored.write(FilterStorageKey.PW_CASHIER_HISTORY_MONEY_TYPE, moneyType);
      this.filterChanged();
    });
    this.addScopeHandler(NotificationType.PW_CASHIER_HISTORY_CHANGE_TRANSACTION_TYPE, (type) => {
      this.screenModel.setTransactionType(type);
      this.stored.write(FilterStorageKey.PW_CASHIER_HISTORY_TRANSACTION_TYPE, type);
      this.filterChanged();
    });
    this.addScopeHandler(NotificationType.PW_CASHIER_HISTORY_CHANGE_START_DATE, (change) =>
      this.changeDate("startDate", change),
    );
    this.addScopeHandler(NotificationType.PW_CASHIER_HISTORY_CHANGE_END_DATE, (change) =>
      this.changeDate("endDate", change),
    );
    this.addScopeHandler(NotificationType.PW_CASHIER_HISTORY_TOGGLE_FILTER_VISIBILITY, () =>
      this.screenModel.setFilterVisible(!this.screenModel.getFilterVisible()),
    );
  }

  private listenToSorting(): void {
    this.addScopeHandler(NotificationType.PW_CASHIER_HISTORY_TOGGLE_SORT_FIELD, (column) =>
      this.changeSorting(nextSorting(this.screenModel.fields, column ?? NO_CHOICE)),
    );
    this.addScopeHandler(NotificationType.PW_CASHIER_HISTORY_CHANGE_SORT_FIELD, (field) =>
      this.changeSorting({ sortField: field ?? NO_CHOICE }),
    );
    this.addScopeHandler(NotificationType.PW_CASHIER_HISTORY_CHANGE_SORT_ORDER, (order) =>
      this.changeSorting({ sortOrder: order ?? NO_CHOICE }),
    );
    this.addScopeHandler(NotificationType.PW_CASHIER_HISTORY_CHANGE_HISTORY_COLUMN, (column) => {
      // The chosen column is also what the rows are sorted by. Unlike the other sorting notices,
      // this one goes back to page 1.
      this.screenModel.update({ currentColumn: column, sortField: column });
      this.filterChanged();
    });
  }

  private listenToRows(): void {
    this.addScopeHandler(NotificationType.PW_CASHIER_HISTORY_CHANGE_PAGE, (page) => this.setActivePage(page));
    this.addScopeHandler(NotificationType.PW_CASHIER_HISTORY_SUCCESS, ({ data, requestData }) => {
      // Done for late replies as well, since the list of running requests may have changed with
      // any of them.
      this.checkActivePageRequested();
      // A reply to an earlier filter, sorting or page is dropped here; otherwise a slow one could
      // overwrite the rows of a newer query.
      if (this.isCurrent(requestData)) this.showPage(data);
    });
    this.addScopeHandler(NotificationType.PW_CASHIER_HISTORY_FAILED, ({ requestData }) => {
      if (this.isCurrent(requestData)) this.checkScreenReady(true);
      this.checkActivePageRequested();
    });
    this.addScopeHandler(NotificationType.PW_CASHIER_HISTORY_TOGGLE_ACCORDION_ITEM, (id) =>
      this.screenModel.toggleExpandedAccordionAccordionItem(id),
    );
    this.addScopeHandler(NotificationType.PW_CASHIER_HISTORY_SHOW_TRANSACTION_INFO, (row) =>
      this.showTransactionInfo(row),
    );
    this.addScopeHandler(NotificationType.PW_CASHIER_HISTORY_CANCEL_TRANSACTION, (row) =>
      this.confirmCancellation(row),
    );
    this.addScopeHandler(NotificationType.PW_CASHIER_CANCEL_TRANSACTION_SUCCESS, ({ transaction }) => {
      // With a transaction in the answer the row is patched in place and the page isn't asked for
      // again; without one, the new state has to be fetched.
      if (transaction) this.replaceTransactionInfo(transaction);
      else this.sendGetActivePageRequest();
    });
    this.addScopeHandler(NotificationType.PW_CASHIER_CANCEL_TRANSACTION_FAILED, ({ error, isLost }) => {
      if (isLost) this.showFailure({ success: false });
      else {
        this.showOutcome(error);
        // Mostly it was paid meanwhile.
        if (this.isInSight()) this.sendGetActivePageRequest();
      }
    });
  }

  override get screenModel() {
    return this.getScopeModel(ModelType.POKER_WIDGET_CASHIER_HISTORY_SCREEN_MODEL);
  }

  override dispose(): void {
    // A date still waiting would otherwise settle after disposal, writing to the store and sending
    // a request.
    this.settleDateSoon.cancel();
    super.dispose();
  }

  // Getting ready

  protected getNeeds() {
    return accountNeeds;
  }

  protected override clearModel(): void {
    super.clearModel();
    // A date picked before the reset must not settle into the fresh model.
    this.settleDateSoon.cancel();
    this.screenModel.reset({
      currentColumn: this.getScopeParam(ParamType.historyDefaultColumn),
      sortField: this.getScopeParam(ParamType.historyDefaultSortField),
      sortOrder: this.getScopeParam(ParamType.historyDefaultSortOrder),
    });
    this.hideTransactionViewPopup();
    this.questions.stopWaiting();
  }

  /**
   * Acts on the way to the first display only; once the screen is ready, renewal is left to the
   * notices in freshData.
   */
  protected override onDataReady(): void {
    if (!this.screenModel.getScreenReady()) this.showFirstPage();
  }

  /**
   * The model has to be filled before filterChanged, because the query and the narrowed mark are
   * both computed from it.
   */
  private showFirstPage(): void {
    this.screenModel.update(this.computeMoneyTypes());
    this.updateDefaultValues();
    this.filterChanged();
  }

  protected filterMoneyTypes(moneyType: number): boolean {
    return hasHistory(amounts.currencyHelper.getCurrencyByMoneyType(moneyType));
  }

  /**
   * The choice on screen goes before the stored one, and that before the usual currency. A wish
   * that is no longer offered is passed over.
   */
  protected computeMoneyTypes() {
    const historyMoneyTypes = this.clientModel
      .getClientMoneyTypeList()
      .filter((type) => this.filterMoneyTypes(type));
    const usualCurrency = this.getScopeParam(ParamType.defaultHistoryCurrency);
    // Wishes are compared as text: with 1 and 5 offered, nothing in the model and "5" stored, the
    // result is the number 5. If no wish fits it is 1, and with nothing offered it is null.
    const moneyType = chooseMoneyType(historyMoneyTypes, [
      this.screenModel.getMoneyType(),
      this.stored.read(FilterStorageKey.PW_CASHIER_HISTORY_MONEY_TYPE),
      usualCurrency ? amounts.currencyHelper.getMoneyTypeByIsoCode(usualCurrency) : null,
    ]);
    return { historyMoneyTypes, moneyType };
  }

  protected getDefaultTransactionType(): string | number {
    const offered = this.getScopeParam(ParamType.transactionTypes);
    // The usual type counts only if it is offered: with 3 and 7 offered, 9 as usual and nothing
    // stored, the result is 3.
    const usual = offered.find((type) => type === this.getScopeParam(ParamType.defaultTransactionType));
    return (
      this.stored.read<string>(FilterStorageKey.PW_CASHIER_HISTORY_TRANSACTION_TYPE) ||
      (usual ?? offered[0] ?? "")
    );
  }

  protected updateDefaultValues(): void {
    const chosen = this.stored.readRange();
    const { startDate, endDate } = completeRange(chosen, DEFAULT_DAYS);
    // Taken from the stored range, not the completed one, where the end is filled in either way.
    this.hasChosenEnd = chosen.endDate !== null;
    this.screenModel.update({
      transactionType: this.getDefaultTransactionType(),
      startDate: this.validateFilterDate(startDate),
      endDate: this.validateFilterDate(endDate),
      minDate: this.getDefaultMinDate(),
    });
  }

  // Dates

  protected getDefaultMinDate(): Date | null {
    // A parameter that isn't a whole number above 0 gives null, which means no limit.
    return getEarliestDay(this.getScopeParam(ParamType.historyShowLastNDay));
  }

  /**
   * Raises a date before the limit to the limit: with 1 March as the earliest day, 20 February
   * becomes 1 March. Later dates pass unchanged.
   */
  protected validateFilterDate(date: Date): Date {
    const earliest = this.getDefaultMinDate();
    return earliest && date < earliest ? earliest : date;
  }

  /** On its way to the player's date, the device's own input may pass any other, which mustn't push the other end. */
  private changeDate(end: RangeEnd, { date, useNativeInput }: DateChange): void {
    // A cleared input leaves the range as it was.
    if (!date) return;
    // Shown at once and as entered, so that the input keeps up with the player. Limiting, storing
    // and requesting wait for settleDate.
    this.showRange({ [end]: date });
    if (useNativeInput) this.settleDateSoon(end, date);
    else this.settleDate(end, date);
  }

  private settleDate(end: RangeEnd, date: Date): void {
    const changes = moveRangeEnd(this.screenModel.fields, end, this.validateFilterDate(date));
    // Has to come before the next line, as it decides whether the end counts as chosen.
    this.showRange(changes);
    // An end of today is stored as null, so that a later visit ends on its own today and not on
    // this date. If only the start moved, nothing is written for the end.
    const isOpen = "endDate" in changes && !this.hasChosenEnd;
    this.stored.writeRange(isOpen ? { ...changes, endDate: null } : changes);
    this.filterChanged();
  }

  /** Who goes back to today wants to see what comes later, too. */
  private showRange(changes: Partial<DateRange>): void {
    if (changes.endDate) this.hasChosenEnd = !daysEqual(changes.endDate, new Date());
    this.screenModel.update(changes);
  }

  // Pages

  private changeSorting(changes: Partial<Sorting>): void {
    // The page number and the opened rows stay, unlike after a changed filter.
    this.screenModel.update(changes);
    this.sendGetActivePageRequest();
  }

  protected filterChanged(): void {
    // The old page number may lie beyond the end of the newly filtered list.
    this.setActivePage(1);
  }

  /** There may be payments in another currency, of another type, or on another day since the player has come. */
  private isNarrowed(): boolean {
    const { historyMoneyTypes, moneyType, transactionType, startDate, endDate } = this.screenModel.fields;
    const offeredTypes = this.getScopeParam(ParamType.transactionTypes);
    // Counting is enough, as a chosen category is compared with all offered ones together. If two
    // categories stand for 2 and 3 codes, choosing the first gives 2 < 5, which is narrowed; if it
    // is the sole offer, 2 < 2 is not.
    const countTypes = (type: string | number | null) => getTransactionCodes(type, offeredTypes).length;
    const usual = completeRange({ startDate: null, endDate: null }, DEFAULT_DAYS);
    // Nothing can precede the registration, so a start on or before it hides nothing. For a player
    // registered longer ago than the usual range, even the default dates count as narrowed.
    const firstDay = this.clientModel.getUserDetails()?.registerStamp ?? usual.startDate;
    return (
      (historyMoneyTypes.length > 1 && moneyType !== "") ||
      countTypes(transactionType) < countTypes(null) ||
      (startDate !== null && startDate > firstDay) ||
      (endDate !== null && endDate < usual.endDate)
    );
  }

  protected setActivePage(activePage: number): void {
    // The opened rows belong to the page being left.
    this.screenModel.update({ activePage, expandedAccordionItems: [] });
    this.sendGetActivePageRequest();
  }

  protected sendGetActivePageRequest(): void {
    // Moves an unchosen end on to today, after midnight too. It precedes the next two steps
    // because both read the end date, and it stays out of createRequestData so that comparing a
    // reply can't shift the date.
    if (!this.hasChosenEnd) this.screenModel.setEndDate(startOfDay(new Date()));
    this.screenModel.setIsNarrowed(this.isNarrowed());
    this.sendScopeNotification(NotificationType.PW_CASHIER_HISTORY_REQUEST, this.createRequestData());
    // Comes after sending, since it looks for this very query among the running requests.
    this.checkActivePageRequested();
  }

  private isCurrent(query: HistoryQuery): boolean {
    // Compares by content with a query built anew, so a change of page, sorting or filter since
    // sending makes the reply outdated. This relies on createRequestData giving equal results for
    // an unchanged model and unchanged parameters.
    return deepEqual(query, this.createRequestData());
  }

  private checkActivePageRequested(): void {
    const isRequested = this.cashierModel.getHistoryRequests().some((query) => this.isCurrent(query));
    this.screenModel.setActivePageRequested(isRequested);
  }

  protected createRequestData(): ListQuery & { include: string } {
    const { fields } = this.screenModel;
    const sorting = sortingInForce(fields, {
      sortField: this.getScopeParam(ParamType.historyUnsortedFilterSortField),
      sortOrder: this.getScopeParam(ParamType.historyUnsortedFilterSortOrder),
    });
    return {
      page: fields.activePage,
      "per-page": this.getScopeParam(ParamType.historyItemsPerPage),
      include: "player",
      sort: toSortText(sorting, transactionSortNames),
      filter: toFilterText(this.createQueryFilterFieldValue()),
    };
  }

  protected createQueryFilterFieldValue(): Record<string, unknown> {
    const { transactionType, moneyType, startDate, endDate } = this.screenModel.fields;
    // Both the empty text and null ask for all of the client's money types, including those that
    // hasHistory keeps out of the filter.
    const moneyTypes = moneyType ? [moneyType] : this.clientModel.getClientMoneyTypeList();
    return {
      type: getTransactionCodes(transactionType, this.getScopeParam(ParamType.transactionTypes)),
      currency: moneyTypes.map((type) => amounts.currencyHelper.getIsoCodeByMoneyType(type) ?? ""),
      stamp: toDateConditions({ startDate, endDate }),
    };
  }

  private showPage({ list, pageInfo = {} }: HistoryPage): void {
    // A reply without page details is filed under the active page: with page 3 active, the pages
    // become { 3: list }. Earlier pages are replaced, not kept beside it.
    const { currentPage = this.screenModel.getActivePage() } = pageInfo;
    this.screenModel.update({ pageInfo, pages: { [currentPage]: list } });
  }

  // One transaction

  private showTransactionInfo(transactionInfo: Transaction): void {
    const scopeName = this.getScopeName();
    this.sendWidgetsScopeNotification(NotificationType.POKER_WIDGET_ADD_SCREEN, {
      scopeName,
      containerScopeName: scopeName,
      widgetScope: scopeName,
      prototype: BaseContainerType.PokerWidgetsTransactionViewPopupContainer,
      data: { transactionInfo },
      modal: true,
      unique: true,
    });
  }

  protected hideTransactionViewPopup(): void {
    // Finds the popup by its prototype alone, so this must stay the same one that
    // showTransactionInfo adds.
    this.sendWidgetsScopeNotification(NotificationType.POKER_WIDGET_REMOVE_SCREEN, {
      prototype: BaseContainerType.PokerWidgetsTransactionViewPopupContainer,
    });
  }

  private confirmCancellation({ id }: Transaction): void {
    this.questions.ask(id, {
      content: this.getLocalizedText("pw-transaction-cancel-transaction-confirmation"),
      confirmText: this.getLocalizedText("pw-confirm-yes"),
      cancelText: this.getLocalizedText("pw-confirm-no"),
      // Sends just the id, once the player agrees. The result comes back through the success and
      // failure handlers in listenToRows.
      confirm: () =>
        this.sendScopeNotification(NotificationType.PW_CASHIER_CANCEL_TRANSACTION_REQUEST, { id }),
    });
  }

  protected replaceTransactionInfo(update: Transaction): void {
    const pages = this.screenModel.getPages();
    // For an answer holding just id 7 and a pended of 0, row 7 keeps its other details and takes
    // over the 0. Other rows pass through as they are, and if the row is no longer on the page
    // nothing changes.
    const replace = (row: Transaction) => (row.id === update.id ? mergeTransaction(row, update) : row);
    if (pages) this.screenModel.setPages(mapValues(pages, (list) => list.map(replace)));
  }
}
