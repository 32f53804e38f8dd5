/*
 * Checks how notices and settings become the texts that widgets show. Each test builds a shell
 * with the real localisation model and both controllers, sends it notices, and reads the outcome
 * from the model, the cache or the calendar's loader. A notice may carry plain texts or async
 * loaders, so the tests await settled before they look at what a loader has brought. They start on
 * fake timers; those that import date-fns go back to real ones first.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { listenTo } from "#framework/testing";
import { getDatePickerLocale } from "#services/helper/locales";
import { CacheHelper } from "#services/storage/CacheHelper";
import { createShell } from "../testing";
import { textFiles } from "./FetchedTexts";
import { PokerWidgetDateFnsLocalizationController } from "./PokerWidgetDateFnsLocalizationController";
import { PokerWidgetLocalizationController } from "./PokerWidgetLocalizationController";
import { PokerWidgetLocalizationModel } from "./PokerWidgetLocalizationModel";

beforeEach(() => {
  vi.useFakeTimers();
});

afterEach(() => {
  vi.useRealTimers();
});

/**
 * Makes a shell that speaks the given language, with "en" to fill the gaps. The settings are
 * spread last, so an allowedLocales among them replaces the list made here instead of adding to
 * it.
 */
function createLocalisation(locale = "de", settings = {}) {
  const shell = createShell({
    models: [PokerWidgetLocalizationModel],
    controllers: [PokerWidgetLocalizationController, PokerWidgetDateFnsLocalizationController],
    settings: { baseLocale: "en", locale, allowedLocales: ["en", locale], ...settings },
    params: {
      cacheHelper: new CacheHelper(),
      helperModel: { getDatePickerLocale },
    },
  });
  const model = shell.getModel("POKER_WIDGET_LOCALIZATION_MODEL");
  return {
    ...shell,
    model,
    text: (key: string, args?: object) => model.getLocalizedText(key, args as Record<string, unknown>),
  };
}

/**
 * Moves the fake clock by nothing, but asynchronously: timers that are due run, and the promises
 * of loaders get their turn to hand over the texts.
 */
const settled = () => vi.advanceTimersByTimeAsync(0);

// German comes as a list that is merged with the later set on top, so "common" is "de" and not
// "?". An empty string counts as a text, hence "" instead of the English "no". A placeholder
// without its argument stays as written.
test("a text comes from the converters, the player's language, the fallback language, or is its key", () => {
  const { notify, text } = createLocalisation();
  notify("POKER_WIDGET_ADD_LOCALES", {
    en: { all: "en", common: "en", english: "{0} of {1}" },
    de: [
      { all: "?", common: "?" },
      { common: "de", empty: "" },
    ],
  });
  notify("POKER_WIDGET_ADD_LOCALES", { de: { all: "de" }, en: { empty: "no" } });
  notify("PW_CHANGE_CONVERTERS", { converters: { gone: "gone" } });
  notify("PW_CHANGE_CONVERTERS", { converters: { all: "{currency}" } });
  notify("PW_ADD_CONVERTERS", { more: "more" });

  expect(text("all", { currency: "EUR" })).toBe("EUR");
  expect(text("common")).toBe("de");
  expect(text("english", ["3"])).toBe("3 of {1}");
  expect(text("empty")).toBe("");
  expect(text("more")).toBe("more");
  expect(text("gone")).toBe("gone");
  // Every object inherits a toString, but findText accepts only strings, so the key stands for
  // itself.
  expect(text("toString")).toBe("toString");
  // Null empties the converters. "all" then falls to German, where the second notice's "de" has
  // won over "?".
  notify("PW_CHANGE_CONVERTERS", { converters: null });
  expect(text("all")).toBe("de");
});

test("a skin's texts hold over those of every widget, and make up a language of its own", async () => {
  const skinTexts = { de: { send: "Los" }, fr: { send: "Envoyer" }, "de-AT": { send: "Gemma" } };
  const { notify, text } = createLocalisation("de", { skinTexts });
  notify("POKER_WIDGET_ADD_LOCALES", { en: { send: "Send", close: "Close" }, de: { send: "Senden" } });
  notify("POKER_WIDGET_ADD_LOCALES", { de: async () => ({ send: "Senden", close: "Schließen" }) });
  await settled();
  expect([text("send"), text("close")]).toEqual(["Los", "Schließen"]);
  notify("POKER_WIDGET_CHANGE_LOCALE", { locale: "fr" });
  await settled();
  expect([text("send"), text("close")]).toEqual(["Envoyer", "Close"]);
  // Neither of the skin's sets for "de-AT" and "de" has "close", but the widget's German does, and
  // "de" is searched before "en".
  notify("POKER_WIDGET_CHANGE_LOCALE", { locale: "de-AT" });
  await settled();
  expect([text("send"), text("close")]).toEqual(["Gemma", "Schließen"]);
});

test("a language that is offered for one country has the texts of that language", async () => {
  const { notify, text } = createLocalisation("de-DE");
  notify("POKER_WIDGET_ADD_LOCALES", { en: { send: "Send" }, de: async () => ({ send: "Senden" }) });
  await settled();
  expect(text("send")).toBe("Senden");
});

// "fr-CA" keeps its country because the skin has an entry for it, even an empty one. "sr-Latn-RS"
// goes to the closest language on offer, "sr-Latn", and not to "sr".
test.each([
  ["de-AT", "de"],
  ["pt_BR", "pt"],
  ["fr-CA", "fr-CA"],
  ["zh-hant", "zh-hant"],
  ["sr-Latn-RS", "sr-Latn"],
])("who speaks %s gets the texts of %s", async (locale, language) => {
  const settings = { skinTexts: { "fr-CA": {} }, allowedLocales: ["en", "zh-hant", "sr", "sr-Latn"] };
  const { model, notify } = createLocalisation(locale, settings);
  expect(model.getLocale()).toBe(language);
  notify("POKER_WIDGET_CHANGE_LOCALE", { locale: "en" });
  await settled();
  notify("POKER_WIDGET_CHANGE_LOCALE", { locale });
  await settled();
  expect(model.getLocale()).toBe(language);
});

test("changing the language tells the widgets and the host, and renames the languages to choose from", async () => {
  const { notify, listen, messages, model } = createLocalisation();
  const former = listen("POKER_WIDGET_LOCALE_CHANGED");
  notify("POKER_WIDGET_ADD_LOCALES", { en: { "LOCALE.de": "German" }, de: { "LOCALE.de": "Deutsch" } });
  expect(model.getLocaleList()[1]).toEqual({ value: "de", label: "Deutsch" });

  notify("POKER_WIDGET_CHANGE_LOCALE", { locale: "en" });
  notify("POKER_WIDGET_CHANGE_LOCALE", { locale: "en" });
  await settled();
  notify("POKER_WIDGET_CHANGE_LOCALE", { locale: "en" });
  await settled();

  // Three requests for English make one change: the notice carries the language that was left, and
  // the host hears of the new one once.
  expect(former).toEqual(["de"]);
  expect(messages()).toEqual([["change-locale-key", { data: { localeKey: "en" } }]]);
  expect(model.getLocaleList()).toEqual([
    { value: "en", label: "LOCALE.en" },
    { value: "de", label: "German" },
  ]);
});

test("only spoken languages are fetched, and the former one stays until the new texts are here", async () => {
  const { facade, notify, text, model, listen } = createLocalisation();
  const redraws = listen("POKER_WIDGET_FORCE_RENDER");
  const errors = listenTo(facade, "INTERNAL_ERROR");
  const load = {
    de: vi.fn(async () => ({ hello: "Hallo" })),
    en: vi.fn(async () => ({ hello: "Hello", only: "English" })),
    ru: vi.fn().mockRejectedValueOnce(new Error("offline")).mockResolvedValue({ hello: "Привет" }),
    it: vi.fn().mockRejectedValue(new Error("offline")),
  };
  notify("POKER_WIDGET_ADD_LOCALES", load);
  // This notice has no German, so its English is fetched. The one before has German, and its
  // English loader must stay idle.
  notify("POKER_WIDGET_ADD_LOCALES", { en: async () => ({ only: "English" }) });
  await settled();
  expect([text("hello"), text("only")]).toEqual(["Hallo", "English"]);
  expect(load.en).not.toHaveBeenCalled();
  expect(redraws).not.toEqual([]);

  notify("POKER_WIDGET_CHANGE_LOCALE", { locale: "ru" });
  await settled();
  expect([model.getLocale(), text("hello")]).toEqual(["de", "Hallo"]);
  expect(errors).toHaveLength(1);

  // Three changes in a row, none awaited: the last one asked for wins, and the failing Italian
  // must not hold it up. Russian failed above, but its second load succeeds.
  for (const locale of ["it", "en", "ru"]) notify("POKER_WIDGET_CHANGE_LOCALE", { locale });
  expect(text("hello")).toBe("Hallo");
  await settled();
  expect([model.getLocale(), text("hello")]).toEqual(["ru", "Привет"]);

  notify("POKER_WIDGET_CHANGE_LOCALE", { locale: "de" });
  await settled();
  expect(load.de).toHaveBeenCalledTimes(1);
});

test("a widget's files of texts are known by their names, and English fills their gaps", async () => {
  const { notify, text } = createLocalisation();
  const files = { "./texts/de.ts": async () => ({ default: { hello: "Hallo" } }), "./texts/ru.ts": vi.fn() };
  notify("POKER_WIDGET_ADD_LOCALES", textFiles({ hello: "Hello", bye: "Bye" }, files));
  await settled();
  expect([text("hello"), text("bye")]).toEqual(["Hallo", "Bye"]);
  expect(files["./texts/ru.ts"]).not.toHaveBeenCalled();
});

test("formatted amounts and times are made anew when texts change", () => {
  const { facade, notify } = createLocalisation();
  const format = vi.fn(() => "1 €");
  const formatMoney = facade.getParam("cacheHelper").memoizeGroup(format, "money", "money-format");
  formatMoney();
  formatMoney();
  // Even an empty set drops the remembered amount: the first two calls format once, the third
  // formats again.
  notify("PW_ADD_CONVERTERS", {});
  formatMoney();
  expect(format).toHaveBeenCalledTimes(2);
});

test("the calendar writes dates as its language does, with the names that the widgets use", async () => {
  const { notify, facade } = createLocalisation();
  notify("POKER_WIDGET_ADD_LOCALES", {
    de: {
      "Date.month.3": "Mär",
      "Date.full-month.3": "März",
      "Date.weekday.0": "So",
      "Date.weekday.full.0": "Sonntag",
    },
  });
  // The clock is not moved by hand from here on, so whatever the loading of modules schedules has
  // to run by itself.
  vi.useRealTimers();
  const { format } = await import("date-fns");
  const locale = await facade.getParam("loadCalendarLocale")();
  // Text keys count months from 1, Date counts them from 0: month 2 here reads "Date.month.3". The
  // day is a Sunday, weekday 0.
  expect(format(new Date(2024, 2, 3), "EEE EEEE P MMM MMMM", { locale })).toBe(
    "So Sonntag 03.03.2024 Mär März",
  );
});

test.each([
  ["de", 1, "03.04.2024"],
  ["ru", 1, "03.04.2024"],
  ["it", 1, "03/04/2024"],
  ["cs", 1, "03.04.2024"],
  ["pt", 0, "03/04/2024"],
  ["en", 0, "04/03/2024"],
])("the calendar has the weeks and dates of %s", async (language, firstDay, date) => {
  const { notify, facade } = createLocalisation(language);
  notify("POKER_WIDGET_ADD_LOCALES", { [language]: {} });
  vi.useRealTimers();
  const { format } = await import("date-fns");
  const locale = await facade.getParam("loadCalendarLocale")();
  expect(locale.options?.weekStartsOn).toBe(firstDay);
  // 3 April, so that day and month differ and their order shows: 03.04 against 04/03.
  expect(format(new Date(2024, 3, 3), "P", { locale })).toBe(date);
});
