/** @import { Root } from "postcss" */
import { normalizePath } from "vite";

/** Where the rules of shell, widgets and skins count from, and how these name it. */
const page = { root: ":root", names: /^(html|:root)(?![\w-])/i };

/** Where those of the kit do: what a website has of the same name stays as it is. */
const widget = { root: ".poker-widget", names: /^(\.poker-widget|\[dir=[^\]]+\])(?![\w-])/ };

/**
 * Lets a sheet's rules hold over those of weaker ones, whichever come first: stylesheets are fetched when they are
 * first needed, in no order. Each step is one more `:root` before the selector, so a rule for a class of the page's
 * root element must begin with `html` or `:root`.
 *
 * @param {(file: string) => number} stepsOf how many steps the file's rules are raised
 */
export const strengthen =
  (stepsOf, place = page) =>
  (/** @type {Root} */ sheet) =>
    sheet.walkRules((rule) => {
      const steps = stepsOf(normalizePath(rule.source?.input.file ?? ""));
      if (!steps || isStepOfAnimation(rule)) return;
      // For old web views nested rules are translated to :is(), which those lack as well.
      rule.walkRules((nested) => {
        throw nested.error("Chrome 87 can't read nested rules; write the whole selector.");
      });
      rule.selectors = rule.selectors.map((selector) => {
        // A text runs as the widget's language does, whichever way the page around it runs.
        const { root, names } = selector.startsWith("[dir=") ? widget : place;
        const raised = root.repeat(steps);
        return names.test(selector) ? selector.replace(names, `$1${raised}`) : `${raised} ${selector}`;
      });
    });

/** Two steps hold over a website's `input:focus`. */
const strengths = new Map([
  ["kit", 2],
  ["framework", 2],
  ["shell", 3],
  ["widgets", 4],
]);

/** A skin's rules hold over all others. */
export const SKIN_STRENGTH = 5;

/**
 * `kit/styles` has what all elements start from. It stays weak, and so yields to what an outside script brings along.
 *
 * @param {string[]} folders of `src`
 */
const strengthOf = (folders) => (/** @type {string} */ file) => {
  const [, folder = "", subfolder] = /.*\/src\/(\w+)\/(\w+)/.exec(file) ?? [];
  return folders.includes(folder) && subfolder !== "styles" ? (strengths.get(folder) ?? 0) : 0;
};

const strengthenKit = strengthen(strengthOf(["kit", "framework"]), widget);
const strengthenWidgets = strengthen(strengthOf(["shell", "widgets"]));

/**
 * A widget's rules hold over the shell's, and both over the kit's.
 *
 * @type {import("postcss").Plugin}
 */
export const widgetStyles = {
  postcssPlugin: "widget-styles",
  OnceExit(sheet) {
    strengthenKit(sheet);
    strengthenWidgets(sheet);
  },
};

/** @param {import("postcss").Rule} rule */
function isStepOfAnimation({ parent }) {
  return parent?.type === "atrule" && "name" in parent && /keyframes$/.test(parent.name);
}
