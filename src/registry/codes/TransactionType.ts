/*
 * Sorts numeric money transaction codes into named categories and answers questions about them in
 * both directions. One ordered table, codesByCategory, is the source for all lookups: from a code
 * to the first category that lists it, and from a category to its codes. Three small factories
 * then build the exported families: tests on a category name, getters of a category's codes, and
 * tests on a code. The first family takes "tt-" texts and the third takes numbers, so they can't
 * stand in for each other. The table is never changed after loading.
 */
import * as Money from "./MoneyTransactionType";

/**
 * These texts are both the keys of the table's rows and the results of byMoneyTransactionType, so
 * two categories must not share one: a lookup by category stops at the first row that matches.
 */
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
/**
 * Its one code, 66, also stands under BUY_IN and REDEEMED_TICKET, so the code alone can't tell a
 * re-entry from a buy-in.
 */
export const RE_ENTRY = "tt-re-entry";
export const ADD_ON = "tt-add-on";
export const REDEEMED_TICKET = "tt-redeemed-ticket";
export const JACKPOT = "tt-jackpot";
export const TO_TABLE = "tt-to-table";
export const FROM_TABLE = "tt-from-table";
/**
 * Joins the codes of TO_TABLE and FROM_TABLE for callers that want both directions together; a
 * single transaction is still named by its direction.
 */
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
/**
 * The fallback name for codes that no row lists. It has no row itself, so asking for its codes
 * gives an empty list.
 */
export const OTHER = "tt-other";
export const RE_BUY_FEE = "tt-re-buy-fee";
export const ADD_ON_FEE = "tt-add-on-fee";

/** Some codes stand in several categories; the first one names the transaction. */
const codesByCategory: readonly (readonly [category: string, codes: readonly number[]])[] = [
  [DEPOSIT, [Money.DEPOSIT, Money.CODE_605, Money.CODE_73, Money.CODE_74]],
  [CASHOUT, [Money.WITHDRAWAL]],
  [TRANSFER, [Money.FROM_PLAYER, Money.TO_PLAYER]],
  [RAKEBACK, [Money.RAKEBACK]],
  [AFFILIATE_PAYMENT, [Money.AFFILIATE_PAYMENT]],
  [SYSTEM_ADJUSTMENT, [Money.SYSTEM_ADJUSTMENT]],
  [SYSTEM_ADJUSTMENT_REV, [Money.SYSTEM_ADJUSTMENT_REV]],
  [BUY_IN, [Money.CODE_66, Money.CODE_67]],
  [PRIZE, [Money.CODE_80]],
  [BOUNTY, [Money.CODE_594]],
  [PRO_BOUNTY, [Money.CODE_595]],
  [KNOCKOUT, [Money.CODE_592]],
  [RE_BUY, [Money.CODE_82, Money.CODE_49]],
  [RE_ENTRY, [Money.CODE_66]],
  [ADD_ON, [Money.CODE_82]],
  [REDEEMED_TICKET, [Money.CODE_66]],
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
  [PLAY_MONEY_BONUS_COMPENSATION, [Money.CODE_1005]],
  [PLAYER_AFFILIATE_BENEFIT, [Money.CODE_1019, Money.CODE_1020]],
  [PROMO_BONUS_TO_MONEY, [Money.PROMO_BONUS_TO_MONEY]],
  [PROMO_RESET_BONUS_BALANCE, [Money.PROMO_RESET_BONUS_BALANCE]],
  [REDEEM_CODE_BONUS, [Money.REDEEM_CODE_BONUS]],
  [CONVERT_IN, [Money.CONVERT_IN]],
  [CONVERT_OUT, [Money.CONVERT_OUT]],
];

/**
 * Takes the first row whose list holds the code, so the order of the rows is part of the result.
 * Code 66 stands under BUY_IN, RE_ENTRY and REDEEMED_TICKET and comes back as "tt-buy-in"; moving
 * one of the later rows above BUY_IN would rename those transactions. RE_ENTRY, ADD_ON,
 * REDEEMED_TICKET and CASH_GAMES share all their codes with earlier rows and are therefore never
 * returned. A code in no row, such as 75, gives OTHER instead of an error.
 */
export function byMoneyTransactionType(code: number): string {
  return codesByCategory.find(([, codes]) => codes.includes(code))?.[0] ?? OTHER;
}

/**
 * Finds the row by strict equality of its name. A number is accepted but matches no row, since the
 * names are texts, so -1 gives an empty list just as an unknown text does.
 */
export function moneyTransactionsByTransactionType(category: string | number): number[] {
  // The spread makes a new array for each call. Without it a caller that sorts or pops its list
  // would change the shared table, and with it the answers of every other function here.
  return [...(codesByCategory.find(([candidate]) => candidate === category)?.[1] ?? [])];
}

/**
 * Compares without conversion, so the text "605" is not found in a list that holds the number 605.
 * An empty list gives false.
 */
export const containsMoneyTransaction = (code: number, codes: readonly number[]) => codes.includes(code);

/* @__NO_SIDE_EFFECTS__ */
function categoryTest(category: string) {
  // Accepts any value and converts nothing: null, undefined and numeric codes simply give false.
  // isDeposit(605) is false, while isDeposit("tt-deposit") is true.
  return (value: unknown) => value === category;
}

/* @__NO_SIDE_EFFECTS__ */
function codeList(category: string) {
  // The table is read when the getter is called, not when it is built, so each call hands out a
  // fresh copy that the caller may change.
  return () => moneyTransactionsByTransactionType(category);
}

/* @__NO_SIDE_EFFECTS__ */
function codeTest(category: string) {
  // Looks only at the row of its own category, so unlike byMoneyTransactionType it doesn't depend
  // on the order of the rows, and several tests can hold for one code. For 66 the tests for
  // buy-in, re-entry and redeemed ticket are all true; for 67 only the one for buy-in is.
  return (code: number) => containsMoneyTransaction(code, moneyTransactionsByTransactionType(category));
}

/**
 * The factories are marked as free of side effects, which lets a bundler drop the constants that
 * nobody imports. They must stay so: an effect added to a factory could vanish from the bundle
 * along with its unused result.
 */
export const isDeposit = categoryTest(DEPOSIT);
export const isCashout = categoryTest(CASHOUT);
export const isTransfer = categoryTest(TRANSFER);
export const isRakeback = categoryTest(RAKEBACK);
export const isAffiliatePayment = categoryTest(AFFILIATE_PAYMENT);
export const isSystemAdjustment = categoryTest(SYSTEM_ADJUSTMENT);
export const isSystemAdjustmentRev = categoryTest(SYSTEM_ADJUSTMENT_REV);
export const isBuyIn = categoryTest(BUY_IN);
export const isPrize = categoryTest(PRIZE);
export const isBounty = categoryTest(BOUNTY);
export const isProBounty = categoryTest(PRO_BOUNTY);
export const isKnockout = categoryTest(KNOCKOUT);
export const isReBuy = categoryTest(RE_BUY);
export const isReEntry = categoryTest(RE_ENTRY);
export const isAddOn = categoryTest(ADD_ON);
export const isRedeemedTicket = categoryTest(REDEEMED_TICKET);
export const isJackpot = categoryTest(JACKPOT);
export const isToTable = categoryTest(TO_TABLE);
export const isFromTable = categoryTest(FROM_TABLE);
/**
 * Holds for the category name alone. byMoneyTransactionType(84) gives "tt-to-table", so this test
 * is false for that result; for a code use isCashGamesTransactionType.
 */
export const isCashGames = categoryTest(CASH_GAMES);
export const isBonusDeposit = categoryTest(BONUS_DEPOSIT);
export const isPromoReward = categoryTest(PROMO_REWARD);
export const isReferrerFee = categoryTest(REFERRER_FEE);
export const isReferralPayments = categoryTest(REFERRAL_PAYMENTS);
export const isReferralPromoReward = categoryTest(REFERRAL_PROMO_REWARD);
export const isToAgent = categoryTest(TO_AGENT);
export const isFromAgent = categoryTest(FROM_AGENT);
export const isPlayMoneyBonusCompensation = categoryTest(PLAY_MONEY_BONUS_COMPENSATION);
export const isPlayerAffiliateBenefit = categoryTest(PLAYER_AFFILIATE_BENEFIT);
export const isPromoBonusToMoney = categoryTest(PROMO_BONUS_TO_MONEY);
export const isPromoResetBonusBalanc = categoryTest(PROMO_RESET_BONUS_BALANCE);
export const isRedeemCodeBonusMoney = categoryTest(REDEEM_CODE_BONUS);
export const isConvertIn = categoryTest(CONVERT_IN);
export const isConvertOut = categoryTest(CONVERT_OUT);
/**
 * OTHER has no getter or code test below, because it has no row of codes. To recognise such a
 * code, name it first: isOther(byMoneyTransactionType(75)) is true.
 */
export const isOther = categoryTest(OTHER);

export const getDepositMoneyTransactionTypes = codeList(DEPOSIT);
export const getCashoutMoneyTransactionTypes = codeList(CASHOUT);
export const getTransferMoneyTransactionTypes = codeList(TRANSFER);
export const getRakebackTransactionTypes = codeList(RAKEBACK);
export const getAffiliatePaymentTransactionTypes = codeList(AFFILIATE_PAYMENT);
export const getSystemAdjustmentTransactionTypes = codeList(SYSTEM_ADJUSTMENT);
export const getSystemAdjustmentRevTransactionTypes = codeList(SYSTEM_ADJUSTMENT_REV);
export const getBuyInTransactionTypes = codeList(BUY_IN);
export const getPrizeTransactionTypes = codeList(PRIZE);
export const getBountyTransactionTypes = codeList(BOUNTY);
export const getProBountyTransactionTypes = codeList(PRO_BOUNTY);
export const getKnockoutTransactionTypes = codeList(KNOCKOUT);
export const getReBuyTransactionTypes = codeList(RE_BUY);
export const getReEntryTransactionTypes = codeList(RE_ENTRY);
export const getAddOnTransactionTypes = codeList(ADD_ON);
export const getRedeemedTicketTransactionTypes = codeList(REDEEMED_TICKET);
export const getJackpotTransactionTypes = codeList(JACKPOT);
export const getToTableTransactionTypes = codeList(TO_TABLE);
export const getFromTableTransactionTypes = codeList(FROM_TABLE);
/**
 * Gives [84, 70], the code of TO_TABLE followed by that of FROM_TABLE.
 */
export const getCashGamesTransactionTypes = codeList(CASH_GAMES);
export const getBonusDepositTransactionTypes = codeList(BONUS_DEPOSIT);
export const getPromoRewardMoneyTransactionTypes = codeList(PROMO_REWARD);
export const getReferrerFeeMoneyTransactionTypes = codeList(REFERRER_FEE);
export const getReferralPaymentsMoneyTransactionTypes = codeList(REFERRAL_PAYMENTS);
export const getReferralPromoRewardMoneyTransactionTypes = codeList(REFERRAL_PROMO_REWARD);
export const getToAgentTransactionTypes = codeList(TO_AGENT);
export const getFromAgentTransactionTypes = codeList(FROM_AGENT);
export const getPlayMoneyBonusCompensationTransactionTypes = codeList(PLAY_MONEY_BONUS_COMPENSATION);
export const getPlayerAffiliateBenefitTransactionTypes = codeList(PLAYER_AFFILIATE_BENEFIT);
export const getPromoBonusToMoneyMoneyTransactionTypes = codeList(PROMO_BONUS_TO_MONEY);
export const getPromoResetBonusBalanceMoneyTransactionTypes = codeList(PROMO_RESET_BONUS_BALANCE);
export const getRedeemCodeBonusMoneyTransactionTypes = codeList(REDEEM_CODE_BONUS);
export const getConvertInTransactionTypes = codeList(CONVERT_IN);
export const getConvertOutTransactionTypes = codeList(CONVERT_OUT);

export const isDepositMoneyTransactionType = codeTest(DEPOSIT);
export const isCashoutMoneyTransactionType = codeTest(CASHOUT);
export const isTransferMoneyTransactionType = codeTest(TRANSFER);
export const isRakebackTransactionType = codeTest(RAKEBACK);
export const isAffiliatePaymentTransactionType = codeTest(AFFILIATE_PAYMENT);
export const isSystemAdjustmentTransactionType = codeTest(SYSTEM_ADJUSTMENT);
export const isSystemAdjustmentRevTransactionType = codeTest(SYSTEM_ADJUSTMENT_REV);
export const isBuyInTransactionType = codeTest(BUY_IN);
export const isPrizeTransactionType = codeTest(PRIZE);
export const isBountyTransactionType = codeTest(BOUNTY);
export const isProBountyTransactionType = codeTest(PRO_BOUNTY);
export const isKnockoutTransactionType = codeTest(KNOCKOUT);
export const isReBuyTransactionType = codeTest(RE_BUY);
export const isReEntryTransactionType = codeTest(RE_ENTRY);
export const isAddOnTransactionType = codeTest(ADD_ON);
export const isRedeemedTicketTransactionType = codeTest(REDEEMED_TICKET);
export const isJackpotTransactionType = codeTest(JACKPOT);
export const isToTableTransactionType = codeTest(TO_TABLE);
export const isFromTableTransactionType = codeTest(FROM_TABLE);
export const isCashGamesTransactionType = codeTest(CASH_GAMES);
export const isBonusDepositTransactionType = codeTest(BONUS_DEPOSIT);
export const isPromoRewardMoneyTransactionType = codeTest(PROMO_REWARD);
export const isReferrerFeeMoneyTransactionType = codeTest(REFERRER_FEE);
export const isReferralPaymentsMoneyTransactionType = codeTest(REFERRAL_PAYMENTS);
export const isReferralPromoRewardMoneyTransactionType = codeTest(REFERRAL_PROMO_REWARD);
export const isToAgentTransactionType = codeTest(TO_AGENT);
export const isFromAgentTransactionType = codeTest(FROM_AGENT);
export const isPlayMoneyBonusCompensationTransactionType = codeTest(PLAY_MONEY_BONUS_COMPENSATION);
export const isPlayerAffiliateBenefitTransactionType = codeTest(PLAYER_AFFILIATE_BENEFIT);
export const isPromoBonusToMoneyTransactionType = codeTest(PROMO_BONUS_TO_MONEY);
export const isPromoResetBonusBalanceTransactionType = codeTest(PROMO_RESET_BONUS_BALANCE);
export const isRedeemCodeBonusMoneyTransactionType = codeTest(REDEEM_CODE_BONUS);
export const isConvertInTransactionType = codeTest(CONVERT_IN);
export const isConvertOutTransactionType = codeTest(CONVERT_OUT);
