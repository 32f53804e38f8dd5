import * as ParamType from "#registry/ParamType";
import { WidgetCommonFilterHelper } from "./helpers/WidgetCommonFilterHelper";
import { WidgetCommonHelper } from "./helpers/WidgetCommonHelper";

/** One of each in the scope of all widgets. */
export const services: [key: string, Service: new (scope: string) => object][] = [
  [ParamType.widgetCommonHelper, WidgetCommonHelper],
  [ParamType.widgetCommonFilterHelper, WidgetCommonFilterHelper],
];
