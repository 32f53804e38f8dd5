import { mapValues } from "es-toolkit";
import { getPlayerId } from "#framework/requests/playerChanges";
import { exampleDate } from "#kit/logic/datePattern";
import * as CommandType from "#registry/CommandType";
import * as ControllerType from "#registry/ControllerType";
import * as PaymentResultType from "#registry/codes/PaymentResultType";
import * as PlatformType from "#registry/codes/PlatformType";
import * as ValidationErrorType from "#registry/codes/ValidationErrorType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import { formatInFull } from "#services/currencies/amounts";
import { type PaymentStep, type PaymentSuccess, saysNo } from "../data/PaymentRequests";
import { coinPage, findMethodView } from "../methodPages";
import { findCheckout } from "../providers/checkouts/findCheckout";
import type { PaymentIqMethod } from "../providers/payment-iq/parameters";
import { nameEarlier } from "../tab/nameEarlier";
import { accountNeeds, type NeedName } from "../tab/needs";
import { PokerWidgetCashierTabScreenBaseController } from "../tab/screenController";
import { cashout, deposit, type Twin } from "../twins";
import type { PaymentScreenModel } from "./models";
import { toMoneyType } from "./money";
import { outsidePagesOf } from "./OutsidePages";
import { PaymentHandOff } from "./PaymentHandOff";
import { PaymentMethods } from "./PaymentMethods";
import { PaymentMoney } from "./PaymentMoney";
import type { Entry, FieldErrors, Method, PaymentError, PaymentResult, SentPayment, Values } from "./records";
import type { CurrencySide } from "./rules/currencies";
import {
  AMOUNT,
  asksForAmount,
  createPaymentData,
  findWrongDates,
  hasAmount,
  isFieldShown,
  keyOfError,
  listErrors,
  SHOW_TFA_CODE,
  sortErrors,
  TFA_CODE,
  textOfError,
  valuesOf,
} from "./rules/fields";
import { getLimitErrors, isPaymentIq } from "./rules/methods";
import { tellPaid } from "./tellPaid";

/**
 * Gets a payment ready with the player, sends it, one at a time, and leads them wherever its result says. Both tabs'
 * controllers come from it.
 */
export class PokerWidgetCashierPaymentScreenController extends PokerWidgetCashierTabScreenBaseController {
  protected readonly methods: PaymentMethods;
  protected readonly money: PaymentMoney;
  protected readonly handOff: PaymentHandOff;
  /** The wish that the form was last sent for, until the form is changed or emptied. */
  private sentWish: number | null = null;

  constructor(
    scopeName: string,
    name: string,
    readonly twin: Twin,
  ) {
    super(scopeName, name, twin.name);
    this.methods = new PaymentMethods(this, (id) => this.setPaymentMethodId(id));
    this.money = new PaymentMoney(this);
    this.handOff = new PaymentHandOff(this, ([error], sent, isPast) =>
      this.showDoPaymentScreenError(error, isPast ? sent : undefined),
    );
    this.addInputHandlers();
    this.addPaymentHandlers();
  }

  private addInputHandlers(): void {
    const { notices } = this.twin;
    const changeCurrency = (side: CurrencySide) => (code: string | null) => {
      this.money.changeCurrency(side, code);
      this.onEdited();
    };
    this.addScopeHandler(notices.changeMethod, (id) => {
      this.beginWish();
      this.methods.choose(id);
    });
    this.addScopeHandler(notices.checkScreenReady, (hasFailed) => this.checkScreenReady(hasFailed));
    this.addScopeHandler(notices.changeCurrentCurrency, changeCurrency("currentCurrency"));
    this.addScopeHandler(notices.changeBillCurrency, changeCurrency("billCurrency"));
    this.addScopeHandler(notices.changeField, ({ paymentMethodId, key, value }) =>
      this.changeValue(paymentMethodId, key, value),
    );
    this.addScopeHandler(notices.changeAmount, ({ value }) => {
      this.money.changeAmount(value);
      this.onEdited();
    });
    this.addScopeHandler(NotificationType.PW_CASHIER_CLEAR_INPUT_VALUES, (body) => {
      if (!body?.sent || this.isFormOf(body.sent)) this.clearInputValues();
      this.beginNextPayment(body?.sent);
    });
    this.addScopeHandler(NotificationType.PW_CASHIER_SET_HOSTED_FIELDS_ERRORS, (hostedFields) => {
      const methodId = this.screenModel.getPaymentMethodId();
      if (methodId) this.setErrors(methodId, { hostedFields });
    });
  }

  private addPaymentHandlers(): void {
    const { notices } = this.twin;
    this.addScopeHandler(notices.doPayment, (methodId) => this.doPayment(methodId));
    this.addScopeHandler(notices.ok, () => this.allowDoPayment() && this.doPayment());
    this.addScopeHandler(notices.cancel, () => this.handOff.isUnderWay() || this.methods.beginAnew());
    this.addScopeHandler(notices.success, (success) => {
      if (!saysNo(success.result.data)) this.dropTfaCode();
      if (success.isPast) this.tellPast(success);
      else this.handlePaymentSuccess(success);
      this.followPayment(success);
    });
    const otherTwin = this.twin === deposit ? cashout : deposit;
    this.addScopeHandler(otherTwin.notices.success, this.followPayment);
    // A verification may have been accepted. What is on its way knows of it.
    this.setWidgetsScopeNoteHandler(NotificationType.WA_USER_DETAILS_CHANGED, (details) => {
      if (details && !this.cashierModel.fields[this.twin.fields.detailsRequested]) this.methods.renew();
    });
    // The names of methods and fields are in the former language.
    this.setWidgetsScopeNoteHandler(NotificationType.POKER_WIDGET_LOCALE_CHANGED, () => {
      this.cashierModel.outdateAnswers();
      if (!this.isShown()) return;
      this.sendScopeNotification(notices.listRequest);
      this.methods.renew();
    });
    this.addScopeHandler(notices.failed, ({ data, sent, isPast }) => {
      const errors = listErrors(data);
      if (isPast) this.showDoPaymentScreenError(errors[0], sent);
      else this.handleCashierPaymentFailed(errors, sent);
    });
    this.addScopeHandler(notices.clearFormData, (outcome) => {
      this.screenModel.setFormData(null);
      if (!outcome?.hasFailed) this.clearInputValues();
    });
  }

  override get screenModel(): PaymentScreenModel {
    return this.getScopeModel(this.twin.screenModel);
  }

  protected get pages() {
    return outsidePagesOf(this);
  }

  private get paymentIqModel() {
    return this.getScopeModel(ModelType.POKER_WIDGET_BAMBORA_PAYMENT_MODEL);
  }

  // Getting ready

  protected getNeeds(): NeedName[] {
    return [this.twin.fields.methods, "ratesIfAny", "countries", ...accountNeeds];
  }

  override initWidget(): void {
    super.initWidget();
    this.sendScopeNotification(this.twin.notices.init);
  }

  /** Nobody waits for these two, but the providers and a skin's views read them. */
  protected override requestData(): void {
    super.requestData();
    if (this.clientModel.getGuest()) return;
    if (!this.cashierModel.getLevels()) this.sendScopeNotification(NotificationType.PW_GET_LEVELS_REQUEST);
    if (!this.cashierModel.getBalance()) this.sendScopeNotification(NotificationType.PW_GET_BALANCE_REQUEST);
  }

  protected override onDataReady(): void {
    this.methods.chooseFirst();
    this.money.offerCurrencies(this.methods.chosen);
  }

  protected override clearModel(): void {
    this.sentWish = null;
    this.methods.reset();
    super.clearModel();
    this.screenModel.reset();
    this.setPaymentMethodId(null);
  }

  protected setPaymentMethodId(paymentMethodId: string | null): void {
    const method = this.methods.find(paymentMethodId);
    const isOther = paymentMethodId !== this.screenModel.getPaymentMethodId();
    this.screenModel.update({ paymentMethodId, paymentLimitErrors: getLimitErrors(method) });
    if (isOther) this.initCustomValues();
    this.money.offerCurrencies(method);
    this.sendScopeNotification(NotificationType.PW_CASHIER_PAYMENT_METHOD_CHANGED, {
      paymentMethodId,
      paymentType: this.twin.paymentType,
    });
  }

  // The method's fields

  private changeValue(methodId: string, key: string, value: unknown): void {
    this.screenModel.changeValue(methodId, key, value);
    this.onEdited([methodId]);
  }

  /**
   * What is entered after a payment went out is a new wish: no late word on the former one may change it. PaymentIQ
   * enters the card while it pays.
   */
  private onEdited(methodIds?: string[]): void {
    if (!this.isPaidByPaymentIq()) this.beginWish();
    this.clearErrors(methodIds);
  }

  private beginWish(): void {
    this.cashierModel.beginWish();
    this.sentWish = null;
  }

  protected clearErrors(methodIds = Object.keys(this.screenModel.getErrors())): void {
    for (const methodId of methodIds) this.setErrors(methodId, undefined);
  }

  /** The card fields go on showing their errors whatever is wrong elsewhere, and need the room for them. */
  protected setErrors(methodId: string, errors: FieldErrors | undefined): void {
    const all = this.screenModel.getErrors();
    const hostedFields = all[methodId]?.hostedFields;
    this.screenModel.setErrors({ ...all, [methodId]: hostedFields ? { hostedFields, ...errors } : errors });
  }

  /** For a skin's own first values: runs when a method is chosen, and when its form has been emptied. */
  protected initCustomValues(): void {}

  protected clearInputValues(): void {
    this.screenModel.clearValues();
    this.clearErrors();
    this.money.changeAmount("");
    this.initCustomValues();
  }

  // One payment for one wish

  protected isPaying(): boolean {
    return this.cashierModel.fields[this.twin.fields.requested] || this.isPaidByPaymentIq();
  }

  private isPaidByPaymentIq(): boolean {
    return isPaymentIq(this.methods.chosen) && this.paymentIqModel.getProcessRequested();
  }

  /** The host's button, and Enter, pay where the form has a button for it, also if the operator's setting hides that. */
  protected allowDoPayment(): boolean {
    const popups = this.getWidgetsScopeModel(ModelType.POKER_WIDGET_SCREENS_MODEL).getScreensByProperty(
      "scopeName",
      this.getScopeName(),
    );
    const isCovered = popups.length > 0 || this.paymentIqModel.getBamboraCashierIframeOpened();
    return this.isInSight() && !isCovered && this.hasPayButton();
  }

  /** Now, or once a currency is chosen. */
  private hasPayButton(): boolean {
    const { chosen } = this.methods;
    const { currentCurrency, paymentCurrencies, paymentLimitErrors } = this.screenModel.fields;
    if (!chosen || paymentLimitErrors[currentCurrency ?? ""]) return false;
    const { id, textInfo, iframeSrc, disableDepositProcess } = chosen;
    const isUsable = paymentCurrencies.length > 0 || this.hasCurrency();
    const buttons = findMethodView(this.getScopeParam(this.twin.settings.pages), id, "buttons");
    return isUsable && !textInfo && !iframeSrc && !disableDepositProcess && buttons !== coinPage.buttons;
  }

  /** PaymentIQ's own cashier asks for it. */
  private hasCurrency(): boolean {
    const { currentCurrency, paymentMethodId } = this.screenModel.fields;
    const utils = this.getScopeParam(ParamType.bamboraUtils);
    return Boolean(currentCurrency) || utils.hasOwnCashier(paymentMethodId ?? "");
  }

  protected doPayment(methodId = this.screenModel.getPaymentMethodId()): void {
    const method = this.methods.find(methodId);
    if (!method || this.isPaying() || this.screenModel.getAwaitedMethodId() !== null) return;
    if (!this.hasCurrency()) {
      this.showOutcome(this.getLocalizedText("pw-cashier-empty-money-type-error"));
      return;
    }
    this.pages.offerPage(null);
    if (method.redirect?.location) {
      this.sendScopeNotification(this.twin.notices.redirect, method.redirect.location);
      return;
    }
    const unclear = this.findUnclearEntries(method);
    if (unclear.length) {
      this.showFieldErrors(method, unclear);
      return;
    }
    const data = createPaymentData(method, this.screenModel.fields);
    const sent = this.createSentPayment(method);
    if (isPaymentIq(method)) this.sendToPaymentIq(method as PaymentIqMethod, data, sent);
    else this.sendPayment(method, data, sent);
  }

  /** What the player would see sent as something else. The server judges the rest. */
  private findUnclearEntries(method: Method): PaymentError[] {
    const toError = (key: string, title: string) => ({
      title,
      source: { pointer: `data/attributes/${key}` },
    });
    const amountError = asksForAmount(method) && this.money.getAmountError();
    const dates = findWrongDates(method, valuesOf(this.screenModel.fields, method));
    return [
      ...(amountError ? [toError(AMOUNT, amountError)] : []),
      ...dates.map((key) => {
        const example = exampleDate(method.parameters?.[key]?.dateFormat);
        return toError(key, this.getLocalizedText(ValidationErrorType.NO_DATE, { 1: example }));
      }),
    ];
  }

  private createSentPayment(method: Method): SentPayment {
    this.cashierModel.beginWish();
    const { wish } = this.cashierModel;
    this.sentWish = wish;
    const amountText = hasAmount(method, this.screenModel.fields) ? this.getAmountText() : "";
    return { amountText, wish };
  }

  isFormOf(sent: SentPayment | undefined): boolean {
    return sent?.wish === this.sentWish;
  }

  protected getAmountText(): string {
    const { amount, currentCurrency } = this.screenModel.fields;
    if (!amount) return "";
    return formatInFull(
      amount,
      toMoneyType(currentCurrency),
      this.getScopeParam(ParamType.useCurrencyForShow),
    );
  }

  private sendToPaymentIq(
    { id, merchantId, sessionId, userId, endpoint, labelId }: PaymentIqMethod,
    { amount = "" }: Values,
    sent: SentPayment,
  ): void {
    const screen = this.screenModel.fields;
    this.sendScopeNotification(NotificationType.PW_CASHIER_PROCESS_BAMBORA, {
      paymentType: this.twin.paymentType,
      method: this.getScopeParam(ParamType.bamboraUtils).getMethodFromId(id),
      amount: String(amount),
      moneyType: screen.currentCurrency,
      billAmount: screen[this.twin.billAmount],
      billMoneyType: screen.billCurrency,
      ...{ merchantId, sessionId, userId, endpoint, labelId, sent },
    });
  }

  /** A preset is paid at its method, also in a second step that lists the presets again. */
  protected sendPayment(
    { id, originalId, isPreset, presets, isFromPreset, fromPreset }: Method,
    data: Values,
    sent: SentPayment,
  ): void {
    const preset = isPreset ? presets[id] : isFromPreset && fromPreset;
    const request = preset
      ? { id: originalId, payload: { isPreset: true, fromPreset: preset } }
      : { id, payload: null };
    this.sendScopeNotification(this.twin.notices.request, { ...request, data, sent });
  }

  // Results

  /** It was good for this payment only, and the server sends the next one when none comes. */
  private dropTfaCode(): void {
    const isKept = ([key]: Entry) => key !== TFA_CODE && key !== SHOW_TFA_CODE;
    const entries = mapValues(this.screenModel.getEntries(), (entries) => entries?.filter(isKept));
    this.screenModel.setEntries(entries);
  }

  protected handlePaymentSuccess({ result, sent }: PaymentSuccess): unknown {
    const data: PaymentResult = result.data;
    switch (data.resultType) {
      case PaymentResultType.MESSAGE:
        return this.onPaymentMessage(result.data, sent);
      case PaymentResultType.REDIRECT:
        return this.handOff.redirect(data, sent);
      case PaymentResultType.FORM:
        return this.handOff.openForm(data, sent);
      case PaymentResultType.IFRAME:
        return this.handOff.openFrame(data, sent);
      case PaymentResultType.PAYMENT_GATEWAY:
        return this.onPaymentDepositGateway(result.data as object as PaymentStep, sent);
      default:
        return this.pages.showInvalidResponse();
    }
  }

  private getErrorText(): string {
    return this.getLocalizedText(`pw-cashier-do-${this.twin.name}-error`);
  }

  private onPaymentMessage(message: Values, sent: SentPayment | undefined): void {
    if (!this.tellMessage(message, sent)) return;
    this.handOff.hideFormPopup();
    if (this.isFormOf(sent)) this.clearInputValues();
  }

  /** Also one of the other tab changes what the player may do in this one. */
  private followPayment = ({ result: { data }, sent }: PaymentSuccess): void => {
    if (saysNo(data)) this.methods.renew();
    else if (data.resultType !== PaymentResultType.PAYMENT_GATEWAY) this.beginNextPayment(sent);
  };

  /**
   * Wherever an accepted payment has led, the tab is back at the method's own form, with the limits and the values that
   * the server gives for the next one. The second step of another payment stays.
   */
  private beginNextPayment(sent: SentPayment | undefined): void {
    const isInSteps = this.screenModel.getPaymentStep() > 0;
    if (isInSteps && !this.isFormOf(sent)) return;
    // What the first step was paid with, such as a card, comes back only if the player gives the second one up.
    if (isInSteps) this.screenModel.clearValues();
    this.methods.beginAnew();
  }

  /** Gives whether the payment was made. */
  private tellMessage(
    message: Values,
    sent: SentPayment | undefined,
    toText = (text: string) => text,
  ): boolean {
    // Its texts are written in as many ways as errors are.
    const reason = textOfError(listErrors({ errors: message.description })[0]);
    if (saysNo(message)) {
      this.showOutcome(toText(reason || this.getErrorText()));
      return false;
    }
    this.madePayment(sent);
    tellPaid(this, toText(reason || this.getLocalizedText(`pw-cashier-${this.twin.name}-success`)));
    return true;
  }

  /** The player is about something else by now: a step that this payment still wants isn't taken any more. */
  private tellPast({ result, sent }: PaymentSuccess): void {
    const toText = (text: string) => nameEarlier(this, this.twin.name, sent?.amountText, text);
    if (result.data.resultType === PaymentResultType.MESSAGE) this.tellMessage(result.data, sent, toText);
    else this.showOutcome(toText(this.getLocalizedText("pw-cashier-payment-unfinished")));
  }

  protected madePayment(sent: SentPayment | undefined): void {
    this.sendScopeNotification(this.twin.notices.made, { amount: sent?.amountText ?? "" });
  }

  /** No money has moved yet, so a player who has gone elsewhere is only told to begin again. */
  protected onPaymentDepositGateway(step: PaymentStep, sent: SentPayment | undefined): void {
    this.handOff.hideFormPopup();
    if (!this.isFormOf(sent)) {
      this.showOutcome(this.getErrorText());
      return;
    }
    this.screenModel.putEntriesAside();
    this.clearErrors();
    // It belongs to the payment, and goes along. Another method's stays behind.
    if (!sent?.amountText) this.money.changeAmount("");
    this.methods.startGatewayStep(step);
    this.initCustomValues();
  }

  // Refusals

  private handleCashierPaymentFailed(errors: PaymentError[], sent: SentPayment | undefined): void {
    if (!errors.length) this.pages.showInvalidResponse();
    else if (errors.some(isOutdatedRate)) this.loadRates();
    else this.updateErrorsFromResponse(errors, sent);
  }

  /** The payment is over: nobody waits for the rates, and the next one may go out before they are here. */
  private loadRates(): void {
    const playerId = getPlayerId(this);
    const tell = (show: () => void) => () => playerId === getPlayerId(this) && show();
    this.executeWidgetsScopeCommand(CommandType.WIDGET_UPDATE_EXCHANGE_RATES_CMD, { useCache: false }).then(
      tell(() => this.showAlert("pw-cashier-exchange-rate-not-valid")),
      tell(() => this.showOutcome(this.getErrorText())),
    );
  }

  protected updateErrorsFromResponse(errors: PaymentError[], sent: SentPayment | undefined): void {
    const method = this.isFormOf(sent) ? this.methods.chosen : undefined;
    if (!method) this.showDoPaymentScreenError(errors[0]!);
    // What the player can't see or put right, such as a used reference, comes anew.
    if (!method || !this.showFieldErrors(method, errors)) this.methods.renew();
  }

  /** Under their fields, or as messages where the player doesn't see these. Gives whether a field is marked. */
  private showFieldErrors(method: Method, errors: PaymentError[]): boolean {
    const values = valuesOf(this.screenModel.fields, method);
    const hasAmountBlock = this.getScopeParam(this.twin.settings.amount);
    const pages = this.getScopeParam(this.twin.settings.pages);
    const isShown = (key: string) =>
      isFieldShown(method, key, values, pages) && (key !== AMOUNT || hasAmountBlock);
    const { fields, messages, asksForTfaCode } = sortErrors(errors, isShown, {
      showTfaAfterAllFieldsFilled: this.getScopeParam(ParamType.showTfaAfterAllFieldsFilled),
    });
    if (asksForTfaCode) this.screenModel.changeValue(method.id, SHOW_TFA_CODE, true);
    this.setErrors(method.id, fields);
    for (const error of messages) this.showDoPaymentScreenError(error);
    return asksForTfaCode || Object.keys(fields).length > 0;
  }

  /**
   * What the server says of rates isn't meant for players. An earlier payment is named with its error. Without any, it
   * may have been made.
   */
  protected showDoPaymentScreenError(
    error: PaymentError = { detail: this.getLocalizedText("pw-cashier-invalid-response") },
    earlier?: SentPayment,
  ): void {
    const isForPlayer = keyOfError(error) !== "exchangeRateId";
    const text = (isForPlayer && (error.detail || error.title)) || this.getErrorText();
    this.showOutcome(nameEarlier(this, this.twin.name, earlier?.amountText, text));
  }
}

const isOutdatedRate = (error: PaymentError) =>
  error.code === "notValid" && keyOfError(error).endsWith("exchangeRateId");

export class PokerWidgetCashierDepositScreenController extends PokerWidgetCashierPaymentScreenController {
  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_CASHIER_DEPOSIT_SCREEN_CONTROLLER, deposit);
    this.addScopeHandler(NotificationType.PW_CASHIER_SEND_FORM_DATA, ({ formData }) =>
      this.handOff.openForm(formData, formData.sent),
    );
  }

  /** A further deposit would be begun at the operator, and then find its checkout taken. */
  protected override isPaying(): boolean {
    return super.isPaying() || this.cashierModel.getCheckoutOpen();
  }

  protected override handlePaymentSuccess(success: PaymentSuccess): unknown {
    const checkout = findCheckout(success, this.getWidgetsScopeParam(ParamType.wrapper) === PlatformType.QT);
    return checkout
      ? this.sendScopeNotification(checkout, { ...success.result.data, sent: success.sent })
      : super.handlePaymentSuccess(success);
  }
}

export class PokerWidgetCashierCashoutScreenController extends PokerWidgetCashierPaymentScreenController {
  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_CASHIER_CASHOUT_SCREEN_CONTROLLER, cashout);
  }
}
