/** Address of a country's flag (3 wide, 2 high), nothing for an unknown country; the code in any case. */
export async function loadFlagUrl(country: string) {
  const { flagUrls } = await import("./flagUrls");
  return flagUrls[`/node_modules/country-flag-icons/3x2/${country.toUpperCase()}.svg`];
}
