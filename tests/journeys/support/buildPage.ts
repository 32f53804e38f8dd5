import { execFileSync } from "node:child_process";

/** Builds the page for a platform into a folder of its own, and gives the folder. */
export function buildPage(platform: "qt" | "site"): string {
  const folder = `node_modules/.cache/page-${platform}`;
  const build = ["node_modules/vite/bin/vite.js", "build", "--logLevel", "warn"];
  execFileSync(process.execPath, [...build, "--outDir", folder, "--emptyOutDir"], {
    env: { ...process.env, NODE_ENV: "production", PLATFORM: platform },
  });
  return folder;
}
