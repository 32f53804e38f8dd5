import type { Texts } from "#registry/notices";
import { BamboraMethodType, psps, toLabelKey, toMethodId } from "../payment-iq/psps";

/** The labels that other fields borrow; all others go to the field of their own name. */
type LentLabel =
  | "amount"
  | "bankName"
  | "beneficiaryCountry"
  | "encCreditcardNumber"
  | "encCvv"
  | "jeton_wallets"
  | "phoneNumber";

/** Every PSP has a text key of its own for each field, but a language names a field only once. */
export function toLabelTexts(labels: Record<LentLabel, string>): Texts {
  const byName: Texts = {
    ...labels,
    creditcardNumber: labels.encCreditcardNumber,
    cvv: labels.encCvv,
    countryId: labels.beneficiaryCountry,
    jeton_withdraw_wallets: labels.jeton_wallets,
    phone: labels.phoneNumber,
  };
  const texts: Texts = { [toLabelKey("", "amount")]: labels.amount };
  const add = (pspName: string, name: string, text = byName[name]) => {
    if (text) texts[toLabelKey(toMethodId(pspName), name)] = text;
  };
  for (const [pspName, { deposit, withdrawal }] of Object.entries(psps)) {
    for (const name of Object.keys({ ...deposit, ...withdrawal })) add(pspName, name);
  }
  add(BamboraMethodType.DIRECTA_24, "service", labels.bankName);
  add(BamboraMethodType.HELP_2_PAY, "service", labels.bankName);
  add(BamboraMethodType.PAY_4_FUN_GO, "telefone", labels.phoneNumber);
  return texts;
}
