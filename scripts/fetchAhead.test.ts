/*
 * Builds a tiny project with the plugin and runs the script that it puts into the page, to see
 * which files that asks for. The project is written to a temporary folder, the bundle stays in
 * memory, and the script runs against a fake document that records its links.
 */
import { mkdirSync, mkdtempSync, realpathSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { dirname, join } from "node:path";
import { runInNewContext } from "node:vm";
import { build, type Rolldown } from "vite";
import { expect, onTestFinished, test } from "vitest";
import { fetchAhead } from "./fetchAhead.js";

/**
 * Form and promo share a module, form lists a kit module with a stylesheet, and signup lists form,
 * so one first screen leads to another.
 */
const sources = {
  "package.json": '{ "imports": { "#*": "./src/*" } }',
  "src/kit/base/lazyView.ts": "export const runAhead = () => {};",
  "index.html": '<script type="module" src="/src/main.ts"></script>',
  "src/main.ts": 'window.modules = import.meta.glob(["./core.ts", "./kit/*.ts", "./widgets/*/index.ts"]);',
  "src/core.ts": "export default 1;",
  "src/shared.ts": "export const list = [];",
  "src/kit/select.ts": 'import "./select.css"; export default 2;',
  "src/kit/select.css": "select { color: red }",
  "src/kit/table.ts": "export default 3;",
  "src/widgets/form/index.ts": 'import { list } from "../../shared"; export default () => list;',
  "src/widgets/form/firstScreen.json": '["../../kit/select"]',
  "src/widgets/promo/index.ts": 'import { list } from "../../shared"; export default () => list.length;',
  "src/widgets/signup/index.ts": 'export default () => import("../../kit/table");',
  "src/widgets/signup/firstScreen.json": '["../form/index"]',
};

async function buildPage(files: Record<string, string>): Promise<string> {
  // The real path keeps the root equal to the module ids where the temporary folder is a symbolic
  // link.
  const root = realpathSync(mkdtempSync(join(tmpdir(), "fetch-ahead-")));
  // Registered before anything is written, so the folder also goes when the build fails.
  onTestFinished(() => rmSync(root, { recursive: true }));
  for (const [path, text] of Object.entries(files)) {
    mkdirSync(dirname(join(root, path)), { recursive: true });
    writeFileSync(join(root, path), text);
  }
  const { output } = (await build({
    root,
    configFile: false,
    logLevel: "silent",
    plugins: [fetchAhead(["/src/core.ts"])],
    build: { write: false },
  })) as Rolldown.RolldownOutput;
  return String((output.find(({ fileName }) => fileName === "index.html") as Rolldown.OutputAsset).source);
}

/** What the page's script asks for, as "how file". */
function askedFor(page: string, widgetType: string, knowsModules = true): string[] {
  const links: { rel: string; href: string }[] = [];
  // The pattern needs a script tag without attributes, which passes over the page's module script.
  runInNewContext(/<script>(.*?)<\/script>/s.exec(page)![1]!, {
    URLSearchParams,
    location: { search: `?widgetType=${widgetType}` },
    document: {
      // The script assigns rel and href to this object, and append pushes it into the list.
      createElement: () => ({ relList: { supports: () => knowsModules } }),
      head: { append: links.push.bind(links) },
    },
  });
  // Drops folder and hash, so "assets/form-Ab12.js" becomes "form.js". Sorting makes the order of
  // the requests irrelevant.
  return links.map(({ rel, href }) => `${rel} ${href.replace(/^assets\/(\w+)-[\w-]+/, "$1")}`).sort();
}

test("the page asks for its widget's files, with those of the first screen and of what that embeds", async () => {
  const page = await buildPage(sources);
  // Signup leads to form, and form to select with its stylesheet. Table is absent, because signup
  // imports it only on demand and doesn't list it.
  expect(askedFor(page, "signup")).toEqual([
    "modulepreload core.js",
    "modulepreload form.js",
    "modulepreload select.js",
    "modulepreload shared.js",
    "modulepreload signup.js",
    "preload select.css",
  ]);
  // Without support for modulepreload, scripts fall back to preload.
  expect(askedFor(page, "promo", false)).toEqual([
    "preload core.js",
    "preload promo.js",
    "preload shared.js",
  ]);
  // A plain object would find an inherited "constructor"; the lookup must yield nothing but the
  // start's files.
  expect(askedFor(page, "constructor")).toEqual(["modulepreload core.js"]);
});

test("a first screen that lists what isn't there fails the build", async () => {
  const files = { ...sources, "src/widgets/promo/firstScreen.json": '["./Gone"]' };
  await expect(buildPage(files)).rejects.toThrow('there is no "./Gone"');
});
