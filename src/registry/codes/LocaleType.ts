import * as codes from "./localeCodes";

export * from "./localeCodes";

/** Ukrainian can be named, but no language list offers it yet. */
export function hasLocale(code: string): boolean {
  return code !== codes.UK && Object.values<string>(codes).includes(code);
}

export const isDirectionRtl = (code: string) => /^(fa|he)\b/.test(code);
