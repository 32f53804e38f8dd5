import type { ServiceGroup } from "#services/registerServices";
import { BaseWebService } from "./BaseWebService";
import { withCallbacksOnly } from "./operations";

declare module "#framework/ParamsManager" {
  interface ParamValues {
    commonWebService: CommonWebService;
  }
}

export class CommonWebService extends BaseWebService {
  scheme = withCallbacksOnly("GET scheme/<name>", { useAuth: false, headers: {} });
}

export const schemes: ServiceGroup = {
  commonWebService: CommonWebService,
};
