/*
 * Answers requests for pictures and clips. A path that names a known clip is served from disk,
 * whole or in part, and any other goes to pictureAt, which turns the address into checked options
 * and draws it. An unknown kind gives null there and a 404 here.
 */
import { readFileSync } from "node:fs";
import type { IncomingMessage, ServerResponse } from "node:http";
import { unescape as decode } from "node:querystring";
import { clipTypes, PICTURES_PATH, type Size, usualSizes } from "./address";
import { drawPicture } from "./draw";
import { motifs } from "./motifs";

/**
 * Compares with the table's own keys, so inherited names such as "constructor" don't count.
 */
const isKeyOf = <Table extends object>(table: Table, key: string): key is keyof Table & string =>
  Object.keys(table).includes(key);

/**
 * Accepts two whole numbers from 1 to 9999: "300x200" gives [300, 200], while "0x200" or "300"
 * gives undefined.
 */
function readSize(text = ""): Size | undefined {
  const match = /^([1-9]\d{0,3})x([1-9]\d{0,3})$/.exec(text);
  return match ? [Number(match[1]), Number(match[2])] : undefined;
}

/** The SVG that an address stands for, if any. */
export function pictureAt({ pathname, searchParams }: URL) {
  // The path is split before the name is decoded, so an encoded slash stays part of the name.
  const [kind = "", name = ""] = pathname.slice(PICTURES_PATH.length).split("/");
  if (!isKeyOf(usualSizes, kind)) return null;
  const { motif = "", line, action, gender, size } = Object.fromEntries(searchParams);
  // Motif and gender are passed on only if they are known values. This decoder doesn't throw on a
  // stray percent sign.
  return drawPicture(kind, {
    name: decode(name),
    motif: isKeyOf(motifs, motif) ? motif : undefined,
    line,
    action,
    gender: gender === "male" || gender === "female" ? gender : undefined,
    size: readSize(size),
  });
}

/** A browser rewinds a video only if its server hands out parts of it. */
function serveClip(file: keyof typeof clipTypes, range: string, response: ServerResponse) {
  const content = readFileSync(new URL(`./clips/${file}`, import.meta.url));
  const headers = { "Content-Type": clipTypes[file], "Accept-Ranges": "bytes" };
  const [, from, to] = /^bytes=(\d+)-(\d*)$/.exec(range) ?? [];
  // The range's end is inclusive and subarray's is not, hence the added 1: "bytes=0-99" yields 100
  // bytes.
  const part = from ? content.subarray(Number(from), to ? Number(to) + 1 : undefined) : null;
  if (!part?.length) return response.writeHead(200, headers).end(content);
  // The end is counted from the bytes actually cut, so a range that runs past the file reports its
  // true last byte.
  const place = `bytes ${from}-${Number(from) + part.length - 1}/${content.length}`;
  return response.writeHead(206, { ...headers, "Content-Range": place }).end(part);
}

export function servePicture(url: URL, request: IncomingMessage, response: ServerResponse) {
  const file = url.pathname.replace(`${PICTURES_PATH}clips/`, "");
  // Only names listed in the table reach the file read.
  if (isKeyOf(clipTypes, file)) return serveClip(file, request.headers.range ?? "", response);
  const picture = pictureAt(url);
  if (!picture) return response.writeHead(404).end();
  return response.writeHead(200, { "Content-Type": "image/svg+xml; charset=utf-8" }).end(picture);
}
