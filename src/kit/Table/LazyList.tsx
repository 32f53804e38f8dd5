import type { ComponentChildren } from "preact";
import { BaseComponent } from "#framework/view/BaseComponent";
import { classNames } from "#framework/view/classNames";
import { ViewableMonitor } from "#framework/view/ViewableMonitor";
import { lazyChunks } from "../logic/table";

interface LazyListProps {
  /** Each draws one item. */
  items?: (() => ComponentChildren)[];
  chunkSize?: number;
  countColumns?: number;
  /** Selects the scrolling element around the list; the screen when left out. */
  rootSelector?: string;
  emptyItemClassName?: string;
}

/** More is drawn than is seen, so that a fast swipe on a slow phone doesn't reach what is still missing. */
export const DRAWN_AHEAD = "400px 0px";

/** A long list of which only the pieces on the screen are drawn. */
export class LazyList extends BaseComponent<LazyListProps> {
  static override defaultProps = {
    ...BaseComponent.defaultProps,
    baseClassName: "LazyList",
    items: [],
    chunkSize: 100,
    countColumns: 1,
  };

  override render(): ComponentChildren {
    const { baseClassName, items = [], chunkSize = 1, countColumns = 1 } = this.props;
    const { rootSelector, emptyItemClassName } = this.props;
    return lazyChunks(items, chunkSize, countColumns).map((chunk) => (
      <ViewableMonitor key={`chunk_${chunk.firstIndex}`} rootSelector={rootSelector} rootMargin={DRAWN_AHEAD}>
        {(isVisible: boolean) =>
          isVisible ? (
            chunk.items.map((renderItem) => renderItem())
          ) : (
            <div
              key={`empty_${chunk.firstIndex}`}
              className={classNames(`${baseClassName}__empty_item`, emptyItemClassName)}
              style={{ fontSize: chunk.placeholderFontSize }}
            />
          )
        }
      </ViewableMonitor>
    ));
  }
}
