import { vi } from "vitest";

/** Components are fetched when they are first shown; a busy machine takes longer for it than a second. */
const PATIENCE = 10_000;

const { waitFor } = vi;
vi.waitFor = (callback, options = PATIENCE) => waitFor(callback, options);
