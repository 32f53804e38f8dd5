/*
 * Puts a Scroll around its children and stands between it and the owner. Window resizes and, with
 * the sensor on, size changes of the engine's wrapper and of the content element all end in
 * `handleResize`, which refreshes the engine before the owner hears of it. Scroll positions move
 * the pull-down block first and then go on to the owner's handler. The Scroll and the elements
 * arrive through refs, so the moves do nothing until the Scroll is there.
 */
import { type ComponentChildren, createRef } from "preact";
import { Component } from "#framework/view/Component";
import { elementResizeDetectorMaker } from "#framework/viewUtils";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ContainerType from "#registry/ContainerType";
import { PullDown } from "./PullDown";
import type { Scroll, ScrollHandlers } from "./Scroll";
import type { ScrollEngine, ScrollOptions } from "./ScrollEngine";

interface ScrollPanelProps extends ScrollHandlers {
  options?: ScrollOptions;
  wrapperClassName?: string;
  /** Draws the scrolled element also without content. */
  emptyWrapper?: boolean;
  /** Measures again whenever the content or the panel changes its size. */
  useResizeSensor?: boolean;
  pullDownToRefresh?: boolean;
  hidePullDown?: boolean;
  /** The owner's refresh is under way. */
  pullDownActive?: boolean;
  /** How far to pull where no pull-down block shows it. */
  pullDownSize?: number;
  onPullDown?: () => void;
  onInitialize?: (engine: ScrollEngine) => void;
  onScrollWrapperResize?: (cause: Event | Element) => void;
  scrollWrapperRef?: (element: HTMLElement | null) => void;
  componentRef?: (panel: ScrollPanel | null) => void;
}

/** The scrolling area that views use: it follows changes of size, and can be pulled down to refresh its content. */
export class ScrollPanel extends Component<ScrollPanelProps> {
  static override defaultProps = {
    ...Component.defaultProps,
    t: ContainerType.SCROLL_PANEL,
    baseClassName: "scroll-panel",
    variant: "default",
    color: "dark",
    wrapperClassName: "scroll-wrapper",
    emptyWrapper: true,
    useResizeSensor: true,
    pullDownToRefresh: false,
    hidePullDown: false,
    pullDownActive: false,
    pullDownSize: 50,
  };

  scroll: Scroll | null = null;

  private scrollWrapper: HTMLElement | null = null;
  private readonly pullDown = createRef<PullDown>();
  private readonly resizeDetector = elementResizeDetectorMaker();

  override onComponentMounted(): void {
    window.addEventListener("resize", this.handleResize);
    this.props.componentRef?.(this);
  }

  override onComponentUnmounting(): void {
    window.removeEventListener("resize", this.handleResize);
    this.props.componentRef?.(null);
  }

  // Sizes

  private setScroll = (scroll: Scroll | null): void => {
    // The old wrapper is read from `this.scroll`, so this must run before the field is
    // overwritten. With null, the old listeners go and no new ones come.
    this.followSize(scroll?.engine?.wrapper, this.scroll?.engine?.wrapper);
    this.scroll = scroll;
  };

  /**
   * The function stays the same for the panel's whole life. Preact calls a ref again when its
   * function changes, so one made in each render would take the size listeners off and on every
   * time.
   */
  private setScrollWrapper = (element: HTMLElement | null): void => {
    this.followSize(element, this.scrollWrapper);
    this.scrollWrapper = element;
    this.props.scrollWrapperRef?.(element);
  };

  private followSize(element?: Element | null, previous?: Element | null): void {
    if (previous) this.resizeDetector.removeAllListeners(previous);
    // The sensor setting counts when an element arrives; a later change of the prop alone neither
    // adds nor removes a listener.
    if (element && this.props.useResizeSensor) this.resizeDetector.listenTo(element, this.handleResize);
  }

  private handleResize = (cause: Event | Element): void => {
    this.scroll?.engine?.refresh();
    this.props.onScrollWrapperResize?.(cause);
  };

  // Pulling down

  private handleScroll = (engine: ScrollEngine, event?: Event): void => {
    // `y` is above 0 while the content is pulled below its start: 35 stays 35, and -120 becomes 0.
    this.pullDown.current?.follow(Math.max(engine.y, 0));
    this.props.onScroll?.(engine, event);
  };

  private handleScrollEnd = (engine: ScrollEngine, event?: Event): void => {
    const { pullDownToRefresh, hidePullDown, pullDownSize = 0, onPullDown, onScrollEnd } = this.props;
    const distance = hidePullDown ? pullDownSize : this.pullDown.current?.size;
    // With the block hidden and the default size, a `y` of 50 is not enough and 51 is. If no block
    // is drawn to measure, the distance is undefined and the comparison is false.
    const isReleased = pullDownToRefresh && engine.y > distance!;
    // The decision is made before the callbacks run, so nothing they do to `y` changes whether the
    // block is released.
    if (isReleased) onPullDown?.();
    onScrollEnd?.(engine, event);
    if (isReleased) this.pullDown.current?.release();
  };

  private handleReset = (engine: ScrollEngine, event?: Event): void => {
    this.pullDown.current?.reset();
    this.props.onReset?.(engine, event);
  };

  // Moves

  scrollToTop(time?: number): void {
    this.scroll?.scrollToTop(time);
  }

  scrollToBottom(): void {
    this.scroll?.scrollToBottom();
  }

  next(): void {
    this.scroll?.next();
  }

  prev(): void {
    this.scroll?.prev();
  }

  override renderView(): ComponentChildren {
    const { baseClassName, className, wrapperClassName, emptyWrapper, children } = this.props;
    const { options, pullDownToRefresh, hidePullDown, pullDownActive } = this.props;
    const { onBeforeScrollStart, onScrollStart, onScrollCancel, onRefresh, onInitialize } = this.props;
    // `bounceLock` comes after the owner's options and so replaces theirs.
    return this.createContainerByPrototype(
      BaseContainerType.Scroll,
      {
        ...{ baseClassName, className, onBeforeScrollStart, onScrollStart, onScrollCancel },
        ...{ onRefresh, onInitialize },
        options: { ...options, bounceLock: pullDownToRefresh },
        componentRef: this.setScroll,
        onScroll: this.handleScroll,
        onScrollEnd: this.handleScrollEnd,
        onReset: this.handleReset,
      },
      (children || emptyWrapper) && (
        <div ref={this.setScrollWrapper} className={wrapperClassName}>
          {pullDownToRefresh && !hidePullDown && <PullDown ref={this.pullDown} isLoading={pullDownActive} />}
          {children}
        </div>
      ),
    );
  }
}
