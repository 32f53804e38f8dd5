import { hasOwn } from "#framework/utils";

/** Gives web views before Chrome 93 and Safari 15.4 what es-toolkit takes for granted. */
export function installPolyfills(): void {
  if ("hasOwn" in Object) return;
  Object.defineProperty(Object, "hasOwn", { value: hasOwn, writable: true, configurable: true });
}
