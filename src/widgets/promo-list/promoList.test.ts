/*
 * Tests the filter by itself and then the whole widget without its views, against stubbed calls.
 * The widget tests follow one pattern: open the widget, answer its first list, send the
 * notifications that the view would send, and look at the calls, the errors and the screen model.
 * Time is faked, so timeouts and the rest after a join pass only when a test advances the clock.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import * as PromoStatus from "#registry/codes/PromoStatus";
import * as Member from "#registry/codes/PromotionMemberStatus";
import type { ConfirmRequest, PromptRequest } from "#registry/notices";
import { openPromoWidget } from "#shell/promotions/testing";
import type { Promotion } from "#web-api/promotionRecords";
import { type Filter, filterPromotions } from "./filter";
import { WidgetPromoListInitializer } from "./index";
import { listSettings } from "./models";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const member = (status: number) => ({ promotionMemberState: { status, progress: 0 } });
/**
 * The guest and the search text "other" would each keep a promotion out elsewhere, so a row that
 * shows with these proves that naming it is enough.
 */
const joined = { mode: "joined-promotions", searchText: "other", guest: true };

// Each row gives the promotion's fields, the changes to the filter and the tabs expected, in the
// order in which they are tried. An empty text means that no tab shows it.
test.each<[string, Partial<Promotion>, Partial<Filter>, string]>([
  ["one without a membership", {}, {}, "all"],
  ["an unconfirmed one", member(Member.UNCONFIRMED), {}, "all active"],
  ["a finished one", member(Member.FINISHED), {}, "all completed"],
  [
    "a finished one with a reward under way",
    { ...member(Member.FINISHED), hasActiveReward: true },
    {},
    "all active",
  ],
  ["an ended one", { ...member(Member.ACTIVE), state: PromoStatus.COMPLETED }, {}, "all completed"],
  ["an ended one, to a guest,", { state: PromoStatus.COMPLETED }, { guest: true }, "all"],
  ["an idle one", member(Member.IDLE), {}, ""],
  ["a draft", { state: PromoStatus.DRAFT }, {}, ""],
  ["a hidden one that the host names", { isHidden: true }, { ...joined, promotionIds: ["12"] }, "all"],
  ["one that the host doesn't name", {}, { ...joined, promotionIds: [1, 2] }, ""],
])("%s shows under its tabs", (_, fields, options, tabs) => {
  const promotion = {
    id: 12,
    name: "Week",
    state: PromoStatus.RUNNING,
    isGuestAllowed: true,
    ...fields,
  } as Promotion;
  // The exclusions are the widget's real defaults, and the row's own options come last so that
  // they win.
  const filter = { ...listSettings, mode: "", searchText: "", guest: false, ...options };
  const shown = ["all", "active", "completed"].filter((tab) =>
    filterPromotions(promotion, { ...filter, currentTab: `plt-${tab}` }),
  );
  expect(shown.join(" ")).toBe(tabs);
});

/**
 * The ids are texts here, while the tests join by number: the parser has to convert them, or the
 * strict comparison in the controller would find no promotion.
 */
const list = (attributes = {}) => ({
  data: ["1", "2"].map((id) => ({
    type: "promotion",
    id,
    attributes: { state: 2, membershipNeedConfirmation: true, ...attributes },
  })),
});

/**
 * Opening the widget sends the first list request, number 0, which is answered here. The first
 * reload in a test is therefore number 1.
 */
async function openList(props = {}) {
  const widget = openPromoWidget(WidgetPromoListInitializer, props);
  await widget.callsOf("getPromotions")[0]!.answer(list());
  return { ...widget, screen: widget.getOwnModel("WIDGET_PROMO_LIST_SCREEN_MODEL") };
}

test("the list is there without the player's details, and asks for them again with each pull", async () => {
  const widget = openPromoWidget(WidgetPromoListInitializer);
  const { client, callsOf, getOwnModel, notify, listen, send } = widget;
  client.setUserDetails(null);
  const asked = listen("WA_GET_USER_DETAILS_REQUEST");
  // This is no pull, so it replaces the unanswered first request, and request 1 is the one to
  // answer. The listener was added after opening and counts just this reload and the pull below.
  send("PROMO_LIST_GET_PROMOTIONS");
  notify("WA_GET_USER_DETAILS_FAILED");
  await callsOf("getPromotions")[1]!.answer(list());
  expect(getOwnModel("WIDGET_PROMO_LIST_SCREEN_MODEL").fields).toMatchObject({
    screenReady: true,
    screenError: false,
  });
  send("PROMO_LIST_GET_PROMOTIONS", { pullDownActive: true });
  expect(asked).toHaveLength(2);
});

test("joins go out once for each promotion, and a list from before a join doesn't bring its button back", async () => {
  const { send, callsOf, screen } = await openList();
  send("PROMO_LIST_GET_PROMOTIONS", { pullDownActive: true });
  // The second join of promotion 1 finds it held already and sends nothing.
  for (const id of [1, 1, 2]) send("PROMO_LIST_JOIN_PROMO", id);
  expect(callsOf("promotionConfirmMembership").map(({ args }) => args)).toEqual([
    [1, {}],
    [2, {}],
  ]);

  // The success starts a third list request in place of the pull's. The answer to request 1, which
  // still offers the join, then comes too late to count.
  await callsOf("promotionConfirmMembership")[0]!.answer({ data: [] });
  await callsOf("getPromotions")[1]!.answer(list());
  expect(callsOf("getPromotions")).toHaveLength(3);
  expect(screen.getPromotionsConfirmMembershipRequested()).toEqual([1, 2]);
  // Promotion 1 is still held right after its answer and is let go within this time. Promotion 2
  // has had no answer and stays held.
  await vi.advanceTimersByTimeAsync(800);
  expect(screen.getPromotionsConfirmMembershipRequested()).toEqual([2]);
  expect(screen.getFilteredPromotions().map((card) => card.membershipNeedConfirmation)).toEqual([
    false,
    true,
  ]);
});

// The first code has Latin letters, so its digit is converted and its spaces are trimmed. The
// second has no letters and is converted too. The third has Arabic letters and keeps its digits.
test.each([
  [" river۷ ", "river7"],
  ["٢٠٢٦", "2026"],
  ["نوروز۱۴۰۵", "نوروز۱۴۰۵"],
])("the code %j joins as %j", async (typed, joinCode) => {
  const { send, listen, callsOf } = openPromoWidget(WidgetPromoListInitializer);
  await callsOf("getPromotions")[0]!.answer(list({ isJoinCodeRequired: true }));
  // The listener must be there before the join, which asks for the code at once.
  const prompts = listen("PW_SHOW_PROMPT_SCREEN") as PromptRequest[];
  send("PROMO_LIST_JOIN_PROMO", 1);
  prompts[0]!.confirm({ values: { main: typed } });
  expect(callsOf("promotionConfirmMembership")[0]?.args).toEqual([1, { joinCode }]);
});

test("a failed reload keeps the list, says why and ends the pull; another widget's failure is no concern", async () => {
  const { send, notify, callsOf, screen, shownErrors } = await openList({ page: "plt-unknown" });
  // The second pull finds the first one under way and sends nothing: with the opening request that
  // makes two calls.
  for (let pull = 0; pull < 2; pull++) send("PROMO_LIST_GET_PROMOTIONS", { pullDownActive: true });
  expect(callsOf("getPromotions")).toHaveLength(2);
  await callsOf("getPromotions")[1]!.answer({ errors: [{ title: "Closed" }] });
  notify("WA_GET_CURRENCIES_FAILED");

  expect(shownErrors).toEqual([{ text: "Closed" }]);
  // The page asked for at opening is no known tab, so the first tab was taken.
  expect(screen.fields).toMatchObject({ screenReady: true, pullDownActive: false, currentTab: "plt-all" });
  expect(screen.getFilteredPromotions()).toHaveLength(2);
});

test("a page that is no tab leaves the list as it is", async () => {
  const { send, screen } = await openList();
  // Only the first page is among the tabs; the empty one and "tables" must not move the list away
  // from it.
  for (const page of ["plt-completed", "", "tables"]) send("WIDGET_PROPS_CHANGED", { page });
  expect(screen.getCurrentTab()).toBe("plt-completed");
});

test("a join without an answer may have been paid: its button rests until the new list is here", async () => {
  const { send, callsOf, screen, shownErrors } = await openList();
  send("PROMO_LIST_JOIN_PROMO", 1);
  // No answer comes within this minute, so the join counts as unconfirmed and the list is asked
  // for again.
  await vi.advanceTimersByTimeAsync(60_000);
  expect(shownErrors).toEqual([{ text: "pw-promo-unconfirmed" }]);
  expect(screen.getPromotionsConfirmMembershipRequested()).toEqual([1]);
  // Even a failed reload ends the wait. It adds no message of its own, which the comparison from
  // the second error on confirms further down.
  await callsOf("getPromotions")[1]!.answer(new Error("Lost"));
  await vi.advanceTimersByTimeAsync(1000);
  expect(screen.getPromotionsConfirmMembershipRequested()).toEqual([]);

  send("PROMO_LIST_JOIN_PROMO", 1);
  // This time there is an answer, a refusal, so the message is another one and the card goes on
  // offering the join.
  await callsOf("promotionConfirmMembership")[1]!.answer({ data: { attributes: { success: false } } });
  expect(shownErrors.slice(1)).toEqual([{ text: "pw-promo-request-failed" }]);
  expect(screen.getFilteredPromotions()[0]?.membershipNeedConfirmation).toBe(true);
});

test("a question without an answer is asked again after a refresh, and of two yeses one joins, but no other player", async () => {
  const { send, listen, facade, client, callsOf } = await openList();
  facade.registerParam("PokerWidgets--promo-list--needConfirmForJoin", true);
  const questions = listen("POKER_WIDGET_SHOW_CONFIRM") as ConfirmRequest[];
  const join = (id: number) => send("PROMO_LIST_JOIN_PROMO", id);
  // The first join asks and the second is ignored while that question waits. The pull ends the
  // waiting, so the third asks again, and promotion 2 brings the count to three.
  join(1);
  join(1);
  send("PROMO_LIST_GET_PROMOTIONS", { pullDownActive: true });
  join(1);
  join(2);
  expect(questions).toHaveLength(3);
  // Both questions are about promotion 1, and the second yes must not send a second join. The last
  // question was put to the former player, so its yes sends nothing after the change.
  for (const { confirm } of questions.slice(0, 2)) confirm!();
  client.setPlayerId(8);
  questions[2]!.confirm!();
  expect(callsOf("promotionConfirmMembership").map(({ args }) => args[0])).toEqual([1]);
});

test("a join under way holds no button of a guest's, but that of the player who is back", async () => {
  const { send, notify, facade, client, screen } = await openList();
  send("PROMO_LIST_JOIN_PROMO", 1);
  const changePlayer = async (id: number) => {
    client.setPlayerId(id);
    notify("POKER_WIDGET_PLAYER_ID_CHANGED", id);
    await facade.executeCommand("PokerWidgets--promo-list--0--WIDGET_RESET_CMD");
    return screen.getPromotionsConfirmMembershipRequested();
  };
  // Read before the changes, as the client afterwards names another player. The join stays
  // unanswered throughout, and the awaits in the list run from left to right: guest, same player,
  // other player.
  const playerId = client.getPlayerId();
  expect([await changePlayer(0), await changePlayer(playerId), await changePlayer(8)]).toEqual([[], [1], []]);
});
