/*
 * Plays one long session in the browser, in which a change made through one widget is read back in
 * another. The helpers share one client and the record of one new player, and several start from
 * the screen that the helper before them left, so their order matters. Money runs through the
 * whole day: deposit, casino round and cashout each move the balance that the next check expects.
 * A second test walks through the browser's history instead.
 */
import { expect, test } from "vitest";
import { usePlayground } from "./support/playground";

const client = usePlayground();
/**
 * Codes go to the phone for the activation and to the e-mail for the two-factor steps, so both
 * must be the ones registered.
 */
const nora = {
  nick: "new_nora",
  email: "nora@example.com",
  phone: "+4915112345678",
  card: "4000123412341234",
};

test("a player's first day: what one widget did shows in the next", async () => {
  await registerWithDollars();
  await activate();
  await expectLoggedIn(nora.nick);
  await expectBalance("$0.00");

  await openPayment("Cash out");
  // Until the identity is verified the tab shows this request, and verifyIdentity starts from it
  // without opening a widget itself.
  await client.shows("Please verify your identity before you cash out.");
  await verifyIdentity();
  await guardCashoutsByEmail();

  await deposit("100");
  await expectBalance("$100.00");

  await joinPromotion("Early bird");
  await winRound("Foggy Harbour");
  await inviteFriend("greta@example.com");
  await client.open("Cashier");
  // 100 deposited, 2 bet and 5 won: 100 - 2 + 5 = 103. Neither the promotion nor the invitation
  // adds money.
  await expectBalance("$103.00");

  await cashOutWithCode("40");
  // The amount leaves the balance while the cashout is still pending: 103 - 40 = 63.
  await expectBalance("$63.00");
  // Newest first, and exactly two rows: the casino round has none.
  await expectHistory([/^Cashout.*Pending/, /^Deposit.*Complete/], ["-$40.00", "$100.00"]);

  await askSupport("When will my cashout arrive?");

  await client.page.getByRole("button", { name: "Reset players" }).click();
  await expectLoggedIn("river_mira");
});

test("Back returns to the widget before, with the player and the language of now", async () => {
  await client.open("Change phone");
  await client.open("Password");
  await client.shows("Current password");
  // The language changes while the password form is shown, so going back must draw the phone form
  // in German rather than as it was left.
  await client.page.getByRole("combobox", { name: "Language" }).selectOption("de");
  await client.page.goBack();
  await client.shows("Neue Nummer");
  await client.page.goForward();
  await client.shows("Aktuelles Passwort");
});

async function registerWithDollars() {
  const { widget } = client;
  // The options are clicked one by one because these lists open on a click; selectOption works
  // only with a native select.
  const choose = async (label: string, option: string) => {
    await widget.getByRole("combobox", { name: label }).click();
    await widget.getByRole("option", { name: option }).click();
  };
  await client.open("Registration");
  await client.fill("Nickname", nora.nick);
  await client.fill("E-mail", nora.email);
  // Anchored at the start, so that "Repeat password" can't match; \W* lets a mark stand before the
  // word.
  await client.fill(/^\W*Password/, "ace-of-clubs");
  await client.fill("Repeat password", "ace-of-clubs");
  await client.tap("Next");

  await client.fill("First name", "Nora");
  // The lists are used only once the form has lost its spinner class.
  await widget.locator(".poker-widget-page.widget-form:not(.spinner-showed)").waitFor();
  await choose("Country", "Germany");
  await client.fill("Phone", nora.phone);
  await choose("Currency", "US dollar");
  const terms = await windowOf(() => widget.getByRole("link", { name: "terms of use" }).click());
  await terms.getByRole("heading", { name: "terms" }).waitFor();
  await terms.close();
  await widget.getByRole("checkbox", { name: /terms/ }).click();
  await client.tap("Create account");
}

async function windowOf(action: () => Promise<void>) {
  // The wait starts before the action, since a window that opens at once would otherwise be
  // missed.
  const [opened] = await Promise.all([client.page.context().waitForEvent("page"), action()]);
  return opened;
}

async function activate() {
  // The argument is awaited first, so the code is requested before its field is filled.
  await client.fill("Code from", await client.askForCode("Send code", nora.phone));
  await client.tap("Confirm");
}

async function expectLoggedIn(nick: string) {
  await expect.poll(() => client.page.getByRole("combobox", { name: "Player" }).inputValue()).toBe(nick);
}

async function expectBalance(dollars: string) {
  await client.tap("Balance");
  const total = client.widget.locator(".pw-cashier-status .USD .total bdi");
  // Comparing with a list of one also fails when a second dollar total is shown.
  await expect.poll(() => total.allInnerTexts()).toEqual([dollars]);
}

async function openPayment(tab: "Deposit" | "Cash out") {
  await client.tap(tab);
  await client.widget.getByLabel(tab === "Deposit" ? "Credited in" : "Debited in").selectOption("USD");
}

async function verifyIdentity() {
  const { page, widget } = client;
  await client.tap("Verify my identity");
  await client.tap(/^Choose: Picture of your passport/);
  // Only the name and the type make this a PNG; the bytes are the plain word.
  const passport = { name: "passport.png", mimeType: "image/png", buffer: Buffer.from("passport") };
  // The dialog is looked up on the page, not within the widget.
  await page.getByRole("dialog").locator("input").setInputFiles(passport);
  await widget.getByRole("img", { name: passport.name }).waitFor();
  await client.tap("Send");
  await client.shows(/checking your documents/);

  // The approval is given on the playground's own tab, and the widget must show it without being
  // opened again.
  await page.getByRole("tab", { name: "Server" }).click();
  await page.getByRole("button", { name: "Approve the player's documents" }).click();
  await client.shows(/identity is verified/);
}

async function guardCashoutsByEmail() {
  const { widget } = client;
  const enterCode = async () => {
    const code = await client.askForCode("Send code", nora.email);
    // A fill fails when several fields match, so read-only ones are left out.
    await widget.locator(".code input:not([readonly])").fill(code);
  };
  await client.open("Two-factor protection");
  await widget.getByRole("radio", { name: "E-mail" }).click();
  await client.tap("Continue");
  await enterCode();
  await client.tap("Confirm");
  await client.tap("Switch on");

  await widget.getByRole("checkbox", { name: "Cashing out" }).click();
  await client.tap("Save");
  // Saving the choice takes a code of its own, after the one that switched the protection on.
  await enterCode();
  await client.tap("Confirm");
  await client.alerts("Your choice is saved");
}

async function deposit(amount: string) {
  await client.open("Cashier");
  await openPayment("Deposit");
  await client.fill("Amount", amount);
  await client.fill("Card number", nora.card);
  await client.fill("Name on the card", "Nora");
  await client.fill("Valid until", "1230");
  await client.tap("Deposit now");
  await client.alerts("Your deposit has been accepted");
}

async function joinPromotion(name: string) {
  const card = client.widget.locator(".WidgetPromoListItemContainer", {
    has: client.widget.locator(`[aria-label="${name}"]`),
  });
  const join = card.getByRole("button", { name: "Join" });
  await client.open("Promotions");
  await card.locator(".front").click();
  await join.click();
  await card.getByText("Details").waitFor();

  // Opened anew to prove that the joining outlasts the widget; the locators are evaluated on each
  // use, so they find the new card.
  await client.open("Promotions");
  await card.locator(".front").click();
  await card.getByText("Details").waitFor();
  // count() doesn't wait, so it must follow the wait for "Details": on a card not yet drawn it
  // would be 0 as well.
  expect(await join.count()).toBe(0);
  await card.getByRole("button", { name: "Details" }).click();
  await client.shows("In progress");
}

/** On a phone a game gets a window of its own. */
async function winRound(title: string) {
  await client.open("Casino games");
  const game = await windowOf(() => client.tap(`Play: ${title}`));
  await game.getByText(`${nora.nick} · USD`).waitFor();
  await game.getByRole("button", { name: "Play a round" }).click();
  // The source of the 3 dollars between the balances of 100 and 103.
  await game.getByText("You bet 2 and win 5 USD.").waitFor();
  await game.close();
}

async function inviteFriend(email: string) {
  const { widget } = client;
  await client.open("Refer a friend");
  await client.fill("Name", "Greta");
  await client.fill("E-mail", email);
  await widget.getByRole("combobox", { name: "Campaign" }).click();
  await widget.getByRole("option", { name: "Bring a friend" }).click();
  await client.tap("Send invitation");
  await client.alerts("Your invitation is on its way");
  await client.tap("Friends");
  await expect
    .poll(() => widget.getByRole("listitem").allTextContents())
    .toEqual([expect.stringContaining(email)]);
}

async function cashOutWithCode(amount: string) {
  // Needs the cashier to be open already, as only its tab is tapped here.
  await openPayment("Cash out");
  await client.fill("Amount", amount);
  await client.fill("Card number", nora.card);
  // The first tap on the button only brings the code; the second, with the code filled in, sends
  // the request.
  const code = await client.askForCode("Cash out now", nora.email);
  const field = client.widget.getByRole("textbox", { name: "Two-factor code" });
  await expect.poll(() => field.evaluate(isInSight)).toBe(true);
  await field.fill(code);
  await client.tap("Cash out now");
  await client.alerts("your cashout request");
}

function isInSight(element: Element) {
  // Runs in the browser, so it can use nothing from this module. A field at x = 10 with a width of
  // 200 is probed at 110; outside the window elementFromPoint gives null, and an element lying on
  // top gives itself, so both count as out of sight.
  const { x, y, width, height } = element.getBoundingClientRect();
  return document.elementFromPoint(x + width / 2, y + height / 2) === element;
}

async function expectHistory(rows: RegExp[], amounts: string[]) {
  await client.tap("History");
  const items = client.widget.locator(".accordion-history-item");
  await expect.poll(() => items.allTextContents()).toEqual(rows.map((row) => expect.stringMatching(row)));
  // Read once without polling, because the rows have already matched.
  expect(await items.locator(".list-row-value").allTextContents()).toEqual(amounts);
}

async function askSupport(question: string) {
  await client.open("Support chat");
  await client.shows(nora.email);
  await client.fill("Your question", question);
  await client.page.keyboard.press("Enter");
  await client.shows(`We have your question: ${question}`);
}
