import { afterEach, expect, test, vi } from "vitest";
import { loadScriptPromise } from "#services/helper/loading";
import { createKitPage, type KitPage } from "../testing";
import type { ReCaptcha } from "./ReCaptcha";

let page: KitPage;

afterEach(() => {
  page.remove();
  vi.useRealTimers();
  globalThis.grecaptcha = undefined;
});

vi.mock("#services/helper/loading", () => ({ loadScriptPromise: vi.fn(async () => {}) }));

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
  vi.useFakeTimers({ toFake: ["setInterval", "clearInterval"] });
  await page.show([<Captcha key="1" ref={ref} {...props} />, <Captcha key="2" elementID="other" />]);
  const [first, second] = vi.mocked(loadScriptPromise).mock.calls;
  expect(new URL(first![0]).searchParams.get("hl")).toBe("pt");
  // In whatever language they ask, it is one script to the loader.
  expect(second![1]).toEqual({ id: first![1]!.id! });
  captcha!.reset();

  const service = { render: vi.fn((_id: string, _settings: object) => 7), reset: vi.fn(), execute: vi.fn() };
  globalThis.grecaptcha = service;
  vi.advanceTimersByTime(3000);
  expect(service.render.mock.calls.map(([id]) => id)).toEqual(["g-recaptcha", "other"]);
  const settings = service.render.mock.calls[0]![1] as Record<string, (token?: string) => void>;
  expect(settings).toMatchObject({ sitekey: "key", hl: "pt", size: "normal" });
  settings.callback!("token");
  settings["expired-callback"]!();
  expect(verifyCallback).toHaveBeenCalledWith("token");
  expect(expiredCallback).toHaveBeenCalledOnce();
  captcha!.reset();
  expect(service.reset).toHaveBeenCalledWith(7);
});
