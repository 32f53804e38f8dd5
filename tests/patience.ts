/**
 * How many milliseconds a test waits for a sign. It is meant for a busy machine and costs time only when something
 * fails; whoever is after a failure sets `PATIENCE` lower.
 */
export const PATIENCE = Number(process.env.PATIENCE ?? 60_000);

/** For a whole test, or for what prepares it. */
export const TIME_LIMIT = 300_000;
