import * as AnimationType from "#registry/AnimationType";
import { withFacade } from "./FacadeAccess";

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
}
