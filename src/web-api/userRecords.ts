import type { Id } from "#services/helper/serverValues";
import type { Attributes } from "./replyDocument";

export const noMoney = { available: 0, inPlay: 0, bonus: 0 };

export type BalanceInfo = typeof noMoney & {
  /** What belongs to the player: without the bonus. */
  total: number;
};

export interface Balance {
  /** The currencies' ISO codes, as the server orders them. */
  list: string[];
  info: Record<string, BalanceInfo>;
}

/** An operator without rakeback may name the currencies all the same. */
export const noRakeback = { rakebackUnpaid: Number.NaN };

export const noProfit = { unpaidProfit: 0, unpaidCasinoProfit: 0 };

/** What widgets read of the player. */
export const noDetails = {
  id: 0 as Id,
  nick: "",
  displayName: "",
  email: "",
  phoneNumber: "",
  firstName: "",
  familyName: "",
  middleName: "",
  passportNumber: "",
  bankAccountNumber: "",
  countryId: 0 as Id,
  /** The country's name. */
  country: "",
  state: "",
  city: "",
  address: "",
  zipCode: "",
  gender: 0,
  preferedCurrencyId: 0 as Id,
  /** The id of a level; some operators send its whole record. */
  playerLevel: 0 as Id,
  verified: false,
  verifyRequest: false,
};

export type UserDetails = Attributes &
  typeof noDetails & {
    registerStamp?: Date | null;
    groupActivities?: Attributes[];
    promotions?: Attributes[];
    rakebackInfo?: Record<string, typeof noRakeback>;
    affiliateProfitUnpaid?: Record<string, typeof noProfit & { totalUnpaidProfit: number }>;
  };

export const noCampaign = { id: 0 as Id, name: "", url: "", referralCode: "" };
export type ReferralCampaign = typeof noCampaign;

export const noInvitation = {
  id: 0 as Id,
  name: "",
  email: "",
  /** Once the invited person has registered. */
  nickname: "",
  status: 0,
};

export type Invitation = typeof noInvitation & {
  inviteCreatedDate: Date | null;
  referralRegisteredDate: Date | null;
};

export const noPayout = {
  id: "",
  /** A `MoneyTransactionType`. */
  type: 0,
  /** In minor units of the currency, which is an ISO code. */
  value: 0,
  currency: "",
};

export type Payout = typeof noPayout & {
  stamp: Date | null;
  /** The referred player, and the share of what that player brought in. */
  nickname?: string;
  percent?: number;
};
