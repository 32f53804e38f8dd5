import type { BaseInitializer } from "#framework/BaseInitializer";
import type { ParamValues } from "#framework/ParamsManager";
import * as ScopeUtil from "#framework/ScopeUtil";

/** Classes that belong together, under the names by which others look for their instances. */
export type CoreServices = { [Name in keyof ParamValues]?: new () => ParamValues[Name] };

/**
 * Gives the page one instance of each class, with and without the scope that all widgets share. This is for what
 * the core module needs itself; all else comes with the widgets that use it, see `serviceGroup`.
 */
export function registerServices(initializer: BaseInitializer, ...groups: CoreServices[]): void {
  const scope = initializer.getParam("pokerWidgetScopeName");
  for (const [name, Service] of groups.flatMap((group) => Object.entries(group))) {
    initializer.registerScopeParamDefault(scope, name, new Service());
    initializer.addAliasParam(name, ScopeUtil.getName(scope, name));
  }
}
