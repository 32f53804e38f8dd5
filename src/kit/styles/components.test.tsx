/*
 * Shows that a rule added to the document before a component is fetched still wins over that
 * component's own rule.
 */
import { afterEach, expect, test } from "vitest";
import { createKitPage, type KitPage } from "../testing";

let page: KitPage;

afterEach(() => {
  page.remove();
});

test("a widget's stylesheet wins over that of a component that is fetched later", async () => {
  page = createKitPage();
  const sheet = document.createElement("style");
  sheet.textContent = ".popup-component { overflow: visible }";
  document.head.append(sheet);
  const Popup = page.get("PopupComponent");
  await page.show(<Popup target="screen">text</Popup>);
  const { overflow, position } = getComputedStyle(page.find(".popup-component"));
  sheet.remove();
  // `visible` is also the CSS default for `overflow`, so `position` is checked too: `absolute`
  // proves that the component's own sheet is applied.
  expect({ overflow, position }).toEqual({ overflow: "visible", position: "absolute" });
});
