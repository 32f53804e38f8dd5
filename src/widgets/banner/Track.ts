/** Pixels that a pointer has to travel before its press is a drag and no tap. */
const DRAG_THRESHOLD = 8;
/** The share of a slide from which a drag turns to the next one. */
const TURN_THRESHOLD = 0.15;

interface TrackOwner {
  mayDrag(): boolean;
  /** Pixels from one slide to the next in a row of this width. */
  getPitch(width: number): number;
  onGrab(): void;
  onRelease(steps: number): void;
}

/**
 * Moves the element that holds the slides. They are always laid out as they will come to rest, and the track makes
 * up for the way that is still to go: so a move can be broken into at any moment, by a finger or by the next move.
 */
export class Track {
  private animation?: Animation;
  private drag?: { pointerId: number; startX: number; startShift?: number };
  private wasDragged = false;

  constructor(
    private readonly element: HTMLElement,
    private readonly owner: TrackOwner,
  ) {}

  get isDragged(): boolean {
    return this.drag?.startShift !== undefined;
  }

  /** The slides have been laid out so many steps further on; glides there from what was to be seen. */
  glide(steps: number, duration: number, onEnd: () => void): void {
    const shift = this.getShift() + steps * this.getStep();
    const isStill = !shift || matchMedia("(prefers-reduced-motion: reduce)").matches;
    this.stop();
    this.animation = this.element.animate([{ transform: `translateX(${shift}px)` }, { transform: "none" }], {
      duration: isStill ? 0 : duration,
      easing: "ease",
    });
    this.animation.onfinish = onEnd;
  }

  stop(): void {
    if (this.animation) this.animation.onfinish = null;
    this.animation?.cancel();
    this.element.style.transform = "";
  }

  private getShift(): number {
    return new DOMMatrix(getComputedStyle(this.element).transform).m41;
  }

  /** Negative where the row runs from right to left. */
  private getStep(): number {
    const pitch = this.owner.getPitch(this.element.offsetWidth);
    return getComputedStyle(this.element).direction === "rtl" ? -pitch : pitch;
  }

  press({ pointerId, clientX, button, isPrimary }: PointerEvent): void {
    if (!isPrimary || button !== 0) return;
    this.wasDragged = false;
    if (this.owner.mayDrag()) this.drag = { pointerId, startX: clientX };
  }

  follow({ pointerId, clientX, buttons, currentTarget }: PointerEvent): void {
    const { drag } = this;
    if (drag?.pointerId !== pointerId || !buttons) return;
    const way = clientX - drag.startX;
    if (drag.startShift === undefined) {
      if (Math.abs(way) < DRAG_THRESHOLD) return;
      drag.startShift = this.getShift();
      this.stop();
      (currentTarget as Element).setPointerCapture(pointerId);
      this.owner.onGrab();
    }
    this.element.style.transform = `translateX(${drag.startShift + way}px)`;
  }

  release({ pointerId, type }: PointerEvent): void {
    if (this.drag?.pointerId !== pointerId) return;
    this.wasDragged = this.isDragged;
    this.drag = undefined;
    if (!this.wasDragged) return;
    const slides = type === "pointercancel" ? 0 : -this.getShift() / this.getStep();
    this.owner.onRelease(Math.sign(slides) * Math.ceil(Math.abs(slides) - TURN_THRESHOLD));
  }

  /** The click that ends a drag is no tap. */
  guardClick(event: Event): void {
    if (this.wasDragged) event.stopPropagation();
    this.wasDragged = false;
  }
}
