import type { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";

/**
 * What a typed amount says beyond doubt, nothing typed being 0. Null for all else: in "1,000" or "1.234,50" nobody
 * knows the decimal sign, and a guess would move another amount than the player sees.
 */
export function readAmount(typed: string, decimals: number): number | null {
  const text = typed.trim().replace(",", ".");
  const [, fraction = ""] = text.split(".");
  return /^\d*\.?\d*$/.test(text) && fraction.length <= decimals ? Number(text) || 0 : null;
}

export function describeAmount(controller: PokerWidgetBaseController, decimals: number): string {
  const example = (1000).toFixed(Math.min(decimals, 2));
  return controller.getLocalizedText("pw-cashier-amount-unclear", { 0: example });
}
