import type { Id } from "#services/helper/serverValues";
import type { CountryInfoData } from "../records";

declare module "#framework/ParamsManager" {
  interface ParamValues {
    countriesHelper: CountriesHelper;
  }
}

type Countries = CountryInfoData[] | null | undefined;
type Field = keyof CountryInfoData;

/** Finds countries in a list; null for those that are not in it. */
export class CountriesHelper {
  getCountryById(countries: Countries, id: Id): CountryInfoData | null {
    return this.getCountryByParam(countries, "id", id);
  }

  getCountryByIsoCode(countries: Countries, isoCode: string): CountryInfoData | null {
    return this.getCountryByParam(countries, "isoCode", isoCode);
  }

  getCountryByName(countries: Countries, name: string): CountryInfoData | null {
    return this.getCountryByParam(countries, "name", name);
  }

  getCountryByParam<Name extends Field>(
    countries: Countries,
    field: Name,
    value: CountryInfoData[Name],
  ): CountryInfoData | null {
    return countries?.find((country) => country[field] === value) ?? null;
  }

  /** The countries by one of their fields. */
  getCountriesData(countries: Countries, key: Field = "id"): Record<string, CountryInfoData> {
    return Object.fromEntries((countries ?? []).map((country) => [country[key], country]));
  }
}
