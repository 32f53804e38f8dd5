/*
 * Checks the tab row in a real browser: which tabs a page shows, which handler a tap reaches, and
 * whose styling wins on a button. The arrows are tab buttons themselves, so they turn up among the
 * collected texts as empty strings.
 */
import { afterEach, expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { createKitPage, type KitPage } from "../testing";

let page: KitPage;

afterEach(() => {
  page.remove();
});

const tabs = (count: number, selected: number) =>
  Array.from({ length: count }, (_, index) => ({
    key: index,
    value: index,
    text: `Tab ${index}`,
    selected: index === selected,
  }));

const getTexts = () => [...page.element.querySelectorAll(".TabButton")].map(({ textContent }) => textContent);

test("a long row starts at the selected tab and is turned over by its arrows", async () => {
  page = createKitPage();
  const Row = page.get("TAB_BUTTONS_ROW");
  await page.show(<Row items={tabs(8, 7)} />);
  // The selected index 7 lies on page 1, as 7 / 5 rounds down to 1. That page would start at tab 5
  // and hold three tabs, so it starts one earlier to show the minimum of four. The leading empty
  // text is the left arrow.
  expect(getTexts()).toEqual(["", "Tab 4", "Tab 5", "Tab 6", "Tab 7"]);
  await userEvent.click(page.find(".TabButtonsRow__left_arrow"));
  expect(getTexts()).toEqual(["Tab 0", "Tab 1", "Tab 2", "Tab 3", "Tab 4", ""]);
  await userEvent.click(page.find(".TabButtonsRow__right_arrow"));
  // The left arrow and the four tabs of the last page.
  expect(getTexts()).toHaveLength(5);
  await page.show(<Row items={tabs(8, 7)} useScroll />);
  // A scrolling row draws all tabs at once and needs no arrows.
  expect(getTexts()).toHaveLength(8);
});

test("a tap tells the tab's value, and that of a selected tab is told apart", async () => {
  page = createKitPage();
  const Row = page.get("TAB_BUTTONS_ROW");
  const onButtonClick = vi.fn();
  const onDisabledButtonClick = vi.fn();
  const handler = vi.fn();
  const items = [...tabs(2, 0), { key: "own", text: "Own", value: "own", handler }];
  const show = (props: object) =>
    page.show(<Row {...{ items, onButtonClick, onDisabledButtonClick, ...props }} />);
  const tap = (index: number) =>
    userEvent.click(page.element.querySelectorAll(".TabButton")[index]!, { force: true });

  await show({});
  await tap(0);
  expect(onDisabledButtonClick).toHaveBeenCalledExactlyOnceWith(0, expect.any(Event));
  // This item has a handler of its own, so the row's handler must stay silent.
  await tap(2);
  expect(handler).toHaveBeenCalledExactlyOnceWith("own", expect.any(Event));
  expect(onButtonClick).not.toHaveBeenCalled();
  // The focus is on the last tab after the tap, so one step back reaches tab 1. Enter then
  // activates it without passing an event, hence the undefined.
  await userEvent.tab({ shift: true });
  await userEvent.keyboard("{Enter}");
  expect(onButtonClick).toHaveBeenCalledExactlyOnceWith(1, undefined);

  // With toggling on, a tap on the selected tab goes to the regular handler instead of the
  // disabled one.
  await show({ toggleButtons: true });
  await tap(0);
  expect(onButtonClick).toHaveBeenLastCalledWith(0, expect.any(Event));
});

// The theme sets variant and color for every button of the row. The first item overrides the color
// alone and keeps the theme's variant.
test("an item has the last word on its button's look, after the theme and the row", async () => {
  const theme = {
    TAB_BUTTONS_ROW: { styles: { v_default_c_dark: { button: { variant: "flat", color: "blue" } } } },
  };
  page = createKitPage({}, { theme });
  const Row = page.get("TAB_BUTTONS_ROW");
  const items = [
    { key: 1, text: "one", componentTheme: { color: "light" } },
    { key: 2, text: "two", icon: "star", useIcon: true, useTextOnlySelected: true },
    {
      key: 3,
      text: "three",
      renderText: ({ key }: { key: number }, { text }: { text: string }) => `${key} ${text}`,
    },
  ];
  await page.show(<Row items={items} />);
  const [first, second] = page.element.querySelectorAll(".TabButton");
  expect(first!.className).toContain("TabButton_v_flat TabButton_c_light");
  expect(second!.className).toContain("TabButton_v_flat TabButton_c_blue");
  // The second item shows its text only when selected, which it isn't, so just its icon is left.
  expect(getTexts()).toEqual(["one", "", "3 three"]);
});
