/*
 * Shows its children as text cut to the number of whole lines that fit the height set aside for
 * it. The text is laid out twice, in full and as a one-line measure, and an empty sibling supplies
 * the available height. `clampLines` compares the three after mounting, after an update and,
 * unless the owner takes over that duty, when the detector reports a new size.
 */
import { type ComponentChildren, createRef } from "preact";
import { BaseContainer } from "#framework/view/BaseContainer";
import { rootClassNames } from "#framework/view/classNames";
import { elementResizeDetectorMaker } from "#framework/viewUtils";
import * as ContainerType from "#registry/ContainerType";
import "./CalculateLineClampComponent.css";

interface LineClampProps {
  /** The owner tells by a changed property when to measure again. */
  useResizeUpdate?: boolean;
  /**
   * Its value is not read here; a new one matters for the update it causes, which measures again.
   */
  resizeUpdate?: unknown;
}

/** A text of as many whole lines as its place has room for. */
export class CalculateLineClampComponent extends BaseContainer<LineClampProps> {
  static override defaultProps = {
    ...BaseContainer.defaultProps,
    t: ContainerType.CALCULATE_LINE_CLAMP_COMPONENT,
    baseClassName: "CalculateLineClampComponent",
    className: "",
    variant: "default",
    color: "dark",
    useResizeUpdate: false,
  };

  private readonly text = createRef<HTMLDivElement>();
  /** The same text in one line. */
  private readonly line = createRef<HTMLDivElement>();
  private readonly room = createRef<HTMLDivElement>();
  private readonly resizeDetector = elementResizeDetectorMaker();

  override onComponentMounted(): void {
    super.onComponentMounted();
    this.clampLines();
    // With `useResizeUpdate` on there is no listener, so a change of size alone goes unnoticed
    // until the next update.
    if (!this.props.useResizeUpdate) this.resizeDetector.listenTo(this.room.current!, this.clampLines);
  }

  override componentDidUpdate(): void {
    this.clampLines();
  }

  override onComponentUnmounting(): void {
    super.onComponentUnmounting();
    this.resizeDetector.removeAllListeners(this.room.current!);
  }

  private clampLines = (): void => {
    const text = this.text.current!;
    const room = this.room.current!.offsetHeight;
    // The former clamp has to go first, or the text would be measured already cut and could not
    // grow back when there is more room.
    text.style.webkitLineClamp = "";
    if (text.offsetHeight <= room) return;
    const lines = Math.trunc(room / this.line.current!.offsetHeight);
    // With 50 pixels of room and lines of 20, 50 / 20 = 2.5 gives 2 lines; 10 pixels give 0,
    // raised to 1 so that some text remains.
    text.style.webkitLineClamp = String(Math.max(lines, 1));
  };

  override render(): ComponentChildren {
    const { baseClassName, children } = this.props;
    return (
      <>
        <div className={rootClassNames(this.props)}>
          <div className={`${baseClassName}__content`}>
            <div ref={this.text} className={`${baseClassName}__all_text`}>
              <p>{children}</p>
            </div>
            <div ref={this.line} className={`${baseClassName}__control`} aria-hidden="true">
              <p>{children}</p>
            </div>
          </div>
        </div>
        <div ref={this.room} className={`${baseClassName}__outer_height`} />
      </>
    );
  }
}
