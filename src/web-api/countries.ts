/*
 * Asks the server for its countries, with `useAuth` off, and turns the reply into plain records.
 * The parser first rejects a reply that has errors or lacks data, then fills one record per
 * resource over the defaults in `unknownCountry`.
 */
import { ApiError } from "#framework/errors";
import { type CountryInfoData, unknownCountry } from "#services/records";
import type { CoreServices } from "#services/registerServices";
import { BaseDataParser } from "./BaseDataParser";
import { BaseWebService } from "./BaseWebService";
import { withPromise } from "./operations";
import { type Attributes, fillRecord, type ReplyDocument, resourcesOf } from "./replyDocument";

declare module "#framework/ParamsManager" {
  interface ParamValues {
    countryWebService: CountryWebService;
    countriesDataParser: CountriesDataParser;
  }
}

export class CountryWebService extends BaseWebService {
  getCountries = withPromise("GET countries", { useAuth: false });
}

export class CountriesDataParser extends BaseDataParser {
  parseCountriesData(document: ReplyDocument): CountryInfoData[] {
    this.parseAndThrowErrors(document);
    if (!document.data) throw new ApiError("The reply has no countries");
    // The resource's id goes in as `countryId`, which counts only if the attributes have no `id`
    // or a null one: `{ id: 3, countryId: 7 }` gives 3, `{ countryId: 7 }` gives 7.
    return resourcesOf(document).map(({ id, attributes }) =>
      this.parseCountryInfo({ countryId: id, ...attributes }),
    );
  }

  parseCountryInfo(attributes: Attributes): CountryInfoData {
    return fillRecord(unknownCountry, attributes, { id: "countryId" });
  }
}

export const countries: CoreServices = {
  countryWebService: CountryWebService,
  countriesDataParser: CountriesDataParser,
};
