import * as NotificationType from "#registry/NotificationType";
import type { ErrorMessage } from "#registry/notices";
import type { ServerError } from "../errors";
import type { PokerWidgetBaseController } from "../widget/PokerWidgetBaseController";
import type { RequestResult } from "./GuardedRequests";
import { type FieldErrorOptions, readFieldErrors } from "./readFieldErrors";

/**
 * Tells the player why a request failed: with the operator's own words, or with the text of the given key when
 * there was no answer. Gives the errors that belong beside fields, by field name; undefined without an answer.
 */
export function showFailure(
  controller: PokerWidgetBaseController,
  { data }: RequestResult,
  textKey: string,
  options?: FieldErrorOptions,
): Record<string, string> | undefined {
  const show = (message: ErrorMessage) =>
    controller.sendWidgetsScopeNotification(NotificationType.POKER_WIDGET_SHOW_ERROR, message);
  const errors = (data as { errors?: ServerError[] } | undefined)?.errors;
  if (!errors) {
    show({ text: controller.getLocalizedText(textKey) });
    return undefined;
  }
  const { fields, messages } = readFieldErrors(errors, options);
  messages.forEach(show);
  return fields;
}
