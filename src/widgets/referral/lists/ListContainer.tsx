/*
 * Draws a referral list from the mirrored model: filters in the head, then the rows or what stands
 * in for them, then the paginator. A subclass supplies the rows, the readers of the columns and a
 * list name, which picks the state, the notifications and the configured columns. The model isn't
 * changed here: each input sends one of the `notices`, and what it leads to comes back as new
 * state. Table and phone list share `renderCell`, so an override of it shows in both.
 */
import { difference } from "es-toolkit";
import type { ComponentChildren, VNode } from "preact";
import { classNames } from "#framework/view/classNames";
import { type Mirrored, mirror } from "#framework/view/mirror";
import type { DrawnField } from "#kit/logic/formFields";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ContainerType from "#registry/ContainerType";
import * as FieldType from "#registry/codes/FieldType";
import * as SortOrder from "#registry/codes/SortOrder";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import { renderListRow } from "#shell/lists/ListRow";
import { ReferralContainer } from "../ReferralContainer";
import { listNotices } from "./notices";
import { type ListName, type ListState, rangeOf, readList } from "./state";
import "./styles.css";

/**
 * Serves both as the type of the state and as the answer of `models()`, so the two can't drift
 * apart.
 */
const mirrors = { widgetReferralModel: mirror(ModelType.WIDGET_REFERRAL_MODEL) };

/** How each column reads a row. */
export type CellTexts<Row> = Partial<Record<string, (row: Row) => string | number | undefined>>;

/** The columns that stand out in a phone's list; the rest is small beneath, and an action comes last. */
interface Highlights {
  /**
   * These are column names, not texts. `renderEntry` draws one only if it is among the configured
   * columns.
   */
  title: string;
  value: string;
  action?: string;
  /** First beneath, as their texts say by themselves what they are. The others need their heads. */
  plain: string[];
}

/** Filters, rows and pages: a table where there is room for one, a plain list on a phone. */
export abstract class ListContainer<Row extends { id: string | number }> extends ReferralContainer<
  Mirrored<typeof mirrors>
> {
  protected abstract readonly name: ListName;
  protected abstract readonly sortSelectName: string;
  protected abstract readonly cellTexts: CellTexts<Row>;
  protected abstract readonly highlights: Highlights;

  protected abstract getRows(): Row[];

  override models() {
    return mirrors;
  }

  protected get list(): ListState {
    return readList(this.name, this.state.widgetReferralModel);
  }

  protected get notices() {
    return listNotices[this.name];
  }

  /**
   * The list name is part of the parameter's name: "invitedPlayers" reads "invitedPlayersColumns".
   */
  protected getColumns(): string[] {
    return this.getScopeParam(`${this.name}Columns`);
  }

  /**
   * An override takes effect twice: the column leaves the phone's sort select, and a click on its
   * head in the table does nothing.
   */
  protected isSortable(_column: string): boolean {
    return true;
  }

  private getHeaderText(column: string): string {
    return this.getLocalizedText(`${column}-header-text`);
  }

  /**
   * Both the table head and the sort select end here, so the check for sortable columns stands in
   * one place.
   */
  private toggleSort = (column: unknown): void => {
    if (this.isSortable(String(column))) this.sendScopeNotification(this.notices.toggleSort, String(column));
  };

  // Filters

  /** The filters that stand before the sort and the dates. */
  protected renderOwnFilters(): ComponentChildren {
    return null;
  }

  /** A select always has a value here, so its placeholder only serves as its spoken name. */
  protected renderSelect(field: DrawnField): VNode {
    // The field is spread after these defaults and wins over them: the sort select brings its own
    // `labelKey`, while a field named "status" without one falls back to "status-placeholder".
    const unlabelled = { labelKey: `${field.name}-placeholder`, useLabel: false, usePlaceholder: false };
    return (
      <div className={this.part("filter")}>
        {this.formHelper.renderSelectBox({ ...unlabelled, ...field })}
      </div>
    );
  }

  /**
   * Stands in for the table heads, which a phone's list doesn't have. The icon shows the direction
   * in force.
   */
  protected renderSortSelect(): VNode {
    const { sortField, sortOrder } = this.list;
    const columns = this.getColumns().filter((column) => this.isSortable(column));
    return this.renderSelect({
      name: this.sortSelectName,
      labelKey: "w-ref-sort",
      value: sortField,
      items: columns.map((column) => ({ text: this.getHeaderText(column), value: column })),
      useIcon: true,
      icon: sortOrder === SortOrder.DESCENDING ? "sort_order_desc" : "sort_order_asc",
      handler: this.toggleSort,
    });
  }

  /**
   * The end picks the field name, the value and the notification together: "Start" reads
   * `startDate` and sends `changeDateStart`. The template types tie these names to the members of
   * `notices`.
   */
  protected renderDatePicker(end: "Start" | "End"): VNode {
    return this.formHelper.renderInput({
      name: `${this.name}Date${end}Value`,
      type: FieldType.DATE,
      value: rangeOf(this.list)[end === "Start" ? "startDate" : "endDate"],
      useLabel: false,
      themeKey: "invitedDataPicker",
      componentTypeOptions: { datePickerProps: { popperPlacement: "bottom-end" } },
      handler: (date) => this.sendScopeNotification(this.notices[`changeDate${end}`], date as Date | null),
    });
  }

  protected renderHead(): VNode {
    return (
      <div className={this.part("head")}>
        {this.renderOwnFilters()}
        {this.isPhone() && this.renderSortSelect()}
        <div className={this.part("date")}>
          {this.renderDatePicker("Start")}
          {this.renderDatePicker("End")}
        </div>
      </div>
    );
  }

  // Rows

  protected renderCell(row: Row, column: string): ComponentChildren {
    // A column without a reader gives undefined, which is drawn as nothing.
    return this.cellTexts[column]?.(row);
  }

  protected renderTable(): VNode {
    const { sortField, sortOrder } = this.list;
    const columns = this.getColumns();
    // Heads and cells are both mapped from the same `columns`, which keeps them in the same order.
    // Each cell hands over a function, so its content is made when the table asks for it.
    return this.createContainerByPrototype(ContainerType.TABLE, {
      columns: columns.map((key) => ({ key, text: this.getHeaderText(key) })),
      list: this.getRows().map((row) =>
        columns.map((key) => ({ key, rowKey: row.id, renderCell: () => this.renderCell(row, key) })),
      ),
      sortField,
      sortOrder,
      useScroll: false,
      onHeadColumnClick: ({ key }) => this.toggleSort(key),
      ...this.getComponentTheme("table"),
    });
  }

  protected renderNote(row: Row, column: string): ComponentChildren {
    // Emptiness is judged by the text, not by the drawn cell, since an overridden `renderCell` may
    // return an element even for an empty value. An empty string, undefined and 0 all drop the
    // note together with its head.
    if (!this.cellTexts[column]?.(row)) return null;
    const cell = this.renderCell(row, column);
    return this.highlights.plain.includes(column) ? cell : [this.getHeaderText(column), " ", cell];
  }

  protected renderEntry(row: Row): VNode {
    const { title, value, action = "", plain } = this.highlights;
    const columns = this.getColumns();
    // A column that isn't configured gives false, which draws nothing.
    const render = (column: string) => columns.includes(column) && this.renderCell(row, column);
    // Plain columns lead the notes, and the remaining ones follow in their configured order. With
    // columns email, status, date and resend, title email, value status and plain date, the notes
    // are date and then resend. An action isn't taken out here: it stays out of the notes as long
    // as `cellTexts` has no text for it.
    return renderListRow(this, {
      key: row.id,
      title: render(title),
      value: render(value),
      notes: [...plain, ...difference(columns, [title, value, ...plain])].map(
        (column) => columns.includes(column) && this.renderNote(row, column),
      ),
      children: render(action),
    });
  }

  protected renderList(): VNode {
    return <ul className="list-rows">{this.getRows().map((row) => this.renderEntry(row))}</ul>;
  }

  /**
   * Page 0 means that no page has been asked for yet, so the list counts as loading even before
   * its first request. A failure ends that wait: page 0 with `failed` set is loading only while a
   * request runs.
   */
  private isLoading(): boolean {
    const { requested, activePage, failed } = this.list;
    return requested || (!activePage && !failed);
  }

  /** Without a page, it was what the list waits for that failed: the tab starts over. */
  private refresh = (): void => {
    const { activePage } = this.list;
    const { currentTab } = this.state.widgetReferralModel;
    // After a failure on page 3, page 3 is asked for again with the filters as they are.
    if (activePage) this.sendScopeNotification(this.notices.changePage, activePage);
    else this.sendScopeNotification(NotificationType.W_REFERRAL_CHANGE_TAB, currentTab ?? "");
  };

  protected renderRows(): VNode {
    const { failed } = this.list;
    // The order matters. Rows at hand stay visible while the next page loads, but not after a
    // failure. A retry then shows the spinner, as loading is tested before `failed`, and the empty
    // page is left for a load that ended well without rows.
    if (this.getRows().length && !failed) return this.isPhone() ? this.renderList() : this.renderTable();
    if (this.isLoading()) return this.renderSpinner();
    if (failed) return this.renderFailure("w-ref-list-request-failed", this.refresh);
    return this.createContainerByPrototype(ContainerType.EMPTY_PAGE, {
      icon: "search",
      title: this.getLocalizedText("common-nothing-found"),
      text: this.getLocalizedText("w-ref-list-empty"),
    });
  }

  protected renderPaginator(): ComponentChildren {
    const { pageInfo, activePage, failed } = this.list;
    // The page count is missing until a reply has brought one, and a failed list offers its retry
    // instead of pages.
    if (!pageInfo.pageCount || failed) return null;
    // The paginator counts from 0 and the list from 1: page 3 is passed as 2, and a click on index
    // 2 asks for page 3.
    return this.createContainerByPrototype(ContainerType.PAGINATOR, {
      pageCount: pageInfo.pageCount,
      currentPage: activePage - 1,
      maxItems: 3,
      edges: 4,
      onChange: (index) => this.sendScopeNotification(this.notices.changePage, index + 1),
      ...this.getComponentTheme("paginator"),
    });
  }

  override render(): VNode {
    const ScrollPanel = this.getPrototypeComponent(BaseContainerType.ScrollPanel);
    // `aria-busy` also covers the case that the old rows are still shown while new ones load,
    // where no spinner tells of it.
    return (
      <ScrollPanel useResizeSensor={this.isPhone()}>
        <div className={classNames(this.part("content"), "referral-list", this.isPhone() && "phone")}>
          <div className={this.part("body")}>
            {this.renderFolded("filter", this.renderHead())}
            <div className={this.part("table")} aria-busy={this.isLoading()}>
              {this.renderRows()}
            </div>
            <div className={this.part("footer")}>{this.renderPaginator()}</div>
          </div>
        </div>
      </ScrollPanel>
    );
  }
}
