/** How many steps a folder's rules stand above those of the kit. */
const strengths = { shell: 1, widgets: 2 };

/**
 * Lets a widget's rules hold over the shell's, and both over the kit's, whichever come first: stylesheets are
 * fetched when they are first needed, in no order. Each step is one more `:root` before the selector, so a rule for
 * a class of the page's root element must begin with `html` or `:root`.
 *
 * @type {import("postcss").Plugin}
 */
export const widgetStyles = {
  postcssPlugin: "widget-styles",
  OnceExit(sheet) {
    sheet.walkRules((rule) => {
      const folder = /.*\/src\/(shell|widgets)\//.exec(rule.source?.input.file ?? "")?.[1];
      if (!folder || isStepOfAnimation(rule)) return;
      // For old web views nested rules are translated to :is(), which those lack as well.
      rule.walkRules((nested) => {
        throw nested.error("Chrome 87 can't read nested rules; write the whole selector.");
      });
      const root = ":root".repeat(strengths[/** @type {keyof typeof strengths} */ (folder)]);
      rule.selectors = rule.selectors.map((selector) => strengthen(selector, root));
    });
  },
};

/**
 * @param {string} selector
 * @param {string} root
 */
function strengthen(selector, root) {
  const namesRoot = /^(html|:root)(?![\w-])/i;
  return namesRoot.test(selector) ? selector.replace(namesRoot, `$1${root}`) : `${root} ${selector}`;
}

/** @param {import("postcss").Rule} rule */
function isStepOfAnimation({ parent }) {
  return parent?.type === "atrule" && "name" in parent && /keyframes$/.test(parent.name);
}
