import * as AttrSubTypeType from "#registry/codes/AttrSubTypeType";
import * as FieldAttrType from "#registry/codes/FieldAttrType";
import * as FieldType from "#registry/codes/FieldType";
import type {
  DefaultValue,
  FieldDescriptor,
  ForcedParameters,
  FormContent,
} from "#registry/codes/formContract";
import { getApiIdentityProvider } from "#registry/codes/IdentityProviderType";
import type { Registration } from "./models";

// What the registration gives to its form, and what it reads from the form's reports.

const ofSubType = (parameterValue: string) => ({ parameter: FieldAttrType.SUB_TYPE, parameterValue });

/** A provider has a form of its own, but only for somebody whom the operator doesn't know yet. */
export function getBaseAction({ identityProvider, continueRegistration }: Registration): string {
  const provider = continueRegistration ? "" : getApiIdentityProvider(identityProvider ?? "");
  return provider ? `v2/registration/${provider}` : "v2/registration";
}

export function getDefaultValues({
  accessToken,
  defaultValues,
  referralCode,
  affiliate,
}: Registration): DefaultValue[] {
  return [
    { ...ofSubType(AttrSubTypeType.ACCESS_TOKEN), value: accessToken },
    { parameter: FieldAttrType.TYPE, parameterValue: FieldType.EMAIL, value: defaultValues?.email },
    { ...ofSubType(AttrSubTypeType.REFERRAL_CODE), value: referralCode },
    { ...ofSubType(AttrSubTypeType.BONUS_CODE), value: affiliate },
  ].filter(({ value }) => value);
}

export const lockedBonusCode: ForcedParameters = {
  ...ofSubType(AttrSubTypeType.BONUS_CODE),
  parameters: { disabled: true },
};

/** What the player has entered, in any act so far, into the first field that is wanted. */
export function findValue(
  { parameters, values }: FormContent,
  isWanted: (field: FieldDescriptor, value: unknown) => unknown,
): string | null {
  const [key] = Object.entries(parameters).find(([key, field]) => isWanted(field, values[key])) ?? [];
  return key && values[key] ? String(values[key]) : null;
}
