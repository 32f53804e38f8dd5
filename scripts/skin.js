/** @import { Plugin } from "vite" */
import { existsSync, readdirSync, readFileSync } from "node:fs";
import { fileURLToPath } from "node:url";
import { normalizePath, transformWithOxc } from "vite";
import { SKIN_STRENGTH, strengthen } from "./widgetStyles.js";

const product = normalizePath(fileURLToPath(new URL("../src/", import.meta.url)));

/**
 * A view's twin may do without JSX, and the other way round.
 *
 * @param {string} path
 */
const namesakes = (path) => [path, path.replace(/\.tsx?$/, ".ts"), path.replace(/\.tsx?$/, ".tsx")];

/**
 * Builds the page with a skin: each file in the skin's folder takes the place of the one in `src` that has the same
 * path, and may import that one by its usual name. The skin's styles hold over all others. Of several skins each
 * stands on the next. A file that neither takes a place nor is imported stops the build: its path is wrong, or a newer
 * `src` has another.
 *
 * @param {...(string | URL)} skins folders, each with a slash at its end
 * @returns {Plugin[]}
 */
export function skin(...skins) {
  const folders = skins.map((folder) => normalizePath(fileURLToPath(folder)));
  const placeOf = (/** @type {string} */ file) => folders.findIndex((folder) => file.startsWith(folder));
  const styles = {
    postcssPlugin: "skin-styles",
    OnceExit: strengthen((file) => (placeOf(file) < 0 ? 0 : SKIN_STRENGTH)),
  };
  /** @type {Plugin} */
  const replacing = {
    name: "skin",
    enforce: "pre",
    config: () => ({ css: { postcss: { plugins: [styles] } } }),
    async resolveId(source, importer, options) {
      const below = importer ? folders.slice(placeOf(importer) + 1) : [];
      if (!below.length) return null;
      const { id } = (await this.resolve(source, importer, { ...options, skipSelf: true })) ?? {};
      if (!id?.startsWith(product)) return null;
      const path = id.slice(product.length);
      const names = namesakes(path);
      return below.flatMap((folder) => names.map((name) => folder + name)).find(existsSync) ?? null;
    },
  };
  /** @type {Plugin} */
  const checking = {
    name: "skin-files",
    apply: "build",
    async buildEnd(error) {
      if (error) return;
      const used = new Set(this.getModuleIds());
      const misplaced = [];
      for (const file of folders.flatMap(findUnpaired)) {
        if (!used.has(file) && (await hasCode(file))) misplaced.push(file);
      }
      if (misplaced.length)
        this.error(
          `Nothing in src has the path of these files, and nothing imports them:\n${misplaced.join("\n")}`,
        );
    },
  };
  return [replacing, checking];
}

/**
 * The skin's scripts without a namesake in `src`. Folders that `src` doesn't have are the skin's own business.
 *
 * @param {string} folder
 */
function findUnpaired(folder) {
  return readdirSync(folder, { recursive: true, encoding: "utf8" })
    .map(normalizePath)
    .filter((path) => /\.tsx?$/.test(path) && !/(\.test\.tsx?|\.d\.ts|^vite\.config\.ts)$/.test(path))
    .filter((path) => !path.includes("/") || existsSync(product + path.split("/")[0]))
    .filter((path) => !namesakes(product + path).some(existsSync))
    .map((path) => folder + path)
    .sort();
}

/**
 * Imports of mere types leave no trace in the build.
 *
 * @param {string} file
 */
async function hasCode(file) {
  const { code } = await transformWithOxc(readFileSync(file, "utf8"), file);
  return code.replace(/export \{\s*\};?/, "").trim() !== "";
}
