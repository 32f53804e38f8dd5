import { hasLocale, isDirectionRtl } from "#registry/codes/LocaleType";
import * as MoneyType from "#registry/codes/MoneyType";
import * as ParamType from "#registry/ParamType";
import { has, isPermanentWidget } from "#registry/WidgetType";
import { CoreHelper } from "#services/helper/CoreHelper";
import { CountriesHelper } from "#services/helper/CountriesHelper";
import { FormHelper } from "#services/helper/FormHelper";
import { ParamParser } from "#services/ParamParser";
import { CacheHelper } from "#services/storage/CacheHelper";
import { CacheStorage } from "#services/storage/CacheStorage";
import { Cookie } from "#services/storage/Cookie";
import { StorageHelper } from "#services/storage/StorageHelper";
import { Store } from "#services/storage/Store";
import { Watcher } from "#services/watching/Watcher";

/**
 * One of each, shared by all widgets. A service may read those above it when it is constructed. What the first
 * page can do without comes with the widgets that use it, see `serviceGroup`.
 */
export const services: [key: string, Service: new () => object][] = [
  [ParamType.cacheHelper, CacheHelper],
  [ParamType.cookie, Cookie],
  [ParamType.store, Store],
  [ParamType.cacheStorage, CacheStorage],
  [ParamType.storageHelper, StorageHelper],
  [ParamType.watcher, Watcher],
  [ParamType.helperModel, CoreHelper],
  [ParamType.paramParser, ParamParser],
  [ParamType.countriesHelper, CountriesHelper],
  [ParamType.formHelper, FormHelper],
];

/** What is asked of code tables by name; the codes, and all other tables, are imported where they are read. */
export const codeTables = {
  [ParamType.pokerWidgetTypeEnum]: { has, isPermanentWidget },
  [ParamType.moneyTypeEnum]: { toString: MoneyType.toString, fromString: MoneyType.fromString },
  [ParamType.localeCodeEnum]: { hasLocale, isDirectionRtl },
};
