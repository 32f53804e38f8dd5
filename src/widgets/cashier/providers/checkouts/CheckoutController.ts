import { once } from "es-toolkit";
import { whenOtherPlayerComes } from "#framework/requests/playerChanges";
import { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import { openFromTimer } from "#shell/host/Questions";
import type { SentPayment } from "../../payment/records";
import { whenPaymentIsLeft } from "../../payment/whenPaymentIsLeft";
import { nameEarlier } from "../../tab/nameEarlier";
import { deposit } from "../../twins";
import { loadProviderScript } from "../loadProviderScript";
import type { PokerWidgetRazorpayModel, PokerWidgetRBKMoneyModel } from "../models";
import type { Checkout } from "../scripts";

/** The two ways in which a provider ends a checkout. */
export interface Ending {
  /** The money is paid: `tell` runs once at most, and never for a former player. */
  succeed(tell: () => void): void;
  close(): void;
}

/** Loads a provider's script, and keeps to one checkout at a time. Subclasses make the call into the script. */
export abstract class CheckoutController<
  Script,
  Order extends { sent?: SentPayment },
> extends PokerWidgetBaseController {
  /** These count up, so that what was begun before can see that it is out of date. */
  private player = 0;
  private visit = 0;
  private checkout?: Checkout;

  constructor(scopeName: string, name: string) {
    super(scopeName, name);
    whenPaymentIsLeft(this, () => this.resetCheckout());
    whenOtherPlayerComes(this, () => {
      this.player++;
      // From a timer, a provider's error keeps the news from nobody else.
      setTimeout(() => this.checkout?.close());
    });
  }

  protected abstract getScript(): Script | undefined;
  protected abstract getScriptUrl(): string;
  protected abstract openCheckout(script: Script, order: Order, ending: Ending): Checkout | undefined;

  /** A provider that never tells of the end has none. */
  protected get model(): PokerWidgetRBKMoneyModel | PokerWidgetRazorpayModel | undefined {
    return undefined;
  }

  protected resetCheckout(): void {
    this.visit++;
    this.setOpen(false);
  }

  /** No further deposit goes out meanwhile, so one that never ends doesn't count. */
  private setOpen(isOpen: boolean): void {
    if (!this.model) return;
    this.model.setCheckout(isOpen);
    this.getScopeModel(ModelType.POKER_WIDGET_CASHIER_MODEL).setCheckoutOpen(isOpen);
  }

  /** Until the checkout is open, it is a part of the deposit, which keeps the next one back. */
  protected async startCheckout(order: Order): Promise<void> {
    if (this.model?.getCheckout()) return;
    const { visit } = this;
    await this.getScopeController(ControllerType.POKER_WIDGET_CASHIER_CONTROLLER).changes.send({
      flag: deposit.fields.requested,
      key: "checkout",
      call: () => this.provideScript(),
      read: (script) => script,
      // It may be a window.
      success: ({ data, isPast }) =>
        isPast
          ? this.tellPast(order)
          : openFromTimer(this, () => visit === this.visit && this.open(data, order)),
      failed: ({ isPast }) => {
        if (isPast) this.tellPast(order);
        else if (visit === this.visit) this.showOutcome(this.getLocalizedText("common-script-load-failed"));
      },
    });
  }

  private tellPast({ sent }: Order): void {
    const text = this.getLocalizedText("pw-cashier-payment-unfinished");
    this.showOutcome(nameEarlier(this, deposit.name, sent?.amountText, text));
  }

  private open(script: Script, order: Order): void {
    this.setOpen(true);
    const ending = this.createEnding();
    try {
      this.checkout = this.openCheckout(script, order, ending);
    } catch (error) {
      ending.close();
      this.showInternalError(error);
    }
  }

  /** A payment is told also when the tab was left meanwhile, but then the flag is a newer checkout's. */
  private createEnding(): Ending {
    const { player, visit } = this;
    const close = once(() => {
      if (visit !== this.visit) return;
      this.checkout = undefined;
      this.setOpen(false);
    });
    const succeed = once((tell: () => void) => {
      close();
      if (player === this.player) tell();
    });
    return { succeed, close };
  }

  private async provideScript(): Promise<Script | undefined> {
    const isPresent = () => this.getScript();
    const isLoaded = this.model?.getScriptLoaded() ?? isPresent();
    if (!isLoaded && !(await loadProviderScript(this.getScriptUrl(), { isPresent }))) return undefined;
    this.model?.setScriptLoaded(true);
    return this.getScript();
  }
}
