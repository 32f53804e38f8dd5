import * as AttrSubTypeType from "#registry/codes/AttrSubTypeType";
import * as FieldType from "#registry/codes/FieldType";
import type { FieldDescriptor } from "#registry/codes/formContract";
import { isSentCode } from "./controls";
import { fieldsOf, type WidgetFormScreenModel } from "./models";
import { FormButtonKeyType } from "./vocabulary";

type Screen = WidgetFormScreenModel["fields"];

/** Names the wait for another code: each act has its own, and one to a corrected address goes out at once. */
export const getCodeTimer = ({ act, corrections }: Pick<Screen, "act" | "corrections">) =>
  [FormButtonKeyType.SEND_CODE_TIMER_KEY, act, corrections].join(" ");

/**
 * What says where a code goes: the login, and while that is only a name, each address. Those beside the code come too
 * late for it.
 */
export function findAddressees(screen: Pick<Screen, "formFields" | "parameters" | "values">): unknown[] {
  const entriesOf = (isWanted: (field: FieldDescriptor) => boolean) =>
    Object.values(screen.parameters)
      .filter(isWanted)
      .map(({ name }) => screen.values[name] || null);
  const logins = entriesOf(({ subtype }) => subtype === AttrSubTypeType.USER_LOGIN);
  const addresses = entriesOf(({ type }) => type === FieldType.EMAIL || type === FieldType.TEL);
  const isAddress = logins.some((login) => login && addresses.includes(login));
  return isAddress || fieldsOf(screen).some(isSentCode) ? logins : [...logins, ...addresses];
}
