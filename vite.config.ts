/*
 * Configures the build of the widget page and the three groups of tests that run against its code.
 * `PLATFORM` is read first and decides the starting theme, the modules to load early and whether
 * styles go into the scripts. The version and the commit are read while the configuration loads
 * and are put into the code as constants. The test groups inherit these settings and share one
 * limit for polling, which is also provided to the setup file that changes `vi.waitFor`.
 */
import { execFileSync } from "node:child_process";
import { fileURLToPath } from "node:url";
import { playwright } from "@vitest/browser-playwright";
import { defineConfig } from "vitest/config";
import packageJson from "./package.json" with { type: "json" };
import { launchOptions } from "./scripts/chromium.js";
import { fetchAhead } from "./scripts/fetchAhead.js";
import { logicalInsets } from "./scripts/logicalInsets.js";
import { quickStart } from "./scripts/quickStart.js";
import { stylesInScripts } from "./scripts/stylesInScripts.js";
import { widgetStyles } from "./scripts/widgetStyles.js";
import { LongestFirst } from "./tests/LongestFirst.ts";
import { PATIENCE, TIME_LIMIT } from "./tests/patience.ts";

/** "qt": inside the native client's web view; "site": embedded in an ordinary page. */
const platform = process.env.PLATFORM ?? "qt";
// An unset variable means "qt", but one that is set to nothing is kept by `??` and ends here, as
// does a misspelt name.
if (platform !== "qt" && platform !== "site") {
  throw new Error(`PLATFORM is "${platform}", but the page can only be built for "qt" or "site".`);
}

/** Both go into the files' names, so they are the same wherever the commit is built, and whenever. */
function readCommit() {
  try {
    // `%h` is the short hash and `%cI` the commit's time in strict ISO form. Neither contains a
    // space, so the split gives exactly two parts.
    const query = ["log", "-1", "--abbrev=7", "--format=%h %cI"];
    return execFileSync("git", query, { encoding: "utf8" }).trim().split(" ");
  } catch {
    // `execFileSync` throws if git is missing or this is no repository. The build then goes on
    // without the commit's data.
    return ["", ""];
  }
}

const [revision, time] = readCommit();

/** The theme that the page starts with. */
const theme = platform === "qt" ? "black" : "blue";

/**
 * The leading slash counts from the project's root. On "site", for example, the theme is
 * `/src/themes/blue/index.ts`.
 */
const start = { core: "/src/shell/index.ts", theme: `/src/themes/${theme}/index.ts` };

/**
 * The path is derived from this file, so it doesn't depend on the directory the build is started
 * in. In the aliases below, `react/jsx-runtime` has to stand before `react`: an alias also matches
 * paths below its name and the first match wins, so the runtime would otherwise be looked for
 * underneath this file.
 */
const react = fileURLToPath(new URL("src/kit/DatePicker/react.ts", import.meta.url));

/** Class names are part of error texts. */
const keepNames = { class: true, function: false };

/**
 * On "site", the last plugin entry is `false`, which Vite skips. The values under `define` are
 * pasted into the code as source text, so they need `JSON.stringify` to arrive as strings.
 */
export default defineConfig({
  base: "./",
  plugins: [quickStart(start), fetchAhead(Object.values(start)), platform === "qt" && stylesInScripts()],
  define: {
    __PLATFORM__: JSON.stringify(platform),
    __APP_VERSION__: JSON.stringify(packageJson.version),
    __REVISION__: JSON.stringify(revision),
    __BUILD_TIME__: JSON.stringify(time),
  },
  css: { postcss: { plugins: [logicalInsets, widgetStyles] } },
  resolve: {
    alias: {
      "react-dom": react,
      "react/jsx-runtime": "preact/jsx-runtime",
      react,
    },
  },
  optimizeDeps: {
    include: [
      "preact",
      "preact/compat",
      "preact/hooks",
      "preact/jsx-dev-runtime",
      "es-toolkit",
      "react-datepicker",
      "date-fns",
      "dompurify",
      ...["cs", "de", "en-US", "es", "it", "pt", "ru"].map((locale) => `date-fns/locale/${locale}`),
      "@preact/signals-core",
      "@fingerprintjs/fingerprintjs",
    ],
  },
  oxc: { jsx: { runtime: "automatic", importSource: "preact" } },
  build: {
    target: ["chrome87", "safari14"],
    manifest: "manifest.json",
    rolldownOptions: {
      output: { minify: { mangle: { keepNames }, compress: { keepNames } } },
      optimization: { inlineConst: true },
    },
  },
  test: {
    sequence: { sequencer: LongestFirst },
    testTimeout: TIME_LIMIT,
    hookTimeout: TIME_LIMIT,
    expect: { poll: { timeout: PATIENCE } },
    provide: { patience: PATIENCE },
    setupFiles: ["tests/waitPatiently.ts"],
    projects: [
      {
        extends: true,
        test: { name: "node", include: ["{src,playground,scripts}/**/*.test.ts"], environment: "node" },
      },
      {
        extends: true,
        test: {
          name: "browser",
          include: ["src/**/*.test.tsx"],
          browser: {
            enabled: true,
            headless: true,
            screenshotFailures: false,
            connectTimeout: TIME_LIMIT,
            provider: playwright({ launchOptions: launchOptions(), actionTimeout: PATIENCE }),
            instances: [{ browser: "chromium" }],
          },
        },
      },
      {
        extends: true,
        test: {
          name: "journeys",
          // After the others: side by side their browsers starve each other.
          sequence: { groupOrder: 1 },
          include: ["tests/journeys/**/*.test.ts"],
          environment: "node",
          globalSetup: ["tests/journeys/support/buildPages.ts"],
          maxConcurrency: 6,
        },
      },
    ],
  },
});
