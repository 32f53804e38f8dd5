import type { Defaults, ScopeParts } from "#framework/BaseInitializer";

/** What a folder of the cashier brings: its `index.ts` exports one, and the cashier's `index.ts` lists it. */
export interface CashierPart {
  /** Registered at once, because a tab hears notices while it is hidden. */
  logic: ScopeParts;
  /** By their keys. A tab's page is a `lazyView`. */
  views?: Defaults;
}
