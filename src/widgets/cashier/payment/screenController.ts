import * as CommandType from "#registry/CommandType";
import * as ControllerType from "#registry/ControllerType";
import * as PaymentResultType from "#registry/codes/PaymentResultType";
import * as PlatformType from "#registry/codes/PlatformType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import { amounts } from "#services/currencies/amounts";
import { loadScriptPromise } from "#services/helper/loading";
import { isSecureAddress } from "#services/page/addressChecks";
import type { PaymentStep, PaymentSuccess } from "../data/PaymentRequests";
import { findCheckout } from "../providers/checkouts/findCheckout";
import type { PaymentIqMethod } from "../providers/payment-iq/parameters";
import { accountNeeds, type NeedName } from "../tab/needs";
import { PokerWidgetCashierTabScreenBaseController } from "../tab/screenController";
import { cashout, deposit, type Twin } from "../twins";
import type { PaymentScreenModel } from "./models";
import { toMoneyType } from "./money";
import { outsidePagesOf } from "./OutsidePages";
import { PaymentHandOff } from "./PaymentHandOff";
import { PaymentMethods } from "./PaymentMethods";
import { PaymentMoney } from "./PaymentMoney";
import type { FieldErrors, Method, PaymentError, PaymentResult, Values } from "./records";
import type { CurrencySide } from "./rules/currencies";
import {
  AMOUNT,
  createPaymentData,
  isFieldShown,
  keyOfError,
  listErrors,
  SHOW_TFA_CODE,
  sortErrors,
  valuesOf,
  withDependedValues,
  withPresetValues,
} from "./rules/fields";
import { getLimitErrors, isPaymentIq } from "./rules/methods";
import { SentPayment } from "./SentPayment";

/**
 * Gets a payment ready with the player, sends it, one at a time, and leads them wherever its result says. Both tabs'
 * controllers come from it.
 */
export class PokerWidgetCashierPaymentScreenController extends PokerWidgetCashierTabScreenBaseController {
  protected readonly methods: PaymentMethods;
  protected readonly money: PaymentMoney;
  protected readonly sent: SentPayment;
  protected readonly handOff: PaymentHandOff;

  constructor(
    scopeName: string,
    name: string,
    readonly twin: Twin,
  ) {
    super(scopeName, name, twin.name);
    this.methods = new PaymentMethods(this, (id) => this.setPaymentMethodId(id));
    this.money = new PaymentMoney(this);
    this.sent = new SentPayment(this);
    this.handOff = new PaymentHandOff(this, this.sent, (error) => this.showDoPaymentScreenError(error));
    this.addInputHandlers();
    this.addPaymentHandlers();
  }

  private addInputHandlers(): void {
    const { notices } = this.twin;
    const changeCurrency = (side: CurrencySide) => (code: string | null) => {
      this.money.changeCurrency(side, code);
      this.onEdited();
    };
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
    this.addScopeHandler(
      NotificationType.PW_CASHIER_CLEAR_INPUT_VALUES,
      () => this.sent.isFormInSight() && this.clearInputValues(),
    );
    this.addScopeHandler(NotificationType.PW_CASHIER_SET_HOSTED_FIELDS_ERRORS, (hostedFields) => {
      const methodId = this.screenModel.getPaymentMethodId();
      if (methodId) this.setErrors(methodId, { hostedFields });
    });
  }

  private addPaymentHandlers(): void {
    const { notices } = this.twin;
    this.addScopeHandler(notices.doPayment, (methodId) => this.doPayment(methodId));
    this.addScopeHandler(notices.ok, () => this.allowDoPayment() && this.doPayment());
    this.addScopeHandler(notices.cancel, () => !this.isPaying() && this.methods.requestDetails());
    this.addScopeHandler(notices.success, (body) => {
      this.sent.recall(body.sent);
      this.sent.whilePending(() => this.handlePaymentSuccess(body));
    });
    this.addScopeHandler(notices.failed, ({ data, sent }) => {
      this.sent.recall(sent);
      this.sent.whilePending(async () => {
        await this.handleCashierPaymentFailed(listErrors(data));
        this.sent.loseForm();
      });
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
    return [this.twin.fields.methods, "exchangeRates", "countries", ...accountNeeds];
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

  protected override setScreenReady(ready: boolean): void {
    super.setScreenReady(ready && (!this.methods.chosen?.jsTag || this.screenModel.getJsTagScriptLoaded()));
  }

  protected async loadJsTagScript(address: string): Promise<void> {
    this.setScreenReady(false);
    const isLoaded =
      isSecureAddress(address) && (await loadScriptPromise(address).then(Boolean, () => false));
    if (this.methods.chosen?.jsTag !== address) return;
    this.screenModel.setJsTagScriptLoaded(isLoaded);
    this.checkScreenReady(!isLoaded);
  }

  protected override clearModel(): void {
    this.sent.loseForm();
    this.methods.reset();
    super.clearModel();
    this.screenModel.reset({ outcomePending: this.screenModel.getOutcomePending() });
    this.setPaymentMethodId(null);
  }

  protected setPaymentMethodId(paymentMethodId: string | null): void {
    const method = this.methods.find(paymentMethodId);
    this.screenModel.update({
      paymentMethodId,
      paymentLimitErrors: getLimitErrors(method),
      jsTagScriptLoaded: false,
    });
    this.initHiddenValues();
    this.initCustomValues();
    this.money.offerCurrencies(method);
    this.sendScopeNotification(NotificationType.PW_CASHIER_PAYMENT_METHOD_CHANGED, {
      paymentMethodId,
      paymentType: this.twin.paymentType,
    });
    if (method?.jsTag) this.loadJsTagScript(method.jsTag);
    else if (method) this.setScreenReady(this.prerequisites.areThere());
  }

  // The method's fields

  private changeValue(methodId: string, key: string, value: unknown): void {
    this.screenModel.changeValues(methodId, withDependedValues(this.methods.find(methodId), key, value));
    this.onEdited([methodId]);
  }

  /** What is entered after a payment went out is a new wish: no late word on the former one may empty it. */
  private onEdited(methodIds?: string[]): void {
    if (!this.isPaying()) this.sent.loseForm();
    this.clearErrors(methodIds);
  }

  /** The card fields go on showing their errors whatever is typed elsewhere, and need the room for them. */
  protected clearErrors(methodIds = Object.keys(this.screenModel.getErrors())): void {
    for (const methodId of methodIds) {
      const hostedFields = this.screenModel.getErrors()[methodId]?.hostedFields;
      this.setErrors(methodId, hostedFields && { hostedFields });
    }
  }

  protected setErrors(methodId: string, errors: FieldErrors | undefined): void {
    this.screenModel.setErrors({ ...this.screenModel.getErrors(), [methodId]: errors });
  }

  protected initHiddenValues(): void {
    const method = this.methods.chosen;
    if (method)
      this.screenModel.changeValues(
        method.id,
        withPresetValues(method, this.screenModel.getValues()[method.id]),
      );
  }

  /** For a skin's own first values: runs when a method is chosen, and when its form has been emptied. */
  protected initCustomValues(): void {}

  protected clearInputValues(): void {
    this.screenModel.clearValues();
    this.money.changeAmount("");
    this.initHiddenValues();
    this.initCustomValues();
  }

  // One payment for one wish

  protected isPaying(): boolean {
    return (
      this.cashierModel.fields[this.twin.fields.requested] ||
      this.screenModel.getOutcomePending() ||
      (isPaymentIq(this.methods.chosen) && this.paymentIqModel.getProcessRequested())
    );
  }

  /** The host's button knows less than the form's, so it is trusted less. */
  protected allowDoPayment(): boolean {
    const popups = this.getWidgetsScopeModel(ModelType.POKER_WIDGET_SCREENS_MODEL).getScreensByProperty(
      "scopeName",
      this.getScopeName(),
    );
    const isCovered = popups.length > 0 || this.paymentIqModel.getBamboraCashierIframeOpened();
    const isBlocked = Object.keys(this.screenModel.getPaymentLimitErrors()).length > 0;
    return this.isInSight() && !isCovered && !isBlocked && !this.methods.chosen?.disableDepositProcess;
  }

  protected doPayment(methodId = this.screenModel.getPaymentMethodId()): void {
    const method = this.methods.find(methodId);
    if (!method || this.isPaying() || this.cashierModel.fields[this.twin.fields.detailsRequested]) return;
    this.pages.offerPage(null);
    if (method.redirect?.location) {
      this.sendScopeNotification(this.twin.notices.redirect, method.redirect.location);
      return;
    }
    const data = createPaymentData(method, this.screenModel.fields);
    this.sent.begin(method.id, this.getAmountText(), data);
    if (isPaymentIq(method)) this.sendToPaymentIq(method as PaymentIqMethod);
    else this.sendPayment(method, data);
  }

  protected getAmountText(): string {
    const { amount, currentCurrency } = this.screenModel.fields;
    const options = { useCurrencyForShow: this.getScopeParam(ParamType.useCurrencyForShow) };
    return amount
      ? amounts.dataFormatter.formatMoneyDigit(amount, toMoneyType(currentCurrency), options)
      : "";
  }

  private sendToPaymentIq({ id, merchantId, sessionId, userId, endpoint, labelId }: PaymentIqMethod): void {
    const screen = this.screenModel.fields;
    this.paymentIqModel.setProcessRequested(true);
    this.sendScopeNotification(NotificationType.PW_CASHIER_PROCESS_BAMBORA, {
      paymentType: this.twin.paymentType,
      method: this.getScopeParam(ParamType.bamboraUtils).getMethodFromId(id),
      amount: screen.paymentAmount,
      moneyType: screen.currentCurrency,
      billAmount: screen[this.twin.billAmount],
      billMoneyType: screen.billCurrency,
      ...{ merchantId, sessionId, userId, endpoint, labelId },
    });
  }

  protected sendPayment({ id, originalId, isFromPreset, fromPreset }: Method, data: Values): void {
    const request = isFromPreset
      ? { id: originalId, payload: { isPreset: true, fromPreset } }
      : { id, payload: null };
    this.sendScopeNotification(this.twin.notices.request, { ...request, data });
  }

  // Results

  protected handlePaymentSuccess({ result }: PaymentSuccess): unknown {
    const data: PaymentResult = result.data;
    switch (data.resultType) {
      case PaymentResultType.MESSAGE:
        return this.onPaymentMessage(result.data);
      case PaymentResultType.REDIRECT:
        return this.handOff.redirect(data);
      case PaymentResultType.FORM:
        return this.handOff.openForm(data);
      case PaymentResultType.IFRAME:
        return this.handOff.openFrame(data);
      case PaymentResultType.PAYMENT_GATEWAY:
        return this.onPaymentDepositGateway(result.data as object as PaymentStep);
      default:
        return this.pages.showInvalidResponse();
    }
  }

  private showPaymentError(): void {
    this.showErrorText(this.getLocalizedText(`pw-cashier-do-${this.twin.name}-error`));
  }

  private async onPaymentMessage({ success, description }: Values): Promise<void> {
    const text: string | undefined = Array.isArray(description) ? description[0] : undefined;
    if (!success) return text ? this.showErrorText(text) : this.showPaymentError();
    this.madePayment();
    this.sendWidgetsScopeNotification(NotificationType.POKER_WIDGET_SHOW_ALERT, {
      text: text || this.getLocalizedText(`pw-cashier-${this.twin.name}-success`),
    });
    this.handOff.hideFormPopup();
    this.sendScopeNotification(NotificationType.PW_GET_BALANCE_REQUEST);
    if (!this.sent.isFormInSight()) return;
    this.clearInputValues();
    // Its limits have changed.
    await this.methods.requestDetails();
  }

  protected madePayment(): void {
    this.sendScopeNotification(this.twin.notices.made, { amount: this.sent.amountText });
  }

  /** No money has moved yet, so a player who has gone elsewhere is only told to begin again. */
  protected onPaymentDepositGateway(step: PaymentStep): void {
    this.handOff.hideFormPopup();
    if (this.sent.isFormInSight()) this.methods.startGatewayStep(step);
    else this.showPaymentError();
  }

  // Refusals

  private async handleCashierPaymentFailed(errors: PaymentError[]): Promise<void> {
    if (!errors.length) return this.pages.showInvalidResponse();
    if (
      !errors.some(({ code, source }) => code === "notValid" && source?.pointer?.endsWith("exchangeRateId"))
    )
      return this.updateErrorsFromResponse(errors);
    await this.executeWidgetsScopeCommand(CommandType.WIDGET_UPDATE_EXCHANGE_RATES_CMD, {
      useCache: false,
    }).then(
      this.sent.forThisPlayer(() => this.showAlert("pw-cashier-exchange-rate-not-valid")),
      // A tab in sight shows its screen error.
      this.sent.forThisPlayer(() => this.isShown() || this.showPaymentError()),
    );
  }

  protected updateErrorsFromResponse(errors: PaymentError[]): void {
    const method = this.sent.isFormInSight() ? this.methods.chosen : undefined;
    if (!method) {
      this.showDoPaymentScreenError(errors[0]!);
      return;
    }
    const values = valuesOf(this.screenModel.fields, method.id);
    const hasAmountBlock = this.getScopeParam(this.twin.settings.amount);
    const pages = this.getScopeParam(this.twin.settings.pages);
    const isShown = (key: string) =>
      isFieldShown(method, key, values, pages) && (key !== AMOUNT || hasAmountBlock);
    const { fields, messages, asksForTfaCode } = sortErrors(errors, isShown, {
      showTfaAfterAllFieldsFilled: this.getScopeParam(ParamType.showTfaAfterAllFieldsFilled),
    });
    if (asksForTfaCode) this.screenModel.changeValues(method.id, { [SHOW_TFA_CODE]: true });
    this.setErrors(method.id, fields);
    for (const error of messages) this.showDoPaymentScreenError(error);
  }

  /** What the server says of rates and bills isn't meant for players. */
  protected showDoPaymentScreenError(error: PaymentError): void {
    const text = error.detail || error.title;
    if (text && !["exchangeRateId", "billCurrency"].includes(keyOfError(error))) this.showErrorText(text);
    else this.showPaymentError();
  }
}

export class PokerWidgetCashierDepositScreenController extends PokerWidgetCashierPaymentScreenController {
  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_CASHIER_DEPOSIT_SCREEN_CONTROLLER, deposit);
    this.addScopeHandler(NotificationType.PW_CASHIER_SEND_FORM_DATA, ({ formData }) =>
      this.handOff.openForm(formData),
    );
  }

  /** A further deposit would be begun at the operator, and then find its checkout taken. */
  protected override isPaying(): boolean {
    const checkouts = [
      ModelType.POKER_WIDGET_RBK_MONEY_MODEL,
      ModelType.POKER_WIDGET_RAZORPAY_MODEL,
    ] as const;
    return super.isPaying() || checkouts.some((name) => this.getScopeModel(name).getCheckout());
  }

  protected override handlePaymentSuccess(success: PaymentSuccess): unknown {
    const checkout = findCheckout(success, this.getWidgetsScopeParam(ParamType.wrapper) === PlatformType.QT);
    return checkout
      ? this.sendScopeNotification(checkout, success.result.data)
      : super.handlePaymentSuccess(success);
  }
}

export class PokerWidgetCashierCashoutScreenController extends PokerWidgetCashierPaymentScreenController {
  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_CASHIER_CASHOUT_SCREEN_CONTROLLER, cashout);
  }
}
