/*
 * Fetches a scheme by its name: `scheme("registration")` becomes GET scheme/registration, sent
 * without the player's token and with callbacks.
 */
import { serviceGroup } from "#services/serviceGroup";
import { BaseWebService } from "./BaseWebService";
import { withCallbacksOnly } from "./operations";

export class CommonWebService extends BaseWebService {
  scheme = withCallbacksOnly("GET scheme/<name>", { useAuth: false, headers: {} });
}

export const schemes = serviceGroup({
  commonWebService: CommonWebService,
});
