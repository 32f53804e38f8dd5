/*
 * Checks the field rules and the request's body as plain functions, then drives the whole widget
 * through notices, as its view and its host would. createWidget gets an initializer and the names
 * of the requests that a test expects; widget.calls then holds the name and body of what was sent,
 * and widget.shownErrors the messages shown outside the form. Tests that wait for a reply use fake
 * timers and restore the real ones at their end.
 */
import { expect, test, vi } from "vitest";
import { createWidget } from "#shell/testing";
import type { UserDetails } from "#web-api/userRecords";
import type { Entries, FieldKey } from "./fields";
import { getFieldError, getUserVerificationData, noEntries } from "./fields";
import Initializer from "./index";
import { PokerWidgetUserVerificationScreenController as ScreenController } from "./screenController";

/**
 * The blank entries come first, so a case names only the values it is about.
 */
const entries = (values: Partial<Entries>): Entries => ({ ...noEntries, ...values });

// Some rows differ by little. An optional email that was never touched passes, but one emptied to
// "" is refused unless an address is already known. A known city makes up for a missing entry,
// while a country emptied to "" is refused although 3 is known. Account numbers are compared
// without their spaces, so "1 2" matches "12 ".
test.each([
  ["city", { defaultValues: { city: "Brno" } }, true, undefined],
  ["countryId", { countryId: "", defaultValues: { countryId: 3 } }, true, "validation-field-required"],
  ["city", { city: " " }, true, "validation-field-required"],
  ["confirmBankAccountNumber", { bankAccountNumber: "1" }, false, "validation-bank-account-mismatch"],
  [
    "confirmBankAccountNumber",
    { bankAccountNumber: "12", confirmBankAccountNumber: "13" },
    false,
    "validation-bank-account-mismatch",
  ],
  [
    "confirmBankAccountNumber",
    { bankAccountNumber: "1 2", confirmBankAccountNumber: "12 " },
    false,
    undefined,
  ],
  ["confirmBankAccountNumber", { bankAccountNumber: "" }, false, undefined],
  ["rulesConfirm", {}, false, "validation-rules-not-confirmed"],
  ["email", {}, false, undefined],
  ["email", { email: "" }, false, "validation-field-required"],
  ["email", { email: "", defaultValues: { email: "mira@example.com" } }, true, undefined],
] as const)("%s with %j", (key, values, isRequired, error) => {
  expect(getFieldError(entries(values), key, isRequired)).toBe(error);
});

test("a request has what was entered or known, each file in its platform's form, and no empty file", () => {
  const file = new File([], "id.png");
  // One minute before midnight on 31 January, local time (months count from 0). A conversion
  // through UTC would give 1 February anywhere west of Greenwich, so the expected "1990-01-31"
  // proves that the local date is used.
  const filled = entries({
    birthDate: new Date(1990, 0, 31, 23, 59),
    email: " mira@example.com ",
    firstName: "Mira ",
    passportFileImage: "data:",
    passportFileData: file,
    // Typed while the operator learnt it from somebody else; the field is locked now.
    playerState: "Or",
    defaultValues: { playerState: "Oregon", otherFile: "known.png" },
  });
  // Not every key comes out as it went in. playerState is sent as state, with the known "Oregon"
  // and not the typed "Or"; an unset countryId becomes ""; otherFile, of which only a known name
  // exists, and rulesConfirm are left out.
  const keys: FieldKey[] = [
    "birthDate",
    "email",
    "firstName",
    "playerState",
    "countryId",
    "passportFile",
    "otherFile",
    "rulesConfirm",
  ];
  const common = {
    birthDate: "1990-01-31",
    email: "mira@example.com",
    firstName: "Mira",
    state: "Oregon",
    countryId: "",
  };
  // The last argument says whether the platform is Qt, which gets the string "data:"; the next
  // call expects the File.
  expect(getUserVerificationData(filled, keys, true)).toEqual({ ...common, passportFile: "data:" });
  expect(getUserVerificationData(filled, keys, false)).toEqual({ ...common, passportFile: file });
});

test.each([
  ["email", "mari-liis.tamm+poker_1@hot.ee", "mari-liis.tamm+poker_1@hot.ee,"],
  ["familyName", "O`Neill-Šašić, Jr.", "O`Neill-Šašić, Jr. 2"],
  ["firstName", "LIM AH KOW @ KEE HOCK", "LIM AH KOW * KEE HOCK"],
  ["zipCode", "1000-205", "1000=205"],
  ["city", "Praha 4", "Praha 4;"],
  ["playerState", "Kanton 10", "Kanton 10_"],
] as const)("the field %s takes %j, and not %j", (key, text, refused) => {
  // This initializer lists only passportFile, but changeValue applies a pattern whether or not the
  // field is listed, so no special form is needed.
  const widget = createWidget(Initializer, []);
  const { send, getModel } = widget.open();
  // The good text goes first and the refused one second. A refused value leaves the model alone,
  // so finding the first text proves both halves.
  for (const value of [text, refused]) send("WA_USER_VER_CHANGE_VALUE", { key, value });
  expect(getModel("POKER_WIDGET_USER_VERIFICATION_SCREEN_MODEL").fields[key]).toBe(text);
});

test("a skin prefills, checks and sends fields in its own way", () => {
  class SkinController extends ScreenController {
    /**
     * The details call it town and the form calls it city; the override joins the two.
     */
    protected override getDefaultValue(key: FieldKey, details: UserDetails) {
      return key === "city" ? String(details.town) : super.getDefaultValue(key, details);
    }
    protected override getFieldError(key: FieldKey) {
      // "6020" has four characters and is too short, "60200" has five and goes on to the usual
      // check.
      const isShort = key === "zipCode" && String(this.screenModel.getZipCode()).length < 5;
      return isShort ? "too-short" : super.getFieldError(key);
    }
    protected override getUserVerificationData() {
      return { ...super.getUserVerificationData(), source: "skin" };
    }
  }
  class SkinInitializer extends Initializer {
    override initPokerWidgetDefault(scope: string): void {
      super.initPokerWidgetDefault(scope);
      // Registered after super under the same key, so it takes the place of the widget's own
      // controller.
      this.registerScopeParts(scope, {
        controllers: { POKER_WIDGET_USER_VERIFICATION_SCREEN_CONTROLLER: SkinController },
      });
    }
    protected override getVerificationFields(): FieldKey[] {
      return ["birthDate", "city", "zipCode"];
    }
  }
  const widget = createWidget(SkinInitializer, ["verifyUser"]);
  const { send, getModel } = widget.open();
  const model = getModel("POKER_WIDGET_USER_VERIFICATION_SCREEN_MODEL");
  // Zeros and the year 1 mean that no birth date is known. They must not prefill the field, since
  // the player couldn't then enter the real date.
  for (const birthDate of ["0000-00-00 00:00:00", "0000-00-00", "0001-01-01T00:00:00Z"]) {
    widget.notify("WA_USER_DETAILS_CHANGED", { birthDate, town: "Brno" });
    expect(model.getDefaultValues()).toEqual({ city: "Brno" });
  }

  send("WA_USER_VER_CHANGE_VALUE", { key: "birthDate", value: "1990-01-31" });
  send("WA_USER_VER_CHANGE_VALUE", { key: "zipCode", value: "6020" });
  send("WA_USER_VER_SEND_FORM");
  // The city raises no error although nobody typed it, because "Brno" is known from the details.
  expect(model.getErrors()).toEqual([{ key: "zipCode", type: "too-short" }]);
  expect(widget.calls).toEqual([]);

  send("WA_USER_VER_CHANGE_VALUE", { key: "zipCode", value: "60200" });
  send("WA_USER_VER_SEND_FORM");
  // The known city is sent along with what was typed, and the skin's own property is added at the
  // end.
  const sent = { birthDate: "1990-01-31", city: "Brno", zipCode: "60200", source: "skin" };
  expect(widget.calls).toEqual([["verifyUser", sent]]);
});

// Each row has a reply, the text expected in the form and the number of separate messages. A
// refusal shows up in exactly one of the two places.
test.each([
  [{ errors: { passportFile: ["Too dark", "Too small"] } }, "Too dark", 0],
  [{ errors: ["Too dark"] }, "Too dark", 0],
  [{ errors: [{}, { detail: "Too dark" }] }, "Too dark", 0],
  [{ errors: [{ title: "Too dark" }] }, "Too dark", 0],
  [{ errors: [{ message: "SQL", detail: "Too dark" }] }, undefined, 1],
  [{ errors: [] }, undefined, 1],
  [new Error("offline"), undefined, 1],
])("the refusal %j is never silent, and a double ok sends once", async (reply, text, alerts) => {
  vi.useFakeTimers();
  const widget = createWidget(Initializer, ["verifyUser"]);
  const { send, getModel } = widget.open();
  widget.loadDetails({});
  send("WA_USER_VER_CHANGE_VALUE", { key: "passportFile", value: "id.png" });
  send("WA_OK");
  // The second "ok" arrives while the first request is still unanswered, and must not add a call.
  send("WA_OK");
  await widget.answer(reply);
  expect(widget.calls).toHaveLength(1);
  expect(getModel("POKER_WIDGET_USER_VERIFICATION_SCREEN_MODEL").getErrors()[0]?.text).toBe(text);
  expect(widget.shownErrors).toHaveLength(alerts);
  vi.useRealTimers();
});

test("whoever comes back reads why their documents were refused, and finds an empty form without an error", async () => {
  vi.useFakeTimers();
  const widget = createWidget(Initializer, ["verifyUser"]);
  const { send, getModel } = widget.open();
  // Does what a change of player does: the client gets the new id, the widgets are told, and the
  // reset command empties this widget.
  const changePlayer = (playerId: number) => {
    widget.client.setPlayerId(playerId);
    widget.notify("POKER_WIDGET_PLAYER_ID_CHANGED", playerId);
    return widget.facade.executeCommand(`${widget.initializer.getScopeName()}--WIDGET_RESET_CMD`);
  };
  send("WA_USER_VER_CHANGE_VALUE", { key: "passportFile", value: "id.png" });
  send("WA_OK");
  changePlayer(0);
  // The refusal arrives after the reset, so it counts as past and may not touch the form.
  await widget.answer({ errors: ["Too dark"] });
  changePlayer(7);
  // Advancing by 0 ms lets timers that are already due and pending promises finish under the fake
  // clock.
  await vi.advanceTimersByTimeAsync(0);
  expect(widget.shownErrors).toEqual([{ text: "Too dark" }]);
  expect(getModel("POKER_WIDGET_USER_VERIFICATION_SCREEN_MODEL").getShowError()).toBe(false);
  // The form is empty again, so this "ok" fails the check and the number of calls stays at 1.
  send("WA_OK");
  expect(widget.calls).toHaveLength(1);
  vi.useRealTimers();
});

test("what the operator has noted of the documents doesn't lock the player out of the code's step", async () => {
  vi.useFakeTimers();
  const widget = createWidget(Initializer, ["verifyUser", "verifyUserValidateCodes"], {
    "user-verification--use2FA": true,
  });
  const { send, getModel } = widget.open();
  const model = getModel("POKER_WIDGET_USER_VERIFICATION_SCREEN_MODEL");
  const noteDocuments = () => widget.notify("WA_USER_DETAILS_CHANGED", { verifyRequest: true });
  send("WA_USER_VER_CHANGE_VALUE", { key: "passportFile", value: "id.png" });
  send("WA_OK");
  // The first note comes before the reply, while the form is still the current step, and sets
  // verifyRequest. The reply then opens the code's step and has to clear it.
  noteDocuments();
  await widget.answer({});
  expect(model.getVerifyRequest()).toBe(false);
  // The second note comes in the code's step, where updateDefaultValues must hold the flag back.
  noteDocuments();
  expect(model.getVerifyRequest()).toBe(false);
  send("WA_USER_VER_CHANGE_VALUE", { key: "phoneCode", value: "123456" });
  // With the flag down, the same "ok" that sent the form now sends the code.
  send("WA_OK");
  expect(widget.calls[1]).toEqual(["verifyUserValidateCodes", { phoneCode: "123456" }]);
  vi.useRealTimers();
});

test("a missing country is asked for until one is chosen", () => {
  const widget = createWidget(Initializer, ["verifyUser"]);
  widget.facade.registerParam(`${widget.initializer.getScopeName()}--verificationFields`, ["countryId"], 9);
  const { send, getModel } = widget.open();
  const model = getModel("POKER_WIDGET_USER_VERIFICATION_SCREEN_MODEL");
  send("WA_USER_VER_SEND_FORM");
  expect(model.getErrors()).toEqual([{ key: "countryId", type: "validation-field-required" }]);
  // The choice alone clears the error; the form needn't be sent again.
  send("WA_USER_VER_CHANGE_COUNTRY", 3);
  expect(model.getErrors()).toEqual([]);
});
