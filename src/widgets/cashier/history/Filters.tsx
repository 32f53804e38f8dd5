/*
 * Draws the filter controls of the cashier's history tab as a base class: subclasses inherit the
 * render methods and place the results. The shown values are read from the mirrored history screen
 * model, and a change is not stored here but sent out as a scope notification, so it comes back
 * through the model. The select boxes pass through renderSelectFilter, and both they and the date
 * pickers end in renderFilter, which adds the common wrapping. renderFilters puts the controls in
 * their order and decides which of them apply to a phone.
 */
import type { VNode } from "preact";
import { classNames } from "#framework/view/classNames";
import { type Mirrored, mirror, mirrorWidgets } from "#framework/view/mirror";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ContainerType from "#registry/ContainerType";
import * as SortOrder from "#registry/codes/SortOrder";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import { amounts } from "#services/currencies/amounts";
import { textOf } from "#shell/form/FieldsContainer";
import { NO_CHOICE } from "../settings";
import { PokerWidgetCashierTabBaseContainer } from "../tab/View";
import { getHeaderText, isSortable } from "./cells";

/**
 * Kept outside the class because the type parameter of the base container is derived from it;
 * models() must return this same object, or the typed state and the mirrored one would drift
 * apart.
 */
const mirrors = {
  pwCashierHistoryScreenModel: mirror(ModelType.POKER_WIDGET_CASHIER_HISTORY_SCREEN_MODEL),
  pokerWidgetCashierModel: mirror(ModelType.POKER_WIDGET_CASHIER_MODEL, ["cancelTransactionRequests"]),
  pwCommonModel: mirrorWidgets(ModelType.POKER_WIDGET_COMMON_MODEL, ["transactionCancelAllowed"]),
};

type Choice = string | number;

/**
 * What differs from one select filter to the next; renderSelectFilter supplies the rest.
 */
interface SelectFilter {
  className: string;
  /** Of the empty choice. */
  textKey: string;
  /**
   * Left out, textKey stands in, so that label and empty choice read the same.
   */
  labelKey?: string;
  value: Choice | null;
  items: Choice[];
  /**
   * Not called for the empty string, which renderSelectFilter shows as the placeholder.
   */
  getText(item: Choice): string;
  notice: string;
}

/** The upper half of the history tab. */
export abstract class HistoryFiltersContainer extends PokerWidgetCashierTabBaseContainer<
  Mirrored<typeof mirrors>
> {
  override models() {
    return mirrors;
  }

  protected get screen() {
    return this.state.pwCashierHistoryScreenModel;
  }

  /**
   * Leaves out money types whose currency serves only for exchange. One without a known currency
   * stays: the optional chain then gives undefined, and its negation is true.
   */
  protected getMoneyTypes(): number[] {
    return this.screen.historyMoneyTypes.filter(
      (moneyType) => !amounts.currencyHelper.getCurrencyByMoneyType(moneyType)?.onlyForExchange,
    );
  }

  /**
   * The filter disappears only if the parameter is set and no more than one money type is left.
   * With it set, one type hides the filter and two show it; without it, even an empty list shows
   * it.
   */
  protected allowMoneyTypeFilter(): boolean {
    return !this.getScopeParam(ParamType.hideCurrenciesSelectionIfNoItems) || this.getMoneyTypes().length > 1;
  }

  private renderFilter(className: string, control: VNode): VNode {
    return (
      <div className={`filter-block ${className}`}>
        <div className="filter-value">
          <div className="filter-value-content">{control}</div>
        </div>
      </div>
    );
  }

  private renderSelectFilter({
    className,
    textKey,
    labelKey = textKey,
    value,
    items,
    getText,
    notice,
  }: SelectFilter): VNode {
    const placeholder = this.getLocalizedText(textKey);
    const select = this.createContainerByPrototype(BaseContainerType.SelectField_deprecated, {
      className: "filter-component",
      label: this.getLocalizedText(labelKey),
      placeholder,
      value,
      items,
      // The empty string is the item that takes a choice back. It has no text of its own, so it
      // must be caught before getText, which would otherwise format it as a money type or look it
      // up as a text key.
      formatItemText: (item) => (item === "" ? placeholder : getText(item as Choice)),
      onChange: (event) => this.sendScopeNotification(notice, textOf(event)),
    });
    return this.renderFilter(`selectbox-filter ${className}`, select);
  }

  protected renderMoneyTypeFilter(): VNode {
    return this.renderSelectFilter({
      className: "money-type",
      textKey: "pw-history-filter-money-type",
      labelKey: "pw-history-filter-money-type-label",
      value: this.screen.moneyType,
      items: ["", ...this.getMoneyTypes()],
      // A Choice may be text or a number, while the formatter is given a number.
      getText: (moneyType) => this.formatMoneyType(Number(moneyType)),
      notice: NotificationType.PW_CASHIER_HISTORY_CHANGE_MONEY_TYPE,
    });
  }

  protected renderTransactionTypeFilter(): VNode {
    // A list that already holds NO_CHOICE has its own item for all types, so an empty one would
    // offer the same twice: [NO_CHOICE, a, b] stays as it is, while [a, b] becomes ["", a, b].
    const types = this.getScopeParam(ParamType.transactionTypes);
    return this.renderSelectFilter({
      className: "transaction-type",
      textKey: "pw-history-filter-transaction-type",
      value: this.screen.transactionType,
      items: types.includes(NO_CHOICE) ? types : ["", ...types],
      getText: (type) =>
        this.getLocalizedText(type === NO_CHOICE ? "pw-history-filter-all-types" : String(type)),
      notice: NotificationType.PW_CASHIER_HISTORY_CHANGE_TRANSACTION_TYPE,
    });
  }

  protected renderColumnFilter(): VNode {
    return this.renderSelectFilter({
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
    // NO_CHOICE is not among the items below, so it is shown as the empty string, which is; the
    // box then displays its placeholder.
    return this.renderSelectFilter({
      className: "sort-order-filter",
      textKey: "pw-history-filter-sort-order",
      value: sortOrder === NO_CHOICE ? "" : sortOrder,
      items: ["", SortOrder.DESCENDING, SortOrder.ASCENDING],
      getText: (order) => this.getLocalizedText(String(order)),
      notice: NotificationType.PW_CASHIER_HISTORY_CHANGE_SORT_ORDER,
    });
  }

  /**
   * Serves both ends of the range: `end` picks the notice, the value, the label and the class
   * name. Both pickers get both dates and the earliest one, but just one of selectsStart and
   * selectsEnd is true, which tells the picker which end it sets.
   */
  protected renderDateFilter(end: "start" | "end"): VNode {
    const { startDate, endDate, minDate } = this.screen;
    const useNativeInput = this.getParam(ParamType.useNativeDatePicker);
    const isStart = end === "start";
    const notice = isStart
      ? NotificationType.PW_CASHIER_HISTORY_CHANGE_START_DATE
      : NotificationType.PW_CASHIER_HISTORY_CHANGE_END_DATE;
    const picker = this.createContainerByPrototype(BaseContainerType.DatePickerComponent, {
      className: "filter-component",
      calendarClassName: "cashier-history-calendar",
      label: this.getLocalizedText(`date-range-select-${end}-date`),
      placeholder: this.getLocalizedText("pw-history-filter-date"),
      popperPlacement: "auto",
      useNative: useNativeInput,
      value: isStart ? startDate : endDate,
      ...{ startDate, endDate, minDate, selectsStart: isStart, selectsEnd: !isStart },
      // The kind of input goes along with the date, so that the receiver can treat a typed date
      // differently from a picked one. The date may be null.
      onChangeValue: (date: Date | null) => this.sendScopeNotification(notice, { useNativeInput, date }),
    });
    return this.renderFilter(`datepicker-filter ${end}-date`, picker);
  }

  /**
   * Doesn't look at filterVisible: whoever calls this decides whether the filters are folded away.
   */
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

  /**
   * Sends only the wish to toggle. The "active" class and aria-expanded follow filterVisible in
   * the model, so they change once the model has.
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
          {this.getLocalizedText("pw-history-filter-button")}
          {this.createContainerByPrototype(ContainerType.ICON, { value: "chevron_down" })}
        </Button>
      </div>
    );
  }
}
