/*
 * Measures how many lines of a text stay visible as its place changes height, first with the
 * default behaviour, then with updates tied to a counter.
 */
import { afterEach, expect, test, vi } from "vitest";
import { drawn } from "#framework/testing";
import { createKitPage, type KitPage } from "../testing";

let page: KitPage;

afterEach(() => {
  page.remove();
});

test("a text is cut to the whole lines that its place has room for", async () => {
  page = createKitPage();
  const LineClamp = page.get("CALCULATE_LINE_CLAMP_COMPONENT");
  const show = (height: number, props: object = {}) =>
    page.show(
      <div style={{ position: "relative", width: 100, height, lineHeight: "20px" }}>
        <LineClamp {...props}>{"text ".repeat(14)}</LineClamp>
      </div>,
    );
  const getLines = () => page.find(".CalculateLineClampComponent__all_text").offsetHeight / 20;

  await show(500);
  // The full count depends on the font, so it is measured with ample room.
  const allLines = getLines();
  expect(allLines).toBeGreaterThan(3);
  // At 20 pixels a line, 50 pixels hold two whole lines; 15 hold none, yet one stays.
  for (const [height, lines] of [
    [50, 2],
    [15, 1],
    [500, allLines],
  ]) {
    await show(height!);
    await vi.waitFor(() => expect(getLines()).toBe(lines));
  }

  page.remove();
  page = createKitPage();
  const props = { useResizeUpdate: true, resizeUpdate: 1 };
  await show(500, props);
  await show(50, props);
  await drawn();
  // The height alone changes nothing here; the new counter value below does.
  expect(getLines()).toBe(allLines);
  await show(50, { ...props, resizeUpdate: 2 });
  expect(getLines()).toBe(2);
});
