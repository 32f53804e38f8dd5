// Statuses that the page itself gives to a failure.
export const UNKNOWN = "unknown";
export const NETWORK_ERROR = "network-error";
/** The operation runs on at the server; its state is to be asked at the failure's source. */
export const PROCESS_NOT_FINISHED = "process-not-finished";

// Statuses in the errors of the operator's web API.
export const UNAUTHORIZED = 401;
export const NOT_FOUND = 404;
/** The player got a new token while the call with the old one was under way. */
export const AUTH_TOKEN_CHANGED = 498;
