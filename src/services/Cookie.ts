const dayInMilliseconds = 24 * 60 * 60 * 1000;

/** The page's cookies. Values are written as they are given and read with their URI escapes decoded. */
export class Cookie {
  get(name: string): string | undefined {
    const entry = document.cookie.split("; ").find((cookie) => cookie.startsWith(`${name}=`));
    return entry && decode(entry.slice(name.length + 1));
  }

  /** Without a number of days the cookie lasts as long as the browser session. */
  set(name: string, value?: string | null, days?: number) {
    const expires =
      days === undefined ? "" : `; expires=${new Date(Date.now() + days * dayInMilliseconds).toUTCString()}`;
    // biome-ignore lint/suspicious/noDocumentCookie: the Cookie Store API is younger than the web views we run in.
    document.cookie = `${name}=${value ?? ""}${expires}; path=/`;
  }
}

function decode(text: string) {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}
