import type { RequestResult } from "#framework/requests/calls";
import { type Refusal, readFieldErrors } from "#framework/requests/readFieldErrors";
import { showFailure } from "#framework/requests/showFailure";
import type { PokerWidgetBaseController as Controller } from "#framework/widget/PokerWidgetBaseController";

/** For a call that no field belongs to: its errors are messages, wherever they point. */
export function showRefusal(
  controller: Controller,
  result: RequestResult,
  textKey: string,
  prefer: "title" | "detail" = "title",
): void {
  showFailure(controller, result, textKey, { prefer });
}

/** Gives the errors of fields when the code is to blame. Any other failure is a message, as no page has its field. */
export function showCheckFailure(
  controller: Controller,
  { success, data }: RequestResult,
  textKey: string,
): Record<string, string> | undefined {
  const { fields, messages } = readFieldErrors(success ? (data as Refusal) : {}, { shown: ["code"] });
  const [message] = messages;
  if (fields.code && !message) return fields;
  controller.showOutcome(message?.text ?? controller.getLocalizedText(textKey));
  return undefined;
}
