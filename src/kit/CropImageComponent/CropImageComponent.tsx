/*
 * Loads a picture, lets the player frame a part of it and turn it, and hands that part out as an
 * image. The loaded picture, its drawing size, the frame and the angle live together in the state;
 * pointer and keys change them through the geometry functions of the crop logic. The canvas is
 * redrawn only after the picture or angle changes, and `crop` reads its pixels from that same
 * canvas. After each update the framing is compared with the saved one, and the owner hears of it
 * only when the answer changes.
 */
import { isEqual } from "es-toolkit";
import type { CSSProperties, VNode } from "preact";
import { BaseComponent } from "#framework/view/BaseComponent";
import { classNames } from "#framework/view/classNames";
import { elementResizeDetectorMaker } from "#framework/viewUtils";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ContainerType from "#registry/ContainerType";
import * as ParamType from "#registry/ParamType";
import { followPointer } from "../base/followPointer";
import {
  type CompassDirection,
  corners,
  drawingSize,
  edges,
  type Frame,
  fitArea,
  largestFrame,
  moveFrame,
  onItsSide,
  outputSize,
  type Point,
  resizeFrame,
  type Size,
  startResize,
  sweptAngle,
  toDegrees,
  turnedSize,
} from "../logic/crop";
import type { Canvas } from "../Timer/Canvas";
import "./CropImageComponent.css";

interface CropImageProps {
  /** The picture's address. */
  src?: string;
  /** The frame's height divided by its width; free when left out. */
  ratio?: number;
  /**
   * Also decides what a drag beside the frame does: it turns the picture when this is on and draws
   * a new frame otherwise.
   */
  allowRotation?: boolean;
  /** Turning it on makes the present framing the one with which later ones are compared. */
  isSavedCurrentImage?: boolean;
  /** Hears whether the framing differs from the saved one; that of a new picture does. */
  setChangeUploadedCroppedImage?: (isChanged: boolean) => void;
  onLoad?: (event: Event) => void;
  onError?: (event: Event | string) => void;
  onTouchTap?: (event: MouseEvent) => void;
  /**
   * Withholds `onTouchTap` only; framing and turning go on.
   */
  disable?: boolean;
  style?: CSSProperties;
}

interface CropImageState {
  /** Missing until it has loaded. */
  picture: HTMLImageElement | null;
  /** The drawing's size. The frame is measured in its pixels, so it keeps its place in any layout. */
  area: Size;
  frame: Frame;
  /**
   * Keeps the frame rendered while it is still empty, as at the start of drawing a new one.
   */
  isDragging: boolean;
  /**
   * In radians, and not brought back into one turn: two quarter turns to the right add up to pi.
   */
  angle: number;
  /** Whether it is an odd number of quarter turns away from how it came. */
  isOnItsSide: boolean;
}

/**
 * A frame without extent stands for no frame: it is not shown, unless turning is allowed or a drag
 * is under way.
 */
const noFrame: Frame = { x: 0, y: 0, width: 0, height: 0 };
const blank: CropImageState = {
  picture: null,
  area: { width: 0, height: 0 },
  frame: noFrame,
  isDragging: false,
  angle: 0,
  isOnItsSide: false,
};

const frameKeys = {
  left: "left",
  right: "right",
  up: "up",
  down: "down",
  grow: "+",
  shrink: "-",
};

/** A key press moves the frame by this part of the picture. */
const KEY_STEP = 0.02;

/** Shows a picture, on which the player frames the part to keep, and turns it. */
export class CropImageComponent extends BaseComponent<CropImageProps, CropImageState> {
  override state = blank;

  private outer: HTMLElement | null = null;
  private cropArea: HTMLElement | null = null;
  private canvas: Canvas | null = null;
  /**
   * The picture whose loading is awaited. A handler of any other one finds that it is not meant
   * and does nothing.
   */
  private loading: HTMLImageElement | null = null;
  private readonly resizeDetector = elementResizeDetectorMaker();
  /**
   * Null until the owner saves, and again after a new `src`; no framing equals null, so a loaded
   * picture then counts as changed.
   */
  private savedFraming: object | null = null;
  /**
   * The last answer given by `reportChange`. It starts as false to match the call made on
   * mounting.
   */
  private isChangeReported = false;
  private isDrawn = false;

  // Life

  override onComponentMounted(): void {
    this.resizeDetector.listenTo(this.outer!, this.updateSize);
    this.outer!.addEventListener("pointerdown", this.press);
    this.props.setChangeUploadedCroppedImage?.(false);
    this.loadPicture();
  }

  /**
   * The saved framing is taken before `reportChange`, so the update that saves already reports
   * false. The size is fitted last, from the area now in the state. Loading sets the state again,
   * which is why it has to depend on a changed `src`: otherwise each update would bring on
   * another.
   */
  override componentDidUpdate(props: CropImageProps, state: CropImageState): void {
    if (props.src !== this.props.src) this.loadPicture();
    if (state.picture !== this.state.picture || state.angle !== this.state.angle) this.isDrawn = false;
    if (this.props.isSavedCurrentImage && !props.isSavedCurrentImage) this.savedFraming = this.getFraming();
    this.reportChange();
    this.updateSize();
  }

  override onComponentUnmounting(): void {
    this.resizeDetector.removeAllListeners(this.outer!);
    // A picture still on its way would otherwise set the state of a component that is gone.
    this.loading = null;
    this.props.setChangeUploadedCroppedImage?.(false);
  }

  private loadPicture(): void {
    // Everything of the former picture goes at once, so that nothing of it can be cut out while
    // the next one loads or after it fails.
    this.setState(blank);
    this.savedFraming = null;
    this.loading = null;
    const { src } = this.props;
    if (!src) return;
    const picture = new Image();
    this.loading = picture;
    picture.crossOrigin = "anonymous"; // otherwise the page may not read what it draws
    picture.onload = (event) => {
      if (this.loading === picture) this.showPicture(picture, event);
    };
    picture.onerror = (event) => {
      if (this.loading === picture) this.props.onError?.(event);
    };
    // Comes last because it starts the loading, for which `crossOrigin` and both handlers have to
    // be in place.
    picture.src = src;
  }

  private showPicture(picture: HTMLImageElement, event: Event): void {
    const area = drawingSize({ width: picture.naturalWidth, height: picture.naturalHeight });
    const frame = largestFrame(area, this.props.ratio);
    // `onLoad` waits for the state, so the owner can call `crop` or turn the picture from within
    // it.
    this.setState({ picture, area, frame }, () => this.props.onLoad?.(event));
  }

  /**
   * Sets the size on the element itself, without a render, as it follows the layout and not the
   * state. The drawing keeps its own pixels and is merely shown larger or smaller.
   */
  private updateSize = (): void => {
    if (!this.cropArea || !this.outer) return;
    const { width, height } = this.state.area;
    const size = fitArea(this.outer.getBoundingClientRect(), width / height);
    this.cropArea.style.width = `${size.width}px`;
    this.cropArea.style.height = `${size.height}px`;
  };

  private getFraming(): object {
    const { frame, angle } = this.state;
    return { frame, angle: toDegrees(angle) };
  }

  private reportChange(): void {
    // Without a picture there is no change to report. `getFraming` makes a new object each time,
    // so the comparison has to go by content.
    const isChanged = Boolean(this.state.picture) && !isEqual(this.getFraming(), this.savedFraming);
    if (isChanged === this.isChangeReported) return;
    this.isChangeReported = isChanged;
    this.props.setChangeUploadedCroppedImage?.(isChanged);
  }

  // What the owner asks for

  /** The framed part as a PNG data URL. */
  crop(): string | null {
    const { picture, frame } = this.state;
    const drawing = this.canvas?.canvasComponent;
    // Without the parameter the size has no upper limit.
    const size = outputSize(frame, this.getParam(ParamType.maxSizeAvatarImage) ?? Infinity);
    if (!picture || !drawing || !size) return null;
    this.draw(drawing); // the last turn may not have been drawn yet
    const output = document.createElement("canvas");
    Object.assign(output, size);
    const { x, y, width, height } = frame;
    // The frame is measured in the drawing's own pixels, so it serves as the source rectangle as
    // it is. A frame of 200 by 200 with a limit of 100 is scaled down to 100 by 100 here.
    output.getContext("2d")!.drawImage(drawing, x, y, width, height, 0, 0, size.width, size.height);
    return output.toDataURL("image/png");
  }

  rotateToLeft(): void {
    this.rotate(-1);
  }

  rotateToRight(): void {
    this.rotate(1);
  }

  /**
   * Swaps the sides of the area, 300 by 200 becoming 200 by 300, and starts over with the largest
   * frame, so the player's own framing is lost. Working from the state handed in lets two quick
   * calls add up to half a turn. Without a picture or permission nothing happens.
   */
  private rotate(turn: 1 | -1): void {
    if (!this.state.picture || !this.props.allowRotation) return;
    this.isDrawn = false;
    this.setState(({ angle, area: former, isOnItsSide }) => {
      const area = onItsSide(former);
      const frame = largestFrame(area, this.props.ratio);
      return { angle: angle + (turn * Math.PI) / 2, area, frame, isOnItsSide: !isOnItsSide };
    });
  }

  // Pointer

  private getPoint({ clientX, clientY }: MouseEvent): Point {
    const { left, top, width } = this.canvas!.canvasComponent!.getBoundingClientRect();
    // A drawing 600 wide shown at 300 pixels gives 2, so a pointer 50 pixels from the left is at
    // 100 in the drawing. One scale serves both directions because the area keeps its proportions.
    const scale = this.state.area.width / width;
    return { x: (clientX - left) * scale, y: (clientY - top) * scale };
  }

  private press = (event: PointerEvent): void => {
    const target = event.target as HTMLElement;
    // Any button but the main one is ignored, and so is a press on the owner's children outside
    // the frame and picture.
    if (event.button || !this.state.picture || !target.closest(".frame, .image")) return;
    const drag = this.startDrag(target, this.getPoint(event));
    this.setState({ isDragging: true });
    followPointer(
      event,
      (move) => drag(this.getPoint(move)),
      () => this.setState({ isDragging: false }),
    );
  };

  /** What a drag from this place does with each further point. */
  private startDrag(target: HTMLElement, start: Point): (point: Point) => void {
    // These are the values at the start of the drag. Each point is worked out from them afresh, so
    // no rounding or limit met on the way adds up.
    const { frame, area, angle } = this.state;
    const direction = target.dataset.direction as CompassDirection | undefined;
    // The handles lie inside the frame, so they must be asked about first, or each of them would
    // merely move it.
    if (direction) {
      const [anchor, corner] = startResize(direction, frame);
      return ({ x, y }) => {
        // Counts from where the handle was grabbed, so the corner does not jump to the pointer:
        // with the corner at 300, grabbed at 297 and pulled to 197, it comes to 200.
        const pointer = { x: corner.x + x - start.x, y: corner.y + y - start.y };
        this.resize(anchor, pointer, direction, frame);
      };
    }
    if (target.closest(".frame")) {
      const grabbedAt = { x: start.x - frame.x, y: start.y - frame.y };
      return (point) => this.setState({ frame: moveFrame(frame, point, grabbedAt, area) });
    }
    if (this.props.allowRotation) {
      return (point) => this.setState({ angle: angle + sweptAngle(area, start, point) });
    }
    // The old frame goes on the press itself, so a tap without any movement leaves none.
    this.setState({ frame: noFrame });
    return (point) => this.resize(start, point, null, noFrame);
  }

  private resize(anchor: Point, pointer: Point, direction: CompassDirection | null, frame: Frame): void {
    const { ratio } = this.props;
    this.setState(({ area }) => ({
      frame: resizeFrame({ anchor, pointer, direction, frame, area, ratio }),
    }));
  }

  // Keyboard

  private moveBy(x: number, y: number): () => false {
    return () => {
      this.setState(({ frame, area }) => {
        // The width sets the step in both directions, so a press goes equally far across and down:
        // 6 in an area 300 wide.
        const step = area.width * KEY_STEP;
        const place = { x: frame.x + x * step, y: frame.y + y * step };
        return { frame: moveFrame(frame, place, { x: 0, y: 0 }, area) };
      });
      return false;
    };
  }

  private growBy(steps: number): () => false {
    return () => {
      const { frame, area } = this.state;
      const [anchor, corner] = startResize("south-east", frame);
      const step = area.width * KEY_STEP * steps;
      // Shrinking stops at the fixed corner; beyond it the frame would turn over to the other
      // side.
      const pointer = { x: Math.max(corner.x + step, anchor.x), y: Math.max(corner.y + step, anchor.y) };
      this.resize(anchor, pointer, "south-east", frame);
      return false;
    };
  }

  private readonly frameKeysHandlers = {
    left: this.moveBy(-1, 0),
    right: this.moveBy(1, 0),
    up: this.moveBy(0, -1),
    down: this.moveBy(0, 1),
    grow: this.growBy(1),
    shrink: this.growBy(-1),
  };

  // Drawing

  private draw = (canvas: HTMLCanvasElement): void => {
    const { picture, angle, isOnItsSide } = this.state;
    // The canvas may ask many times a second, while the drawing changes only with the picture or
    // the angle. `crop` relies on this too, as its own call costs nothing when the drawing is up
    // to date.
    if (this.isDrawn) return;
    this.isDrawn = true;
    const brush = canvas.getContext("2d")!;
    // Clearing comes before the test for a picture, so that the former one vanishes when there is
    // none.
    brush.clearRect(0, 0, canvas.width, canvas.height);
    if (!picture) return;
    // On an odd quarter turn the canvas has its sides swapped already; they are swapped back here
    // because the picture is measured as it lies before the turn.
    const { width, height } = turnedSize(isOnItsSide ? onItsSide(canvas) : canvas, canvas, angle);
    brush.save();
    // With the origin in the middle and the picture drawn from minus half its size, the turn goes
    // around its centre. Restoring afterwards keeps one turn from being added to the next.
    brush.translate(canvas.width / 2, canvas.height / 2);
    brush.rotate(angle);
    brush.drawImage(picture, -width / 2, -height / 2, width, height);
    brush.restore();
  };

  private setOuter = (element: HTMLElement | null): void => {
    // Null is passed over, so the element is still at hand when the listeners are removed on
    // unmounting.
    if (element) this.outer = element;
  };

  private setCropArea = (element: HTMLElement | null): void => {
    this.cropArea = element;
  };

  private setCanvas = (canvas: Canvas | null): void => {
    this.canvas = canvas;
  };

  /**
   * Shares of the area fit any size on the screen: 50 of 300 gives 16.67%. Before a picture has
   * loaded the area is 0 and the results are not numbers, but then no frame is rendered to use
   * them.
   */
  private getFrameStyle(): CSSProperties {
    const { frame, area } = this.state;
    return {
      left: `${(100 * frame.x) / area.width}%`,
      top: `${(100 * frame.y) / area.height}%`,
      width: `${(100 * frame.width) / area.width}%`,
      height: `${(100 * frame.height) / area.height}%`,
    };
  }

  private renderFrame(style: CSSProperties): VNode {
    const Panel = this.getPrototypeComponent(BaseContainerType.Panel);
    return (
      <Panel
        className="frame"
        style={style}
        tabIndex={0}
        role="group"
        aria={{ "aria-label": this.getLocalizedText("crop-frame") }}
        hotKeysMap={frameKeys}
        hotKeysHandlers={this.frameKeysHandlers}
      >
        {edges.map((direction) => (
          <div key={direction} className={`line line-${direction}`} data-direction={direction} />
        ))}
        {corners.map((direction) => (
          <div key={direction} className={`point point-${direction}`} data-direction={direction} />
        ))}
      </Panel>
    );
  }

  override render(): VNode {
    const { className, style, allowRotation, disable, onTouchTap, children } = this.props;
    const { picture, area, frame, isDragging } = this.state;
    // Where turning is allowed the frame stays even when empty, since a drag beside it turns the
    // picture and could not draw another.
    const hasFrame = picture && (allowRotation || isDragging || (frame.width > 0 && frame.height > 0));
    const frameStyle = this.getFrameStyle();
    const Panel = this.getPrototypeComponent(BaseContainerType.Panel);
    // A long press on it is no gesture of the page around.
    return (
      <div ref={this.setOuter} className="crop-image-wrapper no-show-css-test" style={style}>
        <Panel
          panelRef={this.setCropArea}
          className={classNames(
            "crop-image-component",
            className,
            !picture && "empty",
            allowRotation && "rotatable",
          )}
          onTouchTap={disable ? undefined : onTouchTap}
        >
          <Panel className="image">
            {this.createContainerByPrototype(ContainerType.CANVAS, {
              ref: this.setCanvas,
              className: "content",
              fps: 15,
              ...area,
              onDraw: this.draw,
            })}
            {hasFrame && <div className="shade" style={frameStyle} />}
          </Panel>
          {hasFrame && this.renderFrame(frameStyle)}
          {children}
        </Panel>
      </div>
    );
  }
}
