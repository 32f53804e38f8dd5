import type { PokerWidgetBaseInitializer } from "#framework/widget/PokerWidgetBaseInitializer";
import { createWidget } from "../testing";

export const reply = (attributes: object) => ({ data: { attributes } });

export const errorAt = (field: string, error: object) => ({
  ...error,
  source: { pointer: `/data/attributes/${field}` },
});

/** A two-factor widget on the screen, its first calls still unanswered. */
export function openTfaWidget(Initializer: new (scope: string) => PokerWidgetBaseInitializer, settings = {}) {
  const widget = createWidget(
    Initializer,
    ["getTfaType", "setTfaType", "getTfaOperations", "setTfaOperations", "sendTfaCode", "checkTfaCode"],
    settings,
  );
  return {
    ...widget,
    ...widget.open(),
    /** The calls so far, without those that only read. */
    posts: () => widget.calls.filter(([operation]) => !operation.startsWith("get")),
  };
}
