import type { BaseInitializer } from "#framework/BaseInitializer";
import * as CommandType from "#registry/CommandType";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import {
  WidgetUpdateCountriesCmd,
  WidgetUpdateExchangeRatesCmd,
  WidgetUpdateUserPermissionsCmd,
} from "./commands";
import { PokerWidgetClientController } from "./PokerWidgetClientController";
import { PokerWidgetClientModel } from "./PokerWidgetClientModel";
import { PokerWidgetCommonModel } from "./PokerWidgetCommonModel";
import { PokerWidgetCurrenciesController } from "./PokerWidgetCurrenciesController";
import { PokerWidgetCurrenciesModel } from "./PokerWidgetCurrenciesModel";

/** What all widgets know of the player, the operator's countries and the currencies. */
export function registerClientState(initializer: BaseInitializer, scope: string): void {
  initializer.registerScopeCommand(scope, CommandType.WIDGET_UPDATE_COUNTRIES_CMD, WidgetUpdateCountriesCmd);
  initializer.registerScopeCommand(
    scope,
    CommandType.WIDGET_UPDATE_USER_PERMISSIONS_CMD,
    WidgetUpdateUserPermissionsCmd,
  );
  initializer.registerScopeCommand(
    scope,
    CommandType.WIDGET_UPDATE_EXCHANGE_RATES_CMD,
    WidgetUpdateExchangeRatesCmd,
  );
  initializer.registerScopeModel(scope, ModelType.POKER_WIDGET_CLIENT_MODEL, PokerWidgetClientModel);
  initializer.registerScopeModel(scope, ModelType.POKER_WIDGET_COMMON_MODEL, PokerWidgetCommonModel);
  initializer.registerScopeModel(scope, ModelType.POKER_WIDGET_CURRENCIES_MODEL, PokerWidgetCurrenciesModel);
  initializer.registerScopeController(
    scope,
    ControllerType.POKER_WIDGET_CURRENCIES_CONTROLLER,
    PokerWidgetCurrenciesController,
  );
  initializer.registerScopeController(
    scope,
    ControllerType.POKER_WIDGET_CLIENT_CONTROLLER,
    PokerWidgetClientController,
  );
}
