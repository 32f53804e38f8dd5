import { once } from "es-toolkit";

/** Which colour, variant and other properties a part of a component receives; null leaves it to the theme. */
export type PartStyle = { color?: string | null; variant?: string | null; [property: string]: unknown };

type Style = Record<string, PartStyle>;

type Entry = {
  styles: Record<string, Style>;
  /** Style keys that are another name of a second one. */
  extS: Record<string, string>;
  defaultStyle?: string | null;
};

/** The theme's data, as views look it up: component type → style key → part. */
export type StyleTable = Record<string, Entry>;

/**
 * Style tables as people write them. Every key may name several things, separated by spaces:
 *
 *     SELECT: { "default expanded | dark blue*": { "input icons": "light/default" } }
 *
 * gives both parts of a SELECT, in both variants and both colours, the colour light and the variant default.
 * A colour with an asterisk is another name of the dark style, where there is one. "all" are the variants or
 * colours that the rows above name; "=" is the style's own colour or variant. Other properties stand beside or in
 * place of the colour and variant: `["blue/flat", { useIcon: true }]`. Later rows and tables add to earlier ones,
 * property by property.
 */
export type StyleRows = Record<string, TypeRows>;
type TypeRows = Record<string, Record<string, PartValue>>;
type Reference = string | null;
type PartValue = Reference | Record<string, unknown> | [Reference, Record<string, unknown>];

const words = (text: string) => text.split(" ").filter(Boolean);
const styleKey = (variant: string, color: string) => `v_${variant}_c_${color}`;

/** Two entries tell a default beside their styles. */
const defaultStyles: Record<string, string | null> = { root: styleKey("default", "dark"), cashier: null };

/** A page shows few components, so each one's entry is made when it is first looked up. */
export function composeStyleTable(...tables: StyleRows[]): StyleTable {
  const result: StyleTable = Object.create(null);
  for (const type of new Set(words(tables.flatMap(Object.keys).join(" ")))) {
    Object.defineProperty(result, type, { enumerable: true, get: once(() => composeEntry(type, tables)) });
  }
  return result;
}

function findRows(type: string, table: StyleRows): TypeRows[] {
  return Object.keys(table)
    .filter((types) => ` ${types} `.includes(` ${type} `))
    .map((types) => table[types]!);
}

function composeEntry(type: string, tables: StyleRows[]): Entry {
  const entry: Entry = { styles: {}, extS: {} };
  if (type in defaultStyles) entry.defaultStyle = defaultStyles[type];
  for (const rows of tables.flatMap((table) => findRows(type, table))) {
    for (const [styles, parts] of Object.entries(rows)) addStyles(entry, styles, parts);
  }
  const { styles, extS } = entry;
  for (const [alias, target] of Object.entries(extS)) styles[alias] = styles[target] ?? styles[alias]!;
  return entry;
}

function addStyles({ styles, extS }: Entry, names: string, parts: Record<string, PartValue>) {
  const listKnown = () => Object.keys(styles).map((key) => key.slice("v_".length).split("_c_"));
  const [variants, colors] = names
    .split(" | ")
    .map((text, side) => (text === "all" ? new Set(listKnown().map((key) => key[side]!)) : words(text)));
  for (const variant of variants!) {
    for (const word of colors!) {
      const color = word.replace("*", "");
      const key = styleKey(variant, color);
      if (color !== word) extS[key] = styleKey(variant, "dark");
      styles[key] = withParts(styles[key], parts, variant, color);
    }
  }
}

function withParts(style: Style = {}, parts: Record<string, PartValue>, variant: string, color: string) {
  const result = { ...style };
  for (const [names, value] of Object.entries(parts)) {
    for (const name of words(names)) result[name] = { ...result[name], ...partStyle(value, variant, color) };
  }
  return result;
}

function partStyle(value: PartValue, ownVariant: string, ownColor: string): PartStyle {
  if (value === null) return { color: null, variant: null };
  if (Array.isArray(value)) return { ...partStyle(value[0], ownVariant, ownColor), ...value[1] };
  if (typeof value === "object") return value;
  const [color, variant] = value.split("/");
  const style: PartStyle = { color: color === "=" ? ownColor : color };
  if (variant) style.variant = variant === "=" ? ownVariant : variant;
  return style;
}
