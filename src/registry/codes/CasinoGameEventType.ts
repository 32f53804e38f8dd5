/** What a casino or sportsbook game tells the page around it. */

export const ON_ROUTE_CHANGE = "onRouteChange";
export const ON_LOGIN = "onLogin";
export const ON_REGISTER = "onRegister";
export const ON_SESSION_REFRESH = "onSessionRefresh";
export const ON_RECHARGE = "onRecharge";
export const ON_BET_SLIP_STATE_CHANGE = "onBetSlipStateChange";
