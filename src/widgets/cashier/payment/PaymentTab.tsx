/*
 * Draws the page on which a player picks a method, then currencies and an amount, and pays. What
 * is shown follows from mirrored models: the methods that allow or show a block read this state,
 * and the matching render methods draw it. Taps change nothing here; they go out as the twin's
 * notices, and the page is drawn again when the models have changed. After an update, the page
 * also scrolls to what is new to the player: a code field, a refused field or the reason why no
 * payment is possible.
 */
import type { ComponentChildren, VNode } from "preact";
import { createRef } from "preact";
import { ModelEventType } from "#framework/BaseModel";
import { classNames } from "#framework/view/classNames";
import type { AnyView } from "#framework/view/components";
import { mirror, mirrorWidgets } from "#framework/view/mirror";
import { ChosenInRow } from "#kit/logic/ChosenInRow";
import { cssUrl } from "#kit/logic/cssUrl";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as LimitExceededType from "#registry/codes/LimitExceededType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import { amounts, inFull } from "#services/currencies/amounts";
import { textOf } from "#shell/form/FieldsContainer";
import type { PaymentLimits } from "#web-api/paymentRecords";
import type { PokerWidgetCashierModel } from "../data/models";
import { findMethodView, type Slot } from "../methodPages";
import { bringIntoView, focusRefusedField, scrollToWhole } from "../tab/bringIntoView";
import { PokerWidgetCashierTabBaseContainer } from "../tab/View";
import { deposit, type Twin } from "../twins";
import { PaymentMethodKey } from "../vocabulary";
import type { PaymentScreen } from "./models";
import { getCurrencyName, toMoneyType } from "./money";
import type { PokerWidgetAutoSendingForm } from "./popups/AutoSendingForm";
import { type Method, methodsOf } from "./records";
import { type CurrencySide, otherSide } from "./rules/currencies";
import { AMOUNT, hasAmount, keepsMoney, SHOW_TFA_CODE } from "./rules/fields";
import { getAllowedMethods, isPaymentIq } from "./rules/methods";
import "./styles.css";

/**
 * The keys must match those that `models()` returns. `cashier` is typed with all the fields of its
 * model, but `models()` asks just for those named in the twin's `fields`, so a further one has to
 * be added there before it is read here.
 */
interface PaymentTabState {
  screen: PaymentScreen;
  cashier: PokerWidgetCashierModel["fields"];
  client: { userCountryCode: string | null };
  pwBamboraPaymentModel: { ready: boolean; error: boolean; processRequested: boolean };
}

/**
 * The entries of a method are pairs of key and value. The presence of the key decides, whatever
 * its value is, even an empty one.
 */
const asksForCode = ({ screen }: PaymentTabState) =>
  Boolean(screen.entries[screen.paymentMethodId ?? ""]?.some(([key]) => key === SHOW_TFA_CODE));

/** The operator names its methods; "card" alone would be a class of many a website's own. */
const getMethodClass = (id?: string | null) => id && `by-${id.replace(":", "_")}`;

/**
 * Typed as unknown so that `includes` accepts an id that may be null.
 */
const coins: unknown[] = [PaymentMethodKey.BITCOIN, PaymentMethodKey.LITECOIN, PaymentMethodKey.DOGECOIN];

/**
 * The page that the deposit tab and the cashout tab share. All blocks stand in this one class, because a skin replaces
 * any of them by its name.
 */
export abstract class PaymentTabContainer extends PokerWidgetCashierTabBaseContainer<PaymentTabState> {
  /**
   * A subclass supplies this, and with it the names of the models, fields, notices and settings
   * that the shared code uses. Code here should go through it rather than name one tab's own.
   */
  protected abstract get twin(): Twin;

  private readonly autoSendingForm = createRef<PokerWidgetAutoSendingForm>();
  private readonly methodsList = createRef<HTMLDivElement>();
  private readonly chosenMethod = new ChosenInRow();
  private readonly reason = createRef<HTMLDivElement>();
  /**
   * The text of the error block that was scrolled to last. It becomes undefined again once the
   * block is gone, so the same error is scrolled to anew if it comes back.
   */
  private revealedReason: string | null | undefined;

  override models() {
    return {
      screen: mirror(this.twin.screenModel),
      cashier: mirror(ModelType.POKER_WIDGET_CASHIER_MODEL, Object.values(this.twin.fields)),
      client: mirrorWidgets(ModelType.POKER_WIDGET_CLIENT_MODEL, ["userCountryCode"]),
      pwBamboraPaymentModel: mirror(ModelType.POKER_WIDGET_BAMBORA_PAYMENT_MODEL, [
        "ready",
        "error",
        "processRequested",
      ]),
    };
  }

  /**
   * Sending is a single event and not a state, so it can't be mirrored. The handler is an arrow
   * field, because `off` must be given the very function that `on` was given.
   */
  protected override subscribeModelsChange(): void {
    this.getScopeModel(this.twin.screenModel).on(ModelEventType.SEND_FORM_DATA, this.onSendFormData);
  }

  /**
   * The model may be gone by the time the tab is taken down, hence the optional call.
   */
  protected override unsubscribeModelsChange(): void {
    this.getScopeModel(this.twin.screenModel)?.off(ModelEventType.SEND_FORM_DATA, this.onSendFormData);
  }

  /**
   * An update hook doesn't run for the first drawing, so the selected method has to be followed
   * from here as well.
   */
  override onComponentMounted(): void {
    super.onComponentMounted();
    this.followMethod();
  }

  override onComponentUnmounting(): void {
    super.onComponentUnmounting();
    this.chosenMethod.stop();
  }

  /** The button stays in sight while the form scrolls, so a field that is wrong, or new, may be out of it. */
  override componentDidUpdate(_props: object, previous: PaymentTabState): void {
    // The errors now and before are compared for the present method's id, so a change of method
    // doesn't pass off another method's errors as old ones.
    const id = this.screen.paymentMethodId ?? "";
    const errors = this.screen.errors[id];
    this.followMethod();
    // Done just when the field appears. With no look at the previous state, any later update would
    // pull the page back to it.
    if (asksForCode(this.state) && !asksForCode(previous)) bringIntoView(".tfaCode-field");
    const isRefused = Object.keys(errors ?? {}).some((key) => key !== "hostedFields");
    // Compared by identity: a new errors object counts as a new refusal, even with the same
    // content, while an update for another reason leaves the player where they are.
    if (isRefused && errors !== previous.screen.errors[id]) {
      bringIntoView(".field-error");
      focusRefusedField();
    }
    this.revealReason();
  }

  /** On a low screen the reason for a blocked payment may begin below the edge, or behind the button. */
  private revealReason(): void {
    const reason = this.reason.current;
    const text = reason?.textContent;
    // The text is compared, not the element, so drawing the same reason again doesn't scroll. A
    // different reason in the same block does.
    if (text === this.revealedReason) return;
    this.revealedReason = text;
    if (reason) scrollToWhole(reason);
  }

  /** Only Safari has left it behind the button: there the margin of the styles counts for nothing. */
  private showFocused = ({ target }: FocusEvent): void => {
    const field = target as Element;
    // The browser scrolls first. A finger has tapped what is in sight.
    if (field.closest("[data-by-keys]")) requestAnimationFrame(() => scrollToWhole(field));
  };

  /**
   * Both elements are looked up each time, since the row may be absent or drawn anew. Without a
   * row, `follow` is given nothing to hold on to.
   */
  private followMethod(): void {
    const row = this.methodsList.current?.querySelector(".scroll-area");
    this.chosenMethod.follow(row, row?.querySelector(".selected"));
  }

  /**
   * The form is drawn only while the model has form data; without it the ref is empty and the
   * event does nothing.
   */
  private onSendFormData = (): void => this.autoSendingForm.current?.sendForm();

  // The chosen method, and how far the tab is with it

  protected get screen() {
    return this.state.screen;
  }

  protected get listedMethods() {
    return methodsOf(this.state.cashier[this.twin.fields.methods]);
  }

  /**
   * The chosen method with its details. It is undefined while nothing is chosen or the details
   * aren't there, even if the method is already listed, so callers must allow for that.
   */
  protected get method(): Method | undefined {
    return methodsOf(this.state.cashier[this.twin.fields.details])[this.screen.paymentMethodId ?? ""];
  }

  /**
   * The values are numbered by position: one value "5" becomes { 0: "5" }, which fills the first
   * place in the text.
   */
  protected getTwinText(key: string, ...values: unknown[]): string {
    return this.getLocalizedText(`pw-cashier-${this.twin.name}-${key}`, { ...values });
  }

  /**
   * A missing or NaN amount is shown as 0. The default currency stands in for undefined only; a
   * null code is passed on as it is.
   */
  protected formatCash(cash: number, isoCode = this.screen.currentCurrency): string {
    const moneyType = toMoneyType(isoCode);
    return this.formatMoneyDigit(
      cash || 0,
      moneyType,
      inFull(cash || 0, moneyType, this.useCurrencyForShow()),
    );
  }

  protected isBambora(): boolean {
    return isPaymentIq(this.method);
  }

  /** It asks for all that it needs, so the tab only has the button that opens it. */
  private hasOwnCashier(): boolean {
    return this.getScopeParam(ParamType.bamboraUtils).hasOwnCashier(this.screen.paymentMethodId ?? "");
  }

  protected isBitcoin(): boolean {
    return coins.includes(this.screen.paymentMethodId);
  }

  /**
   * Read from the listed entry, so this is known before the method's details have come.
   */
  protected isInfoPay(): boolean {
    return Boolean(this.listedMethods[this.screen.paymentMethodId ?? ""]?.textInfo);
  }

  /** Coins have an address, and an explanation its text, before a currency is chosen. */
  protected showFields(): boolean {
    return Boolean(this.screen.currentCurrency) || this.isBitcoin() || this.isInfoPay();
  }

  /**
   * The first flag covers a payment of this twin by whatever method; the second counts only while
   * a method of that provider is chosen.
   */
  protected override isBusy(): boolean {
    return (
      this.state.cashier[this.twin.fields.requested] ||
      (this.isBambora() && this.state.pwBamboraPaymentModel.processRequested)
    );
  }

  /**
   * The method that is on its way goes before the one whose form is shown, so the row marks a tap
   * at once. With "a" shown and "b" awaited, this is "b".
   */
  private get tappedId(): string | null {
    return this.screen.awaitedMethodId ?? this.screen.paymentMethodId;
  }

  /**
   * The tapped method has no details yet: the form of the one before rests until they are there. A method's own form is
   * filled in meanwhile.
   */
  private awaitsMethod(): boolean {
    const { awaitedMethodId, paymentMethodId, paymentStep } = this.screen;
    // With "a" shown and "b" awaited, the form of "a" rests. With "a" both shown and awaited at
    // step 0, it can be filled in. At step 1 it rests again, because that form is a gateway's. A
    // failed request ends the waiting, although its id stays in `awaitedMethodId`.
    const isOwnForm = awaitedMethodId === paymentMethodId && paymentStep === 0;
    return awaitedMethodId !== null && !isOwnForm && !this.hasRequestMethodError();
  }

  /** Only the button rests meanwhile. */
  private isPreparing(): boolean {
    const { ready, error } = this.state.pwBamboraPaymentModel;
    // An error ends the preparing too; otherwise a provider that never gets ready would keep the
    // button at rest for good.
    return this.screen.awaitedMethodId !== null || (this.isBambora() && !ready && !error);
  }

  protected override allowEdit(): boolean {
    return super.allowEdit() && !this.awaitsMethod();
  }

  protected override getContentClassName(): string {
    return classNames(super.getContentClassName(), this.awaitsMethod() && "form-busy");
  }

  protected override allowSpinner(): boolean {
    const isChoosing = this.awaitsMethod() && !this.isBusy();
    // An earlier payment can be under way where the tab has no button yet that would show it.
    const isPayingUnseen = this.isBusy() && !this.allowPaymentButtons();
    // While a payment runs, a button on the page can show it, so the spinner is left for the cases
    // without one. An error over the screen keeps back both of these reasons, but not those of the
    // base class.
    return super.allowSpinner() || ((isChoosing || isPayingUnseen) && !this.allowScreenError());
  }

  // Methods

  protected hasMethodsList(): boolean {
    // With `showOtherCurrencies` set, an empty list counts as present too, so the error about
    // missing methods stays away.
    return Boolean(
      this.getWidgetsScopeParam(ParamType.showOtherCurrencies) ||
        this.state.cashier[this.twin.fields.list]?.length,
    );
  }

  protected allowPaymentsBlock(): boolean {
    return this.getScopeParam(this.twin.settings.payments) && this.hasMethodsList();
  }

  protected getMethods(): Method[] {
    const { cashier, client } = this.state;
    return getAllowedMethods(cashier[this.twin.fields.list], this.listedMethods, client.userCountryCode);
  }

  protected getPaymentWarning(): string {
    return String(this.state.cashier[this.twin.fields.text]?.text || "");
  }

  protected showWarningText(): boolean {
    return this.getPaymentWarning() !== "";
  }

  protected onPaymentHandler({ id, redirectUrl }: Method): void {
    const { redirect, changeMethod } = this.twin.notices;
    // A method with an address of its own leads out of the page. It is never chosen, so the
    // present method and its form stay as they are.
    if (redirectUrl) this.sendScopeNotification(redirect, redirectUrl);
    else this.sendScopeNotification(changeMethod, id);
  }

  protected getPaymentIconStyle({ logo }: Method): { backgroundImage?: string } {
    // Without a logo no inline image is set, which leaves the one of the styles in force.
    return { backgroundImage: logo && cssUrl(logo) };
  }

  protected renderMethodItem(method: Method): VNode {
    const Button = this.getPrototypeComponent(BaseContainerType.Button_deprecated);
    const { id, label } = method;
    // Goes by the tapped method and not by the shown one, so the mark moves before the new form is
    // there.
    const isSelected = id === this.tappedId;
    return (
      <Button
        key={id}
        className={classNames("payment-method-item", getMethodClass(id), isSelected && "selected")}
        tabIndex={0}
        disable={this.isBusy()}
        aria={{ "aria-pressed": isSelected }}
        onTouchTap={() => this.onPaymentHandler(method)}
      >
        <div className="logo">
          <div className="ico" style={this.getPaymentIconStyle(method)} />
        </div>
        <div className="name">{label}</div>
      </Button>
    );
  }

  protected renderWarningText(): VNode {
    return <div className="warning-block">{this.getPaymentWarning()}</div>;
  }

  protected renderPaymentsHeader(): VNode {
    return this.renderHeaderBlock(this.getTwinText("payment-header"), "payments-header");
  }

  protected renderPaymentsList(): VNode {
    const Pager = this.getPrototypeComponent(BaseContainerType.SnapScrollPanel_deprecated);
    return (
      <div ref={this.methodsList} className="payments-list">
        <div className="scroll-panel-holder">
          <Pager items={this.getMethods().map((method) => this.renderMethodItem(method))} />
        </div>
      </div>
    );
  }

  protected renderPaymentsBlock(): VNode {
    return (
      <div className="payments-block">
        {this.showWarningText() && this.renderWarningText()}
        {this.renderPaymentsHeader()}
        {this.renderPaymentsList()}
      </div>
    );
  }

  // Currencies

  protected allowCurrenciesBlock(): boolean {
    const { useBillCurrencySelector, paymentCurrencies, paymentBillCurrencies } = this.screen;
    // With one currency on either side and no selector for the billed one there is nothing to
    // choose. The block then goes only if `hideCurrenciesSelectionIfNoItems` is set.
    const hasChoice =
      useBillCurrencySelector || paymentCurrencies.length > 1 || paymentBillCurrencies.length > 1;
    return (
      this.getScopeParam(this.twin.settings.currencies) &&
      !this.hasOwnCashier() &&
      !this.isInfoPay() &&
      !keepsMoney(this.method, this.screen) &&
      (hasChoice || !this.getScopeParam(ParamType.hideCurrenciesSelectionIfNoItems))
    );
  }

  protected showCurrencyInfo(): boolean {
    const { currentCurrency, billCurrency } = this.screen;
    // EUR with EUR has no rate worth showing, and EUR with nothing chosen beside it has none at
    // all.
    return Boolean(currentCurrency && billCurrency) && currentCurrency !== billCurrency;
  }

  protected currencyText(isoCode: string): string {
    return getCurrencyName(isoCode);
  }

  protected getExchangeRateText(): string {
    const { source } = this.twin;
    // The same direction as in the rate lookup of PaymentMoney: from the side that the money
    // leaves to the other one. Both must be changed together, or the text would show the inverse
    // of the rate in use.
    const [from, to] = [toMoneyType(this.screen[source]), toMoneyType(this.screen[otherSide(source)])];
    const rate = amounts.dataFormatter.formatCurrencyExchangeRate(from, to);
    return this.getLocalizedText("pw-cashier-exchange-rate", { 0: rate });
  }

  /** What the player pays for a deposit, or gets from a cashout. */
  protected getBillAmountText(): string {
    const { screen, twin } = this;
    const limits = this.getPaymentLimits();
    // Here `getFeeText` returns an empty text, so the wording "before fees" appears only where a
    // subclass supplies a fee.
    const received = limits && this.getFeeText(limits) ? "receive-amount-before-fees" : "receive-amount";
    return this.getLocalizedText(`pw-cashier-${twin === deposit ? "spend-amount" : received}`, {
      0: this.formatCash(screen[twin.billAmount], screen.billCurrency),
    });
  }

  protected getCurrencyInfoText(): string {
    const rate = this.getExchangeRateText();
    // A method that doesn't ask for an amount gets the rate alone, as there is no sum to convert.
    return this.method && hasAmount(this.method, this.screen) ? `${rate}, ${this.getBillAmountText()}` : rate;
  }

  protected getCurrenciesItems(side: CurrencySide): string[] {
    return side === "billCurrency" ? this.screen.paymentBillCurrencies : this.screen.paymentCurrencies;
  }

  /** What can be chosen on the side that the money goes to follows from the side that it leaves. */
  private isTarget(side: CurrencySide): boolean {
    return this.screen.useBillCurrencySelector && side !== this.twin.source;
  }

  protected currencyIsDisabledItem(side: CurrencySide, isoCode: string): boolean {
    // A currency that can't be reached from the chosen source stays in the list, but can't be
    // picked.
    return this.isTarget(side) && !this.screen.toCurrencies.includes(isoCode);
  }

  protected disabledCurrencySelect(side: CurrencySide): boolean {
    const items = this.getCurrenciesItems(side);
    // A single item settles the matter only if it is also the chosen one. If it isn't chosen yet,
    // the select stays open so that the player can take it. The target side waits until the source
    // has a currency.
    const isSettled = items.length === 1 && items[0] === this.screen[side];
    return isSettled || (this.isTarget(side) && !this.screen[this.twin.source]);
  }

  protected onSelectCurrency(side: CurrencySide, isoCode: string): void {
    const { changeBillCurrency, changeCurrentCurrency } = this.twin.notices;
    this.sendScopeNotification(side === "billCurrency" ? changeBillCurrency : changeCurrentCurrency, isoCode);
  }

  /**
   * `side` says which currency is chosen, `end` where the select stands and how it is labelled.
   * They vary independently: the billed currency stands at "from" in one twin and at "to" in the
   * other.
   */
  protected renderCurrencySelect(side: CurrencySide, end: "from" | "to"): VNode {
    const Select = this.getPrototypeComponent(BaseContainerType.SelectField_deprecated);
    const { screen } = this;
    const select = (
      <Select
        className={end}
        items={this.getCurrenciesItems(side)}
        value={screen[side]}
        placeholder={this.getLocalizedText("pw-cashier-money-type-placeholder")}
        formatItemText={(code) => this.currencyText(String(code))}
        isDisabledItem={(code) => this.currencyIsDisabledItem(side, String(code))}
        disable={this.disabledCurrencySelect(side)}
        readOnly={!this.allowEdit()}
        tabIndex={0}
        onChange={(event) => this.onSelectCurrency(side, textOf(event))}
      />
    );
    return this.renderField(
      { label: this.getTwinText(`currency-${end}`), hideLabel: !screen.useBillCurrencySelector },
      select,
    );
  }

  protected renderCurrenciesHeader(): VNode {
    return this.renderHeaderBlock(this.getTwinText("currency-header"), "currency-header");
  }

  /**
   * Without the selector for the billed currency, just the current one is drawn, at the end where
   * it belongs. If the source is "currentCurrency", that is "from"; if it is "billCurrency", the
   * other side is the current one and stands at "to". With the selector, both are drawn with the
   * arrow between them.
   */
  protected renderCurrenciesList(): VNode {
    const { source } = this.twin;
    const hasBill = this.screen.useBillCurrencySelector;
    return (
      <div className="currencies-list">
        {(hasBill || source === "currentCurrency") && this.renderCurrencySelect(source, "from")}
        {hasBill && <div className="arrow" />}
        {(hasBill || source === "billCurrency") && this.renderCurrencySelect(otherSide(source), "to")}
      </div>
    );
  }

  /**
   * `bdi` keeps the digits and currency signs in their own order when the text around them runs
   * from right to left.
   */
  protected renderCurrencyInfo(): VNode {
    return (
      <div className="money-info" id={this.inScope(`${this.tab}-rate`)}>
        <div className="money-info-content">
          <bdi>{this.getCurrencyInfoText()}</bdi>
        </div>
      </div>
    );
  }

  protected renderCurrenciesBlock(): VNode {
    return (
      <div
        className={classNames(
          "currencies-block",
          this.screen.useBillCurrencySelector && "with-bill-currency",
        )}
      >
        {this.renderCurrenciesHeader()}
        {this.renderCurrenciesList()}
        {this.showCurrencyInfo() && this.renderCurrencyInfo()}
      </div>
    );
  }

  // Limits

  protected getPaymentLimits(): PaymentLimits | undefined {
    // Limits are kept by currency, so they change with the player's choice. Without a method or an
    // entry for the currency there are none, and the info block is left out.
    return this.method?.limits[this.screen.currentCurrency ?? ""];
  }

  protected allowInfoBlock(): boolean {
    return this.getScopeParam(this.twin.settings.info) && !this.isInfoPay();
  }

  protected getMinAmountText(): string {
    // A missing minimum turns into NaN, which is treated like 0: no text.
    const minimum = Number(this.method?.minAmount?.[this.screen.currentCurrency ?? ""]);
    return minimum ? this.getTwinText("min-amount", this.formatCash(minimum)) : "";
  }

  protected getLimitsText(limits: PaymentLimits): string {
    // The arrow passes on the amount alone. Handed over directly, `formatCash` would lose `this`,
    // and could take a second argument for a currency.
    return this.getPeriodLimitsText(limits, (cash) => this.formatCash(cash));
  }

  /**
   * A hook for subclasses. A text returned here also changes the wording in `getBillAmountText`.
   */
  protected getFeeText(_limits: PaymentLimits): string {
    return "";
  }

  /** Nothing is left only where a limit bars the player; otherwise 0 stands for no limit. */
  protected getCurrentLimitText({ limit, type }: PaymentLimits): string {
    return limit || type ? this.getTwinText("limit-current", this.formatCash(limit)) : "";
  }

  /** The note follows the limits. */
  protected renderInfoBlock(note?: ComponentChildren): ComponentChildren {
    const limits = this.getPaymentLimits();
    if (!limits) return null;
    return this.renderInfoLines([
      this.renderInfoLine("min-amount", this.getMinAmountText()),
      this.renderInfoLine("limits", this.getLimitsText(limits)),
      this.renderInfoLine("fee", this.getFeeText(limits)),
      this.renderInfoLine("current-limit", this.getCurrentLimitText(limits)),
      note,
    ]);
  }

  // Errors

  protected getLimitError(): number | undefined {
    // Kept by currency like the limits, so another currency may lift the error. Both undefined and
    // 0 mean that there is none.
    return this.screen.paymentLimitErrors[this.screen.currentCurrency ?? ""];
  }

  protected notVerified(): boolean {
    return this.getLimitError() === LimitExceededType.NOT_VERIFIED;
  }

  /** The method takes none of the player's, or there is no rate between these and what it bills in. */
  private hasNoCurrency(): boolean {
    const { paymentMethodId, paymentCurrencies } = this.screen;
    // Coins, explanations and methods with a cashier of their own can do without a currency, so an
    // empty offer is no error for them. Nothing is concluded before the tab is ready.
    const isOffered = paymentCurrencies.length > 0 || this.showFields() || this.hasOwnCashier();
    return paymentMethodId !== null && this.isReady() && !isOffered;
  }

  protected hasRequestMethodError(): boolean {
    // Faults of the shown method don't count once another one has been tapped. Otherwise a
    // provider error of "a" would be shown while "b" is on its way, and would end the waiting for
    // "b". A failed request counts in any case.
    const isShown = this.tappedId === this.screen.paymentMethodId;
    const hasProviderError = this.isBambora() && this.state.pwBamboraPaymentModel.error;
    return this.screen.requestMethodError || (isShown && (hasProviderError || this.hasNoCurrency()));
  }

  protected allowPaymentError(): boolean {
    return (
      Boolean(this.getLimitError()) ||
      this.hasRequestMethodError() ||
      (!this.hasMethodsList() && this.isReady())
    );
  }

  protected getLimitErrorText(code: number): string {
    if (this.notVerified()) return this.getTwinText("verify");
    // A sum of several codes may have no label of its own; the text for all limits then stands in.
    const label = LimitExceededType.toString(code);
    // Not every code has a label, and a server may add several up.
    return this.getLocalizedText(`${label.startsWith("plec-limit") ? label : "plec-limit-all"}.desc`);
  }

  protected getRequestMethodErrorText(): string {
    return this.getTwinText("request-method-error");
  }

  protected getPaymentMethodsListErrorText(): string {
    return this.getTwinText("not-methods-list-error");
  }

  protected renderErrorBlock(text: string, className: string, button?: VNode): VNode {
    const block = `${this.twin.name}-error-block`;
    return (
      <div ref={this.reason} className={`${block} payment-error ${className}`} role="alert">
        <div className={`${block}-content`}>
          <div className="error-text">{text}</div>
          {button}
        </div>
      </div>
    );
  }

  /**
   * The order sets the priority: a limit comes before a failed request. The last text is what
   * remains when neither applies, so this must be called only if `allowPaymentError` holds.
   */
  protected renderPaymentError(): VNode {
    const code = this.getLimitError();
    if (code)
      return this.renderErrorBlock(
        this.getLimitErrorText(code),
        classNames("limit-error", this.notVerified() && "not-verified"),
      );
    if (this.hasRequestMethodError())
      return this.renderErrorBlock(
        this.getRequestMethodErrorText(),
        "request-error",
        this.renderTextButton("refresh", "pw-refresh", () => {
          // Asks for the tapped method, not for the shown one. If "a" is shown and the request for
          // "b" has failed, the refresh tries "b" again.
          this.sendScopeNotification(this.twin.notices.changeMethod, this.tappedId ?? "");
          // The method may lack nothing but its rate.
          this.sendWidgetsScopeNotification(NotificationType.WA_GET_EXCHANGE_RATES_REQUEST);
        }),
      );
    return this.renderErrorBlock(this.getPaymentMethodsListErrorText(), "not-payment-methods");
  }

  // The method's own views

  protected hasAmountField(): boolean {
    return Boolean(this.method?.parameters?.[AMOUNT]);
  }

  protected allowPaymentAmount(): boolean {
    return (
      this.showFields() &&
      !this.allowPaymentError() &&
      !this.isInfoPay() &&
      this.hasAmountField() &&
      this.getScopeParam(this.twin.settings.amount)
    );
  }

  protected allowPaymentContent(): boolean {
    return this.showFields() && !this.hasRequestMethodError();
  }

  protected allowPaymentButtons(): boolean {
    // A method with its own cashier asks for the currency itself, so its button is there before
    // one is chosen.
    const isAsked = Boolean(this.screen.currentCurrency) || this.hasOwnCashier();
    return this.getScopeParam(this.twin.settings.buttons) && isAsked && !this.hasRequestMethodError();
  }

  private renderSlot(slot: Slot): VNode {
    const { paymentMethodId } = this.screen;
    const pages = this.getScopeParam(this.twin.settings.pages);
    // Without a chosen method or a view for this slot, the wrapper is still drawn, but empty. The
    // view gets the tab's progress through its props: `isResting` concerns the form, `isPreparing`
    // the button alone.
    const key = paymentMethodId && findMethodView(pages, paymentMethodId, slot);
    return (
      <div className={`${this.twin.name}-method-${slot} method-${slot}`}>
        {key &&
          this.createScopeContainerByPrototype<AnyView>(key, {
            ...this.props,
            paymentMethodId,
            isBusy: this.isBusy(),
            isResting: this.awaitsMethod(),
            isPreparing: this.isPreparing(),
            hasCurrencyBeside: this.allowCurrenciesBlock() && !this.screen.useBillCurrencySelector,
          })}
      </div>
    );
  }

  protected renderPaymentAmount(): VNode {
    return this.renderSlot("amount");
  }

  protected renderPaymentContent(): VNode {
    return this.renderSlot("content");
  }

  protected renderPaymentButtons(): VNode {
    return this.renderSlot("buttons");
  }

  // The page

  /** Between the methods and the buttons. */
  protected renderPayment(): ComponentChildren {
    // This wrapper is there even when both of its blocks are left out. The error stands between
    // the amount and the content, so a limit error is read before the fields that stay below it.
    return [
      <div key="money" className="money-block">
        {this.allowCurrenciesBlock() && this.renderCurrenciesBlock()}
        {this.allowPaymentAmount() && this.renderPaymentAmount()}
      </div>,
      this.allowPaymentError() && this.renderPaymentError(),
      this.allowPaymentContent() && this.renderPaymentContent(),
      this.allowInfoBlock() && this.renderInfoBlock(),
    ];
  }

  protected getBannerPlaceCode(): string {
    return `html5cashier_${this.twin.name}`;
  }

  /** Not before the first method, whose form would push it down. */
  protected override allowBannerBlock(): boolean {
    const isFirstAwaited = this.awaitsMethod() && !this.screen.paymentMethodId;
    // A subclass can do without the banner by returning an empty place code. While the first
    // method is awaited no method is shown yet, which is how that case is told from a later
    // change.
    return this.getBannerPlaceCode() !== "" && !isFirstAwaited && super.allowBannerBlock();
  }

  protected allowAutoSendingForm(): boolean {
    // The data in the model is what brings the form into the page. PaymentHandOff stores it
    // unconfirmed, so the form is drawn first and waits for the player's answer.
    return Boolean(this.screen.formData);
  }

  protected renderAutoSendingForm(): VNode {
    const { formData, formConfirmed } = this.screen;
    const { clearFormData } = this.twin.notices;
    return this.createScopeContainerByPrototype<AnyView>(BaseContainerType.PokerWidgetAutoSendingForm, {
      ref: this.autoSendingForm,
      scopeName: this.getScopeName(),
      formData,
      autoSending: formConfirmed,
      // Success and failure both clear the form data, which takes the form out of the page again;
      // `hasFailed` is what tells them apart.
      onSubmit: () => this.sendScopeNotification(clearFormData),
      onFailure: () => this.sendScopeNotification(clearFormData, { hasFailed: true }),
    });
  }

  protected renderContentChildren(): ComponentChildren {
    return [
      this.allowPaymentsBlock() && this.renderPaymentsBlock(),
      this.renderPayment(),
      this.allowPaymentButtons() && this.renderPaymentButtons(),
      this.allowBannerBlock() && this.renderBannerBlock(this.getBannerPlaceCode()),
      this.renderKeyboardSpace(),
      this.allowAutoSendingForm() && this.renderAutoSendingForm(),
    ];
  }

  protected override renderContent(): VNode {
    const className = classNames(
      this.getContentClassName(),
      "payment-tab",
      getMethodClass(this.screen.paymentMethodId),
      getMethodClass(this.method?.originalId),
      !this.allowPaymentsBlock() && "hide_payments_block",
      !this.allowCurrenciesBlock() && "without_currency_selection",
      this.allowPaymentError() && "has_error",
      asksForCode(this.state) && "asks-for-code",
      this.isInfoPay() && "onlyTextInfo",
    );
    return (
      <div className={className} aria-busy={this.isBusy()} onFocusIn={this.showFocused}>
        {this.renderContentChildren()}
      </div>
    );
  }
}
