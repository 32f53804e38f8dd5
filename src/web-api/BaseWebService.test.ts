/*
 * Sends calls to a server made by createServer, whose arguments are its answers, and checks both
 * the requests that go out and what the caller gets back. Tests change the returned player to act
 * as a host that replaces the token or the player, and listenTo gathers the notifications that the
 * host would hear. The order of lines matters: a call reads its token and starts its fetch before
 * send returns, so a change on the next line misses that request but is in force when its answer
 * is judged.
 */
import { afterEach, expect, test, vi } from "vitest";
import { type ApiError, reasonOf } from "#framework/errors";
import { listenTo } from "#framework/testing";
import * as ApiErrorStatus from "#registry/codes/ApiErrorStatus";
import { BaseWebService, type RequestOptions } from "./BaseWebService";
import { MoneyWebService } from "./money";
import { PaymentsWebService } from "./payments";
import { createServer } from "./testing";
import { UserWebService } from "./users";

// Without this, a silenced console.error or a replaced global would carry over into the next test.
afterEach(() => {
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

/**
 * Addresses are compared as text, so the fields stand in the order in which getIdentity lists
 * them. The captcha is missing because an empty one is not sent.
 */
const identity = "clientId=client&auth=token&skinKey=skin&locale=en";
const base = "https://api.test/v1";
/**
 * What getHeaders gives. A POST with data goes without them, which lets fetch name the form's
 * boundary itself.
 */
const formHeaders = {
  "Content-type": "application/x-www-form-urlencoded; charset=UTF-8",
  Accept: "application/vnd.api+json",
};

test.each<{
  name: string;
  /**
   * With null there is no action, and options.url becomes the whole address.
   */
  action?: string | null;
  data?: object;
  options?: RequestOptions;
  captcha?: string;
  address: string;
  headers?: object;
  body?: unknown;
}>([
  {
    name: "a GET sends its data in the address",
    data: { a: 1, b: "x y", c: undefined, d: null },
    options: { method: "GET" },
    address: `${base}/countries?${identity}&a=1&b=x%20y&d=null`,
    headers: formHeaders,
  },
  {
    name: "fields of the address take the place of a GET's data, and of the standard fields where they stand",
    action: "/countries",
    data: { a: 1 },
    options: { method: "GET", urlData: { skinKey: "other", b: 2 } },
    address: `${base}/countries?${identity.replace("=skin", "=other")}&b=2`,
    headers: formHeaders,
  },
  {
    name: "a POST sends a form; the payload is not sent",
    data: { a: true, b: null, c: undefined },
    options: { payload: { page: 2 } },
    captcha: "picture",
    address: `${base}/countries?${identity}&captcha=picture`,
    body: { a: "true", b: "null" },
  },
  {
    name: "other methods send an encoded text",
    data: { a: "ä&b" },
    options: { method: "PUT", useAuth: false },
    address: `${base}/countries?clientId=client&skinKey=skin&locale=en`,
    headers: formHeaders,
    body: "a=%C3%A4%26b",
  },
  {
    name: "an address of the web API's own server gets the standard fields",
    action: null,
    options: { method: "GET", url: "https://api.test/form?x=1" },
    address: `https://api.test/form?x=1&${identity}`,
  },
  {
    name: "a foreign address learns nothing about the player",
    action: null,
    data: { city: "Brno" },
    options: { method: "GET", url: "https://elsewhere.test/cities" },
    captcha: "picture",
    address: "https://elsewhere.test/cities?city=Brno",
    headers: formHeaders,
  },
])("$name", async ({ name: _, action = "countries", data, options, captcha = "", ...expected }) => {
  const { player, requests } = createServer();
  player.captcha = captcha;
  // The closing slash must be cut off, or the address would read "v1//countries".
  player.webApiUrl = `${base}/`; // as some hosts write it

  await new BaseWebService().send(action, data, options);

  // toEqual takes an undefined field for a missing one, so a row that names no headers or body
  // expects none.
  expect(requests).toEqual([{ method: options?.method ?? "POST", ...expected }]);
});

test("a service that sends JSON says so in its headers", async () => {
  const { requests } = createServer();
  // One override changes both header and body, because createPostBody looks for exactly this key
  // and value. Spelled "Content-type", it would leave the body a form.
  class JsonService extends BaseWebService {
    override getPostHeaders() {
      return { "Content-Type": "application/json" };
    }
  }
  await new JsonService().send("limits", { amount: 5 });
  expect(requests[0]).toMatchObject({
    headers: { "Content-Type": "application/json" },
    body: '{"amount":5}',
  });
});

test("a reply reaches the caller from a timer, with errors and whatever its status, in camel case", async () => {
  const reply = { errors: [{ status: 401, title: "no" }], "page-info": { per_page: 1 } };
  const { facade } = createServer(Response.json(reply, { status: 500 }));
  const unauthorized = listenTo(facade, "PokerWidgets--POKER_WIDGET_UNAUTHORIZED_ERROR");
  const timings = listenTo(facade, "PokerWidgets--PW_ANALYTIC_SEND_TIMING");
  const service = new BaseWebService();

  const received = await new Promise((resolve) =>
    service.sendRequest(
      "list",
      { page: 1, size: 20 },
      (...given) => {
        // The host is told while the reply is still being read, so it knows of the refusal before
        // the caller's timer runs.
        expect(unauthorized).toHaveLength(1);
        resolve(given);
      },
      undefined,
      { payload: { page: 2 } },
    ),
  );

  // The payload's page 2 covers the sent page 1 here, while size comes through from the data.
  expect(received).toEqual([
    { errors: reply.errors, pageInfo: { perPage: 1 } },
    { page: 2, size: 20 },
    { action: "list" },
  ]);
  expect(timings).toEqual([expect.objectContaining({ timing_description: "list:POST" })]);
  expect(await service.send("list", null, { camelizeKeys: false })).toEqual(reply);
});

test("a call whose token was replaced meanwhile goes out once more, with the new token", async () => {
  // The telling status stands second on purpose: a repeat looks through all errors, whereas the
  // notice to the host looks at the first alone.
  const replaced = { errors: [{ status: 500 }, { status: ApiErrorStatus.AUTH_TOKEN_CHANGED }] };
  const { player, requests } = createServer(replaced);
  const service = new BaseWebService();

  // As long as the host has no newer token, the refusal is the answer.
  expect(await service.send("users/me")).toEqual(replaced);
  // The token in force is still the one that was sent, so a repeat would only be refused again.
  expect(requests).toHaveLength(1);

  const sending = service.send("users/me", { city: "Brno" }, { urlData: { page: 2 } });
  player.auth = "newer";
  // The repeat is refused as well, but its token is now the current one, and that ends the round.
  expect(await sending).toEqual(replaced);
  expect(requests.slice(1)).toEqual(
    ["token", "newer"].map((auth) => ({
      method: "POST",
      address: `${base}/users/me?${identity.replace("token", auth)}&page=2`,
      body: { city: "Brno" },
    })),
  );
});

const tokenRefusal = { errors: [{ status: ApiErrorStatus.AUTH_TOKEN_CHANGED }] };

// A GET with 404 is left out, since that counts as an answer.
test.each([
  ["POST", 502, undefined],
  ["POST", 404, "Not in your country"],
  ["GET", 503, undefined],
  ["GET", 429, "Not in your country"],
] as const)(
  "to a %s, the status %i alone is a lost answer, with the reason %s",
  async (method, status, why) => {
    createServer(Response.json({ data: null, message: "Not in your country" }, { status }));
    const error = await new BaseWebService()
      .send("games", null, { method })
      .catch((error: ApiError) => error);
    expect(error).toMatchObject({ status: ApiErrorStatus.NETWORK_ERROR, payload: {} });
    // Below 500 the reply itself becomes the error's payload and its message can be read; from 500
    // up the payload is an empty object.
    expect(reasonOf(error)).toBe(why);
  },
);

// An object keyed by numbers becomes a list, with the gap at 1 closed, and null entries drop out.
// An object with its own id is a single resource and stays one.
test.each([
  [{ 0: { id: "1" }, 2: { id: "3" } }, [{ id: "1" }, { id: "3" }]],
  [[null, { id: "1" }], [{ id: "1" }]],
  [{}, []],
  [{ id: "1" }, { id: "1" }],
])("a reply's %j reads %j", async (sent, read) => {
  createServer(Response.json({ data: sent, included: sent }));
  expect(await new BaseWebService().send("games")).toEqual({ data: read, included: read });
});

test("what a GET doesn't find is none", async () => {
  const reply = { message: "No logo" };
  createServer(Response.json(reply, { status: 404 }));
  expect(await new BaseWebService().send("clubs/7/logo", null, { method: "GET" })).toEqual(reply);
});

test("the host hears only of refused tokens that are still the player's", async () => {
  // The status is text here, which has to count as much as the number 401.
  const { facade, player } = createServer({ errors: [{ status: "401" }] });
  const unauthorized = listenTo(facade, "PokerWidgets--POKER_WIDGET_UNAUTHORIZED_ERROR");
  const service = new BaseWebService();
  const former = service.send("users/me");
  player.auth = "newer";
  await former;
  // The token noted before the fetch is no longer the player's, so the refusal says nothing about
  // the present login.
  expect(unauthorized).toHaveLength(0);
  await service.send("users/me");
  expect(unauthorized).toHaveLength(1);
  // On the way to a login that brings the token after the player's id.
  player.auth = "";
  await service.send("users/me");
  // Id 0 makes the player a guest. The GET still stays silent, but the POST for a session tells
  // the host, which takes the count from 1 to 2.
  player.id = 0;
  await service.send("users/me", null, { method: "GET" });
  expect(unauthorized).toHaveLength(1);
  await service.send("games/1/session");
  expect(unauthorized).toHaveLength(2);
});

// The first row has a newer token, so the changed id alone prevents the repeat. In the second row
// there is no token to repeat with.
test.each([
  ["another player", { id: 8, auth: "other" }],
  ["a player who has logged out", { auth: "" }],
])("a refused call is not repeated for %s", async (_, change) => {
  const { player, requests } = createServer(tokenRefusal);
  const sending = new BaseWebService().send("users/me/password");
  Object.assign(player, change);
  expect(await sending).toEqual(tokenRefusal);
  expect(requests).toHaveLength(1);
});

test("money is never moved again with a newer token", async () => {
  const { player, requests } = createServer(tokenRefusal);
  const money = new MoneyWebService();
  const payments = new PaymentsWebService();
  const calls = [
    money.transferMoney({}),
    money.exchangeMoney({}),
    money.addPlayMoney({}),
    money.cancelTransaction(1),
    money.cancelPaymentTransaction(1),
    payments.doDeposit(1, {}),
    payments.doWithdrawal(1, {}),
    payments.assignTransaction(1),
  ];
  // Same player, newer token: the very case in which a call to users/me goes out twice. The calls
  // must be under way before this line.
  player.auth = "newer";
  await Promise.all(calls);
  expect(requests).toHaveLength(calls.length);
});

// The object whose toString is a number would throw if it were turned into text. Comparing
// statuses therefore converts the wanted number, never the server's value.
test.each([
  [{ amount: "Too low" }],
  [{ amount: ["Too low"], nick: null }],
  [{ password: [""] }],
  ["Closed"],
  [[null, "Closed"]],
  [[{ status: { toString: 1, valueOf: 1 } }]],
  [true],
])("the errors %j reach the caller as they came", async (errors) => {
  createServer({ errors });
  expect(await new BaseWebService().send("users/me")).toEqual({ errors });
});

test("an operation that runs on at the server fails with the address to ask", async () => {
  const { facade } = createServer(
    Response.json({ data: { id: "7" } }, { status: 202, headers: { Location: "tracking/7" } }),
  );
  const timings = listenTo(facade, "PokerWidgets--PW_ANALYTIC_SEND_TIMING");

  // The Location header is looked at before the status, and an ApiError passes through the catch
  // block without becoming a network error.
  await expect(new BaseWebService().send("rewards")).rejects.toMatchObject({
    name: "ApiError",
    message: "Process is not finished",
    status: ApiErrorStatus.PROCESS_NOT_FINISHED,
    source: "tracking/7",
    payload: { data: { id: "7" } },
  });
  // Timing is reported only after the check for Location, so an unfinished operation leaves none.
  expect(timings).toEqual([]);
});

// The payload tells how far the call got: an empty object once a status of 400 or more was seen,
// even if the body can't be parsed, and null otherwise. The last row fails because both keys would
// read phoneNumber.
test.each([
  ["a lost connection", new TypeError("Failed to fetch"), null],
  ["an empty body", new Response(""), null],
  ["a server's page", new Response("<h1>Bad request</h1>", { status: 400 }), {}],
  ["a text in place of a document", Response.json("ok"), null],
  ["keys that collide", { "phone-number": 1, phoneNumber: 2 }, null],
])("%s is a network failure", async (_, answer, payload) => {
  createServer(answer);
  await expect(new BaseWebService().send("users/me")).rejects.toMatchObject({
    message: "text of NETWORK_ERROR",
    status: ApiErrorStatus.NETWORK_ERROR,
    payload,
  });
});

/** Node gives no way to make one. */
function redirected(): Response {
  // The flag is only a getter on the prototype, so it is laid over this one object. A real clone
  // would lose it, hence clone returns the object itself.
  const response = Response.json({ data: [] });
  return Object.defineProperties(response, {
    redirected: { value: true },
    clone: { value: () => response },
  });
}

test("a change whose answer came by a redirect is lost: browsers may have asked with a GET", async () => {
  // Two answers are needed, because clone gives back the same object and a body can be read just
  // once.
  createServer(redirected(), redirected());
  const service = new BaseWebService();
  expect(await service.send("users/me", null, { method: "GET" })).toEqual({ data: [] });
  await expect(service.send("v2/money/transfer")).rejects.toMatchObject({
    status: ApiErrorStatus.NETWORK_ERROR,
  });
});

test("an answer without a body says yes only where any does that has no errors", async () => {
  // The empty text is read as {} only under mayBeEmpty. Elsewhere parsing it throws, and the
  // answer counts as lost.
  createServer(new Response(null, { status: 204 }));
  expect(await new UserWebService().changePhone({ phoneNumber: "+447700900555" })).toEqual({});
  await expect(new MoneyWebService().transferMoney({})).rejects.toMatchObject({
    status: ApiErrorStatus.NETWORK_ERROR,
  });
});

test("an aborted call fails with the abort itself", async () => {
  // Aborts are known by this name and thrown on unwrapped, so callers can tell their own stop from
  // a lost connection.
  createServer(new DOMException("stopped", "AbortError"));
  await expect(new BaseWebService().send("users/me")).rejects.toMatchObject({ name: "AbortError" });
});

test("printed addresses show neither token nor captcha", async () => {
  const print = vi.spyOn(console, "error").mockImplementation(() => {});
  const { facade, player } = createServer({
    errors: [{ status: 422, title: "Invalid", detail: "too short" }],
  });
  player.captcha = "picture";
  const service = new BaseWebService();

  await service.send("users/me");
  expect(print).not.toHaveBeenCalled();

  facade.registerParam("PokerWidgets--logAPIErrors", true);
  await service.send("users/me", { page: 1 }, { method: "GET" });
  // Each hidden value ends at the next "&", so the fields after it stay readable.
  expect(print).toHaveBeenCalledExactlyOnceWith(
    `${base}/users/me?clientId=client&auth=…&skinKey=skin&locale=en&captcha=…&page=1`,
    "Invalid",
    "too short",
    422,
  );

  // Any field whose name ends in "token" is masked, in upper or lower case. The foreign address
  // gets no identity fields.
  await service.send(null, null, { method: "GET", url: "https://elsewhere.test/?accessToken=secret" });
  expect(print).toHaveBeenLastCalledWith(
    "https://elsewhere.test/?accessToken=…",
    "Invalid",
    "too short",
    422,
  );
});

test.each([
  { answer: { data: [] }, steps: [["ok"]] },
  { answer: new Error("offline"), steps: [["unknown_error"], ["error", "text of NETWORK_ERROR"]] },
])("a request is traced to its end, $steps.0.0", async ({ answer, steps }) => {
  const note = vi.fn();
  const span = { setStatus: note, setTag: note, finish: () => note("span finished") };
  // One mock serves as startChild, setStatus and setTag and is called by both finish functions, so
  // its calls form a single list that also proves their order.
  const transaction = { startChild: note.mockReturnValue(span), finish: () => note("finished") };
  const startTransaction = vi.fn(() => transaction);
  createServer(answer).facade.registerParam("tracingClient", { startTransaction });
  // The offline row rejects, which doesn't matter here: only the trace is checked.
  await new BaseWebService().send("countries", null, { method: "GET" }).catch(() => {});
  expect(startTransaction.mock.calls).toEqual([[{ name: "web-api-request" }]]);
  expect(note.mock.calls).toEqual([
    [{ op: "fetch", description: "GET countries" }],
    ...steps,
    ["span finished"],
    ["finished"],
  ]);
});

test("a fault of the tracing leaves the request its answer", async () => {
  // The spy has to be in place before the call, because send passes on whatever console.error is
  // at that moment as the handler for tracing faults.
  const logged = vi.spyOn(console, "error").mockImplementation(() => {});
  const fault = new Error("no tracing");
  const startTransaction = () => {
    throw fault;
  };
  createServer({ data: [] }).facade.registerParam("tracingClient", { startTransaction });
  expect(await new BaseWebService().send("countries")).toEqual({ data: [] });
  expect(logged.mock.calls).toEqual([[fault]]);
});
