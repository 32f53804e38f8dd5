import { parseDate } from "#services/helper/serverValues";
import type { CoreServices } from "#services/registerServices";
import { BaseDataParser } from "./BaseDataParser";
import {
  BaseWebService,
  type HttpMethod,
  type OnFailure,
  type OnSuccess,
  type RequestData,
} from "./BaseWebService";
import { withCallbacks, withCallbacksOnly, withPromise } from "./operations";
import {
  type Attributes,
  attributesOfAll,
  includedOf,
  type PageInfo,
  type ReplyDocument,
  type Resource,
  wholeNumber,
} from "./replyDocument";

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
  url?: string | null;
  method?: HttpMethod;
  urlData?: object | null;
}

/** The player's account: access, details, security, forms that the server describes, and referrals. */
export class UserWebService extends BaseWebService {
  login = withCallbacks("POST login", { useAuth: false });
  loginForRegistration = withCallbacks("POST v2/login", { useAuth: false });
  logout = withCallbacks("POST logout");
  registerUser = withCallbacks("POST users");
  activationSendCode = withCallbacks("PUT users/code");
  activationValidateCode = withCallbacks("PUT users");

  getUserDetails = withPromise("GET users/me");
  changeUserDetails = withCallbacks("PUT users/me");
  changeDisplayName = withCallbacks("PUT users/me/display-name");
  changePassword = withCallbacks("PUT users/me/password");
  forgotPassword = withCallbacks("POST users/me/password-restore");
  forgotPasswordValidateCodes = withCallbacks("PUT users/me/password-restore");
  changePhone = withPromise("POST v2/users/me/change/phone");
  changePhoneValidateCodes = withPromise("POST v2/users/me/change/phone/confirm");
  verifyUser = withCallbacks("POST users/me/verify");
  verifyUserValidateCodes = withCallbacks("PUT users/me/verify");
  getVerificationInfo = withPromise("GET v2/verification/info");

  getUserPermissions = withPromise("GET v2/users/permissions", { fields: [] });
  getBalance = withCallbacks("GET v2/users/me/balance");
  getTickets = withCallbacks("GET v2/users/me/tickets");

  getReferralCampaigns = withCallbacks("GET users/me/referral-programs/campaigns");
  getGenerateReferralCode = withCallbacksOnly("GET users/me/referral-programs/<campaign>/generate-code");
  sendInviteForm = withCallbacks("POST users/me/referral-programs/<campaign>/invitation");
  getInvitedPlayers = withCallbacks("GET users/me/referral-programs/invitations");
  getResendInviteCode = withCallbacksOnly(
    "POST users/me/referral-programs/invitations/<invitation>/send-notification",
  );

  casinoGameFavoritesAdd = withCallbacks("POST users/me/favorites");
  casinoGameFavoritesRemove = withCallbacks("DELETE users/me/favorites");

  // Forms that the server describes name their own actions. They carry the player's token only when asked to.

  getForm(
    action: string,
    data?: RequestData,
    onSuccess?: OnSuccess,
    onFailure?: OnFailure,
    { useAuth = false, auth = null }: FormOptions = {},
  ): void {
    this.sendRequest(action, data, onSuccess, onFailure, { method: "GET", useAuth, auth });
  }

  sendForm(
    action: string | null,
    data?: RequestData,
    onSuccess?: OnSuccess,
    onFailure?: OnFailure,
    { url = null, method = "POST", useAuth = false, auth = null, urlData = {} }: SendFormOptions = {},
  ): void {
    this.sendRequest(action, data, onSuccess, onFailure, { url, method, useAuth, auth, urlData });
  }

  formActivationSendCode(
    data?: RequestData,
    onSuccess?: OnSuccess,
    onFailure?: OnFailure,
    { useAuth = false, auth = null }: FormOptions = {},
  ): void {
    this.sendRequest("users/code", data, onSuccess, onFailure, { method: "PUT", useAuth, auth });
  }

  getFetchData(url: string, data?: RequestData): Promise<ReplyDocument> {
    return this.send(null, data, { method: "GET", url });
  }
}

export interface BalanceInfo {
  available: number;
  inPlay: number;
  bonus: number;
  /** What belongs to the player: without the bonus. */
  total: number;
}

export interface Balance {
  /** The currencies' ISO codes, as the server orders them. */
  list: string[];
  info: Record<string, BalanceInfo>;
}

export interface RakebackInfo extends Attributes {
  rakebackUnpaid?: number;
}

export interface AffiliateProfit extends Attributes {
  unpaidProfit: number;
  unpaidCasinoProfit: number;
  totalUnpaidProfit: number;
}

/** The player's details are the attributes that the server sends; these are read by several parts. */
export interface UserDetails extends Attributes {
  id: number;
  nick?: string;
  displayName?: string;
  email?: string;
  phoneNumber?: string;
  /** The country's name. */
  country?: string;
  preferedCurrencyId?: number;
  playerLevel?: number;
  registerStamp?: Date | null;
  groupActivities?: Attributes[];
  promotions?: Attributes[];
  rakebackInfo?: Record<string, RakebackInfo>;
  affiliateProfitUnpaid?: Record<string, AffiliateProfit>;
}

export interface ReferralCampaign {
  id: number;
  name: string;
  url: string;
  referralCode: string;
}

export interface Invitation {
  id: number;
  name: string;
  email: string;
  /** Once the invited person has registered. */
  nickname?: string;
  status: number;
  inviteCreatedDate: Date | null;
  referralRegisteredDate: Date | null;
}

export interface Payout {
  id: string;
  stamp: Date | null;
  /** A `MoneyTransactionType`. */
  type: number;
  /** In minor units of the currency, which is an ISO code. */
  value: number;
  currency: string;
  /** The referred player, and the share of what that player brought in. */
  nickname?: string;
  percent?: number;
}

export interface Page<Item = Attributes> {
  list: Item[];
  pageInfo?: PageInfo;
}

export class UsersDataParser extends BaseDataParser {
  parseLoginData = this.parseSuccessData;
  parseStatusData = this.parseSuccessData;
  parseNonceData = this.parseSuccessData;
  parseLoginBlockchainData = this.parseSuccessData;
  parseBindBlockchainData = this.parseSuccessData;
  parseCaptchaVerifyData = this.parseCheckedData;
  parseChangePhoneData = this.parseCheckedData;

  parseBalanceData(document: ReplyDocument): Balance {
    const entries = attributesOfAll<{ currency: string; available: number; inPlay: number; bonus?: number }>(
      document,
    );
    return {
      list: entries.map(({ currency }) => currency),
      info: Object.fromEntries(
        entries.map(({ currency, available, inPlay, bonus = 0 }) => [
          currency,
          { available, inPlay, bonus, total: available + inPlay },
        ]),
      ),
    };
  }

  parsePermissionsData(document: ReplyDocument): { permissions: number[] } {
    const entries = attributesOfAll<{ permissionId: number }>(document);
    return { permissions: entries.map(({ permissionId }) => permissionId) };
  }

  parseUserDetailsData(document: ReplyDocument): UserDetails {
    const details = { ...this.parseSuccessData<UserDetails>(document) } as UserDetails;
    if (details.registerStamp) details.registerStamp = parseDate(details.registerStamp);

    const additions = {
      groupActivities: includedOf(document, "group-activity").map(({ attributes = {} }) => attributes),
      promotions: includedOf(document, "promotion").map(({ attributes, id }) => ({ ...attributes, id })),
      rakebackInfo: byCurrency<RakebackInfo>(includedOf(document, "rakeback-info")),
      affiliateProfitUnpaid: byCurrency(
        includedOf<AffiliateProfit>(document, "affiliate-profit-unpaid"),
        (profit) => ({ ...profit, totalUnpaidProfit: profit.unpaidProfit + profit.unpaidCasinoProfit }),
      ),
    };
    const present = Object.entries(additions).filter(([, addition]) => Object.keys(addition).length);
    return { ...details, ...Object.fromEntries(present) };
  }

  parseReferralCampaignsData(document: ReplyDocument): ReferralCampaign[] {
    return attributesOfAll<Omit<ReferralCampaign, "id">>(document).map(({ id, name, url, referralCode }) => ({
      id: wholeNumber(id),
      name,
      url,
      referralCode,
    }));
  }

  parseInviteInfoData(document: ReplyDocument) {
    const [invite] = attributesOfAll<{
      campaignId: string;
      campaignName: string;
      referralCode: string;
      url: string;
    }>(document);
    if (!invite) return {};
    const { campaignId, campaignName, referralCode, url } = invite;
    return { campaignId: wholeNumber(campaignId), campaignName, referralCode, url };
  }

  parseInvitationsData(document: ReplyDocument): Page<Invitation> {
    const list = attributesOfAll<Omit<Invitation, "id">>(document).map((invitation) => ({
      ...invitation,
      id: wholeNumber(invitation.id),
      status: wholeNumber(invitation.status),
      inviteCreatedDate: parseDate(invitation.inviteCreatedDate),
      referralRegisteredDate: parseDate(invitation.referralRegisteredDate),
    }));
    return { list, pageInfo: document.meta };
  }

  parseReferralData(document: ReplyDocument): Page<Payout> {
    const list = attributesOfAll<Payout>(document).map((payout) => ({
      ...payout,
      stamp: parseDate(payout.stamp),
    }));
    return { list, pageInfo: document.meta };
  }

  parseVerificationInfo(document: ReplyDocument) {
    const {
      allLevels = [],
      playerVerificationLevels,
      instruction,
    } = this.parseCheckedData<{
      allLevels: { order: number }[];
      playerVerificationLevels: unknown;
      instruction: unknown;
    }>(document);
    return {
      levels: [...allLevels].sort((one, other) => one.order - other.order),
      playerVerificationLevels,
      instruction,
    };
  }

  parseUseRedeemCodeData(document: ReplyDocument) {
    const [result] = attributesOfAll(document);
    return result ? { code: result.code, message: result.message, playerId: result.playerId } : {};
  }
}

/** The resources' attributes under their currencies; of two for one currency the later one stays. */
function byCurrency<A extends Attributes>(
  resources: Resource<A>[],
  convert = (attributes: A) => attributes,
): Record<string, A> {
  return Object.fromEntries(
    resources.map(({ attributes = {} as A }) => {
      const { currency, ...others } = attributes;
      return [currency, convert(others as unknown as A)];
    }),
  );
}

export const users: CoreServices = {
  userWebService: UserWebService,
  usersDataParser: UsersDataParser,
};
