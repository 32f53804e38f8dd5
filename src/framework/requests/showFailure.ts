import type { PokerWidgetBaseController } from "../widget/PokerWidgetBaseController";
import type { RequestResult } from "./calls";
import { type FieldErrorOptions, type Refusal, readFieldErrors } from "./readFieldErrors";

/**
 * Tells the player why a request failed: in the operator's own words, or with the text of the given key when there
 * are none. Gives the errors that belong beside fields, by field name; undefined when the operator gave no reason, or
 * when the player has gone on.
 */
export function showFailure(
  controller: PokerWidgetBaseController,
  { success, data, isPast }: RequestResult,
  textKey: string,
  options?: FieldErrorOptions,
): Record<string, string> | undefined {
  const refusal = (success && (data as Refusal)) || {};
  const { fields, messages } = readFieldErrors(refusal, isPast ? { ...options, shown: [] } : options);
  const hasReason = messages.length > 0 || Object.keys(fields).length > 0;
  for (const message of hasReason ? messages : [{ text: controller.getLocalizedText(textKey) }])
    controller.showOutcome(message);
  return hasReason && !isPast ? fields : undefined;
}
