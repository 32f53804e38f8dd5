import { preprocessCSS, resolveConfig } from "vite";
import { expect, test } from "vitest";
import { widgetStyles } from "./widgetStyles.js";

test("a widget's rules are stronger than the kit's, steps of animations stay as they are", async () => {
  const css = { postcss: { plugins: [widgetStyles] } };
  const config = await resolveConfig({ configFile: false, css }, "build");
  const process = async (file: string) => {
    const { code } = await preprocessCSS(".a, :root .b {} @keyframes c { from {} }", file, config);
    return code;
  };
  expect(await process("/page/src/kit/Select/Select.css")).toContain(".a, :root .b {}");
  expect(await process("/page/src/widgets/form/styles.css")).toBe(
    ":root .a, :root .b {} @keyframes c { from {} }",
  );
});
