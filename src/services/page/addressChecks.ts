/** What may be done with an address that a server, a setting or a message names. */

/** Which servers are the operator's own; `getTrust` of helper/addresses knows them. */
export interface Trust {
  webApiUrl?: string;
  trustedHosts?: string[];
}

const thisMachine = ["127.0.0.1", "localhost"];

/** A whole http or https address: one that may be opened, framed or posted to. */
export function isWebAddress(address: unknown): address is string {
  return typeof address === "string" && /^\s*(https?:)?\/\//i.test(address) && !!readWebAddress(address);
}

/** https, or http on this machine: one from which a script may come and to which card data may go. */
export function isSecureAddress(address: unknown): address is string {
  const url = isWebAddress(address) && readWebAddress(address);
  return !!url && (url.protocol === "https:" || thisMachine.includes(url.hostname));
}

/** The web API's origin or a trusted host: one that may learn who the player is. */
export function isTrustedAddress(address: string, { webApiUrl, trustedHosts }: Trust): boolean {
  const url = readWebAddress(address);
  if (!url) return false;
  const isOfWebApi = !!webApiUrl && url.origin === readWebAddress(webApiUrl)?.origin;
  return isOfWebApi || isHostTrusted(url.hostname, trustedHosts);
}

export function isHostTrusted(host: string, trustedHosts: string[] = []): boolean {
  return [...thisMachine, ...trustedHosts].includes(host.toLowerCase());
}

/**
 * Opening it would run what it holds, here or, as a command, in the native client. Browsers pass over blanks and
 * control characters in a scheme.
 */
export function isScriptAddress(address: string): boolean {
  return /^(javascript|vbscript|data|poker):/i.test(address.replace(/[^!-~]/g, ""));
}

const bareHost = /^[^\s/?#:@]+\.(?!(?:html?|php|aspx?|pdf)\b)\p{L}{2,}(?:[/?#]|$)/iu;

/** People write an address from its host on, or paste it with blanks: both would lead to a page of this server. */
export function withScheme(written: string): string {
  const address = written.trim();
  return bareHost.test(address) ? `https://${address}` : address;
}

/** Where the browser would go from this page, if that is a web server. */
function readWebAddress(address: string): URL | null {
  try {
    const url = new URL(address, globalThis.location?.href);
    return /^https?:$/.test(url.protocol) ? url : null;
  } catch {
    return null;
  }
}
