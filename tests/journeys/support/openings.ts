import { isDeepStrictEqual } from "node:util";
import type { CDPSession } from "playwright";
import { entryModules } from "#launcher/widgetModules";
import { widgets } from "../../../playground/client/widgets";
import { type Journey, stillBanners } from "./journey";
import { closeWidget, configure, renderWidget } from "./website";

/** Openings after which all is there that a widget makes once. */
const FIRST_OPENINGS = 2;
/** Short timers of a closed widget may hold a part of it for a moment. */
const SECOND_LOOKS = 10;

/** What a website's page holds before and after a widget was opened and closed many times. */
export async function measureOpenings(
  journey: Journey,
  widgetType: string,
  openings: number,
  setUp?: string,
) {
  // The page's own widget stays open, and a banner in it holds more views once it has turned.
  await journey.openWidget({ widgetType, setUp, frame: "phone", hasClient: false, operator: stillBanners });
  const { page, config } = journey;
  // The entry of a widget that the address names would never be closed.
  if (entryModules.get(widgetType)) await page.goto(`${journey.origin}/index.html`);
  const foreign = widgets[widgetType]!.check?.foreign;
  const session = await page.context().newCDPSession(page);
  await page.evaluate(countIntervals);
  await page.evaluate(configure, config);

  const measure = async () => {
    await journey.settle();
    await session.send("HeapProfiler.collectGarbage");
    const views = await countViews(session);
    const { usedSize } = await session.send("Runtime.getHeapUsage");
    const { nodes: allNodes, jsEventListeners } = await session.send("Memory.getDOMCounters");
    const nodes = allNodes - (foreign ? await page.evaluate(countNodesIn, foreign) : 0);
    const intervals = await page.evaluate<number>("runningIntervals.size");
    return { kilobytes: Math.round(usedSize / 1024), things: { nodes, jsEventListeners, views, intervals } };
  };
  /** Measures until the things are the expected ones, or else twice the same. */
  const measureAfter = async (times: number, expected?: object) => {
    for (let opened = 0; opened < times; opened++) await openAndClose(journey, widgetType);
    let last = await measure();
    for (let look = 0; look < SECOND_LOOKS && !isDeepStrictEqual(last.things, expected); look++) {
      const previous = last;
      await page.waitForTimeout(200);
      last = await measure();
      if (!expected && isDeepStrictEqual(last.things, previous.things)) break;
    }
    return last;
  };
  const before = await measureAfter(FIRST_OPENINGS);
  return { before, after: await measureAfter(openings, before.things) };
}

function countNodesIn(selector: string): number {
  const count = (node: Node): number => [...node.childNodes].reduce((sum, child) => sum + count(child), 1);
  return [...document.querySelectorAll(selector)].reduce((sum, element) => sum + count(element), 0);
}

function countIntervals() {
  const runningIntervals = new Set<number>();
  const { setInterval, clearInterval } = window as Window;
  Object.assign(window, {
    runningIntervals,
    setInterval(...values: Parameters<Window["setInterval"]>) {
      const id = setInterval(...values);
      runningIntervals.add(id);
      return id;
    },
    clearInterval(id: number) {
      runningIntervals.delete(id);
      clearInterval(id);
    },
  });
}

/** Asks the page without locators, which would keep elements alive. */
async function openAndClose(journey: Journey, widgetType: string) {
  const { page } = journey;
  await page.evaluate(renderWidget, widgetType);
  await journey.introduce();
  await page.waitForFunction(
    (usable) => Boolean(document.querySelector(usable)),
    widgets[widgetType]!.usable,
  );
  await journey.settle();
  await page.evaluate(closeWidget);
}

/** A forgotten listener or timer keeps its view alive, whether the browser, the hub or a model holds it. */
async function countViews(session: CDPSession): Promise<number> {
  const { result: base } = await session.send("Runtime.evaluate", {
    expression: `(() => {
      let base = pokerWidgets.render("").type.prototype;
      while (!Object.hasOwn(base, "setState")) base = Object.getPrototypeOf(base);
      return base;
    })()`,
  });
  const { objects } = await session.send("Runtime.queryObjects", { prototypeObjectId: base.objectId! });
  const { result: count } = await session.send("Runtime.callFunctionOn", {
    objectId: objects.objectId!,
    functionDeclaration: "function () { return this.filter((view) => view.props).length; }",
  });
  await session.send("Runtime.releaseObject", { objectId: objects.objectId! });
  return count.value;
}
