declare module "#framework/ParamsManager" {
  interface ParamValues {
    cookie: Cookie;
  }
}

const DAY = 24 * 60 * 60 * 1000;

/** The page's cookies. Their names may hold what a link says, and must not become others. */
export class Cookie {
  get(name: string): string | undefined {
    const start = `${encodeURIComponent(name)}=`;
    const entry = document.cookie.split("; ").find((text) => text.startsWith(start));
    return entry === undefined ? undefined : decode(entry.slice(start.length));
  }

  /** Without a number of days the cookie lasts until the web view is closed. */
  set(name: string, value?: string | null, days?: number): void {
    const expires =
      typeof days === "number" ? `; expires=${new Date(Date.now() + days * DAY).toUTCString()}` : "";
    // biome-ignore lint/suspicious/noDocumentCookie: the web views of the hosts have no cookie store.
    document.cookie = `${encodeURIComponent(name)}=${encode(value ?? "")}${expires}; path=/`;
  }
}

/** Encodes only what would not come back as it was, because others read these cookies too. */
function encode(value: string): string {
  // biome-ignore lint/suspicious/noControlCharactersInRegex: control characters end a cookie.
  return value.replace(/[%;\u0000-\u001f\u007f]/g, encodeURIComponent);
}

function decode(value: string): string {
  try {
    return decodeURIComponent(value);
  } catch {
    return value;
  }
}
