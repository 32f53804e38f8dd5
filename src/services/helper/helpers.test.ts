import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import { createFacade } from "#framework/testing";
import * as MoneyType from "#registry/codes/MoneyType";
import { ParamParser } from "../ParamParser";
import { unknownCountry } from "../records";
import { useServices } from "../testing";
import { CountriesHelper } from "./CountriesHelper";
import { FormHelper } from "./FormHelper";
import { HelperModel } from "./HelperModel";

const helper = new HelperModel();

afterEach(() => {
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

describe("addresses", () => {
  const services = useServices({ locale: "de", common: { getClientOption: () => ["games.example"] } });

  test("the page's parameters come typed, and none loses a digit", () => {
    const params: unknown[] = [];
    helper.parseGetParams("?a=1&b=true&c=x&d=&e&=5&f=12345678901234567890&g=007&h=a=b", (...param) =>
      params.push(param),
    );
    expect(params).toEqual([
      ["a", 1, 15],
      ["b", true, 15],
      ["c", "x", 15],
      ["d", "", 15],
      ["e", undefined, 15],
      ["f", "12345678901234567890", 15],
      ["g", "007", 15],
      ["h", "a=b", 15],
    ]);
  });

  test.each([
    ["?a=x%20y&b", { a: "x y", b: null }],
    ["[limit]=1", { limit: "1" }],
    ["[phone][limit]=1", { phone: { limit: "1" } }],
    [
      "widget-cashier[phone][baseWidth]=4&widget-cashier[a]=",
      { "widget-cashier": { phone: { baseWidth: "4" }, a: "" } },
    ],
    ["a[]=x&a[]=y&b[0]=z&c[4]=w", { a: ["x", "y"], b: ["z"], c: { 4: "w" } }],
    ["a[]=1&a[]=2&a[]=3&a[]=4&a[]=5&a[]=6", { a: ["1", "2", "3", "4", "5", "6"] }],
    ["a=100%&__proto__[x]=1&a[constructor]=2", { a: "100%" }],
    ["", {}],
  ])("reads the query %s", (query, values) => {
    expect(helper.parseQuery(query)).toEqual(values);
    expect({}).not.toHaveProperty("x");
  });

  test("writes nested queries as it reads them", () => {
    const query = { a: { b: ["1", "2"] }, c: null, d: "" };
    expect(helper.stringifyQuery(query)).toBe("?a[b][0]=1&a[b][1]=2&c&d=");
    expect(helper.parseQuery(helper.stringifyQuery(query))).toEqual(query);
  });

  test.each([
    ["https://example.com/x", "https://example.com/x?page=1"],
    ["https://example.com/x?y=1", "https://example.com/x?y=1&page=1"],
    ["http://LOCALHOST:8080/", "http://LOCALHOST:8080/?locale=de&auth=secret&page=1"],
    ["https://api.test/pay", "https://api.test/pay?locale=de&auth=secret&page=1"],
    ["https://example.com/x#/a?b", "https://example.com/x?page=1#/a?b"],
    ["app://localhost/", "app://localhost/?page=1"],
    ["javascript://localhost/%0aalert(1)", ""],
    ["//games.example/", "https://games.example/?locale=de&auth=secret&page=1"],
  ])("only trusted servers learn who the player is: %s", (url, built) => {
    vi.stubGlobal("location", { protocol: "https:" });
    expect(helper.buildURL(url, { auth: "secret", page: 1 })).toBe(built);
  });

  test("an address that can't be read stays as it is", () => {
    const log = vi.spyOn(console, "error").mockImplementation(() => {});
    expect(helper.buildURL("/relative", { auth: "secret" })).toBe("/relative");
    expect(log).toHaveBeenCalledOnce();
    expect(helper.buildURL("http://localhost/", { locale: "en" })).toBe("http://localhost/?locale=en");
    expect(helper.buildURL("http://localhost/", {}, { addLocaleParam: false })).toBe("http://localhost/");
  });

  test("parts of addresses", () => {
    services.facade.registerParam("buildHash", "abc");
    expect(helper.version("a.js")).toBe("a.js?abc");
    expect(helper.setValueToParamUrl("/cities/{id}?q={name}", "a&b/$&")).toBe(
      "/cities/a%26b%2F%24%26?q=a%26b%2F%24%26",
    );
    expect(helper.getFileNameFromUrl("https://a.b/c/d.png?e=f")).toBe("d.png");
  });
});

describe("values", () => {
  test.each([
    [helper.parseInteger, "12abc", 12],
    [helper.parseInteger, "1,234", 1],
    [helper.parseInteger, "abc", Number.NaN],
    [helper.parseFloat, "$ 1,,5", 1.5],
    [helper.parseBoolean, "true", true],
    [helper.parseBoolean, "True", true],
    [helper.parseBoolean, "YES", true],
    [helper.parseBoolean, 1, true],
    [helper.parseBoolean, "0", false],
    [helper.parseBoolean, "null", false],
    [helper.parseBoolean, "n", false],
    [helper.parseBoolean, undefined, false],
    [helper.convertDateToString, new Date(2023, 0, 5, 23), "2023-01-05"],
    [helper.convertDateToString, "1990-05-01 00:00:00", "1990-05-01"],
    [helper.convertLocaleToCountry, "ar", "sa"],
    [helper.convertLocaleToCountry, "de", "de"],
    [helper.convertLocaleToCountry, "et", "ee"],
    [helper.convertLocaleToCountry, "en-US", "us"],
    [helper.convertLocaleToCountry, "no tag", "no tag"],
    [helper.convertServerLocaleString, "%1 of %2", "{0} of {1}"],
    [helper.removeExtraSpaces, "a  b\nc", "a b c"],
    [helper.base64ToUTF8, "data:text/plain;base64,w6Tigqw=", "ä€"],
    [helper.escapeXML, `a<b & "c" 'd'`, "a&lt;b &amp; &quot;c&quot; &#39;d&#39;"],
  ] as [(value: never) => unknown, unknown, unknown][])("%o of %o is %o", (convert, value, converted) => {
    expect(convert(value as never)).toEqual(converted);
  });

  test("diacritics are kept up to a number for each letter", () => {
    expect(helper.removeDiacritics("Z\u0301\u0302\u0303a\u0301", 1)).toBe("Z\u0301a\u0301");
    expect(helper.removeDiacritics("é", 0)).toBe("e");
  });

  test("phone masks fill up with digits", () => {
    expect(helper.getPhoneMask("+. (...) ...-..", "12", "_")).toBe("+1 (2__) ___-__");
    expect(helper.phoneNumberEqualMask("+1_", "+..", "1", "_")).toBe(true);
    expect(helper.phoneNumberEqualMask("+", null, "1", "_")).toBe(true);
  });

  test("codes by the server's texts", () => {
    createFacade({ moneyTypeEnum: MoneyType });
    expect(helper.parseEnum("mt.money.01")).toBe(MoneyType.MONEY_01);
    expect(helper.parseEnum("gt.omaha")).toBeNull();
    expect(helper.enumToString(MoneyType.MONEY_01, MoneyType)).toBe("mt.money-01");
  });

  test.each([
    [100, "tst-high"],
    [99, "tst-medium"],
    [10, "tst-low"],
    [0, "tst-micro"],
    [-1, null],
  ])("stakes of %d are %s", (stake, type) => {
    expect(helper.getStakesTypeByBaseStake(stake, { low: 10, medium: 50, high: 100 })).toBe(type);
  });

  test.each([
    [[-1, 1, 2, 3], 2, [1, 3]],
    [[-1, 1, 2, 3], -1, []],
    [[1, 2, 3, -1], 3, [1, 2]],
    [[1], 2, [1, 2]],
    [[1, 2], 3, [-1, 1, 2, 3]],
    [[1, 2], 2, [1]],
  ])("of the chosen %o, clicking %d leaves %o", (selection, clicked, next) => {
    const given = [...selection];
    expect(helper.multiSelectLogic(selection, clicked, [-1, 1, 2, 3])).toEqual(next);
    expect(selection).toEqual(given);
  });

  test("lists in which not everything is chosen", () => {
    const lists = { all: [-1], some: [1], none: [], missing: null };
    expect(helper.findListsWithoutAny(lists)).toEqual(["some", "missing"]);
    expect(helper.findListsWithoutAny(lists, { excludeEmpty: false })).toEqual(["some", "none", "missing"]);
  });
});

describe("languages", () => {
  beforeEach(() =>
    vi.stubGlobal("navigator", { language: "fr", languages: ["fr-CA", "fr", "sr-Latn-RS", "de-AT", "en"] }),
  );

  test.each([
    [{ lang: "auto", allowedLocales: ["en", "de"] }, "de"],
    [{ lang: "auto", allowedLocales: ["it"], baseLocale: "it" }, "it"],
    [{ lang: "auto", allowedLocales: ["it"], baseLocale: "xx" }, "en"],
    [{ lang: "ru", allowedLocales: ["en", "ru"] }, "ru"],
    [{ lang: "ru", allowedLocales: ["en"], baseLocale: "de" }, "de"],
    [{ lang: "auto", allowedLocales: ["ca", "fr"] }, "fr"],
    [{ lang: "auto", allowedLocales: ["sr", "sr-Latn", "de"] }, "sr-Latn"],
    [{ lang: "fi", allowedLocales: ["fi", "en"] }, "fi"],
    [{ lang: "ka", allowedLocales: ["ka"] }, "ka"],
    [{}, "en"],
  ])("%o gives %s", (params, locale) => {
    createFacade(params);
    expect(helper.resolveLocale()).toBe(locale);
  });

  test("the browser's languages, each once", () => {
    expect(helper.getBrowserLocales({ languageCodeOnly: true })).toEqual(["fr", "sr", "de", "en"]);
  });
});

test("the version that support staff read", () => {
  createFacade({ appVersion: "23.12.1", revision: "3", revisionExt: "3-a" });
  expect(helper.getVersionText()).toBe("23.12.1.3-a");
  expect(helper.getVersionText({ useShortRevision: true })).toBe("23.12.1.3");
  expect(helper.getVersionText({ showAppVersion: false })).toBe("3-a");
  expect(helper.getVersionText({ showRevision: false })).toBe("23.12.1");
});

describe("parameters from outside", () => {
  const parser = new ParamParser();

  test.each([
    ["isDemo", "false", "widget-casino-game", false],
    ["isDemo", "1", "widget-casino-game", true],
    ["isDemo", true, "widget-casino-game", true],
    ["tableId", "1,234", undefined, 1],
    ["defaultSpeedAnimation", "1,5", undefined, 1.5],
    ["allowedLocales", "en", undefined, ["en"]],
    ["allowedLocales", ["en", "de"], undefined, ["en", "de"]],
    ["allowedLocales", { 0: "en", 2: "de" }, undefined, ["en", "de"]],
    ["gameId", "42", undefined, 42],
    ["gameId", "42", "widget-casino-game", "42"],
    ["defaultValues", '{"nick":"ann"}', undefined, { nick: "ann" }],
    ["defaultValues", { nick: "ann" }, undefined, { nick: "ann" }],
    ["mode", "1", "widget-forgot-password", 1],
    ["mode", "joined-promotions", "widget-promo-list", "joined-promotions"],
    ["transferNick", "007", undefined, "007"],
    ["promotionIds", [12, 30], undefined, [12, 30]],
    ["promotionIds", {}, "widget-promo-list", []],
    ["isDemo", null, undefined, null],
    ["playerId", "", undefined, null],
    ["clubId", "7f3a-11", undefined, "7f3a-11"],
    ["clubId", "12", undefined, 12],
    ["clubId", "", undefined, null],
    ["clubId", -1, undefined, null],
  ])("%s of %o (in %s) is %o", (key, value, moduleKey, parsed) => {
    expect(parser.parse(key, value, moduleKey)).toEqual(parsed);
  });

  test("broken JSON is logged and counts as nothing", () => {
    const log = vi.spyOn(console, "error").mockImplementation(() => {});
    expect(parser.parse("defaultValues", "{")).toBeNull();
    expect(log).toHaveBeenCalledOnce();
  });

  test("a module's settings come with the way to them", () => {
    const settings = { hideTitle: true, phone: { baseWidth: 400 }, scopeX: { a: 1 } };
    expect(parser.createModuleParamPairs("widget-cashier", settings)).toEqual([
      { fullKey: "widget-cashier[hideTitle]", key: "hideTitle", value: true },
      { fullKey: "widget-cashier[phone][baseWidth]", key: "baseWidth", value: 400 },
      { fullKey: "widget-cashier[scopeX][a]", key: "a", value: 1 },
    ]);
    expect(parser.createModuleParamPairs("widget-cashier", null)).toEqual([]);
  });
});

test("countries are found by their fields", () => {
  const [georgia, germany] = [
    { ...unknownCountry, id: 1, isoCode: "GE", name: "Georgia" },
    { ...unknownCountry, id: 2, isoCode: "DE", name: "Germany" },
  ];
  const countries = new CountriesHelper();
  const list = [georgia, germany];
  expect(countries.getCountryById(list, 2)).toBe(germany);
  expect(countries.getCountryById(list, "2" as never)).toBeNull();
  expect(countries.getCountryByIsoCode(list, "GE")).toBe(georgia);
  expect(countries.getCountryByName(null, "Georgia")).toBeNull();
  expect(countries.getCountriesData(list, "isoCode")).toEqual({ GE: georgia, DE: germany });
});

test.each([
  ["get", "https://pay.example/", "https://pay.example/?a=x%26y&b=1", undefined],
  ["get", "https://pay.example/?c=2", "https://pay.example/?c=2&a=x%26y&b=1", undefined],
  ["post", "https://pay.example/", "https://pay.example/", "a=x%26y&b=1"],
])("a form goes out by %s to %s", async (method, url, sentTo, body) => {
  const fetch = vi.fn(async (..._request: unknown[]) => new Response('{"ok":true}'));
  vi.stubGlobal("fetch", fetch);
  const answer = await new FormHelper().sendRequest(url, "text/plain", method, { a: "x&y", b: 1 });
  expect(answer).toEqual({ ok: true });
  expect(fetch).toHaveBeenCalledWith(sentTo, { method, body, headers: { "Content-type": "text/plain" } });
});
