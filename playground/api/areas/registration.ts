import * as FieldSubType from "#registry/codes/AttrSubTypeType";
import * as FieldAttribute from "#registry/codes/FieldAttrType";
import * as FieldType from "#registry/codes/FieldType";
import type { Call, Routes } from "../call";
import { type Document, type Resource, refuseField, resource } from "../documents";

const bonusCodes = [
  { code: 1001, name: "Welcome", affiliateId: 1, affiliateName: "Harbour Review" },
  { code: 1002, name: "Friends of the lantern", affiliateId: 2, affiliateName: "Lantern Blog" },
];

const field = (name: string, type: string, label: string, more: object = {}) => ({
  [FieldAttribute.NAME]: name,
  [FieldAttribute.TYPE]: type,
  [FieldAttribute.LABEL]: label,
  [FieldAttribute.VALUE]: "",
  [FieldAttribute.REQUIRED]: true,
  ...more,
});

/** The steps of the registration; each is sent on its own and the next one comes back. */
const acts = [
  {
    title: "Your account",
    parameters: [
      field("nick", FieldType.STRING, "Nickname", { [FieldAttribute.SUB_TYPE]: FieldSubType.USER_LOGIN }),
      field("email", FieldType.EMAIL, "E-mail"),
      field("password", FieldType.PASSWORD, "Password", { [FieldAttribute.CONFIRM]: true }),
    ],
  },
  {
    title: "About you",
    parameters: [
      field("countryId", FieldType.SELECT, "Country", { [FieldAttribute.RESOURCE_TYPE]: "country" }),
      field("phoneNumber", FieldType.TEL, "Phone", {
        [FieldAttribute.REQUIRED]: false,
        [FieldAttribute.DEPENDS]: [{ name: "countryId", place: FieldAttribute.TEL_MASK }],
      }),
      field("birthDate", FieldType.DATE, "Date of birth"),
      field("rules", FieldType.CHECKBOX, "I am of age and accept the terms of use", {
        [FieldAttribute.VALUE]: false,
      }),
    ],
  },
];

/** The token carries the step, so that the server keeps nothing of an unfinished registration. */
function act(index: number): Resource {
  const { title, parameters } = acts[index]!;
  return resource("multi-step-form", index + 1, {
    name: "registration",
    state: index ? "progress" : "start",
    currentAct: index + 1,
    totalActs: acts.length,
    remainActs: acts.length - index - 1,
    attributes: {
      action: "v2/registration",
      method: "POST",
      title,
      confirm: index === acts.length - 1 ? "Create account" : "Next",
      token: `act-${index + 1}`,
    },
    parameters,
  });
}

function checkFields(call: Call, index: number) {
  for (const parameter of acts[index]!.parameters as Record<string, unknown>[]) {
    const name = String(parameter[FieldAttribute.NAME]);
    const value = call.text(name);
    if (parameter[FieldAttribute.REQUIRED] && (!value || value === "false"))
      refuseField(name, "Please fill this in.");
  }
  if (index === 0 && call.operator.findPlayer(call.text("nick")))
    refuseField("nick", "This nickname is taken.");
}

export const registrationRoutes: Routes = {
  "GET v2/registration": () => ({ data: [act(0)] }),

  "POST v2/registration": (call): Document => {
    const index = Number(/^act-(\d)$/.exec(call.query.formToken ?? "")?.[1] ?? 1) - 1;
    checkFields(call, index);
    if (index < acts.length - 1) return { data: [act(index + 1)] };
    const id = call.operator.nextId();
    return { data: [resource("player", id, { id, nick: call.text("nick"), email: call.text("email") })] };
  },

  "GET affiliates/bonus-codes": () => ({
    data: bonusCodes.map((bonusCode) => resource("bonus-code", bonusCode.code, bonusCode)),
  }),
};
