import type { ComponentChildren, VNode } from "preact";
import { classNames } from "#framework/view/classNames";
import type { PanelProps } from "#kit/Panel/Panel";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ContainerType from "#registry/ContainerType";
import * as Column from "#registry/codes/CashierHistoryColumn";
import * as MoneyTransactionType from "#registry/codes/MoneyTransactionType";
import * as SortOrder from "#registry/codes/SortOrder";
import * as PendedState from "#registry/codes/TransactionPendedState";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import type { Transaction } from "#web-api/paymentRecords";
import { CashierTab } from "../vocabulary";
import { getCellText, getHeaderText, getStatus, isPlayerColumn, isSortable, lacksPlayer } from "./cells";
import { HistoryFiltersContainer } from "./Filters";
import "./styles.css";

export { PokerWidgetsTransactionViewContainer, PokerWidgetsTransactionViewPopupContainer } from "./Details";

const actions = {
  view: { icon: "show_password", notice: NotificationType.PW_CASHIER_HISTORY_SHOW_TRANSACTION_INFO },
  cancel: { icon: "close_popup", notice: NotificationType.PW_CASHIER_HISTORY_CANCEL_TRANSACTION },
} as const;

type Action = keyof typeof actions;

/** A table of transactions; on a phone, rows that open. */
export class PokerWidgetCashierHistoryContainer extends HistoryFiltersContainer {
  protected readonly tab = CashierTab.HISTORY;

  protected getRows(): Transaction[] {
    return this.screen.pages?.[this.screen.activePage] ?? [];
  }

  protected getColumns(): string[] {
    return this.getScopeParam(ParamType.historyColumns);
  }

  private get Panel() {
    return this.getPrototypeComponent(BaseContainerType.Panel);
  }

  /** What is tapped can also be reached and pressed by keys. */
  private getTapProps(handler: () => void): PanelProps {
    const clickButton = () => {
      handler();
      return false;
    };
    const hotKeysMap = this.getParam(ParamType.buttonHotKeys);
    return { tabIndex: 0, onTouchTap: handler, hotKeysMap, hotKeysHandlers: { clickButton } };
  }

  // Actions

  protected allowCancel({ type, pended }: Transaction): boolean {
    const isAllowed =
      this.state.pwCommonModel.transactionCancelAllowed &&
      this.getScopeParam(ParamType.allowTransactionCancellations);
    return isAllowed && MoneyTransactionType.isCashout(type) && PendedState.isPended(pended);
  }

  protected getActions(row: Transaction): Action[] {
    const offered = { view: !this.isPhone(), cancel: this.allowCancel(row) };
    return (["view", "cancel"] as const).filter((action) => offered[action]);
  }

  protected renderAction(row: Transaction, action: Action): VNode {
    const { icon, notice } = actions[action];
    const text = this.getLocalizedText(`pw-history-action-${action}`);
    const look = this.isPhone()
      ? { className: `simple-button history-action ${action}` }
      : { className: `simple-button history-icon-action ${action}`, tooltip: text };
    const props = {
      key: action,
      contentClassName: "simple-button-content",
      tabIndex: 0,
      aria: { "aria-label": text },
      disable: this.state.pokerWidgetCashierModel.cancelTransactionRequests.includes(row.id),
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

  protected renderCellContent(row: Transaction, column: string): ComponentChildren {
    if (column === Column.ACTION) return this.getActions(row).map((action) => this.renderAction(row, action));
    return getCellText(this, row, column);
  }

  // The table

  protected renderHeaderCell(column: string): VNode {
    const { sortField, sortOrder } = this.screen;
    const isAscending = column === sortField && sortOrder === SortOrder.ASCENDING;
    const isDescending = column === sortField && sortOrder === SortOrder.DESCENDING;
    const toggle = () =>
      this.sendScopeNotification(NotificationType.PW_CASHIER_HISTORY_TOGGLE_SORT_FIELD, column);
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
    const columns = this.getColumns().filter((column) => !isPlayerColumn(column));
    const ScrollPanel = this.getPrototypeComponent(BaseContainerType.ScrollPanel);
    return (
      <this.Panel role="table">
        <this.Panel className="history-header" role="row">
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
    return this.screen.currentColumn || this.getScopeParam(ParamType.historyEmptyColumn);
  }

  protected allowAccordionField(row: Transaction, column: string): boolean {
    if (column === Column.ACTION) return this.getActions(row).length > 0;
    return column !== this.getCurrentColumn() && !lacksPlayer(row, column);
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
    const isExpanded = this.screen.expandedAccordionItems.includes(row.id);
    const current = this.getCurrentColumn();
    const fields = this.getColumns().filter((column) => this.allowAccordionField(row, column));
    const toggle = () =>
      this.sendScopeNotification(NotificationType.PW_CASHIER_HISTORY_TOGGLE_ACCORDION_ITEM, row.id);
    return (
      <div
        key={row.id}
        className={classNames("accordion-history-item", getStatus(row), isExpanded && "expanded")}
      >
        <this.Panel
          className={`accordion-item-button ${current}`}
          role="button"
          aria={{ "aria-expanded": isExpanded }}
          {...this.getTapProps(toggle)}
        >
          <span className="text">{getCellText(this, row, current)}</span>
          <span className="sign" aria-hidden="true">
            {isExpanded ? "−" : "+"}
          </span>
        </this.Panel>
        <div className="accordion-item-content">
          {fields.map((column) => this.renderAccordionField(row, column))}
        </div>
      </div>
    );
  }

  protected renderAccordion(): VNode {
    return (
      <div className="accordion-history-list">
        {this.getRows().map((row) => this.renderAccordionItem(row))}
      </div>
    );
  }

  // The page

  protected renderEmptyList(): VNode {
    return this.createContainerByPrototype(ContainerType.EMPTY_PAGE, {
      icon: "search",
      title: this.getLocalizedText("common-nothing-found"),
      text: this.getLocalizedText("pw-history-empty"),
    });
  }

  protected renderHistoryBlock(): VNode {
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
    const { pageInfo, activePage } = this.screen;
    if (!pageInfo) return null;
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

  protected override renderContent(): VNode {
    const className = classNames("tab-content", !this.allowMoneyTypeFilter() && "without_currency_selection");
    return <div className={className}>{this.renderContentChildren()}</div>;
  }
}
