/*
 * Leads a new player through a registration of several acts and creates the account after the last
 * one. Beginning stores a draft for the operator, and each later request finds it by the formToken
 * of its query. A sent act is checked, its answers are added to the draft, and the reply is the
 * next act or the new player. Someone with an unfinished registration logs in here, gets a token
 * instead of a session, and continues at the second act. Requests that concern no draft are handed
 * on to userRoutes.
 */
import * as ApiErrorStatus from "#registry/codes/ApiErrorStatus";
import * as FieldType from "#registry/codes/FieldType";
import * as FormState from "#registry/codes/FormState";
import type { FieldDescriptor } from "#registry/codes/formContract";
import * as MemberStatus from "#registry/codes/PromotionMemberStatus";
import type { Call, Routes } from "../call";
import { type Document, refuse, refuseField, refuseFields, resource, result } from "../documents";
import type { Operator } from "../operator";
import { createNewcomer } from "../players";
import { countries } from "./countries";
import { currencies } from "./money";
import { type Act, describeActs } from "./registrationActs";
import { userRoutes } from "./users";

/**
 * Taken from what describeActs returns, so a new act there can be chosen at once and a misspelt
 * name does not compile.
 */
type ActName = keyof ReturnType<typeof describeActs>;

declare module "../operator" {
  interface OperatorChoices {
    /** The acts of a registration, in their order. */
    registrationActs?: ActName[];
    /** In seconds. */
    registrationTokenLifeTime?: number;
  }
}

/** A registration that is under way. */
interface Draft {
  /**
   * Comes back as formToken in the query of later requests and is the only key to the draft there.
   */
  token: string;
  /**
   * Set when the draft begins. Indexes in addresses point into this list, starting at 0.
   */
  acts: ActName[];
  /**
   * Texts by field name, gathered over all acts. Fields of the same name in two acts share one
   * answer.
   */
  answers: Record<string, string>;
}

const bonusCodes = [
  { code: 1001, name: "Welcome", affiliateId: 1, affiliateName: "Harbour Review" },
  { code: 1002, name: "Friends of the lantern", affiliateId: 2, affiliateName: "Lantern Blog" },
];

/**
 * By country id; the currency route answers EUR for the rest.
 */
const currencyOfCountry: Record<string, string> = { "12": "GBP", "13": "USD" };

const towns: Record<string, string> = { "10115": "Berlin", "20095": "Hamburg" };

/** She left before the end. Her password lets her go on, and so does the token "known" of any provider. */
const unfinished = {
  nick: "halfway_hanna",
  email: "hanna@example.com",
  password: "river-card-9",
  firstName: "Hanna",
  countryId: "10",
  holder: "Hanna Keller-Novak",
};
const UNFINISHED_TOKEN = "unfinished-";

/** Those that every new player joins. */
const welcomePromotions = ["1", "2"];

/**
 * Held weakly by operator, so the drafts go when the operator does. Until then they stay, even
 * after the account is made.
 */
const drafts = new WeakMap<Operator, Draft[]>();
const draftsOf = ({ operator }: Call) => drafts.get(operator) ?? [];

function begin(call: Call, firstAct?: ActName): Document {
  const chosen = call.operator.choices.registrationActs ?? ["account", "person"];
  // A provider's act takes the place of the first one: with the default choice the list becomes
  // "provider", "person".
  const acts = firstAct ? [firstAct, ...chosen.slice(1)] : chosen;
  // Only the beginning of the token counts, since POST v2/login puts a new number after it each
  // time.
  const isContinued = call.query.auth?.startsWith(UNFINISHED_TOKEN);
  // The known answers are copied because later acts write into the draft; the shared constant
  // would otherwise change for everyone.
  const draft = {
    token: `form-${call.operator.nextId()}`,
    acts,
    answers: isContinued ? { ...unfinished } : {},
  };
  drafts.set(call.operator, [...draftsOf(call), draft]);
  // Continuing skips the act at index 0, so the list needs a second act, or getAct refuses.
  return showAct(call, draft, isContinued ? 1 : 0);
}

/** What has been sent comes back, as texts. */
function fillIn(field: FieldDescriptor, { answers }: Draft): FieldDescriptor {
  // Passwords, captchas and files are never sent back, even if the draft has an answer for them.
  const isSecret = [FieldType.PASSWORD, FieldType.CAPTCHA, FieldType.FILE].includes(field.type as never);
  return field.name in answers && !isSecret ? { ...field, value: answers[field.name] } : field;
}

function findDraft(call: Call): Draft {
  return (
    draftsOf(call).find(({ token }) => token === call.query.formToken) ?? refuse("This form has expired.")
  );
}

/**
 * Describes the acts anew, so the texts follow the locale of this request. An index past the end,
 * or one that is no number, finds no name and is refused.
 */
const getAct = (call: Call, { acts }: Draft, index: number): Act =>
  describeActs(call)[acts[index]!] ?? refuse("There is no such act.");

/** The first act names its address as an action, the later ones by links. */
function showAct(call: Call, draft: Draft, index: number): Document {
  // What remains in act after taking out these two is the buttons, if there are any.
  const { attributes, parameters, ...act } = getAct(call, draft, index);
  const path = (index: number) => `v2/registration/acts/${index}`;
  const linkTo = (index: number) => [{ href: `${call.origin}/api/${path(index)}?from=scheme` }];
  // For index 1 of 2 acts this is 1 - which gives 0: the form shows act 2 of 2, and its button
  // creates the account.
  const remainActs = draft.acts.length - index - 1;
  const [next, create] =
    call.query.locale === "de" ? ["Weiter", "Konto erstellen"] : ["Next", "Create account"];
  const record = resource("multi-step-form", index + 1, {
    name: "registration",
    state: index ? FormState.PROGRESS : FormState.START,
    currentAct: index + 1,
    totalActs: draft.acts.length,
    remainActs,
    attributes: {
      ...attributes,
      action: index ? undefined : path(0),
      method: "POST",
      token: draft.token,
      confirm: remainActs ? next : create,
    },
    parameters: parameters.map((field) => fillIn(field, draft)),
    ...act,
  });
  // The act at index 1 links to acts/1 as self and acts/0 as prev; the first act has no links.
  const links = index ? { self: linkTo(index), prev: linkTo(index - 1) } : undefined;
  return { data: [Object.assign(record, { links })] };
}

/**
 * Gathers one problem per field and refuses them all at once, so the player sees everything that
 * is wrong in one go.
 */
function checkAnswers(call: Call, { parameters }: Act, { answers }: Draft) {
  const { operator, fields } = call;
  const problems: Record<string, string> = {};
  // Fields sent now win over earlier answers, so that conditions can refer to a field of a
  // previous act.
  const present = { ...answers, ...fields };
  // Only dependencies with the place "hidden" decide this. The canton depends on countryId 10, so
  // it is demanded when the present answer is "10" and ignored for "12" or no answer. Both sides
  // are texts here, as the condition may hold a number.
  const isShown = ({ depends = [] }: FieldDescriptor) =>
    depends.every(({ name, place, value }) => place !== "hidden" || present[name] === String(value));
  for (const field of parameters) {
    const { name, type, required } = field;
    // Looks at the fields of this request alone, so an act sent again must be complete. A checkbox
    // left empty may arrive as "false" and counts as missing.
    if (required && isShown(field) && [undefined, "", "false"].includes(fields[name] as string))
      problems[name] = "Please fill this in.";
    else if (name === "password" && call.text(name).length < 8)
      problems[name] = "The password needs at least 8 characters.";
    else if (type === FieldType.EMAIL && call.text(name) && !call.text(name).includes("@"))
      problems[name] = "This is no e-mail address.";
  }
  // Also when the last act comes again: the account that it made is there.
  if (operator.findPlayer(call.text("nick") || answers.nick || "")) problems.nick = "This nickname is taken.";
  // The address is taken from the draft, so the act that asks for the e-mail must come before the
  // one with the code.
  if ("code" in fields && !operator.findCode("registration", call.text("code"), answers.email))
    problems.code = "This code is not valid.";
  if (Object.keys(problems).length) refuseFields(problems);
}

function createPlayer(call: Call, { answers }: Draft): Document {
  const { password = "", email = "", firstName = "", phoneNumber = "", countryId } = answers;
  // The contact act asks for no nickname, so the address or else the phone number takes its place.
  const nick = answers.nick || email || answers.mobile || "";
  const country = countries.find(({ id }) => String(id) === countryId);
  // An unknown or missing currency falls back to the first of the list.
  const currency =
    currencies.find(({ isoCode }) => isoCode === answers.preferredCurrencyIso) ?? currencies[0]!;
  const player = createNewcomer(call.operator.nextId(), password, currency.isoCode, {
    ...{ nick, email, firstName, familyName: "", phoneNumber },
    ...(country && { countryId: country.id, country: country.name }),
    preferedCurrencyId: currency.id,
  });
  // An act with a code has proved the address already.
  player.isActive = "code" in answers;
  for (const id of welcomePromotions) player.promotions[id] = MemberStatus.ACTIVE;
  call.operator.addPlayer(player);
  return {
    data: [resource("player", player.id, { id: player.id, nick, email })],
    included: call.includes("promotion") ? welcomePromotions.map((id) => resource("promotion", id)) : [],
  };
}

export const registrationRoutes: Routes = {
  "GET v2/registration": (call) => begin(call),
  "GET v2/registration/:provider": (call) => begin(call, "provider"),
  "GET v2/registration/acts/:index": (call, index) => showAct(call, findDraft(call), Number(index)),

  "POST v2/registration/acts/:index": (call, index) => {
    const draft = findDraft(call);
    checkAnswers(call, getAct(call, draft, Number(index)), draft);
    // Runs only after the check, so refused answers never enter the draft.
    for (const name of Object.keys(call.fields)) draft.answers[name] = call.text(name);
    const next = Number(index) + 1;
    return next < draft.acts.length ? showAct(call, draft, next) : createPlayer(call, draft);
  },

  "POST v2/login": (call) => {
    const { operator } = call;
    const byProvider = Boolean(call.text("identityProvider"));
    // A provider is judged by its token alone, an ordinary login by nickname and password
    // together.
    const isUnfinished = byProvider
      ? call.text("accessToken") === "known"
      : call.text("login") === unfinished.nick && call.text("password") === unfinished.password;
    if (byProvider && !isUnfinished)
      refuse("Nobody has come through this account yet", { status: ApiErrorStatus.NOT_FOUND });
    // Ordinary logins go on to the users' route; a provider's login never gets this far unless it
    // is the unfinished one.
    if (!isUnfinished) return userRoutes["POST v2/login"]!(call);
    const lifeTime = operator.choices.registrationTokenLifeTime ?? 300;
    return { data: [resource("login", 1, { token: UNFINISHED_TOKEN + operator.nextId(), lifeTime })] };
  },

  "PUT users/code": (call) => {
    const identity = call.text("identity");
    const draft = draftsOf(call).find(({ answers }) => [answers.nick, answers.email].includes(identity));
    // Once the account exists, its codes are the business of the users' route, although the draft
    // is still there.
    if (!draft || call.operator.findPlayer(identity)) return userRoutes["PUT users/code"]!(call);
    // The kind "registration" has to match the one that checkAnswers asks for.
    call.operator.sendCode("email", draft.answers.email ?? "", "registration");
    return result();
  },

  "POST nicknames/check": (call) => {
    if (call.operator.findPlayer(call.text("wish"))) refuseField("wish", "This nickname is taken.");
    return result();
  },

  "GET towns/:zipCode": (_, zipCode) => ({
    data: towns[zipCode] ? [resource("town", zipCode, { "town-name": towns[zipCode] })] : [],
  }),

  "GET countries/:id/currency": (_, id) => ({
    data: [resource("currency", id, { "iso-code": currencyOfCountry[id] ?? "EUR" })],
  }),

  "GET affiliates/bonus-codes": () => ({
    data: bonusCodes.map((bonusCode) => resource("bonus-code", bonusCode.code, bonusCode)),
  }),
};
