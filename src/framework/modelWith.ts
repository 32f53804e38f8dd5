import type { ModelData, ModelOptions } from "./BaseModel";
import type { ScopeModel } from "./scope/ScopeModel";
import { deepCopy } from "./utils";
import { PokerWidgetBaseModel } from "./widget/PokerWidgetBaseModel";

/** `getPhoneNumber` and `setPhoneNumber` for a field `phoneNumber`. */
export type Accessors<Fields> = {
  [Name in keyof Fields & string as `get${Capitalize<Name>}`]: () => Fields[Name];
} & {
  [Name in keyof Fields & string as `set${Capitalize<Name>}`]: (value: Fields[Name], force?: boolean) => void;
};

/** The declared fields of a model, taken together. */
export interface FieldAccess<Fields> {
  /** Their values at this moment. */
  readonly fields: Readonly<Fields>;
  /** Sets several fields as one change. */
  update(changes: Partial<Fields>): void;
  /** Gives every field its declared first value, but for those in `kept`, as one change. */
  reset(kept?: Partial<Fields>): void;
}

interface FieldOptions<Fields> {
  /** Records that may be set again after a change inside them: their setters always report a change. */
  changedInPlace?: NoInfer<keyof Fields>[];
}

/** A model with further fields. */
type Extended<M, Fields> = FieldAccess<M extends { fields: infer Former } ? Former & Fields : Fields> &
  Accessors<Fields> &
  M;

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
export function modelWith<Fields extends object>(
  name: string,
  fields: Fields,
  { changedInPlace, async = true }: ModelOptions & FieldOptions<Fields> = {},
) {
  class WidgetModel extends PokerWidgetBaseModel {
    constructor(scopeName: string, data?: ModelData, options: ModelOptions = { async }) {
      super(scopeName, name, data, options);
    }
  }
  return withFields(WidgetModel, fields, { changedInPlace });
}

/** Declares further fields on a model class. */
export function withFields<M extends ScopeModel, Fields extends object>(
  base: ModelClass<M>,
  fields: Fields,
  { changedInPlace = [] }: FieldOptions<Fields> = {},
): ModelClass<Extended<M, Fields>> {
  const firstValues: ModelData = { ...base.prototype.firstValues, ...fields };

  class ModelWithFields extends (base as ModelClass<ScopeModel>) {
    constructor(scopeName: string, data?: ModelData, options?: ModelOptions) {
      super(scopeName, { ...deepCopy(fields), ...data }, options);
    }

    /** Those of the base class, too. */
    get firstValues(): ModelData {
      return firstValues;
    }

    get fields(): ModelData {
      return this.getData();
    }

    update(changes: ModelData): void {
      this.batch(() => {
        for (const [name, value] of Object.entries(changes)) this.setParam(name, value);
      });
    }

    reset(kept: ModelData = {}): void {
      this.batch(() => {
        for (const [name, first] of Object.entries(firstValues)) {
          const value = kept[name] === undefined ? deepCopy(first) : kept[name];
          if (value === undefined) this.clearParam(name);
          else this.setParam(name, value);
        }
      });
    }

    /** `setParam` doesn't take undefined for a value, but a field may begin without one. */
    private clearParam(name: string): void {
      if (!this.hasParam(name)) return;
      this.data[name] = undefined;
      this.onChangeParam(name);
    }
  }
  for (const name of Object.keys(fields)) {
    defineAccessors(ModelWithFields.prototype, name, name, changedInPlace.includes(name as keyof Fields));
  }
  return ModelWithFields as unknown as ModelClass<Extended<M, Fields>>;
}

/** Gives a class the getter and setter of a field, named after it unless they are to go by another name. */
export function defineAccessors(
  prototype: ScopeModel,
  field: string,
  name = field,
  isAlwaysNews = false,
): void {
  const suffix = name.charAt(0).toUpperCase() + name.slice(1);
  Object.assign(prototype, {
    [`get${suffix}`](this: ScopeModel) {
      return this.getParam(field);
    },
    [`set${suffix}`](this: ScopeModel, value: unknown, force = isAlwaysNews) {
      this.setParam(field, value, force);
    },
  });
}
