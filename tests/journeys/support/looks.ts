import axe from "axe-core";
import type { Page } from "playwright";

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
