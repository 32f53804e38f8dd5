/**
 * Scoped names: a scope and a short name joined by "--". Scopes nest by the same rule, so the scope of any
 * name is the text before its last separator.
 */
const SEPARATOR = "--";

type Absent = null | undefined;

export function getSeparator(): string {
  return SEPARATOR;
}

export function getName(scope: string | Absent, name?: string | number | null): string {
  if (scope) return name ? scope + SEPARATOR + name : scope;
  if (name === undefined || name === null) throw new Error("Neither a scope nor a name is given");
  return String(name);
}

/** The text before the last separator; null for a name that stands in no scope. */
export function getScopeName(name: string): string | null {
  const end = name.lastIndexOf(SEPARATOR);
  return end < 0 ? null : name.slice(0, end);
}

/** As getScopeName, with the empty text for a name that stands in no scope. */
export function getParentScope(name: string): string {
  return getScopeName(name) ?? "";
}

export function getLeafName(name: string): string {
  const end = name.lastIndexOf(SEPARATOR);
  return end < 0 ? name : name.slice(end + SEPARATOR.length);
}

export function removeScopePrefix(scope: string, name: string): string {
  const prefix = scope + SEPARATOR;
  return name.startsWith(prefix) ? name.slice(prefix.length) : name;
}

/** Whether a name is the scope itself or lies anywhere below it: "A--1--x" is in "A--1", "A--10" is not. */
export function isInScope(name: string, scope: string): boolean {
  return name === scope || name.startsWith(scope + SEPARATOR);
}

function getNumber(name: string, index: number): number | null {
  const digits = name.match(/\d+/g)?.[index];
  return digits === undefined ? null : Number(digits);
}

export function getId(name: string): number | null {
  return getNumber(getLeafName(name), 0);
}

export function getFirstId(name: string): number | null {
  return getNumber(name, 0);
}

/** @public */
export function getTableIdByScopeName(name: string): number | null {
  return getFirstId(name);
}

export function getSecondId(name: string): number | null {
  return getNumber(name, 1);
}

export function getHandId(name: string): number {
  return Number(name.match(/Hand(\d+)/)?.[1] ?? 0);
}

export interface TableDescriptor {
  id?: string | number | null;
  entryId?: string | number | null;
  gameId?: string | number | null;
  isReplay?: boolean;
}

export function getTableScopeName({ id, entryId, gameId, isReplay = false }: TableDescriptor): string {
  if (!id || isAbsent(entryId)) throw new Error("Table ID not set");
  const table = `Table${id}--Entry${entryId}`;
  return `${isReplay ? getName(table, "Replay") : table}--Hand${gameId || 0}`;
}

export function getTourneyScopeName(id?: string | number | null): string {
  if (!id) throw new Error("Tournament ID not set");
  return `Tourney${id}`;
}

export interface PlayerDescriptor {
  playerId?: string | number | null;
  playerEntryIdx?: string | number | null;
}

export function getPlayerScopeName({ playerId, playerEntryIdx }: PlayerDescriptor): string {
  if (!playerId || isAbsent(playerEntryIdx)) throw new Error("Player ID or Entry ID not set");
  return `Player${playerId}--Entry${playerEntryIdx}`;
}

function isAbsent(value: string | number | Absent): value is Absent {
  return value === undefined || value === null || value === "";
}

export function getSeatScopeName(scope: string, seat: number): string {
  return getName(scope, `Seat${seat}`);
}

/** @public */
export function getScreenScopeName(scope: string, screen: number): string {
  return getName(scope, `Screen${screen}`);
}

function matcher(pattern: RegExp) {
  return (name: string): string | null => name.match(pattern)?.[0] ?? null;
}

export const matchTableScope = matcher(/Table\d+--Entry\d+--Hand\d+/);
export const matchTableSeatScope = matcher(/Table\d+--Entry\d+--Hand\d+--Seat\d+/);
/** @public */
export const matchTourneyScope = matcher(/Tourney\d+/);
export const matchPokerWidgetsScope = matcher(/PokerWidgets--\w+/);
