import { Facade } from "../Facade";
import type { Models, NameOf } from "../parts";
import * as ScopeUtil from "../ScopeUtil";
import type { ModelBinding } from "./BaseContainer";

type FieldsOf<M> = M extends { fields: infer Fields } ? Fields : never;

/** A binding that knows what it brings into the state. */
export interface Mirror<Fields> extends ModelBinding {
  /** For the compiler only. */
  readonly brings?: Fields;
}

/** The state of a view with these mirrors. `Passing` are the keys of models that come and go while it is shown. */
export type Mirrored<Mirrors, Passing extends keyof Mirrors = never> = {
  [Key in keyof Mirrors]: Mirrors[Key] extends Mirror<infer Fields>
    ? Fields | (Key extends Passing ? null : never)
    : never;
};

interface MirrorMaker {
  /** A widget's own class under a shared name, with all its fields. */
  <M = never>(model: NameOf<M>): Mirror<FieldsOf<NoInfer<M>>>;
  /** The listed fields of a model, or all of them. */
  <Name extends keyof Models, Field extends keyof FieldsOf<Models[Name]> = keyof FieldsOf<Models[Name]>>(
    model: Name,
    fields?: Field[],
  ): Mirror<Pick<FieldsOf<Models[Name]>, NoInfer<Field>>>;
}

function mirrorIn(scope: ModelBinding["scope"]): MirrorMaker {
  return (model: string, fields?: PropertyKey[]) => ({
    model,
    fields: fields as string[] | undefined,
    scope,
  });
}

/** Mirrors a model of the view's own scope. */
export const mirror = mirrorIn(true);

/** Mirrors a model of the parent scope: that of its type, for the view of an open widget. */
export const mirrorParent = mirrorIn(ScopeUtil.getParentScope);

/** Mirrors a model that all widgets share. */
export const mirrorWidgets = mirrorIn(() => Facade.instance.getParam("pokerWidgetScopeName"));
