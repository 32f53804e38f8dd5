import * as ControllerType from "#registry/ControllerType";
import { EventEmitter } from "./EventEmitter";
import { type Controller, Facade, type Model } from "./Facade";
import { type Throttled, throttle } from "./timing";
import { hasOwn } from "./utils";

export const ModelEventType = {
  /** One field has changed, at once: {name, value}. */
  FIELD_CHANGED: "field-changed",
  /** A batch of fields has changed: their current values by name. */
  CHANGES: "changes",
  /** The same batch, right after. */
  CHANGE: "change",
  /** The screens of an application around the widgets are changing: what lies open over them has to close. */
  HIDE_COMPONENTS_POPOVERS: "hide-components-popovers",
  /** A form that a view holds is to be posted now. */
  SEND_FORM_DATA: "send-form-data",
} as const;

export type ModelData = Record<string, unknown>;

// biome-ignore lint/suspicious/noExplicitAny: the listener knows what its model reports
export type ModelListener = (body: any) => void;

export interface ModelOptions {
  /** Collects changes and reports them at most once per throttle delay; otherwise each is reported at once. */
  async?: boolean;
}

/** Records what models hold, on a page whose skin registers one. */
interface SnapshotsController extends Controller {
  subscribeToModel(model: BaseModel): void;
}

/** A named record of fields that tells its observers what changed. */
export class BaseModel extends EventEmitter implements Model {
  moduleName = "";

  private changedFields: string[] = [];
  private processChangedFields: string[] = [];
  private locked = false;
  private openBatches = 0;
  private readonly requestBatch: Throttled;

  constructor(
    private readonly type?: string,
    protected data: ModelData = {},
    private readonly options: ModelOptions = { async: true },
  ) {
    super();
    const delay = Facade.instance.getParam<number>("throttleModelChangesDelay") ?? 0;
    this.requestBatch = throttle(() => this.onChangeEmit(), delay);
  }

  init(): void {
    this.getSnapshotsController()?.subscribeToModel(this);
  }

  // Fields

  hasParam(name: string): boolean {
    return this.getParam(name) !== undefined;
  }

  getParam<Value = unknown>(name: string): Value | undefined {
    return hasOwn(this.data, name) ? (this.data[name] as Value) : undefined;
  }

  /** Stores the value and reports it when it changed or when `force` is set; null is a value, undefined is not. */
  setParam<Value>(name: string, value: Value, force = false): Value | undefined {
    if (!name || value === undefined) return undefined;
    const old = this.getParam(name);
    const isChanged = (force || value !== old) && !areDistinctEmptyLists(value, old);
    defineField(this.data, name, value);
    if (isChanged) this.onChangeParam(name);
    return value;
  }

  getData(fields?: string[]): ModelData {
    if (!fields) return { ...this.data };
    return Object.fromEntries(fields.map((name) => [name, this.getParam(name)]));
  }

  /** The fields of the batch that is being reported right now; undefined when none of them is asked for. */
  getChangedData(fields?: string[]): ModelData | undefined {
    const changed = this.getProcessChangedFields();
    const selected = fields ? fields.filter((name) => changed.includes(name)) : changed;
    return selected.length ? this.getData(selected) : undefined;
  }

  adoptData(data: ModelData): void {
    this.data = { ...this.data, ...data };
  }

  // Changes

  /** Holds batches back, so that several changes go out as one. Locks don't nest. */
  lock(): void {
    this.locked = true;
  }

  unlock(): void {
    this.locked = false;
    this.onChange();
  }

  /** Reports all that `change` does as one change, also when it fails half-way. Batches nest. */
  batch(change: () => void): void {
    this.openBatches++;
    try {
      change();
    } finally {
      this.openBatches--;
      if (this.changedFields.length) this.onChange();
    }
  }

  pushChangedField(name: string): void {
    this.changedFields.push(name);
  }

  /** The fields that wait for the next batch. */
  getChangedFields(): string[] {
    return this.changedFields;
  }

  setChangedFields(fields: string[]): void {
    this.changedFields = fields;
  }

  /** The fields of the batch that is being reported right now. */
  getProcessChangedFields(): string[] {
    return this.processChangedFields;
  }

  setProcessChangedFields(fields: string[]): void {
    this.processChangedFields = fields;
  }

  /** Reports a field whose value was changed in place. */
  onChangeParam(name: string): void {
    this.pushChangedField(name);
    this.emit(ModelEventType.FIELD_CHANGED, { name, value: this.getParam(name) });
    this.onChange();
  }

  onChange(): void {
    if (this.openBatches) return;
    if (this.isAsync()) this.requestBatch();
    else this.sendChanges();
  }

  /** Runs when the throttle lets a batch through. */
  protected onChangeEmit(): void {
    this.sendChanges();
  }

  sendChanges(): void {
    const fields = this.getChangedFields();
    if (this.locked || this.openBatches || !fields.length) return;
    const batch = this.getData(fields);
    this.setProcessChangedFields(fields);
    this.setChangedFields([]);
    try {
      this.emit(ModelEventType.CHANGES, batch);
      this.emit(ModelEventType.CHANGE, batch);
    } finally {
      this.setProcessChangedFields([]);
    }
  }

  dispose(): void {
    this.requestBatch.cancel();
    this.removeAllListeners();
  }

  onReplace(_previous: Model): void {}

  // Identity and surroundings

  getType(): string | undefined {
    return this.type;
  }

  override toString(): string {
    return String(this.type);
  }

  getModuleName(): string {
    return this.moduleName;
  }

  isAsync(): boolean {
    return Boolean(this.options.async);
  }

  /** A parameter of the page; `getParam` reads the model's own fields. */
  getFacadeParam<Value = unknown>(name: string): Value | undefined {
    return Facade.instance.getParam<Value>(name);
  }

  getController<C extends Controller = Controller>(name: string): C | undefined {
    return Facade.instance.getController<C>(name);
  }

  protected getSnapshotsController(): SnapshotsController | undefined {
    return this.getController(ControllerType.SNAPSHOTS_CONTROLLER);
  }
}

/** Most empty lists are made anew by whoever sets them; swapping one for another is no news. */
function areDistinctEmptyLists(a: unknown, b: unknown): boolean {
  return Array.isArray(a) && Array.isArray(b) && a !== b && !a.length && !b.length;
}

/** Field names may come from outside; a plain assignment to "__proto__" would reach the prototype. */
function defineField(data: ModelData, name: string, value: unknown): void {
  if (name === "__proto__") {
    Object.defineProperty(data, name, { value, writable: true, enumerable: true, configurable: true });
  } else {
    data[name] = value;
  }
}
