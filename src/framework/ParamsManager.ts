/**
 * The types of settings and services. A module adds its settings in its `names.ts`, a service itself beside its class:
 * `declare module "#framework/ParamsManager" { interface ParamValues { moneyFormatter: MoneyFormatter } }`
 */
export interface ParamValues {
  paramsManager: ParamsManager;
}

/** What may be registered under a name. */
export type ParamValue<Name extends string> = Name extends keyof ParamValues ? ParamValues[Name] : unknown;

export interface ParamEntry {
  object: unknown;
  priority: number;
}

export interface RegistrationOptions {
  /** Lets a new registration take the place of one of the same name. */
  replaceMode?: boolean;
}

/** Priorities of the sources that parameters come from; the higher one holds, whatever the order of arrival. */
export const ParamPriority = {
  DEFAULT: 0,
  REGISTERED: 1,
  EMBEDDED_CONFIG: 10,
  PAGE_QUERY: 15,
  HOST_CONFIG: 20,
  FORCED: 1000,
} as const;

/** Every setting, shared service and component class of the system, by name. */
export class ParamsManager {
  private readonly entries = new Map<string, ParamEntry>();
  private readonly aliases = new Map<string, string>();

  constructor() {
    this.injectDefault("paramsManager", this);
  }

  /** Stores the value unless the name stands for one of higher priority already. Of two defaults the first stays. */
  inject(
    name: string,
    value: unknown,
    priority: number = ParamPriority.REGISTERED,
    { replaceMode = false }: RegistrationOptions = {},
  ): void {
    const held = this.getEntry(name)?.priority;
    const isSecondDefault = held === ParamPriority.DEFAULT && priority === held;
    if (held !== undefined && (held > priority || (isSecondDefault && !replaceMode))) return;
    this.entries.set(name, { object: value, priority });
  }

  injectDefault(name: string, value: unknown, options?: RegistrationOptions): void {
    this.inject(name, value, ParamPriority.DEFAULT, options);
  }

  /** Forgets the entry and the alias of exactly this name; aliases that point to it stay. */
  reject(name: string): void {
    this.entries.delete(name);
    this.aliases.delete(name);
  }

  addAlias(alias: string, target: string): void {
    this.aliases.set(alias, target);
  }

  getEntry(name: string): ParamEntry | undefined {
    let entry = this.entries.get(name);
    let target: string | undefined = name;
    // A chain longer than the number of aliases runs in a circle.
    for (let steps = this.aliases.size; !entry && steps > 0; steps--) {
      target = this.aliases.get(target);
      if (target === undefined) return undefined;
      entry = this.entries.get(target);
    }
    return entry;
  }

  hasValue(name: string): boolean {
    return this.getEntry(name) !== undefined;
  }

  getValue(name: string): unknown {
    return this.getEntry(name)?.object;
  }

  /** The stored entries themselves, not a copy; aliases are not among them. */
  getEntries(): Map<string, ParamEntry> {
    return this.entries;
  }
}
