import * as AttrSubTypeType from "#registry/codes/AttrSubTypeType";
import { fieldsOf, isAgreement, type WidgetFormScreenModel } from "./models";
import { type ButtonDescriptor, ButtonType } from "./vocabulary";

// An agreement is accepted in order: its text is read, then its box is ticked, then it is sent.

export function getSendButton(model: WidgetFormScreenModel): ButtonDescriptor | undefined {
  return Object.values(model.getButtons()).find(({ type }) => type === ButtonType.SEND_FORM);
}

export function lockSendButton(model: WidgetFormScreenModel, disabled: boolean): void {
  const button = getSendButton(model);
  if (button && Boolean(button.disabled) !== disabled)
    model.setButtons({ ...model.getButtons(), [button.name]: { ...button, disabled } });
}

function lockRulesBox(model: WidgetFormScreenModel, disabled: boolean): void {
  const box = Object.values(model.getParameters()).find(
    ({ subtype }) => subtype === AttrSubTypeType.RULES_CONFIRMATION,
  );
  if (box && Boolean(box.disabled) !== disabled)
    model.setItemParameters(box.name, { ...box, disabled }, { allowUpdateDepends: false });
}

export function lockAgreement(model: WidgetFormScreenModel): void {
  if (!isAgreement(fieldsOf(model.fields))) return;
  lockRulesBox(model, true);
  lockSendButton(model, true);
}

/** Where there is no box, or it is still ticked from an earlier visit, reading was all that was missing. */
export function unlockAgreement(model: WidgetFormScreenModel): void {
  const box = fieldsOf(model.fields).find(
    ({ subtype, hidden }) => subtype === AttrSubTypeType.RULES_CONFIRMATION && !hidden,
  );
  model.batch(() => {
    lockRulesBox(model, false);
    if (!box || model.getValue(box.name)) lockSendButton(model, false);
  });
}
