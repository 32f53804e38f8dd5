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
    const [currency, amount] = [call.text("currency"), Number(call.text("amount"))];
    if (amount > HIGHEST_AMOUNT) refuse("Limit too high", { detail: "This limit is higher than we allow." });
    const others = operator.limits.filter(
      (limit) => limit.playerId !== player.id || limit.type !== type || limit.currency !== currency,
    );
    const period = Number(call.text("period")) || call.text("period");
    const duration = Number(call.text("duration"));
    const limit = { playerId: player.id, type, currency, amount, period, duration, dateFrom: serverTime() };
    operator.limits = [...others, { id: operator.nextId(), ...limit }];
    return result();
  },
};
