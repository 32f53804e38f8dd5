import { randomInt } from "node:crypto";
import * as TfaType from "#registry/codes/TfaType";
import type { Call, Routes } from "../call";
import { refuse, refuseField, resource } from "../documents";
import type { SentCode } from "../operator";
import { pictureUrl } from "../pictures/address";
import type { Player } from "../players";

const PURPOSE = "two-factor code";
/** New for each setup. A real app takes it, but only the codes that the playground shows are accepted. */
const newAppKey = () => `LANT ERNP OKER ${Array.from("2345", () => randomInt(2, 8)).join("")}`;
const SECONDS_TO_NEXT_CODE = 30;
const CHECK_LASTS_MS = 5 * 60_000;

declare module "../operator" {
  interface OperatorChoices {
    /** The wait between codes of one kind. Without it only two-factor codes have one. */
    secondsToNextCode?: number;
  }
}

/** Each player's last good code check that nothing has used up yet. */
const goodChecks = new WeakMap<Player, { type: number; time: number }>();

/** Switch and save carry no code: it is the check before them that allows them. */
function demandCheck(player: Player, type?: number) {
  const check = goodChecks.get(player);
  const isFresh = check && Date.now() - check.time < CHECK_LASTS_MS;
  if (!isFresh || (type && check.type !== type)) refuse("Please confirm this with a code first.");
}

const hasMethod = ({ tfaType }: Player) => tfaType !== TfaType.UNKNOWN;

export const isGuarded = (player: Player, operation: string) =>
  hasMethod(player) && player.tfaOperations[operation];

/** Where the player's codes come to; without a method, to the phone if there is one. */
function inboxOf({ tfaType, details }: Player): [SentCode["channel"], string] {
  if (tfaType === TfaType.GOOGLE_AUTHENTICATOR) return ["app", details.nick];
  return tfaType === TfaType.EMAIL || !details.phoneNumber
    ? ["email", details.email]
    : ["sms", details.phoneNumber];
}

/** Nobody gets a second code so soon, unless the first one was used. */
export function demandWait(
  { operator: { sentCodes, choices } }: Call,
  address: string,
  kind: string,
  seconds = choices.secondsToNextCode ?? 0,
) {
  const newest = sentCodes.filter(({ to, purpose }) => to === address && purpose === kind).at(-1);
  const isSoon = newest && Date.now() - Date.parse(`${newest.stamp}Z`) < seconds * 1000;
  if (isSoon && !newest.used) refuse("Please wait a little before you ask for another code.");
}

/** A payment that comes without a code has one sent. */
export function requireCode(call: Call, refuseCode: typeof refuseField = refuseField) {
  const [channel, address] = inboxOf(call.player);
  const typed = call.text("tfaCode");
  if (!typed) call.operator.sendCode(channel, address, PURPOSE);
  const code = call.operator.findCode(PURPOSE, typed, address);
  if (!code) refuseCode("tfaCode", typed ? "This code is not right." : "Please enter your two-factor code.");
  code.used = true;
}

const operationFields = {
  login: "login",
  changeEmail: "change-email",
  withdrawal: "withdrawal",
  transferP2P: "transfer-p2p",
  loginBackOffice: "login-back-office",
  loginAffiliate: "login-affiliate",
  changePassword: "change-password",
};

const type = ({ player }: Call) => ({ data: resource("tfa-type", player.id, { type: player.tfaType }) });
const operations = ({ player }: Call) => ({
  data: resource("tfa-operations", player.id, player.tfaOperations),
});

/** The app always shows a code, so a new one follows each that was used. */
const showInApp = ({ operator, player }: Call) => operator.sendCode("app", player.details.nick, PURPOSE);

export const tfaRoutes: Routes = {
  "POST tfa/code/send": (call) => {
    const { operator, player } = call;
    const bySms = Number(call.text("type")) === TfaType.SMS;
    const address = bySms ? player.details.phoneNumber : player.details.email;
    if (!address) refuse("There is no address to send a code to.");
    const timeToNextSend = operator.choices.secondsToNextCode ?? SECONDS_TO_NEXT_CODE;
    demandWait(call, address, PURPOSE, timeToNextSend);
    operator.sendCode(bySms ? "sms" : "email", address, PURPOSE);
    return { data: resource("tfa-code", player.id, { timeToNextSend }) };
  },

  "POST tfa/code/check": (call) => {
    const { nick, email, phoneNumber } = call.player.details;
    const codeType = Number(call.text("type"));
    const address = { [TfaType.SMS]: phoneNumber, [TfaType.EMAIL]: email }[codeType] ?? nick;
    const sent = call.operator.findCode(PURPOSE, call.text("code"), address);
    if (sent) {
      sent.used = true;
      goodChecks.set(call.player, { type: codeType, time: Date.now() });
      if (sent.channel === "app") showInApp(call);
    }
    return { data: resource("tfa-check", call.player.id, { isValid: Boolean(sent) }) };
  },

  "GET tfa/type": (call) => {
    if (call.player.tfaType === TfaType.GOOGLE_AUTHENTICATOR) showInApp(call);
    return type(call);
  },
  "POST tfa/type": (call) => {
    const { player } = call;
    const newType = Number(call.text("type"));
    demandCheck(player, hasMethod(player) ? player.tfaType : newType);
    goodChecks.delete(player);
    player.tfaType = newType;
    return type(call);
  },

  "GET tfa/operations": operations,
  "POST tfa/operations": (call) => {
    const { player } = call;
    demandCheck(player, hasMethod(player) ? player.tfaType : undefined);
    // Without a method these are the default operations, and the same check covers the switch that follows.
    if (hasMethod(player)) goodChecks.delete(player);
    for (const [field, operation] of Object.entries(operationFields)) {
      if (field in call.fields) player.tfaOperations[operation] = call.flag(field);
    }
    return operations(call);
  },

  "GET tfa/google/url": (call) => {
    showInApp(call);
    const account = encodeURIComponent(call.player.details.nick);
    const accessToken = newAppKey();
    const setup = `otpauth://totp/${account}?secret=${accessToken.replaceAll(" ", "")}`;
    return {
      data: resource("tfa-google", call.player.id, {
        url: pictureUrl(call.origin, "qr", setup),
        accessToken,
      }),
    };
  },
};
