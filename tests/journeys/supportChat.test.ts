import { describe, expect, test } from "vitest";
import { useJourney } from "./support/journey";
import { closeWidget, configure, renderWidget } from "./support/website";

const journey = useJourney();
const widgetType = "support-chat";

const chat = () => journey.page.locator(".stand-in-chat");
const told = async () => (await chat().locator("li").allTextContents()).join("\n");
/**
 * Strings together the digit of each state command in the order told, so 0, 2 and 1 read "021". A
 * command that doesn't match yields an empty array, which flatMap drops. A new player in the same
 * page adds to the string, whereas the expectations after a further openWidget count from the
 * start.
 */
const states = () =>
  journey
    .commands()
    .flatMap((url) => /widget-state-changed.*state=(\d)/.exec(url)?.[1] ?? [])
    .join("");
const reports = () =>
  journey
    .commands()
    .flatMap((url) => /^poker:\/\/on-(open|close)$/.exec(url)?.[1] ?? [])
    .join();
const spinners = () => journey.page.locator(".poker-widget-spinner").count();
const scripts = () => journey.api.callsOf("GET outside/*");
/**
 * Reads again until the matcher holds or the poll times out. It has to be awaited, or the test
 * would run on without the result.
 */
const soon = <Value>(read: () => Value) => expect.poll(read);

test.each([
  ["Zendesk classic", '"name":{"value":"river_mira","readOnly":true}'],
  ["Zendesk messenger", 'messenger:set locale: "en"'],
  ["Freshdesk", '"firstName":"river_mira"'],
  ["Facebook", 'page: "100200300"'],
  ["LiveChat", 'set_customer_name: "river_mira"'],
  ["LiveChat 168", '"webId":"web-168"'],
  ["Tawk.to", '"name":"river_mira"'],
])("%s opens, closes, and serves the next player without a second script", async (setUp, known) => {
  await journey.openWidget({ widgetType, setUp, frame: "phone" });
  await soon(states).toBe("021");
  // This setup waits for an open message; the others in the table report "open" without one.
  if (setUp === "LiveChat 168") await journey.send("open", { widgetType });
  await soon(reports).toBe("open");
  await chat().waitFor();
  expect(await told()).toContain(known);

  await journey.page.getByText("Close chat").click();
  await soon(reports).toBe("open,close");
  await journey.changePlayer("OttoFolds");
  // The second request for the details shows that the change of player has reached the page.
  // Without this wait, the steps below could still meet the former player's chat.
  await soon(() => journey.api.callsOf("GET users/me").length).toBeGreaterThan(1);
  await journey.settle();
  // Looser than "021021", because a digit may come between the two setups: "0210021" fits as well.
  // A lone "021" doesn't, as both halves are needed.
  await soon(states).toMatch(/^021.*021$/);
  if (setUp === "LiveChat 168") await journey.send("open", { widgetType });
  await soon(reports).toBe("open,close,open");
  await journey.send("close", { widgetType });
  await soon(reports).toBe("open,close,open,close");
  await chat().waitFor({ state: "hidden" });
  await journey.send("open", { widgetType });
  // Where the known text holds no name, as with the Facebook page number, replace returns it
  // unchanged and the same text is expected again.
  await soon(told).toContain(known.replace("river_mira", "OttoFolds"));
  expect(scripts()).toHaveLength(1);
});

test.each([
  ["Zendesk classic", "Open"],
  ["Zendesk messenger", "Open"],
  ["Freshdesk", "Open"],
  ["Tawk.to", "Open"],
  ["Usedesk", "Usedesk: open"],
])("%s shows the next player nothing that the former one wrote", async (setUp, open) => {
  await journey.openWidget({ widgetType, setUp });
  await soon(states).toBe("021");
  await journey.press(open);
  const question = chat().getByLabel("Your question");
  await question.fill("My card is blocked");
  await question.press("Enter");
  // Proves that the question was on the page, without which its absence at the end would mean
  // nothing.
  await journey.shows(/My card is blocked/);
  await journey.changePlayer("OttoFolds");
  await soon(states).toBe("021021");
  // The host would take the widget away.
  expect(journey.commands().filter((url) => url.includes("on-close"))).toEqual([]);
  await journey.press(open);
  // The greeting shows that the new chat has been drawn. Before that, an empty box would pass the
  // check below.
  await journey.shows(/Hello! I only stand in/);
  expect(await chat().textContent()).not.toContain("My card is blocked");
});

// A single space stands for nobody's name and address. Without the m flag, $ is the end of the
// whole text, so LiveChat may have just one line after the two blank ones, and for Tawk.to the
// blank visitor must come last.
test.each([
  ["LiveChat", /set_customer_name: " "\nset_customer_email: " "\n.*$/],
  ["Tawk.to", /visitor: {"name":" ","email":" "}$/],
])(
  "%s knows a guest who logs in while its script loads, and forgets them after a logout",
  async (setUp, nobody) => {
    const script = journey.api.faults.hold({ call: "GET outside/*" });
    await journey.openWidget({ widgetType, setUp, player: null });
    await soon(states).toBe("02");
    await journey.changePlayer("river_mira");
    // The login starts a second setup while the first still waits for its script, hence "02" twice
    // and no 1 yet.
    await soon(states).toBe("0202");
    script.release();
    await soon(told).toContain("river_mira");
    await soon(reports).toBe("open");
    await journey.changePlayer(null);
    await journey.settle();
    await soon(spinners).toBe(0);
    // The guest, the login and the logout have to share a single on-rendered command.
    expect(journey.commands().filter((url) => url.includes("on-rendered"))).toHaveLength(1);
    for (const message of ["close", "open"]) await journey.send(message, { widgetType });
    await soon(told).toMatch(nobody);
  },
);

test("a player whose token comes well after their id is introduced by their own name", async () => {
  const { id, token } = journey.api.operator.findPlayer("OttoFolds")!;
  await journey.openWidget({ widgetType });
  await soon(states).toBe("021");
  await journey.send("change-player-id", { playerId: id });
  // From here until change-auth, the page has the new id together with the former player's token.
  // The widget already runs through its states again, but the name is looked for after the token
  // has come.
  await soon(states).toBe("021021");
  await journey.send("change-auth", { auth: token });
  await soon(told).toContain("OttoFolds");
});

test("a new token of the same player leaves the chat as it is", async () => {
  await journey.openWidget({ widgetType });
  await soon(reports).toBe("open");
  await chat().getByText("Close chat").click();
  await soon(reports).toBe("open,close");
  const { operator } = journey.api;
  operator.replaceToken(operator.findPlayer("river_mira")!);
  await journey.changePlayer("river_mira");
  await journey.settle();
  // Compared once, after the settle: a poll would pass at once, before a needless second setup had
  // time to add "021" or "open".
  expect([states(), reports()]).toEqual(["021", "open,close"]);
});

test("the page shows that the chat is on its way, and nothing once it's there or can't come", async () => {
  const script = journey.api.faults.hold({ call: "GET outside/*" });
  await journey.openWidget({ widgetType, frame: "phone" });
  await soon(states).toBe("02");
  await soon(spinners).toBe(1);
  script.release();
  await soon(reports).toBe("open");
  await soon(spinners).toBe(0);
  await journey.openWidget({ widgetType, setUp: "No key" });
  await soon(states).toBe("023");
  await soon(spinners).toBe(0);

  // The clock must be in place before the page loads, so that the timers which the page starts are
  // the ones that fastForward moves.
  journey.preparePage = (page) => page.clock.install();
  await journey.openWidget({ widgetType, setUp: "Unknown key" });
  // The script is there, since it has set window.zE, but the chat doesn't get ready with this key.
  // So the state stays at 2 until time runs out.
  await journey.page.waitForFunction("window.zE");
  await soon(states).toBe("02");
  // 61 seconds, just over the minute after which the widget gives up and tells 3.
  await journey.page.clock.fastForward("01:01");
  await soon(states).toBe("023");
  await soon(spinners).toBe(0);
});

test("without the lobby options the player can try again, and the host hears no failure", async () => {
  // Nine failures cover repeated calls as well; clear() drops those left over, so that Refresh
  // gets its answer.
  journey.api.faults.add({ call: "GET *lobby*", failure: "http-error", times: 9 });
  await journey.openWidget({ widgetType, frame: "phone" });
  await journey.shows("This page couldn't be loaded.");
  await journey.settle();
  expect(states()).toBe("0");
  journey.api.faults.clear();
  await journey.tap("Refresh");
  await soon(reports).toBe("open");
  // The 0 from before the failure still counts. The retry adds 2 and 1; telling 0 again would make
  // this "0021".
  expect(states()).toBe("021");
  expect(await journey.page.getByText("This page couldn't be loaded.").count()).toBe(0);
});

test("a missing key and a script that fails are told as state 3; the next setup loads it again", async () => {
  await journey.openWidget({ widgetType, setUp: "No key" });
  await soon(states).toBe("023");

  journey.api.faults.add({ call: "GET outside/*", failure: "http-error" });
  await journey.openWidget({ widgetType, operator: { customOptions: { zendeskWebWidgetKey: "a&b#c" } } });
  await soon(states).toBe("023");
  await journey.changePlayer("OttoFolds");
  await soon(told).toContain("OttoFolds");
  // The second load is the one after the failure. Put into the address unescaped, the key would
  // arrive as "a", because & begins the next parameter and # ends the query.
  expect(scripts()[1]!.query.key).toBe("a&b#c");
  await journey.changeLocale("de");
  await soon(told).toContain('setLocale: "de"');
});

test("Usedesk sends the last text of a burst, and keeps a conversation for its own player", async () => {
  await journey.openWidget({ widgetType, setUp: "Usedesk" });
  const { page } = journey;
  const token = () => page.evaluate(() => localStorage.getItem("usedeskToken"));
  await soon(token).toMatch(/chat-/);
  const first = await token();
  await journey.send("open", { widgetType });
  // The general open message leaves this chat hidden; its own button opens it below.
  expect(await chat().isVisible()).toBe(false);
  await journey.send("send-message-usedesk-chat", { widgetType, data: "Hello" });
  for (const button of ["message", "fields", "open"]) await journey.press(`Usedesk: ${button}`);
  await chat().getByText("My table froze").waitFor();
  // A dot stops at a line break and there is no m flag, so the chat must have been told exactly
  // three lines in this order. A second message line for "Hello" would fail.
  expect(await told()).toMatch(/^user: .*\nfields: .*Table 12.*\nmessage: .*$/);
  expect(reports()).toBe("");

  await page.reload();
  // The stored token is JSON and brings its own quotation marks, so none are added here.
  await soon(told).toContain(`"token":${first}`);
  await journey.changePlayer("OttoFolds");
  await soon(told).toContain('{"name":"OttoFolds","token":""}');
  await soon(token).toMatch(/chat-/);
  const second = await token();
  expect(second).not.toBe(first);

  // Another day, the client opens the page for the first player again.
  await page.reload();
  await soon(told).toContain('{"name":"river_mira","token":""}');
  await soon(token).toMatch(/chat-/);
  // Neither token may come back: the second belongs to OttoFolds, and the first was given up when
  // the player changed.
  expect([first, second]).not.toContain(await token());
});

test("a chat that comes after more than a minute is ready, and a new token leaves it closed", async () => {
  journey.preparePage = (page) => page.clock.install();
  const script = journey.api.faults.hold({ call: "GET outside/*" });
  await journey.openWidget({ widgetType });
  await soon(states).toBe("02");
  await journey.page.clock.fastForward("01:01");
  await soon(states).toBe("023");
  script.release();
  // State 3 isn't final. The late script adds a 1 without another 0 or 2 before it.
  await soon(states).toBe("0231");
  await soon(reports).toBe("open");
  await chat().getByText("Close chat").click();
  const { operator } = journey.api;
  operator.replaceToken(operator.findPlayer("river_mira")!);
  await journey.changePlayer("river_mira");
  await journey.settle();
  expect([states(), reports()]).toEqual(["0231", "open,close"]);
});

describe("on a website", () => {
  const website = useJourney("site");

  test.each([
    ["Zendesk classic", 1],
    ["Freshdesk", 1],
    ["LiveChat", 1],
    ["LiveChat 168", 2],
    ["Tawk.to", 1],
  ])("%s is silent once unmounted, and a second mount reports each step once", async (setUp, loads) => {
    await website.openWidget({ widgetType, setUp, hasClient: false });
    const { page } = website;
    // A widget that the address names stays on the page, and with it its entry.
    await page.goto(`${website.origin}/index.html`);
    await page.evaluate(configure, website.config);
    // The listeners are set up ahead of the first render, so that its states are heard from the
    // first 0 on. What listen gives back is a function that reads the messages so far.
    const [opened, closed] = [await website.listen("on-open"), await website.listen("on-close")];
    const changes = await website.listen("widget-state-changed");
    const heardStates = async () => (await changes()).map((body) => JSON.parse(body).data.state).join("");

    await page.evaluate(renderWidget, widgetType);
    await soon(heardStates).toBe("021");
    await website.send("open", { widgetType });
    await soon(opened).toHaveLength(1);
    await page.evaluate(closeWidget);
    await soon(heardStates).toBe("0210");
    // The chat is still on the page after the unmount, but this click must go unheard. The count
    // of one on-close at the end, after two clicks, shows that it did.
    await page.getByText("Close chat").click();

    await page.evaluate(renderWidget, widgetType);
    await soon(heardStates).toBe("0210021");
    await website.send("open", { widgetType });
    await soon(opened).toHaveLength(2);
    await page.getByText("Close chat").click();
    await soon(closed).toHaveLength(1);
    expect(await opened()).toHaveLength(2);
    // LiveChat 168 asks for two outside files, the others for one; the second mount must add none.
    expect(website.api.callsOf("GET outside/*")).toHaveLength(loads);
  });

  // Fits a text, even an empty one, that holds neither the name nor the question. The s flag lets
  // the lookahead see past line breaks.
  const nothing = /^(?!.*(river_mira|My card))/s;

  // LiveChat passes either with no closing brace in its text or with the blank customer as the
  // last thing told.
  test.each([
    ["Zendesk classic", "open", nothing],
    ["Zendesk messenger", "open", nothing],
    ["Freshdesk", "open", nothing],
    ["Tawk.to", "open", nothing],
    ["Usedesk", "open-usedesk-chat", nothing],
    // It has no way to end a conversation, but to name nobody.
    ["LiveChat", "open", /^[^}]*$|{"customerName":" ","customerEmail":" "}$/],
  ])("%s keeps a player's chat from whoever comes after its widget has closed", async (setUp, open, left) => {
    await website.openWidget({ widgetType, setUp, hasClient: false, player: null });
    const { page } = website;
    await page.goto(`${website.origin}/index.html`);
    await page.evaluate(configure, website.config);
    const chat = page.locator(".stand-in-chat");
    // Doesn't wait and gives "" when there is no chat, so a chat that was taken away can be read,
    // too.
    const read = async () => (await chat.allTextContents()).join();
    const write = async () => {
      await page.evaluate(renderWidget, widgetType);
      await website.waitUntilUsable();
      await website.send(open, { widgetType });
      await chat.getByLabel("Your question").fill("My card is blocked");
      await page.keyboard.press("Enter");
      await soon(read).toContain("My card");
    };

    await write();
    await page.evaluate(closeWidget);
    await website.changePlayer("river_mira");
    await website.settle();
    expect(await read(), "A guest's own chat goes on").toContain("My card");
    // The guest's chat has passed to river_mira by the login, so it must be gone for OttoFolds.
    await website.changePlayer("OttoFolds");
    await soon(read).toMatch(left);

    await website.changePlayer("river_mira");
    await write();
    // A website leaves its page for members as soon as somebody logs out.
    await website.send("change-player-id", { playerId: 0 });
    await page.evaluate(closeWidget);
    await website.changePlayer("river_mira");
    await website.settle();
    expect(await read(), "Who comes back finds theirs").toContain("My card");
    // The logout and the next login follow each other without a settle, and the chat has to be
    // cleared all the same.
    await website.changePlayer(null);
    await website.changePlayer("OttoFolds");
    await soon(read).toMatch(left);
  });
});
