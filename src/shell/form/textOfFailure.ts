import type { RequestResult } from "#framework/requests/calls";

/** For a change whose answer was lost: it may have been made. */
export const UNCONFIRMED = "pw-change-unconfirmed";

/** The key of what to say when a change failed without a reason. */
export const textOfFailure = (
  { success }: RequestResult,
  refused: string,
  unconfirmed = UNCONFIRMED,
): string => (success ? refused : unconfirmed);
