/*
 * Renders a navigation panel with a theme and checks its title, the colours of its buttons, a
 * skipped entry and a click.
 */
import { afterEach, expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { createKitPage, type KitPage } from "../testing";

let page: KitPage;

afterEach(() => {
  page.remove();
});

test("a title bar shows its actions in the theme's look, and leaves out those that are switched off", async () => {
  // "buttons" applies to both actions, and "back" is found by the action's key and is applied
  // later, so the first button turns blue while the second stays gray.
  const styles = { buttons: { color: "gray" }, back: { color: "blue" } };
  const theme = { NAVIGATION_PANEL: { styles: { v_default_c_dark: styles } } };
  page = createKitPage({}, { theme });
  const Navigation = page.get("NAVIGATION_PANEL");
  const onBack = vi.fn();
  const firstActions = [null, { type: "button", key: "back", icon: "navigation_back", handler: onBack }];
  const lastActions = [{ type: "button", key: "close", icon: "close_popup" }, <i key="own">own</i>];

  await page.show(<Navigation title="Phone" firstActions={firstActions} lastActions={lastActions} />);

  expect(page.find(".NavigationPanel__title").textContent).toBe("Phone");
  const [back, close] = page.element.querySelectorAll(".SimpleButton");
  expect(back?.className).toContain("SimpleButton_c_blue");
  expect(close?.className).toContain("SimpleButton_c_gray");
  // The close action has an icon and no text, so the block's text comes from the ready element
  // alone.
  expect(page.find(".NavigationPanel__block_last").textContent).toBe("own");
  await userEvent.click(back!);
  expect(onBack).toHaveBeenCalledOnce();
});
