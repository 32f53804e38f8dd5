/*
 * Carries a payment from the player's order to the telling of its outcome. process accepts an
 * order only for the method that is prepared, and CashierChanges then runs pay, which collects
 * card data, checks the fields, posts the request and reads the reply into an Outcome. That goes
 * to tell, or to tellPast when it is marked as past. Preparation and card fields work with this
 * controller as their owner, and the payment model holds the flags they share. Because the player
 * can move on during a wait, an Attempt keeps the order and choice it began with.
 */
import { flattenObject } from "es-toolkit";
import { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import { amounts } from "#services/currencies/amounts";
import { toPlainText } from "#services/formats/MoneyFormatter";
import { isSecureAddress } from "#services/page/addressChecks";
import { CashierChanges } from "../../data/CashierChanges";
import { outsidePagesOf } from "../../payment/OutsidePages";
import type { Method, PaymentForm } from "../../payment/records";
import { isFieldShown, withoutBlanks } from "../../payment/rules/fields";
import { elementsOf } from "../../payment/rules/forms";
import { tellPaid } from "../../payment/tellPaid";
import { whenPaymentIsLeft } from "../../payment/whenPaymentIsLeft";
import { nameEarlier } from "../../tab/nameEarlier";
import { twinOf } from "../../twins";
import { isCardField, PaymentType } from "../../vocabulary";
import { CardFields } from "../card/CardFields";
import type { Choice } from "./Choice";
import { MethodPreparation } from "./MethodPreparation";
import { getPathSegment, psps, toMethodId } from "./psps";
import { type FieldError, type Outcome, type ProcessReply, readReply } from "./reply";
import { createRequestBody, findMissingParameter, type PaymentOrder, withoutSecrets } from "./request";

/** One wish of the player. Its outcome is told with this, whatever is chosen by then. */
interface Attempt {
  order: PaymentOrder;
  /**
   * The choice as it stood when the order came; preparation.choice may be another one when the
   * reply arrives.
   */
  choice: Choice;
  /** What no analytics event may hold. */
  secrets: unknown[];
}

/** Checks a deposit or cashout, posts it straight to PaymentIQ, and tells or hands off what comes of it. */
export class PokerWidgetBamboraPaymentController extends PokerWidgetBaseController {
  /** A skin's subclass can set its own in place of these two. */
  protected readonly preparation = new MethodPreparation(this);
  protected readonly card = new CardFields(this);
  private readonly changes = new CashierChanges(this, () => this.model);

  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_BAMBORA_PAYMENT_CONTROLLER);
    // Preparation and card are looked up when a notice comes, not here: the fields of a subclass
    // are set only after this constructor has run.
    this.addScopeHandler(NotificationType.PW_CASHIER_PAYMENT_METHOD_CHANGED, (choice) =>
      this.preparation.choose(choice),
    );
    this.addScopeHandler(NotificationType.PW_CREDIT_CARD_MOUNTED, (place) => this.card.setUp(place));
    // Can be passed as it is, since an arrow function in a field keeps its `this` and is set
    // before this body runs.
    this.addScopeHandler(NotificationType.PW_CASHIER_PROCESS_BAMBORA, this.process);
    this.addScopeHandler(NotificationType.PW_CASHIER_IFRAME_OPEN, () =>
      this.model.setBamboraCashierIframeOpened(true),
    );
    // The flag is read before it is cleared, so answers are outdated only if the cashier really
    // was open. closeCashier sends this notice for a cashier that never opened, too.
    this.addScopeHandler(NotificationType.PW_CASHIER_IFRAME_CLOSE, () => {
      // The player may have paid there.
      if (this.model.getBamboraCashierIframeOpened())
        this.getScopeModel(ModelType.POKER_WIDGET_CASHIER_MODEL).outdateAnswers();
      this.model.setBamboraCashierIframeOpened(false);
      // One that has never opened has failed, which stays told.
      if (this.model.getReady() && this.preparation.choice) this.renewSession(this.preparation.choice);
    });
    // The reset has to come first. Closing sends the notice handled above, which would renew the
    // session of a choice that is still set.
    whenPaymentIsLeft(this, () => {
      this.preparation.reset();
      this.preparation.closeCashier();
    });
    this.setWidgetsScopeNoteHandler(NotificationType.POKER_WIDGET_PLAYER_ID_CHANGED, () =>
      this.card.remove(),
    );
  }

  private get model() {
    return this.getScopeModel(ModelType.POKER_WIDGET_BAMBORA_PAYMENT_MODEL);
  }

  override dispose(): void {
    super.dispose();
    this.card.dispose();
  }

  private process = (order: PaymentOrder): unknown => {
    const flag = "processRequested";
    const { choice } = this.preparation;
    const hasOwnCashier =
      choice && this.getScopeParam(ParamType.bamboraUtils).hasOwnCashier(choice.method.id);
    // Turned away are orders without a choice, those for a method with PaymentIQ's own cashier,
    // and those that don't match what was prepared.
    if (!choice || hasOwnCashier || !this.isPrepared(order)) {
      // Whoever sends an order may have set the flag for it.
      this.model.setProcessRequested(this.changes.isRunning(flag));
      // An order for PaymentIQ's own cashier opens it again after it was closed: with unchanged
      // details choose doesn't count as a renewal, so it gets as far as openCashier.
      return (
        hasOwnCashier &&
        this.preparation.choose({ paymentMethodId: choice.method.id, paymentType: choice.paymentType })
      );
    }

    // The secrets stay empty until pay has built a request; before that nothing has been sent.
    const attempt: Attempt = { order, choice, secrets: [] };
    const tell = (outcome: Outcome, isPast?: true) =>
      isPast ? this.tellPast(order, outcome) : this.tell(attempt, outcome);
    // A refusal is read as undefined and so arrives in `failed` with success set and the outcome
    // as its data. A call that threw arrives without success and becomes a failure with an empty
    // reason, for which the general text is shown.
    return this.changes.send<Outcome, Outcome>({
      flag,
      call: () => this.pay(attempt),
      read: (outcome) => (isRefusal(outcome) ? undefined : outcome),
      success: ({ data, isPast }) => tell(data, isPast),
      // A lost payment may have been made or not.
      failed: ({ success, data, isPast }) =>
        tell(success ? (data as Outcome) : { kind: "failure", reason: "" }, isPast),
    });
  };

  private isPrepared(order: PaymentOrder): boolean {
    const { ready, error, paymentType, method } = this.model.fields;
    // Both type and name have to match, as the model may already be prepared for another method
    // than the one ordered.
    return ready && !error && order.paymentType === paymentType && order.method === method;
  }

  /** Where something is missing, it gives errors and sends nothing. One that belongs to no field has an empty key. */
  private async pay(attempt: Attempt): Promise<Outcome> {
    const { order, choice } = attempt;
    const { method, paymentType, endpoint } = order;
    const text = this.getLocalizedText("pw-cashier-payment-unfinished");
    const unfinished = withErrors({ key: "", text });
    // Without a method or a secure endpoint the order ends here, before card data is asked for.
    if (!method || !isSecureAddress(endpoint)) return unfinished;

    const isCard = psps[method]?.isCard;
    // This can wait, so a card payment is given up below if the player has left the method by
    // then. Other methods go on with an empty object and don't wait.
    const card = isCard ? await this.card.getHostedFieldsData(choice) : {};
    if (!card || (isCard && !this.preparation.isOnScreen(choice))) return unfinished;
    // Has to come before the request: the web service takes its address from the endpoint in the
    // model, and this puts the order's endpoint there.
    this.storeOrder(order);
    const request = this.card.withCard(choice, card, () => this.createRequest(attempt));
    if (isCard)
      this.sendScopeNotification(NotificationType.PW_CASHIER_SET_HOSTED_FIELDS_ERRORS, card.errors ?? {});
    // The notice has already passed these errors on. The empty list ends the attempt without a
    // further message, since showErrors then finds nothing to place or tell.
    if (card.errors) return withErrors();
    // Only a field error has a key; a finished request has a body.
    if ("key" in request) return withErrors(request);

    // Nested values are flattened, so that {a: {b: "x"}} gives "x". Filled before sending, so that
    // a failure of the call itself finds them as well.
    attempt.secrets = [order.sessionId, ...Object.values(flattenObject(request.body))];
    const service = this.getScopeParam(ParamType.bamboraWebService);
    const segment = getPathSegment(method, paymentType);
    return this.read(await service.processPayments(segment, paymentType, "process", request.body), order);
  }

  /**
   * `sent` is taken out because it belongs to the telling of the outcome, not to the model. The
   * currencies change their names on the way, and a missing one is stored as an empty string.
   */
  private storeOrder({ moneyType, billMoneyType, labelId, sent: _, ...order }: PaymentOrder): void {
    this.model.update({
      ...order,
      currency: moneyType ?? "",
      billCurrency: billMoneyType ?? "",
      labelId: labelId ?? "",
    });
  }

  // The request

  /** Gives the first error instead, when there is one. */
  private createRequest({ order, choice }: Attempt): { body: object } | FieldError {
    // The currency is checked before the fields, so where both are wrong the player hears of the
    // currency first.
    const billFunds = this.getBillFunds(order);
    if (billFunds === undefined)
      return { key: "moneyType", text: this.getLocalizedText("pw-cashier-empty-money-type-error") };

    const { parameters = {} } = choice.method;
    // Blank values are dropped before the check, so the search and the request body work with the
    // same values.
    const form = { parameters, values: withoutBlanks(choice.getValues(), parameters) };
    const missing = findMissingParameter(form);
    if (missing)
      return {
        key: missing.pointer,
        text: this.getLocalizedText("pw-cashier-required-error", { 0: missing.label }),
      };
    return { body: createRequestBody(order, form, billFunds) };
  }

  /** Undefined while a currency or the rate between the two is missing. */
  private getBillFunds({ amount, moneyType, billAmount, billMoneyType }: PaymentOrder): string | undefined {
    if (!moneyType || !billMoneyType) return undefined;
    // With one currency the amount goes on as the player gave it, without conversion or rounding.
    if (moneyType === billMoneyType) return amount;
    const billedIn = amounts.currencyHelper.getMoneyTypeByIsoCode(billMoneyType);
    // A bill amount that isn't a finite number stands for a missing rate.
    if (billedIn === null || !Number.isFinite(billAmount)) return undefined;
    return toPlainText(
      amounts.dataFormatter.convertCashToFunds(billAmount, billedIn, { useCurrencyForShow: false }),
    );
  }

  // The outcome

  private read(reply: ProcessReply, order: PaymentOrder): Outcome {
    return readReply(reply, order, {
      getText: (key, args) => this.getLocalizedText(key, args),
      isSecurePage: location.protocol === "https:",
    });
  }

  private tell(attempt: Attempt, outcome: Outcome): unknown {
    // Success and field errors leave before the renewal below: the first clears the tab through
    // its own notice, the second decides for itself.
    if (outcome.kind === "success") return this.finish(attempt, outcome.text);
    if (outcome.kind === "field-errors") return this.showErrors(attempt, outcome.errors);
    this.renewSession(attempt.choice);
    if (outcome.kind === "failure") return this.showFailure(attempt, outcome.reason);
    // The form carries `sent` along, so the page opened for it can still be linked to this
    // payment.
    const form = { ...outcome.form, sent: attempt.order.sent };
    return outcome.kind === "window"
      ? this.confirmWindow(attempt.order, form)
      : this.postForm({ formData: form });
  }

  /** PaymentIQ takes each session for one payment only. */
  private renewSession(choice: Choice): void {
    // If the player has moved on, nothing is cancelled, as the notice would reach a tab that is in
    // use for something else.
    if (this.preparation.isOnScreen(choice))
      this.sendScopeNotification(twinOf(choice.paymentType).notices.cancel);
  }

  /** The player is about something else by now, so a page that this payment still wants isn't opened any more. */
  private tellPast(order: PaymentOrder, outcome: Outcome): void {
    // Names the tab and the amount of the earlier payment, so its message isn't taken for one
    // about the current method.
    const toText = (text: string) =>
      nameEarlier(this, twinOf(order.paymentType).name, order.sent?.amountText, text);
    if (outcome.kind === "success") tellPaid(this, toText(outcome.text));
    else if (outcome.kind === "failure")
      this.showOutcome(toText(outcome.reason || this.getLocalizedText("pw-cashier-request-failed")));
    else if (outcome.kind === "field-errors")
      this.showOutcome(toText(outcome.errors.map(({ text }) => text).join("\n")));
    else this.showOutcome(toText(this.getLocalizedText("pw-cashier-payment-unfinished")));
  }

  /**
   * The card fields are emptied only for a choice still on screen. The notice to clear the inputs
   * goes out in any case and says through `sent` which payment it is about.
   */
  private finish({ order, choice }: Attempt, text: string): void {
    tellPaid(this, text);
    if (this.preparation.isOnScreen(choice)) this.card.empty();
    this.sendScopeNotification(NotificationType.PW_CASHIER_CLEAR_INPUT_VALUES, { sent: order.sent });
  }

  /** Into a frame of the cashier, or with `redirect` into a new window. */
  private postForm(post: { formData: PaymentForm; redirect?: true }): void {
    this.sendScopeNotification(NotificationType.PW_CASHIER_SHOW_AUTO_SENDING_FORM_IFRAME_SCREEN, post);
  }

  /** An error stands under its field where the player can see that; the others become a message. */
  private showErrors(attempt: Attempt, errors: FieldError[]): void {
    const { order, choice } = attempt;
    // With one error on a visible field and one with an empty key, the first goes under its field,
    // the second becomes a message, and the session stays. If neither has a place, both share one
    // message and the session is renewed.
    const hasPlace = ({ key }: FieldError) =>
      this.preparation.isOnScreen(choice) && this.isDrawn(choice, order, key);
    const placed = errors
      .filter(hasPlace)
      .map(({ key, text }) => ({ source: { pointer: `data/attributes/${key}` }, detail: text }));
    if (placed.length > 0) {
      // The tab gets these in the shape of an answered request with errors, under the full method
      // id and not the short name of the order.
      const payload = { method: toMethodId(order.method) };
      this.sendScopeNotification(twinOf(order.paymentType).notices.failed, {
        success: true,
        data: { errors: placed },
        payload,
        sent: order.sent,
      });
    }
    const others = errors.filter((error) => !hasPlace(error));
    if (others.length > 0) this.showOutcome(others.map(({ text }) => text).join("\n"));
    // Renewing cancels in the tab, so it is left out while errors stand under its fields.
    if (others.length > 0 && placed.length === 0) this.renewSession(attempt.choice);
  }

  private isDrawn(choice: Choice, order: PaymentOrder, key: string): boolean {
    // The currency is no parameter of the method, so the check below wouldn't find it.
    if (key === "moneyType") return true;
    const { method } = choice;
    const pages = this.getScopeParam(twinOf(order.paymentType).settings.pages);
    // Errors of card fields count as having no place here and become a message instead.
    return (
      isFieldShown(method as Method, key, choice.getValues(), pages) &&
      !isCardField(method.parameters?.[key]?.name ?? "")
    );
  }

  private showFailure({ order, secrets }: Attempt, reason: string): void {
    const error = reason || this.getLocalizedText("pw-cashier-request-failed");
    const isDeposit = order.paymentType === PaymentType.DEPOSIT;
    // A deposit wraps the reason in a sentence of its own; a withdrawal shows it bare.
    this.showOutcome(
      isDeposit ? this.getLocalizedText("pw-cashier-bambora-deposit-failed", { error }) : error,
    );
    // The player sees the full text, but the event gets it without the session id and the values
    // sent, which a reply could repeat.
    this.sendWidgetsScopeNotification(NotificationType.PW_ANALYTIC_SEND_EVENT, {
      eventCategory: "public",
      eventAction: "event",
      eventLabel: "public: event.popUpAlert",
      eventValue: `errorMessage: ${withoutSecrets(error, secrets)}`,
    });
  }

  /** Browsers open a window only upon a tap, and the player's own is long past. */
  private confirmWindow({ paymentType }: PaymentOrder, form: PaymentForm): void {
    const twin = twinOf(paymentType);
    outsidePagesOf(this).askToLeave(twin, {
      content: this.getLocalizedText(`pw-cashier-bambora-${twin.name}-confirmation`),
      confirmText: this.getLocalizedText("pw-confirm-ok"),
      // Runs on the player's tap in the dialog, which is what lets the browser open the window.
      confirm: () => this.openWindow(form),
    });
  }

  private openWindow(formData: PaymentForm): void {
    // A GET form without elements is no more than an address and can be opened as a link. Anything
    // else, including a form without a method, has to be posted to keep its fields.
    const isPlainLink = formData.method?.toUpperCase() === "GET" && elementsOf(formData).length === 0;
    if (isPlainLink || this.allowWindowOpen()) outsidePagesOf(this).openLink(formData.action, formData.sent);
    else this.postForm({ formData, redirect: true });
  }

  /**
   * By default only plain links are opened directly; a subclass that returns true has the other
   * forms opened by their address, too.
   */
  protected allowWindowOpen(): boolean {
    return false;
  }
}

/**
 * Called without arguments it gives an empty list, which ends an attempt whose errors are already
 * told.
 */
const withErrors = (...errors: FieldError[]): Outcome => ({ kind: "field-errors", errors });

/**
 * A window or a form isn't a refusal: the request went through, and the player goes on from there.
 */
const isRefusal = ({ kind }: Outcome) => kind === "failure" || kind === "field-errors";
