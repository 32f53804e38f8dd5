import { deepEqual } from "#framework/utils";
import { type Span, splitPages } from "./splitPages";
import { type KeyBindings, watchKeys } from "./watchKeys";
import { watchMouseDrag } from "./watchMouseDrag";
import { RESISTANCE, watchPull } from "./watchPull";

export interface ScrollOptions {
  scrollX?: boolean;
  scrollY?: boolean;
  scrollbars?: boolean;
  /** Scroll bars show only while they are of use. */
  fadeScrollbars?: boolean;
  /** Shows the scroll bar for a moment whenever the content was measured. */
  firstShow?: boolean;
  /** Selects the items of a row that is turned over page by page. */
  snap?: string | false;
  /** Lets the player pull the content below its start. */
  bounceLock?: boolean;
  /** A mouse neither drags nor pulls the content. */
  disableMouse?: boolean;
  /** Without them, keys scroll only as the browser lets them: while the focus is in the area. */
  keyBindings?: KeyBindings | false;
}

export type ScrollEvent =
  "beforeScrollStart" | "scrollCancel" | "scrollStart" | "scroll" | "scrollEnd" | "reset" | "refresh";

type Report = (event: ScrollEvent, cause?: Event) => void;

const SCROLL_END_DELAY = 120;
/** The time that a browser takes from the end of a press to its click. */
const CLICK_DELAY = 50;
const SPRING_BACK_TIME = 240;
const PAGE_TURN_TIME = 300;

/**
 * Scrolls an element's content by the browser's own means, and tells where it is: offsets are 0 at the start,
 * negative further on, and positive while the content is pulled below its start.
 */
export class ScrollEngine {
  /** Where the pages of a snapping row begin. */
  pages: number[] = [];

  private pull = 0;
  private isScrolling = false;
  private isPressed = false;
  private endTimer: ReturnType<typeof setTimeout> | undefined;
  private springBack: Animation | undefined;
  private isEnabled = true;
  private watches: (() => void)[] = [];
  private dragStart = { left: 0, top: 0, snapType: "" };

  constructor(
    readonly wrapper: HTMLElement,
    private options: ScrollOptions,
    private readonly report: Report,
  ) {
    wrapper.addEventListener("scroll", this.handleScroll, { passive: true });
    wrapper.addEventListener("pointerdown", this.handlePress);
    // A mouse may be let go elsewhere.
    window.addEventListener("pointerup", this.handleRelease);
    window.addEventListener("pointercancel", this.handleTakeover);
    this.enable();
  }

  destroy(): void {
    clearTimeout(this.endTimer);
    this.springBack?.cancel();
    this.endWatches();
    this.wrapper.removeEventListener("scroll", this.handleScroll);
    this.wrapper.removeEventListener("pointerdown", this.handlePress);
    window.removeEventListener("pointerup", this.handleRelease);
    window.removeEventListener("pointercancel", this.handleTakeover);
  }

  enable(): void {
    const { wrapper } = this;
    const { bounceLock, disableMouse, keyBindings } = this.options;
    this.isEnabled = true;
    wrapper.style.overflow = "";
    this.endWatches();
    if (bounceLock) this.watches.push(watchPull(wrapper, this.handlePull, this.handlePullEnd));
    if (!disableMouse) this.watches.push(watchMouseDrag(wrapper, this.dragListeners));
    if (keyBindings) this.watches.push(watchKeys(wrapper, keyBindings));
  }

  disable(): void {
    this.isEnabled = false;
    this.wrapper.style.overflow = "hidden";
    this.endWatches();
  }

  private endWatches(): void {
    for (const end of this.watches.splice(0)) end();
  }

  setOptions(options: ScrollOptions): void {
    const isChanged = !deepEqual(options, this.options);
    this.options = options;
    if (isChanged && this.isEnabled) this.enable();
  }

  // Measures

  get x(): number {
    return 0 - Math.abs(this.wrapper.scrollLeft);
  }

  get y(): number {
    return this.pull - Math.max(this.wrapper.scrollTop, 0);
  }

  get maxScrollX(): number {
    return this.wrapper.clientWidth - this.wrapper.scrollWidth;
  }

  get maxScrollY(): number {
    return this.wrapperHeight - this.scrollerHeight;
  }

  get wrapperHeight(): number {
    return this.wrapper.clientHeight;
  }

  get scrollerHeight(): number {
    return this.wrapper.scrollHeight;
  }

  get currentPage(): { pageX: number; pageY: number } {
    const page = this.pages.findIndex((start) => start >= -this.x - 1);
    return { pageX: page < 0 ? Math.max(this.pages.length - 1, 0) : page, pageY: 0 };
  }

  /** To be called after a change of the content or of its size. */
  refresh(): void {
    const { snap } = this.options;
    if (snap !== undefined) this.findPages(snap ? [...this.wrapper.querySelectorAll<HTMLElement>(snap)] : []);
    this.report("refresh");
  }

  private findPages(items: HTMLElement[]): void {
    const spans = items.map((item) => this.getSpan(item));
    const firstItems = splitPages(spans, this.wrapper.clientWidth);
    items.forEach((item, index) => {
      item.style.scrollSnapAlign = firstItems.includes(index) ? "start" : "none";
    });
    this.wrapper.style.scrollSnapType = items.length ? "x mandatory" : "";
    this.pages = firstItems.map((index) => Math.min(spans[index]!.start, -this.maxScrollX));
  }

  private isRightToLeft(): boolean {
    return getComputedStyle(this.wrapper).direction === "rtl";
  }

  private getSpan(item: HTMLElement): Span {
    const around = this.wrapper.getBoundingClientRect();
    const { left, right, width } = item.getBoundingClientRect();
    const distance = this.isRightToLeft() ? around.right - right : left - around.left;
    return { start: distance - this.x, size: width };
  }

  // Moves

  scrollTo(x: number, y: number, time = 0): void {
    const isSmooth = time > 0 && !matchMedia("(prefers-reduced-motion: reduce)").matches;
    this.wrapper.scrollTo({
      left: this.isRightToLeft() ? x : -x,
      top: -y,
      behavior: isSmooth ? "smooth" : "auto",
    });
  }

  goToPage(pageX: number, _pageY = 0, time = PAGE_TURN_TIME): void {
    const start = this.pages[pageX];
    if (start !== undefined) this.scrollTo(-start, this.y, time);
  }

  next(): void {
    this.goToPage(this.currentPage.pageX + 1);
  }

  prev(): void {
    this.goToPage(this.currentPage.pageX - 1);
  }

  // Reports

  private start(event: Event): void {
    this.isPressed = false;
    if (this.isScrolling) return;
    this.isScrolling = true;
    this.report("scrollStart", event);
  }

  private end(event: Event): void {
    this.isScrolling = false;
    this.report("scrollEnd", event);
  }

  private endSoon(event: Event): void {
    clearTimeout(this.endTimer);
    this.endTimer = setTimeout(() => this.end(event), SCROLL_END_DELAY);
  }

  private handleScroll = (event: Event): void => {
    this.start(event);
    this.report("scroll", event);
    if (this.pull === 0) this.endSoon(event);
  };

  private handlePress = (event: Event): void => {
    this.isPressed = true;
    this.report("beforeScrollStart", event);
  };

  /** Whoever lets taps wait for the end of a scroll must not yet hear of it when the tap comes. */
  private handleRelease = (event: Event): void => {
    const isTap = this.isPressed && !this.isScrolling;
    this.isPressed = false;
    if (!isTap) return;
    clearTimeout(this.endTimer);
    this.endTimer = setTimeout(() => this.report("scrollCancel", event), CLICK_DELAY);
  };

  /** The browser scrolls from here on, though perhaps something else or nothing at all. */
  private handleTakeover = (event: Event): void => {
    if (!this.isPressed) return;
    this.start(event);
    this.endSoon(event);
  };

  private handlePull = (distance: number, event: Event): void => {
    this.springBack?.cancel();
    clearTimeout(this.endTimer);
    this.start(event);
    this.pull = distance;
    this.getScroller().style.transform = `translateY(${distance}px)`;
    this.report("scroll", event);
  };

  private handlePullEnd = (event: Event): void => {
    this.end(event);
    const scroller = this.getScroller();
    const { transform } = scroller.style;
    scroller.style.transform = "";
    this.pull = 0;
    this.springBack = scroller.animate([{ transform }, { transform: "none" }], {
      duration: SPRING_BACK_TIME,
      easing: "ease-out",
    });
    this.springBack.onfinish = () => this.report("reset", event);
  };

  // The mouse

  private readonly dragListeners = {
    accepts: (x: number, y: number): boolean => {
      const { scrollX, scrollY = true, bounceLock } = this.options;
      const { scrollLeft: left, scrollTop: top, style } = this.wrapper;
      this.dragStart = { left, top, snapType: style.scrollSnapType };
      if (Math.abs(x) > Math.abs(y)) return Boolean(scrollX) && this.maxScrollX < 0;
      return scrollY && (this.maxScrollY < 0 || (Boolean(bounceLock) && y > 0));
    },
    onDrag: (x: number, y: number, event: Event): void => {
      const { scrollX, scrollY = true, bounceLock } = this.options;
      const { wrapper, dragStart } = this;
      // A row that snaps would not follow, but jump.
      wrapper.style.scrollSnapType = "";
      if (scrollX) wrapper.scrollLeft = dragStart.left - x;
      if (scrollY) wrapper.scrollTop = dragStart.top - y;
      const pull = bounceLock && dragStart.top === 0 ? Math.max(y, 0) * RESISTANCE : 0;
      if (pull > 0 || this.pull > 0) this.handlePull(pull, event);
    },
    onEnd: (event: Event): void => {
      this.wrapper.style.scrollSnapType = this.dragStart.snapType;
      if (this.pull > 0) this.handlePullEnd(event);
      else if (this.isScrolling) this.endSoon(event);
    },
  };

  private getScroller(): HTMLElement {
    return this.wrapper.firstElementChild as HTMLElement;
  }
}
