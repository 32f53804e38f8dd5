/*
 * Connects three providers' checkout scripts to the cashier. A notice with the deposit's result
 * starts the base class's `startCheckout`, which loads the script and calls `openCheckout` with an
 * `Ending`. RBK Money and Razorpay wire their callbacks to that ending, while Instamojo reports
 * nothing and ignores it. A success is told to the player at once for RBK Money; for Razorpay it
 * is posted back in the operator's form, if need be only after the player has logged in again.
 */
import { toMerged } from "es-toolkit";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import { isWebAddress } from "#services/page/addressChecks";
import type { Attributes } from "#web-api/replyDocument";
import type { PaymentForm, SentPayment } from "../../payment/records";
import { tellPaid } from "../../payment/tellPaid";
import { LinkTarget } from "../../vocabulary";
import { type Checkout, type ProviderScripts, type RazorpayResponse, scripts } from "../scripts";
import { CheckoutController, type Ending } from "./CheckoutController";

type RbkMoney = ProviderScripts["RbkmoneyCheckout"];
type Instamojo = ProviderScripts["Instamojo"];
type Razorpay = ProviderScripts["Razorpay"];

/**
 * The operator's reply, with the record of the deposit that led to it. `finish` passes that record
 * on when the input values are to be cleared.
 */
interface Invoice extends Attributes {
  sent?: SentPayment;
}

export class PokerWidgetRBKMoneyController extends CheckoutController<RbkMoney, Invoice> {
  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_RBK_MONEY_CONTROLLER);
    this.addScopeHandler(NotificationType.PW_RBK_MONEY_CHECKOUT, (invoice) => this.startCheckout(invoice));
  }

  /** On phones and tablets it opens a window, and never tells that the player has closed that. */
  protected override get model() {
    // Without a model the base class keeps no open flag. With one, a window closed unnoticed would
    // leave the flag set, and later orders would be ignored.
    if (this.getParam(ParamType.mobileDetect).mobile()) return undefined;
    return this.getScopeModel(ModelType.POKER_WIDGET_RBK_MONEY_MODEL);
  }

  protected getScript() {
    return scripts.RbkmoneyCheckout;
  }

  protected getScriptUrl(): string {
    return this.getScopeParam(ParamType.rbkMoneyScriptUrl);
  }

  protected openCheckout(rbkMoney: RbkMoney, invoice: Invoice, { succeed, close }: Ending): Checkout {
    const checkout = rbkMoney.configure({
      invoiceID: String(invoice.id),
      invoiceAccessToken: String(invoice.rbkMoneyInvoiceAccessToken),
      name: String(invoice.name ?? ""),
      description: String(invoice.description ?? ""),
      popupMode: false,
      opened() {},
      finished: () => succeed(() => this.finish(invoice)),
      closed: close,
    });
    checkout.open();
    // The base class holds on to this, to close it when another player comes.
    return checkout;
  }

  private finish({ sent }: Invoice): void {
    tellPaid(this, this.getLocalizedText("pw-cashier-deposit-success"));
    if (sent) this.sendScopeNotification(NotificationType.PW_CASHIER_CLEAR_INPUT_VALUES, { sent });
  }
}

/** This checkout finishes the payment by itself and reports nothing back. */
export class PokerWidgetInstamojoController extends CheckoutController<Instamojo, Attributes> {
  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_INSTAMOJO_CONTROLLER);
    // An address that isn't a web address, such as `javascript:...`, is refused before the script
    // is even loaded.
    this.addScopeHandler(NotificationType.PW_INSTAMOJO_CHECKOUT, (page) =>
      isWebAddress(page.location)
        ? this.startCheckout(page)
        : this.showOutcome(this.getLocalizedText("pw-cashier-invalid-response")),
    );
  }

  protected getScript() {
    return scripts.Instamojo;
  }

  protected getScriptUrl(): string {
    return this.getScopeParam(ParamType.instamojoScriptUrl);
  }

  /**
   * The script object has a `close` of its own, so it serves as the checkout itself.
   */
  protected openCheckout(instamojo: Instamojo, { location }: Attributes): Checkout {
    instamojo.open(String(location));
    return instamojo;
  }

  /**
   * The base class closes a checkout only for another player; this one must also go when the
   * payment is left. The script may not be loaded by then, hence the `?.`.
   */
  protected override resetCheckout(): void {
    super.resetCheckout();
    this.getScript()?.close();
  }
}

/** The operator sends a form along with the options, and books the money when it comes back filled in. */
export class PokerWidgetRazorpayController extends CheckoutController<Razorpay, Attributes> {
  /** What was paid while nobody was logged in: the operator takes it only from its player. */
  private readonly waiting: (() => void)[] = [];

  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_RAZORPAY_CONTROLLER);
    this.addScopeHandler(NotificationType.PW_RAZORPAY_CHECKOUT, (form) => this.startCheckout(form));
    // These notices are sent in the scope of all widgets, not in the cashier's own.
    const listen = (notice: string, act: () => void) =>
      this.listen(this.inScope(notice, this.getWidgetsScopeName()), act);
    // The host tells of a player by an id, a token or both, in any order. Only the operator knows who has come.
    const askWhoCame = () => {
      // A logout, or an id that comes before its token, asks nothing; the token's own notice asks
      // later.
      if (this.waiting.length && this.client.getAuth())
        this.sendWidgetsScopeNotification(NotificationType.WA_GET_USER_DETAILS_REQUEST);
    };
    listen(NotificationType.POKER_WIDGET_AUTH_CHANGED, askWhoCame);
    listen(NotificationType.POKER_WIDGET_PLAYER_ID_CHANGED, askWhoCame);
    // `splice(0)` empties the list before the first post, so a further answer doesn't post again.
    // Each post still passes through `succeed`, which drops it if another player has come since.
    listen(NotificationType.WA_GET_USER_DETAILS_SUCCESS, () => {
      for (const post of this.waiting.splice(0)) post();
    });
  }

  private get client() {
    return this.getWidgetsScopeModel(ModelType.POKER_WIDGET_CLIENT_MODEL);
  }

  protected override get model() {
    return this.getScopeModel(ModelType.POKER_WIDGET_RAZORPAY_MODEL);
  }

  protected getScript() {
    return scripts.Razorpay;
  }

  protected getScriptUrl(): string {
    return this.getScopeParam(ParamType.razorpayScriptUrl);
  }

  /**
   * The operator's options are spread first, so that a `handler` or `modal` among them can't
   * replace the ones set here.
   */
  protected openCheckout(RazorpayCheckout: Razorpay, form: Attributes, { succeed, close }: Ending): Checkout {
    const checkout = new RazorpayCheckout({
      ...(form.razorpayOptions as object),
      handler: (response) => {
        // Closed before the payment is posted, so that a payment left waiting doesn't hold up the
        // next checkout. `succeed` itself has to wait, as it works only once and checks the player
        // at that moment.
        close();
        const post = () => succeed(() => this.postResult(form, response));
        // Without a token, or with a guest's, the payment is kept until the user details arrive.
        if (this.client.getAuth() && !this.client.getGuest()) post();
        else this.waiting.push(post);
      },
      modal: { ondismiss: close },
    });
    // One that can't begin tells only this.
    checkout.on("fault.close", close);
    checkout.open();
    return {
      close() {
        // Its layer may stay over the page unseen, and take all taps.
        document.querySelector<HTMLElement>(".razorpay-container")?.style.setProperty("display", "none");
        // Comes last, so that the layer is hidden even if the script throws here.
        checkout.close();
      },
    };
  }

  /**
   * The merge is deep and leaves `form` unchanged: `{ name: "id" }` and the value "pay_1" become
   * `{ name: "id", value: "pay_1" }`. A form without a target gets `LinkTarget.SELF`.
   */
  private postResult(form: Attributes, response: RazorpayResponse): void {
    const formData = toMerged<PaymentForm, object>(form, {
      autosubmit: true,
      target: (form as PaymentForm).target || LinkTarget.SELF,
      elements: {
        razorpay_payment_id: { value: response.razorpay_payment_id },
        razorpay_signature: { value: response.razorpay_signature ?? "" },
      },
    });
    this.sendScopeNotification(NotificationType.PW_CASHIER_SEND_FORM_DATA, { formData });
  }
}
