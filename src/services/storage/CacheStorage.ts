declare module "#framework/ParamsManager" {
  interface ParamValues {
    cacheStorage: CacheStorage;
  }
}

const CACHE = "json-cache";
const DOCUMENT = "/cacheData.json";

/** Keeps one value in the page's cache, where some web views keep data longer than in the local storage. */
export class CacheStorage {
  async getStoredValue<Value = unknown>(key: string): Promise<Value | null> {
    try {
      const reply = await caches.match(DOCUMENT);
      return (await reply?.json())?.[key] ?? null;
    } catch {
      return null;
    }
  }

  async hasStoredValue(key: string): Promise<boolean> {
    return Object.keys((await this.getStoredValue<object>(key)) ?? {}).length > 0;
  }

  /** Takes the place of whatever was stored before, under any key. */
  async storeValue(key: string, value: unknown): Promise<void> {
    try {
      const cache = await caches.open(CACHE);
      await cache.put(DOCUMENT, new Response(JSON.stringify({ [key]: value })));
    } catch {
      // Without a cache nothing is kept.
    }
  }

  async removeStoredValue(_key: string): Promise<void> {
    try {
      await caches.delete(CACHE);
    } catch {
      // Without a cache there is nothing to remove.
    }
  }
}
