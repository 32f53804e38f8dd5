/*
 * Lets a view address parameters, components, animations and models by short names, relative to a
 * scope or a module. Module helpers build the full name with inModule and scope helpers with
 * inScope, then hand it to the general operations of BaseContainer and View, whose fallbacks and
 * errors therefore apply here too. The parent-scope variants resolve getParentScopeName first and
 * pass it on as the scope. The class keeps no state of its own: scopeName and moduleName are read
 * from the properties at the time of the call, and subscriptions land in the list that
 * BaseContainer clears on unmount.
 */
import type { VNode } from "preact";
import type { BaseAnimation } from "../BaseAnimation";
import { type ModelData, ModelEventType, type ModelListener } from "../BaseModel";
import type { Constructor, FacadeAccess } from "../FacadeAccess";
import { type ScopeAccess, withScope } from "../ScopeAccess";
import * as ScopeUtil from "../ScopeUtil";
import { BaseContainer, type ContainerProps } from "./BaseContainer";
import type { ElementPropsOf, KeyOf, ViewId, ViewOf } from "./components";
import type { ResourceHelper, ViewProps } from "./View";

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
    // Must agree with getFullName in BaseContainer, which reads the same property with the same
    // fallback; otherwise bindings with `scope: true` would mirror models of another scope than
    // the helpers here use.
    return (this.props as ContainerProps).scopeName ?? "";
  }

  /** Seen from an open widget, the scope of its type. */
  getWidgetScopeName(scope?: string): string {
    return this.getParentScopeName(scope);
  }

  // The module: the property `moduleName`, or a given one

  private inModule(name: string, module?: string): string {
    // An empty module counts as not given, so "" falls back to the property as undefined does.
    return ScopeUtil.getName(module || (this.props as ContainerProps).moduleName, name);
  }

  getModuleParam<Value>(name: string, module?: string): Value | undefined {
    return this.getParam<unknown>(this.inModule(name, module)) as Value | undefined;
  }

  /**
   * When nothing is registered under the full name, the result is the plain View, which renders
   * nothing, rather than an error.
   */
  getModulePrototypeComponent<Id extends ViewId>(key: KeyOf<Id>, module?: string): ViewOf<Id> {
    return this.getPrototypeComponent<Id>(this.inModule(key, module) as KeyOf<Id>);
  }

  createModuleContainerByPrototype<Id extends ViewId>(
    key: KeyOf<Id>,
    props: ElementPropsOf<NoInfer<Id>>,
    module?: string,
  ): VNode {
    return this.createContainerByPrototype<Id>(this.inModule(key, module) as KeyOf<Id>, props);
  }

  /**
   * Throws unless the module's parameter is BaseAnimation or a subclass of it. The constructor
   * receives exactly one argument, which is undefined when left out.
   */
  createModuleAnimation<Animation extends BaseAnimation>(
    key: string,
    argument?: unknown,
    module?: string,
  ): Animation {
    return this.createAnimation(this.inModule(key, module), argument);
  }

  // Animations, pictures and films

  createScopeAnimation<Animation extends BaseAnimation>(key: string, scope?: string): Animation {
    return this.createAnimation(this.inScope(key, scope));
  }

  getGameImage(name: string, option?: unknown): unknown {
    // Without a resource helper the result is undefined, so callers need a fallback.
    return this.getParam<ResourceHelper>("resourceHelper")?.getGameImage(this.getScopeName(), name, option);
  }

  getGameVideo(name: string): unknown {
    return this.getParam<ResourceHelper>("resourceHelper")?.getGameVideo(this.getScopeName(), name);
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

  /**
   * To name a scope but keep the default for `full`, pass undefined before it. An absent model
   * gives { [stateKey]: null }, which clears that key when merged into the state.
   */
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

  /**
   * Throws when the model is not registered, so ask hasScopeModel first if it may be absent. While
   * the container is mounted, unregistering the model ends this subscription as well; when the
   * model returns, only those declared in models() are subscribed again.
   */
  subscribeScopeModel(name: string, event: string, handler: ModelListener, scope?: string): void {
    this.subscribeModel(this.inScope(name, scope), event, handler);
  }

  /**
   * Takes effect only with the same function object and a scope that leads to the same full name;
   * anything else is ignored silently. An inline arrow function therefore can't be removed this
   * way.
   */
  unsubscribeScopeModel(name: string, event: string, handler: ModelListener, scope?: string): void {
    this.unsubscribeModel(this.inScope(name, scope), event, handler);
  }

  subscribeScopeModelChange(name: string, handler: ModelListener, scope?: string): void {
    this.subscribeScopeModel(name, ModelEventType.CHANGE, handler, scope);
  }

  unsubscribeScopeModelChange(name: string, handler: ModelListener, scope?: string): void {
    this.unsubscribeScopeModel(name, ModelEventType.CHANGE, handler, scope);
  }

  /**
   * Listens to another event than subscribeScopeModelChange, so a handler added here has to be
   * removed with the matching ParamChange method.
   */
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
