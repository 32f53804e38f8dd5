/** Loads the page anew, and tells whether it could: without a connection it would be the browser's error page. */
export async function reloadPage(): Promise<boolean> {
  const isReachable = await fetch(import.meta.url, {
    method: "HEAD",
    mode: "no-cors",
    cache: "no-store",
  }).then(
    () => true,
    () => false,
  );
  if (isReachable) location.reload();
  return isReachable;
}
