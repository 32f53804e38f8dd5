/*
 * Shows the cashier's history tab: filters, one page of transactions and a paginator. What is
 * drawn comes from the mirrored models, and taps and choices go out as scope notifications, so the
 * view holds no state of its own. renderContentChildren sets the order of the parts, and
 * renderHistoryBlock picks a table or, on a phone, an accordion. Both take their rows from getRows
 * and their texts from getCellText, so a value reads the same in either. After an update the
 * former rows are compared with the present ones, and a changed state is announced.
 */
import { intersection, uniq } from "es-toolkit";
import type { ComponentChildren, VNode } from "preact";
import { classNames } from "#framework/view/classNames";
import { type Mirrored, mirror, mirrorWidgets } from "#framework/view/mirror";
import { sayStatus } from "#kit/base/sayStatus";
import type { PanelProps } from "#kit/Panel/Panel";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ContainerType from "#registry/ContainerType";
import * as Column from "#registry/codes/CashierHistoryColumn";
import * as DateTimeFormatType from "#registry/codes/DateTimeFormatType";
import * as MoneyTransactionType from "#registry/codes/MoneyTransactionType";
import * as SortOrder from "#registry/codes/SortOrder";
import * as PendedState from "#registry/codes/TransactionPendedState";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import { amounts } from "#services/currencies/amounts";
import { renderListRow } from "#shell/lists/ListRow";
import type { Transaction } from "#web-api/paymentRecords";
import { NO_CHOICE } from "../settings";
import { PokerWidgetCashierTabBaseContainer } from "../tab/View";
import { CashierTab } from "../vocabulary";
import { getCellText, getHeaderText, getStatus, isPlayerColumn, isSortable, lacksPlayer } from "./cells";
import { FilterBlock, renderSelectFilter } from "./filterBlocks";
import "./styles.css";

export { PokerWidgetsTransactionViewContainer, PokerWidgetsTransactionViewPopupContainer } from "./Details";

/**
 * Besides the screen itself, the view needs to know which cancellations are under way, to mark
 * their buttons as working, and whether cancelling is allowed at all.
 */
const mirrors = {
  pwCashierHistoryScreenModel: mirror(ModelType.POKER_WIDGET_CASHIER_HISTORY_SCREEN_MODEL),
  pokerWidgetCashierModel: mirror(ModelType.POKER_WIDGET_CASHIER_MODEL, ["cancelTransactionRequests"]),
  pwCommonModel: mirrorWidgets(ModelType.POKER_WIDGET_COMMON_MODEL, ["transactionCancelAllowed"]),
};

/**
 * The keys are also used as class names and as endings of text keys: "cancel" leads to
 * "pw-history-action-cancel". Renaming one changes all three.
 */
const actions = {
  view: { icon: "show_password", notice: NotificationType.PW_CASHIER_HISTORY_SHOW_TRANSACTION_INFO },
  cancel: { icon: "close_popup", notice: NotificationType.PW_CASHIER_HISTORY_CANCEL_TRANSACTION },
} as const;

type Action = keyof typeof actions;

/** Filters above a table of transactions; on a phone, above rows that open. */
export class PokerWidgetCashierHistoryContainer extends PokerWidgetCashierTabBaseContainer<
  Mirrored<typeof mirrors>
> {
  protected readonly tab = CashierTab.HISTORY;

  override models() {
    return mirrors;
  }

  protected get screen() {
    return this.state.pwCashierHistoryScreenModel;
  }

  /**
   * An empty list while no pages are loaded or the active one is missing, so callers needn't check
   * for null. The parameter lets componentDidUpdate read a former state by the same rule.
   */
  protected getRows({ pages, activePage } = this.screen): Transaction[] {
    return pages?.[activePage] ?? [];
  }

  /** A cashout that was cancelled only changes its row. */
  override componentDidUpdate(_props: object, previous: Mirrored<typeof mirrors>): void {
    // Should the former model be undefined, the default parameter steps in and the present rows
    // are compared with themselves, which finds no change.
    const former = this.getRows(previous.pwCashierHistoryScreenModel);
    // A row counts only if its id was there before with another state. Turning a page or loading
    // new rows therefore announces nothing, and if several rows changed at once, the first is
    // announced.
    const changed = this.getRows().find((row) =>
      former.some(({ id, pended }) => id === row.id && pended !== row.pended),
    );
    if (!changed) return;
    // Taken from the present row, so the status that is said is the new one.
    const [type, value, status] = [Column.TYPE, Column.VALUE, Column.STATUS].map((column) =>
      getCellText(this, changed, column),
    );
    sayStatus(`${type} ${value}: ${status}`);
  }

  /**
   * The order of this list is the order of the table's columns and of the fields in an opened row.
   */
  protected getColumns(): string[] {
    return this.getScopeParam(ParamType.historyColumns);
  }

  /**
   * A getter, because JSX accepts a member such as this.Panel as a component, but not a call.
   */
  private get Panel() {
    return this.getPrototypeComponent(BaseContainerType.Panel);
  }

  /** What is tapped can also be reached and pressed by keys. */
  private getTapProps(handler: () => void): PanelProps {
    return { tabIndex: 0, onTouchTap: handler };
  }

  // Filters

  protected getMoneyTypes(): number[] {
    // A money type whose currency isn't found is kept, since only a currency marked as
    // exchange-only is dropped.
    return this.screen.historyMoneyTypes.filter(
      (moneyType) => !amounts.currencyHelper.getCurrencyByMoneyType(moneyType)?.onlyForExchange,
    );
  }

  protected allowMoneyTypeFilter(): boolean {
    // Also decides about the class name in getContentClassName, so the layout and the filter's
    // presence agree.
    return !this.getScopeParam(ParamType.hideCurrenciesSelectionIfNoItems) || this.getMoneyTypes().length > 1;
  }

  protected renderMoneyTypeFilter(): VNode {
    return renderSelectFilter(this, {
      className: "money-type",
      textKey: "pw-history-filter-money-type",
      labelKey: "pw-history-filter-money-type-label",
      value: this.screen.moneyType,
      items: ["", ...this.getMoneyTypes()],
      getText: (moneyType) => this.formatMoneyType(Number(moneyType)),
      notice: NotificationType.PW_CASHIER_HISTORY_CHANGE_MONEY_TYPE,
    });
  }

  protected renderTransactionTypeFilter(): VNode {
    // The empty item is added only where the scope brings no NO_CHOICE item, as either of them
    // stands for no restriction.
    const types = this.getScopeParam(ParamType.transactionTypes);
    return renderSelectFilter(this, {
      className: "transaction-type",
      textKey: "pw-history-filter-transaction-type",
      value: this.screen.transactionType,
      items: types.includes(NO_CHOICE) ? types : ["", ...types],
      // NO_CHOICE needs a text key of its own; the other types are themselves text keys.
      getText: (type) =>
        this.getLocalizedText(type === NO_CHOICE ? "pw-history-filter-all-types" : String(type)),
      notice: NotificationType.PW_CASHIER_HISTORY_CHANGE_TRANSACTION_TYPE,
    });
  }

  protected renderColumnFilter(): VNode {
    // Offers the sortable columns only, which leaves out the actions and the two player columns.
    // The chosen one becomes the title of the closed rows through getCurrentColumn.
    return renderSelectFilter(this, {
      className: "column-filter",
      textKey: "pw-history-filter-column",
      value: this.screen.currentColumn,
      items: ["", ...this.getScopeParam(ParamType.historyColumns).filter(isSortable)],
      getText: (column) => getHeaderText(this, String(column)),
      notice: NotificationType.PW_CASHIER_HISTORY_CHANGE_HISTORY_COLUMN,
    });
  }

  protected renderSortOrderFilter(): VNode {
    const { sortOrder } = this.screen;
    // An order of NO_CHOICE has no item in the list and is mapped to the empty one, so that the
    // box shows its placeholder.
    return renderSelectFilter(this, {
      className: "sort-order-filter",
      textKey: "pw-history-filter-sort-order",
      value: sortOrder === NO_CHOICE ? "" : sortOrder,
      items: ["", SortOrder.DESCENDING, SortOrder.ASCENDING],
      getText: (order) => this.getLocalizedText(String(order)),
      notice: NotificationType.PW_CASHIER_HISTORY_CHANGE_SORT_ORDER,
    });
  }

  protected renderDateFilter(end: "start" | "end"): VNode {
    const { startDate, endDate, minDate } = this.screen;
    const useNativeInput = this.getParam(ParamType.useNativeDatePicker);
    const isStart = end === "start";
    const notice = isStart
      ? NotificationType.PW_CASHIER_HISTORY_CHANGE_START_DATE
      : NotificationType.PW_CASHIER_HISTORY_CHANGE_END_DATE;
    // Each picker knows the whole range and the earliest day, not just its own end; selectsStart
    // and selectsEnd are opposites and say which end this one sets.
    const picker = this.createContainerByPrototype(BaseContainerType.DatePickerComponent, {
      className: "filter-component",
      calendarClassName: "cashier-history-calendar",
      label: this.getLocalizedText(`date-range-select-${end}-date`),
      placeholder: this.getLocalizedText("pw-history-filter-date"),
      popperPlacement: "auto",
      useNative: useNativeInput,
      value: isStart ? startDate : endDate,
      ...{ startDate, endDate, minDate, selectsStart: isStart, selectsEnd: !isStart },
      // The receiver is told whether the input is the native one, as a date typed there may pass
      // through values that aren't meant yet.
      onChangeValue: (date: Date | null) => this.sendScopeNotification(notice, { useNativeInput, date }),
    });
    return <FilterBlock className={`datepicker-filter ${end}-date`}>{picker}</FilterBlock>;
  }

  protected renderFilters(): VNode {
    return (
      <div className="filters-block">
        {this.allowMoneyTypeFilter() && this.renderMoneyTypeFilter()}
        {this.renderTransactionTypeFilter()}
        {this.isPhone() && this.renderColumnFilter()}
        {this.isPhone() && this.renderSortOrderFilter()}
        <div className="date-block">
          {this.renderDateFilter("start")}
          <div className="date-dash">-</div>
          {this.renderDateFilter("end")}
        </div>
      </div>
    );
  }

  /** A payment that folded filters leave out would seem never to have been made. */
  protected getNarrowingTexts(): string[] {
    // Counts the unfiltered money types, unlike the filter itself, so exchange-only ones help to
    // make up the "more than one" below.
    const { historyMoneyTypes, moneyType, transactionType, startDate, endDate } = this.screen;
    const toText = (date: Date | null) =>
      amounts.dataFormatter.formatLocaleDateTime(date, DateTimeFormatType.MEDIUM_DATE);
    // Up to three texts in a fixed order: currency, type, dates. What doesn't apply is an empty
    // string and is filtered out at the end. With two money types, one of them chosen, NO_CHOICE
    // as type and both dates set, two texts remain. The type may be stored as text, hence Number
    // before the comparison; a text key gives NaN, which equals nothing and so counts as a chosen
    // type.
    return [
      historyMoneyTypes.length > 1 && moneyType ? this.formatMoneyType(moneyType) : "",
      transactionType && Number(transactionType) !== NO_CHOICE
        ? this.getLocalizedText(String(transactionType))
        : "",
      startDate && endDate ? `${toText(startDate)} – ${toText(endDate)}` : "",
    ].filter(Boolean);
  }

  /**
   * Tells the narrowing only while the filters are folded, since open ones show their values
   * themselves. Each text stands in its own bdi with the commas outside, so that a text written
   * from right to left doesn't reorder its neighbours.
   */
  protected renderFilterVisibilityBlock(): VNode {
    const { filterVisible } = this.screen;
    const Button = this.getPrototypeComponent(BaseContainerType.Button_deprecated);
    return (
      <div className={classNames("filter-visibility-block", filterVisible && "active")}>
        <Button
          className="simple-button filter-visibility-button"
          contentClassName="simple-button-content"
          tabIndex={0}
          aria={{ "aria-expanded": filterVisible }}
          onTouchTap={() =>
            this.sendScopeNotification(NotificationType.PW_CASHIER_HISTORY_TOGGLE_FILTER_VISIBILITY)
          }
        >
          <div>
            {this.getLocalizedText("pw-history-filter-button")}
            {!filterVisible && (
              <div className="filter-narrowing">
                {this.getNarrowingTexts().map((text, index) => [
                  index > 0 && ", ",
                  <bdi key={text}>{text}</bdi>,
                ])}
              </div>
            )}
          </div>
          {this.createContainerByPrototype(ContainerType.ICON, { value: "chevron_down" })}
        </Button>
      </div>
    );
  }

  // Actions

  protected allowCancel({ type, pended }: Transaction): boolean {
    // Two switches, one from the common model and one from the scope, must both be on; after that
    // the row itself must be a cashout that is still pending.
    const isAllowed =
      this.state.pwCommonModel.transactionCancelAllowed &&
      this.getScopeParam(ParamType.allowTransactionCancellations);
    return isAllowed && MoneyTransactionType.isCashout(type) && PendedState.isPended(pended);
  }

  protected getActions(row: Transaction): Action[] {
    // A phone gets no "view", because its rows open in place. A row there that can't be cancelled
    // thus has no actions at all, and allowAccordionField then leaves out the whole field.
    const offered = { view: !this.isPhone(), cancel: this.allowCancel(row) };
    // Filtering the fixed list, rather than reading the object's keys, sets the order of the
    // buttons and keeps the type narrow.
    return (["view", "cancel"] as const).filter((action) => offered[action]);
  }

  protected renderAction(row: Transaction, action: Action): VNode {
    const { icon, notice } = actions[action];
    const text = this.getLocalizedText(`pw-history-action-${action}`);
    // A phone shows the text itself. Elsewhere there is just an icon, so the text moves to the
    // tooltip; the aria-label carries it in both cases.
    const look = this.isPhone()
      ? { className: `simple-button history-action ${action}` }
      : { className: `simple-button history-icon-action ${action}`, tooltip: text };
    // isWorking is tied to the row's id, so one cancellation under way marks its own button and
    // not those of other rows. The key is needed because the buttons of a row are rendered as an
    // array.
    const props = {
      key: action,
      contentClassName: "simple-button-content",
      tabIndex: 0,
      aria: { "aria-label": text },
      isWorking:
        action === "cancel" && this.state.pokerWidgetCashierModel.cancelTransactionRequests.includes(row.id),
      // The whole row is sent, not just its id.
      onTouchTap: () => this.sendScopeNotification(notice, row),
      ...look,
    };
    const content = this.isPhone() ? (
      <div className="text">{text}</div>
    ) : (
      this.createContainerByPrototype(ContainerType.ICON, { className: "icon", value: icon })
    );
    return this.createContainerByPrototype(BaseContainerType.Button_deprecated, props, content);
  }

  /**
   * The action column gives an array of buttons, which may be empty; other columns give text,
   * isolated by bdi so that names and amounts keep their own writing direction.
   */
  protected renderCellContent(row: Transaction, column: string): ComponentChildren {
    if (column === Column.ACTION) return this.getActions(row).map((action) => this.renderAction(row, action));
    return <bdi>{getCellText(this, row, column)}</bdi>;
  }

  // The table

  protected renderHeaderCell(column: string): VNode {
    const { sortField, sortOrder } = this.screen;
    // At most one of the two is true, and both are false for a column that isn't the sort field.
    // aria-sort is then undefined and no direction class is set.
    const isAscending = column === sortField && sortOrder === SortOrder.ASCENDING;
    const isDescending = column === sortField && sortOrder === SortOrder.DESCENDING;
    // Names the column only; which order follows is left to the receiver.
    const toggle = () =>
      this.sendScopeNotification(NotificationType.PW_CASHIER_HISTORY_TOGGLE_SORT_FIELD, column);
    // For a column that can't be sorted the spread gets false and adds nothing, so the cell can be
    // neither focused nor tapped.
    return (
      <this.Panel
        key={column}
        className={classNames("header-cell", column, isAscending && "asc", isDescending && "desc")}
        role="columnheader"
        aria={{ "aria-sort": isAscending ? "ascending" : isDescending ? "descending" : undefined }}
        {...(isSortable(column) && this.getTapProps(toggle))}
      >
        {getHeaderText(this, column)}
        {isSortable(column) && <div className="cell-ico" />}
      </this.Panel>
    );
  }

  protected renderCell(row: Transaction, column: string): VNode {
    // Only the comment repeats its text as a tooltip.
    const tooltip = column === Column.COMMENT ? getCellText(this, row, column) : undefined;
    return (
      <this.Panel
        key={column}
        className={`cell ${column}`}
        role="cell"
        tooltip={tooltip}
        tooltipPlace="center"
      >
        {this.renderCellContent(row, column)}
      </this.Panel>
    );
  }

  protected renderTable(): VNode {
    // Filtered once for the header and the rows, which must have the same columns in the same
    // order to line up. The players are shown on a phone, in the accordion, but not in this table.
    const columns = this.getColumns().filter((column) => !isPlayerColumn(column));
    const ScrollPanel = this.getPrototypeComponent(BaseContainerType.ScrollPanel);
    return (
      <this.Panel role="table">
        <this.Panel className="history-header takes-each-click" role="row">
          {columns.map((column) => this.renderHeaderCell(column))}
        </this.Panel>
        <ScrollPanel className="history-list">
          {this.getRows().map((row) => (
            <this.Panel key={row.id} className={classNames("history-item", getStatus(row))} role="row">
              {columns.map((column) => this.renderCell(row, column))}
            </this.Panel>
          ))}
        </ScrollPanel>
      </this.Panel>
    );
  }

  // The accordion

  protected getCurrentColumn(): string {
    // Falls back for an empty string as well as for null, since the column filter offers an empty
    // choice.
    return this.screen.currentColumn || this.getScopeParam(ParamType.historyEmptyColumn);
  }

  /** The columns of a closed row, as far as there are such: its title, what stands at its end, and the notes. */
  private getHeadColumns(row: Transaction): string[] {
    const current = this.getCurrentColumn();
    // Money that leaves the player has a receiver of interest, money that comes in has a sender. A
    // value of zero counts as coming in.
    const otherPlayer = row.value < 0 ? Column.TO_PLAYER : Column.FROM_PLAYER;
    const columns = [Column.VALUE, Column.TYPE, Column.DATE, otherPlayer];
    // A complete row keeps its status for the opened part. A row of unknown state gets the column
    // too, but its text is empty, so renderAccordionItem drops it from the notes.
    if (getStatus(row) !== "complete") columns.push(Column.STATUS);
    // The current column moves to the front, uniq removes its second mention, and intersection
    // keeps this order while dropping what the scope doesn't show. With the date as current
    // column, a complete row of -20 and no player columns on offer, the result is date, value,
    // type: the date is the title, the value stands at the end, and the type is a note.
    return intersection(uniq([current, ...columns]), this.getColumns());
  }

  protected allowAccordionField(row: Transaction, column: string): boolean {
    // The actions are judged by whether there are any buttons, before the rule for the other
    // columns.
    if (column === Column.ACTION) return this.getActions(row).length > 0;
    // An opened row adds what its head doesn't show already, and a player column without a known
    // player is left out rather than shown empty.
    return !this.getHeadColumns(row).includes(column) && !lacksPlayer(row, column);
  }

  protected renderAccordionField(row: Transaction, column: string): VNode {
    return (
      <div key={column} className={`accordion-item-content-field ${column}`}>
        <div className="field-label">{getHeaderText(this, column)}</div>
        <div className="field-value">{this.renderCellContent(row, column)}</div>
      </div>
    );
  }

  protected renderAccordionItem(row: Transaction): VNode {
    const isOpen = this.screen.expandedAccordionItems.includes(row.id);
    // Scopes with fewer than two matching columns leave title or value as an empty string, for
    // which getCellText is expected to find no entry and to return an empty text.
    const [title = "", value = "", ...notes] = this.getHeadColumns(row);
    const getText = (column: string) => getCellText(this, row, column);
    const fields = this.getColumns().filter((column) => this.allowAccordionField(row, column));
    // The notes are filtered by their text, so a column that would show nothing, such as a player
    // who isn't known, leaves no empty span.
    return renderListRow(this, {
      key: row.id,
      className: classNames("accordion-history-item", getStatus(row)),
      headClassName: `accordion-item-button ${title}`,
      title: getText(title),
      value: getText(value),
      notes: notes.filter(getText).map((column) => <span className={column}>{getText(column)}</span>),
      isOpen,
      onToggle: () =>
        this.sendScopeNotification(NotificationType.PW_CASHIER_HISTORY_TOGGLE_ACCORDION_ITEM, row.id),
      children: (
        <div className="accordion-item-content">
          {fields.map((column) => this.renderAccordionField(row, column))}
        </div>
      ),
    });
  }

  protected renderAccordion(): VNode {
    return (
      <ul className="accordion-history-list list-rows">
        {this.getRows().map((row) => this.renderAccordionItem(row))}
      </ul>
    );
  }

  // The page

  protected renderEmptyList(): VNode {
    // Without narrowing, an empty list means that there are no payments; with it, that the filters
    // found none. The two cases get different words, so that a player doesn't take hidden payments
    // for missing ones.
    if (!this.screen.isNarrowed)
      return this.createContainerByPrototype(ContainerType.EMPTY_PAGE, {
        icon: "clock",
        title: this.getLocalizedText("pw-history-none"),
      });
    return this.createContainerByPrototype(ContainerType.EMPTY_PAGE, {
      icon: "search",
      title: this.getLocalizedText("common-nothing-found"),
      text: this.getLocalizedText("pw-history-empty"),
    });
  }

  protected renderHistoryBlock(): VNode {
    // Rows already there stay in place under the spinner while a page is requested. The empty
    // notice waits for the view to be ready and the request to end, as until then missing rows
    // prove nothing.
    const { activePageRequested } = this.screen;
    return (
      <div className="history-block" aria-busy={activePageRequested}>
        {this.isPhone() ? this.renderAccordion() : this.renderTable()}
        {this.isReady() && !activePageRequested && !this.getRows().length && this.renderEmptyList()}
        {activePageRequested && (
          <div className="pw-list-spinner-holder">
            <div className="poker-widget-spinner" />
          </div>
        )}
      </div>
    );
  }

  protected renderPaginator(): ComponentChildren {
    const { pageInfo, activePage, activePageRequested } = this.screen;
    // Only an empty first page hides the paginator. On a later page that turns out empty it stays,
    // as the way back.
    const isEmpty = activePage === 1 && !activePageRequested && !this.getRows().length;
    if (!pageInfo || isEmpty) return null;
    // The model counts pages from 1 and the paginator from 0: page 2 is passed as 1, and a tap on
    // index 2 is sent as page 3.
    const paginator = this.createContainerByPrototype(BaseContainerType.PaginatorComponent, {
      currentPage: activePage - 1,
      pageCount: pageInfo.pageCount,
      maxItems: 3,
      edges: this.isPhone() ? 0 : 4,
      onChange: (index) =>
        this.sendScopeNotification(NotificationType.PW_CASHIER_HISTORY_CHANGE_PAGE, index + 1),
    });
    return <div className="paginator-block">{paginator}</div>;
  }

  /**
   * A phone has a button to unfold the filters and shows them only while filterVisible is set;
   * elsewhere there is no button, and the filters are shown whatever that field says.
   */
  protected renderContentChildren(): ComponentChildren {
    return (
      <>
        {this.isPhone() && this.renderFilterVisibilityBlock()}
        {(!this.isPhone() || this.screen.filterVisible) && this.renderFilters()}
        {this.renderHistoryBlock()}
        {this.renderPaginator()}
        <div className="buttons-holder" />
        {this.renderKeyboardSpace()}
      </>
    );
  }

  /**
   * Adds to the class names of the base container instead of replacing them.
   */
  protected override getContentClassName(): string {
    return classNames(
      super.getContentClassName(),
      !this.allowMoneyTypeFilter() && "without_currency_selection",
    );
  }
}
