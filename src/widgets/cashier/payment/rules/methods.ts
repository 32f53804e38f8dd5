import * as LimitExceededType from "#registry/codes/LimitExceededType";
import { toPlainAmount } from "../../data/typedAmounts";
import { PaymentMethodKey } from "../../vocabulary";
import type { Method } from "../records";

const blockingLimits: number[] = [
  LimitExceededType.NOT_VERIFIED,
  LimitExceededType.WITHDRAWAL_RESTRICTED,
  LimitExceededType.LIMIT_MIN_BETS_TOTAL,
];

export const isPaymentIq = (method?: { originalId: string }) =>
  method?.originalId === PaymentMethodKey.BAMBORA;

/** The methods of the list that are offered in the player's country. */
export function getAllowedMethods(
  list: string[] | null,
  methods: Record<string, Method | undefined>,
  countryCode: string | null,
): Method[] {
  const isPlayers = (code: string) => String(code).toLowerCase() === countryCode?.toLowerCase();
  return (list ?? [])
    .flatMap((id) => methods[id] ?? [])
    .filter(({ allowedCountries }) => !allowedCountries?.length || allowedCountries.some(isPlayers));
}

/** By currency: the limit that forbids the method, or leaves less than its minimum. */
export function getLimitErrors(method: Method | undefined): Record<string, number> {
  const blocking = Object.entries(method?.limits ?? {}).filter(
    ([code, { type, limit }]) =>
      type &&
      (blockingLimits.includes(type) || limit < (method?.minAmount?.[code] ?? Number.NEGATIVE_INFINITY)),
  );
  return Object.fromEntries(blocking.map(([code, { type }]) => [code, type]));
}

/** The amount stays as typed, but for its maximum. */
export const limitValue = (typed: string, maximum: number) =>
  Number.parseFloat(toPlainAmount(typed)) > maximum ? String(maximum) : typed;
