import { pathToFileURL } from "node:url";
import { mergeConfig } from "vite";
import { skin } from "../../scripts/skin.js";
import rootConfig from "../../vite.config.ts";

/** The page as it is shipped, but for this skin, and below it the operator's own that is to be tried. */
const folders = [new URL("./", import.meta.url)];
if (process.env.SKIN) folders.push(pathToFileURL(`${process.env.SKIN}/`));

export default mergeConfig(rootConfig, { plugins: [skin(...folders)] });
