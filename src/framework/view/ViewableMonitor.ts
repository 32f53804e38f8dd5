import { type ComponentChildren, createRef, h } from "preact";
import { Component } from "./Component";
import { watchVisibility } from "./watchVisibility";

interface ViewableMonitorProps {
  /** The element that wraps the content. */
  tag?: string;
  /** Selects the scrolling element around the content; the viewport when left out. */
  rootSelector?: string;
  rootMargin?: string;
  /** Keeps the visibility that the content sees as it is. */
  freeze?: boolean;
  payload?: unknown;
  children?: ComponentChildren | ((isVisible: boolean, payload: unknown) => ComponentChildren);
}

interface ViewableMonitorState {
  isIntersecting: boolean;
  freeze: boolean;
  freezeIsIntersecting: boolean;
}

/** Tells its content whether it is on the screen. Off the screen it stays as high as it was there. */
export class ViewableMonitor extends Component<ViewableMonitorProps, ViewableMonitorState> {
  static override defaultProps = {
    ...Component.defaultProps,
    tag: "div",
    rootMargin: "0px 0px 0px 0px",
    payload: null,
    freeze: false,
  };

  override state = { isIntersecting: false, freeze: false, freezeIsIntersecting: false };

  private readonly element = createRef<HTMLElement>();
  private endWatch: (() => void) | undefined;

  static getDerivedStateFromProps(
    { freeze = false }: ViewableMonitorProps,
    state: ViewableMonitorState,
  ): Partial<ViewableMonitorState> | null {
    if (freeze === state.freeze) return null;
    return freeze ? { freeze, freezeIsIntersecting: state.isIntersecting } : { freeze };
  }

  override onComponentMounted(): void {
    const { rootSelector, rootMargin } = this.props;
    const element = this.element.current!;
    const root = rootSelector ? element.closest(rootSelector) : null;
    this.endWatch = watchVisibility(element, root, rootMargin!, (entry) => this.handleChange(entry));
  }

  override onComponentUnmounting(): void {
    this.endWatch?.();
  }

  /** What is out of sight keeps its height, though it may be drawn empty: the page must not jump. */
  handleChange({ isIntersecting, boundingClientRect }: IntersectionObserverEntry): void {
    if (isIntersecting !== this.state.isIntersecting) {
      this.element.current!.style.height = isIntersecting ? "" : `${boundingClientRect.height}px`;
    }
    this.setState({ isIntersecting });
  }

  override renderView(): ComponentChildren {
    const { tag = "div", payload, children } = this.props;
    const { freeze, freezeIsIntersecting, isIntersecting } = this.state;
    const isVisible = freeze ? freezeIsIntersecting : isIntersecting;
    const content = typeof children === "function" ? children(isVisible, payload) : children;
    return h(tag, { className: "viewable-monitor", ref: this.element }, content as ComponentChildren);
  }
}
