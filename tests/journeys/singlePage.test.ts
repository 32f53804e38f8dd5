import { expect, test } from "vitest";
import { type Opening, stillBanners, useJourney } from "./support/journey";
import type { Website } from "./support/website";

const journey = useJourney("site");
const { api } = journey;

interface Case extends Opening {
  /** The web call whose answer is kept back until the player has left the widget. */
  call: string;
  send(): Promise<unknown>;
  /** A part of each text that the website hears by then. */
  told: string[];
  /** In place of another widget the website shows none. */
  isTakenAway?: boolean;
}

const outcomes = [
  "on-alert",
  "on-error",
  "show-confirm",
  "show-application-page",
  "open-link",
  "on-complete",
  "on-close",
  "on-back",
];

/** Where the website shows one widget after the other, and none without a type. */
const show = (widgetType?: string) =>
  journey.page.evaluate((widgetType) => {
    const { pokerWidgets } = window as unknown as Website;
    if (widgetType) pokerWidgets.render(widgetType, document.getElementById("rootUI")!);
    else pokerWidgets.unmount();
  }, widgetType);

async function deposit(method: string) {
  await journey.tap(method);
  await journey.page.getByRole("button", { name: method, pressed: true }).waitFor();
  await journey.page.locator(".method-amount input").fill("25");
  await journey.tap("Deposit now");
}

test.each<[string, Case]>([
  [
    "a game that would ask for a window",
    {
      widgetType: "casino-game-list",
      frame: "phone",
      call: "POST v2/casino/games/*",
      send: () => journey.tap("Play: Foggy Harbour"),
      told: [],
    },
  ],
  [
    "a banner's promotion",
    {
      widgetType: "banner",
      operator: stillBanners,
      call: "GET promotions/*",
      async send() {
        await journey.tap("Banner 2");
        await journey.page.locator('.active > [aria-label="Warm-up week"]').click();
      },
      told: [],
    },
  ],
  [
    "a deposit whose bank wants the whole page",
    {
      widgetType: "cashier",
      setUp: "Deposit",
      call: "POST payments/deposits/*",
      async send() {
        await journey.tap("Bank transfer");
        await journey.page.getByLabel("Your bank").selectOption("hill");
        await deposit("Bank transfer");
      },
      told: ["Earlier deposit (€25.00): This payment wasn't finished"],
    },
  ],
])("%s is only told of when the player is elsewhere by then", async (_, sent) => {
  const { call, send, told, isTakenAway, ...opening } = sent;
  await journey.openOnWebsite(opening);
  const { page } = journey;
  const heard = await journey.listen(...outcomes);
  const address = page.url();
  const held = api.faults.hold({ call });
  await send();
  await held.arrived;
  await show(isTakenAway ? undefined : "change-phone");
  const field = page.getByLabel("New number");
  if (!isTakenAway) await field.fill("777123456");

  held.release();
  const toldTexts = told.map((text) => expect.stringContaining(text));
  await expect.poll(heard).toEqual(toldTexts);
  await journey.settle();
  expect([page.url(), page.context().pages().length]).toEqual([address, 1]);
  expect(await page.locator("dialog, iframe").count()).toBe(0);
  if (!isTakenAway) expect(await field.inputValue()).toMatch(/777/);

  await show(opening.widgetType);
  await journey.waitUntilUsable();
  await journey.rest();
  expect(await heard()).toEqual(toldTexts);
});

test("a promotion that is being joined when its list opens again isn't offered any longer than that", async () => {
  await journey.openOnWebsite({ widgetType: "promo-list" });
  const { page } = journey;
  const join = page.getByRole("button", { name: "Join for €15.00" });
  const turnCard = () => page.locator('.front:has([aria-label="High roller pass"])').click();
  let sendJoin!: () => void;
  const joinSent = new Promise<void>((resolve) => (sendJoin = resolve));
  await page.route("**/api/promotions/**", (route) =>
    route.request().method() === "GET" ? route.fallback() : joinSent.then(() => route.fallback()),
  );
  await turnCard();
  await join.click();
  await show("change-phone");
  await page.getByLabel("New number").waitFor();
  await show("promo-list");
  await turnCard();
  await join.waitFor();
  sendJoin();
  await join.waitFor({ state: "detached" });
});

test("a tapped banner opens its promotion also when the page draws it again meanwhile", async () => {
  await journey.openOnWebsite({ widgetType: "banner", operator: stillBanners });
  const opened = await journey.listen("show-application-page");
  const name = api.faults.hold({ call: "GET promotions/*" });
  await journey.tap("Banner 2");
  await journey.page.locator('.active > [aria-label="Warm-up week"]').click();
  await name.arrived;
  await show("banner");
  await journey.rest();
  name.release();
  await expect.poll(opened).toHaveLength(1);
});

test("protection goes on also for who leaves while what it guards is being saved", async () => {
  await journey.openOnWebsite({ widgetType: "tfa-settings", setUp: "Default operations, short wait" });
  const { page } = journey;
  const changed = await journey.listen("on-tfa-type-changed");
  await page.getByRole("radio", { name: /SMS/ }).click();
  await journey.tap("Continue");
  await journey.tap("Send code");
  const code = page.locator(".code input:not([readonly])");
  await code.waitFor();
  await code.fill(journey.sentCode("+447700900123"));
  await journey.tap("Confirm");
  await journey.shows("The code is right.");
  await journey.rest();
  const saving = api.faults.hold({ call: "POST tfa/operations" });
  await journey.tap("Switch on");
  await saving.arrived;
  await show("change-phone");
  saving.release();
  await expect.poll(changed).toHaveLength(1);
});
