/*
 * Draws a scrolling element whose class names say which ways it scrolls, and leaves the scrolling
 * itself to the browser. Its touch listeners note where a touch begins, take its direction from
 * the first move, and stop the moves from bubbling if that direction is to be kept.
 */
import type { VNode } from "preact";
import { BaseContainer } from "#framework/view/BaseContainer";
import { rootClassNames } from "#framework/view/classNames";
import * as ContainerType from "#registry/ContainerType";
import "./NativeScroll.css";

interface NativeScrollProps {
  wrapContent?: boolean;
  horizontal?: boolean;
  vertical?: boolean;
  scrollbars?: boolean;
  /** Keeps touches that move this way from the elements around. */
  preventHorizontalScroll?: boolean;
  preventVerticalScroll?: boolean;
  componentRef?: (element: HTMLElement | null) => void;
  onScroll?: (event: Event) => void;
}

/** A plain scrolling area, which can keep touches to itself. */
export class NativeScroll extends BaseContainer<NativeScrollProps> {
  static override defaultProps = {
    ...BaseContainer.defaultProps,
    t: ContainerType.NATIVE_SCROLL,
    baseClassName: "NativeScroll",
    className: "",
    variant: "default",
    color: "dark",
    wrapContent: true,
    horizontal: false,
    vertical: true,
    scrollbars: true,
    preventHorizontalScroll: false,
    preventVerticalScroll: false,
  };

  private element: HTMLElement | null = null;
  /**
   * Where the touch began. Moves are measured from here and don't update it.
   */
  private touchPoint = { x: 0, y: 0 };
  /**
   * Undefined from the start of a touch until its first move.
   */
  private direction: "vertical" | "horizontal" | undefined;

  // The view's own touch handlers would keep the browser from scrolling until they have run.
  override onComponentMounted(): void {
    // The element is there by now, as refs are set before a component counts as mounted. Being
    // passive, the listeners can't cancel the scrolling, only hide the event from the elements
    // around.
    super.onComponentMounted();
    this.element?.addEventListener("touchstart", this.handleTouchStart, { passive: true });
    this.element?.addEventListener("touchmove", this.handleTouchMove, { passive: true });
  }

  private setElement = (element: HTMLElement | null): void => {
    this.element = element;
    this.props.componentRef?.(element);
  };

  /**
   * A further finger that lands here starts this anew as well, measured from the first touch in
   * the list.
   */
  private handleTouchStart = ({ touches }: TouchEvent): void => {
    this.touchPoint = { x: touches[0]!.clientX, y: touches[0]!.clientY };
    this.direction = undefined;
  };

  /** The first move decides the direction of the whole touch. */
  private handleTouchMove = (event: TouchEvent): void => {
    const { clientX, clientY } = event.touches[0]!;
    // Strictly greater, so a tie counts as horizontal: from (0, 0), a move to (5, 5) is horizontal
    // and one to (5, 6) vertical.
    const isSteep = Math.abs(clientY - this.touchPoint.y) > Math.abs(clientX - this.touchPoint.x);
    this.direction ??= isSteep ? "vertical" : "horizontal";
    const { preventVerticalScroll, preventHorizontalScroll } = this.props;
    // Read with each move, so a changed prop takes effect during a touch, while the direction
    // stays as it was.
    if (this.direction === "vertical" ? preventVerticalScroll : preventHorizontalScroll) {
      event.stopPropagation();
    }
  };

  override render(): VNode {
    // Without wrapContent the children become direct children of the scrolling element, and there
    // is no content element to style or find.
    const { baseClassName, horizontal, vertical, scrollbars, wrapContent, onScroll, children } = this.props;
    return (
      <div
        ref={this.setElement}
        className={rootClassNames(
          this.props,
          horizontal && "horizontal",
          vertical && "vertical",
          scrollbars && "scrollbars",
        )}
        onScroll={onScroll}
      >
        {wrapContent ? <div className={`${baseClassName}__content`}>{children}</div> : children}
      </div>
    );
  }
}
