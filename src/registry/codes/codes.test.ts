/*
 * Checks the code modules from outside, through their exported functions. The first group covers
 * conversion between codes and text keys, including input that must lead to nothing; the second
 * covers the categories of TransactionType, where the order of the rows and the copying of lists
 * matter. The last cases test membership functions with near misses. Expected codes are mostly
 * written as plain numbers, so a changed constant fails here.
 */
import { describe, expect, it } from "vitest";
import * as TfaPageType from "../TfaPageType";
import * as WidgetType from "../WidgetType";
import * as CountryCode from "./CountryCode";
import * as IdentityProviderType from "./IdentityProviderType";
import * as InternalErrorType from "./InternalErrorType";
import * as LimitExceededType from "./LimitExceededType";
import * as LocaleType from "./LocaleType";
import * as MoneyType from "./MoneyType";
import * as PromoRewardReleaseStatus from "./PromoRewardReleaseStatus";
import * as PromoStatus from "./PromoStatus";
import * as TfaType from "./TfaType";
import * as TransactionType from "./TransactionType";

describe("codes and their text keys", () => {
  it.each([
    { table: MoneyType, pairs: { "mt-tour": 84, "mt-money-01": 82, "mt-money-07": 107, "mt-money-59": 126 } },
    { table: LimitExceededType, pairs: { "plec-none": 0, "plec-not-verified": 256, "plec-limit-all": 128 } },
    { table: PromoStatus, pairs: { "prs-none": 0, "prs-pause": 4, "prs-deleted": 6 } },
    {
      table: PromoRewardReleaseStatus,
      pairs: { "prrs-released": 0, "prrs-idle": 99, "prrs-canceled-expired": 9 },
    },
    { table: TfaType, pairs: { "tfa-unknown": 95, "tfa-google-authenticator": 71 } },
    { table: InternalErrorType, pairs: { "ie-unknown": 0, "ie-game-init": 1 } },
  ])("convert both ways: $pairs", ({ table, pairs }) => {
    // Each pair is checked in both directions, so a key that can be written but not read back
    // doesn't belong in these tables.
    for (const [textKey, code] of Object.entries(pairs)) {
      expect(table.toString(code)).toBe(textKey);
      expect(table.fromString(textKey)).toBe(code);
    }
  });

  // The conversions run while this table is built, before any case starts, so one that throws
  // breaks the collection of the tests instead of failing a single case. The sum 1 + 2 is 3, which
  // must not be read as either limit.
  it.each([
    ["a money type without a name", MoneyType.toString(MoneyType.PREFERRED_CURRENCY)],
    ["two limits at once", LimitExceededType.toString(1 + 2)],
    ["a limit without a text", LimitExceededType.toString(LimitExceededType.WITHDRAWAL_RESTRICTED)],
    ["a reward state without a text", PromoRewardReleaseStatus.toString(8)],
    ["an absent code", TfaType.toString(undefined)],
  ])("have no text key for %s", (_, textKey) => expect(textKey).toBe(""));

  // "toString" and "__proto__" are names that ordinary objects inherit; a lookup that didn't
  // exclude inherited members would find something for them instead of giving 0.
  it.each(["mt-money-7", "mt-money-60", "MT-TOUR", "", "toString", "mt-to-string", "__proto__"])(
    "read the foreign text %j as no code",
    (textKey) => {
      expect(MoneyType.fromString(textKey)).toBe(0);
      expect(TfaType.fromString(textKey)).toBe(0);
    },
  );

  it("show some limits without reading them back", () => {
    expect(LimitExceededType.toString(16)).toBe("plec-limit-ps-weekly");
    expect(LimitExceededType.fromString("plec-limit-ps-weekly")).toBe(LimitExceededType.NONE);
  });
});

describe("categories of money transactions", () => {
  it.each([
    [605, "tt-deposit"],
    [66, "tt-buy-in"],
    [82, "tt-re-buy"],
    [84, "tt-to-table"],
    [1020, "tt-player-affiliate-benefit"],
    [75, "tt-other"],
  ])("name the transaction %i by its first category, %s", (code, category) => {
    expect(TransactionType.byMoneyTransactionType(code)).toBe(category);
  });

  // The last two rows show the empty answers: a category without codes, and a value that is no
  // category.
  it.each([
    ["tt-cash-games", [84, 70]],
    ["tt-re-entry", [66]],
    ["tt-other", []],
    [-1, []],
  ])("list the codes of %s", (category, codes) => {
    expect(TransactionType.moneyTransactionsByTransactionType(category)).toEqual(codes);
  });

  it("know a code also in the later categories that list it", () => {
    expect([66, 67].map(TransactionType.isReEntryTransactionType)).toEqual([true, false]);
  });

  it("keep their codes when a caller changes its list", () => {
    // Removes the last code, 74, from the caller's copy; the next call must still list all four.
    TransactionType.moneyTransactionsByTransactionType("tt-deposit").pop();
    expect(TransactionType.moneyTransactionsByTransactionType("tt-deposit")).toEqual([68, 605, 73, 74]);
  });
});

it.each([
  {
    test: WidgetType.has,
    holds: ["cashier-status", "core"],
    fails: ["Cashier", "", "cashier ", "has", "toString"],
  },
  {
    test: LocaleType.hasLocale,
    holds: ["en", "pt-BR", "zh-hant"],
    fails: ["uk", "pt-br", "EN", "hasLocale"],
  },
  { test: LocaleType.isDirectionRtl, holds: ["he", "fa-IR"], fails: ["ar", "ku", ""] },
  { test: CountryCode.hasCountry, holds: ["us", "vn"], fails: ["br", "GB"] },
  {
    test: TfaPageType.isEnableTfaSmsPage,
    holds: ["tfa-enable-sms-enter-phone-page"],
    fails: ["tfa-enable-page", "tfa-disable-sms-enter-phone-page"],
  },
])("$test.name knows its members exactly", ({ test, holds, fails }) => {
  // Filtering and comparing with an empty list makes a failure show the very values that were
  // judged wrongly.
  expect(holds.filter((value) => !test(value))).toEqual([]);
  expect(fails.filter(test)).toEqual([]);
});

// An unknown name gives an empty text and no error, so the caller has to expect "".
it("lets no foreign identity provider into an address", () => {
  expect(IdentityProviderType.getApiIdentityProvider("facebook")).toBe("facebook");
  expect(IdentityProviderType.getApiIdentityProvider("../users")).toBe("");
});
