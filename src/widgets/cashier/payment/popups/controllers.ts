/*
 * Turns a tab's notices about outside pages and forms into popups, which are added and removed
 * through the widgets scope. A page's address is checked before its popup is shown. For a form
 * that the player fills in, the show notice resets the model, change notices collect values in it,
 * and submit merges them and sends the form by a notice of the payment type's twin. When the
 * cashier sends the form itself, the reply first unlocks it and then ends in a success notice, in
 * errors or in a message about an invalid response.
 */
import { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import type { ScreenRequest, ScreenSelector } from "#registry/notices";
import * as ScreenType from "#registry/ScreenType";
import { type Twin, twinOf } from "../../twins";
import { LinkTarget } from "../../vocabulary";
import { outsidePagesOf } from "../OutsidePages";
import type { PaymentError, PaymentForm } from "../records";
import { keyOfError, listErrors, textOfError } from "../rules/fields";
import { fillForm, getEnteredFields, mapElements } from "../rules/forms";
import { whenPaymentIsLeft } from "../whenPaymentIsLeft";

/** Keeps popups of a payment, none of which outlives the tab or the player that it was opened for. */
abstract class PaymentPopupController extends PokerWidgetBaseController {
  constructor(scopeName: string, name: string, prototypes: string[]) {
    super(scopeName, name);
    const hideAll = () => {
      for (const prototype of prototypes) this.hide({ prototype });
    };
    this.addScopeHandler(NotificationType.PW_CASHIER_DEPOSIT_REFRESH, hideAll);
    this.addScopeHandler(NotificationType.PW_CASHIER_CASHOUT_REFRESH, hideAll);
    whenPaymentIsLeft(this, hideAll);
  }

  /**
   * The caller's screen is spread last, so it can replace any of these defaults.
   */
  protected show(screen: ScreenRequest): void {
    const scopeName = this.getScopeName();
    this.sendWidgetsScopeNotification(NotificationType.POKER_WIDGET_ADD_SCREEN, {
      scopeName,
      containerScopeName: scopeName,
      widgetScope: scopeName,
      type: ScreenType.POPUP,
      unique: true,
      modal: false,
      ...screen,
    });
  }

  protected hide(selector: ScreenSelector): void {
    this.sendWidgetsScopeNotification(NotificationType.POKER_WIDGET_REMOVE_SCREEN, selector);
  }
}

const PAGE = BaseContainerType.PokerWidgetCashierIFrameContainer;
const POSTED_PAGE = BaseContainerType.PokerWidgetCashierAutoSendingFormIFrameContainer;
const FORM = BaseContainerType.PokerWidgetCashierPaymentFormContainer;

/** Shows a provider's page: from its address, or as the answer to a form. */
export class PokerWidgetCashierIFrameScreenController extends PaymentPopupController {
  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_CASHIER_I_FRAME_SCREEN_CONTROLLER, [PAGE, POSTED_PAGE]);
    this.addScopeHandler(NotificationType.PW_CASHIER_SHOW_IFRAME_PAYMENT_SCREEN, (data) => {
      if (outsidePagesOf(this).checkAddress(data.src)) this.show({ prototype: PAGE, data });
    });
    this.addScopeHandler(NotificationType.PW_CASHIER_SHOW_AUTO_SENDING_FORM_IFRAME_SCREEN, (data) => {
      // A form with html, no action and no redirect loads no address, so there is nothing to
      // check. With a redirect or an action, the action has to pass, even if html came along.
      const isDocumentOnly = !data.redirect && data.formData.html && !data.formData.action;
      if (isDocumentOnly || outsidePagesOf(this).checkAddress(data.formData.action))
        this.show({ prototype: POSTED_PAGE, data });
    });
    this.addScopeHandler(
      NotificationType.PW_CASHIER_HIDE_IFRAME_PAYMENT_SCREEN,
      (selector = { prototype: PAGE }) => this.hide(selector),
    );
    this.addScopeHandler(
      NotificationType.PW_CASHIER_HIDE_AUTO_SENDING_FORM_IFRAME_SCREEN,
      (selector = { prototype: POSTED_PAGE }) => this.hide(selector),
    );
  }
}

/** Shows a form that the player has to see before the payment goes on, and hands it back to its tab. */
export class PokerWidgetCashierPaymentFormScreenController extends PaymentPopupController {
  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_CASHIER_PAYMENT_FORM_SCREEN_CONTROLLER, [FORM]);
    this.addScopeHandler(
      NotificationType.PW_CASHIER_SHOW_PAYMENT_FORM_SCREEN,
      ({ formData, paymentType }) => {
        // The reset comes first, because showErrors writes the form with its errors back into the
        // same model. It is told that the form is shown although the popup is added only
        // afterwards, so that errors can go under their elements.
        this.model.reset({ formData, paymentType });
        this.showErrors(formData, listErrors(formData), true);
        this.show({ prototype: FORM, usePortal: Boolean(formData.usePortal) });
      },
    );
    this.addScopeHandler(
      NotificationType.PW_CASHIER_HIDE_PAYMENT_FORM_SCREEN,
      (selector = { prototype: FORM }) => this.hide(selector),
    );
    this.addScopeHandler(NotificationType.PW_CASHIER_PAYMENT_CHANGE_FORM_VALUE, ({ name, value }) =>
      this.model.setValues({ ...this.model.getValues(), [name]: value }),
    );
    this.addScopeHandler(NotificationType.PW_CASHIER_PAYMENT_SUBMIT_FORM, () => this.submit());
  }

  private get model() {
    return this.getScopeModel(ModelType.POKER_WIDGET_CASHIER_PAYMENT_FORM_SCREEN_MODEL);
  }

  /**
   * The form is compared by identity: once another object has replaced it in the model, even a
   * copy with errors, it no longer counts as shown.
   */
  private isShown(form: PaymentForm): boolean {
    const screens = this.getWidgetsScopeModel(ModelType.POKER_WIDGET_SCREENS_MODEL).getScreens();
    return this.model.getFormData() === form && screens.some(({ prototype }) => prototype === FORM);
  }

  private submit(): void {
    const { formData: shown, values, paymentType, submitted } = this.model.fields;
    const twin = twinOf(paymentType);
    // The tap that has brought this form may have been a double one.
    const isResting = this.getScopeModel(ModelType.POKER_WIDGET_CASHIER_MODEL).fields[twin.fields.requested];
    if (!shown || submitted || isResting) return;
    // The attempt starts with the entered values and without the errors of the last one. This new
    // object goes into the model and is what sendSelf compares with later.
    const formData = mapElements(fillForm(shown, values), (element) => ({ ...element, errors: [] }));
    const isSendable = formData.target === LinkTarget.BLANK || formData.target === LinkTarget.SELF;
    // submitted is set before anything is sent, so that a second submit stops at the check above.
    // A target other than BLANK or SELF leaves it false, and the form stays editable after the
    // message.
    this.model.update({ formData, submitted: isSendable });
    if (!isSendable) outsidePagesOf(this).showInvalidResponse();
    else if (formData.target === LinkTarget.SELF) this.sendSelf(formData, twin);
    else this.sendScopeNotification(twin.notices.autoSendForm, { formData });
  }

  private sendSelf(formData: PaymentForm, { notices }: Twin): void {
    // A late reply must not unlock a form that has come since, so only the very object that was
    // sent is released.
    const release = () => this.model.getFormData() === formData && this.model.setSubmitted(false);
    this.sendScopeNotification(notices.sendFormSelf, {
      formData,
      requestData: getEnteredFields(formData),
      onSuccess: (data, isPast) => {
        release();
        const { sent } = formData;
        this.sendScopeNotification(notices.success, { result: { success: true, data }, sent, isPast });
      },
      // release has to run before showErrors, which may put a new object into the model and so
      // make the comparison fail. A past reply, or one whose form is no longer shown, gives its
      // errors as messages.
      onFailed: (errors, isPast) => {
        release();
        if (errors.length) this.showErrors(formData, errors, !isPast && this.isShown(formData));
        else outsidePagesOf(this).showInvalidResponse();
      },
    });
  }

  /** Under their elements while the player sees these, else as messages. */
  private showErrors(form: PaymentForm, errors: PaymentError[], isShown: boolean): void {
    // When the form isn't shown the map is empty, and each error becomes a message. For elements
    // in an array the keys are "0", "1" and so on.
    const elements = new Map(Object.entries((isShown && form.elements) || {}));
    const texts = new Map<string, string>();
    // Of two errors with the same key under an element, the later text replaces the earlier one.
    for (const error of errors) {
      const [key, text] = [keyOfError(error), textOfError(error)];
      if (["text", "select"].includes(elements.get(key)?.type ?? "")) texts.set(key, text);
      else this.showOutcome({ title: this.getLocalizedText("popup-title-warning"), text });
    }
    // With nothing to put under an element, the model keeps the same form object.
    if (!texts.size) return;
    this.model.setFormData(
      mapElements(form, (element, key) =>
        texts.has(key) ? { ...element, errors: [texts.get(key)!] } : element,
      ),
    );
  }
}
