import { readdirSync, readFileSync } from "node:fs";
import { posix } from "node:path";
import { fileURLToPath } from "node:url";

/** Each folder knows itself and those of the rows above its own; of the widgets, each knows itself alone. */
const order = [
  ["registry"],
  ["framework"],
  ["services"],
  ["web-api", "host", "kit"],
  ["shell"],
  ["widgets", "themes"],
];

/** Every path in quotes or in `url()`, whoever takes it: an import, a mock, a glob or a stylesheet. */
const paths = /["'`(]((?:(?:\.\.?\/)+[a-z*{$]|\/src\/|#[\w-]+\/)[^"'`)\s]*)/gi;

/**
 * The paths by which a file reaches what its folder may not know. Biome sees only a path's text, and "../a" is another
 * folder in each file.
 *
 * @param {string} file from the project's folder: "src/kit/…"
 * @param {string} text
 */
export function findCrossings(file, text) {
  const [, folder = "", widget] = file.split("/");
  const own = folder === "widgets" ? `widgets/${widget}` : folder;
  const row = order.findIndex((folders) => folders.includes(folder));
  const isKnown = (/** @type {string} */ path) => {
    const isRelative = path.startsWith(".");
    const target = isRelative ? `${posix.dirname(file)}/${path}` : path.replace("#", "src/");
    const known = isRelative ? [own] : [own, ...order.slice(0, row).flat()];
    return known.some((name) => `${posix.normalize(target)}/`.startsWith(`src/${name}/`));
  };
  return [...text.matchAll(paths)].map(([, path = ""]) => path).filter((path) => !isKnown(path));
}

if (process.argv[1] === fileURLToPath(import.meta.url)) {
  const files = order.flat().flatMap((folder) =>
    readdirSync(`src/${folder}`, { recursive: true, encoding: "utf8" })
      .filter((name) => /\.(tsx?|css)$/.test(name))
      .map((name) => `src/${folder}/${name.replaceAll("\\", "/")}`),
  );
  for (const file of files) {
    for (const path of findCrossings(file, readFileSync(file, "utf8"))) {
      console.error(
        `${file} may not know "${path}": the README has the order of the folders, and "#folder/…" leads to them.`,
      );
      process.exitCode = 1;
    }
  }
}
