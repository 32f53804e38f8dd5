/*
 * Runs the whole referral widget against a service that records calls and answers when a test says
 * so. `openReferral` builds the widget, signs a player in and answers the campaigns, and returns
 * the helpers that tests use to send notifications, settle calls and read the model. Time is
 * faked, so pauses and days pass by command. Many tests depend on the order of sending and
 * answering, since a list holds back its newest change while a call is out.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { BaseController } from "#framework/BaseController";
import { TAP_TIME } from "#framework/requests/GuardedChanges";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import { Store } from "#services/storage/Store";
import { createWidget } from "#shell/testing";
import { UsersDataParser } from "#web-api/UsersDataParser";
import Initializer from "./index";
import type { WidgetReferralModel } from "./models";
import type { WidgetReferralController } from "./screenController";
import { toShareAddress } from "./share";

/**
 * Names are joined with "--": the widget's type, then the key of the entry, here 0, then the name
 * of the controller, model or notification.
 */
const TYPE = "PokerWidgets--referral";
const ENTRY = `${TYPE}--0`;
/**
 * Stands in for the browser's storage. It is shared by the tests of this module, so it must be
 * emptied before each one.
 */
const stored = new Map<string, string>();

beforeEach(() => {
  stored.clear();
  // Noon on 20 May 2024, local time, as months count from 0. The dates expected below are worked
  // out from this day.
  vi.useFakeTimers({ now: new Date(2024, 4, 20, 12) });
  vi.stubGlobal("localStorage", {
    // The browser's storage gives null for a missing key, where a `Map` gives undefined.
    getItem: (key: string) => stored.get(key) ?? null,
    setItem: stored.set.bind(stored),
  });
});

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

/**
 * A reply in the shape of JSON:API, with a single record. Tests that need no particular content
 * pass an empty object.
 */
const replyOf = (attributes: object) => ({ data: [{ id: "1", type: "record", attributes }] });
/**
 * The one text serves as address and as code, so a test can tell whose campaigns are shown.
 */
const campaigns = (url: string) => replyOf({ name: "Friends", url, referralCode: url });
/**
 * The pointer names the field as the server spells it: "promo-id" has to reach the form as
 * `promoId`.
 */
const refusalAt = (field: string) => ({
  errors: [{ detail: "No", source: { pointer: `data/attributes/${field}` } }],
});

/** An open widget whose campaigns have come. */
async function openReferral() {
  // Calls stay in the order in which they were made, and aren't removed once answered.
  const calls: {
    operation: string;
    query: { page: number; sort: string; filter: string };
    end(reply: object): void;
  }[] = [];
  const userWebService = new Proxy(
    {},
    {
      // Whatever method is asked for exists and notes its own name as the operation. So one object
      // can serve as both the user and the money service.
      get: (_, operation: string) => (query: never) =>
        new Promise((resolve, reject) =>
          calls.push({
            operation,
            query,
            // An `Error` makes the call fail; anything else is its reply, also one that holds
            // errors.
            end: (reply) => (reply instanceof Error ? reject : resolve)(reply),
          }),
        ),
    },
  );
  const widget = createWidget(Initializer, [], { userWebService, moneyWebService: userWebService });
  const { facade, client } = widget;
  // Dates pass through unconverted and are written with `String`, so a test can compare a filter's
  // value with `String(new Date(...))`.
  facade.registerParam("dataFormatter", {
    convertLocalToUTCDate: (date: Date) => date,
    convertToServerTemplate: String,
  });
  facade.registerParam("store", new Store());
  facade.registerParam("usersDataParser", new UsersDataParser());
  // Returns undefined until a test gives it a list, which leaves the currencies as not yet come.
  const getCurrencyList = vi.fn();
  facade.registerModel("PokerWidgets--POKER_WIDGET_CURRENCIES_MODEL", { getCurrencyList } as never);
  // The 82 turns up again as the `moneyType` of the payouts' filter.
  const computeClientMoneyTypes = () => ({ clientMoneyTypeList: [82] });
  facade.registerController(
    "PokerWidgets--POKER_WIDGET_CLIENT_CONTROLLER",
    Object.assign(new BaseController(), { computeClientMoneyTypes }),
  );
  // Player 7 is signed in before the entry is created, so the widget starts with a token and with
  // details.
  client.update({ auth: "token", lobbyOptions: { customOptions: {} }, userDetails: { id: 7 } as never });
  const initializer = facade.getController(
    `${TYPE}--${ControllerType.WIDGET_REFERRAL_INITIALIZER}`,
  ) as Initializer;
  initializer.createWidgetEntry({ widgetKey: "0" } as never);

  // Addresses this one entry, whereas `notify` is for what comes from outside it.
  const send = (notice: string, body?: unknown) => facade.sendNotification(`${ENTRY}--${notice}`, body);
  const sent = (name: string) => calls.filter(({ operation }) => operation === name);
  const referral = {
    ...widget,
    getCurrencyList,
    send,
    sent,
    close: () => initializer.destroyWidgetEntry({ widgetKey: "0" } as never),
    fields: () =>
      (facade.getModel(`${ENTRY}--${ModelType.WIDGET_REFERRAL_MODEL}`) as unknown as WidgetReferralModel)
        .fields,
    goTo: (tab: string) => send(NotificationType.W_REFERRAL_CHANGE_TAB, tab),
    // The filter travels as JSON text inside the query, so it is parsed before it is compared.
    lastFilter: () => JSON.parse(sent("getInvitedPlayers").at(-1)!.query.filter),
    // Settles the newest call of that name unless an index is given; the index counts answered
    // calls too. Advancing by 0 lets the promises' callbacks run without moving the clock.
    async answer(name: string, reply: object, index = -1) {
      sent(name).at(index)!.end(reply);
      await vi.advanceTimersByTimeAsync(0);
    },
    /** By Enter, or by the host's button. */
    invite() {
      // Fills in the form first, so a test can call this on any tab and then look whether
      // something was sent.
      for (const [key, value] of Object.entries({ name: "Greta", email: "greta@example.com", promoId: 1 }))
        send(NotificationType.W_REFERRAL_INVITE_FORM_CHANGE_VALUE, { key, value });
      widget.notify(`referral--${NotificationType.WA_OK}`);
    },
    // With a new player the change of id, here to 8, is announced before the reset. The reset then
    // comes before the new start, and both get the same description of the change.
    changeState(playerIdChanged: boolean) {
      const root = facade.getController(
        `${ENTRY}--${ControllerType.WIDGET_REFERRAL_CONTROLLER}`,
      ) as WidgetReferralController;
      if (playerIdChanged) widget.notify(NotificationType.POKER_WIDGET_PLAYER_ID_CHANGED, 8);
      const change = { authChanged: true, playerIdChanged };
      root.resetWidget(change);
      root.initWidget(change);
    },
  };
  // Mounting sets off the request for the campaigns, which is answered here. So each test begins
  // with one such call already counted.
  send(NotificationType.WIDGET_ROOT_MOUNTED);
  await referral.answer("getReferralCampaigns", campaigns("mine"));
  return referral;
}

test("link and title reach a share service whole, whatever they hold", () => {
  const values = { url: "https://poker.example/?a=1&b={title}#top", title: "Bets & $& pots" };
  // The address contains "{title}" and the title "$&". Replacing one placeholder after the other
  // would fill in the first, and a plain string replacement would expand the second. The unknown
  // "{x}" stays as it is.
  const { searchParams } = new URL(toShareAddress("https://share.example/?u={url}&t={title}&x={x}", values));
  expect(Object.fromEntries(searchParams)).toEqual({ u: values.url, t: values.title, x: "{x}" });
});

// Each row gives a name, the reply, the errors expected at the fields and the messages expected
// outside them. A lost call has a text of its own, because it leaves open whether the invitation
// went out.
test.each([
  ["an error of a field", refusalAt("promo-id"), { promoId: "No" }, []],
  [
    "an error of no field",
    { errors: [{ title: "Stop", detail: "No", source: {} }] },
    {},
    [{ title: "Stop", text: "No" }],
  ],
  ["an error of an unknown field", refusalAt("age"), {}, [{ text: "No" }]],
  ["an empty reply", {}, {}, [{ text: "w-ref-invite-request-failed" }]],
  ["a no without errors", replyOf({ success: false }), {}, [{ text: "w-ref-invite-request-failed" }]],
  ["a lost call", new Error("lost"), {}, [{ text: "pw-change-unconfirmed" }]],
])(
  "an invitation goes out once, and %s is told while the form stays filled",
  async (_, reply, ofFields, messages) => {
    const { invite, answer, sent, fields, shownErrors } = await openReferral();
    invite();
    // The second confirmation comes while the first call is out, and must not make another.
    invite();
    await answer("sendInviteForm", reply);
    expect(sent("sendInviteForm")).toHaveLength(1);
    expect(fields().inviteFormErrors).toEqual(ofFields);
    expect(shownErrors).toEqual(messages);
    expect(fields().inviteFormParameters?.name?.value).toBe("Greta");
  },
);

test("what confirms another tab doesn't send an invitation that was only filled in", async () => {
  const { invite, goTo, sent } = await openReferral();
  goTo("invited-players");
  // The fields are filled in here as well, so it is the open tab that keeps the invitation back.
  invite();
  expect(sent("sendInviteForm")).toEqual([]);
});

// The first round succeeds and the second is refused at the email. Since the tab has started again
// by then, the refusal is told as a message and not placed at the field.
test("the outcome of an invitation is told although its tab was started again", async () => {
  const { invite, goTo, answer, listen, fields, shownErrors } = await openReferral();
  const alerts = listen(NotificationType.POKER_WIDGET_SHOW_ALERT);
  for (const reply of [replyOf({}), refusalAt("email")]) {
    invite();
    goTo("invite-players");
    await answer("getReferralCampaigns", campaigns("mine"));
    await answer("sendInviteForm", reply);
    await vi.advanceTimersByTimeAsync(TAP_TIME);
  }
  expect(alerts).toEqual([{ text: "w-ref-invite-request-success" }]);
  expect(shownErrors).toEqual([{ text: "No" }]);
  expect(fields().inviteFormErrors).toEqual({});
});

// Each row gives the time that passes before the check, whether the invitation still counts as
// out, and the errors shown by then. Past the minute it is reported as unconfirmed, yet a late
// success is still announced.
test.each([
  ["at once", 0, true, []],
  ["after its minute", 60_000 + TAP_TIME, false, [{ text: "pw-change-unconfirmed" }]],
])("an invitation that is answered %s leaves the next one filled in", async (_, time, isOut, errors) => {
  const { invite, send, answer, listen, fields, shownErrors } = await openReferral();
  const alerts = listen(NotificationType.POKER_WIDGET_SHOW_ALERT);
  invite();
  await vi.advanceTimersByTimeAsync(time);
  expect([fields().inviteFormRequested, shownErrors]).toEqual([isOut, errors]);
  // The next name is typed before the reply comes, so a success that cleared the form would lose
  // "Otto".
  send(NotificationType.W_REFERRAL_INVITE_FORM_CHANGE_VALUE, { key: "name", value: "Otto" });
  await answer("sendInviteForm", replyOf({}));
  expect(alerts).toEqual([{ text: "w-ref-invite-request-success" }]);
  expect(fields().inviteFormParameters?.name?.value).toBe("Otto");
});

test("a new token keeps what is shown; of a former player nothing stays or arrives", async () => {
  const { invite, goTo, answer, changeState, fields, shownErrors, sent } = await openReferral();
  invite();
  goTo("invited-players");
  changeState(false);
  // A token alone has changed: the campaigns stay on show and the invitation is still out.
  expect(fields()).toMatchObject({ referralCampaigns: [{ url: "mine" }], inviteFormRequested: true });
  await answer("getReferralCampaigns", campaigns("mine"));
  expect(fields().inviteFormParameters?.name?.value).toBe("Greta");
  expect(sent("sendInviteForm")).toHaveLength(1);

  changeState(true);
  // Both calls were made for the former player, one by opening the tab and one after the new
  // token. Their late replies must not fill the new player's list.
  for (const index of [0, 1]) await answer("getInvitedPlayers", replyOf({ name: "Greta" }), index);
  // The former player's invitation fails too, and the new one must hear nothing of it.
  await answer("sendInviteForm", new Error("lost"));
  expect(fields()).toMatchObject({ referralCampaigns: null, inviteFormParameters: null, invitedPlayers: [] });
  expect(shownErrors).toEqual([]);
  await answer("getReferralCampaigns", campaigns("theirs"));
  // Now the newest call is the new player's own: a settled promise ignores a second answer, so
  // "Otto" can't come through the earlier ones.
  await answer("getInvitedPlayers", replyOf({ name: "Otto" }));
  expect(fields()).toMatchObject({
    referralCampaigns: [{ url: "theirs" }],
    invitedPlayers: [{ name: "Otto" }],
  });
});

// Two taps fall while the first call is out, and just the result of the second, "-pended", is sent
// after it. The order of the first tap never reaches the server. The third tap waits in the same
// way and ends at "inviteCreatedDate" again.
test("of quick changes the newest goes out next, and a third tap on a column brings back the usual order", async () => {
  const { goTo, send, answer, sent } = await openReferral();
  const toggle = () => send(NotificationType.W_REFERRAL_INVITED_PLAYERS_PAGE_TOGGLE_SORT, "status");
  goTo("invited-players");
  toggle();
  toggle();
  await answer("getInvitedPlayers", replyOf({}));
  toggle();
  await answer("getInvitedPlayers", replyOf({}));
  expect(sent("getInvitedPlayers").map(({ query }) => query.sort)).toEqual([
    "inviteCreatedDate",
    "-pended",
    "inviteCreatedDate",
  ]);
});

// Status 0 would vanish in a test for truth. With the start cleared, the "<=" condition is the
// only one left on the date. Opening the tab again keeps the status but puts the start back to 13
// May, seven days before today.
test("the status 0 is kept; a cleared date leaves its end open, and comes back as the usual one", async () => {
  const { goTo, send, answer, lastFilter, fields } = await openReferral();
  goTo("invited-players");
  send(NotificationType.W_REFERRAL_INVITED_PLAYERS_PAGE_CHANGE_FILTER, 0);
  send(NotificationType.W_REFERRAL_INVITED_PLAYERS_PAGE_CHANGE_DATE_START, null);
  await answer("getInvitedPlayers", replyOf({}));
  expect(lastFilter()).toMatchObject({ status: [0], inviteCreatedDate: [{ operator: "<=" }] });
  goTo("invited-players");
  expect(fields()).toMatchObject({
    invitedPlayersFilterValue: 0,
    invitedPlayersDateStartValue: new Date(2024, 4, 13),
  });
});

test("a list goes up to today, also on the day after it was opened, unless the player has chosen its end", async () => {
  const { goTo, send, answer, lastFilter } = await openReferral();
  const showPage = async () => {
    send(NotificationType.W_REFERRAL_INVITED_PLAYERS_PAGE_CHANGE_ACTIVE_PAGE, 1);
    await answer("getInvitedPlayers", replyOf({}));
    // The start is the first condition and the end the second. The end's value is the midnight
    // after the last day: for 20 May it is 21 May.
    return lastFilter().inviteCreatedDate[1].value;
  };
  goTo("invited-players");
  await answer("getInvitedPlayers", replyOf({}));
  expect(await showPage()).toBe(String(new Date(2024, 4, 21)));
  // Five minutes into the next day the same list must reach one day further, without being opened
  // again.
  vi.setSystemTime(new Date(2024, 4, 21, 0, 5));
  expect(await showPage()).toBe(String(new Date(2024, 4, 22)));
  send(NotificationType.W_REFERRAL_INVITED_PLAYERS_PAGE_CHANGE_DATE_END, new Date(2024, 4, 20));
  await answer("getInvitedPlayers", replyOf({}));
  // Two days later a chosen end of 20 May still gives 21 May.
  vi.setSystemTime(new Date(2024, 4, 23));
  expect(await showPage()).toBe(String(new Date(2024, 4, 21)));
});

test("the search waits for a pause in the typing, stays when fresh details come, and ends with the widget", async () => {
  const { goTo, send, answer, sent, lastFilter, loadDetails, close } = await openReferral();
  const type = async (text: string, pause: number) => {
    send(NotificationType.W_REFERRAL_INVITED_PLAYERS_PAGE_CHANGE_SEARCH, text);
    await vi.advanceTimersByTimeAsync(pause);
  };
  goTo("invited-players");
  await answer("getInvitedPlayers", replyOf({}));
  await type("g", 900);
  await type("gr", 1000);
  // The first load and one search: "g" had 900 ms and was replaced by "gr", which had its full
  // pause.
  expect(sent("getInvitedPlayers")).toHaveLength(2);
  send(NotificationType.W_REFERRAL_INVITED_PLAYERS_PAGE_CHANGE_ACTIVE_PAGE, 2);
  // The first answer ends the search and lets the waiting request for page 2 go out; the second
  // answers that one.
  for (let page = 0; page < 2; page++) await answer("getInvitedPlayers", replyOf({}));
  // The details are those of the same player, so neither the page nor the search text may be
  // reset.
  loadDetails({ id: 7 });
  expect(sent("getInvitedPlayers").at(-1)!.query.page).toBe(2);
  expect(lastFilter().email).toEqual({ operator: "LIKE", value: "gr" });
  await answer("getInvitedPlayers", replyOf({}));
  await type("gre", 500);
  // Closing comes 500 ms into the pause after "gre". A timer left behind would search for a widget
  // that is gone.
  close();
  expect(vi.getTimerCount()).toBe(0);
});

test("a guest's tabs ask for nothing", async () => {
  const { client, goTo, listen, sent } = await openReferral();
  // Listening begins before the change to a guest, so a request set off by the change itself would
  // be noticed too.
  const asked = [NotificationType.WA_GET_USER_DETAILS_REQUEST, NotificationType.WA_GET_CURRENCIES].map(
    (notice) => listen(notice),
  );
  client.update({ auth: "", guest: true, userDetails: null });
  for (const tab of ["invited-players", "payouts", "invite-players"]) goTo(tab);
  expect(asked).toEqual([[], []]);
  // The one call is from the opening in `openReferral`, before the player became a guest.
  expect(sent("getReferralCampaigns")).toHaveLength(1);
});

test("a refused resend is told; a list shows the failure of what it waits for, and reports its load time once", async () => {
  const { goTo, send, notify, answer, listen, fields, shownErrors, loadDetails } = await openReferral();
  const timings = listen(NotificationType.PW_ANALYTIC_SEND_TIMING);
  goTo("invited-players");
  loadDetails({ id: 7 });
  // `toMatchObject` also compares the length of an array, so a second report would fail here.
  expect(timings).toMatchObject([{ timing_description: "referral:invited-players" }]);
  send(NotificationType.W_RESEND_INVITE_CODE_REQUEST, 1);
  await answer("getResendInviteCode", refusalAt("id"));
  goTo("payouts");
  notify(NotificationType.WA_GET_CURRENCIES_FAILED);
  // The payouts ignore a cleared date, so no page is asked for and the active page stays 0. The
  // failed currencies show in the list's own flag and add no message; the one error is the
  // resend's.
  send(NotificationType.W_REFERRAL_PAYOUTS_PAGE_CHANGE_DATE_END, null);
  expect(fields()).toMatchObject({ payoutsFailed: true, payoutsActivePage: 0 });
  expect(shownErrors).toEqual([{ title: "w-error-referral-invited-players", text: "No" }]);
});

test("payouts begin when the currencies come, and keep their page when exchange rates do", async () => {
  const { goTo, send, notify, answer, sent, fields, getCurrencyList } = await openReferral();
  goTo("payouts");
  // The details are there but the currencies aren't, and the list needs both.
  expect(sent("getHistory")).toEqual([]);
  // An empty list counts as having come; undefined doesn't.
  getCurrencyList.mockReturnValue([]);
  notify(NotificationType.WA_GET_CURRENCIES_SUCCESS);
  send(NotificationType.W_REFERRAL_PAYOUTS_PAGE_TOGGLE_SORT, "amount");
  send(NotificationType.W_REFERRAL_PAYOUTS_PAGE_CHANGE_ACTIVE_PAGE, 2);
  // Exchange rates change while the first call is out and page 2 is waiting. Taken for newly come
  // currencies, they would begin the list again.
  notify(NotificationType.WA_CURRENCIES_CHANGED);
  await answer("getHistory", replyOf({}));
  // Exactly two calls: the sort and the page, changed one after the other, go out together in the
  // second. The filter is matched as text, so `type` must stand right before `moneyType` in it.
  expect(sent("getHistory").map(({ query }) => query)).toMatchObject([
    { page: 1, sort: "-stamp", filter: expect.stringContaining('"type":[2002,1400,2008],"moneyType":[82]') },
    { page: 2, sort: "value" },
  ]);
  expect(fields().payoutsActivePage).toBe(2);
});
