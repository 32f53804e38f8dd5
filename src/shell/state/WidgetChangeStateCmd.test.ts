/*
 * Runs the state change command on fake timers against commands that only record their calls, and
 * checks the order: client controller, resets, then the fill. In createWidgets, open registers the
 * commands of a widget at any moment, change runs the command under test, and both leave their
 * traces in the one calls list. The fill waits on a timer, so a test has to advance the clock to
 * see it.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { BaseCmd } from "#framework/BaseCmd";
import { BaseController } from "#framework/BaseController";
import { createShell } from "../testing";
import { WidgetChangeStateCmd } from "./WidgetChangeStateCmd";

beforeEach(() => {
  vi.useFakeTimers();
});

afterEach(() => {
  vi.useRealTimers();
});

function createWidgets() {
  const { facade } = createShell({});
  const calls: unknown[] = [];
  class ClientController extends BaseController {
    reset() {
      calls.push("client");
    }
  }
  facade.registerController("PokerWidgets--POKER_WIDGET_CLIENT_CONTROLLER", new ClientController());

  const open = (widget: string, failure?: Error) => {
    // The third name ends just like the second. Were commands picked by their ending and not by
    // the whole leaf name, it would turn up in calls.
    for (const name of ["WIDGET_RESET_CMD", "WIDGET_INIT_CMD", "OTHER_WIDGET_INIT_CMD"]) {
      const command = new BaseCmd(`PokerWidgets--${widget}--${name}`);
      command.execute = async (change) => {
        // Recorded before the failure is thrown, so a failed call counts too.
        calls.push([widget, name, change]);
        if (failure) throw failure;
      };
      facade.registerCommand(command.getType(), command);
    }
  };
  // One instance serves the whole test, because it keeps the gathered changes between executions.
  const command = new WidgetChangeStateCmd("PokerWidgets", "change");
  const change = (prevState: object | undefined, currentState: object) =>
    command.execute({ prevState, currentState } as never);
  return { calls, open, change, command };
}

test("all widgets reset for another player, and fill again after what that changed has been told", async () => {
  const { calls, open, change } = createWidgets();
  open("cashier--0");
  open("promo");
  const changing = change({ auth: "a", playerId: 1 }, { auth: "a", playerId: 2 });
  await Promise.resolve();
  // The resets have already gone to the widgets open so far. The fill looks the commands up anew,
  // so "late" is filled without having been reset.
  open("late");
  await vi.runAllTimersAsync();
  await changing;

  const flags = { authChanged: false, playerIdChanged: true };
  expect(calls).toEqual([
    "client",
    ["cashier--0", "WIDGET_RESET_CMD", flags],
    ["promo", "WIDGET_RESET_CMD", flags],
    ["cashier--0", "WIDGET_INIT_CMD", flags],
    ["promo", "WIDGET_INIT_CMD", flags],
    ["late", "WIDGET_INIT_CMD", flags],
  ]);
});

test("changes that come together fill the widgets once, when it is known who the player is", async () => {
  const { calls, open, command } = createWidgets();
  open("promo");
  // Keeps the promise's resolve function, so that the test decides when the player is known.
  let settle = () => {};
  const settled = new Promise<void>((resolve) => {
    settle = resolve;
  });
  const [former, between, now] = [
    { auth: "a", playerId: 1 },
    { auth: "b", playerId: 1 },
    { auth: "b", playerId: 2 },
  ];
  // Not awaited, since it can't finish before settle is called below.
  command.execute({ prevState: former, currentState: between, settled });
  await vi.advanceTimersByTimeAsync(50);
  command.execute({ prevState: between, currentState: now, settled });
  await vi.advanceTimersByTimeAsync(50);
  const names = () => calls.map((call) => (Array.isArray(call) ? call[1] : call));
  // Each change resets at once, but neither fills while the player is unknown.
  expect(names()).toEqual(["client", "WIDGET_RESET_CMD", "client", "WIDGET_RESET_CMD"]);
  settle();
  await vi.runAllTimersAsync();
  // The first change touched auth and the second playerId, and the single fill carries both.
  // Whichever execution fills first takes the gathered changes, and the other finds none.
  expect(calls.slice(4)).toEqual([
    ["promo", "WIDGET_INIT_CMD", { authChanged: true, playerIdChanged: true }],
  ]);
});

test("nothing is reset for the same player, everything for the first one", async () => {
  const { calls, open, change } = createWidgets();
  open("promo");
  const guest = { auth: "", playerId: 0 };
  change(guest, guest);
  await vi.runAllTimersAsync();
  // An unchanged player skips the reset but still gets a fill, with both flags false.
  expect(calls).toEqual([["promo", "WIDGET_INIT_CMD", { authChanged: false, playerIdChanged: false }]]);

  // With no former state even "" and 0 differ from undefined, so both flags are true.
  change(undefined, guest);
  await vi.runAllTimersAsync();
  expect(calls.slice(1, 3)).toEqual([
    "client",
    ["promo", "WIDGET_RESET_CMD", { authChanged: true, playerIdChanged: true }],
  ]);
});

test("a widget that can't be reset is not filled with another player's data", async () => {
  const { calls, open, change } = createWidgets();
  open("promo", new Error("stuck"));
  await expect(change(undefined, { auth: "", playerId: 0 })).rejects.toThrow("stuck");
  await vi.runAllTimersAsync();
  // The two calls are the client's reset and the failed WIDGET_RESET_CMD; the error ends the
  // execution before any fill.
  expect(calls).toHaveLength(2);
});
