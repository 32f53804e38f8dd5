/** @import { Root } from "postcss" */

/**
 * Lets a sheet's rules hold over those of weaker ones, whichever come first: stylesheets are fetched when they are
 * first needed, in no order. Each step is one more `:root` before the selector, so a rule for a class of the page's
 * root element must begin with `html` or `:root`.
 *
 * @param {(file: string) => number} stepsOf how many steps the file's rules stand above those of the kit
 */
export const strengthen = (stepsOf) => (/** @type {Root} */ sheet) =>
  sheet.walkRules((rule) => {
    const steps = stepsOf(rule.source?.input.file ?? "");
    if (!steps || isStepOfAnimation(rule)) return;
    // For old web views nested rules are translated to :is(), which those lack as well.
    rule.walkRules((nested) => {
      throw nested.error("Chrome 87 can't read nested rules; write the whole selector.");
    });
    rule.selectors = rule.selectors.map((selector) => raise(selector, ":root".repeat(steps)));
  });

const strengths = new Map([
  ["shell", 1],
  ["widgets", 2],
]);

/**
 * A widget's rules hold over the shell's, and both over the kit's.
 *
 * @type {import("postcss").Plugin}
 */
export const widgetStyles = {
  postcssPlugin: "widget-styles",
  OnceExit: strengthen((file) => strengths.get(/.*\/src\/(shell|widgets)\//.exec(file)?.[1] ?? "") ?? 0),
};

/**
 * @param {string} selector
 * @param {string} root
 */
function raise(selector, root) {
  const namesRoot = /^(html|:root)(?![\w-])/i;
  return namesRoot.test(selector) ? selector.replace(namesRoot, `$1${root}`) : `${root} ${selector}`;
}

/** @param {import("postcss").Rule} rule */
function isStepOfAnimation({ parent }) {
  return parent?.type === "atrule" && "name" in parent && /keyframes$/.test(parent.name);
}
