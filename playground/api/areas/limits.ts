/*
 * Stores and lists the limits that players set for themselves. They all lie in operator.limits,
 * with at most one for each player, type and currency, because saving replaces the earlier one.
 */
import type { Routes } from "../call";
import { serverTime } from "../dates";
import { refuse, resource, result } from "../documents";

/** The operator raises no limit above this, in minor units. */
const HIGHEST_AMOUNT = 10_000_000;

export const limitRoutes: Routes = {
  "GET users/me/limits/:type": ({ operator, player, query: { currency = "" } }, type) => ({
    data: operator.limits
      .filter((limit) => limit.playerId === player.id && limit.type === type && limit.currency === currency)
      .map((limit) => resource("limit", limit.id, limit)),
  }),

  "POST users/me/limits/:type": (call, type) => {
    const { operator, player } = call;
    const [currency, amount] = [call.text("currency"), call.text("amount")];
    if (Number(amount) > HIGHEST_AMOUNT)
      refuse("Limit too high", { detail: "This limit is higher than we allow." });
    // Keeps everything except the limit being replaced. This runs after the refusal above, so an
    // amount that is too high leaves the old limit in force.
    const others = operator.limits.filter(
      (limit) => limit.playerId !== player.id || limit.type !== type || limit.currency !== currency,
    );
    const minutes = Number(call.text("duration"));
    // A duration in minutes wins over a period: 1440 ends the limit one day from now.
    const length = minutes
      ? { dateTo: serverTime(minutes / 24 / 60) }
      : { period: Number(call.text("period")) };
    const limit = { playerId: player.id, type, currency, amount, dateFrom: serverTime(), ...length };
    operator.limits = [...others, { id: operator.nextId(), ...limit }];
    return result();
  },
};
