/*
 * Plays the cashier's deposits and cashouts from the choice of a method to the money in the
 * balance. A test fills in a method's form and sends it, then goes through what follows: a further
 * form, a window, a frame or a link. Results are read from three sides: the page, the commands to
 * the host, and the requests and balances on the test server. Two journeys are at work, one of
 * them with a website's pages, and the helpers use the first unless they are given the other.
 */
import type { Page } from "playwright";
import { describe, expect, test } from "vitest";
import { type Journey, useJourney } from "./support/journey";
import { focusesWithoutMargin, hasOneWindow, imitate, selectsOnlyInFocus } from "./support/phones";

const widgetType = "cashier";
const journey = useJourney();
const website = useJourney("site");

const mira = ({ api } = journey) => api.operator.findPlayer("river_mira")!;
/**
 * The balance counts in cents, so 25.5 euros add 2550.
 */
const euros = (where = journey) => mira(where).balance.EUR!.available;
const payments = () => journey.api.callsOf("POST payments/deposits/*");
const amountField = ({ page } = journey) => page.locator(".method-amount input");

async function choose(method: string, where = journey) {
  await where.tap(method);
  // Waits until the method is marked as chosen, or the next steps could still reach the form of
  // the former one.
  await where.page.getByRole("button", { name: method, pressed: true }).waitFor();
}

async function deposit(method: string, amount: string, where = journey) {
  await choose(method, where);
  await amountField(where).fill(amount);
  await where.tap("Deposit now");
}

/** The window that the action opens. */
async function opens(action: () => Promise<unknown>, { page }: Journey = journey): Promise<Page> {
  // Waiting for the window starts together with the action, since one that opened earlier would be
  // missed. Its heading shows that the page has loaded.
  const [opened] = await Promise.all([page.waitForEvent("popup"), action()]);
  await opened.getByRole("heading").waitFor();
  return opened;
}

async function fillCard() {
  await journey.page.locator(".currencies-list select").selectOption("EUR");
  // The comma is read as a decimal sign; the server gets this as "25.5".
  await amountField().fill("25,5");
  await journey.fill("Card number", "4000123412341234");
  await journey.fill("Name on the card", "Mira");
  await journey.fill("Valid until", "1230");
}

describe("deposit", () => {
  test("by card: refusals and a lost connection show in their places, and the money arrives once", async () => {
    await journey.open({ widgetType, setUp: "Deposit", frame: "phone" });
    const before = euros();
    await fillCard();
    await journey.fill("Name on the card", "");
    await journey.tap("Deposit now");
    await journey.page.locator(".card--holder-field").getByText("Please fill this in.").waitFor();
    await journey.screenshot("pay-card");
    await journey.fill("Name on the card", "Mira");
    await journey.loseNextChange();
    await journey.tap("Deposit now");
    await journey.waitForCommand(/Check your history/);
    expect(await amountField().getAttribute("inputmode")).toBe("decimal");

    // Forgets the attempt that was lost, so that the count below is about the one that follows.
    journey.api.calls = [];
    await journey.sendOkTwice("POST payments/deposits/card");
    await journey.waitForCommand(/made-deposit/);
    await expect.poll(() => amountField().inputValue()).toBe("");
    expect(payments()).toMatchObject([
      { fields: { amount: "25.5", moneyType: "EUR", number: "4000 1234 1234 1234" } },
    ]);
    // The balance was read before the lost attempt, so this also shows that the two attempts
    // together brought in the money once.
    expect(euros()).toBe(before + 2550);
  });

  test("is booked once when the line breaks before its answer, and the browser sends it again", async () => {
    await journey.open({ widgetType, setUp: "Deposit" });
    const before = euros();
    await fillCard();
    journey.api.faults.add({ call: "POST payments/deposits/card", failure: "broken-line" });
    // Browsers do so only on a line that has already served.
    await journey.page.evaluate(() => fetch("/api/levels").then((answer) => answer.text()));
    await journey.tap("Deposit now");
    await journey.waitForCommand(/made-deposit/);
    // The server has seen the request twice, the second time from the browser itself, but has
    // booked 25.5 euros once.
    expect([payments().length, euros()]).toEqual([2, before + 2550]);
  });

  test("of an amount that names its new currency when the next method takes no other, and is never guessed", async () => {
    await journey.open({ widgetType, setUp: "Deposit", frame: "phone" });
    await choose("Card");
    await journey.page.locator(".currencies-list select").selectOption("USD");
    await journey.fill("Amount", "30");
    await choose("One tap");
    const amount = journey.page.getByRole("textbox", { name: "Amount (EUR)" });
    // The number stays as typed and isn't converted, which is why the label has to name the new
    // currency.
    expect(await amount.inputValue()).toBe("30");
    await journey.page.getByRole("heading", { name: "Amount (EUR)" }).waitFor();

    // Could be ten thousand or ten with three decimals, so the cashier has to refuse it and send
    // nothing.
    await journey.fill("Amount", "10,000");
    await journey.tap("Deposit now");
    await journey.shows("Please enter an amount such as 1000.00.");
    expect(payments()).toEqual([]);
    // Removes the last zero. The "10,00" that is left can be read in one way only, and goes out as
    // 10.00.
    for (const key of ["End", "Backspace"]) await amount.press(key);
    await journey.tap("Deposit now");
    await expect.poll(payments).toMatchObject([{ fields: { amount: "10.00", moneyType: "EUR" } }]);
  });

  test("through outside pages, none of which learns the token", async () => {
    await journey.open({ widgetType, setUp: "Deposit", frame: "tablet", theme: "blue_white" });
    const before = euros();
    const confirm = async (page: Page) => {
      await page.getByRole("button", { name: "Confirm the payment" }).click();
      // The emptied field shows that the cashier has heard of the confirmation, and the next
      // payment can start.
      await expect.poll(() => amountField().inputValue()).toBe("");
    };

    await choose("Bank transfer");
    await journey.page.getByLabel("Your bank").selectOption("hill");
    await expect.poll(() => journey.page.getByRole("textbox", { name: "BIC" }).inputValue()).toBe("HILLGB21");
    await journey.screenshot("pay-bank");
    // Each payment needs a new reference, and another bank its own code.
    await confirm(await opens(() => deposit("Bank transfer", "10")));
    await journey.rest();
    // The first bank fills in its code, and the change to the second has to clear it again; the
    // second payment below is sent without one.
    for (const bank of ["hill", "other"]) await journey.page.getByLabel("Your bank").selectOption(bank);
    await confirm(await opens(() => deposit("Bank transfer", "10")));
    expect(payments().map(({ fields }) => fields)).toMatchObject([
      { reference: "1", bic: "HILLGB21" },
      { reference: "2", bic: "" },
    ]);

    const posted = await opens(() => deposit("Express", "20"));
    expect(await journey.page.evaluate("window.providerTag")).toBe(true);
    await confirm(posted);

    await choose("Gift card");
    await journey.fill("Number on the voucher", "77");
    const number = journey.page.getByLabel("Number on the voucher");
    expect(await number.getAttribute("autocapitalize")).toBe("none");
    // The first sending brings up a further form with the shops, and its own button then opens the
    // provider's page.
    await deposit("Gift card", "30");
    await journey.page.getByLabel("Shop").selectOption("b");
    await journey.screenshot("pay-form");
    await journey.rest();
    await confirm(await opens(() => journey.tap("Submit")));
    await journey.page.locator(".payment-popup").waitFor({ state: "detached" });

    await opens(() => journey.tap("Top-up shop"));
    await choose("Buy coins");
    await opens(() => journey.tap("Buy and deposit"));

    // Four confirmed payments, 10 + 10 + 20 + 30 = 70 euros. The last two windows were opened but
    // not confirmed, and add nothing.
    expect(euros()).toBe(before + 7000);
    const outside = journey.api.callsOf("outside/*");
    expect(outside.filter(({ fields }) => Object.keys(fields).length).map(({ fields }) => fields)).toEqual([
      { submit: "yes", method: "sms", target: "me", auth: "" },
      { shop: "b" },
    ]);
    // Looks through the whole record of each call to the outside pages, not just the posted
    // fields.
    expect(JSON.stringify(outside)).not.toContain(mira().token);
  });

  test("shows in the balance as soon as the bank's page has confirmed it", async () => {
    await journey.open({ widgetType, setUp: "Deposit", frame: "phone" });
    await choose("Bank transfer");
    await journey.page.getByLabel("Your bank").selectOption("hill");
    const bank = await opens(() => deposit("Bank transfer", "10"));
    await journey.tap("Balance");
    await journey.shows("€1,254.30");
    await bank.getByRole("button", { name: "Confirm the payment" }).click();
    // 10 euros more than before, without a refresh by the player: the confirmation in the other
    // window has to reach the balance tab.
    await journey.shows("€1,264.30");
  });

  test.each([
    ["with a bar above it", { title: "Your transfer", action: "https://pay.example" }],
    ["without one", {}],
    ["in a window", { title: "Your transfer", usePortal: true }],
  ])("by a form that is longer than a phone's screen over the keyboard, and scrolls: %s", async (_, more) => {
    await journey.open({ widgetType, setUp: "Deposit", frame: "phone" });
    const elements = [{ name: "steps", type: "note", value: "Scan the code.\n".repeat(20) }];
    journey.api.faults.add({
      call: "POST payments/deposits/express",
      body: { data: [{ id: "1", type: "form", attributes: { elements, ...more } }] },
    });
    await deposit("Express", "20");
    const form = journey.page.getByRole("dialog");
    await form.waitFor();
    // About the height that is left on a phone while its keyboard is open.
    await journey.page.setViewportSize({ width: 360, height: 340 });
    // The wheel turns whatever lies under the pointer, so the pointer has to be over the form
    // first.
    await form.hover();
    await journey.page.mouse.wheel(0, 5000);
    const lastButton = form.getByRole("button", { name: /Cancel|OK/ });
    // The lower edge of the last button within the window. At 340 or less the form has been
    // scrolled to its end.
    const getEnd = () => lastButton.evaluate((button) => button.getBoundingClientRect().bottom);
    await expect.poll(getEnd).toBeLessThanOrEqual(340);
  });

  test("by a form that isn't posted, whose address keeps its query", async () => {
    await journey.open({ widgetType, setUp: "Deposit" });
    const attributes = {
      action: "https://pay.example/go?order=7&shop=a",
      method: "GET",
      target: "_blank",
      autosubmit: true,
      elements: [{ name: "shop", type: "hidden", value: "b" }],
    };
    journey.api.faults.add({
      call: "POST payments/deposits/express",
      body: { data: [{ id: "1", type: "form", attributes }] },
    });
    const page = await opens(() => deposit("Express", "20"));
    // A browser that submits a GET form replaces the query of its address with the fields. The
    // order number has to survive that, and the field "shop" wins over the value in the address.
    expect(new URL(page.url()).search).toBe("?order=7&shop=b");
  });

  test("whose page may not have opened is offered as a link, until the player pays again or leaves", async () => {
    await journey.open({ widgetType, setUp: "Deposit", frame: "phone" });
    const link = journey.page.getByRole("link", { name: "Open the payment page" });
    await journey.page.evaluate(() => {
      const { open } = window;
      window.open = () => {
        // Puts the browser's own function back on the first call, so one window is refused and the
        // link can open the next.
        window.open = open;
        return null;
      };
    });
    await choose("Bank transfer");
    await journey.page.getByLabel("Your bank").selectOption("hill");
    await deposit("Bank transfer", "10");
    await journey.screenshot("pay-link");
    const page = await opens(() => link.tap());
    await page.getByRole("button", { name: "Confirm the payment" }).click();
    await link.waitFor({ state: "detached" });

    await opens(() => deposit("Express", "20"));
    await opens(() => link.tap());
    // The same payment was posted twice, by the window that opened and by the link, which is still
    // offered because the cashier can't tell whether the first one arrived.
    expect(journey.api.callsOf("POST outside/*").filter(({ fields }) => fields.submit)).toHaveLength(2);
    // A new payment takes away the link of the one before.
    await deposit("One tap", "10");
    await link.waitFor({ state: "detached" });
  });

  test("whose page finds no window of its own is offered as a link", async () => {
    journey.preparePage = imitate(hasOneWindow);
    await journey.open({ widgetType, setUp: "Deposit", frame: "phone" });
    await choose("Bank transfer");
    await journey.page.getByLabel("Your bank").selectOption("hill");
    await deposit("Bank transfer", "10");
    await journey.page.getByRole("link", { name: "Open the payment page" }).waitFor();
  });

  test("in another currency and in a frame, which alone is listened to", async () => {
    await journey.open({ widgetType, setUp: "Deposit, stale rate", frame: "phone" });
    const { page } = journey;
    await choose("Pocket wallet");
    await page.getByLabel("You pay in").selectOption("GBP");
    await page.getByLabel("Credited in").selectOption("EUR");
    await amountField().fill("100");
    // The rate of the test data is 0.85, so 100 euros cost 85 pounds.
    await journey.shows("you pay £85");
    // The attribute holds two ids with a blank between them: "a b" becomes the selector "#a, #b".
    const descriptions = page.locator(
      `#${(await amountField().getAttribute("aria-describedby"))!.replace(" ", ", #")}`,
    );
    // The converted sum has to come before the minimum among the texts that describe the field.
    // The "s" flag lets the pattern run across line breaks.
    expect((await descriptions.allInnerTexts()).join()).toMatch(/you pay £85.*Minimum/s);
    await journey.screenshot("pay-currency");
    await journey.tap("Deposit now");
    await journey.waitForCommand(/exchange rate has changed/);
    // The first attempt met the outdated rate and was refused. The second one carries the new
    // rate, so the checks below look at the second payment.
    await journey.tap("Deposit now");
    const frame = page.getByRole("dialog", { name: "Payment" }).frameLocator("iframe");
    await frame.getByRole("button", { name: "Decline it" }).waitFor();
    await journey.screenshot("pay-frame");
    expect(payments()[1]!.fields).toMatchObject({
      billCurrency: "GBP",
      exchangeRateId: expect.stringMatching(/^\d+$/),
    });

    await page.evaluate(async () => {
      const forged = '{"eventName":"paymentConfirmed"}';
      // Skips the message that the page sends to itself and ends with the one from the added
      // frame. That one is sent later, so both have been delivered by then.
      const heard = new Promise((resolve) =>
        addEventListener("message", ({ source }) => source !== window && resolve(null)),
      );
      postMessage(forged, "*");
      document.body.append(
        Object.assign(document.createElement("iframe"), {
          hidden: true,
          srcdoc: `<script>parent.postMessage('${forged}', "*")</script>`,
        }),
      );
      await heard;
    });
    await frame.getByRole("button", { name: "Decline it" }).click();
    await journey.waitForCommand(/was declined/);
    // Neither message came from the payment's frame, so neither may count as a confirmation. What
    // counts is the "Decline it" pressed in the frame.
    expect(journey.commands().join()).not.toMatch(/is confirmed|made-deposit/);
    // After a refusal the amount stays, and the player can try again without typing it anew.
    expect(await amountField().inputValue()).toBe("100");
  });

  test("by a method that takes none of the player's currencies leads on to the others", async () => {
    await journey.open({ widgetType, setUp: "Deposit", frame: "phone" });
    // The player holds no yen, so nothing in this method can be credited to them.
    const method = { id: "wallet", type: "payment-method", attributes: { moneyTypes: ["JPY"] } };
    journey.api.faults.add({ call: "GET payments/deposits/wallet", body: { data: [method] }, status: 200 });
    await choose("Pocket wallet");
    await journey.shows("Try again, or choose another.");
  });

  test("by a method that needs a lost exchange rate goes on once a refresh has brought that", async () => {
    const lost = { call: "GET v2/money/exchange/rates", body: { message: "Busy" }, status: 503 };
    // Enough failures to outlast the repeated requests; they end when the test clears the faults.
    journey.api.faults.add({ ...lost, times: 99 });
    journey.preparePage = (page) =>
      page.route("**/payments/deposits/wallet*", async (route) => {
        const reply = await route.fetch();
        // Takes the euro out of the currencies in the wallet's answer, which leaves a method that
        // can't do without an exchange rate.
        await route.fulfill({ body: (await reply.text()).replace('"0":"EUR",', "") });
      });
    await journey.open({ widgetType, setUp: "Deposit", frame: "phone" });
    await choose("Pocket wallet");
    // This refresh still meets the failure and must not leave the form stuck. The next one, after
    // the faults are cleared, brings the rate.
    await journey.tap("Refresh");
    await journey.settle();
    journey.api.faults.clear();
    await journey.tap("Refresh");
    await journey.page.getByLabel("Credited in").selectOption("EUR");
    await amountField().fill("100");
    await journey.shows("you pay £85");
  });

  test("by forms that the cashier sends itself, and in two steps", async () => {
    await journey.open({ widgetType, setUp: "Deposit", frame: "phone" });
    const before = euros();
    await deposit("One tap", "10");
    await expect.poll(euros).toBe(before + 1000);
    await journey.settle();

    await deposit("Invoice", "20");
    const invoice = journey.page.getByRole("dialog", { name: "Your invoice" });
    await invoice.waitFor();
    // As the Tab key does after the dialog's last button.
    await journey.page.locator(".poker-widget-content").first().focus();
    await journey.page.keyboard.press("Escape");
    await invoice.waitFor({ state: "detached" });
    // Escape has to close the dialog even though the focus is outside it, and must not close the
    // widget as well.
    expect(journey.commands().join()).not.toContain("on-close");

    await deposit("Invoice", "20");
    await invoice.waitFor();
    await journey.rest();
    await journey.send("ok", { widgetType });
    await journey.settle();
    // One by "One tap" and two by "Invoice". The host's "ok" arrived while the dialog was open and
    // must not start a fourth.
    expect(payments()).toHaveLength(3);
    await journey.tap("Submit");
    await journey.shows("We can't wait that long.");
    await journey.screenshot("pay-invoice");
    // The label alone may match other elements, so the locator is narrowed to the list.
    await journey.page.getByLabel("Pay").and(journey.page.locator("select")).selectOption("now");
    await journey.tap("Submit");
    await invoice.waitFor({ state: "detached" });
    await journey.settle();

    await deposit("Phone bill", "30");
    await journey.fill("PIN", "1");
    await journey.tap("Cancel");
    await journey.page.getByLabel("PIN").waitFor({ state: "detached" });
    for (const pin of ["4321", "8765"]) {
      await journey.tap("Deposit now");
      // The form for the PIN has to take the focus by itself, the second time as well.
      await journey.page.locator("input[name=pin]:focus").waitFor();
      await journey.fill("PIN", pin);
      const page = await opens(() => journey.tap("Deposit now"));
      // The next one is a payment of its own, also while this one waits outside.
      await journey.page.getByLabel("PIN").waitFor({ state: "detached" });
      await page.getByRole("button", { name: "Decline it" }).click();
      await journey.settle();
    }
    // 10 by "One tap" and 20 by the second invoice. The first invoice was closed, and the phone
    // bills were cancelled or declined.
    expect(euros()).toBe(before + 3000);
  });

  test("an empty field reads as what it asks for, once, and a choice that was taken back as well", async () => {
    await journey.open({ widgetType, setUp: "Deposit", frame: "phone" });
    const { page } = journey;
    const chosenIn = (label: string) => page.getByLabel(label).locator("option:checked").textContent();
    await choose("Direct debit");
    // The empty list shows its label as the chosen entry, so a second label above it would say the
    // same thing twice.
    expect(await chosenIn("Account")).toBe("Account");
    // Only a dial code stands there from the start, and covers what the field asks for.
    const seenLabels = page
      .locator(".method-content .field-label.unseen")
      .evaluateAll((labels) =>
        labels.filter(({ clientHeight }) => clientHeight > 1).map(({ textContent }) => textContent),
      );
    expect(await seenLabels).toEqual(["Mobile"]);
    await page.getByLabel("Account").selectOption("firm");
    await page.getByLabel("Seat").selectOption("home");
    // Taking the choice back has to leave the field as it was at the start, with its name in place
    // of a choice.
    await page.getByLabel("Seat").selectOption({ index: 1 });
    expect(await chosenIn("Seat")).toBe("Seat");

    // Its name is the server's, and makes it no field for a code that was sent.
    await choose("Prepaid card");
    await page.locator(".currencies-list select").selectOption("EUR");
    const code = page.getByLabel("Code on the card");
    // Centred text is the look of a field for a code that was sent to the player; this one is an
    // ordinary field.
    expect(await code.evaluate((field) => getComputedStyle(field).textAlign)).not.toBe("center");
  });

  test("no field that keys lead to stays behind the button, and none moves under a finger", async () => {
    journey.preparePage = async (page) => {
      await imitate(focusesWithoutMargin)(page);
      await page.setViewportSize({ width: 360, height: 580 });
    };
    await journey.open({ widgetType, setUp: "Deposit", frame: "phone" });
    await choose("Card");
    await journey.page.locator(".currencies-list select").selectOption("EUR");
    const placeOf = async (name: string) =>
      (await journey.page.getByRole("textbox", { name }).boundingBox())!;
    await amountField().press("5");
    const before = await placeOf("Name on the card");
    // A point just inside the corner of the field. If the page scrolled on focus, the field would
    // slip away from under the finger.
    await journey.page.touchscreen.tap(before.x + 9, before.y + 9);
    await journey.rest();
    expect(await placeOf("Name on the card")).toEqual(before);

    await journey.page.keyboard.press("Tab");
    const button = (await journey.page.getByRole("button", { name: "Deposit now" }).boundingBox())!;
    // The field that Tab leads to begins more than 44 pixels above the button, so it isn't hidden
    // behind it. It is polled because scrolling takes a moment.
    await expect.poll(async () => (await placeOf("Valid until")).y).toBeLessThan(button.y - 44);
  });

  test("methods with views of their own", async () => {
    journey.preparePage = imitate(selectsOnlyInFocus);
    await journey.open({ widgetType, setUp: "Deposit", frame: "phone", locale: "de" });
    const { page } = journey;
    await choose("Direct debit");
    await page.getByLabel("Account").selectOption("firm");
    await amountField().fill("20");
    await page.setViewportSize({ width: 360, height: 480 });
    await amountField().scrollIntoViewIfNeeded();
    await journey.send("ok", { widgetType });
    // "Company" is still empty, so the host's "ok" is refused. The message has to be scrolled into
    // the upper 400 of the window's 480 pixels.
    await expect.poll(async () => (await page.locator(".field-error").boundingBox())!.y).toBeLessThan(400);
    await journey.fill("Company", "Harbour Ltd");
    await journey.screenshot("pay-fields");
    await page.getByLabel("Phone").pressSequentially("0712 345 678");
    await page.getByLabel("Mobile").pressSequentially("+49 151 12345678");
    // The day comes first in the German way of writing, so 5.3.1990 is sent as 1990-03-05 and not
    // as a day in May.
    await page.getByLabel("Date of birth").pressSequentially("5.3.1990");
    await page.keyboard.press("Enter");
    const sent = () => journey.api.callsOf("POST payments/deposits/algocharge").at(-1)!.fields;
    await expect.poll(sent).toMatchObject({
      firm: "Harbour Ltd",
      phone: "0712345678",
      mobile: "+4915112345678",
      born: "1990-03-05",
    });

    await choose("Local bank");
    await page.getByLabel("Country").selectOption("BR");
    await page.getByLabel("Bank").and(page.locator("select")).selectOption("b2");
    await journey.screenshot("pay-local");
    await page.getByLabel("Country").selectOption("MX");
    // The chosen bank belonged to the former country, so the change of country has to take the
    // choice back.
    await page.locator(".astro-pay--bank-field.no-selected").waitFor();
    expect(await page.locator(".amount-field").filter({ visible: true }).count()).toBe(1);

    await choose("Bitcoin");
    await page.getByRole("img", { name: /QR/ }).waitFor();
    await journey.screenshot("pay-coin");
    // Needed to read the clipboard back and compare what the button has copied.
    await page.context().grantPermissions(["clipboard-read"]);
    await journey.tap("Kopieren");
    expect(await page.evaluate(() => navigator.clipboard.readText())).toMatch(/^not-a-real-address/);

    await choose("Kiosk");
    const form = (await page.locator(".payment-method-fields").boundingBox())!;
    expect((await page.locator("img.image").boundingBox())!.width).toBe(form.width);
    const address = page.getByLabel("Address for coins");
    // No part of the text is left to scroll to, so the whole address can be seen at once.
    expect(await address.evaluate((text) => text.scrollHeight - text.clientHeight)).toBe(0);
    await page.getByLabel(/^Number of the identity card/).fill("123");
    await journey.shows(/show at the counter$/);
    await journey.screenshot("pay-kiosk");
    await page.getByLabel("Refund to").selectOption("Mobile wallet");
    const wallet = page.getByLabel("Wallet's number");
    // Typed key by key, since the field rewrites the number while it grows: the leading 0 gives
    // way to the dial code.
    await wallet.pressSequentially("07700 900555");
    expect(await wallet.inputValue()).toBe("+44 7700 900555");
    // The phone field takes its dial code from the country chosen in the form: +49 here, and +351
    // for the Portuguese fields below.
    await page.getByLabel("Country").selectOption("Germany");
    const phone = page.getByLabel("Phone for the receipt");
    await phone.pressSequentially("0151 12345678");
    expect(await phone.inputValue()).toBe("+49 151 12345678");
    await page.getByLabel("País").selectOption("Portugal");
    const telefone = page.getByLabel("Telefone");
    await telefone.pressSequentially("912345678");
    expect(await telefone.inputValue()).toBe("+351 912 345 678");

    await choose("Cash desk");
    await journey.shows("Bring your passport");
    expect(await page.locator(".payment-button").count()).toBe(0);
  });

  test("a slow payment goes out once whatever happens meanwhile, and stays its own player's", async () => {
    await journey.open({ widgetType, setUp: "Deposit" });
    await fillCard();
    const byCard = journey.api.faults.hold({ call: "POST payments/deposits/card" });
    // Two clicks, a refresh and an "ok" all fall into the time while the answer is held back.
    // Together they may lead to one payment.
    await journey.clickTwice(journey.page.getByRole("button", { name: "Deposit now" }));
    await journey.send("refresh", { widgetType });
    await journey.page.locator(".payment-tab.form-busy").waitFor();
    await journey.send("ok", { widgetType });
    byCard.release();
    await journey.waitForCommand(/made-deposit/);
    expect(payments()).toHaveLength(1);

    await choose("One tap");
    await amountField().fill("40");
    const byOneTap = journey.api.faults.hold({ call: "POST payments/deposits/one-tap" });
    await journey.tap("Deposit now");
    await byOneTap.arrived;
    // The first player's payment has reached the server but has no answer yet. The second player
    // pays meanwhile, and the late answer comes after that.
    await journey.changePlayer("ines_allin");
    await journey.tap("Deposit");
    await deposit("One tap", "15");
    await expect.poll(() => journey.api.callsOf("POST payments/forms/*")).toHaveLength(1);
    byOneTap.release();
    await journey.settle();
    const ines = journey.api.operator.findPlayer("ines_allin")!;
    expect(payments().map(({ query }) => query.auth)).toEqual([mira().token, mira().token, ines.token]);
    // The form belonging to the first player's late answer is not sent, neither in their name nor
    // in the second player's.
    expect(journey.api.callsOf("POST payments/forms/*").map(({ fields }) => fields.auth)).toEqual([
      ines.token,
    ]);
  });

  test("on a website a form waits for the player's word, and a redirect takes the page", async () => {
    await website.openOnWebsite({ widgetType, setUp: "Deposit" });
    // Keeps the question for the test instead of answering it. Its id is needed later to say which
    // question the answer belongs to.
    await website.page.evaluate(`pokerWidgets.on("show-confirm", (body) => (window.question = body))`);
    await deposit("Express", "20", website);
    await website.page.waitForFunction("window.question");
    expect(website.api.callsOf("POST outside/*")).toEqual([]);
    await opens(
      () => website.page.evaluate(`pokerWidgets.send("confirm", { id: question.data.id, value: 1 })`),
      website,
    );
    expect(website.api.callsOf("POST outside/*")).toHaveLength(1);

    await choose("Bank transfer", website);
    await website.page.getByLabel("Your bank").selectOption("hill");
    await deposit("Bank transfer", "10", website);
    // The provider's address opens in the same page here, so the test waits on that page and not
    // for a new window.
    await website.page.waitForURL(/provider\/pay/);
  });

  test("in a website's frame the bank's page, which may forbid to be framed, is offered as a link", async () => {
    await website.openWidget({ widgetType, setUp: "Deposit", frame: "phone", hasClient: false });
    const { page, config } = website;
    // The widget's address is read before the content is replaced, so the page ends up as a host
    // that holds the widget in a frame.
    await page.setContent(`<iframe src="${page.url()}" style="width: 360px; height: 600px"></iframe>`);
    await page.evaluate((config) => {
      const [frame] = document.getElementsByTagName("iframe");
      // The configuration goes to the frame's own window, because the page around it has no
      // widgets.
      frame!.contentWindow!.pokerWidgets!.setConfig(config as Record<string, unknown>);
    }, config);
    const cashier = page.frameLocator("iframe");
    await cashier.getByRole("button", { name: "Bank transfer" }).click();
    await cashier.getByLabel("Your bank").selectOption("hill");
    await cashier.locator(".method-amount input").fill("10");
    await cashier.getByRole("button", { name: "Deposit now" }).click();

    const before = euros(website);
    const link = cashier.getByRole("link", { name: "Open the payment page" });
    const bank = await opens(() => link.click(), website);
    await bank.getByRole("button", { name: "Confirm the payment" }).click();
    await link.waitFor({ state: "detached" });
    expect(euros(website)).toBe(before + 1000);
  });
});

describe("cashout", () => {
  test("asks for a code right above the button, also where no limits stand", async () => {
    const skin = { "widget-cashier": { displayCashoutInfoBlock: false } };
    await journey.open({ widgetType, setUp: "Cash out", frame: "phone", skin });
    await choose("Bank transfer");
    await journey.page.getByLabel("You are paid in").selectOption("EUR");
    await amountField().fill("20");
    await journey.fill("IBAN", "GB00");
    await journey.fill("Account holder", "Mira");
    await journey.tap("Cash out now");
    const code = (await journey.page.getByLabel("Two-factor code").boundingBox())!;
    const button = (await journey.page.getByRole("button", { name: "Cash out now" }).boundingBox())!;
    // The lower edge of the code field is no further down than the upper edge of the button.
    expect(code.y + code.height).toBeLessThanOrEqual(button.y);
  });

  test("with a two-factor code, and blocked by limits", async () => {
    await journey.open({ widgetType, setUp: "Cash out", frame: "phone" });
    const before = euros();
    await choose("Bank transfer");
    await journey.page.getByLabel("You are paid in").selectOption("GBP");
    await amountField().fill("20");
    // The same rate as for deposits, 20 × 0.85 = 17.
    await journey.shows("you get £17.00 before fees");
    await expect.poll(() => journey.page.getByLabel("Account holder").inputValue()).toBe("Mira Halden");
    // The fields start out with a saved account. Choosing "new" lets the player enter another, and
    // the payment below has to carry that one.
    await journey.page.getByLabel("Saved account").selectOption("new");
    await journey.fill("IBAN", "GB00");
    await journey.fill("Account holder", "Mira");
    await journey.screenshot("pay-out");
    await journey.tap("Cash out now");
    await journey.fill("Two-factor code", "1");
    await journey.tap("Cash out now");
    await journey.shows("This code is not right.");
    const { code } = journey.api.operator.sentCodes.at(-1)!;
    // Written with blanks as people copy it, "123456" as " 123 456"; the cashier has to accept it
    // all the same.
    await journey.fill("Two-factor code", ` ${code.slice(0, 3)} ${code.slice(3)}`);
    await journey.screenshot("pay-code");
    await journey.tap("Cash out now");
    await journey.waitForCommand(/made-cashout/);
    expect(euros()).toBe(before - 2000);
    const sent = journey.api.callsOf("POST payments/withdrawals/bank").at(-1)!.fields;
    expect(sent).toMatchObject({ iban: "GB00", holder: "Mira", bic: "" });

    const reasons = {
      "Pocket wallet": "your daily limit",
      Cheque: "contact support",
      Voucher: "Bet another €42",
      Express: /You can cash out 1.* after a deposit/,
    };
    // These methods are blocked for different reasons. Each has to show its own, and no button
    // that couldn't work.
    for (const [method, text] of Object.entries(reasons)) {
      await choose(method);
      await journey.shows(text);
      expect(await journey.page.locator(".payment-button").count()).toBe(0);
    }
    await journey.screenshot("pay-limit");

    const { page } = journey;
    const boxOf = async (selector: string) => (await page.locator(selector).boundingBox())!;
    const [reason, limits] = [await boxOf(".payment-error"), await boxOf(".info-block")];
    expect(reason.y + reason.height).toBeLessThanOrEqual(limits.y);
    const upright = page.viewportSize()!;
    const turned = { width: upright.height, height: upright.width };
    // On its side and then upright again. After each turn the selected tab and method must lie
    // within the width of the window, which may take some scrolling.
    for (const size of [turned, upright]) {
      await page.setViewportSize(size);
      for (const chosen of [".cashier-tab.selected", ".payment-method-item.selected"]) {
        const isInSight = async () => {
          const { x, width } = await boxOf(chosen);
          return x >= 0 && x + width <= size.width;
        };
        await expect.poll(isInSight, { message: chosen }).toBe(true);
      }
    }
  });

  test("a player who isn't verified is led to the verification", async () => {
    await journey.open({ widgetType, setUp: "Cash out, not verified", locale: "de" });
    await choose("Bank transfer");
    await journey.screenshot("pay-verify");
    await journey.tap("Identität bestätigen");
    await journey.waitForCommand(/show-verification/);
  });
});

test("a frame tab shows the operator's page signed in, or an error from which it starts again", async () => {
  await journey.open({
    widgetType,
    setUp: "Tabs as frames",
    operator: { customOptions: { withdrawalUrl: "" } },
  });
  await journey.page.frameLocator(".pw-tab iframe").getByText(mira().token).waitFor();
  await journey.tap("Cash out");
  journey.api.operator.choices = {};
  await journey.tap("Refresh");
  await journey.page.frameLocator(".pw-tab iframe").getByRole("heading", { name: "withdrawal" }).waitFor();
});
