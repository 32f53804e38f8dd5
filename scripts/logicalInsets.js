/** Each property's side in a text that runs left to right, and in one that runs right to left. */
const sides = new Map([
  ["inset-inline-start", { ltr: "left", rtl: "right" }],
  ["inset-inline-end", { ltr: "right", rtl: "left" }],
]);

/**
 * Writes `inset-inline-start` and `inset-inline-end`, which Safari 14.0 lacks, as `left` and `right`, with a second
 * rule for right to left. The minifier would do that too, but with selectors that Chrome 87 can't read.
 *
 * @type {import("postcss").Plugin}
 */
export const logicalInsets = {
  postcssPlugin: "logical-insets",
  Once(sheet) {
    sheet.walkRules((rule) => {
      /** @type {Record<string, string>} */
      const mirrored = {};
      rule.walkDecls((declaration) => {
        const side = sides.get(declaration.prop);
        if (!side) return;
        declaration.prop = side.ltr;
        mirrored[side.ltr] ??= "auto";
        mirrored[side.rtl] = declaration.value;
      });
      const declarations = Object.entries(mirrored).map(([prop, value]) => ({
        prop,
        value,
        source: rule.source,
      }));
      if (declarations.length === 0) return;
      const selectors = rule.selectors.map((selector) => `[dir="rtl"] ${selector}`);
      rule
        .cloneAfter({ selectors })
        .removeAll()
        .append(...declarations);
    });
  },
};
