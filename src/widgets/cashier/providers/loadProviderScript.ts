import { forgetScript, loadScriptPromise } from "#services/helper/loading";
import { isSecureAddress } from "#services/page/addressChecks";

interface ScriptOptions {
  id?: string;
  /** Whether the script has brought what it should. */
  isPresent?(): unknown;
}

/** Tells whether the script is in the page now. One that isn't is fetched anew the next time. */
export async function loadProviderScript(
  address: unknown,
  { id, isPresent = () => true }: ScriptOptions,
): Promise<boolean> {
  if (!isSecureAddress(address)) return false;
  const script = await loadScriptPromise(address, { id }).catch(() => null);
  if (!script) return false;
  if (isPresent()) return true;
  forgetScript(script);
  return false;
}
