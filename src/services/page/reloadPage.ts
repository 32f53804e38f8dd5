import * as PlatformType from "#registry/codes/PlatformType";

/** Loads the page anew, and tells whether it could: without a connection it would be the browser's error page. */
export async function reloadPage(): Promise<boolean> {
  // On a website the page isn't ours.
  const canLoad = __PLATFORM__ !== PlatformType.SITE && (await isPageThere());
  if (canLoad) location.reload();
  return canLoad;
}

/**
 * Asks for the page itself, as an update takes this script away. It does so by a link, as a Content-Security-Policy that
 * let this script run may still forbid to `fetch` it.
 */
const isPageThere = () =>
  new Promise<boolean>((resolve) => {
    const link = Object.assign(document.createElement("link"), {
      rel: "preload",
      as: "script",
      href: `?${Date.now()}`,
      onload: () => resolve(true),
      onerror: () => resolve(false),
    });
    document.head.append(link);
  });
