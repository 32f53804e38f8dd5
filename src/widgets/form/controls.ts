import type { SelectEntry } from "#kit/logic/select";
import * as AttrSubTypeType from "#registry/codes/AttrSubTypeType";
import * as FieldType from "#registry/codes/FieldType";
import type { FieldDescriptor } from "#registry/codes/formContract";
import type { CurrencyInfoData } from "#services/currencies/CurrencyInfoData";
import type { AffiliateBonusCodeData, CountryInfoData } from "#services/records";
import { isNothing, isSame } from "./values";
import { ResourceType } from "./vocabulary";

// What the kit's controls are told about a field of a scheme.

const purposes: Record<string, string> = {
  [AttrSubTypeType.USER_LOGIN]: "username",
  [AttrSubTypeType.ACTIVATION_CODE]: "one-time-code",
  [AttrSubTypeType.REFERRAL_CODE]: "off",
  [AttrSubTypeType.BONUS_CODE]: "off",
  [FieldType.EMAIL]: "email",
  [FieldType.PASSWORD]: "new-password",
  [FieldType.TEL]: "tel",
};

/** What password managers and keyboards may offer. */
export function getAutocomplete({ type = "", subtype = "" }: FieldDescriptor): string | undefined {
  const purpose = purposes[subtype] ?? purposes[type];
  // Who fills in an address with one tap must not have it as the nickname, too, which everybody reads.
  return purpose === "username" && !purposes[type] ? "section-login username" : purpose;
}

const credentials: unknown[] = [FieldType.EMAIL, FieldType.TEL, FieldType.PASSWORD];

/** By these the operator and the host know the player. */
export const isCredential = ({ type, subtype }: FieldDescriptor) =>
  subtype === AttrSubTypeType.USER_LOGIN || credentials.includes(type);

/** A code that the operator sends to the player. */
export const isSentCode = ({ subtype }: Pick<FieldDescriptor, "subtype">) =>
  subtype === AttrSubTypeType.ACTIVATION_CODE;

/** Whether the player can't change it: a later act may only give back what they have entered before. */
export const isLocked = ({ type, hidden, disabled }: FieldDescriptor) =>
  Boolean(hidden || disabled || type === FieldType.HIDDEN);

/** A slip in the scheme leaves the mask with its usual places. */
export function readFormatChars(json?: string): Record<string, string> | undefined {
  try {
    const formatChars = JSON.parse(json ?? "");
    return (typeof formatChars === "object" && formatChars) || undefined;
  } catch {
    return undefined;
  }
}

/** The mask gives the cells; a code without any is typed into a plain input. */
export const hasCells = ({ subtype, mask, maskChar }: FieldDescriptor) =>
  subtype === AttrSubTypeType.SPLIT_INPUTS && Boolean(mask?.includes(maskChar || "_"));

interface Lists {
  countries: CountryInfoData[] | null;
  currencyList: CurrencyInfoData[] | null;
  affiliateBonusCode: AffiliateBonusCodeData[] | null;
}

type Choice = [value: string | number, text: string];

function getCurrencies(field: string, all: CurrencyInfoData[]): CurrencyInfoData[] {
  if (field === "preferredCurrencyIso")
    return all.filter(({ allowAsPreferred, onlyForExchange }) => allowAsPreferred && !onlyForExchange);
  const ofTables = all.filter(({ allowTableCreation }) => allowTableCreation);
  return ofTables.length ? ofTables : all;
}

function getChoices(
  { name, resourceType, multiOptions }: FieldDescriptor,
  lists: Lists,
): Choice[] | undefined {
  switch (resourceType) {
    case ResourceType.COUNTRY:
      return (lists.countries ?? [])
        .filter((country) => country.registrationEnabled)
        .map(({ id, name }) => [id, name]);
    case ResourceType.CURRENCY:
      return getCurrencies(name, lists.currencyList ?? []).map(({ isoCode, fullName }) => [
        isoCode,
        fullName || isoCode,
      ]);
    case ResourceType.AFFILIATE_BONUS_CODE:
      return (lists.affiliateBonusCode ?? []).map(({ code }) => [code, String(code)]);
    default:
      return multiOptions?.map(({ value, label }) => [value, label]);
  }
}

export const isChosen = (value: unknown, chosen: unknown) => !isNothing(chosen) && isSame(value, chosen);

/** Where nothing has to be chosen, the first row, `emptyText`, takes a choice back. */
export function getSelectItems(
  field: FieldDescriptor,
  chosen: unknown,
  lists: Lists,
  emptyText: string,
): SelectEntry[] {
  const items = getChoices(field, lists)?.map(([value, text]) => ({
    key: value,
    value,
    text,
    selected: isChosen(value, chosen),
  }));
  if (!items) return [];
  return [field.required ? "" : { key: "", value: "", text: emptyText }, ...items];
}
