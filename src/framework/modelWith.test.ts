/*
 * Checks how models built from declared fields report changes. Each test drives a fresh wallet,
 * whose listener collects every change into a shared list, and compares that list with the values
 * expected.
 */
import { beforeEach, expect, test } from "vitest";
import { ModelEventType } from "./BaseModel";
import { modelWith, withFields } from "./modelWith";
import { createFacade } from "./testing";

/**
 * Changes must arrive synchronously, since the tests read them right after each call; Wallet
 * inherits this.
 */
class Account extends modelWith("ACCOUNT", { nick: "", cards: [] as string[] }, { async: false }) {}
class Wallet extends withFields(Account, { amount: 0, code: undefined as string | undefined }) {}

let wallet: Wallet;
let changes: unknown[];

beforeEach(() => {
  createFacade();
  wallet = new Wallet("A");
  changes = [];
  wallet.on(ModelEventType.CHANGE, (change) => changes.push(change));
});

test("an update is one change of the fields that differ", () => {
  wallet.update({ nick: "ann", amount: 5, code: undefined });
  wallet.update({ nick: "ann", amount: 6 });

  expect(changes).toEqual([{ nick: "ann", amount: 5 }, { amount: 6 }]);
  expect(wallet.fields).toEqual({ nick: "ann", cards: [], amount: 6 });
});

test("a reset leaves nothing but what is kept: no inherited field, no list changed in place", () => {
  // The second round would find "4111" in cards if the first had altered the declared list.
  for (const nick of ["ann", "bob"]) {
    wallet.update({ nick, amount: 5, code: "1234" });
    wallet.getCards().push("4111");
    changes.length = 0;

    wallet.reset({ amount: 5 });

    expect(wallet.fields).toEqual({ nick: "", cards: [], amount: 5 });
    // Strict, because toEqual would overlook a missing code key. Amount is absent: the kept 5
    // equals the current value.
    expect(changes).toStrictEqual([{ nick: "", cards: [], code: undefined }]);
  }
});

test("batches nest, and end when their work fails", () => {
  const work = () => {
    wallet.update({ nick: "ann" });
    wallet.setAmount(5);
    throw new Error("half-way");
  };

  expect(() => wallet.batch(work)).toThrow("half-way");
  // Reported separately only if the failed batch was closed.
  wallet.setAmount(6);

  expect(changes).toEqual([{ nick: "ann", amount: 5 }, { amount: 6 }]);
});

test("a batch and a lock don't end each other", () => {
  wallet.lock();
  wallet.update({ nick: "ann" });
  wallet.batch(() => {
    // Nothing is reported yet, as the batch is still open.
    wallet.unlock();
    wallet.setAmount(5);
  });

  expect(changes).toEqual([{ nick: "ann", amount: 5 }]);
});
