import * as NotificationType from "#registry/NotificationType";

const from = {
  name: "from",
  other: "to",
  // Its fields in the model
  moneyType: "fromMoneyType",
  value: "valueFrom",
  text: "valueFromString",
  // Its notices
  changeText: NotificationType.PW_CASHIER_EXCHANGE_CHANGE_VALUE_FROM_STRING,
  changeMoneyType: NotificationType.PW_CASHIER_EXCHANGE_CHANGE_FROM_MONEY_TYPE,
  toggleMoneyType: NotificationType.PW_CASHIER_EXCHANGE_TOGGLE_FROM_MONEY_TYPE,
  updateOther: NotificationType.PW_CASHIER_EXCHANGE_UPDATE_VALUES_BY_FROM,
  /** The currency helper's way from this side's amount to the other's. */
  convert: "getCashUseConversionByFromAmount",
} as const;

const to = {
  name: "to",
  other: "from",
  moneyType: "toMoneyType",
  value: "valueTo",
  text: "valueToString",
  changeText: NotificationType.PW_CASHIER_EXCHANGE_CHANGE_VALUE_TO_STRING,
  changeMoneyType: NotificationType.PW_CASHIER_EXCHANGE_CHANGE_TO_MONEY_TYPE,
  toggleMoneyType: NotificationType.PW_CASHIER_EXCHANGE_TOGGLE_TO_MONEY_TYPE,
  updateOther: NotificationType.PW_CASHIER_EXCHANGE_UPDATE_VALUES_BY_TO,
  convert: "getCashUseConversionByToAmount",
} as const;

/** What the player gives and what they get work alike; these are the names in which they differ. */
export const sides = { from, to };

export type Side = typeof from | typeof to;
