import * as PlatformType from "#registry/codes/PlatformType";

/** Loads the page anew, and tells whether it could: without a connection it would be the browser's error page. */
export async function reloadPage(): Promise<boolean> {
  // On a website the page isn't ours.
  const canLoad = __PLATFORM__ !== PlatformType.SITE && (await isServerReachable());
  if (canLoad) location.reload();
  return canLoad;
}

/**
 * Asks by a link, as a Content-Security-Policy that let this script run may still forbid to `fetch` it. An update takes
 * the script away, so then any answer counts.
 */
const isServerReachable = () =>
  new Promise<boolean>((resolve) => {
    const href = `${import.meta.url}?${Date.now()}`;
    const onload = () => resolve(true);
    const onerror = () => fetch(href).then(onload, () => resolve(false));
    const link = document.createElement("link");
    document.head.append(Object.assign(link, { rel: "preload", as: "script", href, onload, onerror }));
  });
