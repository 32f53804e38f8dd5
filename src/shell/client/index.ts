/*
 * Registers the state that widgets share: the services first, then the commands, models and
 * controllers of one scope. The parts are classes keyed by registry types, and the same types are
 * what the commands use to find their models and controllers at run time. A command such as the
 * one for countries therefore depends on the client model and the client controller being
 * registered in the scope it looks in.
 */
import type { BaseInitializer } from "#framework/BaseInitializer";
import * as CommandType from "#registry/CommandType";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import { registerServices } from "#services/registerServices";
import { affiliates } from "#web-api/affiliates";
import { countries } from "#web-api/countries";
import { lobby } from "#web-api/lobby";
import { money } from "#web-api/money";
import { users } from "#web-api/users";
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

/**
 * These are classes, not instances, so this one table can serve for more than one scope. A key
 * must match the type under which other code asks for the part, because the lookup goes by type
 * and not by class.
 */
const parts = {
  commands: {
    [CommandType.WIDGET_UPDATE_COUNTRIES_CMD]: WidgetUpdateCountriesCmd,
    [CommandType.WIDGET_UPDATE_USER_PERMISSIONS_CMD]: WidgetUpdateUserPermissionsCmd,
    [CommandType.WIDGET_UPDATE_EXCHANGE_RATES_CMD]: WidgetUpdateExchangeRatesCmd,
  },
  models: {
    [ModelType.POKER_WIDGET_CLIENT_MODEL]: PokerWidgetClientModel,
    [ModelType.POKER_WIDGET_COMMON_MODEL]: PokerWidgetCommonModel,
    [ModelType.POKER_WIDGET_CURRENCIES_MODEL]: PokerWidgetCurrenciesModel,
  },
  controllers: {
    [ControllerType.POKER_WIDGET_CURRENCIES_CONTROLLER]: PokerWidgetCurrenciesController,
    [ControllerType.POKER_WIDGET_CLIENT_CONTROLLER]: PokerWidgetClientController,
  },
};

/** What all widgets know of the player, the operator's countries and the currencies. */
export function registerClientState(initializer: BaseInitializer, scope: string): void {
  // The services go to the initializer without a scope, while the parts below are bound to the
  // given one.
  registerServices(initializer, affiliates, countries, lobby, money, users);
  initializer.registerScopeParts(scope, parts);
}
