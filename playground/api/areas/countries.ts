import type { Routes } from "../call";
import { resource } from "../documents";

const rows: [id: number, name: string, isoCode: string, dialCode: number, phoneFormat: string][] = [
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
  [14, "Brazil", "BR", 55, "+.. .. .....-...."],
  [15, "Dominican Republic", "DO", 1809, "+.-...-...-...."],
  [16, "Kazakhstan", "KZ", 7, "+. (7..) ...-..-.."],
];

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
    const names = new Intl.DisplayNames(query.locale || "en", { type: "region" });
    const translate = (country: (typeof countries)[number]) => ({
      ...country,
      name: names.of(country.isoCode) ?? country.name,
    });
    return { data: countries.map((country) => resource("country", country.id, translate(country))) };
  },
};
