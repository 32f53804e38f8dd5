import { pickBy } from "es-toolkit";
import * as TransactionType from "#registry/codes/TransactionType";
import type { CurrencyInfoData } from "#services/currencies/CurrencyInfoData";
import { startOfDay } from "#services/helper/days";
import type { Transaction } from "#web-api/paymentRecords";
import { NO_CHOICE } from "../settings";

type Category = string | number;

/** Only money that can be played with, paid in or sent has a history worth a filter. */
export function hasHistory(currency: CurrencyInfoData | null): boolean {
  const uses = [
    "allowTableCreation",
    "allowTournamentCreation",
    "allowDeposit",
    "allowP2P",
    "useCasino",
  ] as const;
  return uses.some((use) => currency?.[use]);
}

/** The first wish that is offered, or that asks for all; else the first offer. */
export function chooseMoneyType(offered: number[], wishes: unknown[]): number | "" | null {
  if (!offered.length) return null;
  const known = wishes.map((wish) =>
    wish === "" ? wish : offered.find((offer) => String(offer) === String(wish)),
  );
  return known.find((wish) => wish !== undefined) ?? offered[0]!;
}

/** "All" means all that the filter offers. */
export function getTransactionCodes(chosen: Category | null, offered: Category[]): number[] {
  const categories = chosen && Number(chosen) !== NO_CHOICE ? [chosen] : offered;
  return categories.flatMap(TransactionType.moneyTransactionsByTransactionType);
}

/** Null where the history has no limit. */
export function getEarliestDay(days: unknown, now = new Date()): Date | null {
  return Number.isInteger(days) && Number(days) > 0 ? startOfDay(now, -Number(days)) : null;
}

/** The answer to a cancellation may say no more than the state, of which 0 is one, so the row keeps the rest. */
export function mergeTransaction(row: Transaction, update: Transaction): Transaction {
  const players = { ...row.players, ...pickBy(update.players, Boolean) };
  return { ...row, ...pickBy(update, Boolean), pended: update.pended, players };
}
