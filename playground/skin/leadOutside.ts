import { outsideAddress } from "../origins";

const addressFields = [
  [HTMLScriptElement, "src"],
  [HTMLIFrameElement, "src"],
  [HTMLLinkElement, "href"],
  [HTMLFormElement, "action"],
] as const;

/** "https://pay.example/v1/pay.js" → "<outside>/pay.example/v1/pay.js", and the same for a link into WhatsApp; other addresses stay. */
function lead<Address>(address: Address): Address | string {
  const [, rest] =
    /^https:\/\/(.*)$/.exec(String(address).replace(/^whatsapp:\/\//, "https://whatsapp/")) ?? [];
  return rest ? `${outsideAddress(location.origin)}/${rest}` : address;
}

/** Whatever the page loads, calls or opens on the internet comes from the stand-ins in `playground/outside`. */
export function leadOutside(): void {
  for (const [{ prototype }, name] of addressFields) {
    const field = Object.getOwnPropertyDescriptor(prototype, name)!;
    Object.defineProperty(prototype, name, {
      ...field,
      set(address) {
        field.set!.call(this, lead(address));
      },
    });
  }
  const { fetch, open } = window;
  window.fetch = (address, options) => fetch(lead(address), options);
  window.open = (address, ...options) => open(lead(address), ...options);
}
