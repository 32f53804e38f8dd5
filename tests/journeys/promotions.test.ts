/*
 * Drives the promotions list and the single promotion widget in a browser against a playground
 * API, and checks what the player sees, which calls reach the server and which commands reach the
 * host. Each test opens its own widget through the shared journey, then works on it through small
 * locator helpers that belong to its group. Faults, player data and prepared answers have to be in
 * place before the step that triggers the request or question they are meant for. Held replies are
 * released by hand, so that two events overlap in a fixed order. Where something must not happen,
 * a test usually lets the page settle first, because a bare count taken too early would pass
 * without proving anything.
 */
import { describe, expect, test } from "vitest";
import * as RewardStatus from "#registry/codes/PromoRewardReleaseStatus";
import { currencies } from "../../playground/api/areas/money";
import { resource } from "../../playground/api/documents";
import { useJourney } from "./support/journey";
import { findBarriers } from "./support/looks";

const journey = useJourney();

describe("the list", () => {
  const widgetType = "promo-list";
  // A locator is looked up again at each use, so these helpers stay valid after the list is
  // reloaded, filtered or emptied.
  const cards = () => journey.page.locator(".WidgetPromoListItemContainer");
  const card = (name: string) => cards().filter({ has: journey.page.locator(`[aria-label="${name}"]`) });
  // The exact name keeps "Join" from also matching "Join for €15.00". A test that wants a priced
  // button must give the whole label or look it up without this helper.
  const button = (name: string, label: string) =>
    card(name).getByRole("button", { name: label, exact: true });
  const turn = (name: string) => card(name).locator(".front").click();
  const showsCards = (count: number) => expect.poll(() => cards().count()).toBe(count);
  const joins = () => journey.api.callsOf("POST promotions/*");

  test("tabs and search narrow it, details reach the host, and a slow reply shows nothing of a former player", async () => {
    await journey.open({ widgetType });
    await showsCards(10);
    await journey.tap("Completed");
    await showsCards(2);
    await journey.tap("All");
    await journey.fill("Search promotions", "nothing like it");
    await journey.shows("Nothing found");
    // Upper case finds "Warm-up week", so the search ignores case. The tab was set back to "All"
    // first, or the search would have run within the completed ones.
    await journey.fill("Search promotions", "WARM");
    await showsCards(1);

    // From here the card is worked by keyboard alone: Enter turns it, Tab moves on to a button on
    // its back and Enter presses that. Settling in between lets the turn end before the focus
    // moves.
    await card("Warm-up week").locator(".front").press("Enter");
    await journey.settle();
    await journey.page.keyboard.press("Tab");
    await journey.page.keyboard.press("Enter");
    expect((await journey.waitForCommand(/on-promo-selected/)).data).toMatchObject({
      id: "1",
      name: "Warm-up week",
    });

    // The list requested for the new locale is caught on its way. Waiting for its arrival makes
    // sure that it belongs to the old player, and releasing it after the player has changed makes
    // it the late reply.
    const formerList = journey.api.faults.hold({ call: "GET promotions" });
    await journey.changeLocale("de");
    await formerList.arrived;
    await journey.changePlayer(null);
    formerList.release();
    await card("Autumn chase").waitFor();
    await journey.settle();
    // count() doesn't wait, so it is read only after the new list is shown and the page has
    // settled. Read earlier, it could miss cards that the late reply adds.
    expect(await card("High roller").count()).toBe(0);
    expect(await journey.page.locator(".completed-icon-block").count()).toBe(0);
    await journey.tap("Aktiv");
    await journey.shows("Hier gibt es noch keine Aktionen");
  });

  test("joining at once and with a code, after a lost connection and a wrong code", async () => {
    await journey.open({ widgetType, frame: "phone" });
    await turn("Early bird");
    // The first attempt ends in a message and leaves Join in place, so the same button can be
    // pressed again. The second attempt turns it into Details.
    await journey.loseNextChange();
    await button("Early bird", "Join").click();
    await journey.waitForCommand(/We couldn't confirm/);
    await button("Early bird", "Join").click();
    await button("Early bird", "Details").getByText("Details").waitFor();
    await journey.page.getByRole("status").filter({ hasText: "You've joined “Early bird”." }).waitFor();

    await turn("Lantern Club");
    const code = journey.page.getByPlaceholder("Code");
    await button("Lantern Club", "Join").click();
    await code.fill("lanter");
    await journey.tap("OK");
    await journey.waitForCommand(/We don't know this code/);
    await button("Lantern Club", "Join").click();
    // The refused code is still in its field when the question is opened again, so the player can
    // correct it instead of typing it anew.
    expect(await code.inputValue()).toBe("lanter");
    // The space at the end is deliberate: a code typed or pasted with one must still be accepted.
    await code.fill("lantern ");
    await journey.tap("OK");
    await expect.poll(() => joins().length).toBe(3);
    await journey.settle();
    // This name matches as a part, so a "Join for" button exposed on the back of an unturned card
    // would be counted too.
    expect(await journey.page.getByRole("button", { name: "Join" }).count()).toBe(0);
    expect(await findBarriers(journey.page)).toEqual([]);
  });

  test("a pull loads it anew, and one that fails keeps the cards and ends its indicator", async () => {
    await journey.open({ widgetType, frame: "phone" });
    await journey.settle();
    const firstCardTop = async () => (await cards().first().boundingBox())?.y;
    const restingTop = await firstCardTop();
    // Set only after the first load has settled, so it catches the reload. The reply stays away
    // until the release and then comes as an error, which gives time to look at the list while it
    // is pulled down.
    const reload = journey.api.faults.hold({ call: "GET promotions", failure: "http-error" });
    const finger = await journey.page.context().newCDPSession(journey.page);
    // The first point puts the finger down and the other four drag it from 120 to 560, a pull of
    // 440 pixels. The touches go through the browser's own protocol because a tap can't drag.
    for (const y of [120, 160, 260, 420, 560]) {
      const type = y === 120 ? "touchStart" : "touchMove";
      await finger.send("Input.dispatchTouchEvent", { type, touchPoints: [{ x: 150, y }] });
    }
    await finger.send("Input.dispatchTouchEvent", { type: "touchEnd", touchPoints: [] });
    // With the reply still held, the cards must stay below their resting place although the finger
    // has been lifted.
    await expect.poll(firstCardTop).toBeGreaterThan(restingTop!);
    reload.release();
    await journey.waitForCommand(/Something went wrong/);
    expect(journey.api.callsOf("GET promotions")).toHaveLength(2);
    await showsCards(10);
    await expect.poll(firstCardTop).toBe(restingTop);
  });

  test("where the skin asks first, only a yes joins", async () => {
    await journey.open({ widgetType, setUp: "Asks before joining" });
    await turn("High roller pass");
    // The first question is answered with no and the second with yes. A third would find the array
    // empty and get undefined.
    const answers = [false, true];
    journey.answers.confirm = () => answers.shift()!;
    await journey.tap("Join for €15.00");
    // Without this wait the empty list of calls would prove nothing, since a join sent in spite of
    // the no might not have been recorded yet.
    await journey.settle();
    expect(joins()).toEqual([]);
    await journey.tap("Join for €15.00");
    await expect.poll(() => joins().length).toBe(1);
  });

  test("a price is paid once, whether two taps get two yeses or the answer is lost", async () => {
    const mira = journey.api.operator.findPlayer("river_mira")!;
    const before = mira.balance.EUR!.available;
    const questions: ((isConfirmed: boolean) => void)[] = [];
    // Each question stays open until the test calls its stored function, so both taps can happen
    // before either is answered.
    journey.answers.confirm = () => new Promise((answer) => questions.push(answer));
    await journey.open({ widgetType, setUp: "Asks before joining" });
    await turn("High roller pass");
    await journey.clickTwice(card("High roller pass").getByRole("button", { name: "Join for" }));
    // Two taps may lead to one question or to two. Both are allowed, so the test waits for at
    // least one and doesn't fix the number.
    await expect.poll(() => questions.length).toBeGreaterThan(0);
    // Added before the yes, because that answer sends the request which is to lose its reply.
    journey.api.faults.add({ call: "POST promotions/*", failure: "no-answer" });
    questions[0]!(true);
    await journey.waitForCommand(/We couldn't confirm/);
    await journey.settle();
    // This says yes to whatever is still open. The first promise is already settled, so answering
    // it again does nothing, while a second question would now try to pay once more.
    for (const answer of questions) answer(true);
    await button("High roller pass", "Details").getByText("Details").waitFor();
    await journey.settle();
    expect(joins()).toHaveLength(1);
    // The balance is counted in the smallest unit: the 1500 taken here is the price shown as
    // €15.00.
    expect(mira.balance.EUR!.available).toBe(before - 1500);
  });

  test("a price is told to its last decimal, though other amounts are rounded", async () => {
    const { id, ...euro } = currencies[0]!;
    // With four decimals the same price of 1500 is 1500 / 10000 = €0.15. Rounded to the zero
    // decimals set for show, it would lose its cents, so the label proves that a price ignores
    // that setting.
    const fineEuro = resource("currency", id, { ...euro, precision: 4, precisionForShow: 0 });
    journey.api.faults.add({ call: "GET v2/money/currencies", body: { data: [fineEuro] }, status: 200 });
    await journey.open({ widgetType });
    await turn("High roller pass");
    await button("High roller pass", "Join for €0.15").waitFor();
  });

  test("a price whose currency isn't known is paid by no tap", async () => {
    // No currency is found for this id, so the button carries no amount and its name is the bare
    // "Join". It has to be set before the widget opens and loads the player.
    journey.api.operator.findPlayer("river_mira")!.details.preferedCurrencyId = 0;
    await journey.open({ widgetType });
    await turn("High roller pass");
    expect(await button("High roller pass", "Join").isDisabled()).toBe(true);
  });

  test("a refused payment is told although a new token has emptied the list", async () => {
    await journey.open({ widgetType });
    await turn("High roller pass");
    const join = journey.api.faults.hold({
      call: "POST promotions/*",
      errors: [{ detail: "Too little money" }],
    });
    await journey.tap("Join for €15.00");
    await join.arrived;
    // The join is already waiting at the server when this second hold is set, and the first list
    // has long been loaded. The hold therefore catches the list that the new token asks for.
    const list = journey.api.faults.hold({ call: "GET promotions" });
    const mira = journey.api.operator.findPlayer("river_mira")!;
    await journey.send("change-auth", { auth: journey.api.operator.replaceToken(mira) });
    await list.arrived;
    // The refusal arrives while the new list is still held, so the message can't depend on the
    // card it belongs to. Releasing the list first would lose that case.
    join.release();
    await journey.waitForCommand(/Too little money/);
    list.release();
    await showsCards(10);
  });

  test("an impatient second tap on Join doesn't lead away to the details", async () => {
    await journey.open({ widgetType });
    await turn("Early bird");
    await button("Early bird", "Join").click();
    const details = button("Early bird", "Details");
    await details.getByText("Details").waitFor();
    await journey.page.waitForTimeout(300);
    // The forced click skips Playwright's own waiting for a button that can be pressed, so it
    // lands at once, as an impatient finger would.
    await details.click({ force: true });
    // A command to the host would come with a delay, so the test gives it time before it looks for
    // none. The plain click afterwards shows that Details works once the pause is over.
    await journey.page.waitForTimeout(800);
    expect(journey.commands().filter((url) => url.includes("on-promo-selected"))).toEqual([]);
    await details.click();
    await journey.waitForCommand(/on-promo-selected/);
  });

  test("a long text scrolls by finger without turning its card, and a tap turns it once", async () => {
    await journey.open({ widgetType, frame: "phone" });
    // Narrowing the list to one card matters for the rest of the test, where cards() is used
    // without a name and must match a single element.
    await journey.fill("Search promotions", "marathon");
    await showsCards(1);
    await cards().locator(".front").tap();
    await journey.settle();
    const text = cards().locator(".scroll-area");
    const { x, y, height } = (await text.boundingBox())!;
    const finger = await journey.page.context().newCDPSession(journey.page);
    // The finger starts 5 pixels above the lower edge of the text and moves up 15 pixels at a
    // time, 45 in all. Moving up scrolls the text down, so scrollTop grows.
    for (const [step, type] of (["touchStart", "touchMove", "touchMove", "touchMove"] as const).entries())
      await finger.send("Input.dispatchTouchEvent", {
        type,
        touchPoints: [{ x: x + 50, y: y + height - 5 - step * 15 }],
      });
    await finger.send("Input.dispatchTouchEvent", { type: "touchEnd", touchPoints: [] });
    await expect.poll(() => text.evaluate(({ scrollTop }) => scrollTop)).toBeGreaterThan(0);
    const list = journey.page.locator(".WidgetPromoListRootContainer__list > .scroll-area");
    // After the touch the surrounding list must have no inline overflow left, or it could no
    // longer be scrolled as its stylesheet says.
    await expect.poll(() => list.evaluate(({ style }) => style.overflow)).toBe("");
    expect(await cards().getAttribute("class")).toContain("isFlipped");

    await text.tap();
    await journey.settle();
    // Looked at after settling, because a tap handled twice would turn the card and turn it
    // straight back, leaving the class in place.
    expect(await cards().getAttribute("class")).not.toContain("isFlipped");
  });
});

describe("one promotion", () => {
  // The short interval makes the repeated checks of a reward's outcome follow quickly, so the
  // tests needn't wait long for a final status.
  const opening = { widgetType: "promo", skin: { "widget-promo": { checkRewardActionInterval: 0.2 } } };
  // The name is matched as a part of the text, so it must be long enough to be unique: "€5 for"
  // leaves out the "€50 reload bonus", which "€5" alone would also find.
  const reward = (name: string) =>
    journey.page.locator(".WidgetPromoRewardListItemContainer", { hasText: name });
  // A part of the name is enough here, since a button's accessible name also holds its reward, as
  // in "Forfeit: €50 reload bonus".
  const press = (name: string, label: string) => reward(name).getByRole("button", { name: label }).click();
  const becomes = (name: string, status: string) =>
    reward(name).locator(".promo-status", { hasText: status }).waitFor();

  test("rewards are accepted and given up side by side, through lost checks and to a final error", async () => {
    await journey.open(opening);
    expect(await journey.page.locator(".promo_progress").count()).toBe(1);
    const buttons = reward("€5 for").getByRole("button");
    expect(await buttons.allInnerTexts()).toEqual(["Accept", "Details", "Forfeit"]);
    await press("reload bonus", "Details");
    await reward("reload bonus").getByText("€35").waitFor();
    await reward("reload bonus").getByText("€0.0033333 for 1 pts").waitFor();
    expect(await findBarriers(journey.page)).toEqual([]);

    await press("€5 for", "Accept");
    await becomes("€5 for", "Processing");
    await journey.page.getByRole("status").filter({ hasText: "€5 for the tables: Processing" }).waitFor();
    // The last of them has the result.
    journey.api.faults.add({ call: "GET monitoring/*", failure: "http-error", times: 3 });
    // Two more rewards are started before the first one's result is awaited, so three outcomes are
    // followed while checks fail. Each must reach its own card, and no failed check may raise an
    // alert.
    await press("Welcome chip", "Accept");
    await press("reload bonus", "Forfeit");
    await becomes("Welcome chip", "Received");
    await becomes("reload bonus", "Cancelled");
    await becomes("€5 for", "Received");
    expect(journey.commands().filter((url) => url.includes("alert"))).toEqual([]);

    await press("Lantern ticket", "Accept");
    await journey.waitForCommand(/sold out/);
    // A refused reward goes back to its former status and doesn't stay in processing.
    await becomes("Lantern ticket", "Ready for you");
  });

  test.each([300, 1500])("a second tap on Accept after %i ms doesn't forfeit the reward", async (pause) => {
    journey.api.operator.findPlayer("river_mira")!.rewards[102] = RewardStatus.WAIT_FOR_ACCEPTANCE;
    await journey.open(opening);
    // The place is measured before the first tap, since Accept is gone afterwards. Clicking by
    // coordinates hits whatever button has moved there, which a locator would never do.
    const accept = (await reward("reload bonus").getByRole("button", { name: "Accept" }).boundingBox())!;
    const tap = () => journey.page.mouse.click(accept.x + accept.width / 2, accept.y + accept.height / 2);
    await tap();
    await becomes("reload bonus", "In progress");
    await journey.page.waitForTimeout(pause);
    await tap();
    await journey.settle();
    // Comparing the whole list of paths catches a forfeit as well as a second accept.
    expect(journey.api.callsOf("POST promotions/*").map(({ path }) => path)).toEqual([
      "promotions/reward/102/accept",
    ]);
  });

  test("a lost answer is no refusal: the reward shows what became of it, and takes the focus of its button", async () => {
    await journey.open(opening);
    journey.api.faults.add({ call: "POST promotions/*", failure: "no-answer" });
    // What keeps the focus comes with the first key.
    await journey.page.keyboard.press("Tab");
    await journey.page.locator("[data-by-keys]").waitFor();
    await reward("reload bonus").getByRole("button", { name: "Forfeit: €50 reload bonus" }).press("Enter");
    await becomes("reload bonus", "Cancelled");
    // The pressed button disappears with the new status. The focus must then be on the card
    // itself, or a keyboard user would be thrown back to the start of the page.
    await expect
      .poll(() => reward("reload bonus").evaluate((card) => card === document.activeElement))
      .toBe(true);
    expect(journey.commands().filter((url) => url.includes("alert"))).toEqual([]);
  });

  test("a reward that the server still works on is followed after the page was opened again", async () => {
    // A longer interval than the group's 0.2 keeps the reward in processing until the page has
    // been reloaded.
    await journey.open({ ...opening, skin: { "widget-promo": { checkRewardActionInterval: 1.5 } } });
    await press("€5 for", "Accept");
    await becomes("€5 for", "Processing");
    // The reload drops what the page remembered, so the status shown next has to come from the
    // server, and the checks have to start again without a press.
    await journey.page.reload();
    await becomes("€5 for", "Processing");
    await becomes("€5 for", "Received");
  });

  test("terms from a word processor keep their lines and cells apart, and can be read on every theme", async () => {
    await journey.open({ ...opening, setUp: "Pasted terms", theme: "black" });
    const text = journey.page.locator(".server-text");
    const colorOf = (part: string) => text.getByText(part).evaluate((shown) => shown.style.color);
    // Cells need only white space between them, but rows and paragraphs need a line break. Text
    // run together, such as "€20€2", would fail.
    expect(await text.innerText()).toMatch(
      /Deposit\s+Extra\s+€20\s+€2\n+€50\s+€5\n+Largest extra: €80 €100\n+50 free spins/,
    );
    // The two parts differ on the black theme: "Largest" gives up its own colour and takes the
    // theme's, while "free spins" keeps its black.
    expect([await colorOf("Largest"), await colorOf("free spins")]).toEqual(["", "rgb(0, 0, 0)"]);
    await journey.changeTheme("blue_white");
    await expect.poll(() => colorOf("Largest")).toBe("rgb(0, 0, 0)");
    // Going back shows that the colour is decided anew for each theme and that the pasted one
    // isn't lost for good.
    await journey.changeTheme("black");
    await expect.poll(() => colorOf("Largest")).toBe("");
    await text.getByRole("link").click();
    await journey.waitForCommand(/open-link.*https:\/\/www\.example\.com\/terms/);
  });

  test("a reply without the promotion offers a refresh, and markup in the description can't run or lead away", async () => {
    // The bold text and the link must survive, while the image handler and the script would each
    // throw if they ran.
    const description =
      '<b>Bold</b> <a href="https://example.com/terms">Terms</a><img src="x" onerror="throw 1"><script>throw 2</script>';
    const data = [{ type: "promotion", id: "1", attributes: { state: 2, description } }];
    // The order matters: the empty reply answers the first load and leads to Refresh, and the
    // promotion answers the request that Refresh sends.
    for (const body of [{ data: [] }, { data }])
      journey.api.faults.add({ call: "GET promotions/1", status: 200, body });
    await journey.openWidget(opening);
    await journey.page.getByText("Refresh").last().click();
    await journey.shows("Bold");
    const html = await journey.page.locator(".WidgetPromoRootContainer__description__text").innerHTML();
    expect(html).toContain("<b>Bold</b>");
    expect(html).not.toContain("throw");

    const address = journey.page.url();
    await journey.page.getByRole("link", { name: "Terms" }).click();
    await journey.waitForCommand(/open-link.*example.com\/terms/);
    // The link is handed to the host as a command, so the widget's own page must still be at the
    // address it had before the click.
    expect(journey.page.url()).toBe(address);
  });
});
