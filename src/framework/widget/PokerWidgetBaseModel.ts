/*
 * Makes a scope name a precondition of a widget's model: construction throws after the inherited
 * constructor when it is missing.
 */
import type { ModelData, ModelOptions } from "../BaseModel";
import { ScopeModel } from "../scope/ScopeModel";
import { requireScope } from "./requireScope";

/** The base of every widget's models. */
export class PokerWidgetBaseModel extends ScopeModel {
  constructor(scopeName: string, name: string, data?: ModelData, options?: ModelOptions) {
    super(scopeName, name, data, options);
    requireScope(this, scopeName);
  }
}
