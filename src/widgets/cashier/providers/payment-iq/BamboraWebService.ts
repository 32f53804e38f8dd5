import * as ModelType from "#registry/ModelType";
import { BaseWebService, type RequestOptions } from "#web-api/BaseWebService";
import { camelCaseKeys } from "#web-api/replyDocument";
import type { PaymentType } from "../../vocabulary";
import type { ProcessReply } from "./reply";

export interface Bank {
  code: string;
  name: string;
}

export type BanksReply = Bank[] | { description?: string };

/** PaymentIQ learns nothing of the player's login, and its refusals say nothing about it. */
const asStranger: RequestOptions = {
  useAuth: false,
  useClientId: false,
  useLocale: false,
  useSkinName: false,
  useCaptcha: false,
  useFormData: false,
  sendUnauthorized: false,
  repeatable: false,
};

/** Calls the endpoint of the method that is prepared. */
export class BamboraWebService extends BaseWebService {
  override getWebApiUrl(): string {
    return this.getScopeModel(ModelType.POKER_WIDGET_BAMBORA_PAYMENT_MODEL).getEndpoint() ?? "";
  }

  override getPostHeaders(): Record<string, string> {
    return { "Content-Type": "application/json" };
  }

  /** Only the outer keys are camel-cased: a bank wants the names of a redirect's parameters as they came. */
  async processPayments(
    segment: string,
    paymentType: PaymentType,
    action: string,
    data: object,
  ): Promise<ProcessReply> {
    const path = `api/${encodeURIComponent(segment)}/${paymentType}/${action}`;
    return camelCaseKeys(await this.send(path, data, { ...asStranger, camelizeKeys: false }));
  }

  getBanksByCountry(data: { merchantId: string; countryCode: string }): Promise<BanksReply> {
    return this.send("api/directa24/getBanksByCountry", data, asStranger) as Promise<BanksReply>;
  }
}
