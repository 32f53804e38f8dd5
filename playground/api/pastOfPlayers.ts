/*
 * Makes up the history that players start with: rewards, tickets, money movements, payouts from
 * referrals and invitations. Each function builds new objects on each call, so a change to one
 * player's records does not show in another's. Times are counted back or forward from the moment
 * of the call, and the rest follows from the index, so the same rows come out at every start. The
 * payouts belong with the invitations, whose nicknames they use.
 */
import * as TransactionType from "#registry/codes/MoneyTransactionType";
import * as MoneyType from "#registry/codes/MoneyType";
import * as RewardStatus from "#registry/codes/PromoRewardReleaseStatus";
import * as PendedState from "#registry/codes/TransactionPendedState";
import { serverTime } from "./dates";

export interface Transaction {
  id: number;
  stamp: string;
  type: number;
  pended: number;
  value: number;
  currency: string;
  paramNotes: string;
  playerId: number;
  paramPlayerId: number;
  nickname: string;
}

export interface Invitation {
  id: number;
  name: string;
  email: string;
  nickname: string;
  status: number;
  inviteCreatedDate: string;
  referralRegisteredDate: string;
}

export const createRewards = () => ({
  "101": RewardStatus.WAIT_FOR_ACCEPTANCE,
  "102": RewardStatus.IN_PROGRESS,
  "301": RewardStatus.DELIVERED,
});

/** Codes that only tickets have. */
const [ACTIVE, EXPIRED] = [65, 69];

export function createTickets(currency: string) {
  const moneyType = currency === "USD" ? MoneyType.MONEY_02 : MoneyType.MONEY_01;
  // The status is not worked out from `days`: a ticket whose time has passed needs a negative
  // number and `EXPIRED` together.
  const ticket = (
    id: number,
    name: string,
    amount: number,
    isConvertible: boolean,
    days: number,
    status = ACTIVE,
  ) => ({
    id,
    name,
    amount,
    isConvertible,
    status,
    currency,
    moneyType,
    expirationDate: serverTime(days),
  });
  return [
    ticket(11, "Sunday Lantern", 2200, true, 12),
    ticket(12, "Deep Stack Friday", 1100, false, 5),
    ticket(13, "Spring Satellite", 550, true, 2),
    ticket(14, "Winter Series", 5000, true, -3, EXPIRED),
    { ...ticket(15, "Any Sit & Go", 300, true, 0), expirationDate: "0000-00-00 00:00:00" },
    ticket(16, "Harbour Freeroll", 0, false, 20),
    ticket(17, "Midnight Bounty", 3300, true, 30),
    ticket(18, "Captain's Table Final", 10_900, false, 45),
  ];
}

/** A few months of play: the same week of movements, again and again. */
export function createTransactions(
  playerId: number,
  currency: string,
  nickOf: (playerId: number) => string,
): Transaction[] {
  const { DEPOSIT, WITHDRAWAL, TO_PLAYER, FROM_PLAYER } = TransactionType;
  const { RAKEBACK, PROMO_REWARD, REFERRER_FEE, REFERRAL_PAYMENTS } = TransactionType;
  const [buyIn, prize] = [66, 80]; // kinds without a name in the table
  // Ten movements, which at 0.7 days apart fill seven days. A row without a fourth entry has no
  // other player and gets 0 as its id.
  const week: [type: number, value: number, notes: string, otherPlayerId?: number][] = [
    [WITHDRAWAL, -15_000, "To the card"],
    [DEPOSIT, 10_000, "Card payment"],
    [buyIn, -2200, "Sunday Lantern"],
    [prize, 18_450, "Sunday Lantern, 3rd place"],
    [FROM_PLAYER, -2500, "For the pizza", playerId === 1001 ? 1002 : 1001],
    [TO_PLAYER, 1200, "", 1003],
    [RAKEBACK, 735, "Weekly rakeback"],
    [PROMO_REWARD, 500, "Warm-up week"],
    [REFERRER_FEE, 260, "", 1004],
    [REFERRAL_PAYMENTS, 190, "", 1002],
  ];
  // By index, not by id. Rows 0 and 10 are both the withdrawal and row 21 is a deposit, so the
  // order of `week` decides which kinds show these states.
  const states: Record<number, number> = {
    0: PendedState.PENDING,
    10: PendedState.DECLINED,
    21: PendedState.ERROR,
  };
  // Runs from the newest to the oldest, with ids falling alongside: row 0 is 0.2 days old with id
  // 70000, row 47 is 33.1 days old with id 69953. The payouts start at 69000, so the two ranges
  // stay apart as long as there are fewer than a thousand rows.
  return Array.from({ length: 48 }, (_, index) => {
    const [type, value, paramNotes, paramPlayerId = 0] = week[index % week.length]!;
    // `nickOf` is also called with 0, for rows without another player, and has to return a text
    // for it.
    return {
      id: 70_000 - index,
      stamp: serverTime(-0.2 - index * 0.7),
      type,
      pended: states[index] ?? PendedState.ACCEPTED,
      value,
      currency: index % 7 === 6 ? "USD" : currency,
      paramNotes,
      playerId,
      paramPlayerId,
      nickname: nickOf(paramPlayerId),
    };
  });
}

/** What invited friends have brought in during the last days. */
export function createPayouts(playerId: number, ownCurrency: string): Transaction[] {
  const { REFERRER_FEE, REFERRAL_PAYMENTS, REFERRAL_PROMO_REWARD } = TransactionType;
  // The remainder scatters the values between 150 and 2549: row 3 gives 2805 % 2400 = 405, hence
  // 555. Currency and nickname both alternate with the index, so "rui4" goes with GBP and "tom1"
  // with the player's own currency.
  return Array.from({ length: 15 }, (_, index) => ({
    id: 69_000 - index,
    stamp: serverTime(-0.35 - index * 0.4),
    type: [REFERRER_FEE, REFERRAL_PAYMENTS, REFERRAL_PROMO_REWARD][index % 3]!,
    pended: PendedState.ACCEPTED,
    value: 150 + ((index * 935) % 2400),
    currency: index % 2 ? "GBP" : ownCurrency,
    paramNotes: "",
    playerId,
    paramPlayerId: 0,
    nickname: ["tom1", "rui4"][index % 2]!,
  }));
}

export function createInvitations(): Invitation[] {
  const names = ["Anna Weiss", "Tom Arkwright", "Sofia Neri", "Jakub Dolan", "Rui Sampaio", "Ines Falk"];
  return Array.from({ length: 26 }, (_, index) => {
    const name = names[index % names.length]!;
    // Six names and three states run in step, so a name keeps its state in every round: only the
    // second and the fifth name ever register. Rows 1 and 4 thereby produce the nicknames "tom1"
    // and "rui4" that `createPayouts` writes out; reordering the names would part the two.
    const status = index % 3;
    // The index in the address keeps repeated names distinct. Someone who registered did so 0.3
    // days after the invitation: row 1 was invited 0.6 days ago and registered 0.3 days ago.
    return {
      id: 500 + index,
      name,
      email: `${name.toLowerCase().replace(" ", ".")}${index}@example.com`,
      nickname: status === 1 ? `${name.split(" ")[0]!.toLowerCase()}${index}` : "",
      status,
      inviteCreatedDate: serverTime(-0.3 - index * 0.3),
      referralRegisteredDate: status === 1 ? serverTime(-index * 0.3) : "",
    };
  });
}
