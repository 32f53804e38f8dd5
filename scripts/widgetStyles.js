/**
 * Lets the rules of widgets hold over those of the kit, whichever come first: the stylesheet of a component is
 * fetched when the component is first shown, often after that of the widget which changes its look.
 *
 * @type {import("postcss").Plugin}
 */
export const widgetStyles = {
  postcssPlugin: "widget-styles",
  Rule(rule) {
    const isOfWidget = /\/src\/(shell|widgets)\//.test(rule.source?.input.file ?? "");
    const isStep =
      rule.parent?.type === "atrule" && "name" in rule.parent && /keyframes$/.test(rule.parent.name);
    if (!isOfWidget || isStep) return;
    const selectors = rule.selectors.map((selector) => selector.replace(/^(?!:root)/, ":root "));
    if (selectors.join() !== rule.selectors.join()) rule.selectors = selectors;
  },
};
