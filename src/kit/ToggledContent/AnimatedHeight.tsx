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

  override componentDidUpdate({ isOpen: wasOpen }: AnimatedHeightProps): void {
    const { isOpen, duration } = this.props;
    const element = this.element.current;
    if (!element || isOpen === wasOpen) return;
    const { height } = element.getBoundingClientRect();
    for (const animation of element.getAnimations?.() ?? []) animation.cancel();
    const isReduced = matchMedia("(prefers-reduced-motion: reduce)").matches;
    element.animate([{ height: `${height}px` }, { height: `${isOpen ? element.scrollHeight : 0}px` }], {
      duration: isReduced ? 0 : duration,
      easing: "ease",
    });
  }

  override render() {
    const { isOpen, duration, className, children } = this.props;
    const style = {
      overflow: "hidden",
      height: isOpen ? "auto" : 0,
      visibility: isOpen ? "visible" : "hidden",
      // What closes stays visible until it has; then no key can lead into it.
      transition: isOpen ? "none" : `visibility ${duration}ms`,
    } as const;
    return (
      <div ref={this.element} className={className} style={style} aria-hidden={!isOpen}>
        {children}
      </div>
    );
  }
}
