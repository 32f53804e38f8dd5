import * as TfaType from "#registry/codes/TfaType";
import type { Call, Routes } from "../call";
import { refuse, resource } from "../documents";
import { pictureUrl } from "../pictures/address";

const PURPOSE = "two-factor code";
const SECONDS_TO_NEXT_CODE = 30;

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
    if (!address) refuse("There is no phone number to send a code to.");
    operator.sendCode(bySms ? "sms" : "email", address, PURPOSE);
    return { data: resource("tfa-code", player.id, { timeToNextSend: SECONDS_TO_NEXT_CODE }) };
  },

  "POST tfa/code/check": (call) => {
    const { nick, email, phoneNumber } = call.player.details;
    const codeType = Number(call.text("type"));
    const address = { [TfaType.SMS]: phoneNumber, [TfaType.EMAIL]: email }[codeType] ?? nick;
    const sent = call.operator.findCode(PURPOSE, call.text("code"), address);
    if (sent) {
      sent.used = true;
      if (sent.channel === "app") showInApp(call);
    }
    return { data: resource("tfa-check", call.player.id, { isValid: Boolean(sent) }) };
  },

  "GET tfa/type": type,
  "POST tfa/type": (call) => {
    call.player.tfaType = Number(call.text("type"));
    return type(call);
  },

  "GET tfa/operations": operations,
  "POST tfa/operations": (call) => {
    for (const [field, operation] of Object.entries(operationFields)) {
      if (field in call.fields) call.player.tfaOperations[operation] = call.flag(field);
    }
    return operations(call);
  },

  "GET tfa/google/url": (call) => {
    showInApp(call);
    return {
      data: resource("tfa-google", call.player.id, {
        url: pictureUrl(call.origin, "qr", call.player.id),
        accessToken: "LANT ERNP OKER 2345",
      }),
    };
  },
};
