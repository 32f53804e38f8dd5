/*
 * Places a box, and an arrow if asked for, beside a target or on the screen, and keeps it there.
 * Mounting, each update, a new content size, a change of the visual viewport and the scrolling of
 * an area around the target all lead to `updateComponent`. It measures the page, lets `placeBox`
 * decide and writes the result straight into the elements' styles, without state or another
 * render. It depends on the refs that Preact fills before mounting.
 */
import { type ComponentChildren, createRef } from "preact";
import { BaseComponent } from "#framework/view/BaseComponent";
import { classNames } from "#framework/view/classNames";
import { elementResizeDetectorMaker } from "#framework/viewUtils";
import * as BaseContainerType from "#registry/BaseContainerType";
import { type PlacementOptions, placeBox, type Size } from "../logic/placement";
import { findTarget, measureSurroundings, type PlacementTarget } from "./measureSurroundings";
import "./Popup.css";

interface PopupProps extends PlacementOptions {
  target?: PlacementTarget;
  useScroll?: boolean;
  showArrow?: boolean;
  overlayClassName?: string;
  arrowClassName?: string;
  popupRef?: (element: HTMLElement | null) => void;
  /** Runs before each positioning, and may still change the popup's size. */
  onBeforeUpdate?: () => void;
}

/** An iPhone moves the page above its keyboard, too. */
const VIEW_CHANGES = ["resize", "scroll"];

/** A box beside a target or in the middle of the screen. */
export class PopupComponent extends BaseComponent<PopupProps> {
  /**
   * Null again once Preact has removed the popup, which makes a late `updateComponent` return at
   * once.
   */
  private element: HTMLElement | null = null;
  private readonly arrow = createRef<HTMLDivElement>();
  private readonly content = createRef<HTMLDivElement>();
  private readonly resizeDetector = elementResizeDetectorMaker();

  override onComponentMounted(): void {
    this.updateComponent();
    this.resizeDetector.listenTo(this.content.current!, this.handleResize);
    // Scroll events of elements don't bubble, so the document hears of inner areas only while
    // capturing.
    document.addEventListener("scroll", this.handleScroll, { capture: true, passive: true });
    for (const change of VIEW_CHANGES) window.visualViewport?.addEventListener(change, this.handleResize);
  }

  /**
   * A listener is found by its function and its `capture` flag, so both must be the same as when
   * it was added; `passive` doesn't matter for that.
   */
  override onComponentUnmounting(): void {
    this.resizeDetector.removeAllListeners(this.content.current!);
    document.removeEventListener("scroll", this.handleScroll, { capture: true });
    for (const change of VIEW_CHANGES) window.visualViewport?.removeEventListener(change, this.handleResize);
  }

  override componentDidUpdate(): void {
    this.updateComponent();
  }

  /**
   * As a field it is the same function at each render, so Preact doesn't call it with null and the
   * element again every time.
   */
  private setElement = (element: HTMLElement | null): void => {
    this.element = element;
    this.props.popupRef?.(element);
  };

  /** Pictures and other late content make room for themselves. Browsers complain of sizes that change at once. */
  private handleResize = (): void => {
    // The frame may come after unmounting; `element` is null by then and nothing happens.
    requestAnimationFrame(() => this.updateComponent());
  };

  /** Stays beside a target that is scrolled. */
  private handleScroll = ({ target: area }: Event): void => {
    const target = findTarget(this.props.target);
    // An area that doesn't hold the target can't move it, such as one inside the popup. The
    // document holds everything, so scrolling the page counts.
    if (target && (area as Node).contains(target)) this.updateComponent();
  };

  updateComponent(): void {
    const { element } = this;
    if (!element) return;
    this.props.onBeforeUpdate?.();
    const arrow = this.arrow.current;
    // The order matters: `box` comes after the spread to replace the size measured there, which
    // may be a shortened one.
    const surroundings = {
      ...measureSurroundings(element, this.props.target, this.props.commonContext ?? {}),
      box: measureWhole(element),
      arrow: arrow?.getBoundingClientRect(),
    };
    const placement = placeBox(surroundings, this.props);
    moveTo(element, placement);
    // Without a width or height in the placement the inline style is cleared, and content and
    // stylesheet decide again.
    element.style.width = placement.width ? `${Math.round(placement.width)}px` : "";
    element.style.height = placement.height ? `${placement.height}px` : "";
    // In CSS a `min-height` wins over `height`, so one of 3000px from a stylesheet would undo the
    // shortening.
    element.style.minHeight = placement.height ? "0" : "";
    if (!arrow) return;
    moveTo(arrow, placement.arrow);
    // `render` doesn't know the direction, so it is written here after each draw.
    arrow.className = classNames("popup-arrow", this.props.arrowClassName, placement.arrow.direction);
  }

  private renderContent(): ComponentChildren {
    const content = (
      <div ref={this.content} className="popup-component-content">
        {this.props.children}
      </div>
    );
    // The content's ref lies inside the scroll panel, too, so the resize detector sees the content
    // grow even where the popup around it is shortened.
    return this.props.useScroll
      ? this.createContainerByPrototype(BaseContainerType.ScrollPanel, {}, content)
      : content;
  }

  override render(): ComponentChildren {
    const { target, className, overlayClassName, showArrow, arrowClassName } = this.props;
    const coversPage = target === "screen";
    return (
      <>
        <div
          className={classNames("popup-overlay", coversPage && "screen", overlayClassName)}
          onTouchEnd={coversPage ? preventClick : undefined}
        />
        <div ref={this.setElement} className={classNames("popup-component", className)}>
          {this.renderContent()}
        </div>
        {showArrow && <div ref={this.arrow} className={classNames("popup-arrow", arrowClassName)} />}
      </>
    );
  }
}

/** A finger's press has taken the dimmed cover away by now, and its click would go to what lay below. */
function preventClick(event: Event): void {
  // Cancelling the end of a touch keeps the browser from making a click of it.
  event.preventDefault();
}

/** The size that a popup has unshortened, by its content or its stylesheet. What is scrolled in it keeps its place. */
function measureWhole(element: HTMLElement): Size {
  const { style } = element;
  const { height, minHeight } = style;
  const areas = [element, ...element.querySelectorAll(".scroll-area")];
  // Without its limit an area may have nothing left to scroll, and the browser sets its position
  // to 0. Say a popup shortened to 400 pixels holds 3000 and is scrolled to 500: it is measured at
  // full height, and the 500 is put back afterwards.
  const places = new Map(areas.map((area) => [area, area.scrollTop]));
  Object.assign(style, { height: "", minHeight: "" });
  // Forces a layout with the inline heights lifted, so it must stand between the two assignments.
  // All happens in one go, before the browser paints.
  const size = element.getBoundingClientRect();
  Object.assign(style, { height, minHeight });
  for (const [area, place] of places) if (area.scrollTop !== place) area.scrollTop = place;
  return size;
}

function moveTo({ style }: HTMLElement, { left, top }: { left: number; top: number }): void {
  style.left = `${Math.round(left)}px`;
  style.top = `${Math.round(top)}px`;
}
