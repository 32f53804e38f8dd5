import { Component, createRef } from "preact";
import { classNames } from "#framework/view/classNames";

interface PullDownState {
  pull: number;
  /** From letting go until the content is back in its place. */
  isReleased: boolean;
}

/** Shows above pulled content how far there is to go, and then that new content is on its way. */
export class PullDown extends Component<{ isLoading?: boolean }, PullDownState> {
  override state: PullDownState = { pull: 0, isReleased: false };

  private readonly element = createRef<HTMLDivElement>();

  /** The distance from which on letting go refreshes the content. */
  get size(): number {
    return this.element.current?.offsetHeight ?? 0;
  }

  follow(pull: number): void {
    if (pull !== this.state.pull) this.setState({ pull });
  }

  release(): void {
    this.setState({ isReleased: true });
  }

  reset(): void {
    this.setState({ pull: 0, isReleased: false });
  }

  override render() {
    const { pull, isReleased } = this.state;
    const isLoading = isReleased || this.props.isLoading;
    const isActive = isReleased || pull > this.size;
    const part = pull && pull / this.size;
    const iconStyle = { opacity: part, transform: `rotateZ(${Math.min(180 * part, 360)}deg)` };
    return (
      <div className={classNames("pull-down-wrapper", isLoading && "loading", isActive && "active")}>
        <div ref={this.element} className="pull-down">
          <div className="icon" style={iconStyle} />
          <div className="spin" />
        </div>
      </div>
    );
  }
}
