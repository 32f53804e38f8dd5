import { execFile } from "node:child_process";
import { mkdtemp, rm } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { promisify } from "node:util";
import type { TestProject } from "vitest/node";

export type Platform = "qt" | "site";

declare module "vitest" {
  interface ProvidedContext {
    /** The folders of the built pages. */
    pages: Record<Platform, string>;
  }
}

/** Builds the page with a skin, the playground's unless told otherwise, into a new folder, which the caller removes. */
export async function buildSkinnedPage(platform: Platform, skin = "playground/skin"): Promise<string> {
  const folder = await mkdtemp(join(tmpdir(), `widgets-${platform}-`));
  const build = ["node_modules/vite/bin/vite.js", "build", "--config", `${skin}/vite.config.ts`];
  // Builds into folders of their own can run side by side.
  const options = ["--bypass-lock", "--outDir", folder, "--emptyOutDir", "--logLevel", "error"];
  await promisify(execFile)(process.execPath, [...build, ...options], {
    env: { ...process.env, NODE_ENV: "production", PLATFORM: platform },
  });
  return folder;
}

/** Once for all journeys of a run. */
export async function setup(project: TestProject) {
  const [qt, site] = await Promise.all([buildSkinnedPage("qt"), buildSkinnedPage("site")]);
  project.provide("pages", { qt, site });
  return async () => {
    for (const folder of [qt, site]) await rm(folder, { recursive: true });
  };
}
