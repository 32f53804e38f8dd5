/** Safari's error doesn't name the file, but the function that imports it does. */
const lostModule = /imported module: (\S+)$|module script failed/;
const importedFile = /import\(["'`](.+?)["'`]/;

/**
 * Runs a function that imports a module. A failed import is repeated from a new address: many web views remember that
 * an address failed and never ask for it again.
 */
export const importCode = <Module>(load: () => Promise<Module>): Promise<Module> =>
  load().catch((error: Error) => {
    const lost = lostModule.exec(error.message);
    const address = lost && (lost[1] ?? importedFile.exec(String(load))?.[1]);
    if (!address) throw error;
    return import(/* @vite-ignore */ `${address}?again=${Date.now()}`);
  });
