/*
 * Checks the small helpers for text templates, decimal rounding, cookies and currency flags. The
 * tables of cases name inputs and expected results, while the cookie tests swap the global
 * `document` for a plain object and read back the string written to it. Stubbed globals and fake
 * timers are undone after each test, so no case depends on another.
 */
import { afterEach, expect, test, vi } from "vitest";
import { CurrencyFlag } from "./currencies/CurrencyFlag";
import { ceil10, floor10, round10, trunc10 } from "./formats/decimalRounding";
import { fill } from "./formats/text";
import { Cookie } from "./storage/Cookie";

afterEach(() => {
  vi.unstubAllGlobals();
  vi.useRealTimers();
});

// A placeholder without a value stays as it is, and so does one that names an inherited member
// such as `toString`. The value 0 is filled in. The last row guards against `$&` and `$1` being
// read as replacement patterns.
test.each([
  ["Hello {name}", { name: "Ann" }, "Hello Ann"],
  ["Hello {name}", {}, "Hello {name}"],
  ["Hello {name}", undefined, "Hello {name}"],
  ["{1}, {0}, {1}; {2}", ["a", 0], "0, a, 0; {2}"],
  ["{toString} {constructor} {length}", {}, "{toString} {constructor} {length}"],
  ["{price}", { price: "$& $1" }, "$& $1"],
])("fills %j with %j", (text, values, filled) => {
  expect(fill(text, values)).toBe(filled);
});

// 0.1 + 0.2 is slightly above 0.3 and 1.1 * 3 slightly above 3.3; rounding up must not turn the
// first into 0.4. The largest safe integer has 16 digits and must pass unchanged.
test.each([
  [round10, 1.255, -1, 1.3],
  [round10, 1.255, -2, 1.26],
  [round10, 1.005, -2, 1.01],
  [round10, 1234, 2, 1200],
  [round10, 1e-7, -2, 0],
  [floor10, -1.25, -1, -1.3],
  [ceil10, 1.21, -1, 1.3],
  [ceil10, 0.1 + 0.2, -1, 0.3],
  [floor10, 1.1 * 3, -1, 3.3],
  [trunc10, -1.29, -1, -1.2],
  [trunc10, 9007199254740991, -2, 9007199254740991],
])("rounds at a decimal position: %o(%d, %d)", (round, value, exponent, rounded) => {
  expect(round(value, exponent)).toBe(rounded);
});

test("a cookie comes back as it was set, and only what would break is encoded", () => {
  const page = { cookie: "" };
  vi.stubGlobal("document", page);
  const cookie = new Cookie();
  for (const value of ["plain text", '["a;b","50%"]', "line\nbreak", "ключ=значение"]) {
    cookie.set("a.b+", value);
    // The stub keeps the whole assignment, attributes included, so the test rebuilds what a
    // browser would list. The first entry differs from the name in the place of the dot and would
    // be found if the dot were a wildcard.
    page.cookie = `aXb+=wrong; ${page.cookie.replace("; path=/", "")}; other=1`;
    expect(cookie.get("a.b+")).toBe(value);
  }
  cookie.set("session=eve;max-age=9;x", "kept");
  expect(page.cookie).toMatch(/^session%3Deve%3Bmax-age%3D9%3Bx=kept;/);
  expect(cookie.get("session=eve;max-age=9;x")).toBe("kept");
  expect(cookie.get("missing")).toBeUndefined();
  // A cookie without an equals sign is not found, one with nothing after it is an empty text, and
  // a value may contain further equals signs. A lone percent sign is no valid escape, so that text
  // comes back as it stands.
  page.cookie = "partner; old=100% sure; partner[id]=a=b; partner[no]=";
  expect(cookie.get("old")).toBe("100% sure");
  expect(["partner", "partner[id]", "partner[no]"].map((name) => cookie.get(name))).toEqual([
    undefined,
    "a=b",
    "",
  ]);
});

test("a cookie's life is counted in days", () => {
  // The clock is fixed so that the expiry date can be compared as exact text.
  vi.useFakeTimers({ now: new Date("2026-02-27T10:00:00Z") });
  const page = { cookie: "" };
  vi.stubGlobal("document", page);
  new Cookie().set("id", "1,2", 1);
  expect(page.cookie).toBe("id=1,2; expires=Sat, 28 Feb 2026 10:00:00 GMT; path=/");
  new Cookie().set("id");
  expect(page.cookie).toBe("id=; path=/");
});

test("currency flags", () => {
  expect([
    CurrencyFlag.has(9, 8),
    CurrencyFlag.has(9, 2),
    CurrencyFlag.has(5, 0),
    CurrencyFlag.has(1, 3),
  ]).toEqual([true, false, true, false]);
  const tests = Object.entries(CurrencyFlag).flatMap(([name, test]) =>
    typeof test === "function" && name !== "has" ? [[name, test as (flags: number) => boolean] as const] : [],
  );
  // 131072 is 2 ** 17, so bits 0 and 17 are set and just these two tests may answer true.
  expect(tests.filter(([, test]) => test(1 + 131072)).map(([name]) => name)).toEqual([
    "active",
    "useAsDefault",
  ]);
});
