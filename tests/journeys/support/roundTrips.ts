import { setTimeout as pause } from "node:timers/promises";
import { gzipSync } from "node:zlib";
import type { Page, Route } from "playwright";
import { widgets } from "../../../playground/client/widgets";
import { PATIENCE } from "../../patience";
import type { Journey, Opening } from "./journey";

/** A page that has been idle and asked for nothing for so many milliseconds waits for its answers. */
const QUIET = 250;

const isCode = (route: Route) => ["script", "stylesheet"].includes(route.request().resourceType());
const isData = (route: Route) => ["fetch", "xhr"].includes(route.request().resourceType());

export interface StartCost {
  /** What was asked for in each round trip. */
  trips: string[][];
  /** The compressed KB of the page and of each of its own scripts and stylesheets. */
  files: Map<string, number>;
  kilobytes: number;
}

/**
 * What it takes until a widget can be used, whatever the machine's speed: all requests are held until the page asks
 * for nothing more, and then answered together as one round trip. Pictures and inner frames don't count.
 */
export async function measureStart(
  journey: Journey,
  opening: Opening,
  usable = widgets[opening.widgetType]!.usable,
): Promise<StartCost> {
  const cost: StartCost = { trips: [], files: new Map(), kilobytes: 0 };
  const held: Route[] = [];
  const isOwn = (route: Route) => route.request().url().startsWith(journey.origin);

  const answer = async (routes: Route[]) => {
    const names = routes.map((route) => new URL(route.request().url()).pathname);
    cost.trips.push(names);
    await Promise.all(
      routes.map(async (route, index) => {
        if (!isData(route) && isOwn(route)) {
          const kilobytes = gzipSync(await (await route.fetch()).body()).length / 1024;
          cost.files.set(names[index]!, kilobytes);
          cost.kilobytes += kilobytes;
        }
        await route.fallback();
        await route.request().response();
      }),
    );
  };

  const page = await new Promise<Page>((arrived, failed) => {
    journey.preparePage = (page) =>
      page.route("**", async (route) => {
        if (route.request().frame() !== page.mainFrame()) return route.fallback();
        if (route.request().isNavigationRequest())
          return void answer([route]).then(() => arrived(page), failed);
        return isCode(route) || isData(route) ? void held.push(route) : route.fallback();
      });
    journey.openWidget(opening).catch(failed);
  });

  for (const end = Date.now() + PATIENCE; Date.now() < end; ) {
    const known = held.length;
    await pause(QUIET);
    // A busy page answers this only when it has done its work.
    await page.evaluate(() => new Promise((idle) => setTimeout(idle, 60)));
    if (held.length > known) continue;
    // The widget's own sign says nothing of a component or a language that is still on its way.
    if (!held.filter(isOwn).some(isCode) && (await page.locator(usable).count())) {
      await journey.closePage();
      return cost;
    }
    if (held.length) await answer(held.splice(0));
  }
  throw new Error(`The widget can't be used after these round trips: ${JSON.stringify(cost.trips)}`);
}
