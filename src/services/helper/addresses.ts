import { Facade } from "#framework/Facade";
import { ParamPriority } from "#framework/ParamsManager";
import * as ScopeUtil from "#framework/ScopeUtil";
import * as ModelType from "#registry/ModelType";
import * as ParamType from "#registry/ParamType";
import type { ClientLookup, CommonLookup, LocalizationLookup } from "../lookups";
import { isScriptAddress, isTrustedAddress, type Trust } from "../page/addressChecks";
import { addQuery } from "./serverValues";

type Query = Record<string, unknown>;
export type QueryValue = string | null | QueryValue[] | { [key: string]: QueryValue };

/** What other servers must not learn about the player and the operator. */
const protectedKeys = [
  "auth",
  "channel",
  "skin",
  "client",
  "skinKey",
  "clientId",
  "token",
  "locale",
  "playerId",
];

/** Hands each parameter of the page's address to the callback, typed, with the priority that it has there. */
export function parseGetParams(
  query: string,
  onParam: (key: string, value: string | number | boolean | undefined, priority: number) => void,
): void {
  for (const part of query.slice(1).split("&")) {
    const [key, value] = splitPart(part);
    if (key) onParam(key, value === null ? undefined : toTypedValue(value), ParamPriority.PAGE_QUERY);
  }
}

function toTypedValue(text: string): string | number | boolean {
  if (text === "true" || text === "false") return text === "true";
  // A long id or a token made of digits would lose some of them as a number.
  return String(Number(text)) === text ? Number(text) : text;
}

function splitPart(part: string): [key: string, value: string | null] {
  const end = part.indexOf("=");
  return end < 0 ? [part, null] : [part.slice(0, end), part.slice(end + 1)];
}

/**
 * Reads a query with nested keys: "?a[b]=1&c[]=2&d" is {a: {b: "1"}, c: ["2"], d: null}. Written indexes up to 3
 * make a list, higher ones a record.
 */
export function parseQuery(text: string): Record<string, QueryValue> {
  const root: Record<string, QueryValue> = {};
  for (const part of text.replace(/^\?/, "").replaceAll("+", " ").split("&")) {
    const [name, value] = splitPart(part);
    const path = decode(name)
      .split("[")
      .map((key) => key.replace(/\]$/, ""));
    if (!path[0]) path.shift(); // "[a]" is "a"
    // Nobody outside may reach what all objects share.
    if (path[0] && !path.some((key) => key in Object.prototype)) insert(root, path, value && decode(value));
  }
  return Object.fromEntries(Object.entries(root).map(([key, value]) => [key, toLists(value)]));
}

/** Marks the places in a list that "[]" has filled; no name in a query can hold a bracket. */
const NEXT = "[";

function insert(record: Record<string, QueryValue>, [key, ...path]: string[], value: string | null): void {
  const name = key || NEXT + Object.keys(record).length;
  if (!path.length) {
    record[name] = value;
    return;
  }
  const held = record[name];
  const next = held && typeof held === "object" ? (held as Record<string, QueryValue>) : {};
  record[name] = next;
  insert(next, path, value);
}

function toLists(value: QueryValue): QueryValue {
  if (!value || typeof value !== "object") return value;
  const entries = Object.entries(value).map(([key, member]) => [key, toLists(member)] as const);
  return entries.every(([key]) => /^[0-3]$/.test(key) || key.startsWith(NEXT))
    ? entries.map(([, member]) => member)
    : Object.fromEntries(entries.map(([key, member]) => [key.replace(NEXT, ""), member]));
}

export function decode(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}

/** The reverse of `parseQuery`; nothing is encoded. */
export function stringifyQuery(query: object): string {
  const parts = listParts(query, (key) => key);
  return parts.length ? `?${parts.join("&")}` : "";
}

function listParts(record: object, toName: (key: string) => string): string[] {
  return Object.entries(record).flatMap(([key, value]) => {
    if (value === undefined) return [];
    const name = toName(key);
    if (value === null) return name;
    return typeof value === "object" ? listParts(value, (inner) => `${name}[${inner}]`) : `${name}=${value}`;
  });
}

/** Puts the value, which the player may have typed, in the place of every "{word}". */
export function setValueToParamUrl(template: string, value: string | number): string {
  return template.replace(/\{\w+\}/g, () => encodeURIComponent(value));
}

/** Lets the browser fetch a file anew after each build. */
export function version(path: string): string {
  return `${path}?${Facade.instance.getParam(ParamType.buildHash)}`;
}

/** The operator's own servers, as far as they are known by now: the trusted hosts come with the lobby options. */
export function getTrust(): Trust {
  const facade = Facade.instance;
  const scope = facade.getParam("pokerWidgetScopeName") as string;
  const client = facade.getModel<ClientLookup>(ScopeUtil.getName(scope, ModelType.POKER_WIDGET_CLIENT_MODEL));
  const hosts = facade.getModel<CommonLookup>(ModelType.COMMON_MODEL)?.getClientOption("clientTrustedHosts");
  return { webApiUrl: client?.getWebApiUrl(), trustedHosts: Array.isArray(hosts) ? hosts : [] };
}

/**
 * Adds the query and the current language to an address; only trusted servers learn who the player is. An address
 * that would run as a script gives an empty text.
 */
export function buildURL(url: string, query: Query = {}, { addLocaleParam = true } = {}): string {
  const locale = Facade.instance.getModel<LocalizationLookup>(ModelType.LOCALIZATION_MODEL)?.getLocale();
  return buildTrustedURL(url, addLocaleParam ? { locale, ...query } : query, getTrust());
}

export function buildTrustedURL(
  url: string,
  query: Query = {},
  { protectedParameterKeys = protectedKeys, ...trust }: Trust & { protectedParameterKeys?: string[] } = {},
): string {
  const address = url.startsWith("//") ? location.protocol + url : url;
  if (isScriptAddress(address)) return "";
  try {
    const isTrusted = isTrustedAddress(new URL(address).href, trust);
    const allowed = Object.entries(query).filter(
      ([key]) => isTrusted || !protectedParameterKeys.includes(key),
    );
    return addQuery(address, Object.fromEntries(allowed));
  } catch (error) {
    console.error(url, error);
    return address;
  }
}

export function getFileNameFromUrl(url: string): string {
  return url.slice(url.lastIndexOf("/") + 1).replace(/\?.*/s, "");
}
