/*
 * Runs the scroll panel on a real page in the browser and checks what its owner hears and where
 * its content ends up. Input comes either from real clicks, keys and drags, or from events
 * dispatched by hand when a test needs a press or touch in a particular stage. Each test puts its
 * own kit page into `page`, and the hook after it removes that page again. Most sizes follow from
 * one setup: 1000 pixels of content in a box of 200 leave 800 to scroll.
 */
import { afterEach, expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { drawn } from "#framework/testing";
import { createKitPage, type KitPage } from "../testing";
import { drag } from "../testingDrag";
import type { ScrollPanel } from "./ScrollPanel";

let page: KitPage;

afterEach(() => {
  page.remove();
});

const OPTIONS = { scrollbars: true, fadeScrollbars: true, firstShow: true };

const box = (content: unknown) => <div style="width: 300px; height: 200px">{content as never}</div>;
const tall = <div style="height: 1000px">text</div>;

/**
 * Set on touchstart and used again until the next one, so a gesture has to begin with touchstart.
 */
let point: Touch;

/** As on some phones, one and the same `Touch` tells where the finger is now. */
function touch(element: Element, type: string, clientY: number): TouchEvent {
  if (type === "touchstart") point = new Touch({ identifier: 1, target: element });
  // On a `Touch` the position is read-only, so an own property covers it. It must stay
  // configurable, or the next move could not redefine it.
  Object.defineProperty(point, "clientY", { value: clientY, configurable: true });
  // Once the finger has left the screen it is no longer among the touches, only among the changed
  // ones.
  const touches = type === "touchend" ? [] : [point];
  // Unless the event is cancelable, `preventDefault` does nothing and the tests could not see
  // whether a pull was claimed.
  const event = new TouchEvent(type, { touches, changedTouches: [point], bubbles: true, cancelable: true });
  element.dispatchEvent(event);
  return event;
}

/** A finger goes down by so many pixels, and up from the screen. */
function pull(element: Element, distance: number): TouchEvent {
  touch(element, "touchstart", 0);
  // The move is what gets returned, because its `defaultPrevented` tells whether the panel took
  // the gesture from the browser.
  const move = touch(element, "touchmove", distance);
  touch(element, "touchend", distance);
  return move;
}

test("scrolled content reports where it is, and stops at its end", async () => {
  page = createKitPage({ defaultScrollOptions: OPTIONS });
  const Panel = page.get("ScrollPanel");
  const onScrollStart = vi.fn();
  const onScrollEnd = vi.fn();
  let panel!: ScrollPanel;
  const componentRef = (instance: ScrollPanel | null) => {
    if (instance) panel = instance;
  };
  await page.show(box(<Panel {...{ componentRef, onScrollStart, onScrollEnd }}>{tall}</Panel>));
  const engine = panel.scroll!.engine!;
  expect(engine).toMatchObject({ x: 0, y: 0, maxScrollY: -800, wrapperHeight: 200, scrollerHeight: 1000 });

  // The browser stops at the last possible offset, 200 - 1000 = -800. The end is reported only
  // after 120 ms without a further scroll event, hence the waiting.
  panel.scroll!.scrollTo({ y: -2000 });
  await vi.waitFor(() => expect(onScrollEnd).toHaveBeenCalledOnce());
  expect(engine.y).toBe(-800);
  expect(onScrollStart).toHaveBeenCalledOnce();

  // With a time the move is smooth, so right after the call the content is still under way.
  // Without one, as below, it jumps and can be checked at once.
  panel.scrollToTop(200);
  expect(engine.y).toBeLessThan(0);
  await vi.waitFor(() => expect(engine.y).toBe(0));
  panel.scrollToBottom();
  expect(engine.y).toBe(-800);

  // A disabled engine hides the overflow, so the Home key, which would otherwise lead back to 0,
  // moves nothing.
  engine.disable();
  await userEvent.click(page.find(".scroll-panel"));
  await userEvent.keyboard("{Home}");
  await drawn();
  expect(engine.y).toBe(-800);
});

test("a press ends as a tap, once that was handled, or as a scroll that may have moved nothing", async () => {
  page = createKitPage();
  const Card = page.get("Panel");
  const Panel = page.get("ScrollPanel");
  const calls: string[] = [];
  const handlers = Object.fromEntries(
    ["onBeforeScrollStart", "onScrollStart", "onScrollEnd", "onScrollCancel"].map((name) => [
      name,
      () => calls.push(name),
    ]),
  );
  await page.show(
    <Card onTouchTap={() => calls.push("tap")}>{box(<Panel {...handlers}>{tall}</Panel>)}</Card>,
  );
  const area = page.find(".scroll-panel");
  await userEvent.click(area);
  // The release only starts a timer of 50 ms, which leaves the browser time for its click. That is
  // why the tap comes before the cancel.
  await vi.waitFor(() => expect(calls).toEqual(["onBeforeScrollStart", "tap", "onScrollCancel"]));

  calls.length = 0;
  // A cancelled pointer means that the browser took over the press. The engine then reports a
  // start, and an end 120 ms later, although no scroll event ever comes.
  for (const type of ["pointerdown", "pointercancel"])
    area.dispatchEvent(new PointerEvent(type, { bubbles: true }));
  await vi.waitFor(() => expect(calls).toEqual(["onBeforeScrollStart", "onScrollStart", "onScrollEnd"]));
});

test("two quick taps on a panel that then goes are told to nobody", async () => {
  page = createKitPage();
  const Panel = page.get("ScrollPanel");
  const onScrollCancel = vi.fn();
  await page.show(box(<Panel onScrollCancel={onScrollCancel}>{tall}</Panel>));
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  // Both releases set the same timer field. The second has to clear the first timer, or that one
  // would outlive the panel, which on leaving clears just the one it knows.
  for (const type of ["pointerdown", "pointerup", "pointerdown", "pointerup"])
    page.find(".scroll-panel").dispatchEvent(new PointerEvent(type, { bubbles: true }));
  await page.show(null);
  // Longer than the 50 ms after which a tap would be reported.
  vi.advanceTimersByTime(100);
  vi.useRealTimers();
  expect(onScrollCancel).not.toHaveBeenCalled();
});

test("a reader scrolls plain text by keys, and a mouse drags the bar", async () => {
  page = createKitPage({ defaultScrollOptions: OPTIONS });
  const Panel = page.get("ScrollPanel");
  await page.show(box(<Panel>{tall}</Panel>));
  const area = page.find(".scroll-panel");
  // Tab reaches the area itself because its content scrolls and holds nothing that takes the
  // focus.
  await userEvent.tab();
  expect(document.activeElement).toBe(area);
  await userEvent.keyboard("{End}");
  await vi.waitFor(() => expect(area.scrollTop).toBe(800));

  const thumb = page.find(".scroll-bar-thumb");
  const getBottom = (element: Element) => element.getBoundingClientRect().bottom;
  await vi.waitFor(() => expect(getBottom(thumb)).toBeCloseTo(getBottom(area), 0));
  // At the end the thumb, 40 pixels high, has its middle at 180. Dropping it at 20 moves it by its
  // whole way of 160, which stands for all 800 pixels of content. The check below leaves room for
  // a few pixels of the pointer.
  await userEvent.dragAndDrop(thumb, area, { targetPosition: { x: 290, y: 20 } });
  await vi.waitFor(() => expect(area.scrollTop).toBeLessThan(50));

  await page.show(
    box(
      <Panel>
        {tall}
        <input />
      </Panel>,
    ),
  );
  // The input can take the focus now, so the refresh after the update withdraws the area's own tab
  // stop.
  expect(area.hasAttribute("tabindex")).toBe(false);
});

test("content that is pulled down far enough and let go is refreshed", async () => {
  page = createKitPage();
  const Panel = page.get("ScrollPanel");
  const calls: string[] = [];
  const onPullDown = () => calls.push("pull down");
  const onScrollEnd = () => calls.push("scroll end");
  const show = (props: object) =>
    page.show(
      box(
        <Panel pullDownToRefresh {...{ onPullDown, onScrollEnd, ...props }}>
          {tall}
        </Panel>,
      ),
    );
  await show({});
  const area = page.find(".scroll-panel");
  const block = page.find(".pull-down-wrapper");
  const threshold = page.find(".pull-down").offsetHeight;

  // The content moves half as far as the finger. Twice the block's height therefore just reaches
  // the threshold, which is not enough, and 2 pixels more go 1 beyond it. The move is claimed
  // either way.
  expect(pull(area, threshold * 2).defaultPrevented).toBe(true);
  expect(calls).toEqual(["scroll end"]);
  pull(area, threshold * 2 + 2);
  expect(calls).toEqual(["scroll end", "pull down", "scroll end"]);
  await show({ pullDownActive: true });
  expect(block.className).toContain("loading");
  // "active" ends when the content has sprung back, while "loading" stays for as long as the owner
  // says so.
  await vi.waitFor(() => expect(block.className).not.toContain("active"));
  expect(block.className).toContain("loading");
  await show({ pullDownActive: false });
  expect(block.className).not.toContain("loading");

  // Away from the start a downward move belongs to the browser, and so does an upward move at the
  // start.
  area.scrollTop = 10;
  expect(pull(area, 500).defaultPrevented).toBe(false);
  area.scrollTop = 0;
  expect(pull(area, -500).defaultPrevented).toBe(false);
  await drawn();
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  calls.length = 0;
  touch(area, "touchstart", 0);
  touch(area, "touchmove", 500);
  // A finger that rests keeps the pull open: a second is far more than the 120 ms that end a
  // scroll, yet nothing is told before the touchend.
  vi.advanceTimersByTime(1000);
  vi.useRealTimers();
  expect(calls).toEqual([]);
  touch(area, "touchend", 500);
  expect(calls).toEqual(["pull down", "scroll end"]);

  calls.length = 0;
  await show({ hidePullDown: true });
  // Here the limit is a pull of 50 pixels: 100 of the finger only reach it, 102 pass it.
  pull(area, 100);
  expect(calls).toEqual(["scroll end"]);
  pull(area, 102);
  expect(calls).toContain("pull down");
});

test("a panel follows the size of its content", async () => {
  page = createKitPage({ defaultScrollOptions: OPTIONS });
  const Panel = page.get("ScrollPanel");
  const onRefresh = vi.fn();
  await page.show(box(<Panel onRefresh={onRefresh}>{tall}</Panel>));
  const bar = page.find(".scroll-bar-thumb");
  expect(bar.style.display).toBe("");
  // Changed past the component, so no render tells the panel of it. Content of 100 pixels fits
  // into the box, nothing is left to scroll, and the thumb goes.
  page.find(".scroll-wrapper > div").style.height = "100px";
  await vi.waitFor(() => expect(bar.style.display).toBe("none"));
  expect(onRefresh).toHaveBeenCalled();
});

test("a mouse drags and pulls the content as a finger does, unless it is switched off", async () => {
  page = createKitPage();
  const Panel = page.get("ScrollPanel");
  const onPullDown = vi.fn();
  const onClick = vi.fn();
  const show = (options: object) =>
    page.show(
      box(
        <Panel pullDownToRefresh {...{ onPullDown, options }}>
          <button type="button" style="display: block; width: 100%; height: 1000px" onClick={onClick} />
        </Panel>,
      ),
    );
  await show({});
  const area = page.find(".scroll-panel");
  await drag(area, { y: 160 }, "mouse", { x: 50, y: 20 });
  expect(onPullDown).toHaveBeenCalledOnce();
  // While the content springs back, the browser shifts the scroll position with it.
  await vi.waitFor(() => expect(area.firstElementChild!.getAnimations()).toEqual([]));
  await drag(area, { y: -60 });
  // How far the first move goes before it counts as a drag depends on how busy the browser is.
  expect(Math.abs(area.scrollTop - 60)).toBeLessThan(20);
  // The button fills the panel, so both drags began on it, and neither may end as a click. The 2
  // pixels below are too few for a drag and do click.
  expect(onClick).not.toHaveBeenCalled();
  await drag(area, { y: 2 });
  expect(onClick).toHaveBeenCalledOnce();

  area.scrollTop = 0;
  await show({ disableMouse: true });
  await drag(area, { y: 160 }, "mouse", { x: 50, y: 20 });
  await drag(area, { y: -60 });
  // The 1 is the pull from before the mouse was switched off.
  expect([area.scrollTop, onPullDown.mock.calls.length]).toEqual([0, 1]);
});

test("bound keys scroll an area without the focus, but not from a text field", async () => {
  page = createKitPage({ defaultScrollOptions: { keyBindings: { end: 35, home: 36 } } });
  const Panel = page.get("ScrollPanel");
  await page.show(
    box(
      <Panel>
        <input />
        {tall}
      </Panel>,
    ),
  );
  const area = page.find(".scroll-panel");
  // The browser does not scroll for a dispatched key event, so any movement comes from the bound
  // keys.
  const press = (target: Element, keyCode: number) =>
    target.dispatchEvent(new KeyboardEvent("keydown", { keyCode, bubbles: true, cancelable: true }));
  press(page.find("input"), 35);
  expect(area.scrollTop).toBe(0);
  press(document.body, 35);
  // The input adds to the height, so the end lies further on than 800.
  expect(area.scrollTop).toBe(area.scrollHeight - 200);
});
