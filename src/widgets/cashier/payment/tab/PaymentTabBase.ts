/*
 * Gives the blocks of a payment tab one reading of the models, for deposit and cashout alike. The
 * subclass names its twin, models() mirrors the cashier fields which that twin lists, and the
 * getters look them up again by the same names. The checks for ready, error and busy add the
 * Bambora model's flags to the general ones, but only while the chosen method is a PaymentIQ one.
 */
import { mirror, mirrorWidgets } from "#framework/view/mirror";
import * as ModelType from "#registry/ModelType";
import type { PokerWidgetCashierModel } from "../../data/models";
import { PokerWidgetCashierTabBaseContainer } from "../../tab/View";
import type { Twin } from "../../twins";
import { PaymentMethodKey } from "../../vocabulary";
import type { PaymentScreen } from "../models";
import { toMoneyType } from "../money";
import { type Method, methodsOf } from "../records";
import { isPaymentIq } from "../rules/methods";

/**
 * The keys match those that models() returns; the two optional ones are not mirrored here.
 */
export interface PaymentTabState {
  screen: PaymentScreen;
  cashier: PokerWidgetCashierModel["fields"];
  client: { userCountryCode: string | null };
  pwBamboraPaymentModel: { ready: boolean; error: boolean; processRequested: boolean };
  /** Only the deposit tab has checkouts. */
  pokerWidgetRbkMoneyModel?: { checkout: boolean };
  pokerWidgetRazorpayModel?: { checkout: boolean };
}

/**
 * Typed as unknown so that includes accepts whatever the screen holds as its method id, null too.
 */
const coins: unknown[] = [PaymentMethodKey.BITCOIN, PaymentMethodKey.LITECOIN, PaymentMethodKey.DOGECOIN];

/** What all blocks of a payment tab read: the chosen method, and how far the tab is with it. */
export abstract class PaymentTabBase extends PokerWidgetCashierTabBaseContainer<PaymentTabState> {
  protected abstract get twin(): Twin;

  /**
   * Only the fields named by the twin are mirrored, so a new cashier field must be added to the
   * twin before this.state.cashier has it.
   */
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

  protected get screen() {
    return this.state.screen;
  }

  protected get listedMethods() {
    return methodsOf(this.state.cashier[this.twin.fields.methods]);
  }

  /**
   * Looks in the details, not in the list of methods, so it is undefined while no method is chosen
   * or its details have not come.
   */
  protected get method(): Method | undefined {
    return methodsOf(this.state.cashier[this.twin.fields.details])[this.screen.paymentMethodId ?? ""];
  }

  /**
   * Spreading the array numbers the values: "a" and "b" become { 0: "a", 1: "b" }, which fill the
   * places 0 and 1 of the text.
   */
  protected getTwinText(key: string, ...values: unknown[]): string {
    return this.getLocalizedText(`pw-cashier-${this.twin.name}-${key}`, { ...values });
  }

  /**
   * NaN, null and undefined are shown as 0.
   */
  protected formatCash(cash: number, isoCode = this.screen.currentCurrency): string {
    return this.formatMoneyDigit(cash || 0, toMoneyType(isoCode));
  }

  protected isBambora(): boolean {
    return isPaymentIq(this.method);
  }

  /**
   * The provider's readiness counts only for its own methods; otherwise its model would hold up
   * the rest.
   */
  protected override isReady(): boolean {
    return super.isReady() && (!this.isBambora() || this.state.pwBamboraPaymentModel.ready);
  }

  protected override allowScreenError(): boolean {
    return super.allowScreenError() || (this.isBambora() && this.state.pwBamboraPaymentModel.error);
  }

  /**
   * Details on their way block the tab just as a running payment does, and so does an outcome that
   * is still pending.
   */
  protected override isBusy(): boolean {
    const { requested, detailsRequested } = this.twin.fields;
    return (
      this.state.cashier[requested] ||
      this.state.cashier[detailsRequested] ||
      this.screen.outcomePending ||
      (this.isBambora() && this.state.pwBamboraPaymentModel.processRequested)
    );
  }

  protected isBitcoin(): boolean {
    return coins.includes(this.screen.paymentMethodId);
  }

  protected isInfoPay(): boolean {
    return false;
  }

  /**
   * Coins need no currency, so their fields show before one is chosen.
   */
  protected showFields(): boolean {
    return Boolean(this.screen.currentCurrency) || this.isBitcoin();
  }
}
