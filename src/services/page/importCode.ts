/** Safari's error doesn't name the file. */
const failedImport = /dynamically imported module: (\S+)$|module script failed/;

/**
 * Runs a function that imports a module. A failed import is repeated from a new address: many web views remember that
 * an address failed and never ask for it again.
 */
export async function importCode<Module>(load: () => Promise<Module>): Promise<Module> {
  try {
    return await load();
  } catch (error) {
    const failure = failedImport.exec((error as Error).message);
    const address = failure && (failure[1] ?? /\bimport\(["'`](.+?)["'`]\)/.exec(String(load))?.[1]);
    if (!address) throw error;
    const url = new URL(address, import.meta.url);
    url.searchParams.set("again", String(Date.now()));
    return import(/* @vite-ignore */ url.href);
  }
}
