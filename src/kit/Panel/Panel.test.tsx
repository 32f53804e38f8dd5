/*
 * Drives Panel, and widgets that take taps, through real and synthetic events: long taps, presses
 * outside, keys and focus. Each test builds its own page, which the shared cleanup removes.
 * Synthetic events are used where a test needs exact distances, key codes or repeats, and fake
 * timers where it needs exact delays.
 */
import { afterEach, expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { wait } from "#framework/timing";
import { createKitPage, type KitPage } from "../testing";

let page: KitPage;

// Some tests have already removed their page, so a second removal has to be harmless. Real timers
// come back here even when the long tap test fails halfway.
afterEach(() => {
  page.remove();
  vi.useRealTimers();
});

/**
 * Without the desktop flag the panel emulates the context menu by a long tap. The delay is in
 * seconds: 0.05 gives 50 ms, so advancing by 80 ms passes it.
 */
const PHONE = { isTouchScreen: true, isDesktop: false, longTapDelay: 0.05 };

/**
 * The point goes into changedTouches because that is the list Panel reads.
 */
function touch(element: Element, type: string, pageX = 0): void {
  const point = new Touch({ identifier: 1, target: element, pageX, pageY: 0 });
  element.dispatchEvent(new TouchEvent(type, { changedTouches: [point], bubbles: true, cancelable: true }));
}

test("a held touch counts as a long tap, a moved or short one doesn't", async () => {
  page = createKitPage(PHONE);
  const Panel = page.get("Panel");
  const onContextMenu = vi.fn();
  await page.show(<Panel onContextMenu={onContextMenu} />);
  const panel = page.find(".panel");
  // Faked only after the page is shown, so that showing it runs on real timers.
  vi.useFakeTimers();

  touch(panel, "touchstart");
  // A move of 5 reaches the default threshold and cancels the long tap; the move of 4 further down
  // stays below it.
  touch(panel, "touchmove", 5);
  vi.advanceTimersByTime(80);
  touch(panel, "touchstart");
  // The touch ends before the 50 ms are over, which clears the timer.
  touch(panel, "touchend");
  vi.advanceTimersByTime(80);
  expect(onContextMenu).not.toHaveBeenCalled();

  touch(panel, "touchstart");
  touch(panel, "touchmove", 4);
  vi.advanceTimersByTime(80);
  expect(onContextMenu).toHaveBeenCalledOnce();

  // The panel goes away while its timer is pending; unmounting has to clear it, so the count stays
  // at one.
  touch(panel, "touchstart");
  page.remove();
  vi.advanceTimersByTime(80);
  expect(onContextMenu).toHaveBeenCalledOnce();
});

test.each([
  ["a desktop", {}],
  ["a laptop with a touch screen", { isTouchScreen: true }],
])("on %s, a press outside is one on neither the panel, its content, nor an exception", async (_, device) => {
  page = createKitPage(device);
  const Panel = page.get("Panel");
  const onClickOutside = vi.fn();
  await page.show(
    <>
      <Panel onClickOutside={onClickOutside} clickOutsideException={/friend/}>
        <b>inside</b>
      </Panel>
      <i className="best friend">friend</i>
      <u>outside</u>
    </>,
  );
  // One press each on the panel itself, on its content, and on an element outside whose class
  // matches the exception.
  for (const selector of [".panel", "b", "i"]) await userEvent.click(page.find(selector));
  expect(onClickOutside).not.toHaveBeenCalled();
  await userEvent.click(page.find("u"));
  expect(onClickOutside).toHaveBeenCalledOnce();

  // With the old element back in the document, a press on the body must leave the count at one,
  // because the unmounted panel has ended its watch.
  const { element } = page;
  page.remove();
  document.body.append(element);
  await userEvent.click(document.body);
  expect(onClickOutside).toHaveBeenCalledOnce();
});

test("a double click outside counts once: its second press would close what the first has opened", async () => {
  page = createKitPage();
  const Panel = page.get("Panel");
  const onClickOutside = vi.fn();
  await page.show(<Panel onClickOutside={onClickOutside} />);
  const pressAt = (clientX: number) =>
    document.body.dispatchEvent(new PointerEvent("pointerdown", { bubbles: true, clientX }));
  // The second press follows at once and 2 px away, so it belongs to the first. The one at 350 is
  // 48 px further on and counts anew.
  for (const place of [300, 302]) pressAt(place);
  expect(onClickOutside).toHaveBeenCalledOnce();
  pressAt(350);
  expect(onClickOutside).toHaveBeenCalledTimes(2);
});

/**
 * dispatchEvent returns false when a handler has called preventDefault, so false means that the
 * key was taken and true that it was left alone.
 */
const press = (element: Element, key: string, more?: KeyboardEventInit) =>
  element.dispatchEvent(new KeyboardEvent("keydown", { key, bubbles: true, cancelable: true, ...more }));

test("what can be tapped answers its keys once, however long they are held, and leaves those of its content", async () => {
  page = createKitPage({ selectBoxHotKeys: {} });
  const onTouchTap = vi.fn();
  const taps = { tabIndex: 0, onTouchTap };
  const buttons = ["SIMPLE_BUTTON", "SimpleButton_deprecated", "MenuItem_deprecated", "CHECKBOX", "Panel"];
  for (const type of buttons) {
    const Button = page.get(type);
    await page.show(
      <Button key={type} className="pressed" {...taps}>
        <input />
      </Button>,
    );
    const button = await vi.waitFor(() => page.find(".pressed"));
    // The mock is shared by the widgets in the loop, so its count has to start from zero for each.
    onTouchTap.mockClear();
    // The page must not scroll either.
    for (const repeat of [false, true, true]) expect(press(button, " ", { repeat }), type).toBe(false);
    // Three key events came in, but two of them were repeats of a held key.
    expect(onTouchTap, type).toHaveBeenCalledOnce();
    // Not each of these widgets has to draw its children, so the field may be missing.
    const input = button.querySelector("input");
    if (input) expect(press(input, " "), type).toBe(true);
    expect(onTouchTap, type).toHaveBeenCalledOnce();
  }
});

test("Enter that ends a composed word belongs to that word, and a phone's \"Go\" behind one doesn't", async () => {
  page = createKitPage();
  const okPopup = vi.fn();
  const keys = { tabIndex: 0, hotKeysMap: { okPopup: "enter" }, hotKeysHandlers: { okPopup } };
  const Panel = page.get("Panel");
  await page.show(
    <Panel {...keys}>
      <input />
    </Panel>,
  );
  // keyCode decides here, not isComposing: with 229 Enter is ignored for either value, while with
  // 13 it counts even though isComposing is true.
  for (const isComposing of [true, false]) press(page.find("input"), "Enter", { isComposing, keyCode: 229 });
  expect(okPopup).not.toHaveBeenCalled();
  press(page.find("input"), "Enter", { isComposing: true, keyCode: 13 });
  expect(okPopup).toHaveBeenCalledOnce();
});

test("a button is tapped by mouse and key, and not while it is disabled or selected", async () => {
  page = createKitPage();
  const Button = page.get("SIMPLE_BUTTON");
  const onTouchTap = vi.fn();
  const show = (props: object) =>
    page.show(<Button text="Go" tabIndex={0} onTouchTap={onTouchTap} {...props} />);

  await show({ autoFocus: true });
  // autoFocus takes effect in a timeout after mounting, so the class has to be waited for.
  await vi.waitFor(() => expect(page.find(".SimpleButton").className).toContain("focused"));
  await userEvent.keyboard("{Enter}");
  await userEvent.click(page.find(".SimpleButton"));
  expect(onTouchTap).toHaveBeenCalledTimes(2);

  // click() is called on the element itself, so the event arrives even where a user's click might
  // not.
  for (const props of [{ disabled: true }, { selected: true }]) {
    await show(props);
    expect(page.find(".SimpleButton").tabIndex).toBe(-1);
    page.find(".SimpleButton").click();
  }
  // The button had the focus before it was switched off. Its "focused" class must still go, after
  // a moment for the state to be drawn.
  page.find(".SimpleButton").blur();
  await wait(0);
  expect(page.find(".SimpleButton").className).not.toContain("focused");
  expect(onTouchTap).toHaveBeenCalledTimes(2);

  // toggleButton lifts the block that selected alone puts on taps.
  await show({ selected: true, toggleButton: true });
  await userEvent.click(page.find(".SimpleButton"));
  expect(onTouchTap).toHaveBeenCalledTimes(3);
  await show({ visible: false });
  expect(page.element.querySelector(".SimpleButton")).toBeNull();
});
