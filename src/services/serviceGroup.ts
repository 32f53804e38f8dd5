import { Facade } from "#framework/Facade";
import { ParamPriority } from "#framework/ParamsManager";
import * as ScopeUtil from "#framework/ScopeUtil";

type Classes = Record<string, new () => object>;

export type ServiceGroup<Members extends Classes> = {
  readonly [Name in keyof Members]: InstanceType<Members[Name]>;
};

/**
 * Services that the start does without. A widget imports the group and reads a member, as in
 * `payments.paymentsWebService`: the import brings the code, and the first reading gives the page one instance of
 * each class. So there is nothing to register, and nothing to forget.
 *
 * The instances are parameters of their names, with and without the scope that all widgets share. One that a skin
 * or a test has registered there holds. They are not among `ParamValues`, so that no other way to them compiles.
 */
export function serviceGroup<Members extends Classes>(members: Members): ServiceGroup<Members> {
  const group = {} as ServiceGroup<Members>;
  for (const name of Object.keys(members)) {
    Object.defineProperty(group, name, {
      get() {
        registerMissing(members);
        return Facade.instance.getParam(name);
      },
    });
  }
  return group;
}

function registerMissing(members: Classes): void {
  const facade = Facade.instance;
  for (const [name, Service] of Object.entries(members)) {
    if (facade.getParam(name)) continue;
    const scopedName = ScopeUtil.getName(facade.getParam("pokerWidgetScopeName") as string, name);
    facade.registerParam(scopedName, new Service(), ParamPriority.DEFAULT);
    facade.addAliasParam(name, scopedName);
  }
}
