/*
 * Requests the affiliates' bonus codes and reads the reply into records, with gaps filled from the
 * record of an unknown code. The declaration makes both classes known to the typed parameters, and
 * `affiliates` has to list them under those same names.
 */
import { type AffiliateBonusCodeData, unknownAffiliateBonusCode } from "#services/records";
import type { CoreServices } from "#services/registerServices";
import { BaseDataParser } from "./BaseDataParser";
import { BaseWebService } from "./BaseWebService";
import { withCallbacks } from "./operations";
import { type Attributes, fillRecord, type ReplyDocument, resourcesOf } from "./replyDocument";

declare module "#framework/ParamsManager" {
  interface ParamValues {
    affiliatesWebService: AffiliatesWebService;
    affiliateBonusCodesDataParser: AffiliateBonusCodesDataParser;
  }
}

export class AffiliatesWebService extends BaseWebService {
  getBonusCodes = withCallbacks("GET affiliates/bonus-codes", { useAuth: false });
}

export class AffiliateBonusCodesDataParser extends BaseDataParser {
  parseBonusCodesData(document: ReplyDocument): AffiliateBonusCodeData[] {
    // A resource without attributes still gives an entry, made of the defaults.
    return resourcesOf(document).map(({ attributes = {} }) => this.parseBonusCodeInfo(attributes));
  }

  parseBonusCodeInfo(attributes: Attributes): AffiliateBonusCodeData {
    // The code is read apart from the other fields: its default replaces only null and undefined.
    // The record's id comes from the attribute affiliateId.
    const { code, ...others } = unknownAffiliateBonusCode;
    return {
      ...fillRecord(others, attributes, { id: "affiliateId" }),
      code: (attributes.code ?? code) as typeof code,
    };
  }
}

export const affiliates: CoreServices = {
  affiliatesWebService: AffiliatesWebService,
  affiliateBonusCodesDataParser: AffiliateBonusCodesDataParser,
};
