import type { Twin } from "../../twins";
import type { PaymentScreen } from "../models";
import type { Method } from "../records";
import { isPaymentIq } from "./methods";

type Lists = Pick<PaymentScreen, "paymentCurrencies" | "paymentBillCurrencies" | "useBillCurrencySelector">;
type Choice = Pick<PaymentScreen, "currentCurrency" | "billCurrency">;
export type CurrencySide = keyof Choice;

const noChoice: Choice = { currentCurrency: null, billCurrency: null };

/** Whether a payment can go between the account's currency and the provider's, in the tab's direction. */
export type CanPay = (current: string, bill: string) => boolean;

/** In the order of the operator's currencies. Where the provider names currencies, only those with a partner stay. */
export function computePaymentCurrencies(
  method: Method | undefined,
  operatorCurrencies: string[],
  playerCurrencies: string[],
  canPay: CanPay,
  hasRates: boolean,
): Lists {
  const own = operatorCurrencies.filter(
    (code) => playerCurrencies.includes(code) && method?.moneyTypes?.includes(code),
  );
  const { multiOptions, value } = method?.parameters?.billCurrency ?? {};
  // A currency's code is its option's key or text.
  const options = Object.entries(multiOptions ?? {}).flat();
  // Where the only currency has no rate, the provider converts: not where all rates are lost, nor at PaymentIQ, which
  // must be told the converted amount.
  const needsRate = !hasRates || isPaymentIq(method);
  const isOnly = (bill: string) => bill === value && (needsRate || own.some((code) => canPay(code, bill)));
  const isOffered = (bill: string) => (options.length ? options.includes(bill) : isOnly(bill));
  const bills = operatorCurrencies.filter((code) => playerCurrencies.length && isOffered(code));
  return {
    paymentCurrencies: bills.length ? own.filter((code) => bills.some((bill) => canPay(code, bill))) : own,
    paymentBillCurrencies: bills.filter((bill) => own.some((code) => canPay(code, bill))),
    useBillCurrencySelector: bills.some((bill) => own.some((code) => code !== bill && canPay(code, bill))),
  };
}

/** The choice of currencies on one tab. Each operation gives a new choice. */
export class CurrencyChoice {
  constructor(
    private readonly source: Twin["source"],
    private readonly lists: Lists,
    private readonly canPay: CanPay,
  ) {}

  /** A new source drops a target that it can't reach; a single way to bill is taken. */
  choose(choice: Choice, side: CurrencySide, code: string | null): Choice {
    const next = { ...choice, [side]: code };
    const target = otherSide(this.source);
    if (side === this.source && !this.partnersOf(next, side).includes(next[target] ?? ""))
      next[target] = null;
    const bills = this.partnersOf(next, "currentCurrency");
    if (side === "currentCurrency" && bills.length === 1) next.billCurrency = bills[0]!;
    return next;
  }

  /** For new lists: what isn't offered any more goes, and a side with nothing to choose from is chosen. */
  fit(choice: Choice = noChoice): Choice {
    const sides = [this.source, otherSide(this.source)];
    const isOffered = sides.every((side) => this.offered(side).includes(choice[side] ?? ""));
    return sides.reduce(
      (made, side) =>
        this.offered(side).length === 1 ? this.choose(made, side, this.offered(side)[0]!) : made,
      isOffered ? choice : noChoice,
    );
  }

  /** What each side may be, given the other. */
  reachable(choice: Choice): Pick<PaymentScreen, "fromCurrencies" | "toCurrencies"> {
    return {
      fromCurrencies: this.partnersOf(choice, otherSide(this.source)),
      toCurrencies: this.partnersOf(choice, this.source),
    };
  }

  private offered(side: CurrencySide): string[] {
    return side === "billCurrency" ? this.lists.paymentBillCurrencies : this.lists.paymentCurrencies;
  }

  private partnersOf(choice: Choice, side: CurrencySide): string[] {
    const code = choice[side];
    if (!code) return [];
    return this.offered(otherSide(side)).filter((other) =>
      side === "billCurrency" ? this.canPay(other, code) : this.canPay(code, other),
    );
  }
}

export const otherSide = (side: CurrencySide): CurrencySide =>
  side === "billCurrency" ? "currentCurrency" : "billCurrency";
