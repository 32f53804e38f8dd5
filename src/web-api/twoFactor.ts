/*
 * Sends and checks two-factor codes, and reads or changes the type of factor and the operations it
 * protects. The parser treats all these replies alike.
 */
import { serviceGroup } from "#services/serviceGroup";
import { BaseDataParser } from "./BaseDataParser";
import { BaseWebService } from "./BaseWebService";
import { withCallbacks } from "./operations";

export class TfaWebService extends BaseWebService {
  sendTfaCode = withCallbacks("POST tfa/code/send");
  checkTfaCode = withCallbacks("POST tfa/code/check");
  getTfaType = withCallbacks("GET tfa/type");
  setTfaType = withCallbacks("POST tfa/type");
  getTfaGoogleInfo = withCallbacks("GET tfa/google/url");
  // The protected operations are named by the keys themselves.
  getTfaOperations = withCallbacks("GET tfa/operations", { fields: [], camelizeKeys: false });
  /**
   * Needs the same option as the reading operation: in camel case, a key with an underscore would
   * no longer name its operation.
   */
  setTfaOperations = withCallbacks("POST tfa/operations", { camelizeKeys: false });
}

export class TfaDataParser extends BaseDataParser {
  /**
   * These fields share one function, picked up when the parser is built.
   */
  parseTfaTypeData = this.parseSuccessData;
  parseChangeTfaTypeData = this.parseSuccessData;
  parseTfaOperationsData = this.parseSuccessData;
  parseTfaGoogleInfoData = this.parseSuccessData;
  parseSendCodeData = this.parseSuccessData;
  parseCheckTfaCodeData = this.parseSuccessData;
}

export const twoFactor = serviceGroup({
  tfaWebService: TfaWebService,
  tfaDataParser: TfaDataParser,
});
