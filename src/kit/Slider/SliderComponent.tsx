/*
 * Draws a track with its handles and turns drags, taps and keys into new values. Inside, it
 * reckons in positions, counted in steps from the start of the range; values are converted on the
 * way in by `toPositions` and on the way out by `toValues`. A gesture goes through `move` and
 * `report` to the owner, whose answer comes back as `value`. Only a drag keeps positions of its
 * own in the state, and they take precedence until it ends.
 */
import { isEqual } from "es-toolkit";
import type { AriaAttributes, ComponentChildren, CSSProperties, VNode } from "preact";
import { BaseComponent } from "#framework/view/BaseComponent";
import { classNames } from "#framework/view/classNames";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ParamType from "#registry/ParamType";
import { describeField, FieldContext, type FieldLink, type Labelled } from "../base/FieldContext";
import { followPointer } from "../base/followPointer";
import {
  draggedHandle,
  isWithoutChoice,
  lastPosition,
  moveHandle,
  nearestHandle,
  type SliderScale,
  type SliderValue,
  type StepMark,
  stepMarks,
  toPositions,
  toValues,
  uncrossValues,
} from "../logic/slider";
import { handleHotKey } from "../Panel/hotKeys";

export interface SliderSettings extends SliderScale, Labelled {
  /** One number, or one for each handle. */
  value?: SliderValue;
  /** In steps. */
  minDistance?: number;
  orientation?: "horizontal" | "vertical";
  /** The range begins at the far end. */
  invert?: boolean;
  disabled?: boolean;
  tabIndex?: number;

  onChange?: (value: SliderValue) => void;
  /** A tap on the track; it counts as a change when nobody takes it. */
  onSliderClick?: (value: SliderValue) => void;
  /** The beginning and the end of a drag, with the handles' positions in steps. */
  onBeforeChange?: (positions: SliderValue) => void;
  onAfterChange?: (positions: SliderValue) => void;

  withBars?: boolean;
  showSteps?: boolean;
  stepLabelInterval?: number;
  stepPointInterval?: number;
  customCountStepsForShow?: number;
  /**
   * `percentValue` is the place on the track as drawn, from the left or the top, so in a reversed
   * range it falls as the value rises.
   */
  formatStepText?: (mark: { value: number; percentValue: number }) => string;
  bgComponent?: ComponentChildren;
  content?: ComponentChildren;
}

interface SliderComponentProps extends SliderSettings {
  handleClassName?: string;
  barClassName?: string;
  contentClassName?: string;
  /**
   * Called with the slider once it is mounted, and with null when it goes.
   */
  componentRef?: (slider: SliderComponent | null) => void;
}

interface SliderState {
  /**
   * The `value` last received, kept to notice when the owner gives a different one.
   */
  given?: SliderValue;
  /** What the handles show of it. */
  shown: SliderValue | null;
  /** Positions during a drag, whatever the owner gives meanwhile. */
  dragged: SliderValue | null;
  /**
   * Read from the track's computed style, and held in the state so that a change draws the slider
   * anew.
   */
  isRightToLeft: boolean;
}

/** A track with one handle or several, for a value or a range. */
export class SliderComponent extends BaseComponent<SliderComponentProps, SliderState> {
  static override defaultProps = {
    ...BaseComponent.defaultProps,
    baseClassName: "slider",
    handleClassName: "handle",
    barClassName: "bar",
    contentClassName: "slider-content",
    orientation: "horizontal",
    minDistance: 0,
    stepLabelInterval: 1,
    stepPointInterval: 1,
    customCountStepsForShow: -1,
    tabIndex: 0,
  };

  static getDerivedStateFromProps(
    { value }: SliderSettings,
    state: SliderState,
  ): Partial<SliderState> | null {
    // Compared by content: an owner that passes a fresh `[5, 20]` at every render causes no new
    // reckoning. A `value` that was never given also ends here, and `shown` stays null.
    if (isEqual(value, state.given)) return null;
    return { given: value, shown: uncrossValues(value ?? 0, state.shown) };
  }

  override state: SliderState = { shown: null, dragged: null, isRightToLeft: false };

  private track: HTMLElement | null = null;
  /**
   * Index of the handle that had the focus last. It isn't reset on blur, so `less` and `more` work
   * from outside too; before any focus it is the first handle.
   */
  private focusedHandle = 0;

  override onComponentMounted(): void {
    // Needs the track's element, which its ref must have delivered by now.
    this.updateDirection();
    this.props.componentRef?.(this);
  }

  override onComponentUnmounting(): void {
    this.props.componentRef?.(null);
  }

  override componentDidUpdate(): void {
    this.updateDirection();
  }

  /** Handles and bars stand in per cent and follow every size; only the direction of writing is read anew. */
  forceResize(): void {
    this.updateDirection();
  }

  private updateDirection(): void {
    const isRightToLeft = getComputedStyle(this.track!).direction === "rtl";
    // This runs after every update, so setting the state without the comparison would never come
    // to rest.
    if (isRightToLeft !== this.state.isRightToLeft) this.setState({ isRightToLeft });
  }

  private setTrack = (element: HTMLElement | null): void => {
    // A null is ignored, so `track` keeps the last element after the ref has been cleared.
    if (element) this.track = element;
  };

  // Positions

  private getPositions(): SliderValue {
    // A drag's positions come first, then the owner's value, and without either the handle stands
    // at `min`.
    return this.state.dragged ?? toPositions(this.props, this.state.shown ?? this.props.min);
  }

  private isVertical(): boolean {
    return this.props.orientation === "vertical";
  }

  /** The range begins at the right or at the bottom. */
  private isReversed(): boolean {
    // Two reversals cancel out: an inverted horizontal slider in right-to-left writing begins at
    // the left again. The direction of writing has no say in a vertical one.
    return Boolean(this.props.invert) !== (!this.isVertical() && this.state.isRightToLeft);
  }

  private isDisabled(): boolean {
    return Boolean(this.props.disabled) || isWithoutChoice(this.props);
  }

  private move(positions: SliderValue, handle: number, target: number): SliderValue {
    const { minDistance = 0 } = this.props;
    return moveHandle(positions, handle, target, { last: lastPosition(this.props), minDistance });
  }

  /**
   * The default applies whenever the second argument is undefined. That is how a tap without an
   * `onSliderClick` ends up in `onChange`.
   */
  private report(positions: SliderValue, report = this.props.onChange): void {
    report?.(toValues(this.props, positions));
  }

  // Pointer

  /** How many steps lie between two places on the screen. */
  private countStepsBetween(from: number, to: number): number {
    // Measured at each call, so a track that changes its size during a drag still gives the right
    // share.
    const { width, height } = this.track!.getBoundingClientRect();
    const way = (to - from) / (this.isVertical() ? height : width);
    // On a track 300 pixels wide with 30 steps, 52 pixels to the right give 5.2, or -5.2 when
    // reversed. Rounding is left to the callers.
    return way * lastPosition(this.props) * (this.isReversed() ? -1 : 1);
  }

  private getPlace({ clientX, clientY }: MouseEvent): number {
    return this.isVertical() ? clientY : clientX;
  }

  /**
   * Follows one press on a handle to its end. `onBeforeChange` and `onAfterChange` are taken once
   * at the press, so a render during the drag doesn't swap them, whereas `report` looks up
   * `onChange` anew each time.
   */
  private startDrag = (event: PointerEvent): void => {
    if (event.button || this.isDisabled()) return;
    const { minDistance = 0, onBeforeChange, onAfterChange } = this.props;
    // The index that `renderHandle` wrote into `data-handle`.
    const pressed = Number((event.currentTarget as HTMLElement).dataset.handle);
    const start = this.getPositions();
    // `flat` makes a list of either form, so a single number and an array are read alike.
    const from = [start].flat()[pressed]!;
    const pressedAt = this.getPlace(event);
    let positions = start;

    const handleMove = (move: PointerEvent) => {
      // Where this parameter is on, a pointer that leaves the window gives up its capture, and
      // this move changes no position.
      if (this.getParam(ParamType.endSliderOutsidePage) && isOutsidePage(move)) {
        (move.target as Element).releasePointerCapture(move.pointerId);
        return;
      }
      // Reckoned from the place of the press, not from the previous move, so rounding errors can't
      // add up: pressed at 10 and 26 pixels on, at 10 pixels a step, gives 13.
      const target = Math.round(from + this.countStepsBetween(pressedAt, this.getPlace(move)));
      // Always starts from the positions at the press. If the pointer turns back, the choice
      // between touching handles is made again and the earlier shift of the other one is undone.
      const moved = this.move(start, draggedHandle(start, pressed, target, minDistance), target);
      // Most pointer moves stay within a step; the owner hears only of positions that differ from
      // the last ones.
      if (isEqual(moved, positions)) return;
      positions = moved;
      this.setState({ dragged: moved });
      this.report(moved);
    };
    const handleEnd = () => {
      // From here on the handles show the owner's value again. An owner that ignored `onChange`
      // sees them go back.
      this.setState({ dragged: null });
      // Called after a press without movement too, then with the starting positions.
      onAfterChange?.(positions);
    };

    // Set before the first move, so that the owner's values are held off from the press onwards.
    this.setState({ dragged: start });
    onBeforeChange?.(start);
    followPointer(event, handleMove, handleEnd);
  };

  private handleTap = (event: MouseEvent): void => {
    const isOnHandle = (event.target as Element).closest("[role=slider]");
    // The handles lie inside the track, so a tap on one arrives here as well and must not count as
    // a tap on the track.
    if (isOnHandle || this.isDisabled()) return;
    const { left, right, top, bottom } = this.track!.getBoundingClientRect();
    const [start, end] = this.isVertical() ? [top, bottom] : [left, right];
    // Counted from the edge where the range begins. In a reversed horizontal track of 300 pixels
    // and 30 steps, a tap 50 pixels from the right edge gives 5.
    const steps = this.countStepsBetween(this.isReversed() ? end : start, this.getPlace(event));
    const positions = this.getPositions();
    // The nearest handle is judged by the unrounded place; only the target is rounded to a step.
    this.report(
      this.move(positions, nearestHandle(positions, steps), Math.round(steps)),
      this.props.onSliderClick,
    );
  };

  // Keyboard

  private moveFocused(getTarget: (position: number) => number): false {
    const positions = this.getPositions();
    const target = getTarget([positions].flat()[this.focusedHandle]!);
    // The target may lie past the last step, as with one more after End; `move` brings it back.
    // Unlike a drag, a key never hands over to the neighbouring handle.
    if (!this.isDisabled()) this.report(this.move(positions, this.focusedHandle, target));
    return false;
  }

  /**
   * One step down the range, whichever way it is drawn; mirroring is the business of
   * `handleKeyDown`. An arrow field, so it can be passed on as a handler without losing `this`.
   */
  less = (): false => this.moveFocused((position) => position - 1);

  more = (): false => this.moveFocused((position) => position + 1);

  private handleKeyDown = (event: KeyboardEvent): void => {
    if (!this.getParam(ParamType.supportHotKeys)) return;
    // The arrow to the left moves the handle to the left, wherever the range begins.
    const isMirrored = !this.isVertical() && this.isReversed() && /Left|Right/.test(event.key);
    // Home and End are added after the configured keys, so they are there whatever the parameter
    // holds.
    const keys = { ...this.getParam(ParamType.sliderHotKeys), toStart: "home", toEnd: "end" };
    // With the range beginning at the right, the left arrow, though listed under `lessSlider`,
    // calls `more`: 10 becomes 11. Up, down, plus and minus keep their meaning, because only keys
    // named Left or Right are mirrored.
    handleHotKey(event, keys, {
      lessSlider: isMirrored ? this.more : this.less,
      moreSlider: isMirrored ? this.less : this.more,
      toStart: () => this.moveFocused(() => 0),
      toEnd: () => this.moveFocused(() => lastPosition(this.props)),
    });
  };

  private handleFocus = ({ currentTarget }: FocusEvent): void => {
    this.focusedHandle = Number((currentTarget as HTMLElement).dataset.handle);
  };

  // Drawing

  private place(offset: number): CSSProperties {
    // Measured from the top or the left even in a reversed range, so the offset must already
    // include the reversal.
    return { [this.isVertical() ? "top" : "left"]: `${offset}%` };
  }

  private getOffset(position: number): number {
    // Position 10 of 30 stands at 33.3 per cent, or at 66.7 when reversed.
    const offset = (100 * position) / lastPosition(this.props);
    return this.isReversed() ? 100 - offset : offset;
  }

  /**
   * `offset` comes from `stepMarks`, which was told about the reversal, so it must not go through
   * `getOffset` again.
   */
  private renderMark = ({ position, value, offset, section, ...mark }: StepMark): VNode => {
    const className = `${this.props.baseClassName}__steps__step`;
    return (
      <div
        key={`step_${position}`}
        className={classNames(className, `${className}_${section}`, mark.isActive && "active")}
        style={this.place(offset)}
      >
        {mark.hasLabel && (
          <div className={`${className}__value`}>
            <div className={`${className}__value__text`}>{this.getText(value, offset)}</div>
          </div>
        )}
        {mark.hasPoint && <div className={`${className}__point`} />}
      </div>
    );
  };

  private getText(value: number, percentValue: number): string {
    // Only null or undefined falls back to the plain number; an empty text from the formatter is
    // kept and leaves the label blank.
    return this.props.formatStepText?.({ value, percentValue }) ?? String(value);
  }

  private renderMarks(positions: SliderValue): VNode {
    const { stepLabelInterval = 1, stepPointInterval = 1, customCountStepsForShow = -1 } = this.props;
    // The reversal replaces the bare `invert` setting here, so the marks follow the direction of
    // writing just as the handles do. They are hidden from assistive technology, since the handles
    // state the values themselves.
    const marks = stepMarks(this.props, positions, {
      ...{ stepLabelInterval, stepPointInterval, customCountStepsForShow },
      invert: this.isReversed(),
    });
    return (
      <div className={`${this.props.baseClassName}__steps`} aria-hidden>
        {marks.map(this.renderMark)}
      </div>
    );
  }

  /** One bar before, between and after the handles. */
  private renderBars(handles: number[]): VNode[] {
    const { barClassName } = this.props;
    // Handles at 10 and 20 of 30 give the ends 0, 33.3, 66.7 and 100, hence three bars: always one
    // more than there are handles.
    const ends = [0, ...handles, lastPosition(this.props)].map((position) => this.getOffset(position));
    return ends.slice(1).map((end, index) => {
      // In a reversed range `start` is the larger of the two, which is why the bar is placed at
      // the smaller end and its length taken without the sign.
      const start = ends[index]!;
      const length = { [this.isVertical() ? "height" : "width"]: `${Math.abs(end - start)}%` };
      // The bar that ends at the last handle: from the beginning with one handle, between the two
      // with a pair.
      const isChosen = index === handles.length - 1;
      return (
        <div
          key={index}
          className={classNames(barClassName, `${barClassName}_${index}`, isChosen && "chosen")}
          style={{ ...this.place(Math.min(start, end)), ...length }}
        />
      );
    });
  }

  private describeHandle(field: FieldLink | null, index: number, count: number): AriaAttributes {
    const { label } = this.props;
    // A lone handle takes the field's name as it is. Several need telling apart, so each adds its
    // end of the range after the label, or uses that alone when there is no label.
    if (count === 1) return describeField(field, label);
    const end = this.getLocalizedText(index ? "slider-maximum" : "slider-minimum");
    return describeField(field, label ? `${label}: ${end}` : end);
  }

  private renderHandle(position: number, index: number, description: AriaAttributes): VNode {
    const { handleClassName, min, max, orientation, tabIndex } = this.props;
    const isDisabled = this.isDisabled();
    // A single position goes in, so a single number comes out; the cast only tells the compiler.
    const value = toValues(this.props, position) as number;
    const offset = this.getOffset(position);
    return (
      <div
        key={`handle_${index}`}
        className={classNames(handleClassName, `${handleClassName}_${index}`)}
        style={this.place(offset)}
        data-handle={index}
        role="slider"
        tabIndex={isDisabled ? -1 : tabIndex}
        {...description}
        aria-valuemin={min}
        aria-valuemax={max}
        aria-valuenow={value}
        aria-valuetext={this.getText(value, offset)}
        aria-orientation={orientation}
        aria-disabled={isDisabled}
        onPointerDown={this.startDrag}
        onKeyDown={this.handleKeyDown}
        onFocus={this.handleFocus}
      />
    );
  }

  /**
   * Reads the surrounding field through the context, so that the handles can be named by it;
   * outside a field the link may be null.
   */
  private renderHandles(handles: number[]): VNode {
    return (
      <FieldContext.Consumer>
        {(field) =>
          handles.map((position, index) =>
            this.renderHandle(position, index, this.describeHandle(field, index, handles.length)),
          )
        }
      </FieldContext.Consumer>
    );
  }

  override render(): VNode {
    const { baseClassName, className, contentClassName, disabled } = this.props;
    const { showSteps, withBars, bgComponent, content, children } = this.props;
    const positions = this.getPositions();
    // Bars and handles need a list, while the marks get the positions in their original form, a
    // number or an array.
    const handles = [positions].flat();
    const Panel = this.getPrototypeComponent(BaseContainerType.Panel);
    return (
      <Panel
        className={classNames(
          baseClassName,
          className,
          "swiper-no-swiping", // a carousel around the slider leaves its drags alone
          disabled && "disabled",
          showSteps && "with_steps",
        )}
      >
        {bgComponent}
        {showSteps && this.renderMarks(positions)}
        <Panel panelRef={this.setTrack} className={contentClassName} onTouchTap={this.handleTap}>
          {withBars && this.renderBars(handles)}
          {this.renderHandles(handles)}
          {children}
        </Panel>
        {content}
      </Panel>
    );
  }
}

/**
 * Compares with the visible part of the page, not the whole document. A pointer exactly on the
 * edge still counts as inside.
 */
function isOutsidePage({ clientX, clientY }: MouseEvent): boolean {
  return clientX < 0 || clientY < 0 || clientX > innerWidth || clientY > innerHeight;
}
