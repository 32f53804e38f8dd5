// What a form's field is for, beyond its type.
export const USER_LOGIN = "userLogin";
/**
 * The values are camel case, unlike the hyphenated texts of most neighbouring lists, and matching
 * them is case-sensitive.
 */
export const RULES_CONFIRMATION = "rulesConfirmation";
export const ACTIVATION_CODE = "activationCode";
export const NOTIFICATION_LANG = "notificationLang";
/**
 * System and info notifications are separate fields, so an answer to one says nothing about the
 * other.
 */
export const SEND_SYSTEM_NOTIFICATIONS = "sendSystemNotifications";
export const SEND_INFO_NOTIFICATIONS = "sendInfoNotifications";
export const SKIN_KEY = "skinKey";
export const QUERY_STRING_DATA = "queryStringData";
export const COOKIE_DATA = "cookieData";
export const SPLIT_INPUTS = "splitInputs";
export const ACCESS_TOKEN = "accessToken";
export const REFERRAL_CODE = "referralCode";
export const BONUS_CODE = "bonusCode";
