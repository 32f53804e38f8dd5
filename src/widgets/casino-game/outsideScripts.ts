import { getTrust } from "#services/helper/addresses";
import { loadScriptPromise } from "#services/helper/loading";
import { isWebAddress } from "#services/page/addressChecks";
import type { LaunchParams } from "./launchOptions";

/** Where the renderer may put its bet slip, in pixels from the window's edges. */
export interface RendererOffsets {
  betSlipOffsetTop: number;
  betSlipOffsetBottom: number;
  stickyTop: number;
}

export interface Renderer {
  kill(): void;
  updateOptions(offsets: RendererOffsets): void;
}

declare global {
  /** Comes with the script of the sportsbook's renderer. */
  var BTRenderer: new () => { initialize(options: object): Renderer };
  /** Comes with the aggregator's script. */
  var sg: { launch(params: LaunchParams, onSuccess: () => void, onFailure: (error: unknown) => void): void };
}

/** Such a script can do whatever the page can, so nobody on its way may be able to change it. */
function isSafeSource(address: string | undefined): address is string {
  if (!isWebAddress(address)) return false;
  const { protocol, origin } = new URL(address, location.href);
  const { webApiUrl } = getTrust();
  return (
    protocol === "https:" || (isWebAddress(webApiUrl) && origin === new URL(webApiUrl, location.href).origin)
  );
}

export async function loadGameScript(address: string | undefined): Promise<void> {
  if (!isSafeSource(address)) throw new Error(`No script may be loaded from "${address}"`);
  await loadScriptPromise(address);
}

export const launchByAggregator = (params: LaunchParams) =>
  new Promise<void>((resolve, reject) => sg.launch(params, resolve, reject));
