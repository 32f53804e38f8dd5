/*
 * Runs the language selector in a browser page and checks where a choice ends up, when the
 * selector stays away, and when languages are named beside their flags. Each test makes its own
 * page, which the shared hook removes afterwards. Choices go through real clicks on the button and
 * its popup, so the select that the selector draws is exercised along with it.
 */
import { afterEach, expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { AbstractModel } from "#framework/AbstractModel";
import { listenTo } from "#framework/testing";
import * as NotificationType from "#registry/NotificationType";
import { lazyViewsLoaded } from "../base/lazyView";
import { createKitPage, type KitPage } from "../testing";

let page: KitPage;

afterEach(() => {
  page.remove();
});

const localeList = [
  { value: "en", label: "English" },
  { value: "pt-BR", label: "Português" },
];

/** What a page around the widgets may offer. */
class Settings extends AbstractModel {
  constructor() {
    super();
    this.observe({ localeList, locale: "pt-BR" });
  }
}

/**
 * Picks an item by its exact text, once the popup's lazily loaded view is there. It expects two
 * items, so a test that calls it must offer two languages.
 */
async function choose(text: string) {
  await userEvent.click(page.find(".Select__button"));
  await lazyViewsLoaded();
  const items = [...page.element.querySelectorAll(".Select__popup_item")];
  expect(items).toHaveLength(2);
  await userEvent.click(items.find(({ textContent }) => textContent === text)!);
}

test("the chosen language goes to the owner, or to the page around the widgets", async () => {
  page = createKitPage();
  const Selector = page.get("LANGUAGE_SELECTOR_CONTAINER");
  const changes = listenTo(page.facade, NotificationType.CHANGE_USER_SETTING);
  const onSelectHandler = vi.fn();
  await page.show(<Selector useText shortText value="en" {...{ localeList, onSelectHandler }} />);
  await userEvent.tab();
  expect(document.activeElement).toBe(page.find(".Select"));
  // With shortText the item shows its code with a capital first letter, while the handler gets the
  // code as it was: "pt-BR".
  await choose("Pt-BR");
  expect(onSelectHandler).toHaveBeenCalledExactlyOnceWith("pt-BR");
  expect(changes).toEqual([]);
  page.remove();

  // Registered before the selector is shown, because its bindings include the model only if the
  // page has it.
  page.facade.registerModel("SETTINGS_SCREEN_MODEL", new Settings());
  document.body.append(page.element);
  await page.show(<Selector useText />);
  expect(page.find(".Select__button").textContent).toBe("Português");
  await choose("English");
  // The listener has been on since the start, so this single entry also shows that the choice
  // given to the handler sent no notification.
  expect(changes).toEqual([{ key: "locale", value: "en", save: true }]);
});

test("there is nothing to choose from one language, or none", async () => {
  page = createKitPage();
  const Selector = page.get("LANGUAGE_SELECTOR_CONTAINER");
  await page.show(<Selector localeList={localeList} />);
  page.find(".Select");
  // One language, then an object that is no array, then nothing at all: the last two count as an
  // empty list.
  for (const locales of [localeList.slice(1), {}, undefined]) {
    await page.show(<Selector localeList={locales} />);
    expect(page.element.querySelector(".Select")).toBeNull();
  }
});

test("languages with the same flag are named in the list", async () => {
  page = createKitPage();
  const Selector = page.get("LANGUAGE_SELECTOR_CONTAINER");
  const onSelectHandler = vi.fn();
  const scripts = [
    { value: "sr", label: "Српски" },
    { value: "sr-Latn", label: "Srpski" },
  ];
  // useText stays off here, so the names can be found only because both flags come out the same.
  await page.show(<Selector localeList={scripts} value="sr" onSelectHandler={onSelectHandler} />);
  await choose("Srpski");
  expect(onSelectHandler).toHaveBeenCalledWith("sr-Latn");
});
