import type { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import type { CurrencyInfoData } from "#services/currencies/CurrencyInfoData";
import { toPlainText } from "#services/formats/MoneyFormatter";

type Currency = CurrencyInfoData | null;

/** As servers read it. */
export const toPlainAmount = (typed: string) => typed.trim().replace(",", ".");

/** The one that players see in the currency's amounts. Other signs than these two are typed as a point. */
const getDecimalSign = (currency: Currency) => (currency?.decimalSeparator === "," ? "," : ".");

/**
 * What a typed amount says beyond doubt, nothing typed being 0. Null for all else, such as "1.234,50". Three digits
 * behind a sign are thousands unless the currency's own amounts show decimals behind it: a guess would move another
 * amount than the player sees.
 */
export function readAmount(typed: string, currency: Currency, decimals = currency?.precision ?? 0) {
  const text = toPlainAmount(typed);
  const [, fraction = ""] = text.split(".");
  const [, sign] = /^[1-9]\d{0,2}([.,])\d{3}$/.exec(typed.trim()) ?? [];
  const mayBeThousands = sign && (sign !== getDecimalSign(currency) || currency?.precisionForShow === 0);
  const isClear = /^\d*\.?\d*$/.test(text) && fraction.length <= decimals && !mayBeThousands;
  return isClear ? Number(text) || 0 : null;
}

/** For an input field: without groups of digits. */
export const writeAmount = (funds: number, currency: Currency) =>
  toPlainText(funds).replace(".", getDecimalSign(currency));

export function describeAmount(controller: PokerWidgetBaseController, currency: Currency): string {
  const example = (1000).toFixed(Math.min(currency?.precisionForShow ?? 2, 2));
  return controller.getLocalizedText("pw-cashier-amount-unclear", {
    0: example.replace(".", getDecimalSign(currency)),
  });
}
