/**
 * Tracks an image's loading; failure is "failed" here, but "error" in LoaderStatus.
 */
export const PENDING = "pending";
export const LOADING = "loading";
export const LOADED = "loaded";
export const FAILED = "failed";
