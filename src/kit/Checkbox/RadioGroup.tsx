import { createRef, type VNode } from "preact";
import { BaseComponent } from "#framework/view/BaseComponent";
import { describeField, FieldContext, type FieldLink } from "../base/FieldContext";
import { handleHotKey } from "../Panel/hotKeys";

const KEYS = { up: "up", down: "down", left: "left", right: "right" };

/**
 * Makes the radio marks inside it one control, as the browser's own are: Tab stops at the chosen one only, and the
 * arrows choose its neighbours. It goes by what the marks tell assistive technology, so any look of them will do.
 */
export class RadioGroup extends BaseComponent<{ label: string }> {
  private readonly element = createRef<HTMLDivElement>();

  /** Marks arrive later than the group, and change without it. */
  private readonly observer = new MutationObserver(() => this.placeTabStop());

  override onComponentMounted(): void {
    const attributeFilter = ["aria-checked", "aria-disabled"];
    this.observer.observe(this.element.current!, { subtree: true, childList: true, attributeFilter });
    this.placeTabStop();
  }

  override onComponentUnmounting(): void {
    this.observer.disconnect();
  }

  private findMarks(condition = ""): HTMLElement[] {
    return [...this.element.current!.querySelectorAll<HTMLElement>(`[role=radio]${condition}`)];
  }

  private findEnabled(): HTMLElement[] {
    return this.findMarks(":not([aria-disabled=true])");
  }

  private placeTabStop(): void {
    if (!this.context.activeFocusTrap) return;
    const enabled = this.findEnabled();
    const stop = enabled.find((mark) => mark.matches("[aria-checked=true]")) ?? enabled[0];
    for (const mark of this.findMarks()) mark.tabIndex = mark === stop ? 0 : -1;
  }

  private handleKeyDown = (event: KeyboardEvent): void => {
    const marks = this.findEnabled();
    const index = marks.indexOf(event.target as HTMLElement);
    if (index < 0 || event.metaKey) return;
    const goBy = (step: number) => () => {
      const next = marks[(index + step + marks.length) % marks.length]!;
      next.focus();
      next.click();
      return false;
    };
    const right = getComputedStyle(this.element.current!).direction === "rtl" ? -1 : 1;
    handleHotKey(event, KEYS, { up: goBy(-1), down: goBy(1), left: goBy(-right), right: goBy(right) });
  };

  override render(): VNode {
    return <FieldContext.Consumer>{this.renderGroup}</FieldContext.Consumer>;
  }

  private renderGroup = (field: FieldLink | null): VNode => {
    const { className, label, children } = this.props;
    return (
      <div
        ref={this.element}
        className={className}
        role="radiogroup"
        {...describeField(field, label)}
        onKeyDown={this.handleKeyDown}
      >
        {children}
      </div>
    );
  };
}
