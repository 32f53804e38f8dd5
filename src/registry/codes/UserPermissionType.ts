/** What the operator lets a player do in the widgets; the web API lists these numbers. */

export const Unknown = 0;
export const CashierTicketsList = 112;
export const CashierExchange = 114;
export const CashierDeposit = 115;
export const CashierCashout = 116;
export const CashierTransfer = 117;
export const CashierHistory = 118;
export const CashierRedeemCodes = 119;
export const CashierTransactionCancel = 129;
export const UserVerification = 133;
export const PredefinedAvatars = 136;
export const CustomizeAvatar = 137;
export const InternalStoreBuying = 151;

/** Each type of game has a number of its own in this range. */
export const GameTypes = 200;
export const GameTypesMax = 399;

export function gameTypes(offset: number): number {
  if (GameTypes + offset > GameTypesMax) throw new Error("Out of range of GameTypes");
  return GameTypes + offset;
}
