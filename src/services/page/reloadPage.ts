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
    const link = Object.assign(document.createElement("link"), {
      rel: "preload",
      as: "script",
      href: `${import.meta.url}?${Date.now()}`,
      onload: () => resolve(true),
      onerror: () =>
        fetch(link.href, { mode: "no-cors" }).then(
          () => resolve(true),
          () => resolve(false),
        ),
    });
    document.head.append(link);
  });
