/*
 * Answers requests for the countries, the player's permissions and the exchange rates from a scope
 * model, or has a scope controller load them. Each command pairs these two ways in a SharedLookup,
 * and `execute` only passes on whether a load is forced. The lookups and `loadedAt` are instance
 * fields, so what they hold lasts no longer than the command object. Exchange rates alone also
 * depend on age, measured from the last successful load.
 */
import { SharedLookup } from "#framework/requests/SharedLookup";
import { WidgetsScopeCmd } from "#framework/widget/WidgetsScopeCmd";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as ParamType from "#registry/ParamType";
import type { CurrencyExchangeRateInfoData } from "#services/currencies/CurrencyExchangeRateInfoData";
import type { CountryInfoData } from "#services/records";
import type { PokerWidgetClientController } from "./PokerWidgetClientController";

abstract class ClientCmd extends WidgetsScopeCmd {
  protected get clientController(): PokerWidgetClientController {
    return this.getWidgetsScopeController(ControllerType.POKER_WIDGET_CLIENT_CONTROLLER);
  }
}

/** The operator's countries, loaded once. */
export class WidgetUpdateCountriesCmd extends ClientCmd {
  private readonly countries = new SharedLookup(
    () => this.getWidgetsScopeModel(ModelType.POKER_WIDGET_CLIENT_MODEL).getCountries(),
    () => this.clientController.updateCountries(),
  );

  override execute({ forceSending = false } = {}): Promise<CountryInfoData[]> {
    return this.countries.get(forceSending);
  }
}

/** What the player is allowed to do, loaded once for each player. */
export class WidgetUpdateUserPermissionsCmd extends ClientCmd {
  private readonly permissions = new SharedLookup(
    () => this.getWidgetsScopeModel(ModelType.POKER_WIDGET_COMMON_MODEL).getPermissions(),
    () => this.clientController.updateUserPermissions(),
  );

  override execute(): Promise<number[]> {
    return this.permissions.get();
  }
}

/** The exchange rates, which are good for some seconds. */
export class WidgetUpdateExchangeRatesCmd extends WidgetsScopeCmd {
  /**
   * Zero puts the last load in 1970, so with a lifetime of 30 seconds the first check finds
   * nothing fresh.
   */
  private loadedAt = 0;

  /**
   * The first callback gives null for stale rates, while an empty list from `getRates` still
   * counts as a value.
   */
  private readonly rates = new SharedLookup(
    () => (this.isFresh() ? this.getRates() : null),
    async () => {
      await this.getWidgetsScopeController(
        ControllerType.POKER_WIDGET_CURRENCIES_CONTROLLER,
      ).updateExchangeRates();
      // Set only after the await, so a failed update leaves the former time in place and doesn't
      // make old rates look fresh.
      this.loadedAt = Date.now();
      return this.getRates();
    },
  );

  /**
   * The flag is turned round: `useCache: false` becomes a forced `get(true)`.
   */
  override execute({ useCache = true } = {}): Promise<CurrencyExchangeRateInfoData[]> {
    return this.rates.get(!useCache);
  }

  private isFresh(): boolean {
    const lifeTime = this.getWidgetsScopeParam(ParamType.exchangeRatesCacheLifeTime) ?? 0;
    // With a lifetime of 30, an age of 30000 ms is still fresh and 30001 is not.
    const age = Date.now() - this.loadedAt;
    // After the clock was set back, they come from the future.
    return age >= 0 && age <= lifeTime * 1000;
  }

  private getRates(): CurrencyExchangeRateInfoData[] {
    const model = this.getWidgetsScopeModel(ModelType.POKER_WIDGET_CURRENCIES_MODEL);
    return model.getCurrencyExchangeRates() ?? [];
  }
}
