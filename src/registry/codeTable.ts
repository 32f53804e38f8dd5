type Code = number | string;

/**
 * Conversions between the codes of the operator's web API and their text keys, which are also keys of the
 * locale texts: `codeTable("prs", { IN_PROGRESS: 2 })` pairs 2 with "prs-in-progress".
 *
 * A code outside the table has no text key (""); any other text reads back as `unknown`.
 */
/* @__NO_SIDE_EFFECTS__ */
export function codeTable<const Codes extends Record<string, Code>, const Unknown extends Code = 0>(
  prefix: string,
  codes: Codes,
  unknown = 0 as Unknown,
) {
  const textKeyOf = (name: string) => `${prefix}-${name.toLowerCase().replaceAll("_", "-")}`;
  const names = Object.keys(codes);

  /** Built at the first look-up, which every amount on the page does; of two names for a code the first counts. */
  let textKeys: Map<Code | null | undefined, string> | undefined;

  return {
    toString(code: Code | null | undefined): string {
      textKeys ??= new Map(names.map((name) => [codes[name], textKeyOf(name)] as const).reverse());
      return textKeys.get(code) ?? "";
    },
    fromString(textKey: string): Codes[keyof Codes] | Unknown {
      const name = names.find((candidate) => textKeyOf(candidate) === textKey);
      return name === undefined ? unknown : (codes[name] as Codes[keyof Codes]);
    },
  };
}
