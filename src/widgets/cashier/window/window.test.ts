/*
 * Checks how the cashier window picks, keeps and restores its tab, passes host buttons to it, and
 * recovers from failed permissions. Each test opens a cashier with chosen settings and replies,
 * sends it notifications, and reads the screen model's fields or the messages heard.
 */
import { expect, test } from "vitest";
import { CashierDeposit, CashierHistory } from "#registry/codes/UserPermissionType";
import { type Cashier, openCashier, refusal, rights, settle, useFakeTimers } from "../testing";

useFakeTimers();

const screen = (cashier: Cashier) => cashier.fieldsOf("POKER_WIDGET_CASHIER_SCREEN_MODEL");
/**
 * With these two rights the tabs are status, deposit and history, so transfer and exchange stand
 * for forbidden tabs in the cases below.
 */
const getUserPermissions = rights(CashierDeposit, CashierHistory);

// A stored tab wins if allowed, then the default page, then status. The iframe variant is derived
// from the setting and is not accepted as a stored name. The last case leaves no tab at all;
// "constructor" is there because every plain object inherits that name, so a careless lookup would
// find it.
test.each([
  ["history", { defaultPage: "deposit" }, "history"],
  ["transfer", { defaultPage: "deposit" }, "deposit"],
  ["transfer", { defaultPage: "exchange" }, "status"],
  [undefined, { defaultPage: "history", openCashierHistoryInIFrame: true }, "history-iframe"],
  ["history-iframe", { openCashierHistoryInIFrame: true }, "status"],
  [undefined, { cashierTabs: ["transfer", "constructor"] }, null],
])("with %s stored and %j the window opens on %s", async (storedTab, settings, tab) => {
  const cashier = await openCashier({ storedTab, settings, replies: { getUserPermissions } });
  expect(screen(cashier)).toMatchObject({ screenReady: true, currentTab: tab });
});

test("only allowed tabs can be chosen, and the last one comes back", async () => {
  const cashier = await openCashier({ replies: { getUserPermissions } });
  expect(screen(cashier).tabs).toEqual(["status", "deposit", "history"]);
  cashier.send("PW_CHANGE_PAGE", { page: "history" });
  // Transfer is not allowed, so this must leave history as the current tab.
  cashier.send("PW_CHANGE_PAGE", { page: "transfer" });
  cashier.send("PW_ON_HIDE");
  cashier.send("PW_ON_SHOW");
  await settle();
  expect(screen(cashier)).toMatchObject({ screenReady: true, currentTab: "history" });
});

test("a new token leaves the player where they are, or where the host has just sent them", async () => {
  const settings = { openDepositInIFrame: true };
  const cashier = await openCashier({ settings, replies: { getUserPermissions } });
  cashier.send("PW_CASHIER_CHANGE_TAB", "deposit");
  await cashier.changePlayer(7, "second token");
  expect(screen(cashier)).toMatchObject({ screenReady: true, currentTab: "deposit-iframe" });
  // Not awaited yet, so that the page change below arrives while the renewal is still under way.
  const renewal = cashier.changePlayer(7, "third token");
  cashier.send("PW_CHANGE_PAGE", { page: "history" });
  await renewal;
  expect(screen(cashier)).toMatchObject({ screenReady: true, currentTab: "history" });
});

test("the host's buttons reach the current tab and no other", async () => {
  const cashier = await openCashier({ storedTab: "exchange", settings: { openDepositInIFrame: true } });
  // The listeners must be in place before the first button is sent; their lists fill up later, and
  // the lengths are read after the loop.
  const heard = ["EXCHANGE_OK", "EXCHANGE_REFRESH", "RESET", "TRANSFER_OK", "DEPOSIT_OK"].map((name) =>
    cashier.heard(`PW_CASHIER_${name}`),
  );
  for (const tab of ["exchange", "deposit"]) {
    cashier.send("PW_CASHIER_CHANGE_TAB", tab);
    cashier.send("WA_OK");
    cashier.send("PW_REFRESH");
  }
  expect(heard.map(({ length }) => length)).toEqual([1, 1, 1, 0, 0]);
  cashier.send("WA_CLOSE");
  expect(cashier.messages()).toContainEqual(["on-close", { widgetType: "cashier" }]);
});

test("failed permissions show the screen error, and a refresh starts over", async () => {
  const cashier = await openCashier({ replies: { getUserPermissions: refusal("Down") } });
  expect(screen(cashier)).toMatchObject({ screenError: true, screenReady: false });
  // Replaces the reply on the open cashier, so the refresh has to ask again to succeed.
  cashier.replies.getUserPermissions = getUserPermissions;
  cashier.send("PW_REFRESH");
  await settle();
  expect(screen(cashier)).toMatchObject({ screenError: false, screenReady: true });
});
