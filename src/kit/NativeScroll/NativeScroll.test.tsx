/*
 * Sends made-up touches to the content of a scroll area that keeps horizontal ones, and counts the
 * moves that reach the element around it.
 */
import { afterEach, expect, test, vi } from "vitest";
import { createKitPage, type KitPage } from "../testing";

let page: KitPage;

afterEach(() => {
  page.remove();
});

test("a touch stays inside when its first move goes the way that is kept", async () => {
  page = createKitPage();
  const Scroll = page.get("NATIVE_SCROLL");
  const onTouchMove = vi.fn();
  await page.show(
    <div onTouchMove={onTouchMove}>
      <Scroll preventHorizontalScroll>content</Scroll>
    </div>,
  );
  const target = page.find(".NativeScroll__content");
  const touch = (type: string, clientX: number, clientY: number) => {
    const touches = [new Touch({ identifier: 1, target, clientX, clientY })];
    target.dispatchEvent(new TouchEvent(type, { touches, bubbles: true }));
  };

  touch("touchstart", 0, 0);
  // Equal distances count as horizontal, so this touch is kept. The next move is clearly vertical,
  // but the direction is settled by then.
  touch("touchmove", 5, 5);
  touch("touchmove", 5, 50);
  expect(onTouchMove).not.toHaveBeenCalled();
  touch("touchstart", 0, 0);
  // Here 6 down beats 5 across, so the touch is vertical and passes, as does its sideways move
  // after that.
  touch("touchmove", 5, 6);
  touch("touchmove", 50, 6);
  expect(onTouchMove).toHaveBeenCalledTimes(2);
});
