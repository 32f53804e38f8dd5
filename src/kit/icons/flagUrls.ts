/** Addresses of all flags. Only flags.ts imports this, when the first flag is shown. */
export const flagUrls = import.meta.glob<string>("/node_modules/country-flag-icons/3x2/[A-Z][A-Z].svg", {
  query: "?url&no-inline",
  import: "default",
  eager: true,
});
