import type { RequestResult } from "#framework/requests/GuardedRequests";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import { promiseReply } from "#web-api/operations";
import { type PaymentPreset, payments } from "#web-api/payments";
import { whenGood } from "#web-api/readAttributes";
import type { Attributes, ReplyDocument } from "#web-api/replyDocument";
import { PaymentType } from "../vocabulary";
import type { PokerWidgetCashierController } from "./dataController";
import type { PaymentMethods } from "./models";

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
}

export interface PaymentSuccess {
  result: { success: true; data: Attributes };
  /** What was sent, with the method's id as `method`; the answer to a form has none. */
  payload?: Attributes;
}

export type PaymentFailure = RequestResult & Pick<PaymentSuccess, "payload">;

interface MethodList {
  paymentMethods: PaymentMethods;
  paymentMethodsList: string[];
}

/** A result that offers further methods to choose from. */
export interface PaymentStep {
  paymentGateway: MethodList;
}

export const deposits = {
  paymentType: PaymentType.DEPOSIT,
  /** What the fields of the model begin with. */
  name: "deposit",
  getList: "getDeposits",
  getDetails: "getDeposit",
  pay: "doDeposit",
  list: {
    notice: NotificationType.PW_CASHIER_DEPOSIT_GET_METHODS_REQUEST,
    changed: NotificationType.PW_CASHIER_DEPOSITS_CHANGED,
    success: NotificationType.PW_CASHIER_DEPOSIT_GET_METHODS_SUCCESS,
    failed: NotificationType.PW_CASHIER_DEPOSIT_GET_METHODS_FAILED,
  },
  details: {
    notice: NotificationType.PW_CASHIER_DEPOSIT_GET_METHOD_REQUEST,
    changed: NotificationType.PW_CASHIER_DEPOSIT_GET_METHOD_CHANGED,
    success: NotificationType.PW_CASHIER_DEPOSIT_GET_METHOD_SUCCESS,
    failed: NotificationType.PW_CASHIER_DEPOSIT_GET_METHOD_FAILED,
  },
  payment: {
    notice: NotificationType.PW_CASHIER_DEPOSIT_REQUEST,
    success: NotificationType.PW_CASHIER_DEPOSIT_SUCCESS,
    failed: NotificationType.PW_CASHIER_DEPOSIT_FAILED,
  },
  changeStep: NotificationType.PW_CASHIER_CHANGE_DEPOSIT_STEP,
  clearDetails: NotificationType.PW_CASHIER_CLEAR_DEPOSIT_METHOD_DATA,
} as const;

export const cashouts = {
  paymentType: PaymentType.WITHDRAWAL,
  name: "cashout",
  getList: "getWithdrawals",
  getDetails: "getWithdrawal",
  pay: "doWithdrawal",
  list: {
    notice: NotificationType.PW_CASHIER_CASHOUT_GET_METHODS_REQUEST,
    changed: NotificationType.PW_CASHIER_CASHOUTS_CHANGED,
    success: NotificationType.PW_CASHIER_CASHOUT_GET_METHODS_SUCCESS,
    failed: NotificationType.PW_CASHIER_CASHOUT_GET_METHODS_FAILED,
  },
  details: {
    notice: NotificationType.PW_CASHIER_CASHOUT_GET_METHOD_REQUEST,
    changed: NotificationType.PW_CASHIER_CASHOUT_GET_METHOD_CHANGED,
    success: NotificationType.PW_CASHIER_CASHOUT_GET_METHOD_SUCCESS,
    failed: NotificationType.PW_CASHIER_CASHOUT_GET_METHOD_FAILED,
  },
  payment: {
    notice: NotificationType.PW_CASHIER_CASHOUT_REQUEST,
    success: NotificationType.PW_CASHIER_CASHOUT_SUCCESS,
    failed: NotificationType.PW_CASHIER_CASHOUT_FAILED,
  },
  changeStep: NotificationType.PW_CASHIER_CHANGE_CASHOUT_STEP,
  clearDetails: NotificationType.PW_CASHIER_CLEAR_CASHOUT_METHOD_DATA,
} as const;

export type Direction = typeof deposits | typeof cashouts;

/** The inputs that a preset has filled in travel in the address. */
export function getExtraUrlParamsForMethod(
  methods: PaymentMethods,
  choice?: PresetChoice | null,
): Attributes {
  const id = choice?.isPreset && choice.fromPreset?.id;
  const inputs = Object.values((id && methods[id]?.presets[id]?.inputs) || {});
  return Object.fromEntries(inputs.filter(({ value }) => value !== "").map(({ id, value }) => [id, value]));
}

/** The calls of one direction of payments: its methods, the details of one, and the payment itself. */
export class PaymentRequests {
  /** As the server sent it: each new preferred currency narrows it afresh. */
  private wholeList: string[] = [];

  constructor(
    private readonly cashier: PokerWidgetCashierController,
    private readonly direction: Direction,
  ) {}

  listen(): void {
    const { cashier, direction } = this;
    cashier.addRequestKind({
      ...direction.list,
      flag: `${direction.name}MethodsRequested`,
      call: (_cashier, _body, ...answers) =>
        payments.paymentsWebService[direction.getList](null, ...answers, {
          urlData: { include: "payment-strings" },
        }),
      read: this.storeList,
    });
    cashier.addScopeHandler(direction.details.notice, this.loadDetails);
    cashier.addScopeHandler(direction.payment.notice, this.pay);
    cashier.addScopeHandler(direction.changeStep, ({ paymentGateway }) => this.storeDetails(paymentGateway));
    cashier.addScopeHandler(direction.clearDetails, this.clearDetails);
    cashier.setWidgetsScopeNoteHandler(NotificationType.PW_CURRENCIES_CHANGED, this.filterAnew);
  }

  private get details(): PaymentMethods {
    return this.cashier.model.fields[`${this.direction.name}MethodsEx`];
  }

  private set details(methods: PaymentMethods) {
    this.cashier.model.setParam(`${this.direction.name}MethodsEx`, methods);
  }

  private getExtraUrlParams(choice?: PresetChoice | null): Attributes {
    return getExtraUrlParamsForMethod(this.cashier.model.fields[`${this.direction.name}Methods`], choice);
  }

  // Methods

  private parse(reply: ReplyDocument, choice?: PresetChoice | null) {
    const options = { usePointerAsKey: true, isFromPreset: choice?.isPreset, fromPreset: choice?.fromPreset };
    const parsed = payments.paymentsDataParser.parsePaymentsData(reply, options);
    this.cashier
      .getScopeParam(ParamType.bamboraUtils)
      .decorateMethods(this.direction.paymentType, parsed.paymentMethods);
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
    const { name } = this.direction;
    return { [`${name}Methods`]: paymentMethods, [`${name}MethodsList`]: paymentMethodsList };
  }

  private storeList = (reply: ReplyDocument): object => {
    const { paymentText, ...list } = this.parse(reply);
    this.wholeList = list.paymentMethodsList;
    const methods = this.nameByDirection({
      ...list,
      paymentMethodsList: this.filterPaymentMethodsList(list),
    });
    this.cashier.model.update({ ...methods, [`${this.direction.name}PaymentText`]: paymentText });
    return { ...methods, paymentText };
  };

  private filterAnew = (): void => {
    const { model } = this.cashier;
    const { name } = this.direction;
    const list = { paymentMethods: model.fields[`${name}Methods`], paymentMethodsList: this.wholeList };
    if (model.fields[`${name}MethodsList`])
      model.setParam(`${name}MethodsList`, this.filterPaymentMethodsList(list));
  };

  /** The method that was tapped last is the one that counts. */
  private loadDetails = async ({ paymentMethodId, payload, success }: MethodRequest): Promise<void> => {
    const { name, getDetails, details } = this.direction;
    await this.cashier.requests.send({
      flag: `${name}MethodRequested`,
      whenBusy: "replace",
      call: () =>
        payments.paymentsWebService[getDetails](paymentMethodId, {
          extraUrlParams: this.getExtraUrlParams(payload),
        }),
      read: whenGood((reply) => {
        const { paymentText, ...list } = this.parse(reply, payload);
        this.storeDetails(list, payload?.fromPreset?.id);
        return { ...this.nameByDirection(list), paymentText };
      }),
      success: details.success,
      failed: details.failed,
    });
    success?.();
  };

  private storeDetails(
    { paymentMethods, paymentMethodsList: [firstId = ""] }: MethodList,
    presetId = "",
  ): void {
    this.details = { ...this.details, ...paymentMethods };
    const method = paymentMethods[presetId] ?? paymentMethods[firstId];
    this.cashier.sendScopeNotification(this.direction.details.changed, method);
  }

  private clearDetails = (methodId: string): void => {
    const { [methodId]: _, ...others } = this.details;
    this.details = others;
  };

  // The payment

  private pay = async ({ id, data, payload: choice }: PaymentRequest): Promise<void> => {
    if (!id) return;
    const { cashier } = this;
    const { name, pay, payment } = this.direction;
    const options = { extraUrlParams: this.getExtraUrlParams(choice) };
    const payload = { ...data, method: id };
    await cashier.requests.send<ReplyDocument, Attributes>({
      flag: `${name}Requested`,
      mustTell: true,
      call: () =>
        promiseReply((...answers) => payments.paymentsWebService[pay](id, data, ...answers, options)),
      read: whenGood((reply) => payments.paymentsDataParser.parseDoPaymentData(reply)),
      success: ({ data }) =>
        cashier.sendScopeNotification(payment.success, { result: { success: true, data }, payload }),
      failed: (result) => cashier.sendScopeNotification(payment.failed, { ...result, payload }),
    });
  };
}
