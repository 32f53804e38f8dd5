/*
 * Opens the playground's widgets one after another through a single shared journey and tabulates
 * what each needs before it can be used: round trips, files and kilobytes. Nothing is held against
 * a limit; the table is the result.
 */
import { expect, test } from "vitest";
import { widgets } from "../../playground/client/widgets";
import { buildPage } from "../journeys/support/buildPage";
import { Journey } from "../journeys/support/journey";
import { measureStart, type StartCost } from "../journeys/support/roundTrips";

/** One widget's type, to see what it asks for in each round trip. */
const only = process.env.WIDGET;

function printTrips({ trips, files }: StartCost) {
  for (const [index, paths] of trips.entries()) {
    console.log(`Round trip ${index + 1}`);
    for (const path of paths) console.log(`  ${path.padEnd(60)}${files.get(path)?.toFixed(1) ?? ""}`);
  }
}

test("round trips, files and compressed KB until each widget can be used", async () => {
  // A WIDGET that matches no type leaves an empty list, which fails below before the journey is
  // started.
  const types = Object.keys(widgets).filter((type) => !only || type === only);
  expect(types, `The playground knows no widget "${only}"`).not.toEqual([]);
  const journey = new Journey(buildPage("qt"));
  await journey.start();

  const rows: Record<string, object> = {};
  try {
    for (const widgetType of types) {
      const { shipped } = widgets[widgetType]!;
      // A widget whose shipped is null is not measured and gets no row.
      if (shipped === null) continue;
      const opening = { widgetType, frame: "phone", locale: process.env.LOCALE } as const;
      const cost = await measureStart(journey, opening, shipped);
      const { trips, files, kilobytes } = cost;
      rows[widgetType] = { "round trips": trips.length, files: files.size, KB: Number(kilobytes.toFixed(1)) };
      if (only) printTrips(cost);
    }
  } finally {
    // Standing in finally, this still prints the rows gathered so far when a later widget fails.
    console.table(rows);
    await journey.stop();
  }
});
