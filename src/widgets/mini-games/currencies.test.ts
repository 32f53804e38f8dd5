import { expect, test } from "vitest";
import { type CurrencySources, chooseCurrencies } from "./currencies";

const sources = {
  mode: "none",
  preferred: "USD",
  operatorDefault: "EUR",
  usable: ["USD", "EUR"],
  wanted: null,
};

test.each<[Partial<CurrencySources>, string | null, string[], string | null]>([
  [{}, null, ["USD", "EUR"], "USD"],
  [{ wanted: "EUR" }, "GBP", ["USD", "EUR"], "EUR"],
  [{ wanted: "GBP" }, null, ["USD", "EUR"], "USD"],
  [{ wanted: "USD" }, "EUR", ["USD", "EUR"], "EUR"],
  [{ usable: [] }, "EUR", [], null],
  [{ mode: "default" }, "USD", ["EUR"], "EUR"],
  [{ mode: "preferred-or-default" }, null, ["USD"], "USD"],
  [{ mode: "preferred-or-default", preferred: null }, null, ["EUR"], "EUR"],
  [{ mode: "preferred-or-default", preferred: "GBP" }, "GBP", ["EUR"], "EUR"],
  [{ mode: "default", operatorDefault: null }, null, ["GBP"], "GBP"],
  [{ mode: "unheard-of" }, null, ["GBP"], "GBP"],
])("%j after a choice of %j offers %j and takes %j", (changes, chosen, currencies, currency) => {
  const before = { currencies: ["GBP"], currency: chosen };
  expect(chooseCurrencies(before, { ...sources, ...changes })).toEqual({ currencies, currency });
});
