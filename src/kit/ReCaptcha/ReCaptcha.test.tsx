/*
 * Leads two captchas through their life against a fake service: loading the script, failing and
 * trying again, drawing, answering, resetting and removal. It is one test whose stages build on
 * each other, so their order counts.
 */
import { afterEach, expect, test, vi } from "vitest";
import { wait } from "#framework/timing";
import { createKitPage, type KitPage } from "../testing";
import type { ReCaptcha } from "./ReCaptcha";

let page: KitPage;

afterEach(() => {
  page.remove();
  vi.useRealTimers().restoreAllMocks();
  // The service is a global and would otherwise seem ready to a test that follows.
  globalThis.grecaptcha = undefined;
});

test("the captcha is drawn once the service is ready, and hands over the answer", async () => {
  page = createKitPage();
  const Captcha = page.get("RECAPTCHA");
  const verifyCallback = vi.fn();
  const expiredCallback = vi.fn();
  let captcha: ReCaptcha | null = null;
  const props = { sitekey: "key", locale: "pt", verifyCallback, expiredCallback };
  const ref = (instance: ReCaptcha | null) => {
    captcha = instance;
  };
  // The script isn't really inserted, so nothing is loaded, and the spy's calls hand over the
  // element.
  const addToPage = vi.spyOn(Element.prototype, "before").mockReturnValue();
  // Only intervals are faked; other timers go on in real time.
  vi.useFakeTimers({ toFake: ["setInterval", "clearInterval"] });
  const other = (
    <div key="2">
      <Captcha elementID="other" />
    </div>
  );
  await page.show([<Captcha key="1" ref={ref} {...props} />, other]);
  // In whatever language further ones ask, the page has one script.
  expect(addToPage).toHaveBeenCalledOnce();
  const [script] = addToPage.mock.calls[0]! as [HTMLScriptElement];
  expect(new URL(script.src).searchParams.get("hl")).toBe("pt");
  script.dispatchEvent(new Event("error"));
  await wait(0);
  // After the error a second script has to be added within these three seconds.
  vi.advanceTimersByTime(3000);
  expect(addToPage).toHaveBeenCalledTimes(2);
  // There is no service yet, and a reset must not throw then.
  captcha!.reset();

  // The 7 is what `render` gives back, and `reset` must be called with it later.
  const service = { render: vi.fn((_id: string, _settings: object) => 7), reset: vi.fn(), execute: vi.fn() };
  globalThis.grecaptcha = service;
  vi.advanceTimersByTime(3000);
  // Without an `elementID` the captcha goes by "g-recaptcha".
  expect(service.render.mock.calls.map(([id]) => id)).toEqual(["g-recaptcha", "other"]);
  const settings = service.render.mock.calls[0]![1] as Record<string, (token?: string) => void>;
  expect(settings).toMatchObject({ sitekey: "key", hl: "pt", size: "normal" });
  settings.callback!("token");
  settings["expired-callback"]!();
  expect(verifyCallback).toHaveBeenCalledWith("token");
  expect(expiredCallback).toHaveBeenCalledOnce();
  captcha!.reset();
  expect(service.reset).toHaveBeenCalledWith(7);

  // The service keeps element and callbacks for good.
  const element = document.getElementById("other")!;
  await page.show(null);
  expect(element.parentNode).toBe(null);
  // An answer after removal must not get through, so the count stays at one.
  settings.callback!("late");
  expect(verifyCallback).toHaveBeenCalledOnce();
});
