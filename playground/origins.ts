export const OUTSIDE_PATH = "/outside";

/** Where outside pages and scripts are: the same server under its other name, which the widgets don't trust. */
export function outsideAddress(origin: string): string {
  const url = new URL(OUTSIDE_PATH, origin);
  url.hostname = url.hostname === "localhost" ? "127.0.0.1" : "localhost";
  return url.href;
}

/** The widgets trust this machine under its two usual names. Browsers know it under any "….localhost" as well. */
export function untrustedAddress(origin: string): string {
  const url = new URL(OUTSIDE_PATH, origin);
  url.hostname = "provider.localhost";
  return url.href;
}
