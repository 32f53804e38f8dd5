/*
 * Carries out the account calls: profile, balance, contact data, passwords, activation,
 * verification and login. Steps that need proof come in pairs: one route sends a code under a
 * purpose text, and a later one looks it up under the same text, so both texts must stay equal.
 * The routes change the player object itself, so later calls see the result. A refusal ends the
 * route at once, which is why the checks stand before the changes they protect.
 */
import * as ApiErrorStatus from "#registry/codes/ApiErrorStatus";
import type { Call, Routes } from "../call";
import { refuse, refuseField, refuseFields, resource, result } from "../documents";
import { pictureUrl } from "../pictures/address";
import { isNewcomer, type Player } from "../players";
import { countries } from "./countries";
import { demandWait } from "./tfa";

/**
 * Merges into the operator's own interface, so the choice is declared beside the routes that read
 * it.
 */
declare module "../operator" {
  interface OperatorChoices {
    /** Documents count once the player has entered a code. */
    verifiesByCode?: boolean;
  }
}

const PHONE_NUMBER = /^\+?\d{8,15}$/;

function playerResource({ player: { id, details }, origin }: Call) {
  // A relative picture address becomes absolute under the host that the caller used; one that is
  // absolute already keeps its own host. It is set after the spread, so that it replaces the
  // stored value.
  const avatarUrl = details.avatarUrl && new URL(details.avatarUrl, origin).href;
  return resource("player", id, { id, ...details, avatarUrl });
}

/**
 * Everything but digits and plus signs is dropped before the test, so "+1 (555) 010-0000" passes
 * as "+15550100000". A plus in the middle stays and is refused. Callers must keep the returned
 * text, not what was typed.
 */
function requirePhoneNumber(text: string, field = "phoneNumber") {
  const number = text.replace(/[^\d+]/g, "");
  if (!PHONE_NUMBER.test(number)) refuseField(field, "Please enter a complete phone number.");
  return number;
}

/** Codes go to the phone; an account without one gets them by e-mail. */
function sendCodeTo(call: Call, { details: { phoneNumber, email } }: Player, purpose: string) {
  // The wait must be checked before sending, because it looks at the newest code sent. No seconds
  // are passed here, so there is a wait only if the operator's choices set one.
  demandWait(call, phoneNumber || email, purpose);
  call.operator.sendCode(phoneNumber ? "sms" : "email", phoneNumber || email, purpose);
}

/**
 * Finds a code but leaves it unused: the caller marks it once its own remaining checks have
 * passed, so a refusal after this point does not cost the player the code.
 */
function useCode({ operator }: Call, purpose: string, code: string, field: string, to?: string) {
  const sent = operator.findCode(purpose, code, to);
  if (!sent) refuseField(field, "This code is not valid.");
  return sent;
}

function requireNewPassword(password: string, field: string) {
  if (password.length < 8) refuseField(field, "The password needs at least 8 characters.");
}

/**
 * The profile fields that are copied as they come. The constant type lets each name serve as a key
 * of the details.
 */
const addressFields = ["city", "state", "address", "zipCode", "firstName", "familyName"] as const;

export const userRoutes: Routes = {
  "GET users/me": (call) => {
    const { player } = call;
    // These two currencies earn nothing, so they are left out before the entries are numbered.
    const paid = Object.entries(player.balance).filter(([currency]) => !["PLAY", "CGP"].includes(currency));
    // Rounds to whole units: 12345 available gives 123 at 0.01 and 49 at 0.004. Newcomers have
    // nothing to collect yet.
    const share = (amount: number, part: number) => (isNewcomer(player) ? 0 : Math.round(amount * part));
    return {
      data: playerResource(call),
      included: [
        ...(call.includes("rakeback-info")
          ? paid.map(([currency, { available }], index) =>
              resource("rakeback-info", index + 1, { currency, rakebackUnpaid: share(available, 0.01) }),
            )
          : []),
        ...(call.includes("affiliate-profit-unpaid")
          ? paid.map(([currency, { available }], index) =>
              resource("affiliate-profit-unpaid", index + 1, {
                currency,
                unpaidProfit: share(available, 0.004),
                unpaidCasinoProfit: share(available, 0.002),
              }),
            )
          : []),
      ],
    };
  },

  "PUT users/me": (call) => {
    const { player, fields } = call;
    const { details } = player;
    // A call with an avatar changes nothing else: it returns here, and other fields sent along are
    // ignored.
    if ("avatarId" in fields) {
      details.avatarId = call.text("avatarId");
      // The player's own picture wins; any other id gets a drawn one. Ids are compared as text
      // because fields arrive as text.
      const own = player.ownAvatars.find(({ id }) => String(id) === details.avatarId);
      details.avatarUrl = own?.url ?? pictureUrl(call.origin, "avatar", details.avatarId);
      return {
        data: resource("player", player.id, { avatarId: details.avatarId, avatarUrl: details.avatarUrl }),
      };
    }
    // City and phone number are checked before anything is stored, so a refused call leaves the
    // details as they were. A missing city is fine, since callers may send only some fields.
    if ("city" in fields && !call.text("city").trim()) refuseField("city", "Please enter your city.");
    const phoneNumber = call.text("phoneNumber");
    if (phoneNumber && phoneNumber !== details.phoneNumber)
      details.phoneNumber = requirePhoneNumber(phoneNumber);
    // Only fields that were sent are written, so an empty text clears a field while a missing one
    // keeps its value.
    for (const field of addressFields) if (field in fields) details[field] = call.text(field);
    const country = countries.find(({ id }) => String(id) === call.text("countryId"));
    // Id and name change together; an unknown id leaves both alone.
    if (country) Object.assign(details, { countryId: country.id, country: country.name });
    return { data: playerResource(call) };
  },

  "GET v2/users/permissions": ({ player }) => ({
    data: player.permissions.map((permissionId) => resource("permission", permissionId, { permissionId })),
  }),

  "GET v2/users/me/balance": ({ player }) => ({
    data: Object.entries(player.balance).map(([currency, balance]) =>
      resource("balance", currency, { currency, ...balance }),
    ),
  }),

  "GET v2/users/me/tickets": ({ player }) => ({
    data: player.tickets.map((ticket) => resource("ticket", ticket.id, ticket)),
  }),

  "POST v2/users/me/change/phone": (call) => {
    const { operator, player } = call;
    const number = requirePhoneNumber(call.text("phoneNumber"));
    if (number === player.details.phoneNumber) refuseField("phoneNumber", "This is your number already.");
    if (operator.findByAddress(number)) refuseField("phoneNumber", "Another player uses this number.");
    demandWait(call, number, "new phone number");
    // Kept apart from the details until it is confirmed. Another request replaces it, and the
    // confirmation accepts only a code sent to the latest number.
    player.pendingPhoneNumber = number;
    operator.sendCode("sms", number, "new phone number");
    // Leaving a number takes a second code, sent to the old one. The confirmation asks for it
    // under the same condition.
    if (player.details.phoneNumber)
      operator.sendCode("sms", player.details.phoneNumber, "leaving this number");
    return result();
  },

  "POST v2/users/me/change/phone/confirm": (call) => {
    const { player } = call;
    const { details, pendingPhoneNumber } = player;
    if (!pendingPhoneNumber) refuse("There is no new phone number to confirm.");
    const sent = [
      useCode(call, "new phone number", call.text("newPhoneCode"), "newPhoneCode", pendingPhoneNumber),
    ];
    if (details.phoneNumber) {
      const oldCode = call.text("oldPhoneCode");
      sent.push(useCode(call, "leaving this number", oldCode, "oldPhoneCode", details.phoneNumber));
    }
    // Codes are used up only after each has been found, so a mistake in the old phone's code does
    // not spend the new phone's.
    for (const code of sent) code.used = true;
    details.phoneNumber = pendingPhoneNumber;
    player.pendingPhoneNumber = "";
    return { data: resource("player", player.id, { phoneNumber: details.phoneNumber }) };
  },

  "PUT users/me/display-name": (call) => {
    const { operator, player } = call;
    const displayName = call.text("displayName").trim();
    if (displayName.length < 3) refuseField("displayName", "A display name has at least 3 characters.");
    // The player is left out of the search, so saving an unchanged name works. Upper and lower
    // case count as different.
    const isTaken = operator.players.some(
      (other) => other !== player && other.details.displayName === displayName,
    );
    if (isTaken) refuseField("displayName", "This name is taken.");
    player.details.displayName = displayName;
    return { data: playerResource(call) };
  },

  "PUT users/me/password": (call) => {
    const { player } = call;
    if (call.text("currentPassword") !== player.password)
      refuseField("currentPassword", "This is not your password.");
    requireNewPassword(call.text("newPassword"), "newPassword");
    player.password = call.text("newPassword");
    return result();
  },

  "POST users/me/password-restore": (call) => {
    const { operator } = call;
    const byPhone = call.text("type") === "phone";
    // A phone number is brought into the same form as stored ones, or the search by address would
    // miss it.
    const address = byPhone ? requirePhoneNumber(call.text("value"), "value") : call.text("value").trim();
    demandWait(call, address, "password restore");
    // An unknown address gets the same answer, so that nobody can find out who plays here.
    if (operator.findByAddress(address))
      operator.sendCode(byPhone ? "sms" : "email", address, "password restore");
    return result();
  },

  "PUT users/me/password-restore": (call) => {
    // No address is passed, as the call names no player; the code found tells where it was sent.
    const sent = useCode(call, "password restore", call.text("code"), "code");
    // The code alone is never enough: that only the passwords are missing tells that it was good.
    if (!("password" in call.fields))
      refuseFields({ password: "Please choose a password.", confirmPassword: "Please repeat it." });
    // The code is still unused here, so a caller can first send it alone and then again with the
    // passwords.
    requireNewPassword(call.text("password"), "password");
    if (call.text("password") !== call.text("confirmPassword")) {
      refuseField("confirmPassword", "The passwords differ.");
    }
    // The address on the code decides whose password changes.
    call.operator.findByAddress(sent.to)!.password = call.text("password");
    sent.used = true;
    return result();
  },

  "PUT users/code": (call) => {
    const player = call.operator.findPlayer(call.text("identity"));
    if (!player) refuseField("identity", "There is no such player.");
    if (player.isActive) refuse("This account is active already.");
    // The operator can insist on e-mail; otherwise the phone comes first, if the player has one.
    const byEmail = call.operator.choices.lobbyOptions?.userActivationType === "email";
    if (byEmail) call.operator.sendCode("email", player.details.email, "activation");
    else sendCodeTo(call, player, "activation");
    return result();
  },

  "PUT users": (call) => {
    const player =
      call.operator.findPlayer(call.text("nick")) ?? refuseField("nick", "There is no such player.");
    const { phoneNumber, email } = player.details;
    useCode(call, "activation", call.text("phoneCode"), "phoneCode", phoneNumber || email).used = true;
    player.isActive = true;
    return result();
  },

  "POST users/me/verify": (call) => {
    const { operator, player, fields } = call;
    if (!fields.passportFile) refuseField("passportFile", "Please add a picture of your document.");
    // With codes switched on, the request counts only once the code has been confirmed; without
    // them it counts now. A code is sent in both cases.
    player.details.verifyRequest = !operator.choices.verifiesByCode;
    sendCodeTo(call, player, "verification");
    return result({ received: Object.keys(fields) });
  },

  "PUT users/me/verify": (call) => {
    useCode(call, "verification", call.text("phoneCode"), "phoneCode").used = true;
    call.player.details.verifyRequest = true;
    return { data: playerResource(call) };
  },

  "POST v2/login": (call) => {
    const player = call.operator.findPlayer(call.text("login"));
    // An unknown player and a wrong password get one answer, so the reply does not tell which of
    // the two was wrong.
    if (!player || player.password !== call.text("password")) {
      refuse("Wrong login or password", { status: ApiErrorStatus.UNAUTHORIZED });
    }
    // Later calls carry this token as the "auth" query value, by which the call finds its player.
    return { data: [resource("login", player.id, { token: player.token, lifeTime: 600 })] };
  },
};
