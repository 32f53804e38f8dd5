/*
 * Checks in a real browser where popups and tooltips end up, by comparing the rectangles of the
 * drawn elements with that of their target. `showPopup` puts a fixed button and a popup in a
 * portal on the page; calling it again on the same page draws the popup with other props, which
 * the tests of shortening build on. Where a move follows from an observer, an event or an
 * animation frame, the tests poll with `vi.waitFor`. Each test makes its own `page`, and the
 * shared `afterEach` removes it.
 */
import { afterEach, expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { createKitPage, type KitPage } from "../testing";

let page: KitPage;

afterEach(() => {
  page.remove();
});

/**
 * Measures anew at each call, so a rectangle kept in a variable doesn't follow later moves.
 */
const rect = (selector: string) => page.find(selector).getBoundingClientRect();

/**
 * `height` is that of the content, not of the popup around it.
 */
async function showPopup(props: object, height = 100) {
  const Popup = page.get("PopupComponent");
  const Portal = page.get("PortalComponent");
  const button = <button type="button" style="position: fixed; left: 100px; bottom: 20px; width: 80px" />;
  // `page.find("button")` below runs while the popup is being described, so the button has to be
  // on the page by then. On later calls it is there already, and drawing it alone again would take
  // the popup away, with its scroll position.
  if (!page.element.querySelector("button")) await page.show([button]);
  const popup = (
    <Popup target={page.find("button")} {...props}>
      <div style={{ width: 60, height }} />
    </Popup>
  );
  await page.show([button, <Portal key="popup" target={page.find(".portals")} children={popup} />]);
}

test("a popup stands beside its target, on the side that has room", async () => {
  page = createKitPage();
  await showPopup({ switchPlace: true, showArrow: true, useTargetWidth: true, arrowClassName: "my-arrow" });
  const target = rect("button");
  const popup = rect(".portals .popup-component");
  // The button ends 20 pixels above the window's bottom, so a content of 100 pixels has no room
  // below it. The popup goes above, and its arrow points down.
  expect(popup.bottom).toBeCloseTo(target.top, 0);
  expect([popup.left, popup.width]).toEqual([target.left, target.width]);
  expect(page.find(".popup-arrow").className).toBe("popup-arrow my-arrow down");
  expect(rect(".popup-arrow").top).toBeCloseTo(popup.bottom, 0);
});

test("a popup stays beside its target when its content grows late", async () => {
  page = createKitPage();
  await showPopup({ place: "top" });
  // Changed past Preact, so no render runs and the popup has to notice the new size by itself.
  page.find(".popup-component-content > div").style.height = "200px";
  // Right after the change the popup still has its old top and hangs over the button. This shows
  // that the wait below sees a real correction.
  expect(rect(".popup-component").bottom).toBeGreaterThan(rect("button").top);
  await vi.waitFor(() => expect(rect(".popup-component").bottom).toBeCloseTo(rect("button").top, 0));
});

test("a popup follows a target that is scrolled", async () => {
  page = createKitPage();
  const Popup = page.get("PopupComponent");
  const Portal = page.get("PortalComponent");
  const scrolled = (
    <div className="area" style="height: 200px; overflow: auto">
      <button type="button" style="display: block; margin: 100px 0 900px" />
    </div>
  );
  // Drawn first without the popup, which needs the button as its target.
  await page.show(scrolled);
  const popup = <Popup target={page.find("button")}>popup</Popup>;
  await page.show([scrolled, <Portal key="popup" target={page.find(".portals")} children={popup} />]);
  page.find(".area").scrollTop = 50;
  await vi.waitFor(() => expect(rect(".popup-component").top).toBeCloseTo(rect("button").bottom, 0));
});

test("a popup keeps clear of a keyboard that covers the page, also when the page is moved above it", async () => {
  // Takes the place of the browser's own object and has to be there before the popup is mounted,
  // as that is when the listeners are added.
  const view = Object.assign(new EventTarget(), { offsetTop: 0, height: innerHeight, scale: 1 });
  vi.stubGlobal("visualViewport", view);
  page = createKitPage();
  await showPopup({ target: "screen", place: "center" });
  // The middle is offset plus half the height: 0 + 300 / 2 = 150, then 60 + 300 / 2 = 210. With a
  // scale of 2 the visual viewport doesn't count, so the middle is that of the whole window,
  // although `offsetTop` is still 60.
  for (const [change, values, middle] of [
    ["resize", { height: 300 }, 150],
    ["scroll", { offsetTop: 60 }, 210],
    ["resize", { height: 200, scale: 2 }, innerHeight / 2],
  ] as const) {
    Object.assign(view, values);
    view.dispatchEvent(new Event(change));
    const getMiddle = () => (rect(".popup-component").top + rect(".popup-component").bottom) / 2;
    // A precision of -1 lets the middle be off by less than 5 pixels.
    await vi.waitFor(() => expect(getMiddle()).toBeCloseTo(middle, -1));
  }
  vi.unstubAllGlobals();
});

test("a popup that is higher than its room is shortened, for as long as it has to be", async () => {
  page = createKitPage();
  for (const useScroll of [false, true]) {
    const props = { place: "top", allowFitInWindow: false, useScroll };
    await showPopup(props, 3000);
    // With `useScroll` a panel inside the popup scrolls, without it the popup itself.
    const scrolled = page.find(useScroll ? ".scroll-panel" : ".popup-component");
    scrolled.scrollTop = 500;
    // 2500 pixels are still too many, so the popup is measured and shortened again, and that must
    // not lose the scroll position.
    await showPopup(props, 2500);
    expect(scrolled.scrollTop).toBe(500);
    expect(rect(".popup-component").top).toBe(0);
    expect(rect(".popup-component").height).toBeCloseTo(rect("button").top, 0);

    // Now the content fits, and the height set before must be gone again instead of holding the
    // popup at its shortened size.
    await showPopup(props, 80);
    expect(rect(".popup-component").height).toBeCloseTo(82, 0);
    expect(rect(".popup-component").bottom).toBeCloseTo(rect("button").top, 0);
  }
});

test.each(["height", "min-height"])("a popup with a stylesheet's %s stays shortened", async (property) => {
  page = createKitPage();
  page.element.insertAdjacentHTML("beforeend", `<style>.tall { ${property}: 3000px }</style>`);
  // Several draws, because from the second on the popup is measured while it carries the inline
  // sizes of the one before.
  for (const contentHeight of [80, 90, 100]) {
    await showPopup({ place: "top", allowFitInWindow: false, className: "tall" }, contentHeight);
    expect(rect(".popup-component").top).toBe(0);
    expect(rect(".popup-component").bottom).toBeCloseTo(rect("button").top, 0);
  }
});

test("a tooltip comes with the mouse, follows its panel and goes with the mouse", async () => {
  page = createKitPage();
  const Panel = page.get("Panel");
  await page.show(
    <Panel tooltip="More about it" tooltipPlace="bottom" useTooltipArrow style={{ width: 100, margin: 100 }}>
      hover
    </Panel>,
  );
  const panel = page.find(".panel");
  await userEvent.hover(panel);
  const tooltip = await vi.waitFor(() => page.find(".tooltip-portals [role=tooltip]"));
  expect(tooltip.textContent).toBe("More about it");
  const middle = ({ left, width }: DOMRect) => left + width / 2;
  // The first margin equals the drawn one, so the tooltip must stay; the second moves the panel by
  // 100 pixels. The style alone tells nobody, hence the mouse event.
  for (const marginLeft of [100, 200]) {
    panel.style.marginLeft = `${marginLeft}px`;
    panel.dispatchEvent(new MouseEvent("mousemove", { bubbles: true }));
    await vi.waitFor(() => {
      expect(rect("[role=tooltip]").top).toBeCloseTo(rect(".panel").bottom, 0);
      expect(middle(rect("[role=tooltip]"))).toBeCloseTo(middle(rect(".panel")), 0);
      expect(middle(rect(".arrow"))).toBeCloseTo(middle(rect(".panel")), 0);
    });
  }
  await userEvent.unhover(panel);
  await vi.waitFor(() => expect(page.element.querySelector("[role=tooltip]")).toBeNull());
});
