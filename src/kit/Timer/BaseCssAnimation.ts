import { BaseAnimation } from "#framework/BaseAnimation";

/** Moves the look of one element at a time by the browser's own animations. */
export class BaseCssAnimation extends BaseAnimation {
  private tweens: Animation[] = [];
  protected element: HTMLElement | null = null;

  override start({ element }: { element?: HTMLElement | null }): void {
    this.startAnimation(element);
  }

  override stop(): void {
    this.stopAnimation();
  }

  /** Gives the element its own look back. */
  override destroy(): void {
    for (const tween of this.tweens) tween.cancel();
    this.tweens = [];
    this.element = null;
  }

  startAnimation(element?: HTMLElement | null): void {
    if (!element) throw new Error("Unknown element!");
    this.destroy();
    this.element = element;
  }

  /** The element stays as it looks now. */
  stopAnimation(): void {
    for (const tween of this.tweens) tween.pause();
  }

  protected addTween(keyframes: Keyframe[], options: KeyframeAnimationOptions): Animation {
    const tween = this.element!.animate(keyframes, { fill: "forwards", ...options });
    this.tweens.push(tween);
    return tween;
  }
}
