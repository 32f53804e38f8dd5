/*
 * Turns command-line words into pictures: the options are multiplied into a list of openings, and
 * one journey opens them in turn, waits for the page to calm down and prints what its screenshot
 * call returns. The page is built once, into a folder that the journey works with, so the journey
 * is stopped before that folder is deleted, even if an opening throws.
 */
import { rm } from "node:fs/promises";
import { parseArgs } from "node:util";
import { devices, type Frame } from "../../../playground/client/devices";
import { widgets } from "../../../playground/client/widgets";
import { buildSkinnedPage } from "./buildPages";
import { Journey } from "./journey";

const usage = `npm run screenshot -- <widget> [--set-up <name>] [--device ${Object.keys(devices).join("|")}]
  [--landscape] [--theme black|blue|blue_white] [--locale de] [--player <nick>|guest]
Set-up, device, theme and locale can be given several times. Widgets: ${Object.keys(widgets).join(", ")}`;

const many = { type: "string", multiple: true } as const;
const options = {
  "set-up": many,
  device: many,
  theme: many,
  locale: many,
  landscape: { type: "boolean" },
  player: { type: "string" },
  help: { type: "boolean" },
} as const;

/** Takes a picture of every combination that the command line names, and prints the files. */
export async function takeScreenshots(args: string[]) {
  const { values, positionals } = parseArgs({ args, options, allowPositionals: true });
  const [widgetType = ""] = positionals;
  const demo = widgets[widgetType];
  if (!demo || values.help) {
    console.log(usage);
    // Help that was asked for ends with 0, even beside an unknown widget; a missing or unknown
    // widget ends with 1.
    process.exitCode = values.help ? 0 : 1;
    return;
  }
  const { device = ["phone"], theme: themes = ["black"], locale: locales = ["en"], landscape } = values;
  // Three cases: a nick, null for a guest, and undefined if the option is absent.
  const player = values.player === "guest" ? null : values.player;
  // Without --set-up the list holds one undefined entry, as an empty list would give no openings
  // at all. Two themes and two locales alone make 1 × 1 × 2 × 2 = 4.
  const openings = (values["set-up"] ?? [undefined]).flatMap((setUp) =>
    (device as Frame[]).flatMap((frame) =>
      themes.flatMap((theme) => locales.map((locale) => ({ setUp, frame, theme, locale }))),
    ),
  );

  const folder = await buildSkinnedPage("qt");
  const journey = new Journey(folder);
  try {
    await journey.start();
    for (const opening of openings) {
      await journey.openWidget({ widgetType, player, landscape, ...opening });
      // A widget that gets stuck is worth a picture, too.
      await journey.waitUntilUsable(demo.check?.setUps?.[opening.setUp ?? ""]).catch(console.warn);
      await journey.changeTheme(opening.theme);
      await journey.settle();
      // Parts that are undefined or false drop out: support-chat without further options becomes
      // "support-chat-phone-black-en".
      const parts = [widgetType, ...Object.values(opening), values.player, landscape && "landscape"];
      console.log(await journey.screenshot(parts.filter(Boolean).join("-").replace(/\W+/g, "-")));
    }
  } finally {
    for (const error of journey.pageErrors) console.warn(error);
    await journey.stop();
    await rm(folder, { recursive: true });
  }
}
