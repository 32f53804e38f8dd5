import { limitTime } from "#framework/timing";
import { forgetScript, loadScriptPromise } from "#services/helper/loading";
import { isSecureAddress } from "#services/page/addressChecks";

export const LOAD_TIME_LIMIT = 20_000;

interface ScriptOptions {
  id?: string;
  /** Whether the script has brought what it should. */
  isPresent?(): unknown;
}

/** Tells whether the script is in the page now. One that isn't, or not in time, is fetched anew the next time. */
export async function loadProviderScript(
  address: unknown,
  { id = String(address), isPresent = () => true }: ScriptOptions,
): Promise<boolean> {
  if (!isSecureAddress(address)) return false;
  const loading = limitTime(loadScriptPromise(address, { id }), LOAD_TIME_LIMIT);
  if (await loading.then(isPresent, () => false)) return true;
  const script = document.getElementById(id);
  if (script) forgetScript(script as HTMLScriptElement);
  return false;
}
