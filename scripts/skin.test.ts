/*
 * Builds a small page with a skin in a temporary folder, first with files that all have a reason
 * to be there, then with two that have none. Vite's real `build` runs without writing its output,
 * and the test reads that output or the error.
 */
import { mkdir, mkdtemp, rm, writeFile } from "node:fs/promises";
import { tmpdir } from "node:os";
import { dirname, join } from "node:path";
import { build, normalizePath } from "vite";
import { expect, test } from "vitest";
import { skin } from "./skin.js";

test("a skin's file that takes no place and is imported by nothing stops the build", async () => {
  const folder = await mkdtemp(join(tmpdir(), "skin-"));
  // The page imports `PlatformType` from `src`, so "ours" reaches the output only if the skin's
  // file takes its place. The other files are each spared for another reason: `names` is imported,
  // `types` holds no code, the test and the config are left out by name, and `tools` is the skin's
  // own folder.
  const files = {
    "page.ts": `import { SITE } from "${normalizePath(process.cwd())}/src/registry/codes/PlatformType"; console.log(SITE);`,
    "skin/vite.config.ts": "export default {};",
    "skin/registry/codes/PlatformType.ts": `import { site, type Name } from "./names"; export const SITE: Name = site;`,
    "skin/registry/codes/names.ts": `export type { Name } from "./types"; export const site = "ours";`,
    "skin/registry/codes/types.ts": "export type Name = string;",
    "skin/registry/codes/names.test.ts": "throw new Error();",
    "skin/tools/upload.ts": "console.log(1);",
  };
  const write = async (path: string, text: string) => {
    await mkdir(dirname(join(folder, path)), { recursive: true });
    await writeFile(join(folder, path), text);
  };
  const buildPage = () =>
    build({
      configFile: false,
      logLevel: "silent",
      plugins: [skin(`file://${folder}/skin/`)],
      build: { write: false, rolldownOptions: { input: join(folder, "page.ts") } },
    });
  for (const [path, text] of Object.entries(files)) await write(path, text);
  expect(JSON.stringify(await buildPage())).toContain("ours");

  // Both lie under `widgets`, which `src` has too, so they are checked, and both export a class,
  // so they don't pass as mere types.
  await write("skin/widgets/change-phone/Veiw.tsx", "export class View {}");
  await write("skin/widgets/moved/View.tsx", "export class View {}");
  // The order is certain because the check sorts the paths within a skin.
  await expect(buildPage()).rejects.toThrow(/change-phone\/Veiw\.tsx\n.*moved\/View\.tsx$/m);
  await rm(folder, { recursive: true });
});
