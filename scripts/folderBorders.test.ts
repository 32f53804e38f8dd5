/*
 * Checks which paths a source file may use, one row per case: the file below src, its text, and
 * whether its path is refused.
 */
import { expect, test } from "vitest";
import { findCrossings } from "./folderBorders.js";

// Relative paths may only stay within the own folder or widget, so services may reach framework as
// "#framework/utils" but not as "../../framework/utils". Paths are normalised first:
// "#kit/../widgets/form" counts as src/widgets/form. The last row is no path, since a digit
// follows the dots.
test.each([
  ["widgets/cashier/index.ts", 'import { a } from "./tabs/history/View";', false],
  ["widgets/cashier/tabs/history/rows/Row.tsx", 'import { a } from "../../../models";', false],
  [
    "widgets/cashier/tabs/View.tsx",
    'import { a } from "../form/models"; import b from "#kit/Icon/Icon";',
    false,
  ],
  ["widgets/cashier/index.ts", 'import { a } from "../form/models";', true],
  ["widgets/cashier/index.ts", 'export * from "../cashier-lite";', true],
  ["widgets/cashier/tabs/history/View.tsx", 'const a = import("../../../form");', true],
  ["widgets/cashier/index.ts", 'import "./tabs/../../form/styles.css";', true],
  ["widgets/cashier/index.ts", 'import type { A } from "#widgets/form/models";', true],
  ["widgets/cashier/index.ts", 'import a from "#kit/../widgets/form";', true],
  ["widgets/cashier/index.ts", 'import a from "/src/widgets/form";', true],
  ["widgets/cashier/styles.css", ".a { background: url(../form/mark.svg) }", true],
  ["widgets/cashier/index.ts", 'import type { A } from "#launcher/names";', true],
  ["services/page/a.ts", 'import type { A } from "../../kit/Icon/Icon";', true],
  ["services/page/a.ts", 'import { a } from "../helper/texts"; import b from "#framework/utils";', false],
  ["services/page/a.ts", 'import { a } from "../../framework/utils";', true],
  ["kit/Icon/Icon.tsx", 'const a = () => import("#host/commandUrl");', true],
  ["kit/logic/mask.test.ts", 'const mask = "../../20..";', false],
])("in %s, %s is refused: %s", (file, text, isRefused) => {
  // Exactly one crossing is expected, so a refused text should hold a single forbidden path.
  expect(findCrossings(`src/${file}`, text)).toHaveLength(isRefused ? 1 : 0);
});
