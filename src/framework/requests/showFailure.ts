import type { PokerWidgetBaseController } from "../widget/PokerWidgetBaseController";
import type { RequestResult } from "./calls";
import { type FieldErrorOptions, type Refusal, readFieldErrors } from "./readFieldErrors";

/** For a refusal that comes when the player has gone on: none of its errors has a field any more. */
export const asMessages: FieldErrorOptions = { toKey: () => undefined };

/**
 * Tells the player why a request failed: in the operator's own words, or with the text of the given key when there
 * are none. Gives the errors that belong beside fields, by field name; undefined when the operator gave no reason.
 */
export function showFailure(
  controller: PokerWidgetBaseController,
  { success, data }: RequestResult,
  textKey: string,
  options?: FieldErrorOptions,
): Record<string, string> | undefined {
  const { fields, messages } = readFieldErrors((success && (data as Refusal)) || {}, options);
  const hasReason = messages.length > 0 || Object.keys(fields).length > 0;
  for (const message of hasReason ? messages : [{ text: controller.getLocalizedText(textKey) }])
    controller.showOutcome(message);
  return hasReason ? fields : undefined;
}
