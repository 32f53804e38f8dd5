import { withFacade } from "./FacadeAccess";

/** The base of animations that views construct by their registered names. */
export class BaseAnimation extends withFacade(Object) {
  constructor(readonly type = "NONE") {
    super();
  }

  init(): void {}

  start(_options?: unknown): void {}

  stop(): void {}

  destroy(): void {
    this.stop();
  }

  /** Asks the view helper for the way from one place to another; elements count by their rectangles. */
  callTransformation(from: unknown, to: unknown): unknown {
    const helper = this.getParam<ViewHelper>("helperView");
    const toPlace = (place: unknown) =>
      place instanceof Element ? helper?.getBoundingClientRect(place) : place;
    return helper?.callTransformation(toPlace(from), toPlace(to));
  }
}

interface ViewHelper {
  getBoundingClientRect(element: Element): DOMRect;
  callTransformation(from: unknown, to: unknown): unknown;
}
