import { resolve } from "node:path";
import type { Plugin } from "vite";

/** Starts the page with the playground's skin in place of the operator's. */
export const playgroundSkin: Plugin = {
  name: "playground-skin",
  enforce: "pre",
  resolveId(source, importer) {
    const isLauncher = source === "#launcher/QZPokerWidgetLauncher" && importer?.endsWith("/src/main.ts");
    return isLauncher ? resolve("playground/skin/PlaygroundLauncher.tsx") : null;
  },
};
