/*
 * Covers how a group fills the current facade when a member is read, and how two groups share one
 * formatter.
 */
import { expect, test } from "vitest";
import { createFacade } from "#framework/testing";
import { amounts } from "./currencies/amounts";
import { plainFormats } from "./formats/plainFormats";
import { serviceGroup } from "./serviceGroup";
import { CacheHelper } from "./storage/CacheHelper";

// Reading `clock` registers every member that is missing; `dice` is found under its scoped name
// and kept.
test("a page has one instance of a service, and a skin's own one holds", () => {
  const group = serviceGroup({ clock: class {}, dice: class {} });
  const dice = {};
  const facade = createFacade({ "PokerWidgets--dice": dice });
  const { clock } = group;
  expect(group.clock).toBe(clock);
  expect(facade.getParam("PokerWidgets--clock")).toBe(clock);
  expect(group.dice).toBe(dice);

  // The group itself keeps no instance, so a new facade gets a new clock.
  createFacade();
  expect(group.clock).not.toBe(clock);
});

test("the page's formatter writes amounts only for those who reach it through their group", () => {
  createFacade({ cacheHelper: new CacheHelper() });
  const formatter = plainFormats.dataFormatter;

  // @ts-expect-error: nothing says that the code for numbers has arrived.
  expect(() => formatter.formatNumberDigit(5)).toThrow();
  // The object that threw above now formats: reading it through `amounts` has brought what it
  // lacked.
  expect(amounts.dataFormatter).toBe(formatter);
  expect(amounts.dataFormatter.formatNumberDigit(5)).toBe("5");
});
