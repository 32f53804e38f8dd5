import { Facade } from "#framework/Facade";
import * as TableStakesType from "#registry/codes/TableStakesType";
import * as ParamType from "#registry/ParamType";

const ALL = -1;

// Numbers and truth values

/** Reads the leading whole number, whatever letters and spaces stand around it; NaN without one. */
export function parseInteger(value: unknown): number {
  return Number.parseInt(keepNumberSigns(value), 10);
}

/** Reads the leading decimal number; a comma counts as its point. */
// biome-ignore lint/suspicious/noShadowRestrictedNames: the widgets know it by this name, beside parseInteger.
export function parseFloat(value: unknown): number {
  return Number.parseFloat(keepNumberSigns(value).replace(/,+/g, "."));
}

function keepNumberSigns(value: unknown): string {
  return String(value).replace(/[^\d,.+-]/g, "");
}

export function parseString(value: unknown): string {
  return String(value ?? "");
}

/** Clients write yes as their languages do: true, "True", "YES", 1 or "1". */
export function parseBoolean(value: unknown): boolean {
  return /^(true|yes|1)$/i.test(String(value));
}

export function parseJSON(value: unknown): unknown {
  return JSON.parse(String(value));
}

/** Both ends included. */
export function randRange(min: number, max: number): number {
  return min + Math.floor(Math.random() * (max - min + 1));
}

// Codes and their text keys

interface CodeTable {
  toString(code: number | string): string;
  fromString(textKey: string): number | string;
}

/** The tables by the prefixes of their text keys; most of them only the game client registers. */
const codeTables: Record<string, string> = {
  gt: ParamType.gameTypeEnum,
  mt: ParamType.moneyTypeEnum,
  pt: ParamType.potTypeEnum,
  cmb: ParamType.combinationTypeEnum,
  suit: ParamType.suitTypeEnum,
  rit: ParamType.runItTwiceModeEnum,
  ins: ParamType.insuranceTypeEnum,
  jpt: ParamType.jackpotTypeEnum,
  ant: ParamType.gameAnteTypeEnum,
};

export function getTypeByValue(textKey: string): CodeTable | null {
  const [prefix = ""] = textKey.split("-");
  const param = codeTables[prefix];
  return (param && Facade.instance.getParam<CodeTable>(param)) || null;
}

/** The code of a server's text, which has "." where text keys have "-". */
export function parseEnum(text: string): number | string | null {
  const textKey = text.replaceAll(".", "-");
  return getTypeByValue(textKey)?.fromString(textKey) ?? null;
}

export function enumToString(code: number | string, table?: CodeTable | null): string {
  return table ? table.toString(code).replace("-", ".") : "";
}

interface StakeThresholds {
  low?: number;
  medium?: number;
  high?: number;
}

export function getStakesTypeByBaseStake(baseStake: number, thresholds: StakeThresholds = {}): string | null {
  const read = (name: string) => Facade.instance.getParam<number>(name) ?? 0;
  const {
    low = read(ParamType.tableStakesLow),
    medium = read(ParamType.tableStakesMedium),
    high = read(ParamType.tableStakesHigh),
  } = thresholds;
  if (baseStake >= high) return TableStakesType.HIGH;
  if (baseStake >= medium) return TableStakesType.MEDIUM;
  if (baseStake >= low) return TableStakesType.LOW;
  return baseStake >= 0 ? TableStakesType.MICRO : null;
}

// Lists

/** Sorts the list itself. */
export function sortByField<Item>(list: Item[], field: keyof Item): Item[] {
  return list.sort((a, b) => Number(a[field] > b[field]) - Number(a[field] < b[field]));
}

/** The next selection of a filter in which -1 stands for all values. */
export function multiSelectLogic<Value>(selection: Value[], clicked: Value, all: Value[]): Value[] {
  const isAll = selection.includes(ALL as Value);
  if (isAll && clicked === ALL) return [];
  const selected = isAll ? all.filter((value) => value !== ALL) : selection;
  const next = selected.includes(clicked)
    ? selected.filter((value) => value !== clicked)
    : [...selected, clicked];
  return (!isAll && next.length === all.length - 1 ? [...all] : next).sort();
}

/** The keys of lists that don't hold -1, which stands for all values. */
export function findListsWithoutAny(lists: Record<string, unknown>, { excludeEmpty = true } = {}): string[] {
  return Object.keys(lists).filter((key) => {
    const list = lists[key];
    if (!Array.isArray(list)) return true;
    return !list.includes(ALL) && (list.length > 0 || !excludeEmpty);
  });
}

export function createTaskOperation(task: unknown, operationType: unknown, data: unknown = null) {
  return { task, operationType, data };
}
