import { isPlainObject } from "es-toolkit";
import { BOOLEAN, FLOAT, INTEGER, STRING } from "#registry/codes/FieldType";
import { ChipAnimationDataConverter, type FieldTable } from "./gameThemeFields";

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

type Records = Record<string, ThemeRecord>;

/** Takes a record as it was written, the finished ones before it, and what the former step has made of it. */
type PreProcessor = (
  written: ThemeRecord,
  finished: Records,
  record?: ThemeRecord,
) => ThemeRecord | undefined;

type PostProcessor = (records: Records) => Records;

/** Reads the look of a poker table out of the records of game themes. */
export class ThemeParser {
  parse(lists: ThemeRecord[][]): Records {
    const finished: Records = Object.create(null);
    for (const written of lists.flat()) {
      let record: ThemeRecord | undefined;
      for (const step of this.getPreProcessors()) record = step(written, finished, record);
      const key = record?._key;
      if (record && key) finished[key] = this.removeExtra(record);
    }
    return this.postProcess(finished);
  }

  getPreProcessors(): PreProcessor[] {
    return [create, extend, mixIn];
  }

  getPostProcessors(): PostProcessor[] {
    return [(records) => this.convertTyped(records)];
  }

  postProcess(records: Records): Records {
    return this.getPostProcessors().reduce((result, step) => step(result), records);
  }

  /** Takes out of a record what only tells how it is put together. */
  removeExtra(record: ThemeRecord): ThemeRecord {
    for (const name of ["_key", "_ext", "_mix"]) delete record[name];
    return record;
  }

  private convertTyped(records: Records): Records {
    const typed = Object.entries(records).filter(([, record]) => record._t);
    return Object.fromEntries(typed.map(([key, record]) => [key, this.convertData(record)]));
  }

  /** The fields that the record's type has, each as the kind of value that it must be. */
  convertData({ _t: type = "", ...record }: ThemeRecord): Fields {
    const table = this.getDataConverter(type);
    if (!table) throw new Error(`Not exist data converter for type ${type}!`);
    const fields = Object.entries(table)
      .map(([name, field]) => [name, name in record ? convert(record[name], field) : getDefault(field)])
      .filter(([, value]) => value !== undefined);
    return { ...Object.fromEntries(fields), type };
  }

  getDataConverter(type: string): FieldTable | undefined {
    return ChipAnimationDataConverter[type];
  }
}

const create: PreProcessor = (written) => (written._key ? { ...written } : undefined);

const extend: PreProcessor = ({ _key, _ext }, finished, record) =>
  record && _ext ? merge(find(finished, _ext, `Parent ${_ext} not found for child ${_key}`), record) : record;

const mixIn: PreProcessor = ({ _key, _mix = [] }, finished, record) =>
  record &&
  _mix.map((name) => find(finished, name, `Not found mixin ${name} for ${_key}`)).reduce(merge, record);

function find(records: Records, key: string, failure: string): ThemeRecord {
  const record = records[key];
  if (!record) throw new Error(failure);
  return record;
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
