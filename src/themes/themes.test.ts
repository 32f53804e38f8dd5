/*
 * Holds the style tables of three themes to agreed checksums, then shows on small inputs how rows
 * merge into a table and how a style key is taken apart. A checksum tells that something in a
 * table differs but not what, so the merging test is the place to look for the rules.
 */
import { createHash } from "node:crypto";
import { expect, test } from "vitest";
import * as black from "./black/index";
import * as blue from "./blue/index";
import * as blueWhite from "./blue-white/index";
import { composeStyleTable, type StyleTable } from "./styleTable";

/** Of the whole table, whatever the order of its keys. */
function checksum(table: StyleTable) {
  // JSON.stringify calls this for the root and then for whatever it returned, so nested objects
  // are sorted too. Null passes through unchanged.
  const sorted = (_key: string, value: unknown) =>
    value && typeof value === "object" ? Object.fromEntries(Object.entries(value).sort()) : value;
  return createHash("sha256").update(JSON.stringify(table, sorted)).digest("hex").slice(0, 12);
}

// Blue and blue-white expect the same sums, so a change to just one of them fails here.
test.each([
  ["black phone", black.phone, "c2a6d9381806"],
  ["black tablet", black.tablet, "eaf6b6decda2"],
  ["blue phone", blue.phone, "e2341060884b"],
  ["blue tablet", blue.tablet, "2abf0050fab3"],
  ["blue-white phone", blueWhite.phone, "e2341060884b"],
  ["blue-white tablet", blueWhite.tablet, "2abf0050fab3"],
])("the short rows of the %s theme still give the whole agreed table", (_name, Entry, expected) => {
  expect(checksum(new Entry().getData())).toBe(expected);
});

test("rows add up from general to special, and an alias follows its dark style", () => {
  const table = composeStyleTable(
    {
      "INPUT SELECT": {
        "default small | dark blue* red": { "icon label": ["=/flat", { useText: false }] },
        "small | all": { icon: { variant: "=" } },
        "all | red": { icon: null },
      },
    },
    { SELECT: { "default | dark": { icon: "green/text" } }, TABLE: { "default | blue*": { page: "dark" } } },
  );
  const { styles, extS } = table.SELECT!;
  expect(styles.v_default_c_dark).toEqual({
    icon: { color: "green", variant: "text", useText: false },
    label: { color: "dark", variant: "flat", useText: false },
  });
  // The star makes blue take over dark's finished style, even the green icon that a later table
  // wrote for dark alone.
  expect(styles.v_default_c_blue).toEqual(styles.v_default_c_dark);
  expect(extS.v_default_c_blue).toBe("v_default_c_dark");
  // "=" had set the variant to "small"; null from the later row clears colour and variant but
  // leaves useText.
  expect(styles.v_small_c_red!.icon).toEqual({ color: null, variant: null, useText: false });
  expect(table.INPUT!.styles.v_default_c_dark!.icon).toMatchObject({ color: "dark", variant: "flat" });
  expect(table.TABLE!.styles).toEqual({ v_default_c_blue: { page: { color: "dark" } } });
});

// A word ends at an underscore, one character and another underscore, or at the end. So
// "success_secondary_blue" stays whole, while "_b_" cuts "a_b" down to "a".
test.each([
  ["v_small_flat_c_dark", "small_flat", "dark"],
  ["v_default_c_success_secondary_blue", "default", "success_secondary_blue"],
  ["c_dark_v_small", "small", "dark"],
  ["v_default_c_", "default", null],
  ["v_default", "default", null],
  ["v__c_dark", null, "dark"],
  ["v_a_b_c_dark", "a", "dark"],
])("reads the words of the style key %s", (key, variant, color) => {
  const entry = new blue.tablet();
  expect(entry.findVariant(key)).toBe(variant);
  expect(entry.findColor(key)).toBe(color);
});
