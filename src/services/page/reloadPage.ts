/** Loads the page anew, and tells whether it could: without a connection it would be the browser's error page. */
export async function reloadPage(): Promise<boolean> {
  const canLoad = await isServerReachable();
  if (canLoad) location.reload();
  return canLoad;
}

/** Asks by a link, as a Content-Security-Policy that let this script run may still forbid to `fetch` it. */
const isServerReachable = () =>
  new Promise<boolean>((resolve) => {
    const link = Object.assign(document.createElement("link"), {
      rel: "preload",
      as: "script",
      href: `${import.meta.url}?${Date.now()}`,
      onload: () => resolve(true),
      onerror: () => resolve(false),
    });
    document.head.append(link);
  });
