/*
 * Checks the data parsers with small handmade replies and sends no requests. `resource` builds the
 * parts of a reply and `refusal` stands for a call that the server turned down. Much of it pins
 * down which id wins, what a missing or null value becomes, and what happens to duplicates.
 * `toEqual` is used where an extra field would be a mistake, `toMatchObject` where only the named
 * fields matter.
 */
import { describe, expect, test } from "vitest";
import * as DigitGroupingType from "#registry/codes/DigitGroupingType";
import { AffiliateBonusCodesDataParser } from "./affiliates";
import { AvatarsDataParser, ClubsDataParser } from "./avatars";
import { BaseDataParser } from "./BaseDataParser";
import { BannersDataParser } from "./banners";
import { CasinoDataParser } from "./casino";
import { CountriesDataParser } from "./countries";
import { LevelsDataParser, LobbyDataParser } from "./lobby";
import { CurrenciesDataParser } from "./money";
import { PaymentsDataParser } from "./PaymentsDataParser";
import { PromotionsDataParser } from "./promotions";
import type { ReplyDocument, Resource } from "./replyDocument";
import { UsersDataParser } from "./UsersDataParser";

/**
 * The spread gives each resource an attributes object of its own, so a parser that writes to it
 * can't change a literal that several cases share.
 */
const resource = (attributes: object, id = "1", type = "any"): Resource => ({
  id,
  type,
  attributes: { ...attributes },
});
/**
 * It has no `data`, and two errors, so the tests can tell that the first one's title becomes the
 * message.
 */
const refusal = { errors: [{ title: "First", status: 422 }, { title: "Second" }] };

test("a reply's first attributes, whether it sent a list, one resource or nothing", () => {
  const parser = new BaseDataParser();
  expect(parser.parseSuccessData({ data: [resource({ a: 1 }), resource({ a: 2 })] })).toEqual({ a: 1 });
  expect(parser.parseSuccessData({ data: resource({ a: 1 }) })).toEqual({ a: 1 });
  expect(parser.parseSuccessData({ data: [] })).toEqual({});
  // `parseSuccessData` doesn't throw for a refusal. A parser that has to tell it from an empty
  // reply must call `parseAndThrowErrors` itself.
  expect(parser.parseSuccessData(refusal)).toEqual({});
});

test("a refused call must not pass for an empty result", () => {
  const users = new UsersDataParser();
  const avatars = new AvatarsDataParser();
  const casino = new CasinoDataParser();
  // The arrow functions give the parsers one common signature and keep each method bound to its
  // instance.
  const parsers: ((document: ReplyDocument) => unknown)[] = [
    (document) => new BaseDataParser().parseAndThrowErrors(document),
    (document) => new CountriesDataParser().parseCountriesData(document),
    (document) => new CurrenciesDataParser().parseExchangeRatesData(document),
    (document) => users.parseVerificationInfo(document),
    (document) => users.parseChangePhoneData(document),
    (document) => avatars.parseRemoveAvatarData(document),
    (document) => avatars.parseMyAvatarsData(document),
    (document) => new ClubsDataParser().parseUploadClubLogoData(document),
    (document) => casino.parseCategoryListData(document),
    (document) => casino.parseProvidersListData(document),
    (document) => casino.parseCreateSessionData(document),
  ];
  // `toThrow` needs a function to call, and with a string it looks for that text within the
  // message.
  for (const parse of parsers) expect(() => parse(refusal)).toThrow("First");
  // No errors and no data is a failure for the categories as well.
  expect(() => casino.parseCategoryListData({})).toThrow();
  // An empty list of errors is not a refusal: the method returns false and doesn't throw.
  expect(new BaseDataParser().parseAndThrowErrors({ errors: [] })).toBe(false);
});

describe("records with fields of their own", () => {
  // The first row shows that `countryId` becomes the id and that an unknown attribute, `other`, is
  // left out. In the second the record's own `id` wins over `countryId`.
  test.each<[attributes: object, country: object]>([
    [
      { countryId: 7, name: "Malta", isoCode: "MT", other: 1 },
      { id: 7, name: "Malta", isoCode: "MT" },
    ],
    [{ id: 3, countryId: 7 }, { id: 3 }],
  ])("country %o", (attributes, expected) => {
    expect(new CountriesDataParser().parseCountryInfo({ ...attributes })).toEqual({
      id: 0,
      name: "",
      dialCode: 0,
      isoCode: "",
      phoneFormat: "",
      loginEnabled: false,
      registrationEnabled: false,
      minAgeToPlay: 0,
      ...expected,
    });
  });

  test("records are told apart by whatever ids their resources have", () => {
    // Makes four resources, with the ids "CLP", "CLP-2", "12" and "12-2". The second of each pair
    // also has a null `id` attribute, which must not hide the resource's id.
    const data = ["CLP", "12"].flatMap((id) => [
      resource({ name: "one" }, id),
      resource({ name: "two", id: null }, `${id}-2`),
    ]);
    // Only an id that is a number as a whole becomes one: "12" turns into 12, while "12-2" and
    // "CLP" stay text. Otherwise records with such ids would all get the same useless id.
    const ids = ["CLP", "CLP-2", 12, "12-2"];
    const listings = [
      new CountriesDataParser().parseCountriesData({ data }),
      new CurrenciesDataParser().parseCurrenciesData({ data }),
      new LevelsDataParser().parseLevels({ data }),
      new PaymentsDataParser().parseHistoryResultData({ data }).list,
    ];
    for (const listing of listings) expect(listing.map(({ id }) => id)).toEqual(ids);
    // The user's details take a single resource instead of a list, so the first one, "CLP", is
    // passed alone.
    const [player] = data;
    expect(new UsersDataParser().parseUserDetailsData({ data: player }).id).toBe("CLP");
  });

  test("bonus codes", () => {
    const parser = new AffiliateBonusCodesDataParser();
    // Both resources have the id "1", so the results show the order of choice: the `id` attribute
    // first (2), then `affiliateId` (7), and the resource's id not at all here.
    const data = [resource({ affiliateId: 7, code: 123 }), resource({ id: 2, affiliateId: 7 })];
    expect(parser.parseBonusCodesData({ data })).toEqual([
      { code: 123, name: "", id: 7, affiliateName: "" },
      { code: 0, name: "", id: 2, affiliateName: "" },
    ]);
    expect(parser.parseBonusCodesData(refusal)).toEqual([]);
  });

  // The resource's id is "12" in every row, and it counts only where the attributes have no `id`.
  // The last three rows are about decimals: 0 is a valid number of them and stays, while -1 and
  // 200 give way to `precision`.
  test.each<[attributes: object, currency: object]>([
    [{}, { id: 12, digitGroupingType: DigitGroupingType.NONE, allowP2P: false, useCasino: false }],
    [{ id: 7 }, { id: 7 }],
    [
      { allowPointToPoint: true, useForCasino: true },
      { allowP2P: true, useCasino: true },
    ],
    [{ allowPointToPoint: true, allowP2P: false }, { allowP2P: false }],
    [{ precision: 2, precisionForShow: 0 }, { precisionForShow: 0 }],
    [{ precision: 2, precisionForShow: -1 }, { precisionForShow: 2 }],
    [{ precision: 2, precisionForShow: 200 }, { precisionForShow: 2 }],
  ])("currency %o", (attributes, expected) => {
    const [currency] = new CurrenciesDataParser().parseCurrenciesData({ data: [resource(attributes, "12")] });
    expect(currency).toMatchObject(expected);
  });
});

describe("money", () => {
  const parser = new CurrenciesDataParser();

  test("transfer limits, with those that the server lacks at 0", () => {
    const limits = { daily: 1, limit: 2, monthly: 3, type: 4, weekly: 5 };
    // EUR is listed and has a minimum, USD is known only from `maxAmount`, and GBP occurs only
    // among the automatic limits. So EUR and USD get an entry and GBP gets none.
    const document = {
      data: [resource({ currencies: ["EUR"], minAmount: { EUR: 100 }, maxAmount: { USD: 900 }, fee: 2 })],
      included: [
        resource({ currency: "EUR", ...limits }, "1", "transfer-auto-limits"),
        resource({ currency: "GBP", ...limits }, "2", "transfer-auto-limits"),
      ],
    };
    // The fee of 2 applies to both currencies. USD has no `autoLimits` at all, which differs from
    // limits of 0.
    expect(parser.parseTransferInfoData(document)).toEqual({
      EUR: { minAmount: 100, maxAmount: 0, remainingLimit: 0, fee: 2, autoLimits: limits },
      USD: { minAmount: 0, maxAmount: 900, remainingLimit: 0, fee: 2 },
    });
    expect(parser.parseTransferInfoData({})).toEqual({});
  });

  test("a rate's id is the resource's, as a number", () => {
    // Here the resource's id wins over the attribute: 31, not 1. For currencies it is the other
    // way round.
    const data = [resource({ id: 1, currencyFrom: "EUR" }, "31")];
    expect(parser.parseExchangeRatesData({ data })).toMatchObject([{ id: 31, currencyFrom: "EUR" }]);
  });
});

describe("the player's account", () => {
  const parser = new UsersDataParser();

  test("balance: the total leaves the bonus out", () => {
    // The total is 10 + 5 = 15, without the bonus of 3. The second resource has no attributes and
    // must add neither a currency to the list nor an entry to `info`.
    const data = [
      resource({ currency: "EUR", available: 10, inPlay: 5, bonus: 3 }),
      { id: "2", type: "any" },
    ];
    expect(parser.parseBalanceData({ data })).toEqual({
      list: ["EUR"],
      info: { EUR: { available: 10, inPlay: 5, bonus: 3, total: 15 } },
    });
  });

  test("details with what comes along; what the operator doesn't know is empty", () => {
    const data = resource({ id: 5, registerStamp: "2023-01-05 09:07:03", displayName: null, city: " " });
    // Built from local parts, as the parser's date is, so the test passes in any time zone. Months
    // count from 0, so 0 is January.
    const registerStamp = new Date(2023, 0, 5, 9, 7, 3);
    expect(parser.parseUserDetailsData({ data })).toMatchObject({
      id: 5,
      registerStamp,
      displayName: "",
      city: "",
    });

    // EUR comes twice in the rakeback, and the later value, 2, is kept. The promotion "spring" has
    // no attributes but must still appear with its id.
    const included = [
      resource({ currency: "EUR", rakebackUnpaid: 1 }, "1", "rakeback-info"),
      resource({ currency: "EUR", rakebackUnpaid: 2 }, "2", "rakeback-info"),
      resource({ currency: "EUR", unpaidProfit: 3, unpaidCasinoProfit: 4 }, "1", "affiliate-profit-unpaid"),
      resource({ name: "Week" }, "8", "promotion"),
      { id: "spring", type: "promotion" },
      resource({ name: "Group" }, "9", "group-activity"),
    ];
    // The total of the unpaid profit isn't sent; it is the sum 3 + 4 = 7.
    expect(parser.parseUserDetailsData({ data, included })).toMatchObject({
      id: 5,
      registerStamp,
      city: "",
      rakebackInfo: { EUR: { rakebackUnpaid: 2 } },
      affiliateProfitUnpaid: { EUR: { unpaidProfit: 3, unpaidCasinoProfit: 4, totalUnpaidProfit: 7 } },
      promotions: [{ name: "Week", id: 8 }, { id: "spring" }],
      groupActivities: [{ name: "Group" }],
    });
  });

  test("referrals: an invitation's id is a number, a payout's stays text", () => {
    const meta = { pageCount: 2 };
    // The date of zeros means that there is none, and it becomes null just like
    // `referralRegisteredDate`, which isn't sent.
    const invitation = resource({ status: "1", inviteCreatedDate: "0000-00-00 00:00:00" }, "31");
    expect(parser.parseInvitationsData({ data: [invitation], meta })).toMatchObject({
      list: [{ id: 31, status: 1, inviteCreatedDate: null, referralRegisteredDate: null }],
      pageInfo: meta,
    });
    // The same id "31" as in the invitation, so the two expectations differ only by how each
    // parser treats it.
    const payout = resource({ stamp: "2023-01-05 00:00:00" }, "31");
    expect(parser.parseReferralData({ data: [payout], meta })).toMatchObject({
      list: [{ id: "31", stamp: new Date(2023, 0, 5) }],
      pageInfo: meta,
    });
    expect(parser.parseInviteInfoData({ data: resource({ campaignId: "4", url: "u" }) })).toMatchObject({
      campaignId: 4,
      url: "u",
    });
  });

  test("verification levels come in their order", () => {
    // Sent as 3, 1, 2, so a parser that kept the server's order would fail.
    const data = resource({ allLevels: [{ order: 3 }, { order: 1 }, { order: 2 }] });
    expect(parser.parseVerificationInfo({ data }).levels.map(({ order }) => order)).toEqual([1, 2, 3]);
  });
});

// Undefined and null must stay apart from a sent "0", since 0 is a real value in all three places.
// What wasn't sent becomes -1 for a member's status, 99 for a reward's state and NaN for an
// amount.
test.each([
  [undefined, -1, 99, Number.NaN],
  [null, -1, 99, Number.NaN],
  ["0", 0, 0, 0],
])("%j is the member status %d, and a reward's state %d and amount %d", (sent, status, state, amount) => {
  // The function is picked by the type and gets a copy of the record.
  const read = (type: string, record: object) =>
    new PromotionsDataParser().getParseAttributesFunctionByType(type)({ ...record });
  expect(read("promotion-member-state", { status: sent })).toMatchObject({ status });
  const member = read("promotion-reward-member-money", { state: sent, value: sent });
  // `toMatchObject` and `toEqual` take NaN as equal to NaN, so the rows with a missing amount can
  // be compared directly.
  expect(member).toMatchObject({ state, value: amount });
  const included = [resource({ currency: "EUR", rakebackUnpaid: sent }, "1", "rakeback-info")];
  const { rakebackInfo } = new UsersDataParser().parseUserDetailsData({ data: resource({}), included });
  expect(rakebackInfo).toEqual({ EUR: { rakebackUnpaid: amount } });
});

test("levels and lobby options", () => {
  const levels = new LevelsDataParser().parseLevels({ data: [resource({ level: "Captain" }, "3")] });
  expect(levels).toMatchObject([{ id: 3, level: "Captain" }]);
  // `toEqual` also shows that the resource's id doesn't slip in among the options.
  expect(
    new LobbyDataParser().parseLobbyOptionsData({ data: resource({ userActivationType: "phone" }) }),
  ).toEqual({
    customOptions: {},
    userActivationType: "phone",
  });
});

describe("casino", () => {
  const parser = new CasinoDataParser();

  // The row with "0" matters most: as a non-empty string it is truthy in JavaScript, so a plain
  // truth test would hide the category.
  test.each([
    ["1", true],
    [1, true],
    ["0", false],
    [true, true],
    [undefined, false],
  ])("a category sent with isHidden %o", (isHidden, expected) => {
    const data = [resource({ alias: "slots", isHidden, isActive: 1 })];
    expect(parser.parseCategoryListData({ data })).toEqual([
      expect.objectContaining({ key: "slots", isHidden: expected, isActive: true, isSystem: false }),
    ]);
  });

  test("of two providers with one code the later is kept", () => {
    // The list keeps both entries, so its length is not the number of distinct providers; `info`
    // has one entry per code.
    const data = [resource({ code: "a", name: "one" }), resource({ code: "a", name: "two" })];
    expect(parser.parseProvidersListData({ data })).toEqual({
      list: ["a", "a"],
      info: { a: { code: "a", name: "two", isHidden: false } },
    });
  });
});

test("banner places hold their own images, in their order", () => {
  // The order here, 1 then 2, is the reverse of the one in which the place names its images, so
  // the test shows which of them decides.
  const images = [
    resource({ videoMuted: false, duration: "15" }, "1", "banner-image"),
    resource({ duration: "long" }, "2", "banner-image"),
  ];
  // No image "9" is included, so it has to be skipped without leaving a gap.
  const related = ["2", "9", "1"].map((id) => ({ id, type: "banner-image" }));
  const place = {
    ...resource({ code: "top", nav: 1 }, "5"),
    relationships: { bannerImages: { data: related } },
  };
  const namesake = resource({ code: "top" }, "6");

  const places = new BannersDataParser().parseBannerPlaceInfoData({
    data: [place, namesake],
    included: images,
  });

  expect(places.list).toEqual(["5", "6"]);
  // Both places have the code "top". By code only the later one can be found, by id both can.
  expect(places.map.top).toBe(places.byId[6]);
  // "15" becomes 15, while "long" is no number and becomes null. An image is muted unless the
  // server says otherwise.
  expect(places.byId[5]).toMatchObject({
    nav: true,
    autoplay: false,
    bannerImages: [
      { id: "2", duration: null, videoMuted: true, resourceType: "image" },
      { id: "1", duration: 15, videoMuted: false },
    ],
  });
});

test("an upload tells whether the picture still has to be approved", () => {
  const data = [resource({ url: "u" }, "31")];
  const state = { hasNotApprovedAvatar: true, uploadLimit: 5, remainingUploadLimit: 4 };
  const parser = new AvatarsDataParser();
  // Without the included state there is no `status`, so a caller can't take the missing news for
  // an approval.
  expect(parser.parseUploadMyAvatarData({ data })).toEqual({ url: "u" });
  expect(
    parser.parseUploadMyAvatarData({ data, included: [resource(state, "1", "user-avatars-state")] }),
  ).toEqual({
    url: "u",
    status: { hasNotApproved: true, uploadLimit: 5, remainingUploadLimit: 4 },
  });
  // The same resource yields the number 31 in the player's list and the text "31" for a generated
  // avatar.
  expect(parser.parseMyAvatarsData({ data })).toMatchObject([{ url: "u", id: 31 }]);
  expect(parser.parseGenerateAvatarData({ data })).toMatchObject({ url: "u", id: "31" });
});
