/*
 * Builds with the root configuration plus the skin plugin for this folder.
 */
import { mergeConfig } from "vite";
import { skin } from "../../scripts/skin.js";
import rootConfig from "../../vite.config.ts";

export default mergeConfig(rootConfig, { plugins: [skin(new URL("./", import.meta.url))] });
