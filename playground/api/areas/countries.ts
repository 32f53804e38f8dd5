/*
 * Holds the table of countries and serves it with names in the caller's language. The exported
 * list keeps the English names from the table; the route replaces them for each answer without
 * changing the list.
 */
import type { Id } from "#services/helper/serverValues";
import type { Routes } from "../call";
import { resource } from "../documents";

/** Some ids came with another system. */
const rows: [id: Id, name: string, isoCode: string, dialCode: number, phoneFormat: string][] = [
  [1, "Austria", "AT", 43, "+.. ... ......."],
  [2, "Czechia", "CZ", 420, "+... ... ... ..."],
  [3, "Germany", "DE", 49, "+.. ... ........"],
  [4, "Italy", "IT", 39, "+.. ... ... ...."],
  [5, "Malta", "MT", 356, "+... .... ...."],
  [6, "Portugal", "PT", 351, "+... ... ... ..."],
  [7, "Romania", "RO", 40, "+.. ... ... ..."],
  [8, "Slovakia", "SK", 421, "+... ... ... ..."],
  [9, "Spain", "ES", 34, ""],
  [10, "Switzerland", "CH", 41, "+.. .. ... .. .."],
  [11, "Ukraine", "UA", 380, "+... (..) ...-..-.."],
  [12, "United Kingdom", "GB", 44, "+.. .... ......"],
  [13, "United States", "US", 1, "+. (...) ...-...."],
  ["BR", "Brazil", "BR", 55, "+.. .. .....-...."],
  ["DO", "Dominican Republic", "DO", 1809, "+.-...-...-...."],
  ["KZ", "Kazakhstan", "KZ", 7, "+. (7..) ...-..-.."],
];

/**
 * Only the United States differ from the rest: registration is off there, and the minimum age is
 * 21 instead of 18.
 */
export const countries = rows.map(([id, name, isoCode, dialCode, phoneFormat]) => ({
  id,
  name,
  isoCode,
  dialCode,
  phoneFormat,
  loginEnabled: true,
  registrationEnabled: isoCode !== "US",
  minAgeToPlay: isoCode === "US" ? 21 : 18,
}));

export const countryRoutes: Routes = {
  "GET countries": ({ query }) => {
    // Translates by ISO code, so DE becomes "Deutschland" for the locale de. The order stays that
    // of the table and isn't sorted anew. A malformed locale makes the constructor throw.
    const names = new Intl.DisplayNames(query.locale || "en", { type: "region" });
    return {
      data: countries.map(({ id, ...country }) =>
        resource("country", id, { ...country, name: names.of(country.isoCode) ?? country.name }),
      ),
    };
  },
};
