import { mergeConfig } from "vite";
import rootConfig from "../../vite.config.ts";
import { playgroundSkin } from "./plugin.ts";

/** The page as it is shipped, but for the skin. */
export default mergeConfig(rootConfig, { plugins: [playgroundSkin] });
