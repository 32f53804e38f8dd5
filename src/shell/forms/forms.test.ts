/*
 * Runs a small nickname form in a test shell to check how forms built on FormScreenController
 * behave: separate entries for each open form, refusal and success, and a reset under way.
 * NickController supplies the fields, values and service call of this one form, and
 * NickInitializer registers it together with its model. The tests open forms by key, send notices
 * to one form or to the whole widget type, and then read the model, the service calls and the
 * messages to the host. The widget is created anew before each test.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { EntryWidgetInitializer } from "#framework/widget/EntryWidgetInitializer";
import { forms } from "#kit/forms";
import * as ParamType from "#registry/ParamType";
import { registerServices } from "#services/registerServices";
import type { OnFailure, OnSuccess } from "#web-api/BaseWebService";
import type { UserDetails } from "#web-api/users";
import { createWidget } from "../testing";
import { FormScreenController } from "./FormScreenController";
import { type FormNames, type FormScreenModel, type FormValues, formScreenModel } from "./formScreen";

/**
 * The screen model's name has to match the one NickInitializer registers, and the tests send the
 * values of `change` and `save` as notices.
 */
const names: FormNames = {
  screenModel: "NICK_MODEL",
  notices: { change: "CHANGE", save: "SAVE", sent: "SENT", refused: "REFUSED" },
  texts: { title: "title", save: "save", cancel: "cancel", requestFailed: "failed" },
};

class NickController extends FormScreenController {
  constructor(scope: string) {
    super(scope, "NICK_CONTROLLER", names);
  }

  protected override createFields() {
    // The values hold `level` too, but it is not sent: the first test expects the service to get
    // `{ nick: "King" }` alone.
    return { nick: { required: true }, level: { unUse: true } };
  }

  protected override readDetails(details: UserDetails | null): FormValues {
    // Without details the nick is an empty text, which the last test counts on. FormValues holds
    // texts, so a level of 4 becomes "4".
    return { nick: details?.nick ?? "", level: String(details?.playerLevel) };
  }

  protected override send(data: object, ...answers: [OnSuccess, OnFailure]): void {
    // Both callbacks go on untouched, as the base controller learns through them how the request
    // ended.
    this.getWidgetsScopeParam(ParamType.userWebService).changeDisplayName(data, ...answers);
  }

  protected override onSent({ nick }: FormValues): void {
    this.tellHost("on-complete", { nick });
  }
}

class NickInitializer extends EntryWidgetInitializer {
  constructor(scope: string) {
    super(`${scope}--nick`, "NICK_INITIALIZER");
  }

  override initPokerWidgetDefault(scope: string) {
    registerServices(this, forms);
    this.registerScopeParamDefault(scope, ParamType.closable, true);
  }

  override initEntryWidgetDefault(scope: string) {
    super.initEntryWidgetDefault(scope);
    this.registerWidgetScreen(scope, { view: "Nick", model: "NICK_MODEL", controller: "NICK_CONTROLLER" });
    this.registerScopeParts(scope, {
      models: { NICK_MODEL: formScreenModel("NICK_MODEL") },
      controllers: { NICK_CONTROLLER: NickController },
    });
  }
}

let widget: ReturnType<typeof createWidget>;
/**
 * `send` reaches the one form opened under this key. hostSays names no key, so its notice is for
 * every open form of the type.
 */
const openForm = (key: string) => {
  const { send, getModel } = widget.open(key);
  return { send, screen: getModel<FormScreenModel>("NICK_MODEL") };
};
const hostSays = (notice: string) => widget.facade.sendNotification(`PokerWidgets--nick--${notice}`);

beforeEach(() => {
  // Set before the widget is created, so that a timer started during creation is a fake one too.
  vi.useFakeTimers();
  widget = createWidget(NickInitializer, ["changeDisplayName"]);
  widget.client.setGuest(false);
});

afterEach(() => {
  vi.useRealTimers();
});

test("each open form has its own entries, and the host's buttons reach all of them", () => {
  const requests = widget.listen("WA_GET_USER_DETAILS_REQUEST");
  const [first, second] = [openForm("1"), openForm("2")];
  // Neither form has its details yet, so the button neither sends anything nor shows an error.
  hostSays("WA_OK");
  expect([requests.length, first.screen.getScreenReady(), first.screen.getShowError()]).toEqual([
    2,
    false,
    false,
  ]);

  widget.loadDetails({ nick: "Ace", playerLevel: 3 });
  // The edited nick stays empty through the next load, while the untouched level still goes from
  // "3" to "4".
  first.send("CHANGE", { key: "nick", value: "" });
  widget.loadDetails({ nick: "King", playerLevel: 4 });
  expect([first.screen.getValues(), second.screen.getValues()]).toEqual([
    { nick: "", level: "4" },
    { nick: "King", level: "4" },
  ]);

  // One press, two results: the first form lacks its required nick and shows an error, the second
  // sends "King".
  hostSays("WA_OK");
  expect(first.screen.getData()).toMatchObject({
    showError: true,
    errors: { nick: "validation-field-required" },
  });
  expect(widget.calls).toEqual([["changeDisplayName", { nick: "King" }]]);
  hostSays("WA_CLOSE");
  expect(widget.messages()).toEqual([1, 2].map(() => ["on-close", { widgetType: "nick" }]));
});

test("a refused form shows why until the player goes on, and a taken one follows the player's details again", async () => {
  const { send, screen } = openForm("1");
  widget.loadDetails({ nick: "Ace" });
  send("CHANGE", { key: "nick", value: "King" });
  send("SAVE");
  // A second save while the first is under way must not call the service again.
  send("SAVE");
  expect(widget.calls).toHaveLength(1);
  // The error without a pointer is shown as a message; the one that points to `nick` becomes that
  // field's error.
  await widget.answer({
    errors: [
      { title: "Sorry", detail: "Closed" },
      { detail: "Taken", source: { pointer: "/data/attributes/nick" } },
    ],
  });
  expect(widget.shownErrors).toEqual([{ title: "Sorry", text: "Closed" }]);
  expect(screen.getData()).toMatchObject({ showError: true, errors: { nick: "Taken" }, requested: false });

  send("CHANGE", { key: "nick", value: "Queen" });
  expect(screen.getShowError()).toBe(false);
  send("SAVE");
  await widget.answer({ data: { attributes: {} } });
  expect(widget.messages()).toEqual([["on-complete", { widgetType: "nick", data: { nick: "Queen" } }]]);
  // After a success the field no longer counts as edited, so "queen" from the details replaces
  // "Queen".
  widget.loadDetails({ nick: "queen" });
  expect(screen.getValues().nick).toBe("queen");
});

test("what a former player has typed and sent is gone", async () => {
  const { send, screen } = openForm("1");
  widget.loadDetails({ nick: "Ace" });
  send("CHANGE", { key: "nick", value: "King" });
  send("SAVE");
  widget.client.setUserDetails(null);
  await widget.facade.executeCommand("PokerWidgets--nick--1--WIDGET_RESET_CMD");
  await widget.facade.executeCommand("PokerWidgets--nick--1--WIDGET_INIT_CMD");
  // The answer to the former player's request comes after the reset, and must neither fill the
  // form nor reach the host.
  await widget.answer({ data: { attributes: {} } });
  expect([screen.getScreenReady(), screen.getValues().nick, widget.messages()]).toEqual([false, "", []]);
});
