/*
 * Runs the screens controller, its model and the two single-screen controllers in a test shell,
 * sends notifications in and checks the notifications that follow or the model's contents. The
 * global document is replaced by a bare EventTarget with an activeElement, so that key presses can
 * be dispatched to the controller's listener directly.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { createShell } from "../testing";
import { PokerWidgetScreensController } from "./PokerWidgetScreensController";
import { PokerWidgetScreensModel } from "./PokerWidgetScreensModel";
import { PokerWidgetCSSTestsController, PokerWidgetPromptScreenController } from "./singleScreens";

const helperModel = {
  allowFullScreen: () => true,
  getSelectionText: () => "selected",
  replaceSelectedText: vi.fn(),
};

let page: EventTarget & { activeElement: object };

beforeEach(() => {
  // Each test gets a new page, so a listener that an earlier shell left behind can't hear the keys
  // of this one.
  page = Object.assign(new EventTarget(), { activeElement: {} });
  vi.stubGlobal("document", page);
});

afterEach(() => {
  vi.unstubAllGlobals();
});

function createScreens(params: Record<string, unknown> = {}) {
  const shell = createShell({
    models: [PokerWidgetScreensModel],
    controllers: [
      PokerWidgetScreensController,
      PokerWidgetPromptScreenController,
      PokerWidgetCSSTestsController,
    ],
    settings: { wrapper: "qt" },
    params: { helperModel, ...params },
  });
  return { ...shell, model: shell.getModel("POKER_WIDGET_SCREENS_MODEL") };
}

test("a widget is told when its first view comes and when its last one goes", () => {
  const { notify, listen, model } = createScreens();
  const scope = "PokerWidgets--cashier--0";
  const [shown, hidden] = [listen("PW_ON_SHOW", scope), listen("PW_ON_HIDE", scope)];
  notify("PW_WIDGET_MOUNTED", scope);
  notify("PW_WIDGET_MOUNTED", scope);
  notify("PW_WIDGET_UNMOUNTED", scope);
  expect([shown.length, hidden.length]).toEqual([1, 0]);
  expect(model.getActiveWidgets()).toEqual({ [scope]: 1 });

  // From a count of 1 these three notices give 0, 0 and 1. Both unmounts report a hide and the
  // mount reports a show, so each list ends at 2.
  notify("PW_WIDGET_UNMOUNTED", scope);
  notify("PW_WIDGET_UNMOUNTED", scope);
  notify("PW_WIDGET_MOUNTED", scope);
  expect([shown.length, hidden.length]).toEqual([2, 2]);
});

test("screens of a widget go with it", () => {
  const { notify, listen, model } = createScreens();
  const removed = listen("POKER_WIDGET_SCREENS_REMOVED");
  // The screens get the ids 1, 2 and 3 in this order, so "A" owns 1 and 3.
  for (const widgetScope of ["A", "B", "A"])
    notify("POKER_WIDGET_ADD_SCREEN", { prototype: "Error", widgetScope });
  notify("POKER_WIDGET_REMOVE_SCREEN", { widgetScope: "A" });
  expect(model.getScreens().map(({ id }) => id)).toEqual([2]);
  // Both screens come in a single notice, the later one first.
  expect(removed).toEqual([[expect.objectContaining({ id: 3 }), expect.objectContaining({ id: 1 })]]);
});

test("there is one prompt at a time: a second request takes its place", () => {
  const { notify, model } = createScreens();
  notify("PW_SHOW_PROMPT_SCREEN", { title: "Code", widgetScope: "A" });
  notify("PW_SHOW_PROMPT_SCREEN", { title: "Name", widgetScope: "B" });
  notify("POKER_WIDGET_SHOW_CSS_TESTS");
  notify("POKER_WIDGET_SHOW_CSS_TESTS");
  // The second prompt keeps the id and widgetScope of the first and brings only new data.
  // Replacing uses up no id, so the CSS tests screen gets 2.
  expect(model.getScreens()).toEqual([
    expect.objectContaining({ id: 1, widgetScope: "A", data: { title: "Name", widgetScope: "B" } }),
    expect.objectContaining({ id: 2, prototype: "PokerWidgetCSSTestContainer", widgetScope: undefined }),
  ]);

  // Without a body the prompt is found by its prototype; the next line names its screen by id
  // instead.
  notify("PW_HIDE_PROMPT_SCREEN");
  notify("POKER_WIDGET_HIDE_CSS_TESTS", { id: 2 });
  expect(model.getScreens()).toEqual([]);
});

/**
 * A plain Event has no key fields, so they are put on as properties. A modifier left out is
 * undefined and counts as not pressed.
 */
const press = (key: object) => page.dispatchEvent(Object.assign(new Event("keydown"), key));

test("copy and paste keys go by the native client where the web view has none", () => {
  const { notify, listen, facade } = createScreens({ isIOS: true, isDesktop: true });
  const [copied, asked] = [listen("PW_COPY_TO_CLIPBOARD"), listen("PW_GET_CLIPBOARD_TEXT")];
  // Without a modifier this press copies nothing, which is why only one copy is expected below.
  press({ keyCode: 67 });
  press({ keyCode: 67, metaKey: true });
  press({ keyCode: 86, ctrlKey: true });
  notify("PW_CLIPBOARD_TEXT", { text: "pasted" });
  expect([copied, asked]).toEqual([["selected"], [undefined]]);
  expect(helperModel.replaceSelectedText).toHaveBeenCalledWith(page.activeElement, "pasted");

  // Removing the controllers must also take the keydown listener off the page: the same press now
  // adds no second copy.
  facade.removeAllControllers();
  press({ keyCode: 67, metaKey: true });
  expect(copied).toHaveLength(1);

  // The wrapper is still "qt", so the listener is attached, but the handler returns early because
  // isIOS is false.
  const elsewhere = createScreens({ isIOS: false, isDesktop: true }).listen("PW_COPY_TO_CLIPBOARD");
  press({ keyCode: 67, metaKey: true });
  expect(elsewhere).toEqual([]);
});
