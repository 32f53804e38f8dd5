const escapedNames: Record<string, string> = { "&": "amp", "<": "lt", ">": "gt", '"': "quot", "'": "#39" };

/** Makes a text safe inside markup; another prefix than "&" makes an escape that markup doesn't read. */
export function escapeXML(text: string, prefix = "&"): string {
  return text.replace(/[&<>"']/g, (sign) => `${prefix}${escapedNames[sign]};`);
}

export function removeExtraSpaces(text: string): string {
  return text.replace(/\s{2,}|[\r\n]/g, " ");
}

/** Keeps at most the given number of marks above and below each letter. */
export function removeDiacritics(text: string, keptMarks: number): string {
  return text.normalize("NFD").replace(/[\u0300-\u036f]+/g, (marks) => marks.slice(0, keptMarks));
}

/** The text inside a data URL. */
export function base64ToUTF8(dataUrl: string): string {
  const bytes = atob(dataUrl.slice(dataUrl.indexOf(",") + 1));
  return new TextDecoder().decode(Uint8Array.from(bytes, (byte) => byte.charCodeAt(0)));
}

/** The server counts places from "%1", our texts from "{0}". */
export function convertServerLocaleString(text: string): string {
  return text.replace(/%(\d+)/g, (_, position) => `{${Number(position) - 1}}`);
}

/** Texts and templates of the server's converter document, by their keys. */
export function parseConvertersConfig(xml: string, onRead: (texts: Record<string, string>) => void): void {
  const page = new DOMParser().parseFromString(xml, "text/xml");
  if (page.querySelector("parsererror")) return;
  const texts: Record<string, string> = {};
  for (const item of page.querySelectorAll("text-convertes > converter > item[key]")) {
    const key = item.getAttribute("key")!.replaceAll(".", "-");
    const text = item.getAttribute("text");
    const format = item.getAttribute("format");
    if (text !== null) texts[key] = text;
    if (format !== null) texts[`${key}.format`] = convertServerLocaleString(format);
  }
  onRead(texts);
}
