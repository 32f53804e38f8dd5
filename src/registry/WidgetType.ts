import * as types from "./widgetTypes";

export * from "./widgetTypes";

/** Their modules belong to the page's start-up; the other widgets come and go with their entries. */
const permanentWidgets = [
  types.FORGOT_PASSWORD,
  types.CASHIER,
  types.CHANGE_PHONE,
  types.USER_VERIFICATION,
  types.USER_ACTIVATION,
  types.CASINO_GAME_LIST,
  types.CHANGE_ADDRESS,
  types.CHANGE_DISPLAY_NAME,
  types.CHANGE_AVATAR,
  types.TFA_SETTINGS,
  types.SPIN_TOP_WINNERS,
  types.TFA_OPERATIONS,
];

export const has = (type: string) => Object.values<string>(types).includes(type);
export const isPermanentWidget = (type: string) => permanentWidgets.includes(type);
