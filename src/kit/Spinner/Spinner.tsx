import type { VNode } from "preact";
import { classNames } from "#framework/view/classNames";
import "./Spinner.css";

/** Turns in the middle of its place while something loads. */
export function Spinner({ className }: { className?: string }): VNode {
  return <div className={classNames("Spinner poker-widget-spinner", className)} />;
}
