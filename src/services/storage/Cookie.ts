import { decode } from "../helper/addresses";

declare module "#framework/ParamsManager" {
  interface ParamValues {
    cookie: Cookie;
  }
}

const DAY = 24 * 60 * 60 * 1000;

/** The page's cookies. Their names may hold what a link says, and must not become others. */
export class Cookie {
  /** Other scripts write a name as it is, such as "partner[id]". */
  get(name: string): string | undefined {
    const isWanted = (text: string) => decode(text.replace(/=.*/, "=")) === `${name}=`;
    const entry = document.cookie.split("; ").find(isWanted);
    return entry && decode(entry.replace(/.*?=/, ""));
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
