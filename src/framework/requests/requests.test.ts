/*
 * Runs guarded requests and changes against answers that the tests give by hand, and checks what
 * is sent, what the flag says and what is told. The setup before each test makes a new facade,
 * player and fake clock, and `createRequests` puts both senders on one model, so they share the
 * flag `asked`. A test sends, settles the entries of `answers` in an order of its choice, moves
 * the clock and compares the bodies collected under the two notification names. The last two tests
 * need none of this: one covers a lookup shared by several callers, the other the sorting of a
 * reply's errors.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import { ModelEventType } from "../BaseModel";
import { ApiError } from "../errors";
import type { Facade } from "../Facade";
import { modelWith } from "../modelWith";
import { ScopeController } from "../scope/ScopeController";
import { createFacade, listenTo } from "../testing";
import { type Change, GuardedChanges, TAP_TIME } from "./GuardedChanges";
import { type GuardedRequest, GuardedRequests } from "./GuardedRequests";
import { readFieldErrors } from "./readFieldErrors";
import { SharedLookup } from "./SharedLookup";

let facade: Facade;
let player: { id: number | string };

beforeEach(() => {
  vi.useFakeTimers();
  facade = createFacade();
  player = { id: 7 };
  // The getter reads `player` at each call, so a test changes who is logged in by assigning
  // `player.id`, without registering the model anew.
  facade.registerModel("PokerWidgets--POKER_WIDGET_CLIENT_MODEL", { getPlayerId: () => player.id } as never);
});

afterEach(() => {
  vi.useRealTimers();
});

interface Reply {
  data?: string;
  errors?: string[];
}

interface Answer {
  resolve(reply: Reply): void;
  reject(error: Error): void;
}

/**
 * Each call that really goes out adds one entry to `answers`, so the length counts the calls and
 * an index gives their order. What a test passes to `send` or `change` overrides the shared row.
 */
function createRequests(getWish?: () => unknown) {
  const model = new (modelWith("model", { asked: false }, { async: false }))("A");
  const controller = new ScopeController("A", "controller");
  const requests = new GuardedRequests(controller, () => model);
  const changes = new GuardedChanges(controller, () => model, getWish);
  const answers: Answer[] = [];
  const row = {
    flag: "asked",
    // The executor runs at once, so the entry is there as soon as the call is made, before
    // anything is awaited.
    call: () => new Promise<Reply>((resolve, reject) => answers.push({ resolve, reject })),
    read: (reply: Reply) => reply.data,
    success: "SUCCESS",
    failed: "FAILED",
  } as const;
  return {
    model,
    controller,
    requests,
    changes,
    answers,
    send: (options: Partial<GuardedRequest<"asked", Reply, string>> = {}) =>
      requests.send({ ...row, ...options } as typeof row),
    change: (options: Partial<Change<"asked", Reply, string>> = {}) =>
      changes.send({ ...row, ...options } as typeof row),
    successes: listenTo(facade, "A--SUCCESS"),
    failures: listenTo(facade, "A--FAILED"),
  };
}

test("one call of a kind runs at a time, and its result is told after the flag is cleared", async () => {
  const { model, answers, send, successes, failures } = createRequests();
  // The second send makes no call of its own, yet its promise has to end as well, or the
  // `Promise.all` below would hang.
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
  // `success` says that the server replied, not that it agreed: a refusal carries the whole reply
  // as its data, while a lost call carries the error's message and the error itself.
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
  // `restart` sends the running call again without a new `send`. That makes call 2, and from then
  // on the answer to call 1 counts as little as the one to call 0.
  requests.restart();
  expect(answers).toHaveLength(3);

  answers[0]!.resolve({ data: "former player" });
  await former;
  answers[1]!.resolve({ data: "still not the new player" });
  await next;
  expect(model.getParam("asked")).toBe(true);
  answers[2]!.resolve({ data: "new player" });
  // No promise of the repeated call is at hand here, so running the timers is what lets its answer
  // come through.
  await vi.runAllTimersAsync();

  expect(successes).toEqual([{ success: true, data: "new player" }]);
  expect(failures).toEqual([]);
});

test("an answer for a widget that was closed meanwhile reaches neither its model nor its successor", async () => {
  const { model, controller, answers, send, successes, failures } = createRequests();
  facade.registerController("A--controller", controller);
  const sent = send();
  controller.remove();
  // Put in place only after `remove`, so that it catches a write caused by the late answer and not
  // one made by the removal itself.
  model.setParam = () => {
    throw new Error("The model is gone");
  };

  answers[0]!.resolve({ data: "late" });
  await sent;
  expect([...successes, ...failures]).toEqual([]);
});

// Key 1 is sent twice but called once, and key 2 gets its own call, hence two answers. The flag is
// shared by both keys, so it may fall only when neither runs any more.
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
  // A reset by name touches that flag alone: the other name leaves `asked` set, although key 2 is
  // still running.
  requests.reset("another kind");
  expect(model.getAsked()).toBe(true);
  requests.reset("asked");
  expect(model.getAsked()).toBe(false);
});

// With "next", a goes out and b waits until c takes its place, so two calls are told; when the
// last wish is a again, the running call already serves it and nothing follows. With "replace" all
// three go out and only the last, index 2, counts.
test.each([
  { whenBusy: "next", queries: ["a", "b", "c"], told: ["0", "1"] },
  { whenBusy: "next", queries: ["a", "b", "a"], told: ["0"] },
  { whenBusy: "replace", queries: ["a", "b", "c"], told: ["2"] },
] as const)("$whenBusy: of $queries the answers $told count", async ({ whenBusy, queries, told }) => {
  const { model, answers, send, successes } = createRequests();
  for (const query of queries) send({ whenBusy, query });
  // The iterator also reaches entries that are pushed while the loop runs. That is how a waiting
  // call gets its answer: it goes out during the 0 ms step after the one before it has ended.
  for (const [index, answer] of answers.entries()) {
    answer.resolve({ data: String(index) });
    await vi.advanceTimersByTimeAsync(0);
  }
  expect(successes).toEqual(told.map((data) => ({ success: true, data })));
  expect(model.getAsked()).toBe(false);
});

test("a call without an answer has failed after a minute, and nobody hears of a late one", async () => {
  const { model, answers, send, successes, failures } = createRequests();
  const lost = send();
  await vi.advanceTimersByTimeAsync(MINUTE);
  expect([failures.length, model.getAsked()]).toEqual([1, false]);
  // The new call is sent before the late answer arrives, which shows that this answer neither is
  // told nor clears the flag that now belongs to the new call.
  const again = send();
  answers[0]!.resolve({ data: "late" });
  await lost;
  expect([successes.length, model.getAsked()]).toEqual([0, true]);
  answers[1]!.resolve({ data: "sent" });
  await again;
  expect([successes.length, failures.length]).toEqual([1, 1]);
});

/**
 * The test above may use this constant although it stands higher up, because its body runs only
 * after the whole module has been evaluated.
 */
const MINUTE = 60_000;
const pass = (time = 0) => vi.advanceTimersByTimeAsync(time);

/**
 * The id is set before the notification goes out, so that a listener which asks the model already
 * gets the new player. The tests use 0 for a guest.
 */
const logIn = (playerId: number | string) => {
  player.id = playerId;
  facade.sendNotification("PokerWidgets--POKER_WIDGET_PLAYER_ID_CHANGED", playerId);
};

describe("a change", () => {
  test("is told through every reset, but to nobody else", async () => {
    const { model, changes, answers, change, successes } = createRequests();
    const paid = change();
    model.reset();
    changes.reset();
    // The change is still under way after both resets, so this tap must not make a second call:
    // paying twice would be the result.
    change();
    expect([answers.length, model.getAsked()]).toEqual([1, true]);
    answers[0]!.resolve({ data: "paid" });
    await paid;
    expect(successes).toEqual([{ success: true, data: "paid" }]);

    // After a good answer, taps are ignored for this time; without the wait the next change
    // wouldn't be sent and `answers[1]` would be missing.
    await pass(TAP_TIME);
    change();
    logIn(8);
    expect(model.getAsked()).toBe(false);
    answers[1]!.resolve({ data: "paid by the former player" });
    // Without a new id from the host, the player's details are the first to tell.
    change();
    facade.sendNotification("PokerWidgets--PW_PLAYER_ID_CHANGED", "9");
    answers[2]!.resolve({ data: "paid by the one before" });
    // A whole minute also covers the time limit, so neither an answer nor a loss of the former
    // players can still turn up as a success later.
    await pass(MINUTE);
    expect(successes).toHaveLength(1);
  });

  // The columns after the name are what happens to the first player's call, the data of the
  // successes told on return, and the number of losses told then.
  test.each([
    ["an answer", (answer: () => void) => answer(), ["paid"], 0],
    ["a loss", () => {}, [], 1],
    ["an answer after its loss", (answer: () => void) => setTimeout(answer, 2 * MINUTE), ["paid"], 0],
  ])("whose player logs out tells %s when they are back, and then only tells", async (_, act, paid, lost) => {
    const { model, changes, answers, change, successes, failures } = createRequests();
    change();
    logIn(0);
    changes.reset();
    expect(model.getAsked()).toBe(false);
    change();
    expect(answers).toHaveLength(2);
    act(() => answers[0]!.resolve({ data: "paid" }));
    answers[1]!.resolve({ data: "a guest's" });
    // Three minutes span the loss after one and the late answer after two. In the third row the
    // answer has therefore taken the place of the loss before the player returns, and only the
    // answer is told.
    await pass(3 * MINUTE);
    // `splice` empties the list that the listener fills, so the check after the return sees only
    // what was held back until then.
    expect([successes.splice(0), failures]).toEqual([[{ success: true, data: "a guest's" }], []]);
    logIn("7");
    await pass();
    expect(successes).toEqual(paid.map((data) => ({ success: true, data, isPast: true })));
    expect(failures).toMatchObject(Array(lost).fill({ success: false, isPast: true }));
  });

  // The id leaves as the number 7 and comes back as the text "7", and both must count as the same
  // player. The tap then makes no second call, but the answer is past because the player was away.
  test("counts as under way when its player is back, also where the host sends the id as a text", async () => {
    const { model, answers, change, successes } = createRequests();
    const paid = change();
    logIn(0);
    logIn("7");
    change();
    expect([answers.length, model.getAsked()]).toEqual([1, true]);
    answers[0]!.resolve({ data: "paid" });
    await paid;
    expect(successes).toEqual([{ success: true, data: "paid", isPast: true }]);
  });

  // Unlike the change of a player who is logged in, a guest's no longer holds the flag after a
  // reset. A second one can go out, and the answer to the first must leave the flag to it.
  test("of a guest only tells once the screen has begun anew, and locks nothing there", async () => {
    const { model, changes, answers, change, successes } = createRequests();
    logIn(0);
    const former = change();
    changes.reset();
    expect(model.getAsked()).toBe(false);
    const present = change();
    answers[0]!.resolve({ data: "sent to a wrong address" });
    await former;
    expect(model.getAsked()).toBe(true);
    answers[1]!.resolve({ data: "sent" });
    await present;
    expect(successes).toEqual([
      { success: true, data: "sent to a wrong address", isPast: true },
      { success: true, data: "sent" },
    ]);
  });

  test("counts as lost after a minute, and a slow one after ten; a late answer is told, a late loss isn't", async () => {
    const { model, changes, answers, change, successes, failures } = createRequests();
    const lost = [change(), change({ key: "other" })];
    const slow = change({ isSlow: true, key: "slow" });
    await pass(MINUTE - 1000);
    expect(failures).toEqual([]);
    await pass(1000);
    expect(failures.splice(0)).toEqual([
      expect.objectContaining({ success: false, error: expect.any(ApiError) }),
      expect.objectContaining({ success: false, key: "other" }),
    ]);
    await Promise.all(lost);
    await pass(TAP_TIME);

    // This is `answers[3]`, as the slow call took index 2. It is under way when the two late
    // results of the lost calls arrive.
    const again = change();
    changes.reset();
    answers[0]!.resolve({ data: "paid" });
    answers[1]!.reject(new Error("no connection"));
    await pass();
    expect(successes.splice(0)).toEqual([{ success: true, data: "paid", isPast: true }]);
    answers[3]!.resolve({ data: "paid again" });
    await again;
    // Nine minutes and one tap time have now passed since `slow` was sent, and it alone holds the
    // flag. One more minute takes it beyond its ten.
    await pass(8 * MINUTE);
    expect([successes.length, failures.length, model.getAsked()]).toEqual([1, 0, true]);
    await pass(MINUTE);
    await slow;
    expect([successes.length, failures.length, model.getAsked()]).toEqual([1, 1, false]);
  });

  // Keys 1 and 2 are sent while the wish is €20 and both run out of time. The first late answer
  // finds €20 unchanged and isn't past; the second finds €35 and is. The last change goes from €35
  // to €50 but is answered in time, so it isn't past either.
  test("is past when the player has gone on before its late answer, and never when the answer is in time", async () => {
    let wish = "€20";
    const { answers, change, successes, failures } = createRequests(() => wish);
    change({ key: 1 });
    change({ key: 2 });
    await pass(MINUTE);
    // Emptied in place, because the listener goes on pushing into this same array.
    failures.length = 0;
    answers[0]!.resolve({ data: "paid" });
    await pass();
    wish = "€35";
    answers[1]!.resolve({ errors: ["too much"] });
    await pass();
    change();
    wish = "€50";
    answers[2]!.resolve({ data: "paid" });
    await pass();
    expect([...successes, ...failures]).toEqual([
      { success: true, data: "paid", key: 1 },
      { success: true, data: "paid" },
      { success: true, data: { errors: ["too much"] }, key: 2, isPast: true },
    ]);
  });

  test.each([
    ["a good answer", (answer: Answer) => answer.resolve({ data: "paid" }), TAP_TIME],
    ["a loss", (answer: Answer) => answer.reject(new Error("lost")), TAP_TIME],
    ["a refusal", (answer: Answer) => answer.resolve({ errors: ["no"] }), 0],
  ])("that got %s lets no second tap through for a moment after it: %#", async (_, end, rest) => {
    const { model, answers, change } = createRequests();
    const flags: boolean[] = [];
    change();
    model.on(ModelEventType.FIELD_CHANGED, () => flags.push(model.getAsked()));
    // The rest counts from the answer and not from the sending, so a call that has already taken
    // longer than the tap time must still be followed by it.
    await pass(5 * TAP_TIME);
    end(answers[0]!);
    // Stops one millisecond before the rest ends: the flag must not have changed yet, and a tap
    // must still do nothing. A refusal has no rest, so its flag is already cleared.
    await pass(Math.max(rest - 1, 0));
    expect(flags).toEqual(rest ? [] : [false]);
    if (rest) {
      change();
      expect(answers).toHaveLength(1);
      await pass(1);
    }
    change();
    expect(answers).toHaveLength(2);
  });

  test("is followed at once by what its listener sends, and ends with what that waits for", async () => {
    const { answers, change } = createRequests();
    let endReload = () => {};
    const reload = new Promise<void>((resolve) => (endReload = resolve));
    let hasEnded = false;
    // The change sent in here goes out although a tap at the same moment would be ignored, and the
    // returned promise holds back the end of the outer change.
    const success = () => {
      change();
      return reload;
    };
    change({ success }).then(() => (hasEnded = true));
    answers[0]!.resolve({ data: "joined" });
    await pass();
    expect([answers.length, hasEnded]).toEqual([2, false]);
    endReload();
    await pass();
    expect(hasEnded).toBe(true);
  });

  // Each step sets what the server has stored and then settles the call or, for a number, lets
  // that many milliseconds pass. "Made after the minute" finds "old" at the time limit and is told
  // as unclear; the later yes finds "new" and is told as a late yes.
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
      "refused after the minute",
      [
        [MINUTE, "old"],
        ["no", "old"],
      ],
      ["unclear", "late no"],
    ],
    [
      "undone before its late answer",
      [
        [MINUTE, "old"],
        ["yes", "old"],
      ],
      ["unclear"],
    ],
  ])("that can be looked up and is %s is told as what it is", async (_, steps, expected) => {
    const { answers, change } = createRequests();
    const told: string[] = [];
    let stored = "old";
    change({
      // "new" is found, "old" gives undefined as if nothing had been made, and the empty text
      // stands for a server that never replies, which the ten seconds must end.
      lookUp: () => (stored ? Promise.resolve(stored === "new" ? stored : undefined) : new Promise(() => {})),
      success: ({ isPast }) => told.push(isPast ? "late yes" : "yes"),
      failed: ({ success, isPast }) => told.push((isPast ? "late " : "") + (success ? "no" : "unclear")),
    });
    for (const [outcome, has] of steps) {
      // Must come before the answer, since the answer can start the lookup that reads it.
      stored = has;
      if (outcome === "lost") answers[0]!.reject(new Error("lost"));
      else if (typeof outcome === "string")
        answers[0]!.resolve(outcome === "yes" ? { data: "new" } : { errors: ["no"] });
      await pass(typeof outcome === "number" ? outcome : 0);
    }
    expect(told).toEqual(expected);
  });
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

  // The first load fails and the second is given up after 1000 ms; each costs one caller its
  // result and makes the next one load again. The third load serves the last two callers, so four
  // callers need three loads.
  const results = Promise.allSettled([lookup.get(), lookup.get(), lookup.get(), lookup.get()]);
  await vi.advanceTimersByTimeAsync(1000);

  expect((await results).map((result) => result.status)).toEqual([
    "rejected",
    "rejected",
    "fulfilled",
    "fulfilled",
  ]);
  expect(load).toHaveBeenCalledTimes(3);
  // With `true` it loads once more although `held` is filled.
  expect(await lookup.get(true)).toBe("data");
  expect(load).toHaveBeenCalledTimes(4);
});

const phone = { detail: "taken", title: "Phone", source: { pointer: "/data/attributes/phone-number" } };
const inCapitals = { ...phone, source: { pointer: "/data/attributes/phoneNumber" } };
const general = { title: "Sorry", detail: "closed", source: {} };
/**
 * It has no slash and no detail: the whole pointer is taken as the name, "new_phone_code" and
 * "newPhoneCode" both become "newphonecode", and the title serves as the text.
 */
const code = { title: "wrong", source: { pointer: "new_phone_code" } };
const closed = [{ text: "closed" }];

const shown = ["phoneNumber", "newPhoneCode"];

// Without `shown` no error can find a field, so all become messages. The data row has no `errors`,
// so the reason comes from the first result's `message`. In the last row `errors` is given but
// holds no text, and the outer `message` isn't used in its place.
test.each([
  [
    { errors: [null, general, phone, code] },
    { shown },
    { phoneNumber: "taken", newPhoneCode: "wrong" },
    closed,
  ],
  [{ errors: [code, phone] }, { shown: ["newPhoneCode"] }, { newPhoneCode: "wrong" }, [{ text: "taken" }]],
  [{ errors: [inCapitals] }, { shown }, { phoneNumber: "taken" }, []],
  [{ errors: [phone, general] }, { prefer: "title" }, {}, [{ text: "Phone" }, { text: "Sorry" }]],
  [{ errors: [general] }, { withTitle: true }, {}, [{ title: "Sorry", text: "closed" }]],
  [{ errors: { phone, other: ["closed"] } }, { shown }, { phoneNumber: "taken" }, closed],
  [{ errors: "closed" }, { shown }, {}, closed],
  [{ data: [{ attributes: { success: false, message: "closed" } }] }, {}, {}, closed],
  [{ errors: [{ detail: "" }, ""], message: "unread" }, {}, {}, []],
] as const)(
  "errors go to the fields in sight, else to messages: %j with %j",
  (reply, options, fields, messages) => {
    expect(readFieldErrors(reply, options)).toEqual({ fields, messages });
  },
);
