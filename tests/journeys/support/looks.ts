import axe from "axe-core";
import type { ElementHandle, Page } from "playwright";

/** Text keys and unfilled places, such as "{0}", in what a player reads or hears. */
export function findRawTexts(page: Page): Promise<string[]> {
  return page.evaluate(() => {
    const spoken = ["aria-label", "placeholder", "title", "alt"].flatMap((name) =>
      [...document.querySelectorAll(`body [${name}]`)].map((element) => element.getAttribute(name)!),
    );
    const raw = [
      /(?<![\w/=.-])(pw|wa?|common)-[a-z][\w.-]+/i,
      /\b[A-Z_]{4,}\.[\w-]+/,
      /^[a-z]{2,}(-[a-z]+){2,}$/,
      /\{\w+\}/,
    ];
    // biome-ignore lint/performance/useDomNodeTextContent: only what is drawn counts, line by line
    return [...document.body.innerText.split(/[\n\t]/), ...spoken]
      .map((text) => text.trim())
      .filter((text) => raw.some((pattern) => pattern.test(text)));
  });
}

/**
 * What reaches over the screen's side, whether the page scrolls there or cuts it off. A strip that hides or scrolls
 * its own content, such as a row of tabs, may do so; a taller part only when `allowed` names it.
 */
export function findTooWide(page: Page, allowed = ":not(*)"): Promise<string[]> {
  return page.evaluate((allowed) => {
    const root = document.documentElement;
    const isOutside = (element: Element) => {
      const { left, right, height } = element.getBoundingClientRect();
      const isShown = height > 1 && getComputedStyle(element).visibility === "visible";
      return isShown && left < root.clientWidth && right > 0 && (left < -1 || right > root.clientWidth + 1);
    };
    const isStrip = (element: Element) =>
      getComputedStyle(element).overflowX !== "visible" &&
      element.clientHeight < root.clientHeight / 2 &&
      !element.matches(".poker-widget-page, :has(.poker-widget-page)");
    const search = (element: Element): string[] => {
      if (isOutside(element)) return [element.outerHTML.slice(0, 160)];
      return element.matches(allowed) || isStrip(element) ? [] : [...element.children].flatMap(search);
    };
    const found = search(document.body);
    return root.scrollWidth > root.clientWidth ? ["the page scrolls sideways", ...found] : found;
  }, allowed);
}

/**
 * Texts that end at an edge without a sign that there is more of them, such as an ellipsis or a part that scrolls, and
 * texts that run out of their button.
 */
export function findCutTexts(page: Page, foreign = ":not(*)"): Promise<string[]> {
  return page.evaluate((foreign) => {
    const reachesOver = (text: DOMRect, frame: DOMRect, sides: "x" | "y") =>
      sides === "x"
        ? text.left < frame.left - 1 || text.right > frame.right + 1
        : text.top < frame.top - text.height / 4 || text.bottom > frame.bottom + text.height / 4;
    const hasSign = ({ textOverflow, webkitLineClamp }: CSSStyleDeclaration) =>
      textOverflow === "ellipsis" || webkitLineClamp !== "none";
    const isCut = (text: DOMRect, start: Element) => {
      for (let element: Element | null = start; element; element = element.parentElement) {
        const style = getComputedStyle(element);
        const frame = element.getBoundingClientRect();
        const isBeside = text.right <= frame.left || text.left >= frame.right;
        if (hasSign(style) || (isBeside && style.overflowX !== "visible")) return false;
        if (element.matches("[role=button], button") && reachesOver(text, frame, "x")) return true;
        for (const [side, overflow] of [
          ["x", style.overflowX],
          ["y", style.overflowY],
        ] as const) {
          if (overflow === "visible" || !reachesOver(text, frame, side)) continue;
          return overflow === "hidden" || overflow === "clip";
        }
      }
      return false;
    };
    const isSeen = (element: Element) =>
      element.checkVisibility({ opacityProperty: true, visibilityProperty: true }) &&
      !element.closest(foreign);

    const cut: string[] = [];
    const texts = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
    while (texts.nextNode()) {
      const { parentElement, data } = texts.currentNode as Text;
      if (!data.trim() || !parentElement || !isSeen(parentElement)) continue;
      const range = document.createRange();
      range.selectNodeContents(texts.currentNode);
      if ([...range.getClientRects()].some((text) => isCut(text, parentElement))) cut.push(data);
    }
    for (const field of document.querySelectorAll<HTMLInputElement>("input, select"))
      if (isSeen(field) && field.scrollWidth > field.clientWidth + 1 && !hasSign(getComputedStyle(field)))
        cut.push(field.value);
    return cut;
  }, foreign);
}

interface LayoutShift extends PerformanceEntry {
  value: number;
  hadRecentInput: boolean;
  sources: { node: Node | null }[];
}

/** Of 1, which is the whole screen by its whole height. */
const MOST_JUMPING = 0.05;

/** What has moved by itself since the page opened, with its share, when that is more than a player would overlook. */
export async function findJumps(page: Page): Promise<string[]> {
  const jumps = await page.evaluate(() => {
    const observer = new PerformanceObserver(() => {});
    observer.observe({ type: "layout-shift", buffered: true });
    const shifts = observer.takeRecords() as LayoutShift[];
    observer.disconnect();
    const nameOf = (node: Node | null) =>
      (node as Element | null)?.outerHTML?.slice(0, 160) ?? node?.nodeValue;
    return shifts
      .filter(({ hadRecentInput }) => !hadRecentInput)
      .map(({ value, sources }) => ({ value, moved: sources.map(({ node }) => nameOf(node)).join(" ") }));
  });
  const isCalm = jumps.reduce((sum, { value }) => sum + value, 0) <= MOST_JUMPING;
  return isCalm ? [] : jumps.map(({ value, moved }) => `${value.toFixed(3)} ${moved}`);
}

/** What axe-core calls serious or critical, outside of frames and of what `foreign` selects. */
export async function findBarriers(page: Page, foreign?: string): Promise<string[]> {
  if (!(await page.evaluate(() => "axe" in window))) await page.evaluate(axe.source);
  return page.evaluate(async (foreign) => {
    const { violations } = await (window as unknown as { axe: typeof axe }).axe.run(
      { include: ["body"], exclude: foreign ? [foreign] : [] },
      { iframes: false, resultTypes: ["violations"] },
    );
    return violations
      .filter(({ impact }) => impact === "serious" || impact === "critical")
      .flatMap(({ id, nodes }) => nodes.map(({ html, any }) => `${id}: ${html} ${any[0]?.message ?? ""}`));
  }, foreign);
}

/** Fields that a player who goes to them can't see whole, or on which something else lies. */
export function findCoveredFields(page: Page): Promise<string[]> {
  return page.evaluate(async () => {
    const covered: string[] = [];
    const selector = "input:not([type=checkbox], [type=radio], [type=file], [readonly]), select, textarea";
    for (const field of document.querySelectorAll<HTMLElement>(selector)) {
      field.focus();
      if (document.activeElement !== field) continue;
      await new Promise((drawn) => requestAnimationFrame(() => setTimeout(drawn)));
      const { left, right, top, bottom } = field.getBoundingClientRect();
      const middle = (left + right) / 2;
      const isFree = [top + 2, bottom - 3].every((y) => document.elementFromPoint(middle, y) === field);
      if (top < 0 || bottom > innerHeight + 1 || !isFree) covered.push(field.outerHTML.slice(0, 160));
    }
    return covered;
  });
}

/** Each error beside a field, with whether the field, or the group that it stands in, points at it. */
export function readFieldErrors(page: Page): Promise<{ text: string; isSaid: boolean }[]> {
  return page.evaluate(() => {
    const isShown = (element: Element) => element.checkVisibility({ checkVisibilityCSS: true });
    const described = [...document.querySelectorAll("[aria-describedby]")].filter(isShown);
    const saidIds = new Set(described.flatMap((field) => field.getAttribute("aria-describedby")!.split(" ")));
    return [...document.querySelectorAll("[role=alert]")]
      .filter((alert) => isShown(alert) && alert.textContent.trim())
      .map((alert) => ({
        text: alert.textContent,
        isSaid: [alert, ...alert.querySelectorAll("[id]")].some(({ id }) => saidIds.has(id)),
      }));
  });
}

const TAB_STOPS = 6;

/** What high contrast hides: the focus at the first stops of Tab, and that something is ticked or chosen. */
export async function findUnseen(page: Page, foreign = ":not(*)"): Promise<string[]> {
  await page.emulateMedia({ forcedColors: "active" });
  const unseen: string[] = [];
  /** Takes the mark away; what then looks the same as before never showed it. */
  const compare = async (
    element: ElementHandle<HTMLElement | SVGElement>,
    takeAway: (element: Element) => void,
  ) => {
    const box = await element.boundingBox();
    if (!box) return;
    const clip = { x: box.x - 4, y: box.y - 4, width: box.width + 8, height: box.height + 8 };
    const before = await page.screenshot({ clip, animations: "disabled" });
    const markup = await element.evaluate((element) => element.outerHTML.slice(0, 160));
    await element.evaluate(takeAway);
    if (before.equals(await page.screenshot({ clip, animations: "disabled" }))) unseen.push(markup);
  };

  for (let stop = 0; stop < TAB_STOPS; stop++) {
    await page.keyboard.press("Tab");
    const focused = await page.$(":focus:not(iframe)");
    const isCovered = await focused?.evaluate((element, foreign) => {
      const { left, right, top, bottom } = element.getBoundingClientRect();
      return document.elementFromPoint((left + right) / 2, (top + bottom) / 2)?.closest(foreign);
    }, foreign);
    if (focused && !isCovered) await compare(focused, (element) => (element as HTMLElement).blur());
  }
  const chosen = "[aria-checked=true], [aria-pressed=true], [aria-current]:not([aria-current=false])";
  for (const element of await page.$$(chosen))
    await compare(element, (element) => {
      for (const name of ["aria-checked", "aria-pressed", "aria-current"]) element.removeAttribute(name);
      const names = [...element.classList].filter((name) => /(^|_)(checked|select(ed)?)$/i.test(name));
      element.classList.remove(...names);
    });
  await page.emulateMedia({ forcedColors: null });
  return unseen;
}
