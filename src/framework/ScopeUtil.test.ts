/*
 * Pins down how scoped names are joined, split, compared and read back. The first tests cover the
 * general rule of the separator, including empty parts. The last one builds table, seat and player
 * names and feeds the results to the readers and matchers, so builders and patterns have to change
 * together.
 */
import { expect, test } from "vitest";
import * as ScopeUtil from "./ScopeUtil";

test("names join with their scope, and either may be empty", () => {
  expect(ScopeUtil.getName("PokerWidgets", "cashier")).toBe("PokerWidgets--cashier");
  expect(ScopeUtil.getName("", "X")).toBe("X");
  expect(ScopeUtil.getName("", 7)).toBe("7");
  // Zero is dropped beside a scope but kept as text without one, because only the scoped branch
  // tests the name for truth.
  expect(ScopeUtil.getName("S", 0)).toBe("S");
  expect(() => ScopeUtil.getName("", undefined)).toThrow();
});

// Of three hyphens the last two are the separator, so "a---b" leaves one hyphen with the scope.
test.each([
  ["PokerWidgets--cashier--0", "PokerWidgets--cashier", "0"],
  ["PokerWidgets", null, "PokerWidgets"],
  ["a---b", "a-", "b"],
  ["--x", "", "x"],
  ["x--", "x", ""],
])("%s splits at its last separator", (name, scope, leaf) => {
  expect(ScopeUtil.getScopeName(name)).toBe(scope);
  // Differs from getScopeName only for a name without a separator, where null becomes the empty
  // text.
  expect(ScopeUtil.getParentScope(name)).toBe(scope ?? "");
  expect(ScopeUtil.getLeafName(name)).toBe(leaf);
});

test("a scope holds itself and what is below it, not its namesakes", () => {
  expect(["A--1", "A--1--x", "A--10", "A"].map((name) => ScopeUtil.isInScope(name, "A--1"))).toEqual([
    true,
    true,
    false,
    false,
  ]);
  expect(ScopeUtil.removeScopePrefix("A", "A--B--C")).toBe("B--C");
  expect(ScopeUtil.removeScopePrefix("A", "AB--C")).toBe("AB--C");
});

test("table, seat, player and tournament scopes are built and read back", () => {
  const table = ScopeUtil.getTableScopeName({ id: 12, entryId: 3, gameId: 45 });
  expect(table).toBe("Table12--Entry3--Hand45");
  // Entry 0 is a valid entry, unlike a missing one, and a missing game becomes hand 0.
  expect(ScopeUtil.getTableScopeName({ id: 12, entryId: 0, isReplay: true })).toBe(
    "Table12--Entry0--Replay--Hand0",
  );
  expect(() => ScopeUtil.getTableScopeName({ id: 12 })).toThrow("Table ID not set");

  const { getId, getFirstId, getSecondId, getHandId } = ScopeUtil;
  // getId reads only the last part, "Hand45", while the first and second id are counted over the
  // whole name.
  expect([getId, getFirstId, getSecondId, getHandId].map((read) => read(table))).toEqual([45, 12, 3, 45]);
  expect([getId, getFirstId, getSecondId, getHandId].map((read) => read("Lobby"))).toEqual([
    null,
    null,
    null,
    0,
  ]);

  const seat = ScopeUtil.getSeatScopeName(table, 3);
  // The patterns are not anchored, so text around the matching part is ignored.
  expect(ScopeUtil.matchTableSeatScope(`X--${seat}--Y`)).toBe("Table12--Entry3--Hand45--Seat3");
  expect(ScopeUtil.matchTableScope(seat)).toBe(table);
  // The match ends at "change", because a hyphen is not a word character.
  expect(ScopeUtil.matchPokerWidgetsScope("PokerWidgets--change-phone--0")).toBe("PokerWidgets--change");

  expect(ScopeUtil.getPlayerScopeName({ playerId: 5, playerEntryIdx: 0 })).toBe("Player5--Entry0");
  expect(() => ScopeUtil.getPlayerScopeName({ playerId: 5 })).toThrow("Player ID or Entry ID not set");
  expect(() => ScopeUtil.getTourneyScopeName(0)).toThrow("Tournament ID not set");
});
