import { limitTime } from "#framework/timing";

const DATABASE = "poker-widgets";
const STORE = "keys";
const KEY = "device";
const OPENING_TIME = 2000;
const IV_LENGTH = 12;
const ALGORITHM = "AES-GCM";

let deviceKey: Promise<CryptoKey> | undefined;

/** Makes a text unreadable outside this browser. */
export async function encipher(text: string): Promise<string> {
  const iv = crypto.getRandomValues(new Uint8Array(IV_LENGTH));
  const key = await getDeviceKey();
  const content = await crypto.subtle.encrypt({ name: ALGORITHM, iv }, key, new TextEncoder().encode(text));
  return btoa(String.fromCharCode(...iv, ...new Uint8Array(content)));
}

/** Fails for a text that this browser didn't encipher. */
export async function decipher(text: string): Promise<string> {
  const bytes = Uint8Array.from(atob(text), (letter) => letter.charCodeAt(0));
  const iv = bytes.slice(0, IV_LENGTH);
  const key = await getDeviceKey();
  const content = await crypto.subtle.decrypt({ name: ALGORITHM, iv }, key, bytes.slice(IV_LENGTH));
  return new TextDecoder().decode(content);
}

/** The browser keeps the key and uses it for us, but never shows it, not even to this page. */
function getDeviceKey(): Promise<CryptoKey> {
  deviceKey ??= loadDeviceKey();
  deviceKey.catch(() => {
    deviceKey = undefined;
  });
  return deviceKey;
}

async function loadDeviceKey(): Promise<CryptoKey> {
  const opening = indexedDB.open(DATABASE);
  opening.onupgradeneeded = () => opening.result.createObjectStore(STORE);
  // Safari 14.1.1 may never answer a page's first request.
  const database = await limitTime(finish(opening), OPENING_TIME);
  const held = await finish<CryptoKey | undefined>(database.transaction(STORE).objectStore(STORE).get(KEY));
  if (held) return held;
  const key = await crypto.subtle.generateKey({ name: ALGORITHM, length: 256 }, false, [
    "encrypt",
    "decrypt",
  ]);
  await finish(database.transaction(STORE, "readwrite").objectStore(STORE).put(key, KEY));
  return key;
}

function finish<Result>(request: IDBRequest<Result>): Promise<Result> {
  return new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });
}
