/*
 * Loads a TypeScript module through Vite, so plain Node can run it.
 */
import { runnerImport } from "vite";

/** @type {{ module: typeof import("../tests/journeys/support/screenshot.ts") }} */
const { module } = await runnerImport("./tests/journeys/support/screenshot.ts");
await module.takeScreenshots(process.argv.slice(2));
