/*
 * Lets one flow serve both payment types: the type picks a row, and the row gives the names to use
 * for the tab, its model and its notices. Both rows have the same keys, so a new one belongs in
 * both. What the payment type calls a withdrawal is a cashout in these names.
 */
import type { Model } from "#framework/Facade";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import { CashierTab } from "../../vocabulary";

/** What PaymentIQ's flow reads of a payment tab's model. */
export interface PaymentScreen extends Model {
  getBillCurrency(): string | null;
  getCurrentCurrency(): string | null;
  /**
   * The type is left unknown, so a caller has to check it before use.
   */
  getValue(methodId: string, key: string): unknown;
}

/** The names of each payment type's tab. */
export const tabs = {
  deposit: {
    tab: CashierTab.DEPOSIT,
    screenModel: ModelType.POKER_WIDGET_CASHIER_DEPOSIT_SCREEN_MODEL,
    methods: "depositMethodsEx",
    changeValue: NotificationType.PW_CASHIER_DEPOSIT_FIELD_VALUE_CHANGE,
    failed: NotificationType.PW_CASHIER_DEPOSIT_FAILED,
    confirmationKey: "pw-cashier-bambora-deposit-confirmation",
  },
  withdrawal: {
    tab: CashierTab.CASHOUT,
    screenModel: ModelType.POKER_WIDGET_CASHIER_CASHOUT_SCREEN_MODEL,
    methods: "cashoutMethodsEx",
    changeValue: NotificationType.PW_CASHIER_CASHOUT_FIELD_VALUE_CHANGE,
    failed: NotificationType.PW_CASHIER_CASHOUT_FAILED,
    confirmationKey: "pw-cashier-bambora-cashout-confirmation",
  },
} as const;
