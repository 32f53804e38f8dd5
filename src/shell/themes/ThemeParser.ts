import { isPlainObject } from "es-toolkit";
import { BOOLEAN, FLOAT, INTEGER, STRING } from "#registry/codes/FieldType";
import { type FieldTable, gameThemeFields } from "./gameThemeFields";

type Fields = Record<string, unknown>;

/** A record as it is written: it may build on records before it, and only one with a type is used itself. */
export interface ThemeRecord extends Fields {
  _key?: string;
  /** The record whose fields and type it takes over. */
  _ext?: string;
  /** Records whose fields win over its own. */
  _mix?: string[];
  _t?: string;
}

/** Reads the look of a poker table out of the records of game themes. */
export class ThemeParser {
  parse(lists: ThemeRecord[][]): Record<string, Fields> {
    const finished = new Map<string, ThemeRecord>();
    for (const { _key: key, _ext: parent, _mix: mixins = [], ...own } of lists.flat()) {
      if (!key) continue;
      const find = (name: string, message: string) => {
        const record = finished.get(name);
        if (!record) throw new Error(message);
        return record;
      };
      const inherited = parent ? find(parent, `Parent ${parent} not found for child ${key}`) : {};
      const mixed = mixins.map((name) => find(name, `Not found mixin ${name} for ${key}`));
      finished.set(key, [own, ...mixed].reduce(merge, inherited));
    }
    const typed = [...finished].filter(([, record]) => record._t);
    return Object.fromEntries(typed.map(([key, record]) => [key, convertRecord(record)]));
  }
}

/** Records within records are merged, too; any other value takes the place of the former one. */
function merge(base: Fields, changes: Fields): Fields {
  const merged = { ...base };
  for (const [name, value] of Object.entries(changes)) {
    const former = merged[name];
    merged[name] =
      isPlainObject(value) && isPlainObject(former) ? merge(former as Fields, value as Fields) : value;
  }
  return merged;
}

function convertRecord({ _t: type = "", ...record }: ThemeRecord): Fields {
  const table = gameThemeFields[type];
  if (!table) throw new Error(`Not exist data converter for type ${type}!`);
  const fields = Object.entries(table)
    .map(([name, field]) => [name, name in record ? convert(record[name], field) : getDefault(field)])
    .filter(([, value]) => value !== undefined);
  return { ...Object.fromEntries(fields), type };
}

type Field = FieldTable[string];

const getDefault = (field: Field) => (typeof field === "object" ? field.default : undefined);

function convert(value: unknown, field: Field): unknown {
  if (typeof field === "object") return field.values.includes(String(value)) ? String(value) : field.default;
  if (field === STRING) return String(value);
  if (field === BOOLEAN) return Boolean(value);
  if (typeof value === "number") return value;
  if (field === INTEGER) return Number.parseInt(String(value), 10);
  if (field === FLOAT) return Number.parseFloat(String(value));
  return value;
}
