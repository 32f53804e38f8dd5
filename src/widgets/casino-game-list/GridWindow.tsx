import { createRef, type Key, type VNode } from "preact";
import { deepEqual } from "#framework/utils";
import { BaseComponent } from "#framework/view/BaseComponent";
import { classNames } from "#framework/view/classNames";

interface GridWindowProps<Item> {
  /** Of the grid, whose stylesheet decides the columns. All rows must be equally high. */
  className: string;
  /** Selects the scrolling element around the grid. */
  rootSelector: string;
  items: readonly Item[];
  getKey: (item: Item) => Key;
  renderItem: (item: Item) => VNode;
}

interface GridWindowState {
  columns: number;
  /** From one row's top to the next one's. */
  rowPitch: number;
  firstRow: number;
  rowCount: number;
}

/** Above and below the screen, so that a swipe doesn't reach the end of what is drawn. */
const SPARE_ROWS = 4;

/** A grid of thousands that draws only the rows near the screen; padding stands for the others. */
export class GridWindow<Item> extends BaseComponent<GridWindowProps<Item>, GridWindowState> {
  /** One item is enough to measure the grid by. */
  override state = { columns: 1, rowPitch: 0, firstRow: 0, rowCount: 1 };

  private readonly frame = createRef<HTMLDivElement>();
  /** In the next frame: drawing changes a size that is observed, which the browser would report as a loop. */
  private readonly resizeObserver = new ResizeObserver(() => requestAnimationFrame(this.measure));
  private root!: Element;

  override onComponentMounted(): void {
    this.root = this.frame.current!.closest(this.props.rootSelector)!;
    this.root.addEventListener("scroll", this.measure, { passive: true });
    this.resizeObserver.observe(this.root);
    this.resizeObserver.observe(this.frame.current!);
  }

  override onComponentUnmounting(): void {
    this.root.removeEventListener("scroll", this.measure);
    this.resizeObserver.disconnect();
  }

  private measure = (): void => {
    if (!this.frame.current) return;
    const grid = getComputedStyle(this.frame.current.firstElementChild!);
    const rowPitch = Number.parseFloat(grid.gridTemplateRows) + Number.parseFloat(grid.rowGap);
    // A grid that is empty or not displayed has no rows.
    if (!rowPitch) return;
    const measured = {
      columns: grid.gridTemplateColumns.split(" ").length,
      rowPitch,
      firstRow: Math.floor(this.root.scrollTop / rowPitch) - SPARE_ROWS,
      rowCount: Math.ceil(this.root.clientHeight / rowPitch) + 2 * SPARE_ROWS,
    };
    if (!deepEqual(measured, this.state)) this.setState(measured);
  };

  override render(): VNode {
    const { className, items, getKey, renderItem } = this.props;
    const { columns, rowPitch, firstRow, rowCount } = this.state;
    const rows = Math.ceil(items.length / columns);
    const from = Math.max(0, Math.min(firstRow, rows - rowCount));
    const to = Math.min(rows, from + rowCount);
    const skipped = from * columns;
    return (
      <div ref={this.frame} style={{ padding: `${from * rowPitch}px 0 ${(rows - to) * rowPitch}px` }}>
        <ul className={classNames("grid-window", className)}>
          {items.slice(skipped, to * columns).map((item, index) => (
            <li key={getKey(item)} aria-posinset={skipped + index + 1} aria-setsize={items.length}>
              {renderItem(item)}
            </li>
          ))}
        </ul>
      </div>
    );
  }
}
