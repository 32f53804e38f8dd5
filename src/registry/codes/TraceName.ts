// What is traced as a whole
export const APP_LOADING = "app-loading";
/**
 * Names of several words are joined by hyphens in this group and by underscores in the group of
 * operations below.
 */
export const WEB_API_REQUEST = "web-api-request";
export const WS_CONNECTION = "ws-connection";
/**
 * Differs from the operation RECONNECT below: this is "ws-connection-reconnect", that one plain
 * "reconnect".
 */
export const WS_CONNECTION_RECONNECT = "ws-connection-reconnect";
export const WEB3_DEPOSIT = "web3-deposit";
export const WEB3_CASHOUT = "web3-cashout";

// The operations within
export const CREATE_CONNECTION = "create_connection";
export const DISCONNECT = "disconnect";
export const RECONNECT = "reconnect";
export const CONNECTION_CLOSED = "connection_closed";
export const CONNECTION_ERROR = "connection_error";
export const CHECK_CONNECTION = "check_connection";
export const FETCH = "fetch";
export const INIT_WEB3_API = "init_web3_api";
export const EXECUTE_WEB3_METHOD = "execute_web3_method";
export const CANCEL_TRANSACTION = "cancel_transaction";
export const ASSIGN_TRANSACTION = "assign_transaction";
