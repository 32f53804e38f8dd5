/*
 * Real browser pages embed widgets through the global `pokerWidgets` object, and the tests check
 * what the page, its visitor and the server behind `journey` get to see. The shared `journey` is
 * opened first and then supplies the page, its configuration and the record of calls.
 * `openBelowField` swaps the page's root for a search field and an `#account` box, which `render`
 * then draws into, so `render` needs that call before it. `openGame` and `renderOutside` build on
 * it. Functions given to `evaluate` run inside the browser and can't reach the test's variables,
 * which is why values are handed over as arguments.
 */
import { expect, test } from "vitest";
import { type Opening, useJourney } from "./support/journey";
import { closeWidget, configure, renderWidget, type Website } from "./support/website";

const journey = useJourney("site");

test("an ordinary page shows a widget where it wants, hears of its end, and takes it away", async () => {
  await journey.openWidget({ widgetType: "change-phone", hasClient: false });
  const { page, config } = journey;
  await page.evaluate((config) => {
    const { pokerWidgets } = window as unknown as Website;
    const place = document.body.appendChild(document.createElement("section"));
    // Both listeners are registered before `setConfig`, so that a message set off by the
    // configuration can't come too early for them.
    pokerWidgets.on("on-ready", () => pokerWidgets.render("change-phone", place));
    pokerWidgets.on("on-close", (body) => {
      // The title carries the message out of the browser: the test waits until it starts with a
      // brace and then parses it.
      document.title = JSON.stringify(body);
      pokerWidgets.unmount();
    });
    pokerWidgets.setConfig(config);
  }, config);
  const field = page.locator("section").getByLabel("New number");
  // `translate` takes the surrounding elements into account, so false means that the field, or
  // something around it, is kept out of the browser's page translation.
  expect(await field.evaluate((element: HTMLElement) => element.translate)).toBe(false);

  await journey.send("close", { widgetType: "change-phone" });
  await page.waitForFunction(() => document.title.startsWith("{"));
  expect(JSON.parse(await page.title())).toEqual({ widgetType: "change-phone" });
  expect(await page.locator("section").innerHTML()).toBe("");

  // A handle keeps the array inside the browser, where the listener goes on filling it. A plain
  // `evaluate` would return a copy made before the first click.
  const clicks = await page.locator("section").evaluateHandle((place) => {
    const details: number[] = [];
    place.addEventListener("click", (event) => details.push((event as MouseEvent).detail));
    place.textContent = "Our own page again";
    return details;
  });
  await page.locator("section").dblclick();
  // A double click gives two click events whose `detail` counts 1 and then 2. A listener left
  // behind by the widget that swallowed, repeated or recounted clicks would change this list.
  expect(await clicks.jsonValue()).toEqual([1, 2]);
});

/** As the README embeds a widget, below a field of the page. What its address names isn't what it shows. */
async function openBelowField(opening: Opening) {
  await journey.openWidget({ ...opening, hasClient: false });
  const { page, config } = journey;
  // The page is loaded again with an address that names another widget, so what appears in
  // `#account` comes from an explicit `render`.
  await page.goto(`${journey.origin}/index.html?widgetType=form&widgetKey=7`);
  await page.evaluate(() => {
    // The block of 900 pixels below the place gives the page something to scroll, which the wheel
    // test depends on.
    document.getElementById("rootUI")!.outerHTML = `<p><label>Search <input></label></p>
      <div id="account" style="height: 600px"></div><div style="height: 900px"></div>`;
  });
  await page.evaluate(configure, config);
  // A locator looks its element up anew at each use, so it still works after a test has taken the
  // place out and put it back.
  return page.locator("#account");
}

/**
 * All the calls happen within one `evaluate`, with no pause between them, so a later widget is
 * asked for before an earlier one can have loaded its script.
 */
const render = (...widgetTypes: string[]) =>
  journey.page.evaluate((widgetTypes) => {
    const { pokerWidgets } = window as unknown as Website;
    for (const type of widgetTypes) pokerWidgets.render(type, document.getElementById("account")!);
  }, widgetTypes);

test("what comes late takes neither the player's focus nor the place of what was chosen after it", async () => {
  // The `!` is sound because a promise runs its executor at once, so `sendWidget` is assigned
  // before anything calls it.
  let sendWidget!: () => void;
  const widgetSent = new Promise<void>((resolve) => (sendWidget = resolve));
  // This has to be set before the page is opened. The script of `change-phone` then waits until
  // `sendWidget` is called, and `fallback` passes the request on to whatever else handles it.
  journey.preparePage = (page) =>
    page.route(/\/change-phone-[^/]*\.js/, (route) => widgetSent.then(() => route.fallback()));
  const account = await openBelowField({ widgetType: "change-password" });
  // The hold is in place before `render`, so it catches the request that the widget makes while it
  // starts. Until `release`, the player's details are on their way.
  const details = journey.api.faults.hold({ call: "GET users/me" });
  const search = journey.page.getByLabel("Search");
  await search.pressSequentially("rou");
  await render("change-phone", "change-password");
  await details.arrived;
  details.release();
  // The label alone would also match the field while it is read-only. The second condition makes
  // the wait last until the player can type into it.
  const password = account.getByLabel("Current password").and(journey.page.locator(":not([readonly])"));
  await password.waitFor();
  // These keys go to whatever has the focus. "rou" and "lette" join to "roulette" only if the
  // widget that appeared in between left the focus in the search field.
  await journey.page.keyboard.type("lette");
  expect(await search.inputValue()).toBe("roulette");

  await password.fill("river-card-9");
  // The wait begins before the script is let go, so the response can't slip past it.
  const widgetCame = journey.page.waitForResponse(/\/change-phone-/);
  sendWidget();
  await widgetCame;
  await journey.settle();
  // `change-phone` was asked for first and arrives last. If it still took the place, the password
  // field and the text in it would be gone.
  expect(await password.inputValue()).toBe("river-card-9");
});

test("a widget hears what the page says to it right after asking for it", async () => {
  const account = await openBelowField({ widgetType: "support-chat" });
  const { page } = journey;
  const ask = (widgetType: string, message: string, data?: object) =>
    page.evaluate(
      ({ widgetType, message, data }) => {
        const { pokerWidgets } = window as unknown as Website;
        // `render` and `send` follow each other in the same `evaluate`, so the message is sent
        // before the widget's script can have arrived, and has to be kept for it.
        pokerWidgets.render(widgetType, document.getElementById("account")!);
        pokerWidgets.send(message, { widgetType, data });
      },
      { widgetType, message, data },
    );
  await ask("cashier", "change-page", { page: "history" });
  await account.locator("[aria-current]", { hasText: "History" }).waitFor();
  await ask("sportsbook-game-list", "change-sportsbook-game", { id: 2 });
  await account.frameLocator("iframe").getByText("Tennis").waitFor();
  await ask("support-chat", "open");
  await page.getByText("Close chat").waitFor();
});

test("on a phone, the whole calendar lies in the widget's element", async () => {
  const account = await openBelowField({
    widgetType: "registration-form",
    setUp: "Every kind of field",
    frame: "phone",
  });
  await render("registration-form");
  const date = account.getByLabel("Date of birth");
  // Each press is held for 60 milliseconds, as a finger might. The calendar has to be open
  // afterwards, so the second click mustn't close what the first has opened.
  await date.dblclick({ delay: 60 });
  const calendar = account.getByRole("dialog");
  await calendar.waitFor();
  await journey.settle();
  // Both boxes are measured together once the page has settled. Only the vertical extent is
  // checked: if the place begins at 40 and is 600 high, the calendar may not start above 40 or end
  // below 640.
  const [around, inside] = await Promise.all([account.boundingBox(), calendar.boundingBox()]);
  expect(inside!.y).toBeGreaterThanOrEqual(around!.y);
  expect(inside!.y + inside!.height).toBeLessThanOrEqual(around!.y + around!.height);
  // Without `exact`, any text that contains "15", such as a year, would match as well.
  await calendar.getByText("15", { exact: true }).click();
  expect(await date.inputValue()).toContain("15");
});

test("the wheel moves the widget under it, then the page, but not one that is locked behind a modal", async () => {
  const account = await openBelowField({ widgetType: "registration-form", setUp: "Every kind of field" });
  await render("registration-form");
  const { page } = journey;
  // `read` takes the maximum over the elements in the place, and the maximum of no elements is
  // minus infinity. Waiting for a field makes sure that the widget is drawn.
  await account.locator("input").first().waitFor();
  // Wheel events go to the element under the pointer, so it is put over the place and stays there
  // for the rest of the test.
  await page.mouse.move(600, 400);
  const read = () =>
    page.evaluate(() => {
      // The test doesn't need to know which element of the widget scrolls: the largest offset is
      // that of the one that moved.
      const offsets = [...document.querySelectorAll("#account *")].map(({ scrollTop }) => scrollTop);
      return { widget: Math.max(...offsets), page: scrollY };
    });
  // Hiding the body's overflow is how a page commonly locks its scrolling behind a modal. An empty
  // value takes the lock off again.
  const lock = (overflow: string) =>
    page.evaluate((value) => (document.body.style.overflow = value), overflow);
  await journey.settle();
  const start = await read();
  await page.mouse.wheel(0, 100);
  await expect.poll(read).toEqual({ widget: start.widget + 100, page: 0 });

  await lock("hidden");
  // This is far more than the widget's remaining length and brings it to its end. The next turn of
  // 100 then has nowhere to go but the page, which is locked and has to stay at 0.
  await page.mouse.wheel(0, 9000);
  await journey.settle();
  await page.mouse.wheel(0, 100);
  await journey.settle();
  const { widget, page: behind } = await read();
  // The first part shows that the widget itself still scrolled while the page was locked, the
  // second that the page behind didn't.
  expect([widget > start.widget + 100, behind]).toEqual([true, 0]);
  await lock("");
  await page.mouse.wheel(0, 100);
  // The widget is still at its end, so with the lock gone the same turn moves the page from 0 to
  // 100.
  await expect.poll(read).toEqual({ widget, page: 100 });
});

test("a website's own cards, bars and colours stay its own", async () => {
  for (const [widgetType, setUp] of [
    ["cashier", "Deposit"],
    ["promo-list", "All"],
  ] as const) {
    await journey.openWidget({ widgetType, setUp, hasClient: false });
    await journey.page.goto(`${journey.page.url()}&color=red`);
    // Listening starts before `configure`, so an error during the widget's start counts, too.
    const alerts = await journey.listen("on-error");
    await journey.page.evaluate(configure, journey.config);
    await journey.waitUntilUsable();
    // Class names as general as these would also be caught by a website's own style rules, so no
    // element may carry them.
    expect(await journey.page.locator(":is(.card, .progress)").count()).toBe(0);
    expect(await alerts()).toEqual([]);
  }
});

test("a page keeps its own letters, colours and direction, and the widget's follow its room and language", async () => {
  await journey.openWidget({ widgetType: "change-phone", hasClient: false });
  const { page, config } = journey;
  // These rules are traps in both directions. Variables set by the widget on the root would change
  // the heading, while the page's small root letters, centred text and focus colour could leak
  // into the widget.
  await page.addStyleTag({
    content: `:root { font-size: 62.5%; text-align: center; --text: maroon; --unit: 3px }
      h1 { width: 20rem; font-size: 2.4rem; color: var(--text); border: var(--unit) solid }
      [type]:focus { background: white }`,
  });
  await page.evaluate(() => {
    document.body.dir = "rtl";
    document.getElementById("rootUI")!.outerHTML = "<h1>Our page</h1>";
  });
  // Besides the heading's size and colour, this reads the root's inline style, so a property that
  // the widget sets there is noticed even if the heading doesn't use it.
  const measureSite = () =>
    page.locator("h1").evaluate((title) => {
      const { width, height } = title.getBoundingClientRect();
      return {
        width,
        height,
        color: getComputedStyle(title).color,
        rootStyle: document.documentElement.style.cssText,
      };
    });
  const before = await measureSite();
  // With the browser's usual 16 pixels, 62.5% makes a rem 10 pixels. The heading is then 20 × 10
  // wide plus two borders of 3, which gives 206, and maroon is 128, 0, 0.
  expect(before).toMatchObject({ width: 206, color: "rgb(128, 0, 0)" });

  await page.evaluate(configure, config);
  await page.evaluate(renderWidget, "change-phone");
  const field = page.getByLabel("New number");
  const letters = () => field.evaluate((input) => getComputedStyle(input).fontSize);
  await field.waitFor();
  expect(await measureSite()).toEqual(before);
  await expect.poll(letters).toBe("20px");
  // The page centres its text and runs from right to left. A field aligned to the left has
  // inherited neither.
  expect(await field.evaluate((input) => getComputedStyle(input).textAlign)).toBe("left");
  const readBackground = () => field.evaluate((input) => getComputedStyle(input).backgroundColor);
  const background = await readBackground();
  await field.focus();
  // The page's `[type]:focus` rule would paint the focused field white if it won over the widget's
  // own style.
  expect(await readBackground()).toBe(background);
  // Only the place gets narrower, not the window, so the step from 20 to 16 pixels shows that the
  // letters follow the widget's room.
  await page.locator("#place").evaluate((place) => place.style.setProperty("width", "320px"));
  await expect.poll(letters).toBe("16px");

  await page.evaluate(closeWidget);
  expect(await measureSite()).toEqual(before);
});

/** Firefox does so on a page whose policy blocks them, and not in documents apart. */
function emptyStylesOfMarkup() {
  // The built-in setter is taken out and wrapped, while the getter and the flags are kept in
  // `markup`. The function is run in the page before the page's own scripts, so it may use nothing
  // from outside itself.
  const { set, ...markup } = Object.getOwnPropertyDescriptor(Element.prototype, "innerHTML")!;
  Object.defineProperty(Element.prototype, "innerHTML", {
    ...markup,
    set(this: Element, html: string) {
      set!.call(this, html);
      // Markup parsed in another document keeps its styles, so code can still read them there
      // before it moves the elements over.
      if (this.ownerDocument !== document) return;
      for (const element of this.querySelectorAll("[style]")) element.setAttribute("style", "");
    },
  });
}

test("pasted terms keep their styles under a strict policy, and their link the widget in its place", async () => {
  journey.preparePage = async (page) => {
    // Both steps belong in `preparePage` because the init script and the route work only for loads
    // that come after them.
    await page.addInitScript(emptyStylesOfMarkup);
    await page.route("**/index.html*", async (route) => {
      const response = await route.fetch();
      // The real response is passed on with one header added. The policy blocks style attributes
      // in markup, but not styles that a script sets through an element's `style` object.
      const headers = { ...response.headers(), "content-security-policy": "style-src 'self'" };
      await route.fulfill({ response, headers });
    });
  };
  await journey.openOnWebsite({ widgetType: "promo", setUp: "Pasted terms" });
  const { page } = journey;
  const styleOf = (text: string, property: string) =>
    page
      .getByText(text, { exact: true })
      .evaluate((element, name) => element.computedStyleMap().get(name)?.toString(), property);
  expect(await styleOf("€3", "text-decoration-line")).toBe("line-through");
  expect(await styleOf("50 free spins", "background-color")).toBe("rgb(255, 255, 0)");

  // The link opens a page of its own, which a route on the first page wouldn't cover, so this one
  // is set on the whole context.
  await page.context().route("https://www.example.com/terms", (route) => route.fulfill({ body: "Terms" }));
  const opened = page.context().waitForEvent("page");
  await page.getByText("All terms").click();
  await opened;
  expect(await page.getByText("All terms").isVisible()).toBe(true);
  // A call that is still on its way would count as the next journey's.
  await journey.settle();
});

test("a link doesn't continue its writer's registration", async () => {
  await journey.openWidget({ widgetType: "registration-form", hasClient: false });
  // Each entry lacks the start `widget-registration-form[`, which is added below: the first
  // becomes `&widget-registration-form[login]=halfway_hanna`. The referral code is the one setting
  // that a link may make. Its arrival in the form proves that the address was read, so the others
  // were refused and not just overlooked.
  const settings = [
    "login]=halfway_hanna",
    "password]=river-card-9",
    "identityProvider]=google",
    "accessToken]=known",
    'defaultValues]={"email":"eve@example.com"}',
    "referralCode]=MIRA",
  ];
  await journey.page.goto(
    journey.page.url() + settings.map((setting) => `&widget-registration-form[${setting}`).join(""),
  );
  await journey.page.evaluate(configure, journey.config);
  await journey.waitUntilUsable();
  expect(await journey.page.getByLabel("Referral code").inputValue()).toBe("MIRA");
  expect(await journey.page.locator('input[type="email"]').inputValue()).toBe("");
  // A login with the name, provider or token from the link would show up as a further call in this
  // list.
  expect(journey.api.callsOf("v2/*").map(({ path }) => path)).toEqual(["v2/registration"]);
});

test("a link doesn't choose who gets the player's money; the website may", async () => {
  // The address is the same in both rounds and names "eve". Only the website's configuration
  // differs, and it alone decides what the field shows.
  for (const [config, recipient] of [
    [{}, ""],
    [{ "widget-cashier": { transferNick: "ines_allin" } }, "ines_allin"],
  ] as const) {
    await journey.openWidget({ widgetType: "cashier", hasClient: false });
    await journey.page.goto(
      `${journey.page.url()}&widget-cashier[defaultPage]=transfer&widget-cashier[transferNick]=eve`,
    );
    // The round's entry is spread last, so it wins over one of the same name in the journey's
    // configuration.
    await journey.page.evaluate(configure, { ...journey.config, ...config });
    await journey.waitUntilUsable();
    await expect.poll(() => journey.page.getByLabel("Nickname").inputValue()).toBe(recipient);
  }
});

test("a link doesn't choose another account to activate than the website", async () => {
  await journey.openWidget({ widgetType: "user-activation", hasClient: false });
  await journey.page.goto(`${journey.page.url()}&widget-user-activation[nick]=river_mira`);
  await journey.page.evaluate(configure, journey.config);
  await journey.tap("Send code");
  await journey.page.getByLabel("Code from").waitFor();
  expect(journey.sentCode("+420000000077")).toBeTruthy();
});

async function openGame(isDemo = true) {
  const account = await openBelowField({ widgetType: "casino-game" });
  await journey.page.evaluate((isDemo) => {
    const { pokerWidgets } = window as unknown as Website;
    const widgetProps = { gameId: 1, currency: "-1", isDemo };
    // The properties are sent before the widget is drawn, so it has to find them when it starts.
    // With `isDemo` false, the same helper opens a game for money.
    pokerWidgets.send("set-props", { widgetType: "casino-game", widgetProps });
  }, isDemo);
  await render("casino-game");
  return account;
}

test("a link doesn't make a demo a game for money", async () => {
  const account = await openGame();
  await account.locator(".game iframe").waitFor();
  // The whole list of posted calls is compared, so a session for money beside the demo would fail
  // the test as well.
  expect(journey.api.callsOf("POST v2/*").map(({ path }) => path)).toEqual([
    "v2/casino/games/1/session-demo",
  ]);
});

test("a page that draws itself again leaves a game alone until that is left, and gets back what it has emptied", async () => {
  const account = await openGame();
  const left = await journey.listen("on-back");
  // This handle stands for one particular frame. A locator would just as well find a new frame
  // that had replaced it, and the test couldn't tell the difference.
  const game = await account.locator(".game iframe").elementHandle();
  await render("casino-game");
  await journey.settle();
  expect(await game!.evaluate((frame) => frame.isConnected)).toBe(true);
  await account.frameLocator(".game iframe").getByRole("button", { name: "Back to the lobby" }).click();
  await expect.poll(left).toHaveLength(1);
  // Once the player has left the game, the same call that did nothing before has to draw it anew.
  await render("casino-game");
  await account.frameLocator(".game iframe").getByRole("button", { name: "Back to the lobby" }).waitFor();

  await render("change-phone");
  await account.getByLabel("New number").waitFor();
  // The page overwrites the widget without `unmount`, so the next `render` has to notice that its
  // content is gone even though the widget's type is the same.
  await account.evaluate((place) => (place.textContent = "Loading"));
  await render("change-phone");
  await account.getByLabel("New number").waitFor();
  expect(await account.textContent()).not.toContain("Loading");
});

test("a page's own tiles are no running game, and one whose place the page has emptied begins for no other player", async () => {
  const account = await openGame(false);
  const { page, api } = journey;
  const game = account.locator(".game iframe");
  // The page's own markup also uses the class `game`. Code that took any such element for a
  // running game would refuse to draw here.
  const showTiles = () =>
    account.evaluate((place) => (place.innerHTML = "<b class=game><i>Our games</i></b>"));
  await game.waitFor();
  await page.evaluate(() => (window as unknown as Website).pokerWidgets.unmount());
  await showTiles();
  await render("casino-game");
  await game.waitFor();

  await render("casino-game");
  // The running game loses its place without `unmount`. A change of player mustn't start a session
  // for a game that nobody can see.
  await showTiles();
  await journey.settle();
  const sessions = () => api.callsOf("POST v2/*").length;
  // The count is taken after the page has settled, so calls from the earlier steps don't get mixed
  // up with those of the change.
  const before = sessions();
  await journey.changePlayer("ines_allin");
  await journey.settle();
  expect(sessions()).toBe(before);
  const clicks = await account.evaluateHandle((place) => {
    const details: number[] = [];
    place.addEventListener("click", (event) => details.push((event as MouseEvent).detail));
    return details;
  });
  await page.getByText("Our games").dblclick();
  expect(await clicks.jsonValue()).toEqual([1, 2]);
});

test("a widget without a game begins anew when the page draws it again, also after a failure", async () => {
  const account = await openBelowField({ widgetType: "change-password" });
  const { page } = journey;
  const alerts = await journey.listen("on-error");
  await page.route(/\/change-password-[^/]*\.js/, (route) => route.abort());
  await render("change-password");
  // Waiting for the error also makes sure that the failed load is over before the route is
  // removed. Otherwise the request might get through after all.
  await expect.poll(alerts).toHaveLength(1);
  await page.unrouteAll();
  await render("change-password");
  const password = account.getByLabel("Current password").and(page.locator(":not([readonly])"));
  await password.fill("river-card-9");
  await render("change-password");
  // The polling allows for the moment in which the old field, with its text, may still be there.
  await expect.poll(() => password.inputValue()).toBe("");
});

test("a widget that the page's address has drawn can be drawn again in its place", async () => {
  await journey.openOnWebsite({ widgetType: "change-phone" });
  const field = journey.page.getByLabel("New number");
  await field.fill("777123456");
  await journey.page.evaluate(() => {
    const { pokerWidgets } = window as unknown as Website;
    pokerWidgets.render("change-phone", document.getElementById("rootUI")!);
  });
  await expect.poll(() => field.inputValue()).toBe("");
});

test("a game that the page has hidden and taken out begins for no other player until it is drawn again", async () => {
  const account = await openGame(false);
  const { page, api } = journey;
  const game = account.locator(".game iframe");
  await game.waitFor();
  await account.evaluate((place) => (place.style.display = "none"));
  await journey.settle();
  const drawn = await account.evaluateHandle((place) => {
    // `childNodes` is a live list that `replaceChildren` would empty, so the nodes are copied into
    // an array first.
    const nodes = [...place.childNodes];
    place.replaceChildren();
    return nodes;
  });
  const sessions = () => api.callsOf("POST v2/*").length;
  const before = sessions();
  await journey.changePlayer("ines_allin");
  await journey.settle();
  expect(sessions()).toBe(before);
  await page.evaluate((nodes) => {
    const place = document.getElementById("account")!;
    place.style.display = "";
    // The very same nodes return, not copies. That alone mustn't bring the game back: it needs
    // `render`, after which the frame's address names the new player.
    place.replaceChildren(...nodes);
  }, drawn);
  expect(await game.count()).toBe(0);
  await render("casino-game");
  await game.waitFor();
  expect(await game.getAttribute("src")).toContain("ines_allin");
});

/** Draws a widget into a place that isn't on the page yet. */
async function renderOutside(widgetType: string, drawn: string) {
  const account = await openBelowField({ widgetType });
  // A page locator can't find an element that has been taken out of the document. The handle keeps
  // hold of it, so the widget can be drawn and looked for there.
  const place = (await account.elementHandle())!;
  const takeOut = () => place.evaluate((element) => element.remove());
  // The place goes to the end of the body, not to where it was. It keeps its id, so `account`
  // finds it again.
  const putBack = () => place.evaluate((element) => document.body.append(element));
  await takeOut();
  await place.evaluate((element, widgetType) => {
    (window as unknown as Website).pokerWidgets.render(widgetType, element as Element);
  }, widgetType);
  await expect
    .poll(() => place.evaluate((element, drawn) => element.querySelectorAll(drawn).length, drawn))
    .toBe(1);
  return { account, takeOut, putBack };
}

test("a game begins only once its place is on the page, also in another language", async () => {
  const { account, takeOut, putBack } = await renderOutside("casino-game", ".game");
  const sessions = () => journey.api.callsOf("POST v2/*").length;
  // Settling first gives a session that started too early the time to show up in the count.
  await journey.settle();
  expect(sessions()).toBe(0);
  await putBack();
  await account.locator(".game iframe").waitFor();

  await takeOut();
  await journey.send("change-locale", { locale: "de" });
  await journey.settle();
  await putBack();
  await account.locator('.game iframe[src*="locale=de"]').waitFor();
  // One session belongs to the first game and one to its German successor. The change of language
  // while the place was out may not have begun a third.
  expect(sessions()).toBe(2);
});

test("a page that takes a game away as soon as it is left does so without an error", async () => {
  const account = await openGame();
  await journey.page.evaluate(() => {
    const { pokerWidgets } = window as unknown as Website;
    // The page unmounts from inside the listener, so the widget is taken away while its own
    // message is being handled.
    pokerWidgets.on("on-back", () => pokerWidgets.unmount());
  });
  await account.frameLocator(".game iframe").getByRole("button", { name: "Back to the lobby" }).click();
  await expect.poll(() => account.innerHTML()).toBe("");
});

test("a widget goes on that the page takes out for a while, or puts into its place only later", async () => {
  const { account, takeOut, putBack } = await renderOutside("change-phone", ".poker-root");
  await journey.rest();
  await putBack();
  const field = account.getByLabel("New number");
  await field.fill("777123456");
  await takeOut();
  await journey.settle();
  await putBack();
  // Only the first digits are compared, so the way the field groups a number doesn't matter.
  expect(await field.inputValue()).toMatch(/777/);
});

test("a payment goes on while the page asks its question in the cashier's place, which the next player finds, too", async () => {
  const account = await openBelowField({ widgetType: "cashier", setUp: "Deposit" });
  const { page } = journey;
  const drawn = await page.evaluateHandle(() => {
    const { pokerWidgets } = window as unknown as Website;
    const place = document.getElementById("account")!;
    // The array is returned as a handle while it is still empty and gets its nodes when the
    // question comes. The test later uses the same handle to put the cashier back.
    const drawn: Node[] = [];
    pokerWidgets.on("show-confirm", (body) => {
      // The nodes are saved before `innerHTML` replaces them. They live on outside the document
      // because the array still refers to them.
      drawn.push(...place.childNodes);
      place.innerHTML = "<button>Go on</button>";
      place.querySelector("button")!.onclick = () => {
        // The cashier is back in its place before the answer is sent. The answer repeats the `id`
        // from the question, which ties the two together.
        place.replaceChildren(...drawn);
        pokerWidgets.send("confirm", { id: (body as { data: { id: number } }).data.id, value: 1 });
      };
    });
    return drawn;
  });
  await render("cashier");
  await journey.tap("Express");
  await account.getByRole("button", { name: "Express", pressed: true }).waitFor();
  await account.locator(".method-amount input").fill("20");
  await journey.tap("Deposit now");
  const goOn = account.getByRole("button", { name: "Go on" });
  await goOn.waitFor();
  await journey.settle();
  // The wait for the popup starts together with the click, so a window that opens at once isn't
  // missed.
  await Promise.all([page.waitForEvent("popup"), goOn.click()]);

  await account.evaluate((place) => place.replaceChildren());
  await journey.settle();
  // The player changes while the cashier is out of the page. Its old nodes, once put back, have to
  // work for the new player.
  await journey.changePlayer("ines_allin");
  await journey.rest();
  await account.evaluate((place, nodes) => place.replaceChildren(...nodes), drawn);
  await journey.tap("Express");
});

test("a link doesn't put a guest into its writer's account", async () => {
  await journey.openWidget({ widgetType: "change-phone", hasClient: false });
  const { page, origin } = journey;
  const { id, token } = journey.api.operator.findPlayer("river_mira")!;
  await page.goto(`${page.url()}&auth=${token}&playerId=${id}`);

  // The wait is set up before the configuration that leads to the request, and is awaited only at
  // the end.
  const request = page.waitForRequest(/users\/me/);
  await page.evaluate((webApiUrl) => {
    const { pokerWidgets } = window as unknown as Website;
    // Asking for the player's details as soon as the page is ready makes it send the request that
    // the test inspects. The configuration names no player, so a token in it could only come from
    // the link.
    pokerWidgets.on("on-ready", () => pokerWidgets.send("update-user-details"));
    pokerWidgets.setConfig({ webApiUrl });
  }, `${origin}/api`);
  expect(new URL((await request).url()).searchParams.get("auth")).toBe("");
});
