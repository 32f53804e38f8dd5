import * as TransactionType from "#registry/codes/MoneyTransactionType";
import * as MoneyType from "#registry/codes/MoneyType";
import * as PlayerGender from "#registry/codes/PlayerGender";
import * as RewardStatus from "#registry/codes/PromoRewardReleaseStatus";
import * as MemberStatus from "#registry/codes/PromotionMemberStatus";
import * as TfaType from "#registry/codes/TfaType";
import * as PendedState from "#registry/codes/TransactionPendedState";
import * as Permission from "#registry/codes/UserPermissionType";
import { serverTime } from "./dates";
import { pictureUrl } from "./pictures/address";

export interface Balance {
  available: number;
  inPlay: number;
  bonus: number;
}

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

/** What the web API tells of a player. */
export interface PlayerDetails {
  nick: string;
  displayName: string;
  email: string;
  phoneNumber: string;
  firstName: string;
  familyName: string;
  middleName: string;
  birthDate: string;
  passportNumber: string;
  bankAccountNumber: string;
  ifscCode: string;
  accountHolderName: string;
  gender: number;
  countryId: number;
  country: string;
  city: string;
  state: string;
  address: string;
  zipCode: string;
  playerLevel: number;
  preferedCurrencyId: number;
  registerStamp: string;
  verified: boolean;
  verifyRequest: boolean;
  avatarId: string;
  avatarUrl: string;
}

export interface Player {
  id: number;
  token: string;
  password: string;
  isActive: boolean;
  /** One line for the list of players: what this one is good for. */
  summary: string;
  details: PlayerDetails;
  permissions: number[];
  /** By ISO code, in minor units. */
  balance: Record<string, Balance>;
  tickets: { id: number }[];
  transactions: Transaction[];
  /** A new number whose codes were not confirmed yet. */
  pendingPhoneNumber: string;
  tfaType: number;
  tfaOperations: Record<string, boolean>;
  invitations: Invitation[];
  ownAvatars: { id: number; url: string; deletable?: boolean }[];
  /** Member status by promotion id; a promotion without an entry was not joined. */
  promotions: Record<string, number>;
  /** Release state by id of the reward's member. */
  rewards: Record<string, number>;
}

const money = (available: number, inPlay = 0, bonus = 0): Balance => ({ available, inPlay, bonus });
const allPermissions = [
  Permission.CashierTicketsList,
  Permission.CashierExchange,
  Permission.CashierDeposit,
  Permission.CashierCashout,
  Permission.CashierTransfer,
  Permission.CashierHistory,
  Permission.CashierRedeemCodes,
  Permission.CashierTransactionCancel,
  Permission.UserVerification,
  Permission.PredefinedAvatars,
  Permission.CustomizeAvatar,
  Permission.InternalStoreBuying,
];

const people: (Pick<Player, "id" | "summary" | "permissions" | "balance"> & {
  details: Partial<PlayerDetails> & Pick<PlayerDetails, "nick" | "firstName" | "familyName">;
  tfaType?: number;
  ownAvatars?: Player["ownAvatars"];
})[] = [
  {
    id: 1001,
    summary: "everything allowed, three currencies",
    permissions: allPermissions,
    balance: {
      EUR: money(125_430, 20_000, 1500),
      USD: money(48_015),
      PLAY: money(1_000_000),
      CGP: money(1640),
    },
    details: {
      nick: "river_mira",
      firstName: "Mira",
      familyName: "Halden",
      phoneNumber: "+447700900123",
      countryId: 12,
      country: "United Kingdom",
      city: "Bristol",
      address: "14 Lantern Row",
      zipCode: "BS1 4QD",
      verified: true,
    },
  },
  {
    id: 1002,
    summary: "no phone number, not verified",
    permissions: allPermissions,
    balance: { EUR: money(2050), PLAY: money(15_000) },
    details: {
      nick: "OttoFolds",
      firstName: "Otto",
      familyName: "Brandl",
      birthDate: "1988-03-01 00:00:00",
      bankAccountNumber: "DE02120300000000202051",
      phoneNumber: "",
      countryId: 3,
      country: "Germany",
      playerLevel: 1,
    },
  },
  {
    id: 1003,
    summary: "no cashout, transfer, exchange or own avatar; codes by SMS",
    permissions: [
      Permission.CashierDeposit,
      Permission.CashierHistory,
      Permission.CashierTicketsList,
      Permission.PredefinedAvatars,
    ],
    balance: { USD: money(990_000, 150_000) },
    tfaType: TfaType.SMS,
    details: {
      nick: "lena.queen",
      firstName: "Lena",
      familyName: "Ferrante",
      phoneNumber: "+12025550147",
      countryId: 13,
      country: "United States",
      city: "Portland",
      state: "Oregon",
      address: "300 Harbor Street",
      zipCode: "97201",
      playerLevel: 3,
      preferedCurrencyId: 2,
      verified: true,
    },
  },
  {
    id: 1004,
    summary: "just registered, not activated, nothing on the account",
    permissions: allPermissions,
    balance: { EUR: money(0), PLAY: money(0) },
    details: {
      nick: "newcomer77",
      firstName: "Pavel",
      familyName: "Sykora",
      phoneNumber: "+420000000077",
      countryId: 2,
      country: "Czechia",
      playerLevel: 1,
      registerStamp: serverTime(),
    },
  },
  {
    id: 1011,
    summary: "no address, no picture",
    permissions: allPermissions,
    balance: { EUR: money(5000) },
    details: {
      nick: "ana_nuts",
      firstName: "Ana",
      familyName: "Moura",
      gender: PlayerGender.FEMALE,
      avatarId: "",
      avatarUrl: "",
    },
  },
  {
    id: 1012,
    summary: "a German number at a British address; own avatars",
    permissions: allPermissions,
    balance: { EUR: money(31_000) },
    ownAvatars: [
      { id: 701, url: pictureUrl("", "generated-avatar", "finn") },
      { id: 702, url: pictureUrl("", "avatar", 21), deletable: false },
    ],
    details: {
      nick: "expat_finn",
      firstName: "Finn",
      familyName: "Albers",
      gender: PlayerGender.MALE,
      phoneNumber: "+4917012345678",
      countryId: 12,
      country: "United Kingdom",
      city: "Bristol",
      address: "2 Quay Street",
      avatarId: "702",
    },
  },
  {
    id: 1021,
    summary: "codes by e-mail",
    permissions: allPermissions,
    balance: { EUR: money(31_200) },
    tfaType: TfaType.EMAIL,
    details: { nick: "ines_allin", firstName: "Inês", familyName: "Valadares", verified: true },
  },
  {
    id: 1022,
    summary: "codes from an authenticator app",
    permissions: allPermissions,
    balance: { EUR: money(540_000) },
    tfaType: TfaType.GOOGLE_AUTHENTICATOR,
    details: {
      nick: "TightTomas",
      firstName: "Tomas",
      familyName: "Lindqvist",
      verified: true,
      countryId: 14,
      country: "Brazil",
    },
  },
  {
    id: 1023,
    summary: "no e-mail address",
    permissions: allPermissions,
    balance: { EUR: money(7500) },
    details: {
      nick: "quiet_noor",
      firstName: "Noor",
      familyName: "Aldane",
      email: "",
      phoneNumber: "+447700900321",
    },
  },
];

export function createPlayers(whom = people): Player[] {
  return whom.map(({ details, tfaType = TfaType.UNKNOWN, ...person }): Player => {
    const isNew = !Object.values(person.balance).some(({ available }) => available);
    const currency = Object.keys(person.balance)[0]!;
    return {
      ...structuredClone(person),
      token: `token-${details.nick}-1`,
      password: "river-card-9",
      isActive: !isNew,
      pendingPhoneNumber: "",
      tfaType,
      tfaOperations: {
        login: tfaType !== TfaType.UNKNOWN,
        withdrawal: false,
        "change-email": false,
        "transfer-p2p": false,
        "change-password": false,
        "login-back-office": false,
        "login-affiliate": false,
      },
      details: {
        displayName: details.nick,
        email: `${details.nick.toLowerCase()}@example.com`,
        phoneNumber: "",
        middleName: "",
        birthDate: "0000-00-00 00:00:00",
        passportNumber: "",
        bankAccountNumber: "",
        ifscCode: "",
        accountHolderName: "",
        gender: PlayerGender.NONE,
        countryId: 0,
        country: "",
        city: "",
        state: "",
        address: "",
        zipCode: "",
        playerLevel: 2,
        preferedCurrencyId: 1,
        registerStamp: serverTime(-400),
        verified: false,
        verifyRequest: false,
        avatarId: "1",
        avatarUrl: "/api/pictures/avatar/1",
        ...details,
      },
      tickets: isNew ? [] : createTickets(currency),
      transactions: isNew
        ? []
        : [...createTransactions(person.id, currency), ...createPayouts(person.id, currency)],
      invitations: isNew ? [] : createInvitations(),
      ownAvatars: structuredClone(person.ownAvatars ?? []),
      promotions: isNew ? {} : { "1": MemberStatus.ACTIVE, "3": MemberStatus.FINISHED },
      rewards: isNew ? {} : createRewards(),
    };
  });
}

/** Somebody who has just registered, with an empty account in this currency. */
export function createNewcomer(
  id: number,
  password: string,
  currency: string,
  answers: (typeof people)[number]["details"],
): Player {
  const balance = { [currency]: money(0) };
  const details = { playerLevel: 1, registerStamp: serverTime(), ...answers };
  const [player] = createPlayers([
    { id, summary: "registered today", permissions: allPermissions, balance, details },
  ]);
  return { ...player!, password };
}

/** The operator's data tell of a past, which a player who registered today doesn't have. */
export const isNewcomer = (player?: Player) =>
  player !== undefined && player.details.registerStamp > serverTime(-1);

const createRewards = () => ({
  "101": RewardStatus.WAIT_FOR_ACCEPTANCE,
  "102": RewardStatus.IN_PROGRESS,
  "301": RewardStatus.DELIVERED,
});

/** Codes that only tickets have. */
const [ACTIVE, EXPIRED] = [65, 69];

function createTickets(currency: string) {
  const moneyType = currency === "USD" ? MoneyType.MONEY_02 : MoneyType.MONEY_01;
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
function createTransactions(playerId: number, currency: string): Transaction[] {
  const { DEPOSIT, WITHDRAWAL, TO_PLAYER, FROM_PLAYER } = TransactionType;
  const { RAKEBACK, PROMO_REWARD, REFERRER_FEE, REFERRAL_PAYMENTS } = TransactionType;
  const [buyIn, prize] = [66, 80]; // kinds without a name in the table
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
  const states: Record<number, number> = {
    0: PendedState.PENDING,
    10: PendedState.DECLINED,
    21: PendedState.ERROR,
  };
  return Array.from({ length: 48 }, (_, index) => {
    const [type, value, paramNotes, paramPlayerId = 0] = week[index % week.length]!;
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
      nickname: people.find(({ id }) => id === paramPlayerId)?.details.nick ?? "",
    };
  });
}

/** What invited friends have brought in during the last days. */
function createPayouts(playerId: number, ownCurrency: string): Transaction[] {
  const { REFERRER_FEE, REFERRAL_PAYMENTS, REFERRAL_PROMO_REWARD } = TransactionType;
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

function createInvitations(): Invitation[] {
  const names = ["Anna Weiss", "Tom Arkwright", "Sofia Neri", "Jakub Dolan", "Rui Sampaio", "Ines Falk"];
  return Array.from({ length: 26 }, (_, index) => {
    const name = names[index % names.length]!;
    const status = index % 3;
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
