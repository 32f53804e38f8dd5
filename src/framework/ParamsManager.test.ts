/*
 * Checks which of several registrations of one name a ParamsManager keeps, and how aliases resolve
 * beside stored entries. The table runs its registrations in order against a single name and looks
 * only at the value held at the end. The alias tests build chains instead, where a lookup goes on
 * until it meets an entry.
 */
import { beforeEach, expect, test } from "vitest";
import { ParamsManager } from "./ParamsManager";

let params: ParamsManager;

beforeEach(() => {
  params = new ParamsManager();
});

test.each<
  [name: string, registrations: [value: string, priority: number, replaceMode?: boolean][], held: string]
>([
  [
    "the first default holds",
    [
      ["a", 0],
      ["b", 0],
    ],
    "a",
  ],
  [
    "replace mode lets a default replace one",
    [
      ["a", 0],
      ["b", 0, true],
    ],
    "b",
  ],
  [
    "a default never replaces a value",
    [
      ["a", 1],
      ["b", 0, true],
    ],
    "a",
  ],
  [
    "at equal priority the later value holds",
    [
      ["a", 20],
      ["b", 20],
    ],
    "b",
  ],
  [
    "a lower priority is refused",
    [
      ["a", 20],
      ["b", 15, true],
    ],
    "a",
  ],
  [
    "a value replaces a default",
    [
      ["a", 0],
      ["b", 1],
    ],
    "b",
  ],
])("%s", (_, registrations, held) => {
  for (const [value, priority, replaceMode] of registrations)
    params.inject("x", value, priority, { replaceMode });
  expect(params.getValue("x")).toBe(held);
});

test("an alias follows its target until it gets a value of its own", () => {
  params.addAlias("alias", "middle");
  params.addAlias("middle", "target");
  expect(params.hasValue("alias")).toBe(false);

  params.injectDefault("target", "default");
  // Refused because the priority check follows aliases too: "alias" already stands for the
  // target's default, and of two defaults the first stays.
  params.injectDefault("alias", "refused");
  expect(params.getValue("alias")).toBe("default");
  expect(params.getEntries().has("alias")).toBe(false);

  params.inject("alias", "own");
  // An own entry is found before any alias is followed, so the target's new value does not show
  // through.
  params.inject("target", "new");
  expect(params.getValue("alias")).toBe("own");

  // Drops the alias together with the entry, so the name does not fall back to "new".
  params.reject("alias");
  expect(params.hasValue("alias")).toBe(false);
});

test("aliases in a circle resolve to nothing", () => {
  params.addAlias("a", "b");
  params.addAlias("b", "a");
  // Two aliases allow two steps, a to b and back to a, and then the lookup ends without an entry.
  expect(params.getValue("a")).toBeUndefined();
});
