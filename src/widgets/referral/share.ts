/** Fills a service's template. Both are query values there, so a link's own "&" and "#" arrive with it. */
export function toShareAddress(template: string, values: { url: string; title: string }): string {
  return template.replace(/\{(url|title)\}/g, (_, name: "url" | "title") => encodeURIComponent(values[name]));
}
