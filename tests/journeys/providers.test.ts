/*
 * Drives the cashier widget in a browser through deposits and cash-outs, with an API whose faults
 * the tests can set and whose calls they can read back. One shared journey opens the widget in a
 * frame, the other on a website. The helpers choose a method, type into the provider's card iframe
 * and confirm in the bank's iframe; the tests then compare the balance, the recorded payments and
 * the commands that the widget sent. Order matters: the card iframe appears once its method is
 * chosen, and faults have to be set before the tap that runs into them.
 */
import { afterEach, beforeEach, describe, expect, test } from "vitest";
import { type Opening, useJourney } from "./support/journey";
import { blocksWindowsUponAnswers, imitate } from "./support/phones";

const widgetType = "cashier";
const journey = useJourney();
const website = useJourney("site");
const providers = { widgetType, setUp: "Providers" };

const player = ({ api } = journey, nick = "river_mira") => api.operator.findPlayer(nick)!;
/**
 * Counted in cents: a deposit of 25 is expected to add 2500. The player is looked up anew at each
 * call, and an unknown nick throws here instead of giving a wrong number.
 */
const euros = (where = journey) => player(where).balance.EUR!.available;
/**
 * Other calls to the same API are left out by the ending of their path, so lengths and positions
 * in this list count attempts to pay and nothing else.
 */
const payments = () =>
  journey.api.callsOf("POST outside/paymentiq/api/*").filter(({ path }) => path.endsWith("process"));
/**
 * A frame locator is resolved again at each action, so it keeps working when the widget replaces
 * the iframe between two steps of a test.
 */
const cardFields = () => journey.page.frameLocator(".CreditCard iframe");
const bankPage = () => journey.page.frameLocator(".payment-frame iframe");

async function choose(method: string, where = journey) {
  await where.tap(method);
  // Without `exact`, a name that merely contains the method's would match too. Waiting for the
  // pressed state makes sure that the fields read next belong to this method and not to the former
  // one.
  await where.page.getByRole("button", { name: method, exact: true, pressed: true }).waitFor();
  await where.rest();
}

async function prepare(method: string, amount = "25", where = journey) {
  await choose(method, where);
  // `all()` takes the selects that exist at this moment and doesn't wait, which is why `choose`
  // comes to rest first. Methods without a currency list pass through with no round of the loop.
  for (const select of await where.page.locator(".currencies-list select").all())
    await select.selectOption("EUR");
  await where.page.locator(".method-amount input").fill(amount);
}

async function typeCard(ending: string) {
  await journey.page.locator(".CreditCard iframe").waitFor();
  // The ending decides how the payment goes: 1111 is paid, 0002 is declined, 3220 leads to the
  // bank's page. An ending of "1" leaves thirteen digits, which the form refuses.
  await cardFields().getByLabel("Card number").fill(`4000 0000 0000 ${ending}`);
  await cardFields().getByLabel("Expiry").fill("12/30");
  await cardFields().getByLabel("CVV").fill("123");
  await cardFields().getByLabel("Name on the card").fill("Mira Halden");
}

async function confirmAtBank() {
  await bankPage().getByRole("button", { name: "Confirm the payment" }).click();
  // Callers read the balance right after this without polling, so the popup has to be gone before
  // the helper returns.
  await journey.page.locator(".payment-popup").waitFor({ state: "detached" });
}

/** The next request for a script of this address is lost. */
const loseScript = (address: RegExp) => journey.page.route(address, (route) => route.abort(), { times: 1 });

// The card fields have one second to answer, which a busy machine needs for their call alone.
beforeEach(() => {
  journey.preparePage = (page) =>
    page.addInitScript(() => {
      // An init script runs in every frame before the frame's own scripts, hence the check of the
      // path. Only the card fields get the instant empty answer; the widget's own requests go out
      // as usual.
      if (location.pathname.endsWith("/fields")) window.fetch = async () => new Response("{}");
    });
});

afterEach(() => {
  for (const { api } of [journey, website]) {
    // The calls are searched as one text, so a token is found wherever it sits, in a path, a query
    // or a field. This applies to the calls of every test above and below, on both journeys.
    const received = JSON.stringify(api.callsOf("outside/*"));
    for (const { token } of api.operator.players) expect(received).not.toContain(token);
  }
});

describe("a checkout", () => {
  test.each([
    ["RBK Money", journey],
    ["Razorpay", journey],
    ["Instamojo", website],
  ])("of %s is closed without a word, and then paid", async (method, where) => {
    await (where === website ? where.openOnWebsite(providers) : where.open(providers));
    const before = euros(where);
    await prepare(method, "25", where);
    await where.tap("Deposit now");
    // Closing must leave the button usable and the form filled in, because the next tap starts a
    // second checkout without preparing anything again.
    await where.tap("Close checkout");
    await where.tap("Deposit now");
    await where.page.locator("dialog").getByRole("heading", { name: method }).waitFor();
    expect(where.commands().join()).not.toMatch(/alert|error/);
    // Sent while the checkout stands open. The tap on "Pay now" that follows would find nothing if
    // this message closed or redrew it.
    if (where === journey) await where.send("ok", { widgetType });
    await where.tap("Pay now");
    await expect.poll(() => euros(where)).toBe(before + 2500);
    if (where === journey) {
      await where.waitForCommand(/deposit has been accepted/);
      await expect.poll(() => where.page.locator(".method-amount input").inputValue()).toBe("");
    }
    // One deposit was begun for the checkout that was closed and another for the one that was
    // paid.
    expect(where.api.callsOf("POST payments/deposits/*")).toHaveLength(2);
  });

  test("whose script doesn't load says so, and opens the next time", async () => {
    await journey.open(providers);
    // The loss has to be arranged before the tap that asks for the script. It covers one request,
    // so the second tap passes only if the widget asks again instead of remembering the failure.
    await loseScript(/checkout\.js/);
    await prepare("Razorpay");
    await journey.tap("Deposit now");
    await journey.waitForCommand(/couldn't be loaded/);
    await journey.tap("Deposit now");
    await journey.tap("Pay now");
    await journey.waitForCommand(/made-deposit/);
  });

  test("of Razorpay that can't begin lets the player try again", async () => {
    await journey.open(providers);
    journey.api.faults.add({ call: "outside/razorpay/preferences", failure: "http-error" });
    await prepare("Razorpay");
    await journey.tap("Deposit now");
    // The first tap runs into the fault. This one gets through only if the failed beginning
    // released the button.
    await journey.tap("Deposit now");
    await journey.tap("Pay now");
    await journey.waitForCommand(/made-deposit/);
  });

  test.each(["RBK Money", "Razorpay"])("of %s doesn't stay for the next player", async (method) => {
    await journey.open(providers);
    await prepare(method);
    await journey.tap("Deposit now");
    const checkout = journey.page.locator("dialog").getByRole("heading", { name: method });
    await checkout.waitFor();
    // Having no player for a while isn't yet a change to another one: the checkout is expected to
    // outlast this step and to go when ines_allin arrives.
    await journey.changePlayer(null);
    await checkout.waitFor();
    await journey.changePlayer("ines_allin");
    await checkout.waitFor({ state: "detached" });
    await journey.tap("Deposit");
    await prepare(method);
    await journey.tap("Deposit now");
    await checkout.waitFor();
  });

  test("of RBK Money in a phone's window opens once for two quick taps, and again when that was closed", async () => {
    // This takes the place of the hook from `beforeEach`, so the card fields' requests aren't
    // answered early here. The test types no card and doesn't need that.
    journey.preparePage = imitate(blocksWindowsUponAnswers);
    await journey.open({ ...providers, frame: "phone" });
    const before = euros();
    await prepare("RBK Money");
    // The imitation would take their answer for the one that the window opens upon.
    journey.api.faults.add({ call: "GET payments/deposits/rbk-money", times: 2, delay: 3000 });
    const button = journey.page.getByRole("button", { name: "Deposit now", disabled: false });
    // The wait for the popup begins together with the clicks, since a window that opened before
    // anyone listened would be missed.
    const [opened] = await Promise.all([journey.page.waitForEvent("popup"), journey.clickTwice(button)]);
    await opened.close();
    const [again] = await Promise.all([journey.page.waitForEvent("popup"), button.click()]);
    // Three clicks, two deposits: the quick pair counts as one, and the click after the window was
    // closed as another.
    expect(journey.api.callsOf("POST payments/deposits/*")).toHaveLength(2);
    await again.getByRole("button", { name: "Confirm the payment" }).click();
    await journey.waitForCommand(/deposit has been accepted/);
    expect(euros()).toBe(before + 2500);
  });
});

describe("a card", () => {
  test("that is invalid, declined, lost on the way or never delivered ends in a text, and then pays", async () => {
    await journey.open({ ...providers, frame: "phone" });
    const before = euros();
    await prepare("creditcard");
    await typeCard("1");
    await journey.tap("Deposit now");
    await cardFields().getByText("Please check “Card number”").waitFor();
    await journey.page.locator(".has-row-errors-1").waitFor();
    await journey.fill("Amount (EUR)", "5,000");
    await journey.tap("Deposit now");
    await journey.shows("Please enter an amount such as 1000.00.");
    // The refused amount must not wipe the mark on the card number, nor add a second one. The same
    // holds below, when the amount changes to 5.
    expect(await journey.page.locator(".has-row-errors-1").count()).toBe(1);
    await journey.fill("Amount (EUR)", "5");
    await journey.settle();
    expect(await journey.page.locator(".has-row-errors-1").count()).toBe(1);

    await typeCard("4242");
    await journey.tap("Deposit now");
    // An amount of 5 can be read but is too small, and that shows only now, with a valid card. The
    // text belongs beside the amount, not in an alert.
    await journey.page.locator(".amount-field").getByText("The smallest amount is 10.").waitFor();
    await journey.page.locator(".method-amount input").fill("25");

    await typeCard("0002");
    await journey.tap("Deposit now");
    await journey.waitForCommand(/declined the card/);

    await typeCard("4242");
    await journey.loseNextChange();
    await journey.tap("Deposit now");
    await journey.waitForCommand(/problem with your deposit\. We couldn't confirm/);

    // From here on the card frame waits for an answer that never comes, so the widget has to end
    // the wait by itself. `void` keeps `evaluate` from trying to hand back the window that
    // `Object.assign` returns.
    await cardFields()
      .locator("form")
      .evaluate(() => void Object.assign(window, { fetch: () => new Promise(() => {}) }));
    await journey.tap("Deposit now");
    await journey.page.locator(".creditCardShowLoader").waitFor();
    await journey.waitForCommand(/alert\/This payment wasn't finished/);

    // Paying can work now only if the card fields were loaded afresh after the wait ended, because
    // the old frame's `fetch` never answers.
    await typeCard("1111");
    await journey.tap("Deposit now");
    await journey.waitForCommand(/deposit has been accepted/);
    // The 4242 ahead of 0002 is the try with the amount of 5. The later 4242, whose change was
    // lost, and the card that was never delivered leave no entry, and the balance grows by the 25
    // of the last try alone.
    expect(payments().map(({ fields }) => fields.encCreditcardNumber)).toEqual([
      "encrypted-4242",
      "encrypted-0002",
      "encrypted-1111",
    ]);
    expect(euros()).toBe(before + 2500);
    expect(journey.commands().join()).not.toMatch(/made-deposit|encrypted-/);
  });

  test("deposits and cashes out through the bank's page in a frame", async () => {
    await journey.open(providers);
    const before = euros();
    for (const [method, ending] of [
      ["creditcard", "3220"],
      ["payneteasy", "3063"],
    ] as const) {
      await prepare(method);
      await typeCard(ending);
      await journey.tap("Deposit now");
      await confirmAtBank();
    }
    expect(euros()).toBe(before + 5000);
    expect(journey.api.callsOf("POST outside/provider/confirm")[0]!.fields).toHaveProperty("merchant_id");

    await journey.tap("Cash out");
    await journey.page.getByText("Where should the money go?").waitFor();
    await prepare("creditcard", "30");
    await typeCard("3220");
    await journey.tap("Cash out now");
    await confirmAtBank();
    // Two deposits of 25 gave 5000 and the cash-out of 30 takes 3000, which leaves 2000 more than
    // before.
    expect([euros(), payments().at(-1)!.path]).toEqual([
      before + 2000,
      "outside/paymentiq/api/creditcard/withdrawal/process",
    ]);
  });

  test("whose fields can't be loaded says so in its own place, and can be tried again", async () => {
    const skin = { "widget-cashier": { defaultDepositMethodId: "bambora-creditcard" } };
    await journey.open({ ...providers, skin });
    await loseScript(/hosted-fields\.js/);
    await prepare("creditcard");
    // Fields that merely take long are given up after 20 seconds.
    await journey.page.getByRole("button", { name: "Refresh" }).waitFor({ timeout: 18_000 });
    await journey.screenshot("provider-failed");
    // The failure stays in the place of the card fields: other methods can still be chosen while
    // "Refresh" is offered.
    await journey.page.getByRole("button", { name: "Razorpay" }).waitFor();
    await journey.tap("Refresh");
    await typeCard("4242");
    await journey.tap("Deposit now");
    await journey.waitForCommand(/deposit has been accepted/);
  });

  test("is paid at the bank though the token is renewed meanwhile, and so it is in PaymentIQ's own cashier", async () => {
    const skin = { "widget-cashier": { defaultDepositMethodId: "bambora-creditcard" } };
    await journey.open({ ...providers, skin });
    const renewToken = async () => {
      const { operator } = journey.api;
      // With the record emptied, the length of 1 awaited below counts just the request that
      // follows the new token. It shows that the widget has taken the token up before the test
      // goes on.
      journey.api.calls = [];
      await journey.send("change-auth", { auth: operator.replaceToken(player()) });
      await expect.poll(() => journey.api.callsOf("GET payments/deposits/*")).toHaveLength(1);
      await journey.settle();
    };
    const before = euros();
    await prepare("creditcard");
    await typeCard("3220");
    await journey.tap("Deposit now");
    // The bank's page has to be open before the token changes, or the test would renew it too
    // early to disturb the payment.
    await bankPage().getByRole("button", { name: "Confirm the payment" }).waitFor();
    await renewToken();
    await confirmAtBank();
    expect(euros()).toBe(before + 2500);

    await journey.tap("bamborawallet");
    const cashier = journey.page.locator("#cashier-iframe iframe");
    // The handle stands for this very element. If the new token made the widget build the iframe
    // again, the comparison below would meet another element and fail, even with the same address
    // inside.
    const opened = await cashier.elementHandle();
    await renewToken();
    expect(await cashier.evaluate((frame, opened) => frame === opened, opened)).toBe(true);
    expect(await cashier.isVisible()).toBe(true);
  });

  test("pays once for each wish under slow replies, and only for its own player", async () => {
    await journey.open(providers);
    const holdPayment = () => journey.api.faults.hold({ call: "POST outside/paymentiq/api/*" });
    await prepare("creditcard");
    await typeCard("1111");
    // Holding the reply keeps the payment under way while the second click and the two "ok"
    // messages arrive, none of which may start another.
    const first = holdPayment();
    await journey.clickTwice(journey.page.getByRole("button", { name: "Deposit now" }));
    await journey.send("ok", { widgetType });
    await expect.poll(payments).toHaveLength(1);
    await journey.send("ok", { widgetType });
    first.release();
    await journey.waitForCommand(/deposit has been accepted/);

    // The wait for the card is given up with its tab.
    await typeCard("2222");
    await journey.tap("Deposit now");
    await journey.tap("Balance");
    await journey.tap("Deposit");
    await prepare("sirenpay");
    await typeCard("0002");
    const declined = holdPayment();
    await journey.tap("Deposit now");
    await expect.poll(payments).toHaveLength(2);

    await journey.changePlayer("ines_allin");
    await journey.tap("Deposit");
    await prepare("creditcard");
    // The decline for river_mira is let go only when ines_allin has her own form open. Her card
    // number must be empty, and no command may speak of a declined card.
    declined.release();
    await journey.page.locator(".CreditCard iframe").waitFor();
    expect(await cardFields().getByLabel("Card number").inputValue()).toBe("");
    await typeCard("3333");
    await journey.tap("Deposit now");
    await expect.poll(payments).toHaveLength(3);
    await journey.settle();
    const [mira, ines] = [player(), player(journey, "ines_allin")].map(({ id }) => String(id));
    // The card ending in 2222 is missing because its tab was left before the payment went out.
    // Each remaining payment carries the id of the player who wished for it.
    expect(payments().map(({ fields }) => [fields.userId, fields.encCreditcardNumber])).toEqual([
      [mira, "encrypted-1111"],
      [mira, "encrypted-0002"],
      [ines, "encrypted-3333"],
    ]);
    expect(journey.commands().join()).not.toContain("declined");
  });

  test.each<Partial<Opening>>([
    { frame: "phone", theme: "black" },
    { frame: "phone", theme: "blue_white" },
    { frame: "tablet", theme: "blue_white" },
    { frame: "desktop" },
  ])("has room for all its errors, and the overlay opens and closes: %j", async (look) => {
    await journey.open({ ...providers, ...look });
    const { page } = journey;
    const screenshot = (name: string) => journey.screenshot(`provider-${look.frame}-${look.theme}-${name}`);
    await prepare("creditcard");
    await page.locator(".CreditCard iframe").waitFor();
    await page.locator(".CreditCard").scrollIntoViewIfNeeded();
    await screenshot("empty");
    await journey.tap("Deposit now");
    await page.locator(".has-row-errors-3").waitFor();
    // Run inside the card frame, so `innerHeight` is the height of the iframe. A positive result
    // means that the form needs to scroll; one pixel is allowed for rounding.
    const overflow = cardFields()
      .locator("form")
      .evaluate((form) => form.scrollHeight - innerHeight);
    expect(await overflow).toBeLessThanOrEqual(1);
    await screenshot("errors");
    await typeCard("4242");
    await screenshot("filled");

    // The overlay opens by choosing the method and again by "Deposit now" while that method is
    // still chosen, so both ways are opened and closed in turn.
    for (const button of ["bamborawallet", "Deposit now"]) {
      await journey.tap(button);
      await page.frameLocator("#cashier-iframe iframe").getByText("deposit · en · test").waitFor();
      await screenshot("overlay");
      await journey.send("ok", { widgetType });
      await page.locator(".cashier-iframe-content .close-button").click();
      // The wrapper may stay in the page. The wait ends as soon as no element has both classes.
      await page.locator(".cashier-iframe-wrapper.open").waitFor({ state: "detached" });
    }

    await journey.tap("Cash out");
    await page.getByText("Where should the money go?").waitFor();
    await prepare("bankintl");
    await journey.fill("BIC", "HILLGB21");
    await journey.tap("Cash out now");
    await journey.shows("Please fill in “Account number”.");
    await screenshot("long");
    expect(payments()).toEqual([]);
  });
});

describe("a PSP", () => {
  test("offers the banks of the player's country, also for a second deposit", async () => {
    await journey.open({ ...providers, player: "TightTomas" });
    const balance = () => player(journey, "TightTomas").balance.EUR!.available;
    const before = balance();
    await prepare("directa24");
    await journey.page.getByLabel("Bank").and(journey.page.locator("select")).selectOption("HS");
    // The bank is picked before the loop and not again. The first payment therefore carries HS,
    // while the second is expected with HB: the choice is reset, but a bank is still sent.
    for (const nationalId of ["77", "78"]) {
      await journey.page.locator(".method-amount input").fill("25");
      await journey.fill("ID number", nationalId);
      await journey.tap("Deposit now");
      await confirmAtBank();
    }
    expect(payments()).toMatchObject([
      { fields: { service: "HS", nationalId: "77" } },
      { fields: { service: "HB", nationalId: "78" } },
    ]);
    expect(balance()).toBe(before + 5000);
  });

  test.each([
    ["skrill", "E-mail address"],
    ["neteller", "Account"],
  ])("%s opens a window, and is heard from there", async (method, label) => {
    await journey.open(providers);
    const before = euros();
    await prepare(method);
    await journey.fill(label, "mira@example.com");
    const [opened] = await Promise.all([journey.page.waitForEvent("popup"), journey.tap("Deposit now")]);
    await opened.getByRole("button", { name: "Confirm the payment" }).click();
    await journey.waitForCommand(/payment is confirmed/);
    expect(euros()).toBe(before + 2500);
  });

  test("is billed in another currency for the amount that was typed, if that is clear", async () => {
    await journey.open(providers);
    // `prepare` would set the currency lists to EUR, and this test needs two different currencies.
    await choose("sticpay");
    await journey.page.getByLabel("You pay in").selectOption("USD");
    await journey.page.getByLabel("Credited in").selectOption("EUR");
    await journey.fill("Amount (EUR)", "20 000");
    await journey.tap("Deposit now");
    await journey.shows("Please enter an amount such as 1000.00.");
    expect(payments()).toEqual([]);
    await journey.fill("Amount (EUR)", "20");
    await journey.shows("you pay $21.80");
    await journey.tap("Deposit now");
    // The amount typed is the one credited; the one sent is what the player pays. Here 20 euros
    // become 21.80 dollars, and the number travels without its last zero.
    await expect.poll(payments).toMatchObject([{ fields: { amount: "21.8" } }]);
  });

  test("can't reach the page with a document of its own, nor report a payment from the card fields", async () => {
    await journey.open(providers);
    const { page } = journey;
    const address = page.url();
    const attacks = [
      "parent.document.title",
      "parent.pokerWidgets.send",
      "localStorage.length",
      "top.location = '/taken'",
    ];
    // Each try notes whether its expression ran or threw. Written to the page, the array becomes
    // one text joined by commas, so four refusals read "out,out,out,out".
    const tries = attacks.map((attack) => `try { ${attack}; seen.push("in") } catch { seen.push("out") }`);
    const html = `<body><script>const seen = []; ${tries.join(";")}; document.write(seen)</script>`;
    await page.route(/process$/, (route) =>
      route.fulfill({
        headers: { "access-control-allow-origin": "*" },
        json: { success: true, redirectOutput: { html } },
      }),
    );
    await prepare("creditcard");
    await typeCard("4242");
    // The message comes from the card frame and claims a finished payment. The widget must not
    // pass it on, as the last check on the commands shows.
    await cardFields()
      .locator("form")
      .evaluate(() => parent.postMessage('{"eventName":"paymentConfirmed"}', "*"));
    await journey.tap("Deposit now");
    await bankPage().getByText("out,out,out,out").waitFor();
    expect(page.url()).toBe(address);
    expect(journey.commands().join()).not.toContain("is confirmed");
  });
});
