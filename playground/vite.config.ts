import { defineConfig, mergeConfig, runnerImport } from "vite";
import rootConfig from "../vite.config.ts";

const { module } = await runnerImport<typeof import("./plugin.ts")>("./playground/plugin.ts");

export default mergeConfig(rootConfig, defineConfig({ plugins: [module.newPlayground()] }));
