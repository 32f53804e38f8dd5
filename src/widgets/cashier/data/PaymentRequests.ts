import type { RequestResult, Success } from "#framework/requests/calls";
import * as PaymentResultType from "#registry/codes/PaymentResultType";
import * as ParamType from "#registry/ParamType";
import type { PaymentPreset } from "#web-api/paymentRecords";
import { payments } from "#web-api/payments";
import { whenGood } from "#web-api/readAttributes";
import type { Attributes, ReplyDocument } from "#web-api/replyDocument";
import type { SentPayment } from "../payment/records";
import type { Twin } from "../twins";
import { LinkTarget } from "../vocabulary";
import type { MethodsById } from "./models";
import type { Cashier } from "./requestKinds";

/** Says that a method is offered as one of its presets, and as which. */
export interface PresetChoice {
  isPreset?: boolean;
  fromPreset?: Partial<PaymentPreset>;
}

export interface MethodRequest {
  paymentMethodId: string;
  payload?: PresetChoice | null;
  /** The load has ended, however it went: the notices tell the outcome. */
  success?(): void;
}

export interface PaymentRequest {
  /** For a preset, that of its method. */
  id?: string;
  data: Attributes;
  payload?: PresetChoice | null;
  sent?: SentPayment;
}

export interface PaymentSuccess {
  result: { success: true; data: Attributes };
  /** What was sent, with the method's id as `method`; the answer to a form has none. */
  payload?: Attributes;
  sent?: SentPayment;
  isPast?: true;
}

export type PaymentFailure = RequestResult & Pick<PaymentSuccess, "payload" | "sent">;

interface MethodList {
  paymentMethods: MethodsById;
  paymentMethodsList: string[];
}

/** A result that offers further methods to choose from. */
export interface PaymentStep {
  paymentGateway: MethodList;
}

const readResult = whenGood((reply) => payments.paymentsDataParser.parseDoPaymentData(reply));

/** Only a message says by itself whether the payment was made. */
export const saysNo = ({ resultType, success }: Attributes): boolean =>
  resultType === PaymentResultType.MESSAGE && !success;

/**
 * How the answer to a payment is read and told, or that to a form which carries one on. A message that says no is told
 * like any result, but as with every refusal the player can put right at once what was wrong.
 */
export const tellResult = (
  onResult: (result: Attributes, isPast?: true) => void,
  onFailed: (result: RequestResult) => void,
) => ({
  read(reply: ReplyDocument) {
    const result = readResult(reply);
    return result && !saysNo(result) ? result : undefined;
  },
  /** The cashier sends such a form by itself. */
  goesOnAlone: ({ resultType, autosubmit, target }: Attributes) =>
    resultType === PaymentResultType.FORM && Boolean(autosubmit) && target === LinkTarget.SELF,
  success: ({ data, isPast }: Success<Attributes>) => onResult(data, isPast),
  failed(failure: RequestResult) {
    const refusal = failure.success && readResult(failure.data as ReplyDocument);
    if (refusal) onResult(refusal, failure.isPast);
    else onFailed(failure);
  },
});

/** The inputs that a preset has filled in travel in the address. */
function getExtraUrlParamsForMethod(methods: MethodsById, choice?: PresetChoice | null): Attributes {
  const id = choice?.isPreset && choice.fromPreset?.id;
  const inputs = Object.values((id && methods[id]?.presets[id]?.inputs) || {});
  return Object.fromEntries(inputs.filter(({ value }) => value !== "").map(({ id, value }) => [id, value]));
}

/** The calls of one direction of payments: its methods, the details of one, and the payment itself. */
export class PaymentRequests {
  /** As the server sent it: each new preferred currency narrows it afresh. */
  private wholeList: string[] = [];

  constructor(
    private readonly cashier: Cashier,
    private readonly twin: Twin,
  ) {}

  listen(): void {
    const { cashier } = this;
    const { calls, fields, notices } = this.twin;
    cashier.addRequestKind({
      notice: notices.listRequest,
      flag: fields.listRequested,
      call: () =>
        payments.paymentsWebService[calls.list](null, undefined, undefined, {
          urlData: { include: "payment-strings" },
        }),
      read: this.storeList,
      changed: notices.listChanged,
      success: notices.listSuccess,
      failed: notices.listFailed,
    });
    cashier.addScopeHandler(notices.methodRequest, this.loadDetails);
    cashier.addScopeHandler(notices.request, this.pay);
    cashier.addScopeHandler(notices.changeStep, ({ paymentGateway }) => this.storeDetails(paymentGateway));
  }

  private get details(): MethodsById {
    return this.cashier.model.fields[this.twin.fields.details];
  }

  private set details(methods: MethodsById) {
    this.cashier.model.setParam(this.twin.fields.details, methods);
  }

  private getExtraUrlParams(choice?: PresetChoice | null): Attributes {
    return getExtraUrlParamsForMethod(this.cashier.model.fields[this.twin.fields.methods], choice);
  }

  // Methods

  private parse(reply: ReplyDocument, choice?: PresetChoice | null) {
    const options = { usePointerAsKey: true, isFromPreset: choice?.isPreset, fromPreset: choice?.fromPreset };
    const parsed = payments.paymentsDataParser.parsePaymentsData(reply, options);
    this.cashier
      .getScopeParam(ParamType.bamboraUtils)
      .decorateMethods(this.twin.paymentType, parsed.paymentMethods);
    return parsed;
  }

  private filterPaymentMethodsList({ paymentMethods, paymentMethodsList }: MethodList): string[] {
    const preferred = this.cashier.clientModel.getPreferredCurrency();
    if (!preferred || this.cashier.getWidgetsScopeParam(ParamType.showOtherCurrencies))
      return paymentMethodsList;
    return paymentMethodsList.filter((id) => paymentMethods[id]?.moneyTypes?.includes(preferred));
  }

  /** Listeners get the methods under the names that the model has for them. */
  private nameByDirection({ paymentMethods, paymentMethodsList }: MethodList) {
    const { fields } = this.twin;
    return { [fields.methods]: paymentMethods, [fields.list]: paymentMethodsList };
  }

  private storeList = (reply: ReplyDocument): object => {
    const { paymentText, ...list } = this.parse(reply);
    this.wholeList = list.paymentMethodsList;
    const methods = this.nameByDirection({
      ...list,
      paymentMethodsList: this.filterPaymentMethodsList(list),
    });
    this.cashier.model.update({ ...methods, [this.twin.fields.text]: paymentText });
    return { ...methods, paymentText };
  };

  /** The player's preferred currency may come after the list, or change. */
  filterAnew(): void {
    const { model } = this.cashier;
    const { fields } = this.twin;
    const list = { paymentMethods: model.fields[fields.methods], paymentMethodsList: this.wholeList };
    if (model.fields[fields.list]) model.setParam(fields.list, this.filterPaymentMethodsList(list));
  }

  /** The method that was tapped last is the one that counts. */
  private loadDetails = async ({ paymentMethodId, payload, success }: MethodRequest): Promise<void> => {
    const { calls, fields, notices } = this.twin;
    await this.cashier.requests.send({
      flag: fields.detailsRequested,
      whenBusy: "replace",
      call: () =>
        payments.paymentsWebService[calls.details](paymentMethodId, {
          extraUrlParams: this.getExtraUrlParams(payload),
        }),
      read: whenGood((reply) => {
        const { paymentText, ...list } = this.parse(reply, payload);
        this.storeDetails(list, payload?.fromPreset?.id);
        return { ...this.nameByDirection(list), paymentText };
      }),
      success: notices.methodSuccess,
      failed: notices.methodFailed,
    });
    success?.();
  };

  private storeDetails(
    { paymentMethods, paymentMethodsList: [firstId = ""] }: MethodList,
    presetId = "",
  ): void {
    this.details = { ...this.details, ...paymentMethods };
    const method = paymentMethods[presetId] ?? paymentMethods[firstId];
    this.cashier.sendScopeNotification(this.twin.notices.methodChanged, method);
  }

  // The payment

  private pay = async ({ id, data, payload: choice, sent }: PaymentRequest): Promise<void> => {
    if (!id) return;
    const { cashier } = this;
    const { calls, fields, notices } = this.twin;
    const options = { extraUrlParams: this.getExtraUrlParams(choice) };
    const payload = { ...data, method: id };
    await cashier.changes.send<ReplyDocument, Attributes>({
      flag: fields.requested,
      call: () => payments.paymentsWebService[calls.pay](id, data, undefined, undefined, options),
      ...tellResult(
        (result, isPast) =>
          cashier.sendScopeNotification(notices.success, {
            result: { success: true, data: result },
            ...{ payload, sent, isPast },
          }),
        (failure) => cashier.sendScopeNotification(notices.failed, { ...failure, payload, sent }),
      ),
    });
  };
}
