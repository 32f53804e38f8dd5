import { expect, test, vi } from "vitest";
import { createWidget } from "#shell/testing";
import type { Entries, FieldKey } from "./fields";
import { getFieldError, getUserVerificationData, noEntries } from "./fields";
import Initializer from "./index";

const entries = (values: Partial<Entries>): Entries => ({ ...noEntries, ...values });

test.each([
  ["city", { defaultValues: { city: "Brno" } }, true, undefined],
  ["countryId", { countryId: "", defaultValues: { countryId: 3 } }, true, "validation-field-required"],
  ["confirmBankAccountNumber", { bankAccountNumber: "1" }, false, "validation-bank-account-mismatch"],
  ["confirmBankAccountNumber", { bankAccountNumber: "" }, false, undefined],
  ["rulesConfirm", {}, false, "validation-rules-not-confirmed"],
  ["email", {}, false, undefined],
  ["email", { email: "" }, false, "validation-field-required"],
] as const)("%s with %j", (key, values, isRequired, error) => {
  expect(getFieldError(entries(values), key, isRequired)).toBe(error);
});

test("a request has what was entered or known, each file in its platform's form, and no empty file", () => {
  const file = new File([], "id.png");
  const filled = entries({
    birthDate: new Date(1990, 0, 31, 23, 59),
    passportFileImage: "data:",
    passportFileData: file,
    defaultValues: { playerState: "Oregon", otherFile: "known.png" },
  });
  const keys: FieldKey[] = [
    "birthDate",
    "playerState",
    "countryId",
    "passportFile",
    "otherFile",
    "rulesConfirm",
  ];
  const common = { birthDate: "1990-01-31", state: "Oregon", countryId: "" };
  expect(getUserVerificationData(filled, keys, true)).toEqual({ ...common, passportFile: "data:" });
  expect(getUserVerificationData(filled, keys, false)).toEqual({ ...common, passportFile: file });
});

test.each([
  [{ errors: { passportFile: ["Too dark", "Too small"] } }, "Too dark", 0],
  [{ errors: ["Too dark"] }, "Too dark", 0],
  [{ errors: [{}, { detail: "Too dark" }] }, "Too dark", 0],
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
  send("WA_OK");
  await widget.answer(reply);
  expect(widget.calls).toHaveLength(1);
  expect(getModel("POKER_WIDGET_USER_VERIFICATION_SCREEN_MODEL").getErrors()[0]?.text).toBe(text);
  expect(widget.shownErrors).toHaveLength(alerts);
  vi.useRealTimers();
});
