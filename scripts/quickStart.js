/**
 * Lets the page stand sooner: the browser fetches what the start needs together with the page instead of after its
 * first script, and compiles these modules as a whole, beside the page, instead of function by function when each
 * is first called.
 *
 * @param {string[]} sources the modules of the start besides the page's own, by their source files
 * @returns {import("vite").Plugin}
 */
export function quickStart(sources) {
  /** @param {import("vite").Rolldown.OutputBundle} bundle */
  const findChunks = (bundle) => {
    const chunks = chunksOf(bundle);
    const wanted = chunks.filter(({ facadeModuleId }) =>
      sources.some((source) => facadeModuleId?.endsWith(`/${source}`)),
    );
    const names = new Set(wanted.flatMap(({ fileName, imports }) => [fileName, ...imports]));
    return chunks.filter(({ fileName }) => names.has(fileName));
  };

  return {
    name: "quick-start",
    transformIndexHtml: {
      order: "post",
      handler: (_html, { bundle = {} }) =>
        findChunks(bundle)
          .filter(({ isEntry }) => !isEntry)
          .flatMap(({ fileName, viteMetadata }) => [
            link(fileName, { rel: "modulepreload" }),
            ...[...(viteMetadata?.importedCss ?? [])].map((css) => link(css, { rel: "stylesheet" })),
          ]),
    },
    generateBundle: {
      order: "post",
      handler(_options, bundle) {
        // Browsers heed this comment only in a file's first line.
        for (const chunk of [...findChunks(bundle), ...findWidgets(bundle)])
          chunk.code = `//# allFunctionsCalledOnLoad\n${chunk.code}`;
      },
    },
  };
}

/** @param {import("vite").Rolldown.OutputBundle} bundle */
const chunksOf = (bundle) => Object.values(bundle).filter((file) => file.type === "chunk");

/** @param {import("vite").Rolldown.OutputBundle} bundle */
const findWidgets = (bundle) =>
  chunksOf(bundle).filter(({ facadeModuleId }) => facadeModuleId?.includes("/src/widgets/"));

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
