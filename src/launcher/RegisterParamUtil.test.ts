/*
 * Checks how one integration mode turns into several parameters, by registering through the util
 * and reading the results back from the facade.
 */
import { expect, test } from "vitest";
import { createFacade } from "#framework/testing";
import { RegisterParamUtil } from "./RegisterParamUtil";

test.each([
  ["", undefined, undefined, undefined],
  ["seamless-wallet", false, false, 1500],
  ["seamless-wallet-client-login", true, undefined, 1500],
])("the integration mode %j sets other parameters", (mode, supportCashier, allowMiniGames, priority) => {
  const facade = createFacade();
  const util = new RegisterParamUtil();
  util.registerParam("integrationMode", mode, 20);
  // This comes later but with 10 against the mode's 20, so it shows only where the mode sets no
  // supportCashier of its own.
  util.registerParam("supportCashier", "weaker", 10);
  util.registerParam("useServiceWorkers", true, 20);

  expect(facade.getParam("integrationMode")).toBeUndefined();
  expect(facade.getParam("useServiceWorkers")).toBe(false);
  // An undefined in the row means that the mode leaves the parameter alone, so "weaker" remains; a
  // false is kept, as ?? replaces only null and undefined.
  expect(facade.getParam("supportCashier")).toBe(supportCashier ?? "weaker");
  expect(facade.getParam("allowMiniGames")).toBe(allowMiniGames);
  expect(facade.getParam("defaultCurrencyPriorityInBalance")).toBe(priority);
});

test("an unknown integration mode is refused; a scoped one is an ordinary parameter", () => {
  const facade = createFacade();
  const util = new RegisterParamUtil();
  expect(() => util.registerParam("integrationMode", "Seamless-wallet")).toThrow(
    'Unknown integration mode "Seamless-wallet"',
  );
  util.registerParam("PokerWidgets--integrationMode", "Seamless-wallet");
  expect(facade.getParam("PokerWidgets--integrationMode")).toBe("Seamless-wallet");
});
