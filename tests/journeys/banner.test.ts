/*
 * Turns the banner carousel by arrows, bullets, mouse, finger and playing media, first in the
 * native client and then on a website. The position is read from the slide marked active, and the
 * effect of a tap from the commands that reach the host. Where timing matters, an API call is
 * held, the page is changed meanwhile, and the call is then released. The website tests configure
 * the page themselves after opening the widget, and there the places are fetched from the web API.
 */
import { describe, expect, test } from "vitest";
import { type Journey, stillBanners, useJourney } from "./support/journey";
import { configure, type Website } from "./support/website";

const widgetType = "banner";
/**
 * The options shared by the tests that must not be disturbed by slides turning on their own; those
 * about video and rewinding open the widget without them.
 */
const still = { widgetType, operator: stillBanners };
const ACTIVE = ".Carousel__slide.active";

/**
 * A slide is known by its label, or by its text when it has none, as a text card may.
 */
const activeName = ({ page }: Journey) =>
  page.locator(`${ACTIVE} > *`).evaluate((slide) => slide.getAttribute("aria-label") ?? slide.textContent);

/**
 * Polls, since a turn takes a while before the active mark has moved on.
 */
const arrivesAt = (journey: Journey, name: string) => expect.poll(() => activeName(journey)).toContain(name);

describe("in the native client", () => {
  const journey = useJourney();

  test("arrows, bullets and a drag turn the slides that are in date, and each kind of tap reaches the host", async () => {
    await journey.open(still);
    const { page } = journey;
    const tapSlide = () => page.locator(`${ACTIVE} > *`).click();
    await tapSlide();
    await journey.waitForCommand(/open-link.*https:\/\/example.com\/lantern/);
    expect(await page.locator(".Carousel__bullet").count()).toBe(4);

    // From the first slide, Previous goes round to the fourth. The order is Sunday Lantern,
    // Warm-up week, Play with care, Spin season.
    await journey.tap("Previous");
    await arrivesAt(journey, "Spin season");
    await journey.tap("Banner 3");
    await arrivesAt(journey, "Play with care");
    await tapSlide();
    await journey.waitForCommand(/open-iframe.*example.com\/care/);

    // Pulling 300 pixels to the right goes one slide back, from the third to the second. The steps
    // in between make it a movement and not a jump.
    await page.mouse.move(200, 60);
    await page.mouse.down();
    await page.mouse.move(500, 60, { steps: 4 });
    await page.mouse.up();
    await arrivesAt(journey, "Warm-up week");
    await page.locator(`${ACTIVE} > *`).press("Enter");
    const { data } = await journey.waitForCommand(/show-application-page/);
    expect(JSON.parse(data.opt!)).toEqual({ promotionId: 1, promotionName: "Warm-up week" });
    // Two clicks and one Enter make three commands; a fourth would mean that the drag had been
    // taken for a tap.
    expect(journey.commands().filter((url) => /open-|application-page/.test(url))).toHaveLength(3);
    // The one call is the client's own.
    expect(journey.api.callsOf("GET brs/places")).toHaveLength(1);

    await journey.send("banner-places-changed");
    await journey.waitUntilUsable(".spinner-showed");
    await journey.changePlayer(null);
    await arrivesAt(journey, "Sunday Lantern");
  });

  test("a promotion's page waits two seconds for its name, and opens for nobody but who has tapped", async () => {
    await journey.open(still);
    await journey.tap("Banner 2");
    // Taps the promotion while the request for its name is held, and returns once that request has
    // arrived, so the caller decides when the answer comes.
    const tap = async () => {
      const name = journey.api.faults.hold({ call: "GET promotions/*" });
      await journey.page.locator(`${ACTIVE} > [aria-label="Warm-up week"]`).click();
      await name.arrived;
      return name;
    };
    const late = await tap();
    const { data } = await journey.waitForCommand(/show-application-page/);
    // The command came while the answer was still held, so it carries the id alone. Releasing the
    // answer afterwards must not open the page a second time.
    expect(JSON.parse(data.opt!)).toEqual({ promotionId: 1 });
    late.release();

    const former = await tap();
    // The player changes between the tap and the answer, so the page must not open for the new
    // one. The one command counted below is that of the first tap.
    await journey.changePlayer("lena.queen");
    former.release();
    await journey.settle();
    expect(journey.commands().filter((url) => url.includes("application-page"))).toHaveLength(1);
  });

  test("a link that is a script stays in the page, and the row rewinds", async () => {
    await journey.open({ widgetType, setUp: "Rewinding" });
    // In a row that rewinds, Previous on the first slide leads to the last, and Next on the last
    // leads back to the first.
    await journey.tap("Previous");
    await journey.tap("Bad link");
    await journey.tap("Next");
    await journey.tap("Sunday Lantern");
    expect((await journey.waitForCommand(/open-link/)).url).toContain("lantern");
  });

  test("a video holds the rotation until it ends, a GIF moves only on arrival, a broken video is passed", async () => {
    await journey.open({ widgetType, setUp: "Video and GIF" });
    const { page } = journey;
    // Past two seconds of play, the video's slide must still be the active one. While no video is
    // there the comparison is with NaN, which is false, so the wait goes on.
    await page.waitForFunction(
      (slide) => Number(document.querySelector<HTMLVideoElement>(`${slide} video`)?.currentTime) > 2,
      ACTIVE,
    );
    // Before its slide is reached, the GIF is represented by a picture of its first frame; the
    // moving file is awaited on the active slide.
    expect(await page.locator("img:not(.loadGif)").first().getAttribute("src")).toMatch(/first-frame/);
    await journey.waitUntilUsable(`${ACTIVE} img[src$=".gif"]:not(.loadGif)`);

    await journey.open({ ...still, setUp: "Broken files" });
    await arrivesAt(journey, "Sunday Lantern");
  });

  test("another place is taken from those that the host has sent, and a finger turns it", async () => {
    await journey.open({ ...still, frame: "phone", setUp: "Rewinding" });
    await journey.send("set-props", { widgetType, widgetProps: { bannerPlaceId: 2 } });
    await arrivesAt(journey, "Warm-up week");
    await journey.send("set-props", { widgetType, widgetProps: { bannerPlaceId: 8 } });
    await arrivesAt(journey, "Sunday Lantern");

    // Playwright's own touchscreen can tap but not drag, so the touches are sent through the
    // browser's protocol. The finger goes from 250 to 120, that is 130 pixels to the left, which
    // brings the next slide.
    const finger = await journey.page.context().newCDPSession(journey.page);
    for (const x of [250, 220, 180, 120]) {
      const type = x === 250 ? "touchStart" : "touchMove";
      await finger.send("Input.dispatchTouchEvent", { type, touchPoints: [{ x, y: 40 }] });
    }
    // A touchEnd has to come with an empty list of points.
    await finger.send("Input.dispatchTouchEvent", { type: "touchEnd", touchPoints: [] });
    await arrivesAt(journey, "Warm-up week");
  });

  test("on a phone a bullet is large enough for a finger, and leaves the arrow its taps", async () => {
    await journey.open({ widgetType, frame: "phone" });
    const box = await journey.page.locator(".Carousel__bullet").last().boundingBox();
    // The smaller side is measured, so a bullet that is wide but flat would fail.
    expect(Math.min(box!.width, box!.height)).toBeGreaterThanOrEqual(44);
    await journey.tap("Banner 4");
    await arrivesAt(journey, "Spin season");
    // The tap lands near the edge of the arrow's area, 22 pixels from its left, where a bullet's
    // enlarged area must not catch it. From the last slide it leads round to the first.
    await journey.page.getByRole("button", { name: "Next" }).tap({ position: { x: 22, y: 40 } });
    await arrivesAt(journey, "Sunday Lantern");
  });

  test("a text card in a low place shows whole lines only, and takes the taps above its bullets", async () => {
    await journey.open({ ...still, frame: "phone", setUp: "Low text card" });
    // Parts that begin beyond the card's right edge are out of sight and are left out. The rest
    // must be at least 15 pixels high and end within the card, so a line cut off at the bottom is
    // reported as not whole.
    const shown = await journey.page.locator(".WidgetBannerRootContainer__banner_text").evaluate((card) => {
      const { right, bottom } = card.getBoundingClientRect();
      return [...card.children]
        .map((part) => ({ text: part.textContent, box: part.getBoundingClientRect() }))
        .filter(({ box }) => box.left < right)
        .map(({ text, box }) => ({ text, isWhole: box.height >= 15 && box.bottom <= bottom }));
    });
    expect(shown).toEqual([{ text: "Play with care", isWhole: true }]);
    await journey.page.locator(`${ACTIVE} > *`).click({ position: { x: 280, y: 26 } });
    await journey.waitForCommand(/open-iframe/);
  });

  test("in the cashier it takes places that came before it, and leaves the page's scale alone", async () => {
    const scale = () => journey.page.evaluate(() => document.documentElement.style.fontSize);
    await journey.open({ widgetType: "cashier", skin: { "widget-cashier": { showBannerInCashier: false } } });
    const ownScale = await scale();
    // The list is emptied so that the first call for places found below belongs to the second
    // opening.
    journey.api.calls = [];
    // Holding the player's details makes the places arrive first. The banner must keep them and
    // show them once the details are released.
    const details = journey.api.faults.hold({ call: "GET users/me" });
    await journey.openWidget({ ...still, widgetType: "cashier" });
    await expect.poll(() => journey.api.callsOf("*brs/places*")[0]?.answer).toBeDefined();
    details.release();
    await arrivesAt(journey, "Sunday Lantern");
    expect(await scale()).toBe(ownScale);
  });

  test("in the place that its opener names, not the settings, and sized by height, it follows its room", async () => {
    await journey.open({ widgetType, setUp: "Sized by height" });
    const strip = journey.page.locator(".fixedHeightBanner .Carousel");
    expect(await strip.locator(".Carousel__bullet").count()).toBe(2);
    for (const room of [160, 80]) {
      // The window leaves the strip a height equal to room, and its width follows at 564 to 160: a
      // room of 160 gives 564 pixels, a room of 80 gives 282.
      await journey.page.setViewportSize({ width: 800, height: 2 * room + 4 });
      await expect.poll(() => strip.boundingBox()).toMatchObject({ width: (room * 564) / 160, height: room });
    }
  });
});

describe("on a website", () => {
  const journey = useJourney("site");

  test("the places come from the web API, and anew when they or the language have changed; the former stay meanwhile", async () => {
    await journey.openWidget({ ...still, hasClient: false });
    await journey.page.evaluate(configure, journey.config);
    await arrivesAt(journey, "Sunday Lantern");

    // The request that follows the change to Spanish fails, and the places fetched before must
    // stay on show rather than give way to an empty banner.
    const lost = journey.api.faults.hold({ call: "GET brs/places", failure: "http-error" });
    await journey.changeLocale("es");
    await lost.arrived;
    lost.release();
    await journey.settle();
    expect(await activeName(journey)).toContain("Sunday Lantern");
    await journey.changeLocale("de");
    await expect.poll(() => journey.api.callsOf("GET brs/places").at(-1)?.query.locale).toBe("de");

    journey.api.faults.add({ call: "GET brs/places", body: { data: [] } });
    await journey.send("banner-places-changed");
    // An empty list, unlike a failed request, does take the banner off the page.
    await journey.page.locator(".WidgetBannerRootContainer").waitFor({ state: "detached" });
    // The calls are the first one, the failed one for Spanish, the one for German, and the one
    // after the places changed.
    expect(journey.api.callsOf("GET brs/places")).toHaveLength(4);
  });

  test("closing it stops a video that plays", async () => {
    await journey.openWidget({ widgetType, setUp: "Video and GIF", hasClient: false });
    const { page } = journey;
    await page.evaluate(configure, journey.config);
    // A handle still points to the element after it has left the page, where a locator would find
    // nothing to ask.
    const video = await page.locator(`${ACTIVE} video`).elementHandle();
    const isPaused = () => video?.evaluate((element: HTMLVideoElement) => element.paused);
    await expect.poll(isPaused).toBe(false);
    await page.evaluate(() => (window as unknown as Website).pokerWidgets.unmount());
    // The video must have left the page before its state is read, or the check could come ahead of
    // the unmounting.
    await expect.poll(() => video?.evaluate(({ isConnected }) => isConnected)).toBe(false);
    expect(await isPaused()).toBe(true);
  });
});
