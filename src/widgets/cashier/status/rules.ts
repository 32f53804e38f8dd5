import { convertUTCToLocalDate, type Id } from "#services/helper/serverValues";
import type { PlayerLevel } from "#web-api/lobby";
import type { Ticket } from "../data/models";
import { TicketStatus } from "../vocabulary";

/** Null stands for an empty slot. More tickets than slots are all listed. */
export function fillSlots(tickets: Ticket[], slots: number): (Ticket | null)[] {
  return Array.from({ length: Math.max(tickets.length, slots) }, (_, index) => tickets[index] ?? null);
}

export function canRedeem({ isConvertible, status, expirationDate }: Ticket, now = Date.now()): boolean {
  const isValid = !expirationDate || convertUTCToLocalDate(expirationDate).getTime() > now;
  return isConvertible && status === TicketStatus.ACTIVE && isValid;
}

/** The record that was found last may be that of a former level. */
export function findLevel(level: Id | PlayerLevel | null, lastFound: PlayerLevel | null): PlayerLevel | null {
  if (typeof level === "object") return level;
  return lastFound?.id === level ? lastFound : null;
}

/** How far the player is on the way to the next level. */
export function getProgress(points: number, amountTo: number): { percent: number; pointsLeft: number } {
  const percent = amountTo > 0 ? Math.min(Math.max((100 * points) / amountTo, 0), 100) : 100;
  return { percent, pointsLeft: Math.max(amountTo - points, 0) };
}
