import { readdirSync, readFileSync } from "node:fs";
import { posix } from "node:path";
import { fileURLToPath } from "node:url";

/** Every path in quotes or in `url()`, whoever takes it: an import, a mock, a glob or a stylesheet. */
const paths = /["'`(]((?:\.\.?\/|\/src\/|#widgets\/|#[\w-]+\/(?=[^"'`\s]*\.\.))[^"'`)\s]*)/g;

/**
 * The paths by which a widget's file leaves the widget's folder. Biome sees only a path's text, and "../a" is a
 * widget's own subfolder in one file and another widget in the next.
 *
 * @param {string} file from the project's folder: "src/widgets/<type>/…"
 * @param {string} text
 */
export function findCrossings(file, text) {
  const ownFolder = file.split("/", 3).join("/");
  const isInside = (/** @type {string} */ path) =>
    path.startsWith(".") && `${posix.join(posix.dirname(file), path)}/`.startsWith(`${ownFolder}/`);
  return [...text.matchAll(paths)].map(([, path = ""]) => path).filter((path) => !isInside(path));
}

if (process.argv[1] === fileURLToPath(import.meta.url)) {
  const files = readdirSync("src/widgets", { recursive: true, encoding: "utf8" })
    .filter((name) => /\.(tsx?|css)$/.test(name))
    .map((name) => `src/widgets/${name.replaceAll("\\", "/")}`);
  for (const file of files) {
    for (const path of findCrossings(file, readFileSync(file, "utf8"))) {
      console.error(
        `${file}: "${path}" leaves the widget. It knows no other one, and the rest by "#folder/…".`,
      );
      process.exitCode = 1;
    }
  }
}
