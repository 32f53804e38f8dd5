import { readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";
import { expect, inject, test } from "vitest";
import { useJourney } from "./support/journey";

/** What Chrome 87 or Safari 14.0 lacks, as the minifier writes it. */
const lateStyles = [
  /:(is|where|has|dir)\(/,
  /:not\([^)]*[,( >]/,
  // A selector that can't be read takes the others of its list with it.
  /[{}](?=[^{}]*:focus-visible)([^{}]*,)?((?!:focus-visible)[^{},])+(,[^{}]*)?\{/,
  /\{(?=[^{}]*display:(inline-)?flex)([^{}]*;)?(row-|column-)?gap:/,
  /[{;](inset[\w-]*|(margin|padding|border)-(inline|block)|border-(start|end)-[\w-]+):/,
  /[{;](contain-intrinsic-(width|height)|aspect-ratio|accent-color|translate|rotate|scale):/,
  /overflow(-[xy])?:clip|overflow-wrap:anywhere|subgrid/,
  /(color-mix|light-dark|oklch|oklab)\(/,
  /\d([dsl]v[hw]|cq[whib]|r?lh)\b/,
  /@(container|layer|property|scope|starting-style)/,
];

/** The compiler keeps these out of our own code, but not out of libraries. */
const lateScripts = [
  // A record in the brackets belongs to a function of ours that the minifier has called "at".
  /\.at\([^{]/,
  /\.(findLast|findLastIndex|toSorted|toReversed|toSpliced|withResolvers|randomUUID|throwIfAborted)\(/,
  /(Object|Map)\.groupBy|AbortSignal\.|URL\.(canParse|parse)\(|new WeakRef/,
  /\(\?<[=!]/,
];

test.each([
  [".css", lateStyles],
  [".js", lateScripts],
])("no %s file needs more than Chrome 87 and Safari 14", (extension, patterns) => {
  // The build for websites has the same styles, and all of them in files of their own.
  const folder = join(inject("pages").site, "assets");
  const files = readdirSync(folder).filter((file) => file.endsWith(extension));
  const findings = files.flatMap((file) => {
    const text = readFileSync(join(folder, file), "utf8");
    return patterns.flatMap((pattern) => {
      const found = pattern.exec(text);
      return found ? `${file}: ${text.slice(found.index, found.index + 100)}` : [];
    });
  });
  expect(files).not.toEqual([]);
  expect(findings).toEqual([]);
});

const journey = useJourney();

test("the cashier opens without the functions that es-toolkit takes for granted", async () => {
  journey.preparePage = (page) => page.addInitScript("delete Object.hasOwn; delete window.structuredClone;");
  await journey.open({ widgetType: "cashier", setUp: "Deposit", frame: "phone" });
  await journey.waitUntilUsable(".pw-cashier-deposit .selected");
  expect(journey.commands().filter((url) => url.startsWith("poker://alert/"))).toEqual([]);
});
