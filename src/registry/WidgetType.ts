import * as WidgetType from "./WidgetType";

export const CORE = "core";
export const REGISTRATION = "registration";
export const CHANGE_PHONE = "change-phone";
export const USER_ACTIVATION = "user-activation";
export const MINI_GAMES = "mini-games";
export const LOGIN = "login";
export const CHANGE_ADDRESS = "change-address";
export const CHANGE_AVATAR = "change-avatar";
export const TFA_SETTINGS = "tfa-settings";
export const SPIN_TOP_WINNERS = "spin-top-winners";
export const TFA_OPERATIONS = "tfa-operations";
export const CASINO_GAME = "casino-game";
export const FORM = "form";
export const REGISTRATION_FORM = "registration-form";
export const REFERRAL = "referral";
export const PROMO_LIST = "promo-list";
export const PROMO = "promo";
export const INTERNAL_STORE = "internal-store";
export const SUPPORT_CHAT = "support-chat";
export const FORGOT_PASSWORD = "forgot-password";
export const CHANGE_DISPLAY_NAME = "change-display-name";
export const CASINO_GAME_LIST = "casino-game-list";
export const JOINED_PROMOTIONS = "joined-promotions";
export const SPORTSBOOK_GAME_LIST = "sportsbook-game-list";
export const CHANGE_PASSWORD = "change-password";
export const RESPONSIBLE_GAMING = "responsible-gaming";
export const RESPONSIBLE_GAMING_CASH_GAMES = "responsible-gaming-cash-games";
export const RESPONSIBLE_GAMING_TOURNAMENTS = "responsible-gaming-tournaments";
export const RESPONSIBLE_GAMING_DEPOSIT = "responsible-gaming-deposit";
export const RESPONSIBLE_GAMING_DURATION = "responsible-gaming-duration";
export const RESPONSIBLE_GAMING_EXCLUDE = "responsible-gaming-exclude";
export const RESPONSIBLE_GAMING_COOLING = "responsible-gaming-cooling";
export const RESPONSIBLE_GAMING_WAGER = "responsible-gaming-wager";
export const RESPONSIBLE_GAMING_LOSS = "responsible-gaming-loss";
export const BANNER = "banner";
export const CASHIER = "cashier";
export const CASHIER_DEPOSIT_CASHOUT = "cashier-deposit-cashout";
export const CASHIER_EXCHANGE = "cashier-exchange";
export const CASHIER_HISTORY = "cashier-history";
export const CASHIER_REDEEM = "cashier-redeem";
export const CASHIER_STATUS = "cashier-status";
export const CASHIER_TRANSFER = "cashier-transfer";
export const CASHIER_TICKETS = "cashier-tickets";
export const USER_VERIFICATION = "user-verification";
export const TEMPLATE = "template";

/** Their modules belong to the page's start-up; the other widgets come and go with their entries. */
const permanentWidgets = [
  FORGOT_PASSWORD,
  CASHIER,
  CHANGE_PHONE,
  USER_VERIFICATION,
  USER_ACTIVATION,
  CASINO_GAME_LIST,
  CHANGE_ADDRESS,
  CHANGE_DISPLAY_NAME,
  CHANGE_AVATAR,
  TFA_SETTINGS,
  SPIN_TOP_WINNERS,
  TFA_OPERATIONS,
];

export const has = (type: string) => Object.values<unknown>(WidgetType).includes(type);
export const isPermanentWidget = (type: string) => permanentWidgets.includes(type);
