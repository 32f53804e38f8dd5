/** @import { Plugin } from "vite" */
import { existsSync } from "node:fs";
import { fileURLToPath } from "node:url";
import { strengthen } from "./widgetStyles.js";

const product = fileURLToPath(new URL("../src/", import.meta.url));

/**
 * Builds the page with a skin: each file in the skin's folder takes the place of the one in `src` that has the same
 * path, and may import that one by its usual name. The skin's styles hold over all others. Of several skins each
 * stands on the next.
 *
 * @param {...(string | URL)} skins folders, each with a slash at its end
 * @returns {Plugin}
 */
export function skin(...skins) {
  const folders = skins.map((folder) => fileURLToPath(folder));
  const placeOf = (/** @type {string} */ file) => folders.findIndex((folder) => file.startsWith(folder));
  const styles = {
    postcssPlugin: "skin-styles",
    OnceExit: strengthen((file) => (placeOf(file) < 0 ? 0 : 3)),
  };
  return {
    name: "skin",
    enforce: "pre",
    config: () => ({ css: { postcss: { plugins: [styles] } } }),
    async resolveId(source, importer, options) {
      const below = importer ? folders.slice(placeOf(importer) + 1) : [];
      if (!below.length) return null;
      const { id } = (await this.resolve(source, importer, { ...options, skipSelf: true })) ?? {};
      if (!id?.startsWith(product)) return null;
      const path = id.slice(product.length);
      // A view's twin may do without JSX, and the other way round.
      const names = [path, path.replace(/\.tsx?$/, ".ts"), path.replace(/\.tsx?$/, ".tsx")];
      return below.flatMap((folder) => names.map((name) => folder + name)).find(existsSync) ?? null;
    },
  };
}
