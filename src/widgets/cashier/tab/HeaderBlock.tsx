/*
 * Draws a tab's heading as an `h2`, with optional children after it inside the same content box;
 * `className` adds to the block's own class.
 */
import type { ComponentChildren, VNode } from "preact";
import { classNames } from "#framework/view/classNames";

export function HeaderBlock({
  text,
  className,
  children,
}: {
  text: string;
  className?: string;
  children?: ComponentChildren;
}): VNode {
  return (
    <div className={classNames("header-block", className)}>
      <div className="header-block-content">
        <h2 className="header-block-text">{text}</h2>
        {children}
      </div>
    </div>
  );
}
