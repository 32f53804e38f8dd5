import type { VNode } from "preact";
import { type ModelData, ModelEventType, type ModelListener } from "../BaseModel";
import type { Constructor, FacadeAccess } from "../FacadeAccess";
import { type ScopeAccess, withScope } from "../ScopeAccess";
import { BaseContainer, type ContainerProps } from "./BaseContainer";
import type { ElementPropsOf, KeyOf, ViewId, ViewOf } from "./components";
import type { ViewProps } from "./View";

/** BaseContainer with the scoped operations; its properties and state keep their types. */
const ScopedContainer = withScope(BaseContainer as unknown as Constructor<FacadeAccess>) as unknown as Pick<
  typeof BaseContainer,
  "defaultProps" | "contextType"
> &
  (new <Props, State>(
    props: Props & ContainerProps & ViewProps,
    context?: unknown,
  ) => ScopeAccess & BaseContainer<Props, State>);

/** The base of views that live in a scope: the property `scopeName`. */
export class ScopeContainer<Props = object, State = object> extends ScopedContainer<Props, State> {
  override getScopeName(): string {
    return (this.props as ContainerProps).scopeName ?? "";
  }

  // Components

  getScopePrototypeComponent<Id extends ViewId>(key: KeyOf<Id>, scope?: string): ViewOf<Id> {
    return this.getPrototypeComponent<Id>(this.inScope(key, scope) as KeyOf<Id>);
  }

  createScopeContainerByPrototype<Id extends ViewId>(
    key: KeyOf<Id>,
    props: ElementPropsOf<NoInfer<Id>>,
    scope?: string,
  ): VNode {
    return this.createContainerByPrototype<Id>(this.inScope(key, scope) as KeyOf<Id>, props);
  }

  getParentScopePrototypeComponent<Id extends ViewId>(key: KeyOf<Id>): ViewOf<Id> {
    return this.getScopePrototypeComponent<Id>(key, this.getParentScopeName());
  }

  createParentScopeContainerByPrototype<Id extends ViewId>(
    key: KeyOf<Id>,
    props: ElementPropsOf<NoInfer<Id>>,
  ): VNode {
    return this.createScopeContainerByPrototype<Id>(key, props, this.getParentScopeName());
  }

  // Models

  hasScopeModel(name: string, scope?: string): boolean {
    return this.hasModel(this.inScope(name, scope));
  }

  getScopeModelData(
    stateKey: string,
    name: string,
    fields?: string[],
    full?: boolean,
    scope?: string,
  ): ModelData {
    return this.getModelData(stateKey, this.inScope(name, scope), fields, full);
  }

  getParentScopeModelData(stateKey: string, name: string, fields?: string[], full?: boolean): ModelData {
    return this.getScopeModelData(stateKey, name, fields, full, this.getParentScopeName());
  }

  subscribeScopeModel(name: string, event: string, handler: ModelListener, scope?: string): void {
    this.subscribeModel(this.inScope(name, scope), event, handler);
  }

  unsubscribeScopeModel(name: string, event: string, handler: ModelListener, scope?: string): void {
    this.unsubscribeModel(this.inScope(name, scope), event, handler);
  }

  subscribeScopeModelChange(name: string, handler: ModelListener, scope?: string): void {
    this.subscribeScopeModel(name, ModelEventType.CHANGE, handler, scope);
  }

  unsubscribeScopeModelChange(name: string, handler: ModelListener, scope?: string): void {
    this.unsubscribeScopeModel(name, ModelEventType.CHANGE, handler, scope);
  }

  subscribeScopeModelParamChange(name: string, handler: ModelListener, scope?: string): void {
    this.subscribeScopeModel(name, ModelEventType.FIELD_CHANGED, handler, scope);
  }

  unsubscribeScopeModelParamChange(name: string, handler: ModelListener, scope?: string): void {
    this.unsubscribeScopeModel(name, ModelEventType.FIELD_CHANGED, handler, scope);
  }

  subscribeParentScopeModelChange(name: string, handler: ModelListener): void {
    this.subscribeScopeModelChange(name, handler, this.getParentScopeName());
  }

  unsubscribeParentScopeModelChange(name: string, handler: ModelListener): void {
    this.unsubscribeScopeModelChange(name, handler, this.getParentScopeName());
  }
}
