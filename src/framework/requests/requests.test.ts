import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { ApiError } from "../errors";
import type { Facade } from "../Facade";
import { modelWith } from "../modelWith";
import { ScopeController } from "../scope/ScopeController";
import { createFacade, listenTo } from "../testing";
import { type GuardedRequest, GuardedRequests } from "./GuardedRequests";
import { amongFields, readFieldErrors } from "./readFieldErrors";
import { SharedLookup } from "./SharedLookup";
import { sendChange } from "./sendChange";

let facade: Facade;
let player: { id: number };

beforeEach(() => {
  vi.useFakeTimers();
  facade = createFacade();
  player = { id: 7 };
  facade.registerModel("PokerWidgets--POKER_WIDGET_CLIENT_MODEL", { getPlayerId: () => player.id } as never);
});

afterEach(() => {
  vi.useRealTimers();
});

interface Reply {
  data?: string;
  errors?: string[];
}

function createRequests(getWish?: () => unknown) {
  const model = new (modelWith("model", { asked: false }, { async: false }))("A");
  const controller = new ScopeController("A", "controller");
  const requests = new GuardedRequests(controller, () => model, getWish);
  const answers: { resolve: (reply: Reply) => void; reject: (error: Error) => void }[] = [];
  const send = (options: Pick<GuardedRequest, "key" | "whenBusy" | "query" | "mustTell" | "isUpload"> = {}) =>
    requests.send({
      ...options,
      flag: "asked",
      call: () => new Promise<Reply>((resolve, reject) => answers.push({ resolve, reject })),
      read: (reply) => reply.data,
      success: "SUCCESS",
      failed: "FAILED",
    });
  return {
    model,
    controller,
    requests,
    answers,
    send,
    successes: listenTo(facade, "A--SUCCESS"),
    failures: listenTo(facade, "A--FAILED"),
  };
}

test("one call of a kind runs at a time, and its result is told after the flag is cleared", async () => {
  const { model, answers, send, successes, failures } = createRequests();
  const sent = [send(), send()];
  expect(answers).toHaveLength(1);
  expect(model.getParam("asked")).toBe(true);

  facade.addNotificationListener("A--SUCCESS", () => expect(model.getParam("asked")).toBe(false));
  answers[0]!.resolve({ data: "ok" });
  await Promise.all(sent);
  expect(successes).toEqual([{ success: true, data: "ok" }]);

  const refused = send();
  answers[1]!.resolve({ errors: ["no"] });
  await refused;
  const lost = send();
  answers[2]!.reject(new Error("no connection"));
  await lost;
  expect(failures).toEqual([
    { success: true, data: { errors: ["no"] } },
    { success: false, data: "no connection", error: new Error("no connection") },
  ]);
});

test("after a reset the next call goes out at once, and the former answer counts no more", async () => {
  const { model, requests, answers, send, successes, failures } = createRequests();
  const former = send();
  requests.reset();
  expect(model.getParam("asked")).toBe(false);
  const next = send();
  requests.restart();
  expect(answers).toHaveLength(3);

  answers[0]!.resolve({ data: "former player" });
  await former;
  answers[1]!.resolve({ data: "still not the new player" });
  await next;
  expect(model.getParam("asked")).toBe(true);
  answers[2]!.resolve({ data: "new player" });
  await vi.runAllTimersAsync();

  expect(successes).toEqual([{ success: true, data: "new player" }]);
  expect(failures).toEqual([]);
});

test("an answer for a widget that was closed meanwhile reaches neither its model nor its successor", async () => {
  const { model, controller, answers, send, successes, failures } = createRequests();
  facade.registerController("A--controller", controller);
  const sent = send();
  controller.remove();
  model.setParam = () => {
    throw new Error("The model is gone");
  };

  answers[0]!.resolve({ data: "late" });
  await sent;
  expect([...successes, ...failures]).toEqual([]);
});

test("calls with different keys run side by side, and the flag stays until the last has ended", async () => {
  const { model, requests, answers, send, successes } = createRequests();
  const first = send({ key: 1 });
  send({ key: 1 });
  send({ key: 2 });
  expect(answers).toHaveLength(2);

  answers[0]!.resolve({ data: "one" });
  await first;
  expect(successes).toEqual([{ success: true, data: "one", key: 1 }]);
  expect([requests.isRunning("asked", 1), requests.isRunning("asked", 2)]).toEqual([false, true]);
  requests.reset("another kind");
  expect(model.getAsked()).toBe(true);
  requests.reset("asked");
  expect(model.getAsked()).toBe(false);
});

test.each([
  { whenBusy: "next", queries: ["a", "b", "c"], told: ["0", "1"] },
  { whenBusy: "next", queries: ["a", "b", "a"], told: ["0"] },
  { whenBusy: "replace", queries: ["a", "b", "c"], told: ["2"] },
] as const)("$whenBusy: of $queries the answers $told count", async ({ whenBusy, queries, told }) => {
  const { model, answers, send, successes } = createRequests();
  for (const query of queries) send({ whenBusy, query });
  for (const [index, answer] of answers.entries()) {
    answer.resolve({ data: String(index) });
    await vi.advanceTimersByTimeAsync(0);
  }
  expect(successes).toEqual(told.map((data) => ({ success: true, data })));
  expect(model.getAsked()).toBe(false);
});

const logIn = (playerId: number) => {
  player.id = playerId;
  facade.sendNotification("PokerWidgets--POKER_WIDGET_PLAYER_ID_CHANGED", playerId);
};

test("an outcome that must be told outlives every reset and waits for its player, but is nobody else's", async () => {
  const { model, requests, answers, send, successes } = createRequests();
  const paid = send({ mustTell: true });
  model.reset();
  requests.restart();
  send({ mustTell: true, whenBusy: "replace" });
  expect([answers.length, model.getAsked()]).toEqual([1, true]);
  logIn(0);
  answers[0]!.resolve({ data: "paid" });
  await vi.advanceTimersByTimeAsync(70_000);
  expect(successes).toEqual([]);
  logIn(7);
  await paid;
  expect(successes).toEqual([{ success: true, data: "paid" }]);

  const former = send({ mustTell: true });
  logIn(8);
  expect(model.getAsked()).toBe(false);
  answers[1]!.resolve({ data: "paid by the former player" });
  await former;
  // Without a new id from the host, the player's details are the first to tell.
  const unnamed = send({ mustTell: true });
  facade.sendNotification("PokerWidgets--PW_PLAYER_ID_CHANGED", "9");
  answers[2]!.resolve({ data: "paid by the one before" });
  await unnamed;
  expect(successes).toHaveLength(1);
});

test("a call whose answer must be told counts as lost after a minute; a late answer is told, a late loss isn't", async () => {
  const { model, requests, answers, send, successes, failures } = createRequests();
  const calls = [send({ mustTell: true }), send({ mustTell: true, key: "other" })];
  const upload = send({ mustTell: true, isUpload: true, key: "upload" });
  await vi.advanceTimersByTimeAsync(59_000);
  expect(failures).toEqual([]);
  await vi.advanceTimersByTimeAsync(1_000);
  expect(failures).toEqual([
    expect.objectContaining({ success: false, error: expect.any(ApiError) }),
    expect.objectContaining({ success: false, key: "other" }),
  ]);
  answers[2]!.resolve({ data: "uploaded" });
  await upload;
  expect(model.getParam("asked")).toBe(false);

  const again = send({ mustTell: true });
  requests.reset();
  answers[0]!.resolve({ data: "paid" });
  answers[1]!.reject(new Error("no connection"));
  await Promise.all(calls);
  expect(successes.slice(1)).toEqual([{ success: true, data: "paid", isPast: true }]);
  expect(model.getParam("asked")).toBe(true);

  answers[3]!.resolve({ data: "paid again" });
  await again;
  await vi.advanceTimersByTimeAsync(60_000);
  expect(successes).toHaveLength(3);
  expect(failures).toHaveLength(2);
});

test("a call without an answer has failed after a minute, and nobody hears of a late one", async () => {
  const { model, answers, send, successes, failures } = createRequests();
  const lost = send();
  await vi.advanceTimersByTimeAsync(60_000);
  expect([failures.length, model.getAsked()]).toEqual([1, false]);
  const again = send();
  answers[0]!.resolve({ data: "late" });
  await lost;
  expect([successes.length, model.getAsked()]).toEqual([0, true]);
  answers[1]!.resolve({ data: "sent" });
  await again;
  expect([successes.length, failures.length]).toEqual([1, 1]);
});

test("a quick answer doesn't let the second tap of a finger through, but what its listener asks for", async () => {
  const { model, answers, send, successes } = createRequests();
  const first = send({ mustTell: true });
  let isAskedAgain = false;
  facade.addNotificationListener("A--SUCCESS", () => {
    if (!isAskedAgain) send({ mustTell: true });
    isAskedAgain = true;
  });
  answers[0]!.resolve({ data: "paid" });
  await first;
  answers[1]!.resolve({ data: "looked up" });
  await vi.advanceTimersByTimeAsync(600);
  send({ mustTell: true });
  expect([answers.length, successes.length, model.getAsked()]).toEqual([2, 2, true]);
  await vi.advanceTimersByTimeAsync(200);
  expect(model.getAsked()).toBe(false);
  send({ mustTell: true });
  expect(answers).toHaveLength(3);
});

test("a late answer is past once the player has gone on, and an answer in time never is", async () => {
  let wish = "€20";
  const { answers, send, successes, failures } = createRequests(() => wish);
  const late = [send({ mustTell: true, key: 1 }), send({ mustTell: true, key: 2 })];
  await vi.advanceTimersByTimeAsync(60_000);
  answers[0]!.resolve({ data: "paid" });
  await late[0];
  wish = "€35";
  answers[1]!.resolve({ errors: ["too much"] });
  await late[1];
  const inTime = send({ mustTell: true });
  wish = "€50";
  answers[2]!.resolve({ data: "paid" });
  await inTime;
  expect([...successes, ...failures.slice(2)]).toEqual([
    { success: true, data: "paid", key: 1 },
    { success: true, data: "paid" },
    { success: true, data: { errors: ["too much"] }, key: 2, isPast: true },
  ]);
});

const MINUTE = 60_000;
test.each<[string, [outcome: "yes" | "no" | "lost" | number, has: string][], string[]]>([
  ["answered no", [["no", "old"]], ["no"]],
  ["lost, but made", [["lost", "new"]], ["yes"]],
  ["lost and not made", [["lost", "old"]], ["unclear"]],
  [
    "lost, with a server that is out of reach",
    [
      ["lost", ""],
      [10_000, ""],
    ],
    ["unclear"],
  ],
  [
    "made, but not answered for a minute",
    [
      [MINUTE, "new"],
      ["yes", "new"],
    ],
    ["yes"],
  ],
  [
    "made after the minute",
    [
      [MINUTE, "old"],
      ["yes", "new"],
    ],
    ["unclear", "late yes"],
  ],
  [
    "undone before its late answer",
    [
      [MINUTE, "old"],
      ["yes", "old"],
    ],
    ["unclear"],
  ],
])("a change that is %s is told as what it is", async (_, steps, expected) => {
  const { requests, answers } = createRequests();
  const told: string[] = [];
  let stored = "old";
  sendChange(requests, {
    flag: "asked",
    call: () => new Promise<Reply>((resolve, reject) => answers.push({ resolve, reject })),
    read: (reply) => reply.data,
    lookUp: {
      call: () => (stored ? Promise.resolve(stored) : new Promise(() => {})),
      read: (found) => found,
    },
    toAnswer: (found) => (found === "new" ? found : undefined),
    success: ({ isPast }) => told.push(isPast ? "late yes" : "yes"),
    failed: ({ success }) => told.push(success ? "no" : "unclear"),
  });
  for (const [outcome, has] of steps) {
    stored = has;
    if (outcome === "lost") answers[0]!.reject(new Error("lost"));
    else if (typeof outcome === "string")
      answers[0]!.resolve(outcome === "yes" ? { data: "new" } : { errors: ["no"] });
    await vi.advanceTimersByTimeAsync(typeof outcome === "number" ? outcome : 0);
  }
  expect(told).toEqual(expected);
});

test("a shared lookup loads once for all who wait, and again after a failure or a load that never ends", async () => {
  let held: string | null = null;
  const load = vi
    .fn<() => Promise<string>>()
    .mockRejectedValueOnce(new Error("lost"))
    .mockReturnValueOnce(new Promise(() => {}))
    .mockImplementation(async () => {
      held = "data";
      return held;
    });
  const lookup = new SharedLookup(() => held, load, 1000);

  const results = Promise.allSettled([lookup.get(), lookup.get(), lookup.get(), lookup.get()]);
  await vi.advanceTimersByTimeAsync(1000);

  expect((await results).map((result) => result.status)).toEqual([
    "rejected",
    "rejected",
    "fulfilled",
    "fulfilled",
  ]);
  expect(load).toHaveBeenCalledTimes(3);
  expect(await lookup.get(true)).toBe("data");
  expect(load).toHaveBeenCalledTimes(4);
});

const phone = { detail: "taken", title: "Phone", source: { pointer: "/data/attributes/phone-number" } };
const general = { title: "Sorry", detail: "closed", source: {} };
const code = { title: "wrong", source: { pointer: "new_phone_code" } };
const closed = [{ text: "closed" }];

test.each([
  [{ errors: [null, phone, general, code] }, {}, { phoneNumber: "taken" }, closed],
  [
    { errors: [general, phone, code] },
    { readAll: true },
    { phoneNumber: "taken", newPhoneCode: "wrong" },
    closed,
  ],
  [{ errors: [general, phone] }, { prefer: "title" }, {}, [{ text: "Sorry" }]],
  [{ errors: [general] }, { withTitle: true }, {}, [{ title: "Sorry", text: "closed" }]],
  [
    { errors: [code, phone] },
    { toKey: amongFields(["newPhoneCode"]) },
    { newPhoneCode: "wrong" },
    [{ text: "taken" }],
  ],
  [{ errors: { phone, other: ["closed"] } }, {}, { phoneNumber: "taken" }, closed],
  [{ errors: "closed", message: "unread" }, { useMessage: true }, {}, closed],
  [{ message: "closed" }, { useMessage: true }, {}, closed],
  [{ data: [{ attributes: { success: false, message: "closed" } }] }, {}, {}, closed],
  [{ errors: [{ detail: "" }, ""], message: "unread" }, {}, {}, []],
] as const)("errors go to the fields they point at: %j with %j", (reply, options, fields, messages) => {
  expect(readFieldErrors(reply, options)).toEqual({ fields, messages });
});
