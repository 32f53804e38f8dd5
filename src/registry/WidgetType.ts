import * as types from "./widgetTypes";

export * from "./widgetTypes";

/** They live as long as the page, without an entry of their own: their modules belong to its start-up. */
export const widgetsWithoutEntry: string[] = [
  types.REGISTRATION,
  types.USER_ACTIVATION,
  types.LOGIN,
  types.CHANGE_ADDRESS,
  types.CHANGE_AVATAR,
  types.TFA_SETTINGS,
  types.SPIN_TOP_WINNERS,
  types.TFA_OPERATIONS,
  types.CASHIER,
  types.FORGOT_PASSWORD,
  types.CHANGE_DISPLAY_NAME,
  types.CASINO_GAME_LIST,
  types.CHANGE_PHONE,
  types.USER_VERIFICATION,
];

/** Older types, which stay blank. */
const withoutModule: string[] = [types.REGISTRATION, types.LOGIN];

export const has = (type: string) => Object.values<string>(types).includes(type);
export const isPermanentWidget = (type: string) =>
  widgetsWithoutEntry.includes(type) && !withoutModule.includes(type);
