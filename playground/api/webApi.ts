import type { IncomingMessage, ServerResponse } from "node:http";
import { setTimeout as wait } from "node:timers/promises";
import * as ApiErrorStatus from "#registry/codes/ApiErrorStatus";
import { routes } from "./areas";
import { Call, type Fields, type Route, readFields } from "./call";
import { type Document, Refusal, refuse } from "./documents";
import { callPattern, Faults } from "./faults";
import { Operator, type SentCode } from "./operator";
import { drawnPage } from "./pages";

export const WEB_API_PATH = "/api";

/** One line of the log; `status` and `answer` are missing while the call is under way. */
export interface LoggedCall {
  id: number;
  method: string;
  path: string;
  query: Record<string, string>;
  fields: Record<string, string>;
  status?: number;
  answer?: Document;
  milliseconds?: number;
}

/** What the server tells those who watch it. */
export type ServerEvent =
  { type: "call"; call: LoggedCall } | { type: "code"; code: SentCode } | { type: "change" };

const compiledRoutes = Object.entries(routes).map(([key, route]) => ({
  pattern: new RegExp(`^${key.replace(/:\w+/g, "([^/]+)")}$`),
  route,
}));

/** The stand-in for the operator's web API: answers under /api from data that lives as long as this object. */
export class WebApi {
  operator = this.createOperator();
  readonly faults = new Faults(() => this.emit({ type: "change" }));
  calls: LoggedCall[] = [];
  private listeners = new Set<(event: ServerEvent) => void>();
  private lastCallId = 0;

  /** Back to the first day: players, codes, faults and the log. */
  reset() {
    this.operator = this.createOperator();
    this.calls = [];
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

  /** A middleware for any server with Node's requests; what is not under /api goes to the next one. */
  readonly middleware = (request: IncomingMessage, response: ServerResponse, next: () => void) => {
    const url = new URL(request.url ?? "/", `http://${request.headers.host ?? "localhost"}`);
    if (!url.pathname.startsWith(`${WEB_API_PATH}/`)) return next();
    allowOtherOrigins(response);
    if (request.method === "OPTIONS") return response.writeHead(204).end();
    const drawn = drawnPage(url.pathname.slice(WEB_API_PATH.length + 1), url.searchParams);
    if (drawn) return response.writeHead(200, { "Content-Type": drawn.type }).end(drawn.content);
    this.answer(request, response, url).catch((error) => {
      console.error(error);
      response.writeHead(500).end(String(error));
    });
  };

  private async answer(request: IncomingMessage, response: ServerResponse, url: URL) {
    const startedAt = performance.now();
    const fields = await readFields(request);
    const method = request.method ?? "GET";
    const path = decodeURIComponent(url.pathname.slice(WEB_API_PATH.length + 1));
    const call = new Call(
      this.operator,
      method,
      path,
      Object.fromEntries(url.searchParams),
      fields,
      url.origin,
    );
    const logged = this.log(call);

    const fault = this.faults.take(method, path);
    const document = fault?.errors
      ? { errors: fault.errors.map((problem) => ({ status: 422, title: "Refused", ...problem })) }
      : await answerCall(call);
    if (fault?.delay) await wait(fault.delay);

    logged.status = fault?.failure ? 0 : (document.errors?.[0]?.status ?? 200);
    logged.milliseconds = Math.round(performance.now() - startedAt);
    if (!fault?.failure) logged.answer = document;
    this.emit({ type: "call", call: logged });

    const text = JSON.stringify(document);
    // Browsers quietly ask again while not a byte has come.
    if (fault?.failure === "no-answer")
      return response.writeHead(200, { "Content-Length": 2 }).write("{", () => response.destroy());
    if (fault?.failure === "http-error") return response.writeHead(502).end("<h1>Bad gateway</h1>");
    response.writeHead(call.answerHeaders.Location ? 202 : httpStatus(logged.status), {
      "Content-Type": "application/vnd.api+json; charset=utf-8",
      ...call.answerHeaders,
    });
    response.end(fault?.failure === "broken-json" ? text.slice(0, text.length / 2) : text);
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

async function answerCall(call: Call): Promise<Document> {
  try {
    const [route, segments] = findRoute(call);
    return await route(call, ...segments);
  } catch (error) {
    if (error instanceof Refusal) return { errors: error.problems };
    throw error;
  }
}

function findRoute({ method, path }: Call): [Route, string[]] {
  for (const { pattern, route } of compiledRoutes) {
    const match = pattern.exec(`${method} ${path}`);
    if (match) return [route, match.slice(1)];
  }
  return refuse(`There is no ${method} ${path}`, { status: ApiErrorStatus.NOT_FOUND });
}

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
  response.setHeader("Access-Control-Allow-Headers", "content-type");
  response.setHeader("Access-Control-Expose-Headers", "Location");
}
