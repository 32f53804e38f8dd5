import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { BaseModel } from "../BaseModel";
import type { Facade } from "../Facade";
import { ScopeController } from "../scope/ScopeController";
import { createFacade, listenTo } from "../testing";
import { GuardedRequests } from "./GuardedRequests";
import { readFieldErrors } from "./readFieldErrors";
import { SharedLookup } from "./SharedLookup";

let facade: Facade;

beforeEach(() => {
  vi.useFakeTimers();
  facade = createFacade();
});

afterEach(() => {
  vi.useRealTimers();
});

interface Reply {
  data?: string;
  errors?: string[];
}

function createRequests() {
  const model = new BaseModel("model", { asked: false }, { async: false });
  const controller = new ScopeController("A", "controller");
  const requests = new GuardedRequests(controller, () => model);
  const answers: { resolve: (reply: Reply) => void; reject: (error: Error) => void }[] = [];
  const send = () =>
    requests.send({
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
    { success: false, data: "no connection" },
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

test("errors of a reply go to the fields they point at", () => {
  const phone = { detail: "taken", title: "Phone", source: { pointer: "/data/attributes/phone-number" } };
  const general = { title: "Sorry", detail: "closed", source: {} };
  const code = { title: "wrong", source: { pointer: "new_phone_code" } };

  expect(readFieldErrors([null, phone, general, code])).toEqual({
    fields: { phoneNumber: "taken" },
    messages: ["closed"],
  });
  expect(readFieldErrors([general, phone, code], { readAll: true })).toEqual({
    fields: { phoneNumber: "taken", newPhoneCode: "wrong" },
    messages: ["closed"],
  });
  expect(readFieldErrors([general, phone], { prefer: "title" })).toEqual({
    fields: {},
    messages: ["Sorry"],
  });
});
