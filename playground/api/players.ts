/*
 * Supplies the players of the playground, each with an account, personal details, permissions and
 * a past. Short entries name only what is special about a player; `createPlayers` lays them over
 * common defaults and adds tickets, transactions, invitations and rewards. Whether there is such a
 * past depends on the balance: a player with nothing available gets none and is not active.
 * `createNewcomer` sends a fresh registration through the same path, with an empty balance.
 * `isNewcomer` goes by the registration stamp instead, so the two tests can differ for the same
 * player.
 */
import * as PlayerGender from "#registry/codes/PlayerGender";
import * as MemberStatus from "#registry/codes/PromotionMemberStatus";
import * as TfaType from "#registry/codes/TfaType";
import * as Permission from "#registry/codes/UserPermissionType";
import type { Id } from "#services/helper/serverValues";
import { serverTime } from "./dates";
import {
  createInvitations,
  createPayouts,
  createRewards,
  createTickets,
  createTransactions,
  type Invitation,
  type Transaction,
} from "./pastOfPlayers";
import { pictureUrl } from "./pictures/address";

/**
 * Amounts are whole numbers in the currency's minor unit. The three parts are kept apart, and only
 * `available` decides whether `createPlayers` takes the player for a new one.
 */
export interface Balance {
  available: number;
  inPlay: number;
  bonus: number;
}

/** What the web API tells of a player. */
export interface PlayerDetails {
  /**
   * The token, the default display name and the default e-mail address are all made from the nick,
   * so two players must not share one.
   */
  nick: string;
  /** Null until the player chooses one, with some operators. */
  displayName: string | null;
  email: string;
  /**
   * With the country code and a leading plus, or empty where there is none.
   */
  phoneNumber: string;
  firstName: string;
  familyName: string;
  middleName: string;
  /**
   * A date with a time, all zeros where it is not known.
   */
  birthDate: string;
  passportNumber: string;
  bankAccountNumber: string;
  ifscCode: string;
  accountHolderName: string;
  gender: number;
  /**
   * Usually a number, but one player has the text "BR", so code that reads it must cope with both.
   * 0 means that no country is set.
   */
  countryId: Id;
  country: string;
  city: string;
  state: string;
  address: string;
  zipCode: string;
  /**
   * Also of both kinds: 1 for fresh accounts, 2 by default, and the text "captain" for one player.
   */
  playerLevel: Id;
  preferedCurrencyId: Id;
  /**
   * `isNewcomer` compares this as text with another result of `serverTime`, so both must have the
   * same format and sort in the order of time.
   */
  registerStamp: string;
  verified: boolean;
  verifyRequest: boolean;
  /**
   * Text, although the ids in `ownAvatars` are numbers: "702" here selects the own avatar 702.
   */
  avatarId: string;
  avatarUrl: string;
}

/**
 * `details` is the part with the profile; the rest is the account's state around it. Nested data
 * from `people` are cloned into it, so changing a player leaves the entries there as they were.
 */
export interface Player {
  id: number;
  token: string;
  /**
   * `createPlayers` gives everybody the same one; `createNewcomer` puts the chosen one in its
   * place.
   */
  password: string;
  /**
   * False at first for a player with nothing available in any currency.
   */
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
  /**
   * `TfaType.UNKNOWN` stands for a player without two-factor protection.
   */
  tfaType: number;
  /**
   * Keyed by the operation's name in lower case with hyphens. At first only `login` can be on, and
   * just for players who have a `tfaType`.
   */
  tfaOperations: Record<string, boolean>;
  invitations: Invitation[];
  /**
   * Pictures of the player's own, beside the presets. `deletable` may be left out; one entry sets
   * it to false.
   */
  ownAvatars: { id: number; url: string; deletable?: boolean }[];
  /** Member status by promotion id; a promotion without an entry was not joined. */
  promotions: Record<string, number>;
  /** Release state by id of the reward's member. */
  rewards: Record<string, number>;
}

/**
 * Minor units differ by currency: 125_430 in EUR is 1254.30, while 20_000 in KWD is 20.000,
 * because dinars have three decimals.
 */
const money = (available: number, inPlay = 0, bonus = 0): Balance => ({ available, inPlay, bonus });
/**
 * Several entries share this one array. `createPlayers` clones it for each player, so that taking
 * a permission from one doesn't take it from the others.
 */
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

/**
 * An entry must have a nick, names, permissions and a balance; other details fall back to the
 * defaults in `createPlayers`. The order of the currencies matters, since the first one is used
 * for the player's tickets and transactions. Stamps written here are taken when the module loads,
 * so a test that sets the clock has to do so before importing it.
 */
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
      // Some operators keep a blank for what they don't know.
      city: " ",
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
      playerLevel: "captain",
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
    summary: "no display name, address or picture; also has dinars, which have three decimals",
    permissions: allPermissions,
    balance: { EUR: money(5000), KWD: money(20_000) },
    details: {
      nick: "ana_nuts",
      displayName: null,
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
      countryId: "BR",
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

/**
 * Looks only among the fixed entries, not among players who registered later. An unknown id gives
 * an empty string.
 */
const nickOf = (playerId: number) => people.find(({ id }) => id === playerId)?.details.nick ?? "";

export function createPlayers(whom = people): Player[] {
  // `details` and `tfaType` are taken out here, so that `person` holds just what can be copied to
  // the player unchanged.
  return whom.map(({ details, tfaType = TfaType.UNKNOWN, ...person }): Player => {
    // True if no currency has anything available; money in play or a bonus doesn't count.
    // newcomer77 with 0 EUR and 0 PLAY is new, OttoFolds with 2050 EUR is not.
    const isNew = !Object.values(person.balance).some(({ available }) => available);
    // Keys keep the order in which they were written, so this is EUR for river_mira and USD for
    // lena.queen. An empty balance would give undefined, but then `isNew` is true and the branches
    // that use the currency are not taken.
    const currency = Object.keys(person.balance)[0]!;
    // The order of the spreads matters. The clone comes first, so the fields after it win. Inside
    // `details` the defaults come first and the entry's own values last, which lets an entry set
    // null or an empty string on purpose, as ana_nuts does with her display name.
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
        : [...createTransactions(person.id, currency, nickOf), ...createPayouts(person.id, currency)],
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
  // Nothing available makes `createPlayers` treat the player as new: not active, and without
  // tickets, transactions, invitations, promotions or rewards.
  const balance = { [currency]: money(0) };
  // The stamp is taken at the time of the call and replaces the much older default, which is what
  // `isNewcomer` relies on. `answers` come last, so they can override both values.
  const details = { playerLevel: 1, registerStamp: serverTime(), ...answers };
  const [player] = createPlayers([
    { id, summary: "registered today", permissions: allPermissions, balance, details },
  ]);
  // One entry went in, so one player came out. The password replaces the common default.
  return { ...player!, password };
}

/** The operator's data tell of a past, which a player who registered today doesn't have. */
export const isNewcomer = (player?: Player) =>
  player !== undefined && player.details.registerStamp > serverTime(-1);
