/*
 * Shows a row of slides that arrows, bullets, a finger or a timer can move. Every move goes
 * through `moveTo`, which notes its duration and puts the target into the state; once that is
 * drawn, `componentDidUpdate` has the `Track` glide there. When the glide ends, `from` returns to
 * null, and only then does autoplay begin its next wait. Positions along the row and indexes of
 * slides are different things, and `slideAt` and `positionOf` translate between them.
 */
import { range } from "es-toolkit";
import { type ComponentChildren, createRef, type VNode } from "preact";
import type { Timer } from "#framework/timing";
import { BaseComponent } from "#framework/view/BaseComponent";
import { classNames } from "#framework/view/classNames";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ContainerType from "#registry/ContainerType";
import type { PlaceSettings } from "./place";
import {
  getSight,
  keepWithin,
  listPositions,
  measureStrip,
  positionOf,
  type Sight,
  type Strip,
  slideAt,
  stepFrom,
} from "./strip";
import { Track } from "./Track";

export interface SlideState {
  /** The row has come to rest on it. */
  isActive: boolean;
  sight: Sight;
}

interface CarouselProps {
  place: PlaceSettings;
  count: number;
  mayDrag: boolean;
  getText(key: string, args?: Record<string, number>): string;
  /** Milliseconds until autoplay leaves a slide; null for one that calls `advance` itself. */
  getDelay(slide: number): number | null;
  /** Where autoplay goes from a position. */
  getNext(position: number): number;
  renderSlide(slide: number, state: SlideState): ComponentChildren;
}

interface CarouselState {
  /**
   * Already the target while a move is under way, not the place where the row is seen.
   */
  position: number;
  /** Where the move under way began; null at rest. */
  from: number | null;
}

/** However slow the operator likes the slides, what a finger lets go of falls into place at once. */
const RELEASE_TIME = 300;

/** A row of slides with its arrows, bullets and autoplay. */
export class Carousel extends BaseComponent<CarouselProps, CarouselState> {
  override state: CarouselState = { position: 0, from: null };

  private readonly element = createRef<HTMLDivElement>();
  /**
   * Needs the drawn element, so it exists from `onComponentMounted` on. Whatever reads it,
   * `advance` included, must not run earlier.
   */
  private track!: Track;
  /** The move that begins with the next drawing. */
  private move?: { duration: number };
  /**
   * The delay is kept beside its timer so that `updateAutoplay` can tell whether the wait still
   * fits.
   */
  private autoplay?: { delay: number; timer: Timer };
  /**
   * Both reasons can hold at once, and autoplay goes on only when neither is left.
   */
  private readonly pauses = new Set<"pointer" | "keyboard">();

  override onComponentMounted(): void {
    this.track = new Track(this.element.current!, {
      // Given as functions, so that the track goes by the props of the moment and not by those at
      // mounting.
      mayDrag: () => this.props.mayDrag && this.strip.count > 1,
      // The distance from one slide to the next. Three slides have only two gutters between them,
      // so one is added before dividing: a width of 940 with gutters of 20 gives 960 / 3 = 320, a
      // slide of 300 and its gutter.
      getPitch: (width) => (width + this.props.place.gutter) / this.strip.perView,
      onGrab: () => this.stopAutoplay(),
      // Runs for 0 steps as well: `onGrab` has stopped autoplay, and the updates that a move
      // brings are what start it again.
      onRelease: (steps) => this.moveTo(keepWithin(this.strip, this.state.position + steps), RELEASE_TIME),
    });
    this.updateAutoplay();
  }

  override componentDidUpdate(_props: CarouselProps, previous: CarouselState): void {
    const steps = this.state.position - previous.position;
    // `move` sets a real move apart from other updates. The update that puts `from` back to null
    // at the end of the glide finds none, and so starts no second glide.
    if (this.move) this.track.glide(steps, this.move.duration, () => this.setState({ from: null }));
    this.move = undefined;
    this.updateAutoplay();
  }

  override onComponentUnmounting(): void {
    // A timer left running would call `moveTo` on a component that is gone.
    this.stopAutoplay();
    this.track.stop();
  }

  private get strip(): Strip {
    // Measured anew at each reading, so a change of `place` or `count` can't leave an old strip
    // behind.
    return measureStrip(this.props.place, this.props.count);
  }

  private moveTo(position: number, longest = Number.POSITIVE_INFINITY): void {
    // `speedAnimation` is in seconds: 0.5 gives 500 ms, which a release cuts to 300, while 0.2
    // stays at 200 either way.
    this.move = { duration: Math.min(this.props.place.speedAnimation * 1000, longest) };
    // A move that interrupts another keeps the first start: going from 2 to 3 and on to 4 before
    // coming to rest leaves `from` at 2, so the drawing still reckons with the slides from there
    // on.
    this.setState((state) => ({ position, from: state.from ?? state.position }));
  }

  // Autoplay

  private autoPlayEnabled(): boolean {
    return this.props.place.autoplay && this.strip.count > 1 && !this.track.isDragged;
  }

  /** One step of autoplay, where the place has it. */
  advance = (): void => {
    // Asked again at this point, since a slide may call at any time, even while a finger holds the
    // row.
    if (this.autoPlayEnabled()) this.moveTo(this.props.getNext(this.state.position));
  };

  /** Drawing again for another reason doesn't start the wait anew. */
  private updateAutoplay(): void {
    const { position, from } = this.state;
    const isRunning = this.autoPlayEnabled() && from === null && !this.pauses.size;
    const delay = isRunning ? this.props.getDelay(slideAt(this.strip, position)) : null;
    // Two slides of 5000 ms each still get their full wait, because the move between them sets
    // `from`, which makes the delay null and clears the old timer.
    if (delay === this.autoplay?.delay) return;
    this.stopAutoplay();
    if (delay !== null) this.autoplay = { delay, timer: setTimeout(this.advance, delay) };
  }

  private stopAutoplay(): void {
    clearTimeout(this.autoplay?.timer);
    this.autoplay = undefined;
  }

  /**
   * The pointer's reason lasts until it leaves the carousel, the keyboard's from a key released
   * inside until focus goes out. Taking away a reason that isn't there does no harm.
   */
  private pause(reason: "pointer" | "keyboard", isPaused: boolean): void {
    if (isPaused) this.pauses.add(reason);
    else this.pauses.delete(reason);
    this.updateAutoplay();
  }

  // Drawing

  private renderSlide = (at: number): VNode => {
    const { position, from } = this.state;
    // Reckoned from the target, even during a move. `--slot` counts the same way: with a `lead` of
    // 1 and position 4, the slide at 5 stands in slot 2. Slides that are not "whole" are hidden
    // from assistive technology.
    const sight = getSight(this.strip, at - position);
    return (
      <div
        key={at}
        className={classNames("Carousel__slide", at === position && "active", `sight-${sight}`)}
        style={{ "--slot": this.strip.lead + at - position }}
        aria-hidden={sight !== "whole"}
      >
        {this.props.renderSlide(slideAt(this.strip, at), {
          isActive: at === position && from === null,
          sight,
        })}
      </div>
    );
  };

  private renderArrow(side: "left" | "right", step: number, textKey: string): VNode {
    // A step that ends where it began means there is nowhere to go, and the arrow is disabled.
    const target = stepFrom(this.strip, this.state.position, step);
    return this.createContainerByPrototype(ContainerType.SIMPLE_BUTTON, {
      className: `Carousel__arrow ${side} takes-each-click`,
      icon: `nav_${side}_arrow`,
      useIcon: true,
      useText: false,
      label: this.props.getText(textKey),
      disabled: target === this.state.position,
      tabIndex: 0,
      onTouchTap: () => this.moveTo(target),
    });
  }

  private renderBullet = (slide: number): VNode => {
    const { position } = this.state;
    const isActive = slide === slideAt(this.strip, position);
    return this.createContainerByPrototype(BaseContainerType.Button_deprecated, {
      key: slide,
      className: classNames("Carousel__bullet", isActive && "active"),
      aria: {
        "aria-label": this.props.getText("pw-banner-number", { 0: slide + 1 }),
        "aria-current": isActive,
      },
      tabIndex: 0,
      // `moveTo` wants a position, so the slide's index is translated first, with regard to where
      // the row stands now.
      onTouchTap: () => this.moveTo(positionOf(this.strip, slide, position)),
    });
  };

  override render(): VNode {
    const { place, mayDrag } = this.props;
    const { position, from } = this.state;
    const { strip } = this;
    // The number of places where the row can rest, which is also the number of bullets. In a loop
    // each slide is one; otherwise a `last` of 2 gives positions 0, 1 and 2, so 3. With a single
    // stop neither arrows nor bullets are drawn.
    const stops = strip.loop ? strip.count : strip.last + 1;
    return (
      // biome-ignore lint/a11y/noStaticElementInteractions: it only notes that its controls are in use
      <div
        className={classNames("Carousel", stops > 1 && place.controls && "with-arrows")}
        style={{ "--per-view": strip.perView, "--gutter": `${place.gutter}px` }}
        onPointerEnter={({ pointerType }) =>
          this.pause("pointer", place.autoplayHoverPause && pointerType === "mouse")
        }
        onPointerLeave={() => this.pause("pointer", false)}
        onKeyUp={() => this.pause("keyboard", true)}
        onFocusOut={() => this.pause("keyboard", false)}
      >
        <div
          className={classNames("Carousel__window", mayDrag && "draggable")}
          onPointerDown={(event) => this.track.press(event)}
          onPointerMove={(event) => this.track.follow(event)}
          onPointerUp={(event) => this.track.release(event)}
          onPointerCancel={(event) => this.track.release(event)}
          onClickCapture={(event) => this.track.guardClick(event)}
        >
          <div ref={this.element} className="Carousel__track">
            {listPositions(strip, from ?? position, position, place.lazyLoad).map(this.renderSlide)}
          </div>
        </div>
        {stops > 1 && place.controls && this.renderArrow("left", -1, "common-previous")}
        {stops > 1 && place.controls && this.renderArrow("right", 1, "common-next")}
        {stops > 1 && place.nav && (
          <div className="Carousel__bullets">{range(stops).map(this.renderBullet)}</div>
        )}
      </div>
    );
  }
}
