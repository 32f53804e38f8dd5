/*
 * Holds the promotions as plain data, built once when the module loads. Each entry goes through
 * promotion, which fills in defaults that its last argument may replace. The routes read the
 * entries without changing them; what a player joins, accepts or cancels is kept on the player and
 * takes precedence over the starting states here. A reward's id also numbers its task and its
 * first member, so the ids need room between them.
 */
import * as RewardStatus from "#registry/codes/PromoRewardReleaseStatus";
import * as PromoStatus from "#registry/codes/PromoStatus";
import * as TaskType from "#registry/codes/PromoTaskType";
import * as MemberStatus from "#registry/codes/PromotionMemberStatus";
import type { Motif } from "../pictures/motifs";

export interface Reward {
  /**
   * Member ids count up from here, one for each of states: 600 with three states takes 600, 601
   * and 602. Members are looked up across all promotions, so these ranges must not overlap.
   */
  id: number;
  name: string;
  description?: string;
  /**
   * Left out, it counts as money. Accepting a ticket books nothing on the account.
   */
  kind?: "money" | "ticket";
  /**
   * In minor units: 500 goes with €5.
   */
  value: number;
  /** The first state of each of its members; none for a reward that is still to be earned. */
  states: number[];
  /**
   * The type becomes part of the resource's name and the motif goes into the picture; type and the
   * other terms are passed on as attributes unchanged.
   */
  task?: { type: string; motif: Motif; [term: string]: unknown };
  /** It is paid out by play, under a delivery rule. */
  isCleared?: boolean;
  /** How accepting it ends, where the player has to. */
  acceptance?: "at-once" | "after-checks" | "fails";
}

export interface Promotion {
  id: number;
  name: string;
  title: string;
  subtitle: string;
  description: string;
  /**
   * Joining is refused in any state but RUNNING.
   */
  state: number;
  /** First and last day, counted from today. */
  days: [number, number?];
  /** Without one its picture is missing. */
  motif?: Motif;
  /** The member status that the operator's old players begin with. */
  status?: number;
  /** How far those of them who take part have come, in percent. */
  progress?: number;
  /**
   * Must be in capitals, since a typed code is turned into capitals before the two are compared.
   */
  joinCode?: string;
  /**
   * In minor units of the player's preferred currency, taken on joining. Left out or 0, nothing is
   * charged.
   */
  price?: number;
  /**
   * Left out, it is sent as false, and isGuestAllowed as true.
   */
  isHidden?: boolean;
  isGuestAllowed?: boolean;
  rewards: Reward[];
}

const { WAIT_FOR_ACCEPTANCE: WAITING, IN_PROGRESS, DELIVERED } = RewardStatus;

/**
 * A newcomer finds 101, 102 and 104 in progress whatever states says, because they have a task;
 * 103 has none and waits for acceptance from the start. Accepting 104 starts a tracking that ends
 * in a refusal.
 */
const warmUpRewards: Reward[] = [
  {
    id: 101,
    name: "€5 for the tables",
    description: "Play 50 hands at any cash table.",
    value: 500,
    states: [WAITING],
    acceptance: "after-checks",
    task: { type: TaskType.GAMES, motif: "chips", gamesNum: 50, participantsMin: 3 },
  },
  {
    id: 102,
    name: "€50 reload bonus",
    description: "Deposit within a week; the bonus clears as you play.",
    value: 5000,
    states: [IN_PROGRESS],
    isCleared: true,
    acceptance: "at-once",
    task: {
      type: TaskType.CASH_RANGE_IN_PERIOD,
      motif: "coins",
      minValue: 2000,
      maxValue: 50_000,
      period: 7,
    },
  },
  { id: 103, name: "Welcome chip", value: 100, states: [WAITING], acceptance: "at-once" },
  {
    id: 104,
    name: "Sunday Lantern ticket",
    description: "Log in on three days in a row.",
    kind: "ticket",
    value: 2200,
    states: [WAITING],
    acceptance: "fails",
    task: { type: TaskType.USER_LOGIN, motif: "tickets" },
  },
];

/**
 * Ids are ten apart to leave room for members: 600 to 602, 610 and 611, 620 to 622. In these
 * starting states 602 and 611 can be cancelled, and none can be accepted, as none waits for it.
 * 630 has no members, so looking one up is refused.
 */
const marathonRewards: Reward[] = [
  {
    id: 600,
    name: "Stage prize",
    description: "One for every 500 raked hands.",
    value: 1000,
    states: [DELIVERED, RewardStatus.IN_DELIVERY_QUEUE, RewardStatus.RELEASED],
    task: {
      type: TaskType.RAKE_GAMES,
      motif: "cards",
      gamesNum: 500,
      rakeValue: 10,
      participantsMin: 2,
      participantsMax: 6,
    },
  },
  {
    id: 610,
    name: "Bankroll boost",
    value: 2500,
    states: [RewardStatus.IN_RELEASE_QUEUE, RewardStatus.UNLABELED_ACTIVE],
    acceptance: "at-once",
    task: { type: TaskType.BALANCE, motif: "chest", minValue: 10_000 },
  },
  {
    id: 620,
    name: "Deposit extra",
    value: 500,
    states: [RewardStatus.CANCELED, RewardStatus.CANCELED_LOST, RewardStatus.CANCELED_EXPIRED],
    task: { type: TaskType.CASH_RANGE, motif: "gift", minValue: 1000, maxValue: 0 },
  },
  {
    id: 630,
    name: "Finisher's purse",
    value: 10_000,
    states: [],
    task: { type: TaskType.MONEY_RANGE, motif: "trophy", minValue: 50_000, maxValue: 100_000 },
  },
];

/**
 * Used twice: joined with spaces as the subtitle, and one paragraph each as the description.
 */
const marathonRules = [
  "Every 500 raked hands are a stage, and every stage pays €10.",
  "Hands count at tables with two to six players, from the moment you join.",
  "A prize waits for three days; after that it is lost.",
  "Whoever finishes all twenty stages takes the purse on top.",
  "Hands at private tables and with play money don't count, nor do those of tournaments.",
];

/** As it comes out of a word processor. */
const pastedTerms = `<h2 style="color:#1F3864">Up with the sun</h2>
<p class="MsoNormal"><span style="color:black">Deposit before noon, and we add to it.</span></p>
<table>
  <thead><tr style="background:#1F3864">
    <th><p><span style="color:white">Deposit</span></p></th><th><p><span style="color:white">Extra</span></p></th>
  </tr></thead>
  <tr><td><p>€20</p></td><td><p>€2</p></td></tr>
  <tr><td><p>€50</p></td><td><p>€5</p></td></tr>
</table>
<ul>
  <li><span style="color:#000000">Largest extra: <s>€80</s> <strong>€100</strong></span></li>
  <li><span style="color:#000000;background:yellow">50 free spins</span> on Sundays</li>
  <li>Entry: <span style="text-decoration-line: line-through">€3</span> €1</li>
</ul>
<a href="www.example.com/terms">All terms</a>`;

/**
 * rest is spread last, and what it names replaces a default whole: days: [7] drops the 10 as well
 * and leaves the promotion without a last day.
 */
function promotion(
  id: number,
  name: string,
  title: string,
  subtitle: string,
  rest: Partial<Promotion>,
): Promotion {
  const description = `<p><b>${title}.</b> ${subtitle}</p>`;
  return {
    id,
    name,
    title,
    subtitle,
    description,
    state: PromoStatus.RUNNING,
    days: [-4, 10],
    rewards: [],
    ...rest,
  };
}

/**
 * Without a status, an old player begins unconfirmed: Warm-up week shows its 40 percent only after
 * joining, while Rake marathon, which has a status, shows a third at once. Winter Series has a
 * code, but joining is refused while it is planned.
 */
export const promotions = [
  promotion(
    1,
    "Warm-up week",
    "Fifty hands, four rewards",
    "Play at any table this week and pick up what you earn.",
    { motif: "chips", progress: 40, rewards: warmUpRewards },
  ),
  promotion(2, "Lantern Club", "For guests with an invitation", "Members get a ticket each month.", {
    motif: "gems",
    joinCode: "LANTERN",
    rewards: [{ id: 201, name: "Monthly ticket", kind: "ticket", value: 1100, states: [IN_PROGRESS] }],
  }),
  promotion(3, "Autumn chase", "Thanks for playing", "All rewards are paid.", {
    motif: "trophy",
    state: PromoStatus.COMPLETED,
    days: [-60, -20],
    rewards: [{ id: 301, name: "€10 for the tables", value: 1000, states: [DELIVERED] }],
  }),
  promotion(4, "Winter Series", "Starts next week", "Twelve evenings, twelve satellites.", {
    motif: "tickets",
    state: PromoStatus.PLANNED,
    days: [7],
    joinCode: "WINTER12",
  }),
  promotion(5, "Early bird", "Deposit before noon", "A little more for those who are up early.", {
    motif: "coins",
    description: pastedTerms,
    rewards: [{ id: 501, name: "€2 for the tables", value: 200, states: [IN_PROGRESS] }],
  }),
  promotion(6, "Rake marathon", "Twenty stages to the purse", marathonRules.join(" "), {
    motif: "cards",
    status: MemberStatus.NONE,
    progress: 100 / 3,
    description: marathonRules.map((rule) => `<p>${rule}</p>`).join(""),
    rewards: marathonRewards,
  }),
  promotion(7, "High roller pass", "Double points for a month", "For players with an account.", {
    motif: "crown",
    price: 1500,
    isGuestAllowed: false,
  }),
  promotion(8, "Lucky dice", "Back after the weekend", "Your rolls are kept.", {
    motif: "dice",
    state: PromoStatus.PAUSE,
  }),
  promotion(9, "Bring a friend", "A ticket for both of you", "Whoever leaves asks support to join again.", {
    status: MemberStatus.CANCELED,
  }),
  promotion(10, "Summer spins", "All spins are spun", "See you next year.", {
    motif: "wheel",
    state: PromoStatus.COMPLETED,
    days: [-120, -90],
  }),
  promotion(11, "Secret chest", "By invitation only", "No list shows it.", {
    motif: "chest",
    isHidden: true,
  }),
  promotion(12, "Second account bonus", "Not for this account", "One for each household.", {
    motif: "gift",
    status: MemberStatus.BLOCKED,
  }),
];
