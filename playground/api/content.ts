/** An answer that is no document of the web API. */
export class Content {
  constructor(
    readonly type: string,
    readonly body: string | Uint8Array,
    readonly status = 200,
  ) {}
}

export const escapeHtml = (text: string) =>
  text.replace(/[&<>"']/g, (character) => `&#${character.charCodeAt(0)};`);

export const json = (value: unknown, status?: number) =>
  new Content("application/json", JSON.stringify(value), status);

/** The call of a function as a script's text. It runs in the browser, so it can use nothing but its arguments. */
export function callText<Values extends unknown[]>(run: (...values: Values) => unknown, ...values: Values) {
  return `(${run})(...${JSON.stringify(values).replaceAll("<", "\\u003c")});`;
}

export const script = <Values extends unknown[]>(run: (...values: Values) => unknown, ...values: Values) =>
  new Content("text/javascript; charset=utf-8", callText(run, ...values));

/** A page of somebody else, around this markup. */
export const page = (title: string, markup: string) =>
  new Content(
    "text/html; charset=utf-8",
    `<!doctype html><html lang="en"><meta charset="utf-8"><meta name="viewport" content="width=device-width">
<title>${escapeHtml(title)}</title><link rel="icon" href="data:,">
<style>body{margin:0;min-height:100vh;display:grid;place-content:center;gap:12px;justify-items:center;text-align:center;overflow-wrap:anywhere;font:16px system-ui,sans-serif;color:#fff;background:linear-gradient(135deg,#1f3b57,#0f1b29)}
button{font:inherit;min-height:44px;padding:10px 18px;border:0;border-radius:8px;background:#f0b54a;cursor:pointer}</style>
<h1>${escapeHtml(title)}</h1>${markup}</html>`,
  );
