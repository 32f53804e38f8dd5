import * as LocaleType from "#registry/codes/LocaleType";
import * as MoneyType from "#registry/codes/MoneyType";
import * as ParamType from "#registry/ParamType";
import * as WidgetType from "#registry/WidgetType";
import { CacheHelper } from "#services/CacheHelper";
import { CacheStorage } from "#services/CacheStorage";
import { Cookie } from "#services/Cookie";
import { CountriesHelper } from "#services/CountriesHelper";
import { DataFormatter } from "#services/DataFormatter";
import { DateTimeFormatter } from "#services/DateTimeFormatter";
import { FormHelper } from "#services/FormHelper";
import { HelperModel } from "#services/HelperModel";
import { ParamParser } from "#services/ParamParser";
import { StorageHelper } from "#services/StorageHelper";
import { Store } from "#services/Store";
import { Watcher } from "#services/Watcher";

/**
 * One of each, shared by all widgets. A service may read those above it when it is constructed. What the first
 * page can do without comes with the widgets that use it, see `registerServices`.
 */
export const services: [key: string, Service: new () => object][] = [
  [ParamType.cacheHelper, CacheHelper],
  [ParamType.cookie, Cookie],
  [ParamType.store, Store],
  [ParamType.cacheStorage, CacheStorage],
  [ParamType.storageHelper, StorageHelper],
  [ParamType.watcher, Watcher],
  [ParamType.helperModel, HelperModel],
  [ParamType.paramParser, ParamParser],
  [ParamType.dateTimeFormatter, DateTimeFormatter],
  [ParamType.dataFormatter, DataFormatter],
  [ParamType.countriesHelper, CountriesHelper],
  [ParamType.formHelper, FormHelper],
];

/** The code tables that are looked up by name; others are imported where they are read. */
export const codeTables = {
  [ParamType.pokerWidgetTypeEnum]: WidgetType,
  [ParamType.moneyTypeEnum]: MoneyType,
  [ParamType.localeCodeEnum]: LocaleType,
};
