/*
 * Builds the deposit and cashout tabs on one shared payment tab, and passes on the views of the
 * methods and popups, so that a single import brings them all. Each container names its tab and
 * its twin, which the shared tab works from, and overrides only what differs: deposit its busy
 * state and info block, cashout its fee and limit texts.
 */
import type { ComponentChildren } from "preact";
import * as LimitExceededType from "#registry/codes/LimitExceededType";
import { amounts } from "#services/currencies/amounts";
import type { PaymentLimits } from "#web-api/paymentRecords";
import { cashout, deposit } from "../twins";
import { CashierTab } from "../vocabulary";
import { toMoneyType } from "./money";
import { PaymentTabContainer } from "./PaymentTab";

export { methodViews } from "./methods/index";
export { PokerWidgetAutoSendingForm } from "./popups/AutoSendingForm";
export { PokerWidgetsFormComponent } from "./popups/FormComponent";
export {
  PokerWidgetCashierAutoSendingFormIFrameContainer,
  PokerWidgetCashierIFrameContainer,
  PokerWidgetCashierPaymentFormContainer,
} from "./popups/views";

export class PokerWidgetCashierDepositContainer extends PaymentTabContainer {
  protected readonly tab = CashierTab.DEPOSIT;

  protected get twin() {
    return deposit;
  }

  /**
   * An open checkout makes the tab busy even when the shared checks find nothing under way.
   */
  protected override isBusy(): boolean {
    return super.isBusy() || this.state.cashier.checkoutOpen;
  }
}

/** The tab that players see. A skin without this note starts from the class above. */
export class BasePokerWidgetCashierDepositContainer extends PokerWidgetCashierDepositContainer {
  /**
   * With another method, or none, the argument is false, which Preact draws as nothing.
   */
  protected override renderInfoBlock(): ComponentChildren {
    return super.renderInfoBlock(
      this.method?.id === "utorg" && (
        <div className="info-note">{this.getLocalizedText("base-pw-cashier-deposit-info-utorg")}</div>
      ),
    );
  }
}

export class PokerWidgetCashierCashoutContainer extends PaymentTabContainer {
  protected readonly tab = CashierTab.CASHOUT;

  protected get twin() {
    return cashout;
  }

  /**
   * A rate of 2 with no minimum gives the percent text alone; with a minimum of 5 the minimum
   * follows after a comma. A rate of 0 with a minimum of 5 still shows the percent text, for 0.
   */
  protected override getFeeText({ feeRate, minFee }: PaymentLimits): string {
    if (!feeRate && !minFee) return "";
    const percent = this.getTwinText(
      "fee-percent",
      this.formatNumber(feeRate, toMoneyType(this.screen.currentCurrency)),
    );
    return minFee ? `${percent}, ${this.getTwinText("min-fee-amount", this.formatCash(minFee))}` : percent;
  }

  /**
   * Missing limits count as 0, so the interval code without a lock period runs through to the
   * inherited text at the end.
   */
  protected override getLimitErrorText(code: number): string {
    const { lockPeriod = 0, leftToWagering = 0 } = this.getPaymentLimits() ?? {};
    if (code === LimitExceededType.WITHDRAWAL_RESTRICTED) return this.getTwinText("withdrawal-restricted");
    if (code === LimitExceededType.LIMIT_LAST_DEPOSIT_INTERVAL && lockPeriod > 0) {
      // The inherited sentence goes in as part 0, the lock period as part 1.
      return this.getLocalizedText("pw-cashout-limit-error-text", {
        0: super.getLimitErrorText(code),
        1: amounts.dataFormatter.formatTime(lockPeriod),
      });
    }
    if (code === LimitExceededType.LIMIT_MIN_BETS_TOTAL) {
      // With 50 left to wager the key ends in "-val.desc", with 0 in ".desc" alone.
      return this.getLocalizedText(
        `${LimitExceededType.toString(code)}${leftToWagering ? "-val" : ""}.desc`,
        {
          0: this.formatCash(leftToWagering),
        },
      );
    }
    return super.getLimitErrorText(code);
  }
}
