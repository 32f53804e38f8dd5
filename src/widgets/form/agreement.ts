import * as AttrSubTypeType from "#registry/codes/AttrSubTypeType";
import { fieldsOf, type WidgetFormScreenModel } from "./models";
import { type ButtonDescriptor, ButtonType } from "./vocabulary";

// An agreement is accepted in order: its text is read, then its boxes are ticked, then it is sent.

type Act = WidgetFormScreenModel["fields"];

export const getSendButton = ({ buttons }: Act): ButtonDescriptor | undefined =>
  Object.values(buttons).find(({ type }) => type === ButtonType.SEND_FORM);

/** The names of the boxes that accept the act. Where none is marked as required, all of them are. */
export function findRulesBoxes(act: Act): string[] {
  const boxes = fieldsOf(act).filter(
    ({ subtype, hidden }) => subtype === AttrSubTypeType.RULES_CONFIRMATION && !hidden,
  );
  const required = boxes.filter((box) => box.required);
  return (required.length ? required : boxes).map(({ name }) => name);
}

/** Other acts say what is missing when they are sent. */
export function isSendingLocked(act: Act): boolean {
  const boxes = findRulesBoxes(act);
  const isAccepted = boxes.every((name) => act.values[name]);
  // A button that its scheme locks opens with the boxes.
  if (getSendButton(act)?.disabled && !(boxes.length && isAccepted)) return true;
  return act.agreement === "unread" || (act.agreement === "read" && !isAccepted);
}
