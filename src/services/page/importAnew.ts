/**
 * Repeats a failed `import()` from a new address: many web views remember that an address failed and never ask
 * for it again.
 */
export function importAnew<Module>(error: Error): Promise<Module> {
  const address = /dynamically imported module: (\S+)$/.exec(error.message)?.[1];
  if (!address) throw error;
  const url = new URL(address);
  url.searchParams.set("again", String(Date.now()));
  return import(/* @vite-ignore */ url.href);
}
