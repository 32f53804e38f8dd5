import * as NotificationType from "#registry/NotificationType";
import { BaseAnimation } from "../BaseAnimation";
import { type BaseModel, type ModelData, ModelEventType, type ModelListener } from "../BaseModel";
import { removeBindCache } from "../bindCache";
import type { Model } from "../Facade";
import type { TextArguments } from "../FacadeAccess";
import type { NoticeArguments } from "../notices";
import * as ScopeUtil from "../ScopeUtil";
import { camelCaseToCapitalizedAndUnderscored, deepCopy, isObject } from "../utils";
import { isSameView } from "./isSameView";
import { View } from "./View";

export interface ContainerProps {
  scopeName?: string;
  /** Where settings, components and animations of a whole module stand. */
  moduleName?: string;
}

/** A model whose fields a container mirrors in its state. */
export interface ModelBinding {
  model: string;
  /** All fields when left out. */
  fields?: string[];
  /** true: the container's own scope; a text: that scope; a function finds it from the own; left out: `model` is the full name. */
  scope?: boolean | string | ((ownScope: string) => string);
}

export type ModelBindings = Record<string, ModelBinding>;

interface Subscription {
  name: string;
  model: Model;
  event: string;
  handler: ModelListener;
}

const printedWarnings = new Set<string>();

/**
 * The base of views that show data of models. `models` declares which fields of which models the state mirrors;
 * a model may come and go while the container is on the screen. It renders again only when its properties, its
 * state or its context differ in content.
 */
export class BaseContainer<Props = object, State = object> extends View<Props & ContainerProps, State> {
  private isMounted = false;
  /** The state keys of the declared models, by their full names. */
  private readonly stateKeys = new Map<string, string>();
  private subscriptions: Subscription[] = [];

  constructor(props: Props & ContainerProps, context?: unknown) {
    super(props, context);
    this.state = this.createInitialState();
    this.onRegisterModel = this.onRegisterModel.bind(this);
    this.onUnregisterModel = this.onUnregisterModel.bind(this);
  }

  models(): ModelBindings {
    return {};
  }

  /** Runs before the fields of subclasses are set, so it may only depend on properties and models. */
  createInitialState(): State {
    const state: ModelData = {};
    for (const [key, binding] of Object.entries(this.models())) {
      Object.assign(state, this.getModelData(key, this.getFullName(binding), binding.fields, true));
    }
    return state as State;
  }

  private getFullName({ model, scope }: ModelBinding): string {
    const ownScope = (this.props as ContainerProps).scopeName ?? "";
    if (typeof scope === "function") return ScopeUtil.getName(scope(ownScope), model);
    return ScopeUtil.getName(scope === true ? ownScope : scope || "", model);
  }

  // Life

  override onComponentMounted(): void {
    this.onComponentDidMount();
  }

  override onComponentUnmounting(): void {
    this.onComponentWillUnmount();
  }

  onComponentDidMount(): void {
    this.isMounted = true;
    this.subscribeToModels();
    this.addNotificationListener(NotificationType.MODEL_REGISTERED, this.onRegisterModel);
    this.addNotificationListener(NotificationType.MODEL_UNREGISTERED, this.onUnregisterModel);
  }

  onComponentWillUnmount(): void {
    this.isMounted = false;
    this.unsubscribeFromModels();
    removeBindCache(this);
  }

  override shouldComponentUpdate(nextProps: object, nextState: object, nextContext: unknown): boolean {
    return !this.deepEqualComponentState(nextProps, nextState, nextContext);
  }

  deepEqualComponentState(nextProps: object, nextState: object, nextContext: unknown): boolean {
    const withoutTheme = (props: object) => ({ ...props, themeObject: null });
    return (
      isSameView(this.state, nextState) &&
      isSameView(this.context, nextContext) &&
      isSameView(withoutTheme(this.props), withoutTheme(nextProps))
    );
  }

  redraw(): void {
    this.forceUpdate();
  }

  // Models

  protected subscribeToModels(): void {
    for (const [key, binding] of Object.entries(this.models())) {
      const name = this.getFullName(binding);
      this.stateKeys.set(name, key);
      if (this.hasModel(name)) this.mirrorModel(key, name);
    }
  }

  protected unsubscribeFromModels(): void {
    for (const name of new Set(this.subscriptions.map(({ name }) => name))) this.unsubscribeFromModel(name);
    this.removeNotificationListener(NotificationType.MODEL_REGISTERED, this.onRegisterModel);
    this.removeNotificationListener(NotificationType.MODEL_UNREGISTERED, this.onUnregisterModel);
  }

  protected unsubscribeFromModel(name: string): void {
    this.endSubscriptions((subscription) => subscription.name === name);
  }

  private mirrorModel(key: string, name: string): void {
    const fields = this.models()[key]?.fields;
    this.subscribeModelChange(name, () => this.onChange(this.getModelData(key, name, fields)));
    this.onChange(this.getModelData(key, name, fields, true));
  }

  protected onRegisterModel(name: string): void {
    const key = this.stateKeys.get(name);
    if (key) this.mirrorModel(key, name);
  }

  protected onUnregisterModel(name: string): void {
    this.unsubscribeFromModel(name);
    const key = this.stateKeys.get(name);
    if (key) this.onChange({ [key]: null });
  }

  subscribeModel(name: string, event: string, handler: ModelListener): void {
    const model = this.getModel<Model>(name);
    if (!model) throw new Error(`Model ${name} not found`);
    model.on(event, handler);
    this.subscriptions.push({ name, model, event, handler });
  }

  unsubscribeModel(name: string, event: string, handler: ModelListener): void {
    this.endSubscriptions(
      (subscription) =>
        subscription.name === name && subscription.event === event && subscription.handler === handler,
    );
  }

  private endSubscriptions(isMeant: (subscription: Subscription) => boolean): void {
    for (const { model, event, handler } of this.subscriptions.filter(isMeant)) model.off(event, handler);
    this.subscriptions = this.subscriptions.filter((subscription) => !isMeant(subscription));
  }

  subscribeModelChange(name: string, handler: ModelListener): void {
    this.subscribeModel(name, ModelEventType.CHANGE, handler);
  }

  unsubscribeModelChange(name: string, handler: ModelListener): void {
    this.unsubscribeModel(name, ModelEventType.CHANGE, handler);
  }

  subscribeModelParamChange(name: string, handler: ModelListener): void {
    this.subscribeModel(name, ModelEventType.FIELD_CHANGED, handler);
  }

  unsubscribeModelParamChange(name: string, handler: ModelListener): void {
    this.unsubscribeModel(name, ModelEventType.FIELD_CHANGED, handler);
  }

  /** The full name of a mirrored model; for other keys the name that the key suggests. */
  getModelTypeByKey(stateKey: string): string {
    for (const [name, key] of this.stateKeys) if (key === stateKey) return name;
    return camelCaseToCapitalizedAndUnderscored(stateKey);
  }

  /**
   * A model's fields, ready to merge into the state. An asynchronous model gives only what it is reporting right
   * now, unless the data are asked for in full.
   */
  getModelData(stateKey: string, name: string, fields?: string[], full = false, copy = true): ModelData {
    const model = this.getModel<Model>(name);
    if (!model) return { [stateKey]: null };
    const isSynchronous = (model as BaseModel).isAsync?.() === false;
    const data = full || isSynchronous ? model.getData(fields) : model.getChangedData(fields);
    if (!data) return {};
    // What can't change needs no copy; a theme's styles are too large for one in every view.
    return { [stateKey]: copy ? deepCopy(data, Object.isFrozen) : data };
  }

  // State

  onChange(data?: ModelData): void {
    if (this.isMounted) this.updateState(data);
    else this.state = this.createInitialState();
  }

  /** Merges each record into the one that the state holds, one level deep. */
  updateState(data?: ModelData): void {
    if (!this.isMounted || !data || !Object.keys(data).length) return;
    this.setState((state) => {
      const update: ModelData = {};
      for (const [key, value] of Object.entries(data)) {
        const held = (state as ModelData)[key];
        update[key] = isRecord(held) && isRecord(value) ? { ...held, ...value } : value;
      }
      return update as Partial<State>;
    });
  }

  // Surroundings

  sendScopeNotification<Name extends string>(
    name: Name,
    ...[body, scope]: NoticeArguments<Name, [scope?: string]>
  ): void {
    this.sendNotification(ScopeUtil.getName(scope, name), body);
  }

  /** The text of a key in the player's language; the key itself while there is no localisation. */
  override getLocalizedText(key: string, args?: TextArguments): string {
    return this.getLocalizationModel()?.getLocalizedText(key, args) ?? key;
  }

  createAnimation<Animation extends BaseAnimation>(key: string, ...args: unknown[]): Animation {
    const AnimationClass = this.getParam<new (...args: unknown[]) => Animation>(key);
    const isAnimation =
      AnimationClass === (BaseAnimation as unknown) || AnimationClass?.prototype instanceof BaseAnimation;
    if (!AnimationClass || !isAnimation)
      throw new Error(`Animation "${key}" must be inherited from BaseAnimation`);
    return new AnimationClass(...args);
  }

  uniqueWarn(message: string): void {
    if (printedWarnings.has(message)) return;
    printedWarnings.add(message);
    console.warn(message);
  }
}

function isRecord(value: unknown): value is ModelData {
  return isObject(value) && !Array.isArray(value);
}
