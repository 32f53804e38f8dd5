/*
 * Runs small stylesheets through Vite's CSS pipeline with the plugin and compares the exact text
 * that comes out.
 */
import { preprocessCSS, resolveConfig } from "vite";
import { expect, test } from "vitest";
import { logicalInsets } from "./logicalInsets.js";

const config = await resolveConfig(
  { configFile: false, css: { postcss: { plugins: [logicalInsets] } } },
  "build",
);

// "auto" resets a side only if nothing else sets it: with both insets given, the mirrored rule
// simply swaps 1px and 2px.
test.each([
  [".a{top:0}", ".a{top:0}"],
  [
    ".a,.b{top:0;inset-inline-end:1px}",
    '.a,.b{top:0;right:1px}[dir="rtl"] .a,[dir="rtl"] .b{right:auto;left:1px}',
  ],
  [
    "@media print{.a{inset-inline-start:1px;inset-inline-end:2px}}",
    '@media print{.a{left:1px;right:2px}[dir="rtl"] .a{left:2px;right:1px}}',
  ],
])("%j becomes %j", async (sheet, expected) => {
  expect((await preprocessCSS(sheet, "/page/src/kit/a.css", config)).code).toBe(expected);
});
