import * as LocaleType from "./LocaleType";

export const EN = "en";
export const RU = "ru";
export const IT = "it";
export const ES = "es";
export const PT = "pt";
export const CS = "cs";
export const KA = "ka";
export const ZH = "zh";
export const TR = "tr";
export const TH = "th";
export const DE = "de";
export const FA = "fa";
export const HY = "hy";
export const KU = "ku";
export const MN = "mn";
export const JA = "ja";
export const HE = "he";
export const HI = "hi";
export const HR = "hr";
export const AR = "ar";
export const MS = "ms";
export const FR = "fr";
export const KO = "ko";
export const EL = "el";
export const VI = "vi";
export const SQ = "sq";
export const BN = "bn";
export const AZ = "az";
export const UZ = "uz";
export const PT_BR = "pt-BR";
export const ZH_HANT = "zh-hant";
export const SK = "sk";
export const HT = "ht";
export const SR = "sr";
export const UK = "uk";
export const NL = "nl";
export const ID = "id";

/** Ukrainian can be named, but no language list offers it yet. */
export function hasLocale(code: string): boolean {
  return code !== UK && Object.values<unknown>(LocaleType).includes(code);
}

export const isDirectionRtl = (code: string) => code === FA || code === HE;
