import { enteredValue } from "#kit/logic/formRules";
import * as AttrSubTypeType from "#registry/codes/AttrSubTypeType";
import * as FieldType from "#registry/codes/FieldType";
import type { WidgetFormScreenModel } from "./models";
import { isSame } from "./values";
import { FormButtonKeyType } from "./vocabulary";

type Act = Pick<WidgetFormScreenModel["fields"], "act" | "formFields" | "parameters" | "values" | "held">;

/**
 * Names the wait for another code by the act that asks for it and by where it goes: to the login, if that is an
 * address, or else to any that the operator has. What is still as it came may not have been there for the last code.
 */
export function getCodeTimer({ act, formFields, parameters, values, held }: Act): string {
  const write = (name: string, value: unknown) =>
    enteredValue({ ...parameters[name], name, value }, { getCountry: () => null });
  const fields = Object.entries(parameters);
  const logins = fields.filter(([, { subtype }]) => subtype === AttrSubTypeType.USER_LOGIN);
  const addresses = fields.filter(
    ([name, { type }]) => !formFields.includes(name) && (type === FieldType.EMAIL || type === FieldType.TEL),
  );
  const isAddress = logins.some(([login]) =>
    addresses.some(([name]) => values[name] && values[name] === values[login]),
  );
  const entries = (isAddress ? logins : [...logins, ...addresses])
    .map(([name]) => [write(name, values[name]), write(name, held[name]?.[0])])
    .filter(([entry, first]) => !isSame(entry, first));
  return [FormButtonKeyType.SEND_CODE_TIMER_KEY, act, ...entries.map(([entry]) => entry)].join(" ");
}
