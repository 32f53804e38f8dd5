const SUFFIX = ".as-script.js";

/** The widgets' sheets, and those that the shell keeps for them; its own views' are part of the start. */
const SHEET_OF_WIDGETS = /\/src\/(widgets|shell(?!\/views))\//;

/**
 * Makes a widget one file: its stylesheet comes inside its script. Not for websites, which may forbid styles
 * that a script brings.
 *
 * @returns {import("vite").Plugin}
 */
export function stylesInScripts() {
  return {
    name: "styles-in-scripts",
    apply: "build",
    enforce: "pre",
    resolveId: {
      filter: { id: /\.css$/ },
      async handler(source, importer) {
        const sheet = await this.resolve(source, importer);
        return sheet && SHEET_OF_WIDGETS.test(sheet.id)
          ? { id: sheet.id + SUFFIX, moduleSideEffects: true }
          : sheet;
      },
    },
    load(id) {
      if (!id.endsWith(SUFFIX)) return null;
      return `import textContent from ${JSON.stringify(`${id.slice(0, -SUFFIX.length)}?inline`)};
        document.head.append(Object.assign(document.createElement("style"), { textContent }));`;
    },
  };
}
