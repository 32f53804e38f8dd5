export const FACEBOOK = "facebook";
export const GOOGLE = "google";
export const META_MASK = "metamask";
export const TELEGRAM = "telegram";

/**
 * The provider's name in addresses and bodies of web calls; "" for an unknown one, because the code comes from
 * outside and must not shape an address.
 */
export function getApiIdentityProvider(provider: string): string {
  return [FACEBOOK, GOOGLE, META_MASK, TELEGRAM].includes(provider) ? provider : "";
}
