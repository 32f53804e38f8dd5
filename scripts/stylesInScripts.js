const SUFFIX = ".as-script.js";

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
        return sheet?.id.includes("/src/widgets/")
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
