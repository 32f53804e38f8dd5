/*
 * Sends sheets through Vite's CSS step with the plugin in place and compares the exact text that
 * comes out. Sheets are given as strings; the path below `/page/src/` decides how far their rules
 * are raised.
 */
import { preprocessCSS, resolveConfig } from "vite";
import { expect, test } from "vitest";
import { widgetStyles } from "./widgetStyles.js";

const config = await resolveConfig(
  { configFile: false, css: { postcss: { plugins: [widgetStyles] } } },
  "build",
);
const process = async (file: string, sheet: string) =>
  (await preprocessCSS(sheet, `/page/src/${file}`, config)).code;

// A selector that already names the root gets the steps joined to it: `.poker-widget .a` plus the
// kit's two makes three in a row. `.poker-widget-a` is another class, so the steps go before it.
// The folder right after `src` counts, so `widgets/cashier/shell` gets four steps, not the shell's
// three. `[dir]` takes the widget's root even in the shell, but with the shell's three steps.
test.each([
  ["kit/styles/base.css", ".a {}", ".a {}"],
  ["kit/Select/Select.css", ".a {}", ".poker-widget.poker-widget .a {}"],
  ["kit/base/focus.css", ".poker-widget .a {}", ".poker-widget.poker-widget.poker-widget .a {}"],
  ["kit/Checkbox/Checkbox.css", '[dir="rtl"] .a {}', '[dir="rtl"].poker-widget.poker-widget .a {}'],
  ["kit/Spinner/Spinner.css", ".poker-widget-a {}", ".poker-widget.poker-widget .poker-widget-a {}"],
  ["shell/form/fields.css", ".a, body .b {}", ":root:root:root .a, :root:root:root body .b {}"],
  [
    "shell/lists/ListRow.css",
    '[dir="rtl"] .a {}',
    '[dir="rtl"].poker-widget.poker-widget.poker-widget .a {}',
  ],
  ["widgets/form/styles.css", "@media print { .a {} }", "@media print { :root:root:root:root .a {} }"],
  ["widgets/cashier/shell/styles.css", ".a {}", ":root:root:root:root .a {}"],
  ["shell/views/root.css", "html .a, html.open {}", "html:root:root:root .a, html:root:root:root.open {}"],
  [
    "shell/views/root.css",
    ":root[dir] .a, html-note {}",
    ":root:root:root:root[dir] .a, :root:root:root html-note {}",
  ],
  ["widgets/form/styles.css", "@keyframes c { from {} }", "@keyframes c { from {} }"],
])("in %s, %j becomes %j", async (file, sheet, expected) => {
  expect(await process(file, sheet)).toBe(expected);
});

// The second sheet hides its nested rule in a media query, which must not get it past the check.
test.each([".a { .b {} }", ".a { @media print { &:hover {} } }"])("%j stops the build", async (sheet) => {
  await expect(process("widgets/form/styles.css", sheet)).rejects.toThrow("nested rules");
});
