/*
 * Starts the core module in a real browser page with the real host, storage and helper services,
 * then checks what is drawn, which settings result and which messages reach the host. Each test
 * begins with startShell, which prepares the address, the root element and the parameters before
 * it registers the core and sends POKER_WIDGET_INIT. It also fills the shared page and root, which
 * the clean-up after each test relies on.
 */
import { afterEach, expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { PokerWidgetBaseContainer } from "#framework/widget/PokerWidgetBaseContainer";
import { BasePokerWidgets } from "#host/BasePokerWidgets";
import { createKitPage, type KitPage } from "#kit/testing";
import * as LocaleType from "#registry/codes/LocaleType";
import type { ThemeRequest } from "#registry/notices";
import * as WidgetType from "#registry/WidgetType";
import { HelperModel } from "#services/helper/HelperModel";
import { ParamParser } from "#services/ParamParser";
import { CacheHelper } from "#services/storage/CacheHelper";
import { Cookie } from "#services/storage/Cookie";
import { StorageHelper } from "#services/storage/StorageHelper";
import { Watcher } from "#services/watching/Watcher";
import PokerWidgetCoreInitializer from "./index";

const SCOPE = "PokerWidgets";
/**
 * Read once as the module loads, so that each test builds on the same address and the clean-up can
 * put it back.
 */
const address = window.location.href;
let page: KitPage;
let root: HTMLElement;

afterEach(() => {
  // Controllers go first, while the elements they drew into are still on the page.
  page.facade.removeAllControllers();
  page.remove();
  root.remove();
  window.history.replaceState(null, "", address);
  vi.unstubAllGlobals();
});

/**
 * A small content for the change-phone widget: the label shows which language is in use, and the
 * input gives the clipboard test a known text.
 */
class PhonePage extends PokerWidgetBaseContainer {
  override render() {
    return (
      <label>
        {this.getLocalizedText("common-back")}
        <input defaultValue="123" />
      </label>
    );
  }
}

/** The page as the launcher leaves it to the core module; the address may say more. */
async function startShell({ query = "", device = "tablet", params = {} } = {}) {
  const url = new URL(address);
  // The query is added to what the test runner's address already holds instead of replacing it.
  url.search += `&${query}`;
  window.history.replaceState(null, "", url);
  root = document.createElement("div");
  root.id = "rootUI";
  // This text lets a test tell whether anything has been drawn: it stays when no widget takes its
  // place.
  root.textContent = "loading";
  root.style.height = "100vh";
  document.body.prepend(root);

  const host = new BasePokerWidgets();
  // The spy records the calls and still lets them through to the real method.
  const send = vi.spyOn(host, "send");
  page = createKitPage({
    pokerWidgets: host,
    cacheHelper: new CacheHelper(),
    cookie: new Cookie(),
    storageHelper: new StorageHelper(),
    watcher: new Watcher(),
    helperModel: new HelperModel(),
    paramParser: new ParamParser(),
    pokerWidgetTypeEnum: WidgetType,
    localeCodeEnum: LocaleType,
    widgetType: "change-phone",
    widgetKey: "0",
    widgetsWithoutEntry: ["change-phone"],
    allowedLocales: ["en", "de"],
    mobileDetect: { phone: () => device === "phone" },
    [`${SCOPE}--change-phone--contentContainer`]: PhonePage,
    ...params,
  });
  const { facade } = page;
  facade.addAliasParam(`${SCOPE}--change-phone--wrapperContainer`, `${SCOPE}--PokerWidgetWrapperContainer`);
  const theme = { root: { styles: { v_default_c_dark: { POKER_WIDGET_ROOT_CONTAINER: {} } } } };
  // Whichever theme is asked for, the answer is the object above, given at once.
  facade.addNotificationListener("LOAD_THEME_REQUEST", ({ success }: ThemeRequest) =>
    success({ getData: () => theme }),
  );
  const core = new PokerWidgetCoreInitializer(SCOPE);
  // Registration is asynchronous, so the init notice waits for it; sent sooner, it could come
  // before the core listens.
  await facade.registerController(core.getType(), core);
  const notify = (name: string, body?: unknown) => facade.sendNotification(`${SCOPE}--${name}`, body);
  notify("POKER_WIDGET_INIT");
  // Both setting and notify add the scope themselves: "variant" is read as
  // "PokerWidgets--variant".
  return { facade, notify, send, setting: (key: string) => facade.getParam(`${SCOPE}--${key}`) };
}

test("the page's widget is drawn in the player's language and with the theme of the device", async () => {
  // The address asks for the cashier, yet the page's own change-phone widget is what gets drawn.
  const { send } = await startShell({ query: "lang=de&widgetType=cashier", device: "phone" });
  await vi.waitFor(() => expect(root.textContent).toBe("Zurück"));
  const classes = root.querySelector(".poker-widget")?.className;
  expect(classes).toContain("locale-de");
  expect(classes).toContain("PokerWidgets_old_widgets_c_black");
  expect(send.mock.calls.filter(([type]) => type === "on-error")).toEqual([]);
});

test("settings hold by their source: the host, the page's address, the embedding page, the skin", async () => {
  const { setting } = await startShell({
    query: "variant=blue&color=red&rootID=other&widget-cashier[currency]=EUR&playerId=7",
    params: {
      [`${SCOPE}--pokerWidgetConfig`]: {
        variant: "flat",
        currency: "USD",
        "widget-promo": { promoId: 5, secret: 1 },
      },
    },
  });
  // The address wins over pokerWidgetConfig, which says "flat".
  expect(setting("variant")).toBe("blue");
  // A number in the address arrives as a number, not as the text "7".
  expect(setting("playerId")).toBe(7);
  // The address can't choose the root element: its "other" is passed over.
  expect(setting("rootID")).toBe("rootUI");
  // The EUR in the address is for the cashier alone, so the general currency remains the
  // configured USD.
  expect(setting("currency")).toBe("USD");
  expect(setting("widget-cashier[currency]")).toBe("EUR");
  // The nested object is read by a flat key: promoId inside "widget-promo" becomes
  // "widget-promo[promoId]". Its neighbour secret is not taken over.
  expect(setting("widget-promo[promoId]")).toBe(5);
  expect(setting("widget-promo[secret]")).toBeUndefined();
  expect(setting("uiThemeKey")).toBe("UI_TABLET_BLACK");
  expect(setting("useCustomContextMenu")).toBe(true);
  expect(setting("allowedLocales")).toEqual(["en", "de"]);
});

/**
 * These the address may set on both platforms tested below.
 */
const settingsOfLinks = {
  currency: "EUR",
  casinoCurrency: "EUR",
  design: "phone",
  isDemo: true,
  "widget-promo[promoId]": 7,
};
/**
 * These the address may set on "qt" only; on "site" they come out empty or undefined.
 */
const settingsOfHosts = {
  currencyForShow: "USD",
  "widget-promo[design]": "x takes-each-click",
  webApiUrl: "https://api.test",
  reCaptchaSiteKey: "key",
  "widget-forgot-password[mode]": 2,
  "widget-casino-game[isDemo]": false,
};

test.each([
  ["qt", settingsOfHosts],
  ["site", { webApiUrl: "", currencyForShow: "" }],
])("on the platform %s the page's address sets what its writer may", async (platform, others) => {
  // The platform has to be in place before startShell, since the core reads the address while it
  // starts.
  vi.stubGlobal("__PLATFORM__", platform);
  const settings = { ...settingsOfLinks, ...settingsOfHosts };
  // The first character is cut off because startShell puts its own "&" in front of the query.
  const { setting } = await startShell({ query: new HelperModel().stringifyQuery(settings).slice(1) });
  const taken = Object.keys(settings).map((key) => [key, setting(key)]);
  // Keys with an undefined value don't count in toEqual. On "site" the four host settings missing
  // from others must therefore be undefined.
  expect(Object.fromEntries(taken)).toEqual({ ...settingsOfLinks, ...others });
});

test("a widget that nobody knows is told to the host", async () => {
  // These params are spread last in startShell, so this type replaces "change-phone".
  const { send } = await startShell({ params: { widgetType: "poker" } });
  expect(root.textContent).toBe("loading");
  expect(send).toHaveBeenCalledWith("on-error", { text: 'Unknown widget type "poker"!' });
});

test("the menu at the pointer copies and pastes through the native client", async () => {
  const { notify, send } = await startShell();
  const input = root.querySelector("input")!;
  await userEvent.click(input, { button: "right" });
  const items = () => [...root.querySelectorAll<HTMLElement>(".poker-widget-context-menu .item")];
  await vi.waitFor(() => expect(items().map((item) => item.textContent)).toEqual(["Paste"]));

  // With the whole "123" selected, the pasted text replaces it, and the value becomes exactly
  // "456".
  input.select();
  await userEvent.click(items()[0]!);
  // The click on Paste only asks the host for the text; the message sent next plays the host's
  // answer.
  expect(send).toHaveBeenLastCalledWith("get-clipboard-text", undefined);
  notify("POKER_WIDGET_HOST_MESSAGE", { messageType: "clipboard-text", data: { text: "456" } });
  expect(input.value).toBe("456");
  await vi.waitFor(() => expect(items()).toEqual([]));

  input.select();
  await userEvent.click(input, { button: "right", position: { x: 8, y: 8 } });
  // Copy is offered only now that there is a selection.
  await vi.waitFor(() => expect(items().map((item) => item.textContent)).toEqual(["Copy", "Paste"]));
  await userEvent.click(items()[0]!);
  expect(send).toHaveBeenCalledWith("copy-to-clipboard", { data: { text: "456" } });
});
