import { resolve } from "node:path";
import { defineConfig, mergeConfig, type Plugin, runnerImport } from "vite";
import rootConfig from "../vite.config.ts";

const { module, dependencies } = await runnerImport<typeof import("./plugin.ts")>("./playground/plugin.ts");
const serverFiles = new Set(dependencies.map((file) => resolve(file)));

/** The web API runs inside the server, which therefore starts anew when a route changes. */
const restartWithApi: Plugin = {
  name: "restart-with-api",
  configureServer(server) {
    server.watcher.on("change", (file) => {
      if (serverFiles.has(file)) void server.restart();
    });
  },
};

export default mergeConfig(
  rootConfig,
  defineConfig({
    cacheDir: "node_modules/.vite/playground",
    plugins: [module.newPlayground(), restartWithApi],
  }),
);
