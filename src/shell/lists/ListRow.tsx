import type { ComponentChildren, VNode } from "preact";
import { classNames } from "#framework/view/classNames";
import type { PokerWidgetBaseContainer } from "#framework/widget/PokerWidgetBaseContainer";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ContainerType from "#registry/ContainerType";
import "./ListRow.css";

interface ListRow {
  key?: string | number;
  className?: string;
  /** What or who. */
  title: ComponentChildren;
  /** The amount or the status, at the row's end. */
  value?: ComponentChildren;
  /** Small beneath, side by side. Empty ones are left out. */
  notes?: ComponentChildren[];
  /** Gives the row a chevron that opens and closes it. */
  onToggle?(): void;
  isOpen?: boolean;
  headClassName?: string;
  /** Below all that: a button, or what an open row tells. */
  children?: ComponentChildren;
}

/** One entry of a list on a small screen, in place of a table's row. Rows stand in a `ul` of the class `list-rows`. */
export function renderListRow(view: PokerWidgetBaseContainer, row: ListRow): VNode {
  const { key, className, title, value, notes = [], onToggle, isOpen, headClassName, children } = row;
  const content = (
    <>
      <div className="list-row-title text">
        <bdi>{title}</bdi>
      </div>
      <bdi className="list-row-value">{value}</bdi>
      <div className="list-row-notes">
        {notes.filter(Boolean).map((note, index) => (
          <span key={index} className="list-row-note">
            <bdi>{note}</bdi>
          </span>
        ))}
      </div>
    </>
  );
  const Button = view.getPrototypeComponent(BaseContainerType.Button_deprecated);
  return (
    <li key={key} className={classNames("list-row", className, isOpen && "expanded")}>
      {onToggle ? (
        <Button
          className={classNames("list-row-button", headClassName)}
          contentClassName="list-row-head"
          tabIndex={0}
          aria={{ "aria-expanded": Boolean(isOpen) }}
          onTouchTap={() => onToggle()}
        >
          {content}
          {view.createContainerByPrototype(ContainerType.ICON, { value: "chevron_down" })}
        </Button>
      ) : (
        <div className={classNames("list-row-head", headClassName)}>{content}</div>
      )}
      {children}
    </li>
  );
}
