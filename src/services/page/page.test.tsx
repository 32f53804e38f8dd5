/*
 * Tries `HelperModel`, the storage services and `importCode` on a page with its own DOM,
 * selection, cookies and cache. The code under test finds its parameters in the current facade, so
 * a test that needs some calls `createFacade` with them before it calls the helper or a storage.
 * The body, `localStorage` and spies are reset after each test. Cookies and the cache are not, so
 * tests remove such entries themselves.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { createFacade } from "#framework/testing";
import { HelperModel } from "../helper/HelperModel";
import { CacheStorage } from "../storage/CacheStorage";
import { Cookie } from "../storage/Cookie";
import { StorageHelper } from "../storage/StorageHelper";
import { Store } from "../storage/Store";
import { importCode } from "./importCode";

/**
 * One helper serves all tests and is made before `beforeEach` runs, so it has to read parameters
 * when a method is called, not when it is constructed.
 */
const helper = new HelperModel();

beforeEach(() => {
  createFacade();
});
// Without the restoring, the `encrypt` that one test makes fail would fail in the next ones, too.
afterEach(() => {
  document.body.replaceChildren();
  localStorage.clear();
  vi.restoreAllMocks();
});

/**
 * Replaces what the body held and returns the first element only. The type isn't checked: the
 * caller has to name the one that its markup begins with.
 */
function show<Shown extends Element = HTMLElement>(markup: string): Shown {
  document.body.innerHTML = markup;
  return document.body.firstElementChild as Shown;
}

// An image counts as one character: five letters and the image of `hello<img>world` make 6. In
// `ab<b>c</b>de` the limit of 3 is reached inside the `b`, which stays whole. A text just as long
// as the limit isn't cut, so the result is `false`.
test.each([
  ["hello<img>world", 6, "hello<img>", true],
  ["0123456789", 4, "0123", true],
  ["0123456789", 0, "", true],
  ["ab<img><img>cd", 1, "<img><img>", true],
  ["ab<b>c</b>de", 3, "ab<b>c</b>", true],
  ["hello", 5, "hello", false],
])("%s cut to %d", (markup, length, left, isCut) => {
  const panel = show(`<div>${markup}</div>`);
  expect(helper.trimHTML(panel, length)).toBe(isCut);
  expect(panel.innerHTML).toBe(left);
});

// The steps build on one another. Three letters typed at 2 put the caret at 2 + 3 = 5, and
// selecting 2 to 5 then takes just these letters out again.
test("text is typed over the selection of an input", () => {
  const input = show<HTMLInputElement>(`<input value="abcdef">`);
  const onInput = vi.fn();
  input.addEventListener("input", onInput);
  input.setSelectionRange(2, 4);
  expect(helper.replaceSelectedText(input, "XYZ")).toBe(true);
  expect([input.value, input.selectionStart]).toEqual(["abXYZef", 5]);
  input.setSelectionRange(2, 5);
  helper.replaceSelectedText(input);
  expect(input.value).toBe("abef");
  // Nothing is selected now, so nothing may be deleted, not even the letter before the caret. The
  // result is still `true`: it tells that the element takes text, not that its value changed.
  expect(helper.replaceSelectedText(input)).toBe(true);
  expect(input.value).toBe("abef");

  // An input of type `email` has no `selectionStart` and refuses `setSelectionRange`, so it needs
  // another way, after which its type must be the same. The four calls so far make three `input`
  // events, as one of them changed nothing.
  input.type = "email";
  input.select();
  helper.replaceSelectedText(input, "a@b.c");
  expect([input.value, input.type, onInput.mock.calls.length]).toEqual(["a@b.c", "email", 3]);
  input.select();
  helper.replaceSelectedText(input);
  expect(input.value).toBe("");
});

test("a module that couldn't be fetched is fetched anew, also where the browser doesn't say which it was", async () => {
  const failures = [new TypeError("Importing a module script failed.")];
  // `importCode` searches the source of this function for the address, so the `import` has to
  // stand in it literally. `splice(0)` empties the list, so a failure is thrown once.
  const load = async () => {
    for (const failure of failures.splice(0)) throw failure;
    return import("./Point");
  };
  // The message speaks of a module but names no file. The address therefore comes from
  // `String(load)`, and the second import goes to it with `?again=` and the time; `load` itself
  // isn't called again.
  const { Point } = await importCode(load);
  expect(new Point(1, 2).clone()).toEqual({ x: 1, y: 2 });

  // Without "module" in its message, an error counts as the module's own and is passed on, not
  // answered with another import.
  failures.push(new TypeError("x is not a function"));
  await expect(importCode(load)).rejects.toThrow("x is not a function");
});

test("only inputs take text over their selection", () => {
  expect(helper.replaceSelectedText(show("<button>x</button>"), "a")).toBe(false);
  expect(helper.replaceSelectedText(null, "a")).toBe(false);
});

test("markup goes in at the caret, which then stands behind it", () => {
  const panel = show(`<div contenteditable="true">abcd</div>`);
  // With no caret on the page there is no place to paste at, and the panel has to stay as it was.
  getSelection()!.removeAllRanges();
  helper.pasteHtmlAtCaret("<b>x</b>");
  expect(panel.innerHTML).toBe("abcd");

  // Offsets 1 and 3 enclose "bc", which the first paste replaces. The "3" of the second one lands
  // behind `<b>2</b>`, which shows that the caret moved past all that was pasted.
  getSelection()!.setBaseAndExtent(panel.firstChild!, 1, panel.firstChild!, 3);
  expect(helper.getSelectionText()).toBe("bc");
  helper.pasteHtmlAtCaret("<i>1</i><b>2</b>");
  helper.pasteHtmlAtCaret("3");
  expect(panel.innerHTML).toBe("a<i>1</i><b>2</b>3d");
});

test("the place of an event, whichever finger or pointer it comes from", () => {
  // When a finger is lifted, it is no longer among `touches`; its place is found in
  // `changedTouches` alone.
  const touch = new Touch({ identifier: 1, target: document.body, pageX: 3, pageY: 4 });
  expect(helper.getEventPagePoint(new TouchEvent("touchend", { changedTouches: [touch] }))).toEqual({
    x: 3,
    y: 4,
  });
  // A wrapped event, such as React's, carries the browser's own one in `nativeEvent`. The `y` is 0
  // as `clientY` wasn't given.
  expect(helper.getEventPagePoint({ nativeEvent: new MouseEvent("click", { clientX: 5 }) })).toEqual({
    x: 5,
    y: 0,
  });
});

// The host writes the opacity first, as in `#AARRGGBB`, while CSS puts it last. What is no colour
// gives `null` in both directions.
test("colours of the host and of the page", () => {
  expect(helper.parseColor("#80FF0000")).toBe("rgba(255, 0, 0, 0.5)");
  expect(helper.parseColor("red")).toBe("rgb(255, 0, 0)");
  expect([helper.parseColor("no colour"), helper.parseColor("")]).toEqual([null, null]);
  expect(helper.stringifyColor("rgb(255, 0, 0)")).toBe("#FFFF0000");
  // The opacity 80 is 128 of 255 and is written as 0.5. On the way back 0.5 * 255 = 127.5 has to
  // be rounded up, or the colour would return as `#7F...`.
  expect(helper.stringifyColor(helper.parseColor("#80FF0102")!)).toBe("#80FF0102");
  expect(helper.stringifyColor("no colour")).toBeNull();
});

// Dots in a key become hyphens, a format gets the key with `.format` behind it, and `%1` becomes
// `{0}`, as places are counted from 0. An empty text is kept as one.
test("texts of the server's converter document", () => {
  const onRead = vi.fn();
  helper.parseConvertersConfig(
    `<text-convertes><converter>
      <item key="mt.money.01" text="Dollar" format="$%1"/><item key="a" text=""/>
    </converter></text-convertes>`,
    onRead,
  );
  // A document that can't be parsed doesn't reach `onRead`: the one call expected below is that of
  // the first document.
  helper.parseConvertersConfig("<broken", onRead);
  // biome-ignore lint/suspicious/noTemplateCurlyInString: the dollar is a currency here.
  expect(onRead.mock.calls).toEqual([[{ "mt-money-01": "Dollar", "mt-money-01.format": "${0}", a: "" }]]);
});

test("a script runs once, however many ask for it, until it is forgotten", async () => {
  const run = vi.fn();
  vi.stubGlobal("run", run);
  // The script reads its own `data-key` while it runs, so the attributes must be set before it is
  // added to the page.
  const address = "data:text/javascript,run(document.currentScript.dataset.key)";
  const load = () => helper.loadScriptPromise(address, { attributes: { "data-key": "k" } });

  // This call isn't awaited on purpose: the next one asks while the script is still loading, and
  // both have to share it.
  load();
  const script = await load();
  expect(run.mock.calls).toEqual([["k"]]);
  expect(await load()).toBe(script);

  helper.forgetScript(script);
  await load();
  expect(run).toHaveBeenCalledTimes(2);
});

test.each(["http://localhost:1/a.js", ""])(
  "a script that can't be loaded from %j is tried anew",
  async (url) => {
    // The rows get `chat23` and `chat0`, so the script that loads at the end of one isn't found by
    // the other.
    const id = `chat${url.length}`;
    // The promise is resolved with the error, as `fail` stands in the place of `resolve`; a script
    // that loaded would leave the test waiting.
    const failure = await new Promise((fail) => helper.loadScript(url, null, fail, { id }));
    expect(failure).toMatchObject({ message: `Error loading "${url}"` });
    expect(document.getElementById(id)).toBeNull();

    // The failed element is gone, so its id is free for a new attempt. After that the id decides,
    // not the address: the second call gets the first script.
    const script = await helper.loadScriptPromise("data:text/javascript,1", { id });
    expect(await helper.loadScriptPromise("data:text/javascript,2", { id })).toBe(script);
  },
);

/**
 * Call it before anything is stored, as it also replaces the facade. `params` come last and may
 * override the defaults.
 */
function createStorage(params: object = {}) {
  const facade = createFacade({
    clientId: "c1",
    store: new Store(),
    cacheStorage: new CacheStorage(),
    cookie: new Cookie(),
    ...params,
  });
  // Both names now give `c1`, and the keys expected in the tests begin with `c1-c1`.
  facade.addAliasParam("skin", "clientId");
  return new StorageHelper();
}

test.each([false, true])(
  "user data come back, the password unreadable for others (in the cache: %s)",
  async (useCacheStorage) => {
    const storage = createStorage({ useCacheStorage });
    expect(await storage.hasUserData()).toBe(false);
    await storage.storeUserData({ login: "ann", password: "secret" });
    // Reads what was stored past the helper, which would give the password back in plain text.
    const stored = useCacheStorage
      ? await (await caches.match("/cacheData.json"))!.text()
      : localStorage.getItem("c1-c1.userData");
    expect(stored).toContain("ann");
    expect(stored).not.toContain("secret");
    expect(await storage.getUserData()).toEqual({ login: "ann", password: "secret" });
    await storage.removeUserData();
    expect([await storage.hasUserData(), await storage.getUserData()]).toEqual([false, null]);
  },
);

// Storing "b" displaces "a", although the keys differ.
test("the cache keeps one value", async () => {
  const cache = new CacheStorage();
  await cache.storeValue("a", { x: 1 });
  await cache.storeValue("b", { y: 1 });
  expect([await cache.hasStoredValue("a"), await cache.getStoredValue("b")]).toEqual([false, { y: 1 }]);
  await cache.removeStoredValue("b");
});

test("the store gives values and plain texts", () => {
  const store = new Store();
  store.storeValue("a", { x: 1 });
  // Stored as it is, `abc` isn't JSON. An ordinary read therefore gives `null` instead of
  // throwing, and only a read that asks for plain text returns it.
  store.storeValue("b", "abc", { noStringify: true });
  expect([store.getStoredValue("a"), store.getStoredValue("b"), store.getStoredValue("b", true)]).toEqual([
    { x: 1 },
    null,
    "abc",
  ]);
  store.removeStoredValue("a");
  expect([store.hasStoredValue("a"), store.hasStoredValue("b")]).toEqual([false, true]);
});

test("tracked requests are each player's own", () => {
  const storage = createStorage();
  // A bare semicolon would end the value of a cookie, so the name has to survive being encoded.
  storage.setTrackedRequests([{ id: 1, name: "a;b" }], 7);
  expect(storage.getTrackedRequests(7)).toEqual([{ id: 1, name: "a;b" }]);
  expect(storage.getTrackedRequests(8)).toEqual([]);
  // `localStorage.clear()` doesn't reach cookies; a negative lifetime deletes this one.
  new Cookie().set("c1-c1.7.trackedRequests", "", -1);
});

// The sources take turns by parameters: a device id from outside counts as certain with 1, a local
// one has an empty score, and with a token the service answers with its own score.
test("a device keeps its identity, and the service is asked once", async () => {
  const get = vi.fn(async () => ({ visitorId: "visitor", confidence: { score: 0.9 } }));
  const fpService = { load: vi.fn(async () => ({ get })) };
  const params = { cookie: new Cookie(), appVersion: "1", revision: "2" };
  createFacade({ ...params, useExternalDeviceId: true, deviceId: "given" });
  expect(await helper.generateDeviceId()).toEqual({ device_id: "given", confidence_score: 1 });

  createFacade(params);
  const local = await helper.generateDeviceId();
  expect(local).toEqual({ device_id: expect.stringMatching(/^\w+$/), confidence_score: "" });

  createFacade({ ...params, fpToken: "key", fpRegion: "eu", fpService });
  // The second round is answered from what the first one kept: `load` has a single call, and `get`
  // reaches 2 only after the cookie has been changed below.
  for (const _ of [1, 2]) {
    expect(await helper.generateDeviceId()).toEqual({ device_id: "visitor", confidence_score: 0.9 });
  }
  expect(fpService.load.mock.calls).toEqual([[{ apiKey: "key", region: "eu" }]]);

  // A value that the helper didn't write itself isn't taken for an identity, so the service is
  // asked again.
  new Cookie().set("_fpId", "other-device");
  await helper.generateDeviceId();
  expect(get).toHaveBeenCalledTimes(2);

  // A page without encryption asks each time, and hears the answer all the same.
  vi.spyOn(crypto.subtle, "encrypt").mockRejectedValue(new Error("not here"));
  vi.spyOn(console, "error").mockImplementation(() => {});
  // Empties the kept answer, so that the service has to be asked while encryption fails.
  new Cookie().set("_fpId", "");
  expect(await helper.generateDeviceId()).toEqual({ device_id: "visitor", confidence_score: 0.9 });
  new Cookie().set("_fpId", "", -1);
});

test("the identification service comes from the skin's script; without one, the console says so", async () => {
  const complaint = vi.spyOn(console, "error").mockImplementation(() => {});
  const params = { cookie: new Cookie(), fpToken: "key" };
  // One has no address, the other loads but defines no service. Each falls back to a local id and
  // complains once, which makes the two calls counted below.
  for (const fpScriptUrl of ["", "data:text/javascript,'something else'"]) {
    createFacade({ ...params, fpScriptUrl });
    expect(await helper.generateDeviceId()).toEqual({
      device_id: expect.stringMatching(/^\w+$/),
      confidence_score: "",
    });
  }
  expect(complaint).toHaveBeenCalledTimes(2);

  const service = "{ load: (o) => ({ get: () => ({ visitorId: o.apiKey, confidence: { score: 0.5 } }) }) }";
  // This has to come after the failing cases, as the global that the script sets stays on the
  // page.
  createFacade({ ...params, fpScriptUrl: `data:text/javascript,window.FingerprintJS = ${service}` });
  const { data } = await helper.generateDeviceLabel();
  expect(data).toMatchObject({ device_id: "key", confidence_score: 0.5, browser: "C" });
  new Cookie().set("_fpId", "", -1);
});

// The pattern is anchored at both ends, so a surplus part would fail it. Windows 6.1 is written as
// 7, and `app_ver` joins version and revision to 23.4.
test("a device's label has only what is known", async () => {
  createFacade({
    useExternalDeviceId: true,
    deviceId: "d1",
    appVersion: "23",
    revision: "4",
    detector: { os: { name: "windows", fullVersion: "6.1" }, browser: { name: "chrome", fullVersion: "87" } },
  });
  const { deviceLabel } = await helper.generateDeviceLabel();
  expect(deviceLabel).toMatch(
    /^platform=H;os=W;os_ver=7;device_id=d1;res=\d+x\d+;browser=C;browser_ver=87;confidence_score=1;app_ver=23\.4$/,
  );
});
