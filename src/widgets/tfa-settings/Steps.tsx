/*
 * Draws a row of numbered step buttons from the given items and reports a tap by the step's id. It
 * keeps no state: which step is selected or disabled is up to the parent, which must pass new
 * items to move on.
 */
import type { VNode } from "preact";
import { BaseComponent } from "#framework/view/BaseComponent";
import { classNames } from "#framework/view/classNames";
import * as BaseContainerType from "#registry/BaseContainerType";

export interface StepItem {
  /** The id of its page. */
  id: string;
  text?: string;
  selected?: boolean;
  completedStage?: boolean;
  disabled?: boolean;
}

interface StepsProps {
  items?: StepItem[];
  onItemClick?: (id: string) => void;
}

/** The numbered steps of a set-up. Those that lie behind lead back. */
export class PokerWidgetTfaStepsComponent extends BaseComponent<StepsProps> {
  /**
   * The id is the list key, a CSS class and the tap's argument at once, so it must be unique
   * within the row. Numbers follow the position: index 0 with the text "App" reads "1. App".
   */
  protected renderItem({ id, text = "", selected, disabled }: StepItem, index: number): VNode {
    const Button = this.getPrototypeComponent(BaseContainerType.Button_deprecated);
    return (
      <Button
        key={id}
        className={classNames("item", id, selected && "selected")}
        tabIndex={0}
        disable={disabled}
        aria={{ "aria-current": selected ? "step" : undefined }}
        onTouchTap={() => this.props.onItemClick?.(id)}
      >
        {`${index + 1}. ${text}`}
      </Button>
    );
  }

  /**
   * Without items the frame is drawn empty.
   */
  override render(): VNode {
    const { className, items = [] } = this.props;
    return (
      <div className={classNames("poker-widget-tfa-steps-component", className)}>
        <div className="poker-widget-tfa-steps-component-content">
          {items.map((item, index) => this.renderItem(item, index))}
        </div>
      </div>
    );
  }
}
