import * as NotificationType from "#registry/NotificationType";
import type { ServerError } from "../errors";
import type { PokerWidgetBaseController } from "../widget/PokerWidgetBaseController";
import type { RequestResult } from "./GuardedRequests";
import { readFieldErrors } from "./readFieldErrors";

/**
 * Tells the player why a request failed: with the operator's own words, or with the text of the given key when
 * there was no answer. Gives the errors that belong beside fields, by field name; undefined without an answer.
 */
export function showFailure(
  controller: PokerWidgetBaseController,
  { data }: RequestResult,
  textKey: string,
): Record<string, string> | undefined {
  const show = (text: string) =>
    controller.sendWidgetsScopeNotification(NotificationType.POKER_WIDGET_SHOW_ERROR, { text });
  const errors = (data as { errors?: ServerError[] } | undefined)?.errors;
  if (!errors) {
    show(controller.getLocalizedText(textKey));
    return undefined;
  }
  const { fields, messages } = readFieldErrors(errors);
  for (const text of messages) show(text);
  return fields;
}
