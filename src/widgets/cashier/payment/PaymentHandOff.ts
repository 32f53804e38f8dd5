import * as ControllerType from "#registry/ControllerType";
import * as PlatformType from "#registry/codes/PlatformType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import { openFromTimer } from "#shell/host/Questions";
import { payments } from "#web-api/payments";
import { tellResult } from "../data/PaymentRequests";
import { LinkTarget } from "../vocabulary";
import type { PaymentTabOwner } from "./models";
import { outsidePagesOf } from "./OutsidePages";
import type { PaymentError, PaymentForm, PaymentResult, SelfSentForm, SentPayment } from "./records";
import { listErrors } from "./rules/fields";
import { elementsOf, getFormFields } from "./rules/forms";

/** Leads the player on to the page, the frame or the form by which a payment goes on outside. */
export class PaymentHandOff {
  private formsSent = 0;

  constructor(
    private readonly tab: PaymentTabOwner,
    private readonly onFormRefused: (errors: PaymentError[], sent?: SentPayment, isPast?: true) => void,
  ) {
    const { notices } = tab.twin;
    tab.addScopeHandler(notices.redirect, (address) => this.pages.openLink(this.pages.generateUrl(address)));
    tab.addScopeHandler(notices.autoSendForm, ({ formData }) => this.autoSendForm(formData));
    tab.addScopeHandler(notices.sendFormSelf, (form) => this.sendFormSelf(form));
  }

  private get pages() {
    return outsidePagesOf(this.tab);
  }

  /** What goes on with a payment keeps the next one back as the payment itself does. */
  private get payments() {
    return this.tab.getScopeController(ControllerType.POKER_WIDGET_CASHIER_CONTROLLER).changes;
  }

  private get wrapper(): string {
    return this.tab.getWidgetsScopeParam(ParamType.wrapper);
  }

  /** Unlike the tab's flag, this is over as soon as the answer is here. */
  isUnderWay(): boolean {
    return this.payments.isRunning(this.tab.twin.fields.requested);
  }

  /** The other tab's form is none of this payment's business. */
  hideFormPopup(): void {
    const popup = this.tab.getScopeModel(ModelType.POKER_WIDGET_CASHIER_PAYMENT_FORM_SCREEN_MODEL);
    if (popup.getPaymentType() === this.tab.twin.paymentType)
      this.tab.sendScopeNotification(NotificationType.PW_CASHIER_HIDE_PAYMENT_FORM_SCREEN);
  }

  private showConfirmPayment(sent: SentPayment | undefined, confirm: () => void, cancel: () => void): void {
    const prefix = `pw-cashier-${this.tab.twin.name}-redirect`;
    const question = this.tab.getLocalizedText(`${prefix}-content-text`, { 0: sent?.amountText ?? "" });
    this.pages.askToLeave(this.tab.twin, {
      content: question.replace(" ?", "?"),
      confirmText: this.tab.getLocalizedText(`${prefix}-ok-text`),
      confirm,
      cancel,
    });
  }

  redirect({ location, transactionId }: PaymentResult, sent?: SentPayment): void {
    if (!this.pages.checkAddress(location)) return;
    const redirect = () => this.pages.redirect(this.tab.twin, location, sent);
    if (this.wrapper === PlatformType.HTML5)
      this.showConfirmPayment(
        sent,
        redirect,
        () => transactionId && this.confirmPaymentCancel(transactionId),
      );
    else redirect();
    this.hideFormPopup();
  }

  /** The player has said no, and needs to hear nothing of how that went. */
  private confirmPaymentCancel(transactionId: string | number): void {
    this.cancelTransaction({ transactionId }).catch(({ message }: Error) =>
      console.error(`Cancel transaction error: ${message}`),
    );
  }

  private async cancelTransaction({ transactionId }: { transactionId: string | number }) {
    const service = this.tab.getWidgetsScopeParam(ParamType.moneyWebService);
    const reply = await service.cancelPaymentTransaction(transactionId);
    return payments.paymentsDataParser.parseCancelPaymentTransaction(reply);
  }

  openFrame({ src }: PaymentResult, sent?: SentPayment): void {
    if (!this.pages.checkAddress(src)) return;
    this.hideFormPopup();
    this.tab.sendScopeNotification(NotificationType.PW_CASHIER_SHOW_IFRAME_PAYMENT_SCREEN, {
      src: this.pages.getFrameUrl(src),
      sent,
    });
  }

  // Forms

  openForm(form: PaymentForm, sent?: SentPayment): unknown {
    const formData = { ...form, sent };
    const { notices, paymentType } = this.tab.twin;
    if (!formData.autosubmit)
      return this.tab.sendScopeNotification(NotificationType.PW_CASHIER_SHOW_PAYMENT_FORM_SCREEN, {
        formData,
        paymentType,
      });
    // The popup's form has been answered: left open, it could be submitted again.
    this.hideFormPopup();
    if (formData.target === LinkTarget.BLANK)
      return this.tab.sendScopeNotification(notices.autoSendForm, { formData });
    if (formData.target !== LinkTarget.SELF) return this.pages.showInvalidResponse();

    return this.sendFormSelf({
      formData,
      requestData: getFormFields(elementsOf(formData)),
      onSuccess: (data, isPast) =>
        this.tab.sendScopeNotification(notices.success, { result: { success: true, data }, sent, isPast }),
      onFailed: (errors, isPast) => this.onFormRefused(errors, sent, isPast),
    });
  }

  private autoSendForm(formData: PaymentForm): void {
    const { sent } = formData;
    if (!this.pages.checkAddress(formData.action)) {
      this.hideFormPopup();
      return;
    }
    if (this.tab.isFormOf(sent)) this.tab.screenModel.update({ formData, formConfirmed: false });
    const isHeld = () => this.tab.screenModel.getFormData() === formData;
    const send = () => {
      if (isHeld()) this.tab.screenModel.sendFormData();
      // The tab that would post it has gone.
      else
        this.tab.sendScopeNotification(NotificationType.PW_CASHIER_SHOW_AUTO_SENDING_FORM_IFRAME_SCREEN, {
          formData,
          redirect: true,
        });
    };
    const drop = () => {
      if (isHeld()) this.tab.screenModel.setFormData(null);
      this.hideFormPopup();
    };
    // A browser opens a window only on a tap, so the player is asked. But who has paid in a checkout could say no, and
    // the operator would never hear of it: if need be, a link leads on.
    if (this.wrapper === PlatformType.QT || formData.razorpayOptions) openFromTimer(this.tab, send);
    else this.showConfirmPayment(sent, send, drop);
  }

  private sendFormSelf({ formData, requestData, onSuccess, onFailed }: SelfSentForm): Promise<void> {
    return this.payments.send({
      flag: this.tab.twin.fields.requested,
      key: ++this.formsSent,
      call: () => this.pages.request(formData, requestData),
      ...tellResult(onSuccess, ({ data, isPast }) => onFailed(listErrors(data), isPast)),
    });
  }
}
