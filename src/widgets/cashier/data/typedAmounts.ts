import type { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";

/** As servers read it. */
export const toPlainAmount = (typed: string) => typed.trim().replace(",", ".");

/**
 * What a typed amount says beyond doubt, nothing typed being 0. Null for all else: in "1,000" or "1.234,50" nobody
 * knows the decimal sign, and a guess would move another amount than the player sees.
 */
export function readAmount(typed: string, decimals: number): number | null {
  const text = toPlainAmount(typed);
  const [, fraction = ""] = text.split(".");
  const mayBeThousands = /^[1-9]\d{0,2},\d{3}$/.test(typed.trim());
  const isClear = /^\d*\.?\d*$/.test(text) && fraction.length <= decimals && !mayBeThousands;
  return isClear ? Number(text) || 0 : null;
}

export function describeAmount(controller: PokerWidgetBaseController, decimals: number): string {
  const example = (1000).toFixed(Math.min(decimals, 2));
  return controller.getLocalizedText("pw-cashier-amount-unclear", { 0: example });
}
