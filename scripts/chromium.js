import { execFileSync } from "node:child_process";
import { accessSync, constants, existsSync } from "node:fs";
import { delimiter, join } from "node:path";
import { pathToFileURL } from "node:url";
import { chromium } from "playwright";

const NAMES = ["chromium", "chromium-browser", "google-chrome", "google-chrome-stable"];

/** The browser of the tests: the setting CHROMIUM, one on the PATH, or the browser tool's own download. */
function findChromium() {
  const onPath = (process.env.PATH ?? "")
    .split(delimiter)
    .flatMap((folder) => NAMES.map((name) => join(folder, name)));
  return [process.env.CHROMIUM, ...onPath, chromium.executablePath()].find(
    (file) => file && isExecutable(file),
  );
}

/**
 * Even without a screen, each window of a Chromium draws the popups of its address bar, as pages of their own, and
 * keeps a process in reserve. That costs more than most tests.
 */
const WINDOW_FEATURES = ["WebUIOmniboxPopup", "WebUIOmniboxAimPopup", "SpareRendererForSitePerProcess"];

/** Only the last list of disabled features counts, so those that the browser tool relies on are repeated. */
const TOOL_FEATURES = [
  "AvoidCorsURLLoaderRestartOnRedirect",
  "AvoidUnnecessaryBeforeUnloadCheckSync",
  "DestroyProfileOnBrowserClose",
  "HttpsUpgrades",
  "LensOverlay",
  "MediaRouter",
  "OptimizationHints",
  "PaintHolding",
  "SuppressFullscreenFromUnfocusedView",
  "ThirdPartyStoragePartitioning",
];

export const launchOptions = () => ({
  executablePath: findChromium(),
  args: [
    `--disable-features=${[...WINDOW_FEATURES, ...TOOL_FEATURES]}`,
    "--disable-gpu",
    // As in a phone's web view, a frame runs in the process of its page.
    "--disable-site-isolation-trials",
    // No test depends on a network, also where there is one.
    "--host-resolver-rules=MAP * ~NOTFOUND, EXCLUDE localhost, EXCLUDE *.localhost, EXCLUDE 127.0.0.1",
  ],
});

function isExecutable(file) {
  try {
    accessSync(file, constants.X_OK);
    return true;
  } catch {
    return false;
  }
}

function run(command, ...args) {
  execFileSync(command, args, {
    stdio: "inherit",
    env: { ...process.env, DEBIAN_FRONTEND: "noninteractive" },
  });
}

function installChromium() {
  try {
    run(process.execPath, "node_modules/playwright/cli.js", "install", "--with-deps", "chromium");
  } catch {
    if (process.getuid?.() !== 0 || !existsSync("/usr/bin/apt-get")) return;
    run("apt-get", "update");
    run("apt-get", "install", "--yes", "--no-install-recommends", "chromium");
  }
}

if (import.meta.url === pathToFileURL(process.argv[1] ?? "").href) {
  if (!findChromium()) installChromium();
  if (!findChromium()) {
    console.error("The tests need a Chromium: install one, or name its file in the setting CHROMIUM.");
    process.exit(1);
  }
}
