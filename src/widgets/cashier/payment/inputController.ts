/*
 * Keeps the input of a payment tab in the screen model and turns the tab's notices into changes of
 * it. The same code serves deposit and cashout, as the twin names the notices, fields and settings
 * to use. A tapped method goes through changePaymentMethod, which uses known details or asks for
 * them, and ends in setPaymentMethodId, which fits everything that hangs on the method. Changes of
 * currency or amount end in updateAmountFunds, so that the typed amount and the billed one stay in
 * step.
 */
import { deepEqual } from "#framework/utils";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import { amounts } from "#services/currencies/amounts";
import { loadScriptPromise } from "#services/helper/loading";
import { isSecureAddress } from "#services/page/addressChecks";
import type { PaymentStep } from "../data/PaymentRequests";
import { accountNeeds, type NeedName } from "../tab/needs";
import { PokerWidgetCashierTabScreenBaseController } from "../tab/screenController";
import { deposit, type Twin } from "../twins";
import type { PaymentScreenModel } from "./models";
import { toMoneyType } from "./money";
import { type FieldErrors, type Method, methodsOf } from "./records";
import { type CanPay, CurrencyChoice, type CurrencySide, computePaymentCurrencies } from "./rules/currencies";
import { withDependedValues, withPresetValues } from "./rules/fields";
import { getAllowedMethods, getLimitErrors, limitValue } from "./rules/methods";

/** What the player puts together before a payment: the method, the currencies, the amount and the method's fields. */
export abstract class PaymentInputController extends PokerWidgetCashierTabScreenBaseController {
  /** The method that was tapped last, and the one whose details were asked for last. */
  private wantedMethodId: string | null = null;
  /**
   * The two differ when a method with known details is tapped while another is loading: ask for A,
   * tap the known B, and A's answer is passed over.
   */
  private askedMethodId: string | null = null;

  /**
   * The twin is assigned only once super has returned, so nothing that the base constructor runs
   * may read screenModel or getNeeds.
   */
  constructor(
    scopeName: string,
    name: string,
    protected readonly twin: Twin,
  ) {
    super(scopeName, name, twin.name);
    const { notices } = twin;
    this.addMethodHandlers();
    this.addScopeHandler(notices.checkScreenReady, (hasFailed) => this.checkScreenReady(hasFailed));
    this.addScopeHandler(notices.changeCurrentCurrency, (code) =>
      this.changeCurrency("currentCurrency", code),
    );
    this.addScopeHandler(notices.changeBillCurrency, (code) => this.changeCurrency("billCurrency", code));
    this.addScopeHandler(notices.changeField, ({ paymentMethodId, key, value }) =>
      this.changeValue(paymentMethodId, key, value),
    );
    this.addScopeHandler(notices.changeAmount, ({ value }) => {
      this.changeAmountFromString(value);
      this.clearErrors();
    });
    this.addScopeHandler(NotificationType.PW_CASHIER_CLEAR_INPUT_VALUES, () => this.clearInputValues());
    this.addScopeHandler(NotificationType.PW_CASHIER_SET_HOSTED_FIELDS_ERRORS, (hostedFields) => {
      const methodId = this.screenModel.getPaymentMethodId();
      // Takes the place of the method's whole error record, not only of its card part.
      if (methodId) this.setErrors(methodId, { hostedFields });
    });
  }

  override get screenModel(): PaymentScreenModel {
    return this.getScopeModel(this.twin.screenModel);
  }

  /**
   * Undefined means that the details are not loaded. Only a left-out argument falls back on the
   * chosen method; an explicit null does not, which setPaymentMethodId relies on when it unsets
   * the method.
   */
  protected getMethodDetails(methodId = this.screenModel.getPaymentMethodId()): Method | undefined {
    return methodsOf(this.cashierModel.fields[this.twin.fields.details])[methodId ?? ""];
  }

  private get listedMethods() {
    return methodsOf(this.cashierModel.fields[this.twin.fields.methods]);
  }

  private get methodsList() {
    return this.cashierModel.fields[this.twin.fields.list];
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
    // Guests have neither asked for, and what the model already holds is not requested again.
    if (this.clientModel.getGuest()) return;
    if (!this.cashierModel.getLevels()) this.sendScopeNotification(NotificationType.PW_GET_LEVELS_REQUEST);
    if (!this.cashierModel.getBalance()) this.sendScopeNotification(NotificationType.PW_GET_BALANCE_REQUEST);
  }

  /**
   * A method is picked unasked only while none is wanted, so data that arrives again does not undo
   * the player's choice. One with a redirectUrl is left for the player to tap.
   */
  protected override onDataReady(): void {
    const first = this.wantedMethodId === null && this.getFirstMethod();
    if (first && !first.redirectUrl) this.changePaymentMethod(first.id);
    this.updateCurrencies();
  }

  /**
   * The default from the settings counts only if it is in the list. With a as the first allowed
   * and b as the default, a list of a and b gives b; a default of c gives a. With no allowed
   * method there is no first one, even if the default is listed.
   */
  private getFirstMethod(): Method | undefined {
    const firstAllowed = this.getFirstAllowedPayment();
    const defaultId = this.methodsList?.find((id) => id === this.getDefaultPaymentMethodId());
    return firstAllowed ? this.listedMethods[defaultId ?? firstAllowed] : undefined;
  }

  protected getFirstAllowedPayment(): string | undefined {
    return getAllowedMethods(this.methodsList, this.listedMethods, this.clientModel.getUserCountryCode())[0]
      ?.id;
  }

  protected getDefaultPaymentMethodId(): string | null {
    return this.getScopeParam(this.twin.settings.defaultMethod);
  }

  /**
   * A method with a script holds the screen back until the script is marked as loaded, so a call
   * with true may still pass on false.
   */
  protected override setScreenReady(ready: boolean): void {
    super.setScreenReady(
      ready && (!this.getMethodDetails()?.jsTag || this.screenModel.getJsTagScriptLoaded()),
    );
  }

  /**
   * An address that is not secure is never loaded, and a failed load counts as false instead of
   * being thrown, so both end in the same failed check.
   */
  protected async loadJsTagScript(address: string): Promise<void> {
    this.setScreenReady(false);
    const isLoaded =
      isSecureAddress(address) && (await loadScriptPromise(address).then(Boolean, () => false));
    // The player may have gone to another method during the load; this result would then be stored
    // as that of the new method's script.
    if (this.getMethodDetails()?.jsTag !== address) return;
    // Stored before the check, because setScreenReady reads it.
    this.screenModel.setJsTagScriptLoaded(isLoaded);
    this.checkScreenReady(!isLoaded);
  }

  /**
   * The gateway step is forgotten first, while the model still holds the step and the method. With
   * wantedMethodId at null, late answers are passed over and onDataReady may pick a first method
   * again. The pending flag is carried across the reset, or further payments would be let through
   * while an outcome is still open.
   */
  protected override clearModel(): void {
    this.forgetGatewayStep();
    this.wantedMethodId = null;
    super.clearModel();
    this.screenModel.reset({ outcomePending: this.screenModel.getOutcomePending() });
    this.setPaymentMethodId(null);
  }

  // The method

  private addMethodHandlers(): void {
    const { notices } = this.twin;
    // An answer counts only if the method asked for is still the wanted one. The null test is
    // needed because with nothing wanted or asked for the two would be equal.
    const isWanted = () => this.wantedMethodId !== null && this.askedMethodId === this.wantedMethodId;
    this.addScopeHandler(notices.changeMethod, (id) => this.changePaymentMethod(id));
    this.addScopeHandler(
      notices.methodChanged,
      (method) => isWanted() && this.setPaymentMethodId(method?.id ?? null),
    );
    this.addScopeHandler(
      notices.methodSuccess,
      () => isWanted() && this.screenModel.update({ requestMethodError: false, paymentStep: 0 }),
    );
    this.addScopeHandler(notices.methodFailed, () => {
      if (!isWanted()) return;
      // What is known of it is outdated, or a gateway's second step: the next tap loads it anew.
      this.clearPaymentMethodData(this.wantedMethodId!);
      this.screenModel.update({ requestMethodError: true, paymentStep: 0 });
      // Only the shown method is unset; wantedMethodId stays, so requestMethodData can ask for the
      // same one again.
      this.setPaymentMethodId(null);
    });
  }

  /**
   * Forgetting the gateway step must come before the update, which sets paymentStep to 0 and so
   * removes the sign that there is something to forget. Without known details the method is set
   * later, by the methodChanged handler.
   */
  protected changePaymentMethod(id: string): void {
    this.forgetGatewayStep();
    this.screenModel.update({ paymentStep: 0, requestMethodError: false });
    this.wantedMethodId = id;
    if (this.getMethodDetails(id)) this.setPaymentMethodId(id);
    else this.requestMethodData();
  }

  /** Asks for the details of the method that the player has chosen; resolves however that ends. */
  protected requestMethodData(): Promise<void> {
    const id = this.wantedMethodId;
    if (id === null) return Promise.resolve();
    this.askedMethodId = id;
    const listed = this.listedMethods[id];
    // A preset is listed under its own id but asked for under that of its original: p1, made from
    // m, asks for m and sends along presets.p1.
    const request = listed?.isPreset
      ? { paymentMethodId: listed.originalId, payload: { isPreset: true, fromPreset: listed.presets[id] } }
      : { paymentMethodId: id };
    // There is no rejection, so a caller that waits for this must read requestMethodError to learn
    // of a failure.
    return new Promise((success) =>
      this.sendScopeNotification(this.twin.notices.methodRequest, { ...request, success }),
    );
  }

  /** The gateway's first method takes the place of the chosen one. */
  protected startGatewayStep(step: PaymentStep): void {
    this.screenModel.update({ values: {}, paymentStep: 1 });
    // Known details are used without a request, so the asked id may be an older one; without this
    // line the answer to the step would not pass isWanted.
    this.askedMethodId = this.wantedMethodId;
    this.sendScopeNotification(this.twin.notices.changeStep, step);
  }

  /** The second step's form has taken the place of the method's own. */
  private forgetGatewayStep(): void {
    const { paymentStep, paymentMethodId } = this.screenModel.fields;
    // At step 0 nothing is cleared, so a method's ordinary details stay for the next time it is
    // tapped.
    if (paymentStep && paymentMethodId) this.clearPaymentMethodData(paymentMethodId);
  }

  protected clearPaymentMethodData(methodId: string): void {
    this.sendScopeNotification(this.twin.notices.clearMethodData, methodId);
  }

  protected setPaymentMethodId(paymentMethodId: string | null): void {
    // Compared before the update, which makes the two ids equal.
    const isOther = paymentMethodId !== this.screenModel.getPaymentMethodId();
    const method = this.getMethodDetails(paymentMethodId);
    this.screenModel.update({
      paymentMethodId,
      paymentLimitErrors: getLimitErrors(method),
      jsTagScriptLoaded: false,
    });
    // This and the next two calls find the method through the id in the model, so they must follow
    // the update.
    this.initHiddenValues();
    this.initCustomValues();
    // A gateway's step brings another id, but for the player it is the same payment, so the chosen
    // currencies may stay.
    this.updateCurrencies(isOther && !this.screenModel.getPaymentStep());
    this.sendScopeNotification(NotificationType.PW_CASHIER_PAYMENT_METHOD_CHANGED, {
      paymentMethodId,
      paymentType: this.twin.paymentType,
    });
    // The script's load is not awaited and settles the readiness itself. With no method the
    // readiness is left as it was.
    if (method?.jsTag) this.loadJsTagScript(method.jsTag);
    else if (method) this.setScreenReady(this.prerequisites.areThere());
  }

  // Currencies and amount

  private getExchangeRate(current: string, bill: string) {
    // The rate runs from the twin's source side to the other. With billCurrency as the source,
    // current EUR and bill USD look up USD to EUR; otherwise it is EUR to USD.
    const [from, to] = this.twin.source === "billCurrency" ? [bill, current] : [current, bill];
    return amounts.currencyHelper.getExchangeRateByIsoCodes(from, to);
  }

  /**
   * Equal codes need no rate. As an arrow function it keeps its "this" when handed to the currency
   * rules.
   */
  private canPay: CanPay = (current, bill) =>
    current === bill || Boolean(this.getExchangeRate(current, bill));

  /**
   * Built anew at each reading from the model's fields, so update the lists before reading it.
   */
  private get currencyChoice(): CurrencyChoice {
    return new CurrencyChoice(this.twin.source, this.screenModel.fields, this.canPay);
  }

  /** The player's choice stays while neither the method nor what it offers has changed. */
  private updateCurrencies(isOtherMethod = false): void {
    const operatorCurrencies = (this.currenciesModel.getCurrencyList() ?? []).map(({ isoCode }) => isoCode);
    const lists = computePaymentCurrencies(
      this.getMethodDetails(),
      operatorCurrencies,
      this.clientModel.getClientCurrencyList(),
      this.canPay,
    );
    // Compared before the new lists overwrite the old ones; only the fields that the lists name
    // are read.
    const areSame = !isOtherMethod && deepEqual(lists, this.screenModel.getData(Object.keys(lists)));
    this.screenModel.update(lists);
    const { currentCurrency, billCurrency } = this.screenModel.fields;
    const choice = { currentCurrency, billCurrency };
    // Storing runs even for an unchanged choice, because it also looks up the rate and works out
    // the amounts again.
    this.storeCurrencies(areSame ? choice : this.currencyChoice.fit(choice));
  }

  /**
   * The answer holds both sides, so a change on one can bring a change on the other.
   */
  private changeCurrency(side: CurrencySide, code: string | null): void {
    const { currentCurrency, billCurrency } = this.screenModel.fields;
    this.storeCurrencies(this.currencyChoice.choose({ currentCurrency, billCurrency }, side, code));
    this.clearErrors();
  }

  /**
   * With no rate found the id is -1. The amounts come last, as they read the currencies that have
   * just been stored.
   */
  private storeCurrencies(choice: Record<CurrencySide, string | null>): void {
    const rate = this.getExchangeRate(choice.currentCurrency ?? "", choice.billCurrency ?? "");
    this.screenModel.update({
      ...choice,
      ...this.currencyChoice.reachable(choice),
      exchangeRateId: rate?.id ?? -1,
    });
    this.updateAmountFunds();
  }

  /**
   * The model keeps the amount as text, cut to the widget's maximum; the number for it is worked
   * out in updateAmountFunds.
   */
  protected changeAmountFromString(text: string): void {
    this.screenModel.setPaymentAmount(limitValue(text, this.getScopeParam(ParamType.maxPaymentInputValue)));
    this.updateAmountFunds();
  }

  /** Rounded as it will be shown, so that the player is told no other amount than they see. */
  protected convertRawValueFromFunds(text: string, isoCode: string | null): number {
    const { dataFormatter: formatter } = amounts;
    const moneyType = toMoneyType(isoCode);
    const options = { useCurrencyForShow: this.getScopeParam(ParamType.useCurrencyForShow) };
    const toCash = (funds: number) => formatter.convertFundsToCash(funds, moneyType, options);
    // No currency, an empty text, a text that is no number and 0 are all falsy here, so each gives
    // 0 and NaN goes no further. Parsing stops at the first odd character: "12abc" counts as 12.
    const typed = isoCode && Number.parseFloat(text);
    return typed ? toCash(formatter.convertCashToFundsForShow(toCash(typed), moneyType, options)) : 0;
  }

  protected updateAmountFunds(): void {
    const { paymentAmount, currentCurrency, billCurrency } = this.screenModel.fields;
    const amount = this.convertRawValueFromFunds(paymentAmount, currentCurrency);
    // The typed amount stands at opposite ends of the conversion: for a deposit it is handed over
    // as the "to" amount, for a cashout as the "from" amount.
    const convert =
      this.twin === deposit ? "getCashUseConversionByToAmount" : "getCashUseConversionByFromAmount";
    // With equal currencies the billed amount is the very same number. The first test keeps two
    // missing currencies from counting as equal.
    const billAmount =
      currentCurrency && currentCurrency === billCurrency
        ? amount
        : amounts.currencyHelper[convert](amount, toMoneyType(currentCurrency), toMoneyType(billCurrency));
    this.screenModel.update({ amount, [this.twin.billAmount]: billAmount });
  }

  // The method's fields

  private changeValue(methodId: string, key: string, value: unknown): void {
    this.screenModel.changeValues(methodId, withDependedValues(this.getMethodDetails(methodId), key, value));
    // Only the method that was typed into loses its errors.
    this.clearErrors([methodId]);
  }

  /** The card fields go on showing their errors whatever is typed elsewhere, and need the room for them. */
  protected clearErrors(methodIds = Object.keys(this.screenModel.getErrors())): void {
    for (const methodId of methodIds) {
      // An entry may be undefined after an earlier clearing, since its key stays in the record;
      // hence the optional access.
      const hostedFields = this.screenModel.getErrors()[methodId]?.hostedFields;
      this.setErrors(methodId, hostedFields && { hostedFields });
    }
  }

  /**
   * Puts a new record in the model in place of the old one. The method's entry is replaced whole,
   * so a caller must pass along whatever is to stay.
   */
  protected setErrors(methodId: string, errors: FieldErrors | undefined): void {
    this.screenModel.setErrors({ ...this.screenModel.getErrors(), [methodId]: errors });
  }

  /**
   * The method's present values are passed in along with its presets, so this can run again on a
   * form that is partly filled in. Without details nothing happens.
   */
  protected initHiddenValues(): void {
    const method = this.getMethodDetails();
    if (method)
      this.screenModel.changeValues(
        method.id,
        withPresetValues(method, this.screenModel.getValues()[method.id]),
      );
  }

  /** For a skin's own first values: runs when a method is chosen, and when its form has been emptied. */
  protected initCustomValues(): void {}

  /**
   * The hidden and custom values are set after the clearing, which would otherwise take them away
   * too. The method and the currencies stay, and the empty amount text brings the amount to 0.
   */
  protected clearInputValues(): void {
    this.screenModel.clearValues();
    this.changeAmountFromString("");
    this.initHiddenValues();
    this.initCustomValues();
  }
}
