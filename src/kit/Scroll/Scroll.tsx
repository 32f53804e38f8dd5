import { type ComponentChildren, createRef } from "preact";
import { Component } from "#framework/view/Component";
import { classNames } from "#framework/view/classNames";
import * as ParamType from "#registry/ParamType";
import { ScrollBar } from "./ScrollBar";
import { ScrollEngine, type ScrollEvent, type ScrollOptions } from "./ScrollEngine";
import "./Scroll.css";

type ScrollHandler = (engine: ScrollEngine, event?: Event) => void;

export interface ScrollHandlers {
  /** A press, which may become a scroll… */
  onBeforeScrollStart?: ScrollHandler;
  /** …or not. */
  onScrollCancel?: ScrollHandler;
  onScrollStart?: ScrollHandler;
  onScroll?: ScrollHandler;
  onScrollEnd?: ScrollHandler;
  /** Content that was pulled is back in its place. */
  onReset?: ScrollHandler;
  /** The content was measured. */
  onRefresh?: ScrollHandler;
}

interface ScrollProps extends ScrollHandlers {
  options?: ScrollOptions;
  onInitialize?: ScrollHandler;
  componentRef?: (scroll: Scroll | null) => void;
}

const HANDLERS = {
  beforeScrollStart: "onBeforeScrollStart",
  scrollCancel: "onScrollCancel",
  scrollStart: "onScrollStart",
  scroll: "onScroll",
  scrollEnd: "onScrollEnd",
  reset: "onReset",
  refresh: "onRefresh",
} as const satisfies Record<ScrollEvent, keyof ScrollHandlers>;

const HINT = "show-hide-scrollbar-animation";
const FOCUSABLE = "a[href], button, input, select, textarea, [tabindex='0']";

/** An area that scrolls its content, which is one element. */
export class Scroll extends Component<ScrollProps> {
  static override defaultProps = { ...Component.defaultProps, baseClassName: "scroll", className: "" };

  /** Missing while the area is not on the page. */
  engine: ScrollEngine | undefined;

  private readonly element = createRef<HTMLDivElement>();
  private readonly scrollBar = createRef<ScrollBar>();

  override onComponentMounted(): void {
    this.engine = new ScrollEngine(this.element.current!, this.getOptions(), this.handleEvent);
    this.props.onInitialize?.(this.engine);
    this.engine.refresh();
    this.props.componentRef?.(this);
  }

  override componentDidUpdate(): void {
    this.engine?.setOptions(this.getOptions());
    this.engine?.refresh();
  }

  override onComponentUnmounting(): void {
    this.props.componentRef?.(null);
    this.engine?.destroy();
    this.engine = undefined;
  }

  private getOptions(): ScrollOptions {
    return { ...this.getParam<ScrollOptions>(ParamType.defaultScrollOptions), ...this.props.options };
  }

  private handleEvent = (type: ScrollEvent, event?: Event): void => {
    this.updateScrollBar(type);
    if (type === "refresh") this.updateTabIndex();
    this.props[HANDLERS[type]]?.(this.engine!, event);
  };

  /** The bar shows while the content moves, and for a moment when there is new content to be found. */
  private updateScrollBar(type: ScrollEvent): void {
    const bar = this.scrollBar.current;
    if (!bar) return;
    const { classList } = bar.element.current!;
    if (type === "refresh" || type === "scroll") bar.follow(this.engine!);
    if (type === "refresh" && this.getOptions().firstShow) classList.add(HINT);
    if (type === "scrollStart") classList.remove(HINT);
    if (type === "scrollStart" || type === "scrollEnd") {
      classList.toggle("scrolling", type === "scrollStart");
    }
  }

  /** Keys scroll whatever holds the focus, so content without anything to focus takes it itself. */
  private updateTabIndex(): void {
    const element = this.element.current!;
    const { maxScrollX, maxScrollY } = this.engine!;
    const isScrollable = maxScrollX < 0 || maxScrollY < 0;
    if (isScrollable && this.context.activeFocusTrap && !element.querySelector(FOCUSABLE))
      element.tabIndex = 0;
    else element.removeAttribute("tabindex");
  }

  scrollToTop(time?: number): void {
    this.engine?.scrollTo(0, 0, time);
  }

  scrollToBottom(): void {
    this.engine?.scrollTo(0, this.engine.maxScrollY);
  }

  /** Offsets are 0 at the start and negative further on; one behind the end leads to the end. */
  scrollTo({ x = 0, y = 0, time = 0 }: { x?: number; y?: number; time?: number }): void {
    this.engine?.scrollTo(x, y, time);
  }

  next(): void {
    this.engine?.next();
  }

  prev(): void {
    this.engine?.prev();
  }

  override renderView(): ComponentChildren {
    const { baseClassName, className, children } = this.props;
    const { scrollX = false, scrollY = true, scrollbars, fadeScrollbars = false } = this.getOptions();
    return (
      <div
        ref={this.element}
        className={classNames(
          baseClassName,
          className,
          "scroll-area",
          scrollX && "horizontal",
          scrollY && "vertical",
        )}
      >
        {children}
        {scrollbars && scrollY && <ScrollBar ref={this.scrollBar} isSteady={!fadeScrollbars} />}
      </div>
    );
  }
}
