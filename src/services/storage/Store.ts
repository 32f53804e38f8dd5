declare module "#framework/ParamsManager" {
  interface ParamValues {
    store: Store;
  }
}

/**
 * The page's local storage, with values as JSON text. Without storage, because it is full or the page may not
 * use it, nothing is kept and nothing fails.
 */
export class Store {
  /** `raw` gives the text as it was stored. */
  getStoredValue(key: string, raw: true): string | null;
  getStoredValue<Value = unknown>(key: string, raw?: false): Value | null;
  getStoredValue(key: string, raw = false): unknown {
    return attempt(() => {
      const text = localStorage.getItem(key);
      return raw || text === null ? text : JSON.parse(text);
    });
  }

  hasStoredValue(key: string): boolean {
    return this.getStoredValue(key, true) !== null;
  }

  storeValue(key: string, value: unknown, { noStringify = false } = {}): void {
    attempt(() => localStorage.setItem(key, noStringify ? String(value) : JSON.stringify(value)));
  }

  removeStoredValue(key: string): void {
    attempt(() => localStorage.removeItem(key));
  }
}

function attempt<Result>(access: () => Result): Result | null {
  try {
    return access();
  } catch {
    return null;
  }
}
