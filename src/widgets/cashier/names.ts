/*
 * Merges the cashier's parameters into the framework's `ParamValues`, for type checks only:
 * settings bring their own types, and the rest are declared by hand.
 */
import type * as ParamType from "#registry/ParamType";
import type { MethodPages } from "./methodPages";
import type { settings } from "./settings";

declare module "#framework/ParamsManager" {
  interface ParamValues extends Readonly<typeof settings> {
    /** The key of each tab's view. */
    [ParamType.pages]: Record<string, string>;
    [ParamType.depositMethodsPages]: MethodPages;
    [ParamType.cashoutMethodsPages]: MethodPages;
    [ParamType.maxPaymentInputValue]: number;
    [ParamType.maxTickets]: number;
    /**
     * Readers must cope with `undefined` here.
     */
    [ParamType.openCashierExchangeInIFrame]: boolean | undefined;
    [ParamType.defaultTransactionType]: string | number | undefined;
  }
}
