/**
 * Has the browser fetch modules together with the page instead of after its first script. They are named by
 * their source files.
 *
 * @param {string[]} sources
 * @returns {import("vite").Plugin}
 */
export function preload(sources) {
  return {
    name: "preload",
    transformIndexHtml: {
      order: "post",
      handler(_html, { bundle = {} }) {
        const chunks = Object.values(bundle).filter((file) => file.type === "chunk");
        const wanted = chunks.filter(({ facadeModuleId }) =>
          sources.some((source) => facadeModuleId?.endsWith(`/${source}`)),
        );
        const names = new Set(wanted.flatMap(({ fileName, imports }) => [fileName, ...imports]));
        return chunks
          .filter(({ fileName, isEntry }) => names.has(fileName) && !isEntry)
          .flatMap(({ fileName, viteMetadata }) => [
            link(fileName, { rel: "modulepreload" }),
            ...[...(viteMetadata?.importedCss ?? [])].map((css) =>
              link(css, { rel: "preload", as: "style" }),
            ),
          ]);
      },
    },
  };
}

/**
 * @param {string} fileName
 * @param {Record<string, string>} attributes
 * @returns {import("vite").HtmlTagDescriptor}
 */
function link(fileName, attributes) {
  return {
    tag: "link",
    attrs: { ...attributes, crossorigin: true, href: `./${fileName}` },
    injectTo: "head",
  };
}
