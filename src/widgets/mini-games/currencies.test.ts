/*
 * Runs chooseCurrencies through a table in which a row patches the shared sources and names the
 * earlier choice, the expected offer and the expected pick.
 */
import { expect, test } from "vitest";
import { type CurrencySources, chooseCurrencies } from "./currencies";

/**
 * Own and marked share USD and EUR in opposite orders, so the expected ["USD", "EUR"] also proves
 * that the order of own decides.
 */
const sources = {
  mode: "none",
  preferred: "USD",
  operatorDefault: "EUR",
  own: ["USD", "GBP", "EUR"],
  marked: ["EUR", "USD"],
  wanted: null,
};

test.each<[Partial<CurrencySources>, string | null, string[], string | null]>([
  [{}, null, ["USD", "EUR"], "USD"],
  [{ wanted: "EUR" }, "GBP", ["USD", "EUR"], "EUR"],
  [{ wanted: "GBP" }, null, ["USD", "EUR"], "USD"],
  [{ wanted: "USD" }, "EUR", ["USD", "EUR"], "EUR"],
  [{ marked: [] }, "EUR", [], null],
  [{ mode: "default" }, "USD", ["EUR"], "EUR"],
  [{ mode: "preferred-or-default" }, null, ["USD"], "USD"],
  [{ mode: "preferred-or-default", preferred: null }, null, ["EUR"], "EUR"],
  [{ mode: "preferred-or-default", preferred: "GBP" }, "GBP", ["EUR"], "EUR"],
  [{ mode: "preferred-or-default", marked: [] }, null, ["USD"], "USD"],
  [{ mode: "default", operatorDefault: null }, null, ["GBP"], "GBP"],
  [{ mode: "unheard-of" }, null, ["USD", "EUR"], "USD"],
])("%j after a choice of %j offers %j and takes %j", (changes, chosen, currencies, currency) => {
  // GBP as the earlier offer comes back only where the sources yield none, as in mode default with
  // a null operatorDefault.
  const before = { currencies: ["GBP"], currency: chosen };
  expect(chooseCurrencies(before, { ...sources, ...changes })).toEqual({ currencies, currency });
});
