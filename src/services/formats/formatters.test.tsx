/*
 * Checks what depends on a browser's layout and language data: the order in which Hebrew amounts
 * and rates appear on the screen, and the names of months. The layout tests put a formatted text
 * into a right-to-left element and read its characters back by position. Expected strings are
 * therefore in visual order, with Hebrew words spelled backwards.
 */
import { afterEach, expect, test } from "vitest";
import * as DateTimeFormatType from "#registry/codes/DateTimeFormatType";
import * as MoneyType from "#registry/codes/MoneyType";
import { useServices } from "../testing";

// What only a browser can tell.

const services = useServices({
  currencies: [
    { moneyType: MoneyType.MONEY_01, isoCode: "ILS", name: "שקל" },
    { moneyType: MoneyType.MONEY_02, isoCode: "EUR", name: "אירו" },
  ],
  rates: { "EUR-ILS": { exchangeRate: 4, precision: 0 } },
  texts: {
    "mt-money-01.format": "{0} שח",
    "mt-money-02.format": "€{0}",
    codes: "{from} {fromISO} = {to} {toISO}",
    names: "{from} {fromName} = {to} {toName}",
  },
  locale: "he",
});

afterEach(() => document.body.replaceChildren());

test("months are numbers in languages for which the browser has no names", () => {
  const write = (dateTimeLocale: string) => {
    services.facade.registerParam("dateTimeLocale", dateTimeLocale);
    const date = new Date(2026, 11, 27);
    return services.dataFormatter.formatLocaleDateTime(date, DateTimeFormatType.FULL_DATE);
  };
  expect(write("kk")).not.toContain("M12");
  expect(write("de")).toBe("27. Dez. 2026");
});

/** The characters from left to right, as they stand on the screen. */
function readFromLeft(element: Element): string {
  const text = document.createTreeWalker(element, NodeFilter.SHOW_TEXT).nextNode() as Text;
  // The index counts characters while the range counts UTF-16 units; they agree as long as no
  // character needs a surrogate pair.
  const places = [...text.data].map((character, index) => {
    const range = document.createRange();
    range.setStart(text, index);
    range.setEnd(text, index + 1);
    return { character, ...range.getBoundingClientRect().toJSON() };
  });
  // Direction marks take up no width, so they drop out here.
  const visible = places.filter(({ width }) => width > 0);
  return visible
    .sort((one, other) => one.left - other.left)
    .map(({ character }) => character)
    .join("");
}

test.each([
  [MoneyType.MONEY_01, 50, "חש 50"],
  [MoneyType.MONEY_01, -50, "חש -50"],
  [MoneyType.MONEY_02, -50, "-€50"],
])(
  "among texts from right to left, money %s and %d reads %s, on its own or not",
  (moneyType, cash, shown) => {
    const amount = services.dataFormatter.formatMoneyDigit(cash, moneyType);
    // The bdi element isolates its content from the text around it, so the amount must read the
    // same with and without it.
    document.body.innerHTML = `<div dir="rtl"><p>${amount}</p><p><bdi>${amount}</bdi></p></div>`;
    expect([...document.querySelectorAll("p")].map(readFromLeft)).toEqual([shown, shown]);
  },
);

// Latin codes run from left to right and Hebrew names the other way. The number after the rate
// must not be drawn into it.
test.each([
  ["codes", "1 EUR = 4 ILS"],
  ["names", "לקש 4 = וריא 1"],
])("a rate with %s keeps together in a sentence from right to left", (key, shown) => {
  const rate = services.dataFormatter.formatCurrencyExchangeRate(MoneyType.MONEY_02, MoneyType.MONEY_01, key);
  document.body.innerHTML = `<div dir="rtl"><p>שער: ${rate}, 5</p></div>`;
  expect(readFromLeft(document.querySelector("p")!)).toBe(`5 ,${shown} :רעש`);
});
