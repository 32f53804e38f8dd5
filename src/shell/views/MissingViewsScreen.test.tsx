/*
 * Checks how lazily loaded views and the error screen work together when code can't be fetched.
 * The loader is a mock whose failures are queued per test, and the screen is reduced to a bare
 * button that triggers the refresh, so a button on the page means that the error screen is up.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { lazyView } from "#kit/base/lazyView";
import { Spinner } from "#kit/Spinner/Spinner";
import { createKitPage, type KitPage } from "#kit/testing";
import { MissingViewsScreen } from "./MissingViewsScreen";

let page: KitPage;

beforeEach(() => {
  page = createKitPage();
  vi.spyOn(console, "error").mockImplementation(() => {});
});

afterEach(() => {
  page.remove();
  vi.restoreAllMocks();
});

const has = (selector: string) => page.element.querySelector(selector) !== null;
const renderScreen = (onRefresh: () => void) => <button type="button" onClick={onRefresh} />;

function createTab() {
  const load = vi.fn(async () => ({ Tab: () => <p>history</p> }));
  return { load, Tab: lazyView(load, "Tab", { placeholder: Spinner }) };
}

test("a view without its code brings the error screen, until a refresh has fetched it", async () => {
  const { load, Tab } = createTab();
  // The first failure meets the drawing and the second the first click; the second click gets the
  // default answer, which succeeds.
  load.mockRejectedValueOnce(new Error("offline")).mockRejectedValueOnce(new Error("offline"));
  // The page can't be loaded anew either.
  const probe = vi.spyOn(document.head, "append").mockImplementation((link) => {
    (link as HTMLElement).onerror!(new Event("error"));
  });
  await page.show(
    <MissingViewsScreen renderScreen={renderScreen}>
      <input />
      <Tab />
    </MissingViewsScreen>,
  );
  const input = page.find("input");
  expect(has(".Spinner")).toBe(true);

  page.find("button").click();
  await vi.waitFor(() => expect(probe).toHaveBeenCalled());
  page.find("button").click();
  await vi.waitFor(() => expect([has("p"), has("button"), has(".Spinner")]).toEqual([true, false, false]));
  // The same element, not just an equal one: the content was kept, and with it whatever was typed.
  expect(page.find("input")).toBe(input);
});

test("the error screen goes with the view that lacked its code", async () => {
  const { load, Tab } = createTab();
  // Every load fails here, so the screen can't go because the code arrived.
  load.mockRejectedValue(new Error("offline"));
  await page.show(
    <MissingViewsScreen renderScreen={renderScreen}>
      <Tab />
    </MissingViewsScreen>,
  );
  expect(has("button")).toBe(true);
  await page.show(<MissingViewsScreen renderScreen={renderScreen}>other</MissingViewsScreen>);
  expect(has("button")).toBe(false);
});

test("a view that was fetched ahead is drawn at once; a failure ahead bothers nobody", async () => {
  const { load, Tab } = createTab();
  load.mockRejectedValueOnce(new Error("offline"));
  await Tab.preload();
  await Tab.preload();
  // Not awaited before the check, as the paragraph has to be there without a moment of the
  // placeholder.
  const shown = page.show(<Tab />);
  expect(has("p")).toBe(true);
  await shown;
  // One call failed and one succeeded. Drawing adds none, and the early failure didn't prevent a
  // second try.
  expect(load).toHaveBeenCalledTimes(2);
});
