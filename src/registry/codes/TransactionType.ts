import * as Money from "./MoneyTransactionType";

export const DEPOSIT = "tt-deposit";
export const CASHOUT = "tt-cashout";
export const TRANSFER = "tt-transfer";
export const RAKEBACK = "tt-rakeback";
export const AFFILIATE_PAYMENT = "tt-affiliate-payment";
export const SYSTEM_ADJUSTMENT = "tt-system-adjustment";
export const SYSTEM_ADJUSTMENT_REV = "tt-system-adjustment-rev";
export const BUY_IN = "tt-buy-in";
export const PRIZE = "tt-prize";
export const BOUNTY = "tt-bounty";
export const PRO_BOUNTY = "tt-pro-bounty";
export const KNOCKOUT = "tt-knockout";
export const RE_BUY = "tt-re-buy";
export const RE_ENTRY = "tt-re-entry";
export const ADD_ON = "tt-add-on";
export const REDEEMED_TICKET = "tt-redeemed-ticket";
export const JACKPOT = "tt-jackpot";
export const TO_TABLE = "tt-to-table";
export const FROM_TABLE = "tt-from-table";
export const CASH_GAMES = "tt-cash-games";
export const BONUS_DEPOSIT = "tt-bonus-deposit";
export const PROMO_REWARD = "tt-promo-reward";
export const REFERRER_FEE = "tt-referrer-fee";
export const REFERRAL_PAYMENTS = "tt-referral-payments";
export const REFERRAL_PROMO_REWARD = "tt-referral-promo-reward";
export const TO_AGENT = "tt-to-agent";
export const FROM_AGENT = "tt-from-agent";
export const PLAY_MONEY_BONUS_COMPENSATION = "tt-play-money-bonus-compensation";
export const PLAYER_AFFILIATE_BENEFIT = "tt-player-affiliate-benefit";
export const PROMO_BONUS_TO_MONEY = "tt-promo-bonus-to-money";
export const PROMO_RESET_BONUS_BALANCE = "tt-promo-reset-bonus-balance";
export const REDEEM_CODE_BONUS = "tt-redeem-code-bonus";
export const CONVERT_IN = "tt-convert-in";
export const CONVERT_OUT = "tt-convert-out";
export const OTHER = "tt-other";
export const RE_BUY_FEE = "tt-re-buy-fee";
export const ADD_ON_FEE = "tt-add-on-fee";

/** Some codes stand in several categories; the first one names the transaction. */
const codesByCategory: readonly (readonly [category: string, codes: readonly number[]])[] = [
  [DEPOSIT, [Money.DEPOSIT, 605, 73, 74]],
  [CASHOUT, [Money.WITHDRAWAL]],
  [TRANSFER, [Money.FROM_PLAYER, Money.TO_PLAYER]],
  [RAKEBACK, [Money.RAKEBACK]],
  [AFFILIATE_PAYMENT, [Money.AFFILIATE_PAYMENT]],
  [SYSTEM_ADJUSTMENT, [Money.SYSTEM_ADJUSTMENT]],
  [SYSTEM_ADJUSTMENT_REV, [Money.SYSTEM_ADJUSTMENT_REV]],
  [BUY_IN, [66, 67]],
  [PRIZE, [80]],
  [BOUNTY, [594]],
  [PRO_BOUNTY, [595]],
  [KNOCKOUT, [592]],
  [RE_BUY, [82, 49]],
  [RE_ENTRY, [66]],
  [ADD_ON, [82]],
  [REDEEMED_TICKET, [66]],
  [JACKPOT, [Money.JACKPOT]],
  [TO_TABLE, [Money.TO_TABLE]],
  [FROM_TABLE, [Money.FROM_TABLE]],
  [CASH_GAMES, [Money.TO_TABLE, Money.FROM_TABLE]],
  [BONUS_DEPOSIT, [Money.BONUS_DEPOSIT]],
  [PROMO_REWARD, [Money.PROMO_REWARD]],
  [REFERRER_FEE, [Money.REFERRER_FEE]],
  [REFERRAL_PAYMENTS, [Money.REFERRAL_PAYMENTS]],
  [REFERRAL_PROMO_REWARD, [Money.REFERRAL_PROMO_REWARD]],
  [TO_AGENT, [Money.TO_AGENT]],
  [FROM_AGENT, [Money.FROM_AGENT]],
  [PLAY_MONEY_BONUS_COMPENSATION, [1005]],
  [PLAYER_AFFILIATE_BENEFIT, [1019, 1020]],
  [PROMO_BONUS_TO_MONEY, [Money.PROMO_BONUS_TO_MONEY]],
  [PROMO_RESET_BONUS_BALANCE, [Money.PROMO_RESET_BONUS_BALANCE]],
  [REDEEM_CODE_BONUS, [Money.REDEEM_CODE_BONUS]],
  [CONVERT_IN, [Money.CONVERT_IN]],
  [CONVERT_OUT, [Money.CONVERT_OUT]],
];

export function byMoneyTransactionType(code: number): string {
  return codesByCategory.find(([, codes]) => codes.includes(code))?.[0] ?? OTHER;
}

export function moneyTransactionsByTransactionType(category: string | number): number[] {
  return [...(codesByCategory.find(([candidate]) => candidate === category)?.[1] ?? [])];
}
