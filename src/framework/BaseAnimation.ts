import * as AnimationType from "#registry/AnimationType";
import * as ParamType from "#registry/ParamType";
import { withFacade } from "./FacadeAccess";

/** The geometry of animations, which a skin that has some brings along. */
interface ViewHelper {
  getBoundingClientRect(element: Element): unknown;
  callTransformation(from: unknown, to: unknown): unknown;
}

/** The base of animations that views construct by their registered names. */
export class BaseAnimation extends withFacade(Object) {
  constructor(readonly type: string = AnimationType.NONE) {
    super();
  }

  init(): void {}

  start(_options?: unknown): void {}

  stop(): void {}

  destroy(): void {
    this.stop();
  }

  /** The way from one place to another; an element stands for its rectangle. */
  callTransformation(from: unknown, to: unknown): unknown {
    const helper = this.getParam<ViewHelper>(ParamType.helperView)!;
    const locate = (place: unknown) =>
      place instanceof Element ? helper.getBoundingClientRect(place) : place;
    return helper.callTransformation(locate(from), locate(to));
  }
}
