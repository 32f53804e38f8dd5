import type { VNode } from "preact";
import type { BaseAnimation } from "../BaseAnimation";
import { type ModelData, ModelEventType, type ModelListener } from "../BaseModel";
import type { Constructor, FacadeAccess } from "../FacadeAccess";
import type { ParamValues } from "../ParamsManager";
import { type ScopeAccess, withScope } from "../ScopeAccess";
import * as ScopeUtil from "../ScopeUtil";
import type { AnyView } from "../viewUtils";
import { BaseContainer, type ContainerProps } from "./BaseContainer";
import type { ViewProps } from "./View";

export interface ScopeContainerProps extends ContainerProps {
  /** The module whose parameters and component classes the module operations address. */
  moduleName?: string;
}

interface ResourceHelper {
  getGameImage(scope: string, name: string, option?: unknown): unknown;
  getGameVideo(scope: string, name: string): unknown;
}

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
export class ScopeContainer<Props = object, State = object> extends ScopedContainer<
  Props & ScopeContainerProps,
  State
> {
  override getScopeName(): string {
    return (this.props as ContainerProps).scopeName ?? "";
  }

  /** The scope of the widget that a scope lies in. */
  getWidgetScopeName(scope?: string): string {
    return this.getParentScopeName(scope);
  }

  // Names in a module, in a scope (the own one by default) and in the parent scope

  private inModule(name: string, module?: string): string {
    return ScopeUtil.getName(module || (this.props as ScopeContainerProps).moduleName, name);
  }

  private inOwnScope(name: string, scope?: string): string {
    return ScopeUtil.getName(scope || this.getScopeName(), name);
  }

  getModuleParam<Name extends keyof ParamValues>(name: Name, module?: string): ParamValues[Name];
  getModuleParam<Value = unknown>(name: string, module?: string): Value | undefined;
  getModuleParam(name: string, module?: string): unknown {
    return this.getParam(this.inModule(name, module));
  }

  // Components

  getModulePrototypeComponent(key: string, module?: string): AnyView {
    return this.getPrototypeComponent(this.inModule(key, module));
  }

  createModuleContainerByPrototype(key: string, props?: object, module?: string): VNode {
    return this.createContainerByPrototype(this.inModule(key, module), props);
  }

  getScopePrototypeComponent(key: string, scope?: string): AnyView {
    return this.getPrototypeComponent(this.inOwnScope(key, scope));
  }

  createScopeContainerByPrototype(key: string, props?: object, scope?: string): VNode {
    return this.createContainerByPrototype(this.inOwnScope(key, scope), props);
  }

  getParentScopePrototypeComponent(key: string): AnyView {
    return this.getScopePrototypeComponent(key, this.getParentScopeName());
  }

  createParentScopeContainerByPrototype(key: string, props?: object): VNode {
    return this.createScopeContainerByPrototype(key, props, this.getParentScopeName());
  }

  // Animations and pictures

  createModuleAnimation<A extends BaseAnimation>(key: string, argument: unknown, module?: string): A {
    return this.createAnimation<A>(this.inModule(key, module), argument);
  }

  createScopeAnimation<A extends BaseAnimation>(key: string, scope?: string): A {
    return this.createAnimation<A>(this.inOwnScope(key, scope));
  }

  getGameImage(name: string, option?: unknown): unknown {
    return this.getParam<ResourceHelper>("resourceHelper")?.getGameImage(this.getScopeName(), name, option);
  }

  getGameVideo(name: string): unknown {
    return this.getParam<ResourceHelper>("resourceHelper")?.getGameVideo(this.getScopeName(), name);
  }

  // Models

  hasScopeModel(name: string, scope?: string): boolean {
    return this.hasModel(this.inOwnScope(name, scope));
  }

  getScopeModelData(
    stateKey: string,
    name: string,
    fields?: string[],
    full?: boolean,
    scope?: string,
  ): ModelData {
    return this.getModelData(stateKey, this.inOwnScope(name, scope), fields, full);
  }

  getParentScopeModelData(stateKey: string, name: string, fields?: string[], full?: boolean): ModelData {
    return this.getScopeModelData(stateKey, name, fields, full, this.getParentScopeName());
  }

  subscribeScopeModel(name: string, event: string, handler: ModelListener, scope?: string): void {
    this.subscribeModel(this.inOwnScope(name, scope), event, handler);
  }

  unsubscribeScopeModel(name: string, event: string, handler: ModelListener, scope?: string): void {
    this.unsubscribeModel(this.inOwnScope(name, scope), event, handler);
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
