/*
 * Checks which paths in a widget's file count as leaving its folder, with `src/widgets/cashier` as
 * the widget.
 */
import { expect, test } from "vitest";
import { findCrossings } from "./widgetBorders.js";

// The depth of the file decides, not the text of the path: `../form/models` in `tabs/View.tsx`
// leads to `cashier/form/models` and may stay, while in `index.ts` it leads to
// `widgets/form/models` and is refused.
test.each([
  ["index.ts", 'import { a } from "./tabs/history/View";', false],
  ["tabs/history/rows/Row.tsx", 'import { a } from "../../../models";', false],
  ["tabs/View.tsx", 'import { a } from "../form/models"; import b from "#kit/Icon/Icon";', false],
  ["index.ts", 'import { a } from "../form/models";', true],
  ["index.ts", 'export * from "../cashier-lite";', true],
  ["tabs/history/View.tsx", 'const a = import("../../../form");', true],
  ["index.ts", 'import "./tabs/../../form/styles.css";', true],
  ["index.ts", 'import type { A } from "#widgets/form/models";', true],
  ["index.ts", 'import a from "#kit/../widgets/form";', true],
  ["index.ts", 'import a from "/src/widgets/form";', true],
  ["styles.css", ".a { background: url(../form/mark.svg) }", true],
])("in the cashier's %s, %s is refused: %s", (file, text, isRefused) => {
  expect(findCrossings(`src/widgets/cashier/${file}`, text)).toHaveLength(isRefused ? 1 : 0);
});
