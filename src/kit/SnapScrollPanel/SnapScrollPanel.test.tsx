/*
 * Exercises the deprecated snapping row in a real browser, once left to right and once right to
 * left. A container 388px wide holds cards of 100px, so the tests can tell from the cards'
 * rectangles which ones are in view. Scrolling takes time, so most expectations after a click are
 * polled until they hold.
 */
import { afterEach, expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { createKitPage, type KitPage } from "../testing";

let page: KitPage;

afterEach(() => {
  page.remove();
});

const items = (count: number) =>
  Array.from({ length: count }, (_, index) => (
    <div key={index} className="card" style="width: 100px; height: 50px">
      {index}
    </div>
  ));

/** The cards that are in view as a whole. */
function getVisible() {
  const area = page.find(".snap-scroll").getBoundingClientRect();
  return [...page.element.querySelectorAll(".card")]
    .filter((card) => {
      const { left, right } = card.getBoundingClientRect();
      // One pixel of tolerance on both sides keeps a card counted when the scroll position is a
      // fraction off.
      return left > area.left - 1 && right < area.right + 1;
    })
    .map(({ textContent }) => textContent)
    .join(" ");
}

const isEnabled = (button: string) => !page.find(`.nav-button.${button}`).classList.contains("disable");

test.each(["ltr", "rtl"] as const)(
  "a row is turned over by its buttons, to its end and back: %s",
  async (dir) => {
    page = createKitPage();
    const Pager = page.get("SnapScrollPanel_deprecated");
    const show = (count: number) =>
      page.show(
        <div dir={dir} style="width: 388px">
          <Pager items={items(count)} itemClassName="" />
        </div>,
      );
    await show(8);
    expect(page.find(".card").className).toBe("card snap-scroll-item");
    expect([getVisible(), isEnabled("prev"), isEnabled("next")]).toEqual(["0 1 2", false, true]);

    // The second click arrives while the first turn still runs and must be dropped. If both
    // counted, the row would move on to "5 6 7".
    await userEvent.dblClick(page.find(".next"));
    await vi.waitFor(() => expect(getVisible()).toBe("3 4 5"));
    await vi.waitFor(() => expect(isEnabled("prev")).toBe(true));
    await userEvent.click(page.find(".next"));
    await vi.waitFor(() => expect(isEnabled("next")).toBe(false));
    // Eight cards leave only two for a third page, so the row stops at its end and shows card 5
    // again.
    expect(getVisible()).toBe("5 6 7");
    await userEvent.click(page.find(".prev"));
    await vi.waitFor(() => expect(getVisible()).toBe("3 4 5"));

    await show(2);
    await vi.waitFor(() => expect([isEnabled("prev"), isEnabled("next")]).toEqual([false, false]));
  },
);
