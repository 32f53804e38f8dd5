/*
 * Checks the build for websites, where one page shows widget after widget and an answer may come
 * when its widget is gone. Most tests follow one path: hold a call at the operator, let the player
 * trigger it, show another widget in the same place, release the answer, and compare what the
 * website heard. Listening and holding have to begin before the player acts, and the call has to
 * have arrived before the widget is left, or the test would look at an ordinary case. The last
 * test does without the usual opening and runs the documentation's own example for pages that
 * overlap.
 */
import { readFileSync } from "node:fs";
import { expect, test } from "vitest";
import type { Fault } from "../../playground/api/faults";
import { type Opening, stillBanners, useJourney } from "./support/journey";
import { configure, type Website } from "./support/website";

const journey = useJourney("site");
/**
 * Can be taken out once for the whole file, because the journey keeps the same API object and only
 * resets it between tests.
 */
const { api } = journey;

/**
 * What a case has beyond the members below is passed on as the opening of its widget.
 */
interface Case extends Opening {
  /** The web call whose answer is kept back until the player has left the widget. */
  call: string;
  /** When the operator doesn't say yes. */
  answer?: Omit<Fault, "call">;
  /**
   * Does what makes the held call go out. It is awaited before the call is released, so it must
   * not wait for anything that depends on the answer.
   */
  send(): Promise<unknown>;
  /** A part of each text that the website hears by then. */
  told: string[];
}

/**
 * The messages that are listened to in the table's cases. The list of what was heard is compared
 * as a whole, so one of these that a case doesn't name makes it fail.
 */
const outcomes = [
  "on-alert",
  "on-error",
  "show-confirm",
  "show-application-page",
  "open-link",
  "on-complete",
  "on-close",
  "on-back",
  "on-user-activated",
];

/** Where the website shows one widget after the other. */
const show = (widgetType: string) =>
  journey.page.evaluate((widgetType) => {
    // Runs inside the page, which can't see the test's variables; that is why the type is handed
    // over as an argument.
    const { pokerWidgets } = window as unknown as Website;
    pokerWidgets.render(widgetType, document.getElementById("rootUI")!);
  }, widgetType);

async function deposit(method: string) {
  await journey.tap(method);
  // The form below belongs to the chosen method, so the choice has to be made before anything is
  // filled in.
  await journey.page.getByRole("button", { name: method, exact: true, pressed: true }).waitFor();
  await journey.rest();
  // This list is taken at once, without waiting, and is empty for a method without a choice of
  // currency. So the page has to be at rest before it.
  for (const select of await journey.page.locator(".currencies-list select").all())
    await select.selectOption("EUR");
  await journey.page.locator(".method-amount input").fill("25");
  await journey.tap("Deposit now");
}

async function changePassword() {
  await journey.fill("Current password", "river-card-9");
  // Allows only signs such as an asterisk before the words. A plain string would match them
  // anywhere in a label and in any case of letters.
  await journey.fill(/^\W*New password/, "new-secret");
  await journey.fill("Repeat", "new-secret");
  await journey.tap("Save");
}

test.each<[string, Case]>([
  [
    "a game that would ask for a window",
    {
      widgetType: "casino-game-list",
      frame: "phone",
      call: "POST v2/casino/games/*",
      // Nothing may be told here; that no window opens is seen from the number of pages, which has
      // to stay at one.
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
        // The selector asks for the active banner, so the click waits until the tap on "Banner 2"
        // has brought it forward.
        await journey.page.locator('.active > [aria-label="Warm-up week"]').click();
      },
      told: [],
    },
  ],
  [
    "an accepted activation code",
    {
      widgetType: "user-activation",
      player: "river_mira",
      call: "PUT users",
      async send() {
        await journey.tap("Send code");
        // Reading the code throws when none has been sent yet, so the field for it is awaited
        // first.
        await journey.page.getByLabel("Code from").waitFor();
        await journey.fill("Code from", journey.sentCode("+420000000077"));
        await journey.tap("Confirm");
      },
      told: ['{"widgetType":"user-activation"}'],
    },
  ],
  [
    "a link to set a new password",
    {
      widgetType: "forgot-password",
      setUp: "By e-mail",
      player: "river_mira",
      call: "POST users/me/password-restore",
      async send() {
        await journey.fill("E-mail address", "river_mira@example.com");
        await journey.tap("Send");
      },
      told: ["Please check your inbox"],
    },
  ],
  [
    "a refused document",
    {
      widgetType: "user-verification",
      call: "POST users/me/verify",
      answer: { body: { errors: { passportFile: ["Too dark."] } } },
      async send() {
        // The content is a single letter, which is enough, as the test looks only for an image
        // that bears the file's name.
        const file = { name: "id.png", mimeType: "image/png", buffer: Buffer.from("x") };
        await journey.page.locator("input[type=file]").setInputFiles(file);
        await journey.page.getByRole("img", { name: "id.png" }).waitFor();
        // The held call is to be the one that "Send" makes, so whatever choosing the file has set
        // off must be over.
        await journey.settle();
        await journey.tap("Send");
      },
      told: ["Too dark."],
    },
  ],
  [
    "a refused password",
    {
      widgetType: "change-password",
      call: "PUT users/me/password",
      answer: { errors: [{ detail: "Used before." }] },
      send: changePassword,
      told: ["Used before."],
    },
  ],
  [
    "a password whose answer is lost",
    {
      widgetType: "change-password",
      call: "PUT users/me/password",
      answer: { failure: "no-answer" },
      send: changePassword,
      told: ["We couldn't confirm your new password"],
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
        // The bank is chosen before the shared steps, which tap the method once more and go on as
        // soon as it is pressed.
        await journey.page.getByLabel("Your bank").selectOption("hill");
        await deposit("Bank transfer");
      },
      told: ["Earlier deposit (€25.00): This payment wasn't finished"],
    },
  ],
  [
    "a deposit whose answer is lost",
    {
      widgetType: "cashier",
      setUp: "Deposit",
      call: "POST payments/deposits/*",
      answer: { failure: "no-answer" },
      // The answer gets lost, so the page can't know whether money has moved, and the text must
      // claim neither success nor failure.
      send: () => deposit("One tap"),
      told: ["Earlier deposit (€25.00): We couldn't confirm your payment"],
    },
  ],
  [
    "a deposit that the cashier finishes by itself",
    {
      widgetType: "cashier",
      setUp: "Deposit",
      call: "POST payments/deposits/*",
      // The same deposit with the operator's usual answer: the money is accepted though nobody is
      // looking at the cashier.
      send: () => deposit("One tap"),
      told: ["Earlier deposit (€25.00): Your deposit has been accepted"],
    },
  ],
  [
    "a deposit whose checkout is still loading",
    {
      widgetType: "cashier",
      setUp: "Providers",
      call: "GET outside/*/checkout.js",
      // What is held back is a script, not the deposit: the player leaves before there is a
      // checkout to pay in, so the payment counts as not finished.
      send: () => deposit("Instamojo"),
      told: ["Earlier deposit (€25.00): This payment wasn't finished"],
    },
  ],
  [
    "what was paid in a checkout",
    {
      widgetType: "cashier",
      setUp: "Providers",
      call: "POST payments/razorpay/*",
      // Here the player has paid in the checkout before leaving, and the held call is the one that
      // follows the payment. So the outcome is a success, unlike in the case before.
      async send() {
        await deposit("Razorpay");
        await journey.tap("Pay now");
      },
      told: ["Earlier deposit (€25.00): Your deposit has been accepted"],
    },
  ],
  [
    "a deposit by PaymentIQ",
    {
      widgetType: "cashier",
      setUp: "Providers",
      call: "POST outside/paymentiq/api/*",
      send: () => deposit("sticpay"),
      told: ["Earlier deposit (€25.00): Your deposit of 25 EUR has been accepted"],
    },
  ],
])("%s is only told of when the player is elsewhere by then", async (_, sent) => {
  const { call, answer, send, told, ...opening } = sent;
  await journey.openOnWebsite(opening);
  const { page } = journey;
  // Starts after the opening and before the player acts, so it holds what the action brings about
  // and nothing from the start.
  const heard = await journey.listen(...outcomes);
  const address = page.url();
  // Held before the action, as a call that is already out can't be kept back. A case without an
  // answer of its own gets the operator's usual one.
  const held = api.faults.hold({ call, ...answer });
  await send();
  // Only a call that has arrived proves that the player leaves in the midst of it.
  await held.arrived;
  await show("change-phone");
  const field = page.getByLabel("New number");
  // Typed into the next widget, so that anything which draws over it or reloads the page shows as
  // a lost text.
  await field.fill("777123456");

  held.release();
  const toldTexts = told.map((text) => expect.stringContaining(text));
  // With nothing to be told, this is true at once. A message that comes later is caught by the
  // same comparison at the end.
  await expect.poll(heard).toEqual(toldTexts);
  await journey.settle();
  // The late answer must neither lead the page to another address nor open a second window.
  expect([page.url(), page.context().pages().length]).toEqual([address, 1]);
  expect(await page.locator("dialog, iframe").count()).toBe(0);
  expect(await field.inputValue()).toMatch(/777/);

  // Coming back to the former widget must not tell the same outcome again.
  await show(opening.widgetType);
  await journey.waitUntilUsable();
  await journey.rest();
  expect(await heard()).toEqual(toldTexts);
});

test("a deposit whose loss the player has heard of isn't finished by itself any more", async () => {
  // The clock has to be in place before the page opens, so that the page's timers run by it.
  journey.preparePage = (page) => page.clock.install();
  await journey.openOnWebsite({ widgetType: "cashier", setUp: "Deposit" });
  const heard = await journey.listen("on-error", "on-alert");
  const held = api.faults.hold({ call: "POST payments/deposits/*" });
  await deposit("One tap");
  await held.arrived;
  await show("change-phone");
  // The cashier has to be gone before time jumps, since this is about a player who is elsewhere.
  await journey.page.getByLabel("New number").waitFor();
  // Minutes and seconds: 61 seconds pass at once, and the page gives the answer up for lost while
  // the call is still held.
  await journey.page.clock.fastForward("01:01");
  const lost = expect.stringContaining("Earlier deposit (€25.00): We couldn't confirm your payment");
  await expect.poll(heard).toEqual([lost]);
  held.release();
  // The answer comes after all and is told as a second message, behind the first.
  await expect.poll(heard).toEqual([lost, expect.stringContaining("This payment wasn't finished")]);
  // No form was posted: after hearing of a loss the player may have paid again, and finishing this
  // one as well could charge them twice.
  expect(api.callsOf("POST payments/forms/*")).toEqual([]);
});

test("a promotion that is being joined when its list opens again isn't offered any longer than that", async () => {
  await journey.openOnWebsite({ widgetType: "promo-list" });
  const { page } = journey;
  const join = page.getByRole("button", { name: "Join for €15.00" });
  const turnCard = () => page.locator('.front:has([aria-label="High roller pass"])').click();
  let sendJoin!: () => void;
  // Stays pending until the test calls its resolver, which keeps the join on its way for as long
  // as needed.
  const joinSent = new Promise<void>((resolve) => (sendJoin = resolve));
  // Holds the join back in the browser, before the operator knows of it. Reading goes through, so
  // the list that is opened again still has the promotion on offer.
  await page.route("**/api/promotions/**", (route) =>
    route.request().method() === "GET" ? route.fallback() : joinSent.then(() => route.fallback()),
  );
  await turnCard();
  await join.click();
  await show("change-phone");
  await page.getByLabel("New number").waitFor();
  await show("promo-list");
  await turnCard();
  // The button is there at first, as the operator has no join yet. It has to go once the join gets
  // through, without another opening of the list.
  await join.waitFor();
  sendJoin();
  await join.waitFor({ state: "detached" });
});

test.each([
  ["draws it again", () => show("banner")],
  ["closes it", () => journey.page.evaluate(() => (window as unknown as Website).pokerWidgets.unmount())],
])("a tapped banner opens its promotion also when the page %s meanwhile", async (_, act) => {
  await journey.openOnWebsite({ widgetType: "banner", operator: stillBanners });
  // Draws the banner a second time before the tap, so the widget is no longer the one from the
  // opening when it is tapped.
  await show("banner");
  const opened = await journey.listen("show-application-page");
  const name = api.faults.hold({ call: "GET promotions/*" });
  await journey.tap("Banner 2");
  await journey.page.locator('.active > [aria-label="Warm-up week"]').click();
  // The tap is under way but its answer is held, and only then is the banner drawn again or
  // closed.
  await name.arrived;
  await act();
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
  // Leaves out a field that can't be written to, so the wait lasts until the code can be entered.
  const code = page.locator(".code input:not([readonly])");
  await code.waitFor();
  await code.fill(journey.sentCode("+447700900123"));
  await journey.tap("Confirm");
  await journey.shows("The code is right.");
  // A tap that follows the last one too soon would count as its second, and the call awaited below
  // would not go out.
  await journey.rest();
  const saving = api.faults.hold({ call: "POST tfa/operations" });
  await journey.tap("Switch on");
  await saving.arrived;
  await show("change-phone");
  saving.release();
  await expect.poll(changed).toHaveLength(1);
});

test("mini games ask for the balance at each opening, and are there before it", async () => {
  await journey.openOnWebsite({ widgetType: "mini-games", setUp: "Balance, titles and buttons" });
  await journey.shows("€1,254.30");
  await show("change-phone");
  await journey.page.getByLabel("New number").waitFor();
  // Changed while the widget is away, so the new amount can come only from a call made at the next
  // opening.
  api.operator.findPlayer("river_mira")!.balance.EUR!.available = 500;
  const balance = api.faults.hold({ call: "GET v2/users/me/balance" });
  await show("mini-games");
  // The call is held, so this is the amount known from before. The game below has to load without
  // waiting for the new one, too.
  await journey.shows("€1,254.30");
  await journey.page.frameLocator(".game iframe").getByText("Quick Dice").waitFor();
  balance.release();
  // The operator counts in hundredths: 500 is shown as €5.00.
  await journey.shows("€5.00");
});

/**
 * Gives back the function that takes the widget away again.
 */
type ShowWidget = (element: Element, widgetType: string, widgetProps?: object) => () => void;

test("pages with a widget come in any order by the function that the documentation has for them", async () => {
  // The page isn't configured yet, which lets the first widgets be asked for before the
  // configuration is there.
  await journey.openWidget({ widgetType: "change-phone", hasClient: false });
  const { page, api } = journey;
  const documented = readFileSync("docs/host.md", "utf8").split("```js");
  // The document was split where its examples begin; the part with the function is cut again where
  // its example ends. If the documentation loses the function, the test fails here.
  const [code] = documented.find((part) => part.includes("function showWidget"))!.split("```");
  // What a module declares stays inside it, so the function is put on the window for the calls
  // below.
  await page.addScriptTag({ type: "module", content: `${code}; Object.assign(window, { showWidget })` });
  // Adds a page's section with its widget and gives a handle to the function that removes both. A
  // function can't be copied out of the browser, so it stays there and is called through the
  // handle.
  const appear = (id: string, widgetType: string, widgetProps?: object) =>
    page.evaluateHandle(
      ({ id, widgetType, widgetProps }) => {
        const { showWidget } = window as unknown as { showWidget: ShowWidget };
        const place = document.body.appendChild(document.createElement("section"));
        place.id = id;
        const hide = showWidget(place, widgetType, widgetProps);
        return () => {
          hide();
          place.remove();
        };
      },
      { id, widgetType, widgetProps },
    );
  const go = (leave: Awaited<ReturnType<typeof appear>>) => leave.evaluate((leave) => leave());
  const game = { gameId: 1, currency: "-1", isDemo: false };

  // Comes and goes before the configuration, so it must not start a session; the list of calls at
  // the end would show one more.
  await go(await appear("first", "casino-game", game));
  const gamePage = await appear("game", "casino-game", game);
  await page.evaluate(configure, journey.config);
  await page.locator("#game iframe").waitFor();

  const formPage = await appear("form", "change-phone");
  const field = page.locator("#form").getByLabel("New number");
  await field.fill("777123456");
  // The older page leaves after the newer one has come, as in a transition between two pages. The
  // form must keep its text.
  await go(gamePage);
  expect(await field.inputValue()).toMatch(/777/);

  const dialog = await appear("dialog", "promo", { promoId: 12 });
  await page.locator("#dialog .WidgetPromoRootContainer__header").waitFor();
  await go(dialog);
  // The form's page was never removed, so its widget has to come back when the dialog on top goes.
  await field.waitFor();

  const close = () => journey.send("close", { widgetType: "user-activation" });
  await appear("activation", "user-activation");
  await page.locator("#activation").getByRole("button").first().waitFor();
  await close();
  await field.waitFor();
  // An activation asks to be closed also when the page has done so by then.
  await close();
  await journey.settle();
  // The second request found no activation to close and must not take the form instead.
  expect(await field.isVisible()).toBe(true);

  await appear("game", "casino-game", { ...game, isDemo: true });
  await page.locator("#game iframe").waitFor();
  // Again the older page leaves last, and the game that came after it has to stay.
  await go(formPage);
  expect(await page.locator("#game iframe").count()).toBe(1);
  // One session for each of the two games that were really shown, in this order: neither the early
  // page nor the changes between pages started another.
  expect(api.callsOf("POST v2/casino/*").map(({ path }) => path)).toEqual([
    "v2/casino/games/1/session",
    "v2/casino/games/1/session-demo",
  ]);
});
