const importedFile = /import\(["'`](.+?)["'`]/;

/**
 * Runs a function that imports a module. A failed import is repeated from a new address: many web views remember that
 * an address failed and never ask for it again. Safari's error doesn't name the file, so the function has to.
 */
export const importCode = <Module>(load: () => Promise<Module>): Promise<Module> =>
  load().catch((error: Error) => {
    // Every browser calls it a module that is missing. Any other error is the module's own.
    const address = /module/.test(error.message) && importedFile.exec(String(load))?.[1];
    if (!address) throw error;
    return import(/* @vite-ignore */ `${address}?again=${Date.now()}`);
  });
