/*
 * Turns the steps of a countdown into tweens on one bar, laid end to end by their delays. All
 * tweens are created at once, so the browser's animation clock keeps the order, and the finish of
 * one reports the start of the next or the end of the whole. Step 0 is reported directly, as no
 * tween finishes before it.
 */
import * as AnimationType from "#registry/AnimationType";
import type { AnimationStep } from "../logic/timer";
import { BaseCssAnimation } from "./BaseCssAnimation";

export interface LinearTimerOptions {
  element: HTMLElement;
  animations: AnimationStep[];
  paused?: boolean;
  /** Scales the element; otherwise its width changes. */
  barTransform?: boolean;
  /** The element shrinks towards its end instead of its beginning. */
  useReverseTimerFill?: boolean;
  onStartAnimation: (step: number) => void;
  onComplete: () => void;
}

/** Shrinks a bar evenly through all steps of a countdown. */
export class LinearTimerAnimation extends BaseCssAnimation {
  constructor() {
    super(AnimationType.LINEAR_TIMER);
  }

  override start(options: LinearTimerOptions): void {
    super.start(options);
    const { animations, paused, onStartAnimation, onComplete } = options;
    const toKeyframe = getKeyframes(options);
    let delay = 0;
    animations.forEach(({ from, to, duration }, index) => {
      // Steps of 200 and 400 get the delays 0 and 200, because the sum grows only after the tween
      // is made.
      const tween = this.addTween([toKeyframe(from), toKeyframe(to)], { delay, duration });
      delay += duration;
      tween.onfinish = () => {
        if (index + 1 < animations.length) onStartAnimation(index + 1);
        else if (!paused) onComplete();
      };
    });
    onStartAnimation(0);
  }
}

function getKeyframes({ element, barTransform, useReverseTimerFill }: LinearTimerOptions) {
  if (!barTransform) return (share: number): Keyframe => ({ width: `${100 * share}%` });
  const isRightToLeft = getComputedStyle(element).direction === "rtl";
  // The origin is the edge that stays put: neither right-to-left nor reversed gives left, one of
  // them gives right, and both together give left again.
  const transformOrigin = isRightToLeft === Boolean(useReverseTimerFill) ? "left" : "right";
  return (share: number): Keyframe => ({ transform: `scaleX(${share})`, transformOrigin });
}
