/*
 * Draws rows of cells under a head, with sorting, filters, scrolling and taps as the props ask. On
 * a render the rows come from getRows, in the owner's order or sorted by the state, and each
 * becomes a function that draws it; renderRows calls these at once or leaves them to LazyList. A
 * row's wrapper then shows the row or a placeholder, depending on whether it is near the screen. A
 * tap on a head cell moves the sorting in the state and tells the owner. Head cells read the
 * sorting through getSorting, so they also show an order that the owner keeps.
 */
import type { ComponentChildren, CSSProperties, VNode } from "preact";
import { BaseContainer } from "#framework/view/BaseContainer";
import { classNames, rootClassNames } from "#framework/view/classNames";
import type { AnyView } from "#framework/view/components";
import { ViewableMonitor } from "#framework/view/ViewableMonitor";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ContainerType from "#registry/ContainerType";
import * as SortOrder from "#registry/codes/SortOrder";
import {
  type Cell,
  nextSorting,
  type Row,
  type SortFunctions,
  type Sorting,
  sortRows,
  unsorted,
} from "../logic/table";
import type { PanelProps } from "../Panel/Panel";
import type { ScrollEngine, ScrollOptions } from "../Scroll/ScrollEngine";
import type { ScrollPanel } from "../Scroll/ScrollPanel";
import { DRAWN_AHEAD, LazyList } from "./LazyList";
import "./Table.css";

export interface TableColumn {
  /**
   * Doubles as a class name on the head cell and is what sortField is compared with, strictly: 1
   * and "1" are different columns.
   */
  key: string | number;
  text?: string;
  className?: string;
  /** Draws the head cell in place of its text and sort mark. */
  renderCell?: (column: TableColumn, columnIndex: number) => ComponentChildren;
}

/** The first cell of a row also tells what concerns the whole row. */
export interface TableCell extends Cell {
  className?: string;
  style?: CSSProperties;
  renderCell?: (cell: TableCell, rowIndex: number, cellIndex: number) => ComponentChildren;
  rowKey?: string | number;
  rowWrapperClassName?: string;
  rowClassName?: string;
  /**
   * Stops both the tap and the double click, while `selected` stops only the tap.
   */
  disabled?: boolean;
  selected?: boolean;
}

export type TableRow = Row<TableCell> & { key?: unknown };

/** The row that was tapped, at its place among the shown rows. */
export interface RowData {
  /**
   * Counts in the shown order: once sorting has put the third row of the owner's list on top, its
   * index is 0 here.
   */
  index: number;
  key: unknown;
  rowKey?: string | number;
  list: TableRow[];
}

export interface TableProps {
  columns?: TableColumn[];
  list?: TableRow[];
  /** A grid with a head row, or a list of cards whose cells carry the heads. */
  type?: "table" | "list";
  showHead?: boolean;
  hideSortIcons?: boolean;

  /** The table sorts its rows itself; otherwise its owner does, and tells by which column. */
  sortable?: boolean;
  /**
   * Both defaults are read when the state is created; later values don't move the sorting.
   */
  defaultSortField?: string | number;
  defaultSortOrder?: string | number;
  sortField?: string | number;
  sortOrder?: string | number;
  sortFunctions?: SortFunctions<TableCell>;

  /** For the filters that a page around the widgets registers. */
  filterProps?: Record<string, unknown>;
  /**
   * The filters then take the place of the head row, and with `showHead` off neither is drawn.
   */
  filterInHead?: boolean;

  /** From so many rows on, those off the screen are only placeholders. */
  renderOnlyVisibleListItemsLimit?: number;
  /** Lets whole runs of rows share a placeholder, as those of a very long list do anyway. */
  useLazyList?: boolean;

  /**
   * Wins over `useNativeScroll` when both are set; with neither, the rows stand in the body
   * without a scroller.
   */
  useScroll?: boolean;
  useNativeScroll?: boolean;
  vertical?: boolean;
  horizontal?: boolean;
  preventHorizontalScroll?: boolean;
  scrollClassName?: string;
  scrollOptions?: ScrollOptions;
  useResizeSensor?: boolean;
  pullDownToRefresh?: boolean;
  pullDownActive?: boolean;
  onPullDown?: () => void;
  onScrollEnd?: (engine: ScrollEngine, event?: Event) => void;
  /** Follows the end of a list that grows. */
  needScrollToBottom?: boolean;

  beforeBodyComponents?: ComponentChildren;
  afterViawableBodyRowContent?: (row: { rowIndex: number }) => ComponentChildren;
  onHeadColumnClick?: (column: { index: number; key: string | number }) => void;
  onRowClick?: (row: RowData) => void;
  onRowDoubleClick?: (row: RowData) => void;
}

/** With more placeholders than this, scrolling is no longer smooth on a slow phone. */
const LAZY_LIST_LIMIT = 200;

const SCROLLING_ELEMENT = ".scroll-area, .NativeScroll";

/**
 * Told apart by identity in renderHeadCell, so this one object must be handed on, not a copy of
 * it.
 */
const NO_COLUMN: TableColumn = { key: "" };

/** Rows of cells, as a grid on large screens and as a list of cards on small ones. */
export class Table extends BaseContainer<TableProps, Sorting> {
  static override defaultProps = {
    t: ContainerType.TABLE,
    baseClassName: "Table",
    className: "",
    variant: "default",
    color: "dark",
    columns: [],
    list: [],
    type: "table",
    showHead: true,
    sortable: false,
    sortField: "",
    sortOrder: SortOrder.ASCENDING,
    filterInHead: false,
    renderOnlyVisibleListItemsLimit: 50,
    useLazyList: false,
    useScroll: true,
    useNativeScroll: false,
    vertical: true,
    horizontal: false,
    preventHorizontalScroll: true,
    useResizeSensor: true,
  };

  /**
   * Stays null unless `useScroll` is on, as the other ways of scrolling hand over no panel.
   */
  private scrollPanel: ScrollPanel | null = null;
  /**
   * Kept out of the state, as it is written while rendering, where a state change would ask for
   * another render.
   */
  private sorted: { by: unknown[]; rows: TableRow[] } | undefined;

  /**
   * Falls back only on null or undefined, so a column whose key is 0 can be the default.
   */
  override createInitialState(): Sorting {
    const { defaultSortField, defaultSortOrder } = this.props;
    return {
      sortField: defaultSortField ?? unsorted.sortField,
      sortOrder: defaultSortOrder ?? unsorted.sortOrder,
    };
  }

  override componentDidUpdate(): void {
    // Comes after every update, whatever caused it, and not only when rows were added.
    if (this.props.needScrollToBottom) this.scrollPanel?.scrollToBottom();
  }

  private setScrollPanel = (panel: ScrollPanel | null): void => {
    this.scrollPanel = panel;
  };

  // Sorting

  private getSorting(): Sorting {
    const { sortable, sortField = "", sortOrder = "" } = this.props;
    return sortable ? this.state : { sortField, sortOrder };
  }

  /** Sorts anew only when the rows or the order changed. */
  private getRows(): TableRow[] {
    const { sortable, list = [], sortFunctions } = this.props;
    if (!sortable) return list;
    const { sortField, sortOrder } = this.state;
    const by = [list, sortFunctions, sortField, sortOrder];
    // On the first call `sorted` is undefined, so the rows get sorted. Afterwards the four values
    // are compared by identity: a list changed in place keeps its former result until the owner
    // passes a new array, and sort functions written anew for each render sort every time.
    if (!this.sorted?.by.every((value, index) => value === by[index])) {
      this.sorted = { by, rows: sortRows(list, this.state, sortFunctions) };
    }
    return this.sorted!.rows;
  }

  private handleHeadTap(index: number, { key }: TableColumn): void {
    // Works from the latest state, so two quick taps make two steps: from unsorted to ascending,
    // then to descending.
    if (this.props.sortable) this.setState((sorting) => nextSorting(sorting, key));
    this.props.onHeadColumnClick?.({ index, key });
  }

  // Head

  /** What is tapped can also be reached and pressed by keys. */
  private getTapProps(handler: (() => void) | false | undefined): PanelProps | null {
    // Null spreads to nothing, so what has no handler gets no tabIndex either.
    return handler ? { tabIndex: 0, onTouchTap: handler } : null;
  }

  /**
   * A bound field, as it is passed bare to columns.map and is also called for the head cells
   * beside filters.
   */
  private renderHeadCell = (column: TableColumn, index: number): VNode => {
    const { baseClassName, sortable, onHeadColumnClick, hideSortIcons } = this.props;
    const { sortField, sortOrder } = this.getSorting();
    const isInteractive = column !== NO_COLUMN && Boolean(sortable || onHeadColumnClick);
    const order = column.key === sortField ? sortOrder : SortOrder.NONE;
    const isAscending = order === SortOrder.ASCENDING;
    const isDescending = order === SortOrder.DESCENDING;
    const Panel = this.getPrototypeComponent(BaseContainerType.Panel);
    return (
      <Panel
        key={column.key}
        className={classNames(
          `${baseClassName}__head_item ${baseClassName}__column`,
          String(column.key),
          column.className,
          isInteractive && "interactive",
        )}
        role="columnheader"
        aria={{ "aria-sort": isAscending ? "ascending" : isDescending ? "descending" : undefined }}
        {...this.getTapProps(isInteractive && (() => this.handleHeadTap(index, column)))}
      >
        <div
          className={classNames(`${baseClassName}__head_cell`, isAscending && "asc", isDescending && "desc")}
        >
          {column.renderCell ? (
            column.renderCell(column, index)
          ) : (
            <div className={`${baseClassName}__head_cell_text`}>
              {column.text}
              {!hideSortIcons && <div className={`${baseClassName}__head_cell_sort_icon`} />}
            </div>
          )}
        </div>
      </Panel>
    );
  };

  private renderHead(): ComponentChildren {
    const { baseClassName, showHead, type, filterProps, filterInHead, columns = [] } = this.props;
    // Cards carry their heads in the cells, and filters in the head draw the head cells themselves
    // through renderCustomControl.
    if (!showHead || type === "list" || (filterProps && filterInHead)) return null;
    return this.createContainerByPrototype(
      BaseContainerType.Panel,
      { className: `${baseClassName}__head takes-each-click`, role: "row" },
      columns.map(this.renderHeadCell),
    );
  }

  /** Puts the head cell of a filter's column beside the filter's control. */
  private renderCustomControl = (control: ComponentChildren, { columnKey }: { columnKey?: unknown }) => {
    const { columns = [] } = this.props;
    // Of columns with the same key the last one counts. An unknown key gives -1, where `columns`
    // holds nothing, so NO_COLUMN is drawn; being inert, it never reports that index.
    const index = columns.map(({ key }) => key).lastIndexOf(columnKey as string);
    return [control, this.renderHeadCell(columns[index] ?? NO_COLUMN, index)];
  };

  private renderFilters(): ComponentChildren {
    const { baseClassName, filterProps, filterInHead, showHead, sortField, sortOrder } = this.props;
    if (!filterProps || (filterInHead && !showHead)) return null;
    const { renderCustomControl } = this;
    // Later spreads win: `filterProps` can replace the class name and the variant, but not the
    // head's renderCustomControl nor what the theme sets.
    return this.createContainerByPrototype<AnyView>(ContainerType.FILTERS, {
      className: `${baseClassName}__${filterInHead ? "head_filters" : "filters"}`,
      variant: "table_filters",
      elementWrapperClassName: `${baseClassName}__column`,
      ...filterProps,
      ...(filterInHead ? { renderCustomControl, sortOrder, sortField } : null),
      ...this.getComponentTheme("filters"),
    });
  }

  // Rows

  private renderCellContent(cell: TableCell, rowIndex: number, cellIndex: number): ComponentChildren {
    if (cell.renderCell) return cell.renderCell(cell, rowIndex, cellIndex);
    const { baseClassName, type, columns = [] } = this.props;
    // Heads are matched by place, not by key, so cells must follow the order of the columns: the
    // second cell takes the text of columns[1]. A cell beyond the last column gets no head.
    const head = type === "list" && columns[cellIndex]?.text;
    return [
      head && (
        <div key="head" className={`${baseClassName}__body_item_head`}>
          {this.getLocalizedText("common-list-cell-head", { 0: head })}
        </div>
      ),
      <div key="text" className={`${baseClassName}__body_item_text`}>
        {cell.text}
      </div>,
    ];
  }

  private renderCell(cell: TableCell, rowIndex: number, cellIndex: number): VNode {
    const { baseClassName, type } = this.props;
    const { key, className, style } = cell;
    return (
      <div
        key={key}
        className={classNames(
          `${baseClassName}__body_item ${baseClassName}__column`,
          String(key),
          className,
          style && Object.keys(style).length > 0 && "styled",
          Boolean(style?.background) && "styledBackground",
        )}
        style={style}
        role={type === "table" ? "cell" : undefined}
      >
        {this.renderCellContent(cell, rowIndex, cellIndex)}
      </div>
    );
  }

  private renderRow(rows: TableRow[], index: number): ComponentChildren {
    const { baseClassName, type, onRowClick, onRowDoubleClick, afterViawableBodyRowContent } = this.props;
    const row = rows[index]!;
    // A row without cells has no first cell to read and counts as neither disabled nor selected.
    const { rowKey, rowClassName, disabled, selected } = row[0] ?? ({} as Partial<TableCell>);
    const data = { index, key: row.key, rowKey, list: rows };
    const Panel = this.getPrototypeComponent(BaseContainerType.Panel);
    return [
      <Panel
        key="row"
        className={classNames(
          `${baseClassName}__body_row`,
          rowClassName,
          `${baseClassName}__body_row_${type}`,
          disabled && "disabled",
          selected && "selected",
        )}
        role={type === "table" ? "row" : "listitem"}
        aria={{ "aria-disabled": disabled || undefined }}
        {...this.getTapProps(onRowClick && !disabled && !selected && (() => onRowClick(data)))}
        onDoubleClick={onRowDoubleClick && !disabled ? () => onRowDoubleClick(data) : undefined}
      >
        {row.map((cell, cellIndex) => this.renderCell(cell, index, cellIndex))}
      </Panel>,
      afterViawableBodyRowContent?.({ rowIndex: index }),
    ];
  }

  private renderRowWrapper(rows: TableRow[], index: number): VNode {
    const { baseClassName, type, renderOnlyVisibleListItemsLimit = 0 } = this.props;
    // Keys must be unique among the rows. With the index as key, a sorted table reuses the wrapper
    // at each place for whichever row comes there.
    const { rowKey = index, rowWrapperClassName } = rows[index]![0] ?? ({} as Partial<TableCell>);
    // Strictly fewer: with the default limit of 50, 49 rows are drawn in full and 50 already wait
    // for the screen.
    const isShort = rows.length < renderOnlyVisibleListItemsLimit;
    const placeholder = (
      <div
        className={`${baseClassName}__body_row ${baseClassName}__body_row_${type} ${baseClassName}__body_row_placeholder`}
      />
    );
    // The wrapper stays outside the monitor, so the key and the class hold whether the row is
    // drawn or not.
    return (
      <div key={rowKey} className={classNames(`${baseClassName}__body_row_wrapper`, rowWrapperClassName)}>
        <ViewableMonitor rootSelector={SCROLLING_ELEMENT} rootMargin={DRAWN_AHEAD}>
          {(isVisible: boolean) => (isShort || isVisible ? this.renderRow(rows, index) : placeholder)}
        </ViewableMonitor>
      </div>
    );
  }

  private renderRows(): ComponentChildren {
    const { baseClassName, useLazyList } = this.props;
    const rows = this.getRows();
    // Functions instead of elements, so that LazyList can leave the rows of a far chunk uncreated.
    const items = rows.map((_, index) => () => this.renderRowWrapper(rows, index));
    // 200 rows still get a wrapper each at once; from 201 on, chunks share a placeholder. Inside a
    // drawn chunk each row still has its own monitor.
    if (!useLazyList && rows.length <= LAZY_LIST_LIMIT) return items.map((renderItem) => renderItem());
    const emptyItemClassName = `${baseClassName}__empty_rows`;
    return <LazyList {...{ items, emptyItemClassName }} rootSelector={SCROLLING_ELEMENT} />;
  }

  // Body

  private wrapInScroll(content: ComponentChildren): ComponentChildren {
    const { useScroll, useNativeScroll, scrollClassName: className } = this.props;
    if (useScroll) {
      const { pullDownToRefresh, pullDownActive, onPullDown, useResizeSensor, scrollOptions } = this.props;
      const options = { options: scrollOptions, componentRef: this.setScrollPanel };
      const props = { className, pullDownToRefresh, pullDownActive, onPullDown, useResizeSensor, ...options };
      return this.createContainerByPrototype(
        BaseContainerType.ScrollPanel,
        { ...props, onScrollEnd: this.props.onScrollEnd },
        content,
      );
    }
    if (!useNativeScroll) return content;
    const { vertical, horizontal, preventHorizontalScroll } = this.props;
    const props = { className, vertical, horizontal, preventHorizontalScroll };
    return this.createContainerByPrototype(ContainerType.NATIVE_SCROLL, props, content);
  }

  override render(): VNode {
    // Head and filters stand outside the scroll, while beforeBodyComponents move with the rows.
    // The column count comes from `columns`, so cells beyond them don't raise it.
    const { baseClassName, type, columns = [], beforeBodyComponents, children } = this.props;
    return (
      <div className={rootClassNames(this.props)} style={{ "--column-count": columns.length }}>
        <div className={`${baseClassName}__content`} role={type}>
          {this.renderHead()}
          {this.renderFilters()}
          <div className={`${baseClassName}__body ${baseClassName}__body_type_${type}`} role="presentation">
            {this.wrapInScroll([beforeBodyComponents, this.renderRows()])}
          </div>
          {children}
        </div>
      </div>
    );
  }
}
