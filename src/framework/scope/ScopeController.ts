import { BaseController } from "../BaseController";
import type { ParamValues } from "../ParamsManager";
import type { NameOf } from "../parts";
import { withScopeHandlers } from "../ScopeAccess";
import * as ScopeUtil from "../ScopeUtil";

/** A controller that lives in a scope and speaks in short names. */
export class ScopeController extends withScopeHandlers(BaseController) {
  constructor(
    private readonly scopeName: string,
    name: string,
  ) {
    super(ScopeUtil.getName(scopeName, name));
  }

  override getScopeName(): string {
    return this.scopeName;
  }

  /** A parameter of the module that the controller belongs to. */
  getModuleParam<Value = never>(name: NameOf<Value>, module?: string): NoInfer<Value> | undefined;
  getModuleParam<Name extends keyof ParamValues>(name: Name, module?: string): ParamValues[Name];
  getModuleParam(name: string, module?: string): unknown {
    return this.getParam<unknown>(ScopeUtil.getName(module || this.getModuleName(), name));
  }
}
