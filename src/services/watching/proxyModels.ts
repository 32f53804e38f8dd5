/*
 * Makes model classes that answer questions about common options, texts and currencies by passing
 * them on. A call to a proxy looks up the current widgets scope, finds the target model there and
 * returns its answer. The proxy keeps the target's name between calls but not the target, so a
 * model that is replaced is noticed at the next call.
 */
import { BaseModel, type ModelData } from "#framework/BaseModel";
import { Facade, type Model } from "#framework/Facade";
import * as ScopeUtil from "#framework/ScopeUtil";
import * as ModelType from "#registry/ModelType";
import type { CommonLookup, CurrenciesLookup, LocalizationLookup } from "../lookups";

/**
 * Leaves out what each model has anyway, so that the proxy's own events and data aren't forwarded.
 */
type OwnOperation<Target> = Exclude<keyof Target, keyof Model> & string;

/**
 * The shared services exist before the core module with its models. They address models that exist from the
 * start, which hand each call to the model of the widgets scope that stands there at that moment. Until there is
 * one, the answer is null.
 */
function proxyOf<Target extends Model, Getter extends string>(
  name: string,
  targetName: string,
  getter: Getter,
  operations: Record<OwnOperation<Target>, true>,
) {
  // The name is kept, because every amount on the page takes several calls through here.
  let scope: string | undefined;
  let fullName = "";
  const getTarget = () => {
    // The hub is asked for anew at each call, because another may have taken its place since the
    // class was made.
    const facade = Facade.instance;
    const widgetsScope = facade.getParam("pokerWidgetScopeName");
    // The name is put together again only when the scope differs from that of the previous call.
    // Both variables belong to the class, so its instances share them.
    if (widgetsScope !== scope) {
      scope = widgetsScope;
      fullName = ScopeUtil.getName(scope, targetName);
    }
    return facade.getModel(fullName) as Target | undefined;
  };

  class ProxyModel extends BaseModel {
    constructor(data: ModelData = {}) {
      super(name, { ...data });
    }
  }
  // The getter gives the target itself, and undefined rather than null when there is none.
  Object.assign(ProxyModel.prototype, { [getter]: getTarget });
  // Types are gone at run time, so the names must come from a real object. Its Record type makes
  // the compiler reject a table that lacks an operation or has an unknown one.
  for (const operation of Object.keys(operations)) {
    // The operation is called on the target, so "this" inside it is the target and not the proxy.
    // A missing target, a missing operation and an undefined result all become null, while 0, ""
    // and false come through: a time offset of 0 stays 0.
    Object.assign(ProxyModel.prototype, {
      [operation]: (...args: unknown[]) =>
        (getTarget() as Callable | undefined)?.[operation]?.(...args) ?? null,
    });
  }
  // The compiler can't see methods that are added to a prototype, so the cast declares them.
  return ProxyModel as unknown as new (
    data?: ModelData,
  ) => BaseModel & Pick<Target, OwnOperation<Target>> & Record<Getter, () => Target | undefined>;
}

type Callable = Record<string, (...args: unknown[]) => unknown>;

/**
 * The getter's name stands here both as a type and as a value, because TypeScript infers no type
 * arguments once some are given explicitly.
 */
export class PokerWidgetCommonProxyModel extends proxyOf<CommonLookup, "getPokerWidgetCommonModel">(
  ModelType.COMMON_MODEL,
  ModelType.POKER_WIDGET_COMMON_MODEL,
  "getPokerWidgetCommonModel",
  { getLobbyOptionsCache: true, getClientOption: true, getServerTimeOffset: true },
) {}

export class PokerWidgetLocalizationProxyModel extends proxyOf<
  LocalizationLookup,
  "getPokerWidgetLocalizationModel"
>(
  ModelType.LOCALIZATION_MODEL,
  ModelType.POKER_WIDGET_LOCALIZATION_MODEL,
  "getPokerWidgetLocalizationModel",
  { getLocale: true, getDefaultLocale: true, getLocalizedText: true },
) {}

/**
 * An operation added to CurrenciesLookup must be listed here as well, or this no longer compiles.
 */
export class PokerWidgetCurrenciesProxyModel extends proxyOf<
  CurrenciesLookup,
  "getPokerWidgetCurrenciesModel"
>(ModelType.CURRENCIES_MODEL, ModelType.POKER_WIDGET_CURRENCIES_MODEL, "getPokerWidgetCurrenciesModel", {
  getCurrencyForShow: true,
  getCurrencyList: true,
  getCurrencyIds: true,
  getCurrencyExchangeRates: true,
  getMainCurrency: true,
  getCurrenciesById: true,
  getMoneyTypesByCurrencyId: true,
  getIsoCodesByCurrencyId: true,
  getCurrencyIdsByMoneyType: true,
  getCurrencyIdsByIsoCode: true,
  getExchangeRateIndexesByIds: true,
  getExchangeRateIndexesByMoneyTypes: true,
  getExchangeRateIndexesByIsoCodes: true,
  getCurrencyById: true,
  getCurrencyByMoneyType: true,
  getCurrencyByIsoCode: true,
  getMoneyTypeByCurrencyId: true,
  getMoneyTypeByIsoCode: true,
  getCurrencyIdByMoneyType: true,
  getCurrencyIdByIsoCode: true,
  getIsoCodeByMoneyType: true,
  getExchangeRateKey: true,
  getExchangeRateByIds: true,
  getExchangeRateByMoneyTypes: true,
  getExchangeRateByIsoCodes: true,
  getExchangeRateByIndex: true,
}) {}
