/*
 * Describes the registration demo, which always starts without a player. Two helpers build the
 * set-ups: one fills the widget's config, the other lists the acts the operator asks for. After a
 * registration that reports a nick, the activation demo opens for it.
 */
import type { OperatorChoices } from "../api/operator";
import type { Settings, SetUp, WidgetDemo } from "../client/demo";

/**
 * Fills config only. Combined with acts, which fills operator only, neither spread overwrites the
 * other.
 */
const starting = (settings: Settings): SetUp => ({ config: { "widget-registration-form": settings } });
/**
 * The order of the arguments is kept, and an act may be repeated: "Continued, two codes" passes
 * "activation" twice.
 */
const acts = (...registrationActs: NonNullable<OperatorChoices["registrationActs"]>): SetUp => ({
  operator: { registrationActs },
});

/**
 * Login and password for the set-ups that resume a registration; each adds its own operator
 * choices.
 */
const continued = starting({ login: "halfway_hanna", password: "river-card-9" });
/**
 * Stands before both alternatives in usable, since a comma in a selector starts afresh and would
 * otherwise leave the document area without the spinner condition.
 */
const ready = ".poker-widget-page.widget-form:not(.spinner-showed)";

export default {
  title: "Registration",
  group: "Access",
  usable: `${ready} .FormField, ${ready} .WidgetFormContainer__document_area`,
  common: { player: null },
  setUps: {
    "Two acts": {},
    "Every kind of field": {
      ...acts("details"),
      ...starting({ reCaptchaSiteKey: "harbour" }),
      skin: { useViewPasswordButton: true },
    },
    "Three acts that follow each other": acts("contact", "person", "payout"),
    "Long agreement": acts("account", "person", "longAgreement"),
    "Short agreement, hidden act": acts("account", "unseen", "shortAgreement"),
    "Thirty fields": acts("long"),
    "Referred by a friend": starting({
      referralCode: "MIRA-1001",
      defaultValues: { email: "friend@example.com" },
    }),
    "Locked affiliate code": {
      ...starting({ affiliate: "1002" }),
      skin: { "widget-registration-form": { readOnlyAffiliateCodeIfCodeFromGetParams: true } },
    },
    Continued: continued,
    "Continued, short-lived token": { ...continued, operator: { registrationTokenLifeTime: 2 } },
    "Continued, activation code": { ...continued, ...acts("account", "activation") },
    "Continued, two codes": { ...continued, ...acts("account", "activation", "activation") },
    "Continued, payout": { ...continued, ...acts("account", "payout") },
    "Provider, known": starting({ identityProvider: "google", accessToken: "known" }),
    "Provider, new": starting({ identityProvider: "facebook", accessToken: "fresh" }),
    "A second form": {
      entries: [
        { widgetType: "form", widgetKey: "second", widgetProps: { baseAction: "v2/registration/google" } },
      ],
    },
  },
  answers: {
    "on-register": (client, { nick }) =>
      nick && client.open("user-activation", { player: null, config: { nick } }),
  },
  check: {
    refuses: "Every kind of field",
    setUps: { "Every kind of field": ".stand-in-captcha" },
    foreign: ".stand-in-captcha",
  },
} satisfies WidgetDemo;
