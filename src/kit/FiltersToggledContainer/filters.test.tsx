/*
 * Draws two kit components on a real page, works them with mouse and keyboard, and looks at what
 * reaches the callbacks. The tests play the owner: they hold the values, and the components report
 * touches without the values changing underneath. Each test gets a page of its own from the hooks.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { createKitPage, type KitPage } from "../testing";

let page: KitPage;

beforeEach(() => {
  page = createKitPage();
});

afterEach(() => {
  page.remove();
});

test("blocks of filters report what the player touches, and show what their owner says", async () => {
  const Filters = page.get("FILTERS_TOGGLED_CONTAINER");
  const handlers = { onShowToggledBlock: vi.fn(), onChangeValue: vi.fn(), onInputChange: vi.fn() };
  // One element of each kind: a search field, toggles with a plain and a record item, and a range
  // whose lower end is an empty text.
  const search = { id: "search", elementType: "text", value: "" };
  const games = { id: "games", elementType: "list", value: "omaha", items: ["omaha", { stud: 1 }] };
  const price = {
    id: "price",
    elementType: "range",
    value: { min: "", max: "1,5" },
    defaultValue: { min: "0", max: "3" },
  };
  // Handlers and elements stay the same from call to call, so a second draw differs only in what
  // is collapsed.
  const show = (collapsed: object) =>
    page.show(
      <Filters
        {...handlers}
        structuredElements={[search, games, price]}
        filterBlocksCollapsed={collapsed}
        getTextItem={({ item }: { item: unknown }) => JSON.stringify(item)}
        isSelected={({ item, value }: { item: unknown; value: unknown }) => item === value}
      />,
    );
  await show({});
  // The toggles need not be there yet when show resolves, hence the wait.
  const [omaha, stud] = await vi.waitFor(() => {
    const toggles = page.element.querySelectorAll(".TabButton");
    expect(toggles).toHaveLength(2);
    return toggles;
  });
  expect(omaha!.className).toContain("TabButton_selected");
  await userEvent.click(omaha!);
  await userEvent.click(stud!);
  expect(handlers.onChangeValue.mock.calls).toEqual([
    [games, "omaha"],
    [games, { stud: 1 }],
  ]);

  await userEvent.type(page.find("input.search"), "a");
  await userEvent.type(page.find("input.min"), "2");
  // The elements are cut down to their ids and the options left out, to keep the comparison short.
  expect(handlers.onInputChange.mock.calls.map(([key, element, value]) => [key, element.id, value])).toEqual([
    ["search", "search", "a"],
    ["min", "price", "2"],
  ]);
  await vi.waitFor(() => expect(page.element.querySelectorAll("[role=slider]")).toHaveLength(2));
  const positions = [...page.element.querySelectorAll("[role=slider]")].map((handle) =>
    Number(handle.getAttribute("aria-valuenow")),
  );
  // The empty lower end is read as 0.
  expect(positions[0]).toBe(0);
  // Has to come before the key press, as it binds the arrow to moving a handle up.
  page.facade.registerParamDefault("sliderHotKeys", { moreSlider: "right" });
  page.find("[role=slider]").focus();
  await userEvent.keyboard("{ArrowRight}");
  // One press moves the handle by one step, from 0 to 1. The value is a list of both ends, and its
  // first entry is the lower one.
  expect(handlers.onInputChange.mock.lastCall?.[2][0]).toBe(1);

  await userEvent.click(page.find(".games .SimpleButton"));
  expect(handlers.onShowToggledBlock).toHaveBeenCalledExactlyOnceWith("games");
  await show({ games: true });
  // With this option an element hidden through the CSS visibility property counts as hidden too,
  // not only one without a box.
  await vi.waitFor(() => expect(omaha!.checkVisibility({ checkVisibilityCSS: true })).toBe(false));
});

test("filters in use are named by their value, and can be removed", async () => {
  const Panel = page.get("PHONE_TOP_FILTERS_PANEL");
  const onDelFiltersButton = vi.fn();
  await page.show(
    <Panel
      showSelectedFilters
      selectedFilters={[
        { uniqueKey: "a", id: "game", value: ["Omaha", "Stud"] },
        { uniqueKey: "b", id: "speed", defaultValue: "Turbo" },
      ]}
      getTextItem={({ item }: { item: string }) => item}
      onDelFiltersButton={onDelFiltersButton}
    />,
  );
  await vi.waitFor(() => expect(page.element.querySelectorAll(".TabButton")).toHaveLength(2));
  const chips = [...page.element.querySelectorAll(".TabButton")];
  // The first filter has two values and is named by the first of them; the second has no value, so
  // its default names it.
  expect(chips.map(({ textContent }) => textContent)).toEqual(["Omaha", "Turbo"]);
  await userEvent.click(chips[1]!.querySelector(".SimpleButton")!);
  // The chip's key is the filter's `uniqueKey`, and its `elementId` the filter's id.
  expect(onDelFiltersButton).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({ key: "b", elementId: "speed", text: "Turbo" }),
  );
});
