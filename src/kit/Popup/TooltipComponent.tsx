/*
 * Draws a short text beside its target and places it after mounting and after each update. It
 * doesn't watch the page: whoever holds the instance, got through `tooltipRef` for one, calls
 * `updateComponent` when the target moves. That method measures, lets `placeBox` choose the
 * position, writes it into the style and then sets the arrow.
 */
import type { ComponentChildren } from "preact";
import { Component } from "#framework/view/Component";
import { classNames } from "#framework/view/classNames";
import { arrowSides, type PlacementOptions, placeBox } from "../logic/placement";
import { findTarget, measureSurroundings, type PlacementTarget } from "./measureSurroundings";
import "./Popup.css";

interface TooltipProps extends Pick<PlacementOptions, "place" | "anchor" | "targetAnchor"> {
  target?: PlacementTarget;
  useArrow?: boolean;
  tooltipRef?: (tooltip: TooltipComponent | null) => void;
  arrowRef?: (tooltip: TooltipComponent | null) => void;
}

/** A short text beside its target. */
export class TooltipComponent extends Component<TooltipProps> {
  static override defaultProps = {
    ...Component.defaultProps,
    baseClassName: "TooltipComponent",
    place: "bottom",
    anchor: 0.5,
    targetAnchor: 0.5,
    useArrow: false,
  };

  private element: HTMLElement | null = null;
  private arrow: HTMLElement | null = null;

  override onComponentMounted(): void {
    this.updateComponent();
  }

  override componentDidUpdate(): void {
    this.updateComponent();
  }

  private setElement = (element: HTMLElement | null): void => {
    this.element = element;
    // Hands out the component rather than its element, so that the receiver can call
    // `updateComponent`, and null once the element is gone.
    this.props.tooltipRef?.(element && this);
  };

  private setArrow = (element: HTMLElement | null): void => {
    this.arrow = element;
    this.props.arrowRef?.(element && this);
  };

  /** To be called when the target moved. */
  updateComponent(): void {
    const { element, arrow } = this;
    const { place = "bottom", anchor, targetAnchor, commonContext } = this.props;
    const target = findTarget(this.props.target);
    // "screen" has no element, so with it, as without a target, the tooltip is left where it is.
    if (!element || !target) return;
    const surroundings = measureSurroundings(element, target, commonContext ?? {});
    const { left, top } = placeBox(surroundings, { place, anchor, targetAnchor });
    // Must come before the rectangles below are read: the arrow's sides are worked out from where
    // the tooltip stands now, not from where it stood before.
    Object.assign(element.style, { left: `${left}px`, top: `${top}px` });
    if (!arrow) return;
    const [targetRect, rect, arrowRect] = [target, element, arrow].map((part) =>
      part.getBoundingClientRect(),
    );
    // The assertions hold because three parts went into the `map` above.
    Object.assign(arrow.style, arrowSides(place, targetRect!, rect!, arrowRect!));
  }

  override renderView(): ComponentChildren {
    const { baseClassName, className, useArrow, children } = this.props;
    return (
      <div ref={this.setElement} className={classNames("tooltip-component", className)} role="tooltip">
        {useArrow && (
          <div ref={this.setArrow} className={`${baseClassName}__arrow-wrapper`}>
            <div className={`arrow ${baseClassName}__arrow`} />
          </div>
        )}
        <div className="tooltip-component-content">
          <div className="text">{children}</div>
        </div>
      </div>
    );
  }
}
