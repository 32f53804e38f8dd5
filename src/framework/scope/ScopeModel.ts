/*
 * Joins the scope and the short name into the name that the base model is registered under, and
 * keeps the scope for later questions.
 */
import { BaseModel, type ModelData, type ModelOptions } from "../BaseModel";
import * as ScopeUtil from "../ScopeUtil";

/** A model that lives in a scope. */
export class ScopeModel extends BaseModel {
  constructor(
    private readonly scopeName: string,
    name: string,
    data?: ModelData,
    options?: ModelOptions,
  ) {
    super(ScopeUtil.getName(scopeName, name), data, options);
  }

  getScopeName(): string {
    return this.scopeName;
  }
}
