import type { CDPSession } from "playwright";
import type { Journey } from "./journey";

/** The window of an ordinary page that embeds the widgets. */
export interface Website {
  pokerWidgets: {
    setConfig(config: object): void;
    on(message: string, listener: (body: object) => void): void;
    render(widgetType: string, element: Element): void;
    send(message: string): void;
    unmount(): void;
  };
}

/** Openings after which all is there that a widget makes once. */
const FIRST_OPENINGS = 3;

/** What a website's page holds before and after a widget was opened and closed many times. */
export async function measureOpenings(journey: Journey, widgetType: string, openings: number) {
  await journey.openWidget({ widgetType, frame: "phone", hasClient: false });
  const { page, config } = journey;
  const session = await page.context().newCDPSession(page);
  await page.evaluate(configure, config);

  const measureAfter = async (times: number) => {
    await page.evaluate(openAndClose, { widgetType, times });
    await session.send("HeapProfiler.collectGarbage");
    const { usedSize } = await session.send("Runtime.getHeapUsage");
    const { nodes, jsEventListeners } = await session.send("Memory.getDOMCounters");
    const things = { nodes, jsEventListeners, views: await countViews(session) };
    return { kilobytes: Math.round(usedSize / 1024), things };
  };
  return { before: await measureAfter(FIRST_OPENINGS), after: await measureAfter(openings) };
}

function configure(config: object) {
  const { pokerWidgets } = window as unknown as Website;
  return new Promise((ready) => {
    pokerWidgets.on("on-ready", ready);
    pokerWidgets.setConfig(config);
  });
}

async function openAndClose({ widgetType, times }: { widgetType: string; times: number }) {
  const { pokerWidgets } = window as unknown as Website;
  const place = document.body.appendChild(document.createElement("section"));
  const pause = (time: number) => new Promise((resolve) => setTimeout(resolve, time));
  for (let opened = 0; opened < times; opened++) {
    pokerWidgets.render(widgetType, place);
    while (!place.querySelector(".poker-widget-page:not(.spinner-showed) *")) await pause(5);
    pokerWidgets.unmount();
  }
  place.remove();
  // Models tell their last changes a little later.
  await pause(200);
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
