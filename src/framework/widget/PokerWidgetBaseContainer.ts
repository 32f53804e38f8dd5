/*
 * Gives a widget's view its reach beyond its own scope. The widgets-scope methods hand the call to
 * the inherited scope method and pass the name of the scope shared by the widgets as the last
 * argument. Texts take the same route, through the localization model found in that shared scope.
 */
import type { VNode } from "preact";
import * as ModelType from "#registry/ModelType";
import type { ModelData, ModelListener } from "../BaseModel";
import type { LocalizationModel, TextArguments } from "../FacadeAccess";
import type { ElementPropsOf, KeyOf, ViewId, ViewOf } from "../view/components";
import { ScopeContainer } from "../view/ScopeContainer";
import { requireScope } from "./requireScope";

/** The base of every widget's views. */
export class PokerWidgetBaseContainer<Props = object, State = object> extends ScopeContainer<Props, State> {
  constructor(props: PokerWidgetBaseContainer<Props, State>["props"], context?: unknown) {
    super(props, context);
    // The name is read through the instance, so this check can't come before super().
    requireScope(this, this.getScopeName());
  }

  override getLocalizationModel(): LocalizationModel | undefined {
    return this.getWidgetsScopeModel<LocalizationModel>(ModelType.POKER_WIDGET_LOCALIZATION_MODEL);
  }

  override getLocalizedText(key: string, args?: TextArguments): string {
    // Without a localization model the fallback on the right is used, so callers get a string in
    // either case.
    return this.getLocalizationModel()?.getLocalizedText(key, args) ?? "";
  }

  getWidgetsScopePrototypeComponent<Id extends ViewId>(key: KeyOf<Id>): ViewOf<Id> {
    return this.getScopePrototypeComponent<Id>(key, this.getWidgetsScopeName());
  }

  /**
   * NoInfer leaves the key alone to decide Id, so props that don't fit that view are a type error.
   */
  createWidgetsScopeContainerByPrototype<Id extends ViewId>(
    key: KeyOf<Id>,
    props: ElementPropsOf<NoInfer<Id>>,
  ): VNode {
    return this.createScopeContainerByPrototype<Id>(key, props, this.getWidgetsScopeName());
  }

  getWidgetsScopeModelData(stateKey: string, name: string, fields?: string[], full?: boolean): ModelData {
    return this.getScopeModelData(stateKey, name, fields, full, this.getWidgetsScopeName());
  }

  subscribeWidgetsScopeModelChange(name: string, handler: ModelListener): void {
    this.subscribeScopeModelChange(name, handler, this.getWidgetsScopeName());
  }

  unsubscribeWidgetsScopeModelChange(name: string, handler: ModelListener): void {
    // Has to name the same scope as the subscription did.
    this.unsubscribeScopeModelChange(name, handler, this.getWidgetsScopeName());
  }
}
