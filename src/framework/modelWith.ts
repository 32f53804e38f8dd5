import { cloneDeep } from "es-toolkit";
import type { ModelData, ModelOptions } from "./BaseModel";
import type { ScopeModel } from "./scope/ScopeModel";
import { PokerWidgetBaseModel } from "./widget/PokerWidgetBaseModel";

/** `getPhoneNumber` and `setPhoneNumber` for a field `phoneNumber`. */
export type Accessors<Fields> = {
  [Name in keyof Fields & string as `get${Capitalize<Name>}`]: () => Fields[Name];
} & {
  [Name in keyof Fields & string as `set${Capitalize<Name>}`]: (value: Fields[Name], force?: boolean) => void;
};

type ModelClass<M extends ScopeModel> = new (
  scopeName: string,
  data?: ModelData,
  options?: ModelOptions,
) => M;

/**
 * The base of a widget's model: its fields with their first values, declared once. Accessors and their types
 * follow from them.
 *
 * `class ChangePhoneModel extends modelWith(ModelType.POKER_WIDGET_CHANGE_PHONE_MODEL, { phoneNumber: "" }) {}`
 */
export function modelWith<Fields extends object>(name: string, fields: Fields, ownOptions?: ModelOptions) {
  class WidgetModel extends PokerWidgetBaseModel {
    constructor(scopeName: string, data?: ModelData, options: ModelOptions | undefined = ownOptions) {
      super(scopeName, name, data, options);
    }
  }
  return withFields(WidgetModel, fields);
}

/** Declares further fields on a model class. */
export function withFields<M extends ScopeModel, Fields extends object>(
  base: ModelClass<M>,
  fields: Fields,
): ModelClass<M & Accessors<Fields>> {
  class ModelWithFields extends (base as ModelClass<ScopeModel>) {
    constructor(scopeName: string, data?: ModelData, options?: ModelOptions) {
      super(scopeName, { ...cloneDeep(fields), ...data }, options);
    }
  }
  const accessors = ModelWithFields.prototype as unknown as Record<string, unknown>;
  for (const name of Object.keys(fields)) {
    const suffix = name.charAt(0).toUpperCase() + name.slice(1);
    accessors[`get${suffix}`] = function (this: ScopeModel) {
      return this.getParam(name);
    };
    accessors[`set${suffix}`] = function (this: ScopeModel, value: unknown, force?: boolean) {
      this.setParam(name, value, force);
    };
  }
  return ModelWithFields as unknown as ModelClass<M & Accessors<Fields>>;
}
