import type { IncomingMessage, ServerResponse } from "node:http";
import { setTimeout as wait } from "node:timers/promises";
import { gzipSync } from "node:zlib";
import * as ApiErrorStatus from "#registry/codes/ApiErrorStatus";
import { OUTSIDE_PATH } from "../origins";
import { routes } from "./areas";
import { type Answer, Call, type Fields, type Route, type Routes, readFields } from "./call";
import { Content, escapeHtml, json, page } from "./content";
import { Refusal, refuse } from "./documents";
import { callPattern, type Fault, Faults } from "./faults";
import { Operator, type SentCode } from "./operator";
import { PICTURES_PATH } from "./pictures/address";
import { servePicture } from "./pictures/serve";

const WEB_API_PATH = "/api";
const CORS_PROXY_PATH = "/cors-proxy/";

/** Milliseconds in which a player's equal changes are one. */
const TIME_OF_REPEATS = 1000;

/** One line of the log; `status` and `answer` are missing while the call is under way. */
export interface LoggedCall {
  id: number;
  method: string;
  path: string;
  query: Record<string, string>;
  fields: Record<string, string>;
  status?: number;
  answer?: unknown;
  milliseconds?: number;
}

/** What the server tells those who watch it. */
export type ServerEvent =
  { type: "call"; call: LoggedCall } | { type: "code"; code: SentCode } | { type: "change" };

const outsideFiles = import.meta.glob<Routes>("../outside/*.ts", { eager: true, import: "default" });

const compile = (table: Routes, prefix = "") =>
  Object.entries(table).map(([key, route]) => {
    const path = key.replace(" ", ` ${prefix}`).replaceAll(".", "\\.").replaceAll("*", "(.*)");
    return { pattern: new RegExp(`^${path.replace(/:\w+/g, "([^/]+)")}$`), route };
  });

/** In the log and for faults, the paths of outside servers begin with "outside/". */
const compiledRoutes = [
  ...compile(routes),
  ...Object.values(outsideFiles).flatMap((table) => compile(table, "outside/")),
];

/** The stand-in for the operator's web API: answers under /api from data that lives as long as this object. */
export class WebApi {
  operator = this.createOperator();
  readonly faults = new Faults(() => this.emit({ type: "change" }));
  calls: LoggedCall[] = [];
  private listeners = new Set<(event: ServerEvent) => void>();
  private lastCallId = 0;
  /** The last one of each player or form. */
  private readonly changes = new Map<string, { call: Call; content: string; time: number }>();

  /** Back to the first day: players, codes, faults and the log. */
  reset() {
    this.operator = this.createOperator();
    this.calls = [];
    this.changes.clear();
    this.faults.clear(); // which also tells the listeners
  }

  /** The calls of a path such as "users/me" or "POST v2/money/*" so far. */
  callsOf(call: string) {
    const pattern = callPattern(call);
    return this.calls.filter(({ method, path }) => pattern.test(`${method} ${path}`));
  }

  /** Returns the way to stop listening. */
  listen(listener: (event: ServerEvent) => void) {
    this.listeners.add(listener);
    return () => this.listeners.delete(listener);
  }

  /** A middleware for any server with Node's requests; what is not under /api or /outside goes to the next one. */
  readonly middleware = (request: IncomingMessage, response: ServerResponse, next: () => void) => {
    const url = new URL(request.url ?? "/", `http://${request.headers.host ?? "localhost"}`);
    if (url.pathname.startsWith(CORS_PROXY_PATH)) return proxyPicture(url, request, response);
    if (![WEB_API_PATH, OUTSIDE_PATH].some((path) => url.pathname.startsWith(`${path}/`))) return next();
    allowOtherOrigins(response);
    if (request.method === "OPTIONS") return response.writeHead(204).end();
    if (url.pathname.startsWith(PICTURES_PATH)) return servePicture(url, request, response);
    this.answer(request, response, url).catch((error) => {
      console.error(error);
      response.writeHead(500).end(String(error));
    });
  };

  private async answer(request: IncomingMessage, response: ServerResponse, url: URL) {
    const startedAt = performance.now();
    const fields = await readFields(request);
    const method = request.method ?? "GET";
    const path = decodeURIComponent(url.pathname.replace(new RegExp(`^(${WEB_API_PATH})?/`), ""));
    const call = this.findRepeated(
      new Call(this.operator, method, path, Object.fromEntries(url.searchParams), fields, url.origin),
      request.headers["content-type"],
    );
    const logged = this.log(call);

    const fault = this.faults.take(method, path);
    const isPage = Boolean(request.headers.accept?.includes("text/html"));
    const answer = refusalOf(fault) ?? (await answerCall(call, isPage));
    const { type, body, status } = toContent(answer);
    if (fault?.delay) await wait(fault.delay);
    await fault?.beforeAnswer?.();

    logged.status = fault?.failure ? 0 : status;
    logged.milliseconds = Math.round(performance.now() - startedAt);
    if (!fault?.failure) logged.answer = type.includes("json") ? JSON.parse(String(body)) : type;
    this.emit({ type: "call", call: logged });

    if (fault?.failure === "broken-line") return response.destroy();
    // Browsers quietly ask again while not a byte has come.
    if (fault?.failure === "no-answer")
      return response.writeHead(200, { "Content-Length": 2 }).write("{", () => response.destroy());
    if (fault?.failure === "http-error") return response.writeHead(502).end("<h1>Bad gateway</h1>");
    const isCompressed = request.headers["accept-encoding"]?.includes("gzip");
    response.writeHead(call.answerHeaders.Location ? 202 : httpStatus(logged.status), {
      "Content-Type": type,
      ...(isCompressed && { "Content-Encoding": "gzip" }),
      ...call.answerHeaders,
    });
    const content = fault?.failure === "broken-json" ? body.slice(0, body.length / 2) : body;
    response.end(isCompressed ? gzipSync(content) : content);
  }

  /** Browsers send a change again when the line breaks before its answer. A form is known by its own boundary. */
  private findRepeated(call: Call, type = ""): Call {
    const { method, path, query, fields } = call;
    if (method === "GET" || path.startsWith("outside/")) return call;
    const isForm = type.includes("boundary");
    const source = isForm ? type : (query.auth ?? "");
    const content = JSON.stringify([method, path, query, fields]);
    const former = this.changes.get(source);
    const isRepeated = former?.content === content && (isForm || Date.now() - former.time < TIME_OF_REPEATS);
    // Another code does no harm, and its address may be a corrected one.
    if (isRepeated && path !== "users/code") return former.call;
    this.changes.set(source, { call, content, time: Date.now() });
    return call;
  }

  private log({ method, path, query, fields }: Call) {
    const call: LoggedCall = { id: ++this.lastCallId, method, path, query, fields: readableFields(fields) };
    this.calls.push(call);
    this.emit({ type: "call", call });
    return call;
  }

  private createOperator() {
    return new Operator(
      (code) => this.emit({ type: "code", code }),
      () => this.emit({ type: "change" }),
    );
  }

  private emit(event: ServerEvent) {
    for (const listener of this.listeners) listener(event);
  }
}

/** The operator's proxy, through which a canvas may read a picture. It fetches nothing: it knows only our own. */
function proxyPicture({ pathname, search }: URL, request: IncomingMessage, response: ServerResponse) {
  const target = URL.parse(pathname.slice(CORS_PROXY_PATH.length) + search);
  if (!target?.pathname.startsWith(PICTURES_PATH)) return response.writeHead(403).end();
  allowOtherOrigins(response);
  return servePicture(target, request, response);
}

function refusalOf({ body, status = 422, errors }: Partial<Fault> = {}): Answer | undefined {
  if (body) return json(body, status);
  return errors && { errors: errors.map((problem) => ({ status: 422, title: "Refused", ...problem })) };
}

function toContent(answer: Answer): Content {
  if (answer instanceof Content) return answer;
  const status = answer.errors?.[0]?.status;
  return new Content("application/vnd.api+json; charset=utf-8", JSON.stringify(answer), status);
}

/** A call that is sent again is answered as the first time. */
function answerCall(call: Call, isPage: boolean): Promise<Answer> {
  call.answer ??= carryOut(call, isPage);
  return call.answer;
}

async function carryOut(call: Call, isPage: boolean): Promise<Answer> {
  try {
    const [route, segments] = findRoute(call, isPage);
    return await route(call, ...segments);
  } catch (error) {
    if (error instanceof Refusal) return { errors: error.problems };
    throw error;
  }
}

function findRoute({ method, path }: Call, isPage: boolean): [Route, string[]] {
  for (const { pattern, route } of compiledRoutes) {
    const match = pattern.exec(`${method} ${path}`);
    if (match) return [route, match.slice(1)];
  }
  if (isPage) return [unknownPage, []];
  return refuse(`There is no ${method} ${path}`, { status: ApiErrorStatus.NOT_FOUND });
}

const unknownPage: Route = ({ path, query }) =>
  page("A page on the internet", `<p>${escapeHtml(path)}</p><p>${escapeHtml(JSON.stringify(query))}</p>`);

/** Errors carry codes of their own; only some of them are statuses of HTTP too. */
const httpStatus = (status: number) => (status >= 200 && status < 600 ? status : 400);

const readableFields = (fields: Fields) =>
  Object.fromEntries(
    Object.entries(fields).map(([name, value]) => [
      name,
      value instanceof File ? `file ${value.name}` : String(value),
    ]),
  );

function allowOtherOrigins(response: ServerResponse) {
  response.setHeader("Access-Control-Allow-Origin", "*");
  response.setHeader("Access-Control-Allow-Methods", "GET, POST, PUT, DELETE");
  response.setHeader("Access-Control-Allow-Headers", "*");
  response.setHeader("Access-Control-Expose-Headers", "Location");
}
