/*
 * Hands parameters on to the facade and expands the integration mode on the way. An ordinary name
 * passes through unchanged. The integration mode itself is not stored: its value picks a table,
 * and the entries of that table are registered in its place. Defaults take the same path, so a
 * mode given as a default is expanded too.
 */
import type { ParamRegistrar } from "#framework/BaseInitializer";
import { Facade } from "#framework/Facade";
import { ParamPriority, type RegistrationOptions } from "#framework/ParamsManager";
import * as IntegrationMode from "#registry/codes/IntegrationMode";
import * as ParamType from "#registry/ParamType";

/** The way of all parameters into the hub. An integration mode is no parameter of its own: it sets others. */
export class RegisterParamUtil implements ParamRegistrar {
  registerParam(name: string, value: unknown, priority?: number, options?: RegistrationOptions): void {
    const facade = Facade.instance;
    if (name !== ParamType.integrationMode) {
      facade.registerParam(name, value, priority, options);
      return;
    }
    // These two hold in each accepted mode, the default one included. They ignore the caller's
    // priority: a later useServiceWorkers of true with priority 20 still reads as false.
    facade.registerParam(ParamType.useServiceWorkers, false, ParamPriority.FORCED);
    facade.registerParam(ParamType.useWebAudioApi, false, ParamPriority.FORCED);
    // The settings inherit the priority and options of the mode, so a mode given with 20 beats a
    // supportCashier given with 10, even if that one arrives later.
    for (const [forced, setting] of Object.entries(getModeParams(value as string))) {
      facade.registerParam(forced, setting, priority, options);
    }
  }

  registerParamDefault(name: string, value: unknown, options?: RegistrationOptions): void {
    this.registerParam(name, value, ParamPriority.DEFAULT, options);
  }

  addAliasParam(alias: string, target: string): void {
    Facade.instance.addAliasParam(alias, target);
  }
}

function getModeParams(mode: string): Record<string, unknown> {
  switch (mode) {
    case IntegrationMode.DEFAULT:
      return {};
    case IntegrationMode.SEAMLESS_WALLET:
      // Only this mode sets allowMiniGames; with the client login it stays as others registered
      // it.
      return { ...getWalletParams(false), [ParamType.allowMiniGames]: false };
    case IntegrationMode.SEAMLESS_WALLET_CLIENT_LOGIN:
      return getWalletParams(true);
    default:
      // The match is exact, so "Seamless-wallet" with a capital letter ends here.
      throw new Error(`Unknown integration mode "${mode}"`);
  }
}

/** The money stays with the operator; so does the player's account, unless the player logs in at the client. */
const getWalletParams = (hasClientLogin: boolean) => ({
  [ParamType.defaultCurrencyPriorityInBalance]: 1500,
  [ParamType.checkClientBalanceBeforeSeat]: false,
  [ParamType.checkClientBalanceBeforeSeatForFastFold]: false,
  [ParamType.useCurrencyConversion]: false,
  [ParamType.miniProfileCurrenciesLimit]: 1,
  [ParamType.supportTransferChips]: false,
  [ParamType.supportCashier]: hasClientLogin,
  [ParamType.useClientLogin]: hasClientLogin,
  [ParamType.supportRegistration]: hasClientLogin,
  [ParamType.supportChangeEmail]: hasClientLogin,
  [ParamType.supportAccountInformation]: hasClientLogin,
  [ParamType.supportChangeAddress]: hasClientLogin,
  [ParamType.supportChangePhone]: hasClientLogin,
  [ParamType.supportUserVerification]: hasClientLogin,
  [ParamType.supportAccountSecurity]: hasClientLogin,
  [ParamType.supportChangePassword]: hasClientLogin,
  [ParamType.supportAccount]: hasClientLogin,
  [ParamType.hideAccountInfoIfUseAuthAuthorization]: hasClientLogin,
});
