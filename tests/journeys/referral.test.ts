/*
 * Follows a player through the referral widget: getting a link, sharing it, inviting friends, and
 * reading the lists of invitations and payouts. The tests look at both ends, at the table's cells
 * and at the newest request, because filtering, sorting and paging are asked of the server. Polls
 * bridge the time between a click and its request. Faults are set before the step that asks for
 * the data, and held answers are released later to check that a late one does no harm.
 */
import { expect, test } from "vitest";
import { useJourney } from "./support/journey";
import { findBarriers, findRawTexts, findTooWide } from "./support/looks";

const journey = useJourney();
const widgetType = "referral";
const INVITATIONS = "GET users/me/referral-programs/invitations";
const PAYOUTS = "GET v2/money/transactions";

const rows = () => journey.page.locator(".Table__body_row");
/**
 * Reads the cells that are there now, without waiting, so a check that follows a change has to
 * poll it.
 */
const column = (key: string) => journey.page.locator(`.Table__body_item.${key}`).allInnerTexts();
const poll = <Value>(read: () => Value) => expect.poll(read);
const sortBy = (name: string) => journey.page.getByRole("columnheader", { name }).click();

/**
 * Unpacks the filter, which travels as JSON in one query parameter, and lays it beside page and
 * sort. Before the first call both are undefined and there are no filters, so polling may start
 * early.
 */
function lastQuery(call: string) {
  const { query = {} } = journey.api.callsOf(call).at(-1) ?? {};
  return { page: query.page, sort: query.sort, ...JSON.parse(query.filter ?? "{}") };
}

async function choose(select: string, option: string) {
  await journey.page.locator(select).first().click();
  await journey.page.getByRole("option", { name: option }).click();
}

test("a player makes a link, hands it on, invites a friend and finds them on the next tab", async () => {
  await journey.open({ widgetType, frame: "phone", setUp: "Share buttons" });
  await journey.tap("Show my links");
  // While the rows unfold, a slow machine misses a button.
  await journey.settle();
  await journey.tap("Get a link");
  await journey.shows(/campaign=2#welcome/);
  const link = await journey.page.locator(".url").first().innerText();
  await journey.tap("Copy");
  expect((await journey.waitForCommand(/copy-to-clipboard/)).url).toContain(link);
  for (const [button, field] of [
    ["Share on Facebook", "u"],
    ["Share on WhatsApp", "text"],
  ] as const) {
    // The wait for the new page starts before the tap and is awaited after it, so a page that
    // opens at once isn't missed.
    const opening = journey.page.context().waitForEvent("page");
    await journey.tap(button);
    const opened = await opening;
    await opened.waitForLoadState();
    // The link contains a "#". Had it not been encoded, the parameter would end there and differ
    // from the link on the page.
    expect(new URL(opened.url()).searchParams.get(field)).toBe(link);
    expect(await opened.evaluate(() => window.opener)).toBeNull();
    await opened.close();
  }

  await journey.tap("Send invitation");
  await journey.shows("Please fill in “Campaign”.");
  // The message is already on the screen when the language changes, so it has to be translated in
  // place and not just the next time it appears.
  await journey.changeLocale("de");
  await journey.shows(/„Kampagne“/);
  expect(await journey.page.getByText("Please fill in").count()).toBe(0);
  await journey.changeLocale("en");
  await journey.fill("Name", "Greta ");
  await journey.fill("E-mail", "greta");
  await choose(".promoId .Select", "Home game");
  await journey.page.getByLabel("E-mail").press("Enter");
  await journey.shows("Please enter an e-mail address.");
  await journey.screenshot("referral-invite-phone");
  await journey.fill("E-mail", "greta@example.com");
  await journey.loseNextChange();
  await journey.tap("Send invitation");
  await journey.waitForCommand(/We couldn't confirm your request/);
  await journey.tap("Send invitation");
  await journey.waitForCommand(/Your invitation is on its way/);
  const invitations = journey.api.callsOf("POST users/me/referral-programs/2/invitation");
  // The lost request and its repetition are both on record. The name was typed as "Greta " and
  // must arrive without the space.
  expect(invitations.map(({ fields }) => fields.name)).toEqual(["Greta", "Greta"]);

  await journey.tap("Friends");
  await journey.tap("Show filters");
  // The `+` signs pick the filter that comes right after the search field, since the first filter
  // has the same class.
  await choose(".referral-filter + .referral-search + .referral-filter .Select", "Invited on");
  await journey.shows("greta@example.com");
  await journey.settle();
  await journey.screenshot("referral-friends-phone");
  expect(await findBarriers(journey.page)).toEqual([]);
  expect(await findTooWide(journey.page)).toEqual([]);
  // A device may draw letters larger than the page asks for.
  await journey.page.setViewportSize({ width: 360, height: 780 });
  await journey.page.addStyleTag({ content: ".poker-widget, .poker-widget * { --font-m: 21px !important }" });
  const dates = journey.page.locator(".referral-date input");
  // The difference is zero when the text fits its field, and there are two dates to check.
  expect(
    await dates.evaluateAll((inputs) => inputs.map((input) => input.scrollWidth - input.clientWidth)),
  ).toEqual([0, 0]);
});

test("the server filters, sorts and pages the invitations, and filters are kept for their player", async () => {
  const files: string[] = [];
  journey.preparePage = async (page) => {
    // Listening starts before the widget loads, so the later check for "Calendar" covers the first
    // requests too: the calendar's code is fetched only once a date field is opened.
    page.on("request", (request) => files.push(request.url()));
    const session = await page.context().newCDPSession(page);
    await session.send("Emulation.setTimezoneOverride", { timezoneId: "Asia/Tokyo" });
  };
  await journey.open({ widgetType, frame: "tablet", setUp: "Friends first" });
  // Midnight in Tokyo, nine hours ahead, is 15:00 of the day before in UTC. Both ends of the range
  // are sent that way.
  const tokyoMidnight = expect.stringMatching(/ 15:00:00$/);
  expect(lastQuery(INVITATIONS)).toEqual({
    page: "1",
    sort: "inviteCreatedDate",
    status: [0, 1, 2],
    inviteCreatedDate: [">=", "<="].map((operator) => ({ operator, value: tokyoMidnight })),
  });
  await journey.tap("Next page");
  await poll(() => lastQuery(INVITATIONS).page).toBe("2");
  await sortBy("Status");
  // Sorting goes back to the first page, though the second was open.
  await poll(() => lastQuery(INVITATIONS)).toMatchObject({ page: "1", sort: "pended" });
  const resent = journey.api.faults.hold({ call: "POST users/me/referral-programs/invitations/*", times: 2 });
  // Two rows are clicked twice each while the answers are held, and two alerts are expected: one
  // for each invitation, not one for each click.
  for (const button of (await journey.page.getByRole("button", { name: "Resend" }).all()).slice(0, 2))
    await journey.clickTwice(button);
  resent.release();
  const alerts = () => journey.commands().filter((url) => url.includes("The invitation was sent again"));
  await poll(alerts).toHaveLength(2);

  // The answer for "Declined" is held until "Registered" and the search text are in place.
  // Arriving last or not, it must not replace the newer list.
  const declined = journey.api.faults.hold({ call: INVITATIONS });
  await choose(".referral-filter .Select", "Declined");
  await choose(".referral-filter .Select", "Registered");
  await journey.page.getByPlaceholder("Search by e-mail").fill("rui.");
  declined.release();
  // Names and statuses of all rows go into one set, so two entries mean that every row shows the
  // same friend and the same status.
  await poll(async () => [...new Set([...(await column("name")), ...(await column("status"))])]).toEqual([
    "Rui Sampaio",
    "Registered",
  ]);

  const asked = journey.api.callsOf(INVITATIONS).length;
  await journey.send("update-user-details");
  await poll(() => journey.api.callsOf(INVITATIONS).length).toBeGreaterThan(asked);
  expect(lastQuery(INVITATIONS).email).toEqual({ operator: "LIKE", value: "rui." });
  expect(await journey.page.getByPlaceholder("Search by e-mail").inputValue()).toBe("rui.");

  expect(files.filter((url) => url.includes("Calendar"))).toEqual([]);
  await journey.page.getByPlaceholder("From").click();
  await journey.page.locator(".react-datepicker__day--today").waitFor();
  await journey.screenshot("referral-calendar");
  await journey.page.locator(".react-datepicker__day--today").click();
  await journey.shows("Nothing found");
  const { inviteCreatedDate } = lastQuery(INVITATIONS);

  await journey.page.reload();
  await poll(() => rows().or(journey.page.getByText("Nothing found")).count()).toBeGreaterThan(0);
  // Status and dates outlast the reload. The search text and the sorting by status don't, as the
  // query has no `email` and its first sort again.
  expect(lastQuery(INVITATIONS)).toEqual({
    page: "1",
    sort: "inviteCreatedDate",
    status: [1],
    inviteCreatedDate,
  });
  await journey.changePlayer("OttoFolds");
  await poll(() => lastQuery(INVITATIONS).status).toEqual([0, 1, 2]);
  await poll(() => rows().count()).toBe(10);

  // 15:30 in UTC is half past midnight of the next day in Tokyo, so July 26 is shown as July 27,
  // 12:30.
  const payout = { currency: "EUR", value: 150, type: 2002, stamp: "2024-07-26 15:30:00" };
  const body = { data: [{ type: "money-transaction", id: "1", attributes: payout }] };
  journey.api.faults.add({ call: PAYOUTS, status: 200, body });
  await journey.tap("Payouts");
  await journey.shows(/Jul 27, 2024, 12:30/);
});

test("payouts come in their own currencies, also as a skin's first tab and after a failure", async () => {
  journey.api.faults.add({ call: PAYOUTS, failure: "http-error" });
  await journey.openWidget({ widgetType, frame: "tablet", setUp: "Payouts first" });
  await journey.shows("The list couldn't be loaded.");
  await journey.tap("Refresh");
  await journey.waitUntilUsable();
  expect(JSON.parse(journey.api.callsOf(PAYOUTS)[0]!.query.filter!).moneyType).toContain(82);
  expect(await column("amount")).toEqual(expect.arrayContaining(["€1.50", "£10.85"]));
  await sortBy("Currency");
  // The first page holds nothing but EUR and GBP turns up on the next, which shows that the whole
  // list is sorted and not just the page in view.
  await poll(async () => new Set(await column("money-type"))).toEqual(new Set(["EUR"]));
  await journey.tap("Next page");
  await poll(() => column("money-type")).toContain("GBP");
  expect(await findRawTexts(journey.page)).toEqual([]);

  const week = lastQuery(PAYOUTS).stamp;
  const start = journey.page.getByPlaceholder("From");
  await start.click();
  await journey.page.locator(".react-datepicker__day--today").click();
  await poll(() => lastQuery(PAYOUTS).page).toBe("1");
  const [from, to] = lastQuery(PAYOUTS).stamp;
  // Choosing today moves the start of the range and leaves its end alone.
  expect([from.value > week[0].value, to]).toEqual([true, week[1]]);
  const today = await start.inputValue();
  await start.clear();
  await journey.page.getByPlaceholder("To", { exact: true }).focus();
  // Leaving the emptied field brings the last date back, so the range never loses its start this
  // way.
  await poll(() => start.inputValue()).toBe(today);
  await journey.page.keyboard.press("Escape");

  await journey.changePlayer("newcomer77");
  await journey.page.getByRole("link").click();
  await journey.waitForCommand(/open-link.*pages\/referrals/);
});

test("a slow answer that belongs to the former player is never shown", async () => {
  await journey.open({ widgetType, frame: "tablet", setUp: "Friends first" });
  const late = { type: "invitation", id: "1", attributes: { name: "Mira's friend", status: 0 } };
  const formerList = journey.api.faults.hold({ call: INVITATIONS, status: 200, body: { data: [late] } });
  await sortBy("Status");
  await poll(() => lastQuery(INVITATIONS).sort).toBe("pended");
  await journey.changePlayer("OttoFolds");
  // The new player's own request must have gone out before the old answer is released, or the test
  // wouldn't have the two in the order it is about.
  await poll(() => lastQuery(INVITATIONS).sort).toBe("inviteCreatedDate");
  formerList.release();
  await journey.settle();
  await poll(() => rows().count()).toBe(10);
  expect(await column("name")).not.toContain("Mira's friend");
});

test.each([
  ["a guest", null],
  ["another player", "river_mira"],
])("a player whose token comes well after their id finds nothing of %s", async (_, player) => {
  const { id, token } = journey.api.operator.findPlayer("OttoFolds")!;
  await journey.open({ widgetType, frame: "tablet", setUp: "Friends first", player });
  await journey.send("change-player-id", { playerId: id });
  // Gives the widget time to act on the new id while it still has the former token, or none.
  await journey.settle();
  const asked = journey.api.callsOf(INVITATIONS).length;
  await journey.send("change-auth", { auth: token });
  await poll(() => journey.api.callsOf(INVITATIONS).length).toBeGreaterThan(asked);
  await journey.settle();
  await choose(".referral-filter .Select", "Declined");
  // The filter must be stored under the id of the player who has come, not under the former one's.
  expect(await journey.page.evaluate(() => Object.keys(localStorage))).toContain(
    `${id}.WReferralInvitedPlayersFilterValue`,
  );
});

test("an invitation can be written as soon as a campaign has a link, which the player may have to get first", async () => {
  const data = [{ type: "referral-campaign", id: "2", attributes: { name: "Home game" } }];
  // The campaign comes without a link, which is why the form for invitations is missing until the
  // player gets one.
  journey.api.faults.add({ call: "GET users/me/referral-programs/campaigns", body: { data } });
  await journey.openWidget({ widgetType });
  await journey.shows("Get a link");
  expect(await journey.page.getByLabel("E-mail").count()).toBe(0);
  await journey.tap("Get a link");
  await choose(".promoId .Select", "Home game");
});

test("campaigns that fail can be loaded again, and nobody reads that they have none", async () => {
  const campaigns = journey.api.faults.hold({
    call: "GET users/me/referral-programs/campaigns",
    failure: "http-error",
  });
  await journey.openWidget({ widgetType });
  // The options have to be answered first, so that the failure of the campaigns meets a widget
  // that waits for nothing else.
  await expect.poll(() => journey.api.callsOf("GET lobby/options")[0]?.answer).toBeDefined();
  campaigns.release();
  await journey.shows("Your campaigns couldn't be loaded.");
  await journey.tap("Refresh");
  await journey.shows(/code=river_mira-1/);
  const { id, token } = journey.api.operator.findPlayer("OttoFolds")!;
  await journey.send("change-player-id", { playerId: id });
  await journey.settle();
  await journey.send("change-auth", { auth: token });
  await journey.shows(/code=OttoFolds-1/);
});

test("without the operator's options, campaigns serve all the same, and who has none can try again", async () => {
  // With nine failures in store, the options stay out of reach through both openings, until the
  // faults are cleared before "Refresh".
  const options = { call: "GET lobby/options", failure: "http-error", times: 9 } as const;
  journey.api.faults.add(options);
  await journey.openWidget({ widgetType });
  await journey.shows(/code=river_mira-1/);
  const customOptions = { referralCampaignAccessUrl: "www.example.com/refer" };
  await journey.openWidget({ widgetType, setUp: "No campaigns", operator: { customOptions } });
  await journey.shows("This page couldn't be loaded.");
  journey.api.faults.clear();
  await journey.tap("Refresh");
  await journey.page.getByRole("link").click();
  // The option was given without a scheme, and the command is expected with https. The dots in the
  // pattern match any character, slashes included.
  await journey.waitForCommand(/open-link.*https:..www.example.com.refer/);
});
