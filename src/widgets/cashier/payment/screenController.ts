import * as CommandType from "#registry/CommandType";
import * as ControllerType from "#registry/ControllerType";
import * as PaymentResultType from "#registry/codes/PaymentResultType";
import * as PlatformType from "#registry/codes/PlatformType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import { amounts } from "#services/currencies/amounts";
import { payments } from "#web-api/payments";
import type { ReplyDocument } from "#web-api/replyDocument";
import type { PaymentStep, PaymentSuccess } from "../data/PaymentRequests";
import { findCheckout } from "../providers/checkouts/findCheckout";
import type { PaymentIqMethod } from "../providers/payment-iq/parameters";
import { cashout, deposit, type Twin } from "../twins";
import { LinkTarget } from "../vocabulary";
import { PaymentInputController } from "./inputController";
import { toMoneyType } from "./money";
import { outsidePagesOf } from "./OutsidePages";
import type { Method, PaymentError, PaymentForm, PaymentResult, SelfSentForm, Values } from "./records";
import {
  AMOUNT,
  createPaymentData,
  isFieldShown,
  keyOfError,
  listErrors,
  SHOW_TFA_CODE,
  sortErrors,
  valuesOf,
} from "./rules/fields";
import { elementsOf, getFormFields } from "./rules/forms";
import { isPaymentIq } from "./rules/methods";

/** The payment that went out last. Its outcome may come when the tab shows something else. */
interface Attempt {
  methodId: string;
  amountText: string;
  /** The form that it was sent from has been emptied since. */
  isFormGone: boolean;
}

/** Sends a payment, one at a time, and leads the player wherever its result says. */
export class PokerWidgetCashierPaymentScreenController extends PaymentInputController {
  private attempt: Attempt | null = null;
  /** What belongs to the present player; the next one gets a new record. */
  private player = { pendingOutcomes: 0 };

  constructor(scopeName: string, name: string, twin: Twin) {
    super(scopeName, name, twin);
    const { notices } = twin;
    this.addScopeHandler(notices.doPayment, (methodId) => this.doPayment(methodId));
    this.addScopeHandler(notices.ok, () => this.allowDoPayment() && this.doPayment());
    this.addScopeHandler(notices.cancel, () => !this.isPaying() && this.requestMethodData());
    this.addScopeHandler(notices.redirect, (address) => this.pages.openLink(this.pages.generateUrl(address)));
    this.addScopeHandler(notices.success, (body) => this.whilePending(() => this.handlePaymentSuccess(body)));
    this.addScopeHandler(notices.failed, ({ data }) =>
      this.whilePending(() => this.handleCashierPaymentFailed(listErrors(data))),
    );
    this.addScopeHandler(notices.autoSendForm, ({ formData }) => this.autoSendForm(formData));
    this.addScopeHandler(notices.sendFormSelf, (form) => this.sendFormSelf(form));
    this.addScopeHandler(notices.clearFormData, (outcome) => {
      this.screenModel.setFormData(null);
      if (!outcome?.hasFailed) this.clearInputValues();
    });
    this.setWidgetsScopeNoteHandler(NotificationType.POKER_WIDGET_PLAYER_ID_CHANGED, () => {
      this.player = { pendingOutcomes: 0 };
      this.attempt = null;
      this.screenModel.setOutcomePending(false);
    });
  }

  protected get pages() {
    return outsidePagesOf(this);
  }

  private get paymentIqModel() {
    return this.getScopeModel(ModelType.POKER_WIDGET_BAMBORA_PAYMENT_MODEL);
  }

  protected get wrapper(): string {
    return this.getWidgetsScopeParam(ParamType.wrapper);
  }

  protected getPaymentText(key: string, values?: Values): string {
    return this.getLocalizedText(`pw-cashier-${this.twin.name}-${key}`, values);
  }

  protected override clearModel(): void {
    if (this.attempt) this.attempt.isFormGone = true;
    super.clearModel();
  }

  // One payment for one wish

  protected isPaying(): boolean {
    return (
      this.cashierModel.fields[this.twin.fields.requested] ||
      this.screenModel.getOutcomePending() ||
      (isPaymentIq(this.getMethodDetails()) && this.paymentIqModel.getProcessRequested())
    );
  }

  /** Keeps further payments back until the work is done, whatever happens to the tab meanwhile. */
  private async whilePending(work: () => unknown): Promise<void> {
    const { player } = this;
    player.pendingOutcomes++;
    this.screenModel.setOutcomePending(true);
    try {
      await work();
    } finally {
      player.pendingOutcomes--;
      this.screenModel.setOutcomePending(this.player.pendingOutcomes > 0);
    }
  }

  /** Makes an action that does nothing once another player has come. */
  private forThisPlayer<Values extends unknown[]>(action: (...values: Values) => unknown) {
    const { player } = this;
    return (...values: Values): void => void (player === this.player && action(...values));
  }

  /** Whether the tab still shows the form from which the last payment was sent. */
  private isAttemptInSight(): boolean {
    return (
      this.attempt?.isFormGone === false && this.attempt.methodId === this.screenModel.getPaymentMethodId()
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
    return this.isInSight() && !isCovered && !isBlocked && !this.getMethodDetails()?.disableDepositProcess;
  }

  protected doPayment(methodId?: string): void {
    const method = this.getMethodDetails(methodId);
    if (!method || this.isPaying() || this.cashierModel.fields[this.twin.fields.detailsRequested]) return;
    if (method.redirect?.location) {
      this.sendScopeNotification(this.twin.notices.redirect, method.redirect.location);
      return;
    }
    this.attempt = { methodId: method.id, amountText: this.getAmountText(), isFormGone: false };
    if (isPaymentIq(method)) this.sendToPaymentIq(method as PaymentIqMethod);
    else this.sendPayment(method, createPaymentData(method, this.screenModel.fields));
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
        return this.onPaymentRedirect(data);
      case PaymentResultType.FORM:
        return this.onPaymentForm(data);
      case PaymentResultType.IFRAME:
        return this.onPaymentIFrame(data);
      case PaymentResultType.PAYMENT_GATEWAY:
        return this.onPaymentDepositGateway(result.data as object as PaymentStep);
      default:
        return this.pages.showInvalidResponse();
    }
  }

  /** The other tab's form is none of this payment's business. */
  private hideFormPopup(): void {
    const popup = this.getScopeModel(ModelType.POKER_WIDGET_CASHIER_PAYMENT_FORM_SCREEN_MODEL);
    if (popup.getPaymentType() === this.twin.paymentType)
      this.sendScopeNotification(NotificationType.PW_CASHIER_HIDE_PAYMENT_FORM_SCREEN);
  }

  private showPaymentError(): void {
    this.showErrorText(this.getLocalizedText(`pw-cashier-do-${this.twin.name}-error`));
  }

  private async onPaymentMessage({ success, description }: Values): Promise<void> {
    const text: string | undefined = Array.isArray(description) ? description[0] : undefined;
    if (!success) {
      if (text) return this.showErrorText(text);
      return this.isAttemptInSight() ? this.showScreenError() : this.showPaymentError();
    }
    this.madePayment();
    this.sendWidgetsScopeNotification(NotificationType.POKER_WIDGET_SHOW_ALERT, {
      text: text || this.getPaymentText("success"),
    });
    this.hideFormPopup();
    this.sendScopeNotification(NotificationType.PW_GET_BALANCE_REQUEST);
    if (!this.isAttemptInSight()) return;
    this.clearInputValues();
    // Its limits have changed.
    await this.requestMethodData();
  }

  protected madePayment(): void {
    this.sendScopeNotification(this.twin.notices.made, { amount: this.attempt?.amountText ?? "" });
  }

  protected showConfirmPayment(confirm: () => void, cancel: () => void): Promise<void> {
    const question = this.getPaymentText("redirect-content-text", { 0: this.attempt?.amountText ?? "" });
    return this.whilePending(() =>
      this.pages.askToLeave({
        content: question.replace(" ?", "?"),
        confirmText: this.getPaymentText("redirect-ok-text"),
        confirm,
        cancel,
      }),
    );
  }

  protected onPaymentRedirect({ location, transactionId }: PaymentResult): void {
    if (!this.pages.checkAddress(location)) return;
    const redirect = () => this.pages.redirect(this.pages.getRedirectUrl(location));
    if (this.wrapper === PlatformType.HTML5)
      this.showConfirmPayment(redirect, () => transactionId && this.confirmPaymentCancel(transactionId));
    else redirect();
    this.hideFormPopup();
  }

  /** The player has said no, and needs to hear nothing of how that went. */
  protected confirmPaymentCancel(transactionId: string | number): void {
    this.cancelTransaction({ transactionId }).catch(({ message }: Error) =>
      console.error(`Cancel transaction error: ${message}`),
    );
  }

  protected async cancelTransaction({ transactionId }: { transactionId: string | number }) {
    const service = this.getWidgetsScopeParam(ParamType.moneyWebService);
    const reply = await service.cancelPaymentTransaction(transactionId);
    return payments.paymentsDataParser.parseCancelPaymentTransaction(reply);
  }

  protected onPaymentIFrame({ src }: PaymentResult): void {
    if (!this.pages.checkAddress(src)) return;
    this.hideFormPopup();
    this.sendScopeNotification(NotificationType.PW_CASHIER_SHOW_IFRAME_PAYMENT_SCREEN, {
      src: this.pages.getFrameUrl(src),
    });
  }

  /** No money has moved yet, so a player who has gone elsewhere is only told to begin again. */
  protected onPaymentDepositGateway(step: PaymentStep): void {
    this.hideFormPopup();
    if (this.isAttemptInSight()) this.startGatewayStep(step);
    else this.showPaymentError();
  }

  // Forms

  protected onPaymentForm(formData: PaymentForm): unknown {
    const { notices, paymentType } = this.twin;
    if (!formData.autosubmit)
      return this.sendScopeNotification(NotificationType.PW_CASHIER_SHOW_PAYMENT_FORM_SCREEN, {
        formData,
        paymentType,
      });
    // The popup's form has been answered: left open, it could be submitted again.
    this.hideFormPopup();
    if (formData.target === LinkTarget.BLANK)
      return this.sendScopeNotification(notices.autoSendForm, { formData });
    if (formData.target !== LinkTarget.SELF) return this.pages.showInvalidResponse();

    return this.sendFormSelf({
      formData,
      requestData: getFormFields(elementsOf(formData)),
      onSuccess: (data) => this.sendScopeNotification(notices.success, { result: { success: true, data } }),
      onFailed: (errors) => this.onSubmitFormError(errors),
    });
  }

  protected onSubmitFormError([error]: PaymentError[]): void {
    if (error) this.showDoPaymentScreenError(error);
    else this.pages.showInvalidResponse();
  }

  protected autoSendForm(formData: PaymentForm): void {
    if (!this.pages.checkAddress(formData.action)) {
      this.hideFormPopup();
      return;
    }
    if (this.isAttemptInSight()) this.screenModel.update({ formData, formConfirmed: false });
    const isHeld = () => this.screenModel.getFormData() === formData;
    const send = () => {
      if (isHeld()) this.screenModel.sendFormData();
      // The tab that would post it has gone.
      else
        this.sendScopeNotification(NotificationType.PW_CASHIER_SHOW_AUTO_SENDING_FORM_IFRAME_SCREEN, {
          formData,
          redirect: true,
        });
    };
    const drop = () => {
      if (isHeld()) this.screenModel.setFormData(null);
      this.hideFormPopup();
    };
    // A browser opens a window only on a tap.
    if (this.wrapper === PlatformType.QT) send();
    else this.showConfirmPayment(send, drop);
  }

  protected sendFormSelf({ formData, requestData, onSuccess, onFailed }: SelfSentForm): Promise<void> {
    const onReply = (reply: ReplyDocument) =>
      reply.errors || !reply.data
        ? onFailed(listErrors(reply))
        : onSuccess(payments.paymentsDataParser.parseDoPaymentData(reply));
    return this.whilePending(() =>
      this.pages.request(formData, requestData).then(
        this.forThisPlayer(onReply),
        this.forThisPlayer(() => onFailed([])),
      ),
    );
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
      this.forThisPlayer(() => this.showAlert("pw-cashier-exchange-rate-not-valid")),
      // A tab in sight shows its screen error.
      this.forThisPlayer(() => this.isShown() || this.showPaymentError()),
    );
  }

  protected updateErrorsFromResponse(errors: PaymentError[]): void {
    const method = this.isAttemptInSight() ? this.getMethodDetails() : undefined;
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
      this.onPaymentForm(formData),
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
    const checkout = findCheckout(success, this.wrapper === PlatformType.QT);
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
