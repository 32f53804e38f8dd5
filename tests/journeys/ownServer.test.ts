/*
 * Runs the widgets against a small server whose answers are the documented samples, written in
 * three ways that servers differ in. The answers lie in one record that is handed to the server at
 * the start and rewritten before each run, after which three widgets are opened in turn and must
 * show the same things. The configuration is given to the page once the widget's page is open.
 */
import { expect, test } from "vitest";
import { useJourney } from "./support/journey";
import { sample, useSmallServer } from "./support/smallServer";
import { configure } from "./support/website";

const journey = useJourney("site");

const [euro] = sample("GET v2/money/currencies").data;
/**
 * A copy of the euro under another id and code. The widgets are expected to leave it out and to
 * say so in the console.
 */
const unknown = { ...euro, id: "2", attributes: { ...euro.attributes, id: 2, isoCode: "SEK", moneyType: 2 } };

const bank = sample("GET payments/deposits/bank");
bank.data[0].attributes.minAmount = { EUR: 0 };

/** Answered as the documentation shows it. */
const shown = [
  "GET users/me",
  "GET countries",
  "GET lobby/options",
  "GET promotions",
  "GET v2/users/permissions",
  "GET v2/users/me/balance",
  "GET levels",
  "GET v2/money/exchange/rates",
  "POST payments/deposits/bank",
];
const replies: Record<string, object> = {
  ...Object.fromEntries(shown.map((call) => [call, sample(call)])),
  "GET v2/money/currencies": { data: [euro, unknown] },
  "GET payments/deposits": bank,
  "GET payments/deposits/bank": bank,
  "GET brs/places": { data: [] },
  "GET v2/users/me/tickets": { data: [] },
};
/**
 * The answers as they were before any run. Each run starts from these, or the changes of one way
 * of writing would carry over into the next.
 */
const documented = { ...replies };
const getConfig = useSmallServer(replies, ["GET countries", "GET v2/money/currencies"]);

async function open(widgetType: string) {
  await journey.openWidget({ widgetType, hasClient: false });
  await journey.page.evaluate(configure, getConfig());
}

/** How servers in other languages write the same records. */
const ways: [name: string, write: (value: unknown) => unknown][] = [
  ["as documented", (value) => value],
  ["with numbers and flags as texts", (value) => (typeof value === "object" ? value : String(value))],
  [
    "without what is off, and with null for what is empty",
    (value) => {
      // JSON leaves out a property that becomes undefined. A record is visited before its members,
      // so { EUR: 0 } still has a key when it is looked at and ends as {}, while the empty list of
      // errors turns into null.
      if ([0, false, ""].includes(value as "")) return undefined;
      return typeof value === "object" && !Object.keys(value ?? {}).length ? null : value;
    },
  ],
];

test.each(ways)("a server %s serves address, promotions, balance and a deposit", async (_, write) => {
  for (const [call, reply] of Object.entries(documented))
    replies[call] = JSON.parse(
      JSON.stringify({ errors: [], included: [], meta: {}, ...reply }, (_key, value) => write(value)),
    );
  const printed: string[] = [];
  journey.preparePage = async (page) => page.on("console", (message) => printed.push(message.text()));

  await open("change-address");
  const country = journey.page.getByLabel("Country").locator("option:checked");
  await expect.poll(() => country.textContent()).toBe("United Kingdom");
  expect(await journey.page.getByLabel("Street and number").inputValue()).toBe("14 Lantern Row");

  await open("promo-list");
  await journey.shows("Warm-up week");

  await open("cashier");
  await journey.shows("€1,454.30");
  expect(printed).toContainEqual(expect.stringContaining('Left out the currency "SEK"'));

  const { page } = journey;
  await page.route("https://pages.example/provider/**", (route) => route.fulfill({ body: "Your bank" }));
  await page.getByText("Deposit", { exact: true }).click();
  await journey.fill("Amount", "10");
  await page.getByLabel("Your bank").selectOption("Hill & Sons");
  // The bank's minimum is 0, written as 0, as "0" or not at all, and none of these may show up as
  // a limit.
  expect(await page.getByText("Minimum").count()).toBe(0);
  await journey.tap("Deposit now");
  await page.waitForURL("https://pages.example/provider/pay/*");
});
