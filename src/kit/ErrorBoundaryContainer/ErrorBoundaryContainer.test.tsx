/*
 * Checks how the boundary treats two kinds of failure. One is thrown while drawing: it replaces
 * the content and goes out as an INTERNAL_ERROR. The other is thrown while a child is taken down:
 * it ends in the console and nowhere else. Both tests put their page into the shared variable,
 * from which the hook after each test removes it.
 */
import { afterEach, expect, test, vi } from "vitest";
import { listenTo } from "#framework/testing";
import { BaseComponent } from "#framework/view/BaseComponent";
import { createKitPage, type KitPage } from "../testing";

let page: KitPage;

afterEach(() => {
  page.remove();
  vi.restoreAllMocks();
});

test("content that fails to draw gives way to an apology, and the failure is reported", async () => {
  vi.spyOn(console, "error").mockImplementation(() => {});
  page = createKitPage();
  const Boundary = page.get("ERROR_BOUNDARY_CONTAINER");
  const errors = listenTo(page.facade, "INTERNAL_ERROR");
  const failure = new Error("broken");
  const Broken = () => {
    throw failure;
  };

  await page.show(
    <>
      <Boundary>
        <Broken />
      </Boundary>
      <p>the rest</p>
    </>,
  );

  expect(page.find(".error-boundary").textContent).toContain("Something went wrong on this page.");
  expect(page.find("p").textContent).toBe("the rest");
  expect(errors).toEqual([expect.objectContaining({ error: failure, errorType: 2 })]);
  // The s flag lets the dot run across line breaks, so other components may stand between Broken,
  // the innermost, and the boundary.
  expect(errors[0]).toHaveProperty(
    "detailedInfo",
    expect.stringMatching(/^in Broken\n.*in ErrorBoundaryContainer/s),
  );
});

test("what fails while it is taken down is logged, and neither costs the page around it nor alarms the player", async () => {
  page = createKitPage();
  const Boundary = page.get("ERROR_BOUNDARY_CONTAINER");
  const errors = listenTo(page.facade, "INTERNAL_ERROR");
  const log = vi.spyOn(console, "error").mockImplementation(() => {});
  const failure = new Error("broken");
  class Leaving extends BaseComponent {
    override onComponentUnmounting() {
      throw failure;
    }
  }

  // The keys keep the paragraph the same node in both draws, so the second draw only takes Leaving
  // down.
  await page.show(<Boundary>{[<Leaving key="leaving" />, <p key="rest">the rest</p>]}</Boundary>);
  await page.show(<Boundary>{[<p key="rest">the rest</p>]}</Boundary>);

  expect(page.find("p").textContent).toBe("the rest");
  expect(log.mock.lastCall).toEqual([failure]);
  expect(errors).toEqual([]);
});
