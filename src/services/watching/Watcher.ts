/*
 * Lets callers follow fields of models in the hub, and keeps fields of one model computed from
 * those of others. The watcher holds a Watch for each id and tells it which models come and go;
 * the Watch listens to its source models. An event only sets off a delivery: the watched fields
 * are read afresh at that moment and handed to the callback, or to the computation that writes the
 * target. The hub must exist before the watcher, and a watch keeps its listeners until it is ended
 * by its id.
 */
import { BaseModel, ModelEventType } from "#framework/BaseModel";
import { Facade, type Model } from "#framework/Facade";
import { throttle } from "#framework/timing";
import { deepEqual } from "#framework/utils";
import type { WatchedData, WatcherService, WatchOptions, WatchSubscription } from "#framework/WatcherService";
import * as NotificationType from "#registry/NotificationType";

/**
 * The target is undefined for a watch that names no targetModelType.
 */
type Deliver = (data: WatchedData, targetModel?: Model) => void;
type Values = Record<string, unknown>;

/**
 * Tells controllers when fields of models change, and computes fields from others, whether those models exist
 * already or come and go.
 */
export class Watcher implements WatcherService {
  private readonly watches = new Map<number, Watch>();
  private readonly throttleDelay: number;
  /**
   * Ids start at 1 and aren't used again, so a late unwatch can't end somebody else's watch.
   */
  private lastId = 0;

  constructor({ throttleDelay = 50 } = {}) {
    this.throttleDelay = throttleDelay;
    const { instance } = Facade;
    instance.addNotificationListener(NotificationType.MODEL_REGISTERED, (name: string) => {
      // A callback may start another watch while this loop runs. The copy keeps the loop to the
      // watches that were there before.
      for (const watch of [...this.watches.values()]) watch.onModelRegistered(name);
    });
    instance.addNotificationListener(NotificationType.MODEL_UNREGISTERED, (name: string) => {
      for (const watch of [...this.watches.values()]) watch.onModelUnregistered(name);
    });
  }

  /**
   * The result of onChange goes straight to onApply within the same delivery. Unless skipFirst is
   * set, the first delivery is requested before the id is returned, so a callback can't count on
   * having the id.
   */
  watch<Result>(
    subscription: WatchSubscription,
    onChange: (data: WatchedData, targetModel?: unknown) => Result,
    onApply?: ((result: Result, targetModel?: unknown) => unknown) | null,
    options?: WatchOptions,
  ): number {
    if (typeof onChange !== "function") throw new TypeError("onChange must be a function");
    return this.add(
      subscription,
      (data, targetModel) => {
        const result = onChange(data, targetModel);
        onApply?.(result, targetModel);
      },
      options,
    );
  }

  computedValues(
    targetModelType: string,
    fields: string[],
    subscription: WatchSubscription,
    compute: (data: WatchedData, targetModel?: unknown) => Values,
    onChanged?: ((values: Values, targetModel?: unknown) => void) | null,
    options?: WatchOptions,
  ): number {
    if (!targetModelType) throw new Error("Incorrect value of targetModelType");
    if (!fields?.length) throw new Error('"computedValues" must be an array of keys');
    return this.add(
      subscription,
      (data, targetModel) => {
        const values = compute(data, targetModel);
        const isChanged = applyValues(targetModel!, fields, values);
        // The values are read back after the writing and include all the listed fields, even if
        // just one of them changed.
        if (isChanged) onChanged?.(targetModel!.getData(fields), targetModel);
      },
      { ...options, targetModelType },
    );
  }

  private add(subscription: WatchSubscription, deliver: Deliver, options: WatchOptions = {}): number {
    // The check comes before a Watch is made, so a wrong subscription leaves no listeners behind.
    for (const [model, fields] of Object.values(subscription)) {
      if (!model) throw new Error('Incorrect modelType of "subscriptionData"');
      if (!Array.isArray(fields)) throw new Error('Incorrect params of "subscriptionData"');
    }
    const id = ++this.lastId;
    const watch = new Watch(subscription, deliver, options, this.throttleDelay);
    this.watches.set(id, watch);
    if (!options.skipFirst) watch.emit();
    return id;
  }

  unwatch(id: number): void {
    this.watches.get(id)?.end();
    this.watches.delete(id);
  }

  unwatchAll(): void {
    for (const id of [...this.watches.keys()]) this.unwatch(id);
  }
}

class Watch {
  readonly emit: () => void;
  private readonly cancel: () => void;
  /**
   * By model name. Each function remembers the model object it was made for, so it can remove the
   * listener even after that model has left the hub.
   */
  private readonly disconnections = new Map<string, () => void>();

  constructor(
    private readonly subscription: WatchSubscription,
    private readonly deliver: Deliver,
    private readonly options: WatchOptions,
    throttleDelay: number,
  ) {
    const throttled = throttle(() => this.emitNow(), throttleDelay);
    // The throttle is the default. With async off, each relevant event is delivered within the
    // call that caused it.
    this.emit = (options.async ?? true) ? throttled : () => this.emitNow();
    this.cancel = throttled.cancel;
    // A model that isn't there yet is passed over here and connected when it is registered.
    for (const name of this.modelNames) this.connect(name);
  }

  private get modelNames(): Set<string> {
    // Several keys may watch one model. With { a: ["Cart", ["x"]], b: ["Cart", ["y"]] } the set
    // holds "Cart" once, and its single listener reacts to both x and y.
    return new Set(Object.values(this.subscription).map(([name]) => name));
  }

  private connect(name: string): void {
    const model = Facade.instance.getModel<Model>(name);
    if (!model) return;
    // Models with observable properties report each by itself, and there is nothing to collect.
    const isObservable = !(model instanceof BaseModel);
    const event = isObservable ? ModelEventType.CHANGE : ModelEventType.CHANGES;
    const fields = Object.values(this.subscription).flatMap(([type, names]) => (type === name ? names : []));
    const onChange = (changes: Values) => {
      // Asks whether the field is named in the report, not for its value, so a change to null, 0
      // or undefined counts too.
      if (!fields.some((field) => field in changes)) return;
      // Goes past the throttle even when async is on, so a computed field is up to date as soon as
      // the assignment to its source returns.
      if (isObservable) this.emitNow();
      else this.emit();
    };
    model.on(event, onChange);
    this.disconnections.set(name, () => model.off(event, onChange));
  }

  private disconnect(name: string): void {
    this.disconnections.get(name)?.();
    this.disconnections.delete(name);
  }

  onModelRegistered(name: string): void {
    if (this.modelNames.has(name)) {
      // Another model may already be connected under this name. Without this step it would keep
      // its listener, and the map would lose the only means to remove it.
      this.disconnect(name);
      this.connect(name);
      this.emit();
    } else if (name === this.options.targetModelType) {
      // The sources haven't changed, but the new target has received nothing from them yet. This
      // happens with skipFirst too.
      this.emit();
    }
  }

  onModelUnregistered(name: string): void {
    // The departure of a target needs no action, since a delivery without its target stops by
    // itself.
    if (!this.modelNames.has(name)) return;
    this.disconnect(name);
    this.emit();
  }

  private emitNow(): void {
    const { targetModelType, strict } = this.options;
    const targetModel = targetModelType ? Facade.instance.getModel<Model>(targetModelType) : undefined;
    // A missing target is normal while models come and go, so the delivery is skipped; its
    // registration sets off another. Only a strict watch treats it as an error.
    if (targetModelType && !targetModel) {
      if (strict) throw new Error(`Target model "${targetModelType}" not exist.`);
      return;
    }
    // The shape follows the subscription: { player: ["Player", ["id"]] } becomes { player: { id: 1
    // } }, or { player: null } while there is no such model.
    const data = Object.entries(this.subscription).map(([key, [name, fields]]) => [
      key,
      Facade.instance.getModel<Model>(name)?.getData(fields) ?? null,
    ]);
    this.deliver(Object.fromEntries(data), targetModel);
  }

  end(): void {
    // Drops a delivery that still waits in the throttle; otherwise the callback could run after
    // the watch has ended.
    this.cancel();
    for (const name of this.modelNames) this.disconnect(name);
  }
}

/** Sets those fields whose values differ, as one change of the model; tells whether there were any. */
function applyValues(model: Model, fields: string[], values: Values): boolean {
  const held = model.getData(fields);
  // A computed field must already hold something in the model, and null is enough; undefined is
  // taken for a misspelt name.
  const missing = fields.find((field) => held[field] === undefined);
  if (missing) throw new Error(`Param "${missing}" not exist in "${model.getType()}".`);
  // A computation can leave a field alone by returning undefined for it. Comparing by content
  // keeps a new but equal list or object from counting as a change, which would set off the
  // watches that depend on it.
  const changed = fields.filter(
    (field) => values[field] !== undefined && !deepEqual(held[field], values[field]),
  );
  if (!changed.length) return false;
  if (model instanceof BaseModel) {
    model.lock();
    for (const field of changed) model.setParam(field, values[field]);
    model.unlock();
  } else {
    // Each assignment is reported by itself, so a listener can run while the later fields still
    // hold their old values.
    for (const field of changed) (model as unknown as Values)[field] = values[field];
  }
  return true;
}
