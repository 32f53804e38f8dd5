/*
 * Animates the height of a block while its inline style already holds the final state. Before each
 * update the visible height is measured and handed to componentDidUpdate, which starts a movement
 * from there if isOpen has changed. When the movement ends the style applies again: an automatic
 * height for open content, which may then grow freely, or a hidden block of no height.
 */
import { Component, type ComponentChildren, createRef } from "preact";

interface AnimatedHeightProps {
  isOpen: boolean;
  /** In milliseconds. */
  duration: number;
  className?: string;
  children?: ComponentChildren;
}

/** Moves its height between nothing and that of its content. */
export class AnimatedHeight extends Component<AnimatedHeightProps> {
  private readonly element = createRef<HTMLDivElement>();

  /** A movement that is turned around begins where it is. */
  override getSnapshotBeforeUpdate(): number {
    return this.element.current!.getBoundingClientRect().height;
  }

  override componentDidUpdate({ isOpen: wasOpen }: AnimatedHeightProps, _: object, height: number): void {
    const { isOpen } = this.props;
    if (isOpen !== wasOpen) this.moveFrom(height);
  }

  private moveFrom(height: number): void {
    const { isOpen, duration } = this.props;
    const element = this.element.current!;
    // The visible height has been measured by now, so the earlier movement can go before a new one
    // takes over.
    for (const animation of element.getAnimations()) animation.cancel();
    // What closes can be seen until it has.
    const toKeyframe = (pixels: number) => ({ height: `${pixels}px`, visibility: "visible" });
    const isReduced = matchMedia("(prefers-reduced-motion: reduce)").matches;
    // An automatic height can't serve as a keyframe here, so the content's height in pixels stands
    // in for it.
    element.animate([toKeyframe(height), toKeyframe(isOpen ? element.scrollHeight : 0)], {
      duration: isReduced ? 0 : duration,
      easing: "ease",
    });
  }

  override render() {
    const { isOpen, className, children } = this.props;
    const style = {
      overflow: "hidden",
      height: isOpen ? "auto" : 0,
      visibility: isOpen ? "visible" : "hidden",
    } as const;
    return (
      <div ref={this.element} className={className} style={style} aria-hidden={!isOpen}>
        {children}
      </div>
    );
  }
}
