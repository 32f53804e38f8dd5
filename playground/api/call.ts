import type { IncomingMessage } from "node:http";
import { outsideAddress } from "../origins";
import type { Content } from "./content";
import { type Document, refuse } from "./documents";
import type { Operator } from "./operator";
import type { Player } from "./players";

export type Fields = Record<string, string | File>;

/** One call of the web API, as its route sees it. */
export class Call {
  /** Headers that the route adds to the answer. */
  readonly answerHeaders: Record<string, string> = {};
  /** From when it is carried out. */
  answer?: Promise<Answer>;

  constructor(
    readonly operator: Operator,
    readonly method: string,
    readonly path: string,
    readonly query: Record<string, string>,
    readonly fields: Fields,
    /** Scheme, host and port under which the caller reached the server. */
    readonly origin: string,
  ) {}

  /** The player whose token came with the call; a route that asks for it serves no guests. */
  get player(): Player {
    return this.operator.playerByToken(this.query.auth ?? "");
  }

  /** The address under which the routes of `playground/outside` are. */
  get outside(): string {
    return outsideAddress(this.origin);
  }

  text(field: string): string {
    const value = this.fields[field];
    return typeof value === "string" ? value : "";
  }

  flag(field: string): boolean {
    return ["true", "1"].includes(this.text(field));
  }

  /** A sent picture as an address that a page can show: browsers send a file or a data URL. */
  async picture(field: string): Promise<string> {
    const value = this.fields[field];
    if (!value) refuse("No picture was sent");
    if (typeof value === "string") return value;
    const content = Buffer.from(await value.arrayBuffer()).toString("base64");
    return `data:${value.type || "application/octet-stream"};base64,${content}`;
  }

  includes(related: string): boolean {
    return (this.query.include ?? "").split(",").includes(related);
  }

  /** The operation goes on after the answer; its state is to be asked at this address. */
  continuesAt(location: string) {
    this.answerHeaders.Location = location;
  }
}

export type Answer = Document | Content;

/** Answers a call; the texts are the path's variable segments, in order. */
export type Route = (call: Call, ...segments: string[]) => Answer | Promise<Answer>;

/** From "METHOD path" to its route; ":name" in a path stands for one variable segment, "*" for any text. */
export type Routes = Record<string, Route>;

/** The body's fields, whether they travel as multipart form data, url-encoded or as JSON. */
export async function readFields(request: IncomingMessage): Promise<Fields> {
  const chunks: Buffer[] = [];
  for await (const chunk of request) chunks.push(chunk as Buffer);
  const body = Buffer.concat(chunks);
  const type = request.headers["content-type"] ?? "";
  if (!body.length) return {};
  if (type.includes("json")) return JSON.parse(body.toString());
  const form = await new Response(body, { headers: { "Content-Type": type } }).formData();
  return Object.fromEntries(form) as Fields;
}
