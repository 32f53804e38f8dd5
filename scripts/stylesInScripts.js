/** A picture or a font of its own is found from the address of its sheet. */
const NAMES_A_FILE = /url\((?!["']?data:)/;

/**
 * Lets the styles of a widget or a component come inside its script; only the page's own sheet stays a file.
 * Not for websites, which may forbid styles that a script brings.
 *
 * @returns {import("vite").Plugin}
 */
export function stylesInScripts() {
  return {
    name: "styles-in-scripts",
    apply: "build",
    enforce: "post",
    generateBundle(_options, bundle) {
      const chunks = Object.values(bundle).filter((file) => file.type === "chunk");
      const moved = new Set();
      for (const chunk of chunks.filter(({ isEntry }) => !isEntry)) {
        const sheets = chunk.viteMetadata?.importedCss ?? new Set();
        const styles = [...sheets].map((name) => readSheet(bundle[name])).join("");
        if (!styles || NAMES_A_FILE.test(styles)) continue;
        chunk.code += `\ndocument.head.appendChild(document.createElement("style")).textContent=${JSON.stringify(styles)}`;
        for (const name of sheets) moved.add(name);
        sheets.clear();
      }
      for (const { viteMetadata } of chunks)
        for (const name of viteMetadata?.importedCss ?? []) moved.delete(name);
      for (const name of moved) delete bundle[name];
    },
  };
}

/** @param {import("vite").Rolldown.OutputBundle[string] | undefined} file */
const readSheet = (file) => (file?.type === "asset" ? String(file.source).trim() : "");
