/*
 * Checks how typed dates are understood: datePattern gives a locale's order of day, month and
 * year, exampleDate writes a sample in it, and readTypedDate reads text back by it. In the tables
 * null stands for text that must not become a date. One test changes the locale parameter and the
 * browser's languages, which outlive it, so it puts both back when it ends.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { Facade } from "#framework/Facade";
import { DateTimeFormatter } from "#services/formats/DateTimeFormatter";
import { datePattern, exampleDate } from "./datePattern";
import { readTypedDate } from "./typedDate";

test.each([
  ["en-US", "MM/dd/yyyy", "12/31/1990"],
  ["en-CA", "yyyy-MM-dd", "1990-12-31"],
  ["de", "dd.MM.yyyy", "31.12.1990"],
  ["th", "dd/MM/yyyy", "31/12/1990"],
  ["ar-EG", "dd/MM/yyyy", "31/12/1990"],
  ["fa", "yyyy/MM/dd", "1990/12/31"],
  ["ko", "yyyy. MM. dd.", "1990. 12. 31."],
])("%s writes dates as %s, such as %s", (locale, pattern, example) => {
  expect(datePattern(locale)).toBe(pattern);
  expect(exampleDate(datePattern(locale))).toBe(example);
});

test("dates are typed in the order in which the host or else the browser has them written", () => {
  onTestFinished(() => {
    Facade.instance.registerParam("dateTimeLocale", null);
    vi.unstubAllGlobals();
  });
  // Both 5 and 12 can be a month, so a reading in the wrong order gives 12 May and fails here.
  const date = new Date(2026, 11, 5);
  for (const [locale, example, ...languages] of [
    [null, "31/12/1990", "en-GB"],
    ["en_US", "12/31/1990", "en-GB"],
    ["ky-KG", "31/12/1990", "ky-KG", "en-US"],
    ["xx-MK", "31/12/1990"],
    // Months have names, too, which their readers should know.
    [null, "31.12.1990", "xx-BY", "ru-RU", "en-US"],
  ]) {
    vi.stubGlobal("navigator", { language: languages[0], languages });
    Facade.instance.registerParam("dateTimeLocale", locale);
    expect(exampleDate()).toBe(example);
    expect(readTypedDate(new DateTimeFormatter().toLocaleDateString(date))).toEqual(date);
  }
});

/**
 * With day and month swapped this becomes 3 May. The 16 below can't be a month, so "16/3/1990" has
 * to be null in en-US.
 */
const MARCH_5 = new Date(1990, 2, 5);
const MARCH_16 = new Date(1990, 2, 16);

type Reading = [typed: string, date: Date | null];

const anywhere: Reading[] = [
  ["5.3.1990", MARCH_5],
  ["05. 03. 1990", MARCH_5],
  ["1990-03-16", MARCH_16],
  ["1990-3-5 ", MARCH_5],
  ["5.3.90", null],
  ["5.3.199", null],
  ["5.3.1370", null],
  ["31.2.1990", null],
  ["1990-03", null],
  ["soon", null],
];

test.each<[region: string, own: Reading[]]>([
  [
    "en-US",
    [
      ["3/16/1990", MARCH_16],
      ["03/5/1990", MARCH_5],
      ["16/3/1990", null],
    ],
  ],
  [
    "en-GB",
    [
      ["5/3/1990", MARCH_5],
      ["3/16/1990", null],
    ],
  ],
  ["de", [["5/3/1990", null]]],
  ["hu", [["1990.3.5", MARCH_5]]],
])("a date that is typed in the region %s", (region, own) => {
  for (const [typed, date] of [...anywhere, ...own])
    expect(readTypedDate(typed, datePattern(region)), typed).toEqual(date);
});

// The given format is tried before the common ones: "5.3.1990" is 3 May by MM.dd.yyyy, though
// d.M.y would make it 5 March. "05/2027" is too long for yy and is read by the same pattern with a
// single y.
test.each<[dateFormat: string, ...Reading]>([
  ["MM/yy", "5/27", new Date(2027, 4, 1)],
  ["MM/yy", "05/2027", new Date(2027, 4, 1)],
  ["MM/yy", "02/2", null],
  ["MM.dd.yyyy", "5.3.1990", new Date(1990, 4, 3)],
  ["dd MMM yyyy", "5 Mar 1990", MARCH_5],
])("the operator's format %s goes first: %s", (dateFormat, typed, date) => {
  expect(readTypedDate(typed, dateFormat)).toEqual(date);
});
