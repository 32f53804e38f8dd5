/*
 * Drives the widget from outside, by notices, and looks at the recorded service calls, the model
 * and the messages to the host. mountRegistration sets the widget up under a faked clock; the
 * tests then answer logins, send form reports or let time pass. A login stays open until `answer`
 * settles it, so the widget can also be observed while one hangs.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { createWidget } from "#shell/testing";
import { getBaseAction } from "./form";
import Initializer from "./index";
import type { WidgetRegistrationModel } from "./models";

// The faked clock covers Date too, so a token ages exactly as far as a test advances the time.
beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const credentials = { login: "hanna", password: "secret" };
const grant = (attributes: object) => ({ data: [{ attributes }] });

function mountRegistration(settings: object = {}) {
  // Settings are given under the widget type's prefix: `login` becomes `registration-form--login`.
  const own = Object.entries(settings).map(([name, value]) => [`registration-form--${name}`, value]);
  const widget = createWidget(Initializer, ["loginForRegistration"], Object.fromEntries(own));
  const { facade, notify } = widget;
  const storeUserData = vi.fn();
  // The storage stub is registered before the entry is created, so the widget finds it from its
  // first moment.
  facade.registerParam("storageHelper", { storeUserData });
  facade
    .getController<Initializer>("PokerWidgets--registration-form--WIDGET_REGISTRATION_INITIALIZER")!
    .createWidgetEntry({ widgetType: "registration-form", widgetKey: "0" });
  notify("registration-form--0--WIDGET_ROOT_MOUNTED", {});
  return {
    ...widget,
    storeUserData,
    model: facade.getModel<WidgetRegistrationModel>(
      "PokerWidgets--registration-form--0--WIDGET_REGISTRATION_MODEL",
    )!,
    report: (report: object) =>
      notify("form--registration--W_FORM_CALLBACK_RESPONSE_FORM", { parameters: {}, values: {}, ...report }),
    // Sends one periodic notice after the whole jump, however long it is, and returns the number
    // of logins since mounting, not just the new ones.
    loginsAfter(seconds: number) {
      vi.advanceTimersByTime(seconds * 1000);
      notify("POKER_WIDGET_ON_PERIODIC");
      return widget.calls.length;
    },
  };
}

// A login without a password, or a provider without an access token, starts no login. The third
// provider has a token but would lead out of the path, so it counts neither for the login nor for
// the address.
test.each([
  [{ login: "hanna" }, "v2/registration"],
  [{ identityProvider: "google" }, "v2/registration/google"],
  [{ identityProvider: "x/../../users", accessToken: "t" }, "v2/registration"],
])("%j shows a fresh form at once", (settings, address) => {
  const { calls, model } = mountRegistration(settings);
  expect([calls, model.getReadyForRegistration(), getBaseAction(model.fields)]).toEqual([[], true, address]);
});

// With 300 seconds the margin is 20: after 279 there are 21 left, after 281 only 19, so a login
// goes out. With 10 seconds the margin is half, 5: after 4 there are 6 left, after 6 only 4.
test.each([
  [300, 279],
  [10, 4],
])(
  "a token of %i seconds is left alone for %i, then renewed by one login at a time",
  async (lifeTime, quiet) => {
    const { answer, loginsAfter, model, notify } = mountRegistration(credentials);
    expect(model.getReadyForRegistration()).toBe(false);
    await answer(grant({ auth: "first", lifeTime }));
    expect([loginsAfter(quiet), loginsAfter(2), loginsAfter(1)]).toEqual([1, 2, 2]);

    // A failed renewal keeps the old token, and since that is still due, the next periodic notice
    // asks again. After the close a late answer must not start the countdown anew.
    await answer(new Error("lost"));
    expect([model.getAuth(), loginsAfter(1)]).toEqual(["first", 3]);
    notify("form--registration--W_FORM_CALLBACK_CLOSE");
    await answer(grant({ token: "late", lifeTime }));
    expect(loginsAfter(lifeTime - 1)).toBe(3);
  },
);

test("a token that ended while the phone slept is renewed once it wakes", async () => {
  const { answer, loginsAfter, model } = mountRegistration(credentials);
  await answer(grant({ token: "first", lifeTime: 300 }));
  // Half an hour passes in one step with a single notice, so one login must be enough, and the
  // next notice adds none while it is open.
  expect([loginsAfter(1800), loginsAfter(1)]).toEqual([2, 2]);
  await answer(grant({ token: "second", lifeTime: 300 }));
  expect([model.getAuth(), loginsAfter(279), loginsAfter(2)]).toEqual(["second", 2, 3]);
});

test("the host's close is answered while a login hangs", () => {
  const { calls, messages, notify } = mountRegistration(credentials);
  notify("registration-form--WA_CLOSE");
  expect(calls).toHaveLength(1);
  expect(messages()).toEqual([["on-close", { widgetType: "registration" }]]);
});

test("a provider that the host names later goes into the login, for which the form waits", () => {
  const { calls, model, notify } = mountRegistration();
  const provider = { identityProvider: "google", accessToken: "t" };
  notify("registration-form--WA_CHANGE_PARAMS", provider);
  expect(calls).toEqual([["loginForRegistration", { login: null, password: null, ...provider }]]);
  expect(model.getReadyForRegistration()).toBe(false);
});

/**
 * Both passwords and logins come with a decoy in front: the confirming field and the phone are
 * empty, so taking the first field of a kind would miss "secret" and "nora".
 */
const typed = {
  parameters: {
    again: { type: "password", confirmField: "word" },
    word: { type: "password" },
    phone: { type: "tel", subtype: "userLogin" },
    name: { subtype: "userLogin" },
    mail: { type: "email" },
  },
  values: { again: "", word: "secret", phone: "", name: "nora", mail: "nora@example.com" },
};

test.each([
  [{}, []],
  [{ storeUserDate: true }, [[{ login: "nora" }]]],
  [{ storeUserDate: true, storePassword: true }, [[{ login: "nora", password: "secret" }]]],
  [
    { storeUserDate: true, storePassword: true, identityProvider: "unsupported", accessToken: "t" },
    [[{ login: "nora", password: "secret" }]],
  ],
])("with %j progress is remembered as far as allowed, and starts no login", (settings, stored) => {
  const { report, calls, storeUserData } = mountRegistration(settings);
  report({ ...typed, formState: "progress", allowedLogin: false });
  expect([storeUserData.mock.calls, calls]).toEqual([stored, []]);
});

// `ssn4` has the type of a password but isn't the account's, so its "6789" must not get into the
// renewing login. That login goes out within 290 seconds, as 10 left is below the margin of 20.
test.each([
  [credentials, credentials.password],
  [{ identityProvider: "google", accessToken: "t" }, null],
])("with %j only a new password replaces what opened the registration", async (settings, known) => {
  const { answer, calls, loginsAfter, model, report } = mountRegistration(settings);
  await answer(grant({ token: "t", lifeTime: 300 }));
  const parameters = {
    ssn4: { name: "ssn4", type: "password" },
    password: { name: "password", type: "password" },
    nick: { name: "nick", subtype: "userLogin" },
  };
  report({ parameters, values: { ssn4: "6789", nick: "hanna" }, formState: "progress", allowedLogin: false });
  expect([loginsAfter(290), calls.at(-1)![1]]).toMatchObject([2, { password: known }]);
  const values = { ssn4: "6789", nick: "hanna", password: "another" };
  report({ parameters, values, formState: "progress", allowedLogin: false });
  expect(model.getPassword()).toBe("another");
});

// The first report has no account data and yields only the close. The last one lacks a nick, but
// the email is a way to log in, so the host still gets its on-register, with null for the nick.
test("the host hears of an account only when there is a way to log in to it", () => {
  const { report, messages } = mountRegistration();
  report({ formState: "completed" });
  report({ ...typed, formState: "completed", player: { promotions: [{ id: 12 }, { id: 7 }] } });
  report({ ...typed, formState: "completed", values: { word: "secret", mail: "nora@example.com" } });
  const widgetType = "registration";
  const data = {
    nick: "nora",
    password: "secret",
    email: "nora@example.com",
    phone: null,
    promotions: [12, 7],
  };
  expect(messages()).toEqual([
    ["on-close", { widgetType }],
    ["on-register", { widgetType, data }],
    ["on-close", { widgetType }],
    ["on-register", { widgetType, data: { ...data, nick: null, promotions: [] } }],
    ["on-close", { widgetType }],
  ]);
});
