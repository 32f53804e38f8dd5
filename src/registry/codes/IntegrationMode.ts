/**
 * Names the integration modes; one seamless value begins the other, so compare whole texts.
 */
export const DEFAULT = "";
export const SEAMLESS_WALLET = "seamless-wallet";
export const SEAMLESS_WALLET_CLIENT_LOGIN = "seamless-wallet-client-login";
