import { getTrust } from "../helper/addresses";

/**
 * Loads the page anew, and tells whether it could: without a connection it would be the browser's error page. The web
 * API's answer counts, too, because a Content-Security-Policy may forbid to ask for the page's own files.
 */
export async function reloadPage(): Promise<boolean> {
  const places = [import.meta.url, `${getTrust().webApiUrl}/`];
  try {
    await Promise.any(
      places.map((place) => fetch(place, { method: "HEAD", mode: "no-cors", cache: "no-store" })),
    );
  } catch {
    return false;
  }
  location.reload();
  return true;
}
