/*
 * Checks how Prerequisites asks, waits, fails and recovers, with a bare controller as the widget.
 * createWaiting connects it to the real error screen notice, so a test can press refresh by
 * calling onRefresh from the recorded payload. What a test compares is mostly readiness, the list
 * of answers at each arrival, and the number of errors.
 */
import { expect, test, vi } from "vitest";
import { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import type { ScreenError } from "#registry/notices";
import { PokerWidgetClientModel } from "../client/PokerWidgetClientModel";
import { createShell } from "../testing";
import { type Prerequisite, Prerequisites } from "./Prerequisites";
import * as SharedData from "./SharedData";
import { showScreenError } from "./screenError";

function createWaiting(...needs: Prerequisite[]) {
  const shell = createShell({ models: [PokerWidgetClientModel] });
  const widget = new PokerWidgetBaseController("PokerWidgets--widget", "CONTROLLER");
  shell.facade.registerController(widget.getType(), widget);
  const readiness: boolean[] = [];
  // The callbacks name the constant that is being set here. That works because they run only from
  // request onwards, and the written type is needed since it can't be inferred from itself.
  const prerequisites: Prerequisites = new Prerequisites(widget, {
    needs: () => needs,
    // One entry for each check: request itself adds one, and so does each arrival that concerns
    // the widget.
    onArrival: () => readiness.push(prerequisites.areThere()),
    onFailure: () => showScreenError(widget, () => prerequisites.request()),
  });
  const client = shell.getModel("POKER_WIDGET_CLIENT_MODEL");
  const errors = shell.listen("POKER_WIDGET_SHOW_ERROR") as { screen: ScreenError }[];
  return { ...shell, widget, prerequisites, readiness, client, errors };
}

test("all that is missing is asked for at once; after a failure, refresh asks for the rest", () => {
  const { prerequisites, readiness, client, errors, listen, notify } = createWaiting(
    SharedData.countries,
    SharedData.lobbyOptions,
  );
  const asked = [listen("WA_GET_COUNTRIES_REQUEST"), listen("WA_GET_LOBBY_OPTIONS_REQUEST")];
  prerequisites.request();
  expect(asked.map(({ length }) => length)).toEqual([1, 1]);

  client.setCountries([]);
  notify("WA_COUNTRIES_CHANGED");
  // The countries are there by now, so this failure is of no concern and must raise no error.
  notify("WA_GET_COUNTRIES_FAILED");
  expect(errors).toEqual([]);
  notify("WA_GET_LOBBY_OPTIONS_FAILED");
  errors[0]!.screen.onRefresh();
  // Refresh asks only for what is still missing: the options a second time, the countries not
  // again.
  expect(asked.map(({ length }) => length)).toEqual([1, 2]);

  client.setLobbyOptions({} as never);
  notify("WA_LOBBY_OPTIONS_CHANGED");
  // In order: the request, the countries' arrival, the refresh, and the options' arrival, which
  // completes the set.
  expect(readiness).toEqual([false, false, false, true]);
});

test("what is asked for anew counts as missing; a widget that stopped or is gone hears nothing", () => {
  const { widget, prerequisites, readiness, client, errors, notify } = createWaiting(SharedData.countries);
  client.setCountries([]);
  // The countries are there, but naming them marks them as outdated. That is why readiness is
  // false and the failure counts.
  prerequisites.request(SharedData.countries);
  notify("WA_GET_COUNTRIES_FAILED");
  expect([readiness, errors.length]).toEqual([[false], 1]);

  prerequisites.stop();
  // Comes after stop and adds no entry; the second false is from the request below, and the
  // failure after remove adds no error.
  notify("WA_COUNTRIES_CHANGED");
  prerequisites.request(SharedData.countries);
  widget.remove();
  notify("WA_GET_COUNTRIES_FAILED");
  expect([readiness, errors.length]).toEqual([[false, false], 1]);
});

test.each([
  ["arrives", () => {}],
  ["fails, but the first one's late answer is there", () => Promise.reject(new Error("lost"))],
])("a promise tells of failure, too, and the widget goes on when the second call %s", async (_, end) => {
  let isThere = false;
  // The first call is lost and leads to the error screen. The second brings the data and then
  // either succeeds or rejects; since the data is there by then, both ends count as arrival and
  // give the final true.
  const ask = vi
    .fn()
    .mockRejectedValueOnce(new Error("lost"))
    .mockImplementation(() =>
      Promise.resolve()
        .then(() => (isThere = true))
        .then(end),
    );
  const { prerequisites, readiness, errors } = createWaiting({ isThere: () => isThere, ask });
  prerequisites.request();
  await expect.poll(() => errors).toHaveLength(1);
  errors[0]!.screen.onRefresh();
  await expect.poll(() => readiness).toEqual([false, false, true]);
});
