import { inject, vi } from "vitest";

declare module "vitest" {
  interface ProvidedContext {
    patience: number;
  }
}

// The runner has no setting for it, and would give up after a second.
const { waitFor } = vi;
vi.waitFor = (callback, options = inject("patience")) => waitFor(callback, options);
