/*
 * Runs a timer that measures a canvas, fits its drawing size and calls `onDraw` with the canvas
 * and that size. The loop starts on mounting, renews itself with each tick and ends on pause or
 * unmounting; a single timer is held, since `animate` clears the former one first.
 */
import type { CSSProperties, VNode } from "preact";
import type { Timer } from "#framework/timing";
import { BaseComponent } from "#framework/view/BaseComponent";
import type { Size } from "../logic/crop";

interface CanvasProps {
  /** The size of the drawing; without both, as large as the element is on the screen. */
  width?: number | "";
  height?: number | "";
  useDevicePixelRatio?: boolean;
  fps?: number;
  paused?: boolean;
  onDraw?: (canvas: HTMLCanvasElement, size: Size) => void;
  style?: CSSProperties;
  onTouchTap?: (event: MouseEvent) => void;
}

/** An area that asks its owner for a new drawing several times a second. */
export class Canvas extends BaseComponent<CanvasProps> {
  static override defaultProps = {
    ...BaseComponent.defaultProps,
    width: "" as const,
    height: "" as const,
    useDevicePixelRatio: true,
    fps: 20,
    paused: false,
  };

  canvasComponent: HTMLCanvasElement | null = null;
  private timer: Timer | undefined;

  override onComponentMounted(): void {
    this.animate();
  }

  override componentDidUpdate({ paused, width, height }: CanvasProps): void {
    const { props } = this;
    // A new `onDraw` or `fps` needs no restart, as each tick reads the props anew.
    if (paused !== props.paused || width !== props.width || height !== props.height) this.animate();
  }

  override onComponentUnmounting(): void {
    clearTimeout(this.timer);
  }

  private animate = (): void => {
    clearTimeout(this.timer);
    const { paused, fps = 20 } = this.props;
    if (paused) return;
    // Set before drawing, so that a pause or unmounting caused by `onDraw` finds this timer to
    // clear. 20 a second means 50 ms.
    this.timer = setTimeout(this.animate, 1000 / fps);
    this.draw();
  };

  private draw(): void {
    const { canvasComponent: canvas } = this;
    if (!canvas) return;
    const size = this.measure(canvas);
    // Even a size that stays the same would wipe the drawing.
    if (canvas.width !== size.width) canvas.width = size.width;
    if (canvas.height !== size.height) canvas.height = size.height;
    this.props.onDraw?.(canvas, size);
  }

  private measure(canvas: HTMLCanvasElement): Size {
    const { width, height, useDevicePixelRatio } = this.props;
    // One given side is enough: a width of 300 with an empty height makes 300 by 1.
    if (width !== "" || height !== "") return { width: width || 1, height: height || 1 };
    const ratio = useDevicePixelRatio ? devicePixelRatio : 1;
    // Canvas sizes are whole numbers: 101 px at a ratio of 1.5 make 151.5, which uncut would
    // differ from the stored 151 on each draw and wipe the drawing.
    return {
      width: Math.trunc(canvas.offsetWidth * ratio) || 1,
      height: Math.trunc(canvas.offsetHeight * ratio) || 1,
    };
  }

  private setCanvas = (canvas: HTMLCanvasElement | null): void => {
    this.canvasComponent = canvas;
  };

  override render(): VNode {
    const { className, style, onTouchTap } = this.props;
    return <canvas ref={this.setCanvas} className={className} style={style} onClick={onTouchTap} />;
  }
}
