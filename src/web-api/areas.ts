import type { BaseInitializer } from "#framework/BaseInitializer";
import type { ParamValues } from "#framework/ParamsManager";
import * as ScopeUtil from "#framework/ScopeUtil";

/** The classes of one area of the web API, under the names by which the widgets look for their instances. */
export type WebArea = { [Name in keyof ParamValues]?: new (scope: string) => ParamValues[Name] };

/**
 * Gives all widgets one instance of each class, in their common scope and without a scope. The shell brings the
 * areas that it reads itself. Every other one comes with the widgets that use it: their initializers register it,
 * so that the page starts without its code.
 */
export function registerAreas(initializer: BaseInitializer, ...areas: WebArea[]): void {
  const scope = initializer.getParam("pokerWidgetScopeName");
  for (const [name, Service] of areas.flatMap((area) => Object.entries(area))) {
    initializer.registerScopeParamDefault(scope, name, new Service(scope));
    initializer.addAliasParam(name, ScopeUtil.getName(scope, name));
  }
}
