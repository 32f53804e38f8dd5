/*
 * Drives one image loader in a browser page through its states: nothing to load, loading, shown
 * and failed. The first test draws the same loader again and again with other props, so each step
 * starts from the state the step before left, and the call counts run on to its end. The second
 * changes the address between two draws.
 */
import { afterEach, expect, test, vi } from "vitest";
import { createKitPage, type KitPage } from "../testing";

let page: KitPage;

afterEach(() => {
  page.remove();
});

/**
 * What follows the # isn't part of the picture's data, so the picture loads with any ending and
 * the test can still read which address was used.
 */
const PICTURE = "data:image/svg+xml,%3Csvg xmlns='http://www.w3.org/2000/svg'/%3E#a";

test("a picture shows once it is loaded, and what stands in for it until then", async () => {
  page = createKitPage();
  const Loader = page.get("IMAGE_LOADER_COMPONENT");
  const onLoad = vi.fn();
  const onError = vi.fn();
  const standIns = { pendingComponent: "none", preloaderComponent: "loading", errorComponent: "failed" };
  const show = (props: object) =>
    page.show(<Loader className="avatar" {...{ onLoad, onError, ...standIns, ...props }} />);
  const getText = () => page.find(".avatar").textContent;

  await show({});
  expect(getText()).toBe("none");
  await show({ src: `${PICTURE}.png`, alternativeExtension: ["webp"] });
  expect(getText()).toBe("loading");
  await vi.waitFor(() => expect(onLoad).toHaveBeenCalledOnce());
  expect(page.find(".image").style.backgroundImage).toContain("#a.webp");

  // The webp, jpg and png addresses fail in turn, yet onError is called once, after the last.
  await show({ src: "data:image/png,broken.png", alternativeExtension: ["webp", "jpg"] });
  await vi.waitFor(() => expect(getText()).toBe("failed"));
  expect(onError).toHaveBeenCalledOnce();
  await show({ src: "data:image/png,broken.png", alternativeExtension: null, errorComponent: null });
  await vi.waitFor(() => expect(page.find(".avatar").childElementCount).toBe(0));
  expect(onLoad).toHaveBeenCalledOnce();
  // A number is tried as the address "5".
  await show({ src: 5 });
  await vi.waitFor(() => expect(getText()).toBe("failed"));
});

test("of two addresses only the later one counts", async () => {
  page = createKitPage();
  const Loader = page.get("IMAGE_LOADER_COMPONENT");
  const onLoad = vi.fn();
  await page.show(<Loader src={`${PICTURE}1`} onLoad={onLoad} />);
  await page.show(<Loader src={`${PICTURE}2`} onLoad={onLoad} />);
  await vi.waitFor(() => expect(page.find(".image").style.backgroundImage).toContain("#a2"));
});
