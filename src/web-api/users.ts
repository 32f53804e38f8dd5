/*
 * Turns what a client asks about a player's account into requests to the web API. Operations that
 * are settled beforehand are fields, built from a "METHOD path" text and their options. Where the
 * caller decides on the path, the token or the address, a method passes these on to the base class
 * instead.
 */
import type { CoreServices } from "#services/registerServices";
import {
  BaseWebService,
  type HttpMethod,
  type OnFailure,
  type OnSuccess,
  type RequestData,
} from "./BaseWebService";
import { withCallbacks, withCallbacksOnly, withPromise } from "./operations";
import type { ReplyDocument } from "./replyDocument";
import { UsersDataParser } from "./UsersDataParser";

/**
 * Concerns types only: it lets the two parameters be looked up with their classes known. `users`
 * at the end supplies the classes under the same names.
 */
declare module "#framework/ParamsManager" {
  interface ParamValues {
    userWebService: UserWebService;
    usersDataParser: UsersDataParser;
  }
}

interface FormOptions {
  useAuth?: boolean;
  auth?: string | null;
}

interface SendFormOptions extends FormOptions {
  /**
   * Counts only when there is no action: a form with both is sent to its action.
   */
  url?: string | null;
  method?: HttpMethod;
  urlData?: object | null;
}

/** The player's account: access, details, security, forms that the server describes, and referrals. */
export class UserWebService extends BaseWebService {
  /**
   * Both logins leave out the token; `logout` and `registerUser` keep the default.
   */
  login = withCallbacks("POST login", { useAuth: false });
  loginForRegistration = withCallbacks("POST v2/login", { useAuth: false });
  logout = withCallbacks("POST logout");
  registerUser = withCallbacks("POST users");
  activationSendCode = withCallbacks("PUT users/code", { mayBeEmpty: true });
  activationValidateCode = withCallbacks("PUT users", { mayBeEmpty: true });

  getUserDetails = withPromise("GET users/me");
  changeUserDetails = withCallbacks("PUT users/me");
  changeDisplayName = withCallbacks("PUT users/me/display-name");
  changePassword = withCallbacks("PUT users/me/password");
  forgotPassword = withCallbacks("POST users/me/password-restore", { mayBeEmpty: true });
  forgotPasswordValidateCodes = withCallbacks("PUT users/me/password-restore", { mayBeEmpty: true });
  changePhone = withPromise("POST v2/users/me/change/phone", { mayBeEmpty: true });
  changePhoneValidateCodes = withPromise("POST v2/users/me/change/phone/confirm");
  verifyUser = withCallbacks("POST users/me/verify");
  verifyUserValidateCodes = withCallbacks("PUT users/me/verify");
  getVerificationInfo = withPromise("GET v2/verification/info");

  /**
   * The empty list lets none of the caller's data through: `getUserPermissions({ a: 1 })` goes out
   * without `a`.
   */
  getUserPermissions = withPromise("GET v2/users/permissions", { fields: [] });
  getBalance = withCallbacks("GET v2/users/me/balance");
  getTickets = withCallbacks("GET v2/users/me/tickets");

  getReferralCampaigns = withCallbacks("GET users/me/referral-programs/campaigns");
  getGenerateReferralCode = withCallbacksOnly("GET users/me/referral-programs/<campaign>/generate-code");
  sendInviteForm = withCallbacks("POST users/me/referral-programs/<campaign>/invitation");
  getInvitedPlayers = withCallbacks("GET users/me/referral-programs/invitations");
  /**
   * Sends a POST despite its name. The first argument fills the path, so 5 gives
   * invitations/5/send-notification.
   */
  getResendInviteCode = withCallbacksOnly(
    "POST users/me/referral-programs/invitations/<invitation>/send-notification",
  );

  /**
   * Adding and removing share a path, and the method alone tells them apart.
   */
  casinoGameFavoritesAdd = withCallbacks("POST users/me/favorites");
  casinoGameFavoritesRemove = withCallbacks("DELETE users/me/favorites");

  // Forms that the server describes name their own actions. They carry the player's token only when asked to.

  getForm(
    action: string,
    data?: RequestData,
    onSuccess?: OnSuccess,
    onFailure?: OnFailure,
    { useAuth = false, auth = null }: FormOptions = {},
  ): Promise<ReplyDocument> {
    // The action may bring its own query: "forms/a?step=1" keeps `step=1`, and the identity
    // follows after "&".
    return this.sendRequest(action, data, onSuccess, onFailure, { method: "GET", useAuth, auth });
  }

  sendForm(
    action: string | null,
    data?: RequestData,
    onSuccess?: OnSuccess,
    onFailure?: OnFailure,
    { url = null, method = "POST", useAuth = false, auth = null, urlData = {} }: SendFormOptions = {},
  ): Promise<ReplyDocument> {
    // With GET, `data` stays behind and only `urlData` travels, in the address. A null inside
    // `urlData` is written out, as in `formToken=null`. An `auth` given here takes the place of
    // the player's token, provided that `useAuth` is true.
    return this.sendRequest(action, data, onSuccess, onFailure, { url, method, useAuth, auth, urlData });
  }

  /**
   * Reaches the same path as `activationSendCode` by the same method, but as a guest unless
   * `useAuth` says otherwise.
   */
  formActivationSendCode(
    data?: RequestData,
    onSuccess?: OnSuccess,
    onFailure?: OnFailure,
    { useAuth = false, auth = null }: FormOptions = {},
  ): Promise<ReplyDocument> {
    return this.sendRequest("users/code", data, onSuccess, onFailure, {
      method: "PUT",
      useAuth,
      auth,
      mayBeEmpty: true,
    });
  }

  getFetchData(url: string, data?: RequestData): Promise<ReplyDocument> {
    // Null stands where the path would be, so `url` has to give the address. There are no
    // callbacks; the outcome is in the promise.
    return this.send(null, data, { method: "GET", url });
  }
}

export const users: CoreServices = {
  userWebService: UserWebService,
  usersDataParser: UsersDataParser,
};
