/*
 * Answers for currencies, exchange, transfers between players, play money and the history of
 * transactions. Balances and transactions live on the player, with amounts in whole minor units.
 * Exchange and transfer follow one order: requireAmount checks the sum against the balance, then
 * book changes a balance and adds an entry to the history, once for each side. A refusal has to
 * come before the first booking, since nothing here takes a booking back. Cancelling is a step of
 * its own, for pending entries.
 */
import * as DigitGroupingType from "#registry/codes/DigitGroupingType";
import * as TransactionType from "#registry/codes/MoneyTransactionType";
import * as MoneyType from "#registry/codes/MoneyType";
import * as PendedState from "#registry/codes/TransactionPendedState";
import type { Id } from "#services/helper/serverValues";
import type { Call, Routes } from "../call";
import { serverTime } from "../dates";
import { refuse, refuseField, resource, result } from "../documents";
import { listPage } from "../listing";
import type { Transaction } from "../pastOfPlayers";
import type { Player } from "../players";
import { isGuarded, requireCode } from "./tfa";

declare module "../operator" {
  interface OperatorChoices {
    /** Percent. */
    transferFee?: number;
    /** Every player's transfers need a two-factor code. */
    transfersNeedCode?: boolean;
  }
}

/**
 * Fills in what the currencies have in common; the extras go last and replace these defaults.
 */
const currency = (
  id: Id,
  moneyType: number,
  isoCode: string,
  fullName: string,
  format: string,
  more = {},
) => ({
  id,
  moneyType,
  isoCode,
  name: isoCode,
  fullName,
  format,
  alias: isoCode.toLowerCase(),
  decimalSeparator: ".",
  digitGroupSeparator: ",",
  digitGroupingType: DigitGroupingType.GROUP_BY_THREE,
  precision: 2,
  precisionForShow: 2,
  roundingType: 0,
  type: 1,
  active: true,
  allowDeposit: true,
  allowPointToPoint: true,
  useForCasino: true,
  useAsDefault: false,
  onlyForExchange: false,
  allowAsPreferred: true,
  ...more,
});

const notForPayments = { allowDeposit: false, allowPointToPoint: false, allowAsPreferred: false };

/**
 * Some ids are numbers and some are texts. An amount is read by its currency's precision: 1000
 * means 10.00 in EUR, but 1.000 in KWD.
 */
export const currencies = [
  currency(1, MoneyType.MONEY_01, "EUR", "Euro", "€%1", { useAsDefault: true }),
  currency(2, MoneyType.MONEY_02, "USD", "US dollar", "$%1"),
  currency("GBP", MoneyType.MONEY_03, "GBP", "Pound sterling", "£%1", { useForCasino: false }),
  currency("PLAY", MoneyType.MONEY_17, "PLAY", "Play money", "%1", {
    ...notForPayments,
    type: 3,
    precisionForShow: 0,
  }),
  currency("CGP", MoneyType.MONEY_04, "CGP", "Player points", "%1 pts", {
    ...notForPayments,
    useForCasino: false,
    precision: 0,
    precisionForShow: 0,
  }),
  currency(6, MoneyType.MONEY_05, "KWD", "Kuwaiti dinar", "KD %1", { precision: 3 }),
];

/**
 * Compares strictly, so the player's details must hold the id in the table's own type, 1 and not
 * "1". An id that isn't in the table makes this throw.
 */
export const preferredCurrency = ({ details }: Player) =>
  currencies.find(({ id }) => id === details.preferedCurrencyId)!.isoCode;

/**
 * Rates travel as whole numbers with this many decimals, so 1.09 is sent as 10900.
 */
const PRECISION = 4;
const euroRates: Record<string, number> = { EUR: 1, USD: 1.09, GBP: 0.85 };

/** Once a stale rate has been refused, there are better ones. */
const getExchangeRates = ({ operator }: Call) =>
  Object.keys(euroRates).flatMap((from) =>
    Object.keys(euroRates)
      .filter((to) => to !== from)
      .map((to) => {
        // Both rates are per euro, so their quotient leads from one currency to the other: USD to
        // GBP is 0.85 / 1.09, sent as 7798. Only an explicit false adds two percent, which lifts
        // EUR to USD from 10900 to 11118; true and unset leave the rate as it is.
        const rate =
          (euroRates[to]! / euroRates[from]!) * (operator.choices.ratesGoStale === false ? 1.02 : 1);
        return {
          currencyFrom: from,
          currencyTo: to,
          exchangeRate: Math.round(rate * 10 ** PRECISION),
          precision: PRECISION,
        };
      }),
  );

/** Changes the balance and writes the movement into the history. */
export function book(
  call: Call,
  player: Player,
  currency: string,
  value: number,
  type: number,
  more: Partial<Transaction> = {},
) {
  // The first movement in a currency opens its balance, so a player can receive one that they
  // haven't held before.
  player.balance[currency] ??= { available: 0, inPlay: 0, bonus: 0 };
  // The value carries its sign: negative takes money away. Nothing is checked here, so a caller
  // has to run requireAmount first.
  player.balance[currency].available += value;
  // The extras go last, so a caller can book an entry as pending. The balance has changed all the
  // same, and cancel builds on that.
  const transaction: Transaction = {
    id: call.operator.nextId(),
    stamp: serverTime(),
    type,
    pended: PendedState.ACCEPTED,
    value,
    currency,
    paramNotes: "",
    playerId: player.id,
    paramPlayerId: 0,
    nickname: "",
    ...more,
  };
  // Newest first.
  player.transactions.unshift(transaction);
  return transaction;
}

/**
 * Expects minor units as text: "1250" passes, while "12.5", "0" and negative amounts are refused.
 * A currency without a balance counts as 0. The field tells which input the refusal belongs to.
 */
export function requireAmount({ player }: Call, amount: string, currency: string, field = "amount") {
  const value = Number(amount);
  if (!Number.isInteger(value) || value <= 0) refuseField(field, "Please enter an amount.");
  if (value > (player.balance[currency]?.available ?? 0))
    refuseField(field, "There is not enough money on the account.");
  return value;
}

function cancel(call: Call, id: string) {
  const transaction = call.player.transactions.find((candidate) => String(candidate.id) === id);
  // Searches the caller's own history only. The test for the pending state also keeps a second
  // cancel from moving the money again.
  if (!transaction || transaction.pended !== PendedState.PENDING)
    refuse("This transaction can't be cancelled any more.");
  transaction.pended = PendedState.DECLINED;
  // Undoes what book added: a pending withdrawal of -5000 gives 5000 back.
  call.player.balance[transaction.currency]!.available -= transaction.value;
  return resource("money-transaction", transaction.id, transaction);
}

export const moneyRoutes: Routes = {
  "GET v2/money/currencies": () => ({
    data: currencies.map(({ id, ...entry }) => resource("currency", id, entry)),
  }),

  "GET v2/money/exchange/rates": (call) => ({
    data: getExchangeRates(call).map((rate, index) =>
      resource("exchange-rate", index + 1, { ...rate, createDate: serverTime() }),
    ),
  }),

  "POST v2/money/exchange": (call) => {
    const [from, to] = [call.text("currencyFrom"), call.text("currencyTo")];
    // Has to come before the rates are read. The player accepted 10900 for EUR to USD, the switch
    // makes it 11118, and the exchange is refused once; a new try with the new rate goes through.
    if (call.operator.choices.ratesGoStale) call.operator.choices.ratesGoStale = false;
    const rate = getExchangeRates(call).find(
      ({ currencyFrom, currencyTo }) => currencyFrom === from && currencyTo === to,
    );
    // There is no rate from a currency to itself, nor for those outside euroRates, such as KWD.
    if (!rate) refuseField("currencyTo", "These currencies can't be exchanged.");
    if (Number(call.text("acceptExchangeRate")) !== rate.exchangeRate) {
      refuseField("acceptExchangeRate", "The exchange rate has changed.");
    }
    const amount = requireAmount(call, call.text("exchangeAmount"), from, "exchangeAmount");
    // Needs no step between minor units, as the currencies with a rate all have two decimals: 1000
    // at 10900 gives 1090.
    const received = Math.round((amount * rate.exchangeRate) / 10 ** rate.precision);
    book(call, call.player, from, -amount, TransactionType.CONVERT_OUT, { paramNotes: `To ${to}` });
    book(call, call.player, to, received, TransactionType.CONVERT_IN, { paramNotes: `From ${from}` });
    return result({
      success: true,
      currencyFrom: from,
      currencyTo: to,
      amountFrom: amount,
      amountTo: received,
    });
  },

  "GET v2/money/transfer": ({ operator, player }) => {
    // Play money and player points aren't offered for transfers.
    const codes = Object.keys(player.balance).filter((isoCode) => !["PLAY", "CGP"].includes(isoCode));
    const each = (amount: number) => Object.fromEntries(codes.map((isoCode) => [isoCode, amount]));
    // USD stands after the spread, so its remaining limit is 0 whatever the other currencies get.
    return {
      data: [
        resource("transfer-info", 1, {
          currencies: codes,
          minAmount: each(100),
          maxAmount: each(50_000),
          remainingLimit: { ...each(80_000), USD: 0 },
          fee: operator.choices.transferFee ?? 0,
        }),
      ],
      included: codes.map((isoCode, index) =>
        resource("transfer-auto-limits", index + 1, {
          currency: isoCode,
          type: 0,
          limit: 50_000,
          daily: 100_000,
          // In other currencies the operator limits a day alone.
          weekly: isoCode === "EUR" ? 300_000 : 0,
          monthly: isoCode === "EUR" ? 1_000_000 : 0,
        }),
      ),
    };
  },

  "POST v2/money/transfer": (call) => {
    const { operator, player } = call;
    const receiver = operator.findPlayer(call.text("nick"));
    // Sending to oneself gets the same answer as an unknown nick.
    if (!receiver || receiver === player) refuseField("nick", "There is no such player.");
    const currency = call.text("currency");
    const amount = requireAmount(call, call.text("amount"), currency);
    // The last check before the two bookings: a bad amount is reported before any code is asked
    // for, and a refusal here leaves both balances untouched.
    if (isGuarded(player, "transfer-p2p") || operator.choices.transfersNeedCode) requireCode(call);
    const paramNotes = call.text("notes");
    book(call, player, currency, -amount, TransactionType.FROM_PLAYER, {
      paramPlayerId: receiver.id,
      paramNotes,
    });
    // Mirrors the sender's entry: each side names the other in paramPlayerId, and the receiver
    // gets the full amount.
    book(call, receiver, currency, amount, TransactionType.TO_PLAYER, {
      paramPlayerId: player.id,
      paramNotes,
    });
    return result();
  },

  "POST v2/money/add/play": ({ player }) => {
    if ((player.balance.PLAY?.available ?? 0) >= 500_000) refuse("You still have enough play money.");
    // Sets the balance instead of adding to it, and goes past book, so the history shows no entry.
    player.balance.PLAY = { available: 1_000_000, inPlay: 0, bonus: 0 };
    return result();
  },

  "GET v2/money/transactions": (call) => {
    const { operator, player, query } = call;
    const moneyTypes = new Map(currencies.map(({ isoCode, moneyType }) => [isoCode, moneyType]));
    const transactions = player.transactions.map((entry) => ({
      ...entry,
      moneyType: moneyTypes.get(entry.currency),
    }));
    const { items, meta } = listPage(transactions, query, { "money-type": "currency" });
    // Collects both sides of the entries on this page only. An entry without a second player has 0
    // there.
    const ids = new Set(items.flatMap(({ playerId, paramPlayerId }) => [playerId, paramPlayerId]));
    const playerResources = operator.players
      .filter(({ id }) => ids.has(id))
      .map(({ id, details }) => resource("player", id, { id, nick: details.nick }));
    // Each entry refers to its players in any case; their nicks come along under included only
    // when the caller asks for them.
    return {
      data: items.map((entry) =>
        resource("money-transaction", entry.id, entry, {
          player: playerResources.filter(({ id }) =>
            [entry.playerId, entry.paramPlayerId].includes(Number(id)),
          ),
        }),
      ),
      included: call.includes("player") ? playerResources : [],
      meta,
    };
  },

  "POST v2/money/transactions/:id/cancel": (call, id) => {
    const transaction = cancel(call, id);
    return { data: resource("result", id, { success: true }), included: [transaction] };
  },
};
