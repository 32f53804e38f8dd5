import { resolve } from "node:path";
import { defineConfig, mergeConfig, type Plugin, runnerImport } from "vite";
import skinnedConfig from "./skin/vite.config.ts";

const { module, dependencies } = await runnerImport<typeof import("./plugin.ts")>("./playground/plugin.ts");
const serverFiles = new Set(dependencies.map((file) => resolve(file)));

/** The web API runs inside the server, which therefore starts anew when a route changes. */
const restartWithApi: Plugin = {
  name: "restart-with-api",
  configureServer(server) {
    server.watcher.on("change", (file) => {
      if (serverFiles.has(file)) void server.restart();
    });
    server.watcher.on("add", (file) => {
      if (file.startsWith(resolve("playground/outside"))) void server.restart();
    });
  },
};

export default mergeConfig(
  skinnedConfig,
  defineConfig({
    // Both names of this address reach it: one for the widgets, one for outside pages.
    server: { host: "127.0.0.1" },
    cacheDir: "node_modules/.vite/playground",
    plugins: [module.newPlayground(), restartWithApi],
  }),
);
