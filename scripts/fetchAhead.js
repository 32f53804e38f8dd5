/** @import { Plugin, Rolldown } from "vite" */
import { existsSync, readFileSync } from "node:fs";

const WIDGET_MODULE = /.*\/src\/widgets\/([^/]+)\/index\.ts$/;

/**
 * Lets the page ask for all scripts and styles of its start at once: those of every start, those of the widget that
 * its address names, and those that the widget lists in its `firstScreen.json`. They are only fetched; those of the
 * list run when the widget's module does, before its first screen is drawn.
 *
 * @param {string[]} everyStart the source files of the modules that every start imports
 * @returns {Plugin}
 */
export function fetchAhead(everyStart) {
  /** @type {Map<string, string[]>} */
  let firstScreens;

  return {
    name: "fetch-ahead",
    apply: "build",
    // A web view that can't fetch modules ahead fetches them as plain scripts.
    config: () => ({ build: { modulePreload: { polyfill: false } } }),
    transform: {
      filter: { id: WIDGET_MODULE },
      async handler(code, widget) {
        const exported = await findExports(this, widget);
        if (!exported.length) return;
        const list = `"${widget.replace(WIDGET_MODULE, "$1")}", ${JSON.stringify(exported)}`;
        const call = `import { runAhead } from "#kit/base/lazyView"; runAhead(${list});`;
        return { code: `${code}\n${call}`, map: null };
      },
    },
    async buildEnd(error) {
      if (!error) firstScreens = await readFirstScreens(this);
    },
    generateBundle: {
      // By then it is settled which styles are files.
      order: "post",
      handler(_options, bundle) {
        const page = /** @type {Rolldown.OutputAsset} */ (bundle["index.html"]);
        const html = String(page.source);
        const start = findFiles(bundle, (id) => everyStart.some((source) => id.endsWith(source)));
        const isNew = (/** @type {string} */ file) => !html.includes(file);
        const widgets = [...firstScreens.keys()].map((widget) => {
          const modules = new Set([widget]);
          for (const id of modules) for (const needed of firstScreens.get(id) ?? []) modules.add(needed);
          const files = findFiles(bundle, (id) => modules.has(id)).filter(
            (file) => isNew(file) && !start.includes(file),
          );
          return [widget.replace(WIDGET_MODULE, "$1"), files];
        });
        const lists = JSON.stringify([start.filter(isNew), widgets]);
        const script = `<script>(${askForFiles})(...${lists})</script>`;
        // Behind a stylesheet the script would wait for it.
        page.source = html.replace('<script type="module"', (tag) => `${script}\n    ${tag}`);
      },
    },
  };
}

/**
 * Runs in the page.
 *
 * @param {string[]} start
 * @param {[type: string, files: string[]][]} widgets
 */
function askForFiles(start, widgets) {
  const type = new URLSearchParams(location.search).get("widgetType") ?? "";
  for (const href of start.concat(new Map(widgets).get(type) ?? [])) {
    const link = document.createElement("link");
    const as = href.endsWith(".css") ? "style" : "script";
    const rel = as === "script" && link.relList.supports("modulepreload") ? "modulepreload" : "preload";
    document.head.append(Object.assign(link, { rel, as, href, crossOrigin: "" }));
  }
}

/**
 * The modules that the widget's first screen imports later.
 *
 * @param {Rolldown.PluginContext} graph
 * @param {string} widget
 * @returns {Promise<string[]>}
 */
async function readFirstScreen(graph, widget) {
  const list = widget.replace(/index\.ts$/, "firstScreen.json");
  /** @type {string[]} */
  const sources = existsSync(list) ? JSON.parse(readFileSync(list, "utf8")) : [];
  const modules = sources.map(async (source) => {
    const module = await graph.resolve(source, widget);
    return module?.id ?? graph.error(`${list}: there is no "${source}"`);
  });
  return Promise.all(modules);
}

/**
 * What the modules of the widget's first screen export. An embedded widget sees to its own.
 *
 * @param {Rolldown.TransformPluginContext} graph
 * @param {string} widget
 */
async function findExports(graph, widget) {
  const modules = (await readFirstScreen(graph, widget)).filter((id) => !WIDGET_MODULE.test(id));
  const loaded = await Promise.all(modules.map((id) => graph.load({ id })));
  return loaded.flatMap(({ exports }) => exports);
}

/**
 * Each widget's module, with those of its first screen.
 *
 * @param {Rolldown.PluginContext} graph
 */
async function readFirstScreens(graph) {
  /** @type {Map<string, string[]>} */
  const firstScreens = new Map();
  for (const widget of [...graph.getModuleIds()].filter((id) => WIDGET_MODULE.test(id)).sort()) {
    firstScreens.set(widget, await readFirstScreen(graph, widget));
  }
  return firstScreens;
}

/**
 * The scripts that hold the wanted modules, all that these import at any depth, and the styles of them all.
 *
 * @param {Rolldown.OutputBundle} bundle
 * @param {(id: string) => boolean} isWanted
 */
function findFiles(bundle, isWanted) {
  const chunks = Object.values(bundle).filter((file) => file.type === "chunk");
  const wanted = chunks.filter(({ moduleIds, facadeModuleId }) =>
    [...moduleIds, facadeModuleId ?? ""].some(isWanted),
  );
  const names = new Set(wanted.map(({ fileName }) => fileName));
  for (const name of names) {
    const chunk = chunks.find(({ fileName }) => fileName === name);
    for (const needed of [...(chunk?.imports ?? []), ...(chunk?.viteMetadata?.importedCss ?? [])])
      names.add(needed);
  }
  return [...names];
}
