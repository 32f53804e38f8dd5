/*
 * Runs a whole mounted form widget against a web service whose calls stay open until a test
 * answers them. Schemes come in as such answers or as a published success notice, the player's
 * part is played by change, button and confirm notices, and the results are read from the recorded
 * calls, the screen model's values and errors, the timers and the alerts. The clock is faked, so
 * pauses, time limits and countdowns pass when a test advances it. Order counts: a call has to
 * have been made before it can be answered, and an answer has to be awaited before its effects are
 * checked.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import { ApiError } from "#framework/errors";
import { TAP_TIME } from "#framework/requests/GuardedChanges";
import type { WidgetRootModel } from "#framework/widget/WidgetRootModel";
import type { FormReport } from "#registry/codes/formContract";
import * as PlatformType from "#registry/codes/PlatformType";
import { CountriesHelper } from "#services/helper/CountriesHelper";
import { PokerWidgetClientModel } from "#shell/client/PokerWidgetClientModel";
import { createShell } from "#shell/testing";
import Initializer from "./index";
import type { WidgetFormModel, WidgetFormScreenModel, WidgetFormTimerModel } from "./models";

/**
 * The prefix shared by the notices and models of the one widget that mountForm creates. It must
 * agree with the type "form" and the key "0" given there, or notices reach nobody and model
 * lookups find nothing.
 */
const SCOPE = "PokerWidgets--form--0";

// The fake clock must be in place before a form is mounted, since timers started on the real one
// wouldn't move when a test advances the time. `void` keeps the hook from returning a value, as
// vitest treats a returned function as a clean-up.
beforeEach(() => void vi.useFakeTimers());
// Besides the clock this takes back the `window` that the test of address and cookies stubs, which
// would otherwise be there for whatever runs next.
afterEach(() => void vi.useRealTimers().unstubAllGlobals());

/**
 * Hides its field unless the contact is "call": the comparison itself becomes the attribute, so
 * with "mail" the inequality is true and so is `hidden`, while with "call" both are false.
 */
const ifCall = { name: "contact", place: "hidden", condition: "unequal", value: "call" };

/**
 * The record's type is what makes the controller take an answer to a sent form for the next act.
 * `more` is spread last and replaces whole attributes: passing `attributes: {}` removes the action
 * "go" with it, so that the address has to come from elsewhere.
 */
const act = (parameters: object[], more: object = {}) => ({
  data: [{ type: "multi-step-form", attributes: { attributes: { action: "go" }, parameters, ...more } }],
});

/** One that names its address by links, so that "back" leads from it. */
const linkedAct = (number: number, parameters: object[], more?: object) => {
  // Act 2, for instance, has itself at acts/2 and its predecessor at acts/1. Act 1 gets a
  // predecessor too, acts/0, so this helper doesn't suit a test about the very first act.
  const links = { self: [{ href: `acts/${number}` }], prev: [{ href: `acts/${number - 1}` }] };
  return { data: [{ ...act(parameters, { attributes: {}, ...more }).data[0], links }] };
};

/** A mounted form that has asked for its scheme. Its operator answers each call when the test says so. */
function mountForm(
  props: object = {},
  { settings, params }: { settings?: object; params?: Record<string, unknown> } = {},
) {
  // Holds the calls of all operations in the order in which they were made. Tests rely on it for
  // "the newest call" as well as for the sequence of operations.
  const calls: { operation: string; args: unknown[]; answer(reply: object): Promise<unknown> }[] = [];
  const record =
    (operation: string) =>
    (...args: unknown[]) =>
      new Promise((resolve) => {
        // Advancing by no time at all lets the promise handlers run, so the form has dealt with
        // the reply once this is awaited. A promise can be given as the reply: `resolve` adopts
        // it, so a rejected one makes the call fail. A second answer to the same call has no
        // effect, as its promise is settled already.
        const answer = (reply: object) => {
          resolve(reply);
          return vi.advanceTimersByTimeAsync(0);
        };
        // Recorded while the promise is being created, so a call can be seen right after the
        // notice that caused it, without waiting.
        calls.push({ operation, args, answer });
      });
  // The service consists of nothing but these recorders. If the form comes to use a further
  // operation, its name must be added here, or the form calls something undefined.
  const operations = ["getForm", "sendForm", "formActivationSendCode", "getFetchData"];
  const userWebService = Object.fromEntries(operations.map((operation) => [operation, record(operation)]));
  const shell = createShell({
    models: [PokerWidgetClientModel],
    settings: { userWebService, ...settings },
    params,
  });
  const { facade } = shell;
  const texts = { getLocalizedText: (key: string) => key, getLocale: () => "en" };
  // Each text is its own key, which is why alerts are compared with keys such as
  // "pw-reg-request-failed".
  facade.registerModel("PokerWidgets--POKER_WIDGET_LOCALIZATION_MODEL", texts as never);
  shell.getModel("POKER_WIDGET_CLIENT_MODEL").setLobbyOptions({ customOptions: {} });
  const initializer = new Initializer("PokerWidgets");
  facade.registerController(initializer.getType(), initializer);
  initializer.createWidgetEntry({ widgetType: "form", widgetKey: "0" });
  const send = (notice: string, body?: unknown) => facade.sendNotification(`${SCOPE}--${notice}`, body);
  const setProps = (props: Record<string, unknown>) =>
    facade.getModel<WidgetRootModel>(`${SCOPE}--WIDGET_ROOT_MODEL`)!.updateProps(props);
  // The props come before the mounting because the request for the scheme reads `baseAction` and
  // `auth` when it is made. When mountForm returns, that getForm call is open as the first of
  // `calls`, and a test's first answer usually goes to it.
  setProps({ baseAction: "start", ...props });
  send("WIDGET_ROOT_MOUNTED", {});

  return {
    ...shell,
    send,
    setProps,
    close() {
      send("WIDGET_ROOT_UNMOUNTED");
      initializer.destroyWidgetEntry({ widgetType: "form", widgetKey: "0" });
    },
    calls,
    callsOf: (wanted: string) => calls.filter(({ operation }) => operation === wanted),
    // Answers whichever call is the newest, not the one a test may have in mind. Where a scheme
    // sets off a request of its own, say for an activation code, that request is the next to be
    // answered.
    answer: (reply: object) => calls.at(-1)!.answer(reply),
    // Hands over a scheme as if it had just arrived, without a call and without waiting. The
    // getForm call of the mounting then stays open at the head of `calls`, so tests that list the
    // operations skip the first entry.
    show: (parameters: object[], more?: object) =>
      send("W_FORM_GET_SCHEME_SUCCESS", { success: true, data: act(parameters, more) }),
    type: (key: string, value: unknown, e?: object) => send("W_FORM_CHANGE_VALUE", { key, value, e }),
    screen: facade.getModel<WidgetFormScreenModel>(`${SCOPE}--WIDGET_FORM_SCREEN_MODEL`)!,
    timers: facade.getModel<WidgetFormTimerModel>(`${SCOPE}--WIDGET_FORM_TIMER_MODEL`)!,
    // The controller adds a button's name when its request leaves and takes it out with the
    // answer, so an empty list means that every button is free again.
    busy: () => facade.getModel<WidgetFormModel>(`${SCOPE}--WIDGET_FORM_MODEL`)!.getFormSendButtonRequested(),
  };
}

test("only the newer of two schemes counts, and a hidden one is sent once", async () => {
  const form = mountForm({ auth: "secret" });
  // There is no act yet, so this ok must not send anything, nor be remembered for the act that
  // comes later.
  form.send("WA_OK");
  form.notify("POKER_WIDGET_LOCALE_CHANGED");
  await form.answer(act([{ name: "code", subtype: "activationCode", hidden: true }]));
  // The second getForm has been answered already, so the older scheme arrives last. The controller
  // lets a new scheme request replace a running one, and "older" must not appear.
  await form.calls[0]!.answer(act([{ name: "older" }]));
  expect(form.screen.getFormFields()).toEqual(["code"]);

  // Refuses the hidden act's own send and its request for a code. Neither may be repeated by
  // itself: the notice after this would otherwise add to the four calls. `slice` copies the list,
  // so calls made during the loop wouldn't be answered by it.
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
  // This answers the code request that the act has just set off, not the scheme. With it the wait
  // starts, and it has to outlast the reload of the same act.
  await form.answer({});
  form.notify("POKER_WIDGET_LOCALE_CHANGED");
  await form.answer(codeAct);
  expect(form.callsOf("formActivationSendCode")).toHaveLength(1);
});

test("an activation code goes to what the known login was changed to, also where a name is one, too", async () => {
  const form = mountForm({ auth: "secret", login: "nora@a" });
  const login = { subtype: "userLogin" };
  // Both fields are logins, and the nickname comes first with a value. Still the identity must be
  // the e-mail address, because it is the one whose value is the known login "nora@a"; it is then
  // followed to "nora@b". Without a known login the first one that is filled in counts.
  await form.answer(
    act([
      { name: "nick", value: "nora", ...login },
      { name: "email", value: "nora@a", ...login },
    ]),
  );
  form.type("email", "nora@b");
  await vi.advanceTimersByTimeAsync(TAP_TIME);
  form.send("WA_OK");
  await form.answer(act([{ name: "code", subtype: "activationCode" }]));
  expect(form.callsOf("formActivationSendCode")[0]!.args[0]).toEqual({ identity: "nora@b" });
});

describe("the wait for another activation code", () => {
  const code = { name: "code", subtype: "activationCode" };
  // The act needs its links for the way back, and `currentAct` to tell it from another act that
  // has a field of the same name.
  const codeAct = (currentAct = 2) => linkedAct(currentAct, [code], { currentAct });

  test("ends for a corrected address or number, and a new code takes the place of the typed one", async () => {
    const params = { countriesHelper: new CountriesHelper() };
    const form = mountForm({ auth: "secret", login: "nora@a" }, { params });
    // One round trip from the code to the address and back. It must be called just after a step
    // back, when the newest call is the one for the former act, and it ends with such a step, so
    // that rounds can follow each other. `value` is the address as the server gives it in this
    // round. The result is the code found on arrival, then all identities asked for since the
    // mounting.
    const goBackAndOn = async (entries: Record<string, string>, value = "nora@a") => {
      const email = { name: "email", type: "email", subtype: "userLogin", value };
      await form.answer(act([email, { name: "phone", type: "tel", value: "+44 7700 900555" }]));
      await vi.advanceTimersByTimeAsync(TAP_TIME);
      for (const [name, value] of Object.entries(entries)) form.type(name, value);
      form.send("WA_OK");
      await form.answer(codeAct());
      const asked = form.callsOf("formActivationSendCode").map(({ args }) => args[0]);
      // Read before the request for a new code is answered and before the next code is typed, so
      // it shows whether the old "123456" outlived the trip or was emptied.
      const code = form.screen.getValue("code");
      // If nothing was corrected, no code was asked for and the newest call has been answered
      // already.
      if (form.calls.at(-1)!.operation === "formActivationSendCode") await form.answer({});
      await vi.advanceTimersByTimeAsync(TAP_TIME);
      form.type("code", "123456");
      form.send("W_FORM_PREV");
      return [code, ...asked];
    };
    await form.answer(codeAct());
    await form.answer({});
    form.type("code", "123456");
    form.send("W_FORM_PREV");
    const [old, corrected] = [{ identity: "nora@a" }, { identity: "Nora@B" }];
    // Nothing was corrected, so the code stays and the one request from the start is still the
    // only one.
    expect(await goBackAndOn({})).toEqual(["123456", old]);
    // Another telephone number asks for a new code, although it goes to the same identity: the
    // known login is the e-mail address, not the number.
    expect(await goBackAndOn({ phone: "+44 7700 900556" })).toEqual([null, old, old]);
    // The list has grown by one more request, now for the corrected address and with its capitals
    // as typed.
    expect(await goBackAndOn({ email: "Nora@B" })).toEqual([null, old, old, corrected]);
    // The server writes it in its own way.
    expect(await goBackAndOn({}, "nora@b")).toEqual(["123456", old, old, corrected]);
  });

  test("is that of its act, and so is the code that was entered", async () => {
    const form = mountForm({ auth: "secret" });
    // The scheme brings a code along, so there is nothing to ask for yet, in spite of `auth`.
    await form.answer(act([{ ...code, value: "4711" }], { currentAct: 2 }));
    expect(form.screen.getValue("code")).toBe("4711");
    form.type("code", "123456");
    form.notify("POKER_WIDGET_LOCALE_CHANGED");
    // The same act comes back without a value. What was typed in it stays, although the server had
    // given "4711" before.
    await form.answer(codeAct());
    expect(form.screen.getValue("code")).toBe("123456");
    await vi.advanceTimersByTimeAsync(TAP_TIME);
    form.send("WA_OK");
    await form.answer(codeAct(3));
    expect(form.screen.getValue("code")).toBeNull();
    // The one request belongs to act 3. Its field has the same name as that of act 2, but neither
    // the typed code nor the wait passes over to it.
    expect(form.callsOf("formActivationSendCode")).toHaveLength(1);
  });

  test("holds up no other act while the answer is slow, and ends when the login beside the code is corrected", async () => {
    const form = mountForm({ auth: "secret" });
    const asked = () => form.callsOf("formActivationSendCode").map(({ args }) => args[0]);
    const [ann, bob] = [{ identity: "ann@a" }, { identity: "bob@b" }];
    const login = { name: "email", type: "email", subtype: "userLogin", value: "ann@a" };
    const both = act([login, code], { currentAct: 3 });
    await form.answer(act([login, code], { currentAct: 2 }));
    // The code request of act 2 is still open here and mustn't keep the form from being sent.
    form.send("WA_OK");
    await form.answer(both);
    // The same address is asked for twice, since the controller's key joins the act and the
    // identity. With the identity alone, the open request of act 2 would keep act 3 from getting
    // its code.
    expect(asked()).toEqual([ann, ann]);
    await form.answer({});
    const isWaiting = () => Boolean(form.timers.getItemButtonsResendTimers("sendCodeTimerKey"));
    form.type("code", "123456");
    expect(isWaiting()).toBe(true);
    form.type("email", "bob@b");
    // Correcting the login ends the wait at once but leaves the typed code alone. It is emptied
    // when the new code is asked for, in the next step.
    expect([isWaiting(), form.screen.getValue("code")]).toEqual([false, "123456"]);
    form.send("W_FORM_SEND_CODE");
    expect(form.screen.getValue("code")).toBeNull();
    await form.answer({});
    await vi.advanceTimersByTimeAsync(TAP_TIME);
    form.notify("POKER_WIDGET_LOCALE_CHANGED");
    await form.answer(both);
    // The reloaded act is the one that "bob@b" was just asked for, so its wait goes on and no
    // fourth request is made.
    expect(asked()).toEqual([ann, ann, bob]);
  });

  test("leaves the typed codes of each act alone until a login or an address is corrected that they were asked by", async () => {
    const form = mountForm();
    const text = { ...code, name: "text" };
    const login = { subtype: "userLogin" };
    // Acts 2 and 3 each have a code field of their own, "code" and "text". The address in act 1
    // comes before both; "friend" stands beside the second code, and "name" is a login that comes
    // after both.
    const acts = [
      act([{ name: "email", type: "email" }], { currentAct: 1 }),
      act([code, { name: "nick", ...login }], { currentAct: 2 }),
      act([text, { name: "friend", type: "email" }], { currentAct: 3 }),
      act([{ name: "name", value: "guest", ...login }], { currentAct: 4 }),
    ];
    const go = async (notice: string, currentAct: number) => {
      // Each act here arrives as the answer to a send, and a tap within TAP_TIME of that may still
      // be meant for the act before. Without the pause the next step wouldn't be sent and the
      // answer would go to the wrong call.
      await vi.advanceTimersByTimeAsync(TAP_TIME);
      form.send(notice);
      await form.answer(acts[currentAct - 1]!);
      if (form.calls.at(-1)!.operation === "formActivationSendCode") await form.answer({});
      // Both codes are read whichever act is shown, because the model keeps the values of acts
      // that were left.
      return ["code", "text"].map((name) => form.screen.getValue(name));
    };
    await form.answer(acts[0]!);
    form.type("email", "nora@a");
    await go("WA_OK", 2);
    form.type("code", "111111");
    // A login that is filled in letter by letter after the code is no correction of what the code
    // was asked by, so "111111" has to survive both entries.
    form.type("nick", "nor");
    form.type("nick", "nora");
    form.setProps({ auth: "secret" });
    await go("WA_OK", 3);
    form.type("text", "222222");
    form.type("friend", "mira@a");
    await go("WA_OK", 4);
    form.type("name", "nora");
    await go("W_FORM_PREV", 3);
    // The login "name" was changed from "guest" to "nora" after both codes, and "friend" was
    // entered beside the second one. Neither costs a code on the way back.
    expect(await go("W_FORM_PREV", 2)).toEqual(["111111", "222222"]);
    await go("WA_OK", 3);
    form.type("friend", "mira@b");
    expect(await go("W_FORM_PREV", 2)).toEqual(["111111", "222222"]);
    await go("W_FORM_PREV", 1);
    form.type("email", "nora@b");
    // The address of act 1 was corrected, but a code falls when its own act comes back. On act 2
    // "code" is emptied while "text" still stands; with act 3 that one goes, too.
    expect(await go("WA_OK", 2)).toEqual([null, "222222"]);
    expect(await go("WA_OK", 3)).toEqual([null, null]);
  });

  test("leaves a code alone that a continued registration gives back, until the address is corrected", async () => {
    const form = mountForm({ auth: "secret" });
    const given = { ...code, value: "123456" };
    const go = async (notice: string, currentAct: number, field: object) => {
      await vi.advanceTimersByTimeAsync(TAP_TIME);
      form.send(notice);
      await form.answer(linkedAct(currentAct, [field], { currentAct }));
      return [form.screen.getValue("code"), form.callsOf("formActivationSendCode").length];
    };
    // A registration that goes on at act 3: the server gives the code back as hidden, next to a
    // visible field that keeps the act from being sent by itself.
    await form.answer(linkedAct(3, [{ ...given, hidden: true }, { name: "town" }], { currentAct: 3 }));
    expect(await go("W_FORM_PREV", 2, given)).toEqual(["123456", 0]);
    await go("W_FORM_PREV", 1, { name: "email", type: "email", value: "nora@a" });
    expect(await go("WA_OK", 2, given)).toEqual(["123456", 0]);
    await go("W_FORM_PREV", 1, { name: "email", type: "email", value: "nora@a" });
    form.type("email", "nora@b");
    // The scheme still gives "123456", yet it belongs to the address before the correction. It
    // must not be taken over, and the first code request is made now.
    expect(await go("WA_OK", 2, given)).toEqual([null, 1]);
    form.type("code", "654321");
    // Act 4 is offered the same old code. It is turned down there as well, and so is the "654321"
    // typed in act 2, since another act needs a code of its own.
    expect(await go("WA_OK", 4, given)).toEqual([null, 2]);
  });

  test("is over when the player asks for a first one, which takes the place of what was typed", async () => {
    const form = mountForm();
    // Without `auth` no code is asked for on arrival, so the player's wish below is the first
    // request.
    await form.answer(codeAct());
    form.type("code", "111111");
    form.send("W_FORM_SEND_CODE");
    expect(form.screen.getValue("code")).toBeNull();
  });

  // In the first case the code's act comes first and the server then leads to act 1, so the login
  // is met after the code. In the second the login comes first, and act 3 repeats it. In both it
  // is corrected after the code was typed.
  test.each([
    ["the server leads a continued registration back to it", 2, 1],
    ["a later act asks for it again, and the code's act comes back", 1, 3],
  ])("ends for a login that is corrected where %s", async (_, first, corrected) => {
    const form = mountForm({ auth: "secret" });
    const email = { name: "email", type: "email", subtype: "userLogin", value: "nora@a" };
    const acts = [[email], [code], [email, { name: "town" }]];
    const show = async (number: number) => {
      await vi.advanceTimersByTimeAsync(TAP_TIME);
      // The first scheme answers the request of the mounting; after that there are fields, and
      // each further act has to be asked for by a send. The server alone decides which act comes,
      // so even the way to act 1 is a send and not a step back.
      if (form.screen.getFormFields().length) form.send("WA_OK");
      await form.answer(linkedAct(number, acts[number - 1]!, { currentAct: number }));
      if (form.calls.at(-1)!.operation === "formActivationSendCode") await form.answer({});
    };
    await show(first);
    if (first === 1) await show(2);
    form.type("code", "111111");
    await show(corrected);
    form.type("email", "nora@b");
    await show(2);
    // One request for each arrival of the code's act. The second is there because the login was
    // corrected in between, which also empties "111111".
    expect([form.callsOf("formActivationSendCode").length, form.screen.getValue("code")]).toEqual([2, null]);
  });

  test.each([{ hidden: true }, { type: "hidden" }, { disabled: true }])(
    "doesn't matter to a later act's address, nor to an act that gives back the code as %j",
    async (more) => {
      const form = mountForm({ auth: "secret" });
      await form.answer(codeAct());
      await form.answer({});
      form.type("code", "123456");
      form.send("WA_OK");
      await form.answer(act([{ name: "friend", type: "email" }], { currentAct: 3 }));
      form.type("friend", "mira@a");
      form.send("W_FORM_PREV");
      await form.answer(codeAct());
      await vi.advanceTimersByTimeAsync(TAP_TIME);
      form.send("WA_OK");
      // The later act repeats the code in a way that the player can't fill in. Unlike a visible
      // code field in another act, it takes the value along and asks for nothing.
      await form.answer(act([{ ...code, ...more }, { name: "town" }], { currentAct: 4 }));
      expect(form.screen.getValue("code")).toBe("123456");
      expect(form.callsOf("formActivationSendCode")).toHaveLength(1);
    },
  );
});

test("one tap more after a slow answer doesn't send the next act, but going back and unseen acts need no pause", async () => {
  const form = mountForm();
  const sent = () => form.callsOf("sendForm").length;
  const unseen = act([{ name: "risk", hidden: true }]);
  await form.answer(act([{ name: "nick" }]));
  form.send("WA_OK");
  // The pause is counted from the arrival of the next act, not from the tap. Although five times
  // TAP_TIME pass here before the first answer, the two taps below are still too early.
  await vi.advanceTimersByTimeAsync(5 * TAP_TIME);
  for (const scheme of [unseen, unseen, act([{ name: "address" }])]) await form.answer(scheme);
  // One send is the player's, the other two are those of the unseen acts, which went out as soon
  // as they arrived. If the pause held for them as well, nobody would be there to tap again.
  expect(sent()).toBe(3);
  form.send("WA_OK");
  form.send("W_FORM_CLICK_BUTTON", "defaultSendButton");
  expect(sent()).toBe(3);
  // Going back is sent at once, because the controller gives it a key of its own and it can't be
  // mistaken for a second tap on the send button.
  form.send("W_FORM_PREV");
  expect(sent()).toBe(4);
});

test("a form with anything to fill in waits for the player", async () => {
  const form = mountForm();
  await form.answer(act([{ name: "token", hidden: true }, { name: "nick" }]));
  expect(form.callsOf("sendForm")).toEqual([]);
});

// The send's answer wins although the scheme request is the later call. On taking the next act the
// controller drops the running scheme request, so the late "nick" scheme finds no one waiting for
// it.
test("an act that came by a send stays, though a scheme in another language is still on its way", async () => {
  const form = mountForm();
  await form.answer(act([{ name: "nick" }]));
  form.send("WA_OK");
  form.notify("POKER_WIDGET_LOCALE_CHANGED");
  await form.callsOf("sendForm")[0]!.answer(act([{ name: "address" }]));
  await form.callsOf("getForm")[1]!.answer(act([{ name: "nick" }]));
  expect(form.screen.getFormFields()).toEqual(["address"]);
});

// A form token takes the place of `auth`: without one, `auth` alone decides, and with one,
// `alwaysSendAuth` does. In the second row there is an `auth` value, yet `useAuth` is false.
test.each([
  [undefined, false, true],
  ["t1", false, false],
  ["t1", true, true],
])("with the token %s and alwaysSendAuth %s, auth is sent: %s", async (token, alwaysSendAuth, useAuth) => {
  const form = mountForm({ auth: "secret", alwaysSendAuth });
  await form.answer(act([{ name: "a" }], { attributes: { action: "go", token } }));
  form.send("WA_OK");
  // The fifth argument of sendForm holds the options of the request. A scheme without a token must
  // yield null there, and the method falls back to POST as the scheme names none.
  expect(form.callsOf("sendForm")[0]!.args[4]).toMatchObject({
    useAuth,
    method: "POST",
    urlData: { formToken: token ?? null },
  });
});

/**
 * Servers name a field in more than one way. "data/nick" and "/data/attributes/nick" both mean
 * `nick`; a pointer that isn't even a string, such as 5, must be borne and names no field.
 */
const pointing = (name: string) => ({ errors: [{ detail: "Wrong", source: { pointer: `data/${name}` } }] });
const titled = (pointer: unknown) => ({ errors: [{ title: "Wrong", source: { pointer } }] });

// The last column is what is shown as an alert. It is empty where the words stand beside a visible
// field; an error for a hidden or unknown field would go unseen there and so becomes an alert. A
// title without a detail serves as the text. The reply with an empty `data` is a refusal as well,
// since it has no record, and gets the general text.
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

  // Sends the nickname and lets a minute pass without an answer. The call itself stays open, so
  // `answerLate` can still bring its reply after the form has given up waiting.
  async function sendInVain(nick: string) {
    const usersDataParser = { parseUserDetailsData: () => ({}) };
    const form = mountForm({}, { params: { usersDataParser } });
    const reports = form.listen("form--0--W_FORM_CALLBACK_RESPONSE_FORM") as FormReport[];
    await form.answer(act([{ name: "nick" }]));
    form.type("nick", nick);
    form.send("WA_OK");
    await vi.advanceTimersByTimeAsync(60_000 + TAP_TIME);
    // `splice` empties the very array that the returned form shares, so later checks see just what
    // the late answer adds.
    expect(form.shownErrors.splice(0)).toEqual([{ text: "w-form-send-unconfirmed" }]);
    // The button is free again although the call hasn't been answered; otherwise the player
    // couldn't try once more.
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
    // `answerLate` belongs to the first call, while the second one is under way. Its act is
    // dropped, as the player has gone on, and it must not release the button, which is now busy
    // with the newer call.
    await typing.answerLate(act([{ name: "address" }]));
    expect([typing.screen.getFormFields(), typing.busy()]).toEqual([["nick"], ["defaultSendButton"]]);
  });

  test("is refused beside no field that has changed since", async () => {
    const form = await sendInVain("nora");
    form.type("nick", "nils");
    await form.answerLate(taken);
    // The refusal speaks of "nora", but the field now says "nils". Beside the field it would be
    // untrue, so it is told as an alert and the field has no error.
    expect([form.shownErrors, form.screen.getErrors()]).toEqual([[{ text: "Taken" }], {}]);
  });

  test.each(["typed on", "refreshed"])(
    "tells of the account that it made, though the player has %s",
    async (since) => {
      const form = await sendInVain("nora");
      if (since === "refreshed") form.send("PW_REFRESH");
      else form.type("nick", "nils");
      await form.answerLate(account);
      // An account that exists has to be reported however late the news is. The values are those
      // that were sent with the call, "nora", not what the field holds by now.
      expect(form.reports.at(-1)).toMatchObject({ formState: "completed", values: { nick: "nora" } });
    },
  );
});

test("a half-typed value is known by the character that its input shows; that report hides no error", async () => {
  const form = mountForm();
  await form.answer(act([{ name: "zip", mask: "999", maskChar: "*", required: true }]));
  form.send("WA_OK");
  // The input reports its own placeholder "_" where the scheme says "*". This isn't an entry by
  // the player, so the error from the first try stays visible; the real entry below hides it.
  form.type("zip", null, { customEvent: true, maskChar: "_" });
  expect(form.screen.getShowError()).toBe(true);
  form.type("zip", "1__");
  expect(form.screen.getShowError()).toBe(false);
  // "1__" is long enough for the mask, but with "_" known as the placeholder two digits are still
  // open. If the scheme's "*" were believed, the value would pass for complete.
  form.send("WA_OK");
  expect(form.callsOf("sendForm")).toEqual([]);
});

test("a telephone number that doesn't fit its mask isn't complete, and isn't sent", async () => {
  const form = mountForm({}, { params: { countriesHelper: new CountriesHelper() } });
  const phone = { name: "phone", type: "tel", mask: "+44 ____ ______", maskChar: "_", required: true };
  await form.answer(act([phone]));
  // Thirteen digits where the mask has room for twelve, 44 and ten more. Having at least as many
  // digits as the mask isn't enough.
  form.type("phone", "+4477009005556_");
  form.send("WA_OK");
  expect(form.callsOf("sendForm")).toEqual([]);
  form.type("phone", "+44 7700 900555");
  form.send("WA_OK");
  expect(form.callsOf("sendForm")[0]!.args[1]).toEqual({ phone: "+447700900555" });
});

test("values that are stored all at once move their dependent fields, too", async () => {
  const form = mountForm();
  await form.answer(act([{ name: "nick" }, { name: "shown", depends: [{ name: "nick" }] }]));
  // Goes past the change notice and straight to the model, so the dependency has to be followed
  // there and not just on the player's entries.
  form.screen.setValues({ ...form.screen.getValues(), nick: "nora" });
  expect(form.screen.getValue("shown")).toBe("nora");
});

// A lookup is described from two sides. The field with `fetchMethod` names its source and the
// address; the source in turn lists which attribute of the answer goes to which field. So the
// entry in `zip` doesn't copy the city into the zip but puts `townName` from the answer into
// `city`.
test("a lookup waits for a pause, and the answer to an older one is dropped", async () => {
  const form = mountForm();
  await form.answer(
    act([
      { name: "zip", depends: [{ name: "city", place: "town-name" }], dontResetDependsValue: true },
      { name: "city", depends: [{ name: "zip", fetchMethod: "towns/{zip}" }] },
    ]),
  );
  // "1" and "10" follow each other without a pause and yield one lookup, for "10". The slash in
  // "2/0" has to be escaped, or it would lead to another address.
  for (const texts of [["1", "10"], ["2/0"]]) {
    for (const text of texts) form.type("zip", text);
    await vi.advanceTimersByTimeAsync(1000);
  }
  const [older, newer] = form.callsOf("getFetchData");
  expect(form.callsOf("getFetchData").map(({ args }) => args[0])).toEqual(["towns/10", "towns/2%2F0"]);
  await newer!.answer({ data: { attributes: { townName: "Hamburg" } } });
  // The answer for "10" comes after that for "2/0" and must not replace Hamburg, as the zip has
  // moved on.
  await older!.answer({ data: { attributes: { townName: "Berlin" } } });
  expect(form.screen.getValues()).toEqual({ zip: "2/0", city: "Hamburg" });

  form.type("zip", "21029");
  await vi.advanceTimersByTimeAsync(1000);
  // Typed while the lookup is open, so the answer that arrives afterwards has to leave the city as
  // it is.
  form.type("city", "Bergedorf");
  await form.answer({ data: { attributes: { townName: "Hamburg" } } });
  expect(form.screen.getValues()).toEqual({ zip: "21029", city: "Bergedorf" });
});

/**
 * One address fills two fields: the answer's `town` and `region` go to the fields of these names.
 * The region is hidden, so the player can't make up for a lookup that fails.
 */
const postcode = [
  {
    name: "zip",
    depends: [
      { name: "town", place: "town" },
      { name: "region", place: "region" },
    ],
  },
  { name: "town", depends: [{ name: "zip", fetchMethod: "towns/{zip}" }] },
  { name: "region", hidden: true },
];

test("a form that is sent without a pause waits for what is looked up, and sends nothing of a former answer", async () => {
  const form = mountForm();
  form.show([...postcode.slice(0, 2), { name: "region", hidden: true, required: true, unUse: true }]);
  const sent = () => form.callsOf("sendForm").map(({ args }) => args[1]);
  for (const [zip, data] of [
    ["10115", { attributes: { town: "Berlin" } }],
    ["99999", []],
  ] as const) {
    form.type("zip", zip);
    form.send("WA_OK");
    // The second tap falls into the wait for the lookup and mustn't lead to a second send; one per
    // zip is expected below.
    form.send("WA_OK");
    expect(form.callsOf("getFetchData").at(-1)!.args[0]).toBe(`towns/${zip}`);
    // The newest call is the lookup, which was made at once instead of after a pause. Its answer
    // lets the waiting send go, and the refusal in the next step answers that send.
    await form.answer({ data });
    await form.answer({ errors: [{ detail: "Not now" }] });
  }
  // For "99999" nothing was found. The town is sent empty rather than as the Berlin of the former
  // zip, and the region doesn't appear because it is marked `unUse`.
  expect(sent()).toEqual([
    { zip: "10115", town: "Berlin" },
    { zip: "99999", town: "" },
  ]);
  // A server that doesn't answer holds nobody up for long.
  form.type("zip", "10115");
  await vi.advanceTimersByTimeAsync(1000);
  await form.answer({ data: { attributes: { town: "Berlin" } } });
  form.type("zip", "20095");
  form.send("WA_OK");
  // After five seconds the form goes out without the answer. The town is empty, as Berlin belongs
  // to the zip before, and the answer that comes later still fills the field.
  await vi.advanceTimersByTimeAsync(5000);
  expect(sent()[2]).toEqual({ zip: "20095", town: "" });
  await form
    .callsOf("getFetchData")
    .at(-1)!
    .answer({ data: { attributes: { town: "Hamburg" } } });
  expect(form.screen.getValue("town")).toBe("Hamburg");
});

// With a payload the server has spoken, without one the connection is gone, and just the latter is
// worth an alert. In both cases the required holder stays empty and is locked, so the form can't
// be sent until the lookup succeeds.
test.each([
  ["is lost", null, 1],
  ["fails at the server", {}, 0],
])(
  "a lookup that %s is made again with the next try, where the player can't fill in its field",
  async (_, payload, alerts) => {
    const form = mountForm();
    form.show([
      { name: "wallet", depends: [{ name: "holder", place: "name" }] },
      {
        name: "holder",
        required: true,
        disabled: true,
        depends: [{ name: "wallet", fetchMethod: "wallets/{wallet}" }],
      },
    ]);
    form.type("wallet", "0788");
    form.send("WA_OK");
    await form.answer(Promise.reject(new ApiError("No connection", "network-error", null, payload)));
    expect(form.shownErrors).toHaveLength(alerts);
    expect(form.callsOf("sendForm")).toHaveLength(0);
    // Repeats the lookup first. The answer below goes to that call, and the send follows by itself
    // without a further tap.
    form.send("WA_OK");
    await form.answer({ data: { attributes: { name: "Claire" } } });
    expect(form.callsOf("sendForm").map(({ args }) => args[1])).toEqual([
      { wallet: "0788", holder: "Claire" },
    ]);
  },
);

// Each of these is a final word on the zip, unlike a lost call: a town without a region, no
// record, an error in the reply, and an error that comes as a rejection with the server's message
// in its payload.
test.each([
  ["has no region for", { data: { attributes: { town: "Monaco" } } }],
  ["doesn't know", { data: [] }],
  ["refuses", { errors: [{ detail: "Unknown" }] }],
  ["refuses by its status", new ApiError("Lost", "network-error", null, { message: "Unknown" })],
])(
  "what the server %s isn't looked up again with each try, nor is a town that was taken out",
  async (_, reply) => {
    const form = mountForm();
    form.show(postcode);
    form.type("zip", "98000");
    await vi.advanceTimersByTimeAsync(1000);
    await form.answer(reply instanceof Error ? Promise.reject(reply) : reply);
    expect(form.shownErrors).toEqual([]);
    form.type("town", "");
    form.send("WA_OK");
    // One lookup and one send. Neither the empty region nor the town, which was emptied by hand,
    // is a reason to ask again.
    expect(form.calls.slice(1).map(({ operation }) => operation)).toEqual(["getFetchData", "sendForm"]);
    expect(form.calls.at(-1)!.args[1]).toEqual({ zip: "98000", town: "", region: "" });
  },
);

test("a repeated lookup leaves what was typed meanwhile, and doesn't hold up the next act", async () => {
  const form = mountForm();
  form.show(postcode);
  const lose = () => form.answer(Promise.reject(new Error("lost")));
  const sent = () => form.callsOf("sendForm").map(({ args }) => args[1]);
  form.type("zip", "50679");
  await vi.advanceTimersByTimeAsync(1000);
  await lose();
  form.type("town", "Köln-Deutz");
  // The lookup was lost, so this try repeats it. The answer brings the missing region "NW" but
  // leaves the typed "Köln-Deutz".
  form.send("WA_OK");
  await form.answer({ data: { attributes: { town: "Köln", region: "NW" } } });
  await form.answer({ errors: [{ detail: "Not now" }] });
  // A new zip makes "NW" outdated, so it is sent as empty below, while the typed town is the
  // player's own and stays. The lookup is lost again, yet the form goes out, since the region
  // isn't required.
  form.type("zip", "50667");
  form.send("WA_OK");
  await lose();
  await form.answer(act([{ name: "nick" }]));
  await vi.advanceTimersByTimeAsync(TAP_TIME);
  // The lookup for the zip belongs to the act before. If it were repeated here, this send would
  // have to wait for it and would be absent from the list.
  form.send("WA_OK");
  expect(sent()).toEqual([
    { zip: "50679", town: "Köln-Deutz", region: "NW" },
    { zip: "50667", town: "Köln-Deutz", region: "" },
    { nick: "" },
  ]);
  // Two lost lookups for different zips and one refusal of the send.
  expect(form.shownErrors).toHaveLength(3);
});

test("a slow lookup of what isn't required holds up one try, and its loss is told once", async () => {
  const form = mountForm();
  form.show(postcode);
  // Refuses the last send and tries again. It returns the count at once, so a number that hasn't
  // grown means that the new try is waiting for a lookup.
  const sendAgain = async () => {
    await form
      .callsOf("sendForm")
      .at(-1)!
      .answer({ errors: [{ detail: "Not now" }] });
    form.send("WA_OK");
    return form.callsOf("sendForm").length;
  };
  form.type("zip", "98000");
  form.send("WA_OK");
  await vi.advanceTimersByTimeAsync(5000);
  // The first try has waited its five seconds. The following ones don't wait again, although the
  // same lookup is still open.
  expect([await sendAgain(), await sendAgain()]).toEqual([2, 3]);
  const lookups = form.callsOf("getFetchData");
  expect(lookups).toHaveLength(1);
  await lookups[0]!.answer(Promise.reject(new Error("lost")));
  // Now the lookup is known to be lost, so this try makes it once more and waits, and the count
  // stays at three.
  expect(await sendAgain()).toBe(3);
  await form.answer(Promise.reject(new Error("lost")));
  expect(form.callsOf("sendForm")).toHaveLength(4);
  // After the second loss there is no further repetition: the fifth send leaves without waiting.
  // The player was told of the loss the first time, not again.
  expect(await sendAgain()).toBe(5);
  expect(form.shownErrors.filter((error) => JSON.stringify(error).includes("lost"))).toHaveLength(1);
});

test("each try waits for a slow lookup of what is required", async () => {
  const form = mountForm();
  form.show([...postcode.slice(0, 2), { name: "region", hidden: true, required: true }]);
  const sent = () => form.callsOf("sendForm").map(({ args }) => args[1]);
  form.type("zip", "98000");
  form.send("WA_OK");
  await vi.advanceTimersByTimeAsync(5000);
  await form.answer({ errors: [{ detail: "The region is missing" }] });
  // A required region makes the difference: this try waits although the first one has already used
  // up its five seconds. The answer to the one open lookup then lets it go, with "MC".
  form.send("WA_OK");
  expect(sent()).toHaveLength(1);
  await form.callsOf("getFetchData")[0]!.answer({ data: { attributes: { region: "MC" } } });
  expect(sent()[1]).toMatchObject({ region: "MC" });
});

test("a field that was hidden for a while has its copy again, or what was looked up for it", async () => {
  const form = mountForm();
  // Choosing "post" hides the street and "shop" hides the code, so the entries below hide each of
  // them in turn. The village is typed while the street is out of sight, and its copy has to be
  // there all the same.
  const hiddenFor = (value: string) => ({ name: "way", place: "hidden", condition: "equally", value });
  form.show([
    { name: "way" },
    { name: "village", depends: [{ name: "code", place: "code" }] },
    {
      name: "code",
      required: true,
      disabled: true,
      depends: [{ name: "village", fetchMethod: "codes/{village}" }, hiddenFor("shop")],
    },
    { name: "street", depends: [{ name: "village" }, hiddenFor("post")] },
  ]);
  form.type("way", "post");
  form.type("village", "Roma");
  await vi.advanceTimersByTimeAsync(1000);
  await form.answer({ data: { attributes: { code: "180" } } });
  form.type("way", "shop");
  form.type("way", "post");
  form.send("WA_OK");
  await form.answer({ data: { attributes: { code: "180" } } });
  expect(form.callsOf("sendForm")[0]!.args[1]).toMatchObject({ code: "180", street: "Roma" });
});

test("a field that repeats a date has it as it is sent", () => {
  const form = mountForm();
  form.show([
    { name: "born", type: "date" },
    { name: "signed", depends: [{ name: "born" }] },
  ]);
  // Months count from 0, so 4 is May. The source holds a Date, while the copy gets the text in
  // which a date is sent.
  form.type("born", new Date(1990, 4, 7));
  expect(form.screen.getValue("signed")).toBe("1990-05-07");
});

test("what an answer fills in is looked up, too, also by a form that is sent at once, but never undoes what was typed", async () => {
  const form = mountForm();
  form.show([
    { name: "zip", depends: [{ name: "town", place: "town" }] },
    {
      name: "town",
      depends: [
        { name: "zip", fetchMethod: "towns/{zip}" },
        { name: "zip", place: "zip" },
        { name: "region", place: "region" },
      ],
    },
    {
      name: "region",
      type: "string",
      required: true,
      disabled: true,
      depends: [{ name: "town", fetchMethod: "regions/{town}" }],
    },
  ]);
  for (const [zip, town, region] of [
    ["20121", "Milan", "MI"],
    ["00184", "Rome", "RM"],
  ]) {
    // The send has to wait for a chain: the zip finds the town, and the town finds the region. In
    // the second round "Rome" replaces "Milan", since that town was looked up and not typed.
    form.type("zip", zip);
    form.send("WA_OK");
    await form.answer({ data: { attributes: { town } } });
    expect(form.callsOf("getFetchData").at(-1)!.args[0]).toBe(`regions/${town}`);
    // The second answer also offers a zip, "1", and `town` says that it may fill that field. The
    // zip was typed, so it stays.
    await form.answer({ data: { attributes: { region, zip: "1" } } });
    expect(form.callsOf("sendForm").at(-1)!.args[1]).toEqual({ zip, town, region });
    await form.answer({ errors: [{ detail: "Not now" }] });
  }
  // Without a town there is no region to ask for.
  form.type("town", "");
  await vi.advanceTimersByTimeAsync(1000);
  expect(form.screen.getValue("region")).toBe("");
  // Two lookups for each of the two zips, and none for the empty town.
  expect(form.callsOf("getFetchData")).toHaveLength(4);
});

test("a form that closes after a slow lookup leaves nothing behind that looks up further", async () => {
  const form = mountForm();
  form.show([
    { name: "zip", depends: [{ name: "town", place: "town" }] },
    { name: "town", depends: [{ name: "zip", fetchMethod: "towns/{zip}" }] },
    { name: "region", hidden: true, depends: [{ name: "town", fetchMethod: "regions/{town}" }] },
  ]);
  form.type("zip", "20121");
  await vi.advanceTimersByTimeAsync(1000);
  await form.answer({ data: { attributes: { town: "Milan" } } });
  form.type("zip", "00184");
  // This lookup is never answered. The form goes out when its five seconds are over and is then
  // closed with the call still open.
  form.send("WA_OK");
  await vi.advanceTimersByTimeAsync(5000);
  expect(form.callsOf("sendForm")).toHaveLength(1);
  form.close();
  // A fault in a timer fails the run.
  await vi.advanceTimersByTimeAsync(1000);
});

test("two fields are looked up at one address without losing either answer", async () => {
  const form = mountForm();
  const places = ["home", "work"].flatMap((place) => [
    { name: `${place}Zip`, depends: [{ name: `${place}Town`, place: "town" }] },
    { name: `${place}Town`, depends: [{ name: `${place}Zip`, fetchMethod: "towns/{zip}" }] },
  ]);
  form.show(places);
  form.type("homeZip", "10115");
  form.type("workZip", "20095");
  await vi.advanceTimersByTimeAsync(1000);
  // Each answer repeats the address that it was asked at. That way a mix-up of the two fields
  // would show, although their addresses have the same pattern.
  for (const { args, answer } of form.callsOf("getFetchData"))
    await answer({ data: { attributes: { town: args[0] } } });
  expect(form.screen.getValues()).toMatchObject({ homeTown: "towns/10115", workTown: "towns/20095" });
});

test("one change of the country is looked up, reformats the telephone number and shows a field, whatever else is looked up", async () => {
  const form = mountForm();
  // The scheme compares with the number 41 while the entry is the text "41". The two have to count
  // as the same, or the canton would never be shown.
  const ifSwiss = { name: "country", place: "hidden", condition: "unequal", value: 41 };
  await form.answer(
    act([
      { name: "country", value: "49", depends: [{ name: "currency", place: "name" }] },
      { name: "currency", value: "EUR", depends: [{ name: "country", fetchMethod: "currencies/{country}" }] },
      { name: "phone", type: "tel", depends: [{ name: "country", place: "telMask" }] },
      { name: "canton", required: true, depends: [ifSwiss] },
      {
        name: "bank",
        hidden: true,
        depends: [{ name: "currency", place: "hidden", condition: "unequal", value: "CHF" }],
      },
      { name: "zip", depends: [{ name: "town", place: "town" }] },
      { name: "town", depends: [{ name: "zip", fetchMethod: "towns/{zip}" }] },
    ]),
  );
  const hidden = () => ["canton", "bank"].map((name) => form.screen.getItemParameters(name)?.hidden);
  expect([form.screen.getValue("currency"), hidden()]).toEqual(["EUR", [true, true]]);

  // As servers give it back.
  form.type("country", "41");
  // Copies and comparisons take effect at once: the mask is that of 41 and the canton is visible.
  // The bank depends on the currency, which has to be looked up first, so it is still hidden.
  expect([form.screen.getItemParameters("phone")?.telMask, hidden()]).toEqual(["41", [false, true]]);
  await vi.advanceTimersByTimeAsync(1000);
  // Typed while the currency is still being looked up. A lookup for one field must not make the
  // answer for another one outdated.
  form.type("zip", "3000");
  await form.answer({ data: { attributes: { name: "CHF" } } });
  await vi.advanceTimersByTimeAsync(1000);
  await form.answer({ data: { attributes: { town: "Bern" } } });
  expect(form.screen.getValues()).toMatchObject({
    country: "41",
    currency: "CHF",
    zip: "3000",
    town: "Bern",
  });
  expect(hidden()).toEqual([false, false]);
  form.type("town", "Köniz");
  expect(form.screen.getValue("zip")).toBe("3000");
});

test("what the player chose holds over a preset, until the server has another one", async () => {
  const form = mountForm({ defaultValues: [{ parameter: "name", parameterValue: "friend", value: "Mira" }] });
  const fields = (country: unknown, news: unknown) => [
    { name: "country", value: country },
    { name: "news", type: "boolean", value: news },
    { name: "game", type: "select", multiOptions: [{ value: 1, label: "Omaha", selected: true }] },
    { name: "friend", type: "string" },
    { name: "nick" },
    { name: "signature", depends: [{ name: "nick" }] },
  ];
  // Reloads the act with the given presets for the country and the news, as a change of language
  // does, and returns what is left of the player's choices.
  const show = async (...presets: [unknown, unknown]) => {
    form.notify("POKER_WIDGET_LOCALE_CHANGED");
    await form.answer(act(fields(...presets)));
    return form.screen.getValues();
  };
  await form.answer(act(fields(3, true)));
  const chosen = { country: "5", news: false, game: "", friend: "", nick: "nora", signature: "N." };
  // The order of these entries matters: a change of `nick` would overwrite the signature, so "N."
  // has to be typed after "nora". The empty `friend` takes back the embedder's preset, which must
  // not return.
  for (const [name, value] of Object.entries(chosen)) form.type(name, value);
  // "3" and "true" are the former presets written as text, not news, so all choices hold.
  expect(await show("3", "true")).toEqual(chosen);
  form.send("WA_OK");
  await form.answer(act([{ name: "country", hidden: true }]));
  expect(await show(3, true)).toEqual(chosen);
  expect(await show("5", "false")).toEqual(chosen);
  form.type("country", "6");
  // The server's 3 is one that the player has already replaced, so "6" stays. In the next step 7
  // is a value that this field has never had, and it wins.
  expect(await show(3, true)).toEqual({ ...chosen, country: "6" });
  expect(await show(7, true)).toEqual({ ...chosen, country: 7 });
});

describe("an earlier answer that is changed", () => {
  // Without a value the attribute gets the country itself, as for `telMask`. With one it gets the
  // outcome of the comparison, so `hidden` is true for every country but 41 and `disabled` for
  // every one but 49.
  const ofCountry = (place: string, value?: unknown) => ({
    name: "country",
    place,
    ...(value !== undefined && { condition: "unequal", value }),
  });
  const first = [{ name: "email" }, { name: "country" }];
  const later = [
    { name: "login", type: "hidden", hidden: true, subtype: "userLogin", depends: [{ name: "email" }] },
    { name: "holder", depends: [{ name: "email" }] },
    { name: "phone", type: "tel", depends: [ofCountry("telMask")] },
    { name: "canton", required: true, depends: [ofCountry("hidden", 41)] },
    { name: "currency", value: "EUR", depends: [ofCountry("disabled", 49)] },
  ];

  test("changes what follows it in a later act, also while that isn't there", () => {
    const form = mountForm();
    form.show(first);
    form.type("email", "nora@a");
    form.type("country", 41);
    form.show(later);
    expect(form.screen.getValues()).toMatchObject({ login: "nora@a", holder: "nora@a", currency: "EUR" });
    const entered = { holder: "Nora", phone: "+41 79", canton: "Bern" };
    for (const [name, value] of Object.entries(entered)) form.type(name, value);

    // What is given back, or comes in another language, is no change.
    const given = later.map((field) => ({ ...field, value: form.screen.getValue(field.name) as string }));
    form.show(first);
    form.show(given);
    expect(form.screen.getValues()).toMatchObject(entered);

    form.show(first);
    form.type("email", "mira@a");
    form.type("country", 49);
    // The login and the holder take the new address, even the holder that had been overwritten.
    // The phone is emptied because its mask went from 41 to 49, and the canton because `hidden`
    // turned from false to true. All this happens while the first act is shown.
    const followed = { login: "mira@a", holder: "mira@a", phone: "", canton: "" };
    expect(form.screen.getValues()).toMatchObject(followed);
    form.show(given);
    // Nobody has touched the currency, so the server's still counts.
    expect(form.screen.getValues()).toMatchObject({ ...followed, currency: "EUR" });
    expect(form.screen.getItemParameters("canton")?.hidden).toBe(true);
  });

  test("is looked up for a later act, too", async () => {
    const form = mountForm();
    form.show([{ name: "zip", depends: [{ name: "town", place: "town" }] }]);
    // The later act is shown once and left again, so the town and its lookup are known when the
    // zip changes, though the field isn't on the screen then.
    form.show([{ name: "town", value: "Berlin", depends: [{ name: "zip", fetchMethod: "towns/{zip}" }] }]);
    form.show([{ name: "zip", depends: [{ name: "town", place: "town" }] }]);
    form.type("zip", "20095");
    await vi.advanceTimersByTimeAsync(1000);
    await form.answer({ data: { attributes: { town: "Hamburg" } } });
    expect(form.screen.getValue("town")).toBe("Hamburg");
  });

  // A field of a former act that a later one merely carries along: it is neither shown nor meant
  // to be used there.
  const hidden = (name: string, value?: string) => ({
    ...{ name, value, type: "hidden" },
    ...{ hidden: true, unUse: true },
  });

  test("counts more than a later act's presets, however often the server repeats it", () => {
    const form = mountForm();
    form.show([
      { name: "currency", value: "USD" },
      { name: "payout", type: "hidden", value: "USD", depends: [{ name: "currency" }] },
      { name: "news", type: "checkbox", value: "false" },
    ]);
    form.type("currency", "GBP");
    const limit = (name: string, source = "currency") => ({
      name,
      value: "EUR",
      depends: [{ name: source }],
    });
    form.show([
      limit("day"),
      limit("once", "payout"),
      { name: "sms", type: "checkbox", value: "true", depends: [{ name: "news" }] },
    ]);
    // From here on the server repeats the player's "GBP" as its own value. It is still an answer
    // given on this page and must go on beating the preset "EUR" of each new limit.
    for (const name of ["week", "month"]) form.show([hidden("currency", "GBP"), limit(name)]);
    expect(form.screen.getValues()).toMatchObject({
      day: "GBP",
      once: "GBP",
      sms: false,
      week: "GBP",
      month: "GBP",
    });
  });

  test("is copied also where the embedder gives it in place of the server's", () => {
    const email = { parameter: "name", parameterValue: "email", value: "nora@b", important: true };
    const form = mountForm({ defaultValues: [email] });
    const login = { name: "login", type: "hidden", value: "nora@a", depends: [{ name: "email" }] };
    form.show([{ name: "email", value: "nora@a" }, login]);
    // The server's login equals its own address, but the embedder's address is in force. The copy
    // has to follow what is in force, or the two fields would name different people.
    expect(form.screen.getValue("login")).toBe("nora@b");
  });

  test("leaves what an unfinished registration brings along with it, also on the way back", () => {
    const form = mountForm();
    const ofEmail = [{ name: "email" }];
    // The server brings the address together with fields that depend on it. A value that differs
    // from the copy, such as "office@a", was written over it and is kept. An empty field takes the
    // copy, and so does a 0, as a number that isn't set; a `false` is an answer and doesn't. A
    // comparison is worked out anew, so "false" becomes true.
    form.show([
      hidden("email", "nora@a"),
      { name: "invoices", value: "office@a", depends: ofEmail },
      { name: "news", depends: ofEmail },
      { name: "bills", value: 0, depends: ofEmail },
      { name: "offers", type: "hidden", value: false, depends: ofEmail },
      {
        name: "isOther",
        type: "hidden",
        value: "false",
        depends: [{ name: "email", condition: "equally", value: "nora@a" }],
      },
    ]);
    form.show([
      { name: "email", value: "nora@a" },
      { name: "holder", value: "N. Smith", depends: ofEmail },
    ]);
    expect(form.screen.getValues()).toMatchObject({
      invoices: "office@a",
      news: "nora@a",
      bills: "nora@a",
      offers: null,
      isOther: true,
      holder: "N. Smith",
    });
    // Now the source itself changes, which is no longer a first copy: even the values that were
    // written over it follow.
    form.type("email", "nora@b");
    expect(form.screen.getValues()).toMatchObject({ invoices: "nora@b", holder: "nora@b" });
  });
});

test("a field that nobody has touched takes each value of the server, whatever came before", () => {
  const form = mountForm();
  // The second "EUR" must be taken although the field had it before. That the server had an
  // earlier value counts against it when the player has replaced it, and here nobody has.
  for (const value of ["EUR", "GBP", "EUR"]) {
    form.show([{ name: "country" }]);
    form.show([{ name: "currency", value }]);
    expect(form.screen.getValue("currency")).toBe(value);
  }
});

test("an act that can't be seen is passed on the way back as on the way on", async () => {
  const form = mountForm();
  // Act 1 gets no link to a predecessor. The inner attributes are emptied, so that the action "go"
  // doesn't stand in the way of the address from the links.
  const at = (step: number, hidden: boolean) => {
    const [record] = act([{ name: `field${step}`, hidden }], { attributes: {} }).data;
    const [self, prev] = [step, step - 1].map((number) => [{ href: `acts/${number}` }]);
    return { data: [{ ...record, links: step > 1 ? { self, prev } : { self } }] };
  };
  const last = () => form.calls.at(-1)!.args[4] as { method: string; url: string };
  await form.answer(at(5, false));
  form.send("W_FORM_PREV");
  await form.answer(at(4, true));
  await form.answer(at(3, true));
  // From act 5 the player goes back once. Acts 4 and 3 can't be seen, so each is passed in the
  // same direction, and the last request asks for act 2.
  expect(last()).toMatchObject({ method: "GET", url: "acts/2" });
  await form.answer(at(2, false));
  await vi.advanceTimersByTimeAsync(TAP_TIME);
  form.send("WA_OK");
  await form.answer(at(3, true));
  // The same unseen act 3 is now met on the way on and is sent with POST, so the direction is that
  // of the last step and no property of the act.
  expect(last()).toMatchObject({ method: "POST", url: "acts/3" });

  // Before the first act there is nothing to go back to.
  await form.answer(at(2, false));
  form.send("W_FORM_PREV");
  await form.answer(at(1, true));
  // Act 1 can't be seen and has no predecessor. Going back further is impossible, and staying
  // would show an empty form, so it is sent on.
  expect(last()).toMatchObject({ method: "POST", url: "acts/1" });
});

test("the player isn't asked for what is hidden, nor for its repetition", async () => {
  const form = mountForm();
  const number = { name: "number", required: true, confirm: true, depends: [ifCall] };
  await form.answer(act([{ name: "contact" }, number]));
  form.type("contact", "call");
  form.type("number", "1");
  form.send("WA_OK");
  // The number is visible for "call" and lacks its repetition, so nothing is sent. With "mail" it
  // is hidden, its "1" is emptied, and its repetition isn't asked for either.
  expect(form.screen.getErrors()).toHaveProperty("number_confirm");
  form.type("contact", "mail");
  form.send("WA_OK");
  expect(form.callsOf("sendForm")[0]!.args[1]).toEqual({ contact: "mail", number: "", number_confirm: "" });
});

test("0 is a choice where it is one of the options", async () => {
  const form = mountForm();
  const multiOptions = [0, 1].map((value) => ({ value, label: `${value}` }));
  const field = { name: "office", type: "radio", required: true };
  await form.answer(
    act([
      { ...field, multiOptions },
      { ...field, name: "level" },
    ]),
  );
  form.type("office", 0);
  form.type("level", 0);
  form.send("WA_OK");
  // `office` has 0 among its options, so it is answered. `level` has no options, and there 0
  // counts as empty.
  expect(Object.keys(form.screen.getErrors())).toEqual(["level"]);
  form.notify("POKER_WIDGET_LOCALE_CHANGED");
  const preselected = [{ value: 0, label: "0", selected: true }];
  await form.answer(
    act([
      { ...field, multiOptions, value: 0 },
      { ...field, name: "limit", multiOptions: preselected },
    ]),
  );
  form.send("WA_OK");
  // Here the 0 comes from the scheme, once as the value and once as a selected option. Both count
  // as answers to a required field, so the form goes out, for the first time.
  expect(form.callsOf("sendForm")).toHaveLength(1);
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
  // A single blank is as good as nothing for a required field, so the error is shown and nothing
  // is sent.
  form.send("WA_OK");
  expect([form.callsOf("sendForm"), form.screen.getShowError()]).toEqual([[], true]);
  for (const text of ["Nora", "Nora ", "Nora K", "Nora K "]) form.type("nick", text);
  form.type("password", " a ");
  form.send("W_FORM_CLICK_BUTTON", "check");
  // The button's own request gets the nickname under the name `wish`, without the blank at its
  // end. The password keeps its blanks, since they may belong to it.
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
        { name: "sign", depends: [{ name: "born", fetchMethod: "signs/{born}" }] },
        { name: "work", type: "tel", value: untouched },
      ],
      { buttons: [{ name: "check", action: "check", parameters }] },
    ),
  );
  // The brackets, dashes and blanks of the typed number go, and the date becomes its text; month 2
  // is March. The number for `work` hasn't been touched, so its asterisks leave just as they came.
  // The lookup, the code request, the button and the form all have to agree on this.
  const written = { phone: "+380501234567", born: "1990-03-16", work: untouched };
  form.type("phone", "+380 (50) 123-45-67");
  form.type("born", new Date(1990, 2, 16));
  await vi.advanceTimersByTimeAsync(1000);
  expect(form.callsOf("getFetchData")[0]!.args[0]).toBe("signs/1990-03-16");
  await form.answer({});
  form.send("W_FORM_SEND_CODE");
  expect(form.callsOf("formActivationSendCode")[0]!.args[0]).toEqual({ identity: written.phone });
  form.send("W_FORM_CLICK_BUTTON", "check");
  expect(form.calls.at(-1)!.args[1]).toEqual(written);
  await form.answer({ data: [{ type: "check", attributes: {} }] });
  form.send("WA_OK");
  expect(form.calls.at(-1)!.args[1]).toMatchObject(written);
  await form.answer(act([{ name: "address" }, { name: "phone", type: "hidden", hidden: true, unUse: true }]));
  // Who embeds the form finds the number by its kind, also where an act only repeats it.
  expect(reports.at(-1)).toMatchObject({
    values: written,
    parameters: { phone: { type: "tel", subtype: "userLogin" } },
  });
});

test("an act that gives back a picture by another name sends that name, not the picture again", async () => {
  const form = mountForm();
  await form.answer(act([{ name: "card", type: "file" }]));
  form.type("card", "card.png");
  // The entry before gives the field the file's name; this notice brings the content, and the
  // content is what gets sent.
  form.send("W_FORM_START_READ_FILE", { key: "card", value: "picture" });
  form.send("WA_OK");
  // The server has stored the picture and gives back its own name for it. From then on that name
  // is the value, so the content isn't sent a second time.
  await form.answer(
    act([{ name: "card", type: "hidden", hidden: true, value: "upload-17" }, { name: "town" }]),
  );
  await vi.advanceTimersByTimeAsync(TAP_TIME);
  form.send("WA_OK");
  expect(form.callsOf("sendForm").map(({ args }) => args[1])).toMatchObject([
    { card: "picture" },
    { card: "upload-17" },
  ]);
});

test("a code is asked for the first login that is filled in", async () => {
  const form = mountForm();
  form.show(["email", "phone"].map((name) => ({ name, subtype: "userLogin" })));
  // The e-mail field comes first but is empty, so it is passed over.
  form.type("phone", "0791234567");
  form.send("W_FORM_SEND_CODE");
  expect(form.callsOf("formActivationSendCode")[0]!.args[0]).toEqual({ identity: "0791234567" });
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
  // Typed after the nickname, so that it isn't overwritten by the copy. `login` is left alone and
  // follows "Nora ", which goes out without its blank just like its source.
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

test("an agreement is sent once it is read and its own boxes are ticked; the others can be left", async () => {
  const form = mountForm();
  const rulesBox = { type: "checkbox", subtype: "rulesConfirmation" };
  // Makes a try and returns the count of sends so far. Each expectation below is therefore a
  // further tap, and an unchanged number means that the form was held back.
  const sent = () => {
    form.send("WA_OK");
    return form.callsOf("sendForm").length;
  };
  await form.answer(
    act([
      { ...rulesBox, name: "age", required: true, value: true },
      { ...rulesBox, name: "news" },
    ]),
  );
  // Ticked and unticked again, a box that isn't required holds nothing up.
  form.type("news", true);
  form.type("news", false);
  expect(sent()).toBe(1);

  const agreement = [
    { name: "terms", type: "document", value: "Play fair." },
    { ...rulesBox, name: "study" },
    { ...rulesBox, name: "rules", required: true },
  ];
  await form.answer(act(agreement));
  await vi.advanceTimersByTimeAsync(TAP_TIME);
  form.type("rules", true);
  // The required box is ticked, but the agreement hasn't been read yet. Then it is read and the
  // box unticked, which isn't enough either; both together let the second send go, with `study`
  // left open.
  expect(sent()).toBe(1);
  form.send("W_FORM_AGREEMENT_READ");
  form.type("rules", false);
  expect(sent()).toBe(1);
  form.type("rules", true);
  expect(sent()).toBe(2);
});

test("what the scheme of an agreement locks opens in its order, but a button without boxes stays locked", async () => {
  const form = mountForm();
  const buttons = [{ name: "create", type: "sendForm", disabled: true }];
  const rules = { name: "rules", type: "checkbox", subtype: "rulesConfirmation", required: true };
  const sent = () => {
    form.send("WA_OK");
    return form.callsOf("sendForm").length;
  };
  form.show([{ name: "nick" }], { buttons });
  // The scheme locks the button, and there is no box that could unlock it.
  expect(sent()).toBe(0);
  form.show(
    [
      { name: "terms", type: "document" },
      { ...rules, disabled: true },
    ],
    { buttons },
  );
  // The scheme says `disabled: true` for the box, but it has to be open here, or nobody could tick
  // it and free the button.
  expect(form.screen.getItemParameters("rules")?.disabled).toBe(false);
  form.show([{ name: "nick" }, { ...rules, name: "age" }], { buttons });
  // With a required box in the act the lock depends on that box: closed while it is unticked, open
  // once it is ticked.
  expect(sent()).toBe(0);
  form.type("age", true);
  expect(sent()).toBe(1);
});

test("a button waits from the start where its scheme says so, and again after its request", async () => {
  const form = mountForm({ auth: "secret" });
  const buttons = [
    { name: "call", action: "https://a/call", resendWaitTime: 30, timerStartMode: "onPageLoad" },
  ];
  await form.answer(act([{ name: "a" }], { buttons }));
  // The countdown moves on the periodic notice, so advancing the clock alone would change nothing.
  // It returns undefined when the wait is over.
  const secondsLeftAfter = (seconds: number) => {
    vi.advanceTimersByTime(seconds * 1000);
    form.notify("POKER_WIDGET_ON_PERIODIC");
    return form.timers.getItemButtonsResendTimers("call")?.resendWaitTime;
  };
  // The entries are worked out in this order and add up: 10 of the 30 seconds pass and 20 are
  // left, then the other 20 pass and the timer is gone.
  expect([secondsLeftAfter(10), secondsLeftAfter(20)]).toEqual([20, undefined]);

  form.send("W_FORM_CLICK_BUTTON", "call");
  form.send("W_FORM_CLICK_BUTTON", "call");
  // The reply to a button's own request is shaped like an act but must not be shown as one. It
  // just starts the countdown again, hence 29 seconds a second later and still the field "a".
  await form.answer(act([{ name: "noNextAct" }]));
  // Two taps made one request. It goes to the whole address and carries neither `auth` nor
  // `useAuth`, although the form has an `auth`.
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

test("an act that comes again keeps what was typed, but not the answer to its captcha, nor anything for another player", async () => {
  const form = mountForm();
  const scheme = act([{ name: "nick" }, { name: "robot", type: "captcha" }]);
  await form.answer(scheme);
  form.type("nick", "nora");
  form.type("robot", "solved");
  form.notify("POKER_WIDGET_LOCALE_CHANGED");
  await form.answer(scheme);
  // A solved captcha holds for one showing, so it comes back empty while the nickname stays.
  expect(form.screen.getValues()).toEqual({ nick: "nora", robot: null });
  // For another player the reset takes the fields themselves away, so not even empty values are
  // left.
  await form.facade.executeCommand(`${SCOPE}--WIDGET_RESET_CMD`, { playerIdChanged: true });
  expect(form.screen.getValues()).toEqual({});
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
  // The server speaks of `wish`, the name that was sent. The button's parameters lead from there
  // back to the field `nick`, where the error is shown.
  expect(form.screen.getErrors()).toEqual({ nick: "Taken" });
  await vi.advanceTimersByTimeAsync(TAP_TIME);
  form.send("WA_OK");
  await form.answer({ errors: [{ detail: "Taken", source: { pointer: "data/nick" } }] });
  // This time the captcha's answer went out with the form and is used up, although the refusal
  // concerns the nickname alone.
  expect(form.screen.getValues()).toMatchObject({ robot: "" });
});

test.each([
  [PlatformType.HTML5, { campaign: "spring", visit: "17", other: "own" }],
  [PlatformType.QT, { campaign: null, visit: null, other: "own" }],
])("in the build %s, address and cookies fill their fields thus: %j", async (wrapper, values) => {
  const cookie = new Map([["visitId", "17"]]);
  // Stands in for the helper that splits the address's query, so "?from=spring" yields `from` as
  // "spring".
  const helperModel = { parseQuery: (query: string) => Object.fromEntries(new URLSearchParams(query)) };
  const form = mountForm({}, { settings: { wrapper }, params: { cookie, helperModel } });
  // Set before the scheme arrives, as the fields are filled from the address and the cookies at
  // that point.
  vi.stubGlobal("window", { location: { search: "?from=spring" } });
  await form.answer(
    act([
      { name: "campaign", subtype: "queryStringData", origin: "from" },
      { name: "visit", subtype: "cookieData", origin: "visitId" },
      { name: "other", subtype: "cookieData", origin: "missing", value: "own" },
    ]),
  );
  // Just the HTML5 build reads the address and the cookies; in the other one these fields stay
  // null. A cookie that doesn't exist leaves the server's own value in place in both.
  expect(form.screen.getValues()).toEqual(values);
});
