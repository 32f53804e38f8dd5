/*
 * Keeps each declared field in a signal behind a getter and setter, so a computation that reads
 * the field follows it. `observe` has to run before `init`, which subscribes to the signals known
 * by then and turns later changes into events. `dispose` ends these subscriptions, but the fields
 * stay readable and writable.
 */
import { type Signal, signal } from "@preact/signals-core";
import { type ModelData, ModelEventType } from "./BaseModel";
import { EventEmitter } from "./EventEmitter";
import type { Model } from "./Facade";
import { deepCopy } from "./utils";

/** A model whose fields are observable properties of the object itself. */
export class AbstractModel extends EventEmitter implements Model {
  private readonly signals = new Map<string, Signal<unknown>>();
  private disposer: (() => void) | undefined;

  constructor(private readonly type?: string) {
    super();
  }

  /** Declares observable properties with their first values; subclasses do so in their constructor. */
  protected observe(properties: ModelData): void {
    for (const [name, value] of Object.entries(properties)) {
      const property = signal(value);
      this.signals.set(name, property);
      Object.defineProperty(this, name, {
        enumerable: true,
        get: () => property.value,
        set: (next: unknown) => {
          property.value = next;
        },
      });
    }
  }

  getType(): string | undefined {
    return this.type;
  }

  init(): void {
    const ends = [...this.signals].map(([name, property]) => {
      let isFirst = true;
      // A signal calls a new subscriber at once with its present value. The flag swallows that
      // call, so only later changes are emitted, one field per event and as a copy.
      return property.subscribe((value) => {
        if (!isFirst) this.emit(ModelEventType.CHANGE, { [name]: deepCopy(value) });
        isFirst = false;
      });
    });
    this.disposer = () => {
      for (const end of ends) end();
    };
  }

  /**
   * Without an argument this gives all declared fields; a name that was never declared comes back
   * as undefined.
   */
  getData(fields: string[] = [...this.signals.keys()]): ModelData {
    return Object.fromEntries(fields.map((name) => [name, deepCopy(this.signals.get(name)?.value)]));
  }

  /**
   * Unlike in `getData`, leaving out the names gives an empty object.
   */
  getChangedData(fields: string[] = []): ModelData {
    return this.getData(fields);
  }

  dispose(): void {
    this.disposer?.();
  }
}
