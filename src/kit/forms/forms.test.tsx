/*
 * Draws forms in a browser and checks them as their user meets them, by text, values, focus,
 * typing and clicks. The first two tests drive FORM_COMPONENT through its props; the third calls
 * CreateFormHelper from inside a view's render. Each test has its own kit page, made before it and
 * removed after it.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { page as browserPage, userEvent } from "vitest/browser";
import type { TextArguments } from "#framework/FacadeAccess";
import { BaseComponent } from "#framework/view/BaseComponent";
import * as FieldType from "#registry/codes/FieldType";
import * as ValidationErrorType from "#registry/codes/ValidationErrorType";
import { unknownCountry } from "#services/records";
import type { DrawnField } from "../logic/formFields";
import { createKitPage, type KitPage } from "../testing";
import { CreateFormHelper } from "./CreateFormHelper";

let page: KitPage;

beforeEach(() => {
  // The password test needs this parameter: without it the form draws no button to click.
  page = createKitPage({ useViewPasswordButton: true });
});

afterEach(() => {
  page.remove();
});

/**
 * A field's frame carries its key as a class, so an item inside a group is found just like a
 * listed field.
 */
const fieldOf = (key: string) => page.find(`.FormField.${key}`);
const inputOf = (key: string) => page.find<HTMLInputElement>(`.FormField.${key} input`);

test("a form shows its owner's fields, reports each change, and shows errors when told to", async () => {
  const Form = page.get("FORM_COMPONENT");
  const handlerFormFieldChange = vi.fn();
  const save = vi.fn();
  // Each entry tries a rule: a hidden field with a value, a group with an item, a 0 that is shown
  // as empty, an empty error, and a null among the buttons.
  const form = {
    fieldList: ["nick", "news", "secret", "address", "points"],
    fieldParameters: {
      nick: { label: "Nickname", required: true, placeholder: "Any name", autoFocus: true },
      news: { label: "News", type: FieldType.CHECKBOX },
      secret: { hidden: true },
      address: { type: FieldType.ARRAY, items: [{ name: "city", label: "City" }] },
      points: { label: "Points", useLabel: false, usePlaceholder: false },
    },
    fieldValues: { nick: "Ace", secret: "x", address: { city: "Riga" }, points: 0 },
    fieldErrors: { nick: "Taken", points: "" },
    buttonsList: [{ text: "Save", handler: save, className: "save" }, null],
    handlerFormFieldChange,
  };
  await page.show(<Form {...form} />);
  // The mark stands before the label with no space between, and its text is the bare key because
  // the form finds no translation.
  expect(fieldOf("nick").textContent).toBe("common-requiredNickname");
  expect([inputOf("nick").value, inputOf("city").value, inputOf("points").value]).toEqual([
    "Ace",
    "Riga",
    "",
  ]);
  expect(page.element.querySelector(".secret")).toBeNull();
  // With neither label nor placeholder on show, the label's text still names the input for
  // assistive technology.
  expect([fieldOf("points").textContent, inputOf("points").ariaLabel]).toEqual(["", "Points"]);
  expect(document.activeElement).toBe(inputOf("nick"));
  await expect.element(browserPage.getByRole("textbox", { name: "Nickname", exact: true })).toBeRequired();

  // The change carries the input's whole text, "Ace" plus "s", not just the letter typed.
  await userEvent.type(inputOf("nick"), "s");
  expect(handlerFormFieldChange).toHaveBeenLastCalledWith({
    key: "nick",
    value: "Aces",
    event: expect.any(Event),
  });
  const checkbox = page.find("[role=checkbox]");
  expect(document.getElementById(checkbox.getAttribute("aria-labelledby")!)?.textContent).toBe("News");
  // The label must act like the box itself. The mock is cleared for each target, so a tap that
  // reported twice would fail.
  for (const target of [checkbox, page.find(".news .FormField__label")]) {
    handlerFormFieldChange.mockClear();
    await userEvent.click(target);
    expect(handlerFormFieldChange).toHaveBeenCalledExactlyOnceWith({ key: "news", value: expect.any(Event) });
  }
  await userEvent.click(page.find(".save"));
  expect(save).toHaveBeenCalledOnce();

  await page.show(<Form {...form} showError />);
  expect(fieldOf("nick").textContent).toContain("Taken");
  // Its error is "", which doesn't count as one even with showError on.
  expect(fieldOf("points").className).not.toContain("showError");

  // A string error belongs to the group's own frame; the object below is handed down to the item
  // it names.
  await page.show(<Form {...form} showError fieldErrors={{ address: "Not served" }} />);
  expect(fieldOf("address").textContent).toContain("Not served");
  await page.show(<Form {...form} showError fieldErrors={{ address: { city: "Unknown" } }} />);
  expect(fieldOf("city").textContent).toContain("Unknown");
});

test("a password can be looked at, and a phone number has its country's format", async () => {
  const Form = page.get("FORM_COMPONENT");
  // The id matches telMask in the phone's description. The dial code 371 fills the first three
  // dots, and the other eight become blanks.
  const latvia = { ...unknownCountry, id: 12, dialCode: 371, phoneFormat: "+... .. ... ..." };
  const fieldParameters = {
    password: { type: FieldType.PASSWORD },
    phone: { type: FieldType.TEL, telMask: 12, countries: [latvia] },
  };
  await page.show(<Form fieldList={["password", "phone"]} fieldParameters={fieldParameters} />);
  expect(inputOf("phone").value).toBe("+371 __ ___ ___");
  expect(inputOf("password").type).toBe("password");
  await userEvent.click(page.find(".FormComponent__view-password"));
  expect(inputOf("password").type).toBe("text");
});

test("the shared helper draws, checks and collects a form for the view that names itself", async () => {
  const helper = new CreateFormHelper();
  const handler = vi.fn();
  // The record's keys differ from the names on purpose: the errors and the collected data go by
  // "name", the labels and classes by "nick".
  const fields: Record<string, DrawnField> = {
    name: { name: "nick", required: true, requiredText: "!", value: "", handler, error: "Missing" },
    email: { name: "email", type: FieldType.EMAIL, value: "a@b.c", themeKey: "inputs" },
    again: { name: "again", confirmField: "email", value: "a@b.d" },
    unused: { name: "unused", unUse: true, required: true },
  };
  // Brackets round each key prove that the texts came from this view; a text with arguments shows
  // the first of them.
  class Invitation extends BaseComponent {
    override getLocalizedText(key: string, args?: TextArguments) {
      return args ? `${key} ${args[0]}` : `<${key}>`;
    }
    override getComponentTheme(part: string) {
      return part === "inputs" ? { variant: "rounded" } : {};
    }
    override render() {
      helper.setSelf(this);
      const { FIELD_REQUIRED, CONFIRM_MISMATCH } = ValidationErrorType;
      expect(helper.getErrors(Object.keys(fields), fields)).toEqual({
        name: `${FIELD_REQUIRED} <nick-label>`,
        again: `${CONFIRM_MISMATCH} <again-label>`,
      });
      return helper.createForm(["name", "email", "missing"], fields);
    }
  }
  await page.show(<Invitation />);
  expect(fieldOf("nick").textContent).toBe("!<nick-label>Missing");
  expect(inputOf("nick").placeholder).toBe("<nick-placeholder>");
  expect(inputOf("email").type).toBe("email");
  expect(inputOf("email").className).toContain("Input_v_rounded");
  await userEvent.type(inputOf("nick"), "A");
  // The description's handler is called directly, with the text and the event and no field name.
  expect(handler).toHaveBeenCalledWith("A", expect.any(Event));
  // The data is read from the descriptions, so the typed "A" isn't in it. The unused and the
  // missing field are left out.
  expect(helper.getFormData([...Object.keys(fields), "missing"], fields)).toEqual({
    name: "",
    email: "a@b.c",
    again: "a@b.d",
  });
});
