/*
 * Runs the Zendesk classic and LiveChat 168 controllers against fake timers and a faked page, to
 * check what happens when a part of a chat comes late or not at all. Each test builds its own
 * shell and controller through create, then moves the clock by hand, so waits of seconds pass at
 * once. The page is reduced to a map of elements and a bare window, which a test fills when the
 * awaited thing is meant to appear. The cases also look at leftover timers and at when a session
 * is ended.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { loadScriptPromise } from "#services/helper/loading";
import { PokerWidgetClientModel } from "#shell/client/PokerWidgetClientModel";
import { createShell } from "#shell/testing";
import { type ChatProviderController, SETUP_TIME } from "./ChatProviderController";
import { WidgetSupportChatLivechat168ProviderController } from "./livechat168";
import { WidgetSupportChatZendeskClassicProviderController } from "./zendesk";

const options = { user: null, openChatOnLoad: false, key: "key" };
const elements = new Map<string, object>();

// The loader gives undefined unless a test queues something else, so a script counts as loaded at
// once.
vi.mock("#services/helper/loading", () => ({ loadScriptPromise: vi.fn(), forgetScript() {} }));

function create<Controller extends ChatProviderController>(Class: new (scope: string) => Controller) {
  const shell = createShell({
    models: [PokerWidgetClientModel],
    settings: {
      "chat--livechat168AppUrl": "https://chat.example/",
      "chat--zenDeskScriptUrl": "https://chat.example/",
    },
  });
  const scope = "PokerWidgets--chat--0";
  const controller = new Class(scope);
  shell.facade.registerController(controller.getType(), controller);
  // Both lists grow as notices come in, and counts gives their lengths as openings first, closings
  // second.
  const heard = [shell.listen("SUPPORT_CHAT_ON_OPEN", scope), shell.listen("SUPPORT_CHAT_ON_CLOSE", scope)];
  const client = shell.getModel("POKER_WIDGET_CLIENT_MODEL");
  return { controller, client, counts: () => heard.map(({ length }) => length) };
}

beforeEach(() => {
  vi.useFakeTimers();
  elements.clear();
  vi.stubGlobal("document", { getElementById: (id: string) => elements.get(id) });
  vi.stubGlobal("window", Object.assign(new EventTarget(), { Live168API: { init() {}, on() {} } }));
});

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

test("Zendesk's opening is reported only when its launcher comes in time, and before any closing", () => {
  const { controller, counts } = create(WidgetSupportChatZendeskClassicProviderController);
  controller.onOpen();
  // The check runs each 100 ms, and at 3000 ms its end is reached without a launcher, so it
  // reports a closing instead of an opening.
  vi.advanceTimersByTime(3000);
  expect(counts()).toEqual([0, 1]);

  elements.set("launcher", {});
  controller.onOpen();
  // This comes before the first tick at 100 ms, so the check is cancelled and the opening stays
  // unreported although the launcher is there.
  controller.onClose();
  vi.advanceTimersByTime(3000);
  expect(counts()).toEqual([0, 2]);
  controller.onOpen();
  controller.remove();
  expect(vi.getTimerCount()).toBe(0);
});

test("Zendesk's session ends for whoever follows a player, and for nobody else", async () => {
  const { controller, client } = create(WidgetSupportChatZendeskClassicProviderController);
  let ends = 0;
  const zE = (target: unknown, action?: string) => {
    if (typeof target === "function") target();
    if (action === "logout") ends++;
  };
  Object.assign(window, { zE });
  Object.assign(controller, { setLocaleWidget() {} });
  const counts = [];
  // Player 0 is the guest. The step from 1 to 2 ends the first session and the step from 2 to 0
  // the second; 0 to 1 and a repeated id end none.
  for (const id of [0, 1, 1, 2, 0, 0]) {
    client.setPlayerId(id);
    await controller.initChat(options);
    counts.push(ends);
  }
  expect(counts).toEqual([0, 0, 0, 1, 2, 2]);
  controller.remove();
});

test("Zendesk's session ends also when widget and player have gone before the chat is there", async () => {
  const { controller, client } = create(WidgetSupportChatZendeskClassicProviderController);
  // Zendesk's ready callback is held back for a second, which leaves room to remove the widget and
  // change the player in between.
  const zE = vi.fn((target: unknown) => typeof target === "function" && setTimeout(target, 1000));
  Object.assign(window, { zE });
  Object.assign(controller, { setLocaleWidget() {} });
  client.setPlayerId(1);
  const setup = controller.initChat(options);
  // Advancing by nothing still lets pending promises run, so the setup has got under way before
  // the removal.
  await vi.advanceTimersByTimeAsync(0);
  controller.remove();
  client.setPlayerId(2);
  await vi.advanceTimersByTimeAsync(1000);
  await setup;
  expect(zE).toHaveBeenCalledWith("webWidget", "logout");
});

test.each(["script", "frame"])(
  "both setups of LiveChat 168 fail when its %s stays away, and the next starts anew",
  async (missing) => {
    // The endless promise is queued for one call, so the later setup gets a loader that answers
    // again.
    if (missing === "script") vi.mocked(loadScriptPromise).mockReturnValueOnce(new Promise(() => {}));
    const { controller } = create(WidgetSupportChatLivechat168ProviderController);
    const setups = Promise.allSettled([controller.initChat(options), controller.initChat(options)]);
    await vi.advanceTimersByTimeAsync(SETUP_TIME);
    expect((await setups).map(({ status }) => status)).toEqual(["rejected", "rejected"]);
    expect(vi.getTimerCount()).toBe(0);
    elements.set("lifechat-iframe-168chat", {});
    await expect(controller.initChat(options)).resolves.toBeUndefined();
  },
);
