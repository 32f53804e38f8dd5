import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import { TAP_TIME } from "#framework/requests/GuardedChanges";
import type { WidgetRootModel } from "#framework/widget/WidgetRootModel";
import type { FormReport } from "#registry/codes/formContract";
import * as PlatformType from "#registry/codes/PlatformType";
import { CountriesHelper } from "#services/helper/CountriesHelper";
import { PokerWidgetClientModel } from "#shell/client/PokerWidgetClientModel";
import { createShell } from "#shell/testing";
import Initializer from "./index";
import type { WidgetFormModel, WidgetFormScreenModel, WidgetFormTimerModel } from "./models";

const SCOPE = "PokerWidgets--form--0";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers().unstubAllGlobals());

const act = (parameters: object[], more: object = {}) => ({
  data: [{ type: "multi-step-form", attributes: { attributes: { action: "go" }, parameters, ...more } }],
});

/** A mounted form that has asked for its scheme. Its operator answers each call when the test says so. */
function mountForm(
  props: object = {},
  { settings, params }: { settings?: object; params?: Record<string, unknown> } = {},
) {
  const calls: { operation: string; args: unknown[]; answer(reply: object): Promise<unknown> }[] = [];
  const record =
    (operation: string) =>
    (...args: unknown[]) =>
      new Promise((resolve) => {
        const answer = (reply: object) => {
          resolve(reply);
          return vi.advanceTimersByTimeAsync(0);
        };
        calls.push({ operation, args, answer });
      });
  const operations = ["getForm", "sendForm", "formActivationSendCode", "getFetchData"];
  const userWebService = Object.fromEntries(operations.map((operation) => [operation, record(operation)]));
  const shell = createShell({
    models: [PokerWidgetClientModel],
    settings: { userWebService, ...settings },
    params,
  });
  const { facade } = shell;
  const texts = { getLocalizedText: (key: string) => key, getLocale: () => "en" };
  facade.registerModel("PokerWidgets--POKER_WIDGET_LOCALIZATION_MODEL", texts as never);
  shell.getModel("POKER_WIDGET_CLIENT_MODEL").setLobbyOptions({ customOptions: {} });
  const initializer = new Initializer("PokerWidgets");
  facade.registerController(initializer.getType(), initializer);
  initializer.createWidgetEntry({ widgetType: "form", widgetKey: "0" });
  const send = (notice: string, body?: unknown) => facade.sendNotification(`${SCOPE}--${notice}`, body);
  facade
    .getModel<WidgetRootModel>(`${SCOPE}--WIDGET_ROOT_MODEL`)!
    .updateProps({ baseAction: "start", ...props });
  send("WIDGET_ROOT_MOUNTED", {});

  return {
    ...shell,
    send,
    calls,
    callsOf: (wanted: string) => calls.filter(({ operation }) => operation === wanted),
    answer: (reply: object) => calls.at(-1)!.answer(reply),
    type: (key: string, value: unknown, e?: object) => send("W_FORM_CHANGE_VALUE", { key, value, e }),
    screen: facade.getModel<WidgetFormScreenModel>(`${SCOPE}--WIDGET_FORM_SCREEN_MODEL`)!,
    timers: facade.getModel<WidgetFormTimerModel>(`${SCOPE}--WIDGET_FORM_TIMER_MODEL`)!,
    busy: () => facade.getModel<WidgetFormModel>(`${SCOPE}--WIDGET_FORM_MODEL`)!.getFormSendButtonRequested(),
  };
}

test("only the newer of two schemes counts, and a hidden one is sent once", async () => {
  const form = mountForm({ auth: "secret" });
  form.send("WA_OK");
  form.notify("POKER_WIDGET_LOCALE_CHANGED");
  await form.answer(act([{ name: "code", subtype: "activationCode", hidden: true }]));
  await form.calls[0]!.answer(act([{ name: "older" }]));
  expect(form.screen.getFormFields()).toEqual(["code"]);

  for (const call of form.calls.slice(2)) await call.answer({ errors: [{ detail: "No" }] });
  form.notify("WA_LOBBY_OPTIONS_CHANGED");
  expect(form.calls.map(({ operation }) => operation)).toEqual([
    "getForm",
    "getForm",
    "sendForm",
    "formActivationSendCode",
  ]);
});

test("another language sends no further activation code while the wait for one runs", async () => {
  const form = mountForm({ auth: "secret" });
  const codeAct = act([{ name: "code", subtype: "activationCode" }]);
  await form.answer(codeAct);
  await form.answer({});
  form.notify("POKER_WIDGET_LOCALE_CHANGED");
  await form.answer(codeAct);
  expect(form.callsOf("formActivationSendCode")).toHaveLength(1);
});

test("one tap more after a slow answer doesn't send the next act, but going back and unseen acts need no pause", async () => {
  const form = mountForm();
  const sent = () => form.callsOf("sendForm").length;
  const unseen = act([{ name: "risk", hidden: true }]);
  await form.answer(act([{ name: "nick" }]));
  form.send("WA_OK");
  await vi.advanceTimersByTimeAsync(5 * TAP_TIME);
  for (const scheme of [unseen, unseen, act([{ name: "address" }])]) await form.answer(scheme);
  expect(sent()).toBe(3);
  form.send("WA_OK");
  form.send("W_FORM_CLICK_BUTTON", "defaultSendButton");
  expect(sent()).toBe(3);
  form.send("W_FORM_PREV");
  expect(sent()).toBe(4);
});

test("a form with anything to fill in waits for the player", async () => {
  const form = mountForm();
  await form.answer(act([{ name: "token", hidden: true }, { name: "nick" }]));
  expect(form.callsOf("sendForm")).toEqual([]);
});

test("an act that came by a send stays, though a scheme in another language is still on its way", async () => {
  const form = mountForm();
  await form.answer(act([{ name: "nick" }]));
  form.send("WA_OK");
  form.notify("POKER_WIDGET_LOCALE_CHANGED");
  await form.callsOf("sendForm")[0]!.answer(act([{ name: "address" }]));
  await form.callsOf("getForm")[1]!.answer(act([{ name: "nick" }]));
  expect(form.screen.getFormFields()).toEqual(["address"]);
});

test.each([
  [undefined, false, true],
  ["t1", false, false],
  ["t1", true, true],
])("with the token %s and alwaysSendAuth %s, auth is sent: %s", async (token, alwaysSendAuth, useAuth) => {
  const form = mountForm({ auth: "secret", alwaysSendAuth });
  await form.answer(act([{ name: "a" }], { attributes: { action: "go", token } }));
  form.send("WA_OK");
  expect(form.callsOf("sendForm")[0]!.args[4]).toMatchObject({
    useAuth,
    method: "POST",
    urlData: { formToken: token ?? null },
  });
});

const pointing = (name: string) => ({ errors: [{ detail: "Wrong", source: { pointer: `data/${name}` } }] });
const titled = (pointer: unknown) => ({ errors: [{ title: "Wrong", source: { pointer } }] });

test.each([
  ["at a shown field", pointing("shown"), []],
  ["at a shown field, with only a title", titled("/data/attributes/shown"), []],
  ["at nothing that has a name", titled(5), [{ text: "Wrong" }]],
  [
    "at a shown field and for the whole form",
    { errors: [...pointing("shown").errors, { title: "Closed" }] },
    [{ text: "Closed" }],
  ],
  ["at a hidden field", pointing("unseen"), [{ text: "Wrong" }]],
  ["at no field of the form", pointing("other"), [{ text: "Wrong" }]],
  ["with a title", { errors: [{ title: "Closed", detail: "Later" }] }, [{ title: "Closed", text: "Later" }]],
  ["without words", { data: [] }, [{ text: "pw-reg-request-failed" }]],
])("a refusal %s is told once", async (_, reply, messages) => {
  const form = mountForm();
  await form.answer(act([{ name: "shown" }, { name: "unseen", hidden: true }]));
  form.send("WA_OK");
  await form.answer(reply);
  expect(form.shownErrors).toEqual(messages);
});

describe("an act that isn't answered for a minute", () => {
  const taken = { errors: [{ title: "Taken", source: { pointer: "data/nick" } }] };
  const account = { data: [{ type: "player", attributes: {} }] };

  async function sendInVain(nick: string) {
    const usersDataParser = { parseUserDetailsData: () => ({}) };
    const form = mountForm({}, { params: { usersDataParser } });
    const reports = form.listen("form--0--W_FORM_CALLBACK_RESPONSE_FORM") as FormReport[];
    await form.answer(act([{ name: "nick" }]));
    form.type("nick", nick);
    form.send("WA_OK");
    await vi.advanceTimersByTimeAsync(60_000 + TAP_TIME);
    expect(form.shownErrors.splice(0)).toEqual([{ text: "w-form-send-unconfirmed" }]);
    expect(form.busy()).toEqual([]);
    return { ...form, answerLate: form.calls.at(-1)!.answer, reports };
  }

  test("still brings the next one, unless the player has gone on", async () => {
    const waiting = await sendInVain("nora");
    await waiting.answerLate(act([{ name: "address" }]));
    expect(waiting.screen.getFormFields()).toEqual(["address"]);

    const typing = await sendInVain("nora");
    typing.type("nick", "nils");
    typing.send("WA_OK");
    await typing.answerLate(act([{ name: "address" }]));
    expect([typing.screen.getFormFields(), typing.busy()]).toEqual([["nick"], ["defaultSendButton"]]);
  });

  test("is refused beside no field that has changed since", async () => {
    const form = await sendInVain("nora");
    form.type("nick", "nils");
    await form.answerLate(taken);
    expect([form.shownErrors, form.screen.getErrors()]).toEqual([[{ text: "Taken" }], {}]);
  });

  test.each(["typed on", "refreshed"])(
    "tells of the account that it made, though the player has %s",
    async (since) => {
      const form = await sendInVain("nora");
      if (since === "refreshed") form.send("PW_REFRESH");
      else form.type("nick", "nils");
      await form.answerLate(account);
      expect(form.reports.at(-1)).toMatchObject({ formState: "completed", values: { nick: "nora" } });
    },
  );
});

test("a half-typed value is known by the character that its input shows; that report hides no error", async () => {
  const form = mountForm();
  await form.answer(act([{ name: "zip", mask: "999", maskChar: "*", required: true }]));
  form.send("WA_OK");
  form.type("zip", null, { customEvent: true, maskChar: "_" });
  expect(form.screen.getShowError()).toBe(true);
  form.type("zip", "1__");
  expect(form.screen.getShowError()).toBe(false);
  form.send("WA_OK");
  expect(form.callsOf("sendForm")).toEqual([]);
});

test("values that are stored all at once move their dependent fields, too", async () => {
  const form = mountForm();
  await form.answer(act([{ name: "nick" }, { name: "shown", depends: [{ name: "nick" }] }]));
  form.screen.setValues({ ...form.screen.getValues(), nick: "nora" });
  expect(form.screen.getValue("shown")).toBe("nora");
});

test("a lookup waits for a pause, and the answer to an older one is dropped", async () => {
  const form = mountForm();
  await form.answer(
    act([
      { name: "zip", depends: [{ name: "city", place: "town-name" }], dontResetDependsValue: true },
      { name: "city", depends: [{ name: "zip", fetchMethod: "towns/{zip}" }] },
    ]),
  );
  for (const texts of [["1", "10"], ["2/0"]]) {
    for (const text of texts) form.type("zip", text);
    await vi.advanceTimersByTimeAsync(1000);
  }
  const [older, newer] = form.callsOf("getFetchData");
  expect(form.callsOf("getFetchData").map(({ args }) => args[0])).toEqual(["towns/10", "towns/2%2F0"]);
  await newer!.answer({ data: { attributes: { townName: "Hamburg" } } });
  await older!.answer({ data: { attributes: { townName: "Berlin" } } });
  expect(form.screen.getValues()).toEqual({ zip: "2/0", city: "Hamburg" });

  form.type("zip", "21029");
  await vi.advanceTimersByTimeAsync(1000);
  form.type("city", "Bergedorf");
  await form.answer({ data: { attributes: { townName: "Hamburg" } } });
  expect(form.screen.getValues()).toEqual({ zip: "21029", city: "Bergedorf" });
});

test("blanks within a nickname stay, those around it reach neither the operator nor the embedder", async () => {
  const form = mountForm();
  const reports = form.listen("form--0--W_FORM_CALLBACK_RESPONSE_FORM") as FormReport[];
  const buttons = [
    { name: "check", action: "check", parameters: [{ name: "wish", place: "nick", origin: "value" }] },
  ];
  await form.answer(
    act(
      [
        { name: "nick", subtype: "userLogin", required: true },
        { name: "password", type: "password" },
      ],
      { buttons },
    ),
  );
  form.send("WA_OK");
  form.type("nick", " ");
  form.send("WA_OK");
  expect([form.callsOf("sendForm"), form.screen.getShowError()]).toEqual([[], true]);
  for (const text of ["Nora", "Nora ", "Nora K", "Nora K "]) form.type("nick", text);
  form.type("password", " a ");
  form.send("W_FORM_CLICK_BUTTON", "check");
  expect(form.calls.at(-1)!.args[1]).toEqual({ wish: "Nora K" });
  await form.answer({ data: [{ type: "check", attributes: {} }] });
  form.type("nick", "Nora K ");
  form.send("WA_OK");
  expect(form.calls.at(-1)!.args[1]).toEqual({ nick: "Nora K", password: " a " });
  await form.answer(act([{ name: "address" }]));
  expect(reports.at(-1)!.values).toMatchObject({ nick: "Nora K", password: " a " });
});

test("a telephone number and a date leave written in one way, and an untouched number as it came", async () => {
  const form = mountForm({}, { params: { countriesHelper: new CountriesHelper() } });
  const reports = form.listen("form--0--W_FORM_CALLBACK_RESPONSE_FORM") as FormReport[];
  const parameters = ["phone", "born", "work"].map((name) => ({ name, place: name, origin: "value" }));
  const untouched = "+44 77** ***123";
  await form.answer(
    act(
      [
        { name: "phone", type: "tel", subtype: "userLogin" },
        { name: "born", type: "date" },
        { name: "work", type: "tel", value: untouched },
      ],
      { buttons: [{ name: "check", action: "check", parameters }] },
    ),
  );
  const written = { phone: "+380501234567", born: "1990-03-16", work: untouched };
  form.type("phone", "+380 (50) 123-45-67");
  form.type("born", new Date(1990, 2, 16));
  form.send("W_FORM_SEND_CODE");
  expect(form.callsOf("formActivationSendCode")[0]!.args[0]).toEqual({ identity: written.phone });
  form.send("W_FORM_CLICK_BUTTON", "check");
  expect(form.calls.at(-1)!.args[1]).toEqual(written);
  await form.answer({ data: [{ type: "check", attributes: {} }] });
  form.send("WA_OK");
  expect(form.calls.at(-1)!.args[1]).toEqual(written);
  await form.answer(act([{ name: "address" }]));
  expect(reports.at(-1)!.values).toMatchObject(written);
});

test("a code is asked for the login without its blanks, and goes out without those of its mask", async () => {
  const form = mountForm();
  const check = {
    name: "check",
    action: "check",
    parameters: [{ name: "code", place: "code", origin: "value" }],
  };
  await form.answer(
    act(
      [
        { name: "nick", subtype: "userLogin" },
        { name: "login", type: "hidden", depends: [{ name: "nick" }] },
        { name: "signature", depends: [{ name: "nick" }] },
        { name: "code", subtype: "activationCode", mask: "___ ___" },
      ],
      { buttons: [check] },
    ),
  );
  form.type("nick", "Nora K ");
  form.send("W_FORM_SEND_CODE");
  const { args } = form.callsOf("formActivationSendCode").at(-1)!;
  expect(JSON.stringify(args)).toContain('"Nora K"');
  form.type("nick", "Nora ");
  form.type("signature", "N.");
  form.type("code", "573 537");
  form.send("W_FORM_CLICK_BUTTON", "check");
  expect(form.calls.at(-1)!.args[1]).toEqual({ code: "573537" });
  await form.answer({ data: [{ type: "check", attributes: {} }] });
  form.type("code", "573 538");
  form.send("WA_OK");
  expect(form.calls.at(-1)!.args[1]).toEqual({
    nick: "Nora",
    login: "Nora",
    signature: "N.",
    code: "573538",
  });
});

test("the host's ok doesn't pass an unread agreement; one that was accepted before only has to be read", async () => {
  const form = mountForm();
  await form.answer(
    act([
      { name: "terms", type: "document" },
      { name: "rules", subtype: "rulesConfirmation", value: true },
    ]),
  );
  form.send("WA_OK");
  expect(form.callsOf("sendForm")).toHaveLength(0);
  form.send("W_FORM_AGREEMENT_READ");
  form.send("WA_OK");
  expect(form.callsOf("sendForm")).toHaveLength(1);
});

test("a button waits from the start where its scheme says so, and again after its request", async () => {
  const form = mountForm({ auth: "secret" });
  const buttons = [
    { name: "call", action: "https://a/call", resendWaitTime: 30, timerStartMode: "onPageLoad" },
  ];
  await form.answer(act([{ name: "a" }], { buttons }));
  const secondsLeftAfter = (seconds: number) => {
    vi.advanceTimersByTime(seconds * 1000);
    form.notify("POKER_WIDGET_ON_PERIODIC");
    return form.timers.getItemButtonsResendTimers("call")?.resendWaitTime;
  };
  expect([secondsLeftAfter(10), secondsLeftAfter(20)]).toEqual([20, undefined]);

  form.send("W_FORM_CLICK_BUTTON", "call");
  form.send("W_FORM_CLICK_BUTTON", "call");
  await form.answer(act([{ name: "noNextAct" }]));
  expect(form.callsOf("sendForm").map(({ args }) => args[4])).toEqual([
    { url: "https://a/call", method: "POST", urlData: {} },
  ]);
  expect([secondsLeftAfter(1), form.screen.getFormFields()]).toEqual([29, ["a"]]);
});

test("the host's ok waits for the send button's countdown", async () => {
  const form = mountForm();
  const buttons = [{ name: "go", type: "sendForm", resendWaitTime: 30, timerStartMode: "onPageLoad" }];
  await form.answer(act([{ name: "a" }], { buttons }));
  form.send("WA_OK");
  expect(form.callsOf("sendForm")).toHaveLength(0);
  vi.advanceTimersByTime(30_000);
  form.notify("POKER_WIDGET_ON_PERIODIC");
  form.send("WA_OK");
  expect(form.callsOf("sendForm")).toHaveLength(1);
});

test("an act that comes again keeps what was typed, but not the answer to its captcha", async () => {
  const form = mountForm();
  const scheme = act([{ name: "nick" }, { name: "robot", type: "captcha" }]);
  await form.answer(scheme);
  form.type("nick", "nora");
  form.type("robot", "solved");
  form.notify("POKER_WIDGET_LOCALE_CHANGED");
  await form.answer(scheme);
  expect(form.screen.getValues()).toEqual({ nick: "nora", robot: null });
});

test("after any refusal of the form the captcha asks anew, but not after that of a button which sent only a nickname", async () => {
  const form = mountForm();
  const buttons = [
    {
      name: "check",
      action: "https://a/check",
      parameters: [{ name: "wish", place: "nick", origin: "value" }],
    },
  ];
  await form.answer(act([{ name: "nick" }, { name: "robot", type: "captcha" }], { buttons }));
  form.type("robot", "solved");
  form.send("W_FORM_CLICK_BUTTON", "check");
  await form.answer({ errors: [{ detail: "Taken", source: { pointer: "data/wish" } }] });
  expect(form.screen.getValues()).toMatchObject({ robot: "solved" });
  expect(form.screen.getErrors()).toEqual({ nick: "Taken" });
  await vi.advanceTimersByTimeAsync(TAP_TIME);
  form.send("WA_OK");
  await form.answer({ errors: [{ detail: "Taken", source: { pointer: "data/nick" } }] });
  expect(form.screen.getValues()).toMatchObject({ robot: "" });
});

test.each([
  [PlatformType.HTML5, { campaign: "spring", visit: "17", other: "own" }],
  [PlatformType.QT, { campaign: null, visit: null, other: "own" }],
])("in the build %s, address and cookies fill their fields thus: %j", async (wrapper, values) => {
  const cookie = new Map([["visitId", "17"]]);
  const helperModel = { parseQuery: (query: string) => Object.fromEntries(new URLSearchParams(query)) };
  const form = mountForm({}, { settings: { wrapper }, params: { cookie, helperModel } });
  vi.stubGlobal("window", { location: { search: "?from=spring" } });
  await form.answer(
    act([
      { name: "campaign", subtype: "queryStringData", origin: "from" },
      { name: "visit", subtype: "cookieData", origin: "visitId" },
      { name: "other", subtype: "cookieData", origin: "missing", value: "own" },
    ]),
  );
  expect(form.screen.getValues()).toEqual(values);
});
