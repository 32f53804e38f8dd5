/*
 * Wraps content in one focusable div and turns raw browser events into the callbacks of
 * PanelProps. On mounting it starts to watch presses in the document, and on unmounting it ends
 * that watch and its timers. Device parameters choose the path: a desktop reports context menus
 * itself, elsewhere a touch timer leads to the same handler; tooltips come by hovering, long tap
 * or click. Tooltip and focus live in the state, while the element, the timers and the tooltip
 * instance are plain fields that don't cause a render.
 */
import type { AriaAttributes, AriaRole, ComponentChildren, CSSProperties, VNode } from "preact";
import type { Timer } from "#framework/timing";
import { Component } from "#framework/view/Component";
import { classNames } from "#framework/view/classNames";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ParamType from "#registry/ParamType";
import { takeFocus } from "../base/takeFocus";
import { cssUrl } from "../logic/cssUrl";
import type { Place } from "../logic/placement";
import { type HotKeysHandlers, type HotKeysMap, handleHotKey, pressByKey, withSpace } from "./hotKeys";
import { isOutside, watchPresses } from "./pressOutside";
import "./Panel.css";

type Handler<E extends Event = Event> = (event: E) => void;

export interface PanelProps {
  style?: CSSProperties;
  /** The asset that is painted behind the content. */
  imageKey?: string;
  /** Counts while the widget handles the keyboard's focus itself; otherwise a panel is never focused. */
  tabIndex?: number;
  autoFocus?: boolean;
  /**
   * Gets no event when a key does the tap, so a handler must not rely on its argument.
   */
  onTouchTap?: Handler<MouseEvent>;
  onDoubleClick?: Handler<MouseEvent>;
  /** Comes by a long tap where the device has no such event. */
  onContextMenu?: Handler;
  onClickOutside?: Handler;
  /** A press on an element of such a class is not outside. */
  clickOutsideException?: RegExp;
  /**
   * Read once, on mounting; a later change has no effect on the running watch.
   */
  documentClickUseCapture?: boolean;
  /** In place of those that press what can be tapped and focused. */
  hotKeysMap?: HotKeysMap;
  hotKeysHandlers?: HotKeysHandlers;
  /**
   * An empty value, such as null or false, means that the panel has no tooltip.
   */
  tooltip?: ComponentChildren;
  /** The tooltip comes and goes by tap, not by hovering or a long tap. */
  tooltipOnClick?: boolean;
  /**
   * While the tooltip is visible and doesn't work by click, a click is kept from both the parents
   * and onTouchTap. Touch starts are kept from the parents whether or not it is visible.
   */
  tooltipStopPropagation?: boolean;
  /**
   * Suppresses the drawing only: the visible state goes on changing, so the tooltip may appear as
   * soon as this is lifted.
   */
  hideTooltip?: boolean;
  tooltipPlace?: Place;
  tooltipTargetAnchor?: number;
  tooltipAnchor?: number;
  useTooltipArrow?: boolean;
  tooltipClassName?: string;
  onMouseMove?: Handler<MouseEvent>;
  onMouseEnter?: Handler<MouseEvent>;
  onMouseLeave?: Handler<MouseEvent>;
  onMouseOut?: Handler<MouseEvent>;
  onMouseDown?: Handler<MouseEvent>;
  onMouseUp?: Handler<MouseEvent>;
  onTouchStart?: Handler<TouchEvent>;
  onTouchMove?: Handler<TouchEvent>;
  onTouchEnd?: Handler<TouchEvent>;
  onTouchCancel?: Handler<TouchEvent>;
  onFocus?: Handler<FocusEvent>;
  onBlur?: Handler<FocusEvent>;
  onKeyPress?: Handler<KeyboardEvent>;
  onWheel?: Handler<WheelEvent>;
  onClickCapture?: Handler<MouseEvent>;
  onTouchStartCapture?: Handler<TouchEvent>;
  onTouchMoveCapture?: Handler<TouchEvent>;
  onTransitionEnd?: Handler;
  onAnimationEnd?: Handler;
  /** What the panel is to assistive technology; one that can be tapped and focused is a button. */
  role?: AriaRole;
  isChecked?: boolean;
  /** What else it is told, and the id by which other elements refer to the panel. */
  aria?: AriaAttributes & { id?: string };
  /** Receives the element. */
  panelRef?: (element: HTMLElement | null) => void;
}

interface Point {
  x: number;
  y: number;
}

interface PanelState {
  tooltipVisible: boolean;
  focused: boolean;
}

interface TooltipInstance {
  updateComponent(): void;
}

/**
 * In seconds: handleTouchStart multiplies by 1000, so 5 means 5000 ms.
 */
const DEFAULT_LONG_TAP_DELAY = 5;
/**
 * In CSS pixels, along the axis with the longer way.
 */
const DEFAULT_MOVE_THRESHOLD = 5;

/** The one element through which the widgets take taps, long taps, presses outside, hot keys and the focus. */
export class Panel extends Component<PanelProps, PanelState> {
  static override defaultProps = {
    ...Component.defaultProps,
    tooltipPlace: "top",
    tooltipTargetAnchor: 0.5,
    tooltipAnchor: 0.5,
    useTooltipArrow: false,
    autoFocus: false,
  };

  override state: PanelState = { tooltipVisible: false, focused: false };

  private element: HTMLElement | null = null;
  private tooltip: TooltipInstance | null = null;
  private touchStartPoint: Point = { x: 0, y: 0 };
  private longTapTimer: Timer | undefined;
  private focusTimer: Timer | undefined;
  /**
   * Set on mounting; calling it ends the watch for presses in the document.
   */
  private endPressWatch: (() => void) | undefined;

  // Life

  override onComponentMounted(): void {
    this.endPressWatch = watchPresses(this.props.documentClickUseCapture ?? false, this.onPress);
    // The timeout lets the mounting finish first. By then a field inside may hold the focus, which
    // takeFocus checks.
    if (this.props.autoFocus) this.focusTimer = setTimeout(this.takeFocus);
  }

  /**
   * Without this cleanup a pending long tap or focus timer, or a press elsewhere, would still
   * reach a panel that is gone.
   */
  override onComponentUnmounting(): void {
    this.endPressWatch?.();
    clearTimeout(this.longTapTimer);
    clearTimeout(this.focusTimer);
    // Concerns the panel's own element only; a focused field inside it is left alone here.
    if (!this.getParam(ParamType.isChrome) && document.activeElement === this.element) this.element?.blur();
    globalThis.removeFromFocusHistory?.(this.element);
  }

  /** A field inside the panel may have it already. */
  private takeFocus = (): void => {
    if (!this.element?.contains(document.activeElement)) takeFocus(this.element);
  };

  private setElement = (element: HTMLElement | null): void => {
    // A null is passed on to panelRef but doesn't clear the field, so code that runs later, such
    // as the unmounting, still has the last element.
    if (element) this.element = element;
    this.props.panelRef?.(element);
  };

  // Device

  private isTouchScreen(): boolean {
    return this.getParam(ParamType.isTouchScreen) ?? false;
  }

  private supportContextMenuEvent(): boolean {
    return this.getParam(ParamType.isDesktop) ?? false;
  }

  /**
   * True only where a long tap has something to do: call onContextMenu or show a tooltip. Without
   * either, no timer is started.
   */
  private emulatesContextMenu(): boolean {
    return !this.supportContextMenuEvent() && Boolean(this.props.onContextMenu || this.allowTooltip());
  }

  // Focus and hot keys

  activeFocusTrap(): boolean {
    return this.props.activeFocusTrap || this.context.activeFocusTrap;
  }

  /**
   * With tabIndex 0 this gives 0 inside an active focus trap and -1 outside one; a missing
   * tabIndex gives -1 as well. allowFocus builds on this, and so do the key handling and the
   * button role.
   */
  getTabIndex(): number {
    return (this.activeFocusTrap() ? this.props.tabIndex : undefined) ?? -1;
  }

  allowFocus(): boolean {
    return this.getTabIndex() > -1;
  }

  /**
   * Made once per panel. The arrow function looks up onTouchTap at the key press, so a handler
   * changed by a later render is the one that runs.
   */
  private readonly buttonHandlers: HotKeysHandlers = {
    clickButton: pressByKey(() => (this.props.onTouchTap as (() => void) | undefined)?.()),
  };

  private handleKeyDown = (event: KeyboardEvent): void => {
    if (!this.allowFocus() || !this.getParam(ParamType.supportHotKeys)) return;
    const { hotKeysMap, hotKeysHandlers } = this.props;
    // With a map of its own the panel also answers keys pressed in its content, for instance Enter
    // in a field of a popup.
    if (hotKeysMap) handleHotKey(event, hotKeysMap, hotKeysHandlers ?? {});
    // A link or a field inside the panel has the key for itself.
    else if (event.target === this.element)
      handleHotKey(
        event,
        withSpace(this.getParam(ParamType.buttonHotKeys), "clickButton"),
        this.buttonHandlers,
      );
  };

  private handleFocus = (event: FocusEvent): void => {
    if (this.allowFocus()) this.setState({ focused: true });
    this.props.onFocus?.(event);
  };

  private handleBlur = (event: FocusEvent): void => {
    // Asks the state and not allowFocus: a panel that has lost its tabIndex meanwhile must still
    // drop the "focused" look.
    if (this.state.focused) this.setState({ focused: false });
    this.props.onBlur?.(event);
  };

  // Taps

  private handleClick = (event: MouseEvent): void => {
    // A tooltip that works by click is toggled and the tap goes on to onTouchTap. In the other
    // case a visible tooltip may swallow the tap, and otherwise the tap passes through.
    const { tooltipOnClick, tooltipStopPropagation, onTouchTap } = this.props;
    if (this.allowTooltip() && tooltipOnClick) {
      this.toggleTooltip();
    } else if (this.state.tooltipVisible && tooltipStopPropagation) {
      event.stopPropagation();
      return;
    }
    onTouchTap?.(event);
  };

  /**
   * Called for the browser's own event on a desktop and by the long tap timer elsewhere. In the
   * second case the event is the touchstart, so onContextMenu can't count on a mouse event.
   */
  private handleContextMenu = (event: Event): void => {
    const { tooltipOnClick, tooltipStopPropagation, onContextMenu } = this.props;
    // Without a touch screen the tooltip comes by hovering, so it isn't shown here.
    if (this.isTouchScreen() && this.allowTooltip()) {
      if (tooltipStopPropagation) event.stopPropagation();
      if (!tooltipOnClick) this.showTooltip();
    }
    onContextMenu?.(event);
  };

  private onPress = (event: Event): void => {
    const { onClickOutside, clickOutsideException } = this.props;
    // Runs for presses anywhere in the document, so panels with nothing to close leave before the
    // outside check.
    if (!onClickOutside && !this.allowTooltip()) return;
    if (!isOutside(event, this.element, clickOutsideException)) return;
    this.hideTooltip();
    onClickOutside?.(event);
  };

  // Touches

  private handleTouchStart = (event: TouchEvent): void => {
    // Where the touch began; handleTouchMove measures the way from here.
    this.touchStartPoint = getTouchPoint(event);
    if (this.emulatesContextMenu()) {
      // A second touch may start before the first has ended. Its timer replaces the old one, which
      // could no longer be cancelled once the field is overwritten.
      clearTimeout(this.longTapTimer);
      const delay = this.getParam(ParamType.longTapDelay) ?? DEFAULT_LONG_TAP_DELAY;
      this.longTapTimer = setTimeout(() => this.handleContextMenu(event), delay * 1000);
    }
    if (this.props.tooltipStopPropagation) event.stopPropagation();
    this.props.onTouchStart?.(event);
  };

  private handleTouchMove = (event: TouchEvent): void => {
    const threshold = this.getParam(ParamType.longTapMoveThreshold) ?? DEFAULT_MOVE_THRESHOLD;
    const { x, y } = getTouchPoint(event);
    // The longer axis counts, not the diagonal: a move by 3 and 4 gives 4 and keeps the long tap,
    // while 5 along one axis reaches the default threshold and cancels it.
    const way = Math.max(Math.abs(x - this.touchStartPoint.x), Math.abs(y - this.touchStartPoint.y));
    if (way >= threshold) clearTimeout(this.longTapTimer);
    this.tooltip?.updateComponent();
    this.props.onTouchMove?.(event);
  };

  private handleTouchEnd = (event: TouchEvent): void => {
    // A touch that ends before the delay is a short one and must not open anything later.
    clearTimeout(this.longTapTimer);
    this.props.onTouchEnd?.(event);
  };

  /**
   * The browser cancels a touch when it takes it over, for scrolling say; no touchend follows
   * then, so the timer has to be cleared here as well.
   */
  private handleTouchCancel = (event: TouchEvent): void => {
    clearTimeout(this.longTapTimer);
    this.props.onTouchCancel?.(event);
  };

  // Tooltip

  allowTooltip(): boolean {
    return Boolean(this.props.tooltip);
  }

  /**
   * Hovering counts only without a touch screen, and not where the tooltip is meant to come by
   * click.
   */
  private allowMouseEnterTooltip(): boolean {
    return this.allowTooltip() && !this.props.tooltipOnClick && !this.isTouchScreen();
  }

  showTooltip(): void {
    this.setState({ tooltipVisible: true });
  }

  hideTooltip(): void {
    // Presses outside come often while the tooltip is mostly hidden; the check saves a state
    // update for each of them.
    if (this.state.tooltipVisible) this.setState({ tooltipVisible: false });
  }

  toggleTooltip(): void {
    // The updater form works on the latest state, so two toggles before a render cancel each other
    // out.
    this.setState(({ tooltipVisible }) => ({ tooltipVisible: !tooltipVisible }));
  }

  private handleMouseMove = (event: MouseEvent): void => {
    this.tooltip?.updateComponent();
    this.props.onMouseMove?.(event);
  };

  private handleMouseEnter = (event: MouseEvent): void => {
    if (this.allowMouseEnterTooltip()) this.showTooltip();
    this.props.onMouseEnter?.(event);
  };

  private handleMouseLeave = (event: MouseEvent): void => {
    if (this.allowMouseEnterTooltip()) this.hideTooltip();
    this.props.onMouseLeave?.(event);
  };

  private renderTooltip(): VNode | null {
    const { tooltip, hideTooltip, tooltipPlace, tooltipTargetAnchor, tooltipAnchor } = this.props;
    // The tooltip shows only after an event on the drawn panel, so this.element is set by the time
    // it serves as the target.
    if (!this.allowTooltip() || !this.state.tooltipVisible || hideTooltip) return null;
    const content = this.createContainerByPrototype(
      BaseContainerType.TooltipComponent,
      {
        target: this.element,
        place: tooltipPlace,
        targetAnchor: tooltipTargetAnchor,
        anchor: tooltipAnchor,
        useArrow: this.props.useTooltipArrow,
        className: this.props.tooltipClassName,
        // Kept so that mouse and touch moves can update the tooltip; it turns null when the
        // tooltip goes, and the move handlers then skip the call.
        tooltipRef: (instance: TooltipInstance | null) => {
          this.tooltip = instance;
        },
      },
      tooltip,
    );
    // The tooltip is drawn through a portal into an element of the page, looked up anew on each
    // drawing, and not inside the panel's own div.
    const target = document.querySelector(".tooltip-portals");
    return this.createContainerByPrototype(BaseContainerType.PortalComponent, { target }, content);
  }

  // Drawing

  private getStyle(): CSSProperties | undefined {
    const { style, imageKey } = this.props;
    const image = imageKey && this.getImage(imageKey);
    // The image replaces a backgroundImage in style; without one the caller's object is returned
    // unchanged.
    return image ? { ...style, backgroundImage: cssUrl(image) } : style;
  }

  /** Only handlers that can have an effect are attached: lists hold hundreds of panels. */
  private getHandlers(): object {
    const { onMouseMove, onMouseEnter, onMouseLeave, onMouseOut, onTouchMove, onFocus, onBlur } = this.props;
    const hovers = this.allowMouseEnterTooltip();
    const isTouchScreen = this.isTouchScreen();
    const emulatesContextMenu = this.emulatesContextMenu();
    // These go straight from the props, apart from the click, which may have to serve the tooltip.
    // Preact adds no listener for an undefined handler.
    const handlers: Record<string, unknown> = {
      onClick: this.handleClick,
      onDblClick: this.props.onDoubleClick,
      onKeyPress: this.props.onKeyPress,
      onWheel: this.props.onWheel,
      onClickCapture: this.props.onClickCapture,
      onTouchStartCapture: this.props.onTouchStartCapture,
      onTouchMoveCapture: this.props.onTouchMoveCapture,
      onTransitionEnd: this.props.onTransitionEnd,
      onAnimationEnd: this.props.onAnimationEnd,
    };
    if (this.allowTooltip() || onMouseMove) handlers.onMouseMove = this.handleMouseMove;
    if (hovers || onMouseEnter) {
      handlers.onMouseEnter = this.handleMouseEnter;
      handlers.onMouseOut = onMouseOut;
    }
    if (hovers || onMouseLeave) handlers.onMouseLeave = this.handleMouseLeave;
    // Attached only where no long tap stands in for the event, so that one gesture doesn't call
    // the handler twice.
    if (this.supportContextMenuEvent()) handlers.onContextMenu = this.handleContextMenu;
    // Browsers follow a tap with emulated mouse events, so on a touch screen these handlers would
    // run for taps as well.
    if (!isTouchScreen) {
      handlers.onMouseDown = this.props.onMouseDown;
      handlers.onMouseUp = this.props.onMouseUp;
    }
    // A device that isn't flagged as a touch screen still needs the touch handlers if its context
    // menu is emulated.
    if (isTouchScreen || emulatesContextMenu) {
      handlers.onTouchStart = this.handleTouchStart;
      handlers.onTouchEnd = this.handleTouchEnd;
      handlers.onTouchCancel = this.handleTouchCancel;
    }
    // Emulation needs the moves too, since a moved touch must cancel the long tap.
    if (this.allowTooltip() || onTouchMove || emulatesContextMenu)
      handlers.onTouchMove = this.handleTouchMove;
    if (this.allowFocus() || onFocus) handlers.onFocus = this.handleFocus;
    // A button that is switched off while it has the focus still loses it.
    if (this.allowFocus() || this.state.focused || onBlur) handlers.onBlur = this.handleBlur;
    // A map of hot keys attaches the handler even while the panel can't be focused; handleKeyDown
    // checks that again for each key.
    if (this.props.hotKeysMap || this.isPressable()) handlers.onKeyDown = this.handleKeyDown;
    return handlers;
  }

  private isPressable(): boolean {
    return Boolean(this.props.onTouchTap) && this.allowFocus();
  }

  private getSemantics(): object {
    const { role, isChecked, aria } = this.props;
    // aria comes last and can override the role and the checked state. An undefined value leaves
    // its attribute out, while isChecked false is still written as aria-checked="false".
    return { role: role ?? (this.isPressable() ? "button" : undefined), "aria-checked": isChecked, ...aria };
  }

  override renderView(): ComponentChildren {
    const { className, children } = this.props;
    // The state may outlast the focus trap, so both are asked: the class goes as soon as the trap
    // is inactive.
    const isFocused = this.state.focused && this.activeFocusTrap();
    return (
      <div
        {...this.getHandlers()}
        {...this.getSemantics()}
        ref={this.setElement}
        className={classNames("panel", className, isFocused && "focused")}
        style={this.getStyle()}
        tabIndex={this.getTabIndex()}
      >
        {children}
        {this.renderTooltip()}
      </div>
    );
  }
}

/**
 * Reads the first changed touch only; without one the point is 0, 0.
 */
function getTouchPoint({ changedTouches }: TouchEvent): Point {
  const touch = changedTouches[0];
  return { x: touch?.pageX ?? 0, y: touch?.pageY ?? 0 };
}

declare global {
  /** A page around the widgets may keep a history of focused elements. */
  var removeFromFocusHistory: ((element: HTMLElement | null) => void) | undefined;
}
