/*
 * Draws a thumb whose size and place mirror the engine's offsets, and turns a drag of it back into
 * offsets. The owner calls `follow` after each move or measurement; this writes the styles
 * directly, without a render, and keeps the engine that dragging needs. A drag only scrolls the
 * engine, and the thumb moves when the resulting report leads to `follow` again.
 */
import { Component, createRef, type TargetedPointerEvent } from "preact";
import { classNames } from "#framework/view/classNames";
import type { ScrollEngine } from "./ScrollEngine";

const MIN_THUMB_SIZE = 24;

/** Shows over the content which part of it is in view. A mouse can drag it. */
export class ScrollBar extends Component<{ isSteady: boolean }> {
  readonly element = createRef<HTMLDivElement>();
  private readonly thumb = createRef<HTMLDivElement>();
  private engine: ScrollEngine | undefined;
  private dragStart: { pointer: number; offset: number } | undefined;

  /** To be called whenever the content moved or changed its size. */
  follow(engine: ScrollEngine): void {
    this.engine = engine;
    const { size, way, offset, rest } = measure(engine);
    const { style } = this.thumb.current!;
    style.display = rest > 0 ? "" : "none";
    style.height = `${size}px`;
    // Counted from the lower end: 0 when all is scrolled, `-way` at the start. With a way of 160,
    // offset 400 of 800 gives -80.
    style.transform = `translateY(${(offset / rest - 1) * way}px)`;
  }

  private startDrag = (event: TargetedPointerEvent<HTMLElement>): void => {
    if (!this.engine) return;
    // Keeps the moves coming when the pointer leaves the narrow thumb; losing the capture ends the
    // drag.
    event.currentTarget.setPointerCapture(event.pointerId);
    this.dragStart = { pointer: event.clientY, offset: measure(this.engine).offset };
  };

  private drag = ({ clientY }: PointerEvent): void => {
    if (!this.engine || !this.dragStart) return;
    const { way, rest } = measure(this.engine);
    const { pointer, offset } = this.dragStart;
    // Reckoned from where the drag began, so rounding does not add up. 80 pixels of a way of 160
    // scroll half of `rest`.
    this.engine.scrollTo(this.engine.x, -offset - ((clientY - pointer) / way) * rest);
  };

  private endDrag = (): void => {
    this.dragStart = undefined;
  };

  override render() {
    return (
      <div ref={this.element} className={classNames("scroll-bar", this.props.isSteady && "steady")}>
        <div
          ref={this.thumb}
          className="scroll-bar-thumb"
          onPointerDown={this.startDrag}
          onPointerMove={this.drag}
          onLostPointerCapture={this.endDrag}
        />
      </div>
    );
  }
}

function measure({ y, maxScrollY, wrapperHeight, scrollerHeight }: ScrollEngine) {
  const size = Math.max(wrapperHeight ** 2 / scrollerHeight, MIN_THUMB_SIZE);
  // While content is pulled, `y` is positive, and the thumb stays at the start.
  return { size, way: wrapperHeight - size, offset: Math.max(-y, 0), rest: -maxScrollY };
}
