import type { BaseContainer } from "#framework/view/BaseContainer";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";

export type CopiedInput = HTMLInputElement | HTMLTextAreaElement;

/** Puts an input's whole text on the clipboard, and tells whether it worked. The player hears only of a failure. */
export function copyInput(
  view: Pick<BaseContainer, "getParam" | "getLocalizedText" | "sendScopeNotification">,
  input?: CopiedInput | null,
): boolean {
  const helper = view.getParam(ParamType.helperModel);
  if (input) helper.selectAllText(input);
  const isCopied = input && helper.copyToClipboard();
  input?.blur();
  if (isCopied) return true;
  const text = view.getLocalizedText("common-copy-failed");
  view.sendScopeNotification(
    NotificationType.POKER_WIDGET_SHOW_ERROR,
    { text },
    view.getParam(ParamType.pokerWidgetScopeName),
  );
  return false;
}
