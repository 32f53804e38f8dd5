import type { Attributes } from "./replyDocument";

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
