/**
 * Holds the texts that name TFA operations, with separate ones for user, back-office and affiliate
 * logins.
 */
export const USER_LOGIN = "login";
export const WITHDRAWAL = "withdrawal";
export const EMAIL_CHANGE = "change-email";
export const P2P_TRANSFER = "transfer-p2p";
export const PASSWORD_CHANGE = "change-password";
export const BACK_OFFICE_LOGIN = "login-back-office";
export const AFFILIATE_LOGIN = "login-affiliate";
