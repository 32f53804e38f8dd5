import { getTrust } from "../helper/addresses";

/** A browser reports a call that the page's policy forbids only after the call has failed. */
const REPORT_TIME = 500;

const isReachable = (address: string) =>
  fetch(address, { method: "HEAD", mode: "no-cors", cache: "no-store" }).then(
    () => true,
    () => false,
  );

/**
 * Loads the page anew, and tells whether it could: while its server can't be reached, it would be the browser's error
 * page. The web API is asked instead where a Content-Security-Policy forbids to ask for the page's own files.
 */
export async function reloadPage(): Promise<boolean> {
  const isForbidden = new Promise<boolean>((resolve) => {
    addEventListener("securitypolicyviolation", () => resolve(true), { once: true });
    setTimeout(resolve, REPORT_TIME, false);
  });
  const canLoad =
    (await isReachable(import.meta.url)) ||
    ((await isForbidden) && (await isReachable(`${getTrust().webApiUrl}/`)));
  if (canLoad) location.reload();
  return canLoad;
}
